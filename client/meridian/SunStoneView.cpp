#include "client/meridian/SunStoneView.h"

#include <fmt/format.h>

#include "client/components/Toast.h"
#include "client/store/Bag.h"

namespace client {
namespace {
constexpr int needed = 70;
}

SunStoneView::SunStoneView() : View("SunStoneView", "meridian.SunStoneUI", ViewType::dialog) {
  manner_.popIn = true;
}

void SunStoneView::initUI() {
  bindClose(panel().button("close_btn"));
  panel().button("open_btn").onTap([] { Tips("暂未开放"); });
}

void SunStoneView::update(bool open) {
  for (const char* name : {"taiji_gray_bg", "taiji_gray", "stone", "stonenum", "openbg", "property",
                           "openco", "open", "open_btn"})
    panel().node(name).setVisible(!open);
  for (const char* name : {"taiji_bg", "taiji", "activity", "add_property", "opendetail", "detail"})
    panel().node(name).setVisible(open);
  panel().text("stonenum",
               fmt::format("{}/{}", DataManager::getToolNum(KnownItem::taiChiStone), needed));
}

}  // namespace client
