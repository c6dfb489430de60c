#include <algorithm>

#include "client/events/FriendsRequests.h"
#include "client/store/Social.h"
#include "testserver/PlayerDetail.h"
#include "testserver/TestServer.h"

namespace testserver {
namespace {

using client::WireId;

constexpr const char* requestBadge = "301";
constexpr int praisesADay = 30;
constexpr std::int64_t sulks = 48LL * 3600 * 1000;  // after an ignored request

enum Refusal { fullList = 2001, otherIsFull = 2002, oneself = 2003, nobody = 2001 };

struct Friends {
  static constexpr const char* key = "friends";
  std::vector<WireId> all, applicants;
  std::vector<WireId> ignored;  // of whom, and until when
  std::vector<std::int64_t> ignoredUntil;
  std::vector<std::string> praisedBy;  // while he was away
  std::int64_t lastHere = 0;
  bool met = false;  // some neighbours know him

  bool has(const WireId& id) const { return std::ranges::find(all, id) != all.end(); }
};
void fields(client::Fields& field, Friends& friends) {
  field("all", friends.all);
  field("applicants", friends.applicants);
  field("ignored", friends.ignored);
  field("until", friends.ignoredUntil);
  field("praisedBy", friends.praisedBy);
  field("lastHere", friends.lastHere);
  field("met", friends.met);
}

struct Praised {
  static constexpr const char* key = "praised";
  std::vector<WireId> today;
};
void fields(client::Fields& field, Praised& praised) { field("today", praised.today); }

struct Whom {
  WireId id;
};
// Each act names him by a key of its own.
template <const char* const& key>
struct Named : Whom {};
constexpr const char *applicantKey = "suid", *targetKey = "tuid", *friendKey = "fuid",
                     *praisedKey = "puid";
template <const char* const& key>
void fields(client::Fields& field, Named<key>& ask) {
  field(key, ask.id);
}

void befriend(Player& one, Player& other) {
  one.part<Friends>().all.push_back(other.user.playerId);
  other.part<Friends>().all.push_back(one.user.playerId);
}
bool hasRoom(Player& player) { return std::ssize(player.part<Friends>().all) < player.user.level; }

class Circle {
 public:
  explicit Circle(TestServer& on) : on_(on) {}

  Json list(Player& player, const std::vector<WireId>& ids) const {
    Json all = Json::array();
    const auto& praised = player.today<Praised>().today;
    for (const WireId& id : ids) {
      Player* other = on_.find(id);
      if (!other) continue;
      all.push_back(client::writeRecord(
          client::FriendRecord{.userId = id,
                               .name = other->user.username,
                               .level = other->user.level,
                               .vipLevel = other->user.vipLevel,
                               .imgId = client::HeroRowId(other->user.imgId),
                               .lastLoadingTime = lastHere(*other),
                               .totalPower = other->power(),
                               .isPraise = std::ranges::find(praised, id) != praised.end(),
                               .isOnline = isHere(id)}));
    }
    return all;
  }

  // A few neighbours know whoever has come some way, and somebody always wants to.
  void introduce(Player& player) {
    auto& friends = player.part<Friends>();
    if (std::exchange(friends.met, true)) return;
    const auto& neighbours = on_.neighbours();
    const int known = std::min(player.user.level / 6, 10);
    for (int i = 0; i < known; ++i) befriend(player, on_.player(neighbours.at(i * 3)));
    for (int i = 0; i < std::max(1, known / 3); ++i)
      friends.applicants.push_back(on_.player(neighbours.at(i * 3 + 1)).user.playerId);
  }

  bool isHere(const WireId& id) const {
    const auto playing = on_.playing();
    return std::ranges::any_of(
        playing, [&](const std::string& one) { return on_.players().at(one).user.playerId == id; });
  }

 private:
  // Neighbours were here some hours or days ago, each at a time of his own, nobody above a week.
  std::int64_t lastHere(Player& player) const {
    constexpr std::int64_t minute = 60'000;
    const std::int64_t told = player.part<Friends>().lastHere;
    const std::int64_t habit = player.user.level * 37 % 58;
    return told ? told : on_.now() - habit * habit * 3 * minute;
  }

