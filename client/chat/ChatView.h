#pragma once

#include "client/layer/View.h"
#include "client/store/Social.h"
#include "engine/controls/ScrollArea.h"
#include "engine/scene/Label.h"

namespace client {

// What all players say to all. The newest line stands lowest.
class ChatView : public View {
 public:
  ChatView();
  void update();
  void add(const ChatMessageRecord& line);
  void sent();     // the line has gone out
  void refused();  // it stays, to be changed

 protected:
  void initUI() override;

 private:
  void write(const ChatMessageRecord& line);
  void showNewest();

  std::shared_ptr<ScrollArea> window_;
  std::shared_ptr<engine::RichText> lines_;
};

}  // namespace client
