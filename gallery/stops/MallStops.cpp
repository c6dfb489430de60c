#include "client/events/MallEvents.h"
#include "client/events/PkEvents.h"
#include "client/mall/RecruitedView.h"
#include "client/store/PlayerState.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

namespace {

// With a VIP level, and with the third way to recruit open or not; while it is, no other is free.
std::function<void()> openTavern(int vip, bool third) {
  return [=] {
    constexpr std::int64_t someHours = 80'000'000;
    const std::int64_t now = DataManager::getServerSystemTimeNow();
    DataManager::saveVipLevel(vip);
    for (const int kind : {0, 1})
      DataManager::updateTavernDrawData(
          {{"tp", kind}, {"cd", third ? now + someHours * (kind + 1) : 0}, {"ts", third ? 0 : 10}});
    DataManager::setTavernCloseTime(3, third ? now + someHours : 0);
    dispatchEvent(Events::Mall_Controller_MallRecuitView_Show);
  };
}

// Ten heroes, two of them with five stars.
HeroesRecruited ten() {
  HeroesRecruited recruited{.kind = {.open = true}, .asked = {1, 10}};
  for (const char* name :
       {"程咬金", "庖丁", "班超", "荆轲", "愚公", "毛遂", "花木兰", "纪昌", "赵括", "漂母"}) {
    const auto& rows = StaticDataManager::tables().heroes.rows();
    HeroRecord& hero = recruited.heroes.emplace_back();
    hero.systemHeroId = std::ranges::find(rows, name, &StaticHeroRecord::heroName)->systemHeroId;
    recruited.canUpStar.push_back(hero.heroStar() == 4);
  }
  return recruited;
}

HeroesRecruited lastToday() { return {.heroes = {ten().heroes.front()}, .asked = {0, 1}}; }

std::function<void()> reveal(HeroesRecruited (*recruited)()) {
  return [recruited, dialog = std::make_shared<RecruitedView>()] {
    dialog->Show();
    dialog->update(recruited());
  };
}

}  // namespace

void MallStops(Stops& tour) {
  tour.inTown.insert(
      tour.inTown.end(),
      {{"MallView", ViewType::panel, open(Events::Mall_Controller_MallView_Show)},
       {"MallView", ViewType::panel, open(Events::Mall_Controller_SecretShowView_Enter),
        "mystery_shop"},
       {"MallPopupView", ViewType::dialog, open(Events::Mall_Controller_MallPopupView_Show, 101)},
       {"MallPopupView",
        ViewType::dialog,
        open(Events::Mall_Controller_MallPopupView_Show, 112),
        "buy_for_copper",
        {"plus_ten_btn"}},
       {"MallRecuitView", ViewType::panel, openTavern(10, false), "tavern_closed"},
       {"MallRecuitView", ViewType::panel, openTavern(10, true), "tavern_open"},
       {"MallRecuitView", ViewType::panel, openTavern(7, true)},
       {.view = "TheRecruitmentOfGainView",
        .type = ViewType::dialog,
        .open = open(Events::Mall_Controller_MallProxy_Recuit, 1, 1),
        .picture = "recruit_one",
        .ticks = 4,
        .film = 8,
        .filmTicks = 9},
       {.view = "TheRecruitmentOfGainView",
        .type = ViewType::dialog,
        .open = reveal(ten),
        .picture = "recruit_ten",
        .ticks = 4,
        .film = 32,
        .filmTicks = 10},
       {.view = "TheRecruitmentOfGainView",
        .type = ViewType::dialog,
        .open = reveal(lastToday),
        .picture = "recruit_last",
        .ticks = 70},
       {"ExchangeView", ViewType::dialog, open(Events::Pk_Controller_ExchangeView_Show)}});
}

}  // namespace gallery
