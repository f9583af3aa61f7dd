/*
 * Loads outfits, partner outfits and partner packs from three files, and keeps the rows in several
 * indexes for lookup. A row's ID names one colour of an outfit, while its Fashion number is shared
 * by all colours of it, so the getters differ in which of the two they search. Partner rows are
 * also indexed in reverse, from partner to outfits.
 */
#include "features/character/FashionData.h"

#include "app/helpers/StringParseUntil.h"

namespace game {

// Semicolons part the groups and commas the numbers in them: "1,2;3" becomes {1, 2} and {3}. A row
// that isn't read from an element gets no groups.
std::vector<std::vector<int>> FashionNumberGroups(const Column& column) {
  std::vector<std::vector<int>> groups;
  if (!Column::Element()) return groups;
  for (const std::string& group : StringParseUntil::ParseStr2List(column.As<std::string>(), ';'))
    groups.push_back(StringParseUntil::ParseStr2IntList(group, ','));
  return groups;
}

std::vector<engine::Color> JumpColorColumns() {
  if (!Column::Element()) return {};
  std::vector<std::string> texts = {Column("JumpColor01"), Column("JumpColor02"), Column("JumpColor03")};
  // The first three colours are taken as they come, but the fourth only if it has text, so a row
  // from a file has three or four.
  if (std::string fourth = Column("JumpColor04"); !fourth.empty()) texts.push_back(fourth);
  std::vector<engine::Color> colors;
  for (const std::string& text : texts) colors.push_back(StringParseUntil::ParseStr2Color(text, ','));
  return colors;
}

void FashionData::Init(const Value& unused) {
  PATCHABLE(unused);
  if (fashionDataLoaded) return;
  LoadConfigs({
      {"fashion", LoadFashionDataComplete},
      {"fashion_partner", LoadFashionPartnerDataComplete},
      {"fashion_partner_pack", LoadFashionPartnerPackDataComplete},
  });
}

void FashionData::Clear() {
  PATCHABLE(this);
  ClearWith(mFashionList, mFashionDic, mAllFashionItem, mFashionPartnerDataDic, mPatnerFashionDic);
}

bool FashionData::DataLoaded() {
  PATCHABLE();
  return fashionDataLoaded;
}

void FashionData::LoadFashionDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  std::unordered_set<int> outfits;
  ConfigFile(o)
      .Mark(fashionDataLoaded)
      .Each<FashionItem>("fashions/fashion", [&](const Own<FashionItem>& row) {
        // Keeps only the first row of each outfit. Rows 101 and 102 that share Fashion 10 both go
        // into mFashionList, but only 101 goes here, so the order in the file decides which colour
        // stands for the outfit.
        if (outfits.insert(row->Fashion).second) mAllFashionItem.push_back(row);
        mFashionDic.Store(row->ID, row);
        mFashionList.push_back(row);
      });
}

void FashionData::LoadFashionPartnerDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Mark(fashionDataLoaded).Each("fashion_partners/fashion_partner", [](const TbXmlNode&) {
    // Rows that aren't to be displayed are dropped before anything is stored, so neither index
    // knows them.
    if (Column("Display").As<int>() < 1) return;
    Own<FashionPartnerInfo> row = Make<FashionPartnerInfo>();
    std::vector<int64_t> partners = Column("PartnerId").Required();
    mFashionPartnerDataDic.Store(row->Id, row);
    // Fills the reverse index: a row with Id 7 for partners 3 and 5 adds 7 to the lists of both.
    for (int64_t partner : partners) mPatnerFashionDic[partner].push_back(row->Id);
  });
}

void FashionData::LoadFashionPartnerPackDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Mark(fashionDataLoaded)
      .Merge(mFashonPartnerPackDic, "fashion_partner_packs/fashion_partner_pack", &FashionPartnerPack::ID);
}

FashionItem* FashionData::GetFashionItem(int fashionID) {
  PATCHABLE(fashionID);
  // Searches by the row's ID, not by its Fashion number.
  return mFashionDic.Find(fashionID);
}

FashionItem* FashionData::GetFashionItemByIDAndColor(int64_t itemID, int color) {
  PATCHABLE(itemID, color);
  // Here itemID is the Fashion number. No index covers the pair, so this walks through all rows;
  // null means that the outfit lacks that colour.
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
  // Takes the Fashion number, unlike GetParts and the other part getters, which take a row's ID.
  return AllWhere(mFashionList, &FashionItem::Fashion, fashionID);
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
  const std::vector<std::vector<int>>* parts = mFashionDic.Find(fashionID, &FashionItem::subParts);
  // The cast makes a negative index huge, so -1 gives null just like an index past the end. The
  // result points into the row's own data and is valid only as long as that is.
  return parts && size_t(index) < parts->size() ? &(*parts)[index] : nullptr;
}

const std::vector<int>* FashionData::GetColorPartsByID(int fashionID) {
  PATCHABLE(fashionID);
  return mFashionDic.Find(fashionID, &FashionItem::colorParts);
}

}  // namespace game
