#include "client/store/Social.h"

#include <algorithm>

#include "client/store/Lists.h"
#include "client/store/PlayerState.h"

namespace client::DataManager {
namespace {

constexpr std::size_t chatLines = 50;

SocialState& social() {
  return current().social;
}

// A private and a system mail may share a number.
MailRecord* mailOf(std::int64_t mid, MailKind kind) {
  for (MailRecord& mail : social().mails)
    if (mail.mid == mid && mail.tp == kind) return &mail;
  return nullptr;
}

}  // namespace

void saveEmail(const Json& ems) {
  if (ems.is_array() && !ems.empty()) social().mails = readList<MailRecord>(ems);
}
std::int64_t getEmailMaxId() {
  std::int64_t highest = 0;
  for (const MailRecord& mail : social().mails) highest = std::max(highest, mail.mid);
  return highest;
}
std::vector<const MailRecord*> getEmailByType(MailKind kind) {
  const std::int64_t now = getServerSystemTimeNow();
  return select(social().mails, [&](const MailRecord& mail) {
    return mail.tp == kind && (mail.expires == 0 || mail.expires >= now);
  });
}
const MailRecord* getEmailByMid(std::int64_t mid, MailKind kind) {
  return mailOf(mid, kind);
}
void updateMailState(std::int64_t mid, MailKind kind) {
  if (MailRecord* mail = mailOf(mid, kind)) mail->read = true;
}
void receiveEmailByMid(std::int64_t mid) {
  if (MailRecord* mail = mailOf(mid, MailKind::system)) mail->taken = true;
}
void deleteEmailByMid(std::int64_t mid, MailKind kind) {
  std::erase_if(social().mails,
                [&](const MailRecord& mail) { return mail.mid == mid && mail.tp == kind; });
}
void saveNewMailType(MailKind kind) {
  social().newMail.insert(kind);
}
void updateNewMailType(MailKind kind) {
  social().newMail.erase(kind);
}
bool isNewMailType(MailKind kind) {
  return social().newMail.contains(kind);
}

void saveFriendList(const Json& ufl) {
  if (ufl.is_array()) social().friends = readList<FriendRecord>(ufl);
}
void saveFriendApplyList(const Json& frl) {
  if (frl.is_array()) social().applications = readList<FriendRecord>(frl);
}
void saveFriendMessageList(const Json& list) {
  if (list.is_array()) social().messages = readList<FriendMessageRecord>(list);
}
void addFriendMessage(FriendMessageRecord message) {
  social().messages.push_back(std::move(message));
}
const SocialState& getSocial() {
  return social();
}
void removeFriend(const WireId& userId) {
  std::erase_if(social().friends, [&](const auto& one) { return one.userId == userId; });
}
void removeFriendApply(const WireId& userId) {
  std::erase_if(social().applications, [&](const auto& one) { return one.userId == userId; });
}
bool isFriendByName(std::string_view name) {
  return findBy(social().friends, name, &FriendRecord::name) != nullptr;
}
void updateFriendsPraiseStatu(const WireId& userId) {
  if (auto* one = findBy(social().friends, userId, &FriendRecord::userId)) one->isPraise = true;
}
void savePraiseTime(int given) {
  social().praises = given;
}

void saveChatMessage(ChatMessageRecord line) {
  social().chat.push_back(std::move(line));
  if (social().chat.size() > chatLines) social().chat.pop_front();
}
int addSystemMsg(const Json& runs) {
  social().announcements.push_back({++social().lastAnnouncement, runs});
  return social().lastAnnouncement;
}
void removeSystemMsg(int msgId) {
  std::erase_if(social().announcements,
                [&](const auto& message) { return message.msgId == msgId; });
}

}  // namespace client::DataManager
