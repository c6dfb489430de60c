#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "client/tables/Ids.h"

// Skills, how they look in a fight, and the effects of fights and screens.
namespace client {

struct StaticSkillRecord {
  SkillId skillId;
  std::string name;
  std::string remark;
  int movement = 0;
  std::string injureTimepoint;
  int hualiLevel = 0;
  int imgId = 0;
  int resId = 0;
};
template <class Visitor>
void columns(Visitor& cell, StaticSkillRecord& row) {
  cell("skillId", row.skillId);
  cell("name", row.name);
  cell("remark", row.remark);
  cell("movement", row.movement);
  cell("injureTimepoint", row.injureTimepoint);
  cell("hualiLevel", row.hualiLevel);
  cell("imgId", row.imgId);
  cell("resId", row.resId);
}
inline int keyOf(const StaticSkillRecord& row) { return row.skillId.value; }

struct StaticEffectRecord {
  enum class Kind { gain = 1, loss = 2 };

  int effectId = 0;
  Kind type = Kind::gain;
  std::string name;
  std::string remark;
};
template <class Visitor>
void columns(Visitor& cell, StaticEffectRecord& row) {
  cell("effectId", row.effectId);
  cell("type", row.type);
  cell("name", row.name);
  cell("remark", row.remark);
}
inline int keyOf(const StaticEffectRecord& row) { return row.effectId; }

// What a skill's effect shows on the one it meets.
struct StaticSkillEffectRecord {
  int skillEffectId = 0;
  SkillId skillId;
  int effectId = 0;
  int showText = 0;  // 1 the text floats up, 2 the number, 3 both
  std::string textName;
  std::string textId;  // the text itself
  int imgId = 0;       // the animation that stays on the target
  int showIcons = 0;
  int triggerType = 0;

  bool showsWords() const { return showText == 1 || showText == 3; }
  bool showsNumber() const { return showText == 2 || showText == 3; }
};
template <class Visitor>
void columns(Visitor& cell, StaticSkillEffectRecord& row) {
  cell("skillEffectId", row.skillEffectId);
  cell("skillId", row.skillId);
  cell("effectId", row.effectId);
  cell("showText", row.showText);
  cell("textName", row.textName);
  cell("textId", row.textId);
  cell("imgId", row.imgId);
  cell("showIcons", row.showIcons);
  cell("triggerType", row.triggerType);
}
inline int keyOf(const StaticSkillEffectRecord& row) { return row.skillEffectId; }

// One look at an animated effect: how many frames, where, how fast. Times are in seconds.
struct StaticEffectResRecord {
  // The effect plays several times, each in its own place.
  struct Copy {
    double scale = 1;
    double offset_x = 0;
    double offset_y = 0;
    double delay = 0;
  };

