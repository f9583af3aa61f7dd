/*
 * Keeps a unit's list of buffs, ticks them and tells the panels about changes. Init registers for
 * the unit's records and makes the list present; from then on OnUpdate ticks the buffs, and the
 * record callbacks add, renew and remove them. A removed buff leaves the list and goes back to
 * EffectManager's pool. Changes to the list mostly just set mNeedDispatchBuffEvent, which OnUpdate
 * turns into one event for a whole burst. EndAll undoes Init and lets go of the unit, so a new
 * Init needs UnitObject set again.
 */
#include "skills/buffs/BuffComponent.h"

#include "app/defines/ClientConstDefine.h"
#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "net/values/ObjID.h"
#include "session/hubs/RecordSystem.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/buffs/IBuff.h"
#include "skills/buffs/ScreenBuffs.h"
#include "skills/effects/EffectManager.h"
#include "skills/tables/BuffInfo.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

// The price of merging changes is that a panel may hear of one this many frames late.
constexpr int kFramesBetweenEvents = 10;

// Drops null entries and buffs with mShowUI off before asking the test. The result is a list of
// its own, so later changes to mBuffs don't show in it.
template <class Test>
BuffComponent::Buffs ListedBuffs(const Nullable<BuffComponent::Buffs>& buffs, Test test) {
  BuffComponent::Buffs listed;
  std::ranges::copy_if(buffs, std::back_inserter(listed),
                       [&](const Own<IBuff>& buff) { return buff && buff->mShowUI && test(*buff); });
  return listed;
}

}  // namespace

bool BuffComponent::IsOwnRole() const {
  return UnitObject && UnitObject->AsRole();
}

// Without a unit this gives one shared, default-made object, so callers can query it without a
// null check.
const GameSceneObj& BuffComponent::Mirror() const {
  static const GameSceneObj none;
  return UnitObject ? MirrorOf(*UnitObject) : none;
}

void BuffComponent::Init() {
  PATCHABLE(this);
  GiveAllBack();  // those of an earlier call
  // Makes the list present though empty. OnUpdate and AddBuff do nothing with a list that isn't
  // there.
  mBuffs.clear();
  mProgressBuff = nullptr;
  mDamageAbsorb = 0;
  mBuffInited = false;
  m_HateTableDic.clear();
  mUnitHide = Mirror().QueryPropByte("RoleHide");
  // Must come before mFollowed changes, because Follow unregisters under the identity stored
  // there. On the first Init that is empty and nothing happens.
  Follow(false);
  // Follow compares this with SELF_FLAG to decide whether the own role's extra records are wanted
  // too. UnitObject must be set by now, as other units are asked for their identity here.
  mFollowed = IsOwnRole() ? RecordSystem::SELF_FLAG : UnitObject->Ident().ToString();
  Follow(true);
}

void BuffComponent::Clear() {
  PATCHABLE(this);
  EndAll();
}

void BuffComponent::ClearAllBuff() {
  PATCHABLE(this);
  EndAll();
}

void BuffComponent::EndAll() {
  // Needs mFollowed, hence before the next line clears it. A second call then finds no identity
  // and no buffs, and has nothing to undo.
  Follow(false);
  mFollowed.clear();
  GiveAllBack();
  mBuffInited = false;
  m_HateTableDic.Drop();
  UnitObject = nullptr;
  mProgressBuff = nullptr;
}

// First out of the list, as some look there when they end for what still lasts.
void BuffComponent::GiveAllBack() {
  // Without an EffectManager the buffs are simply let go.
  for (const Own<IBuff>& buff : std::exchange(mBuffs, {}))
    if (buff && EffectManager::Instance) EffectManager::Instance->PoolIBuff(buff.Get());
}

void BuffComponent::OnUpdate() {
  PATCHABLE(this);
  if (!mBuffs.IsThere()) return;
  if (EveryFrames(kFramesBetweenEvents)) {
    // Runs once after each Init, to make buffs for rows that are in the record but have none yet.
    if (!mBuffInited) {
      SetBuff();
      const std::string& shields = ClientConstDefine::DamageAbsorbRecord;
      if (RowsOf(shields) > 0) OnOtherRecordChange(shields);  // the unit has come with one
    }
    mBuffInited = true;
    // The flag is cleared before the event goes out, so a change made by a listener sets it again
    // and is reported next time.
    if (std::exchange(mNeedDispatchBuffEvent, false)) DispatchEvent();
  }
  if (!mBuffs.empty()) TickBuffs();
}

