#pragma once

#include "client/components/Cards.h"
#include "client/events/EquipmentRequests.h"
#include "client/layer/View.h"

namespace client {

// Refines a piece with crystals of three kinds, of which its stars open one after the other.
class RefineView : public View {
 public:
  RefineView();
  void update(const WireId& piece, std::vector<RefineRecord> kinds);
  void refined(std::vector<RefineRecord> kinds);  // one step further
  const WireId& shown() const { return piece_.userEquipID; }

 protected:
  void initUI() override;

 private:
  // The chosen one; null when the server has opened none.
  const RefineRecord* kind() const;
  std::string wordFor(int value) const;
  void showRows();
  void showKind();
  void press();
  void refineSoul();
  void goBack();

  EquipmentRecord piece_;
  std::vector<RefineRecord> kinds_;
  std::size_t chosen_ = 0;
};

}  // namespace client
