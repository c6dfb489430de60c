/*
 * Looks up the word, colour and frame of a quality in one fixed table. The three public functions
 * all go through qualityOf, which gives a row or null, and each replaces null by its own default,
 * so that callers need not check the number first.
 */
#include "client/core/Quality.h"

#include <array>

namespace client {
namespace {

struct Quality {
  const char* word;
  Color color;
  int frame;
};
// The quality is the index, so rows must keep their order. Qualities 2 and 3 differ in the word
// alone: both have frame 2.
constexpr std::array<Quality, 10> qualities{{{"白色", {255, 255, 255}, 0},
                                             {"绿色", {30, 169, 62}, 1},
                                             {"蓝色", {0, 111, 255}, 2},
                                             {"蓝钻", {0, 111, 255}, 2},
                                             {"紫色", {181, 0, 181}, 3},
                                             {"紫钻", {181, 0, 181}, 3},
                                             {"黄色", {250, 255, 0}, 4},
                                             {"黄钻", {250, 255, 0}, 4},
                                             {"红色", {255, 29, 0}, 5},
                                             {"红钻", {255, 29, 0}, 5}}};

const Quality* qualityOf(int quality) {
  // Both ends are checked: -1 and 10 give null.
  return quality >= 0 && quality < static_cast<int>(qualities.size()) ? &qualities[quality]
                                                                      : nullptr;
}

}  // namespace

std::string qualityWord(int quality) {
  const Quality* known = qualityOf(quality);
  return known ? known->word : "";
}

Color qualityColor(int quality) {
  const Quality* known = qualityOf(quality);
  return known ? known->color : white;
}

int qualityFrameIndex(int quality) {
  const Quality* known = qualityOf(quality);
  return known ? known->frame : 0;
}

}  // namespace client