void BuffComponent::TickBuffs() {
  const bool isRole = IsOwnRole();
  // Stays null for the own role, so "RoleHide" is watched here just for other units.
  const GameSceneObj* data = !isRole && UnitObject ? UnitObject->DataObject().Get() : nullptr;
  if (data && data->mPropSet.HasChangedSince(mSeenEdition)) mServerHide = data->QueryPropByte("RoleHide");
  // The exchange stores the new value and returns the old one, so ShowIfSeen runs once per change
  // and not in every frame.
  if (data && std::exchange(mUnitHide, mServerHide) != mServerHide) UnitObject->ShowIfSeen();
  mTempRemoveList.clear();
  ForEachBuff([&](IBuff& buff) {
    buff.OnUpdate();
    // Offered again in each frame, so that after RemoveBuff has cleared mProgressBuff the heaviest
    // remaining one takes its place.
    if (isRole) OfferProgress(buff);
    // Just noted here and removed after the walk: erasing during it would shift the later buffs
    // down by one index, and the next would be skipped.
    if (buff.IsOverdue()) mTempRemoveList.push_back(buff.mUnitId);
  });
  for (size_t i = 0; i < mTempRemoveList.size(); ++i) RemoveByClient(mTempRemoveList[i]);
}

// As if the server had taken it away.
void BuffComponent::RemoveByClient(int64_t uid) {
  // The row may still be in the record. When it goes later, on_record_remove_row_before finds its
  // end passed and no such buff, and leaves it at that.
  RemoveBuff(uid);
  CheckBuffUIStarEffectEvent(false);
  CheckBuffUISkill123EffectEvent();
  mNeedDispatchBuffEvent = true;
}

void BuffComponent::OfferProgress(IBuff& buff) {
  const BuffInfo* row = buff.mBuffInfo.Get();
  if (!row || row->mProgressIcon.empty()) return;
  // The first of equal weights stays: with a 5 held, another 5 changes nothing and a 6 takes over.
  if (!mProgressBuff || !mProgressBuff->mBuffInfo ||
      mProgressBuff->mBuffInfo->mEffectWeight < row->mEffectWeight)
    mProgressBuff = &buff;
}

// Doesn't look for duplicates. SetBuff and CreateBuff check the unique id before they get here,
// and other callers must do so too.
void BuffComponent::AddBuff(const Own<IBuff>& buff) {
  PATCHABLE(this, buff);
  if (IsOwnRole()) OfferProgress(*buff);
  RoleAddBuffEvent(buff.Get());
  if (mBuffs.IsThere()) mBuffs.push_back(buff);
}

void BuffComponent::RemoveBuff(int64_t uid) {
  PATCHABLE(this, uid);
  // Done before the search, so the progress bar lets go of this id even if the list no longer has
  // it.
  if (mProgressBuff && mProgressBuff->mUnitId == uid) mProgressBuff = nullptr;
  if (mBuffs.empty()) return;
  // Holds the buff through the erase below, since the event, the list and the pool need it in
  // turn. An empty list has returned silently; an id missing from a filled one is logged.
  Own<IBuff> buff(First(&IBuff::mUnitId, uid));
  if (!buff) return LogManager::LogError("RemoveBuff inddex error:", uid);
  RoleRemoveBuffEvent(buff.Get());
  std::erase(mBuffs, buff);
  EffectManager::Instance->PoolIBuff(buff.Get());
  ShowHeaviestAgain();
}

// Unless nobody has taken its effects away.
void BuffComponent::ShowHeaviestAgain() {
  // An empty optional is less than any number, so even a negative weight counts. If no buff has an
  // effect it stays empty, equals no weight, and the second walk shows nothing. With weights 3, 5
  // and 5, both fives are shown if their BuffGo is gone.
  std::optional<int> heaviest;
  ForEachBuff([&](const IBuff& buff) {
    if (buff.mBuffInfo && !buff.mBuffInfo->mEffect.empty())
      heaviest = std::max(heaviest, std::optional<int>(buff.mBuffInfo->mEffectWeight));
  });
  ForEachBuff([&](IBuff& buff) {
    if (buff.mBuffInfo && buff.mBuffInfo->mEffectWeight == heaviest && !buff.BuffGo.IsThere())
      buff.ShowEffect();
  });
}

Value BuffComponent::HasBuff(const Value& idOrType) const {
  PATCHABLE(this, idOrType);
  const int64_t number = idOrType.AsInt();
  // The two ranges answer differently: true or false for a table id, a number for a type. A
  // missing type gives -1, which isn't false, so callers must compare it with -1.
  if (number < BuffType_0 || number > BuffType_19) return First(&IBuff::mBuffId, number) != nullptr;
  const IBuff* buff = First(&IBuff::mBuffType, number);
  return buff ? buff->mBuffId : -1;
}

