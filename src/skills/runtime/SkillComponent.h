#pragma once

#include "engine/scene/Component.h"

#include "engine/core/Math.h"

namespace game {

class IUnitObject;

// Plays a unit's skills.
class SkillComponent : public Component {
 public:
  Ref<IUnitObject> UnitObject;

  void Init();
  void Clear();
  void OnUpdate();
  void OnSkillMovementCompleteCallback();

  int64_t SkillId = 0, SkillIndex = 0;  // what it is releasing, and the number of that release
  Vector3 RemotePosition{0};            // where it shoots
  int RemoteStep = 0;
  bool ArrowAttackCommand = false;  // an archer's shot waits for it to stand
  float mDashMaxDistance = 0;
  // The last hit on this unit.
  int64_t BeSkillId = 0;
  int BeSkillIndex = 0, BeEffectAddId = 0;
  Vector3 BeSkillPos{0};

  void ReleaseSkill(int64_t skillId, const Vector3& vec);
  int64_t GetAttackSkillByIndex(int index);  // -1 past the end of its chain
  void OnArrowAttackCommandEvent();
  void InitDash();
  bool InDashCD();

  // Clip events of the normal attacks, with the step of the chain from 1.
  void OnSendAttack2Server(int step);
  void OnSkillReleaseStartIndexEvent(const std::string& param);  // "STEP,RANGE"
  void OnSendRemote2Server(int step);
  void OnRemoteReleaseStartIndexEvent(int step);
};

}  // namespace game
