/*
 * Shows the warning a caster gives while it prepares a skill. NPCWarning turns the caster,
 * announces the skill and picks by target type which PlaySkillWarning overload, or
 * PlaySkillPathWarning, gets the place. Each of those builds a SkillWarning, which takes the pose
 * and gathers the effect ids, and goes on only if there is an effect. The first id is the warning
 * itself, shown with a point, an angle, a unit or no place at all; the ids after it are meant for
 * the caster.
 */
#include "actions/animator/AnimatorComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/log/LogManager.h"
#include "app/tools/GameTools.h"
#include "net/values/VarList.h"
#include "skills/effects/EffectManager.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillInfo.h"
#include "units/manager/SkillMessage.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

// What all warnings have in common. Making one has the caster take its pose; it is true when there is an
// effect to show.
class SkillWarning {
 public:
  // Without a skill, a sender or an animator the list of effects stays empty and the object tests
  // false. Test it before Is, Show or EffectsOnCaster, which read mSkill or the first effect
  // unchecked.
  SkillWarning(IUnitObject* sender, int64_t skillId, float time)
      : mSender(sender), mSkillId(skillId), mTime(time), mSkill(SkillData::GetSkillInfo(skillId)) {
    if (!mSkill) LogManager::LogError("PlaySkillWarning null:", skillId);
    if (!mSkill || !sender || !sender->AnimatorComponent) return;
    sender->AnimatorComponent->PlayAction("Warning", mSkill->mWarningType);
    // The pose has been taken by now, so a skill with no time or with warning type 0 still gets it
    // but shows no effect.
    if (time == 0 || mSkill->mWarningType == 0) return;
    for (const std::string& effect : mSkill->GetWarningEffect())
      mEffects.push_back(GameTools::IntParse(effect));
  }

  explicit operator bool() const { return !mEffects.empty(); }
  bool Is(std::string_view stepType) const { return mSkill->mSkillStepType == stepType; }

  template <class... Place>
  void Show(const Place&... place) const {
    EffectManager::Instance->PlayWarningEffect(mSender, mEffects[0], mSkillId, mTime, place...);
  }

  // False for a skill that doesn't go in several directions.
  bool ShowDirections() const {
    if (!Is("Skill_MutiDirection")) return false;
    // An mSubParam of "0,90,180" shows the first effect three times, at 0, 90 and 180. The answer
    // is true whatever the list holds, so callers then leave out their usual placing.
    for (float angle : ReadDelimited<std::vector<float>>(mSkill->mSubParam, ",")) Show(angle);
    return true;
  }

  std::span<const int> EffectsOnCaster() const { return std::span(mEffects).subspan(1); }

 private:
  IUnitObject* mSender;
  int64_t mSkillId;
  float mTime;
  SkillInfo* mSkill;
  std::vector<int> mEffects;  // the warning's own first
};

void AnnounceSkill(const SkillInfo& skill, int64_t skillId, const ObjID& caster) {
  enum { kSmallBanner, kBigBanner };
  // The banners are kept out of NormalScene, but the break event below is raised in any scene
  // mode.
  if (!skill.mNameIconPath.empty() && SceneModeNow() != SceneMode::NormalScene) {
    if (skill.mNameIconType == kBigBanner) RaiseEvent(ClientEventDefine::EnemyBigSkill, skillId);
    if (skill.mNameIconType == kSmallBanner) RaiseEvent(ClientEventDefine::EnemySmallSkill, skillId);
  }
  if (skill.mSkillCancel > 0)
    RaiseEvent(ClientEventDefine::ShowBreakSkillEvent,
               ValueList{ToValue(caster), skill.mSkillCancel, skill.mPrepareTime});
}

}  // namespace

