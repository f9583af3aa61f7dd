/*
 * Reads the scene tables and answers questions about a scene by its id or its asset. Both scene
 * tables go through ParseSceneXml into one dictionary of rows, and a row also adds an entry under
 * its asset. The reader of the plain scenes empties the dictionary first, so it has to run before
 * that of the battle scenes, or their rows are lost.
 */
#include "config/game/GameData.h"
#include "world/loading/GameSceneManager.h"

namespace game {

void GameData::LoadSceneComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  if (ConfigFile file(o); file.Empty(mSceneInfoDic)) ParseSceneXml(file.Document(), "scenes/scene");
}

void GameData::LoadSceneBattleComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // Adds to the rows already there instead of replacing them.
  if (ConfigFile file(o); file) ParseSceneXml(file.Document(), "scene_battles/scene_battle");
}

void GameData::LoadScenePartnerSceneComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mPartnerSceneInfo, "Object/Property", &GameDefine::PartnerSceneInfo::ID);
}

void GameData::ParseSceneXml(const TbXmlNode& doc, std::string_view nodeStr) {
  PATCHABLE(doc, nodeStr);
  for (const TbXmlNode* row : doc.ElementsAt(nodeStr)) {
    Own<GameDefine::SceneInfo> scene = ReadRow<GameDefine::SceneInfo>(*row);
    SetSceneNameDicData(scene->mId, row->GetStringValue("Resource"), row->GetStringValue("HighResource"));
    mSceneInfoDic.Store(scene->mId, scene, Repeated::Logged("GameData id exist, id : "));
  }
}

void GameData::SetSceneNameDicData(int id, const std::string& name, const std::string& highName) {
  PATCHABLE(id, name, highName);
  // The first row with an asset names it: if scenes 5 and 9 share one, the entry keeps id 5 and
  // the HighResource of that row.
  if (mSceneNameDic.contains(name)) return;
  Own<GameDefine::SceneNameInfo> names = Make<GameDefine::SceneNameInfo>();
  names->mId = id;
  names->mSceneName = name;
  names->mHighSceneName = highName;
  mSceneNameDic.Store(name, names);
}

GameDefine::SceneInfo* GameData::GetSceneInfo(int sceneId) {
  PATCHABLE(sceneId);
  return mSceneInfoDic.Find(sceneId);
}

Nullable<std::string> GameData::GetHighSceneName(const std::string& sceneName) {
  PATCHABLE(sceneName);
  return mSceneNameDic.Get(sceneName, &GameDefine::SceneNameInfo::mHighSceneName, "");
}

int GameData::GetSceneDataType() {
  PATCHABLE();
  return mSceneInfoDic.Get(GameSceneManager::Instance->SceneId, &GameDefine::SceneInfo::Type);
}

int64_t GameData::GetPartnerSceneBySceneId(int sceneId) {
  PATCHABLE(sceneId);
  // The 1 is for a scene without a row.
  return mSceneInfoDic.Get(sceneId, &GameDefine::SceneInfo::PartnerScene, 1);
}

uint8_t GameData::GetDisplayTypeById(int64_t id) {
  PATCHABLE(id);
  return mPartnerSceneInfo.Get(id, &GameDefine::PartnerSceneInfo::DisplayType);
}

}  // namespace game
