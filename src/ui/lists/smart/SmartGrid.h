#pragma once

#include "ui/lists/smart/FixedCellGrid.h"

namespace game {

// The older recycling grid of equal cells, which scripts still use. Its content grows as it is scrolled.
class SmartGrid : public FixedCellGrid {
 public:
  bool cullContent = false;  // deactivates the cells that are out of view

  void ForceUpdateData();                   // tells each cell its record again
  void UpdateRectsize(const Vector2& pos);  // sizes the content to reach a cell
  static int sortByName(const Transform& a, const Transform& b);

  void InitValue() override;
  void ResetChildPosition() override;
  void WrapContent() override;
  void OnFirstFrame() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN bool IsNearView(const Vector3& place, const ViewCorners& view) const;
};

}  // namespace game
