#pragma once

#include <string>

// What the screens of the resource dungeons say of each.
namespace client {

std::string dungeonTitle(int dungeon);     // its name as a picture
const char* dungeonReward(int dungeon);    // what is to be won there
std::string dungeonStageTitle(int stage);  // "the third stage" as a picture

}  // namespace client
