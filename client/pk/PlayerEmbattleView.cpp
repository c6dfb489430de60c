#include "client/pk/PlayerEmbattleView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/Cards.h"
#include "client/components/ItemIcon.h"
#include "client/components/Toast.h"
#include "client/events/EquipmentEvents.h"
#include "client/events/HeroEvents.h"
#include "client/store/Equipment.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"
#include "client/store/Profile.h"
#include "client/store/Social.h"

namespace client {
namespace {

constexpr int places = 6;
constexpr std::array slots{std::pair(EquipSlot::weapon, "weapon"),
                           std::pair(EquipSlot::armour, "armour"),
                           std::pair(EquipSlot::mount, "mount")};

constexpr float cardScale = 0.85F, iconScale = 0.8F;

// Where the finger may be lifted that has pressed a thing.
enum class Lifted { onIt, anywhere };

// It gives way under the finger.
void onPress(const std::shared_ptr<Node>& thing, std::function<void()> pressed,
             Lifted where = Lifted::onIt) {
  const float rest = thing->scale().x;
  thing->setTouch(
      {.swallows = false,
       .handle = [thing = thing.get(), rest, where,
                  pressed = std::move(pressed)](const Touch& touch) {
         const bool held = touch.phase == TouchPhase::began || touch.phase == TouchPhase::moved;
         thing->setScale(held ? 0.94F * rest : rest);
         const bool over = touch.phase == TouchPhase::ended || touch.phase == TouchPhase::cancelled;
         if (over && (where == Lifted::anywhere || thing->screenBounds().contains(touch.at)))
           pressed();
         return true;
       }});
}

void addFriend(const WireId& player) {
  if (DataManager::getUserLevel() <= std::ssize(DataManager::getFriendList()))
    return Tips("好友已达到上限，无法继续添加");
  dispatchEvent(Events::Friends_Controller_FriendsView_AddFriend, player);
}

}  // namespace

PlayerEmbattleView::PlayerEmbattleView()
    : View("PlayerEmbattleView", "pk.PlayerEmbattleUI", ViewType::dialog) {
  manner_.popIn = true;
}

void PlayerEmbattleView::update(const ShowPlayer& player) {
  player_ = player.data;
  UIPanel& p = panel();
  bindClose(p.button("close_btn"));
  p.text("name", player_.userName);
  p.text("vip", fmt::format("VIP{}", player_.vipLevel));
  p.text("level", fmt::format("lv.{}", player_.level));
  p.text("power", fmt::format("战斗力 {}", player_.totalPower));
  showButtons(player.kind);
  showHeads();
  const auto& heroes = player_.heroList;
  if (heroes.empty()) return;
  auto chosen = heroes.begin();
  if (!player.heroName.empty()) {
    chosen = std::ranges::find_if(
        heroes, [&](const HeroRecord& hero) { return hero.row().heroName == player.heroName; });
    if (chosen == heroes.end()) {
      Tips("当前英雄未上阵");
      chosen = heroes.begin();
    }
  }
  showHero(*chosen);
}

void PlayerEmbattleView::showHeads() {
  const auto heads = std::make_shared<Node>();
  for (const HeroRecord& hero : player_.heroList) {
    if (hero.pos < 1 || hero.pos > places) continue;
    const auto icon = heads->put<ToolIcon>(
        panel().node("head_" + std::to_string(hero.pos)).position(), 0, viewOf(hero));
    icon->setScale(iconScale);
    icon->setLevel(hero.level);
    onPress(icon, [this, hero] { showHero(hero); });
  }
  panel().setChild("heads", heads, 2);
}

void PlayerEmbattleView::showHero(const HeroRecord& hero) {
  UIPanel& p = panel();
  p.text("attack", std::to_string(hero.physicalAttack));
  p.text("defence", std::to_string(hero.physicalDefense));
  p.text("life", std::to_string(hero.life));

  const auto card = std::make_shared<GameCard>(viewOf(hero));
  card->setPosition(p.node("card").position());
  card->setScale(cardScale);
  card->showHeroCall();
  card->showHeroLevel();
  card->showSpecialStar();
  card->showVerticalName();
  onPress(card, [hero] {
    dispatchEvent(Events::Hero_Controller_HeroInfoView_Show,
                  {.other = hero, .from = ShowHeroInfo::From::otherPlayer, .greyGrowth = true});
  });
  p.setChild("hero", card, 2);

  const auto worn = std::make_shared<Node>();
  for (const auto& [slot, frame] : slots) {
    const EquipmentRecord* piece = nullptr;  // of several the last one counts
    for (const EquipmentRecord& one : player_.equipmentList)
      if (one.userHeroId == hero.userHeroId && one.row().equipType == slot) piece = &one;
    if (!piece) continue;
    const auto icon = worn->put<ToolIcon>(p.node(frame).position(), 0, viewOf(*piece));
    icon->setScale(iconScale);
    icon->setStar(piece->row().equipStar);
    onPress(
        icon,
        [piece = *piece] {
          dispatchEvent(Events::Equipment_Controller_EquipmentInfoView_Show,
                        {.other = piece, .from = ShowEquipment::From::otherPlayer});
        },
        Lifted::anywhere);
  }
  p.setChild("worn", worn, 2);
}

void PlayerEmbattleView::showButtons(SearchUser::Buttons kind) {
  UIPanel& p = panel();
  const bool isFriend = kind == SearchUser::Buttons::ofFriend;
  p.node("message_btn").setVisible(isFriend);
  p.node("remove_btn").setVisible(isFriend);
  p.node("add_btn").setVisible(kind == SearchUser::Buttons::ofStranger);
  leadsTo(p.button("message_btn"),
          {Events::Friends_Controller_MessageView_Show, {player_.userName, player_.userId}});
  leadsTo(p.button("remove_btn"),
          {Events::Friends_Controller_FriendsView_RemoveFriend, player_.userId});
  p.button("add_btn").onTap([id = player_.userId] { addFriend(id); });
}

}  // namespace client
