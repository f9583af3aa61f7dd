/*
 * Leads a label through its life, from InitHUD to Release, and shows the owner's name, health,
 * shield and bubbles. A name takes two steps: SetName, left to subclasses, composes mConnectedStr,
 * and UpdateTextColor hands it to the text widget. Whether the bar shows depends on two shared
 * flags: mForceHide, set by callers, and mColorHidesBar, set by the name's colour. OnFrame redraws
 * the health when the owner's properties change.
 */
#include "ui/hud/HUDFighter.h"

#include "actions/links/LinkNpcManager.h"
#include "app/defines/GameDefine.h"
#include "app/objects/ScenePart.h"
#include "config/texts/TextData.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/buffs/BuffComponent.h"
#include "ui/hud/HUD.h"
#include "ui/hud/parts/LabelTexts.h"
#include "ui/richtext/InlineText.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "units/base/IUnitObject.h"
#include "units/kinds/RoleObject.h"
#include "units/kinds/npcs/CarrierNpcObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/tables/NpcData.h"

namespace game {

void HUDFighter::OnCreate() {
  PATCHABLE(this);
  HUD::OnCreate();
  Bar().SetUp();
  hudType = HUDType::MONSTER;  // until the pool sets it
  mSubscriptions.Click(*mSealImage, {this, &HUDFighter::OnClickSealHandler});
  mSubscriptions.Click(*mChargeImage, {this, &HUDFighter::OnClickChargeHandler});
  mSubscriptions.Event("GameOption_QualityChange", {this, &HUDFighter::OnGameOptionChange});
}

void HUDFighter::OnGameOptionChange(const Value& obj) {
  PATCHABLE(this, obj);
}

void HUDFighter::ChangeProperty(int val) {
  PATCHABLE(this, val);
}

void HUDFighter::InitHUD(IUnitObject* owner, const std::string& name, int hp, int maxHp, HUDType type) {
  PATCHABLE(this, owner, name, hp, maxHp, type);
  HUD::InitHUD(owner, name, hp, maxHp, type);
  Begin(name);
  ListenForBreaks();
}

void HUDFighter::InitHUD(IUnitObject* owner, const std::string& name, int quality, HUDType type) {
  PATCHABLE(this, owner, name, quality, type);
  HUD::InitHUD(owner, name, quality, type);
  Begin(name);
}

void HUDFighter::Begin(const std::string& name) {
  // Forgets the edition seen for an earlier owner, so it can't be held against the properties of
  // the new one.
  mShownEdition.reset();
  mName = name;
  ReBuildName();
  UpdateTextColor();
  if (hudType != HUDType::MONSTER && hudType != HUDType::BOSS) return;
  ShowChildrenStatus(true);
  usePropertyShow = false;
}

void HUDFighter::Release() {
  PATCHABLE(this);
  HUD::Release();
  mForceHide = mColorHidesBar = mCarrierStatus = false;
  mShow = true;
  mConnectedStr = "";
  mTextMesh->SetContent("");
  // Bypasses PrivateSetBloodStatus: the next owner starts with the bar on, whatever the last one
  // had hidden.
  Activate(mHpBgRect, true);
  Activate(mTextMesh, true);
  Activate(mHardMosterIcon, false);
  Bar().HideShield();
  ShowBubbles(mSpeakImage, mEmoticon, false);
  ShowWarButton(mChargeUnit, false);
  ShowWarButton(mSealUnit, false);
  if (Ref<SceneObject> effect = std::exchange(mSealEffect, nullptr)) effect->Destroy();
  ReleaseGauge();
}

void HUDFighter::OnRemove() {
  PATCHABLE(this);
  HUD::OnRemove();
  mTextMesh = nullptr;
  mBreakEvents.Clear();
  mBossSkillBreakStarting = false;
  mBreakProgressIndex = 0;
  CloseGauge();
}

void HUDFighter::OnFrame() {
  PATCHABLE(this);
  GameSceneObj* npc = OwnersMirror();
  if (npc && npc->mPropSet.HasChangedSince(mShownEdition)) Bar().ShowHealth(*npc);
  SetWarUnitPosition();
  UpdateBreakSkill();
}

void HUDFighter::ShowChildrenStatus(bool val) {
  PATCHABLE(this, val);
  ShowParts(val);
  if (val) UpdateTextColor();
}

void HUDFighter::ShowParts(bool val) {
  HUD::ShowChildrenStatus(val);
  Activate(mTextMesh, val);
  // A bar hidden for its name's colour stays hidden when the other parts return.
  PrivateSetBloodStatus(val && !mColorHidesBar);
  SetWarUnitVisible(val);
  ShowBubbles(mSpeakImage, mEmoticon, val);
}

// The name.

void HUDFighter::UpdateHudName(Transform* owner, const std::string& sName) {
  PATCHABLE(this, owner, sName);
  OnGameOptionChange({});
  if (sName == mName) return;
  mName = LabelTexts::NameOrUnknown(sName);
  ReBuildName();
  UpdateTextColor();
}

void HUDFighter::ChangeNameColorByProperty() {
  PATCHABLE(this);
  HUD::ChangeNameColorByProperty();
  if (!npcItem) FindRow();
  SetName();
}

void HUDFighter::CarrierName(bool status) {
  PATCHABLE(this, status);
  mCarrierStatus = status;
  SetName();
}

void HUDFighter::FindRow() {
  if (ownerUnit) npcItem = Own<NpcItem>(NpcData::GetNpcItem(ownerUnit->ConfigId()));
}

void HUDFighter::ReBuildName() {
  PATCHABLE(this);
  if (!ownerUnit) return;
  FindRow();
  SetName();
}

void HUDFighter::UpdateTextColor() {
  PATCHABLE(this);
  mTextMesh->SetContent(mConnectedStr);
}

Nullable<std::string> HUDFighter::SetCarrierName() {
  PATCHABLE(this);
  // The owner is read unchecked here and below, so callers must make sure of one; HUDBoss::SetName
  // does so through OwnersMirror.
  IUnitObject* rider = mCarrierStatus && ownerUnit->linkObj ? ownerUnit->linkObj->target.Get() : nullptr;
  // A carrier "Cart" with the rider "Ann" reads "Cart(Ann)", while "Ann's Cart" already names her
  // and stays as it is.
  if (rider && mName.find(rider->XName) == std::string::npos)
    return fmt::format("{}({})", mName, LabelTexts::Literal(rider->XName));
  return ownerUnit->Script() == GameDefine::NPC_SCRIPT::TrapNpc ? "" : mName;
}

void HUDFighter::NameAsFoe(const std::string& name, const RoleObject& role) {
  constexpr const char *kRed = "ff444c", *kColorWithoutBar = "b2dd93";
  const GameSceneObj& npc = MirrorOf(*ownerUnit);
  std::string color = npc.QueryPropString("NameColor");
  // Kept in a field because ShowParts asks again at later checks, when it would otherwise bring
  // the bar back.
  mColorHidesBar = color == kColorWithoutBar;
  PrivateSetBloodStatus(!mColorHidesBar);
  if (color.empty()) {
    // One with a prefix is a threat to the leader of a convoy only.
    bool threatens = !npcItem || npcItem->NamePrefix.empty() || role.mIsConvoyLordState;
    // Reached only without a NameColor, which wins over this rule. Red takes both an Initiative of
    // 1 and a threat: a row with a prefix gives yellow unless the role is a convoy lord.
    color = npc.QueryPropByte("Initiative") == 1 && threatens ? kRed : kYellow;
  }
  mConnectedStr = LabelTexts::Colored(color, name);
}

// Wraps whatever mConnectedStr holds, so it belongs after a fresh composition; run twice on the
// same text it would wrap it twice.
void HUDFighter::SetNamePrefix() {
  PATCHABLE(this);
  if (npcItem && !npcItem->NamePrefix.empty())
    mConnectedStr =
        LabelTexts::Filled(TextData::GetCharacterTextUseColor(npcItem->NamePrefix), mConnectedStr);
}

void HUDFighter::UpdateIconIndicate() {
  PATCHABLE(this);
  enum Logo { kNone, kElite, kBoss };
  if (!npcItem) FindRow();
  if (!npcItem) return;
  int logo = npcItem->Taplogo;
  // 0 hides the icon, 1 picks "jingying" and 2 picks "boss".
  Activate(mHardMosterIcon, logo != kNone);
  if (logo == kElite || logo == kBoss) mSpiteName->SetSpriteName(logo == kElite ? "jingying" : "boss");
}

bool HUDFighter::IsOnRolesSide() const {
  return UnitObjectManager::Instance->IsTeam(UnitObjectManager::Role(), ownerUnit.Get());
}

bool HUDFighter::IsCarrier() const {
  // Without an owner the cast yields null, and the answer is false.
  return dynamic_cast<CarrierNpcObject*>(ownerUnit.Get());
}

// The bar.

HealthBar HUDFighter::Bar() const {
  return {mHp, mShield1, mShield2};
}

void HUDFighter::PrivateSetBloodStatus(bool val) {
  PATCHABLE(this, val);
  // Hiding goes through at all times; only showing is held back by mForceHide.
  if (!val || !mForceHide) Activate(mHpBgRect, val);
}

void HUDFighter::SetBloodBarVisible(bool val) {
  PATCHABLE(this, val);
  PrivateSetBloodStatus(val);
  // Changed after the call above, which still sees the old value: lifting a forced hide leaves the
  // bar hidden for now and only permits a later check to show it.
  mForceHide = !val;
}

void HUDFighter::UpdateHp(int hpRatio) {
  PATCHABLE(this, hpRatio);
  GameSceneObj* npc = OwnersMirror();
  if (!npc) return;
  // Health is read from the owner's mirror; hpRatio has no part in it.
  Bar().ShowHealth(*npc);
  if (ownerUnit->BuffComponent) SetShield(ownerUnit->BuffComponent->GetDamageAbsorb());
}

void HUDFighter::UpdateShield(int shield) {
  PATCHABLE(this, shield);
  HUD::UpdateShield(shield);
  SetShield(shield);
}

void HUDFighter::SetShield(int shield) {
  PATCHABLE(this, shield);
  if (ownerUnit) Bar().ShowShield(MirrorOf(*ownerUnit), shield);
}

// Bubbles.

void HUDFighter::ShowSpeakUI(bool show, const std::string& content) {
  PATCHABLE(this, show, content);
  constexpr float kLeastHeight = 90;
  if (!mSpeakImage) return;
  if (show) {
    mSpeakContent->SetContent(content);
    RectTransform& bubble = mSpeakImage->GetRectTransform();
    // Measured after the content is set, since the height depends on it; the width stays, and 90
    // is the least height passed on.
    bubble.SetSizeDelta({bubble.SizeDelta().x, BubbleHeight(*mSpeakContent, kLeastHeight)});
  }
  SwitchBubble(mSpeakImage, *mSpeakContent, show);
}

void HUDFighter::ShowEmoji(bool show, const std::string& emoji) {
  PATCHABLE(this, show, emoji);
  SwitchEmoticon(mEmoticon, show, emoji);
}

}  // namespace game
