/*
 * Runs the life of a player's label and its bars. OnCreate notes the template's positions, InitHUD
 * fits the label to an owner, and Release wipes it for the next one. Values are read from the
 * owner's mirrored object, which may be absent, so it is fetched and tested at each use. Health
 * and will are polled every few frames, while mana, shield and visibility follow calls and events.
 * The label's kind decides whether the player's option can hide it and whether mana is filled.
 */
#include "ui/hud/HUDRole.h"

#include "app/objects/ScenePart.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "session/mirror/GameScene.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/buffs/BuffComponent.h"
#include "ui/hud/HUD.h"
#include "ui/widgets/images/UGUISpriteAnimation.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr int kFramesBetweenBars = 3;
// The bubble is a child of the frame, so both shifts add up while hanging: -80 - 111 = -191,
// against 76.4 otherwise.
constexpr Vector2 kBubblePlace{0, 76.4f}, kBubblePlaceHanging{0, -111}, kFramePlaceHanging{0, -80};

}  // namespace

void HUDRole::OnCreate() {
  PATCHABLE(this);
  HUD::OnCreate();
  Bar().SetUp();
  hudType = HUDType::PLAYER;
  // These places must be noted before anything moves the parts. UpdateTextColor returns the name
  // to namePos, and UpdateMpStatus puts the will bar at one of the other two.
  namePos = mTextRectTransform->AnchoredPosition();
  mMpPos = {mMpBg->GetRectTransform().AnchoredPosition(), 0};
  mWillPos = {mWillBg->GetRectTransform().AnchoredPosition(), 0};
  if (mSpeakImage) mPlainBubble = Own<Sprite>(mSpeakImage->GetSprite());
  mEmojiAni->VoidOverDelegate = {this, &HUDRole::EmojiAnimOver};
  mSubscriptions.Event("RoleHudVisbleChange", {this, &HUDRole::OnRoleHudVisbleChange});
  mSubscriptions.Event("GameOption_QualityChange", {this, &HUDRole::OnGameOptionChange});
  mSubscriptions.Click(*mReviveImage, {this, &HUDRole::OnClickReviveHandler});
  SetHangState(false);
}

void HUDRole::OnGameOptionChange(const Value& obj) {
  PATCHABLE(this, obj);
}

void HUDRole::InitHUD(IUnitObject* owner, const std::string& Inname, int hp, int maxHp, HUDType type) {
  PATCHABLE(this, owner, Inname, hp, maxHp, type);
  mName = Inname;
  // The base takes the owner first, since the steps below read from it.
  HUD::InitHUD(owner, Inname, hp, maxHp, type);
  Leader = false;
  Activate(flag, false);
  if (mSpeakImage) mSpeakImage->GetRectTransform().SetAnchoredPosition(kBubblePlace);
  if (GameSceneObj* player = OwnersMirror()) {
    // Job and title come before ReBuildName, which puts the job into the guild line.
    SetJob(player->QueryPropByte("GuildPosition"));
    ShowTitle(*player);
    SetGatherObjPos();
  } else {
    mTitleText->SetContent("");
    mGuildName.clear();
    mJobName.clear();
  }
  UpdateMpStatus();
  // 300 of 1200 fills a quarter; a maximum of 0 gives an empty bar instead of a division by zero.
  mHpRenderer->SetFillAmount(maxHp > 0 ? float(hp) / float(maxHp) : 0);
  ReBuildName();
  // The layout needs the height of the finished line, so it follows ReBuildName.
  UpdateTextColor(Inname);
  OnRoleHudVisbleChange({});
  SetGatherObjPos();
}

void HUDRole::Release() {
  // What is left here would show on the next owner, as the same label is used again.
  PATCHABLE(this);
  HUD::Release();
  Leader = false;
  mGuildName.clear();
  mJobName.clear();
  mTextMesh->SetContent("");
  SetHangState(false);
  Activate(mTextMesh, true);
  Bar().HideShield();
  ReleaseMarks();
  ReleaseBubbles();
}

void HUDRole::OnRemove() {
  PATCHABLE(this);
  HUD::OnRemove();
  mWidgets.Forget();
  Leader = false;
}

void HUDRole::OnFrame() {
  PATCHABLE(this);
  FrameStep();
}

void HUDRole::FrameStep() {
  PATCHABLE(this);
  if (EveryFrames(kFramesBetweenBars)) {
    if (GameSceneObj* player = OwnersMirror()) Bar().ShowHealth(*player);
    // The check goes first because UpdateWill fills only an active bar; one that has just appeared
    // is filled in the same step.
    CheckShowWill();
    UpdateWill();
  }
  // Called each frame, since it does its own counting down.
  ArenaCheckWinCount();
}

