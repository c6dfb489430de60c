#pragma once

#include <functional>
#include <string>

#include "client/core/View.h"

namespace client {

// A question in one line. Whoever asks keeps one of his own.
class SureView : public View {
 public:
  struct Record {
    std::string tips;  // empty: the text of the layout
    std::function<void()> callbackFunc;
  };
  SureView();
  void update(const Record& record);

 protected:
  void initUI() override;
};

}  // namespace client
