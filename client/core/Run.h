#pragma once

#include <functional>

// What any code may ask of the run that it belongs to.
namespace client {

// From the login on, without looking for an update.
void startAnew();

// Ends the game. Phones of one kind never do: there `elsewhere` happens instead, so that nobody is
// left before a screen without a way on.
void endGame(std::function<void()> elsewhere = nullptr);
// The same, and the platform hears of it first.
void GameExit(std::function<void()> elsewhere = nullptr);
inline constexpr const char* exitQuestion =
    "大人您是不是点错了\n我知道您是不想离开我的^_^\n您真的舍得走吗？";

}  // namespace client
