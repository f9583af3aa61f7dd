/*
 * Turns hits, heals and status effects into numbers or words that float over a unit. A request
 * takes an instance from mNumPool, hangs it under mHUDNumRoot, then gives it content and motion
 * and, last, its position; when the pool has no instance, the request is dropped. The same manager
 * recycles idle animations by type, keeps the list that limits enemy damage numbers, and hands the
 * pool its template for the selected language.
 */
#include "ui/hud/HUDManager.h"

#include "app/objects/ScenePart.h"
#include "app/settings/PlayerPrefsManager.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "ui/hud/HUD.h"
#include "ui/hud/HUDPool.h"
#include "ui/hud/numbers/HUDNumPool.h"
#include "ui/hud/numbers/NumberAnims.h"
#include "ui/hud/numbers/QueueAnims.h"

namespace game {

namespace {

using NumberStyle = HUDImageNumber::HUD_NUM_TYPE;
using NumberMotion = HUDImageNumber::HUD_ANIMATION_TYPE;

// Style and motion are held apart because they vary apart: Jyutsu has a style of its own yet moves
// like ENEMY_HURT, and the mana changes differ in style but share RECOVERY.
struct NumberLook {
  NumberStyle style;
  NumberMotion motion;
};

// Nothing for an effect that shows as a word.
std::optional<NumberLook> NumberLookOf(GameDefine::SKILL_EFFECT_TYPE type, bool isRole) {
  // On the role's side each kind of damage passed through here ends up as PLAYER_HURT, so the
  // arguments count for the other side alone.
  auto damage = [&](NumberStyle style, NumberMotion motion) {
    return isRole ? NumberLook{NumberStyle::PLAYER_HURT, NumberMotion::PLAYER_HURT}
                  : NumberLook{style, motion};
  };
  switch (type) {
    case GameDefine::SkillStageEffectType_DecHP:
    case GameDefine::SkillStageEffectType_AppendDamage:
      return damage(NumberStyle::ENEMY_HURT, NumberMotion::ENEMY_HURT);
    case GameDefine::SkillStageEffectType_Jyutsu:
      return damage(NumberStyle::JYUTSU, NumberMotion::ENEMY_HURT);
    case GameDefine::SkillStageEffectType_Ninbou:
      return damage(NumberStyle::NINBOU, NumberMotion::ENEMY_HURT);
    case GameDefine::SkillStageEffectType_VA:
      return damage(NumberStyle::CRITICAL, NumberMotion::CRITICAL);
    case GameDefine::SkillStageEffectType_AddHPVA:
      // A critical heal stands out on the role's side alone; for others it falls through to the
      // plain heal.
      if (isRole) return NumberLook{NumberStyle::RECOVERY_CRITICAL, NumberMotion::RECOVERY_CRITICAL};
      [[fallthrough]];
    case GameDefine::SkillStageEffectType_AddHP:
      return NumberLook{NumberStyle::RECOVERY, NumberMotion::RECOVERY};
    case GameDefine::SkillStageEffectType_AddMP:
      return NumberLook{NumberStyle::PLAYER_MPRECOVERY, NumberMotion::RECOVERY};
    case GameDefine::SkillStageEffectType_DecMP:
      return NumberLook{NumberStyle::PLAYER_MPHURT, NumberMotion::RECOVERY};
    case GameDefine::SkillStageEffectType_Parry:
      return NumberLook{NumberStyle::ENEMY_HURT, NumberMotion::ENEMY_HURT};
    default:
      return std::nullopt;
  }
}

NumberMotion WordMotion(bool isRole) {
  return isRole ? NumberMotion::PLAYER_INFO : NumberMotion::ENEMY_INFO;
}

}  // namespace

void HUDManager::ShowBloodNumber(bool isRole, Transform* pos, int num, GameDefine::SKILL_EFFECT_TYPE type,
                                 GameDefine::BloodNpcType npcType) {
  PATCHABLE(this, isRole, pos, num, type, npcType);
  HUDImageNumber* number = GetHudNumInst();
  if (!number) return;
  std::optional<NumberLook> look = NumberLookOf(type, isRole);
  look ? SetBloodNum(*number, num, look->style, npcType) : number->SetTextImage(int(type), isRole);
  number->SetAnimationType(look ? look->motion : WordMotion(isRole));
  number->SetPosition(pos);
}

void HUDManager::ShowHUDEffect(bool isRole, Transform* pos, const std::string& effectType) {
  PATCHABLE(this, isRole, pos, effectType);
  constexpr float kSecondsBetweenRepeats = 0.5f;
  auto now = float(Time::Game());
  // The time runs from the last word shown, since a dropped call records nothing: the same word
  // sent at 10.0, 10.4 and 10.6 seconds shows, is dropped, and shows again. A different word
  // passes at once and becomes the one to compare with. Zero in mOldTime means that none has been
  // shown yet.
  if (isRole && mOldType == effectType && mOldTime > 0 && now - mOldTime <= kSecondsBetweenRepeats) return;
  HUDImageNumber* number = GetHudNumInst();
  if (!number) return;
  // Recorded after an instance was obtained, so a word that failed to show doesn't hold back its
  // next try.
  if (isRole) {
    mOldType = effectType;
    mOldTime = now;
  }
  number->SetAnimationType(WordMotion(isRole));
  number->SetTextImage(effectType, isRole);
  number->SetPosition(pos);
}

void HUDManager::SetBloodNum(HUDImageNumber& inst, int num, HUDImageNumber::HUD_NUM_TYPE numType,
                             GameDefine::BloodNpcType npcType) {
  PATCHABLE(this, inst, num, numType, npcType);
  // PARTNER replaces the style alone; the motion chosen by ShowBloodNumber stays.
  inst.SetNumber(num, npcType == GameDefine::BloodNpcType::PARTNER ? NumberStyle::PARTNER_HURT : numType);
}

HUDImageNumber* HUDManager::GetHudNumInst() {
  PATCHABLE(this);
  HUDImageNumber* number = mNumPool->GetHudBlood();
  if (number) AttachTo(Ref(number), mHUDNumRoot.Get());
  return number;
}

Own<HUDAnimBase> HUDManager::GetCacheAnim(HUDAnimType type) {
  PATCHABLE(this, type);
  auto idle = animCacheDic.find(type);
  if (idle == animCacheDic.end() || idle->second.empty()) return MallocNewHudAnim(type);
  Own<HUDAnimBase> oldest = std::move(idle->second.front());
  idle->second.pop_front();
  return oldest;
}

// The queue keeps a handle beside the caller's, so an animation must be given back once and then
// no longer be used: handed in twice, it would later go out to two takers.
void HUDManager::HUDAnimIntoCache(const Own<HUDAnimBase>& anim) {
  PATCHABLE(this, anim);
  animCacheDic[anim->Type()].push_back(anim);
}

Own<HUDAnimBase> HUDManager::MallocNewHudAnim(HUDAnimType type) {
  PATCHABLE(this, type);
  switch (type) {
    case HUDAnimType::SCALE:
      return Make<ScaleAnim>();
    case HUDAnimType::MOVE:
      return Make<MoveAnim>();
    case HUDAnimType::ROLE_INFO_MOVE:
      return Make<RoleInfoMoveAnim>();
    case HUDAnimType::ALPHA:
      return Make<AlphaAnim>();
    case HUDAnimType::PIN:
      return Make<PinAnim>();
    // A type without a class here gives null, which GetCacheAnim passes on to its caller.
    default:
      return nullptr;
  }
}

void HUDManager::CheckAddHurtAnim(HUDImageNumber& numberAnim) {
  PATCHABLE(this, numberAnim);
  // Room is made before the newcomer joins the list, so the new entry can't be among those
  // dropped.
  HUDImageNumber::MakeRoom(mCheckEnemyHurtAnimCounts, MaxHurtAnimCount);
  mCheckEnemyHurtAnimCounts.push_back(&numberAnim);
}

void HUDManager::RemoveHurtAnim(HUDImageNumber& numberAnim) {
  PATCHABLE(this, numberAnim);
  std::erase(mCheckEnemyHurtAnimCounts, Ref(&numberAnim));
}

Ref<HUDNumPool> HUDManager::GetHudNum() const {
  PATCHABLE(this);
  return mNumPool;
}

Ref<RectTransform> HUDManager::GetHUDNumRoot() const {
  PATCHABLE(this);
  return mHUDNumRoot;
}

Ref<Canvas> HUDManager::RootImageNumCanvas() const {
  PATCHABLE(this);
  return mRootCanvas;
}

std::string HUDManager::NumberTemplate() {
  return PlayerPrefsManager::Instance->SelectLanguage() + "/ImageNum";
}

void HUDManager::LoadComplete1(const Own<Object>& asset, const Value& userData) {
  PATCHABLE(this, asset, userData);
  // The flag and the pool's template both go in before CheckAllLoaded, as this load may be the
  // last one awaited and the callback may ask for numbers at once.
  mLoad1 = true;
  mNumPool->Init(asset);
  CheckAllLoaded();
}

void HUDManager::ReloadImageNum() {
  PATCHABLE(this);
  LoadTemplate(NumberTemplate(), {this, &HUDManager::ReLoadImageNum});
}

void HUDManager::ReLoadImageNum(const Own<Object>& asset, const Value& userData) {
  PATCHABLE(this, asset, userData);
  mNumPool->ReLoad(asset);
}

void HUDManager::CleanCache() {
  PATCHABLE(this);
  animCacheDic.clear();
  mNumPool->UnInit();
  QueueMove->Clear();
  QueueAdder->Clear();
  // Refs left in this list would go on taking places among the MaxHurtAnimCount numbers after the
  // clean.
  mCheckEnemyHurtAnimCounts.clear();
  mHudPool->RemoveCache(RoleHUD.Get());
}

}  // namespace game
