#include <fmt/format.h>

#include "client/components/Toast.h"
#include "client/core/ConfigManager.h"
#include "client/events/BagEvents.h"
#include "client/events/EquipmentEvents.h"
#include "client/events/HeroEvents.h"
#include "client/events/MeridianEvents.h"
#include "client/events/UpgradeStarEvents.h"
#include "client/guide/GuideSteps.h"
#include "client/store/Equipment.h"
#include "client/store/Growth.h"
#include "client/store/HandOver.h"
#include "client/store/Heroes.h"
#include "client/store/Profile.h"

// How heroes and their pieces grow.
namespace client {

using namespace Events;  // NOLINT(google-build-using-namespace): tables of them

namespace {

constexpr int nodeGift = 15;  // what the first four nodes take

// From the town to the first hero of the roster.
GuideStage heroesButton() { return corner("hero", send(Hero_Controller_HeroListView_Show)); }
GuideStage firstHero() {
  return point("HeroListView", "cell 1", [](GuideChoice& choice) {
    choice.hero = choice.tapped();
    openHero(choice);
  });
}

// With the chosen hero, or his piece, as all that is sent.
GuideStage::Work withHero(const Event<WireId>& event) {
  return [event](GuideChoice& choice) { dispatchEvent(event, choice.hero); };
}
GuideStage::Work withPiece(const Event<ShowEquipment>& event) {
  return [event](GuideChoice& choice) { dispatchEvent(event, {.piece = choice.piece}); };
}

void openPiece(GuideChoice& choice) {
  DataManager::saveFromEquipInfo(EquipmentFrom::bag);
  dispatchEvent(Equipment_Controller_EquipmentInfoView_Show, {.piece = choice.piece});
}

// --- A horse

void offerHorses(GuideChoice& choice) {
  const HeroRecord* hero = DataManager::getHeroById(choice.hero);
  choice.over = !hero || DataManager::getEquipmentListByType(EquipSlot::mount).empty();
  if (choice.over) return;
  if (DataManager::getEquipmentListByType(EquipSlot::mount, hero).empty()) {
    choice.over = true;
    return Tips("没有马匹");
  }
  // Behind the button stand those that others wear, and nobody shall lose his.
  auto horses = DataManager::getEquipmentListByBagType(EquipSlot::mount, hero->row().career);
  std::erase_if(horses, [&](const auto* horse) { return horse->userHeroId == choice.hero; });
  const auto worn = std::ranges::count_if(horses, &EquipmentRecord::isWorn);
  choice.place = 2 + (worn < std::ssize(horses) ? static_cast<int>(worn) : 0);
  offerPieces(EquipSlot::mount)(choice);
}

void putOn(GuideChoice& choice) {
  choice.piece = choice.tapped();
  dispatchEvent(Equipment_Controller_EquipmentProxy_DressOn,
                {choice.hero, EquipSlot::mount, choice.piece});
}

void openBag(GuideChoice& choice) {
  choice.over = std::ranges::none_of(
      DataManager::getEquipmentListByType(EquipSlot::mount),
      [](const EquipmentRecord* horse) { return horse->row().equipColor == 0; });
  if (choice.over) return;
  dispatchEvent(Bag_Controller_BagView_Show);
  dispatchEvent(Bag_Controller_BagView_ShowHorse);
}

// Whoever comes without a horse gets to see the first one that is worn in the formation.
void findHorse(GuideChoice& choice) {
  if (choice.piece) return;
  choice.over = true;
  for (const HeroRecord* hero : DataManager::getFightHeros()) {
    const auto worn = DataManager::getEquipmentDicById(hero->userHeroId);
    const auto horse = worn.find(EquipSlot::mount);
    if (horse == worn.end()) continue;
    choice.hero = hero->userHeroId;
    choice.piece = horse->second->userEquipID;
    choice.over = false;
    return openFormation(choice);
  }
}

// Nobody rises above the player's own level.
bool canRise(const WireId& id) {
  const HeroRecord* hero = DataManager::getHeroById(id);
  return hero && hero->level < DataManager::getHeroLevelLimit(DataManager::getUserLevel());
}

// --- Nodes of advancement

std::optional<HeroNode> nodeOf(const GuideChoice& choice, int n) {
  const HeroRecord* hero = DataManager::getHeroById(choice.hero);
  if (!hero) return std::nullopt;
  const auto nodes = DataManager::getHeroNodes(hero->row().color, hero->row().career);
  return HeroNode{.node = nodes.at(static_cast<std::size_t>(n) - 1), .hero = hero->userHeroId};
}

std::vector<GuideStage> lightNode(int n) {
  return {point("HeroUpgradeView", fmt::format("node {}", n),
                [n](GuideChoice& choice) {
                  if (const auto node = nodeOf(choice, n))
                    dispatchEvent(Hero_Controller_HeroNodeInfoView_Show, *node);
                }),
          point("HeroNodeInfoView", "light_btn", [n](GuideChoice& choice) {
            if (const auto node = nodeOf(choice, n))
              dispatchEvent(Hero_Controller_HeroProxy_LightNode,
                            {.node = node->node, .hero = node->hero});
          })};
}

GuideStep nodeStep(int id, int n) {
  return {
      .id = id, .recordedAfter = n == 2 ? 1 : 0, .begin = chooseBestHero, .stages = lightNode(n)};
}

std::vector<GuideStage> operator+(std::vector<GuideStage> first, std::vector<GuideStage> then) {
  first.insert(first.end(), then.begin(), then.end());
  return first;
}

}  // namespace

std::vector<GuideStep> growthSteps() {
  return {
      {.id = 5,
       .voice = ConfigManager::levelVoice,
       .stages = {say("heroUpdate_guide1", goHome), heroesButton(), firstHero(),
                  point("HeroInfoView", "level_btn", withHero(Hero_Controller_HeroUpdataView_Show)),
                  say("heroUpdate_guide3"),
                  point("HeroUpdataView", "update_btn",
                        [](GuideChoice& choice) {
                          dispatchEvent(Hero_Controller_HeroProxy_Advance,
                                        {.step = AdvanceHero::Step::take, .hero = choice.hero});
                        }),
                  say("heroUpdate_guide2"), say("heroUpdate_guide4")},
       .then = 7},
      {.id = 9,
       .recordedAfter = 2,
       .begin = chooseBestHero,
       .stages = {say("getEquip_guide1", goHome), house(6, openFormation),
                  point("HeroEmbattleView", "walk_btn", offerHorses),
                  point("HeroEmbattleView", "HeroEmbattleRightView/cell {place}", putOn),
                  say("dressEquip_guide1")},
       .then = 14},
      {.id = 14,
       .begin = findHorse,
       .stages = {point("HeroEmbattleView", "walk_btn", openPiece),
                  point("EquipInfoView", "strengthen_btn",
                        withPiece(Equipment_Controller_EquipUpdateView_Show)),
                  point("EquipUpdateView", "one_update_btn",
                        [](GuideChoice& choice) {
                          dispatchEvent(Equipment_Controller_Equipment_Auto_Upgrade, choice.piece);
                          choice.toLast = !canRise(choice.hero);
                        }),
                  say("dressEquip_guide2",
                      [](GuideChoice&) {
                        dispatchEvent(Equipment_Controller_EquipInfoView_Close);
                        dispatchEvent(Equipment_Controller_EquipUpdataView_Close);
                      }),
                  point("HeroEmbattleView", "card", openHero),
                  point("HeroInfoView", "level_btn", withHero(Hero_Controller_HeroUpdataView_Show)),
                  say("heroUpdate_guide3"),
                  point("HeroUpdataView", "one_update_btn",
                        withHero(Hero_Controller_HeroAutoAdvance)),
                  say("heroUpdate_guide4")},
       .then = 11},
      {.id = 15,
       .voice = ConfigManager::meritVoice,
       .gift = nodeGift,
       .begin = chooseBestHero,
       .stages =
           std::vector<GuideStage>{
               say("heroUpgrade_guide1", goHome), heroesButton(), firstHero(),
               point("HeroInfoView", "merit_btn", withHero(Hero_Controller_HeroUpgradeView_Show))} +
           lightNode(1)},
      nodeStep(16, 2),
      nodeStep(17, 3),
      nodeStep(18, 4),
      nodeStep(19, 5),
      nodeStep(20, 6),
      {.id = 21,
       .begin = chooseBestHero,
       .stages = {point("HeroUpgradeView", "upgrade_btn",
                        withHero(Hero_Controller_HeroProxy_Upgrade))}},
      {.id = 22,
       .voice = ConfigManager::equipUpgradeVoice,
       .alsoRecords = {14},
       .stages = {say("equipUpgrade_guide1", goHome), corner("bag", openBag),
                  point("BagView", "cell 1",
                        [](GuideChoice& choice) {
                          choice.piece = choice.tapped();
                          openPiece(choice);
                        }),
                  point("EquipInfoView", "upgrade_btn",
                        withPiece(Equipment_Controller_EquipMergeView_Show)),
                  point("EquipUpgradeView", "upgrade_btn",
                        [](GuideChoice& choice) {
                          dispatchEvent(Equipment_Controller_Equipment_Merge,
                                        {.piece = choice.piece});
                        })}},
      {.id = 27,
       .begin = chooseBestHero,
       .stages = {say("upStar_guide1", goHome), heroesButton(), firstHero(),
                  point("HeroInfoView", "star_btn",
                        withHero(UpgradeStar_Controller_UpgradeStarView_Show)),
                  tellOf("UpgradeStarView", {"name_bg", "power_word", "add_power"},
                         "upStar_guide2"),
                  tellOf("UpgradeStarView", {"list_bg"}, "upStar_guide4"),
                  tellOf("UpgradeStarView", {"swallow_btn"}, "upStar_guide5"),
                  say("upStar_guide6")}},
      {.id = 29,
       .begin = chooseBestHero,
       .stages = {say("faith_guide1", goHome), heroesButton(), firstHero(),
                  point("HeroInfoView", "faith_btn",
                        withHero(Meridian_Controller_MeridianView_Show)),
                  say("faith_guide2"), say("faith_guide3")}},
  };
}

}  // namespace client
