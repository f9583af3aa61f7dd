#include "features/character/FashionJewelrysData.h"

#include "engine/core/Lists.h"

namespace game {

void FashionJewelrysData::Init() {
  PATCHABLE();
  if (!fashionJewelryDataLoaded) LoadConfig("fashion_jewelry", LoadFashionDataComplete);
}

bool FashionJewelrysData::DataLoaded() {
  PATCHABLE();
  return fashionJewelryDataLoaded;
}

void FashionJewelrysData::LoadFashionDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Mark(fashionJewelryDataLoaded)
      .Each<FashionJewelrysItem>("fashion_jewelrys/fashion_jewelry", [](const Own<FashionJewelrysItem>& row) {
        mAllFashionItem.push_back(row);
        mFashionDic.Store(row->ID, row);
      });
}

FashionJewelrysItem* FashionJewelrysData::GetJewelryItemByID(int jewelryID) {
  PATCHABLE(jewelryID);
  return mFashionDic.Find(jewelryID);
}

bool FashionJewelrysData::CanUse(int jID, int job) {
  PATCHABLE(jID, job);
  FashionJewelrysItem* jewelry = GetJewelryItemByID(jID);
  return jewelry && Contains(jewelry->Jobs, job);
}

static Vector3 OfJob(const std::vector<Vector3>* vectors, int job) {
  return vectors && job >= 1 && job <= int(vectors->size()) ? (*vectors)[job - 1] : Vector3(0);
}

Vector3 FashionJewelrysData::GetLocalPosition(int jID, int job) {
  PATCHABLE(jID, job);
  return OfJob(mFashionDic.Find(jID, &FashionJewelrysItem::localPos), job);
}

Vector3 FashionJewelrysData::GetLocalRotation(int jID, int job) {
  PATCHABLE(jID, job);
  return OfJob(mFashionDic.Find(jID, &FashionJewelrysItem::localRot), job);
}

const std::vector<Own<FashionJewelrysItem>>& FashionJewelrysData::GetAllFashionJewelrysItems() {
  PATCHABLE();
  return mAllFashionItem;
}

}  // namespace game
