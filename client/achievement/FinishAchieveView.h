#pragma once

#include "client/layer/View.h"

namespace client {

struct TaskRecord;

// The banner over whatever is on the screen when something has been achieved. It goes by itself
// once it can have been read, or at any touch.
class FinishAchieveView : public View {
 public:
  FinishAchieveView();
  void update(const TaskRecord& task);

 protected:
  void initUI() override;
};

}  // namespace client
