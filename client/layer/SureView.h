#pragma once

#include <functional>
#include <string>

#include "client/layer/View.h"

namespace client {

// A question in one line. Whoever asks keeps one of his own, shows it and then fills it.
class SureView : public View {
 public:
  struct Record {
    std::string tips;  // empty: the text stays
    std::function<void()> callbackFunc;
  };
  SureView();
  // Closes before it calls back.
  void update(const Record& record);

 protected:
  void initUI() override;
};

}  // namespace client
