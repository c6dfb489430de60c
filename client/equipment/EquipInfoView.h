#pragma once

#include <array>

#include "client/components/Cards.h"
#include "client/components/GatedButton.h"
#include "client/events/EquipmentEvents.h"
#include "client/layer/View.h"

namespace client {

// One piece of equipment: what it adds, the gems in it, to whom it belongs, and the ways to make it
// better.
class EquipInfoView : public View {
 public:
  EquipInfoView();
  void update(const ShowEquipment& request);
  void refresh();       // the piece has changed, its screen stays as it is
  void endGemChoice();  // no socket is chosen any more
  // Null when the player holds none such.
  static const EquipmentRecord* pieceOf(const ShowEquipment& request);

 protected:
  void initUI() override;

 private:
  void addWays();
  void showTab(const std::string& tab);
  std::shared_ptr<Node> relations() const;
  void showCard();
  void showValues();
  void showSockets();
  std::shared_ptr<Node> lockOf(int socket) const;
  void chooseSocket(int socket);

  ShowEquipment request_;
  EquipmentRecord piece_;
  std::shared_ptr<GameSmallCard> card_;
  std::shared_ptr<ToggleBarPanel> sockets_;
  std::array<std::shared_ptr<GatedButton>, 3> ways_;
};

}  // namespace client
