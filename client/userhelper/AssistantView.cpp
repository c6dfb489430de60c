#include "client/userhelper/AssistantView.h"

#include <fmt/format.h>

#include "client/components/Choices.h"
#include "client/components/ScrollGridView.h"
#include "client/components/Toast.h"
#include "client/store/HandOver.h"
#include "client/store/Profile.h"
#include "client/userhelper/Advice.h"

namespace client {
namespace {

constexpr Vec2 columnPlace{112, 40};
constexpr ChoiceWindow column{.view = {140, 304}, .start = {60, 10}};

void go(const Advice& advice) {
  if (DataManager::getUserLevel() < advice.level)
    return Tips(fmt::format("{}级开启", advice.level));
  const Notice feature = advice.leads();
  if (!feature) return;
  DataManager::saveFromEquipInfo(EquipmentFrom::bag);
  feature.send();
}

}  // namespace

AssistantView::AssistantView()
    : View("UserHelperView", "userhelper.UserHelperUI", ViewType::dialog) {}

void AssistantView::initUI() {
  bindClose(panel().button("close_btn"));
  const auto picture = [](const std::string& name) {
    return fmt::format("UIUserHelper/{}.png", name);
  };
  ChoiceLook look{.num = static_cast<int>(wishes().size()),
                  .offset = 40,
                  .normal = "UIButton/blue_116_36_nor.png",
                  .select = "UIButton/blue_116_36_nor.png"};
  std::vector<ChoiceLook> topics;
  for (const Wish& wish : wishes()) {
    look.txt.push_back(picture(wish.key));
    ChoiceLook& list = topics.emplace_back(ChoiceLook{.num = static_cast<int>(wish.topics.size()),
                                                      .offset = 32,
                                                      .normal = "UIButton/yello_89_29_nor.png",
                                                      .select = "UIButton/yello_89_29_nor.png",
                                                      .arrow = "UICommon/img_arrow_38_26.png"});
    for (int i = 1; i <= list.num; ++i)
      list.txt.push_back(picture(fmt::format("{}_{}", wish.key, i)));
  }
  const auto wanted = std::make_shared<SingleUnfoldButton>(
      column, look, std::move(topics), [this](int wish, int topic) { showTopic(wish, topic); });
  wanted->setPosition(columnPlace);
  panel().setChild("wishes", wanted, 2);
}

void AssistantView::showTopic(int wish, int topic) {
  const auto& shown = wishes().at(static_cast<std::size_t>(wish) - 1);
  panel().list().fill(shown.topics.at(static_cast<std::size_t>(topic) - 1),
                      [](ScrollItem& cell, const Advice& advice) {
                        cell.text("desc", advice.words);
                        cell.button("go_btn").onTap([&advice] { go(advice); });
                      });
  panel().list().area().showStart();
}

}  // namespace client
