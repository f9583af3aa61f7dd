/*
 * Carries out the custom messages about units: effects, warnings, cancelled skills, aiming,
 * actions and deaths. OnEffectCreate wraps its message in a ServerEffect, which looks its kind up
 * in a table of methods and runs the one it finds; the kinds that warn come back to the manager
 * through OnServerDBM. The other handlers read their few values directly, look the unit up and
 * pass the values on, and mostly do nothing if the unit isn't there.
 */
#include "actions/aim/ArrowAIMComponent.h"
#include "actions/animator/AnimatorComponent.h"
#include "actions/states/FSMComponent.h"
#include "actions/states/FSMDefine.h"
#include "app/events/ClientEventDefine.h"
#include "app/log/LogManager.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "engine/core/text/Unicode.h"
#include "engine/scene/SceneObject.h"
#include "net/values/VarList.h"
#include "skills/effects/EffectManager.h"
#include "skills/tables/SkillData.h"
#include "skills/tables/SkillEffectInfo.h"
#include "skills/tables/SkillInfo.h"
#include "units/manager/SkillMessage.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr int kSubject = 2;  // the unit that a message is about

// Many names are shortened, so that a warning fits its line.
std::string NamesInAWarning(const CountedList& list) {
  // Lengths are added up over all names before any is cut, without the commas. "Alder" and
  // "Juniper" make 12 and stay whole; "Alderwood" and "Juniper" make 16 and become "Al..,Ju..".
  constexpr size_t kTooLong = 14, kKept = 2;
  std::vector<std::u16string> names;
  size_t length = 0;
  // In UTF-16 the cut counts code units; in UTF-8 it could split a single letter.
  for (int i = list.first; i < list.end; ++i)
    length += names.emplace_back(ToUtf16(list.args.GetString(i))).size();
  std::u16string text;
  for (const std::u16string& name : names) {
    // Compares addresses and not text, so that a name equal to the first one still gets its comma.
    if (&name != &names.front()) text += u',';
    text += length >= kTooLong && name.size() > kKept ? name.substr(0, kKept) + u".." : name;
  }
  return ToUtf8(text);
}

// Custom message 301: an operation for each kind of effect.
class ServerEffect {
 public:
  // UnitAt reads mManager and mArgs, so both must stay declared ahead of mOwner.
  ServerEffect(UnitObjectManager& manager, const VarList& args)
      : mManager(manager), mArgs(args), mKind(args.GetString(kKind)), mOwner(UnitAt(kSubject)) {}

  void Play() {
    using Kind = GameDefine::SERVER_EFFECT_TYPE;
    // Built once. The keys only view the kinds' constants, which therefore have to live as long as
    // the table.
    static const std::unordered_map<std::string_view, void (ServerEffect::*)()> kPlays = {
        {Kind::COMMON_EFFECT, &ServerEffect::Common},
        {Kind::ONCE_EFFECT, &ServerEffect::Once},
        {Kind::LINE_EFFECT, &ServerEffect::Lines},
        {Kind::LINE_EFFECT1, &ServerEffect::Lines},
        {Kind::LINE_EFFECT3, &ServerEffect::Lines},
        {Kind::LINE_EFFECT4, &ServerEffect::LineBetweenOthers},
        {Kind::DESTORY_LINE_EFFECT, &ServerEffect::EndLines},
        {Kind::TRAP_EFFECT, &ServerEffect::Trap},
        {Kind::SBLOOD_EFFECT, &ServerEffect::OnReleaser},
        {Kind::RBLOOD_EFFECT, &ServerEffect::OnReleaser},
        {Kind::WILL_EFFECT, &ServerEffect::Will},
        {Kind::BORN_EFFECT, &ServerEffect::Born},
        {Kind::IMMUNE_EFFECT, &ServerEffect::OwnWord},
        {Kind::RESISTBACK_EFFECT, &ServerEffect::OwnWord},
        {Kind::TEXT_EFFECT, &ServerEffect::GivenWord},
        {Kind::SEAL_EFFECT, &ServerEffect::Seal},
        {Kind::DBM_NAME_EFFECT, &ServerEffect::WarnWithNames},
        {Kind::DBM_COUNT_EFFECT, &ServerEffect::WarnWithCount},
    };
    // A kind that isn't in the table is passed over silently.
    if (auto* play = Lookup(kPlays, mKind)) (this->**play)();
  }

 private:
  // Counts on from 3, so kFirst is value 4 and kFourth value 7; kSubject, value 2, comes just
  // before the kind.
  enum { kKind = 3, kFirst, kSecond, kThird, kFourth };

  IUnitObject* UnitAt(int index) const { return mManager.FindUnitObjectByIdent(mArgs.GetObject(index)); }
  CountedList ListAt(int index) const { return CountedList(mArgs, index, mArgs.GetInt(index)); }

