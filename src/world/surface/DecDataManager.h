#pragma once

#include <vector>

#include "engine/core/math/Math.h"
#include "world/grid/CellArray.h"

namespace game {

class DecDataGrid;
class DecDataNone;

// What the ground is made of at a position, for the sounds and effects of steps.
class DecDataManager : public Object {
 public:
  // Any other code is plain ground.
  enum Surface : int { kSilent = -1, kPlain = 0, kWater = 2, kSand = 4, kGrass = 6, kCement = 8 };

  READABLE static DecDataManager& Instance();

  Own<ByteCells> DecMarker;

  void Init(const Own<Object>& decData);  // forgets the regions too: only those that come after it count
  void Destroy();
  void AddDecDataNone(DecDataNone* data);
  void AddDecDataGrid(DecDataGrid* data);
  int GetGridDec(const Vector3& worldPosition) const;

 private:
  OPEN_TO_SCRIPTS;

  bool ResolveDecData(const Own<Object>& decData);

  uint16_t mSceneWidth = 0, mSceneHeight = 0;
  float mGridSize = 0;
  uint16_t mDataWidth = 0, mDataHeight = 0;
  int mHalfDataWidth = 0, mHalfDataHeight = 0;
  std::vector<Ref<DecDataNone>> mDecDataNoneList;
  std::vector<Ref<DecDataGrid>> mDecDataGridList;
};

}  // namespace game
