/*
 * Loads the "playertext" table into a map keyed by the ID column and looks up rows there; until
 * the load has completed there is nothing to find.
 */
#include "features/character/creation/PlayerTextData.h"

#include "config/ConfigFile.h"

namespace game {

void PlayerTextData::Init() {
  PATCHABLE(this);
  LoadConfig("playertext", LoadDataComplete);
}

void PlayerTextData::Clear() {
  PATCHABLE(this);
  ClearWith(mDataDic);
}

void PlayerTextData::LoadDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mDataDic, "playertexts/playertext", &PlayerTextItem::JobId);
}

PlayerTextItem* PlayerTextData::GetPlayTextItem(const std::string& id) {
  PATCHABLE(id);
  return mDataDic.Find(id);
}

}  // namespace game
