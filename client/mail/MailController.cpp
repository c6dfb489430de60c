#include "client/mail/MailController.h"

#include <algorithm>

#include "client/components/Toast.h"
#include "client/events/HomeEvents.h"
#include "client/events/MailRequests.h"
#include "client/events/UserEvents.h"
#include "client/store/Social.h"

namespace client {
namespace {

// The login says that there is new mail, but not behind which tab.
void markUnread() {
  if (!DataManager::isNewEmail() || !DataManager::getNewMailType().empty()) return;
  for (const auto& [kind, tab] : {std::pair(MailKind::system, MailTab::system),
                                  std::pair(MailKind::personal, MailTab::personal)})
    if (!std::ranges::all_of(DataManager::getEmailByType(kind), &MailRecord::read))
      DataManager::saveNewMailType(tab);
}

}  // namespace

void MailController::initListeners() {
  addEventListener(Events::Mail_Controller_MailView_Show, &MailController::showMails);
  addEventListener(Events::Mail_Controller_Mail_read, &MailController::read);
  addEventListener(Events::Mail_Controller_Mail_Delete, &MailController::erase);
  addEventListener(Events::Mail_Controller_Mail_Receive, &MailController::receive);
  addEventListener(Events::Mail_Controller_MailView_NewMail, &MailController::newMail);
  opens(Events::Mail_Controller_PrivateMailView_Show, private_);
  opens(Events::Mail_Controller_SystemMailView_Show, system_);
  addEventListener(Events::Data_Ready, &MailController::loggedIn);
}

// The answer that a cut line has kept back may have changed the mailbox, so the whole is asked for.
void MailController::loggedIn() {
  DataManager::sections::social().mails.clear();
  if (mails_.isShow()) showMails({mails_.tab()});
}

void MailController::showMails(const ShowMail& ask) {
  sendReq(Requests::MailProxy_getMailList, {.newest = DataManager::getEmailMaxId()},
          [this, ask](bool succeeded) {
            if (!succeeded) return;
            markUnread();
            mails_.Show();
            mails_.update(ask.tab);
            if (system_.isShow()) system_.showGoods();  // it may have been emptied unseen
            seen();
          });
}

// It joins the open list by itself; behind the other tab it waits under a mark.
void MailController::newMail() {
  if (!mails_.isShow()) return;
  mails_.markTabs();
  if (!DataManager::getNewMailType().contains(mails_.tab())) return;
  sendReq(Requests::MailProxy_getMailList, {.newest = DataManager::getEmailMaxId()},
          [this](bool succeeded) {
            if (!succeeded || !mails_.isShow()) return;
            mails_.addNew();
            seen();
          },
          {.waits = false});
}

void MailController::seen() {
  DataManager::setNewEmail(false);
  dispatchEvent(Events::Home_Controller_NewMailView_Update);
}

void MailController::read(const MailRef& mail) {
  sendReq(Requests::MailProxy_readMail, mail, [this](const std::optional<MailRef>& read) {
    if (!read) return;
    DataManager::updateMailState(read->id, read->kind);
    if (mails_.isShow()) mails_.refresh();
    dispatchEvent(read->kind == MailKind::system ? Events::Mail_Controller_SystemMailView_Show
                                                 : Events::Mail_Controller_PrivateMailView_Show,
                  *read);
  });
}

void MailController::erase(const MailRef& mail) {
  sendReq(Requests::MailProxy_deleteMail, mail, [this](const std::optional<MailRef>& gone) {
    if (!gone) return;
    DataManager::deleteEmailByMid(gone->id, gone->kind);
    if (mails_.isShow()) mails_.refresh();
  });
}

void MailController::receive(const std::int64_t& mail) {
  sendReq(Requests::MailProxy_receiveMail, {mail, MailKind::system},
          [this](const std::optional<MailRef>& taken) {
            if (!taken) return;
            Tips("领取成功");
            if (system_.isShow()) system_.showGoods();
          });
}

}  // namespace client
