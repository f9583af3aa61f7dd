#pragma once

#include "actions/movement/FindingPathMoveData.h"
#include "actions/movement/MotionData.h"
#include "app/defines/ClientConstDefine.h"
#include "app/events/Subscriptions.h"
#include "app/scripting/LuaListeners.h"
#include "engine/core/Nullable.h"
#include "engine/physics/CharacterController.h"

namespace game {

class AnimatorComponent;
class IUnitObject;
class RoleObject;

using MoveListener = Delegate<void(bool flag)>;
using BreakPathListener = Delegate<void(const Vector3& pos)>;
using PathStartPointListener = Delegate<void(const std::vector<Vector3>& path)>;
using PathNextPointListener = Delegate<void(const Vector3& nextPathPoint)>;
using PathInterruptedListener = Delegate<void(const Vector3& pos)>;
using PathEndListener = Delegate<void()>;
using UnitBreakPathListener = Delegate<void(IUnitObject* unit, const Vector3& pos)>;
using UnitPathEndListener = Delegate<void(IUnitObject* unit)>;

// Moves a unit over the ground and through the air, and reports the own role's moves to the server. A walk is
// a straight segment cut into waypoints; a path is walked as a segment for each corner. A frame advances by
// its own time, as Status::FPS gives it.
class MoveComponent : public Component {
 public:
  using JUMP_STEP_MODE = ClientConstDefine::JUMP_STEP_MODE;
  using Points = std::vector<Vector3>;
  using Motions = std::deque<Own<MotionData>>;

  static constexpr float deltar = 0.3f;        // seconds by which a jump is foreseen, and between its reports
  static constexpr float perupdate = 0.0165f;  // a step of that forecast
  static constexpr float DEFAULT_CLIENT_MOVESPEED = 5;
  static constexpr const char* JUMP_STATE_KEY_TIMER = "Jump_State_Timer_Key";
  static inline std::string DELAY_RUN_FAST_EVENT = "DELAY_RUN_FAST_EVENT";

  // ---- Walking (MoveComponent.cpp)
  Ref<IUnitObject> UnitObject;
  bool initController = false;
  Ref<CharacterController>
      mCharacterCtrl;  // players have one; other units follow the ground by asking for it
  CollisionFlags mCFlag = kCollidedNowhere;  // of its last move
  float gravity = -30;                       // the speed that presses a walking controller down
  float _speed = 1;
  float _lastSpeed = 4.5f;      // of another player's last run
  Vector3 start{0}, target{0};  // of the segment
  float distance = 0;
  Nullable<Points> mMovePosList = Points();  // gone after Clear, as the two other lists
  int mCurMovePosIndex = 1;
  Vector3 step{0}, normalStep{0}, nextPos{0}, nextPoint{0};  // working values, as the next
  float moveDistance = 0, pieceDistance = 1, normalDistance = 0;
  MoveListener moveListener;  // a segment begins, with the run or without; false when the path is cleared

  READABLE float mSpeed() const;
  void SetmSpeed(float value);
  READABLE float mLastSpeed() const;
  void SetmLastSpeed(float value);
  READABLE bool IsMoving() const;
  void SetIsMoving(bool value);
  READABLE bool IsAnimatorMoving() const;
  void SetIsAnimatorMoving(bool value);
  READABLE CharacterController* CharacterCtrl() const;
  READABLE bool CharacterEnabled() const;
  void SetCharacterEnabled(bool value);

  void Initialize();
  void Clear();
  void UpdateMove();
  void OnUpdate();                                                                    // does nothing
  void Move(const Vector3& target, float speed, bool bPlayMove, bool bChangeOrient);  // begins a segment
  void GetTowPosSectionPoint(const Vector3& start, const Vector3& end, float distance);
  void Move();                                 // a step along it
  void Move(const Vector3& nextPos);           // by this offset, now
  Vector3 DirectMove(const Vector3& nextPos);  // the same, but only to where a unit can walk
  Vector3 TryMove(const Vector3& target, bool& isBlocked, bool doneAvoid, bool doDynamicCollision,
                  bool isAbsHeight);  // nothing ever blocks
  void OnLocation(const Vector3& target, float orient);
  void OnApplayGravity(const Value& o);
  HIDDEN bool IsPushed() const;                 // by the server, whether the unit can move or not
  HIDDEN void EndWalkAt(const Vector3& place);  // on the way to its goal; at once when it has passed that
  void ClearPath(bool invoke);
  void ClearPathPoint();
  void SetStepOffset(float offset);
  void ChangeMoveSpeed(float speed);

  // ---- Paths (MoveComponentPaths.cpp)
  Own<FindingPathMoveData> mFindingPathMoveData;
  Nullable<Points> mFindingPaths = Points();  // the corners that are left
  float stopDistance = 0.5f;                  // a straight path ends this short
  float ReachDistance = 1;
  // When no path is found, in this order.
  LuaBreakPathListener luaBreakPathListener;
  UnitBreakPathListener unitBreakPathListener;
  BreakPathListener breakPathListener;
  LuaOnPathFindEndListener luaPathFindEndListener;
  // The component's own handler is the first of each, and calls those below it.
  PathNextPointListener pathNextPointListener;
  LuaPathNextListener luaPathNextListener;
  PathEndListener pathEndListener;
  LuaPathEndListener luaPathEndListener;
  UnitPathEndListener unitPathEndListener;
  // Only scripts raise these.
  PathStartPointListener pathStartPointListener;
  PathInterruptedListener pathInterruptedListener;

