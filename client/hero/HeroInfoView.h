#pragma once

#include <string>

#include "client/events/HeroEvents.h"
#include "client/layer/View.h"

namespace client {

// One hero in detail: his card and values, what he can do, with whom he fights best, and the ways
// to make him stronger.
class HeroInfoView : public View {
 public:
  HeroInfoView();
  void update(const ShowHeroInfo& request);
  void updateInfo(const WireId& hero);  // he has changed, or another one takes his place
  void renew();                         // all heroes have; one who is gone closes the page

 protected:
  void initUI() override;

 private:
  void fill(const std::string& tab);
  void showCard();
  void showValues();
  void showPower();
  void showGrowth();
  void raiseStars();
  void openMeridians();
  void showTabs();
  void showExtras();  // what the place adds from which the dialog was opened

  ShowHeroInfo request_;
  HeroRecord hero_;
  std::string tab_;
};

}  // namespace client
