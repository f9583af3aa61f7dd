#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "units/tables/NpcItem.h"

namespace game {

class TrapNpcItem : public Object {
 public:
  int64_t ID = Column("ID").As<int>();
  int COLUMN(DestroyEffect);
};

class NpcSkillPak : public Object {
 public:
  int64_t ID = Column("ID").As<int>();
  int COLUMN(Num);
  int64_t COLUMN(NormalSkill);
  std::string COLUMN(RandomSkillLib);
};

// An item that an NPC yields when it is gathered.
class GatherNpcData : public Object {
 public:
  int npcID = 0, itemID = 0, Proficiency = 0;
  bool LowYield = false;
};

// The NPCs by their config ids, with the traps and the packs of skills.
class NpcData : public IConfigData {
 public:
  IN_TIER(NpcData, Extend, 7);

  static inline RowMap<int64_t, NpcItem> mNpcDic;
  static inline RowMap<int64_t, TrapNpcItem> mTrapNpcDic;
  static inline RowMap<int64_t, NpcSkillPak> mNpcSkillPakDic;

  void Init() override;
  void Clear() override;
  static void LoadNpcComplete(const Own<Object>& o, const Value& obj);
  static void LoadWorldNpcComplete(const Own<Object>& o, const Value& obj);
  static void LoadTrapNpcComplete(const Own<Object>& o, const Value& obj);
  static void LoadNpcSkillPakComplete(const Own<Object>& o, const Value& obj);
  static void LoadDoorNpcComplete(const Own<Object>& o, const Value& obj);
  static void InitNpcSkillPak();  // does nothing; scripts still call it

  // Null, empty or 0 when there is no such row.
  static NpcItem* GetNpcItem(int64_t npcId);
  static bool IsHighRes(int64_t npcId);
  static std::string GetHighResName(int64_t configId);
  static int GetToolLevelLimit(int64_t npcId);
  static std::string GetNinjaTrainPhotoById(int64_t npcId);
  static std::string GetTextPhotoById(int64_t npcId);
  static std::vector<Own<GatherNpcData>> GetNpcItemsByToolType(int ToolType);
  static TrapNpcItem* GetTrapNpcItem(int64_t npcId);
  static NpcSkillPak* GetNpcSkillPak(int64_t id);
};

}  // namespace game
