#include "client/chat/ChatView.h"

#include <fmt/format.h>

#include "client/events/ChatEvents.h"
#include "client/store/PlainText.h"
#include "client/store/Profile.h"
#include "client/store/Social.h"
#include "client/store/Vip.h"

namespace client {
namespace {

constexpr Rect window{122, 124, 555, 270};
constexpr int mostRows = 50;
constexpr float size = 16;
constexpr Color brown{0x60, 0x39, 0x13}, orange{0xD2, 0x5D, 0x24}, blue{0x38, 0x7C, 0x9B},
    green{0x00, 0x75, 0x20};

struct Colors {
  Color name, content;
};
Colors colorsOf(const ChatMessageRecord& line) {
  if (line.username == DataManager::getUserName()) return {blue, blue};
  if (line.username == "GM") return {green, green};
  return {orange, brown};
}

}  // namespace

ChatView::ChatView() : View("ChatView", "chat.ChatUI", ViewType::dialog) { manner_.popIn = true; }

void ChatView::initUI() {
  bindClose(panel().button("close_btn"));
  window_ = panel().add<ScrollArea>(Size{window.width, window.height}, ScrollArea::Axis::vertical);
  window_->setPosition({window.x, window.y});
  window_->setName("window");
  lines_ = window_->content().add<engine::RichText>(window.width, 8.F);
  lines_->setName("lines");
  panel().button("send_btn").onTap([this] {
    const std::string said = panel().editBox("line").text();
    if (said.empty()) return;
    panel().button("send_btn").setEnabled(false);
    dispatchEvent(Events::Chat_Controller_Send_Chat_Message, {.message = toEntities(said)});
  });
}

void ChatView::update() {
  lines_->dropRows(lines_->rowCount());
  for (const ChatMessageRecord& line : DataManager::getChatMessage()) write(line);
  showNewest();
}

void ChatView::add(const ChatMessageRecord& line) {
  write(line);
  lines_->dropRows(lines_->rowCount() - mostRows);
  showNewest();
}

// What players say is text and nothing else, whatever it holds.
void ChatView::write(const ChatMessageRecord& line) {
  const Colors colors = colorsOf(line);
  std::vector<engine::RichText::Run> runs{{.text = "【世界】", .size = size, .color = brown}};
  if (line.vipLevel > 0 && line.vipLevel <= topVipLevel) {
    runs.push_back({.picture = fmt::format("UIChat/vip_{}.png", line.vipLevel)});
    runs.push_back({.text = " ", .size = size});
  }
  runs.push_back({.text = line.username + "：", .size = size, .color = colors.name});
  runs.push_back({.text = line.content, .size = size, .color = colors.content});
  lines_->addRow(runs);
}

void ChatView::showNewest() {
  panel().node("null").setVisible(lines_->rowCount() == 0);
  const float height = std::max(window.height, lines_->height());
  lines_->setPosition({0, height});
  window_->setContentSize({window.width, height});
  window_->setOffset({0, 0});
}

void ChatView::sent() {
  panel().editBox("line").setText("");
  panel().button("send_btn").setEnabled(true);
}
void ChatView::refused() { panel().button("send_btn").setEnabled(true); }

}  // namespace client
