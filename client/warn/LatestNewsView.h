#pragma once

#include "client/layer/View.h"

namespace client {

// The announcements, each a title above its paragraphs. Filled anew, it reads them anew.
class LatestNewsView : public View {
 public:
  LatestNewsView();
  void update();

 protected:
  void initUI() override;
};

}  // namespace client
