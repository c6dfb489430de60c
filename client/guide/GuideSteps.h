#pragma once

#include <any>
#include <functional>
#include <string>
#include <vector>

#include "client/events/Event.h"
#include "client/store/Equipment.h"
#include "client/store/Heroes.h"

// The lessons of the tutorial, as data.
namespace client {

// What a run has chosen. Names of controls may hold it: "cell {day}/receive_btn".
struct GuideChoice {
  WireId hero, piece;
  StageId stage;  // of the campaign
  int place = 0;  // free in the formation, or of a horse in its list
  std::any card;  // what the cell shows that the player has just tapped

  bool over = false;    // the step has nothing more to teach
  bool toLast = false;  // but its last words: what comes before them cannot be done

  WireId tapped() const {
    const auto* id = std::any_cast<WireId>(&card);
    return id ? *id : WireId();
  }
};

// The guide points at something, or says something; the player's tap leads on.
struct GuideStage {
  using Work = std::function<void(GuideChoice&)>;

  std::string view;
  std::vector<std::string> controls;
  std::string line;        // key of her words
  Work tap = nullptr;      // does what the control under the hole does
  Notice before = {};      // brings the control into sight
  bool onlyWaits = false;  // for the control: then she speaks
  bool isClear = false;
};

struct GuideStep {
  static constexpr int never = -1;

  int id = 0;
  const char* voice = nullptr;  // her spoken line, by its key
  int gift = 0;                 // what she brings along
  int recordedAfter = 0;        // so many taps; 0: as soon as the player sees the first stage
  std::vector<int> alsoRecords = {};
  GuideStage::Work begin = nullptr;
  std::vector<GuideStage> stages = {};
  int then = 0;  // the step that follows at once
};

std::vector<GuideStep> campaignSteps();
std::vector<GuideStep> growthSteps();
std::vector<GuideStep> openingSteps();
const std::vector<GuideStep>& guideSteps();  // all of them

// --- What the tables are written with

template <class Data>
GuideStage::Work send(const Event<Data>& event, std::type_identity_t<Data> data = {}) {
  return [event, data](GuideChoice&) { dispatchEvent(event, data); };
}
GuideStage say(const char* words, GuideStage::Work tap = nullptr);
GuideStage point(const char* view, std::string control, GuideStage::Work tap);
GuideStage sayAt(const char* view, std::string control, const char* words);  // once it is there
// Tells about a part of a screen, which is framed.
GuideStage tellOf(const char* view, std::vector<std::string> controls, const char* words,
                  GuideStage::Work tap = nullptr);
GuideStage house(int picture, GuideStage::Work tap);          // of the town
GuideStage corner(const char* button, GuideStage::Work tap);  // in the bars that slide out of it

void speak(const char* voice);  // her voice, which is heard although sounds are off
void goHome(GuideChoice& choice);
void openFormation(GuideChoice& choice);       // with the chosen hero
GuideStage::Work offerPieces(EquipSlot slot);  // for a place of his, in the open formation
void openHero(GuideChoice& choice);
void chooseBestHero(GuideChoice& choice);
// The newest stage of the campaign, and the fight there.
void chooseNewestStage(GuideChoice& choice);
void openChapter(GuideChoice& choice);
void fightStage(GuideChoice& choice);

}  // namespace client