  int effect_id = 0;
  std::string comment;
  int frame_count = 0;
  bool particle = false;
  double offset_x = 0;
  double offset_y = 0;
  bool flip_x = false;
  bool flip_y = false;
  std::string sound;
  double duration = 0;
  double duration_consume = 0;  // until what follows may start
  double scale = 1;
  double speed = 1;
  double delay = 0;
  std::string ext_action;
  std::vector<Copy> copy_list;
};
template <class Visitor>
void columns(Visitor& cell, StaticEffectResRecord::Copy& copy) {
  cell("scale", copy.scale, 1);
  cell("offset_x", copy.offset_x);
  cell("offset_y", copy.offset_y);
  cell("delay", copy.delay);
}
template <class Visitor>
void columns(Visitor& cell, StaticEffectResRecord& row) {
  cell("effect_id", row.effect_id);
  cell("comment", row.comment);
  cell("frame_count", row.frame_count);
  cell("particle", row.particle);
  cell("offset_x", row.offset_x);
  cell("offset_y", row.offset_y);
  cell("flip_x", row.flip_x);
  cell("flip_y", row.flip_y);
  cell("sound", row.sound);
  cell("duration", row.duration);
  cell("duration_consume", row.duration_consume);
  cell("scale", row.scale, 1);
  cell("speed", row.speed, 1);
  cell("delay", row.delay);
  cell("ext_action", row.ext_action);
  cell("copy_list", row.copy_list);
}
inline int keyOf(const StaticEffectResRecord& row) { return row.effect_id; }

// Where an effect plays.
enum class EffectProp { single = 1, row = 2, self = 3, column = 4, directed = 5, all = 8 };

struct Flips {
  bool x = false;
  bool y = false;
};

// One step in the chain of effects that a skill plays: a row of the effects, changed in places.
struct StaticSkillLinkRecord {
  StaticEffectResRecord effect;
  EffectProp prop = EffectProp::self;
  bool point = false;  // turned towards the target
  std::optional<Flips> from_atk;
  std::optional<Flips> from_def;
};

// How large a figure is drawn, and where on its place. Offsets are those of the attacking side.
struct BoneInfoRecord {
  int modelId = 0;
  double scale = 0.6;
  double timeScale = 1;  // of its movements
  double offset_x = 0, offset_y = 0;
  double shadow_offset_x = 0, shadow_offset_y = 0;
};
template <class Visitor>
void columns(Visitor& cell, BoneInfoRecord& row) {
  cell("modelId", row.modelId);
  cell("scale", row.scale, 0.6);
  cell("timeScale", row.timeScale, 1);
  cell("offset_x", row.offset_x);
  cell("offset_y", row.offset_y);
  cell("shadow_offset_x", row.shadow_offset_x);
  cell("shadow_offset_y", row.shadow_offset_y);
}
inline int keyOf(const BoneInfoRecord& row) { return row.modelId; }

// How a skill is timed.
struct StaticSkillTimingRecord {
  struct Hit {
    double time = 0;
    bool shakes = false;
    bool flashes = false;
  };
  enum class Movement { none = 0, stay = 1, middle = 2, target = 3, row = 4, column = 5 };

  SkillId skillId;
  std::string name;
  Movement movement = Movement::stay;
  int hualiLevel = 0;  // 1 or 2: the attacker winds up first
  std::vector<Hit> injureTimepoint;
  std::vector<double> injureTimeInterval;  // how much later the rear one of a column is hit
};
// "0.4:1,0.9:1:1": hits with their times, whether they shake the screen, whether they flash it.
void readCell(std::string_view text, std::vector<StaticSkillTimingRecord::Hit>& hits);
template <class Visitor>
void columns(Visitor& cell, StaticSkillTimingRecord& row) {
  cell("skillId", row.skillId);
  cell("name", row.name);
  cell("movement", row.movement, StaticSkillTimingRecord::Movement::stay);
  cell("hualiLevel", row.hualiLevel);
  cell("injureTimepoint", row.injureTimepoint);
  cell("injureTimeInterval", row.injureTimeInterval);
}
inline int keyOf(const StaticSkillTimingRecord& row) { return row.skillId.value; }

// A line spoken around a fight.
struct StaticStoryLineRecord {
  enum TimePoint { beforeFight = 0, afterFight = 10 };

  WaveId forcesId;
  int timePoint = beforeFight;
  int times = 1;   // at which occurrence of that moment
  int heroId = 0;  // card picture of the speaker
  std::string name;
  std::string say;         // its signs with blanks between them
  bool fromRight = false;  // where the speaker stands
  double scale = 1;
  double offset_x = 0;
  double offset_y = 0;
  bool isUser = false;   // the player speaks
  std::string guideImg;  // covers the screen behind the line
};
template <class Visitor>
void columns(Visitor& cell, StaticStoryLineRecord& row) {
  cell("forcesId", row.forcesId);
  cell("timePoint", row.timePoint);
  cell("times", row.times, 1);
  cell("heroId", row.heroId);
  cell("name", row.name);
  cell("say", row.say);
  cell("from", row.fromRight);
  cell("scale", row.scale, 1);
  cell("offset_x", row.offset_x);
  cell("offset_y", row.offset_y);
  cell("isUser", row.isUser);
  cell("guideImg", row.guideImg);
}
inline int keyOf(const StaticStoryLineRecord& row) { return row.forcesId.value; }

}  // namespace client