  TestServer& on_;
};

}  // namespace

void FriendActs(TestServer& on) {
  on.atLogin([&on](Player& player, Json&) {
    Circle(on).introduce(player);
    auto& friends = player.part<Friends>();
    friends.lastHere = on.now();
    player.setBadge(requestBadge, !friends.applicants.empty());
    for (const std::string& sender : std::exchange(friends.praisedBy, {}))
      player.pushLater("Friend.pushPraise", Json{{"sender", sender}});
  });
  on.act("Friend.enter", [&on](Player& player) -> Json {
    const Circle circle(on);
    auto& friends = player.part<Friends>();
    return {{"ufl", circle.list(player, friends.all)},
            {"frl", circle.list(player, friends.applicants)},
            {"num", player.today<Praised>().today.size()}};
  });
  on.act("Friend.ignoreAddFriend", [&on](Player& player, const Named<applicantKey>& ask) {
    auto& friends = player.part<Friends>();
    player.must(std::erase(friends.applicants, ask.id) > 0, Code::gone);
    friends.ignored.push_back(ask.id);
    friends.ignoredUntil.push_back(on.now() + sulks);
  });
  on.act("Friend.approveAddFriend", [&on](Player& player, const Named<applicantKey>& ask) -> Json {
    auto& friends = player.part<Friends>();
    player.must(std::erase(friends.applicants, ask.id) > 0, Code::gone);
    Player* other = on.find(ask.id);
    player.must(other, Code::gone);
    player.must(hasRoom(player), fullList);
    player.must(hasRoom(*other), otherIsFull);
    if (!friends.has(ask.id)) befriend(player, *other);
    return {{"ufl", Circle(on).list(player, friends.all)}};
  });
  on.act("Friend.sendRequest", [&on](Player& player, const Named<targetKey>& ask) -> Json {
    Player* other = on.find(ask.id);
    player.must(other, Code::gone);
    player.must(ask.id != player.user.playerId, oneself);
    player.must(hasRoom(player), fullList);
    player.must(hasRoom(*other), otherIsFull);
    auto& theirs = other->part<Friends>();
    for (std::size_t i = 0; i < theirs.ignored.size(); ++i)
      if (theirs.ignored[i] == player.user.playerId && theirs.ignoredUntil[i] > on.now())
        return {{"cd", theirs.ignoredUntil[i] - on.now()}};
    const auto& neighbours = on.neighbours();
    const bool agreesAtOnce = std::ranges::any_of(neighbours, [&](const std::string& id) {
      return on.players().at(id).user.playerId == ask.id;
    });
    if (theirs.has(player.user.playerId)) return {{"cd", 0}};
    if (agreesAtOnce) {
      befriend(player, *other);
    } else if (std::ranges::find(theirs.applicants, player.user.playerId) ==
               theirs.applicants.end()) {
      theirs.applicants.insert(theirs.applicants.begin(), player.user.playerId);  // seen at once
      other->light(requestBadge);
    }
    return {{"cd", 0}};
  });
  on.act("Friend.removeFriend", [&on](Player& player, const Named<friendKey>& ask) -> Json {
    player.must(std::erase(player.part<Friends>().all, ask.id) > 0, Code::gone);
    if (Player* other = on.find(ask.id))
      std::erase(other->part<Friends>().all, player.user.playerId);
    return {{"loid", ask.id.sent()}};
  });
  on.act("Friend.praise", [&on](Player& player, const Named<praisedKey>& ask) {
    auto& praised = player.today<Praised>().today;
    Player* other = on.find(ask.id);
    player.must(other && player.part<Friends>().has(ask.id), Code::gone);
    player.must(std::ssize(praised) < praisesADay, Code::usedUp);
    player.must(std::ranges::find(praised, ask.id) == praised.end(), Code::usedUp);
    praised.push_back(ask.id);
    player.user.power += 1;
    other->user.power += 2;
    if (Circle(on).isHere(ask.id)) {
      other->push("Friend.pushPraise", Json{{"sender", player.user.username}});
    } else {
      other->part<Friends>().praisedBy.push_back(player.user.username);
    }
  });
  on.act("Friend.getUserInfo",
         [&on](Player& player, const client::FindPlayer& ask) -> client::PlayerDetailRecord {
           const Player* found = ask.id ? on.find(WireId(*ask.id)) : nullptr;
           if (!found) found = on.findByName(ask.name);
           player.must(found, nobody);
           return detailOf(*found);
         });
}

}  // namespace testserver
