#include "client/components/ItemIcon.h"
#include "client/core/Game.h"
#include "client/motion/ActionTable.h"
#include "gallery/Pages.h"

namespace gallery {
namespace {

using namespace client;  // NOLINT(google-build-using-namespace): shows the client's things

constexpr std::size_t perPage = 30;

// Plays a motion again and again, each time on a fresh icon.
void play(Node& on, const std::string& tag, double rate) {
  on.removeChildren();
  const auto icon = on.add<GameIcon>(ItemRef{ItemType::material, KnownItem::recruitOrder, 1});
  icon->setScale(0.5F);
  icon->setPassesLookOn(true);
  const ActionTable table = getActionTable(tag, {.rate = rate});
  icon->run(table.action);
  on.run(sequence({delay(std::max(1.0, table.duration + 0.5)),
                   call([&on, tag, rate] { play(on, tag, rate); })}));
}

}  // namespace

std::vector<Page> motionPages() {
  std::vector<Page> pages;
  const std::vector<std::string> tags = game().motions.tags();
  for (const double rate : {1.0, 2.0}) {
    for (std::size_t first = 0; first < tags.size(); first += perPage) {
      const std::vector<std::string> shown(
          tags.begin() + static_cast<std::ptrdiff_t>(first),
          tags.begin() + static_cast<std::ptrdiff_t>(std::min(first + perPage, tags.size())));
      pages.push_back({"motions_" + std::to_string(first / perPage + 1) + (rate > 1 ? "_fast" : ""),
                       [shown, rate](Node& on) {
                         Grid grid(on, {130, 87});
                         for (const std::string& tag : shown) {
                           const auto place = std::make_shared<Node>();
                           grid.add(place, tag);
                           play(*place, tag, rate);
                         }
                       }});
    }
  }
  return pages;
}

}  // namespace gallery
