/*
 * Declares the shared gem tables and the static lookups over them. The loaders are static too, so
 * an instance matters only for Init and Clear. The lookups return pointers to rows that the maps
 * hold, so callers should fetch them again after a reload.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "engine/core/Nullable.h"
#include "features/items/tables/MagatamaRows.h"

namespace game {

// Gems, the sockets that take them, and what it costs to join them.
class MagatamaData : public IConfigData {
 public:
  IN_TIER(MagatamaData, Extend, 6);

  static inline RowMap<int64_t, MagatamaItem> mDataDic;
  // Keyed by the socket type, in spite of the word list in its name.
  static inline RowMap<int64_t, MagatamaPosTypeData> mMagatamaPosTypeDataList;
  // Absent is different from empty here, and GetMagatamaTypes passes absence on as null.
  static inline Nullable<std::vector<int>> _magatamaTypes;  // the scripts' to fill
  static inline RowMap<int, MagatamaPosItem> mPosDataDic;
  static inline RowMap<int, MagatamaCostItem> mCostDataDic;  // by level

  void Init() override;
  void Clear() override;
  static void LoadDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadPosDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadComposeCostDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadMagatamaPosTypesDataComplete(const Own<Object>& o, const Value& obj);

  static MagatamaItem* GetMagatamaData(int64_t id);
  // An empty result means that no level 0 gem fits the type.
  static std::vector<MagatamaItem*> GetMagatamaDataByType(int type);
  static MagatamaPosTypeData* GetPosTypeData(int type);
  static MagatamaItem* GetMagatamaDataFirstSubType(int subtype);
  static std::vector<MagatamaItem*> GetMagatamaDataBySubType(int subtype);  // the chain of upgrades
  static std::vector<int>* GetMagatamaTypes();
  static MagatamaPosItem* GetPosData(int posId);
  // Takes a level, since that is the key of the cost map.
  static MagatamaCostItem* GetCostLevelData(int posId);
  static std::vector<MagatamaCostItem*> GetCostLevelList();
};

}  // namespace game
