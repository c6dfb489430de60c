#pragma once

#include "client/layer/View.h"

namespace client {

struct TaskRecord;

// The banner over whatever is on the screen when something has been achieved. Any touch ends it.
class FinishAchieveView : public View {
 public:
  FinishAchieveView();
  void update(const TaskRecord& task);

 protected:
  void initUI() override;
};

}  // namespace client
