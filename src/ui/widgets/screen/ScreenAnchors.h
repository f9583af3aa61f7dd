#pragma once

#include "app/events/Subscriptions.h"
#include "engine/scene/Component.h"
#include "ui/widgets/screen/SDEFINE.h"

namespace engine {
class RectTransform;
}  // namespace engine

namespace game {

// Fits a rectangle at the screen's edge to the screen's shape and notch: when it is created, and whenever the
// notch option is set.
class ScreenAnchor : public Component {
 public:
  Ref<RectTransform> rect;
  bool mOffset = false;     // keeps clear of the notch; only at the sides
  bool mScale = false;      // shrinks on screens wider than the standard one
  bool mBangScale = false;  // shrinks on narrow screens with a notch

  void OnCreated() override;
  virtual void OnUserSuitBangs(const Value& obj);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN virtual void Fit() = 0;

  HIDDEN Subscriptions mSubscriptions;
};

class SideAnchor : public ScreenAnchor {
 public:
  void Suit();
  void OnUserSuitBangs(const Value& obj) override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Fit() override;
  HIDDEN void Place();
  HIDDEN virtual int NotchOffset() const = 0;
};

class CentreAnchor : public ScreenAnchor {
 public:
  void Suit(RectTransform* rect, bool scale);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Fit() override;
};

// What templates use: left, centre or right, and top, centre or bottom.
class S_LT : public SideAnchor {
  HIDDEN int NotchOffset() const override { return Suitable::SDEFINE::LT_OFFSET; }
};
class S_LC : public SideAnchor {
  HIDDEN int NotchOffset() const override { return Suitable::SDEFINE::LC_OFFSET; }
};
class S_LB : public SideAnchor {
  HIDDEN int NotchOffset() const override { return Suitable::SDEFINE::LB_OFFSET; }
};
class S_RT : public SideAnchor {
  HIDDEN int NotchOffset() const override { return Suitable::SDEFINE::RT_OFFSET; }
};
class S_RC : public SideAnchor {
  HIDDEN int NotchOffset() const override { return Suitable::SDEFINE::RC_OFFSET; }
};
class S_RB : public SideAnchor {
  HIDDEN int NotchOffset() const override { return Suitable::SDEFINE::RB_OFFSET; }
};
class S_CT : public CentreAnchor {};
class S_CC : public CentreAnchor {};
class S_CB : public CentreAnchor {};

}  // namespace game
