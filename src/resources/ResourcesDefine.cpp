/*
 * Builds asset paths from the constants of the class and two player settings. Init turns the
 * high-resolution setting into the prefix mHighRes, which the getters put in front of their
 * constant; before Init it is empty and the paths lead to the ordinary assets. The quality setting
 * is read anew on each call that needs it, so a change there shows at once, while a change of
 * resolution waits for the next Init.
 */
#include "resources/ResourcesDefine.h"

#include "app/settings/PlayerPrefsManager.h"
#include "skills/tables/SkillData.h"

namespace game {

// The comparison is exact: any other text, even "high", counts as not high.
static bool IsHighQuality() {
  return PlayerPrefsManager::Instance->GameOptions_Quality() == "High";
}

void ResourcesDefine::Init() {
  PATCHABLE();
  // The prefix brings its own slash, so the getters can simply join the strings.
  mHighRes = PlayerPrefsManager::Instance->UseHighRes() ? "HighRes/" : "";
}

// A folder, to which the caller adds the name: "HighRes/Prefab/Effect/" with the pack,
// "Prefab/Effect/" without it.
std::string ResourcesDefine::GetSkillEffectPath() {
  PATCHABLE();
  return mHighRes + mSkillEffectPath;
}

// A whole asset, with nothing to add.
std::string ResourcesDefine::GetEmptyEffectPath() {
  PATCHABLE();
  return mHighRes + mEmptyEffect;
}

std::string ResourcesDefine::GetIdleEffectPath() {
  PATCHABLE();
  return mHighRes + mIdleEffectPath;
}

std::string ResourcesDefine::GetIdleEffectPathRain() {
  PATCHABLE();
  return mHighRes + mIdleEffectPathRain;
}

std::string ResourcesDefine::GetMoveEffectPath() {
  PATCHABLE();
  return mHighRes + mMoveEffectPath;
}

std::string ResourcesDefine::GetMoveEffectCement() {
  PATCHABLE();
  return mHighRes + mMoveEffectCement;
}

std::string ResourcesDefine::GetMoveEffectWater() {
  PATCHABLE();
  return mHighRes + mMoveEffectWater;
}

std::string ResourcesDefine::GetMoveEffectSand() {
  PATCHABLE();
  return mHighRes + mMoveEffectSand;
}

std::string ResourcesDefine::GetMoveEffectGrass() {
  PATCHABLE();
  return mHighRes + mMoveEffectGrass;
}

std::string ResourcesDefine::GetMoveEffectRain() {
  PATCHABLE();
  return mHighRes + mMoveEffectRain;
}

std::string ResourcesDefine::GetCSEffect() {
  PATCHABLE();
  return mHighRes + mCSEffect;
}

std::string ResourcesDefine::GetCSEffectPartner() {
  PATCHABLE();
  return mHighRes + mCSEffectPartner;
}

std::string ResourcesDefine::GetWillLoopEffect() {
  PATCHABLE();
  return mHighRes + mWillLoopEffect;
}

std::string ResourcesDefine::GetAlertEffect() {
  PATCHABLE();
  return mHighRes + mAlertEffect;
}

std::string ResourcesDefine::GetGuideNpcEffect() {
  PATCHABLE();
  return mHighRes + mGuideNpcEffect;
}

std::string ResourcesDefine::GetQuickRunStart() {
  PATCHABLE();
  return mHighRes + mQuickRunStart;
}

std::string ResourcesDefine::GetQuickWaterStart() {
  PATCHABLE();
  return mHighRes + mQuickWaterStart;
}

std::string ResourcesDefine::GetQuickRunLoop() {
  PATCHABLE();
  return mHighRes + mQuickRunLoop;
}

std::string ResourcesDefine::GetQuickRunBandFeet() {
  PATCHABLE();
  return mHighRes + mQuickRunBandFeet;
}

std::string ResourcesDefine::GetConvoyLordFastRunEffect() {
  PATCHABLE();
  return mHighRes + mConvoyLordFastRunEffect;
}

std::string ResourcesDefine::GetCommonEffectPath() {
  PATCHABLE();
  return mHighRes + mCommonEffectPath;
}

std::string ResourcesDefine::GetCharacterWeaponPath() {
  PATCHABLE();
  return mHighRes + mCharacterWeaponPath;
}

std::string ResourcesDefine::GetCharacterOtherPath() {
  PATCHABLE();
  return mHighRes + mCharacterOtherPath;
}

std::string ResourcesDefine::GetFashionColorPath() {
  PATCHABLE();
  return mHighRes + mFashionColorPath;
}

// The two settings are independent. With the pack, quality "High" and highRes true the result is
// "HighRes/Prefab/Character/Npc_H/"; with highRes false it is "HighRes/Prefab/Character/Npc/", and
// the quality isn't even read.
std::string ResourcesDefine::GetCharacterNpcPath(bool highRes) {
  PATCHABLE(highRes);
  return mHighRes + (highRes && IsHighQuality() ? mCharacterNpcHighPath : mCharacterNpcPath);
}

std::string ResourcesDefine::GetCharacterPartnerPath(bool highRes) {
  PATCHABLE(highRes);
  return mHighRes + (highRes && IsHighQuality() ? mCharacterPartnerHighPath : mCharacterPartnerPath);
}

std::string ResourcesDefine::GetCharacterCreateRolePartnerPath(bool flag) {
  PATCHABLE(flag);
  return mHighRes +
         (flag && IsHighQuality() ? mCharacterCreateRolePartnerHighPath : mCharacterCreateRolePartnerPath);
}

// Decided by the quality alone; mHighRes doesn't go in front here.
std::string ResourcesDefine::GetTargetEffect() {
  PATCHABLE();
  return IsHighQuality() ? mTargetEffectHigh : mTargetEffectLow;
}

std::string ResourcesDefine::GetCharacterRolePath(const std::string& resName, const std::string& suitPath) {
  PATCHABLE(resName, suitPath);
  // Both must hold: SkillData has to answer yes for this model, and the quality has to be "High".
  bool detailed = SkillData::GetNpcHighResourceName(resName) && IsHighQuality();
  // The slash comes only with a suit, so an empty one leaves no double slash. For the ordinary
  // model "a", suit "b" gives "Prefab/Character/Role/b/a" and no suit gives
  // "Prefab/Character/Role/a".
  return mHighRes + (detailed ? mCharacterRoleHighPath : mCharacterRolePath) +
         (suitPath.empty() ? "" : suitPath + "/") + resName;
}

}  // namespace game
