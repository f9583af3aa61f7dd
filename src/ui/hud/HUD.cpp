/*
 * Moves a label over its owner and decides when it shows. OnCreate takes the root and the
 * distances from HUDManager, InitHUD attaches the label and binds an owner, and Release unbinds it
 * for the next use. After each frame FollowOwner finds the target point, projects it to the label
 * root and, every few frames, checks visibility. That check calls the Show operations, through
 * which the kinds of label open or close their parts. Most of the update operations are empty
 * here, for the kinds to override.
 */
#include "ui/hud/HUD.h"

#include "app/objects/ScenePart.h"
#include "camera/CameraManager.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr int kFramesBetweenChecks = 5;
constexpr float kAboveTheHolders = 48;  // where the label of somebody who is embraced has room

Transform* GameCamerasPlace() {
  return CameraManager::Instance ? CameraManager::Instance->mCurrentCamerTransform() : nullptr;
}

}  // namespace

Ref<IUnitObject> HUD::Owner() const {
  PATCHABLE(this);
  return mOwner;
}

HUD::HUDType HUD::Type() const {
  PATCHABLE(this);
  return hudType;
}

void HUD::SetType(HUDType value) {
  PATCHABLE(this, value);
  hudType = value;
}

Ref<RectTransform> HUD::RTransform() const {
  PATCHABLE(this);
  return mTransform;
}

float HUD::GetLength() const {
  PATCHABLE(this);
  if (!mOwner) return 0;
  Transform* camera = GameCamerasPlace();
  // Without a camera the distance is measured from the world's origin.
  return glm::distance(mOwner->Position(), camera ? camera->Position() : Vector3(0));
}

GameSceneObj* HUD::OwnersMirror() const {
  return ownerUnit ? ownerUnit->DataObject().Get() : nullptr;
}

// Life.

void HUD::OnCreated() {
  PATCHABLE(this);
  // The component's callbacks lead to virtual steps, so a kind can extend its creation and
  // removal.
  OnCreate();
}

void HUD::OnAfterFrame() {
  PATCHABLE(this);
  FollowOwner();
}

void HUD::OnDestroyed() {
  PATCHABLE(this);
  OnRemove();
}

void HUD::OnCreate() {
  PATCHABLE(this);
  mTransform = RectTransform::Of(&GetTransform());
  // HUDManager has to exist before the first label is created, for its Instance is used unchecked.
  HUDManager& manager = *HUDManager::Instance;
  parentRect = manager.mHUDRoot;
  cameraDistance = manager.CameraDistance();
  funcIconDistance = manager.FuncIconDistance();
  mWidgets.Find(GetTransform());
}

void HUD::Init() {
  PATCHABLE(this);
  Attach();
}

void HUD::Store() {
  PATCHABLE(this);
  Attach();
}

void HUD::Attach() {
  // A label that already has a parent is left alone. So Init and Store can be called repeatedly
  // without a second subscription to the event.
  if (mTransform->Parent() || !parentRect) return;
  AttachTo(mTransform, parentRect.Get());
  mCanvasIns = parentRect->GetSceneObject().Get<Canvas>();
  SceneObject* camera = SceneObject::Find("UICamera");
  if (mCanvasIns && camera) mCanvasIns->camera = camera->Get<Camera>();
  mSubscriptions.Event("SendMiniEmoji", {this, &HUD::ShowEmoji});
}

// Shared by the three InitHUD forms; names, health and titles are left to the kinds. An item
// doesn't touch ownerUnit, so a label that served a unit must go through Release first, or it
// would keep the old unit.
void HUD::Bind(IUnitObject* owner, HUDType type) {
  Init();
  mOwner = owner;
  hudType = type;
  if (type != HUDType::ITEM) ownerUnit = owner;
}

void HUD::InitHUD(IUnitObject* owner, const std::string& name, int hp, int maxHp, HUDType type) {
  PATCHABLE(this, owner, name, hp, maxHp, type);
  Bind(owner, type);
}

void HUD::InitHUD(IUnitObject* owner, const std::string& name, int quality, HUDType type) {
  PATCHABLE(this, owner, name, quality, type);
  Bind(owner, type);
}

void HUD::InitHUD(IUnitObject* owner, const std::string& guildName, int64_t title, const std::string& name,
                  HUDType type) {
  PATCHABLE(this, owner, guildName, title, name, type);
  Bind(owner, type);
}

