#pragma once

#include "client/events/CornucopiaRequests.h"
#include "client/layer/View.h"

namespace client {

// Why a bowl stays closed, and the way to what is missing.
class BowlNoteView : public View {
 public:
  BowlNoteView();
  void update(const std::string& message);  // a picture

 protected:
  void initUI() override;
};

// Bowls that give other currencies for ingots; some give more than one hoped for.
class CornucopiaView : public View {
 public:
  CornucopiaView();
  void update(const Bowls& bowls);
  void updateData(Bowl bowl, const BowlOpened& opened);
  void showMoney();

 protected:
  void initUI() override;

 private:
  void showBowls();
  void tap(Bowl bowl);
  int usesLeft(Bowl bowl) const;
  void showTimes(Bowl bowl, const BowlOpened& opened);
  void floatUp(Bowl bowl, std::int64_t gained);

  Bowls bowls_;
  BowlNoteView note_;
};

}  // namespace client
