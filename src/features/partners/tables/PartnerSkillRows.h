/*
 * Defines the rows for a skill and for one level of it, whose fields take their columns during
 * construction.
 */
#pragma once

#include "config/Column.h"
#include "features/items/CostText.h"
#include "features/items/ItemCost.h"

namespace game {

class PartnerSkill : public Object {
 public:
  int64_t id = Column("ID");
  Nullable<std::string> type = Column("Type");
  int needParStar = Column("ActRankUpStar");
  Nullable<std::string> skillDes = Column("SkillInfo");
  Nullable<std::string> icon = Column("IconPath");
  Nullable<std::string> icon2 = Column("IconPath2");
  Nullable<std::string> videoId = Column("PartnerViedoPathId");
  // A row made with no current element gets 0, while an element that yields no number here gives
  // -1.
  int skillRangeType = Column::Element() ? Column("SkillRangeType").As<std::optional<int>>().value_or(-1) : 0;
  // A text of "41,42" gives the two ids 41 and 42.
  std::vector<int64_t> childSkillId = Column("ChildSkillId").Split(",");
};

class PartnerSkillLevel : public Object {
 public:
  int64_t id = Column("SkillId");
  uint8_t level = Column("Level");
  int16_t need_level = Column("LevelUpNRL");
  // The order matters, as the cost getters pick an entry by its position.
  std::vector<Own<ItemCost>> cost = CostsOf<ItemCost>(Column("CostItem"));
  // Split at semicolons, so a description may itself contain commas; a formula may not.
  std::vector<std::string> desc = Column("Desc").Split(";").EvenEmpty();
  std::vector<std::string> formula = Column("Formula").Split(",");
};

}  // namespace game
