#include "client/cornucopia/CornucopiaView.h"
#include "client/events/CornucopiaEvents.h"
#include "client/events/MallEvents.h"
#include "client/events/RechargeEvents.h"
#include "client/events/VipEvents.h"
#include "client/store/Profile.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

namespace {

constexpr int usual = 7, top = 17;

// With a VIP level.
template <class Data>
std::function<void()> openAt(int vip, const Event<Data>& event) {
  return [vip, show = open(event)] {
    DataManager::saveVipLevel(vip);
    show();
  };
}

}  // namespace

void TillStops(Stops& tour) {
  tour.inTown.insert(
      tour.inTown.end(),
      {{"RechargeView", ViewType::panel, openAt(top, Events::Recharge_Controller_RechargeView_Show),
        "recharge_at_the_top"},
       {"VipView", ViewType::dialog, openAt(top, Events::Vip_Controller_VipView_Show),
        "vip_at_the_top"},
       {"MallVipView", ViewType::panel, openAt(top, Events::Mall_Controller_VipInfoView_Show),
        "privileges_at_the_top"},
       {"RechargeView", ViewType::panel,
        openAt(usual, Events::Recharge_Controller_RechargeView_Show)},
       {"VipView", ViewType::dialog, open(Events::Vip_Controller_VipView_Show)},
       {"VipView",
        ViewType::dialog,
        open(Events::Vip_Controller_VipView_Show),
        "vip_claimed",
        {"receive_btn", "turn_left_btn"}},
       {"MallVipView", ViewType::panel, open(Events::Mall_Controller_VipInfoView_Show)},
       {"CornucopiaView", ViewType::panel, open(Events::Cornucopia_Controller_CornucopiaView_Show)},
       {"CornucopiaView",
        ViewType::panel,
        open(Events::Cornucopia_Controller_CornucopiaView_Show),
        "bowl_opened",
        {"cell 1"}},
       {"BowlNoteView", ViewType::dialog, [note = std::make_shared<BowlNoteView>()] {
          note->Show();
          note->update("UICornucopia/tips_vip_txt.png");
        }}});
}

}  // namespace gallery
