#include "client/expedition/ExpeditionDialogs.h"

#include <fmt/format.h>

#include "client/store/CampaignMaps.h"
#include "client/store/Items.h"

namespace client {
namespace {

constexpr int rows = 3;
constexpr float lowered = 20;  // the second of two rows
constexpr Vec2 boxPlace{304, 240};

std::string moneyPicture(ItemType money) {
  switch (money) {
    case ItemType::copper:
      return "UICommon/icon_coin_40_40.png";
    case ItemType::martialSoul:
      return "UICommon/icon_soul_40_40.png";
    case ItemType::jade:
      return "UICommon/longlin.png";
    default:
      return getHeadPathByIdType(0, money);
  }
}

}  // namespace

ExpeditionRulesView::ExpeditionRulesView()
    : View("CheckRuleView", "expedition.CheckRuleUI", ViewType::dialog) {
  manner_.popIn = true;
}
void ExpeditionRulesView::initUI() { bindClose(panel().button("close_btn")); }

CampBoxView::CampBoxView() : View("BoxAwardView", "expedition.BoxAwardUI", ViewType::dialog) {
  manner_.popIn = true;
}

void CampBoxView::initUI() { bindClose(panel().button("close_btn")); }

void CampBoxView::update(const ShowCampBox& box) {
  UIPanel& p = panel();
  p.node("received").setVisible(box.state == CampBox::claimed);
  for (const char* part : {"get", "get_btn"}) p.node(part).setVisible(box.state == CampBox::ready);
  bindClose(p.button("get_btn"), [id = box.exId] {
    dispatchEvent(Events::Expedition_Controller_ExpeditionProxy_GetBoxAward, {id});
  });
  const auto picture = std::make_shared<Sprite>(
      fmt::format("UIExpedition/box_big_{}_{}.png", box.type, static_cast<int>(box.state)));
  picture->setPosition(boxPlace);
  p.setChild("box", picture, 1);
  showContent(box);
}

void CampBoxView::showContent(const ShowCampBox& box) {
  UIPanel& p = panel();
  const auto* row = DataManager::getBoxInfoByIndex(box.camp);
  const std::size_t count = row ? row->boxInfo.size() : 0;
  for (int place = 1; place <= rows; ++place) {
    const std::string icon = fmt::format("icon_{}", place), number = fmt::format("num_{}", place),
                      unknown = fmt::format("unknown_{}", place);
    const auto at = static_cast<std::size_t>(place) - 1;
    const bool there = at < count, hidden = box.state == CampBox::locked;
    p.node(icon).setVisible(there && !hidden);
    p.node(unknown).setVisible(there && hidden);
    p.text(number, there ? std::to_string(row->boxInfo[at].count) : "");
    if (there) p.sprite(icon).setPicture(moneyPicture(row->boxInfo[at].type));
    if (place == 2 && count == 2)
      for (const std::string& part : {icon, number, unknown})
        p.node(part).setPosition(p.node(part).position() - Vec2{0, lowered});
  }
}

}  // namespace client
