#pragma once

#include <deque>
#include <set>
#include <string>
#include <vector>

#include "client/store/Bag.h"
#include "client/store/Record.h"
#include "engine/graphics/Geometry.h"

// Mail, friends, chat and announcements.
namespace client {

enum class MailKind { none = 0, personal = 1, system = 2 };
enum class MailTab { system = 1, personal = 2 };  // of the mail screen, counted the other way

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
void fields(Fields& field, MailRecord& mail);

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
void fields(Fields& field, FriendRecord& one);

struct FriendMessageRecord {
  enum class Kind { none = 0, mail = 1, praise = 2 };
  std::string name;
  Kind type = Kind::none;
};
void fields(Fields& field, FriendMessageRecord& message);

struct ChatMessageRecord {
  std::string username;
  int level = 0;
  int vipLevel = 0;
  std::string content;
  WireId userId;
  bool fromSystem = false;
};
void fields(Fields& field, ChatMessageRecord& line);

struct SystemMsgRun {
  std::string text;
  engine::Color color;
};
void fields(Fields& field, SystemMsgRun& run);

struct SystemMsgRecord {
  int msgId = 0;
  std::vector<SystemMsgRun> msgList;
};

struct SocialState {
  std::vector<MailRecord> mails;
  bool newEmail = false;
  std::set<MailTab> newMail;
  std::vector<FriendRecord> friends;
  std::vector<FriendRecord> applications;
  std::vector<FriendMessageRecord> messages;
  int praises = -1;  // given today; -1: not known
  std::deque<ChatMessageRecord> chat;
  std::deque<SystemMsgRecord> announcements;
  int lastAnnouncement = 0;
};

namespace DataTranslator {
FriendRecord tranFriend(const Json& sent);
FriendMessageRecord tranFriendMessage(const Json& sent);
ChatMessageRecord tranChatPushMessage(const Json& sent);
}  // namespace DataTranslator

namespace DataManager {

namespace sections {
SocialState& social();
}

void saveEmail(const Json& ems);  // an empty list means that nothing is new
void insertEmail(const Json& ems);
std::int64_t getEmailMaxId();
std::vector<const MailRecord*> getEmailByType(MailKind kind);  // not expired
const MailRecord* getEmailByMid(std::int64_t mid, MailKind kind);
void updateMailState(std::int64_t mid, MailKind kind);  // read
void receiveEmailByMid(std::int64_t mid);               // only system mail encloses things
void updateEmailByMid(MailRecord mail);
void deleteEmailByMid(std::int64_t mid, MailKind kind);
void setNewEmail(bool value);
bool isNewEmail();
// The tabs of the mail screen that have something new.
void saveNewMailType(MailTab tab);
void updateNewMailType(MailTab tab);  // it has been seen
const std::set<MailTab>& getNewMailType();

// What a reply leaves out stays.
void saveFriendList(const Json& sent);
const std::vector<FriendRecord>& getFriendList();
void saveFriendApplyList(const Json& sent);
const std::vector<FriendRecord>& getFriendApplyList();
void saveFriendMessageList(const Json& sent);
const std::vector<FriendMessageRecord>& getFriendMessageList();
void addFriendMessage(FriendMessageRecord message);
void removeFriend(const WireId& userId);
void removeFriendApply(const WireId& userId);
bool isFriendByName(std::string_view name);
void updateFriendsPraiseStatus(const WireId& userId);
void savePraiseTime(int value);
int getPraiseTime();
void updatePraiseTime();  // one more was given

void saveChatMessage(ChatMessageRecord line);  // the latest 50 stay
const std::deque<ChatMessageRecord>& getChatMessage();
int addSystemMsg(std::vector<SystemMsgRun> runs);  // its number
const std::deque<SystemMsgRecord>& getAllSystemMsg();
void removeSystemMsg(int msgId);

}  // namespace DataManager
}  // namespace client
