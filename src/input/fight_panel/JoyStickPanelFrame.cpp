/*
 * Does the panel's work for a frame, and handles keys, camera control and the layout of the slots.
 * OnFrame waits for a usable role, lays out the slots if the role asks for it with
 * CheckSkillVisble, then goes on to cooldowns, keys and zoom. The layout runs from LayOutForShape
 * through SetPosition to SetSkillPos. Keys end in the panel's own press handlers. The pad turns
 * the camera between OnPadMoveStart and OnPadMoveEnd, with mPadMove telling OnMove whether a turn
 * has begun.
 */
#include "input/fight_panel/JoyStickPanel.h"

#include "actions/animator/AnimatorComponent.h"
#include "app/defines/GameDefine.h"
#include "app/objects/ScenePart.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "camera/CameraManager.h"
#include "config/texts/TextData.h"
#include "engine/core/text/FillPattern.h"
#include "engine/input/KeyCode.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Pointer.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Time.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/events/EventSystem.h"
#include "engine/ui/graphics/Image.h"
#include "input/joystick/TouchButton.h"
#include "input/joystick/TouchPad.h"
#include "input/role_control/RoleControlManager.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "session/gm/GMManager.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/tables/ChangeRoleData.h"
#include "ui/panels/PanelSteps.h"
#include "units/kinds/RoleObject.h"
#include "units/shared/Surroundings.h"

