#pragma once

namespace game {

class HUD;

// Orders labels as they are drawn: the one farther from the camera first.
class HUDSort : public Object {
 public:
  int Compare(HUD& x, HUD& y) const;
};

}  // namespace game
