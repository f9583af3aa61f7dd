/*
 * Builds a scene's surface codes from an authored text. Reading parses the text and returns a
 * maker, which later fills a grid of rows from the root's Area elements.
 */
#include "world/surface/SceneDecData.h"

#include "engine/assets/AssetFormat.h"
#include "world/grid/AuthoredGrid.h"

namespace game {

static Own<Object> MakeSurfaceData(const AuthoredElement& root) {
  AuthoredGrid grid(root);
  Own<SceneDecData> data = Make<SceneDecData>();
  grid.GiveMeasures(*data);
  Nullable<std::vector<Own<DecData>>>& rows = data->DecDataList;
  rows.clear();
  // Each cell needs its place before painting, since the painter below writes by index.
  for (int x = 0; x < grid.cells.width; ++x)
    rows.emplace_back(Make<DecData>())->DecLineList.resize(grid.cells.height);
  for (const AuthoredElement& area : root.Children()) {
    if (area.Name() != "Area") area.Fail("it is no Area");
    area.Allow({"from", "to", "code"});
    auto code = area.Get<uint8_t>("code", 0);
    // Areas are painted in their authored order, so where two overlap the later code replaces the
    // earlier.
    grid.Paint(area, 1, [&](Cell cell, float) { rows[cell.x]->DecLineList[cell.z] = code; });
  }
  return data;
}

static AssetFormat::Maker ReadSurfaceData(std::string content, const std::string& origin) {
  return [root = AuthoredElement::Parse(content, origin)](const Own<AssetReferences>&) {
    return MakeSurfaceData(root);
  };
}

static const AssetFormat kSurfaceFormat("SceneDecData", ReadSurfaceData);

void DecData::ClearData() {
  PATCHABLE(this);
  DecLineList.Drop();
}

}  // namespace game
