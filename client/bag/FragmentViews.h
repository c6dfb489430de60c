#pragma once

#include <memory>

#include "client/components/Cards.h"
#include "client/components/TextColumn.h"
#include "client/events/BagEvents.h"
#include "client/layer/View.h"

namespace client {

// What a fragment becomes, or a piece of equipment as the handbook shows it.
class FragmentInfoView : public View {
 public:
  FragmentInfoView();
  void update(const ShowFragment& ask);

 protected:
  void initUI() override;

 private:
  void showFragment(const StaticFragmentRecord& fragment);
  void showHandbookEntry(const StaticEquipmentRecord& piece);
  std::shared_ptr<TextColumn> relationsOf(const StaticEquipmentRecord& piece) const;

  std::shared_ptr<GameSmallCard> card_;
};

// The stages that drop a fragment.
class FragmentPlacesView : public View {
 public:
  FragmentPlacesView();
  void update(const ShowFragmentPlaces& ask);

 protected:
  void initUI() override;
};

}  // namespace client
