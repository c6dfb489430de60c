// Walks all shipped tables and names every reference that leads nowhere, with its table and row.
#include <fmt/format.h>
#include <gtest/gtest.h>

#include <ctime>
#include <fstream>
#include <map>
#include <set>
#include <tuple>

#include "client/tables/FightData.h"
#include "client/tables/ResourcesManager.h"
#include "client/tables/StaticData.h"
#include "engine/base/Literal.h"
#include "engine/base/Text.h"
#include "tests/Shipped.h"

namespace client {
namespace {

namespace data = StaticDataManager;

// The tables under the shipped `res` folder are loaded as they are, and the tests follow their ids
// from table to table and to the picture, sound and font files. `resolves`, the two `check`
// functions, `checkPicture` and `checkColumns` do the repeated work and put the name of the row at
// fault into the message. Most walks use EXPECT, so one run reports many faults; ASSERT stands
// mainly where the next lines would follow a null pointer or an index. Counts and ranges written
// as numbers are facts about the present data and must be changed along with the tables.
class World : public testing::Test {
 protected:
  World() { files.addSearchPath(shippedRoot() / "res"); }

  // Heroes, equipment, fragments and gems have tables of their own. Every other type is looked up
  // among the tools, where the id alone is not enough: the tool found must also carry the type
  // that the reference claims.
  bool resolves(const ItemRef& item) {
    switch (item.type) {
      case ItemType::hero:
        return tables.heroes.find(item.id);
      case ItemType::equipment:
        return tables.equipment.find(item.id);
      case ItemType::fragment:
        return tables.fragments.find(item.id);
      case ItemType::gem:
        return tables.stones.find(item.id);
      default: {
        const auto* tool = tables.tools.find(item.id);
        return tool && tool->type == item.type;
      }
    }
  }
  // A reference must lead to a row and also give at least one piece. Callers therefore leave out
  // the empty entry that closes some lists.
  void check(const ItemRef& item, const std::string& where) {
    EXPECT_TRUE(resolves(item)) << where << ": " << static_cast<int>(item.type) << "," << item.id;
    EXPECT_GT(item.count, 0) << where;
  }
  // `getSceneId` gives 0 for an unknown stage, so a place that names a chapter fails both when its
  // stage is missing and when the stage lies in another chapter. An empty list passes.
  void check(const std::vector<DropPlace>& places, const std::string& where) {
    for (const DropPlace& place : places) {
      EXPECT_FALSE(place.forcesName.empty()) << where;
      EXPECT_EQ(data::getSceneId(place.groupId), place.sceneId) << where;
    }
  }
  void checkPicture(const std::string& path, const std::string& where) {
    EXPECT_TRUE(files.find(path)) << where << " shows " << path;
  }
  // A font that is missing or can't be parsed gives an empty set, so the tests that look for signs
  // fail with a message for each sign instead of crashing.
  std::set<std::string> signsOf(const char* font) {
    std::set<std::string> signs;
    const auto document = engine::json::parse(files.read(font).value_or("{}"));
    // `glyphs` needs a name of its own: `items()` only refers to the object, and a temporary would
    // be gone before the loop runs.
    const Json glyphs = document ? engine::json::at(*document, "glyphs") : Json::object();
    for (const auto& [sign, glyph] : glyphs.items()) signs.insert(sign);
    return signs;
  }

  // All columns that a table is read from are there and equally long, and no key stands twice.
  template <class Row>
  void checkColumns(Table<Row>& table, bool keysAreUnique) {
    std::vector<std::string> names;
    // `columns` calls this once for each column. It notes the name and ignores the rest, so
    // `blank` serves only to choose the row type and is never filled.
    const auto named = [&](const char* column, auto&...) { names.push_back(column); };
    Row blank;
    columns(named, blank);
    // The raw document is read a second time, because the rows no longer tell whether a column was
    // there or a default took its place.
    const auto document = ReadJsonFileContentTable(files, table.path());
    ASSERT_TRUE(document) << table.path();
    const std::size_t rows = table.rows().size();
    EXPECT_GT(rows, 0u) << table.path();
    for (const std::string& name : names) {
      // An object holds one list per column, and each list must be as long as the table. Otherwise
      // the document is a sequence of records, and each record must have every column.
      if (document->is_object()) {
        EXPECT_EQ(engine::json::list(*document, name).size(), rows) << table.path() << " " << name;
      } else {
        for (const Json& row : *document)
          EXPECT_TRUE(engine::json::has(row, name)) << table.path() << " " << name;
      }
    }
    // `all` returns the rows that share a key, so a key used twice gives 2 and is reported for
    // both rows.
    if (keysAreUnique)
      for (const Row& row : table.rows())
        EXPECT_EQ(table.all(keyOf(row)).size(), 1u) << table.path() << " " << keyOf(row);
  }

