#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/game/SceneRows.h"
#include "config/texts/TextTable.h"
#include "engine/core/Nullable.h"

namespace game {

// The global table, whose values tune nearly every feature, and the tables of scenes.
class GameData : public IConfigData {
 public:
  IN_TIER(GameData, Base, 1);

  static inline TextTable mGameDataDic;
  static inline RowMap<int, GameDefine::SceneInfo> mSceneInfoDic;
  static inline RowMap<std::string, GameDefine::SceneNameInfo> mSceneNameDic;  // by the scene's asset
  static inline RowMap<int64_t, GameDefine::PartnerSceneInfo> mPartnerSceneInfo;

  void Init() override;
  void Clear() override;

  // The global table (GameData.cpp). Each reader parses its own values; an absent one is empty.
  static const std::string& GetGameData(const std::string& key);  // kAbsentText for an unknown key
  void LoadGameDataComplete(const Own<Object>& o, const Value& obj);
#define TUNING_VALUE(type, name, key, initial, absent) READABLE static type name();
#include "config/game/GameData.def"

  // Six positions and rotations of the role creation, as 18 numbers separated by ",".
  static std::optional<std::string> GetCreateRolePR(int job);
  // Where the targets of the shuriken practice stand.
  static const std::vector<Vector2>& GetPositions();
  // Whether the NPC bears the role's name in its own.
  static bool HasModifyNameByID(int64_t npcID);

  // The scenes (GameDataScenes.cpp).
  static void LoadSceneComplete(const Own<Object>& o, const Value& obj);
  static void LoadSceneBattleComplete(const Own<Object>& o, const Value& obj);
  static void LoadScenePartnerSceneComplete(const Own<Object>& o, const Value& obj);
  static void ParseSceneXml(const TbXmlNode& doc, std::string_view nodeStr);
  static void SetSceneNameDicData(int id, const std::string& name, const std::string& highName);

  static GameDefine::SceneInfo* GetSceneInfo(int sceneId);
  static Nullable<std::string> GetHighSceneName(const std::string& sceneName);  // empty without a row
  static int GetSceneDataType();                                                // of the current scene
  static int64_t GetPartnerSceneBySceneId(int sceneId);
  static uint8_t GetDisplayTypeById(int64_t id);

 private:
  OPEN_TO_SCRIPTS;

#define TUNING_VALUE(type, name, key, initial, absent) static inline type m##name = initial;
#include "config/game/GameData.def"

  static inline std::unordered_map<int64_t, uint8_t> mModifyNames;
  // These two keep what they were first filled with.
  static inline std::unordered_map<int, Nullable<std::string>> mCreateRolePR;
  static inline Nullable<std::vector<Vector2>> ShurikenPosition;
};

}  // namespace game
