#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "units/tables/FunctionNpcItem.h"

namespace game {

// A door to a chapter.
class FunNpcItem : public Object {
 public:
  int COLUMN(ID);
  int64_t COLUMN(NpcId);
  Vector3 pos = Column("DropIcons");
};

// The function NPCs and the chapters' doors, by their config ids.
class FuncNpcData : public IConfigData {
 public:
  IN_TIER(FuncNpcData, Extend, 5);

  static inline RowMap<int64_t, FunNpcItem> mFuncNpcDic;
  static inline RowMap<int64_t, FunctionNpcItem> mFunctionNpcDic;

  void Init() override;
  void Clear() override;  // NoShadowNpcData too
  static void LoadChapterDoorComplete(const Own<Object>& o, const Value& obj);
  static void LoadFunctionNpcComplete(const Own<Object>& o, const Value& obj);

  // Null, empty or zero when there is no such row.
  static FunctionNpcItem* GetFunctionNpcItem(int64_t configId);
  static bool IsHighRes(int64_t npcId);
  static std::string GetHighResName(int64_t configId);
  static std::string GetFuncIcon(int64_t configId);
  static std::string GetFootEffect(int64_t configId);
  static bool HasDoorNpc(int64_t id);
  static int GetFuncNpcOpen(int64_t configId);  // the door's own id; -1 for what is no door
  static Vector3 GetFuncNpcPos(int64_t configId);
};

}  // namespace game
