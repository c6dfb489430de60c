#include <stdexcept>

#include "benchmark/Figure.h"
#include "client/components/ItemIcon.h"
#include "client/components/ScrollGridView.h"
#include "client/components/UIPanel.h"
#include "client/events/BagEvents.h"
#include "client/events/ChatEvents.h"
#include "client/events/HeroEvents.h"
#include "client/events/HomeEvents.h"
#include "client/layer/Controls.h"
#include "client/tables/StaticData.h"
#include "gallery/Stage.h"
#include "tests/Shipped.h"
#include "testserver/Makers.h"

namespace benchmark {
namespace {

using gallery::Stage;

Stage newStage() { return {shippedRoot(), client::Platform::desktop}; }

void enterTown(Stage& stage) {
  if (!stage.enterTown()) throw std::runtime_error("the town does not open");
}

const Figure start("client: from nothing to the first frame", 1000, [] {
  return milliseconds([] {
    Stage stage = newStage();
    stage.game->start();
    stage.ticks(1);
    stage.draw();
  });
});

const Figure town("client: a frame of the town, work and drawing", 33, [] {
  Stage stage = newStage();
  enterTown(stage);
  constexpr int frames = 90;
  return milliseconds([&] {
           for (int i = 0; i < frames; ++i) {
             stage.ticks(1);
             stage.draw();
           }
         }) /
         frames;
});

const Figure townWork("client: a frame of the town, work alone", 8, [] {
  Stage stage = newStage();
  enterTown(stage);
  constexpr int frames = 300;
  return milliseconds([&] { stage.ticks(frames); }) / frames;
});

const Figure chat("client: what ten chat lines a second add to a frame", 2, [] {
  Stage stage = newStage();
  enterTown(stage);
  client::dispatchEvent(client::Events::Chat_Controller_ChatView_Show);
  stage.ticks(30);
  constexpr int frames = 1800;  // a minute
  const auto minute = [&](bool chatty) {
    return milliseconds(
        [&] {
          for (int i = 0; i < frames; ++i) {
            if (chatty && i % 3 == 0)
              stage.link.push("Chat.pushChatInfo",
                              {{"cbo",
                                {{"un", "孟获"},
                                 {"lv", 42},
                                 {"vl", i % 18},
                                 {"ct", "谁还有多的招募令？我拿铜钱换，少一枚都行。"}}}});
            stage.ticks(1);
          }
        },
        1);
  };
  const double quiet = minute(false);
  return (minute(true) - quiet) / frames;
});

const Figure icons("client: a screen with 40 item icons", 10, [] {
  Stage stage = newStage();
  enterTown(stage);
  const auto build = [&] {
    const auto screen = std::make_shared<engine::Node>();
    for (int i = 0; i < 40; ++i)
      screen->add<client::GameIcon>(client::ItemRef{client::ItemType::equipment, 20010 + i, 1});
  };
  build();  // pictures are read once
  return milliseconds(build);
});

// A row with an icon and a text, 2,000 of them.
std::shared_ptr<client::ScrollGridView> longList(engine::Node& on) {
  client::PanelData layout{.name = "LongList"};
  layout.texts.push_back({.name = "count", .offset = {-250, -190}, .item = true});
  layout.list = client::ListBlock{.x = 40,
                                  .y = 24,
                                  .view_w = 720,
                                  .view_h = 340,
                                  .item_w = 720,
                                  .item_h = 90,
                                  .vertical = true};
  const auto list = on.add<client::ScrollGridView>(layout);
  list->fill(2000, [](client::ScrollItem& cell) {
    const client::ItemRef item{client::ItemType::equipment, 20010 + cell.index % 40, 1};
    cell.add<client::GameIcon>(item)->setPosition({50, 45});
    cell.text("count", std::to_string(cell.index));
  });
  return list;
}

const Figure opening("client: a list of 2,000 rows opens", 33, [] {
  Stage stage = newStage();
  enterTown(stage);
  longList(*stage.game->engine.scenes.running());
  return milliseconds([&] { longList(*stage.game->engine.scenes.running()); });
});

const Figure scrolling("client: a frame of that list while it is scrolled", 33, [] {
  Stage stage = newStage();
  enterTown(stage);
  const auto list = longList(*stage.game->engine.scenes.running());
  constexpr int frames = 90;
  return milliseconds([&] {
           for (int i = 0; i < frames; ++i) {
             list->area().setOffset(list->area().offset() + engine::Vec2{0, 30});
             stage.ticks(1);
             stage.draw();
           }
         }) /
         frames;
});

// A player who has filled all the room that there is for heroes.
void gatherHeroes(Stage& stage) {
  enterTown(stage);
  testserver::Player& player = stage.server.player("@d1");
  player.user.heroBagLimit = 300;
  const auto& rows = client::StaticDataManager::tables().heroes.rows();
  for (std::size_t i = 0; player.heroes.size() < 300; i += 7)
    player.give(testserver::makers::hero(rows[i % rows.size()].systemHeroId, 40));
  stage.server.moveClock(1);  // tells the client all anew
  stage.ticks(2);
}

// From the tap to the first picture of the screen.
template <class Data>
std::function<double()> opens(const client::Event<Data>& screen,
                              void (*prepare)(Stage&) = gatherHeroes) {
  return [screen, prepare] {
    Stage stage = newStage();
    prepare(stage);
    std::vector<double> times(9);
    for (double& time : times) {
      const auto open = [&] {
        client::dispatchEvent(screen);
        stage.ticks(1);
      };
      time = milliseconds(open, 1);
      client::dispatchEvent(client::Events::Home_Controller_HomeView_Show);
      stage.ticks(10);
    }
    std::ranges::nth_element(times, times.begin() + 4);
    return times[4];
  };
}
const Figure roster("heroes: the roster opens with 300 of them", 50,
                    opens(client::Events::Hero_Controller_HeroListView_Show));
const Figure formation("heroes: the formation opens with 300 of them", 50,
                       opens(client::Events::Hero_Controller_HeroEmbattleView_Show));
const Figure dismantling("heroes: dismantling opens with 300 of them", 50,
                         opens(client::Events::Hero_Controller_HeroSell_Show));

// A player who has filled all the room that there is for equipment.
void gatherPieces(Stage& stage) {
  enterTown(stage);
  testserver::Player& player = stage.server.player("@d1");
  player.user.equipBagLimit = 500;
  const auto& rows = client::StaticDataManager::tables().equipment.rows();
  for (std::size_t i = 0; player.equipment.size() < 500; i += 7)
    player.give(testserver::makers::piece(rows[i % rows.size()].equipId, 40));
  stage.server.moveClock(1);
  stage.ticks(2);
}
const Figure bag("bag: it opens with 500 pieces", 50,
                 opens(client::Events::Bag_Controller_BagView_Show, gatherPieces));
const Figure pieceSale("bag: the sale opens with 500 pieces", 50,
                       opens(client::Events::Bag_Controller_BagSellView_Show, gatherPieces));
const Figure bagTabs("bag: it changes to the tab with 500 pieces", 50, [] {
  Stage stage = newStage();
  gatherPieces(stage);
  client::dispatchEvent(client::Events::Bag_Controller_BagView_Show);
  const client::View& view = *stage.view("BagView", client::ViewType::panel);
  const engine::Vec2 firstTab = client::middleOf(*client::controlOf(view, "togglebar1"));
  std::vector<double> times(9);
  for (double& time : times) {
    stage.tap("togglebar2");
    stage.ticks(30);
    time = milliseconds([&] { stage.tapAt(firstTab); }, 1);
    stage.ticks(30);
  }
  std::ranges::nth_element(times, times.begin() + 4);
  return times[4];
});

const Figure scrollingHeroes("heroes: a frame of the roster while it is scrolled", 33, [] {
  Stage stage = newStage();
  gatherHeroes(stage);
  client::dispatchEvent(client::Events::Hero_Controller_HeroListView_Show);
  stage.ticks(30);
  auto& list = stage.view("HeroListView", client::ViewType::panel)->panel().list();
  constexpr int frames = 90;
  return milliseconds(
             [&] {
               for (int i = 0; i < frames; ++i) {
                 list.area().setOffset(list.area().offset() - engine::Vec2{30, 0});
                 stage.ticks(1);
                 stage.draw();
               }
             },
             1) /
         frames;
});

// A thirtieth of 10,000 messages a second.
const Figure messages("network: a frame in which 334 messages arrive", 16, [] {
  Stage stage = newStage();
  enterTown(stage);
  return milliseconds([&] {
    for (int i = 0; i < 334; ++i)
      stage.link.say(R"({"act":"User.pushNotifications","rc":1000,"dt":{"nfs":[404]}})");
    stage.ticks(1);
  });
});

const Figure snapshot("network: a frame in which 1 MB about the player arrives", 33, [] {
  Stage stage = newStage();
  enterTown(stage);
  const testserver::Player& player = stage.server.player("@d1");
  engine::Json pieces = client::Fields::written(player.equipment);
  const engine::Json piece = pieces.at(0);
  const std::size_t size = engine::json::write(piece).size() + 1;
  while (pieces.size() * size < 1'000'000) pieces.push_back(piece);
  const std::string text = engine::json::write(
      {{"act", "User.pushUserData"},
       {"rc", 1000},
       {"dt", {{"uinfo", stage.server.userInfo(player)}, {"eqs", std::move(pieces)}}}});
  return milliseconds([&] {
    stage.link.say(text);
    stage.ticks(1);
  });
});

}  // namespace
}  // namespace benchmark
