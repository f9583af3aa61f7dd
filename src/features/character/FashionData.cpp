#include "features/character/FashionData.h"

namespace game {

std::vector<Color> FashionItem::ReadJumpColors() {
  std::vector<engine::Color> colors = {Column("JumpColor01"), Column("JumpColor02"), Column("JumpColor03")};
  if (!Column("JumpColor04").As<std::string>().empty()) colors.push_back(Column("JumpColor04"));
  return colors;
}

void FashionData::Init() {
  PATCHABLE();
  if (fashionDataLoaded) return;
  LoadConfig("fashion", LoadFashionDataComplete);
  LoadConfig("fashion_partner", LoadFashionPartnerDataComplete);
  LoadConfig("fashion_partner_pack", LoadFashionPartnerPackDataComplete);
}

void FashionData::Clear() {
  PATCHABLE();
  mFashionList.clear();
  mFashionDic.clear();
  mAllFashionItem.clear();
  mFashionPartnerDataDic.clear();
  mPatnerFashionDic.clear();
}

bool FashionData::DataLoaded() {
  PATCHABLE();
  return fashionDataLoaded;
}

void FashionData::LoadFashionDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile file(o);
  if (!file) return;
  fashionDataLoaded = true;
  std::unordered_set<int> outfits;
  for (Own<FashionItem> row : file.RowsAt<FashionItem>("fashions/fashion")) {
    if (outfits.insert(row->Fashion).second) mAllFashionItem.push_back(row);
    mFashionDic.Store(row->ID, row);
    mFashionList.push_back(row);
  }
}

void FashionData::LoadFashionPartnerDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile file(o);
  if (!file) return;
  fashionDataLoaded = true;
  for (const TbXmlNode* node : file.ElementsAt("fashion_partners/fashion_partner")) {
    if (node->GetIntValue("Display") < 1) continue;
    Own<FashionPartnerInfo> row = ReadRow<FashionPartnerInfo>(*node);
    mFashionPartnerDataDic.Store(row->Id, row);
    std::string partners = node->GetStringValue("PartnerId");
    for (int64_t partner : DelimitedForm<std::vector<int64_t>>::Read({.text = partners, .strict = true}))
      mPatnerFashionDic[partner].push_back(row->Id);
  }
}

void FashionData::LoadFashionPartnerPackDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  fashionDataLoaded |= bool(ConfigFile(o));
  mFashonPartnerPackDic.Merge(o, "fashion_partner_packs/fashion_partner_pack", &FashionPartnerPack::ID);
}

FashionItem* FashionData::GetFashionItem(int fashionID) {
  PATCHABLE(fashionID);
  return mFashionDic.Find(fashionID);
}

FashionItem* FashionData::GetFashionItemByIDAndColor(int64_t itemID, int color) {
  PATCHABLE(itemID, color);
  for (const auto& [id, row] : mFashionDic)
    if (row->Fashion == itemID && row->Color == color) return row.Get();
  return nullptr;
}

const std::vector<Own<FashionItem>>& FashionData::GetAllFashionItems() {
  PATCHABLE();
  return mAllFashionItem;
}

std::vector<FashionItem*> FashionData::GetFashionAllColors(int fashionID) {
  PATCHABLE(fashionID);
  std::vector<FashionItem*> colors;
  for (const Own<FashionItem>& row : mFashionList)
    if (row->Fashion == fashionID) colors.push_back(row.Get());
  return colors;
}

const std::vector<int>* FashionData::GetParts(int fashionID) {
  PATCHABLE(fashionID);
  return mFashionDic.Find(fashionID, &FashionItem::parts);
}

const std::vector<std::vector<int>>* FashionData::GetAllSubParts(int fashionID) {
  PATCHABLE(fashionID);
  return mFashionDic.Find(fashionID, &FashionItem::subParts);
}

const std::vector<int>* FashionData::GetSubPartsByIndex(int fashionID, int index) {
  PATCHABLE(fashionID, index);
  const std::vector<std::vector<int>>* parts = GetAllSubParts(fashionID);
  return parts && size_t(index) < parts->size() ? &(*parts)[index] : nullptr;
}

const std::vector<int>* FashionData::GetColorPartsByID(int fashionID) {
  PATCHABLE(fashionID);
  return mFashionDic.Find(fashionID, &FashionItem::colorParts);
}

}  // namespace game
