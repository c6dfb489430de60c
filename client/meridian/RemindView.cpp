#include "client/meridian/RemindView.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

#include "client/components/Toast.h"
#include "client/core/Config.h"
#include "client/events/ArenaEvents.h"
#include "client/events/CornucopiaEvents.h"
#include "client/events/HeroEvents.h"
#include "client/events/PKRankEvents.h"
#include "client/events/ResourcePassEvents.h"
#include "client/events/ThousandRankEvents.h"
#include "client/layer/ViewManager.h"
#include "client/store/Bag.h"
#include "client/store/Profile.h"

namespace client {
namespace {

// By the number of the shortage: its picture, which also has one that begins with "get_".
constexpr std::array<const char*, 10> pictures{"",       "hunli",  "sunstone", "color",  "mingwen",
                                               "stone1", "stone2", "stone3",   "stone4", "soul"};

struct Way {
  const char* button;
  std::vector<Shortage> helps;
  Notice to;
  const char* name = "";
  int level = 0;
};
const std::vector<Way>& ways() {
  using enum Shortage;
  static const std::vector<Way> all{
      {"pkbattle",
       {soulPower},
       Events::PKRank_Controller_PKRankView_Show,
       "比武场",
       Config::pkRankMinLevel},
      {"pkrank", {taiChiStone}, Events::Arena_Controller_ArenaView_Show},
      {"upgrade", {heroQuality}, {}},  // whose, only the shortage knows
      {"cornucopia",
       {pills, martialSouls},
       Events::Cornucopia_Controller_CornucopiaView_Show,
       "宝藏峡谷",
       Config::cornucopiaMinLevel},
      {"resource",
       {pills, martialSouls},
       Events::ResourcePass_Controller_ResourcePassView_Show,
       "资源副本",
       Config::resourcePassMinLevel},
      {"thousand",
       {greenCrystal, blueCrystal, purpleCrystal, soulStone},
       Events::ThousandRank_Controller_ThousandRankView_Show}};
  return all;
}

}  // namespace

RemindView::RemindView() : View("RemindView", "meridian.RemindUI", ViewType::dialog) {
  manner_.popIn = true;
}

void RemindView::initUI() {
  bindClose(panel().button("close_btn"));
  for (const Way& way : ways())
    panel().button(way.button + std::string("_btn")).onTap([this, &way] {
      if (DataManager::getUserLevel() < way.level)
        return Tips(fmt::format("{}{}级开放", way.name, way.level));
      if (shortage_.what == Shortage::heroQuality) {
        dispatchEvent(Events::Meridian_Controller_MeridianView_Close);
        Close();
        return dispatchEvent(Events::Hero_Controller_HeroUpgradeView_Show, shortage_.hero);
      }
      views().leaveFor(way.to);
    });
}

void RemindView::update(const ShowShortage& shortage) {
  shortage_ = shortage;
  for (std::size_t i = 1; i < pictures.size(); ++i)
    for (const char* kind : {"", "get_"})
      panel()
          .node(std::string(kind) + pictures[i])
          .setVisible(static_cast<Shortage>(i) == shortage.what);
  for (const Way& way : ways())
    panel()
        .node(way.button + std::string("_btn"))
        .setVisible(std::ranges::count(way.helps, shortage.what) > 0);
}

}  // namespace client
