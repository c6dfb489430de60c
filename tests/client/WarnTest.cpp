#include "ClientTest.h"
#include "client/components/ScrollGridView.h"
#include "client/core/ItemInfo.h"
#include "client/core/NewLevel.h"
#include "client/events/BagEvents.h"
#include "client/events/CommonEvents.h"
#include "client/events/Controller.h"
#include "client/events/EquipmentEvents.h"
#include "client/events/FriendsEvents.h"
#include "client/events/GuideEvents.h"
#include "client/events/HeroEvents.h"
#include "client/events/HomeEvents.h"
#include "client/events/MallEvents.h"
#include "client/events/SettingEvents.h"
#include "client/events/SystemEvents.h"
#include "client/events/WarnEvents.h"
#include "client/layer/Controls.h"
#include "client/layer/SureView.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

// Stands in for another feature, so that only its doorbell is heard.
class Neighbour : public Controller {
  void initListeners() override {}
};

class WarnTest : public ClientTest {
 protected:
  WarnTest() {
    enterTown();
    for (const char* module : {"Bag", "Guide", "Hero", "Mall"})
      game->facade.provide(module, {.controller = [] { return std::make_unique<Neighbour>(); }});
  }
  View& opened(const char* name, ViewType type) {
    ticks(8);
    View* found = view(name, type);
    if (!found) throw std::runtime_error(std::string(name) + " is not open");
    return *found;
  }
  // Writes down what is sent from now on.
  template <class Data>
  void hear(const Event<Data>& event) {
    listen(event, [this, event](const Data&) { heard += event.name; });
  }
  std::string heard;
};

TEST_F(WarnTest, TheAlertActsOnItsLatestRecordOnly) {
  std::string called;
  const auto say = [&](const char* what) { return [&called, what] { called += what; }; };
  dispatchEvent(Events::Warn_Controller_WarnView_Show, {.msg = "1", .callback = say("first")});
  dispatchEvent(Events::Warn_Controller_WarnView_Show,
                {.msg = "2", .callback = say("sure"), .closeCallback = say("close")});
  View& alert = opened("WarnView", ViewType::warn);
  EXPECT_EQ(alert.panel().textOf("msg"), "2");
  tap(alert, "sure_btn");
  EXPECT_FALSE(alert.isShow());
  EXPECT_EQ(called, "sure");
  // What the button does may open the alert again.
  dispatchEvent(Events::Warn_Controller_WarnView_Show,
                {.msg = "3", .callback = [] {
                   dispatchEvent(Events::Warn_Controller_WarnView_Show, {.msg = "4"});
                 }});
  tap(opened("WarnView", ViewType::warn), "sure_btn");
  EXPECT_EQ(opened("WarnView", ViewType::warn).panel().textOf("msg"), "4");
  tap(alert, "close_btn");
  EXPECT_FALSE(alert.isShow());
  EXPECT_EQ(called, "sure");
}

TEST_F(WarnTest, WhoRefusesToLeaveFindsTheAlertThatStoodThere) {
  int reconnects = 0;
  const WarnRecord leave{.msg = "leave?", .passes = true};
  dispatchEvent(Events::Warn_Controller_WarnView_Show,
                {.msg = "lost", .callback = [&] { ++reconnects; }});
  for (int i = 0; i < 2; ++i) dispatchEvent(Events::Warn_Controller_WarnView_Show, leave);
  EXPECT_EQ(opened("WarnView", ViewType::warn).panel().textOf("msg"), "leave?");
  tap(opened("WarnView", ViewType::warn), "close_btn");
  EXPECT_EQ(opened("WarnView", ViewType::warn).panel().textOf("msg"), "lost");
  tap(opened("WarnView", ViewType::warn), "sure_btn");
  EXPECT_EQ(reconnects, 1);
  dispatchEvent(Events::Warn_Controller_WarnView_Show, leave);
  tap(opened("WarnView", ViewType::warn), "close_btn");
  ticks(5);
  EXPECT_FALSE(view("WarnView", ViewType::warn)) << "nothing stood there";
}