// Lets go of the owner only. Transform, canvas and subscriptions stay, so that the label can be
// bound again; OnRemove gives those up.
void HUD::Release() {
  PATCHABLE(this);
  mSpeakShow = mEmoticonShow = false;
  mOwner = ownerUnit = nullptr;
  mName = {};
}

void HUD::OnRemove() {
  PATCHABLE(this);
  mCanvasIns = nullptr;
  parentRect = mTransform = nullptr;
  mOwner = nullptr;
  mSubscriptions.Clear();
}

// Place and visibility.

void HUD::FollowOwner() {
  PATCHABLE(this);
  // Returning here skips the visibility check too, so the label stays as the last check left it.
  if (usePropertyShow || !mOwner || !mOwner->Transform()) return;
  // Has to come first: both the projection and the visibility check read targetPos.
  FindTarget();
  if (Camera* camera = CameraNow(); camera && mCanvasIns) {
    currPos =
        HUDManager::Instance->ScreenToLabelRoot(camera->WorldToScreen(targetPos), mCanvasIns->camera.Get());
    // Added after the projection, so it counts in the label root's units and not in the world's.
    // currPos is computed anew each frame, so the lift doesn't add up.
    if (ownerUnit && ownerUnit->mIsBeEmbrace()) currPos.y += kAboveTheHolders;
    if (currPos != mTransform->AnchoredPosition()) mTransform->SetAnchoredPosition(currPos);
  }
  if (EveryFrames(kFramesBetweenChecks)) CheckVisibility();
}

void HUD::FindTarget() {
  // An item has no head, and the zero leads to the fallback at the end.
  if (hudType == HUDType::ITEM) {
    targetPos = Vector3(0);
  } else if (ownerUnit) {
    targetPos = ownerUnit->GetHeadPosition();
  } else {
    // Reached when a unit's label has lost or never had its ownerUnit. The guild and the head are
    // only asked for once the unit has its server object.
    ownerUnit = mOwner;
    if (OwnersMirror()) {
      UpdateGuild();
      targetPos = ownerUnit->GetHeadPosition();
    }
  }
  // Zero stands for a missing head point. An owner at (10, 0, 5) with the default offset then gets
  // its label at (10, 1.85, 5).
  if (targetPos == Vector3(0)) targetPos = mOwner->Position() + offset;
}

void HUD::CheckVisibility() {
  Vector3 place = mOwner->Position();
  RoleObject* role = UnitObjectManager::Role();
  CameraManager* camera = CameraManager::Instance.Get();
  // Either point in view is enough, so a unit whose feet are off the screen keeps its label while
  // its head is visible.
  bool inView =
      role && camera && (camera->IsInCameraView(place) || (ownerUnit && camera->IsInCameraView(targetPos)));
  // The distance runs from the role, not from the camera. The 0 for an owner out of view has no
  // effect, as both uses also ask for inView.
  float distance = inView ? glm::distance(role->Position(), place) : 0;
  HUDManager& manager = *HUDManager::Instance;

  bool shown = inView && distance <= manager.CameraDistance();
  // Compares with the previous result, so it must run before mShow is overwritten.
  if (shown && !mShow) ActiveNameOnce();
  mShow = shown;
  if (!inView) mIconShow = false;
  ShowChildrenStatus(shown);
  if (!hasFuncIcon) return;
  // The icon has a limit of its own. With limits of 30 for the label and 50 for the icon, an owner
  // 40 away shows only the icon.
  mIconShow = inView && distance <= manager.FuncIconDistance();
  ShowFuncIconStatus(mIconShow);
}

void HUD::ShowChildrenStatus(bool val) {
  PATCHABLE(this, val);
  // Called with the same value check after check, so an override must bear repeats.
  val ? HUDManager::Instance->AddHud(this) : HUDManager::Instance->RemoveHud(this);
}

void HUD::ChangeTeam(HUDType type, bool flag) {
  PATCHABLE(this, type, flag);
  hudType = type;
}

// What the kinds share.

float HUD::IconScale() const {
  constexpr float kAtTheCamera = 1.1f, kSmallest = 0.5f;
  Transform* camera = GameCamerasPlace();
  if (!mOwner || !camera) return 1;
  // With a funcIconDistance of 50, a camera 5 away gives 1.0, 20 away gives 0.7, and from 30 on it
  // stays at 0.5. Nearer than 5 the sum exceeds 1 and is capped.
  float scale = kAtTheCamera - glm::distance(mOwner->Position(), camera->Position()) / funcIconDistance;
  return scale > kSmallest ? std::min(scale, 1.0f) : kSmallest;
}

