#include "client/mail/SystemMailView.h"

#include "client/components/ItemIcon.h"
#include "client/components/TextColumn.h"
#include "client/components/Toast.h"
#include "client/core/ItemInfo.h"
#include "client/core/PicturesAndTexts.h"
#include "client/core/Readable.h"
#include "client/core/Taps.h"
#include "client/store/Items.h"
#include "client/store/Profile.h"
#include "client/store/Social.h"

namespace client {
namespace {

constexpr Rect textWindow{208, 246, 385, 120};
constexpr Rect goodsWindow{205, 120, 390, 112};
constexpr float cellWidth = 92;
constexpr int mostAtRest = 4;  // more scroll

std::shared_ptr<Node> makeCell(const ItemView& thing, bool taken) {
  auto cell = std::make_shared<Node>();
  const auto icon = cell->put<ToolIcon>({cellWidth / 2, 66}, 0, thing);
  icon->setToolNumText(shortCount(thing.ref.count));
  if (thing.star > 0) icon->setStar(thing.star);
  onTap(*icon, [item = thing.ref] { showRewardInfo(item); });
  const auto name = createLabel(thing.name, {.size = 16});
  name->setPosition({cellWidth / 2, 10});
  cell->addChild(name);
  if (taken) cell->put<Sprite>({cellWidth / 2, 66}, 5, "UIMail/received.png");
  return cell;
}

}  // namespace

SystemMailView::SystemMailView() : View("SystemMailView", "mail.SystemMailUI", ViewType::dialog) {
  manner_.popIn = true;
}

void SystemMailView::update(const MailRef& mail) {
  mail_ = mail;
  bindClose(panel().button("close_btn"));
  const MailRecord* held = DataManager::getEmailByMid(mail.id, mail.kind);
  if (!held) return Close();
  panel().text("mail_title", held->title);
  const auto text = std::make_shared<TextColumn>(textWindow);
  text->goOn(text->write(held->content, {0, 0}, textWindow.width)->size().height);
  panel().setChild("content", text);
  showGoods();
}

void SystemMailView::showGoods() {
  const MailRecord* held = DataManager::getEmailByMid(mail_.id, mail_.kind);
  if (!held) return;
  std::vector<ItemView> things;
  for (const ItemRef& thing : held->tls)
    if (auto known = getToolsInfoByToolTypeAndId(thing)) things.push_back(std::move(*known));
  const int count = static_cast<int>(things.size());
  const auto row = std::make_shared<ScrollArea>(Size{goodsWindow.width, goodsWindow.height},
                                                ScrollArea::Axis::horizontal);
  row->setPosition({goodsWindow.x, goodsWindow.y});
  row->setDraggable(count > mostAtRest);
  const float first = count > mostAtRest ? 0 : (goodsWindow.width - cellWidth * count) / 2;
  for (int i = 0; i < count; ++i) {
    const auto cell = makeCell(things[static_cast<std::size_t>(i)], held->taken);
    cell->setPosition({first + cellWidth * static_cast<float>(i), 0});
    row->content().addChild(cell);
  }
  row->setContentSize({std::max(goodsWindow.width, cellWidth * count), goodsWindow.height});
  row->showStart();
  panel().setChild("goods", row);

  const bool open = !held->taken && !held->tls.empty();
  panel().node("receive").setVisible(open);
  panel().node("receive_btn").setVisible(open);
  panel().button("receive_btn").onTap([id = held->mid, expires = held->expires] {
    if (expires != 0 && expires < DataManager::getServerSystemTimeNow()) return Tips("邮件已过期");
    dispatchEvent(Events::Mail_Controller_Mail_Receive, id);
  });
}

}  // namespace client
