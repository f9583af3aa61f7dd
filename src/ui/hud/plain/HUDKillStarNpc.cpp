/*
 * Shows an NPC's name as coloured text and switches a fight icon on and off with the NPC's state.
 * A name runs from InitHUD or UpdateHudName through Rename, which stores it, builds the coloured
 * string in mConnectedStr and then tries to write it to the text. Visibility calls and state calls
 * share NpcState, so that the icon comes back correctly after the label was hidden.
 */
#include "ui/hud/plain/HUDKillStarNpc.h"

#include "app/objects/ScenePart.h"
#include "engine/scene/Transform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "ui/hud/HUD.h"
#include "ui/hud/HUDManager.h"
#include "ui/hud/parts/LabelTexts.h"
#include "units/base/IUnitObject.h"

namespace game {

void HUDKillStarNpc::OnCreate() {
  PATCHABLE(this);
  HUD::OnCreate();
  hasFuncIcon = true;
  hudType = HUDType::KILLSTARNPC;
  cameraDistance = HUDManager::Instance->NpcNameDistance();
  mSubscriptions.Event("GameOption_QualityChange", {this, &HUDKillStarNpc::OnGameOptionChange});
}

void HUDKillStarNpc::OnGameOptionChange(const Value& obj) {
  PATCHABLE(this, obj);
}

void HUDKillStarNpc::InitHUD(IUnitObject* owner, const std::string& name, int hp, int maxHp, HUDType type) {
  PATCHABLE(this, owner, name, hp, maxHp, type);
  HUD::InitHUD(owner, name, hp, maxHp, type);
  Rename(name);
}

void HUDKillStarNpc::InitHUD(IUnitObject* owner, const std::string& sName, int quality, HUDType type) {
  PATCHABLE(this, owner, sName, quality, type);
  HUD::InitHUD(owner, sName, quality, type);
  Rename(sName);
}

// Puts the label back to its blank state but keeps the widgets bound. OnRemove is what drops them.
void HUDKillStarNpc::Release() {
  PATCHABLE(this);
  HUD::Release();
  Activate(mFightIcon, false);
  NpcState = -1;
  mShow = true;
  mTaskFlag.clear();
  mName = mConnectedStr = "";
  mTextMesh->SetContent("");
  Activate(mTextMesh, true);
}

void HUDKillStarNpc::OnRemove() {
  PATCHABLE(this);
  HUD::OnRemove();
  mTextMesh = nullptr;
  mFightIcon = nullptr;
}

void HUDKillStarNpc::FollowOwner() {
  PATCHABLE(this);
  HUD::FollowOwner();
  // ScaleIcon uses mFightIcon without a check of its own, so it has to stay behind this test.
  if (IsActivated(mFightIcon)) ScaleIcon();
}

void HUDKillStarNpc::ScaleIcon() {
  PATCHABLE(this);
  mIconScale = Vector3(IconScale());
  mFightIcon->GetTransform().SetLocalScale(mIconScale);
}

void HUDKillStarNpc::ShowChildrenStatus(bool val) {
  PATCHABLE(this, val);
  HUD::ShowChildrenStatus(val);
  Activate(mTextMesh, val);
  // Hiding takes the icon away in any state, while showing brings it back only during a fight.
  // With NpcState 1, val = true leaves the icon as it is.
  if (NpcState == kInFight || !val) Activate(mFightIcon, val);
  if (val) UpdateTextColor();
}

void HUDKillStarNpc::ShowFuncIconStatus(bool val) {
  PATCHABLE(this, val);
  HUD::ShowFuncIconStatus(val);
}

void HUDKillStarNpc::ShowNpcState(int arg) {
  PATCHABLE(this, arg);
  HUD::ShowNpcState(arg);
  NpcState = arg;
  // The icon is an optional widget, so it is looked up here if it is still unset.
  if (!mFightIcon) mFightIcon = Widgets::At<Image>(&GetTransform(), "fightIcon");
  Activate(mFightIcon, arg == kInFight);
}

void HUDKillStarNpc::UpdateHudName(Transform* owner, const std::string& sName) {
  PATCHABLE(this, owner, sName);
  OnGameOptionChange({});
  // An unchanged name skips the rebuilding of the string.
  if (sName != mName) Rename(LabelTexts::NameOrUnknown(sName));
}

void HUDKillStarNpc::UpdateHudTaskFlag(Transform* owner, const std::string& taskFlag) {
  PATCHABLE(this, owner, taskFlag);
  mTaskFlag = taskFlag;
}

void HUDKillStarNpc::Rename(const std::string& name) {
  mName = name;
  // Must come before UpdateTextColor, which writes the string built here.
  ReBuildName();
  UpdateTextColor();
}

void HUDKillStarNpc::ReBuildName() {
  PATCHABLE(this);
  mConnectedStr = LabelTexts::Colored("b2dd93", mName);
}

void HUDKillStarNpc::UpdateTextColor() {
  PATCHABLE(this);
  // While OwnersMirror() is false the text keeps its old content. The new string waits in
  // mConnectedStr until a later call, such as ShowChildrenStatus(true), writes it.
  if (OwnersMirror()) mTextMesh->SetContent(mConnectedStr);
}

}  // namespace game