namespace game {

// Switching the object off and on makes its effect start from the beginning.
static void Replay(SceneObject& effect) {
  effect.SetActive(false);
  effect.SetActive(true);
}

void JoyStickPanel::OnFrame() {
  PATCHABLE(this);
  constexpr int kFightCheckFrames = 300, kCooldownCheckFrames = 30;
  Ref<RoleObject> role = GetRole();
  // These tests come before mHasNewRole is taken, so the news of a role isn't used up while the
  // scene or its animator is still missing.
  if (mLocks.empty() || !SceneNow() || !role || !role->AnimatorComponent) return;
  // One in a lent shape comes without the event that tells the panel of it.
  if (std::exchange(mHasNewRole, false)) OnCreateRole_ChangeResource(std::string());
  ShowBuffProgress();
  if (role->CheckSkillVisble) {
    // The request stays set and the rest of the frame is skipped, so the layout is tried again in
    // the next frame.
    if (!LayOutForShape(*role)) return;
    HideGuideNoUsePanel();
    role->CheckSkillVisble = false;
  }
  // Sums up the seconds in which the role isn't hurt. At mAtkUpTime the sum starts again at 0 and
  // the attack counts as released.
  if (!role->AnimatorComponent->isHurt()) mAtkUpIndex += float(Time::Delta());
  if (mAtkUpIndex >= role->mAtkUpTime) {
    mAtkUpIndex = 0;
    role->mAtkPress = false;
  }
  // Repeats the fight state now and then, so the panel falls into line even if it has missed a
  // change.
  if (EveryFrames(kFightCheckFrames)) OnDealLogicStateChange(role->LogicState == GameDefine::LS_FIGHTING);
  // Has to run in each frame, as the displays move on only through OnUpdate; the same goes for
  // mSkill6CD below.
  CheckCD();
  if (mSkill6CD) mSkill6CD->OnUpdate();
  ClickPoint();
  CustomizeKeyCode();
  ZoomByWheel();
  if (EveryFrames(kCooldownCheckFrames)) {
    VertifyCD();
    mHeldEffects.EndLost();
  }
  ZoomByPinch();
  CountFormationDown();
}

// False while the role's carrier hasn't come.
bool JoyStickPanel::LayOutForShape(RoleObject& role) {
  constexpr int kJobWithThreeSkills = 98;
  // Comes before any look at the shape, so this job keeps its three slots. With IsDIYOpen set it
  // is laid out like the others.
  if (role.Job == kJobWithThreeSkills && !GlobalData::IsDIYOpen) {
    SetSkillPos(3);
    ShowSlot(3, false);
    return true;
  }
  if (role.mIsCarrier && !Carrier()) return false;
  if (Ref<ChangeRoleData> shape = ShapeNow()) {
    CheckSkillVisible(*shape);
    SetPosition(true, shape->IsPartner, shape->IsQuitCR, shape->IsNature, shape->ShowSkillCount);
  } else {
    // No shape means the role itself. With change false, SetPosition doesn't use the other values.
    SetPosition(false, true, true, false, 0);
  }
  return true;
}

void JoyStickPanel::SetPosition(bool change, bool isPanter, bool isQuitCR, bool isNature,
                                uint8_t showSkillCount) {
  PATCHABLE(this, change, isPanter, isQuitCR, isNature, showSkillCount);
  // A shape other than a thing of nature is finished here. What follows is for the role itself and
  // for nature, so change alone tells those two apart.
  if (change && !isNature) {
    SetSkillPos(showSkillCount);
    if (!isPanter && !isQuitCR) SetPartnerSkillBtnStatus(false);
    return CheckLockPartnerSKill();
  }
  // The role itself has all buttons; as a thing of nature, only the first skill.
  for (int index = 1; index < kMainSlots; ++index) ShowSlot(index, !change);
  if (!InBellBattle()) ShowSlot(kStunt, false);
  ShowRoll(!change);
  if (change) ShowSlot(kAnger, false);
  Activate(mTJump, !change);
  SetPartnerSkillBtnStatus(!change);
  Activate(mEnemyLockChangeBtn, !change);
  // The role's own places have to be put back, because an earlier shape may have moved the first
  // three slots.
  if (!change) {
    PlaceFirstSlots(mSkill1AnchoredPos, mSkill2AnchoredPos, mSkill3AnchoredPos);
    if (!IsGuided()) SetPartnerBtnVisible();
    ChangeSkillAnger({});
  }
  CheckLockPartnerSKill();
}

// Lays out the main slots for a shape with count skills. A count below 2 or above kMainSlots
// changes nothing, and IsDIYOpen turns any count into the full set.
void JoyStickPanel::SetSkillPos(uint8_t count) {
  PATCHABLE(this, count);
  if (GlobalData::IsDIYOpen) count = kMainSlots;
  if (count < 2 || count > kMainSlots) return;
  // With two skills the third slot is about to be hidden, so it is given the place it already has.
  if (count == 2) PlaceFirstSlots({-286, 174}, {-174, 284}, Slot(2).AnchoredPosition());
  if (count == 3) PlaceFirstSlots({-283, 120}, {-259, 252}, {-136, 295});
  if (count == kMainSlots) PlaceFirstSlots(mSkill1AnchoredPos, mSkill2AnchoredPos, mSkill3AnchoredPos);
  if (count == 2) ShowSlot(2, false);
  ShowSlot(3, count == kMainSlots);
}

void JoyStickPanel::PlaceFirstSlots(const Vector2& first, const Vector2& second, const Vector2& third) {
  Slot(0).SetAnchoredPosition(first);
  Slot(1).SetAnchoredPosition(second);
  Slot(2).SetAnchoredPosition(third);
}

void JoyStickPanel::ClickPoint() {
  PATCHABLE(this);
  if (Pointer::WentDown()) RaiseEvent("PointDownScreen", ToValue(Vector3(Pointer::Position(), 0)));
}

void JoyStickPanel::CustomizeKeyCode() {
  PATCHABLE(this);
  const GMManager& keys = *GMManager::Instance;
  // The key is read first, then Control() decides whether keys count at the moment. The tests
  // below are independent, so several keys may act in one frame.
  auto struck = [](KeyCode key) { return Keyboard::WentDown(key) && Control().HearsKeys(); };
  if (struck(keys.Attack)) AttackByKey();
  if (struck(keys.Skill4)) PressByKey(3, &JoyStickPanel::OnSkill4);
  if (struck(keys.Skill3)) PressByKey(2, &JoyStickPanel::OnSkill3);
  if (struck(keys.Skill2)) PressByKey(1, &JoyStickPanel::OnSkill2);
  if (struck(keys.Skill1)) PressByKey(0, &JoyStickPanel::OnSkill1);
  if (struck(keys.Skill11)) OnSkill11();
  if (struck(keys.Skill6)) OnSkill6();
  if (struck(keys.Jump)) OnJump(nullptr, true);
  if (struck(keys.LockChange)) onEnemyLockChange(nullptr);
  if (struck(keys.BtnResetCamera)) onResetCamera(nullptr);
  if (struck(keys.Trick)) OnClickTrick(nullptr);
  if (!Pointer::TouchCount()) mOnKeyPress = false;  // a key has no release that would end its press
}

// As a tap would.
void JoyStickPanel::PressByKey(int index, Press press) {
  const ScenePart lock(mLocks.at(index));
  // A slot under a visible lock opens the unlocking and casts nothing.
  if (IsActivated(lock) && lock.Object()->IsActive()) return OnClickUnLock(lock.Object());
  // The aim has to begin before the handler runs, as it would with a finger on the button; null
  // stands for the missing finger.
  BeginAim(nullptr, index, STICK_SKILL_TYPE::NORMAL_SKILL);
  (this->*press)();
}

// The attack is aimed on a cannon.
void JoyStickPanel::AttackByKey() {
  // If the aim begins, the shot goes off at once through the release handler, since no release
  // will follow. If not, it is a plain attack.
  BeginAim(nullptr, 0, STICK_SKILL_TYPE::ATTACK_SKILL) ? OnUpEventAttack() : OnPressAttack();
}

// Calls the handlers directly on fixed keys, with no look at locks, at aiming or at Control(). M
// does two things, OnUpSkill8 and then the jump.
void JoyStickPanel::TestButton() {
  PATCHABLE(this);
  using P = JoyStickPanel;
  constexpr std::pair<KeyCode, Press> kKeys[] = {
      {KeyCode::O, &P::OnSkill4},   {KeyCode::I, &P::OnSkill3},   {KeyCode::U, &P::OnSkill2},
      {KeyCode::J, &P::OnSkill1},   {KeyCode::K, &P::OnAttack},   {KeyCode::L, &P::OnSkill5},
      {KeyCode::N, &P::OnUpSkill7}, {KeyCode::M, &P::OnUpSkill8}, {KeyCode::Space, &P::OnSkill6}};
  for (auto [key, press] : kKeys)
    if (Keyboard::WentDown(key)) (this->*press)();
  if (Keyboard::WentDown(KeyCode::M)) OnJump(nullptr, true);
  if (Keyboard::WentDown(KeyCode::B)) OnSkill11();
}

Routine JoyStickPanel::test() {
  PATCHABLE_ROUTINE(this);
  // Never ends by itself: it presses OnSkill5 every 5 seconds for as long as the routine lives.
  for (;;) {
    co_await Seconds(5);
    OnSkill5();
  }
}

void JoyStickPanel::ZoomByWheel() {
  const float wheel = Keyboard::Axis("Mouse ScrollWheel");
  CameraManager& camera = *CameraManager::Instance;
  if (!wheel || camera.mCameraAction == CameraAction_Fashion || !Control().HearsPlayer()) return;
  const SceneObject* beneath = EventSystem::HitTopmost(Pointer::Position());
  // The wheel counts over the open scene, where nothing is hit, and over this panel's own parts.
  if (beneath && !beneath->GetTransform().IsChildOf(GetTransform())) return;  // another panel's
  // A running camera animation has to end first, or it would work against the zoom.
  camera.StopCameraAnim();
  camera.SetCameraAct(CameraAction_None);
  camera.SetCameraSize(Time::PerUsualFrame(wheel));
}

void JoyStickPanel::ZoomByPinch() {
  constexpr float kPinchStep = 0.15f;
  CameraManager& camera = *CameraManager::Instance;
  const std::vector<Ref<PointerEvent>>& fingers = mPad->Fingers();
  if (!mCanControl || fingers.size() < 2 || camera.mCameraAction == CameraAction_Fashion) return;
  const PointerEvent &first = *fingers[0], &second = *fingers[1];
  // Needed because fingers that rest have an unchanged distance, which would count as a pinch
  // inwards.
  if (first.delta == Vector2(0) && second.delta == Vector2(0)) return;
  // Position less delta gives the finger's place before this move. Fingers now at x 100 and 300
  // with deltas of -10 and 10 were at 110 and 290, so 180 has grown to 200 and the step is 0.15.
  oldPosition1 = first.position - first.delta;
  oldPosition2 = second.position - second.delta;
  // The direction alone counts, not how far the fingers went. An equal distance gives the negative
  // step.
  distance =
      isEnlarge(oldPosition1, oldPosition2, first.position, second.position) ? kPinchStep : -kPinchStep;
  camera.SetCameraAct(CameraAction_None);
  camera.SetCameraSize(distance);
}

bool JoyStickPanel::isEnlarge(const Vector2& oP1, const Vector2& oP2, const Vector2& nP1,
                              const Vector2& nP2) const {
  PATCHABLE(this, oP1, oP2, nP1, nP2);
  return glm::distance(nP1, nP2) > glm::distance(oP1, oP2);
}

void JoyStickPanel::onEnemyLockChange(SceneObject* go) {
  PATCHABLE(this, go);
  if (mLockChangeEffectGo) {
    Replay(*mLockChangeEffectGo);
  } else {
    LoadEffect(mLockChangeEffect, &mEnemyLockChangeBtn->GetTransform(),
               &JoyStickPanel::LoadLockEffectComplete);
  }
  // Raised with either branch, so changing the target doesn't wait for the effect.
  RaiseEvent("OpenEnemyTargetLock");
}

void JoyStickPanel::onResetCamera(SceneObject* go) {
  PATCHABLE(this, go);
  CameraManager& camera = *CameraManager::Instance;
  camera.SetmSmooth(true);
  camera.mIsAutoRotate = true;
  // A camera that already looks the right way isn't moved, and the player gets a tip.
  if (camera.NeedResetCamera()) {
    camera.ResetCamera();
  } else {
    ShowTip(FillPattern(TextData::GetCSharpText("UI_sys_SightNowRight"), ValueList{2}));
  }
  camera.SetCameraAct(CameraAction_Normal);
  camera.ForgetOwnZoom();
  // The effect is loaded at the first press and kept; later presses replay it.
  if (mCameraEffect) return Replay(*mCameraEffect);
  IResManager::Instance->LoadAsset(ResourcesDefine::mUIEffectPath + "UI_ZJM_buttonclick_shijiao",
                                   {this, &JoyStickPanel::OnCameraEffectComplete}, {}, IResExtend::Prefab,
                                   false, true);
}

void JoyStickPanel::OnCameraEffectComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // Two quick presses may load it twice, and the first copy stays. If no copy can be made the
  // field stays empty, and the next press loads again.
  if (mCameraEffect) return;
  mCameraEffect = CopyTemplate(o.Get(), &*mCameraContainer);
  if (mCameraEffect) GameTools::ResetTransform(&mCameraEffect->GetTransform());
}

void JoyStickPanel::OnPadMoveStart() {
  PATCHABLE(this);
  // In this state mPadMove stays false, so OnMove ignores the drag that follows.
  if (PlayerPrefsManager::Instance->IsGoBlowRainState()) return;
  mPadMove = true;
  mLastPos = Vector3(Pointer::Position(), 0);
  CameraManager::Instance->CameraMoveStart();
}

void JoyStickPanel::OnMove(const Vector2& v) {
  PATCHABLE(this, v);
  if (!mPadMove) return;
  CameraManager& camera = *CameraManager::Instance;
  // Turning by hand switches off the smart rotation and the smoothing before the camera is
  // rotated. The vector itself isn't used here.
  camera.mSmartRotateFlag = false;
  camera.SetmSmooth(false);
  camera.CameraRotation();
}

void JoyStickPanel::OnPadMoveEnd() {
  PATCHABLE(this);
  mPadMove = false;
  CameraManager::Instance->CameraMoveEnd();
}

void JoyStickPanel::OnPadPressUp() {
  PATCHABLE(this);
  // A tap picks a unit in the scene; the end of a drag doesn't.
  if (mPad->WasTapped()) Control().RayCastUnit();
}

}  // namespace game
