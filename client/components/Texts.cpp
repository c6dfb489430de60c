#include "client/components/Texts.h"

#include "client/components/StrokeLabel.h"

namespace client {

void setText(Node& label, std::string_view text) {
  if (auto* outlined = dynamic_cast<StrokeLabel*>(&label)) return outlined->setText(text);
  if (auto* drawn = dynamic_cast<BitmapLabel*>(&label)) return drawn->setText(text);
  dynamic_cast<Label&>(label).setText(text);
}

void setTextColor(Node& label, Color color) {
  if (auto* outlined = dynamic_cast<StrokeLabel*>(&label)) return outlined->setTextColor(color);
  auto* plain = dynamic_cast<Label*>(&label);
  if (!plain) return label.setColor(color);
  TextStyle style = plain->style();
  style.color = color;
  plain->setStyle(style);
}

const std::string& textOf(const Node& label) {
  if (const auto* outlined = dynamic_cast<const StrokeLabel*>(&label)) return outlined->text();
  if (const auto* drawn = dynamic_cast<const BitmapLabel*>(&label)) return drawn->text();
  return dynamic_cast<const Label&>(label).text();
}

}  // namespace client
