#pragma once

#include <unordered_map>

#include "world/paths/search/Point.h"

namespace game {

// Lists of nodes, and maps of them by point index. Null nodes in a list are skipped.
class ListHelper {
 public:
  using List = std::vector<Own<Point>>;
  using Map = std::unordered_map<uint32_t, Own<Point>>;

  static bool TryAdd(Map& dictionary, const Own<Point>& point,
                     int dataHeight);  // false when its cell is there
  static bool Contains(const Map& dictionary, const Point* point, int dataHeight);
  static bool Contains(const Map& dictionary, int x, int z, int dataHeight);
  static bool Exists(const List& list, const Point* point);
  static bool Exists(const List& list, int x, int z);
  static List MinPoint(const List& list);  // sorted by F; equal ones keep their order
  static void Add(List& list, int x, int z);
  static Own<Point> Get(const List& list, const Point* point);
  static void Remove(List& list, int x, int z);
  static Own<Point> GetPathPoint(const List& list);
};

}  // namespace game
