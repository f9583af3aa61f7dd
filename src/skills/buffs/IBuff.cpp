/*
 * Runs the life of a buff on a unit, from the choice of its class to its end. CreateBuff takes an
 * object from the pools and OnInit fills it from the table row; OnUpdate then counts the time down
 * and repeats the row's action. ShowEffect asks for the looping effects, which arrive one by one
 * in LoadBuffComplete and are kept in BuffGo until they go back to their pool. An mBuffId of 0 or
 * an absent BuffGo tells late arrivals that they are no longer wanted. The count of capped effects
 * is shared by all buffs, so a place taken in TakeEffectPlace must be given back through
 * DropEffects.
 */
#include "skills/buffs/IBuff.h"

#include "actions/animator/ActionDefine.h"
#include "actions/animator/AnimatorComponent.h"
#include "actions/states/FSMComponent.h"
#include "actions/states/FSMDefine.h"
#include "app/log/LogManager.h"
#include "app/settings/GlobalData.h"
#include "app/tools/DelimitedText.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/math/Nearly.h"
#include "engine/core/text/FillPattern.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "net/values/ObjID.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/buffs/BuffKinds.h"
#include "skills/buffs/ScreenBuffs.h"
#include "skills/effects/EffectManager.h"
#include "skills/effects/ISkillEffect.h"
#include "skills/tables/BuffInfo.h"
#include "skills/tables/SkillData.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"
#include "units/tables/NpcItem.h"

