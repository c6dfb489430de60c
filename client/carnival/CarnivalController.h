#pragma once

#include "client/carnival/CarnivalViews.h"
#include "client/events/Controller.h"

namespace client {

class CarnivalController : public Controller {
 public:
  void initListeners() override;

 private:
  void claim(const ClaimLevelGift& ask);
  void askContact(const AskContact& ask);
  void upload(const Contact& contact);

  CarnivalView gifts_;
  FormView form_;
  std::function<void()> afterForm_;
};

}  // namespace client
