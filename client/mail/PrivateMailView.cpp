#include "client/mail/PrivateMailView.h"

#include "client/components/TextColumn.h"
#include "client/components/Toast.h"
#include "client/events/FriendsEvents.h"
#include "client/store/PlainText.h"
#include "client/store/Social.h"

namespace client {
namespace {

constexpr Rect textWindow{208, 246, 385, 120};

// The server writes the sender's name into the title: "【云中客】的来信".
std::string senderOf(std::string_view title) {
  constexpr std::string_view open = "【", close = "】";
  const auto from = title.find(open);
  const auto to = title.find(close);
  if (from == std::string_view::npos || to == std::string_view::npos || to < from) return "";
  return std::string(title.substr(from + open.size(), to - from - open.size()));
}

}  // namespace

PrivateMailView::PrivateMailView()
    : View("PrivateMailView", "mail.PrivateMailUI", ViewType::dialog) {
  manner_.popIn = true;
}

void PrivateMailView::update(const MailRef& mail) {
  bindClose(panel().button("close_btn"));
  const MailRecord* held = DataManager::getEmailByMid(mail.id, mail.kind);
  if (!held) return Close();
  panel().text("mail_title", held->title);
  const auto text = std::make_shared<TextColumn>(textWindow);
  text->goOn(text->write(fromEntities(held->content), {0, 0}, textWindow.width)->size().height);
  panel().setChild("content", text);
  panel().button("send_btn").onTap([this, to = senderOf(held->title)] { reply(to); });
}

// What was written stays until it has arrived.
void PrivateMailView::reply(const std::string& to) {
  const std::string written = panel().editBox("reply").text();
  if (written.empty()) return Tips("请输入回复内容");
  if (to.empty()) return Tips("找不到收信人");
  dispatchEvent(Events::Friends_Controller_FriendsView_MessageFriend,
                {.name = to, .content = written, .arrived = panel().bind([this] {
                   panel().editBox("reply").setText("");
                 })});
}

}  // namespace client
