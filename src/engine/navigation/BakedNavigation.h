#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Markers.h"
#include "engine/core/math/Math.h"

namespace engine {

// A navigation mesh as tools/navigation bakes it and the client reads it: Recast's polygons, and the
// triangles that give their heights. Detour's own form isn't stored, because Detour believes every byte of
// it.
struct HIDDEN BakedNavigation {
  static constexpr int kMostCorners = 6;
  static constexpr size_t kMostAreas = 16;
  static constexpr uint16_t kNone = 0xffff;

  struct Measures {
    Vector3 min, max;
    float cellSize, cellHeight;
    float agentRadius, agentHeight, agentClimb;
  };
  struct Polygon {
    std::array<uint16_t, kMostCorners> corners;     // filled up with kNone
    std::array<uint16_t, kMostCorners> neighbours;  // beyond the edge that begins at each corner
  };
  // The part of the two lists below that belongs to a polygon. Its points begin with the polygon's corners.
  struct Detail {
    uint32_t firstPoint, points, firstTriangle, triangles;
  };
  struct Triangle {
    std::array<uint8_t, 3> points;
    uint8_t outerEdges;  // two bits for each
  };

  Measures measures{};
  std::vector<std::string> areaNames;
  std::vector<std::array<uint16_t, 3>> corners;  // in cells from `min`
  std::vector<Polygon> polygons;
  std::vector<uint8_t> areas;   // for each polygon
  std::vector<Detail> details;  // for each polygon
  std::vector<Vector3> detailPoints;
  std::vector<Triangle> detailTriangles;

  std::string Write() const;
  // Raises an Error unless every number in it is in range.
  static BakedNavigation Read(std::string_view bytes);
};

}  // namespace engine
