#include "client/layer/TokenShopView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/ItemIcon.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Stars.h"
#include "client/components/Toast.h"
#include "client/core/Alert.h"
#include "client/core/ItemInfo.h"
#include "client/core/Readable.h"
#include "client/events/HeroEvents.h"
#include "client/events/UserEvents.h"
#include "client/motion/Enliven.h"
#include "client/store/PlayerState.h"

namespace client {
namespace {

using Refresh = RefreshTokenShop::Kind;

constexpr int fitting = 5;  // so many offers fill the width
constexpr int lastCopperRefresh = 2;
constexpr Color beyondMeans{255, 110, 90};

std::int64_t owned(const ItemRef& money) {
  const auto* amount = amountOf(DataManager::sections::user(), money.type);
  return amount ? *amount : DataManager::getToolNum(money.id);
}

int firstOf(const MysteryMallRecord& shop) {
  return shop.offers.empty() ? 0 : shop.offers.front().sid;
}

// Of a hero whom he may take, the player wants to know the values, too.
void showOfferInfo(const ItemRef& item) {
  if (item.type != ItemType::hero) return showRewardInfo(item);
  dispatchEvent(Events::Hero_Controller_HeroInfoView_Show,
                {.row = HeroRowId(item.id), .onlyInfo = true});
}

}  // namespace

TokenShopView::TokenShopView(Kind kind)
    : View(kind.view, kind.layout, kind.type), kind_(std::move(kind)) {
  manner_.popIn = kind_.type == ViewType::dialog;
}

void TokenShopView::initUI() {
  shop_ = {};
  known_ = false;
  patience_ = {};
  UIPanel& p = panel();
  if (viewType() == ViewType::dialog) {
    bindClose(p.button("close_btn"));
    p.sprite("title").setPicture(kind_.title);
  }
  p.sprite("token_icon").setPicture(kind_.tokenIcon);
  p.button("refresh_btn").onTap([this] {
    if (shop_.normalRefreshes == lastCopperRefresh && !kind_.noRefreshLeft.empty())
      alert("铜币刷新已用完,下次刷新开始使用元宝");
    refresh(Refresh::normal);
  });
  if (kind_.refreshesItself) p.every(1, [this] { refreshWhenDue(); });
  // Refreshes are counted by the day, and nobody knows what a cut line has kept back.
  const auto askAgain = p.bind([this](const NoData&) { update(); });
  newDay_ = facade().listen(Events::Data_NewDay, askAgain);
  ready_ = facade().listen(Events::Data_Ready, askAgain);
  showTokens();
}

void TokenShopView::update() { ask(Refresh::look); }

void TokenShopView::ask(Refresh kind, const RequestOptions& options) {
  sendReq(Requests::MallProxy_refreshTokenShop, {kind_.shop, kind},
          panel().bind([this](const TokenShopShown& answer) { taken(answer); }), options);
}

void TokenShopView::taken(const TokenShopShown& answer) {
  switch (answer.code) {
    case DATA_SUCC:
      return show(answer.shop);
    case TokenShopShown::tooLittleCopper:
      return Tips("您的铜币不足！");
    case TokenShopShown::tooFewIngots:
      return Tips("您的元宝不足！");
    case TokenShopShown::noneLeft:
      return Tips("您超过最大限定次数！");
    default:
      Tips("数据异常");
  }
}

void TokenShopView::refreshWhenDue() {
  const std::int64_t now = DataManager::getServerSystemTimeNow();
  if (shop_.nextOffers == 0 || now < shop_.nextOffers || !patience_.mayAsk(now)) return;
  ask(Refresh::look,
      {.waits = false, .onEnd = panel().bind([this](Outcome) { patience_.answered(); })});
}

void TokenShopView::show(const MysteryMallRecord& shop) {
  if (shop.nextOffers > shop_.nextOffers) patience_.rewarded();
  const bool others = firstOf(shop) != firstOf(shop_);
  shop_ = shop;
  known_ = true;
  UIPanel& p = panel();
  p.sprite("refresh_icon")
      .setPicture(shop.normalMoney == ItemType::ingots   ? "UICommon/icon_gold_30_30.png"
                  : shop.normalMoney == ItemType::copper ? "UICommon/icon_coin_30_30.png"
                                                         : kind_.tokenIcon);
  p.text("refresh_price", shortCount(std::max<std::int64_t>(0, shop.normalPrice)));
  const int hour = DataManager::current().clock->local(shop.nextOffers).hour;
  p.text("next_time",
         shop.nextOffersText.empty() ? fmt::format("{}点", hour) : shop.nextOffersText);
  const bool limited = !kind_.noRefreshLeft.empty();
  p.node("left_caption").setVisible(limited);
  p.text("refreshes_left",
         limited ? fmt::format("{} / {}", shop.refreshesLeft(), shop.mostRefreshes) : "");
  showTokens();
  showOffers();
  if (others) panel().list().area().showStart();  // what is rare lies in front
}

void TokenShopView::showTokens() { panel().text("tokens", shortCount(owned(kind_.token))); }

void TokenShopView::showOffers() {
  panel().list().fill(
      shop_.offers,
      [this](ScrollItem& cell, const MysteryMallItemRecord& offer) { showOffer(cell, offer); },
      [](ScrollItem&, const MysteryMallItemRecord& offer, Vec2) { showOfferInfo(offer.item); });
  panel().list().area().setDraggable(shop_.offers.size() > fitting);
}

void TokenShopView::showOffer(ScrollItem& cell, const MysteryMallItemRecord& offer) {
  constexpr int rareLight = 32;
  const auto icon = cell.add<GameIcon>(offer.item);
  icon->setPosition(cell.node("icon").position());
  if (offer.item.type == ItemType::hero) {
    const auto stars =
        icon->put<StarListUI>({0, 38}, 2, icon->data().star, 0.7F, -6.F, icon->data().isSuper);
    stars->align(Align::center);
  } else {
    icon->showUpStar();
  }
  cell.text("name", offer.name.empty() ? getToolName(offer.item) : offer.name);
  cell.sprite("price_icon").setPicture(kind_.tokenIcon);
  cell.text("price", shortCount(offer.price));
  if (owned(kind_.token) < offer.price) cell.textColor("price", beyondMeans);
  for (const char* name : {"exchange", "exchange_btn"})
    cell.node(name).setVisible(!offer.exchanged);
  for (const char* name : {"exchanged_bg", "exchanged"})
    cell.node(name).setVisible(offer.exchanged);
  if (offer.exchanged) return;
  if (offer.rare) enliven(cell.node("exchange_btn"), rareLight, {}, 1);
  cell.button("exchange_btn").onTap([this, offer] { choose(offer); });
}

void TokenShopView::choose(const MysteryMallItemRecord& offer) {
  const bool affordable = owned(kind_.token) >= offer.price;
  if (!affordable && !kind_.tooFewTokens.empty()) return tellTooFew(offer);
  exchange(offer, ExchangeOffer::forTokens);
}

void TokenShopView::tellTooFew(const MysteryMallItemRecord& /*offer*/) { Tips(kind_.tooFewTokens); }

void TokenShopView::exchange(const MysteryMallItemRecord& offer, int payment) {
  ExchangeOffer ask{.shop = kind_.shop, .sid = offer.sid};
  if (kind_.shop == TokenShop::mystery) {
    ask.type = payment;
    if (payment == ExchangeOffer::forTokens) ask.tokens = offer.price;
  } else if (kind_.shop == TokenShop::expedition) {
    ask.jade = offer.price;
  } else if (kind_.shop == TokenShop::honour) {
    ask.type = static_cast<int>(shop_.normalMoney);
  }
  sendReq(Requests::MallProxy_exchangeOffer, ask,
          [this, sid = offer.sid](const int& code) { exchanged(sid, code); });
}

// What the player has got is his, also when he has left the shop meanwhile.
void TokenShopView::exchanged(int sid, int code) {
  const bool anyRefusal = kind_.shop == TokenShop::prestige;  // it gives no other reason
  if (code == ExchangeOffer::tooFewTokens || (anyRefusal && code != DATA_SUCC)) Tips(kind_.refused);
  if (code != DATA_SUCC) return;
  Tips("兑换成功");
  if (isShow()) {
    for (MysteryMallItemRecord& offer : shop_.offers)
      if (offer.sid == sid) offer.exchanged = true;
    showTokens();
    showOffers();
  }
  if (kind_.exchanged) kind_.exchanged();
}

void TokenShopView::refresh(Refresh kind) {
  if (!known_) return;
  if (!kind_.noRefreshLeft.empty() && shop_.refreshesLeft() <= 0) return Tips(kind_.noRefreshLeft);
  const bool fiveStar = kind == Refresh::fiveStar;
  const ItemType money = fiveStar ? shop_.fiveStarMoney : shop_.normalMoney;
  const std::int64_t price = fiveStar ? shop_.fiveStarPrice : shop_.normalPrice;
  if (!kind_.tooFewTokens.empty() && owned({money}) < price)
    return Tips(money == ItemType::ingots   ? "元宝不足"
                : money == ItemType::copper ? "铜币不足"
                                            : kind_.tooFewTokens);
  ask(kind);
}

}  // namespace client