  int EffectNamedAt(int index) const {
    std::optional<int> id = ReadNumber<int>(mArgs.GetString(index));
    // Text that isn't a number throws, and the error names the kind and the value's index.
    if (!id) throw Error("custom message 301, {}: value {} is no effect's id", mKind, index);
    return *id;
  }

  // The caller picks the point by a pointer to member; a unit without that point shows the word at
  // its transform, and without a unit nothing is shown.
  void ShowWord(const std::string& word, Ref<Transform> IUnitObject::*point) const {
    if (mOwner)
      HUDManager::Instance->ShowHUDEffect(
          mOwner->AsRole(), (mOwner->*point ? mOwner->*point : mOwner->Transform()).Get(), word);
  }

  void Common() { PlayEffectOn(mOwner, int(mArgs.GetInt64(kFirst))); }

  // Some of these effects are the puff of smoke in which a boss goes or comes.
  void Once() {
    enum { kHides = 1, kShows = 2 };
    constexpr float kHideDelay = 0.4f, kShowDelay = 0.2f;
    int id = GameTools::IntParse(mArgs.GetString(kFirst));
    if (id > 0) PlayEffectOn(mOwner, id);
    const SkillEffectInfo* effect = SkillData::GetSkillEffectInfo(id);
    if (!effect || !mOwner) return;
    // The timers fire later, when the unit may be gone, so they hold a Ref and test it.
    Ref<IUnitObject> unit = mOwner;
    // The timer's name contains the unit's ObjectID, so that showing a unit can cancel the hiding
    // of that same unit.
    std::string hideTimer = mOwner->ObjectID + "Hide";
    if (effect->mHideKillerBoss == kHides) {
      TimerManager::Instance->AddOnceTimer(hideTimer, kHideDelay, [unit](const ValueList&) {
        if (unit) unit->ShowModel(false, HiddenBy::Smoke);
      });
    } else if (effect->mHideKillerBoss == kShows) {
      TimerManager::Instance->AddOnceTimer(mOwner->ObjectID + "Show", kShowDelay,
                                           [unit, hideTimer](const ValueList&) {
                                             // Without this a late hide would win. A hide asked
                                             // for at 0 is due at 0.4; a show asked for at 0.1
                                             // runs at 0.3, removes it, and the unit stays
                                             // visible.
                                             TimerManager::Instance->RemoveTimer(hideTimer);
                                             if (unit) unit->ShowModel(true, HiddenBy::Smoke);
                                           });
    }
  }

  void Lines() {
    // The effect's id follows the list, so its place depends on the count: with 2 in value 4, the
    // receivers are values 5 and 6 and the effect is value 7.
    CountedList receivers = ListAt(kFirst);
    for (const ObjID& receiver : receivers.Idents())
      EffectManager::Instance->PlayServerEffect(mKind, mArgs.GetInt64(receivers.end),
                                                mArgs.GetObject(kSubject), receiver, 0);
  }

  void LineBetweenOthers() {
    // Both ends come from the message, and neither is the subject.
    EffectManager::Instance->PlayServerEffect(mKind, mArgs.GetInt64(kFourth), mArgs.GetObject(kSecond),
                                              mArgs.GetObject(kThird), 0);
  }

  void EndLines() {
    // Laid out as in Lines, so that the same values that drew the lines can end them.
    CountedList receivers = ListAt(kFirst);
    int64_t effect = mArgs.GetInt64(receivers.end);
    LogManager::LogFight("DESTORY_LINE_EFFECT:count:", receivers.count, " effectId:", effect);
    for (const ObjID& receiver : receivers.Idents())
      EffectManager::Instance->RemoveServerEffect(mKind, effect, mArgs.GetObject(kSubject), receiver);
  }

  void Trap() {
    // The effect goes on the unit in kFirst, and the action below on the subject. Either may be
    // left empty, but an effect that is given must be a number.
    PlayEffectOn(UnitAt(kFirst), mArgs.GetString(kSecond).empty() ? 0 : EffectNamedAt(kSecond));
    if (mOwner && !mArgs.GetString(kThird).empty()) ForceAction(*mOwner, mArgs.GetString(kThird));
  }

  void OnReleaser() { PlayEffectOn(UnitAt(kFirst), EffectNamedAt(kSecond)); }

  void Will() {
    if (mOwner) mOwner->SetWillLoopEffect(false);
    // The kind's own name serves as the word, as it does in OwnWord.
    ShowWord(mKind, &IUnitObject::BossHurtPoint);
  }

  void Born() {
    IUnitObject* born = mManager.FindUnitObject(mArgs.GetObject(kSubject));
    if (!born || !born->AnimatorComponent) return;
    // Values 4 to 6 are a vector and value 7 the last number for the jump.
    born->AnimatorComponent->BornJump(
        {mArgs.GetFloat(kFirst), mArgs.GetFloat(kSecond), mArgs.GetFloat(kThird)}, mArgs.GetFloat(kFourth));
  }

