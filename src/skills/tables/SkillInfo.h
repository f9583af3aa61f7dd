#pragma once

#include "config/Column.h"
#include "config/binary/TbXmlNodeTemplate.h"

namespace game {

enum SkillType : int { SkillType_1 = 1, SkillType_2, SkillType_3, SkillType_4, SkillType_5, SkillType_6 };
enum SkillFuncType : int { SkillFuncType_Normal = 1, SkillFuncType_Specail2 };
enum SkillConsumeType : int {
  SkillConsumeType_Unknown,
  SkillConsumeType_HP,
  SkillConsumeType_MP,
  SkillConsumeType_ANG,
  SkillConsumeType_ENG,
  SkillConsumeType_CUS,
  SkillConsumeType_AP = 9,  // stamina
  SkillConsumeType_Max
};

// A row of the table of skills. Times are seconds. Each list is split when it is first asked for, which
// empties its text.
class SkillInfo : public Object {
 public:
  using Texts = Nullable<std::vector<std::string>>;

  int64_t mSkillId = Column("ID");
  uint8_t mTargetType = Column("TargetType");
  int64_t mCoolDownType = ReadCoolDownType();  // the skills of one type share their cooldown
  SkillFuncType mSkillFuncType = SkillFuncType(Column("SkillFuncType").Or(1).As<int>());
  SkillType mSkillType = SkillType(Column("SkillType").Or(1).As<int>());
  bool mTurn2Target = Column("Turn2Target").Is(1);
  Nullable<std::string> mSkillAction;
  int mSkillActionParam = 0;
  Nullable<std::string> mSkillStepType = Column("SkillStepType").Or("Skill_AOE1");
  Nullable<std::string> mSubParam = Column("SubParam");
  float mNormalizedTime =
      Column("NormalizedTime").Or("");  // of its clip, after which the next attack of a chain may follow
  uint8_t mAttackStep = Column("AttackStep");
  Nullable<std::vector<int>> mSkillSteps = NumberedColumns("Step", 5);  // 0 for none
  std::string mRangeIdStr = Column("TargetShapeId");
  Texts mRangeIds;
  uint8_t mControlState = Column("ControlState");  // 0: the player can't steer meanwhile
  float mCoolDownTime = Column("CoolDownValue").Or("5000").As<float>() / 1000;
  Nullable<std::string> mCoolDownStr = Column("CoolDownString");
  bool mInAllCD = Column("InAllCD").Or(1).Is(1);
  bool mCreateAllCD = Column("CreateAllCD").Is(1);
  std::string mSkillBeHurtEffectStr = Column("BeHurtEffect");
  Nullable<std::vector<int>> mSkillBeHurtEffect;
  std::string mCPVESkillHurtEffectStr = Column("SkillHurtEffect").Or("0");
  Nullable<std::vector<int>> mCPVESkillHurtEffect;
  int mSkillAddLayer = Column("SkillAddLayer");
  int mSkillFlashEffect = Column("SkillFlashEffect");
  float mAutoFightDistance = Column("AutoFightDistance").Or(2);  // in collision sizes
  bool mShowSpecial = Column("ShowSpecial").Or(1).Is(1);         // it may darken the scene
  std::string mWarningEffectStr = Column("WarningEffect");
  Texts mWarningEffect;
  int mWarningType = Column("WarningType");
  bool mIsWarningPath = Column("IsWarningPath").Is(1);
  float mPrepareTime = ReadPrepareTime();  // for which it is announced
  bool mIgnoreControl = Column("IgnoreControl").Is(1);
  std::string mConsumeTypeStr = Column("ConsumeType");
  Nullable<std::vector<int>> mConsumeTypeList;
  std::string mConsumeValueStr = Column("ConsumeValue");
  Texts mConsumeValueList;
  Nullable<std::string> mNameIconPath = Column("NameIconPath");
  Nullable<std::string> mNameIconPath2 = Column("NameIconPath2");
  uint8_t mNameIconType = Column("NameIconType");  // of an enemy's skill: 0 small, 1 big
  uint8_t mReleaseLockFrame = Column("ReleaseLockFrame").Or(10);
  float mReleaseRange = Column("ReleaseRange").Initially("-1");  // above 0 it is aimed with a stick
  std::string COLUMN(DBM);                                       // the text key of a boss's warning banner
  float COLUMN(DBMTime).Or("0");
  bool mReleaseTurnRound = Column("ReleaseTurnRound").Is(1);
  bool mHasEnergy = Column("HasEnergy").Is(1);
  bool mIsParabolaAOE = Column("IsParabolaAOE");
  int mSkillCancel = Column("SkillCancel");                       // above 0 it can be broken off
  bool mSkillCancelTotally = Column("SkillCancelTotally").Is(1);  // which then ends its steps
  bool mIsAttackRelease = Column("IsAttackRelease");
  std::string mUIEffect = Column("UIEffect");
  int mAttackType = Column("AttackType");
  int mAutoFightWait = Column("AutoFightWait").Initially(30);
  uint8_t mUIClick = Column("UIClick");
  int COLUMN(SkillClientEffect);  // the SkillActionInfo of its rush in client PvE

  const Texts& GetRangeIds();
  const Texts& GetWarningEffect();
  const std::vector<int>& GetSkillBeHurtEffect();      // an effect for each hit
  const std::vector<int>& GetCPVESkillBeHurtEffect();  // a SkillActionInfo for each hit
  READABLE const std::vector<int>& mConsumeType();
  READABLE const std::vector<std::string>& mConsumeValue();  // a formula for each type

  HIDDEN int StepId(int step) const;  // from 1; 0 where it has none

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN int64_t ReadCoolDownType() const;  // lists the skill under it
  HIDDEN float ReadPrepareTime() const;
};

// These two are for scripts.
class SkillConsumeInfo : public Object {
 public:
  SkillConsumeType mType = SkillConsumeType_Unknown;
};

class SkillBeHurtEffect : public Object {
 public:
  int mEffectId = 0, mRandMin = 0, mRandMax = 0;
};

}  // namespace game
