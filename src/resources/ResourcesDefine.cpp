#include "resources/ResourcesDefine.h"

#include "app/PlayerPrefsManager.h"
#include "skills/SkillData.h"

namespace game {

static bool IsHighQuality() {
  return PlayerPrefsManager::Instance->GameOptions_Quality() == "High";
}

void ResourcesDefine::Init() {
  mHighRes = PlayerPrefsManager::Instance->UseHighRes() ? "HighRes/" : "";
}

std::string ResourcesDefine::GetSkillEffectPath() {
  return mHighRes + mSkillEffectPath;
}

std::string ResourcesDefine::GetEmptyEffectPath() {
  return mHighRes + mEmptyEffect;
}

std::string ResourcesDefine::GetIdleEffectPath() {
  return mHighRes + mIdleEffectPath;
}

std::string ResourcesDefine::GetIdleEffectPathRain() {
  return mHighRes + mIdleEffectPathRain;
}

std::string ResourcesDefine::GetMoveEffectPath() {
  return mHighRes + mMoveEffectPath;
}

std::string ResourcesDefine::GetMoveEffectCement() {
  return mHighRes + mMoveEffectCement;
}

std::string ResourcesDefine::GetMoveEffectWater() {
  return mHighRes + mMoveEffectWater;
}

std::string ResourcesDefine::GetMoveEffectSand() {
  return mHighRes + mMoveEffectSand;
}

std::string ResourcesDefine::GetMoveEffectGrass() {
  return mHighRes + mMoveEffectGrass;
}

std::string ResourcesDefine::GetMoveEffectRain() {
  return mHighRes + mMoveEffectRain;
}

std::string ResourcesDefine::GetCSEffect() {
  return mHighRes + mCSEffect;
}

std::string ResourcesDefine::GetCSEffectPartner() {
  return mHighRes + mCSEffectPartner;
}

std::string ResourcesDefine::GetWillLoopEffect() {
  return mHighRes + mWillLoopEffect;
}

std::string ResourcesDefine::GetAlertEffect() {
  return mHighRes + mAlertEffect;
}

std::string ResourcesDefine::GetGuideNpcEffect() {
  return mHighRes + mGuideNpcEffect;
}

std::string ResourcesDefine::GetQuickRunStart() {
  return mHighRes + mQuickRunStart;
}

std::string ResourcesDefine::GetQuickWaterStart() {
  return mHighRes + mQuickWaterStart;
}

std::string ResourcesDefine::GetQuickRunLoop() {
  return mHighRes + mQuickRunLoop;
}

std::string ResourcesDefine::GetQuickRunBandFeet() {
  return mHighRes + mQuickRunBandFeet;
}

std::string ResourcesDefine::GetConvoyLordFastRunEffect() {
  return mHighRes + mConvoyLordFastRunEffect;
}

std::string ResourcesDefine::GetCommonEffectPath() {
  return mHighRes + mCommonEffectPath;
}

std::string ResourcesDefine::GetCharacterWeaponPath() {
  return mHighRes + mCharacterWeaponPath;
}

std::string ResourcesDefine::GetCharacterOtherPath() {
  return mHighRes + mCharacterOtherPath;
}

std::string ResourcesDefine::GetFashionColorPath() {
  return mHighRes + mFashionColorPath;
}

std::string ResourcesDefine::GetCharacterNpcPath(bool highRes) {
  return mHighRes + (highRes && IsHighQuality() ? mCharacterNpcHighPath : mCharacterNpcPath);
}

std::string ResourcesDefine::GetCharacterPartnerPath(bool highRes) {
  return mHighRes + (highRes && IsHighQuality() ? mCharacterPartnerHighPath : mCharacterPartnerPath);
}

std::string ResourcesDefine::GetCharacterCreateRolePartnerPath(bool flag) {
  return mHighRes +
         (flag && IsHighQuality() ? mCharacterCreateRolePartnerHighPath : mCharacterCreateRolePartnerPath);
}

std::string ResourcesDefine::GetTargetEffect() {
  return IsHighQuality() ? mTargetEffectHigh : mTargetEffectLow;
}

std::string ResourcesDefine::GetCharacterRolePath(const std::string& resName, const std::string& suitPath) {
  bool detailed = SkillData::GetNpcHighResourceName(resName) && IsHighQuality();
  return mHighRes + (detailed ? mCharacterRoleHighPath : mCharacterRolePath) +
         (suitPath.empty() ? "" : suitPath + "/") + resName;
}

}  // namespace game
