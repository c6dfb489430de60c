#include "client/events/HandBookEvents.h"
#include "client/events/InfoHeplerEvents.h"
#include "client/events/UserHelperEvents.h"
#include "gallery/Stops.h"

namespace gallery {

using namespace client;  // NOLINT(google-build-using-namespace): walks through the client

// What the player looks up: where to obtain things, the handbook, the assistant.
void HandBookStops(Stops& tour) {
  const auto whereIs = [](ItemType type, int id, const char* picture) {
    return Stop{"InfoHeplerView", ViewType::dialog,
                open(Events::InfoHepler_Controller_InfoHeplerView_Show, ItemRef{type, id, 1}),
                picture};
  };
  using namespace Events;  // NOLINT(google-build-using-namespace): a table of them
  tour.inTown.insert(
      tour.inTown.end(),
      {
          whereIs(ItemType::hero, 1020, "where_is_a_hero"),
          whereIs(ItemType::hero, 1010, "where_is_an_expedition_hero"),
          whereIs(ItemType::equipment, 20030, "where_is_a_piece"),
          whereIs(ItemType::equipment, 20270, "where_is_a_refined_piece"),
          whereIs(ItemType::gem, 11003, "where_is_a_gem"),
          {"HandBookView", ViewType::panel, open(HandBook_Controller_HandBookView_Show)},
          {"HeroBookView", ViewType::dialog,
           open(HandBook_Controller_HeroBookView_Show, BookType::heroes), "catalogue_of_heroes"},
          {"HeroBookView", ViewType::dialog,
           open(HandBook_Controller_HeroBookView_Show, BookType::heroes), "catalogue_six_stars",
           "choice 6"},
          {"HeroBookView", ViewType::dialog,
           open(HandBook_Controller_HeroBookView_Show, BookType::equipment),
           "catalogue_of_equipment"},
          {"HeroBookView", ViewType::dialog,
           open(HandBook_Controller_HeroBookView_Show, BookType::gems), "catalogue_of_gems"},
          {"FragmentInfoView", ViewType::dialog,
           open(HandBook_Controller_HeroBookView_Show, BookType::equipment),
           "piece_in_the_handbook", "cell 5"},
          {"StoneInfoView", ViewType::dialog,
           open(HandBook_Controller_HeroBookView_Show, BookType::gems), "gem_in_the_handbook",
           "cell 1"},
          {"EmbattleBookView", ViewType::dialog, open(HandBook_Controller_EmbattleBookView_Show)},
          {"UserHelperView", ViewType::dialog, open(UserHelper_Controller_UserHelperView_Show)},
          {"UserHelperView",
           ViewType::dialog,
           open(UserHelper_Controller_UserHelperView_Show),
           "assistant_unfolded",
           {"wishes/choice 2", "list of choice 2/choice 1"}},
          {"UserHelperView",
           ViewType::dialog,
           open(UserHelper_Controller_UserHelperView_Show),
           "assistant_strength",
           {"wishes/choice 1", "wishes/choice 4"}},
      });
}

}  // namespace gallery
