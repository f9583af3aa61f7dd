#pragma once

#include "config/RowMap.h"
#include "features/character/CreateRoleItem.h"

namespace game {

// What a new role can be. Without a row, the texts are empty and the skill is 0.
class CreateRoleData {
 public:
  static inline RowMap<int, CreateRoleItem> mConfigDic;

  static void Init();  // once in a run
  static bool DataLoaded();
  static void LoadConfigComplete(const Own<Object>& o, const Value& obj);

  static CreateRoleItem* GetItemByID(int id);
  static Nullable<std::string> GetPlayerHeadIcon(int job, int sex);
  static Nullable<std::string> GetPlayerHalfBodyIcon(int job, int sex);
  static Nullable<std::string> GetPlayerModel(int job, int sex);
  static Nullable<std::string> GetSpecialSqureIcon(int job, int sex);
  static int GetPlayerSkillID(int job, int sex);

 private:
  OPEN_TO_SCRIPTS;

  static inline bool createRoleDataLoaded = false;
};

}  // namespace game
