/*
 * Writes a baked navigation mesh as bytes and reads it back, checking the numbers before the mesh
 * is handed out. Both directions go through VisitLists and so share one order; the area names
 * follow until the bytes end. Values are copied as they lie in memory, so writer and reader must
 * agree on byte order and struct layout. Read checks the lengths of the lists before it calls
 * CheckPolygon, which uses a polygon's number as an index into other lists.
 */
#include "engine/navigation/BakedNavigation.h"

#include "engine/core/Error.h"

namespace engine {

namespace {

// After this mark come the measures and then the lists, each as its length in 32 bits and its elements.
constexpr std::string_view kNavigationMark = "NAVIGATION1\n";

// This order is the format: after a change, bytes written earlier would still carry the right mark
// but be misread.
template <class Baked, class Visit>
void VisitLists(Baked& baked, Visit visit) {
  visit(baked.corners);
  visit(baked.polygons);
  visit(baked.areas);
  visit(baked.details);
  visit(baked.detailPoints);
  visit(baked.detailTriangles);
}

void Expect(bool isSound, const char* what) {
  if (!isSound) throw Error("damaged navigation mesh: {}", what);
}

// A coordinate that is NaN fails too, as every comparison with it is false.
bool IsInWorld(const Vector3& point) {
  constexpr float kFarthest = 1e5f;
  return glm::all(glm::lessThan(glm::abs(point), Vector3(kFarthest)));
}

void CheckMeasures(const BakedNavigation::Measures& measures) {
  auto isBetween = [](float value, float least, float most) { return value >= least && value <= most; };
  Expect(IsInWorld(measures.min) && IsInWorld(measures.max) &&
             glm::all(glm::lessThan(measures.min + 0.01f, measures.max)),
         "its bounds");
  Expect(isBetween(measures.cellSize, 0.01f, 10) && isBetween(measures.cellHeight, 0.01f, 10), "its cells");
  for (float measure : {measures.agentRadius, measures.agentHeight, measures.agentClimb})
    Expect(isBetween(measure, 0, 100), "its agent");
}

void CheckPolygon(const BakedNavigation& baked, size_t index) {
  const BakedNavigation::Polygon& polygon = baked.polygons[index];
  // Corners end at the first kNone: {4, 7, 9, kNone, kNone, kNone} has 3, and a full array has 6.
  size_t count = std::ranges::find(polygon.corners, BakedNavigation::kNone) - polygon.corners.begin();
  Expect(count >= 3 && baked.areas[index] < baked.areaNames.size(), "a polygon");
  for (size_t i = 0; i < count; ++i) {
    Expect(polygon.corners[i] < baked.corners.size(), "a polygon's corner");
    Expect(polygon.neighbours[i] == BakedNavigation::kNone || polygon.neighbours[i] < baked.polygons.size(),
           "a polygon's neighbour");
  }

  const BakedNavigation::Detail& detail = baked.details[index];
  // The sums are made in 64 bits, because a first point of 0xffffffff plus 3 points would wrap
  // round to 2 and pass.
  Expect(detail.points >= count && detail.points <= UINT8_MAX && detail.triangles <= UINT8_MAX &&
             uint64_t(detail.firstPoint) + detail.points <= baked.detailPoints.size() &&
             uint64_t(detail.firstTriangle) + detail.triangles <= baked.detailTriangles.size(),
         "a polygon's heights");
  bool hasOuterEdge = false;
  for (const auto& triangle :
       std::span(baked.detailTriangles).subspan(detail.firstTriangle, detail.triangles)) {
    Expect(std::ranges::max(triangle.points) < detail.points, "a triangle's corner");
    // The low bit of each edge's pair counts: 0b000100 marks the second edge, 0b000010 marks none.
    // A polygon without triangles fails below as well.
    hasOuterEdge |= triangle.outerEdges & 0b010101;
  }
  Expect(hasOuterEdge, "a polygon's outline");
}

}  // namespace

std::string BakedNavigation::Write() const {
  std::string bytes(kNavigationMark);
  auto put = [&](const auto* data, size_t count) {
    bytes.append(reinterpret_cast<const char*>(data), count * sizeof(*data));
  };
  auto putList = [&](const auto& list) {
    uint32_t count = uint32_t(list.size());
    put(&count, 1);
    put(list.data(), count);
  };
  put(&measures, 1);
  VisitLists(*this, putList);
  for (const std::string& name : areaNames) putList(name);
  return bytes;
}

BakedNavigation BakedNavigation::Read(std::string_view bytes) {
  Expect(bytes.starts_with(kNavigationMark), "it isn't baked");
  bytes.remove_prefix(kNavigationMark.size());
  auto take = [&](auto* data, size_t count) {
    size_t size = count * sizeof(*data);
    Expect(size <= bytes.size(), "it ends too early");
    bytes.copy(reinterpret_cast<char*>(data), size);
    bytes.remove_prefix(size);
  };
  auto takeList = [&](auto& list) {
    uint32_t count;
    take(&count, 1);
    // Checked before the list grows, so that a damaged length can't ask for gigabytes. Dividing
    // avoids an overflow of the product.
    Expect(count <= bytes.size() / sizeof(list[0]), "it ends too early");
    list.resize(count);
    take(list.data(), count);
  };
  BakedNavigation baked;
  take(&baked.measures, 1);
  VisitLists(baked, takeList);
  while (!bytes.empty() && baked.areaNames.size() < kMostAreas) takeList(baked.areaNames.emplace_back());

  CheckMeasures(baked.measures);
  constexpr size_t kMostPolygons = 0x7fff;  // Detour uses the top bit of a neighbour's number
  size_t count = baked.polygons.size();
  // Bytes are left over when there are more than kMostAreas names. Fewer than kNone corners means
  // that no corner's number can be mistaken for kNone.
  Expect(bytes.empty() && count > 0 && count <= kMostPolygons && baked.corners.size() < kNone &&
             baked.areas.size() == count && baked.details.size() == count,
         "the lengths of its lists");
  Expect(std::ranges::all_of(baked.detailPoints, IsInWorld), "a point");
  for (size_t i = 0; i < count; ++i) CheckPolygon(baked, i);
  return baked;
}

}  // namespace engine