TEST_F(WarnTest, AConfirmationTakesWordsAndPlaceFromItsRecord) {
  int spent = 0, kept = 0;
  dispatchEvent(Events::Warn_Controller_ConsumeWarnView_Show, {.msg = "a",
                                                               .callback = [&] { ++spent; },
                                                               .offsetX = 30,
                                                               .offsetY = -10,
                                                               .surePicture = "UIButton/go.png"});
  View& question = opened("ConsumeWarnView", ViewType::dialog);
  EXPECT_EQ(question.panel().sprite("sure").frame().name, "UIButton/go.png");
  const Vec2 moved = question.panel().node("msg").position();
  // Refilled while it is open: nothing of the first record stays.
  dispatchEvent(
      Events::Warn_Controller_ConsumeWarnView_Show,
      {.msg = "b", .callback = [&] { spent += 10; }, .closeClickCallBack = [&] { ++kept; }});
  EXPECT_EQ(question.panel().sprite("sure").frame().name, "UIButton/sure_52_30.png");
  EXPECT_EQ(moved - question.panel().node("msg").position(), (Vec2{30, -10}));
  tap(question, "sure_btn");
  EXPECT_EQ(spent, 10);
  EXPECT_EQ(kept, 0);
  dispatchEvent(Events::Warn_Controller_ConsumeWarnView_Show,
                {.msg = "c", .closeClickCallBack = [&] { ++kept; }});
  tap(opened("ConsumeWarnView", ViewType::dialog), "cancel_btn");
  EXPECT_EQ(kept, 1);
}

TEST_F(WarnTest, ALabelledBoxConfirmsAtTheRight) {
  int way = 0;
  const MessageTipRecord record{
      .tip = "?", .confirm = {"现在就去", [&] { way = 1; }}, .cancel = {"", [&] { way = 2; }}};
  dispatchEvent(Events::Warn_Controller_MessageTipView_Show, record);
  View& box = opened("MessageTipView", ViewType::dialog);
  EXPECT_EQ(box.panel().holder("confirm_btn").label->text(), "现在就去");
  EXPECT_EQ(box.panel().holder("cancel_btn").label->text(), "取消");
  tapAt({484, 141});
  EXPECT_EQ(way, 1);
  dispatchEvent(Events::Warn_Controller_MessageTipView_Show, record);
  opened("MessageTipView", ViewType::dialog);
  tapAt({316, 141});
  EXPECT_EQ(way, 2);
  EXPECT_FALSE(box.isShow());
}

TEST_F(WarnTest, TheTipsBoxSendsAndCloses) {
  constexpr Vec2 left{316, 141}, right{484, 141};
  hear(Events::Bag_Controller_BagSellView_Show);
  hear(Events::Hero_Controller_HeroSell_Show);
  CommonTipsRecord record{.viewType = CommonTipsRecord::ViewType::cost,
                          .labelString = "?",
                          .leftBtnEvents = Events::Bag_Controller_BagSellView_Show};
  dispatchEvent(Events::Warn_Controller_CommonTipsView_Show, record);
  View& box = opened("CommonTipsView", ViewType::warn);
  tapAt(right);
  EXPECT_FALSE(box.isShow());
  EXPECT_EQ(heard, "");
  dispatchEvent(Events::Warn_Controller_CommonTipsView_Show, record);
  opened("CommonTipsView", ViewType::warn);
  tapAt(left);
  EXPECT_FALSE(box.isShow());
  EXPECT_EQ(heard, "Bag_Controller_BagSellView_Show");
  heard.clear();
  record.rightBtnEvents = Events::Hero_Controller_HeroSell_Show;
  dispatchEvent(Events::Warn_Controller_CommonTipsView_Show, record);
  opened("CommonTipsView", ViewType::warn);
  tapAt(right);
  EXPECT_TRUE(box.isShow());
  EXPECT_EQ(heard, "Hero_Controller_HeroSell_Show");
  // The left button brings the next question: that one stays.
  record.leftBtnEvents = {Events::Warn_Controller_CommonTipsView_Show,
                          CommonTipsRecord{.labelString = "next"}};
  dispatchEvent(Events::Warn_Controller_CommonTipsView_Show, record);
  tapAt(left);
  EXPECT_EQ(opened("CommonTipsView", ViewType::warn).panel().textOf("msg"), "next");
}

TEST_F(WarnTest, AFullBagLeadsToRoomOrToTheShop) {
  int good = 0;
  listen(Events::Mall_Controller_MallPopupView_Show, [&](const int& id) { good = id; });
  hear(Events::Bag_Controller_BagSellView_Show);
  dispatchEvent(Events::Warn_Controller_HeroBagReminder_Show);
  dispatchEvent(Events::Warn_Controller_EquipBagReminder_Show);
  View& reminder = opened("ReminderWarnView", ViewType::dialog);
  EXPECT_EQ(reminder.panel().textOf("msg"), "您的装备背包数量已到达上限");
  tap(reminder, "left_btn");
  EXPECT_EQ(heard, "Bag_Controller_BagSellView_Show");
  EXPECT_FALSE(reminder.isShow());
  dispatchEvent(Events::Warn_Controller_HeroBagReminder_Show);
  tap(opened("ReminderWarnView", ViewType::dialog), "right_btn");
  EXPECT_EQ(good, 101);
}

