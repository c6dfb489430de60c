#include "client/mail/MailProxy.h"

#include "client/events/HomeEvents.h"
#include "client/store/PlayerState.h"

namespace client {

MailProxy::MailProxy() {
  serve(Requests::MailProxy_getMailList, &MailProxy::getMailList, &MailProxy::getMailListRq);
  serve(Requests::MailProxy_readMail, &MailProxy::readMail, &MailProxy::mailRq);
  serve(Requests::MailProxy_deleteMail, &MailProxy::deleteMail, &MailProxy::mailRq);
  serve(Requests::MailProxy_receiveMail, &MailProxy::receiveMail, &MailProxy::receiveMailRq);
  takePush("Email.pushNewEmail", &MailProxy::isNewMail);
}

int MailProxy::getMailList(const ListMails& ask) {
  return NetReqAct("Email.getList", writeRecord(ask));
}
bool MailProxy::getMailListRq(const ServerMessage& reply) {
  if (reply.succeeded()) DataManager::saveEmail(engine::json::at(reply.dt, "ems"));
  return reply.succeeded();
}

int MailProxy::readMail(const MailRef& ask) { return NetReqAct("Email.read", writeRecord(ask)); }
int MailProxy::deleteMail(const MailRef& ask) {
  return NetReqAct("Email.delete", writeRecord(ask));
}
// The reply names the mail by its number alone: what was asked for tells the kind.
std::optional<MailRef> MailProxy::mailRq(const ServerMessage& reply) {
  if (!reply.succeeded()) return std::nullopt;
  return MailRef{engine::json::whole(reply.dt, "emid"), readRecord<MailRef>(reply.reqData).kind};
}

int MailProxy::receiveMail(const MailRef& ask) {
  return NetReqAct("Email.receive", {{"emid", ask.id}});
}
std::optional<MailRef> MailProxy::receiveMailRq(const ServerMessage& reply) {
  if (!reply.succeeded()) return std::nullopt;
  const auto taken = readRecord<MailTaken>(reply.dt);
  if (taken.drop) DataManager::applyDrop(*taken.drop);
  DataManager::receiveEmailByMid(taken.mail);
  return MailRef{taken.mail, MailKind::system};
}

void MailProxy::isNewMail(const ServerMessage& push) {
  DataManager::setNewEmail(true);
  DataManager::saveNewMailType(engine::json::whole(push.dt, "tp") == 2 ? MailTab::personal
                                                                       : MailTab::system);
  dispatchEvent(Events::Home_Controller_NewMailView_Update);
  dispatchEvent(Events::Mail_Controller_MailView_NewMail);
}

}  // namespace client
