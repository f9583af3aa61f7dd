/*
 * Evaluates the small formulas and lists written as text in the quest tables. For paths,
 * MatchFindPathConditions puts the guild's building levels into each condition and has
 * CalculateCondition compare the two sides. For rewards, FomatQuestViewAward passes one list
 * through the three forms of GetQuestAwardItem, which append to it, so the order of the calls is
 * the order of the awards.
 */
#include "app/events/RaiseEvent.h"
#include "app/helpers/NBolan.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "features/guilds/guild/GuildDataProvider.h"
#include "features/items/CommonFunction.h"
#include "features/items/RewardData.h"
#include "features/quests/executor/QuestManager.h"
#include "features/quests/tables/AdventureManualData.h"
#include "session/role/RolePropQueryMgr.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

using AwardEntries = std::vector<std::vector<std::string>>;
// Stands for no particular job and switches off the job filter in GetQuestAwardItem.
constexpr int kAnyJob = -1;

// The longest name first, or that of building 1 would take the beginning of building 10's.
std::string WithValues(std::string formula, const tsl::ordered_map<std::string, int>& values) {
  std::vector<std::pair<std::string, int>> byLength(values.begin(), values.end());
  std::ranges::sort(byLength, std::greater(), [](const auto& entry) { return entry.first.size(); });
  for (const auto& [name, value] : byLength)
    for (size_t at = 0; !name.empty() && (at = formula.find(name, at)) != std::string::npos;) {
      // A name followed by a digit belongs to a longer name that has no value: with only building
      // 1 known, "#GuildBuildLevel12" stays as it is instead of becoming the level of 1 followed
      // by a 2.
      size_t end = at + name.size();
      bool namesAnother = end < formula.size() && formula[end] >= '0' && formula[end] <= '9';
      if (!namesAnother) formula.replace(at, name.size(), std::to_string(value));
      // Moves past the start of this match; otherwise a name left in place would be found again
      // forever.
      ++at;
    }
  return formula;
}

void AddAward(QuestManager::Awards& list, const std::string& item, const std::string& count, int bind) {
  QuestAwardItem& award = *list.emplace_back(Make<QuestAwardItem>());
  award.sprName = item;
  award.count = count;
  award.bind = bind;
}

std::string AmountOf(const std::string& formula) {
  return GameTools::FormatMoney(NBolan::Calucate(formula), true, -1);
}

}  // namespace

// An empty condition is met even without a role, but any other needs one. All entries have to
// hold, and the first that fails shows its tip and ends the check.
bool QuestManager::MatchFindPathConditions(const QuestCriteriaItem* criteria) {
  PATCHABLE(this, criteria);
  if (!criteria) return false;
  if (criteria->FindPathCondition.empty()) return true;
  if (!UnitObjectManager::RoleData()) return false;
  // Entries are split by colons, and each is a formula and a tip's key split by a comma. With
  // building 1 at level 2, "#GuildBuildLevel1>=3,7" becomes "2>=3", which fails and shows the text
  // of key 7.
  for (const auto& parts :
       ReadDelimited<std::vector<std::vector<std::string>>>(criteria->FindPathCondition, ":,")) {
    // An entry that isn't such a pair ends the check as met, and later entries aren't looked at.
    if (parts.size() != 2) return true;
    bool holds = false;
    int target = 0;
    CalculateCondition(WithValues(parts[0], GetGuildConditionParam()), holds, target);
    if (!holds) {
      ShowTip(TextData::GetSystemByLua(parts[1]));
      return false;
    }
  }
  return true;
}

void QuestManager::CalculateCondition(const std::string& formula, bool& result, int& target) {
  PATCHABLE(this, formula, result, target);
  struct Comparison {
    std::string_view sign;
    bool ifLess, ifEqual, ifGreater;
  };
  // The two-character signs must come before the single ones they contain, or "2<=3" would be
  // split at "<" and leave "=3" as its right side.
  static constexpr Comparison kComparisons[] = {{"<=", true, true, false},
                                                {"<", true, false, false},
                                                {"==", false, true, false},
                                                {">=", false, true, true},
                                                {">", false, false, true}};
  result = false;
  target = 0;
  for (const auto& [sign, ifLess, ifEqual, ifGreater] : kComparisons) {
    size_t at = formula.find(sign);
    if (at == std::string::npos) continue;
    std::string right = formula.substr(at + sign.size());
    // A sign that occurs twice can't be split clearly, so result stays false and target 0, as they
    // do when no sign is found.
    if (right.find(sign) != std::string::npos) return;
    target = GameTools::IntParse(right);
    // Only the left side is a formula, and its fraction is cut off before comparing: "5.8>5"
    // compares 5 with 5 and fails. The right side is read as a plain whole number.
    double value = std::trunc(NBolan::Calucate(GameTools::FormatFormula(formula.substr(0, at))));
    result = (ifLess && value < target) || (ifEqual && value == target) || (ifGreater && value > target);
    return;
  }
}

