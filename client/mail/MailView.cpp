#include "client/mail/MailView.h"

#include <fmt/format.h>

#include <algorithm>

#include "client/components/ScrollGridView.h"
#include "client/core/Alert.h"
#include "client/store/Lists.h"
#include "client/store/PlainText.h"
#include "client/store/PlayerState.h"
#include "engine/base/Text.h"

namespace client {
namespace {

constexpr Vec2 firstTab{170, 386}, nextTab{104, 0};

MailKind kindOf(MailTab tab) {
  return tab == MailTab::system ? MailKind::system : MailKind::personal;
}

// New ones first, and of these the latest.
std::vector<MailRecord> mailsOf(MailTab tab) {
  auto mails = copiesOf(DataManager::getEmailByType(kindOf(tab)));
  std::ranges::stable_sort(mails, [](const MailRecord& a, const MailRecord& b) {
    return a.read != b.read ? !a.read : a.sentAt > b.sentAt;
  });
  return mails;
}

// Two lines of it.
std::string beginningOf(const MailRecord& mail) {
  constexpr std::size_t most = 34;
  std::string content = mail.tp == MailKind::personal ? fromEntities(mail.content) : mail.content;
  std::ranges::replace(content, '\n', ' ');
  const auto signs = engine::text::characters(content);
  if (signs.size() <= most) return content;
  std::string beginning;
  for (std::size_t i = 0; i < most - 1; ++i) beginning += signs[i];
  return beginning + "…";
}

std::string sentAt(const MailRecord& mail) {
  const engine::LocalTime time = DataManager::current().clock->local(mail.sentAt);
  return fmt::format("{:04}年{:02}月{:02}日 {:02}:{:02}", time.year, time.month, time.day,
                     time.hour, time.minute);
}

// What was not read, or still encloses something, goes only when the player says so twice.
void erase(const MailRef& ref) {
  const MailRecord* mail = DataManager::getEmailByMid(ref.id, ref.kind);
  if (!mail) return;
  const auto gone = [ref] { dispatchEvent(Events::Mail_Controller_Mail_Delete, ref); };
  const char* question = !mail->read ? "        邮件还未阅读！确认删除？"
                         : mail->tp == MailKind::system && !mail->taken
                             ? "       还有物品未领取！确认删除？"
                             : nullptr;
  if (!question) return gone();
  confirm(question, gone);
}

void showMail(ScrollItem& cell, const MailRecord& mail) {
  cell.text("mail_title", mail.title);
  cell.text("date", sentAt(mail));
  cell.text("beginning", beginningOf(mail));
  cell.node("read").setVisible(mail.read);
  cell.button("delete_btn").onTap([ref = MailRef{mail.mid, mail.tp}] { erase(ref); });
}

}  // namespace

MailView::MailView() : View("MailView", "mail.MailUI", ViewType::dialog) { manner_.popIn = true; }

void MailView::initUI() {
  bindClose(panel().button("close_btn"));
  tabs_ = panel().add<ToggleBarPanel>(numberedTabs("UIMail/bar_normal", "UIMail/bar_pressed", 2));
  tabs_->standAt(firstTab, nextTab);
}

void MailView::update(MailTab tab) {
  tabs_->onToggle([this](int chosen) {
    const auto before = std::exchange(tab_, static_cast<MailTab>(chosen));
    if (before != tab_) panel().list().area().showStart();
    DataManager::updateNewMailType(tab_);
    markTabs();
    refresh();
  });
  tabs_->select(static_cast<int>(tab));
}

void MailView::refresh() {
  auto mails = mailsOf(tab_);
  panel().node("null").setVisible(mails.empty());
  panel().list().fill(std::move(mails), showMail, [](ScrollItem&, const MailRecord& mail, Vec2) {
    dispatchEvent(Events::Mail_Controller_Mail_read, {mail.mid, mail.tp});
  });
}

// It stands on top. Whoever has scrolled on keeps before his eyes what he reads.
void MailView::addNew() {
  ScrollGridView& list = panel().list();
  const int before = list.count();
  const bool atTop = list.area().offset().y <= list.area().smallestOffset().y;
  update(tab_);
  if (atTop) return;
  const auto more = static_cast<float>(list.count() - before);
  list.area().setOffset(list.area().offset() + Vec2{0, more * list.listBlock().item_h});
}

void MailView::markTabs() {
  for (const MailTab tab : {MailTab::system, MailTab::personal})
    tabs_->setMark(static_cast<int>(tab), DataManager::getNewMailType().contains(tab));
}

}  // namespace client
