#include "client/hero/FormationLists.h"

#include <algorithm>
#include <optional>

#include "client/components/ItemIcon.h"
#include "client/components/OpenFeature.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Toast.h"
#include "client/core/UIUtils.h"
#include "client/events/EquipmentEvents.h"
#include "client/events/MallEvents.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

constexpr Vec2 iconPlace{46, 42};
constexpr float iconScale = 0.8F;

// The first cell of each list takes away what is there.
void addButton(ScrollItem& cell, const char* words, std::function<void()> onTap) {
  const auto button =
      createButton({"UIButton/green_71_70_nor.png", "", ""}, words, {}, std::move(onTap));
  button->setPosition(iconPlace);
  button->setName("leave_btn");
  cell.addChild(button, 2);
}

void leave() {
  const HeroRecord* hero = DataManager::getHeroByBattlePos(DataManager::getSelectHeroPos());
  if (!hero) return Tips("尚未选择下阵的武将");
  dispatchEvent(Events::Hero_Controller_HeroProxy_EmbattleChange, {.hero = hero->userHeroId});
}

void takeOff(const ChoosePiece& wanted) {
  if (!wanted.worn) return Tips("没有装备可卸下");
  dispatchEvent(Events::Equipment_Controller_EquipmentProxy_DressOn,
                {.slot = wanted.slot, .piece = wanted.worn});
}

void showPiece(ScrollItem& cell, const EquipmentRecord& piece) {
  cell.data = piece.userEquipID;
  const auto icon = cell.put<ToolIcon>(iconPlace, 1, viewOf(piece));
  icon->setScale(iconScale);
  icon->setStar(piece.row().equipStar);
  const HeroRecord* wearer = DataManager::getHeroById(piece.userHeroId);
  if (!wearer) return;
  const auto label = createLabel("已装备\n" + wearer->row().heroName,
                                 {.size = 12, .color = Color{255, 255, 0}, .align = Align::center});
  label->setPosition(iconPlace);
  cell.addChild(label, 3);
}

}  // namespace

FormationHeroList::FormationHeroList()
    : View("HeroEmbattleLeftView", "hero.HeroEmbattleLeftUI", ViewType::none) {}

void FormationHeroList::update(int place) {
  place_ = place;
  HeroList heroes = DataManager::getUnFightHeros();
  HeroListSorter::StarColorLevelDesc(heroes);
  std::vector<std::optional<HeroRecord>> cells{std::nullopt};
  for (const HeroRecord* hero : heroes) cells.emplace_back(*hero);
  panel().node("noHero").setVisible(heroes.empty());
  panel().list().fill(
      std::move(cells),
      [](ScrollItem& cell, const std::optional<HeroRecord>& hero) {
        if (!hero) return addButton(cell, "UIHero/embattle/theBattle_txt.png", leave);
        cell.data = hero->userHeroId;
        const auto icon = cell.put<ToolIcon>(iconPlace, 1, viewOf(*hero));
        icon->setScale(iconScale);
        icon->setStar(hero->heroStar());
        icon->setLevel(hero->level);
      },
      [this](ScrollItem&, const std::optional<HeroRecord>& hero, Vec2) {
        if (hero)
          dispatchEvent(Events::Hero_Controller_HeroProxy_EmbattleChange,
                        {hero->userHeroId, place_});
      });
}

FormationPieceList::FormationPieceList()
    : View("HeroEmbattleRightView", "hero.HeroEmbattleRightUI", ViewType::none) {}

void FormationPieceList::update(const ChoosePiece& wanted) {
  const HeroRecord* hero = DataManager::getHeroById(wanted.hero);
  if (!hero) return;
  EquipmentList pieces = DataManager::getEquipmentListByBagType(wanted.slot, hero->row().career);
  std::erase_if(pieces, [&](const EquipmentRecord* one) { return one->userHeroId == wanted.hero; });
  EquipmentListSorter::IsDressedColorTypeLevelDesc(pieces);
  std::vector<std::optional<EquipmentRecord>> cells{std::nullopt};
  for (const EquipmentRecord* piece : pieces) cells.emplace_back(*piece);
  panel().node("noEqu").setVisible(pieces.empty());
  panel().node("get_btn").setVisible(pieces.empty());
  panel().node("get").setVisible(pieces.empty());
  panel().button("get_btn").onTap([] { openFeature(Events::Mall_Controller_MallView_Show); });
  panel().list().fill(
      std::move(cells),
      [wanted](ScrollItem& cell, const std::optional<EquipmentRecord>& piece) {
        if (piece) return showPiece(cell, *piece);
        addButton(cell, "UIHero/embattle/strike_txt.png", [wanted] { takeOff(wanted); });
      },
      [wanted](ScrollItem&, const std::optional<EquipmentRecord>& piece, Vec2) {
        if (piece)
          dispatchEvent(Events::Equipment_Controller_EquipmentProxy_DressOn,
                        {wanted.hero, wanted.slot, piece->userEquipID});
      });
}

}  // namespace client
