#include "client/tables/ResourcesManager.h"

#include <fmt/format.h>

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
std::string getProductBigIcon(int imgId) { return getTool(imgId == 0 ? 1 : imgId); }
std::string getProductSmallIcon(int imgId) { return getToolIcon(imgId == 0 ? 1 : imgId); }
std::string getFightBg(std::string_view id) {
  return fmt::format("drawable/fight_bg/{}.png", id.empty() ? "1" : id);
}
std::string getFightEffectFrame(int effectId, std::string_view frame) {
  return fmt::format("drawable/fight_effect/{}/{}.png", effectId, frame);
}
std::string getFightEffectParticle(int effectId) {
  return fmt::format("drawable/fight_effect/fight_effect_{}.plist", effectId);
}
std::string getNormalEffectParticle(std::string_view name) {
  return fmt::format("drawable/ui_effect/{}.plist", name);
}

std::string getIcon(ItemType type, int imgId) {
  const auto named = [](const char* name) {
    return fmt::format("drawable/tool_icon/{}.png", name);
  };
  switch (type) {
    case ItemType::ingots:
      return named("gold_10");
    case ItemType::copper:
      return named("corn_2000");
    case ItemType::stamina:
      return named("400008");
    case ItemType::experience:
      return named("40004");
    case ItemType::heroBag:
      return named("400016");
    case ItemType::equipmentBag:
      return named("400018");
    case ItemType::prestige:
      return named("8");
    case ItemType::divineSoul:
      return named("9");
    case ItemType::pills:
      return named("14");
    case ItemType::hero:
      return getHeroIcon(imgId);
    default:
      return getToolIcon(imgId);
  }
}

}  // namespace client::ResourcesManager
