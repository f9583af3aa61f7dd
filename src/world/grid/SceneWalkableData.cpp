/*
 * Turns an authored grid description into a SceneWalkableData asset. The format's maker builds a
 * WalkableReader, whose constructor does all the work: it lays out an unusable ground, paints the
 * layers in their authored order, adds the path points and finally flattens the collected maps
 * into pairs of lists. WalkableDataManager later joins those pairs again by point index. The order
 * matters, because path points only add a bit to markers that the layers assign.
 */
#include "world/grid/SceneWalkableData.h"

#include "engine/assets/AssetFormat.h"
#include "world/grid/AuthoredGrid.h"

namespace game {

namespace {

class WalkableReader {
 public:
  explicit WalkableReader(const AuthoredElement& root) : mGrid(root) {
    mGrid.GiveMeasures(*data);
    data->MainWalkDataList.clear();
    for (int x = 0; x < mGrid.cells.width; ++x) {
      MainWalkDataOneLine& line = *data->MainWalkDataList.emplace_back(Make<MainWalkDataOneLine>());
      // Until a Ground element covers it, a cell is blocked for any mover with a size bit, lies at
      // the invalid height and has a space of 0.
      line.WalkMarkerLineList.assign(mGrid.cells.height, PointWalkableData::DEF_MARKER);
      line.FloorHeightLineList.assign(mGrid.cells.height, PointWalkableData::INVALID_HEIGHT);
      line.SpaceHeightLineList.resize(mGrid.cells.height);
    }
    std::vector<AuthoredElement> pathPoints;
    for (const AuthoredElement& child : root.Children()) {
      if (child.Name() == "PathPoint") {
        // Held back until all layers are painted: a Ground assigns its marker whole and would wipe
        // out a path point's bit set before it.
        pathPoints.push_back(child);
      } else if (child.Name() == "Ground" || child.Name() == "Floor") {
        ReadLayer(child);
      } else {
        child.Fail("it is none of Ground, Floor and PathPoint");
      }
    }
    ReadPathPoints(pathPoints);
    Unzip(mFloors, data->PointWalkDataIndexList, data->WalkableDataList);
    Unzip(mPathPoints, data->PathPointIndexList, data->FindPathPointList);
  }

  const Own<SceneWalkableData> data = Make<SceneWalkableData>();

 private:
  // The map is walked in key order, so the indices come out ascending and unique, and entry i of
  // one list belongs to entry i of the other.
  template <class Record>
  static void Unzip(const std::map<uint32_t, Record>& records, Nullable<std::vector<uint32_t>>& keys,
                    Nullable<std::vector<Record>>& values) {
    keys.clear();
    values.clear();
    for (const auto& [key, value] : records) {
      keys.push_back(key);
      values.push_back(value);
    }
  }

  // Does no bounds check; the cell must lie inside the grid.
  MainWalkDataOneLine& LineOf(Cell cell) { return *data->MainWalkDataList[cell.x]; }

  void ReadLayer(const AuthoredElement& element) {
    constexpr int kFloorCost = 64;  // a record of its own for each cell
    element.Allow({"from", "to", "marker", "height", "rise", "space"});
    auto marker = element.Get<uint8_t>("marker", 0);
    float height = element.Get("height", 0.0f), rise = element.Get("rise", 0.0f);
    float space = element.Get("space", PointWalkableData::DEF_SPACE);
    if (element.Name() == "Ground") {
      // Where Ground elements overlap, the later one replaces all three values. A slope comes from
      // the share: height 2 and rise 4 give 4 at a share of 0.5.
      mGrid.Paint(element, 1, [&](Cell cell, float share) {
        MainWalkDataOneLine& line = LineOf(cell);
        line.WalkMarkerLineList[cell.z] = marker;
        line.FloorHeightLineList[cell.z] = height + rise * share;
        line.SpaceHeightLineList[cell.z] = space;
      });
      return;
    }
    // Unlike Ground, an overlapping Floor adds a record on top of those the cell has. The lower
    // floor must therefore be authored first, as GetCurHeightToFloor searches the list from its
    // end.
    mGrid.Paint(element, kFloorCost, [&](Cell cell, float share) {
      Own<PointWalkableData>& floors = mFloors[mGrid.cells.IndexOf(cell)];
      if (!floors) floors = Make<PointWalkableData>();
      // MaxFloor counts the ground as well. With MaxFloor 3 two floors fit, and the third fails
      // because 2 + 1 reaches 3.
      if (floors->CurPointSumFloor() + 1 >= data->MaxFloor)
        element.Fail("a cell gets more floors than MaxFloor");
      floors->WalkMarker.push_back(marker);
      floors->FloorHeight.push_back(height + rise * share);
      floors->SpaceHeight.push_back(space);
    });
  }

  // A link is authored at one of its ends, and leads both ways.
  void ReadPathPoints(const std::vector<AuthoredElement>& elements) {
    std::map<std::string, uint32_t> named;
    for (const AuthoredElement& element : elements) {
      element.Allow({"name", "at", "links"});
      Vector2 at = element.Get("at", Vector2(0));
      // The second number of the pair is the world z, not a height.
      Cell cell = mGrid.cells.CellAt({at.x, 0, at.y});
      if (!mGrid.cells.Contains(cell)) element.Fail("at: it is outside the grid");
      LineOf(cell).WalkMarkerLineList[cell.z] |= PointWalkableData::PATH_POINT;
      // The name is entered before the links are read, and links find only names entered so far,
      // so a link belongs at the later of its two points. Points in the same cell share one index
      // and thus one list of links.
      uint32_t index = named[element.Get<std::string>("name", "")] = mGrid.cells.IndexOf(cell);
      std::vector<uint32_t>& links = LinksOf(index);
      for (const std::string& name : element.Get<std::vector<std::string>>("links", {})) {
        if (!named.contains(name)) element.Fail(fmt::format("links: no path point '{}' stands above", name));
        links.push_back(named[name]);
        LinksOf(named[name]).push_back(index);
      }
    }
  }

  // Creates the record on first use, so a point without links is still listed, with an empty list.
  std::vector<uint32_t>& LinksOf(uint32_t index) {
    Own<PathPointData>& point = mPathPoints[index];
    if (!point) (point = Make<PathPointData>())->CurPointToPointIndexList.clear();
    return point->CurPointToPointIndexList;
  }

  AuthoredGrid mGrid;
  std::map<uint32_t, Own<PointWalkableData>> mFloors;
  std::map<uint32_t, Own<PathPointData>> mPathPoints;
};

AssetFormat::Maker ReadWalkableData(std::string content, const std::string& origin) {
  // The text is parsed once, but each call of the maker runs a new reader and yields a separate
  // asset.
  return [root = AuthoredElement::Parse(content, origin)](const Own<AssetReferences>&) -> Own<Object> {
    return WalkableReader(root).data;
  };
}

const AssetFormat kWalkableFormat("SceneWalkableData", ReadWalkableData);

}  // namespace

void MainWalkDataOneLine::ClearData() {
  PATCHABLE(this);
  WalkMarkerLineList.Drop();
  FloorHeightLineList.Drop();
  SpaceHeightLineList.Drop();
}

void PathPointData::Clear() {
  PATCHABLE(this);
  CurPointToPointIndexList.Drop();
}

}  // namespace game