void UnitObjectManager::NPCWarning(int64_t skillid, const ObjID& ident, float orient, int targetType,
                                   const VarList& args) {
  PATCHABLE(this, skillid, ident, orient, targetType, args);
  IUnitObject* caster = FindUnitObject(ident);
  if (!caster) return;
  // Turning comes before the checks, so the caster faces orient even when the skill is unknown or
  // has no time to prepare.
  caster->RotateAroundY(orient, false);
  const SkillInfo* skill = SkillData::GetSkillInfo(skillid);
  if (!skill) return LogManager::LogError("NPCWarning null:", skillid);
  float time = skill->mPrepareTime;
  if (time == 0) return;
  AnnounceSkill(*skill, skillid, ident);
  if (!skill->DBM.empty()) OnServerDBM(skillid, "");

  auto warnAt = [&](const Vector3& point) {
    if (skill->mIsWarningPath) return PlaySkillPathWarning(caster, skillid, time, OnGround(point));
    PlaySkillWarning(caster, skillid, time, OnGround(point));
  };
  switch (targetType) {
    case GameDefine::SkillStageTargetType_None:
      return PlaySkillWarning(caster, skillid, time);
    case GameDefine::SkillStageTargetType_Target:
      if (ObjID target = args.GetObject(SkillStage::kTargets); FindUnitObject(target))
        PlaySkillWarning(caster, skillid, time, std::vector{target});
      return;
    case GameDefine::SkillStageTargetType_Position:
      return warnAt(SkillStage::Point(args));
    case GameDefine::SkillStageTargetType_MultiPosition:
      // Each point is a whole warning of its own: with three points the caster takes its pose
      // three times and, if there is an effect, MonsterWorning is raised three times.
      for (const Vector3& point : SkillStage::Points(args)) warnAt(point);
      return;
    case GameDefine::SkillStateTargetType_MulTiTarget:
      return PlaySkillWarning(caster, skillid, time, SkillStage::Targets(args));
  }
}

void UnitObjectManager::PlaySkillWarning(IUnitObject* sender, int64_t skillid, float time) {
  PATCHABLE(this, sender, skillid, time);
  SkillWarning warning(sender, skillid, time);
  if (!warning) return;
  if (warning.Is("Skill_TargetAOE1")) {
    // The unit found for LastObject may be null. The sender can't be, as the warning tested true.
    warning.Show(FindUnitObject(MirrorOf(*sender).QueryPropObject("LastObject")), false);
  } else if (!warning.ShowDirections()) {
    warning.Show();
  }
  for (int effect : warning.EffectsOnCaster()) PlayEffectOn(sender, effect);
}

void UnitObjectManager::PlaySkillWarning(IUnitObject* sender, int64_t skillid, float time,
                                         const Vector3& vec) {
  PATCHABLE(this, sender, skillid, time, vec);
  SkillWarning warning(sender, skillid, time);
  if (!warning) return;
  // A skill that goes in several directions is placed by its angles and ignores vec.
  if (!warning.ShowDirections()) warning.Show(vec, false);
  for (int effect : warning.EffectsOnCaster()) PlayEffectOn(sender, effect);
  RaiseEvent(ClientEventDefine::MonsterWorning, skillid);
}

void UnitObjectManager::PlaySkillWarning(IUnitObject* sender, int64_t skillid, float time,
                                         const std::vector<ObjID>& target) {
  PATCHABLE(this, sender, skillid, time, target);
  SkillWarning warning(sender, skillid, time);
  if (!warning) return;
  if (warning.Is("Skill_MutiTargetAOE1") || warning.Is("Skill_TargetAOE1")) {
    for (const ObjID& ident : target)
      if (IUnitObject* unit = FindUnitObject(ident); unit && unit->Transform()) warning.Show(unit, true);
  } else {
    // The answer isn't used: for a skill of another kind the targets get no mark, and only the
    // effects on the caster remain.
    warning.ShowDirections();
  }
  for (int effect : warning.EffectsOnCaster())
    EffectManager::Instance->PlayEffect(sender, sender, effect, false, {}, -1);
}

void UnitObjectManager::PlaySkillPathWarning(IUnitObject* sender, int64_t skillid, float time,
                                             const Vector3& vec) {
  PATCHABLE(this, sender, skillid, time, vec);
  SkillWarning warning(sender, skillid, time);
  if (!warning) return;
  // Passes true where the warning at a point passes false, and the ids after the first aren't
  // played.
  warning.Show(vec, true);
  RaiseEvent(ClientEventDefine::MonsterWorning, skillid);
}

}  // namespace game
