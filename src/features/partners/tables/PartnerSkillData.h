/*
 * Declares the two skill tables, the callbacks that fill them and the static lookups over them.
 * The tables are static too, so the instance on which Init runs doesn't matter to the readers.
 * Lookups find rows only once the callbacks have run.
 */
#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "features/partners/tables/PartnerSkillRows.h"

namespace game {

// The skills of partners and their levels.
class PartnerSkillData : public IConfigData {
 public:
  IN_TIER(PartnerSkillData, Extend, 26);

  static inline RowMap<int64_t, PartnerSkill> mPartnerSkillDic;
  // Skill id first, then level. The row keeps its level in a uint8_t, so keys taken from rows lie
  // between 0 and 255.
  static inline RowMaps<int64_t, int, PartnerSkillLevel> mPartnerSkillLevelDic;

  void Init() override;
  void Clear() override;
  static void LoadSkillComplete(const Own<Object>& o, const Value& obj);
  static void LoadSkillLevelComplete(const Own<Object>& o, const Value& obj);

  // The row still belongs to the table, so don't keep the pointer across a Clear or a reload.
  static PartnerSkill* GetPartnerSkill(int64_t id);
  static std::optional<std::string> GetPartnerSkllIcon(int id);
  static std::optional<std::string> GetPartnerSkilDes(int id);
  static int GetPartnerNeedStar(int id);
  static bool ContainsPartnerSkill(int id);
  static PartnerSkillLevel* GetPartnerSkillLevel(int64_t id, int level);
  static bool ContainsPartnerSkillLevel(int64_t id, int level);
  static int64_t GetPartnerSkillLevelCostID(int64_t id, int level, int index);
  static int GetPartnerSkillLevelCostCount(int64_t id, int level, int index);
  static int GetPartnerSkillUpLevel(int64_t id, int level);
};

}  // namespace game
