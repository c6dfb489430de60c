#pragma once

#include "client/layer/View.h"
#include "client/tables/ItemRows.h"

namespace client {

// The gems of which the fusion takes four.
class GemPickerView : public View {
 public:
  GemPickerView();
  void update();

 protected:
  void initUI() override;

 private:
  void choose(const StaticStoneRecord& gem);
};

// The player's gems by their kinds.
class GemsByKindView : public View {
 public:
  GemsByKindView();
  void update();
  void renew();  // the same kind anew

 protected:
  void initUI() override;

 private:
  void list(int stoneType);
  void choose(const StaticStoneRecord& gem);
};

}  // namespace client