void HUD::SortAboveJoystick(Canvas& canvas) {
  // Without a joystick panel the canvas keeps its order.
  if (IView* joystick = GUIManager::Instance->GetView("JoyStickPanel"))
    canvas.sortingOrder = joystick->SortOrder() + 1;
}

float HUD::BubbleHeight(Text& text, float least) {
  constexpr float kMargins = 20;
  // A text 30 high gives 50, or 60 if the least is 60.
  return std::max(text.PreferredHeight() + kMargins, least);
}

void HUD::SwitchBubble(const Ref<Image>& bubble, Text& text, bool show) {
  bool isOpen = IsActivated(bubble);
  // Hiding always clears the flag, while showing an open bubble changes nothing. The bubble isn't
  // opened here: ShowBubbles does that when it finds the flag set.
  if (!show || !isOpen) mSpeakShow = show;
  if (show || !isOpen) return;
  Activate(bubble, false);
  text.SetContent("");
}

void HUD::SwitchEmoticon(const Ref<Transform>& holder, bool show, const std::string& emoji) {
  if (!holder) return;
  // Everything is switched off first, so that at most one emoticon is visible.
  for (int i = 0; i < holder->ChildCount(); ++i) holder->Child(i).GetSceneObject().SetActive(false);
  // The flag has to be settled before the holder is activated, because the test asks for its state
  // until now.
  if (!show || !IsActivated(holder)) mEmoticonShow = show;
  Activate(holder, show);
  // The emoticon's text is the name of the child that draws it.
  if (show && !emoji.empty()) Activate(Ref(holder->FindChild(emoji)), true);
}

void HUD::ShowBubbles(const Ref<Image>& bubble, const Ref<Transform>& emoticons, bool inSight) {
  // Out of sight both are closed, but their flags stay, so they return with the owner. In sight a
  // part without its flag is left as it is, not closed.
  if (mSpeakShow || !inSight) Activate(bubble, inSight);
  if (mEmoticonShow || !inSight) Activate(emoticons, inSight);
}

// What only some kinds show.

void HUD::ShowFuncIconStatus(bool val) {
  PATCHABLE(this, val);
}
// CheckVisibility calls this when the label goes from hidden to shown.
void HUD::ActiveNameOnce() {
  PATCHABLE(this);
}
void HUD::ShowNpcState(int arg) {
  PATCHABLE(this, arg);
}
void HUD::ChangeNameColor(int colorType) {
  PATCHABLE(this, colorType);
}
void HUD::ChangeNameColorByProperty() {
  PATCHABLE(this);
}
void HUD::UpdateShield(int shield) {
  PATCHABLE(this, shield);
}
void HUD::UpdateHp(int hpRatio) {
  PATCHABLE(this, hpRatio);
}
void HUD::UpdateMp(int mp, int maxMp) {
  PATCHABLE(this, mp, maxMp);
}
void HUD::UpdateInfomation() {
  PATCHABLE(this);
}
void HUD::UpdateHud(Transform* owner, const std::string& name, const std::string& taskFlag) {
  PATCHABLE(this, owner, name, taskFlag);
}
void HUD::UpdateHudName(Transform* owner, const std::string& name) {
  PATCHABLE(this, owner, name);
}
void HUD::UpdateHudTaskFlag(Transform* owner, const std::string& taskFlag) {
  PATCHABLE(this, owner, taskFlag);
}
void HUD::IsLeader(bool val, int _mask) {
  PATCHABLE(this, val, _mask);
}
// Attach subscribes this to SendMiniEmoji. The call is virtual, so the event reaches the override
// of the label's kind.
void HUD::ShowEmoji(const Value& arg) {
  PATCHABLE(this, arg);
}
void HUD::ChangeProperty(int val) {
  PATCHABLE(this, val);
}
void HUD::ChangeGuild(const std::string& guildName, int job) {
  PATCHABLE(this, guildName, job);
}
// FindTarget calls this when it takes the unit from the owner, so an override can count on the
// server object there.
void HUD::UpdateGuild() {
  PATCHABLE(this);
}
void HUD::ChangeTitle() {
  PATCHABLE(this);
}
void HUD::CurrentSpeakUI(const std::string& tx) {
  PATCHABLE(this, tx);
}
void HUD::SetBloodBarVisible(bool val) {
  PATCHABLE(this, val);
}
void HUD::SetHangState(bool val) {
  PATCHABLE(this, val);
}

}  // namespace game
