#pragma once

#include <deque>
#include <set>
#include <string>
#include <vector>

#include "client/store/Record.h"
#include "client/tables/Ids.h"

// Mail, friends, chat and announcements.
namespace client {

enum class MailKind { none = 0, personal = 1, system = 2 };

struct MailRecord {
  std::int64_t mid = 0;
  MailKind tp = MailKind::none;
  std::string title;
  std::string content;
  std::int64_t sentAt = 0;
  std::int64_t expires = 0;  // 0: never
  bool read = false;
  bool taken = false;  // what was enclosed
  std::vector<ItemRef> tls;
};
template <class Visitor>
void fields(Visitor& field, MailRecord& mail) {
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

struct FriendRecord {
  WireId userId;
  std::string name;
  int level = 0;
  int vipLevel = 0;
  HeroRowId imgId;  // the hero whose head stands for the player
  std::int64_t lastLoadingTime = 0;
  std::int64_t totalPower = 0;
  bool isPraise = false;
  bool isOnline = false;
};
template <class Visitor>
void fields(Visitor& field, FriendRecord& one) {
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

struct FriendMessageRecord {
  enum class Kind { none = 0, mail = 1, praise = 2 };
  std::string name;
  Kind type = Kind::none;
};
template <class Visitor>
void fields(Visitor& field, FriendMessageRecord& message) {
  field("name", message.name);
  field("tp", message.type);
}

struct ChatMessageRecord {
  std::string username;
  int level = 0;
  int vipLevel = 0;
  std::string content;
  WireId userId;
  bool fromSystem = false;
};
template <class Visitor>
void fields(Visitor& field, ChatMessageRecord& line) {
  field("un", line.username);
  field("lv", line.level);
  field("vl", line.vipLevel);
  field("ct", line.content);
  field("uid", line.userId);
}

struct SystemMsgRecord {
  int msgId = 0;
  Json msgList;  // runs of text with their colours
};

struct SocialState {
  std::vector<MailRecord> mails;
  std::set<MailKind> newMail;  // kinds that have unread ones
  std::vector<FriendRecord> friends;
  std::vector<FriendRecord> applications;
  std::vector<FriendMessageRecord> messages;
  int praises = -1;  // given today; -1: not known
  std::deque<ChatMessageRecord> chat;
  std::deque<SystemMsgRecord> announcements;
  int lastAnnouncement = 0;
};

namespace DataManager {

void saveEmail(const Json& ems);  // an empty list means that nothing is new
std::int64_t getEmailMaxId();
std::vector<const MailRecord*> getEmailByType(MailKind kind);  // not expired
const MailRecord* getEmailByMid(std::int64_t mid, MailKind kind);
void updateMailState(std::int64_t mid, MailKind kind);  // read
void receiveEmailByMid(std::int64_t mid);               // only system mail encloses things
void deleteEmailByMid(std::int64_t mid, MailKind kind);
void saveNewMailType(MailKind kind);
void updateNewMailType(MailKind kind);  // seen
bool isNewMailType(MailKind kind);

void saveFriendList(const Json& ufl);
void saveFriendApplyList(const Json& frl);
void saveFriendMessageList(const Json& list);
void addFriendMessage(FriendMessageRecord message);
const SocialState& getSocial();
void removeFriend(const WireId& userId);
void removeFriendApply(const WireId& userId);
bool isFriendByName(std::string_view name);
void updateFriendsPraiseStatu(const WireId& userId);
void savePraiseTime(int given);

void saveChatMessage(ChatMessageRecord line);  // the latest 50 stay
int addSystemMsg(const Json& runs);            // its number
void removeSystemMsg(int msgId);

}  // namespace DataManager
}  // namespace client
