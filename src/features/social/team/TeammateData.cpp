/*
 * Fills three static tables from configuration files and searches them. Init pairs each file's
 * name with the handler that reloads its table, so the getters find rows only once those handlers
 * have run. Clear empties all three tables together.
 */
#include "features/social/team/TeammateData.h"

namespace game {

void TeammateData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"team_extra_reward", LoadTeamRewardDataComplete},
      {"comrade_upgrade_title_color_config", LoadComradeCostDataComplete},
      {"teammate_province_name", {this, &TeammateData::LoadTeammateDataComplete}},
  });
}

void TeammateData::Clear() {
  PATCHABLE(this);
  ClearWith(mTeammateList, mComradeCostDic, mTeamRewardDic);
}

void TeammateData::LoadTeamRewardDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mTeamRewardDic, "Object/Property", &TeamRewardDate::mId);
}

void TeammateData::LoadComradeCostDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mComradeCostDic, "Object/Property", &ComradeCost::id);
}

// Unlike the other two tables this one is a plain list, so no key is passed and a search by id
// walks through it.
void TeammateData::LoadTeammateDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mTeammateList, "teammate_province_names/teammate_province_name");
}

const std::vector<Own<TeammateProvenceData>>& TeammateData::GetDataList() {
  PATCHABLE();
  return mTeammateList;
}

TeammateProvenceData* TeammateData::GetItemDataById(const std::string& id) {
  PATCHABLE(id);
  return FirstWhere(mTeammateList, &TeammateProvenceData::id, id);
}

ComradeCost* TeammateData::GetUpCost(int colorType) {
  PATCHABLE(colorType);
  // The table is keyed by id, not by colour, so this is a scan; of several rows with one colour
  // the first found wins.
  return FirstWhere(mComradeCostDic, &ComradeCost::colorType, colorType);
}

}  // namespace game