// The keys must be spelled as in the tables' conditions, with the building's type at the end.
tsl::ordered_map<std::string, int> QuestManager::GetGuildConditionParam() {
  PATCHABLE(this);
  tsl::ordered_map<std::string, int> levels;
  for (const auto& building : GuildDataProvider::GetGuildBuildDataList())
    levels[fmt::format("#GuildBuildLevel{}", building->type)] = building->level;
  return levels;
}

// No value means there is no role, while an empty list means the quest has no awards to show. A
// missing reward row still lets the awards found by quest id through.
std::optional<QuestManager::Awards> QuestManager::FomatQuestViewAward(int64_t questId, int awardId) {
  PATCHABLE(this, questId, awardId);
  if (!UnitObjectManager::RoleData()) return std::nullopt;
  Awards list;
  if (const RewardItem* reward = RewardData::GetItem(awardId)) {
    GetQuestAwardItem(reward->Exp, CommonFunction::GetExpItemIdByExpType(GameDefine::ExpType_Player), list);
    // Counts through the currencies in the order of the list below, so that order must match the
    // cost types, starting at 0. An empty amount adds no award but still uses up its number.
    int costType = 0;
    for (const std::string& amount : {reward->Copper, reward->Silver, reward->BindGold, reward->Gold})
      GetQuestAwardItem(amount, CommonFunction::GetCapitalItemIdByCostType(costType++), list);
    // Items are listed for every job, ViewItems only as far as they suit the role's own.
    GetQuestAwardItem(reward->Items, kAnyJob, list);
    GetQuestAwardItem(reward->ViewItems, RolePropQueryMgr::Job(), list);
  }
  GetQuestAwardItem(questId, list);
  return list;
}

void QuestManager::GetQuestAwardItem(const std::string& awardStr, const std::string& sprName, Awards& list) {
  PATCHABLE(this, awardStr, sprName, list);
  if (!awardStr.empty()) AddAward(list, sprName, AmountOf(awardStr), 0);
}

// Entries are split by semicolons into item, count, bind and an optional job. "a,2,1" is listed
// for everyone, "a,2,1,3" only for job 3 or when any job will do, and an entry with fewer than
// three fields is dropped. The count is taken as written, not calculated.
void QuestManager::GetQuestAwardItem(const std::string& itemStr, int job, Awards& list) {
  PATCHABLE(this, itemStr, job, list);
  for (const auto& fields : ReadDelimited<AwardEntries>(itemStr, ";,"))
    if (fields.size() > 2 && (job == kAnyJob || fields.size() != 4 || GameTools::IntParse(fields[3]) == job))
      AddAward(list, fields[0], fields[1], GameTools::IntParse(fields[2]));
}

// Groups are split by colons, their entries by semicolons and the fields by commas. In
// "x;a,5;b,5,0" the head x is skipped, a gets bind 1 because it has no third field, and b gets its
// own 0. Amounts are formulas here.
void QuestManager::GetQuestAwardItem(int64_t questId, Awards& list) {
  PATCHABLE(this, questId, list);
  const std::string rewards =
      FieldOr(AdventureManualData::GetItemByQuestId(questId), &AdventureManualItem::RewardStr);
  for (const AwardEntries& group : ReadDelimited<std::vector<AwardEntries>>(rewards, ":;,"))
    for (size_t i = 1; i < group.size(); ++i)  // the first is the group's head
      if (const auto& fields = group[i]; fields.size() >= 2)
        AddAward(list, fields[0], AmountOf(fields[1]),
                 fields.size() == 2 ? 1 : GameTools::IntParse(fields[2]));
}

}  // namespace game
