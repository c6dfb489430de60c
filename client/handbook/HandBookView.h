#pragma once

#include "client/layer/View.h"

namespace client {

// The handbook: four cards that lead to the catalogues of heroes, equipment and gems, and to the
// recommended line-ups. The card under the finger lights up before it opens.
class HandBookView : public View {
 public:
  HandBookView();

 protected:
  void initUI() override;

 private:
  bool touch(int card, const Touch& touch);
  void light(int card);
  void putBack();

  int lit_ = 0;
};

}  // namespace client
