#include <gmock/gmock.h>

#include "ClientTest.h"
#include "gallery/Pages.h"
#include "gallery/Tour.h"

namespace client {
namespace {

std::filesystem::path pictures() { return shippedRoot().parent_path() / "pictures"; }

class GalleryTest : public ClientTest {};

// Each feature's screens: --gtest_filter='*Tour*Hero'
class TourTest : public ClientTest, public testing::WithParamInterface<std::string_view> {};

TEST_P(TourTest, FindsNoFault) {
  EXPECT_THAT(gallery::tour(*this, pictures() / "tour", GetParam()), testing::IsEmpty());
}
INSTANTIATE_TEST_SUITE_P(Features, TourTest, testing::ValuesIn(gallery::tourFeatures()),
                         [](const auto& feature) { return std::string(feature.param); });

TEST_F(GalleryTest, EveryPageShowsItsPictures) {
  game->engine.scenes.run(std::make_shared<Scene>());
  for (const gallery::Page& page : gallery::allPages()) {
    game->engine.scenes.replace(gallery::sceneOf(page));
    ticks(8);
    EXPECT_TRUE(savePicture(pictures() / "gallery" / (page.name + ".png")));
  }
  EXPECT_THAT(game->engine.pictures.missing(), testing::IsEmpty());
}

}  // namespace
}  // namespace client
