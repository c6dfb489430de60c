#include "client/commonteam/CommonTeamView.h"
#include "client/events/Controller.h"

namespace client {
namespace {

class CommonTeamController : public Controller {
 public:
  void initListeners() override {
    opens(Events::CommonTeam_Controller_CommonTeamView_Show, team_);
    refreshes(Events::CommonTeam_Controller_CommonTeamView_changePos, team_,
              &CommonTeamView::refresh);
    keepsCurrent(team_, &CommonTeamController::load);
  }

 private:
  // Whoever keeps the line-up asks for it, and shows it here.
  void load() { dispatchEvent(Events::ThousandRank_Controller_ThousandTeamView_Show); }

  CommonTeamView team_;
};

}  // namespace

void CommonTeamModule(Facade& facade) { facade.provide<CommonTeamController>("CommonTeam"); }

}  // namespace client
