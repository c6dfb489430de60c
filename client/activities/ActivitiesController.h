#pragma once

#include <functional>

#include "client/activities/ActivitiesView.h"
#include "client/events/ActivitiesEvents.h"
#include "client/events/Controller.h"

namespace client {

class ActivitiesController : public Controller {
 public:
  void initListeners() override;

 private:
  void show();
  void reload();
  void loadTotal();
  void loadSingle();
  void loadDraws();
  void loadSpending(const ShowSpending& ask);
  void claimFirst();
  void claimTotal(const ClaimRecharge& ask);
  void claimSingle(const ClaimRecharge& ask);
  void claimSpending(const ClaimSpending& ask);
  void draw(const DrawPrize& ask);

  // What most requests end with: the open list is filled anew.
  std::function<void(const bool&)> filled();
  std::function<void(const bool&)> filledWithThanks();

  ActivitiesView page_;
};

}  // namespace client
