#include "client/hero/FormationLists.h"

#include <algorithm>
#include <optional>

#include "client/components/FormationPlaces.h"
#include "client/components/ItemIcon.h"
#include "client/components/Stars.h"
#include "client/components/Toast.h"
#include "client/core/PicturesAndTexts.h"
#include "client/events/EquipmentEvents.h"
#include "client/events/MallEvents.h"
#include "client/store/Equipment.h"
#include "client/store/EquipmentListSorter.h"
#include "client/store/HeroListSorter.h"
#include "client/store/Heroes.h"
#include "client/store/Items.h"
#include "engine/actions/Action.h"

namespace client {
namespace {

constexpr Vec2 iconPlace{46, 42};
constexpr float iconScale = 0.8F;
constexpr int inFront = 100;

void leave(int place) {
  const HeroRecord* hero = DataManager::getHeroByBattlePos(place);
  if (!hero) return Tips("尚未选择下阵的武将");
  dispatchEvent(Events::Hero_Controller_HeroProxy_EmbattleChange, {.hero = hero->userHeroId});
}

void takeOff(const ChoosePiece& wanted) {
  if (!wanted.worn) return Tips("没有装备可卸下");
  dispatchEvent(Events::Equipment_Controller_EquipmentProxy_DressOn,
                {.slot = wanted.slot, .piece = wanted.worn});
}

std::shared_ptr<ToolIcon> addIcon(ScrollItem& cell, const ItemView& thing) {
  const auto icon = cell.put<ToolIcon>(iconPlace, 1, thing);
  icon->Node::setName("icon");  // its own writes a name on it
  icon->setScale(iconScale);
  return icon;
}

void showPiece(ScrollItem& cell, const EquipmentRecord& piece) {
  cell.data = piece.userEquipID;
  const auto icon = addIcon(cell, viewOf(piece));
  icon->setStar(piece.row().equipStar);
  const HeroRecord* wearer = DataManager::getHeroById(piece.userHeroId);
  if (!wearer) return;
  cell.put<Sprite>(iconPlace, 2, "drawable/color_icon/icon_hui.png")->setScale(iconScale);
  const auto label = createLabel("已装备\n" + wearer->row().heroName,
                                 {.size = 14, .color = Color{255, 255, 0}, .align = Align::center});
  label->setPosition(iconPlace);
  cell.addChild(label, 3);
}

}  // namespace

void FormationList::choose(ScrollItem& cell, std::function<void()> then) {
  const auto icon = std::static_pointer_cast<ToolIcon>(cell.has("icon"));
  const auto grey = [icon](bool on) { return call([icon, on] { icon->setGrey(on); }); };
  constexpr double soon = 1 / 6.0, later = 0.5;
  const auto flash = std::make_shared<Node>();
  flash->setTouch({.role = TouchRole::shields, .everywhere = true});
  panel().setChild("flash", flash, inFront);
  flash->run(sequence({delay(soon), grey(true), delay(soon), call(std::move(then)), delay(later),
                       grey(false), engine::removeSelf()}));
}
void FormationList::endChoice() { panel().setChild("flash", nullptr); }

FormationHeroList::FormationHeroList()
    : FormationList("HeroEmbattleLeftView", "hero.HeroEmbattleLeftUI", ViewType::none) {}

void FormationHeroList::update(int place) {
  endChoice();
  HeroList heroes = DataManager::getUnFightHeros();
  HeroListSorter::StarColorLevelDesc(heroes);
  std::vector<std::optional<HeroRecord>> cells{std::nullopt};
  for (const HeroRecord* hero : heroes) cells.emplace_back(*hero);
  panel().node("noHero").setVisible(heroes.empty());
  panel().list().fill(
      std::move(cells),
      [place](ScrollItem& cell, const std::optional<HeroRecord>& hero) {
        if (!hero) return addLeaveButton(cell, iconPlace, [place] { leave(place); });
        cell.data = hero->userHeroId;
        addIcon(cell, viewOf(*hero))->setLevel(hero->level);
        const auto stars = cell.put<StarListUI>(iconPlace + Vec2{-4, 28}, 2, hero->heroStar(), 0.9F,
                                                -8.F, hero->row().isSuper);
        stars->align(Align::center);
      },
      [this, place](ScrollItem& cell, const std::optional<HeroRecord>& hero, Vec2) {
        if (!hero) return;
        choose(cell, [ask = PlaceHero{hero->userHeroId, place}] {
          dispatchEvent(Events::Hero_Controller_HeroProxy_EmbattleChange, ask);
        });
      });
}

FormationPieceList::FormationPieceList()
    : FormationList("HeroEmbattleRightView", "hero.HeroEmbattleRightUI", ViewType::none) {}

void FormationPieceList::update(const ChoosePiece& wanted) {
  endChoice();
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
  leadsTo(panel().button("get_btn"), Events::Mall_Controller_MallView_Show);
  panel().list().fill(
      std::move(cells),
      [wanted](ScrollItem& cell, const std::optional<EquipmentRecord>& piece) {
        if (piece) return showPiece(cell, *piece);
        addLeaveButton(
            cell, iconPlace, [wanted] { takeOff(wanted); }, "UIHero/embattle/strike_txt.png");
      },
      [this, wanted](ScrollItem& cell, const std::optional<EquipmentRecord>& piece, Vec2) {
        if (!piece) return;
        choose(cell, [ask = DressPiece{wanted.hero, wanted.slot, piece->userEquipID}] {
          dispatchEvent(Events::Equipment_Controller_EquipmentProxy_DressOn, ask);
        });
      });
}

}  // namespace client
