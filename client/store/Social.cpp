#include "client/store/Social.h"

#include <algorithm>
#include <iterator>

#include "client/store/Lists.h"
#include "client/store/PlainText.h"
#include "client/store/PlayerState.h"

namespace client::DataManager {

SocialState& sections::social() { return current().social; }

namespace {

SocialState& social() { return sections::social(); }

// A private and a system mail may share a number.
auto isMail(std::int64_t mid, MailKind kind) {
  return [=](const MailRecord& mail) { return mail.mid == mid && mail.tp == kind; };
}
MailRecord* mailOf(std::int64_t mid, MailKind kind) {
  const auto found = std::ranges::find_if(social().mails, isMail(mid, kind));
  return found == social().mails.end() ? nullptr : &*found;
}

}  // namespace

void saveEmail(const Json& ems) {
  if (ems.is_array() && !ems.empty()) social().mails = readList<MailRecord>(ems);
}
void insertEmail(const Json& ems) {
  std::ranges::move(readList<MailRecord>(ems), std::back_inserter(social().mails));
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
const MailRecord* getEmailByMid(std::int64_t mid, MailKind kind) { return mailOf(mid, kind); }
void updateMailState(std::int64_t mid, MailKind kind) {
  if (MailRecord* mail = mailOf(mid, kind)) mail->read = true;
}
void receiveEmailByMid(std::int64_t mid) {
  if (MailRecord* mail = mailOf(mid, MailKind::system)) mail->taken = true;
}
void updateEmailByMid(MailRecord mail) {
  if (MailRecord* held = mailOf(mail.mid, mail.tp)) *held = std::move(mail);
}
void deleteEmailByMid(std::int64_t mid, MailKind kind) {
  std::erase_if(social().mails, isMail(mid, kind));
}
void saveNewMailType(MailTab tab) { social().newMail.insert(tab); }
void updateNewMailType(MailTab tab) { social().newMail.erase(tab); }

void addFriendMessage(FriendMessageRecord message) {
  social().messages.push_back(std::move(message));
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
void updateFriendsPraiseStatus(const WireId& userId) {
  if (auto* one = findBy(social().friends, userId, &FriendRecord::userId)) one->isPraise = true;
}
void updatePraiseTime() { ++social().praises; }

void saveChatMessage(ChatMessageRecord line) {
  constexpr std::size_t lines = 50;
  social().chat.push_back(std::move(line));
  if (social().chat.size() > lines) social().chat.pop_front();
}
int addSystemMsg(std::vector<SystemMsgRun> runs) {
  social().announcements.push_back({++social().lastAnnouncement, std::move(runs)});
  return social().lastAnnouncement;
}
void removeSystemMsg(int msgId) {
  std::erase_if(social().announcements,
                [&](const auto& message) { return message.msgId == msgId; });
}

}  // namespace client::DataManager

namespace client {

void fields(Fields& field, MailRecord& mail) {
  field("mid", mail.mid);
  field("tp", mail.tp);
  field("tt", mail.title);
  field("content", mail.content);
  field("ct", mail.sentAt);
  field("et", mail.expires);
  field("st", mail.read);
  field("rst", mail.taken);
  field("tls", mail.tls);
}
void fields(Fields& field, FriendRecord& one) {
  field("uid", one.userId);
  field("name", one.name);
  field("level", one.level);
  field("vip", one.vipLevel);
  field("shid", one.imgId);
  field("llt", one.lastLoadingTime);
  field("ccp", one.totalPower);
  field("ipd", one.isPraise);
  field("iol", one.isOnline);
}
void fields(Fields& field, FriendMessageRecord& message) {
  field("name", message.name);
  field("tp", message.type);
}
void fields(Fields& field, ChatMessageRecord& line) {
  field("un", line.username);
  field("lv", line.level);
  field("vl", line.vipLevel);
  field("ct", line.content);
  field("uid", line.userId);
}
void fields(Fields& field, engine::Color& color) {
  field("r", color.r, 255);
  field("g", color.g, 255);
  field("b", color.b, 255);
}
void fields(Fields& field, SystemMsgRun& run) {
  field("txt", run.text);
  field("cor", run.color);
}

namespace DataTranslator {
FriendRecord tranFriend(const Json& sent) { return readRecord<FriendRecord>(sent); }
FriendMessageRecord tranFriendMessage(const Json& sent) {
  return readRecord<FriendMessageRecord>(sent);
}
ChatMessageRecord tranChatPushMessage(const Json& sent) {
  auto line = readRecord<ChatMessageRecord>(sent);
  line.content = fromEntities(line.content);  // as players type it
  return line;
}
}  // namespace DataTranslator

namespace DataManager {
void setNewEmail(bool value) { sections::social().newEmail = value; }
bool isNewEmail() { return sections::social().newEmail; }
const std::set<MailTab>& getNewMailType() { return sections::social().newMail; }
void saveFriendList(const Json& sent) {
  if (!sent.is_null()) Fields::read(sent, sections::social().friends);
}
const std::vector<FriendRecord>& getFriendList() { return sections::social().friends; }
void saveFriendApplyList(const Json& sent) {
  if (!sent.is_null()) Fields::read(sent, sections::social().applications);
}
const std::vector<FriendRecord>& getFriendApplyList() { return sections::social().applications; }
void saveFriendMessageList(const Json& sent) {
  if (!sent.is_null()) Fields::read(sent, sections::social().messages);
}
const std::vector<FriendMessageRecord>& getFriendMessageList() {
  return sections::social().messages;
}
void savePraiseTime(int value) { sections::social().praises = value; }
int getPraiseTime() { return sections::social().praises; }
const std::deque<ChatMessageRecord>& getChatMessage() { return sections::social().chat; }
const std::deque<SystemMsgRecord>& getAllSystemMsg() { return sections::social().announcements; }
}  // namespace DataManager

}  // namespace client
