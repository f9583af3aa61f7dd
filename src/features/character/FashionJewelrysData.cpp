/*
 * Loads the jewellery and answers who can wear a piece and how it sits on each job's model. Every
 * row goes into a list in file order and into a dictionary by id, and the two share the same
 * object. The places are split from text once, during loading, so the later lookups by job only
 * index a vector.
 */
#include "features/character/FashionJewelrysData.h"

#include "app/helpers/StringParseUntil.h"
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

// "0,1,0;0,2,0"
static std::vector<Vector3> ReadPlacesOfJobs(const std::string& text) {
  // The order of the text is kept, because the position in the list stands for the job:
  // "0,1,0;0,2,0" gives (0,1,0) to job 1 and (0,2,0) to job 2.
  std::vector<Vector3> places;
  for (const std::string& place : StringParseUntil::ParseStr2List(text, ';'))
    places.push_back(StringParseUntil::ParseStr2Vec3(place));
  return places;
}

void FashionJewelrysData::LoadFashionDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Mark(fashionJewelryDataLoaded)
      .Each<FashionJewelrysItem>("fashion_jewelrys/fashion_jewelry", [](const Own<FashionJewelrysItem>& row) {
        row->localPos = ReadPlacesOfJobs(Column("colliderOff").As<std::string>());
        row->localRot = ReadPlacesOfJobs(Column("colliderRot").As<std::string>());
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
  FashionJewelrysItem* jewelry = mFashionDic.Find(jID);
  // An unknown id gives false, as the pointer is tested before Jobs is read.
  return jewelry && Contains(jewelry->Jobs, job);
}

Vector3 FashionJewelrysData::GetLocalPosition(int jID, int job) {
  PATCHABLE(jID, job);
  // Jobs count from 1 and the vector from 0, so job 2 reads entry 1. Widening before the
  // subtraction keeps the lowest int from overflowing.
  return EntryAt(mFashionDic.Find(jID, &FashionJewelrysItem::localPos), int64_t(job) - 1)
      .value_or(Vector3(0));
}

Vector3 FashionJewelrysData::GetLocalRotation(int jID, int job) {
  PATCHABLE(jID, job);
  return EntryAt(mFashionDic.Find(jID, &FashionJewelrysItem::localRot), int64_t(job) - 1)
      .value_or(Vector3(0));
}

const std::vector<Own<FashionJewelrysItem>>& FashionJewelrysData::GetAllFashionJewelrysItems() {
  PATCHABLE();
  return mAllFashionItem;
}

}  // namespace game
