#pragma once

#include <array>
#include <memory>

#include "client/components/GatedButton.h"
#include "client/events/HeroEvents.h"
#include "client/layer/View.h"

namespace client {

// One hero in detail: his card and values, what he can do, with whom he fights best, and the ways
// to make him stronger.
class HeroInfoView : public View {
 public:
  HeroInfoView();
  void update(const ShowHeroInfo& request);
  void updateInfo(const WireId& hero);  // he has changed

 protected:
  void initUI() override;

 private:
  void addGrowthButtons();
  void showCard();
  void showValues();
  void showPower();
  void showRequest();  // what the place adds from which the dialog was opened

  ShowHeroInfo request_;
  HeroRecord hero_;
  std::array<std::shared_ptr<GatedButton>, 4> growth_;
};

}  // namespace client
