#pragma once

#include <functional>
#include <string>

#include "client/core/Patience.h"
#include "client/events/TokenShopRequests.h"
#include "client/layer/View.h"

namespace client {

class ScrollItem;

// A token shop: a row of offers, and a button that brings others. It asks the server by itself as
// soon as it is open, so a feature that has one only says what is special about it:
//
//   TokenShopView shop_{{.shop = TokenShop::prestige, .view = "ExchangeView", ...}};
//   opens(Events::Pk_Controller_ExchangeView_Show, shop_);
class TokenShopView : public View {
 public:
  struct Kind {
    TokenShop shop = TokenShop::none;
    std::string view;                               // its name
    std::string layout = "components.TokenShopUI";  // another one has the same elements
    ViewType type = ViewType::dialog;
    std::string title, tokenIcon;     // pictures
    ItemRef token;                    // what offers cost
    std::string tooFewTokens;         // missing: the server alone looks at the money
    std::string refused;              // when it says that the tokens do not suffice
    std::string noRefreshLeft;        // missing: there is no limit
    bool refreshesItself = false;     // when its hour has come
    std::function<void()> exchanged;  // the player has got something
  };
  explicit TokenShopView(Kind kind);

  void update();      // asks what is offered
  void showTokens();  // as many as the player has now

 protected:
  void initUI() override;
  // The player wants it and has too few tokens.
  virtual void tellTooFew(const MysteryMallItemRecord& offer);
  virtual void show(const MysteryMallRecord& shop);

  void exchange(const MysteryMallItemRecord& offer, int payment);
  // Other offers, unless none can be had any more or the money is lacking.
  void refresh(RefreshTokenShop::Kind kind);

 private:
  void ask(RefreshTokenShop::Kind kind, const RequestOptions& options = {});
  void taken(const TokenShopShown& answer);
  void refreshWhenDue();
  void showOffers();
  void showOffer(ScrollItem& cell, const MysteryMallItemRecord& offer);
  void choose(const MysteryMallItemRecord& offer);
  void exchanged(int sid, int code);

  Kind kind_;
  MysteryMallRecord shop_;
  bool known_ = false;  // the server has told what it offers, be it nothing
  Listening newDay_, ready_;
  Patience patience_;  // the offers change at their time, but the server may be late
};

}  // namespace client
