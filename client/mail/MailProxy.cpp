#include "client/mail/MailProxy.h"

#include "client/events/HomeEvents.h"
#include "client/store/Items.h"
#include "client/store/Social.h"

namespace client {
namespace {

bool listed(const ServerMessage& reply) {
  if (reply.succeeded()) DataManager::saveEmail(engine::json::at(reply.dt, "ems"));
  return reply.succeeded();
}

// The reply names the mail by its number alone.
std::optional<MailRef> done(const ServerMessage& reply, const MailRef& asked) {
  if (!reply.succeeded()) return std::nullopt;
  return MailRef{engine::json::whole(reply.dt, "emid"), asked.kind};
}

}  // namespace

MailProxy::MailProxy() {
  serve(Requests::MailProxy_getMailList, "Email.getList", listed);
  serve(Requests::MailProxy_readMail, "Email.read", done);
  serve(Requests::MailProxy_deleteMail, "Email.delete", done);
  serve(Requests::MailProxy_receiveMail, &MailProxy::receiveMail, &MailProxy::receiveMailRq);
  takePush("Email.pushNewEmail", &MailProxy::isNewMail);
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
