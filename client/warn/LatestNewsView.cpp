#include "client/warn/LatestNewsView.h"

#include <algorithm>

#include "client/core/ConfigManager.h"
#include "client/core/PicturesAndTexts.h"
#include "client/tables/StaticData.h"
#include "engine/base/Text.h"
#include "engine/controls/ScrollArea.h"

namespace client {
namespace {

constexpr Size window{375, 250};
constexpr float width = 380;  // of the content
constexpr float margin = 10;
constexpr float titleGap = 5;
constexpr float entryGap = 12;  // a title reaches out of its entry, towards the text above

// What the login sent as a notice takes the place of the shipped announcements.
std::vector<StaticNewsRecord> announcements() {
  const std::string title = ConfigManager::getLoginInfoText("title");
  const std::string notice = ConfigManager::getLoginInfoText("notice");
  if (!title.empty() || !notice.empty()) return {{1, title, notice}};
  return StaticDataManager::getLatestNews();
}

// A title above its paragraphs, built from the lowest line up; returns the height.
float fillNews(Node& entry, const StaticNewsRecord& news) {
  float height = 0;
  auto paragraphs = engine::text::split(news.detail, "&");
  std::ranges::reverse(paragraphs);
  for (const std::string& paragraph : paragraphs) {
    const auto label = createLabel(paragraph, {.size = 16,
                                               .color = Color{76, 58, 47},
                                               .align = Align::left,
                                               .box = {window.width - 2 * margin, 0}});
    label->setAnchor({0, 0});
    label->setPosition({margin, height + margin});
    entry.addChild(label);
    height += label->size().height;
  }
  const auto title =
      createLabel(news.title, {.size = 20, .color = Color{139, 45, 16}, .align = Align::center});
  height += title->size().height + titleGap;
  title->setPosition({width / 2, height});
  entry.addChild(title);
  return height;
}

}  // namespace

LatestNewsView::LatestNewsView() : View("LatestNewsView", "warn.LatestNewsUI", ViewType::dialog) {
  manner_.popIn = true;
}

void LatestNewsView::initUI() { bindClose(panel().button("close_btn")); }

void LatestNewsView::update() {
  if (const auto before = panel().child("news")) before->remove();
  const auto list = panel().add<ScrollArea>(window, ScrollArea::Axis::vertical);
  list->setName("news");
  list->setPosition({212, 98});
  float total = 0;
  auto entries = announcements();
  std::ranges::reverse(entries);
  for (const StaticNewsRecord& news : entries) {
    const auto entry = list->content().add<Node>();
    entry->setPosition({0, total - margin});  // the lowest line stands on the edge
    total += fillNews(*entry, news) + entryGap;
  }
  list->setContentSize({width, total});
  list->showStart();
}

}  // namespace client
