#pragma once

namespace engine {
class RectTransform;
}

namespace game::Suitable {

// The screen for which the panels are laid out, and how far their anchors keep from a notch.
struct SDEFINE {
  static inline int LT_OFFSET = 50, LC_OFFSET = 50, LB_OFFSET = 50;
  static inline int CT_OFFSET = 0, CB_OFFSET = 0;
  static inline int RT_OFFSET = -50, RC_OFFSET = -50, RB_OFFSET = -50;
  static inline float mStandRate = 1.78f;
  static inline int mStandWidth = 1334;
  static inline int mStandHeight = 750;

  // Puts the rectangle `offset` beside its anchor; with `scale` it shrinks on wider screens.
  static void Suit(engine::RectTransform* rect, bool scale, int offset);
  static void InitOffset(int offset);  // anchors take it when they next fit themselves
};

}  // namespace game::Suitable
