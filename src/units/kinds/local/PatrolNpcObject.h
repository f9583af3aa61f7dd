#pragma once

#include "units/kinds/local/LocalUnitObject.h"

namespace engine {
class NavigationAgent;
}  // namespace engine

namespace game {

class PatrolPathInfo;

// Walks from point to point of a route, rests at each, and waits while the player talks to it.
class PatrolNpcObject : public LocalUnitObject {
 public:
  using Path = Nullable<std::vector<Own<PatrolPathInfo>>>;

  PatrolNpcObject();
  ~PatrolNpcObject() override;

  int mPathIndex = 0;  // of the goal
  Path mPathList;
  int mPatrolMode = 0;       // 0 round and round, 1 back and forth, 2 at random
  int mCurrPatrolState = 1;  // 1 forth, -1 back
  bool mIsTalking = false;   // has ever been talked to
  bool mStoped = true;
  Ref<NavigationAgent> agent;

  READABLE Path PathList() const;
  void SetPathList(const Path& value);  // and sets out
  READABLE int PatrolMode() const;
  void SetPatrolMode(int value);

  void CreateObject() override;
  void OnUpdate() override;
  void DestroyObject() override;
  void ExcutePatrol();
  void PatrolNpcIsReach(IUnitObject* unit);
  void Rest();
  void NextPath(const ValueList& args);
  void ClickPatroleNpc(const Value& unit);
  void TalkOver(const Value& arg);

  // For whoever else moves it.
  void AnimationStart(const Vector3& target);
  void AnimationUpdate(const Vector3& target);
  void AnimationEnd();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN PatrolPathInfo* Goal();  // null without a route
  HIDDEN std::string RestTimer() const;
  HIDDEN void PutOnGround();
};

}  // namespace game