  READABLE float mReachDistance() const;
  READABLE Nullable<Points>& FindingPaths();

  // Begins within five frames, or when the unit is ready.
  void SetFindPathMove(const Vector3& pTarget, float speed, bool sysInvoke, bool stopLast,
                       bool includeFindPath);
  void CheckFindPathMove();
  void FindPathMove(const Vector3& pTarget, float speed, bool sysInvoke, bool includeFindPath);
  bool IsPathFindSamePoint(const Vector3& target) const;
  Vector3 GetAround8Point(const Vector3& target, float off) const;  // a reachable one, or else the target
  void OnPathFindEnd(const std::vector<Vector3>& paths);
  void OnPathFindBreak(const Vector3& endVec);
  void StopAutoMove(bool stop, bool callPathEnd);
  void StopAutoMoveAndClearData(bool stop, bool callPathEnd);
  void StopAutoMoveDead();
  void FindingPathEndListener();
  void FindingPathNextPointListener(const Vector3& nextPathPoint);
  void FindingPathInterruptedListener(const Vector3& pos);
  void OnDelayCallFastRun(const ValueList& args);

  // ---- Jumps and falls (MoveComponentJumps.cpp)
  bool mIsFly = false;  // in the air
  JUMP_STEP_MODE mIsJump = ClientConstDefine::STEP_0;
  bool mIsDown = false;    // falls straight down, from a ledge, a ceiling or a wall
  bool mfallOff = false;   // is past the top of its jump
  bool changePos = false;  // another unit's jump also goes forward
  float mGravity = -30;
  float mGravityConf = -20, mGravityConf2 = -20;  // the second is that of the own role's second jump
  float mJumpSpeed = 0, mFlySpeed = 0;            // upward and forward
  float mToServerJumpSpeed = 0, mToServerFlySpeed = 0;
  float mHighPoint = -1000;
  float time = 0;                              // of the last frame in the air
  float mStartDownSpeed = 0, mfMoveSpeed = 0;  // for scripts, as the next three
  bool changeDir = false;
  Vector3 flyPos{0};
  Nullable<Motions> mMotionList = Motions();

  static float DistanceS(float v, float t, float a);
  static float SpeedVt(float v, float t, float a);
  // The own role.
  void StartJump();
  void UpdateJump();
  // Where it will be after `spendtime`; the last three have no effect.
  Vector3 TryJump(JUMP_STEP_MODE trystate, float spendtime, float tJumpSpeed, float tGravity, float tFlySpeed,
                  float x = 0, float y = 0, float z = 0);
  void sendPosToServer(const ValueList& args);
  // Other units, as the server tells.
  void OtherJump(const Vector3& destV, float hSpeed, float vSpeed);
  void StartOtherJump(JUMP_STEP_MODE state, const Vector3& serverPos);
  void SetOtherJumpTo(const Vector3& target);
  void StartOtherDown(const Vector3& target);
  HIDDEN void FallFromLedgeTo(const Vector3& ground);
  HIDDEN void EndFlightAt(const Vector3& place);
  HIDDEN bool CloseUpTo(const Vector3& place);
  void UpdateOtherJump();
  // Both.
  void StopJump();
  void ResetJump();
  void TimerCallBack(const ValueList& o);
  void OnControllerColliderHit(const ControllerHit& hit);
  void PustMotion(int mode, float orient, const Vector3& dest, float speed, float jumpSpeed);
  Own<MotionData> PopMotion();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN RoleObject* OwnRole() const;  // null for any other unit
  HIDDEN Ref<AnimatorComponent> Animation() const;

  HIDDEN void ResetWalk();
  HIDDEN void DropWaypoints();
  HIDDEN void SetUpController();
  HIDDEN bool TurnsAtOnce();
  HIDDEN void ResumePathMove();
  HIDDEN bool PrepareRoleStep(RoleObject& role);
  HIDDEN void TurnRole(RoleObject& role);
  HIDDEN bool HasWaypoint() const;
  HIDDEN bool TakeStep();
  HIDDEN void ReportStep(RoleObject& role, const Vector3& from);
  HIDDEN bool FallFromLedge(float height);
  HIDDEN void PassWaypoints();
  HIDDEN void FinishSegment();

  HIDDEN void WalkOnPath();
  HIDDEN void RemoveCopy();
  HIDDEN void ReportStop();
  HIDDEN static void LeavePath();  // ends what goes on while the player's role walks a path

  HIDDEN void TurnInAir();
  HIDDEN void FallStep();
  HIDDEN void OtherFallStep();
  HIDDEN bool HasPassedEdge() const;
  HIDDEN void RiseStep(Vector3 motion, float seconds);
  HIDDEN Vector3 Flight() const;
  HIDDEN void FlyTowards(const Vector3& goal);
  HIDDEN Vector3 WayToGoal(float longest) const;
  HIDDEN void BeginFall();
  HIDDEN void EndJump();
  HIDDEN void TrackApex();
  HIDDEN void RemoveRiseTimers();
  HIDDEN void ReportFall();
  HIDDEN void ReportLanding();

  HIDDEN Vector3 mReportedFlight{0};
  HIDDEN Vector3 mOtherJumpGoal{0};  // of another unit; a run that the server orders meanwhile has its own
  HIDDEN float mTakeOffHeight = 0;   // of another unit, from the ground
  HIDDEN Subscriptions mSubscriptions;
};

}  // namespace game
