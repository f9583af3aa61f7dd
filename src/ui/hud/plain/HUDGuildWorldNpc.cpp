/*
 * Runs the label over a statue, with its name, guild and title. ReBuildName makes the coloured
 * name in mConnectedStr, and UpdateTextColor writes it to the label together with the guild and
 * the title. Code that changes mName has to call both in that order, or the label keeps the old
 * name. Much of the rest passes on to HUD.
 */
#include "ui/hud/plain/HUDGuildWorldNpc.h"

#include "app/objects/ScenePart.h"
#include "engine/scene/Transform.h"
#include "engine/ui/graphics/Text.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/hud/HUD.h"
#include "ui/hud/parts/LabelTexts.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

void HUDGuildWorldNpc::OnCreate() {
  PATCHABLE(this);
  HUD::OnCreate();
  hudType = HUDType::GUILDWORLDNPC;
  mSubscriptions.Event("GameOption_QualityChange", {this, &HUDGuildWorldNpc::OnGameOptionChange});
}

void HUDGuildWorldNpc::OnGameOptionChange(const Value& obj) {
  PATCHABLE(this, obj);
}

void HUDGuildWorldNpc::InitHUD(IUnitObject* owner, const std::string& guildName, int64_t title,
                               const std::string& name, HUDType type) {
  PATCHABLE(this, owner, guildName, title, name, type);
  HUD::InitHUD(owner, guildName, title, name, type);
  mGuildName = guildName;
  mName = name;
  ReBuildName();
  UpdateTextColor();
}

void HUDGuildWorldNpc::Release() {
  PATCHABLE(this);
  HUD::Release();
  mShow = true;
  mName = "";
}

void HUDGuildWorldNpc::ShowChildrenStatus(bool val) {
  PATCHABLE(this, val);
  HUD::ShowChildrenStatus(val);
  for (ScenePart part : std::initializer_list<ScenePart>{mGuildNameTex, mNameTex, mTitleObj})
    Activate(part, val);
  // This has to follow the loop, which has just activated the title object: it hides the title
  // again when the statue wears none.
  if (val) UpdateTextColor();
}

void HUDGuildWorldNpc::UpdateHudName(Transform* owner, const std::string& sName) {
  PATCHABLE(this, owner, sName);
  OnGameOptionChange({});
  if (sName == mName) return;
  // An empty name is stored as "unknown", so a second empty one differs from mName and is built
  // again.
  mName = LabelTexts::NameOrUnknown(sName);
  ReBuildName();
  UpdateTextColor();
}

void HUDGuildWorldNpc::ReBuildName() {
  PATCHABLE(this);
  mConnectedStr = LabelTexts::Colored("4dd2ff", LabelTexts::Literal(mName));
}

void HUDGuildWorldNpc::UpdateTextColor() {
  PATCHABLE(this);
  GameSceneObj* statue = OwnersMirror();
  // Without the owner's mirror the texts stay as they are; mConnectedStr is kept for a later call.
  if (!statue) return;
  mNameTex->SetContent(mConnectedStr);
  mGuildNameTex->SetContent(LabelTexts::Literal(mGuildName));
  TitleItem* title = LabelTitle::WornBy(*statue);
  title ? SetTtiltData(*title) : Title().Hide();
}

void HUDGuildWorldNpc::SetTtiltData(TitleItem& titleData) {
  PATCHABLE(this, titleData);
  Title().Show(titleData, MirrorOf(*ownerUnit));
}

LabelTitle HUDGuildWorldNpc::Title() const {
  // LabelTitle holds references to these members, so it must not outlive the label; the callers
  // use it within one statement.
  return {mTitleObj, mTitleText, mTitleIma, mTtilteImaLoder};
}

// These are here for scripts to patch for statues alone.

void HUDGuildWorldNpc::OnRemove() {
  PATCHABLE(this);
  HUD::OnRemove();
}

void HUDGuildWorldNpc::FollowOwner() {
  PATCHABLE(this);
  HUD::FollowOwner();
}

void HUDGuildWorldNpc::ShowFuncIconStatus(bool val) {
  PATCHABLE(this, val);
  HUD::ShowFuncIconStatus(val);
}

void HUDGuildWorldNpc::ShowNpcState(int arg) {
  PATCHABLE(this, arg);
  HUD::ShowNpcState(arg);
}

void HUDGuildWorldNpc::UpdateHudTaskFlag(Transform* owner, const std::string& taskFlag) {
  // HUD is not called here, unlike in the methods above, so a task flag changes nothing on a
  // statue.
  PATCHABLE(this, owner, taskFlag);
}

}  // namespace game
