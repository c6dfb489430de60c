#pragma once

// The codes with which the server answers. An act that refuses for a reason of its own names the
// code in the record that is asked or answered or, where there is none, in a namespace beside it.
namespace client {

inline constexpr int DATA_SUCC = 1000;

// Why any act may refuse. `RcManager` has words for them.
namespace Code {
inline constexpr int cannotFight = 2001;  // "Battle.fight": a closed wave, an impossible line-up
inline constexpr int tooFew = 2101;       // not held, or not enough of it
inline constexpr int bagFull = 2102;
inline constexpr int tooFewIngots = 2103;
inline constexpr int tooLittleCopper = 2104;
inline constexpr int levelTooLow = 2105;  // the player's, a hero's, a piece's or the VIP level
inline constexpr int tooLittleStamina = 2106;
inline constexpr int usedUp = 2107;  // no attempt, purchase or use left today
inline constexpr int gone = 2108;    // claimed, sold, exchanged
}  // namespace Code

// What the message "error" tells: it answers no request.
namespace Fault {
inline constexpr int ofServer = 3000;
inline constexpr int unknownAct = 3001;
inline constexpr int notLoggedIn = 3002;
inline constexpr int loggedInElsewhere = 3003;
inline constexpr int banned = 3005;
inline constexpr int wrongToken = -1000;
}  // namespace Fault

}  // namespace client
