#pragma once

#include "client/events/HeroEvents.h"
#include "client/layer/View.h"

// The small dialogs around the nodes of advancement.
namespace client {

// A node that is still dark: what it will add, what it takes, and the two ways to light it.
class DarkNodeView : public View {
 public:
  DarkNodeView();
  void update(const HeroNode& node);

 protected:
  void initUI() override;

 private:
  void showMaterials();
  void lightFast();

  HeroNode node_;
};

// One that is lit: what it adds.
class LitNodeView : public View {
 public:
  LitNodeView();
  void update(const HeroNode& node);

 protected:
  void initUI() override;
};

// What it costs to light a node when ingots stand in for missing materials.
class QuickLightView : public View {
 public:
  QuickLightView();
  void update(const HeroNode& node);

 protected:
  void initUI() override;

 private:
  HeroNode node_;
};

// Which stages drop a material, and the way there.
class DropPlacesView : public View {
 public:
  DropPlacesView();
  void update(const ShowDropPlaces& material);

 protected:
  void initUI() override;
};

}  // namespace client
