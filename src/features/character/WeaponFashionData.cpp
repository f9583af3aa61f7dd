#include "features/character/WeaponFashionData.h"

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
        if (!mWeaponFashionDic.contains(row->ID)) ofJob.push_back(row);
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
