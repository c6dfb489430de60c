#pragma once

#include "client/layer/View.h"

namespace client {

// Announces a feature that has just opened, by its number. Some lead on into a lesson, all others
// home.
class NewFeatureView : public View {
 public:
  NewFeatureView();
  void update(const int& feature);

 protected:
  void initUI() override;

 private:
  void goOn();

  int lesson_ = 0;
};

}  // namespace client
