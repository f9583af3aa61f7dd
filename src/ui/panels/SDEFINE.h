#pragma once

namespace game::Suitable {

// The screen for which the panels are laid out.
struct SDEFINE {
  static inline int mStandWidth = 1334;
  static inline int mStandHeight = 750;
};

}  // namespace game::Suitable
