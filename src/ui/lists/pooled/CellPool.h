#pragma once

#include <vector>
#include "engine/core/Error.h"
#include "engine/core/classes/TypeName.h"
#include "engine/scene/SceneObject.h"

namespace game {

// Steps that the lists and grids with a pool of cells share.

// The component Cell of a new copy of the template.
template <class Cell>
Cell& CopyCell(const Ref<SceneObject>& cellTemplate, Transform* parent = nullptr) {
  if (!cellTemplate->Get<Cell>())
    throw Error("the template {} has no {}", cellTemplate->Name(), TypeName<Cell>());
  return *SceneObject::Copy(*cellTemplate, parent).Get<Cell>();
}

// The cell that has been free for longest, unselected like a new one, else a new one.
template <class Cell>
Cell& TakeCell(std::vector<Ref<Cell>>& free, const Ref<SceneObject>& cellTemplate) {
  while (!free.empty()) {
    Cell* cell = free.front().Get();
    free.erase(free.begin());
    if (!cell) continue;
    if (cell->Select()) cell->SetSelect(false);
    return *cell;
  }
  return CopyCell<Cell>(cellTemplate);
}

template <class Cell>
void DestroyCells(std::vector<Ref<Cell>>& cells) {
  for (const Ref<Cell>& cell : std::exchange(cells, {}))
    if (cell) cell->GetSceneObject().Destroy();
}

// Calls visit(cell) for those that are left, while the visits may change the list.
template <class Cell, class Visit>
void EachCell(const std::vector<Ref<Cell>>& cells, Visit visit) {
  for (size_t i = 0; i < cells.size(); ++i)
    if (Cell* cell = cells[i].Get()) visit(*cell);
}

// The first of them that passes the test, which may change the list as well, and end the cell.
template <class Cell, class Test>
Cell* FirstCell(const std::vector<Ref<Cell>>& cells, Test test) {
  for (size_t i = 0; i < cells.size(); ++i) {
    Ref<Cell> cell = cells[i];
    if (cell && test(*cell)) return cell.Get();
  }
  return nullptr;
}

inline void ResetCellPlace(Component& cell) {
  cell.GetTransform().SetLocalPosition(Vector3(0));
  cell.GetTransform().SetLocalScale(Vector3(1));
}

}  // namespace game
