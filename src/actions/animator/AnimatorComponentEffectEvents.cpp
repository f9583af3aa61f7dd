/*
 * Plays the sounds and effects that animation events ask for: steps, jumps, dodges, strikes,
 * throws and hits. For the role's own moves the ground below and the weather pick the variant, and
 * low quality turns these effects off. Attack events look up the current skill and take the sound
 * or effect from its first step, while hit effects follow the skill that struck the unit. Effects
 * that must be ended later are collected in lists as they appear and handed back to the pool from
 * there.
 */
#include "actions/animator/AnimatorComponent.h"
#include "actions/animator/ClipTexts.h"
#include "app/log/LogManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/tools/GameTools.h"
#include "audio/WwiseAudioManager.h"
#include "engine/core/math/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "resources/ResourcesDefine.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/effects/EffectManager.h"
#include "skills/runtime/SkillComponent.h"
#include "skills/steps/projectiles/Common_Skill_Parabola.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillEffectInfo.h"
#include "skills/tables/SkillInfo.h"
#include "skills/tables/SkillStepInfo.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/tables/NpcData.h"
#include "world/loading/GameSceneManager.h"
#include "world/surface/DecDataManager.h"
#include "world/weather/WeatherManager.h"

namespace game {

namespace {

constexpr float kEffectSeconds = 3;
// Shortest time in seconds between two hit effects on one unit.
constexpr float kHurtEffectSpacing = 0.05f;
// This skill throws three projectiles where others throw one.
constexpr int64_t kTripleThrowSkill = 20110204;

// The codes of DecDataManager::GetGridDec.
enum SurfaceCode {
  // Also stands for "no role to play on" in the running events, so that one test covers both.
  kNoEffects = -1,
  kPlain = 0,
  kWater = 2,
  kSand = 4,
  kGrass = 6,
  kCement = 8,
  kUnmarked = 255
};

// The own role, while the quality allows the small effects of its moves.
IUnitObject* DetailedRole(const Ref<IUnitObject>& unit) {
  // Null for units that are not the role, for a role without a transform and at Low quality;
  // callers treat null as nothing to do.
  return unit && unit->AsRole() && unit->Transform() && !QualityIs("Low") ? unit.Get() : nullptr;
}

int SurfaceUnder(const IUnitObject& unit) {
  return DecDataManager::Instance().GetGridDec(unit.Position());
}

bool Rains() {
  return WeatherManager::Instance->WeatherType == WEATHER_TYPE_RAIN;
}

bool RainsOutdoors() {
  RoleObject* role = UnitObjectManager::Role();
  // The shelter tested is the own role's. With no role present the answer is false, even in rain.
  return Rains() && role && !role->InDoor();
}

// Nothing where no effects play.
std::optional<int> ByWetness(const IUnitObject& unit, int dry, int inWater, int inRain) {
  int surface = SurfaceUnder(unit);
  if (surface == kNoEffects) return std::nullopt;
  // Water underfoot wins over rain, and rain over dry ground. With 11 dry, 12 in water and 13 in
  // rain, standing in water during rain gives 12.
  return surface == kWater ? inWater : RainsOutdoors() ? inRain : dry;
}

int FootstepSound(int surface) {
  // Water and outdoor rain share one set of sounds, whatever the ground is made of.
  if (surface == kWater || RainsOutdoors()) return Random::OneOf(ResourcesDefine::mMoveSoundPathWater);
  if (surface == kSand) return Random::OneOf(ResourcesDefine::mMoveSoundPathSand);
  if (surface == kGrass) return Random::OneOf(ResourcesDefine::mMoveSoundPathGrass);
  if (surface == kPlain || surface == kCement || surface == kUnmarked)
    return Random::OneOf(ResourcesDefine::mMoveSoundPathGround);
  // A code not listed above gets the first ground sound instead of a random one.
  return ResourcesDefine::mMoveSoundPathGround.at(0);
}

// Unlike the sounds, water and rain have separate effects here, so the order of the first two
// tests matters. Codes without a test of their own get the path effect.
std::string FootstepEffect(int surface) {
  if (surface == kWater) return ResourcesDefine::GetMoveEffectWater();
  if (RainsOutdoors()) return ResourcesDefine::GetMoveEffectRain();
  if (surface == kSand) return ResourcesDefine::GetMoveEffectSand();
  if (surface == kGrass) return ResourcesDefine::GetMoveEffectGrass();
  return surface == kCement ? ResourcesDefine::GetMoveEffectCement() : ResourcesDefine::GetMoveEffectPath();
}

void PlayAtUnit(IUnitObject& unit, std::optional<int> effect) {
  if (effect) PlayEffectAt(unit, *effect);
}

void PlayPathAtUnit(IUnitObject& unit, const std::string& path) {
  EffectManager::Instance->PlayEffect(&unit, &unit, nullptr, unit.Position(), false, false, path, false, {},
                                      0, kEffectSeconds, 0, false, false, false, -1, false);
}

void PlayHit(IUnitObject* attacker, IUnitObject& struck, int effect, float offsetY) {
  EffectManager::Instance->PlayEffect(attacker, &struck, effect, 0.f, {}, offsetY, -1, true);
}

// Logs a missing row and returns null, which FirstStep accepts, so the two calls can be nested.
const SkillInfo* SkillOrComplain(int64_t id) {
  const SkillInfo* skill = SkillData::GetSkillInfo(id);
  if (!skill) LogManager::LogError("SkillInfo null:", id);
  return skill;
}

const SkillStepInfo* FirstStep(const SkillInfo* skill, const char* complaint) {
  // A skill without steps is not an error and ends quietly; a step id without a row is logged
  // below with the caller's text.
  if (!skill || !skill->mSkillSteps.IsThere()) return nullptr;
  const SkillStepInfo* step = SkillData::GetSkillStepInfo(skill->StepId(1));
  if (!step) LogManager::LogError(complaint, skill->StepId(1));
  return step;
}

bool IsBigBoss(IUnitObject& unit) {
  // Only an NPC with a data object has its row looked up; for other units the answer is false.
  const NpcItem* row = unit.AsNpc() && unit.DataObject() ? NpcData::GetNpcItem(unit.ConfigId()) : nullptr;
  return row && row->IsBigBoss;
}

Transform* NearestHitPoint(const IUnitObject& boss, const Vector3& hit) {
  Transform* nearest = nullptr;
  // Empty points are skipped. Of two points equally far away the earlier stays, as the comparison
  // is strict. Null comes back when there are no points.
  for (const Ref<Transform>& point : boss.WorldBossHitPoint)
    if (point &&
        (!nearest || glm::distance(point->Position(), hit) < glm::distance(nearest->Position(), hit)))
      nearest = point.Get();
  return nearest;
}

// False when the effect has no row.
bool PlayHitAtPoint(IUnitObject* attacker, IUnitObject& boss, int effect, Transform& point) {
  const SkillEffectInfo* row = SkillData::GetSkillEffectInfo(effect);
  if (!row) {
    LogManager::Log("play effect null:", effect);
    return false;
  }
  std::string path = ResourcesDefine::GetSkillEffectPath();
  // Skill effects lie in a folder per quality: at "Low" the row's path is looked up below "Low/".
  // Other effects have one version for all qualities.
  if (row->mIsSkill) path += PlayerPrefsManager::Instance->GameOptions_Quality() + "/";
  EffectManager::Instance->PlayEffect(attacker, &boss, &point, point.Position(), true, true,
                                      path + row->mSkillEffectPath, false, {}, 0, kEffectSeconds, 0, false,
                                      false, false, -1, true);
  return true;
}

}  // namespace

// Sound of a running step; OnRunEventIndex is its visual counterpart and picks by the same surface
// code.
void AnimatorComponent::OnRunAudioEventIndex() {
  PATCHABLE(this);
  IUnitObject* role = DetailedRole(UnitObject);
  int surface = role ? SurfaceUnder(*role) : kNoEffects;
  if (surface != kNoEffects) PlaySoundOn(FootstepSound(surface), role);
}

void AnimatorComponent::OnRunEventIndex() {
  PATCHABLE(this);
  IUnitObject* role = DetailedRole(UnitObject);
  int surface = role ? SurfaceUnder(*role) : kNoEffects;
  if (surface != kNoEffects) PlayPathAtUnit(*role, FootstepEffect(surface));
}

void AnimatorComponent::OnIdleEventIndex() {
  PATCHABLE(this);
  IUnitObject* role = DetailedRole(UnitObject);
  if (!role) return;
  if (RainsOutdoors()) {
    PlayPathAtUnit(*role, ResourcesDefine::GetIdleEffectPathRain());
  } else if (!Rains() && SurfaceUnder(*role) == kWater) {
    PlayPathAtUnit(*role, ResourcesDefine::GetIdleEffectPath());
  }
}

// The clip's effect is the dry variant; water and rain replace it with fixed ones, and a surface
// without effects plays nothing.
void AnimatorComponent::OnJumpStartEffect(int effectID) {
  PATCHABLE(this, effectID);
  if (IUnitObject* role = DetailedRole(UnitObject))
    PlayAtUnit(*role, ByWetness(*role, effectID, ResourcesDefine::mJumpStartEffectPathWater,
                                ResourcesDefine::mJumpStartEffectPathRain));
}

void AnimatorComponent::OnJumpMidEffect(int effectID) {
  PATCHABLE(this, effectID);
  // In mid-air the ground does not matter, so this one plays even above a surface without effects.
  if (IUnitObject* role = DetailedRole(UnitObject)) PlayEffectAt(*role, effectID);
}

void AnimatorComponent::OnJumpEndEffect(int effectID) {
  PATCHABLE(this, effectID);
  if (IUnitObject* role = DetailedRole(UnitObject))
    PlayAtUnit(*role, ByWetness(*role, effectID, ResourcesDefine::mJumpEndEffectPathWater,
                                ResourcesDefine::mJumpEndEffectPathRain));
}

void AnimatorComponent::OnDodgeEffectStartIndexEvent(const std::string& param) {
  PATCHABLE(this, param);
  IUnitObject* role = DetailedRole(UnitObject);
  if (!role) return;
  std::vector<int> effects = ClipTexts::Numbers(param);
  // The text must hold three effects in the order dry, water, rain. With fewer, nothing plays, not
  // even on dry ground.
  if (effects.size() < 3)
    return LogManager::LogError("OnDodgeEffectStartIndexEvent 参数不对,没有加水上的特效");
  if (auto effect = ByWetness(*role, effects[0], effects[1], effects[2])) PlayEffectOn(role, *effect);
}

void AnimatorComponent::OnAnimatorSoicalEffect(int effectID) {
  PATCHABLE(this, effectID);
  if (UnitObject)
    PlayEffectOn(UnitObject.Get(), effectID,
                 {this, [this](SceneObject* go) { mSocialEffect.push_back(go); }});
}

void AnimatorComponent::DestroySocialEffect() {
  PATCHABLE(this);
  GiveToPool(mSocialEffect);
}

void AnimatorComponent::OnAnimatorEffect(int effectID) {
  PATCHABLE(this, effectID);
  if (!UnitObject) return;
  bool isPartner = IsPartner(UnitObject.Get());
  // A partner's effects need its master role to be present and are the first to go at Low quality;
  // other units play theirs at all qualities.
  if (isPartner && (!UnitObject->MasterRole() || QualityIs("Low"))) return;
  PlayEffectOn(UnitObject.Get(), effectID);
}

void AnimatorComponent::PlayEffect(const std::string& effectStr) {
  PATCHABLE(this, effectStr);
  PlayEffectList(effectStr, false);
}

void AnimatorComponent::PlayLoopEffect(const std::string& effectStr) {
  PATCHABLE(this, effectStr);
  // The exchange clears isFirst as it reads it, so a clip that repeats this event does not start
  // the loop again until the flag is set anew.
  if (std::exchange(isFirst, false)) PlayEffectList(effectStr, true);
}

void AnimatorComponent::PlayEffectList(const std::string& ids, bool loop) {
  // New effects replace the old list instead of adding to it. An empty text therefore just clears
  // what was playing.
  DestroyEffect();
  for (int effect : ClipTexts::Numbers(ids)) PlayEffectById(effect, loop);
}

void AnimatorComponent::PlayEffectById(int effectId, bool loop) {
  PATCHABLE(this, effectId, loop);
  Transform& model = GetTransform();
  // The callback puts the created object in mEffectList, from which DestroyEffect gives it back.
  EffectManager::Instance->PlayEffect(model.Position(), effectId, &model, loop,
                                      {this, [this](SceneObject* go) { mEffectList.push_back(go); }});
}

void AnimatorComponent::DestroyEffect() {
  PATCHABLE(this);
  GiveToPool(mEffectList);
}

// The step in the event does not affect the choice: the sound belongs to the first step of the
// skill in use.
void AnimatorComponent::OnAttackSoundStartIndexEvent(int step) {
  PATCHABLE(this, step);
  if (!UnitObject || !UnitObject->SkillComponent) return;
  const SkillStepInfo* first =
      FirstStep(SkillOrComplain(UnitObject->SkillComponent->SkillId), "SkillStepInfo null:");
  // The sound id is kept as text in the table, so an empty text means no sound and is tested
  // before parsing.
  if (first && !first->mSkillSound.empty())
    PlaySoundOn(GameTools::IntParse(first->mSkillSound), UnitObject.Get());
}

void AnimatorComponent::OnAttackEffectStartIndexEvent(int step) {
  PATCHABLE(this, step);
  // An id below 1 means no skill and ends here, before the lookup could log it as an error.
  if (!UnitObject || !UnitObject->SkillComponent || UnitObject->SkillComponent->SkillId < 1) return;
  const SkillStepInfo* first =
      FirstStep(SkillOrComplain(UnitObject->SkillComponent->SkillId), "skill_step info null:");
  // A step has two effects, one for archers and one for the rest.
  if (first) PlayEffectOn(UnitObject.Get(), IsArcher() ? first->mSkillEffect1 : first->mSkillEffect);
}

void AnimatorComponent::OnAnimatorRandomSound(const std::string& param) {
  PATCHABLE(this, param);
  if (IsArcher()) {
    float now = float(Time::SinceStart());
    // Archers have a minimum time between two of these sounds. A skipped sound leaves the stored
    // time alone, so a quick series cannot put off the next sound for ever.
    if (now - mLastRemoteSoundTime < mRomteSoundMinTime) return;
    mLastRemoteSoundTime = now;
  }
  auto sound = ClipTexts::DrawSound(param, randomSoundDic);
  if (sound && UnitObject) PlaySoundOn(*sound, UnitObject.Get());
}

void AnimatorComponent::OnAnimatorSound(int sound) {
  PATCHABLE(this, sound);
  if (UnitObject) PlaySoundOn(sound, UnitObject.Get());
}

void AnimatorComponent::OnWillBreakSoundEvent(int soundId) {
  PATCHABLE(this, soundId);
  if (UnitObject) PlaySoundOn(soundId, UnitObject.Get());
}

void AnimatorComponent::OnParabolaEffectStartIndexEvent() {
  PATCHABLE(this);
  // The own role's throws are not made here. The data object is required because the target is
  // read from it below.
  if (!UnitObject || IsOwnRole() || !UnitObject->DataObject() || !UnitObject->SkillComponent) return;
  IUnitObject& thrower = *UnitObject;
  const SkillComponent& skills = *thrower.SkillComponent;
  const int64_t skillId = skills.SkillId;
  const SkillInfo* skill = SkillData::GetSkillInfo(skillId);
  // Also covers a missing skill row, since FirstStep returns null for a null skill; below this
  // line skill can be used.
  if (!FirstStep(skill, "skill_step info null:")) return;

  enum { kStraight, kLeft, kRight };
  // The triple throw runs through straight, left and right; any other skill stops after straight.
  for (int side = kStraight; side <= (skillId == kTripleThrowSkill ? kRight : kStraight); ++side) {
    Own<ISkillStep> step = ISkillStep::CreateSkillStep(skill->mSkillStepType, std::to_string(skillId), 1);
    auto* arc = dynamic_cast<Common_Skill_Parabola*>(step.Get());
    // The skill's step type may create something other than a parabola, and then there is no arc
    // to set up.
    if (!arc) return;
    if (side != kStraight) {
      arc->mLeft = side == kLeft;
      arc->mRight = side == kRight;
    }
    arc->mFollowTarget =
        UnitObjectManager::Instance->FindUnitObject(thrower.DataObject()->QueryPropObject("LastObject"));
    arc->mEndPos = skills.RemotePosition;
    arc->mMaxDistance = thrower.mParabolaDistance();
    // The share of the greatest distance that this throw covers: 6 out of 12 gives 0.5.
    arc->mDiatancePer = glm::distance(thrower.Position(), arc->mEndPos) / arc->mMaxDistance;
    arc->SkillIndex = skills.SkillIndex;
    // The target, end point and distances are filled in before OnInit, so that it can already read
    // them.
    arc->OnInit(&thrower, skillId, 1);
    EffectManager::Instance->AddSkillStep(step);
  }
}

void AnimatorComponent::PlayHurtEffectStartIndexEvent(float offsetY, IUnitObject* sender,
                                                      ClientConstDefine::HitType type) {
  PATCHABLE(this, offsetY, sender, type);
  if (QualityIs("Low") || !GameSceneManager::Instance->ShowBeHurtEffect) return;
  float now = float(Time::SinceStart());
  // With hits at 1.00, 1.03 and 1.06 s the second is dropped and the third plays, as the spacing
  // is measured from the last one let through.
  if (now - mLastPlayHurtEffectTime < kHurtEffectSpacing) return;
  mLastPlayHurtEffectTime = now;
  if (!UnitObject || !UnitObject->SkillComponent) return;

  const SkillComponent& struck = *UnitObject->SkillComponent;
  // A missing skill or effect row also suppresses the added effect below. A BeSkillId of 0 or less
  // skips this part and lets the added effect play alone.
  if (struck.BeSkillId > 0 && !PlaySkillHitEffect(offsetY, sender, type)) return;
  if (struck.BeEffectAddId > 0) PlayHit(sender, *UnitObject, int(struck.BeEffectAddId), offsetY);
}

// False when the skill or its effect has no row.
bool AnimatorComponent::PlaySkillHitEffect(float offsetY, IUnitObject* sender,
                                           ClientConstDefine::HitType type) {
  const SkillComponent& struck = *UnitObject->SkillComponent;
  SkillInfo* skill = SkillData::GetSkillInfo(struck.BeSkillId);
  if (!skill) return false;
  // The sound state is set before the effect starts, and even if the effect then turns out to have
  // no row.
  HitEffectCallBack(sender, type);
  const std::vector<int>& effects = skill->GetSkillBeHurtEffect();
  // The cast turns a negative index into a huge number, so one comparison catches both ends: with
  // three effects, index 2 takes the last, while -1 and 3 give 0.
  int effect = size_t(struck.BeSkillIndex) < effects.size() ? effects[struck.BeSkillIndex] : 0;
  if (IsBigBoss(*UnitObject)) {
    Transform* point = NearestHitPoint(*UnitObject, struck.BeSkillPos);
    // A boss without hit points shows no skill effect but still counts as done, so the added
    // effect can follow.
    return !point || PlayHitAtPoint(sender, *UnitObject, effect, *point);
  }
  PlayHit(sender, *UnitObject, effect, offsetY);
  return true;
}

void AnimatorComponent::HitEffectCallBack(IUnitObject* unit, ClientConstDefine::HitType type) {
  PATCHABLE(this, unit, type);
  if (!unit) return;
  bool critical = type == ClientConstDefine::HitType::DoubleHit;
  // The NPC test comes first, so a critical hit by an NPC sets "NPC" and not the critical state.
  // Without a sender the previous state stays.
  WwiseAudioManager::Instance->SetState("HIT", unit->IsNpc ? "NPC" : critical ? "BAOJI" : "PLAER");
}

void AnimatorComponent::PlayHurtSoundStartIndexEvent() {
  PATCHABLE(this);
}

}  // namespace game
