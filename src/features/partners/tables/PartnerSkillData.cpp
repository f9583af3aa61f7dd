/*
 * Loads skills and their levels, and looks up single fields of both. Init asks for the skill file
 * alone, and its callback asks for the level file. The level getters find a row by skill id and
 * then level, and the cost getters go one step further, to a position in that row's cost list.
 */
#include "features/partners/tables/PartnerSkillData.h"

#include "features/items/ItemCost.h"
#include "features/partners/PartnerData.h"

namespace game {

// A missing row, or an index with no entry, ends in a null cost, so the callers need no checks of
// their own.
static Own<ItemCost> SkillLevelCost(const PartnerSkillLevel* row, int index) {
  return row ? EntryAt(row->cost, index).value_or(nullptr) : nullptr;
}

void PartnerSkillData::Init() {
  PATCHABLE(this);
  LoadConfig("partner_skill", LoadSkillComplete);
}

void PartnerSkillData::Clear() {
  PATCHABLE(this);
  // Both tables go together, so no levels stay behind for skills that are gone.
  ClearWith(mPartnerSkillDic, mPartnerSkillLevelDic);
}

void PartnerSkillData::LoadSkillComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // The levels are requested only after Reload has returned true, which keeps the two files in
  // order; on false the level table is left as it was.
  if (ConfigFile(o).Reload(mPartnerSkillDic, "partner_skills/partner_skill", &PartnerSkill::id,
                           Repeated::Noted(PartnerData::kRepeatedId)))
    LoadConfig("partner_skill_level", LoadSkillLevelComplete);
}

void PartnerSkillData::LoadSkillLevelComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  // The two key members make a nested table: a row with id 12 and level 3 is found under 12, then
  // under 3.
  ConfigFile(o).Reload(mPartnerSkillLevelDic, "partner_skill_levels/partner_skill_level",
                       &PartnerSkillLevel::id, &PartnerSkillLevel::level,
                       Repeated::Noted(PartnerData::kRepeatedId));
}

PartnerSkill* PartnerSkillData::GetPartnerSkill(int64_t id) {
  PATCHABLE(id);
  return mPartnerSkillDic.Find(id);
}

std::optional<std::string> PartnerSkillData::GetPartnerSkllIcon(int id) {
  PATCHABLE(id);
  // The optional lets a caller tell a lack of text from an empty text.
  return FieldOrNothing(mPartnerSkillDic.Find(id), &PartnerSkill::icon);
}

std::optional<std::string> PartnerSkillData::GetPartnerSkilDes(int id) {
  PATCHABLE(id);
  return FieldOrNothing(mPartnerSkillDic.Find(id), &PartnerSkill::skillDes);
}

int PartnerSkillData::GetPartnerNeedStar(int id) {
  PATCHABLE(id);
  return mPartnerSkillDic.Get(id, &PartnerSkill::needParStar);
}

bool PartnerSkillData::ContainsPartnerSkill(int id) {
  PATCHABLE(id);
  return mPartnerSkillDic.contains(id);
}

PartnerSkillLevel* PartnerSkillData::GetPartnerSkillLevel(int64_t id, int level) {
  PATCHABLE(id, level);
  return LookupRow(mPartnerSkillLevelDic, id, level);
}

bool PartnerSkillData::ContainsPartnerSkillLevel(int64_t id, int level) {
  PATCHABLE(id, level);
  // Uses the same lookup as GetPartnerSkillLevel, so true means that it returns a row for the same
  // arguments.
  return LookupRow(mPartnerSkillLevelDic, id, level) != nullptr;
}

int64_t PartnerSkillData::GetPartnerSkillLevelCostID(int64_t id, int level, int index) {
  PATCHABLE(id, level, index);
  // The temporary Own lives until the end of the full expression, so the raw pointer from Get()
  // stays valid while FieldOr reads the field.
  return FieldOr(SkillLevelCost(LookupRow(mPartnerSkillLevelDic, id, level), index).Get(), &ItemCost::ID);
}

int PartnerSkillData::GetPartnerSkillLevelCostCount(int64_t id, int level, int index) {
  PATCHABLE(id, level, index);
  return FieldOr(SkillLevelCost(LookupRow(mPartnerSkillLevelDic, id, level), index).Get(), &ItemCost::Count);
}

int PartnerSkillData::GetPartnerSkillUpLevel(int64_t id, int level) {
  PATCHABLE(id, level);
  return FieldOr(LookupRow(mPartnerSkillLevelDic, id, level), &PartnerSkillLevel::need_level);
}

}  // namespace game
