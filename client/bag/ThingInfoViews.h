#pragma once

#include <memory>

#include "client/components/Cards.h"
#include "client/events/BagEvents.h"
#include "client/layer/View.h"

// Small dialogs about one thing: its card, and what there is to say about it.
namespace client {

// Of any kind.
class ThingInfoView : public View {
 public:
  ThingInfoView();
  void update(const ItemRef& item);

 protected:
  void initUI() override;

 private:
  std::shared_ptr<GameSmallCard> card_;
};

// Of the bag's items, which can be used here.
class ItemUseView : public View {
 public:
  ItemUseView();
  void update(const ItemRef& item);

 protected:
  void initUI() override;

 private:
  std::shared_ptr<GameSmallCard> card_;
  int item_ = 0;
};

class GemInfoView : public View {
 public:
  GemInfoView();
  void update(const ShowGem& ask);

 protected:
  void initUI() override;

 private:
  std::shared_ptr<GameSmallCard> card_;
};

}  // namespace client
