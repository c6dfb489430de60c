#pragma once

#include "client/bag/BagView.h"
#include "client/bag/FragmentViews.h"
#include "client/bag/RewardView.h"
#include "client/bag/SaleViews.h"
#include "client/bag/ThingInfoViews.h"
#include "client/events/Controller.h"

namespace client {

class BagController : public Controller {
 public:
  void initListeners() override;

 private:
  void showReward(const Drop& drop);
  void openChest(const int& chest);
  void usePrizeCard(const int& card);
  void sellPieces(const std::vector<WireId>& pieces);
  void mergeFragment(const FragmentMerge& order);
  void sellGems(const GemSale& gems);
  void refreshBag();
  void storeIsNew();

  BagView bag_;
  PieceSaleView pieceSale_;
  GemSaleView gemSale_;
  RewardView reward_;
  ThingInfoView thing_;
  ItemUseView item_;
  FragmentInfoView fragment_;
  FragmentPlacesView places_;
  GemInfoView gem_;
};

}  // namespace client
