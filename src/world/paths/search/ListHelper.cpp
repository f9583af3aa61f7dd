/*
 * Treats search nodes by the cell they stand for, not by which object they are. Lists are scanned
 * from the front, comparing X and Z, while maps are keyed by the number that KeyOf makes of a
 * cell, so calls on one map have to pass the same dataHeight throughout. A null node or argument
 * matches nothing.
 */
#include "world/paths/search/ListHelper.h"

#include "world/grid/CellGrid.h"

namespace game {

static uint32_t KeyOf(int x, int z, int dataHeight) {
  return CellGrid{.height = dataHeight}.IndexOf({x, z});
}

static auto FindCell(const ListHelper::List& list, int x, int z) {
  return std::ranges::find_if(list,
                              [&](const Own<Point>& node) { return node && node->X == x && node->Z == z; });
}

// A cell that is already there keeps its old node, since try_emplace leaves it alone. A null point
// also gives false.
bool ListHelper::TryAdd(Map& dictionary, const Own<Point>& point, int dataHeight) {
  PATCHABLE(dictionary, point, dataHeight);
  return point && dictionary.try_emplace(KeyOf(point->X, point->Z, dataHeight), point).second;
}

bool ListHelper::Contains(const Map& dictionary, const Point* point, int dataHeight) {
  PATCHABLE(dictionary, point, dataHeight);
  return point && dictionary.contains(KeyOf(point->X, point->Z, dataHeight));
}

bool ListHelper::Contains(const Map& dictionary, int x, int z, int dataHeight) {
  PATCHABLE(dictionary, x, z, dataHeight);
  return dictionary.contains(KeyOf(x, z, dataHeight));
}

bool ListHelper::Exists(const List& list, const Point* point) {
  PATCHABLE(list, point);
  return point && FindCell(list, point->X, point->Z) != list.end();
}

bool ListHelper::Exists(const List& list, int x, int z) {
  PATCHABLE(list, x, z);
  return FindCell(list, x, z) != list.end();
}

ListHelper::List ListHelper::MinPoint(const List& list) {
  PATCHABLE(list);
  List sorted = list;
  // Nulls have to go first, because the sort reads F through each node.
  std::erase(sorted, nullptr);
  std::ranges::stable_sort(sorted, {}, [](const Own<Point>& node) { return node->F; });
  return sorted;
}

void ListHelper::Add(List& list, int x, int z) {
  PATCHABLE(list, x, z);
  list.push_back(PointPool::At(x, z));
}

Own<Point> ListHelper::Get(const List& list, const Point* point) {
  PATCHABLE(list, point);
  auto found = point ? FindCell(list, point->X, point->Z) : list.end();
  return found == list.end() ? nullptr : *found;
}

// Takes out the first match only, so a second node for that cell would stay. The node isn't given
// back to the pool.
void ListHelper::Remove(List& list, int x, int z) {
  PATCHABLE(list, x, z);
  if (auto found = FindCell(list, x, z); found != list.end()) list.erase(found);
}

Own<Point> ListHelper::GetPathPoint(const List& list) {
  PATCHABLE(list);
  auto found = std::ranges::find_if(list, [](const Own<Point>& node) { return node && node->IsPathPoint(); });
  return found == list.end() ? nullptr : *found;
}

}  // namespace game
