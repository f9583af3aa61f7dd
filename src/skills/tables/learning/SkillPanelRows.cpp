/*
 * Turns the delimited texts of the skill rows into lists and numbers. Most rows keep the text as
 * loaded and split it at each call, so a caller in a loop should hold on to the result. The
 * description parameters, the level formulas and the anger costs are parsed once, while the row is
 * built.
 */
#include "skills/tables/learning/SkillPanelRows.h"

#include "app/tools/DelimitedText.h"
#include "app/tools/GameTools.h"
#include "features/items/CostText.h"

namespace game {

std::vector<int> SkillInfoDataItem::LevelUpNRL() const {
  PATCHABLE(this);
  return ParseNumbers<int>(LevelUpNRLStr);
}

std::vector<int> SkillInfoDataItem::PreSkillLevel() const {
  PATCHABLE(this);
  return ReadDelimited<std::vector<int>>(PreSkillLevelStr, ",");
}

std::vector<int> SkillInfoDataItem::ConsumeSkillPoint() const {
  PATCHABLE(this);
  return ReadDelimited<std::vector<int>>(ConsumeSkillPointStr, ",");
}

std::vector<std::string> SkillInfoDataItem::SkillInfoGuide() const {
  PATCHABLE(this);
  return ReadDelimited<std::vector<std::string>>(SkillInfoGuideStr, ",");
}

std::vector<int64_t> SkillRoleLibraryItem::SkillGroup1() const {
  PATCHABLE(this);
  return ReadDelimited<std::vector<int64_t>>(SkillGroupStr1, ",");
}

std::vector<int64_t> SkillRoleLibraryItem::SkillGroup2() const {
  PATCHABLE(this);
  return ReadDelimited<std::vector<int64_t>>(SkillGroupStr2, ",");
}

std::vector<int64_t> SkillRoleLibraryItem::SkillGroup3() const {
  PATCHABLE(this);
  return ReadDelimited<std::vector<int64_t>>(SkillGroupStr3, ",");
}

// Reads numbered column pairs of the current row, so it only makes sense while a row is being
// built. It ends at the first number that lacks either text: with pairs 1, 2 and 4 filled, it
// returns two parameters and never looks at 4.
std::vector<Own<SkillDescParameter>> SkillDescParameter::ReadAll() {
  std::vector<Own<SkillDescParameter>> parameters;
  for (int number = 1;; ++number) {
    std::string value = Column::Named(fmt::format("Parameter{}", number));
    std::string perLevel = Column::Named(fmt::format("ParameterLevel{}", number));
    if (value.empty() || perLevel.empty()) return parameters;
    SkillDescParameter& parameter = *parameters.emplace_back(Make<SkillDescParameter>());
    parameter.Param = GameTools::FloatParse(value);
    parameter.LevelParam = GameTools::FloatParse(perLevel);
  }
}

std::vector<std::string> SkillLevelDataItem::SplitFormulas(const std::string& text) {
  auto formulas = ReadDelimited<std::vector<std::string>>(text, ",");
  // Empty pieces are dropped, so "a,,b" gives a and b, and b moves up to index 1.
  std::erase(formulas, "");
  return formulas;
}

std::vector<int64_t> SkillTrickInfo::Skills() const {
  PATCHABLE(this);
  return ReadDelimited<std::vector<int64_t>>(skillStr, ",");
}

SkillAngerLevel::SkillAngerLevel() {
  // Both lists grow together, so one index serves for an item and its count: "101:2,102:5" gives
  // IDs 101, 102 and counts 2, 5. An entry that isn't two numbers is left out of both.
  for (const std::string& item : Column("CostItem").Split(",").As<std::vector<std::string>>()) {
    const auto cost = TwoNumbers<int64_t, int>(item, ":");
    if (!cost) continue;
    CostItemId.push_back(cost->first);
    CostItemCount.push_back(cost->second);
  }
  // "2:500" gives type 2 and count 500. Any text that isn't such a pair leaves both at 0.
  if (const auto money = TwoNumbers(Column("CostCapital").As<std::string>(), ":"))
    std::tie(CostCapitalType, CostCapitalCount) = *money;
  PATCHABLE_CONSTRUCTOR(this);
}

std::vector<std::string> SkillPartnerEnchanceInfo::Formulas() const {
  PATCHABLE(this);
  return SkillLevelDataItem::SplitFormulas(FormulasStr);
}

}  // namespace game
