#pragma once

#include "config/Column.h"
#include "config/binary/TbXmlNodeTemplate.h"

namespace game {

// Chooses a buff's class; some types without one of their own are asked for by others.
enum BuffType : int {
  BuffType_0,
  BuffType_1,
  BuffType_2,
  BuffType_3,
  BuffType_4,
  BuffType_5,
  BuffType_6,
  BuffType_7,
  BuffType_8,
  BuffType_9,  // shows the effect that its stack count picks
  BuffType_10,
  BuffType_11,  // leaves the role's attacks to the server
  BuffType_12,
  BuffType_13,  // a stun
  BuffType_14,
  BuffType_15,
  BuffType_16,
  BuffType_17,
  BuffType_18,
  BuffType_19
};

// A row of the table of buffs.
class BuffInfo : public Object {
 public:
  int64_t mId = Column("ID");
  Nullable<std::string> mName = Column("Name");  // a text key, as mDesc
  BuffType mBuffType = Column("BuffType");
  Nullable<std::string> mIcon = Column("Icon");
  Nullable<std::string> mIconPath = Column("IconPath");
  bool mShowUI = Column("IsShowUI").Or(1).Is(1);
  bool mHeadBuff = Column("IsHeadBuff").Is(1);       // listed by the role's head, not by its skills
  Nullable<std::string> mEffect = Column("Effect");  // those shown while it lasts
  int mEffectAdd = Column("EffectAdd");              // played when a clip asks for it
  int mEffectDestroy = Column("EffectDestroy");
  int mSound = Column("Sound");
  Nullable<std::string> mDesc = Column("BuffDes");
  Nullable<std::string> mEffectText = Column("IsShowUIEffect");  // over the role when it gains the buff
  Nullable<std::string> mAction = Column("Action");
  int mEffectWeight = Column("EffectWeight");  // it takes the effects of lighter buffs away
  Nullable<std::string> mProgressIcon = Column("ProgressIcon");
  bool mShowTime = Column("ShowTime").Or(1).Is(1);
  bool mShowByUnitHide = Column("ShowByUnitHide").Or(1).Is(1);  // its effects hide with the unit
  int64_t mUIStarSkillId = Column("UIStarSkillId");
  int64_t mUIEffectSkillId1 = Column("UIEffectSkillId1");
  int64_t mUIEffectSkillId2 = Column("UIEffectSkillId2");
  Nullable<std::string> mBlackCamera = Column("BlackCamera");  // "IN,OUT,STAY,END"
  std::string mUI123Effect = Column("UI123Effect");
  int mBreakBuff = Column("CanGatherBreak");
  int64_t mSpecialSkillId = Column("SpecialSkillId");
  uint8_t mSpecialSkillType = Column("SpecialSkillType");
  bool mShowEffectMax = Column("ShowEffectMax").Or(1).Is(1);  // on others its effects count toward a limit
};

}  // namespace game
