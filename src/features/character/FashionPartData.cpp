/*
 * Loads the sub-parts of the body with their picking boxes and files each one by its id and under
 * its job and part. The getters only look up, so Init has to have led to a finished load before
 * they find anything.
 */
#include "features/character/FashionPartData.h"

namespace game {

void FashionPartData::Init() {
  PATCHABLE();
  if (!fashionJewelryDataLoaded) LoadConfig("fashion_part", LoadFashionDataComplete);
}

bool FashionPartData::DataLoaded() {
  PATCHABLE();
  return fashionJewelryDataLoaded;
}

void FashionPartData::LoadFashionDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Mark(fashionJewelryDataLoaded)
      .Each<FashionPartItem>("fashion_parts/fashion_part", [](const Own<FashionPartItem>& row) {
        row->colliderOff = PlaceIn(Column("colliderOff"));
        row->colliderRot = PlaceIn(Column("colliderRot"));
        row->colliderSize = PlaceIn(Column("colliderSize"));
        // A box without any size could not be picked, so it becomes 0.2 on each axis. A size such
        // as (0,1,1) is not equal to zero and stays as it is.
        if (row->colliderSize == Vector3(0)) row->colliderSize = Vector3(0.2f);
        mFashionDic.Store(row->subId, row);
        mFashionSubPartsDic[row->job][row->part].push_back(row);
      });
}

FashionPartItem* FashionPartData::GetPartItemByID(int partID) {
  PATCHABLE(partID);
  return mFashionDic.Find(partID);
}

const FashionPartData::Parts* FashionPartData::GetSubPartsByJobAndPart(int job, int part) {
  PATCHABLE(job, part);
  return Lookup(mFashionSubPartsDic, job, part);
}

bool FashionPartData::CanUse(uint8_t jID, int job) {
  PATCHABLE(jID, job);
  // The narrow jID matches subId, which is read from the table as uint8_t too.
  FashionPartItem* part = mFashionDic.Find(jID);
  return part && part->job == job;
}

}  // namespace game
