#pragma once

#include <string>
#include <string_view>

#include "client/tables/Ids.h"

// Names of the pictures that tables refer to by number. Nothing here looks whether a file exists.
namespace client::ResourcesManager {

std::string getHero(int cardId);
std::string getHeroCard(int cardId);
std::string getHeroIcon(int imgId);
std::string getHeroNameImg(int nameImgId);
std::string getTool(int imgId);
std::string getToolIcon(int imgId);
std::string getToolNameImg(int nameImgId);
std::string getStoneIcon(int imgId);
std::string getStonePic(int imgId);
// A frame or sign: a quality's number, or a name such as "call_2".
std::string getColor(std::string_view name);
std::string getColor(int quality);
std::string getCareerColor(int career);
std::string getSceneBG(int imgId);
std::string getTaskIcon(int imgId);
std::string getEvent(int imgId);
std::string getEventIcon(int imgId);
std::string getEventImg(int imgId);
std::string getNpcImg(int id);
std::string getProductBigIcon(int imgId);
std::string getProductSmallIcon(int imgId);
std::string getFightBg(std::string_view id);
std::string getFightEffectFrame(int effectId, std::string_view frame);
std::string getFightEffectParticle(int effectId);
std::string getNormalEffectParticle(std::string_view name);

// Of what is no thing, but counted: money, stamina, larger bags. "" for things.
std::string getCurrencyIcon(ItemType type);
// The small picture of a reward by its type; for most types the picture's own number decides.
std::string getIcon(ItemType type, int imgId);

}  // namespace client::ResourcesManager
