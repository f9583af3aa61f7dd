/*
 * Builds the smallest scene in which the camera manager can run: its fellow managers, a camera, a
 * role and plain parameters for the modes. The constructor fills the parameter table before it
 * initialises the manager, then runs one frame; the destructor empties the table. Tests add
 * further units through AddNpc, which builds them as the role was built.
 */
#include "camera/CameraTest.h"

#include "app/timing/TimerManager.h"
#include "audio/GameSoundManager.h"
#include "camera/CameraParamData.h"
#include "camera/story/StoryPlayManager.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/hud/HUDManager.h"
#include "units/manager/UnitObjectManager.h"
#include "world/paths/NavMeshDataManager.h"

namespace game {

namespace {

// What Main does for them each frame.
struct CameraTicker : Component {
  void OnFrame() override {
    IResManager::Instance->OnUpdate();
    TimerManager::Instance->OnUpdate();
  }
  // Runs after the frame's own updates, so the camera follows the places that units have reached
  // in this frame.
  void OnAfterFrame() override { CameraManager::Instance->OnLateUpdate(); }
};

template <class... Managers>
CameraManager& AddCameraManagers() {
  // The Launch object must exist already. The fold adds the managers from left to right, and the
  // camera manager comes last, when the others are there.
  SceneObject& launch = *SceneObject::Find("Launch");
  (launch.Add<Managers>(), ...);
  return launch.Add<CameraManager>();
}

template <class Unit>
Unit& AddUnitAt(const Vector3& position) {
  static uint32_t serial = 0;
  Unit& unit = SceneObject::Create("Holder").Add<Unit>();
  unit.SetTransform(&unit.GetTransform());
  unit.SetDataObject(Make<GameSceneObj>());
  unit.SetIdent({1, ++serial});
  unit.SetPosition(position);
  // The look-at point is a child of the unit, so it moves and turns along with it.
  unit.mLookAtTransform = &SceneObject::Create("LookAtPoint", &unit.GetTransform()).GetTransform();
  unit.mLookAtTransform->SetLocalPosition(unit.mDefaultLookAtPos);
  UnitObjectManager::Instance->UnitObjectDic[unit.Ident()] = &unit;
  return unit;
}

Own<CameraParams> PlainCameraRow() {
  // One simple row serves all modes, with a default distance factor of 1 between the zoom limits
  // of 0.5 and 1.5.
  Own<CameraParams> row = Make<CameraParams>();
  row->Fov = 50;
  row->Offset = {0, 5, -8};
  row->LookDownAngle = 12;
  row->UpDownAngle = {10, 30};
  row->NearFarPanle = {0.3f, 400};
  row->NearFarScale = {0.5f, 1.5f};
  row->DefDistance = 1;
  row->AttackDistance = 1.25f;
  row->FollowDistance = 0.5f;
  row->ManuRotateSpeed = row->ResetCameraRotateSpeed = row->AutoRotateSpeed = 5;
  row->IntoNormalZoomSpeed = row->IntoFightZoomInSpeed = row->BossZoomInSpeed = row->CollisionMoveSpeed = 2;
  row->PointRotateAdd = {10, 10};
  row->RotatePixelLimit = 5;
  return row;
}

}  // namespace

// The managers have to exist before the role, because AddUnitAt enters him in the
// UnitObjectManager.
CameraTest::CameraTest()
    : mManager(AddCameraManagers<TimerManager, UnitObjectManager, NavMeshDataManager, HUDManager,
                                 GameSoundManager, StoryPlayManager, CameraTicker>()),
      mCamera(SceneObject::Create("GameSceneCamera").Add<Camera>()),
      mRole(AddUnitAt<RoleObject>({0, 0, 1})) {
  mCamera.GetSceneObject().SetTag("MainCamera");
  UnitObjectManager::Instance->mRoleObject = &mRole;
  for (int mode = CameraMode_25DLock; mode < CameraMode_Max; ++mode)
    CameraParamData::mCameraParamDic[mode] = PlainCameraRow();
  mManager.Init(&mRole, &mCamera, CameraMode_3D);
  Frame();
}

CameraTest::~CameraTest() {
  // The table is static and would otherwise carry these rows into the tests that follow.
  CameraParamData::mCameraParamDic.clear();
}

NpcObject& CameraTest::AddNpc(const Vector3& position) {
  return AddUnitAt<NpcObject>(position);
}

}  // namespace game
