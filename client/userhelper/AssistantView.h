#pragma once

#include "client/layer/View.h"

namespace client {

// The assistant: whatever the player wants, she knows who gives it, and leads there.
class AssistantView : public View {
 public:
  AssistantView();

 protected:
  void initUI() override;

 private:
  void showTopic(int wish, int topic);
};

}  // namespace client
