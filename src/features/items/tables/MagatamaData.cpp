/*
 * Loads four tables into shared maps: the gems, the sockets of each position, the costs by level
 * and the sub types that each socket type accepts. The callbacks are independent, but some lookups
 * combine tables. Finding gems by type goes through the accepted sub types first, and the chain of
 * upgrades follows the gems' own links.
 */
#include "features/items/tables/MagatamaData.h"

#include "app/tools/DelimitedText.h"
#include "config/Column.h"
#include "config/ConfigFile.h"
#include "engine/core/Lists.h"

namespace game {

void MagatamaData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"magatama", LoadDataComplete},
      {"magatama_equip_pos", LoadPosDataComplete},
      {"magatama_compose", LoadComposeCostDataComplete},
      {"magatama_pos_types", LoadMagatamaPosTypesDataComplete},
  });
}

void MagatamaData::Clear() {
  PATCHABLE(this);
  ClearWith(mDataDic, mMagatamaPosTypeDataList);
  // Clearing an absent list would make it present and empty, so the check keeps GetMagatamaTypes
  // returning null.
  if (_magatamaTypes.IsThere()) _magatamaTypes.clear();
}

void MagatamaData::LoadDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile file(o);
  // From here on the list is there, though empty, and scripts get a list to fill instead of null.
  // A file that did not arrive leaves it alone.
  if (file) _magatamaTypes.clear();
  file.Reload(mDataDic, "magatamas/magatama", &MagatamaItem::ID);
}

void MagatamaData::LoadPosDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o)
      .Empty(mPosDataDic)
      .Each<MagatamaPosItem>("magatama_equip_poss/magatama_equip_pos", [](const Own<MagatamaPosItem>& row) {
        std::vector<std::string> sockets = NumberedColumns("PosData", 4);
        for (const std::string& text : sockets) {
          // A socket text of "3_10" gives the type "3", kept as text, and the limit 10.
          DelimitedText socket{text, "_", true};
          std::vector<DelimitedText> parts = socket.Parts();
          // Both parts are read below, so a text without a separator is reported before parts[1]
          // is touched. Parts after the second are ignored.
          if (parts.size() < 2) socket.Fail("a socket's type and limit");
          row->Types.emplace_back(parts[0].text);
          row->Limits.push_back(DelimitedForm<int>::Read(parts[1]));
        }
        // Stored by hand, since the lists of sockets have to be filled from the columns as well.
        mPosDataDic.Store(row->ID, row);
      });
}

void MagatamaData::LoadComposeCostDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mCostDataDic, "magatama_composes/magatama_compose", &MagatamaCostItem::Level);
}

void MagatamaData::LoadMagatamaPosTypesDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mMagatamaPosTypeDataList, "magatama_pos_typess/magatama_pos_types",
                       &MagatamaPosTypeData::ID);
}

MagatamaItem* MagatamaData::GetMagatamaData(int64_t id) {
  PATCHABLE(id);
  return mDataDic.Find(id);
}

std::vector<MagatamaItem*> MagatamaData::GetMagatamaDataByType(int type) {
  PATCHABLE(type);
  std::vector<int> fitting = mMagatamaPosTypeDataList.Get(type, &MagatamaPosTypeData::SelectList);
  // Only gems of level 0 whose sub type is in the list qualify, whereas FirstOf looks for level 1.
  return AllWhere(
      mDataDic, [&](const MagatamaItem& gem) { return gem.Level == 0 && Contains(fitting, gem.SubType); },
      true);
}

MagatamaPosTypeData* MagatamaData::GetPosTypeData(int type) {
  PATCHABLE(type);
  return mMagatamaPosTypeDataList.Find(type);
}

// Finds where a chain of upgrades starts. Null when the sub type has no gem of level 1.
static MagatamaItem* FirstOf(int subtype) {
  return FirstWhere(
      MagatamaData::mDataDic,
      [&](const MagatamaItem& gem) { return gem.SubType == subtype && gem.Level == 1; }, true);
}

MagatamaItem* MagatamaData::GetMagatamaDataFirstSubType(int subtype) {
  PATCHABLE(subtype);
  return FirstOf(subtype);
}

std::vector<MagatamaItem*> MagatamaData::GetMagatamaDataBySubType(int subtype) {
  PATCHABLE(subtype);
  // Bounds the walk, so links that form a circle end after 21 entries instead of running forever.
  constexpr size_t kLongestChain = 21;
  std::vector<MagatamaItem*> chain;
  // Starts at level 1 and follows NextID until it is -1 or names no row. Gems 101 to 102 to -1
  // give a chain of two, and an unknown sub type gives an empty one.
  for (MagatamaItem* gem = FirstOf(subtype); gem && chain.size() < kLongestChain;
       gem = gem->NextID == -1 ? nullptr : mDataDic.Find(gem->NextID))
    chain.push_back(gem);
  return chain;
}

std::vector<int>* MagatamaData::GetMagatamaTypes() {
  PATCHABLE();
  return _magatamaTypes.OrNull();
}

MagatamaPosItem* MagatamaData::GetPosData(int posId) {
  PATCHABLE(posId);
  return mPosDataDic.Find(posId);
}

// The table is keyed by Level, so the argument is a level and not a position, whatever its name
// says.
MagatamaCostItem* MagatamaData::GetCostLevelData(int posId) {
  PATCHABLE(posId);
  return mCostDataDic.Find(posId);
}

std::vector<MagatamaCostItem*> MagatamaData::GetCostLevelList() {
  PATCHABLE();
  return mCostDataDic.List();
}

}  // namespace game
