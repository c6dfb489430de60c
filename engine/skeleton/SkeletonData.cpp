#include "engine/skeleton/SkeletonData.h"

#include <algorithm>
#include <unordered_map>

#include "engine/Engine.h"
#include "engine/base/Literal.h"
#include "engine/base/Log.h"

// A figure's file names the kind of body it has and where its pictures lie:
//
//   {"body":"drawable/hero_bone/fighter.body","pictures":"drawable/hero_bone/1020/"}
//
// The body is data for people to edit: its pieces, and for each movement the poses of the pieces
// that take part in it, as {time, degrees, x, y, width, height}. All break loose at once for the
// poses of the moment at which a movement `strikes`. It may also light the whole figure up,
// {time, share}, and show other pictures in the place of some pieces.
namespace engine {
namespace {

float real(const Literal& value, float otherwise = 0) {
  return static_cast<float>(value.number(otherwise));
}

float entry(const Literal& list, std::size_t place, float otherwise = 0) {
  return place < list.fields().size() ? real(list.fields()[place].value, otherwise) : otherwise;
}

int placeOf(const SkeletonData& data, const std::string& name) {
  const auto found = std::ranges::find(data.bones, name, &SkeletonData::Bone::name);
  return found == data.bones.end() ? -1 : static_cast<int>(found - data.bones.begin());
}

// None when the figure lacks it.
Frame pieceOf(const std::string& pictures, const Literal& name) {
  const std::string file = pictures + name.text() + ".png";
  Engine& engine = Engine::current();
  return name.present() && engine.files.find(file) ? engine.pictures.find(file) : Frame{};
}

SkeletonData::Movement movementOf(const SkeletonData& data, const Literal& sent,
                                  const std::string& pictures) {
  SkeletonData::Movement movement;
  movement.duration = sent["duration"].number(1);
  movement.loops = sent["loops"].truthy();
  movement.poses.resize(data.bones.size());
  const float strikes = real(sent["strikes"], -1);
  for (const auto& light : sent["light"].fields())
    movement.light.push_back({entry(light.value, 0), entry(light.value, 1)});
  for (const auto& [name, picture] : sent["shows"].fields())
    if (const int bone = placeOf(data, name); bone >= 0)
      if (const Frame shown = pieceOf(pictures, picture))
        movement.shown[static_cast<std::size_t>(bone)] = shown;
  for (const auto& [name, poses] : sent.fields()) {
    const int bone = placeOf(data, name);
    if (bone < 0) continue;
    for (const auto& pose : poses.fields())
      movement.poses[static_cast<std::size_t>(bone)].push_back(
          {entry(pose.value, 0),
           entry(pose.value, 1),
           {entry(pose.value, 2), entry(pose.value, 3)},
           {entry(pose.value, 4, 1), entry(pose.value, 5, 1)},
           entry(pose.value, 0) == strikes});
  }
  return movement;
}

}  // namespace

std::shared_ptr<const SkeletonData> SkeletonData::shared(std::string_view file) {
  static std::unordered_map<std::string, std::weak_ptr<const SkeletonData>> all;
  auto& known = all[std::string(file)];
  if (auto data = known.lock()) return data;
  auto data = load(file);
  known = data;
  return data;
}

std::shared_ptr<const SkeletonData> SkeletonData::load(std::string_view file) {
  Engine& engine = Engine::current();
  const auto figure = json::parse(engine.files.read(file).value_or(""));
  const std::string bodyFile = figure ? json::text(*figure, "body") : "";
  const std::string pictures = figure ? json::text(*figure, "pictures") : "";
  const auto text = engine.files.read(bodyFile);
  if (!text) {
    log::warning("the figure {} cannot be read", file);
    return nullptr;
  }
  try {
    const Literal body = Literal::parse(*text, bodyFile);
    auto data = std::make_shared<SkeletonData>();
    for (const auto& [key, piece] : body["pieces"].fields()) {
      Bone bone;
      bone.name = piece["name"].text();
      bone.parent = placeOf(*data, piece["on"].text());
      bone.at = {real(piece["at"]["x"]), real(piece["at"]["y"])};
      bone.rotation = real(piece["turn"]);
      bone.scale = real(piece["scale"], 1);
      bone.depth = piece["depth"].whole();
      bone.joint = {real(piece["joint"]["x"]), real(piece["joint"]["y"])};
      bone.picture = pieceOf(pictures, piece["picture"]);
      data->bones.push_back(std::move(bone));
    }
    for (const auto& [name, movement] : body["movements"].fields())
      data->movements[name] = movementOf(*data, movement, pictures);
    for (std::size_t i = 0; i < data->bones.size(); ++i)
      if (data->bones[i].picture) data->drawing.push_back(i);
    std::ranges::stable_sort(data->drawing, {},
                             [&](std::size_t bone) { return data->bones[bone].depth; });
    return data;
  } catch (const LiteralError& error) {
    log::error("{}", error.what());
    return nullptr;
  }
}

}  // namespace engine