namespace game {

namespace {

constexpr int kShownLayer = 19, kHiddenLayer = 20;

Own<IBuff> TakeBuffOfType(BuffType type) {
  EffectManager& pools = *EffectManager::Instance;
  // clang-format off
  switch (type) {
    case BuffType_1:  return pools.Take<BuffTelvune>();
    case BuffType_2:  return nullptr;
    case BuffType_3:  return pools.Take<BuffDirectRevert>();
    case BuffType_4:  return pools.Take<BuffColorGray>();
    case BuffType_6:  return pools.Take<BuffFerret>();
    case BuffType_7:  return pools.Take<BuffYOffset>();
    case BuffType_8:  return pools.Take<BuffEffectAdd>();
    case BuffType_10: return pools.Take<BuffFear>();
    case BuffType_12: return pools.Take<BuffStone>();
    case BuffType_15: return pools.Take<BuffBlackCamera>();
    case BuffType_16: return pools.Take<BuffRoleInvisible>();
    case BuffType_17: return pools.Take<BuffRoleDuel>();
    case BuffType_18: return pools.Take<BuffWillLock>();
    case BuffType_19: return pools.Take<BuffGreySkill>();
    // Types in the range that have no case of their own, such as BuffType_9, get a plain IBuff,
    // which still shows the row's effects, action and sound. BuffType_2 and values outside the
    // range get null, and CreateBuff hands that on without a log entry.
    default:          return type >= BuffType_0 && type <= BuffType_19 ? pools.Take<IBuff>() : nullptr;
  }
  // clang-format on
}

}  // namespace

Own<IBuff> IBuff::CreateBuff(int64_t unitId, int64_t buffId, IUnitObject* owner) {
  PATCHABLE(unitId, buffId, owner);
  const BuffInfo* row = SkillData::GetBuffInfo(buffId);
  if (!row) return LogManager::LogError("buff data null:", buffId), nullptr;
  Own<IBuff> buff = TakeBuffOfType(row->mBuffType);
  if (buff) buff->OnInit(unitId, buffId, owner);
  return buff;
}

bool IBuff::IsOnOwnRole() const {
  return UnitObject && UnitObject->AsRole();
}

Ref<AnimatorComponent> IBuff::Animation() const {
  return UnitObject ? UnitObject->AnimatorComponent : nullptr;
}

void IBuff::OnInit(int64_t unitId, int64_t buffId, IUnitObject* owner) {
  PATCHABLE(this, unitId, buffId, owner);
  mBuffInfo = ShareOwnership(SkillData::GetBuffInfo(buffId));
  if (!mBuffInfo) throw Error("buff data null:{}", buffId);
  mUnitId = unitId;
  mBuffId = buffId;
  UnitObject = owner;
  mShowUI = mBuffInfo->mShowUI;
  mIcon = mBuffInfo->mIcon;
  mBuffType = mBuffInfo->mBuffType;
  mHead = mBuffInfo->mHeadBuff;
  BuffName = TextData::GetText(mBuffInfo->mName);
  BuffDesc = TextData::GetText(mBuffInfo->mDesc);
  std::ranges::replace(BuffDesc.Text(), '[', '<');
  std::ranges::replace(BuffDesc.Text(), ']', '>');
  // The pattern keeps its {0}, so SetValue can fill in a new value any number of times. It is
  // copied after the brackets are replaced, so that refilled texts have their tags too: [b] has
  // become <b>.
  mPattern = BuffDesc;
  mServerEnd.reset();
  ShowTime = mBuffInfo->mShowTime;
  ShowByUnitHide = mBuffInfo->mShowByUnitHide;
  // This leaves a list that is empty but there. LoadBuffComplete would turn effects away if it
  // were absent, as ParkEffects leaves it.
  BuffGo.clear();
}

void IBuff::OnUpdate() {
  PATCHABLE(this);
  const auto passed = float(Time::UnscaledDelta());
  mExcuteTime = std::max(mExcuteTime - passed, 0.0f);
  // The floor is exactly kOverdue, the value at which IsOverdue turns true. Both clocks use
  // unscaled time, so a changed time scale doesn't stretch a buff.
  if (mClientExcute) ClientExcuteTime = std::max(ClientExcuteTime - passed, kOverdue);
  CheckActionPlay();
  ShowAction();
}

void IBuff::UpdateState() {
  PATCHABLE(this);
}

void IBuff::Excute() {
  PATCHABLE(this);
}

void IBuff::OnDestroy() {
  PATCHABLE(this);
  if (mBuffInfo) PlayOnce(mBuffInfo->mEffectDestroy);
  // Only a unit that this buff put into its action, and that is still in the buff state, goes back
  // to idle; one that has moved on keeps its animation. This and the effect above need UnitObject,
  // so it is cleared after them.
  if (std::exchange(PlayingAction, false) && Animation() && !UnitObject->IsDead() &&
      UnitObject->FSMComponent && UnitObject->FSMComponent->InState(FSMDefine::FSMSTATE_BUFF))
    Animation()->Force(ActionDefine::Idle);
  DropEffects();
  UnitObject = nullptr;
  mBuffId = 0;
  mBuffInfo = nullptr;
  mActionPlayed = false;
}

float IBuff::ExcuteTime() const {
  PATCHABLE(this);
  return mExcuteTime;
}

void IBuff::SetExcuteTime(float value) {
  PATCHABLE(this, value);
  mExcuteTime = value;
  // ContinueTime decides here, so it has to be set first. At 1 or less the buff never counts as
  // overdue. Otherwise a value of 5 starts the client's clock at 6, which reaches -1 after 7
  // seconds.
  if (ContinueTime <= 1) {
    mClientExcute = false;
  } else {
    ClientExcuteTime = value + 1;
  }
}

int IBuff::mLay() const {
  PATCHABLE(this);
  return Lay;
}

void IBuff::SetmLay(int value) {
  PATCHABLE(this, value);
  Lay = value;
}

float IBuff::mClientExcuteTime() const {
  PATCHABLE(this);
  return ClientExcuteTime;
}

void IBuff::SetmClientExcuteTime(float value) {
  PATCHABLE(this, value);
  ClientExcuteTime = value;
}

std::string IBuff::GetTimeStr() const {
  PATCHABLE(this);
  if (mExcuteTime > 60)
    return TextData::GetText("LeftTime") + GameTools::GetTimeFormatHMS(ToWhole(mExcuteTime + 1.0));
  return TextData::GetText("LeftTime") + FormatNumber(mExcuteTime, {.decimals = 1}) +
         TextData::GetText("Time_Second");
}

void IBuff::Show() {
  PATCHABLE(this);
  SetValue(BuffValue);
}

void IBuff::SetValue(float value) {
  PATCHABLE(this, value);
  if (mPattern.find("{0}") != std::string::npos) BuffDesc = FillPattern(mPattern, ValueList{value});
}

void IBuff::CheckActionPlay() {
  PATCHABLE(this);
  // The first showing waits until the unit has a model. The mark then keeps the sound from playing
  // again, while OnUpdate goes on calling ShowAction.
  if (mActionPlayed || !UnitObject || !UnitObject->ModelObject) return;
  ShowAction();
  PlaySound();
  mActionPlayed = true;
}

void IBuff::ShowAction() {
  PATCHABLE(this);
  if (!mBuffInfo || mBuffInfo->mAction.empty() || !Animation() || UnitObject->IsDead()) return;
  const bool warns = UnitObject->AsNpc() && Animation()->isWarning();
  if (!warns && !(UnitObject->FSMComponent && UnitObject->FSMComponent->InNotFightingState())) return;
  Animation()->Force(mBuffInfo->mAction);
  PlayingAction = true;
}

void IBuff::PlaySound() {
  PATCHABLE(this);
  if (mBuffInfo && mBuffInfo->mSound != 0 && !QualityIs("Low"))
    PlaySoundOn(mBuffInfo->mSound, UnitObject.Get());
}

void IBuff::PlayOnce(int effectId, int64_t buffId) {
  if (UnitObject && effectId != 0)
    EffectManager::Instance->PlayEffect(UnitObject.Get(), UnitObject.Get(), effectId, 0.0f, {}, 0, buffId,
                                        false);
}

void IBuff::PlayBuffEffectAdd() {
  PATCHABLE(this);
  if (mBuffInfo) PlayOnce(mBuffInfo->mEffectAdd, mUnitId);
}

bool IBuff::TakeEffectPlace() {
  if (EffectManager::Instance->BanEffect(UnitObject.Get())) return false;  // nor would it be seen
  // Only rows with mShowEffectMax on other players and NPCs use up a place. A buff that already
  // holds one passes without being counted twice.
  if (mCounted || !mBuffInfo->mShowEffectMax || (!UnitObject->AsPlayer() && !UnitObject->AsNpc()))
    return true;
  if (mCurrentBuffEffectIndex >= GlobalData::GetBuffEffectMax()) return false;
  ++mCurrentBuffEffectIndex;
  return mCounted = true;
}

void IBuff::ShowEffect() {
  PATCHABLE(this);
  if (mBuffId == 0 || !UnitObject || !UnitObject->ModelObject || mBuffInfo->mEffect.empty()) return;
  if (UnitObject->IsEmptyRes()) return DropEffects();
  if (!TakeEffectPlace()) return;
  if (UnitObject->BuffComponent) UnitObject->BuffComponent->StopOtherBuffEffect(mBuffInfo->mEffectWeight);
  ParkEffects();  // those of an earlier call
  BuffGo.clear();
  Object& showing = mShowing.emplace();
  // For BuffType_9 the row lists one effect for each stack count: of three ids, a Lay of 2 starts
  // only the second, and a Lay of 4 starts none. Other types start them all.
  int stacks = 0;
  for (int effect : ParseNumbers<int>(mBuffInfo->mEffect))
    if (++stacks == Lay || mBuffType != BuffType_9)
      EffectManager::Instance->PlayLoopFor(showing, UnitObject.Get(), effect,
                                           {this, &IBuff::LoadBuffComplete}, mUnitId);
}

void IBuff::ShowOnNewModel() {
  ShowEffect();
}

void IBuff::LoadBuffComplete(SceneObject* go) {
  PATCHABLE(this, go);
  if (!go) return;
  // The buff may have ended, dropped its effects or lost its unit's model while this one was
  // loading. The late effect goes to the pool, and DropEffects frees the place under the limit.
  if (mBuffId == 0 || !BuffGo.IsThere() || !UnitObject || !UnitObject->ModelObject) {
    GiveLateToPool(go);
    return DropEffects();
  }
  if (UnitHideModel()) GameTools::SetLayer(go->GetTransform(), kHiddenLayer);
  BuffGo.push_back(go);
  auto* effect = go->Get<ISkillEffect>();
  if (!effect) return;
  effect->SetSender(UnitObject);
  effect->Releaser = UnitObject;
  // ScaleEffect is a percentage: 150 makes a scale of 1.5. The cast keeps the division from being
  // a whole-number one.
  if (const NpcItem* npc = UnitObject->AsNpc() ? UnitObject->npcConfigData() : nullptr)
    effect->SetScale(float(npc->ScaleEffect) / 100);
}

// Some effects stay where the server has hidden their unit.
bool IBuff::UnitHideModel() const {
  PATCHABLE(this);
  // With ShowByUnitHide set, the effects vanish with the unit however it was hidden. Without it,
  // they stay visible on a unit that the server has hidden.
  return UnitObject && !UnitObject->IsSeen() && (ShowByUnitHide || !IsHiddenByServer(*UnitObject));
}

void IBuff::Show(bool show) {
  PATCHABLE(this, show);
  for (size_t i = 0; i < BuffGo.size(); ++i)
    if (BuffGo[i]) GameTools::SetLayer(BuffGo[i]->GetTransform(), show ? kShownLayer : kHiddenLayer);
}

void IBuff::DestroyBuffEffect(int weight) {
  PATCHABLE(this, weight);
  // Strictly lighter: a weight of 5 removes effects of weight 3 and spares those of weight 5.
  if (BuffGo.IsThere() && mBuffInfo && mBuffInfo->mEffectWeight < weight) DropEffects();
}

void IBuff::ParkEffects() {
  for (Ref<SceneObject>& effect : std::exchange(BuffGo, {})) GiveToPool(effect);
}

void IBuff::DropEffects() {
  ParkEffects();
  // mCounted makes sure that a place is given back once, however often this is called.
  if (std::exchange(mCounted, false)) mCurrentBuffEffectIndex = std::max(mCurrentBuffEffectIndex - 1, 0);
}

}  // namespace game
