/*
 * Loads the costs of a revival into a static map by ID, then gives out single rows or their
 * number, both through Loaded.
 */
#include "features/dungeons/rewards/ReviveConsumeData.h"

#include "config/ConfigFile.h"
#include "config/Repeated.h"

namespace game {

void ReviveConsumeData::Init() {
  PATCHABLE(this);
  LoadConfigs(
      {{"relive_money", {this, &ReviveConsumeData::LoadReviveConSumeDataComplete}, Versions::Channel}});
}

void ReviveConsumeData::Clear() {
  PATCHABLE(this);
  ClearWith(ReviveConsumeDataDic);
}

void ReviveConsumeData::LoadReviveConSumeDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // A repeated ID is ignored, so the row that came first keeps its place.
  ConfigFile(o)
      .Merge(ReviveConsumeDataDic, "relive_moneys/relive_money", &ReviveConSumeConfig::ID, Repeated::kIgnored)
      .Mark(mLoaded);
}

int ReviveConsumeData::GetReviveDefineCount() {
  PATCHABLE();
  // Counts the rows stored, which equals the highest ID only if IDs run from 1 without gaps.
  return int(Loaded(ReviveConsumeDataDic).size());
}

ReviveConSumeConfig* ReviveConsumeData::GetReviveConSumeData(int Id) {
  PATCHABLE(Id);
  return Loaded(ReviveConsumeDataDic).Find(Id);
}

}  // namespace game
