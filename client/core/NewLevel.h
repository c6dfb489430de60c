#pragma once

// What a new level brings: a step of the tutorial, or the opening of a feature.
namespace client {

// Asks the tutorial for the step that the player's present level brings.
void checkGuide();

// The level for which the opening of a feature was last performed, 0 when none was.
void saveCurPerform(int level);
int getCurPerform();
// The kind of feature whose opening is to be performed now, once a level; 0 for none.
int checkCurPerform();

}  // namespace client
