#include "client/resourcepass/DungeonBoxView.h"

#include "client/components/ItemIcon.h"
#include "client/core/ItemInfo.h"
#include "client/core/Taps.h"
#include "client/store/CampaignMaps.h"

namespace client {
namespace {

constexpr Vec2 rowPlace{400, 262};
constexpr float apart = 104;

}  // namespace

DungeonBoxView::DungeonBoxView()
    : View("AwardBoxView", "resourcepass.AwardBoxUI", ViewType::dialog) {
  manner_.popIn = true;
}

void DungeonBoxView::initUI() {
  bindClose(panel().button("close_btn"));
  bindClose(panel().button("shut_btn"));
}

void DungeonBoxView::update(const ShowDungeonBox& box) {
  panel().node("pass").setVisible(box.complete);
  panel().node("detail1").setVisible(!box.complete);
  const auto icons = std::make_shared<Node>();
  const auto* row = DataManager::getResourceDifInfo(box.where.dungeon, box.where.difficulty);
  const std::size_t shown = row && !row->boxInfo.empty() ? row->boxInfo.size() - 1 : 0;
  for (std::size_t i = 0; i < shown; ++i) {  // the first stands on the right
    const ItemRef item = row->boxInfo[i];
    const float fromMiddle = static_cast<float>(shown - 1) / 2 - static_cast<float>(i);
    const auto icon = icons->put<GameIcon>(rowPlace + Vec2{apart * fromMiddle, 0}, 0, item);
    icon->showName();
    onTap(*icon, [item] { showRewardInfo(item); });
  }
  panel().setChild("icons", icons, 1);
}

}  // namespace client
