#pragma once

#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"
#include "world/loading/SceneMode.h"

namespace game {

class IUnitObject;
class JoyStickPanel;
class RoleObject;

// Lets the own role fight by itself: it picks a target and an attack, walks into range, and has the fight
// panel press the button ("AutoFight_Skill"). It also leads the role along a script's points through a
// dungeon.
class AutoFightComponent : public Component {
 public:
  static constexpr int kNone = -100;  // no target in mNpcCollision, no button in mSkillIndex
  static constexpr int kNormalAttack = -1;

  // ---- Fighting (AutoFightComponent.cpp)
  Ref<IUnitObject> UnitObject;
  Ref<IUnitObject> mTargetUnit;
  bool mAutoFight = false;
  std::unordered_map<int, float> mSearchPathRadiusDic;  // by scene mode
  bool IsFindLastAutoFightPos = false;                  // has strayed too far, and walks back
  float mSkillDistance = 2;                             // from which the chosen attack is released
  int mNpcCollision = kNone;                            // 1 with a target
  int mSkillIndex = kNone;                              // the chosen button
  Ref<JoyStickPanel> mJoy;
  int mAutoFightIndex = 0, mAutoFightCount = 0;  // frames waited, and to wait
  bool IsChangeResource = false;                 // rests while the model is changed
  Vector3 mTargetPos{0};
  int64_t attSkillId = 0;

  READABLE bool AutoFight() const;
  void SetAutoFight(bool value);
  READABLE Ref<IUnitObject> TargetUnit() const;
  void SetTargetUnit(const Ref<IUnitObject>& value);
  READABLE int ArrowSkillIndex() const;
  void SetArrowSkillIndex(int value);

  void Init();
  void OnUpdate();
  void Clear();
  void SetWait(int frameCount);
  void ResetArrowAutoData();
  float GetSearchRadius(int sceneMode);
  float GetSearchRadiusByEnum(SceneMode sceneMode);
  void CheckFindEnemySceneDistance();
  void CheckAutoFightSceneDistance();
  void FindNearestEnemy();

  // ---- Choosing the attack (AutoFightComponentAttacks.cpp)
  int64_t GetSuitableSkillId();  // 0 the normal attack; -1 to -3 the step after that one of its chain
  void FindAttackType();
  bool GetConsume(int64_t skillId);  // whether its cost can be paid
  bool CheckSkillIsMark(int64_t skillId);
  bool CheckSkillDistance();  // whether the target is in range; then it attacks if it can

  // ---- The run along a script's points (AutoFightComponentRoute.cpp)
  std::vector<Vector3> mAutoPathList;
  int mAutoPathIndex = 0;
  bool mAutoPathState = false;
  bool mFindPathToNextPoint = false;
  bool mAutoPathEndEnable = false;  // the arrival is still to come

  bool HasNextAutoPathPoint() const;
  void UpdateAutoPathFight();
  void CheckIndexAndAutoPath();
  void CheckBackHasNormalNpc();
  void OnPathEndListener();
  void OnBreakPathListener(const Vector3& pos);  // does nothing
  Vector3 SetVector3YIsZero(const Vector3& pos) const;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Reset();
  HIDDEN bool IsBusy() const;
  HIDDEN bool IsFreeToWalk() const;
  HIDDEN bool IsBetweenActions() const;
  HIDDEN void WalkTo(const Vector3& point, bool includeFindPath = false);
  HIDDEN float SearchRadius();
  HIDDEN const std::vector<Ref<IUnitObject>>& EnemiesWithin(float radius);
  HIDDEN const std::vector<Ref<IUnitObject>>& QuestEnemies();
  HIDDEN bool FollowLockTarget(RoleObject& role);
  HIDDEN void LoseTarget();
  HIDDEN void Approach();
  HIDDEN bool IsUsable(int button, int64_t skillId);
  HIDDEN bool MayPressSkill() const;
  HIDDEN void WaitAfterPress(int frames);
  HIDDEN Vector3 RoutePoint(int index) const;  // on the ground
  HIDDEN float DistanceToRoutePoint(int index) const;
  HIDDEN void ChooseRoutePoint();
  HIDDEN void StopListening();
};

}  // namespace game
