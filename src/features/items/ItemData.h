/*
 * Declares the shared state of items and equipment, all of it static, with the calls that fill and
 * search it. Init starts the loading, the callbacks fill the maps, and DataLoaded tells when every
 * table has arrived; a lookup made earlier may miss rows. The maps hold the rows, and the stores
 * beside them hold rarer columns under the same ids, which the rows' accessors read. The auction
 * lists share their rows with the catalogues.
 */
#pragma once

#include "app/helpers/DefValueDic.h"
#include "config/RowMap.h"
#include "features/items/EquipDataItem.h"
#include "features/items/ItemDataItem.h"
#include "features/items/ItemRows.h"

namespace game {

// The catalogue of items and equipment. It lives for the whole run.
class ItemData {
 public:
  static inline RowMap<int64_t, ItemDataItem> mItemDic;
  // Rows with CanSellInAuction 1 and a SubType other than 0. A row that is replaced in mItemDic
  // has to leave this list too, which AddItemData sees to.
  static inline std::vector<Own<ItemDataItem>> mAuctionItemList;
  static inline RowMap<int64_t, EquipDataItem> mEquipDic;
  static inline std::vector<Own<EquipDataItem>> mAuctionEquipList;
  static inline RowMaps<int, int64_t, MedicineItem> mMedicineDic;  // by kind
  static inline RowMap<int, PackageBoxUnlockData> mPackageBoxUnlockDataDic;
  static inline RowMap<int64_t, EquipStarDataItem> mEquipStarDic;

  // Columns that few items or pieces of equipment have, by their ids.
  static inline Own<DefValueDic> sItemType = Make<DefValueDic>(0);
  // The equipment column that CantBaptize answers with.
  static inline Own<DefValueDic> sRandom = Make<DefValueDic>(0);
  static inline Own<DefValueDic> sIsSell = Make<DefValueDic>(0);
  // For equipment only, as are the three before it; items have a field for IsUse.
  static inline Own<DefValueDic> sIsUse = Make<DefValueDic>(0);
  static inline Own<DefValueDic> sLimitMaxLevel = Make<DefValueDic>(0);
  static inline Own<DefValueDic> sEffectID = Make<DefValueDic>("");
  static inline Own<DefValueDic> sEffectValue1 = Make<DefValueDic>("");
  static inline Own<DefValueDic> sEffectValue2 = Make<DefValueDic>("");
  // From here on, items and equipment share the stores. The key is the id alone, so an id must not
  // stand for both an item and a piece of equipment.
  static inline Own<DefValueDic> sGuildAuctionBidPrice = Make<DefValueDic>(0);
  static inline Own<DefValueDic> sWorldAuctionBidPrice = Make<DefValueDic>(0);
  static inline Own<DefValueDic> sWorldAuctionBuyPrice = Make<DefValueDic>(0);
  static inline Own<DefValueDic> sGuildAuctionBidMaxPrice = Make<DefValueDic>(0);
  static inline Own<DefValueDic> sMainTypeID = Make<DefValueDic>(0);
  static inline Own<DefValueDic> sUncommon = Make<DefValueDic>(0);
  static inline Own<DefValueDic> sSubType = Make<DefValueDic>(0);
  static inline Own<DefValueDic> sMinType = Make<DefValueDic>(0);
  static inline Own<DefValueDic> sPreSellTime = Make<DefValueDic>(0);

  static inline Value packageUnlockTable;  // for the scripts: mPackageBoxUnlockDataDic as a table of tables

  static void Init();
  static bool DataLoaded();
  static void LoaditemDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadEquipmentDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadMedicineItemComplete(const Own<Object>& o, const Value& obj);
  static void LoadEquip_starComplete(const Own<Object>& o, const Value& obj);
  static void LoadPackageBoxUnlockComplete(const Own<Object>& o, const Value& obj);
  static void AddItemData(const TbXmlNode& node);
  static void AddEquipData(const TbXmlNode& node);

  // Null for an unknown id. The catalogue owns the row, so don't keep the pointer across a load
  // that may replace it.
  static ItemDataItem* GetItem(int64_t itemId);
  static EquipDataItem* GetEquip(int64_t equipId);
  static void GetItemData(int64_t itemid, Own<ItemDataItem>& mvdata);
  static std::optional<std::string> GetPhoto(int64_t itemId);
  static int GetColorLevel(int64_t itemId);
  // Points into the row itself, so a change made through it changes the catalogue. Null for an
  // unknown item.
  static std::vector<Own<ItemCost>>* GetItemCompose(int64_t itemId);
  // Leaves both outputs as they were for an unknown item, so set them before the call.
  static void GetChipIdAndCount(int64_t itemId, int64_t& chipId, int& chipCount);
  static void GetItemComposeRef(int64_t itemid, int index, int64_t& id, int& count);
  static ItemDataItem* GetItemByItemTypeAndLevel(int itemType, int level);
  static Nullable<std::string> GetEquipEffect(int64_t equipId, int enchantLevel, int job);
  static std::optional<std::vector<MedicineItem*>> GetMedicineItemByLuaTable(int type);
  static bool IsMedicineItem(int64_t itemId);
  // Stars count from 1, and one outside the row's entries gives an empty text.
  static std::string RandomPropId(int64_t itemId, int star);
  static std::vector<Own<ItemDataItem>> GetItemListByAuctionType(int mainType, int subType, int minType);
  static std::vector<Own<ItemDataItem>> GetPmItemListByAuctionType(int mainType, int subType);
  static std::vector<Own<EquipDataItem>> GetEquipListBySuctionType(int mainType, int subType, int minType);
  static std::vector<Own<EquipDataItem>> GetPmEquipListByAuctionType(int mainType, int subType);
  static Value ParsePackageBoxUnlock2LuaTable();
  static Value GetPackageBoxUnlockTable();

  static std::string GetEquipStarEffect(int64_t equipId, int equipStar);  // empty for none
 private:
  OPEN_TO_SCRIPTS;

  // One flag for each table in Init, set by its callback. A table added there needs its own flag,
  // and DataLoaded has to check it.
  static inline bool itemLoaded = false;
  static inline bool equipmentLoaded = false;
  static inline bool medicineLoaded = false;
  static inline bool equipStar = false;
  static inline bool packageBoxUnlockLoaded = false;
};

}  // namespace game