  void OwnWord() { ShowWord(mKind, &IUnitObject::HeadPoint); }
  void GivenWord() { ShowWord(mArgs.GetString(kFirst), &IUnitObject::HeadPoint); }

  void Seal() {
    if (mOwner && mOwner->AsRole()) mOwner->OnBossSealChange(mArgs.GetInt(kFirst));
  }

  // The names' count is in kSecond and the names come after it; kFirst is the skill that the
  // warning is for.
  void WarnWithNames() { mManager.OnServerDBM(mArgs.GetInt64(kFirst), NamesInAWarning(ListAt(kSecond))); }
  void WarnWithCount() {
    mManager.OnServerDBM(mArgs.GetInt64(kFirst), std::to_string(mArgs.GetInt(kSecond)));
  }

  UnitObjectManager& mManager;
  const VarList& mArgs;
  std::string mKind;
  IUnitObject* mOwner;  // null when it has no unit
};

}  // namespace

void UnitObjectManager::OnEffectCreate(const VarList& args) {
  PATCHABLE(this, args);
  ServerEffect(*this, args).Play();
}

void UnitObjectManager::OnServerDBM(int64_t skillId, const std::string& param) {
  PATCHABLE(this, skillId, param);
  const SkillInfo* skill = SkillData::GetSkillInfo(skillId);
  // Only a skill whose row has a DBM text gives a warning, so an unknown skill gives none.
  if (skill && !skill->DBM.empty()) RaiseEvent(ClientEventDefine::EnemyDBM, ValueList{skillId, param});
}

void UnitObjectManager::ServerDBM(int64_t uistrId) {
  PATCHABLE(this, uistrId);
  RaiseEvent(ClientEventDefine::ServerDBM, uistrId);
}

void UnitObjectManager::OnCancelSkill(const VarList& args) {
  PATCHABLE(this, args);
  // The caster isn't looked up, so both events go out even if it has no unit here.
  Value caster = ToValue(args.GetObject(kSubject));
  RaiseEvent(ClientEventDefine::Skill_Cancel, caster);
  RaiseEvent(ClientEventDefine::BreakSkillEvent, caster);
}

void UnitObjectManager::OnSyncIK(const VarList& args) {
  PATCHABLE(this, args);
  enum { kAim = 3, kFacing };
  IUnitObject* archer = FindUnitObject(args.GetObject(kSubject));
  // The role is left out: its aim is the player's own and must not be overwritten by the synced
  // one.
  if (!archer || !archer->ArrowAIMComponent || archer->AsRole()) return;
  archer->RotateAroundY(args.GetFloat(kFacing), true);
  archer->ArrowAIMComponent->OnSyncPlayerAIM(args.GetFloat(kAim));
}

void UnitObjectManager::OnPlayerPlayAction(const VarList& args) {
  PATCHABLE(this, args);
  enum { kAction = 3, kLayer };
  IUnitObject* unit = FindUnitObject(args.GetObject(kSubject));
  if (!unit || unit->AsRole()) return;
  const Nullable<std::string> action = args.GetString(kAction);
  // These four actions also put a player into the skill state, and do so before the animation
  // starts.
  if (unit->AsPlayer() && unit->FSMComponent &&
      IsOneOf<std::string_view>(action, {"Roll", "RockRoll", "RollBack", "RockRollBack"}))
    unit->FSMComponent->EnterState(FSMDefine::FSMSTATE_SKILL);
  if (unit->AnimatorComponent) unit->AnimatorComponent->ServerPlayAction(action, args.GetInt(kLayer));
}

void UnitObjectManager::OnStopSocialAction(const VarList& args) {
  PATCHABLE(this, args);
  enum { kUnit = 3, kStatus };
  // This message has its unit in value 3 and not in kSubject.
  if (IUnitObject* unit = FindUnitObject(args.GetObject(kUnit))) unit->StopSocialAction(args.GetInt(kStatus));
}

void UnitObjectManager::OnUnitObjectSituDead(const VarList& args) {
  PATCHABLE(this, args);
  ObjID ident = args.GetObject(kSubject);
  IUnitObject* unit = FindUnitObject(ident);
  if (!unit) return LogManager::LogError("IUnitObject not find:", ident.ToString());
  ForceAction(*unit, "GetHitGround");
}

void UnitObjectManager::OnForcePlayDieAction(const ObjID& ident) {
  PATCHABLE(this, ident);
  IUnitObject* unit = FindUnitObject(ident);
  // Plays on the model's Animator directly, so it works for a unit that has a model but no
  // AnimatorComponent.
  if (Animator* animator = unit && unit->ModelObject ? unit->ModelObject->Get<Animator>() : nullptr)
    animator->Play("GetHitGround");
}

void UnitObjectManager::OnChangeResource(const VarList& args) {
  PATCHABLE(this, args);
}

void UnitObjectManager::EffectComplete(SceneObject* go) {
  PATCHABLE(this, go);
}

}  // namespace game