TEST_F(WarnTest, ATappedThingOpensItsOwnDialog) {
  std::string_view opened;
  int shown = 0;
  listen(Events::Bag_Controller_FragmentInfoView_Show, [&](const ShowFragment& ask) {
    opened = Events::Bag_Controller_FragmentInfoView_Show.name;
    shown = ask.fragment;
  });
  listen(Events::Bag_Controller_StuffInfoView_Show, [&](const ItemRef& item) {
    opened = Events::Bag_Controller_StuffInfoView_Show.name;
    shown = item.id;
  });
  ShowHeroInfo hero;
  listen(Events::Hero_Controller_HeroInfoView_Show,
         [&](const ShowHeroInfo& request) { hero = request; });
  using Row = StaticFragmentRecord;
  const auto fragment = [this](bool universal, bool ofHero) -> const Row& {
    return *std::ranges::find_if(game->tables.fragments.rows(), [=](const Row& row) {
      return row.isUniversal() == universal && row.isOfHero() == ofHero;
    });
  };
  const Row& ofHero = fragment(false, true);
  showIconInfo({ItemType::fragment, ofHero.fragmentId, 1});
  EXPECT_EQ(hero.row.value, ofHero.mergeToolId);
  EXPECT_EQ(hero.fragments,
            std::pair(DataManager::getFragmentNum(ofHero.fragmentId), ofHero.mergeNeedNum));
  const Row& ofPiece = fragment(false, false);
  showIconInfo({ItemType::fragment, ofPiece.fragmentId, 1});
  EXPECT_EQ(opened, "Bag_Controller_FragmentInfoView_Show");
  EXPECT_EQ(shown, ofPiece.fragmentId);
  for (const ItemRef& item : {ItemRef{ItemType::fragment, fragment(true, true).fragmentId, 1},
                              ItemRef{ItemType::gem, 1, 1}, ItemRef{ItemType::hero, 1044, 1},
                              ItemRef{ItemType::ingots, 1, 50}}) {
    opened = "";
    showIconInfo(item);
    EXPECT_EQ(opened, "Bag_Controller_StuffInfoView_Show");
    EXPECT_EQ(shown, item.id);
  }
  opened = "";
  showIconInfo({ItemType::fragment, 999999999, 1});
  EXPECT_EQ(opened, "");
  // In lists of rewards currencies tell nothing, and heroes open as heroes.
  showRewardInfo({ItemType::copper, 2, 50});
  showRewardInfo({ItemType::hero, 1044, 1});
  EXPECT_EQ(opened, "");
  EXPECT_EQ(hero.row.value, 1044);
}

TEST_F(WarnTest, ALevelBringsItsTutorialStep) {
  std::vector<int> steps;
  listen(Events::Guide_Controller_ConditionGuide_Show,
         [&](const AskGuide& ask) { steps.push_back(ask.step); });
  const auto reach = [](int level) {
    UserInfoRecord user = DataManager::getUserInfo();
    user.level = level;
    DataManager::saveUserInfo(writeRecord(user));
  };
  for (const int level : {3, 5, 20, 25, 40, 26}) {
    reach(level);
    checkGuide();
  }
  EXPECT_EQ(steps, (std::vector<int>{10, 25, 23, 28, 37}));
  reach(12);
  EXPECT_EQ(checkCurPerform(), 5);
  EXPECT_EQ(checkCurPerform(), 0);  // once a level
  EXPECT_EQ(getCurPerform(), 12);
}

TEST_F(WarnTest, TheNoticeOfTheLoginTakesThePlaceOfTheNews) {
  const auto entries = [this]() -> const std::vector<std::shared_ptr<Node>>& {
    dispatchEvent(Events::Warn_Controller_LatestNewsView_Show);
    const auto list = opened("LatestNewsView", ViewType::dialog).panel().child("news");
    return list->children().front()->children();
  };
  const auto shipped = entries();
  ASSERT_GT(shipped.size(), 1U);
  EXPECT_EQ(dynamic_cast<Label&>(*shipped.back()->children().back()).text(),
            StaticDataManager::getLatestNews().front().title);  // the first stands at the top
  EXPECT_GT(shipped.back()->position().y, shipped.front()->position().y);
  ConfigManager::saveLoginInfo("notice", "a&&b");
  const auto& notice = entries();
  ASSERT_EQ(notice.size(), 1U);
  EXPECT_EQ(notice.front()->children().size(), 4U);  // three paragraphs, one of them empty
  save("notice");
}

