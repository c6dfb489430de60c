#pragma once

namespace gallery {

// Has the guide give that lesson once more, on the screen where the game asks for it. She is
// waiting for the screen when this returns.
void beginLesson(int step);

}  // namespace gallery