  engine::Files files{"/nonexistent"};
  StaticTables tables{files};
};

TEST_F(World, TablesAreWhole) {
  // The fold calls `checkColumns` for each table in turn. An ASSERT that fails inside leaves only
  // that one call, so the remaining tables are still checked.
  const auto keyed = [&](auto&... all) { (checkColumns(all, true), ...); };
  keyed(tables.userLevels, tables.vipLevels, tables.heroes, tables.heroUpgrades, tables.heroLevels,
        tables.heroNodes, tables.heroStages, tables.heroStageLimits, tables.heroStageWastes,
        tables.tools, tables.fragments, tables.equipment, tables.stones, tables.stoneSteps,
        tables.scenes, tables.forces, tables.expeditionBoxes, tables.pkRankScores,
        tables.contestRewards, tables.skills, tables.effects, tables.skillEffects);
  // In these tables several rows may share a key, such as the materials of one node, so uniqueness
  // is not asked for.
  const auto listed = [&](auto&... all) { (checkColumns(all, false), ...); };
  listed(tables.giftBags, tables.giftBagContents, tables.relations, tables.heroNodeTools,
         tables.meridians, tables.meridianLevels, tables.equipUpgradeTools, tables.refineSoul,
         tables.forcesDrops, tables.resources, tables.books, tables.bestTeams);
}

TEST_F(World, EveryCharacterComesInTenQualities) {
  std::map<int, std::vector<const StaticHeroRecord*>> people;
  std::set<int> stars;
  // The rows of a character are gathered in table order. The index in the list is later compared
  // with `color`, so the qualities must stand in the table from 0 up to 9.
  for (const auto& hero : tables.heroes.rows()) people[hero.heroId.value].push_back(&hero);
  EXPECT_GE(people.size(), 60u);
  for (const auto& [id, rows] : people) {
    ASSERT_EQ(rows.size(), 10u) << id;
    stars.insert(rows[0]->heroStar);
    const auto* fragment = data::getFragmentById(rows[0]->fragmentId);
    ASSERT_TRUE(fragment) << id;
    EXPECT_EQ(fragment->mergeToolId, id);
    EXPECT_EQ(fragment->star, rows[0]->heroStar) << id;
    EXPECT_TRUE(data::getHeroStageLimit(CharacterId(id))) << id;
    checkPicture(ResourcesManager::getHeroIcon(rows[0]->imgId), rows[0]->heroName);
    checkPicture(ResourcesManager::getHero(rows[0]->cardId), rows[0]->heroName);
    checkPicture(ResourcesManager::getHeroNameImg(rows[0]->heroNameImgId), rows[0]->heroName);
    checkPicture(fmt::format("drawable/hero_bone/{}.ExportJson", rows[0]->modelId),
                 rows[0]->heroName);
    for (int quality = 0; quality < 10; ++quality) {
      const auto& row = *rows[static_cast<std::size_t>(quality)];
      const auto* upgrade = data::getHeroUpgradesById(row.systemHeroId);
      EXPECT_EQ(row.color, quality) << id;
      // The chain of upgrades goes up by one: at quality 3 the next row is the character's id + 4.
      // The highest quality, 9, must have no upgrade, which counts as 0 here.
      EXPECT_EQ(upgrade ? upgrade->upgradeHeroId.value : 0, quality < 9 ? id + quality + 1 : 0);
      // Heroes and equipment must not share row ids.
      EXPECT_FALSE(tables.equipment.find(row.systemHeroId.value)) << id << " is two things";
      if (quality > 0) {
        const auto& below = *rows[static_cast<std::size_t>(quality) - 1];
        EXPECT_GT(row.life, below.life);
        // These columns must not change with quality. `std::tie` only refers to the fields, which
        // is fine as the rows stay in the table while they are compared. Each row is held against
        // the one below, so all ten agree in the end.
        const auto same = [](const StaticHeroRecord& hero) {
          return std::tie(hero.heroName, hero.heroDesc, hero.isMan, hero.nation, hero.career,
                          hero.heroStar, hero.isSuper, hero.fragmentId, hero.plan, hero.normalPlan,
                          hero.skill1, hero.skill2, hero.skill3, hero.skill4, hero.imgId);
        };
        EXPECT_EQ(same(row), same(below)) << row.heroName;
        EXPECT_TRUE(row.imgId == row.cardId && row.imgId == row.modelId) << row.heroName;
      }
    }
  }
  // Each star rating from the data must occur: seven different ones among the characters.
  EXPECT_EQ(stars.size(), 7u);
  for (const int fixed : {50011, 50041, 50191, 50241, 50251})
    EXPECT_TRUE(data::getFragmentById(fixed)) << "the expedition sells " << fixed;
}

TEST_F(World, FightersHaveTheirMovements) {
  const auto body = files.read("drawable/hero_bone/fighter.body");
  ASSERT_TRUE(body);
  // The body is written as a literal, not as JSON, so it goes through `Literal` and is turned into
  // JSON to look up the movements by name.
  const Json movements =
      engine::json::at(engine::Literal::parse(*body, "fighter.body").toJson(), "movements");
  for (const char* movement :
       {"stand", "attack", "skill", "skillBrew", "hurt", "block", "duck", "move"})
    EXPECT_TRUE(movements.contains(movement)) << movement;
  checkPicture("drawable/hero_bone/aokesi.ExportJson", "one without a figure of his own");
}

TEST_F(World, SkillsHaveTimesAndEffects) {
  // The font has pictures only for certain signs, so each sign of a skill's name must be among
  // them.
  const auto signs = signsOf("UIFight/font/skill_word.fnt");
  // The column is a plain number turned into an enum, so a value without a meaning would slip
  // through unless it is compared with this set.
  const std::set<int> props = {1, 2, 3, 4, 5, 8};
  for (const auto& hero : tables.heroes.rows()) {
    for (const SkillId talent : {hero.skill1, hero.skill2, hero.skill3, hero.skill4})
      EXPECT_TRUE(data::getSkill(talent)) << hero.heroName;
    EXPECT_TRUE(hero.normalPlan.value > 10000 && hero.normalPlan.value < 20000) << hero.heroName;
    for (const SkillId skill : {hero.plan, hero.normalPlan}) {
      const auto* row = data::getSkill(skill);
      const auto* timing = SkillTable::getSkill(skill);
      const auto* links = SkillLinkTable::getLinkSkill(skill);
      // This must be an ASSERT, since the lines below follow all three pointers.
      ASSERT_TRUE(row && timing && links && !links->empty()) << hero.heroName << " " << skill.value;
      for (const std::string& sign : engine::text::characters(row->name))
        EXPECT_TRUE(signs.contains(sign)) << sign << " of " << row->name;
      for (const auto& step : *links) {
        EXPECT_TRUE(tables.fightEffects.find(step.effect.effect_id)) << row->name;
        EXPECT_GT(step.effect.frame_count, 0) << row->name;
        EXPECT_TRUE(props.contains(static_cast<int>(step.prop))) << row->name;
      }
      // It starts below zero so that a hit at time 0 is allowed. After that each hit must come
      // strictly later than the one before.
      double last = -1;
      for (const auto& hit : timing->injureTimepoint) {
        EXPECT_GT(hit.time, last) << row->name;
        last = hit.time;
      }
    }
  }
  const auto good = signsOf("UIFight/font/good.fnt");
  const auto bad = signsOf("UIFight/font/bad.fnt");
  for (const auto& effect : tables.skillEffects.rows()) {
    const auto* state = tables.effects.find(effect.effectId);
    ASSERT_TRUE(state && data::getSkill(effect.skillId)) << effect.skillEffectId;
    // An `imgId` of 0 stands for an effect without a picture and is passed over.
    if (effect.imgId) EXPECT_TRUE(tables.fightEffects.find(effect.imgId)) << effect.textId;
    for (const std::string& sign : engine::text::characters(effect.textId))
      EXPECT_TRUE((state->type == StaticEffectRecord::Kind::gain ? good : bad).contains(sign))
          << sign << " of " << effect.textId;
  }
}

TEST_F(World, RelationsAndCataloguesNameWhatExists) {
  std::map<int, int> relations;
  for (const auto& relation : tables.relations.rows()) {
    ++relations[relation.heroId.value];
    EXPECT_TRUE(data::getHeroByHeroId(relation.heroId)) << relation.skillName;
    // A relation needs either a piece of equipment or partners: having both fails just as having
    // neither does.
    EXPECT_NE(static_cast<bool>(relation.equipId), !relation.needed().empty())
        << relation.skillName;
    if (relation.equipId)
      EXPECT_TRUE(tables.equipment.find(relation.equipId.value)) << relation.skillName;
    for (const CharacterId partner : relation.needed())
      EXPECT_TRUE(data::getHeroByHeroId(partner)) << relation.skillName;
  }
  // Only characters with at least one relation are in the map, so this limits their number to 2, 3
  // or 4 but does not demand relations of everybody.
  for (const auto& [hero, count] : relations) EXPECT_TRUE(count >= 2 && count <= 4) << hero;
  std::set<std::pair<int, int>> pages;
  for (const auto& entry : tables.books.rows()) {
    pages.insert({static_cast<int>(entry.bookType), entry.page});
    // The doubled negation turns pointers to three different row types into `bool`, which gives
    // the branches one common type. Whatever is neither hero nor equipment is looked up among the
    // gems.
    const bool found = entry.bookType == BookType::heroes ? !!tables.heroes.find(entry.systemId)
                       : entry.bookType == BookType::equipment
                           ? !!tables.equipment.find(entry.systemId)
                           : !!tables.stones.find(entry.systemId);
    EXPECT_TRUE(found) << entry.name;
  }
  EXPECT_EQ(pages.size(), 19u);
  for (const int team : {51, 52, 53, 61, 62, 63}) {
    std::set<int> places;
    for (const auto* hero : tables.bestTeams.all(team)) {
      places.insert(hero->pos);
      const auto* row = data::getHeroBySystemHeroId(hero->id);
      ASSERT_TRUE(row) << hero->heroName;
      // The team table keeps the figure as text while the hero row has a number, hence the
      // conversion.
      EXPECT_EQ(hero->modelId, std::to_string(row->modelId));
    }
    EXPECT_EQ(places, (std::set<int>{1, 2, 3, 4, 5, 6})) << team;
  }
}

TEST_F(World, GrowingHasNoGaps) {
  EXPECT_EQ(tables.heroNodes.rows().size(), 270u);
  for (const auto& node : tables.heroNodes.rows()) {
    // Each node asks for one to three materials, and each of these must exist and name a place
    // where it drops.
    const auto& materials = tables.heroNodeTools.all(node.nodeId.value);
    EXPECT_TRUE(!materials.empty() && materials.size() <= 3) << node.nodeId.value;
    for (const auto* material : materials) {
      check({material->toolType, material->toolId, material->needNum}, node.nodeName);
      check(material->sceneInfo, node.nodeName);
      if (material->toolType == ItemType::material)
        EXPECT_GT(data::getToolById(material->toolId)->goldMerge, 0) << node.nodeName;
    }
  }
  std::set<int> inFirstBag;
  for (const ItemRef& item : data::getGiftbagItems(GiftBagId(15))) inFirstBag.insert(item.id);
  // The ids of the first nodes are made of career and place: career 2, place 3 is node 123. All
  // materials of these twenty nodes must lie in gift bag 15.
  for (int career = 0; career < 5; ++career)
    for (int place = 1; place <= 4; ++place)
      for (const auto* material : tables.heroNodeTools.all(100 + 10 * career + place))
        EXPECT_TRUE(inFirstBag.contains(material->toolId)) << material->nodeId.value;

  // The highest stage that any hero can reach; the loop over careers further down goes exactly
  // that far.
  int highest = 0;
  for (const auto& limit : tables.heroStageLimits.rows()) {
    highest = std::max(highest, limit.maxStage);
    for (int career = 0; career < 5; ++career)
      for (int stage = limit.minStage; stage < limit.maxStage; ++stage)
        if (data::getHeroStageList(career, stage)->event ==
            StaticHeroStageRecord::Event::breakThrough)
          EXPECT_TRUE(data::getHeroStageWaste(limit.minStage, stage)) << limit.heroName << stage;
  }
  for (int career = 0; career < 5; ++career) {
    for (int stage = 1; stage <= highest; ++stage) {
      const auto* row = data::getHeroStageList(career, stage);
      ASSERT_TRUE(row) << career << " " << stage;
      // A -1 in the file means the value of the row above, so a value that is not positive here
      // shows that there was nothing to take over.
      EXPECT_GT(row->attBase, 0) << career << " " << stage;
    }
  }
  std::map<std::pair<int, int>, int> opened;
  for (const auto& node : tables.meridians.rows()) {
    ++opened[{node.meridianType, node.career}];
    EXPECT_GT(node.maxLuck, 0);
    EXPECT_EQ(tables.meridianLevels.all(node.nodeId).size(), 6u) << node.nodeId;
  }
  // 45 pairs of meridian and career with five nodes each make 225 nodes, and each of them has six
  // levels.
  EXPECT_EQ(opened.size(), 45u);
  for (const auto& [key, nodes] : opened) EXPECT_EQ(nodes, 5);
}

TEST_F(World, PiecesGemsAndFragments) {
  std::map<int, int> qualities;
  for (const auto& piece : tables.equipment.rows()) {
    // The counter gives the colour expected next and then goes up, so a family must be listed from
    // colour 0 without gaps. The same counters are used after the loop to see that each family
    // reached ten.
    EXPECT_EQ(piece.equipColor, qualities[piece.predestinedId.value]++) << piece.equipName;
    const auto same = [](const StaticEquipmentRecord& one) {
      return std::tie(one.equipType, one.equipName, one.equipDesc, one.imgId, one.equipStar,
                      one.career, one.relationHero);
    };
    // Holes grow with the colour up to four: colour 2 has two, colour 7 has four.
    EXPECT_EQ(piece.stoneHoleNum, std::min(4, piece.equipColor)) << piece.equipName;
    // `predestinedId` is the id of a real row, and every piece of the family is compared with that
    // one.
    EXPECT_EQ(same(piece), same(*tables.equipment.find(piece.predestinedId))) << piece.equipName;
    const auto& materials = data::getEquipUpgradeToolBy(piece.equipId);
    // Materials are missing exactly at colour 9, which can't be raised; a lower piece without any
    // fails as well.
    EXPECT_EQ(materials.empty(), piece.equipColor == 9) << piece.equipId.value;
    for (const auto* material : materials) {
      check({material->toolType, material->toolId, material->needToolNum}, piece.equipName);
      check(material->dropSceneId, piece.equipName);
    }
    if (piece.relationHero) {
      const auto& relations = data::getHeroCombinationSkillList(piece.relationHero);
      // A relation names the family and not the single piece, so the comparison uses
      // `predestinedId`.
      EXPECT_TRUE(std::ranges::any_of(
          relations, [&](const auto* row) { return row->equipId == piece.predestinedId; }))
          << piece.equipName << " has no relation";
    }
    checkPicture(ResourcesManager::getToolIcon(piece.imgId), piece.equipName);
    checkPicture(ResourcesManager::getTool(piece.imgId), piece.equipName);
    checkPicture(ResourcesManager::getToolNameImg(piece.imgId), piece.equipName);
  }
  for (const auto& [family, count] : qualities) EXPECT_EQ(count, 10) << family;
  for (const auto& gem : tables.stones.rows()) {
    const auto* next = data::getStoneById(gem.upgradeId);
    // At levels 1 to 5 the next gem must be exactly one level higher, and at level 6 there must be
    // none.
    EXPECT_EQ(next ? next->level : 0, gem.level < 6 ? gem.level + 1 : 0) << gem.name;
    if (next) {
      EXPECT_EQ(next->stoneType, gem.stoneType) << gem.name;
      EXPECT_GT(next->sellPrice, gem.sellPrice) << gem.name;
    }
    // The price hangs on the level alone. A gem of level 3 is compared with row 11003, whatever
    // its type.
    EXPECT_EQ(gem.sellPrice, tables.stones.find(11000 + gem.level)->sellPrice) << gem.name;
    const std::string icon = ResourcesManager::getStoneIcon(gem.imgId);
    checkPicture(icon, gem.name);
    if (next) {
      // The contents of the files are compared, not their paths, so a copied picture under another
      // number is found too.
      EXPECT_NE(files.read(icon), files.read(ResourcesManager::getStoneIcon(next->imgId)))
          << gem.name << " and " << next->name << " look the same";
    }
  }
  for (const auto& fragment : tables.fragments.rows()) {
    // Universal fragments are excused from naming a thing they merge into; the places where they
    // drop are checked like those of the rest.
    if (!fragment.isUniversal())
      check({fragment.mergeToolType, fragment.mergeToolId, fragment.mergeGainNum}, fragment.name);
    check(fragment.forceInfo, fragment.name);
    checkPicture(fragment.icon(), fragment.name);
  }
  for (const auto& tool : tables.tools.rows()) {
    checkPicture(ResourcesManager::getToolIcon(tool.imgId), tool.name);
    checkPicture(ResourcesManager::getToolNameImg(tool.nameImgId), tool.name);
  }
}

TEST_F(World, WhatIsNeededCanBeHad) {
  // Screens ask for these by number; the currencies give lists their names.
  for (const int item : {1, 2, 5, 8, 9, 10, 11, 13, 14, 15, 11068, 11119, 11125, 11126, 11127,
                         11128, 100004, 100006})
    EXPECT_TRUE(data::getToolById(item)) << item;
  // Only materials are gathered, because the lambda below passes over other kinds of tools in the
  // upgrade tables.
  std::set<int> dropped;
  for (const auto& drop : tables.forcesDrops.rows())
    if (drop.toolType == ItemType::material) dropped.insert(drop.toolId);
  const auto drops = [&](const auto& materials) {
    for (const auto& material : materials)
      if (material.toolType == ItemType::material)
        EXPECT_TRUE(dropped.contains(material.toolId)) << data::getToolById(material.toolId)->name;
  };
  drops(data::getHeroUpgradeTool());
  drops(tables.equipUpgradeTools.rows());
}

TEST_F(World, NamesFitTheirPlaces) {
  // Signs are counted, not bytes: a common Chinese character takes three bytes in UTF-8, so four
  // of them would already be 12 by `size()`.
  const auto signs = [](const std::string& name) { return engine::text::length(name); };
  for (const auto& hero : tables.heroes.rows()) EXPECT_LE(signs(hero.heroName), 4) << hero.heroName;
  for (const auto& scene : tables.scenes.rows())
    EXPECT_LE(signs(scene.sceneName), 6) << scene.sceneName;
  for (const auto& tool : tables.tools.rows()) EXPECT_LE(signs(tool.name), 6) << tool.name;
  for (const auto& wave : tables.forces.rows())
    EXPECT_LE(signs(wave.forcesName), 7) << wave.forcesName;
}

TEST_F(World, TheCampaignCanBeWalkedToItsEnd) {
  // The last stage of the chapter walked before. It is not reset between the two types, so the
  // elite stages must have higher numbers than all normal ones.
  int lastStage = 0;
  for (const SceneType type : {SceneType::normal, SceneType::elite}) {
    const auto chapters = data::getSceneList(type);
    EXPECT_GE(chapters.size(), 6u);
    for (const auto* chapter : chapters) {
      const auto& stages = data::getForcesGroupListBySceneId(chapter->sceneId);
      const bool elite = type == SceneType::elite;
      ASSERT_EQ(stages.size(), elite ? 5u : 10u) << chapter->sceneName;
      checkPicture(ResourcesManager::getSceneBG(chapter->imgId), chapter->sceneName);
      for (int tile = 1; tile <= 3; ++tile)
        checkPicture(ResourcesManager::getFightBg(fmt::format("{}-{}", chapter->imgId, tile)),
                     chapter->sceneName);
      for (const GiftBagId chest : {chapter->oneStarReward, chapter->thirdStarReward})
        EXPECT_FALSE(data::getGiftbagItems(chest).empty()) << chapter->sceneName;
      // The stages of a chapter come with the newest first: index 0 is its last stage, and `i - 1`
      // is the stage that follows `i`.
      for (std::size_t i = 0; i < stages.size(); ++i) {
        const auto& stage = *stages[i];
        EXPECT_EQ(stage.forces.size(), elite ? 2u : 1u) << stage.first().forcesName;
        for (const auto& [order, wave] : stage.forces) {
          // Addresses are compared, so this holds for the very wave that `last()` refers to and
          // not for one with equal contents.
          const bool last = wave == &stage.last();
          EXPECT_EQ(wave->isLast, last) << wave->forcesName;
          // Only the final wave of the chapter's final stage may carry this mark.
          EXPECT_EQ(wave->isSceneLast, last && i == 0) << wave->forcesName;
          EXPECT_EQ(wave->timesLimit, stage.timesLimit) << wave->forcesName;
          EXPECT_LE(wave->openLevel, 60) << wave->forcesName << " is out of reach";
          // A stage may not open at a higher level than the one after it.
          if (i > 0) EXPECT_LE(wave->openLevel, stages[i - 1]->first().openLevel);
        }
        if (i > 0) EXPECT_LT(stage.groupId, stages[i - 1]->groupId);
        std::map<ItemType, int> kinds;
        for (const auto* drop : data::getForcesDrop(stage.groupId)) {
          check(drop->item(), stage.first().forcesName);
          ++kinds[drop->toolType];
        }
        // The index operator enters a missing kind with 0, so the test fails with a readable
        // count, and the sum below stays right.
        EXPECT_EQ(kinds[ItemType::copper], 1);
        EXPECT_EQ(kinds[ItemType::martialSoul], 1);
        EXPECT_EQ(kinds[ItemType::experience], 1);
        // Copper, martial soul and experience are sure to be there and are not counted among the
        // drops shown, hence the start at -3. A stage with five drops shows two and may have six
        // at most.
        int shown = -3;
        for (const auto& [kind, count] : kinds) shown += count;
        EXPECT_LE(shown, 3) << stage.first().forcesName;
      }
      // `back()` is the chapter's first stage, because the list runs backwards. Its number must
      // lie above the last stage of the chapter before, which needs the chapters themselves to
      // come in rising order.
      EXPECT_GT(stages.back()->groupId.value, lastStage) << chapter->sceneName;
      lastStage = stages.front()->groupId.value;
    }
  }
  const auto first = data::getGiftbagItems(GiftBagId(11));
  ASSERT_FALSE(first.empty());
  // The first item of gift bag 11 is taken for equipment by its id; it must be a mount that any
  // career can use.
  const auto* mount = data::getEquipmentBySystemEquipId(EquipRowId(first[0].id));
  ASSERT_TRUE(mount);
  EXPECT_EQ(mount->equipType, EquipSlot::mount);
  EXPECT_EQ(mount->career, anyCareer);
}

TEST_F(World, NoRewardGivesTwoLevels) {
  for (int level = 1; level < 40; ++level) {
    // The table gives the total experience at which a level begins, not the step from one level to
    // the next.
    const auto next = data::getExpByUserLevel(level + 1);
    EXPECT_GT(next, data::getExpByUserLevel(level));
    // The step before the next level is the worst moment to win.
    const auto room = data::getExpByUserLevel(level + 2) - next;
    for (const auto& [id, stage] : tables.stages().byId) {
      // Stages that are not yet open at this level can't be won and don't count.
      if (stage.first().openLevel > level) continue;
      for (const auto* drop : data::getForcesDrop(stage.groupId))
        if (drop->toolType == ItemType::experience) EXPECT_LE(drop->toolNum, room) << level;
    }
  }
  EXPECT_EQ(data::getExpByUserLevel(1), 0);
  EXPECT_EQ(data::getBattleCardLevel(6)->userLevel, 25);
}

TEST_F(World, TheFirstChapterIsWalkedWithoutRepeatingAStage) {
  std::int64_t exp = 0;
  const auto& newestFirst = data::getForcesGroupListBySceneId(ChapterId(1));
  // The list has the newest stage first, so it is walked from its end. Each stage must be open
  // with the experience of the stages before it, each won once; the first one has to open with
  // none.
  for (auto stage = newestFirst.rbegin(); stage != newestFirst.rend(); ++stage) {
    EXPECT_GE(exp, data::getExpByUserLevel((*stage)->first().openLevel));
    for (const auto* drop : data::getForcesDrop((*stage)->groupId))
      if (drop->toolType == ItemType::experience) exp += drop->toolNum;
  }
  // Without this the test would also pass for an empty chapter.
  EXPECT_GT(exp, 0);
}

TEST_F(World, RewardsResolve) {
  for (const auto& row : tables.giftBagContents.rows()) check(row.item(), row.name);
  for (const auto& bag : tables.giftBags.rows())
    EXPECT_FALSE(data::getGiftbagItems(bag.giftBagId).empty()) << bag.name;
  for (int vip = 1; vip <= 17; ++vip) {
    EXPECT_TRUE(data::getVipGiftbag(vip)) << vip;
    // The money needed must rise strictly with each level, starting from the row of level 0.
    EXPECT_GT(data::getVipByLevel(vip).needMoney, data::getVipByLevel(vip - 1).needMoney);
    const auto& now = data::getVipByLevel(vip);
    const auto& before = data::getVipByLevel(vip - 1);
    // The list holds pointers to members, so one loop compares six columns between neighbouring
    // levels. A limit may stay the same but not fall.
    for (const auto limit :
         {&StaticVipLevelRecord::buyPowerLimit, &StaticVipLevelRecord::pkLimit,
          &StaticVipLevelRecord::pkBuyTimes, &StaticVipLevelRecord::resetForcesTimesLimit,
          &StaticVipLevelRecord::expeditionResetTimes,
          &StaticVipLevelRecord::buyTreasureTimesLimit})
      EXPECT_GE(now.*limit, before.*limit) << vip;
    // A right once given must not be lost at a higher level; `false` counts as less than `true`.
    for (const auto right :
         {&StaticVipLevelRecord::openSweep, &StaticVipLevelRecord::openBattleSpeed,
          &StaticVipLevelRecord::manualSweepTimes, &StaticVipLevelRecord::openGoldUpgrade,
          &StaticVipLevelRecord::openGemBox, &StaticVipLevelRecord::pvpBattleSkip})
      EXPECT_GE(now.*right, before.*right) << vip;
  }
  EXPECT_EQ(data::getVipMaxLevel(), 17);
  std::set<std::tuple<int, int, int, int>> passes;
  std::map<std::pair<int, int>, std::pair<int, std::string>> ofDifficulty;
  for (const auto& row : tables.resources.rows()) {
    passes.insert({row.mapId, row.dif, row.pass, row.starNum});
    const std::pair opens(row.power, row.box);
    // `try_emplace` keeps the power and box of the first row for a map and difficulty, and returns
    // that entry for later rows, which must match it.
    EXPECT_EQ(ofDifficulty.try_emplace({row.mapId, row.dif}, opens).first->second, opens);
    check(row.toolInfo, "resourseConfig");
    ASSERT_GT(row.boxInfo.size(), 1u);
    EXPECT_EQ(row.boxInfo.back(), ItemRef()) << "the dialog shows all but the last entry";
    // The closing entry is empty by rule and would fail `check`, so the loop stops one short of
    // it.
    for (std::size_t i = 0; i + 1 < row.boxInfo.size(); ++i)
      check(row.boxInfo[i], "resourseConfig");
  }
  EXPECT_EQ(passes.size(), 300u);
  for (int stage = 1; stage <= 15; ++stage)
    for (const ItemRef& item : tables.expeditionBoxes.find(stage)->boxInfo)
      check(item, "expeditionGift");
}

TEST_F(World, EffectsHaveFrames) {
  for (const bool ofFights : {true, false}) {
    auto& table = ofFights ? tables.fightEffects : tables.uiEffects;
    EXPECT_GT(table.rows().size(), 30u);
    for (const auto& row : table.rows()) {
      // An effect is either a row of frames or a particle, so exactly one of the two may hold.
      EXPECT_NE(row.particle, row.frame_count > 0) << row.effect_id;
      if (ofFights) EXPECT_FALSE(row.particle) << "a fight loads the sheets of all";
      EXPECT_GT(row.speed, 0);
      EXPECT_GT(row.scale, 0);
      EXPECT_EQ(table.all(row.effect_id).size(), 1u) << row.effect_id;
      // Frames count from 1 and their names have two digits, as in `03.png`. For a particle the
      // loop does not run.
      for (int frame = 1; frame <= row.frame_count; ++frame)
        checkPicture(fmt::format("drawable/{}/{}/{:02}.png",
                                 ofFights ? "fight_effect" : "ui_effect", row.effect_id, frame),
                     row.comment);
      if (row.particle)
        checkPicture(fmt::format("drawable/fight_effect/fight_effect_{}.plist", row.effect_id),
                     row.comment);
      if (!row.sound.empty()) {
        const auto sounds = engine::text::split(row.sound, ",");
        // The column holds one sound or three, separated by commas, and each may be an mp3 or a
        // wav file.
        EXPECT_TRUE(sounds.size() == 1 || sounds.size() == 3) << row.comment;
        for (const std::string& sound : sounds)
          EXPECT_TRUE(files.find("sound/" + sound + ".mp3") ||
                      files.find("sound/" + sound + ".wav"))
              << row.comment << " plays " << sound;
      }
    }
  }
}

// Screens ask for these by number and wait for their end.
TEST_F(World, EffectsThatScreensAskFor) {
  for (const int effect : {10003, 10004, 10008, 10009, 10010, 10011, 10012}) {
    const auto* row = data::getFightEffectRes(effect);
    ASSERT_TRUE(row) << effect;
    EXPECT_TRUE(row->frame_count >= 8 && row->frame_count <= 16) << row->comment;
  }
  // Effect number to exact frame count. A 0 marks a particle, which has no frames.
  const std::map<int, int> frames = {
      {3, 12},  {4, 8},   {5, 20},  {6, 20},  {7, 20},  {8, 10},  {9, 20},  {11, 20},
      {12, 20}, {15, 20}, {16, 16}, {18, 45}, {19, 20}, {20, 10}, {22, 24}, {23, 22},
      {24, 20}, {25, 0},  {26, 0},  {29, 0},  {30, 20}, {32, 20}, {35, 20}, {36, 20},
      {40, 0},  {41, 20}, {42, 20}, {43, 25}, {44, 20}, {45, 20}, {47, 20}, {48, 24},
      {49, 24}, {50, 24}, {51, 24}, {52, 16}, {53, 20}, {54, 50}};
  for (const auto& [effect, count] : frames) {
    const auto* row = data::getUIEffectRes(effect);
    ASSERT_TRUE(row) << effect;
    EXPECT_EQ(row->frame_count, count) << effect << " " << row->comment;
  }
}

TEST_F(World, StoriesNameWavesAndNamesFit) {
  EXPECT_EQ(tables.storyLines.all(ForcesStory::getGuideForces().value).size(), 2u);
  // A line belongs to a wave of the campaign or to the guide's own number, which has no row among
  // the waves.
  for (const auto& line : tables.storyLines.rows())
    EXPECT_TRUE(line.forcesId == ForcesStory::getGuideForces() ||
                data::getForcesById(line.forcesId))
        << line.forcesId.value;
  const auto& news = data::getLatestNews();
  EXPECT_FALSE(news.empty());
  EXPECT_EQ(data::nameParts().size(), 2u);
  // The news must be numbered 1, 2, 3 in the order in which they are listed.
  for (std::size_t i = 0; i < news.size(); ++i) EXPECT_EQ(news[i].newsid, static_cast<int>(i) + 1);
  for (const auto& part : data::nameParts())
    for (const std::string& name : part) EXPECT_LE(name.size(), 6u) << name;
}

TEST_F(World, ShippedFightsUseWhatExists) {
  for (const auto& text : {data::getDemoFightReport(), data::getTestFightReport()}) {
    ASSERT_TRUE(text);
    const Json report = engine::json::parse(*text).value();
    for (const char* side : {"ahl", "dhl"})
      for (const Json& fighter : report[side])
        EXPECT_TRUE(data::getHeroBySystemHeroId(HeroRowId(fighter[0]))) << fighter;
    int rounds = 0;
    for (const Json& act : report["atl"]) {
      // An act whose head begins with 0 opens a round and is only counted. In the others the third
      // value of the head is the skill, and 0 there means none.
      const bool opensRound = act[0][0] == 0;
      rounds += opensRound;
      if (!opensRound && act[0][2] != 0)
        EXPECT_TRUE(SkillTable::getSkill(SkillId(act[0][2]))) << act[0];
      // The third value of each change must be a known skill effect; this is asked of the acts
      // that open a round too.
      for (const Json& change : act[2]) EXPECT_TRUE(data::getSkillEffect(change[2])) << change;
    }
    EXPECT_GE(rounds, 2);
    if (text == data::getDemoFightReport()) EXPECT_LE(rounds, 4) << "it opens the game";
  }
}

TEST_F(World, LoadsAndAnswersFast) {
  // Time of the processor: what else the machine does is no fault of the tables.
  const auto since = [](std::clock_t start) {
    return 1000. * static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC;
  };
  const std::clock_t start = std::clock();
  // The first call of `rows()` reads the file, so these lines are what the load time measures.
  // Tables touched before the clock starts would not be counted.
  tables.heroes.rows(), tables.tools.rows(), tables.equipment.rows(), tables.fragments.rows();
  tables.stages(), tables.relations.rows(), tables.heroNodes.rows(), tables.heroNodeTools.rows();
  tables.resources.rows(), tables.skills.rows(), tables.equipUpgradeTools.rows();
  tables.pkRankScores.rows(), tables.books.rows(), SkillTable::getSkill(SkillId(10001));
  const double loaded = since(start);
  const std::clock_t asked = std::clock();
  long sum = 0;
  constexpr int times = 100000;
  for (int i = 0; i < times; ++i)
    sum += data::getHeroBySystemHeroId(HeroRowId(1010 + i % 600))->color;
  // Milliseconds become nanoseconds per look-up: 5 ms for 100000 questions are 50 ns each.
  const double each = since(asked) * 1e6 / times;
  // Ten qualities from 0 to 9 average 4.5, which makes 450000 over 100000 questions. Using the sum
  // also keeps the loop from being optimised away.
  EXPECT_EQ(sum, 450000);
  // Far above what is measured, so that only a wrong way of doing it fails on a busy machine.
  EXPECT_LT(loaded, 1000);
  EXPECT_LT(each, 2000);
  RecordProperty("load_ms", std::to_string(loaded));
  RecordProperty("lookup_ns", std::to_string(each));
  std::printf("tables: %.1f ms to load, %.0f ns a look-up\n", loaded, each);
}

}  // namespace
}  // namespace client
