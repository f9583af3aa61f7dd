/*
 * Loads the table of tower scenes and answers lookups by row id, activity or scene. Init asks for
 * the file, and LoadConfigComplete refills the shared map from it. The getters reach the map
 * through Loaded, not directly.
 */
#include "features/dungeons/towers/TowerData.h"

#include "config/ConfigFile.h"

namespace game {

void TowerData::Init() {
  PATCHABLE(this);
  LoadConfig("tower_scene", {this, &TowerData::LoadConfigComplete});
}

void TowerData::Clear() {
  PATCHABLE(this);
  ClearWith(mConfigDic);
}

void TowerData::LoadConfigComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mConfigDic, "tower_scenes/tower_scene", &TowerItem::ID).Mark(mLoaded);
}

TowerItem* TowerData::GetItemByID(int64_t id) {
  PATCHABLE(id);
  return Loaded(mConfigDic).Find(id);
}

TowerItem* TowerData::GetItemByActID(int actID) {
  PATCHABLE(actID);
  // ActID is not the key, so the rows are searched and the first match wins.
  return FirstWhere(Loaded(mConfigDic), &TowerItem::ActID, actID);
}

TowerItem* TowerData::GetItemBySceneID(int sceneID) {
  PATCHABLE(sceneID);
  return FirstWhere(Loaded(mConfigDic), &TowerItem::SceneID, sceneID);
}

}  // namespace game
