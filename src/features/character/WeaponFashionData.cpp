/*
 * Keeps the looks of weapons by id and by job, and splits their model and bone texts on first use.
 * Loading can meet an id again: the later row then updates the known look, takes over what was
 * already split, and leaves the job lists alone. Clear resets the flag and both containers
 * together.
 */
#include "features/character/WeaponFashionData.h"

#include "engine/core/text/Text.h"

namespace game {

const std::vector<std::string>* FashionWeaponItem::GetModelIDs() {
  PATCHABLE(this);
  // The flag is set before the split, so the text is split once and a later change to ModelID does
  // not reach mModels. An empty text leaves the flag down, so a text set afterwards is still
  // split.
  if (!ModelID.empty() && !std::exchange(bModelIDParse, true))
    mModels = ReadDelimited<decltype(mModels)>(ModelID, ",");
  return mModels.OrNull();
}

const std::vector<std::string>* FashionWeaponItem::GetPaths() {
  PATCHABLE(this);
  if (!path.empty() && !std::exchange(bPathParse, true)) {
    // The replacement works on a copy, so path itself keeps its spaces as loaded.
    std::string plain = path;
    ReplaceAll(plain, "\u00A0", " ");  // no bone has a no-break space in its name
    mPaths = ReadDelimited<decltype(mPaths)>(plain, ",");
  }
  return mPaths.OrNull();
}

// Lists and flags must travel together: a list without its flag would be split again, and a flag
// without its list would leave the getter with null for good.
void FashionWeaponItem::KeepParsed(const FashionWeaponItem& earlier) {
  mModels = earlier.mModels;
  mPaths = earlier.mPaths;
  bModelIDParse = earlier.bModelIDParse;
  bPathParse = earlier.bPathParse;
}

void WeaponFashionData::Init() {
  PATCHABLE();
  LoadConfigs({{"fashion_weapon", LoadFashionWeaponComplete, Versions::Channel}});
}

bool WeaponFashionData::DataLoaded() {
  PATCHABLE();
  return WeaponFashionDataLoaded;
}

void WeaponFashionData::Clear() {
  PATCHABLE();
  WeaponFashionDataLoaded = false;
  mWeaponFashionDic.clear();
  mJobWeaponFashionDic.clear();
}

void WeaponFashionData::LoadFashionWeaponComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Mark(WeaponFashionDataLoaded)
      .Each<FashionWeaponItem>("fashion_weapons/fashion_weapon", [](const Own<FashionWeaponItem>& row) {
        std::vector<Own<FashionWeaponItem>>& ofJob = mJobWeaponFashionDic[row->Job];
        if (const FashionWeaponItem* known = mWeaponFashionDic.Find(row->ID)) {
          // This has to come before Store, which updates the entry that known points to.
          row->KeepParsed(*known);
        } else {
          // Joining the list only for a new id keeps a look from being listed twice.
          ofJob.push_back(row);
        }
        mWeaponFashionDic.Store(row->ID, row, Repeated::kUpdates);
      });
}

FashionWeaponItem* WeaponFashionData::GetItemById(int id) {
  PATCHABLE(id);
  return mWeaponFashionDic.Find(id);
}

const std::vector<Own<FashionWeaponItem>>* WeaponFashionData::GetAllWeaponByJob(uint8_t job) {
  PATCHABLE(job);
  return Lookup(mJobWeaponFashionDic, job);
}

}  // namespace game
