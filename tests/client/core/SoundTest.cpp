#include "client/core/ConfigManager.h"
#include "client/core/Sound.h"
#include "client/store/PlayerState.h"
#include "engine/base/Log.h"
#include "tests/client/components/ComponentTest.h"

namespace client {
namespace {

class SoundTest : public ClientTest {};

TEST_F(SoundTest, MusicAndEffectsAreSwitchedApart) {
  EXPECT_FALSE(isNotPlaySound());
  EXPECT_FALSE(isNotPlayEffectSound());
  playFightMusic();
  setNotPlaySound(false);
  EXPECT_EQ(game->engine.audio.music(), "");
  playTowerMusic();
  EXPECT_EQ(game->engine.audio.music(), "");
  remake();  // they outlive the run
  EXPECT_TRUE(isNotPlaySound());
  setNotPlaySound(true);
  EXPECT_EQ(game->engine.audio.music(), "sound/normal_bg.mp3");
  for (const Json& off : {Json(0), Json(2), Json("no")}) {
    ConfigManager::saveLoginInfo("effect_sound", off);
    EXPECT_TRUE(isNotPlayEffectSound()) << off;
  }
}

TEST_F(SoundTest, AllSpokenLinesAreThere) {
  std::vector<std::string> told;
  const auto before =
      log::setSink([&](log::Level, std::string_view text) { told.emplace_back(text); });
  preEffect();
  log::setSink(before);
  EXPECT_TRUE(told.empty()) << told.front();
  DataManager::setUserGuideKey(ConfigManager::campaignVoice);
  unLoadEffect();
}

}  // namespace
}  // namespace client
