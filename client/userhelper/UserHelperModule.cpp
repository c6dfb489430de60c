#include "client/events/UserHelperEvents.h"
#include "client/userhelper/AssistantView.h"

namespace client {
namespace {

class UserHelperController : public Controller {
 public:
  void initListeners() override {
    opens(Events::UserHelper_Controller_UserHelperView_Show, assistant_);
  }

 private:
  AssistantView assistant_;
};

}  // namespace

void UserHelperModule(Facade& facade) { facade.provide<UserHelperController>("UserHelper"); }

}  // namespace client
