#pragma once

#include "client/core/Engine.h"
#include "client/motion/ActionTable.h"
#include "engine/scene/Sprite.h"

namespace client {

// Somebody has said something: the chat's button lights up for a moment, once however much comes.
inline void flashChat(Node& button) {
  if (button.child("reminder")) return;
  const auto lit = std::make_shared<Sprite>("UIHome/message_2.png");
  lit->setOpacity(0);
  lit->run(sequence({motion("RemindChatMessage"), engine::removeSelf()}));
  button.setChild("reminder", lit);
}

}  // namespace client