void HUDRole::ShowChildrenStatus(bool val) {
  PATCHABLE(this, val);
  HUD::ShowChildrenStatus(val);
  GameTools::SetActiveBetter(&Frame->GetSceneObject(), val);
  UpdateRiskTitle();
  ShowBubbles(mSpeakImage, mEmoticon, val);
  // Text, health and flag are brought up to date only on showing. Leader keeps its value while the
  // label is hidden, so the flag can come back.
  if (!val) return;
  UpdateHudText();
  UpdateHP();
  Activate(flag, Leader);
}

void HUDRole::OnRoleHudVisbleChange(const Value& obj) {
  PATCHABLE(this, obj);
  // The option covers strangers and the own role; the names of teammates and enemies don't obey
  // it. Other methods call this with an empty value just to decide again.
  const bool obeysOption = hudType == HUDType::PLAYER || hudType == HUDType::ROLE;
  const bool mayShow = !obeysOption || PlayerPrefsManager::Instance->GameOptions_RoleNameDisplay();
  Activate(AllowClose, mayShow && !IsActivated(mWarUnit));  // the button to revive him has its place
}

void HUDRole::SetHangState(bool val) {
  PATCHABLE(this, val);
  HUD::SetHangState(val);
  mHang = val;
  Frame->SetAnchoredPosition(val ? kFramePlaceHanging : Vector2(0));
  if (mSpeakImage)
    mSpeakImage->GetRectTransform().SetAnchoredPosition(val ? kBubblePlaceHanging : kBubblePlace);
}

// Bars.

HealthBar HUDRole::Bar() const {
  return {mHpRenderer, mShield1, mShield2};
}

void HUDRole::UpdateHP() {
  PATCHABLE(this);
  if (GameSceneObj* player = OwnersMirror()) Bar().ShowHealth(*player);
}

// Health comes from the mirror, not from hpRatio. The shield is drawn again as well, from what the
// buffs still absorb.
void HUDRole::UpdateHp(int hpRatio) {
  PATCHABLE(this, hpRatio);
  if (!ownerUnit) return;
  UpdateHP();
  if (ownerUnit->BuffComponent) SetShield(ownerUnit->BuffComponent->GetDamageAbsorb());
}

void HUDRole::UpdateShield(int shield) {
  PATCHABLE(this, shield);
  HUD::UpdateShield(shield);
  SetShield(shield);
}

void HUDRole::SetShield(int shield) {
  PATCHABLE(this, shield);
  if (GameSceneObj* player = OwnersMirror()) Bar().ShowShield(*player, shield);
}

void HUDRole::HideHpUnit() {
  PATCHABLE(this);
  Activate(mHpBg, false);
}

void HUDRole::UpdateMp(int mp, int maxMp) {
  PATCHABLE(this, mp, maxMp);
  HUD::UpdateMp(mp, maxMp);
  // Other kinds skip this.
  if (hudType == HUDType::ROLE) mMp->SetFillAmount(maxMp > 0 ? float(mp) / float(maxMp) : 0);
}

// Only the role shows its mana; on other labels the will bar moves up.
void HUDRole::UpdateMpStatus() {
  PATCHABLE(this);
  bool isRole = ownerUnit && ownerUnit->AsRole();
  Activate(mMpBg, isRole);
  mWillBg->GetRectTransform().SetAnchoredPosition(isRole ? mWillPos : mMpPos);
}

void HUDRole::CheckShowWill() {
  PATCHABLE(this);
  // Static, so that the polling doesn't build these strings anew.
  static const std::string kOfScene = "PlayerFightState", kOfUnit = "FightState";
  GameSceneObj* player = OwnersMirror();
  // Without a mirror the bar stays as it was. A mirror also implies an owner, which the next lines
  // use untested.
  if (!player || !MirrorNow()) return;
  GameScene* scene = SceneNow();
  // A scene value of 1 shows the bar on every owner but NPCs; otherwise the owner's own state has
  // to be 1.
  bool allFight = scene && !ownerUnit->AsNpc() && scene->QueryPropByte(kOfScene) == 1;
  Activate(mWillBg, allFight || player->QueryPropByte(kOfUnit) == 1);
}

void HUDRole::UpdateWill() {
  PATCHABLE(this);
  if (ownerUnit && IsActivated(mWillBg)) mWill->SetFillAmount(ownerUnit->mWillRate);
}

}  // namespace game
