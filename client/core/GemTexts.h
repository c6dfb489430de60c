#pragma once

#include <string>

#include "client/tables/ItemRows.h"

// What a gem gives the piece in which it is set, and what it adds to all pieces of the wearer.
namespace client {

std::string gemGain(const StaticStoneRecord& gem);   // "攻击力+12"
std::string gemShare(const StaticStoneRecord& gem);  // "攻击力+3%"

}  // namespace client
