/*
 * Answers questions about partners' outfits from three static tables of FashionData: outfit ids by
 * partner, outfits by id, and packs by id. A caller usually walks them in that order, from a
 * partner and an index to an outfit id, from the outfit to its pack ids, and from a pack to the
 * property it changes. The text getters share CopyText and the list getters share FashionsOf, so
 * the handling of a missing row sits in those two helpers.
 */
#include "features/character/FashionData.h"

#include "engine/core/Lists.h"

namespace game {

namespace {

// Gives a reference in every case, to the partner's own list or to one shared empty list, so the
// callers need no null check. kNone has to be static because the reference outlives the call.
const std::vector<int>& FashionsOf(int64_t partnerid) {
  static const std::vector<int> kNone;
  const auto* fashions = Lookup(FashionData::mPatnerFashionDic, partnerid);
  return fashions ? *fashions : kNone;
}

// The member pointer picks the column, which lets six getters share one lookup. Without a row the
// caller's text keeps its earlier value, so it should be set before the call.
void CopyText(int fashionid, Nullable<std::string> FashionPartnerInfo::*field, Nullable<std::string>& text) {
  if (const FashionPartnerInfo* row = FashionData::mFashionPartnerDataDic.Find(fashionid)) text = row->*field;
}

}  // namespace

int FashionData::GetPartnerFashionCount(int64_t partnerid) {
  PATCHABLE(partnerid);
  return int(FashionsOf(partnerid).size());
}

int FashionData::GetPartnerFashionIdByIndex(int64_t partnerid, int index) {
  PATCHABLE(partnerid, index);
  // An index without an entry gives 0, and so does a partner without outfits, whose list is empty.
  return EntryAt(FashionsOf(partnerid), index).value_or(0);
}

bool FashionData::CheckPartnerHaveFashion(int64_t partnerid, int fashionid) {
  PATCHABLE(partnerid, fashionid);
  return Contains(FashionsOf(partnerid), fashionid);
}

FashionPartnerInfo* FashionData::GetFashionPartnerInfo(int fashionid) {
  PATCHABLE(fashionid);
  return mFashionPartnerDataDic.Find(fashionid);
}

void FashionData::GetFashionName(int fashionid, Nullable<std::string>& name) {
  PATCHABLE(fashionid, name);
  CopyText(fashionid, &FashionPartnerInfo::Name, name);
}

void FashionData::GetFashionDes(int fashionid, Nullable<std::string>& des) {
  PATCHABLE(fashionid, des);
  CopyText(fashionid, &FashionPartnerInfo::Des, des);
}

void FashionData::GetFashionHeadPic(int fashionid, Nullable<std::string>& headPic) {
  PATCHABLE(fashionid, headPic);
  CopyText(fashionid, &FashionPartnerInfo::HeadPic, headPic);
}

void FashionData::GetFashionPartnerPics(int fashionid, Nullable<std::string>& partnerPic) {
  PATCHABLE(fashionid, partnerPic);
  CopyText(fashionid, &FashionPartnerInfo::PartnerPic, partnerPic);
}

void FashionData::GetFashionModel(int fashionid, Nullable<std::string>& model) {
  PATCHABLE(fashionid, model);
  CopyText(fashionid, &FashionPartnerInfo::Model, model);
}

void FashionData::GetFashionPHBModel(int fashionid, Nullable<std::string>& model) {
  PATCHABLE(fashionid, model);
  CopyText(fashionid, &FashionPartnerInfo::PHBmodel, model);
}

void FashionData::CheckFashionInit(int fashionid, bool& init) {
  PATCHABLE(fashionid, init);
  // Assigned whether or not the row exists, so an earlier value of init is lost; the text getters
  // and GetFashionPackCount keep theirs.
  init = mFashionPartnerDataDic.Get(fashionid, &FashionPartnerInfo::IsInit);
}

void FashionData::GetFashionPackCount(int fashionid, int& count) {
  PATCHABLE(fashionid, count);
  // Without a row count is not written, so a caller that wants 0 for an unknown outfit must start
  // it at 0.
  if (FashionPartnerInfo* row = mFashionPartnerDataDic.Find(fashionid)) count = int(row->PropPack.size());
}

// The id comes out as text, the way PropPack stores it, while the pack getters below take an int;
// the caller converts between them.
std::optional<std::string> FashionData::GetPartnerFashionPackIdByIndex(int fashionid, int index) {
  PATCHABLE(fashionid, index);
  return EntryAt(mFashionPartnerDataDic.Find(fashionid, &FashionPartnerInfo::PropPack), index);
}

int64_t FashionData::GetPartneFashionItemID(int fashionid) {
  PATCHABLE(fashionid);
  return mFashionPartnerDataDic.Get(fashionid, &FashionPartnerInfo::Itemid);
}

bool FashionData::CheckPartnerFashionIsHighRes(int fashionid) {
  PATCHABLE(fashionid);
  return mFashionPartnerDataDic.Get(fashionid, &FashionPartnerInfo::IsHighRes);
}

int FashionData::GetFashionColorLevel(int fashionid) {
  PATCHABLE(fashionid);
  return mFashionPartnerDataDic.Get(fashionid, &FashionPartnerInfo::ColorLevel);
}

// This getter and the two after it take the id of a pack, not of an outfit. An outfit's id would
// be looked up in the wrong table.
std::optional<std::string> FashionData::GetFashionPackPropName(int id) {
  PATCHABLE(id);
  return FieldOrNothing(mFashonPartnerPackDic.Find(id), &FashionPartnerPack::PropName);
}

float FashionData::GetFashionPackPropValue(int id) {
  PATCHABLE(id);
  return mFashonPartnerPackDic.Get(id, &FashionPartnerPack::value);
}

bool FashionData::GetFashionPackCallType(int id) {
  PATCHABLE(id);
  // True when the PropCalType column held 1; the row has already turned the number into a bool.
  return mFashonPartnerPackDic.Get(id, &FashionPartnerPack::PropCalType);
}

}  // namespace game
