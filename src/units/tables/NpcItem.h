#pragma once

#include "config/Column.h"
#include "engine/core/Nullable.h"

namespace game {

// A row of the tables "npc" and "world_npc". Effects, sounds and skills are ids of their tables; 0 is none.
class NpcItem : public Object {
 public:
  int64_t ID = Column("ID").As<int>();
  std::string COLUMN(Script);
  uint8_t COLUMN(NpcType).Or(1);
  uint8_t COLUMN(MonsterType);  // 1 the lord of a convoy, 2 a sealed boss
  uint8_t COLUMN(IsKillStar);
  uint8_t COLUMN(IsGuildParty);
  int COLUMN(Level);
  int COLUMN(Quality);
  int PartnerID = Column("Partnerid");
  int COLUMN(DropID);
  std::vector<std::string> COLUMN(TriggerType).Split(";").EvenEmpty();

  // Its look.
  std::string COLUMN(Resource);
  std::string COLUMN(HighResource);
  std::string COLUMN(ResourceB);  // its wreck, which lies for BreakTime seconds
  float BreakTime = Column("BreakTime").As<float>() / 1000;
  uint16_t COLUMN(ScaleMode).Or(100);  // in percent, as the next
  uint16_t COLUMN(ScaleEffect).Or(100);
  int COLUMN(Weapon);
  bool COLUMN(Level5Hide).Is(1);  // from a role below level 15
  std::string COLUMN(NamePrefix);
  std::string COLUMN(Photo).Or("Textures/Npc/icon");
  std::string COLUMN(TextPhoto);
  std::string COLUMN(NinjaTrainPhoto);
  bool COLUMN(BossHUD).Is(1);
  int COLUMN(GuideNpcType);
  uint8_t COLUMN(Taplogo);
  int COLUMN(BornEffect);
  int DeadEffect = Column("DieCG");
  int COLUMN(DestroyEffect);
  int COLUMN(EventLoadEffect);
  int COLUMN(FireEffect);
  int COLUMN(LingDangTriggerEffect);
  int COLUMN(Sound);
  std::string COLUMN(BattleSound);  // "PERCENT,SOUND"

  // Moving and fighting.
  float COLUMN(RunSpeed);
  int COLUMN(PatrolSpeed);
  int COLUMN(Radius);
  uint8_t COLUMN(CollideRadius);
  bool COLUMN(IsCollide).Is(1);  // with the camera
  float COLUMN(HitRadius);
  int COLUMN(Fixed);  // above 0: hits show no effect
  bool COLUMN(DeadCantDisplace).Is(1);
  bool COLUMN(IsBigBoss).Is(1);
  bool COLUMN(IsNeedHate).Is(1);
  bool COLUMN(CanBeLocked).Is(1);
  float COLUMN(LockScale).Or(1);
  float LockOffset = Column("LockOffset").Or("0.8");
  int COLUMN(BossCameraId);
  int64_t COLUMN(SkillStr);  // its pack of skills

  // The world war.
  uint8_t WarNpcType = Column("FlagEffectID");
  int COLUMN(WarSealType);
  int COLUMN(WarSealMaxNum);
  int COLUMN(WarChargeMaxNum);

  // What the role can do with it.
  float COLUMN(SpringRange);
  float COLUMN(DoubleTestRange);  // above SpringRange: the reach is the ring between them
  Nullable<std::vector<int64_t>> TaskIds = Column("TaskID").Split(",").OrNothing();  // open it as a door
  std::string QuestLimitStr = Column("QuestLimit");
  Nullable<std::vector<std::string>> COLUMN(TalkFontIds).Split(",").OrNothing();  // keywords
  int64_t COLUMN(ConcernFuncId);  // an NPC that must be near for them
  std::string COLUMN(InteractiveAction);
  int COLUMN(InteractiveBubble);
  int COLUMN(SocialActionId);
  uint8_t COLUMN(CarryType);  // 1 lifted, 3 picked up, else pushed
  int64_t COLUMN(SpecialSkillId);
  std::string COLUMN(Smash);
  int COLUMN(canPlant);

  // Gathering.
  uint8_t COLUMN(GatherType);
  uint8_t COLUMN(GatherItemType);
  std::string COLUMN(GatherIconName);
  std::string COLUMN(GatherOverPanel);
  int ToolType = Column("ToolTypeLimit");
  int ToolLevelLimit = Column("LiveLevel");
  int CostVigour = Column("ConstVitality");
  int CostDurability = Column("Durability");
  Nullable<std::vector<int>> Itemid = Column("itemid").Split(",").OrNothing();
  uint8_t COLUMN(Proficiency);
  bool COLUMN(LowYield).Is(1);

  READABLE std::vector<int64_t> QuestLimit() const;
};

}  // namespace game
