/*
 * Holds the equipment rules as static tables, with one parser for each config and static getters
 * for the rest of the game. The parsers write the tables, Clear empties them, and the getters take
 * no part in loading. Tables with two keys are nested maps, and the order of the keys in a
 * getter's arguments follows the nesting. Plain pointers and references returned from here lead
 * into the tables and must not outlive them, whereas an Own keeps its object alive.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/items/CostText.h"
#include "features/items/equipment/EquipmentRows.h"
#include "script/Table.h"

namespace game {

// The rules by which equipment is made and grows.
class EquipmentData : public IConfigData {
 public:
  // Loaded as part of a tier, not on demand, which is why the getters don't go through Loaded.
  IN_TIER(EquipmentData, Extend, 21);

  static inline RowMaps<uint8_t, int16_t, EquipmentStrengthen> mStrengthenDic;  // by part and level
  static inline RowMap<int64_t, EquipmentSuit> mSuitDic;
  static inline RowMap<int64_t, EquipmentEntry> mEntryDic;
  static inline tsl::ordered_map<int, RowGroups<int, EquipmentBaptize>> mBaptizeDic;  // by part and colour
  // Success rates as fractions, by strengthening level.
  static inline tsl::ordered_map<int, double> mStrengthenRateDic;
  static inline RowMap<int, EquipmentProp> mPropDic;
  static inline RowMap<int64_t, EquipmentEnchant> mEnchantDic;
  // Must stay in ascending order of level for the step getters.
  static inline std::vector<Own<EquipmentStrSuit>> mStrSuitList;
  // Searched by range from the front, so the order decides between overlapping rows.
  static inline std::vector<Own<EquipmentSmelt>> mSmeltList;
  static inline RowMap<int, EquipmentBaptizeLock> mBaptizeLockDic;
  // By property name without the "Add" ending.
  static inline RowMap<std::string, EquipWeightData> mEquipWeightDataDic;
  static inline tsl::ordered_map<int, Own<script::Table>> mMakeEquip;  // by job: the rows by type
  // The highest stage among the enchant rows, 0 before any are read.
  static inline int mEnchantStageNum = 0;
  // By equipment type, shared by all jobs.
  static inline tsl::ordered_map<int, int> mEnergyDic;
  static inline RowMap<int, EquipmentBaptize> mEquipmentBaptizeDic;  // these three by id, during Init
  static inline RowMap<int, EquipmentStrSuit> mEquipmentStrSuitDic;
  static inline RowMap<int, EquipmentSmelt> mEquipmentSmeltDic;
  static inline RowMaps<int, int, EquipmentXianYu> mEquipmentXianYuDic;  // by type and level
  static inline RowMaps<int, int, EquipUpStar> mEquipmentUpStarDic;      // by part and star
  // Several rows for each id.
  static inline RowGroups<int, EquipRandomSuit> mEquipRandomSuitDic;
  static inline tsl::ordered_map<int, Value> mEquipRandomSuitPackDic;  // script tables

  void Init() override;
  void Clear() override;
  static void LoadEquipmentStrengthenComplete(const Own<Object>& o, const Value& obj);
  static void LoadEquipmentStrengthenRateComplete(const Own<Object>& o, const Value& obj);
  static void LoadEquipmentSuitComplete(const Own<Object>& o, const Value& obj);
  static void LoadEquipmentProduceComplete(const Own<Object>& o, const Value& obj);
  static void LoadEquipmentMakeEntryComplete(const Own<Object>& o, const Value& obj);
  static void LoadEquipmentBaptizeComplete(const Own<Object>& o, const Value& obj);
  static void LoadEquipmentPropNameComplete(const Own<Object>& o, const Value& obj);
  static void LoadEquipmentEnchantStoneComplete(const Own<Object>& o, const Value& obj);
  static void LoadEquipmentStrSuitComplete(const Own<Object>& o, const Value& obj);
  static void LoadEquipmentSmeltComplete(const Own<Object>& o, const Value& obj);
  static void LoadEquipmentSmeltXianYuComplete(const Own<Object>& o, const Value& obj);
  static void LoadEquipmentBapLockComplete(const Own<Object>& o, const Value& obj);
  static void LoadEquipWeightComplete(const Own<Object>& o, const Value& obj);
  static void LoadEquipUpStartComplete(const Own<Object>& o, const Value& obj);
  static void LoadEquipmentRandomSuitComplete(const Own<Object>& o, const Value& obj);
  static void LoadEquipmentRandomSuitPackComplete(const Own<Object>& o, const Value& obj);

  static EquipmentStrengthen* GetEquipmentStrengthen(uint8_t equipType, int16_t strLevel);
  static int GetStrengthenPack(uint8_t equipType, int16_t strLevel);
  static bool IsBreakStrengthen(uint8_t equipType, int16_t strLevel);
  // How far the level lies past the number of rows for the part; negative if below, 0 for an
  // unknown part.
  static int GetClientStrengthenLevel(uint8_t equipType, int16_t strLevel);
  static int GetStrengthenRate(int level);  // whole percent, cut off: 28 for 0.29
  // The live table, so changes made through the reference affect everyone.
  static RowMap<int64_t, EquipmentSuit>& GetAllSuit();
  static std::vector<EquipmentSuit*> GetAllSuitByLuaTable();
  static EquipmentSuit* GetEquipmentSuit(int64_t id);
  // A later step's own level still gives the one before.
  static EquipmentStrSuit* GetEquipmentStrSuitPack(int level);
  // Null once the level is past the last step.
  static EquipmentStrSuit* GetEquipmentNextStrSuitPack(int level);
  static std::vector<Own<EquipRandomSuit>>* GetRandomSuitPakageId(int id);
  // An empty Value if the pack is unknown.
  static Value GetEquipRandomPack(int packid);
  // Null for a job without rows.
  static Own<script::Table> GetJobMakeEquip(int job);
  static int GetEquipmentmEnergy(int equiptype);
  static EquipmentEntry* GetEquippmentEntry(int64_t id);
  // Null if either the entry or the property is missing.
  static Own<PropRange> GetEquipmentEntryRange(int64_t id, int prop_id);
  // Leaves both outputs alone if no range is found, so set them beforehand.
  static void GetEquipmentEntryRangeRef(int64_t id, int prop_id, float& minValue, float& maxValue);
  static float GetEquipmentEntryRangeMax(int64_t id, int prop_id);
  static bool IsExistProp(EquipmentEntry& entry, int prop_id);
  // Null if the part and colour have no row. The result keeps its row's material alive even if the
  // table drops the row.
  static Own<CostMaterial> GetEquipmentBaptizeMaterial(int part, int colorlevel, bool is_value);
  static int GetBaptizeMaxLock(int part, int ColorLevel);
  static EquipmentBaptizeLock* GetBaptizeLock(int lockNum);
  static EquipmentProp* GetEquipmentPropInfo(int id);
  // Counts the limits that the value has reached; a value equal to a limit has reached it.
  static int GetEquipmentPropColorLevel(int id, float value);
  static void GetEquipPropIsRatioAndSepcialShow(int id, bool& isRatio, bool& sepcial_show);
  static void GetEquipPropColor(int id, Nullable<std::string>& color);
  static void GetEquipPropWeightAndRatiodReduce(int id, int& weight, int& ratio_reduce);
  static void GetEquipPropJipin(int id, bool& jipin);
  // Falls back to 1, not 0, so an unweighted property still counts in full.
  static float GetEquipWeight(int prop_id);
  static EquipmentEnchant* GetEquipmentEnchant(int level);
  // Tells only whether enchant rows exist; it doesn't return them.
  static bool GetEquipmentEnchantDic();
  static int GetEquipmentEnchantStage();
  static Nullable<std::string> GetEquipmentStagePack(int stage);
  // Null if no row covers both the level and the star.
  static EquipmentSmelt* GetEquipmentSmeltInfo(int level, int star);
  // Sets effect to an empty string when there is no match, so an earlier value doesn't survive the
  // call.
  static void GetSmeltLevelEffect(int type, int level, Nullable<std::string>& effect);
  static EquipUpStar* GetUpStarItem(int equipPart, int starLevel);
  // The number of star rows for the part, 0 if it has none.
  static int GetEquipTypeStarMaxNum(int equipPart);
  static int GetEquipStarPackId(int equipPart, int level);
};

}  // namespace game
