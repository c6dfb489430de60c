#pragma once

#include "client/events/Event.h"
#include "client/tables/ContestRows.h"

namespace client {

namespace Events {
inline constexpr Event<> HandBook_Controller_HandBookView_Show{
    "HandBook_Controller_HandBookView_Show"};
inline constexpr Event<BookType> HandBook_Controller_HeroBookView_Show{
    "HandBook_Controller_HeroBookView_Show"};
inline constexpr Event<> HandBook_Controller_EmbattleBookView_Show{
    "HandBook_Controller_EmbattleBookView_Show"};
}  // namespace Events

}  // namespace client
