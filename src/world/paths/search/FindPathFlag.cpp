/*
 * Keeps a graph of path points as cubes in the scene, one for a grid cell, with the links between
 * them, and draws the links as arches. Cubes and links are both stored by cell index, and a link
 * counts only while both its cubes exist. GetPathPointData turns the links into a graph and
 * SetPathPointData builds cubes and links from one. Init has to come before cubes are added, as
 * the cell size sets their scale and offset.
 */
#include "world/paths/search/FindPathFlag.h"

#include "engine/core/Lists.h"
#include "engine/core/Lookup.h"
#include "engine/core/Value.h"
#include "engine/core/math/Colors.h"
#include "engine/debug/DebugLines.h"
#include "engine/physics/Collider.h"
#include "engine/render/MeshRenderer.h"
#include "engine/scene/SceneObject.h"

namespace game {

// An arch over the straight line.
static void DrawLink(const Vector3& from, const Vector3& to, const Color& color) {
  constexpr int kPieces = 20;
  constexpr float kArch = 0.1f;
  Vector3 along = to - from;
  // A link without length has no direction, and Normalized would divide by zero.
  if (along == Vector3(0)) return;
  // The double cross product is the part of the up direction that is at right angles to the link,
  // so the arch stands upright on a slope too. A link 20 long gets its control points lifted by 2.
  Vector3 lift = Normalized(glm::cross(along, glm::cross(kUp, along))) * kArch * glm::length(along);
  Vector3 at = from;
  for (int piece = 1; piece <= kPieces; ++piece) {
    Vector3 next = FindPathFlag::CubicBezier(from, from + lift, to + lift, to, float(piece) / kPieces);
    // The exchange hands over the old point and moves `at` on, so each piece starts where the last
    // one ended.
    DebugLines::Draw(std::exchange(at, next), next, color);
  }
}

void FindPathFlag::OnCreated() {
  PATCHABLE(this);
  constexpr const char* kParent = "FindPathFlag";
  // Clearing comes first, because it destroys the parent held so far; the search by name must not
  // run before that.
  Clear();
  parentObj = SceneObject::Find(kParent);
  if (!parentObj) parentObj = &SceneObject::Create(kParent);
}

void FindPathFlag::Init(int width, int height, float gridSize) {
  PATCHABLE(this, width, height, gridSize);
  mDataWidth = width;
  mDataHeight = height;
  mGridSize = gridSize;
}

void FindPathFlag::Clear() {
  PATCHABLE(this);
  // The map is emptied before the cubes are destroyed, so nothing that runs meanwhile finds a cube
  // that is already gone.
  for (const auto& [index, marker] : std::exchange(AllPathPointFlag, {}))
    if (marker) marker->DestroyNow();
  if (Ref<SceneObject> parent = std::exchange(parentObj, nullptr)) parent->DestroyNow();
  FindPathFlagDic.clear();
}

uint32_t FindPathFlag::GetIndexByPoint(const Vector3& worldPosition) const {
  PATCHABLE(this, worldPosition);
  return Grid().IndexOf(Grid().CellAt(worldPosition));
}

uint32_t FindPathFlag::GetIndexByPoint(int row, int col) const {
  PATCHABLE(this, row, col);
  return Grid().IndexOf({row, col});
}

void FindPathFlag::GetPointByIndex(uint32_t index, int& row, int& col) const {
  PATCHABLE(this, index, row, col);
  Cell cell = Grid().OfIndex(index);
  row = cell.x;
  col = cell.z;
}

bool FindPathFlag::IsExceedIndex(int row, int col) const {
  PATCHABLE(this, row, col);
  return !Grid().Contains({row, col});
}

SceneObject* FindPathFlag::Marker(uint32_t index) const {
  // Null both for an index that has no entry and for an entry whose reference is empty, so callers
  // need just one test.
  const Ref<SceneObject>* marker = Lookup(AllPathPointFlag, index);
  return marker ? marker->Get() : nullptr;
}

void FindPathFlag::AddOrRemovePathPointFlag(bool isAddFlag, const Vector3& worldPosition, bool bClick) {
  PATCHABLE(this, isAddFlag, worldPosition, bClick);
  // Positions in the same cell share an index. Adding a second cube there does nothing, nor does
  // removing one where there is none.
  uint32_t index = GetIndexByPoint(worldPosition);
  SceneObject* marker = Marker(index);
  if (marker && !isAddFlag) {
    marker->DestroyNow();
    AllPathPointFlag.erase(index);
    // This drops the links that start here. Those that lead here stay in the other lists, and
    // count again if a cube returns to the cell.
    FindPathFlagDic.erase(index);
  } else if (!marker && isAddFlag) {
    std::string name = Value(worldPosition.x).ToText() + "_" + Value(worldPosition.z).ToText();
    SceneObject& cube = SceneObject::Create(name, parentObj ? &parentObj->GetTransform() : nullptr);
    cube.Add<Shape>();
    cube.Add<BoxCollider>();
    // Without `bClick` the position is taken for a cell's corner and moved by half a cell to the
    // middle: with a cell size of 2, the corner at x 4 and z 6 puts the cube at 5 and 7. With it
    // the position is used as given.
    cube.GetTransform().SetPosition(worldPosition + Vector3(1, 0, 1) * (bClick ? 0 : mGridSize / 2));
    cube.GetTransform().SetLocalScale({mGridSize, 1, mGridSize});
    AllPathPointFlag[index] = &cube;
  }
}

bool FindPathFlag::SetLinkPointToPoint(const Vector3& startPos, const Vector3& endPos) {
  PATCHABLE(this, startPos, endPos);
  // The moving link ends here, whether or not the new link is accepted below.
  isDrawMoveLink = false;
  mMovePos = mStartPos = Vector3(0);
  return SetLinkPointToPoint(GetIndexByPoint(startPos), GetIndexByPoint(endPos));
}

bool FindPathFlag::SetLinkPointToPoint(uint32_t startIndex, uint32_t endIndex) {
  PATCHABLE(this, startIndex, endIndex);
  if (!Marker(startIndex) || !Marker(endIndex)) return false;
  // Stored under the start only; GetPathPointData adds the way back.
  AddOnce(FindPathFlagDic[startIndex], endIndex);
  return true;
}

void FindPathFlag::SetDrawMoveLink(const Vector3& startPos, const Vector3& endPos, bool isDraw) {
  PATCHABLE(this, startPos, endPos, isDraw);
  isDrawMoveLink = isDraw && Marker(GetIndexByPoint(startPos));
  // True only while the free end is over a cube as well, that is, when SetLinkPointToPoint would
  // accept the pair.
  isSel = isDrawMoveLink && Marker(GetIndexByPoint(endPos));
  if (!isDrawMoveLink) return;
  mStartPos = startPos;
  mMovePos = endPos;
}

// Links to a cube that has been removed stay in their lists, and are skipped here.
template <class Visit>
void FindPathFlag::EachLink(Visit visit) const {
  for (const auto& [start, ends] : FindPathFlagDic)
    for (uint32_t end : ends)
      if (Marker(start) && Marker(end)) visit(start, end);
}

std::optional<FindPathFlag::Graph> FindPathFlag::GetPathPointData() const {
  PATCHABLE(this);
  Graph graph;
  auto record = [&](uint32_t from, uint32_t to) {
    Own<PathPointData>& point = graph[from];
    // The list is emptied when the point is made, so that it holds recorded links and nothing
    // else.
    if (!point) (point = Make<PathPointData>())->CurPointToPointIndexList.clear();
    AddOnce(point->CurPointToPointIndexList, to);
  };
  EachLink([&](uint32_t start, uint32_t end) {
    // Each link is recorded both ways: 3 to 7 gives 7 under 3, and 3 under 7. If 7 to 3 is stored
    // too, AddOnce keeps the lists the same.
    record(start, end);
    record(end, start);
  });
  // A cube without links never enters the graph, so it is lost when the graph is loaded again;
  // with no links at all there is no graph.
  return graph.empty() ? std::nullopt : std::optional(graph);
}

void FindPathFlag::SetPathPointData(const std::optional<Graph>& pathPointDataDic,
                                    const FloatCells* arrHeightData) {
  PATCHABLE(this, pathPointDataDic, arrHeightData);
  if (!pathPointDataDic || !arrHeightData) return;
  for (const auto& [index, point] : *pathPointDataDic) {
    Cell cell;
    GetPointByIndex(index, cell.x, cell.z);
    Vector3 entry(cell.x, arrHeightData->Get(cell.x, cell.z), cell.z);
    // Rounding can put a corner into the cell before; the centre gives the same cube.
    bool cornerHolds = Grid().CellAt(Grid().Corner(entry)) == cell;
    // The centre goes in with `bClick` set, since adding half a cell to it would put the cube on
    // the far corner.
    AddOrRemovePathPointFlag(true, cornerHolds ? Grid().Corner(entry) : Grid().Centre(entry), !cornerHolds);
  }
  // A second pass, because a link is refused until both of its cubes exist.
  for (const auto& [index, point] : *pathPointDataDic) {
    if (!point) continue;
    for (uint32_t linked : point->CurPointToPointIndexList) SetLinkPointToPoint(index, linked);
  }
}

bool FindPathFlag::IsValidForWalk(const Vector3& srcPos, const Vector3& dstPos, Vector3& canToPos,
                                  float canMoveHeight, int collisionSize, float modelHeight,
                                  bool doDynamicCollision) {
  PATCHABLE(this, srcPos, dstPos, canToPos, canMoveHeight, collisionSize, modelHeight, doDynamicCollision);
  Cell from = Grid().CellAt(srcPos), to = Grid().CellAt(dstPos);
  std::tie(srcX, srcZ, dstX, dstZ) = std::tie(from.x, from.z, to.x, to.z);
  // Copied before canToPos is written, so the caller may pass one variable for both dstPos and
  // canToPos.
  Vector3 end = dstPos;
  canToPos = srcPos;
  if (IsExceedIndex(srcX, srcZ) || IsExceedIndex(dstX, dstZ)) return false;

  std::vector<Vector3> cells = GetTowPosAllIntersectGrid(srcX, srcPos.y, srcZ, dstX, end.y, dstZ);
  if (cells.empty()) return false;
  for (size_t i = 0; i < cells.size(); ++i) {
    const Vector3& cell = cells[i];
    if (i > 0 && cell.y - cells[i - 1].y > canMoveHeight) return false;
    if (!IsValidForWalk(int(cell.x), int(cell.z), cell.y, collisionSize, modelHeight, doDynamicCollision))
      return false;
    if (i > 0) canToPos = cell;
  }
  canToPos = end;
  return true;
}

bool FindPathFlag::IsValidForWalk(int x, int z, float y, int collisionSize, float modelHeight,
                                  bool doDynamicCollision) const {
  PATCHABLE(this, x, z, y, collisionSize, modelHeight, doDynamicCollision);
  return false;
}

std::vector<Vector3> FindPathFlag::GetTowPosAllIntersectGrid(int x0, float y0, int z0, int x1, float y1,
                                                             int z1) const {
  PATCHABLE(this, x0, y0, z0, x1, y1, z1);
  return CellGrid::Line({x0, z0}, y0, {x1, z1}, y1);
}

Vector3 FindPathFlag::CubicBezier(const Vector3& p0, const Vector3& p1, const Vector3& p2, const Vector3& p3,
                                  float t) {
  PATCHABLE(p0, p1, p2, p3, t);
  // Values outside 0 to 1 give the end points instead of running past them. At 0.5 the weights are
  // 1/8, 3/8, 3/8 and 1/8, so DrawLink's arch, with both middle points lifted, rises to three
  // quarters of the lift.
  t = std::clamp(t, 0.0f, 1.0f);
  float u = 1 - t;
  return u * u * u * p0 + 3 * u * u * t * p1 + 3 * u * t * t * p2 + t * t * t * p3;
}

void FindPathFlag::OnAfterFrame() {
  PATCHABLE(this);
  if (!DebugLines::shown) return;
  // While a link is being moved, the stored links take its colour too: black when its free end is
  // over a cube, red when not.
  Color color = !isDrawMoveLink ? kWhite : isSel ? kBlack : Color{1, 0, 0, 1};
  if (isDrawMoveLink) DrawLink(mStartPos, mMovePos, color);
  EachLink([&](uint32_t start, uint32_t end) {
    // EachLink has checked both cubes, so neither is null here. The positions are read afresh, so
    // an arch follows a cube that has been moved.
    DrawLink(Marker(start)->GetTransform().Position(), Marker(end)->GetTransform().Position(), color);
  });
}

}  // namespace game