bool BuffComponent::HasWillLock() const {
  PATCHABLE(this);
  return First(&IBuff::mBuffType, BuffType_18);
}

IBuff* BuffComponent::HasBuffByUnit(int64_t unitId) const {
  PATCHABLE(this, unitId);
  return First(&IBuff::mUnitId, unitId);
}

IBuff* BuffComponent::GetBuff(int64_t uid) const {
  PATCHABLE(this, uid);
  return First(&IBuff::mUnitId, uid);
}

IBuff* BuffComponent::GetBuff(int buffId) const {
  PATCHABLE(this, buffId);
  return First(&IBuff::mBuffId, buffId);
}

IBuff* BuffComponent::GetProgressBuff() const {
  PATCHABLE(this);
  return mProgressBuff.Get();
}

BuffComponent::Buffs BuffComponent::GetAllBuff() const {
  PATCHABLE(this);
  return ListedBuffs(mBuffs, [](const IBuff&) { return true; });
}

BuffComponent::Buffs BuffComponent::GetAllUIBuff() const {
  PATCHABLE(this);
  return ListedBuffs(mBuffs, [](const IBuff& buff) { return buff.mHead; });
}

BuffComponent::Buffs BuffComponent::GetAllFightBuff() const {
  PATCHABLE(this);
  return ListedBuffs(mBuffs, [](const IBuff& buff) { return !buff.mHead; });
}

const Nullable<BuffComponent::Buffs>& BuffComponent::GetAllBuffList() const {
  PATCHABLE(this);
  return mBuffs;
}

void BuffComponent::Show(bool show) {
  PATCHABLE(this, show);
  ForEachBuff([&](IBuff& buff) { buff.Show(show); });
}

void BuffComponent::ShowIfSeen() {
  ForEachBuff([](IBuff& buff) { buff.Show(!buff.UnitHideModel()); });
}

void BuffComponent::ShowAllBuffEffect() {
  PATCHABLE(this);
  ForEachBuff([](IBuff& buff) {
    buff.ShowEffect();
    if (auto* gray = dynamic_cast<BuffColorGray*>(&buff)) gray->SetBuffEffect();  // for a new scene's camera
  });
}

void BuffComponent::ShowOnNewModel() {
  ForEachBuff([](IBuff& buff) { buff.ShowOnNewModel(); });
}

void BuffComponent::StopOtherBuffEffect(int weight) {
  PATCHABLE(this, weight);
  ForEachBuff([&](IBuff& buff) { buff.DestroyBuffEffect(weight); });
}

void BuffComponent::SetBuffValue(int64_t uid, int value) {
  PATCHABLE(this, uid, value);
  ForEachBuff([&](IBuff& buff) {
    if (buff.mUnitId == uid) buff.SetValue(float(value));
  });
}

void BuffComponent::DispatchEvent() {
  PATCHABLE(this);
  if (!UnitObject) return;
  if (UnitObject->AsRole()) {
    // The own role is announced with a zero id instead of its identity, and is asked for first, so
    // it gets this event even if it should count as a player as well.
    RaiseEvent(ClientEventDefine::MainPanel_RoleBuffChange, ToValue(ObjID::zero));
  } else if (UnitObject->AsNpc()) {
    RaiseEvent(ClientEventDefine::MainPanel_NpcBuffChange, ToValue(UnitObject->Ident()));
  } else if (UnitObject->AsPlayer()) {
    RaiseEvent(ClientEventDefine::MainPanel_PlayerBuffChange, ToValue(UnitObject->Ident()));
  }
}

void BuffComponent::RoleAddBuffEvent(IBuff* buff) {
  PATCHABLE(this, buff);
  if (IsOwnRole()) RaiseEvent(ClientEventDefine::RoleAddBuffEvent, buff);
}

void BuffComponent::RoleRemoveBuffEvent(IBuff* buff) {
  PATCHABLE(this, buff);
  if (IsOwnRole()) RaiseEvent(ClientEventDefine::RoleRemoveBuffEvent, buff);
}

void BuffComponent::CheckBuffUIStarEffectEvent(bool add) {
  PATCHABLE(this, add);
  if (IsOwnRole()) RaiseEvent(ClientEventDefine::RoleBuff_SkillUI, add);
}

void BuffComponent::CheckBuffUISkill123EffectEvent() {
  PATCHABLE(this);
  if (IsOwnRole()) RaiseEvent(ClientEventDefine::RoleBuff_Skill123UI);
}

}  // namespace game
