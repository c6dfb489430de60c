#pragma once

#include <optional>
#include <vector>

namespace engine {

// Finds room for rectangles in a square page and takes it back.
class PagePacker {
 public:
  struct Place {
    int x, y, width, height;
  };

  explicit PagePacker(int size) : size_(size) { clear(); }

  std::optional<Place> take(int width, int height);
  void giveBack(const Place& place);
  bool empty() const { return used_ == 0; }

 private:
  void clear() { free_ = {{0, 0, size_, size_}}; }

  int size_;
  int used_ = 0;
  std::vector<Place> free_;
};

}  // namespace engine
