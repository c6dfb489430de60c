#pragma once

namespace client {

// What the server tells the player to look at. It has a badge on the way there until he has been
// there. The numbers are the server's.
enum class News {
  recruiting = 201,
  vipGift = 202,
  friendRequest = 301,
  praise = 302,
  weekOfGifts = 402,
  dailyTask = 403,
  achievement = 404,
};

bool waits(News news);
// Both tell the town, whose badges follow.
void arrived(News news);
void seen(News news);

}  // namespace client
