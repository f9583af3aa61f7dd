#include "features/character/WeaponFashionData.h"

#include "config/loading/PlatformDataConfigReader.h"
#include "engine/core/text/Text.h"

namespace game {

std::optional<std::vector<std::string>> FashionWeaponItem::GetModelIDs() const {
  PATCHABLE(this);
  return ReadDelimited<std::optional<std::vector<std::string>>>(ModelID, ",");
}

std::optional<std::vector<std::string>> FashionWeaponItem::GetPaths() const {
  PATCHABLE(this);
  std::string plain = path;
  ReplaceAll(plain, "\u00A0", " ");  // no bone has a no-break space in its name
  return ReadDelimited<std::optional<std::vector<std::string>>>(plain, ",");
}

void WeaponFashionData::Init() {
  PATCHABLE();
  LoadConfig("fashion_weapon", LoadFashionWeaponComplete);
  PlatformDataConfigReader::ReaderPlatformConfig("fashion_weapon", LoadFashionWeaponComplete, false);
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
  ConfigFile file(o);
  if (!file) return;
  WeaponFashionDataLoaded = true;
  for (Own<FashionWeaponItem> row : file.RowsAt<FashionWeaponItem>("fashion_weapons/fashion_weapon")) {
    std::vector<Own<FashionWeaponItem>>& ofJob = mJobWeaponFashionDic[row->Job];
    if (!mWeaponFashionDic.contains(row->ID)) ofJob.push_back(row);
    mWeaponFashionDic.Store(row->ID, row, Repeated::kUpdates);
  }
}

FashionWeaponItem* WeaponFashionData::GetItemById(int id) {
  PATCHABLE(id);
  return mWeaponFashionDic.Find(id);
}

const std::vector<Own<FashionWeaponItem>>* WeaponFashionData::GetAllWeaponByJob(uint8_t job) {
  PATCHABLE(job);
  auto found = mJobWeaponFashionDic.find(job);
  return found == mJobWeaponFashionDic.end() ? nullptr : &found->second;
}

}  // namespace game
