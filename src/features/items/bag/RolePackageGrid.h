#pragma once

#include "ui/lists/slots/CSCustomGrid.h"
#include "ui/lists/slots/CSCustomGridItem.h"

namespace game {

// A grid of the bag's items without scripts, and its cell; both are for patches to fill.
class RolePackageGrid : public CSCustomGrid {};

class PackageGridItem : public CSCustomGridItemEx {
 public:
  void InitComponents() override;
  void AddEvent() override;
  void RemoveEvent() override;
  void Release() override;
  void UpdateData() override;
};

}  // namespace game
