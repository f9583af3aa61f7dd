/*
 * Keeps four static tables about keepsakes and declares their readers and lookups. The Load
 * functions are the callbacks that take in the files, while the getters are static and need no
 * instance. A partner's row carries a keepsake id and a level, and these two are also the keys of
 * the advanced table, so one row leads on to that level's materials and ratio.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "features/partners/tables/PartnerKeepsakeRows.h"

namespace game {

// Keepsakes: items of a partner that rise in level.
class PartnerKeepsakeData : public IConfigData {
 public:
  IN_TIER(PartnerKeepsakeData, Extend, 27);

  static inline RowMap<int, Keepsake> mKeepsakeDic;
  // The outer key is the 64-bit partner id and the inner one a position, so one partner can hold
  // several keepsakes.
  static inline RowMaps<int64_t, int, PartnerKeepsake> mPartnerKeepsake;  // each partner's, numbered from 1
  static inline RowMap<int, KeepsakePack> mKeepsakePackage;
  static inline RowMaps<int, int, KeepsakeAdvanced> mKeesakeAdAvancedDic;  // by keepsake and level

  void Init() override;
  void Clear() override;
  static void LoadPartnerKeepsakeDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadPartnerKeepsakeAdvancedDataComplete(const Own<Object>& o, const Value& obj);
  static void LoadPartnerKeepsakeComplete(const Own<Object>& o, const Value& obj);
  static void LoadPartnerKeepsakePackageComplete(const Own<Object>& o, const Value& obj);

  static int GetKeepsakeItemID(int keepsakeId);
  static int GetKeepsakePropPackage(int keepsakeId);
  static int GetPartnerKeepsakeMaxLv(int keepsakeId);
  static int GetKeepsakePower(int packageId);
  static int GetPartnerKeepsakeCount(int pid);
  static RowMap<int, PartnerKeepsake>* GetPartnerKeepsakeData(int64_t partnerid);
  // Answers through its three reference parameters and returns no status.
  static void GetPartnerKeepsakeByIndex(int64_t parnerid, int index, int& keepsakeid, int& level, int& idx);
  static PartnerKeepsake* GetPartnerKeepsakeDataById(int partnerid);  // its first
  static tsl::ordered_map<int, int>* GetPartnerKeesakeAdvancedMaterias(int keepsakeid, int lv);
  static float GetKeepsakePropRatio(int keepsakeId, int lv);
  static int GetKeepsakeUpLv(int keepsakeId, int lv);
  static int GetKeepsakeUpStar(int keepsakeId, int lv);
};

}  // namespace game
