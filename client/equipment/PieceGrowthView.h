#pragma once

#include "client/components/Cards.h"
#include "client/events/EquipmentRequests.h"
#include "client/layer/View.h"

namespace client {

// What the screens share that make one piece better: its card and value at the left, arrows that
// lead through all pieces, and the way back to its details.
class PieceGrowthView : public View {
 public:
  // Fills the screen for a piece that the player holds.
  void update(const ShowEquipment& request);
  void setNext(const PiecePreview& next) { next_ = next; }
  const WireId& shown() const { return piece_.userEquipID; }
  // The piece has changed.
  void refresh();
  // It has just become better: a burst of light, and the value that has come.
  void celebrate();

 protected:
  // `again` is what opens the screen for another piece.
  PieceGrowthView(std::string name, std::string uiName, const Event<ShowEquipment>& again)
      : View(std::move(name), std::move(uiName), ViewType::dialog), again_(again) {}
  void initUI() override;
  void dispose() override;
  virtual void showNext() = 0;
  virtual void goBack();  // after the screen has closed
  // Whether nobody can tap before the light of a success has gone.
  virtual bool coversAll() const { return false; }

  const EquipmentRecord& piece() const { return piece_; }
  const PiecePreview& next() const { return next_; }
  // A press that asks the server for more: what the piece had before counts from here.
  void remember() { before_ = piece_.mainValue(); }

 private:
  void showPiece();
  void findOrder(const WireId& wearer);
  void turnTo(Turn turn);

  Event<ShowEquipment> again_;
  EquipmentRecord piece_;
  PiecePreview next_;
  std::vector<WireId> order_;  // that the arrows follow, for as long as the screen is open
  std::optional<int> before_;
  std::shared_ptr<GameCard> card_;
};

// The next level of a piece, for copper.
class PieceLevelView : public PieceGrowthView {
 public:
  PieceLevelView();

 protected:
  void initUI() override;
  void dispose() override;
  void showNext() override;
  void goBack() override;
  bool coversAll() const override { return true; }

 private:
  void press(const Event<WireId>& ask);

  bool fromTasks_ = false;
};

// The next quality of a piece, for materials or ingots.
class PieceQualityView : public PieceGrowthView {
 public:
  PieceQualityView();

 protected:
  void initUI() override;
  void showNext() override;

 private:
  void promise();  // what the next quality will give
  bool isReady() const;
  void pay(AdvancePiece::Pay with);
  void askForIngots();

  Vec2 arrowPlace_;
};

}  // namespace client
