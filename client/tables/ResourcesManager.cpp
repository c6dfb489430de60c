/*
 * Builds the paths of pictures by putting a number or a name into a fixed pattern for each kind.
 * Stones, products and hero cards have no pattern of their own and go through the functions for
 * tools and heroes. getIcon brings the kinds together: from the type of a reward it chooses a
 * hero's, a currency's or a tool's icon. No state is kept between calls.
 */
#include "client/tables/ResourcesManager.h"

#include <fmt/format.h>

#include <utility>

namespace client::ResourcesManager {

std::string getHero(int cardId) { return fmt::format("drawable/hero/{}.png", cardId); }
std::string getHeroCard(int cardId) { return getHero(cardId); }
std::string getHeroIcon(int imgId) { return fmt::format("drawable/hero_icon/{}.png", imgId); }
std::string getHeroNameImg(int nameImgId) {
  return fmt::format("drawable/hero_name_img/{}.png", nameImgId);
}
std::string getTool(int imgId) { return fmt::format("drawable/tool/{}.png", imgId); }
std::string getToolIcon(int imgId) { return fmt::format("drawable/tool_icon/{}.png", imgId); }
std::string getToolNameImg(int nameImgId) {
  return fmt::format("drawable/tool_name_img/{}.png", nameImgId);
}
std::string getStoneIcon(int imgId) { return getToolIcon(imgId); }
std::string getStonePic(int imgId) { return getTool(imgId); }
std::string getColor(std::string_view name) {
  return fmt::format("drawable/color_icon/{}.png", name);
}
// The text made by std::to_string selects the overload for names; passing the int on would call
// this function again without end. Quality 3 gives drawable/color_icon/3.png.
std::string getColor(int quality) { return getColor(std::to_string(quality)); }
std::string getCareerColor(int career) { return getColor(fmt::format("call_{}", career)); }
std::string getSceneBG(int imgId) { return fmt::format("drawable/scene_bg/{}.png", imgId); }
std::string getTaskIcon(int imgId) { return fmt::format("drawable/task/{}.png", imgId); }
std::string getEvent(int imgId) { return fmt::format("drawable/events/events/{}.png", imgId); }
std::string getEventIcon(int imgId) {
  return fmt::format("drawable/events/events_icon/{}.png", imgId);
}
std::string getEventImg(int imgId) { return fmt::format("res/UIActivity/icon_{}.png", imgId); }
std::string getNpcImg(int id) { return fmt::format("npc/{}.png", id); }
// Picture 1 stands in when the number is 0; other numbers are used as they are.
std::string getProductBigIcon(int imgId) { return getTool(imgId == 0 ? 1 : imgId); }
std::string getProductSmallIcon(int imgId) { return getToolIcon(imgId == 0 ? 1 : imgId); }
std::string getFightBg(std::string_view id) {
  // An empty id falls back to background 1, as otherwise the path would end in "/.png".
  return fmt::format("drawable/fight_bg/{}.png", id.empty() ? "1" : id);
}
// The frame is text, so leading zeros survive: effect 5 with frame "03" gives
// drawable/fight_effect/5/03.png.
std::string getFightEffectFrame(int effectId, std::string_view frame) {
  return fmt::format("drawable/fight_effect/{}/{}.png", effectId, frame);
}
std::string getFightEffectParticle(int effectId) {
  return fmt::format("drawable/fight_effect/fight_effect_{}.plist", effectId);
}
std::string getNormalEffectParticle(std::string_view name) {
  return fmt::format("drawable/ui_effect/{}.plist", name);
}

std::string getCurrencyIcon(ItemType type) {
  // The names are text, since some of them, such as gold_10, are no numbers.
  static constexpr std::pair<ItemType, const char*> names[] = {
      {ItemType::ingots, "gold_10"}, {ItemType::copper, "corn_2000"},
      {ItemType::stamina, "400008"}, {ItemType::experience, "40004"},
      {ItemType::heroBag, "400016"}, {ItemType::equipmentBag, "400018"},
      {ItemType::prestige, "8"},     {ItemType::divineSoul, "9"},
      {ItemType::martialSoul, "10"}, {ItemType::soulPower, "11"},
      {ItemType::jade, "13"},        {ItemType::pills, "14"},
      {ItemType::honour, "15"}};
  for (const auto& [currency, name] : names)
    if (currency == type) return fmt::format("drawable/tool_icon/{}.png", name);
  // getIcon relies on this empty text to tell that a type is no currency.
  return "";
}

// Heroes are tested first: they have no entry among the currencies and would otherwise get a
// tool's icon. For a currency imgId is ignored, so copper with 55 gives
// drawable/tool_icon/corn_2000.png, while a hero with 55 gives drawable/hero_icon/55.png.
std::string getIcon(ItemType type, int imgId) {
  if (type == ItemType::hero) return getHeroIcon(imgId);
  const std::string currency = getCurrencyIcon(type);
  return currency.empty() ? getToolIcon(imgId) : currency;
}

}  // namespace client::ResourcesManager
