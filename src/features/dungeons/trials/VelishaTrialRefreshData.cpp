/*
 * Loads the levels of the trial and answers questions about their scene, power and validity. While
 * the rows are stored, the highest level id is noted too, for MaxID and as a fallback.
 */
#include "features/dungeons/trials/VelishaTrialRefreshData.h"

#include "config/ConfigFile.h"
#include "config/Repeated.h"

namespace game {

void VelishaTrialRefreshData::Init() {
  PATCHABLE(this);
  LoadConfig("velisha_trial_refresh", {this, &VelishaTrialRefreshData::LoadDataComplete});
}

void VelishaTrialRefreshData::Clear() {
  PATCHABLE(this);
  ClearWith(mVelishaTrialRefres);
}

void VelishaTrialRefreshData::LoadDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  auto add = [](const Own<VelishaTrialRefreshItem>& level) {
    maxLevel = std::max(maxLevel, level->id);
    // Ids are meant to be unique: a repeated one counts as a failure.
    mVelishaTrialRefres.Store(level->id, level, Repeated::kFails);
  };
  ConfigFile(o)
      .Each<VelishaTrialRefreshItem>("velisha_trial_refreshs/velisha_trial_refresh", add)
      .Mark(mLoaded);
}

VelishaTrialRefreshItem* VelishaTrialRefreshData::GetItem(uint8_t id) {
  PATCHABLE(id);
  return Loaded(mVelishaTrialRefres).Find(id);
}

uint8_t VelishaTrialRefreshData::GetSceneID(uint8_t id) {
  PATCHABLE(id);
  const VelishaTrialRefreshItem* level = GetItem(id);
  // GetItem comes first, so the table has been through Loaded before maxLevel is read. An id of 0
  // without a row gives 0, and any other unknown id gives maxLevel.
  return level ? level->scene : id ? maxLevel : 0;
}

int64_t VelishaTrialRefreshData::GetPower(int64_t id) {
  PATCHABLE(id);
  // The id is wider than the map's one-byte key, so the rows are compared instead. Otherwise 257
  // would be cut to 1 and find the wrong level.
  return FieldOr(FirstWhere(Loaded(mVelishaTrialRefres), &VelishaTrialRefreshItem::id, id),
                 &VelishaTrialRefreshItem::Power);
}

bool VelishaTrialRefreshData::ValidateID(uint8_t id) {
  PATCHABLE(id);
  return GetItem(id);
}

int VelishaTrialRefreshData::MaxID() {
  PATCHABLE();
  return Loaded(maxLevel);
}

}  // namespace game
