#include "gallery/Tour.h"

#include "client/common/CommonEvents.h"
#include "client/components/SureView.h"
#include "client/core/Toast.h"
#include "client/equipment/EquipmentEvents.h"
#include "client/hero/HeroEvents.h"
#include "client/home/HomeEvents.h"
#include "client/loading/LoadingEvents.h"
#include "client/login/LoginEvents.h"
#include "client/setting/SettingEvents.h"
#include "client/system/SystemEvents.h"
#include "client/user/UserEvents.h"
#include "client/warn/WarnEvents.h"
#include "engine/base/Log.h"
#include "engine/scene/Label.h"
#include "engine/scene/Sprite.h"
#include "gallery/Pages.h"

namespace gallery {
namespace {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

struct Stop {
  std::string view;
  ViewType type;
  std::function<void()> open;
  std::string picture = "";  // the view's name unless there are several of it
  std::string tap = "";      // a button of it, to see what lies behind
  int ticks = 25;
};

std::vector<ItemView> presents() {
  std::vector<ItemView> found;
  for (const ItemRef& item :
       {ItemRef{ItemType::ingots, 1, 50}, ItemRef{ItemType::material, 100006, 3},
        ItemRef{ItemType::hero, 1044, 1}, ItemRef{ItemType::equipment, 20033, 1}})
    if (const auto view = getToolsInfoByToolTypeAndId(item)) found.push_back(*view);
  return found;
}

template <class Data, class... Value>
std::function<void()> open(const Event<Data>& event, Value... value) {
  return [event, value...] { dispatchEvent(event, Data(value...)); };
}

// Between the start and the town.
std::vector<Stop> startStops() {
  using namespace Events;  // NOLINT(google-build-using-namespace): a table of them
  const ServerInfo one{.serverId = "d7", .serverName = "7区 空白页", .status = 3},
      other{.serverId = "d6", .serverName = "6区 大河渡口", .status = 2},
      closed{.serverId = "d5", .serverName = "5区 雪夜", .status = 0};
  const ServerChoice servers{{one, other, closed}, {one, other}};
  return {
      {"LoginServerView", ViewType::panel, [] {}},
      {"SelectServerView", ViewType::dialog, open(Login_Controller_SelectServerView_Show, servers)},
      {"GetApkView", ViewType::dialog, open(Login_Controller_GetApkView_Show, "https://a.example")},
      {"PortInfoView", ViewType::panel, open(Login_Controller_PortInfoView_Show)},
      {"PortBindView", ViewType::panel, open(Login_Controller_PortBindView_Show)},
      {"RegisterPortView", ViewType::panel, open(Login_Controller_RegisterPortView_Show)},
      {"ChangePortPassView", ViewType::panel, open(Login_Controller_ChangePortPassView_Show)},
      {"LoginSignView", ViewType::panel, open(Login_Controller_LoginSignView_Show)},
      {"CreateUserView", ViewType::panel, open(User_Controller_CreateView_Show)},
      {"LoadingView", ViewType::loading,
       [] {
         game().views.closeAll(ViewType::panel);
         dispatchEvent(Loading_Controller_LoadingView_Show);
       }},
      {"LoginView", ViewType::panel, open(Login_Controller_LoginView_Show), "", "", 1},
  };
}

std::vector<Stop> townStops() {
  const std::string question = "您的武将背包已满，是否花费20元宝扩充5个位置？";
  const Notice nothing{Events::Home_Controller_HomeView_Update};
  return {
      {"HomeView", ViewType::panel, [] {}},
      {"HeroListView", ViewType::panel, open(Events::Hero_Controller_HeroListView_Show)},
      {"HeroInfoView", ViewType::dialog,
       open(Events::Hero_Controller_HeroInfoView_Show, ShowHeroInfo{.hero = 500})},
      {"HeroInfoView", ViewType::dialog,
       open(Events::Hero_Controller_HeroInfoView_Show,
            ShowHeroInfo{.row = HeroRowId(1044),
                         .from = ShowHeroInfo::From::preview,
                         .onlyInfo = true,
                         .source = true,
                         .fragments = std::pair(12, 80)}),
       "hero_preview"},
      {"HeroInfoView", ViewType::dialog,
       open(Events::Hero_Controller_HeroInfoView_Show, ShowHeroInfo{.hero = 500}), "hero_relations",
       "relation_btn"},
      {"EquipInfoView", ViewType::dialog,
       open(Events::Equipment_Controller_EquipmentInfoView_Show,
            ShowEquipment{.piece = 706, .wearer = 504})},
      {"EquipInfoView", ViewType::dialog,
       open(Events::Equipment_Controller_EquipmentInfoView_Show,
            ShowEquipment{.piece = 706, .wearer = 504}),
       "piece_relation", "relation_btn"},
      {"HomeView", ViewType::panel, open(Events::Home_Controller_HomeView_Show), "home_again"},
      {"UserInfoView", ViewType::dialog, open(Events::User_Controller_UserInfoView_Show)},
      {"SettingView", ViewType::dialog, open(Events::Setting_Controller_SettingView_Show)},
      {"GiftCodeView", ViewType::dialog, open(Events::Setting_Controller_GiftView_Show)},
      {"LatestNewsView", ViewType::dialog, open(Events::Warn_Controller_LatestNewsView_Show)},
      {"BoxView", ViewType::dialog, open(Events::Common_Controller_BoxView_Show, presents())},
      {"CommonTipsView", ViewType::warn,
       open(Events::Warn_Controller_CommonTipsView_Show,
            CommonTipsRecord{.viewType = CommonTipsRecord::ViewType::cost,
                             .labelString = question,
                             .leftBtnEvents = nothing}),
       "tips_cost"},
      {"CommonTipsView", ViewType::warn,
       open(Events::Warn_Controller_CommonTipsView_Show,
            CommonTipsRecord{.viewType = CommonTipsRecord::ViewType::recharge,
                             .labelString = question,
                             .leftBtnEvents = nothing}),
       "tips_recharge"},
      {"ReminderWarnView", ViewType::dialog, open(Events::Warn_Controller_HeroBagReminder_Show),
       "reminder_heroes"},
      {"ReminderWarnView", ViewType::dialog, open(Events::Warn_Controller_EquipBagReminder_Show),
       "reminder_equipment"},
      {"ConsumeWarnView", ViewType::dialog,
       open(Events::Warn_Controller_ConsumeWarnView_Show, ConsumeWarnRecord{.msg = question})},
      {"MessageTipView", ViewType::dialog,
       open(Events::Warn_Controller_MessageTipView_Show,
            MessageTipRecord{.tip = question,
                             .confirm = {.label = "重试", .onClick = [] {}},
                             .cancel = {.label = "取消", .onClick = [] {}}})},
      {"WarnView", ViewType::warn,
       open(Events::Warn_Controller_WarnView_Show, WarnRecord{.msg = question})},
      {"SureView", ViewType::dialog,
       [asks = std::make_shared<SureView>()] {
         asks->Show();
         asks->update({.tips = "确定要离开吗？", .callbackFunc = [] {}});
       }},
      {"HomeView", ViewType::panel, [] { Tips("武将武器不匹配，自动放入背包"); }, "toast", "", 15},
      {"SystemMarqueeView", ViewType::info,
       [] {
         DataManager::addSystemMsg({{{"txt", "阿余在论剑中连胜十场！"}}});
         dispatchEvent(Events::System_Controller_SystemMarquee_NewMsg);
       },
       "", "", 75},
      {"WaitView", ViewType::loading, open(Events::Loading_Controller_WaitView_Show), "", "", 30},
  };
}

// All pictures on a few sheets, to see at a glance.
void saveContactSheets(Stage& stage, const std::filesystem::path& out,
                       const std::vector<std::string>& names) {
  constexpr std::size_t perSheet = 16;
  stage.game->files.addSearchPath(out);
  for (std::size_t first = 0; first < names.size(); first += perSheet) {
    const auto show = [&](Node& on) {
      Grid grid(on, {195, 110});
      for (std::size_t i = first; i < std::min(first + perSheet, names.size()); ++i) {
        const auto picture = std::make_shared<Sprite>(names[i] + ".png");
        picture->setScale(0.2F);
        grid.add(picture, names[i]);
      }
    };
    stage.game->engine.scenes.replace(sceneOf({"", show}));
    stage.ticks(1);
    stage.savePicture(out / ("contact_sheet_" + std::to_string(first / perSheet + 1) + ".png"));
  }
}

void findOverflow(const client::Node& node, const std::string& where,
                  std::vector<std::string>& faults) {
  if (!node.visible()) return;
  if (const auto* label = dynamic_cast<const engine::Label*>(&node); label && label->overflows())
    faults.push_back(where + ": \"" + label->text() + "\" does not fit");
  for (const auto& child : node.children()) findOverflow(*child, where, faults);
}

// Listens to the log for as long as it lives.
class Errors {
 public:
  explicit Errors(std::vector<std::string>& faults)
      : before_(engine::log::setSink([&faults](engine::log::Level level, std::string_view text) {
          if (level == engine::log::Level::error) faults.emplace_back(text);
        })) {}
  ~Errors() { engine::log::setSink(before_); }
  Errors(const Errors&) = delete;
  Errors& operator=(const Errors&) = delete;

