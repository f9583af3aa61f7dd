#pragma once

#include <tsl/ordered_map.h>

#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"

namespace game {

class IUnitObject;

// The quest flag of an NPC.
class TaskNpcInfo : public Object {
 public:
  int64_t npcId = 0;
  int weight = 0;
  Nullable<std::string> flag;  // its sprite
  int sceneId = 0;
  Vector3 pos{0};
  int taskType = 0, taskState = 0;
  int type = 0;  // the map's, as the next
  int64_t guid = 0;
};

// Keeps the heaviest quest flag of each NPC, and shows the flags over the units and on the map within ten
// frames of a change. QuestManager says who gets which.
class TaskNpcManager : public Component {
 public:
  static inline Ref<TaskNpcManager> Instance;
  static inline tsl::ordered_map<int64_t, Own<TaskNpcInfo>> mTaskNpcDic;
  bool mNeedToUpdate = false;

  READABLE bool NeedToUpdate() const;
  void SetNeedToUpdate(bool value);

  void OnCreated() override;
  void OnUpdate();

  void AddNpc(int64_t configId, int questType, int state, int sceneId, const Vector3& pos);
  void RemoveNpc(int64_t configId);
  void Clear();  // shows only with the next change
  void UpdateTaskNpc(IUnitObject* unit);

  static Nullable<std::string> GetTaskFlag(int64_t configId);  // empty without one
  static std::vector<Own<TaskNpcInfo>> GetSceneMapNpcIcon(int sceneId);
};

}  // namespace game
