#include "client/carnival/CarnivalViews.h"

#include "client/components/ItemIcon.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Toast.h"
#include "client/store/Festivities.h"
#include "client/store/Items.h"
#include "client/store/Profile.h"

namespace client {
namespace {

constexpr int frameQuality = 4;
constexpr Vec2 iconPlace{52, 47};

bool isReachable() {
  return !DataManager::getUserQQ().empty() && !DataManager::getUserMobile().empty();
}

void showGift(ScrollItem& row, const CarnivalGiftRecord& gift) {
  ItemView chest;
  chest.icon = "drawable/tool_icon/400063.png";
  chest.color = frameQuality;
  row.put<ToolIcon>(iconPlace, 3, chest)->setLevel(gift.needLevel);
  row.text("name", gift.name);
  row.text("description", gift.description);
  const bool claimed = gift.status == ClaimState::claimed;
  row.node("received").setVisible(claimed);
  row.node("receive").setVisible(!claimed);
  row.node("receive_btn").setVisible(!claimed);
  row.button("receive_btn").setEnabled(gift.status == ClaimState::claimable);
  row.button("receive_btn").onTap([level = gift.needLevel] {
    const auto claim = [level] {
      dispatchEvent(Events::Carnival_Controller_CarnivalView_GetGift, {level});
    };
    isReachable() ? claim() : dispatchEvent(Events::Carnival_Controller_FormView_Show, {claim});
  });
}

}  // namespace

CarnivalView::CarnivalView() : View("CarnivalView", "carnival.CarnivalUI", ViewType::dialog) {
  manner_.popIn = true;
}

void CarnivalView::initUI() { bindClose(panel().button("close_btn")); }

void CarnivalView::update() {
  const auto& gifts = DataManager::getCarnivalGiftList();
  panel().node("null").setVisible(gifts.empty());
  panel().list().fill(gifts, showGift);
}

FormView::FormView() : View("FormView", "carnival.FormUI", ViewType::dialog) {
  manner_.popIn = true;
}

void FormView::initUI() {
  bindClose(panel().button("close_btn"));
  panel().button("binding_btn").onTap([this] {
    const Contact contact{panel().editBox("qq").text(), panel().editBox("mobile").text()};
    if (contact.qq.empty()) return Tips("请输入你的QQ号");
    if (contact.mobile.empty()) return Tips("请输入你的手机号");
    dispatchEvent(Events::Carnival_Controller_UploadInfo, contact);
  });
}

}  // namespace client
