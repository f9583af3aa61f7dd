#include "skills/tables/learning/SkillPanelRows.h"

#include "app/tools/GameTools.h"
#include "engine/core/text/DelimitedText.h"

namespace game {

std::vector<int> SkillInfoDataItem::LevelUpNRL() const {
  PATCHABLE(this);
  return LevelUpNRLStr.empty() ? std::vector{0} : ReadDelimited<std::vector<int>>(LevelUpNRLStr, ",");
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

std::vector<Own<SkillDescParameter>> SkillDescParameter::ReadColumns() {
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
  std::erase(formulas, "");
  return formulas;
}

std::vector<int64_t> SkillTrickInfo::Skills() const {
  PATCHABLE(this);
  return ReadDelimited<std::vector<int64_t>>(skillStr, ",");
}

SkillAngerLevel::SkillAngerLevel() {
  std::vector<std::vector<int64_t>> items = Column("CostItem").Split(",:");
  for (const std::vector<int64_t>& item : items) {
    if (item.size() != 2) continue;
    CostItemId.push_back(item[0]);
    CostItemCount.push_back(int(item[1]));
  }
  std::vector<int> money = Column("CostCapital").Split(":");
  if (money.size() == 2) CostCapitalType = money[0], CostCapitalCount = money[1];
  PATCHABLE_CONSTRUCTOR(this);
}

std::vector<std::string> SkillPartnerEnchanceInfo::Formulas() const {
  PATCHABLE(this);
  return SkillLevelDataItem::SplitFormulas(FormulasStr);
}

}  // namespace game
