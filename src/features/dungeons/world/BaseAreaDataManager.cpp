/*
 * Loads the table of base areas, in its channel version, and gives out its rows by id along with
 * their number. Init requests the file and the handler merges it into the shared map, which both
 * getters reach through Loaded.
 */
#include "features/dungeons/world/BaseAreaDataManager.h"

#include "config/ConfigFile.h"

namespace game {

void BaseAreaDataManager::Init() {
  PATCHABLE(this);
  LoadConfigs({{"base_area", {this, &BaseAreaDataManager::LoadBaseAreaDataComplete}, Versions::Channel}});
}

void BaseAreaDataManager::Clear() {
  PATCHABLE(this);
  ClearWith(mBaseAreaDic);
}

void BaseAreaDataManager::LoadBaseAreaDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Merge(mBaseAreaDic, "Object/Property", &BaseDataItemData::id).Mark(mLoaded);
}

BaseDataItemData* BaseAreaDataManager::GetBaseAreaDataById(int id) {
  PATCHABLE(id);
  return Loaded(mBaseAreaDic).Find(id);
}

int BaseAreaDataManager::GetDataCount() {
  PATCHABLE();
  return int(Loaded(mBaseAreaDic).size());
}

}  // namespace game
