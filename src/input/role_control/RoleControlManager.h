#pragma once

#include "engine/scene/Component.h"
#include "net/values/ObjID.h"

namespace engine {
class SceneObject;
}  // namespace engine

namespace game {

class IUnitObject;
class RoleObject;

// Turns the keys and the joystick into steps of the player's role, reports them, and picks the unit under a
// tap. An input is a pair: to the camera's right, and away from it. Each theme below has a source file.
class RoleControlManager : public Component {
 public:
  static inline Ref<RoleControlManager> Instance;

  // ---- Whether and how the role is steered in a frame (RoleControlManager.cpp)

  Ref<RoleObject> mRole;
  Vector3 mRolePrePos{0};   // where the server has last put it
  Vector4 mOffset{0};       // this frame's input: x and y of the keys, z and w of the joystick
  Vector4 mSkillOffset{0};  // the same at a skill's press
  bool mIsMoving = false;   // from the first input to the stop
  bool mIsPress = false;    // the same, but only once the input has had its way
  bool mLockMove = false, mIsSelectCopy = false;  // set by scripts
  bool mJoystickPress = false;                    // a skill lets the role only turn
  bool mDirectionRevert = false;                  // a buff mirrors the input
  bool mPrepareSkill = false;                     // the next steered frame is skipped
  bool mPassiveMove = false;                      // the server moves the role
  bool mBreakAutoFindDispatched = false;
  // The two blocks of input, in frames of 1/30 s: gone, and in all.
  int mUnControlIndex = 0, mUnControlCount = 0;
  int mUnRotateIndex = 0, mUnRotateCount = 0;

  void OnCreated() override;
  void OnUpdate();
  READABLE bool LockMove() const;
  void SetLockMove(bool value);
  READABLE bool ClientControl() const;
  READABLE bool ClientUnRodate() const;
  // Neither cuts a longer block short.
  void SetUnControl(int frame);
  void SetUnRotate(int frame);
  void StopRoleControl();  // does nothing; scripts patch it

  // Whether the scene may hear the player now, which all that steers, strikes or aims goes by: not while a
  // story plays or a panel covers the scene. Touches that began before end then. Keys don't count while he
  // types, either.
  bool HearsPlayer() const;
  bool HearsKeys() const;
  bool IsFocusOnInput() const;          // the player is typing
  HIDDEN Vector4 Heard() const;         // x and y of the keys, z and w of the joystick; zeros while it mayn't
  HIDDEN Vector4 HeardWithTap() const;  // the same, or what a thumb said that lifts together with the other

  // ---- Steps and facing (RoleControlManagerSteps.cpp)

  Vector3 mNextTargetPos{0};
  float mTempX = 0, mTempZ = 0;  // from the role to there
  float mMoveSpeed = 0;
  float mAtkBackSpeed = 0, mBackMoveSpeed = 0;  // of an archer's backward run: as it goes, and as reported
  int mRotateAngle = 2;                         // degrees in 1/30 s of turning on the spot

  void SkillRotateXZImmediately();
  Vector3 GetJoyStickForward();  // the steered direction in the world

  // ---- Stops and reports (RoleControlManagerReports.cpp)

  int indexWSAD = 0, maxWSAD = 5;  // frames without input; then the role is stopped outright
  bool mAtkStopSended = false;

  void SendStop2Server();
  HIDDEN void ReportHalt();  // ends the step that the role is on
  void SendPosition2Server(const Vector3& target);
  void SendPosition2Server(const Vector3& target, const std::string& atkaction);
  void SendPosition2Server(const Vector3& curr, const Vector3& target, float speed, float rotateSpeed);
  bool StopSocialcontact();  // whether it has broken off an action
  void SendStopChuangong();

  // ---- Taps on units, and the grass (RoleControlManagerPicking.cpp)

  std::vector<ObjID> mRayNpc, mRayPlayer, mRayTotal;
  ObjID mShowOtherPlayerID;
  float influence_interactiveGrass = 0;
  int playerWPosPropId_interactiveGrass = -1;  // until first used

  void RayCastUnit();
  void ChangeNormalNpcCollider(bool isAdd);  // most enemies have none that a tap could hit
  void CheckOtherPlayerInfo();               // lets go of a picked player

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void EndUnheardTouches();
  void InputUpdate();
  HIDDEN bool MayBeSteered();
  HIDDEN static Vector2 ReadKeys();
  HIDDEN static Vector2 ReadJoystick();
  HIDDEN bool BeginSteering();
  HIDDEN void Steer();
  HIDDEN void SteerArcher();
  HIDDEN bool IsArcher() const;
  HIDDEN bool IsInAir() const;
  HIDDEN static Vector2 PairOf(const Vector4& input);  // the keys go first
  HIDDEN Vector2 Reversed(const Vector2& pair) const;
  HIDDEN static float DegreeOf(const Vector2& pair);

  void NormalMove();
  void ArrowMove(float degree, const std::string& action);
  void WindTargetMove(float degree);
  std::string GetQuadrantAction(float x, float y);
  void JoyStickAutoRotate(float x, float y);
  void RotateXZImmediately();
  void RotateXZLerpXY(float x, float y);
  void RotateXZLerpZW(float z, float w);
  Quaternion GetRotation(float x, float z);
  Vector3 GetCarrierNextPos();
  HIDDEN static Vector3 DirectionOf(float degree);
  HIDDEN Vector3 SeenFromRole(float x, float y) const;
  HIDDEN void AimStep(const Vector3& direction);
  HIDDEN void TurnGradually();
  HIDDEN Vector3 WayOfWalk() const;
  HIDDEN void PlayWalk();
  HIDDEN bool Strafe(float degree, bool backwards, bool playsMove);
  HIDDEN static int RunNumber(const std::string& action);
  HIDDEN static bool IsBackwardRun(const std::string& action);

  void NormalStop();
  void ArrowStop();
  void SendArrowCarryStop2Server();
  void SendRunAtkStop2Server();
  HIDDEN float SettleYaw();
  HIDDEN bool FightsByItself() const;

  void Update_InteractiveGrass();
  HIDDEN void NoteHit(SceneObject& object);
  HIDDEN void PickNpc(IUnitObject& npc, bool alone);
};

}  // namespace game
