/*
 * Reads the input as each of three asset formats in turn, gives the resulting object to all three
 * managers whatever its format, and queries them if they accept it. The managers are single
 * instances that outlast the input, so each round ends by destroying what they hold.
 */
#include "app/settings/GlobalData.h"
#include "engine/assets/AssetFormat.h"
#include "engine/assets/AssetReferences.h"
#include "world/grid/WalkableDataManager.h"
#include "world/paths/search/FindPath.h"
#include "world/streaming/SceneObjectManager.h"
#include "world/surface/DecDataManager.h"

// An authored grid or list of pieces: what is accepted is taken into use and asked from side to side.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t* data, size_t size) {
  using namespace game;
  GlobalData::isTrace = false;
  WalkableDataManager& grid = WalkableDataManager::Instance();
  for (const char* format : {"SceneWalkableData", "SceneDecData", "SceneObjectDataStruct"}) {
    try {
      Own<Object> asset = AssetFormat::Read(format, {reinterpret_cast<const char*>(data), size}, "")(nullptr);
      grid.Init(asset);
      DecDataManager::Instance().Init(asset);
      SceneObjectManager::Instance().Init(asset);
      // x takes the values -9, -3, 3 and 9. The first line runs from (-9, -9, -7) to (9, 3, 7), so
      // the start changes in height too.
      for (float x = -9; x < 10; x += 6) {
        Vector3 from(x, x, -7), to(-x, 3, 7), reached;
        DecDataManager::Instance().GetGridDec(from);
        grid.IsValidForFly(from, to, reached, 1, 1, false);
        grid.IsValidForCamera(from, to, 1, reached);
        grid.SetDynamicCollision(to, 1, false, -1);
        FindPath::RequestPathsOcc(from, to, false, 1, 1, 1);
      }
    } catch (const Error&) {
    }
    // Stands outside the try because an Error may come after one manager has taken the asset and
    // before the next has.
    grid.Destroy();
    DecDataManager::Instance().Destroy();
    SceneObjectManager::Instance().Destroy();
  }
  return 0;
}
