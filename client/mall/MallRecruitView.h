#pragma once

#include <string>

#include "client/layer/View.h"

namespace client {

// The tavern: three ways to ask heroes to join.
class MallRecruitView : public View {
 public:
  MallRecruitView();
  void update();

 protected:
  void initUI() override;

 private:
  void openThird();
  void showFree(int kind);  // one of those that are free from time to time
  void showThird();
  void showButton(const std::string& name, bool visible, bool enabled = true);

  bool mayUseThird_ = false;
};

}  // namespace client