 private:
  engine::log::Sink before_;
};

void visit(Stage& stage, const std::vector<Stop>& stops, const std::filesystem::path& out,
           std::vector<std::string>& seen, std::vector<std::string>& faults) {
  for (const Stop& stop : stops) {
    stop.open();
    const std::string name = stop.picture.empty() ? stop.view : stop.picture;
    if (!stage.waitFor([&] { return stage.view(stop.view, stop.type) != nullptr; })) {
      faults.push_back(name + " does not open");
      continue;
    }
    if (!stop.tap.empty()) stage.ticks(stop.ticks);
    if (!stop.tap.empty()) stage.tap(*stage.view(stop.view, stop.type), stop.tap);
    stage.ticks(stop.ticks);
    stage.savePicture(out / (name + ".png"));
    seen.push_back(name);
    findOverflow(*stage.game->engine.scenes.running(), name, faults);
    if (stop.type != ViewType::panel)
      if (client::View* view = stage.view(stop.view, stop.type)) view->Close();
    stage.ticks(10);
  }
  for (const std::string& picture : stage.game->engine.pictures.missing())
    faults.push_back("the picture " + picture + " is missing");
  for (const std::string& character : stage.game->engine.fonts.missing())
    faults.push_back("a font lacks a character: " + character);
}

}  // namespace

std::vector<std::string> tour(Stage& stage, const std::filesystem::path& out) {
  std::vector<std::string> faults, seen;
  const Errors errors(faults);
  const Platform platform = std::exchange(stage.platform, Platform::phone);
  stage.remake();
  stage.game->start();
  visit(stage, startStops(), out, seen, faults);
  stage.platform = platform;
  stage.remake();
  if (!stage.enterTown()) return {"the town does not open"};
  visit(stage, townStops(), out, seen, faults);
  saveContactSheets(stage, out, seen);
  return faults;
}

}  // namespace gallery
