/*
 * Loads the table of looks for new roles and answers queries by job and sex. Init requests the
 * file, LoadConfigComplete merges its rows into mConfigDic under their create_role number, and the
 * getters turn job and sex into that number with IdOf.
 */
#include "features/character/CreateRoleData.h"

#include "app/tools/GameTools.h"

namespace game {

int ReadDifficulty(std::string text) {
  // Without a current element there is no text to parse, as when a row isn't made from a file.
  return Column::Element() ? GameTools::IntParse(text) : 0;
}

static int IdOf(int job, int sex) {
  // The numbers are joined as text, not added: job 2 and sex 1 give 21.
  return GameTools::IntParse(GameTools::StringBuilder({job, sex}));
}

void CreateRoleData::Init() {
  PATCHABLE();
  if (createRoleDataLoaded) return;
  // The rows aren't there until LoadConfigComplete has run, so callers check DataLoaded first.
  LoadConfigs({{"create_role", LoadConfigComplete, Versions::Channel}});
}

bool CreateRoleData::DataLoaded() {
  PATCHABLE();
  return createRoleDataLoaded;
}

void CreateRoleData::LoadConfigComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Mark(createRoleDataLoaded)
      .Merge(mConfigDic, "create_roles/create_role", &CreateRoleItem::create_role);
}

CreateRoleItem* CreateRoleData::GetItemByID(int id) {
  PATCHABLE(id);
  return mConfigDic.Find(id);
}

Nullable<std::string> CreateRoleData::GetPlayerHeadIcon(int job, int sex) {
  PATCHABLE(job, sex);
  // The empty text is the fallback when no row has this id.
  return mConfigDic.Get(IdOf(job, sex), &CreateRoleItem::HeadIcon, "");
}

Nullable<std::string> CreateRoleData::GetPlayerHalfBodyIcon(int job, int sex) {
  PATCHABLE(job, sex);
  return mConfigDic.Get(IdOf(job, sex), &CreateRoleItem::Photo, "");
}

Nullable<std::string> CreateRoleData::GetPlayerModel(int job, int sex) {
  PATCHABLE(job, sex);
  return mConfigDic.Get(IdOf(job, sex), &CreateRoleItem::Model, "");
}

Nullable<std::string> CreateRoleData::GetSpecialSqureIcon(int job, int sex) {
  PATCHABLE(job, sex);
  return mConfigDic.Get(IdOf(job, sex), &CreateRoleItem::SpecialSquareIcon, "");
}

int CreateRoleData::GetPlayerSkillID(int job, int sex) {
  PATCHABLE(job, sex);
  return mConfigDic.Get(IdOf(job, sex), &CreateRoleItem::Substitute);
}

}  // namespace game