TEST_F(WarnTest, ReceivedThingsStandInTheMiddleWhenTheyAreFew) {
  const ItemView piece = *getToolsInfoByToolTypeAndId({ItemType::equipment, 20033, 1});
  const ItemView tool = *getToolsInfoByToolTypeAndId({ItemType::material, 100006, 250000});
  struct Case {
    std::size_t count;
    float offset;
  };
  for (const Case& row : {Case{1, 165}, Case{4, 15}, Case{5, 0}, Case{8, 0}}) {
    std::vector<ItemView> items(row.count, tool);
    items.front() = piece;
    dispatchEvent(Events::Common_Controller_BoxView_Show, items);
    ScrollGridView& list = opened("BoxView", ViewType::dialog).panel().list();
    EXPECT_EQ(list.area().offset().x, row.offset);
    drag({500, 200}, {-120, 0});
    EXPECT_EQ(list.area().offset().x != row.offset, row.count >= 5);
    save("box_" + std::to_string(row.count));
  }
}

TEST_F(WarnTest, AQuestionInOneLineIsAnsweredOnce) {
  int fights = 0;
  SureView sure;
  sure.Show();
  EXPECT_EQ(sure.panel().textOf("tips"), "确定挑战对手？");
  sure.update({.callbackFunc = [&] { fights += 10; }});
  sure.update({.tips = "出发？", .callbackFunc = [&] { ++fights; }});
  ticks(8);
  save("sure");
  tap(sure, "sure_btn");
  EXPECT_EQ(fights, 1);
  EXPECT_FALSE(sure.isShow());
  for (const char* way : {"close_btn", "cancel_btn"}) {
    sure.Show();
    sure.update({.callbackFunc = [&] { ++fights; }});
    ticks(8);
    tap(sure, way);
    EXPECT_FALSE(sure.isShow());
  }
  EXPECT_EQ(fights, 1);
}

TEST_F(WarnTest, AnnouncementsRunOneAfterTheOther) {
  std::vector<int> ended;
  listen(Events::System_Controller_SystemMarquee_ShowEnd,
         [&](const int& id) { ended.push_back(id); });
  const auto say = [this](const char* text) {
    link.push(
        "System.pushMsg",
        {{"ml", {{{"txt", text}, {"cor", {{"r", 255}, {"g", 192}, {"b", 0}}}}, {{"txt", "！"}}}}});
  };
  const std::size_t lines = DataManager::getChatMessage().size();
  for (const char* text : {"一", "二", "三"}) say(text);
  ticks(60);
  save("announcement");
  const auto& waiting = DataManager::getAllSystemMsg();
  const auto& chat = DataManager::getChatMessage();
  EXPECT_EQ(waiting.size(), 3U);
  ASSERT_EQ(chat.size(), lines + 3);
  EXPECT_EQ(chat.back().username, "系统消息");
  EXPECT_EQ(chat.back().content, "三！");
  // A screen that opens and closes does not disturb them.
  dispatchEvent(Events::Setting_Controller_SettingView_Show);
  const Sprite& strip = view("SystemMarqueeView", ViewType::info)->panel().sprite("bg");
  const double window = strip.size().width * strip.scale().x;
  const double seconds = (2 * window + 32) / 120;  // of one, with two signs of 16
  ticks(static_cast<int>(seconds * 30) - 60 + 3);
  EXPECT_EQ(ended.size(), 1U);
  ticks(static_cast<int>(seconds * 60) + 4);
  EXPECT_EQ(ended, (std::vector<int>{ended.front(), ended.front() + 1, ended.front() + 2}));
  EXPECT_TRUE(waiting.empty());
  EXPECT_FALSE(strip.visible());
  link.push("System.pushMsg", {{"text", "no runs"}});
  ticks(2);
  EXPECT_EQ(chat.size(), lines + 3);
}

// Its screens come and go while it runs.
TEST_F(WarnTest, AnAnnouncementGivesWayToButtons) {
  dispatchEvent(Events::Friends_Controller_FriendsView_Show);
  link.push("System.pushMsg", {{"ml", {{{"txt", std::string(300, '!')}}}}});
  const Sprite& strip = view("SystemMarqueeView", ViewType::info)->panel().sprite("bg");
  const auto expectClearOf = [&](const char* screen, ViewType type, const char* button) {
    ticks(30);
    EXPECT_TRUE(strip.visible());
    const auto control = controlOf(*view(screen, type), button);
    ASSERT_TRUE(control) << button;
    EXPECT_TRUE(intersect(strip.screenBounds(), frameOf(*control)).empty())
        << button << " of " << screen;
  };
  expectClearOf("FriendsView", ViewType::panel, "togglebar3");
  dispatchEvent(Events::Home_Controller_HomeView_Show);
  expectClearOf("HomeView", ViewType::panel, "gift");
  dispatchEvent(Events::Friends_Controller_FriendsView_Show);
  dispatchEvent(Events::Equipment_Controller_EquipmentInfoView_Show, {.piece = 700, .wearer = 500});
  expectClearOf("EquipInfoView", ViewType::dialog, "close_btn");
  tap("togglebar2");
  expectClearOf("EquipInfoView", ViewType::dialog, "close_btn");
}

}  // namespace
}  // namespace client
