#include "client/events/Facade.h"
#include "client/mail/MailController.h"
#include "client/mail/MailProxy.h"

namespace client {

void MailModule(Facade& facade) { facade.provide<MailController, MailProxy>("Mail"); }

}  // namespace client
