/*
 * Defines the row types that the partner tables are made of. Most members are initialised from a
 * Column, so constructing a row while a table element is being read fills it from that element,
 * and a new column needs little more than a new member. Members without a Column start empty or at
 * zero and have to be filled after construction. The helpers that build lists for the big stars
 * check Column::Element() first, because a row can also be made with no element behind it.
 * StampCost and PartnerBattle are parts that other rows hold.
 */
#pragma once

#include "config/RowMap.h"
#include "engine/core/Nullable.h"
#include "features/items/CostText.h"
#include "features/items/ItemCost.h"

namespace game {

class StampCost : public Object {
 public:
  // Declared outright because the constructor below would otherwise take away the default one.
  StampCost() = default;
  HIDDEN StampCost(int64_t item, int count) : item_id(item), item_count(count) {}

  int64_t item_id = 0;
  int item_count = 0;
};

// A battle that belongs to a partner.
class PartnerBattle : public Object {
 public:
  int star = 0;
  // No member here reads a column, so whoever creates a battle sets each of them.
  int64_t battle_id = 0;
  bool is_open = false;
  bool is_team = false;
  int join_group = 0;
};

// For each big star. Absent in a row that a script makes.
inline Nullable<std::vector<int>> ChipsForStars() {
  if (!Column::Element()) return {};
  // Entry 0 belongs to the first big star. The first four columns fall back to 2, 5, 10 and 15;
  // the fifth has no fallback written here.
  return std::vector<int>{Column("StarUpCount1").Or(2), Column("StarUpCount2").Or(5),
                          Column("StarUpCount3").Or(10), Column("StarUpCount4").Or(15),
                          Column("StarUpCount5").As<int>()};
}

// A partner. Its name is the character text of its id.
class PartnerItem : public Object {
 public:
  // The member's name and the column's often differ, as with icon2 and roundHeadPic below. The
  // string is what must match the table.
  int64_t id = Column("ID");
  int64_t chip_id = Column("ChipId");
  int64_t replace_chip_id = Column("ReplaceChipId");
  int16_t need_count = Column("ChipCount").Or(10);
  int16_t COLUMN(ResolveCount).Or(10);
  // One byte, so it holds at most 255, while maxLevel has 16 bits.
  uint8_t level = Column("Level").Or(1);
  uint8_t star = Column("Star").Or(1);
  int16_t maxLevel = Column("MaxLevel").Or(100);
  // In steps, eleven to a big star.
  int maxStar = Column::Element() ? (Column("MaxStar").Or(5).As<int>() - 1) * 11 : 0;
  uint8_t quality = Column("Quality");
  uint8_t COLUMN(bias);
  uint8_t type = Column("Type");
  Nullable<std::string> icon = Column("headPic");
  Nullable<std::string> icon2 = Column("roundHeadPic");
  Nullable<std::string> COLUMN(NamePic);
  Nullable<std::string> COLUMN(PartnerPic);
  Nullable<std::string> COLUMN(SpecialSquareIcon);
  Nullable<std::string> COLUMN(call);
  Nullable<std::string> level_pack = Column("LevelPack");
  Nullable<std::string> star_pack = Column("StarPack");
  Nullable<std::string> partner_mode = Column("PartnerMode");
  uint16_t init_str = Column("Str").Or(10);
  uint16_t init_vit = Column("Vit").Or(10);
  uint16_t init_dex = Column("Dex").Or(10);
  uint16_t init_int = Column("Int").Or(10);
  Nullable<std::string> COLUMN(model);
  Nullable<std::string> COLUMN(PHBmodel);
  // True for exactly 1; a 2 in the column gives false.
  bool COLUMN(IsHighRes).Is<uint8_t>(1);
  Nullable<std::string> attrPack = Column("RoleAttrPack");
  Nullable<std::string> COLUMN(CV);
  Nullable<std::string> COLUMN(CVpath);
  // Kept as text, so its fallback is the string "1" and not a number.
  Nullable<std::string> display = Column("Display").Or("1");
  int COLUMN(sort);
  int64_t transfiguration = Column("Transfiguration");
  Nullable<std::vector<std::string>> actions = Column("Action").Split(",").OrNothing();
  Nullable<std::vector<int64_t>> jiban_id = Column("FetterList").Split(",").EvenEmpty();
  Nullable<std::vector<int>> upstar_chip = ChipsForStars();
  // From here on nothing reads a column: the costs, skills, training and battles stay empty until
  // the code that builds the row fills them. Mind the two keys, a big star here and a star in
  // battle_dic.
  RowMap<int, StampCost> upstar_item;  // by big star
  Nullable<std::vector<int64_t>> skill_id;
  std::vector<Own<ItemCost>> train_cost;
  RowMap<int, PartnerBattle> battle_dic;  // by star
};

// Has plain defaults and no columns, so making one while a table is read takes nothing from that
// table.
class PartnerChangeItem : public Object {
 public:
  int64_t id = 0;
  uint8_t changeType = 0;
  int64_t changeId = 0;
  Nullable<std::string> lockDes;
};

// A fetter: a bond between partners.
class PartnerJiban : public Object {
 public:
  int64_t id = Column("ID");
  // The ids of the partners in the bond, several in one column.
  Nullable<std::vector<int64_t>> partners_id = FilledNumbers<int64_t>(Column("FetterPartnerId"));
  Nullable<std::string> pack_id = Column("FetterPack");
  int fight_power = Column("FightPower");
  Nullable<std::string> jiban_name = Column("Name");
  Nullable<std::string> jiban_des = Column("BuffIdDes");
  Nullable<std::string> next_des = Column("NextBuffIdDes");
  Nullable<std::string> desc = Column("Desc");
  int type = Column("Type");
  Nullable<std::string> COLUMN(Des);
  Nullable<std::string> COLUMN(Photo);
  Nullable<std::string> COLUMN(PhotoDes);
};

class PartnerUpExp : public Object {
 public:
  int level = Column("Level");
  int up_exp = Column("UpgradeExp");
};

// For each big star; none in a row that a script makes.
inline std::vector<float> GrowthColumns(std::string_view name) {
  if (!Column::Element()) return {};
  // The 5 goes with the five entries of ChipsForStars, as both lists have one for each big star.
  // Another big star means extending both.
  return NumberedColumns(name, 5);
}

// The range and growth of the four attributes. The column for a lower bound has no prefix, so
// StrQuality is the minimum beside MaxStrQuality. The four growth lists run in parallel: the same
// index means the same big star in each.
class PartnerAptitude : public Object {
 public:
  int64_t id = Column("ID");
  int extra_quality = Column("OtherQuality");
  int min_str_quality = Column("StrQuality");
  int max_str_quality = Column("MaxStrQuality");
  int min_vit_quality = Column("VitQuality");
  int max_vit_quality = Column("MaxVitQuality");
  int min_dex_quality = Column("DexQuality");
  int max_dex_quality = Column("MaxDexQuality");
  int min_int_quality = Column("IntQuality");
  int max_int_quality = Column("MaxIntQuality");
  std::vector<float> str_grow_list = GrowthColumns("StarStrGrowth");
  std::vector<float> vit_grow_list = GrowthColumns("StarVitGrowth");
  std::vector<float> dex_grow_list = GrowthColumns("StarDexGrowth");
  std::vector<float> int_grow_list = GrowthColumns("StarIntGrowth");
};

// What an item is worth in experience. PartnerData files these by position, so the item's id has
// to be taken from the row and not from the key.
class PartnerItemExp : public Object {
 public:
  int64_t id = Column("ID");
  int exp = Column("Exp");
};

class PartnerLife : public Object {
 public:
  int64_t partnerId = Column("ID");
  Nullable<std::string> COLUMN(Name);
  // Starts empty, as no column feeds it. Being an ordered map, it yields the titles in the order
  // in which they were inserted.
  tsl::ordered_map<std::string, std::string> titleDic;  // the life texts by their titles
};

// A formation.
class PartnerStamp : public Object {
 public:
  int form_id = Column("ID");
  int unlock_level = Column("UnLockLevel");
  int partner_count = Column("UnLockCount");
  // One level for each part of the column: "10,20,30" gives 10, 20 and 30.
  std::vector<int> stamp_unlock = Column("KidUnLockLevel").Split(",").EvenEmpty();
};

class PartnerStampItem : public Object {
 public:
  // Read as an int and then widened, so an item's id must fit in 32 bits here. The target's id has
  // no such step.
  int64_t item_id = Column("ID").As<int>();
  int64_t target_id = Column("Target");
  Nullable<std::string> pack = Column("Pack");
  int type = Column("Type");
  int returnedNum = Column("ReturnedNum");
  std::vector<Own<StampCost>> cost = CostsOf<StampCost>(Column("Upgradecost"));
  // This list and aptitudeType aren't read by an initialiser and stay empty until filled.
  std::vector<int> rate;  // percent
  std::vector<int> aptitudeType;
};

class PartnerStampSkill : public Object {
 public:
  int type = Column("Type");
  int unlock = Column("UnLockCondition");
  // The cost and the skills have no column of their own here, so they are set after construction.
  // Keep the skills in table order, since PartnerData::GetStampSkillPosition reports places in the
  // list.
  int cost_type = 0;
  int cost_count = 0;
  std::vector<int64_t> skill_list;
};

// The banner of a partner's skill.
class PartnerSkillFeature : public Object {
 public:
  int64_t skillId = Column("SkillId");
  uint8_t level = Column("Level");
  Nullable<std::string> bgName = Column("BgName");
  Nullable<std::string> iconName = Column("IconName");
  // The last part of the picture's path in PartnerReleaseSkillPanel, after the folder of the
  // language.
  Nullable<std::string> featureName = Column("FeatureName");
  Nullable<std::string> effectName = Column("EffectName");
  // In the unit of Time::SinceStart, to which the panel adds it to find the end of the banner.
  float showTime = Column("ShowTime");
  Nullable<std::vector<std::string>> sFeatrueName = Column("SFeatrueName").Split(",").OrNothing();
  Nullable<std::string> uiEffectName = Column("UIEffectName");
  float effectShowTime = Column("EffectShowTime");
};

// Which partners a scene locks out.
class PartnerSceneData : public Object {
 public:
  // An int, though the map of scenes in PartnerData has 64-bit keys.
  int COLUMN(ID);
  int COLUMN(DisplayType);
  Nullable<std::string> COLUMN(LockPartner);  // their ids, or -1 for all
};

}  // namespace game
