/*
 * Answers questions about skills from the static tables of the class, which must be loaded before
 * an answer means anything. GetSkillInfo is the common entrance: types, texts, role libraries and
 * level costs go through it and deal with its null for an unknown skill. The cost of several
 * levels is a sum over GetSkillUpConsumeDataById, one call a level. Lists of skills hold raw
 * pointers into the table, which keep no row alive.
 */
#include "skills/tables/learning/SkillInfoData.h"

#include <fmt/ranges.h>

#include "app/log/LogManager.h"
#include "app/tools/DelimitedText.h"
#include "app/tools/GameTools.h"
#include "engine/core/Lists.h"
#include "engine/core/Lookup.h"
#include "session/role/RolePropQueryMgr.h"

namespace game {

namespace {

// The skill id under which the partner tables keep their general rows. GetSkillInfo turns away ids
// below 1, so no skill found there shares it.
constexpr int64_t kEverySkill = 0;

template <class Test>
SkillInfoData::Skills SkillsWhere(Test test) {
  SkillInfoData::Skills found;
  for (const auto& [id, skill] : SkillInfoData::mSkillInfoDataDic)
    if (test(*skill)) found.push_back(skill.Get());
  return found;
}

SkillInfoData::Skills ByIndex(SkillInfoData::Skills skills) {
  // Being stable, the sort leaves skills with the same Index in the order in which they came.
  std::ranges::stable_sort(skills, {}, &SkillInfoDataItem::Index);
  return skills;
}

const std::string& TextOf(const SkillInfoDataItem* skill, Nullable<std::string> SkillInfoDataItem::*field) {
  // The result is a reference, so the empty text for a null skill must be a static that outlives
  // the call.
  static const std::string none;
  if (!skill) return none;
  return skill->*field;
}

std::vector<int64_t> LibraryGroup(const SkillRoleLibraryItem& library, int type) {
  switch (type) {
    case 1:
      return library.SkillGroup1();
    case 2:
      return library.SkillGroup2();
    case 3:
      return library.SkillGroup3();
  }
  // Any other type gives an empty group, so a count by type is then 0, while -1 is kept for a
  // missing library.
  LogManager::LogError("Error GetType OverRange ", type);
  return {};
}

// Adds up what `cost` takes from the rows of the `count` levels above `from`. From level 3 with a
// count of 2, the loop asks for levels 3 and 4, which finds the rows of Level 4 and 5. A level
// without a row adds nothing.
template <class Cost>
int64_t CostOfLevels(int64_t skillId, int from, int count, Cost cost) {
  const SkillInfoDataItem* skill = SkillInfoData::GetSkillInfo(skillId);
  // Widening before the addition keeps a huge count from overflowing and passing the check.
  // MaxLevel itself may be reached: when it is 5, 3 + 2 passes and 3 + 3 gives 0.
  if (!skill || count <= 0 || skill->MaxLevel < int64_t(from) + count) return 0;
  int64_t sum = 0;
  for (int level = std::max(from, -1); level < from + count; ++level)
    if (const SkillUpConsumeData* row = SkillInfoData::GetSkillUpConsumeDataById(skillId, level))
      sum += std::invoke(cost, *row);
  return sum;
}

}  // namespace

SkillInfoDataItem* SkillInfoData::GetSkillInfo(int64_t skillId) {
  PATCHABLE(skillId);
  return skillId < 1 ? nullptr : mSkillInfoDataDic.Find(skillId);
}

int SkillInfoData::GetSkillInfoTypeById(int64_t skillId) {
  PATCHABLE(skillId);
  return FieldOr(GetSkillInfo(skillId), &SkillInfoDataItem::Type);
}

int64_t SkillInfoData::GetSkillInfoPreSkillById(int64_t skillId) {
  PATCHABLE(skillId);
  return FieldOr(GetSkillInfo(skillId), &SkillInfoDataItem::PreSkillId);
}

const std::string& SkillInfoData::GetSkillInfoIconPathById(int64_t skillId) {
  PATCHABLE(skillId);
  return TextOf(GetSkillInfo(skillId), &SkillInfoDataItem::IconPath);
}

const std::string& SkillInfoData::GetSkillInfoIdById(int64_t skillId) {
  PATCHABLE(skillId);
  return TextOf(GetSkillInfo(skillId), &SkillInfoDataItem::SkillInfoId);
}

SkillInfoData::Skills SkillInfoData::GetSkillListByJobDepartment(int job, int department, int type) {
  PATCHABLE(job, department, type);
  // A PreSkillId below 1 means that no skill comes before this one. The list stays in the table's
  // order, unlike those that go through ByIndex.
  return SkillsWhere([&](const SkillInfoDataItem& skill) {
    return skill.Job == job && skill.Department == department && skill.Type == type && skill.PreSkillId < 1;
  });
}

SkillInfoData::Skills SkillInfoData::GetSkillListByJobAndTypeNotDepartment(int job, int type) {
  PATCHABLE(job, type);
  return SkillsWhere([&](const SkillInfoDataItem& skill) { return skill.Job == job && skill.Type == type; });
}

SkillInfoData::Skills SkillInfoData::GetSkillListByJobAndType(int job, int department, int type) {
  PATCHABLE(job, department, type);
  return ByIndex(SkillsWhere([&](const SkillInfoDataItem& skill) {
    return skill.Job == job && skill.Department == department && skill.Type == type;
  }));
}

SkillInfoData::Skills SkillInfoData::GetSkillListByCategory(int Category) {
  PATCHABLE(Category);
  return ByIndex(AllWhere(mSkillInfoDataDic, &SkillInfoDataItem::Category, Category));
}

SkillRoleLibraryItem* SkillInfoData::GetSkillRoleSkillLibrary(const std::string& roleid) {
  PATCHABLE(roleid);
  return roleid.empty() ? nullptr : mSkillRoleLibraryDic.Find(roleid);
}

int SkillInfoData::GetSkillRoleSkillCountByType(const std::string& roleid, int type) {
  PATCHABLE(roleid, type);
  const SkillRoleLibraryItem* library = GetSkillRoleSkillLibrary(roleid);
  return library ? int(LibraryGroup(*library, type).size()) : -1;
}

std::optional<SkillInfoData::Skills> SkillInfoData::GetSkillRoleSkillsByType(const std::string& roleid,
                                                                             int type) {
  PATCHABLE(roleid, type);
  const SkillRoleLibraryItem* library = GetSkillRoleSkillLibrary(roleid);
  if (!library) return std::nullopt;
  Skills skills;
  // An id without a skill is logged but keeps its place as null, so positions match those in the
  // group and a caller must check each pointer.
  for (int64_t id : LibraryGroup(*library, type))
    if (!skills.emplace_back(GetSkillInfo(id))) LogManager::LogError("skill is null :", id);
  return skills;
}

SkillViadoDataItem* SkillInfoData::GetSkillViadoData(const std::string& skillId) {
  PATCHABLE(skillId);
  return skillId.empty() ? nullptr : mSkillViadoDataItemDic.Find(skillId);
}

SkillUpConsumeData* SkillInfoData::GetSkillUpConsumeDataById(int64_t skillId, int skillLevel) {
  PATCHABLE(skillId, skillLevel);
  const SkillInfoDataItem* skill = GetSkillInfo(skillId);
  if (!skill || skillLevel == skill->MaxLevel) return nullptr;
  // The table isn't keyed by skill and level, so each call walks it until a row matches. The level
  // is widened so that the + 1 can't overflow.
  for (const auto& [id, cost] : mSkillUpConsumeDataDic)
    if (cost->SkillId == skillId && cost->Level == int64_t(skillLevel) + 1) return cost.Get();
  return nullptr;
}

int64_t SkillInfoData::CostItemToLvUp(int64_t skillId, int skillLevel, int UpLevel) {
  PATCHABLE(skillId, skillLevel, UpLevel);
  return CostOfLevels(skillId, skillLevel, UpLevel, [](const SkillUpConsumeData& cost) {
    // The second number is the amount: "5001:3" adds 3, and a shorter list adds 0. Amounts are
    // summed whatever the first number is.
    auto item = ReadDelimited<std::vector<int>>(cost.ItemList, ":");
    return item.size() > 1 ? item[1] : 0;
  });
}

int64_t SkillInfoData::CostMoneyToLvUp(int64_t skillId, int skillLevel, int UpLevel) {
  PATCHABLE(skillId, skillLevel, UpLevel);
  return CostOfLevels(skillId, skillLevel, UpLevel, &SkillUpConsumeData::MoneyNum);
}

// Take a role at level 20, rows of Level 1, 2 and 3 whose LevelUpNRL is 10, 15 and 25, and an
// unlocked skill at level 1: the highest reachable level is 2, so the answer is 1. An unknown
// skill gives 1, as a locked one does.
int SkillInfoData::GetMaxLevel(int64_t skillId, int skillLevel) {
  PATCHABLE(skillId, skillLevel);
  const int roleLevel = RolePropQueryMgr::Level();
  const SkillInfoDataItem* skill = GetSkillInfo(skillId);
  if (!skill || skill->UnlockLevel > roleLevel) return 1;
  int highest = 0;
  for (const auto& [id, cost] : mSkillUpConsumeDataDic)
    if (cost->SkillId == skillId && cost->LevelUpNRL <= roleLevel) highest = std::max(highest, cost->Level);
  // A negative skillLevel counts as 0. The answer is 0 or less once skillLevel has reached or
  // passed the highest level open to the role.
  return highest - std::max(skillLevel, 0);
}

SkillLevelDataItem* SkillInfoData::GetSkillLevel(int64_t skillId) {
  PATCHABLE(skillId);
  return skillId < 1 ? nullptr : mSkillLevelDataDic.Find(skillId);
}

std::string SkillInfoData::GetSkillParam(int64_t skillId) {
  PATCHABLE(skillId);
  std::vector<std::string> pairs;
  for (const Own<SkillDescParameter>& parameter :
       FieldOr(GetSkillLevel(skillId), &SkillLevelDataItem::Params))
    pairs.push_back(GameTools::StringBuilder({parameter->Param, ",", parameter->LevelParam}));
  return fmt::format("{}", fmt::join(pairs, ";"));
}

std::string SkillInfoData::GetSkillFormulas(int64_t skillId) {
  PATCHABLE(skillId);
  return fmt::format("{}", fmt::join(FieldOr(GetSkillLevel(skillId), &SkillLevelDataItem::Formulas), ","));
}

SkillEquipItem* SkillInfoData::GetSkillEquipData(int index) {
  PATCHABLE(index);
  return mSkillEquipDic.Find(index);
}

SkillGenreInfoItem* SkillInfoData::GetSkillGenreInfo(int job, int index) {
  PATCHABLE(job, index);
  return LookupRow(mSkillGenreInfoDic, job, index);
}

const RowMap<int, SkillGenreInfoItem>* SkillInfoData::GetSkillGenre(int job) {
  PATCHABLE(job);
  return Lookup(mSkillGenreInfoDic, job);
}

SkillTrickInfo* SkillInfoData::GetTrickInfo(int job, int genre, int trick) {
  PATCHABLE(job, genre, trick);
  for (const Own<SkillTrickInfo>& row : mSkillTrickInfoDataList)
    if (row->Job == job && row->GenreIndex == genre && row->Trick == trick) return row.Get();
  return nullptr;
}

bool SkillInfoData::TrickCanUse(int job, int genre, int trick, int64_t skillID) {
  PATCHABLE(job, genre, trick, skillID);
  const SkillTrickInfo* row = GetTrickInfo(job, genre, trick);
  // A custom trick takes any skill, so the list matters only for the others.
  return row && (row->IsCustom == 1 || Contains(row->Skills(), skillID));
}

std::vector<SkillTrickInfo*> SkillInfoData::GetOneGenreTricks(int job, int genre) {
  PATCHABLE(job, genre);
  return AllWhere(mSkillTrickInfoDataList, &SkillTrickInfo::Job, job);
}

SkillAnger* SkillInfoData::GetSkillAngerInfo(int Job, int GenreIndex) {
  PATCHABLE(Job, GenreIndex);
  return LookupRow(mSkillAngerDic, Job, GenreIndex);
}

SkillAngerLevel* SkillInfoData::GetSkillAngerLevelInfo(int Level) {
  PATCHABLE(Level);
  return mSkillAngerLevelDic.Find(Level);
}

SkillPartnerEnchanceInfo* SkillInfoData::GetSkillPartnerEnchanceInfo(int64_t skillId, int64_t partnerId) {
  PATCHABLE(skillId, partnerId);
  SkillPartnerEnchanceInfo* own = LookupRow(mSkillPartnerEnchanceDic, skillId, partnerId);
  // Reached only when the skill has no row of its own for this partner, as such a row hides the
  // general one.
  return own ? own : LookupRow(mSkillPartnerEnchanceDic, kEverySkill, partnerId);
}

// Gives the skill's own rows, then the general ones for other partners. If skill 7 has a row for
// partner 3 and the general rows are for 3 and 5, the result is its own row for 3 and the general
// one for 5.
SkillInfoData::Enhancements SkillInfoData::GetSkillCanEquipPartner(int64_t skillId) {
  PATCHABLE(skillId);
  Enhancements rows;
  if (const Enhancements* own = Lookup(mSkillPartnerEnchanceListDic, skillId)) rows = *own;
  // The rows come from one table and the test for an own row from another, so both must hold the
  // same rows, or a partner could appear twice.
  if (const Enhancements* general = Lookup(mSkillPartnerEnchanceListDic, kEverySkill))
    for (const Own<SkillPartnerEnchanceInfo>& row : *general)
      if (!LookupRow(mSkillPartnerEnchanceDic, skillId, row->PartnerId)) rows.push_back(row);
  return rows;
}

// Points at the table's own list, not a copy, and leaves the general rows out.
const SkillInfoData::Enhancements* SkillInfoData::GetSkillTiEquipPartner(int64_t skillId) {
  PATCHABLE(skillId);
  return Lookup(mSkillPartnerEnchanceListDic, skillId);
}

}  // namespace game
