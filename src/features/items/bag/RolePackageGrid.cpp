/*
 * Each override only passes the call on to the base class, giving patches a hook for this cell
 * type alone while unpatched cells behave like the base.
 */
#include "features/items/bag/RolePackageGrid.h"

namespace game {

void PackageGridItem::InitComponents() {
  PATCHABLE(this);
  CSCustomGridItemEx::InitComponents();
}
void PackageGridItem::AddEvent() {
  PATCHABLE(this);
  CSCustomGridItemEx::AddEvent();
}
void PackageGridItem::RemoveEvent() {
  PATCHABLE(this);
  CSCustomGridItemEx::RemoveEvent();
}
void PackageGridItem::Release() {
  PATCHABLE(this);
  CSCustomGridItemEx::Release();
}
void PackageGridItem::UpdateData() {
  PATCHABLE(this);
  CSCustomGridItemEx::UpdateData();
}

}  // namespace game
