#pragma once

#include <functional>
#include <string>

#include "client/events/Event.h"

namespace client {

struct ClaimLevelGift {
  int level = 0;  // at which the player gets it
};

// Where the operator reaches a player who has won something.
struct Contact {
  std::string qq;
  std::string mobile;
};

// The form that asks for it, and what the player wanted when it came: that goes on by itself.
struct AskContact {
  std::function<void()> then;
};

namespace Events {
inline constexpr Event<> Carnival_Controller_CarnivalView_Update{
    "Carnival_Controller_CarnivalView_Update"};
inline constexpr Event<> Carnival_Controller_CarnivalView_Show{
    "Carnival_Controller_CarnivalView_Show"};
inline constexpr Event<ClaimLevelGift> Carnival_Controller_CarnivalView_GetGift{
    "Carnival_Controller_CarnivalView_GetGift"};
inline constexpr Event<AskContact> Carnival_Controller_FormView_Show{
    "Carnival_Controller_FormView_Show"};
inline constexpr Event<Contact> Carnival_Controller_UploadInfo{"Carnival_Controller_UploadInfo"};
}  // namespace Events

}  // namespace client
