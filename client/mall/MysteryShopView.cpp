#include "client/mall/MysteryShopView.h"

#include <fmt/format.h>

#include "client/core/Alert.h"
#include "client/core/Readable.h"
#include "client/store/Bag.h"

namespace client {

MysteryShopView::MysteryShopView()
    : TokenShopView({.shop = TokenShop::mystery,
                     .view = "TheSecretShopView",
                     .layout = "mall.TheSecretShopUI",
                     .type = ViewType::none,
                     .tokenIcon = "UICommon/icon_exc_30_30.png",
                     .token = {ItemType::material, KnownItem::shopToken},
                     .tooFewTokens = "您的江山令不足",
                     .refused = "您的江山令不足",
                     .noRefreshLeft = "你的刷星次数为0，无法进行刷新",
                     .refreshesItself = true}) {}

void MysteryShopView::initUI() {
  TokenShopView::initUI();
  panel().button("refresh_great_btn").onTap([this] { refresh(RefreshTokenShop::Kind::fiveStar); });
}

void MysteryShopView::show(const MysteryMallRecord& shop) {
  TokenShopView::show(shop);
  panel().text("great_price", shortCount(shop.fiveStarPrice));
}

void MysteryShopView::tellTooFew(const MysteryMallItemRecord& offer) {
  confirm(fmt::format("亲爱的勇士，您的江山令不足，只要{}元宝就可以继续兑换哦！",
                      ingotsFor(offer.price)),
          panel().bind([this, offer] { exchange(offer, ExchangeOffer::forIngots); }));
}

}  // namespace client
