#pragma once

#include "client/components/Tabs.h"
#include "client/events/MailEvents.h"
#include "client/layer/View.h"

namespace client {

// The mailbox: what the game sent, and what other players wrote, each behind a tab of its own. New
// mail stands first.
class MailView : public View {
 public:
  MailView();
  void update(MailTab tab);
  void refresh();   // the list that shows
  void addNew();    // the same when mail has come while it stands open
  void markTabs();  // those that have something new
  MailTab tab() const { return tab_; }

 protected:
  void initUI() override;

 private:
  std::shared_ptr<ToggleBarPanel> tabs_;
  MailTab tab_ = MailTab::system;
};

}  // namespace client
