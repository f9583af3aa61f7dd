/*
 * Keeps the buffs and the shield in step with the server's records. Follow registers the
 * component, and the callbacks then sort changes by record name: buff rows make, renew or remove a
 * buff, shield rows are summed again, cooldown rows become events, and relation records refresh
 * the units' models. SetBuff reads the whole buff record for what has no buff yet, while
 * CreateBuff takes a single row. Both start a new buff through Begin, and Row does the reading for
 * them.
 */
#include "skills/buffs/BuffComponent.h"

#include "app/defines/ClientConstDefine.h"
#include "app/events/ClientEventDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/tools/GameTools.h"
#include "config/RowPlace.h"
#include "engine/core/math/Nearly.h"
#include "net/messages/CustomHeader.h"
#include "net/values/ObjID.h"
#include "net/values/VarType.h"
#include "session/clock/TimeSyncManager.h"
#include "session/hubs/CustomSystem.h"
#include "session/hubs/RecordSystem.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/buffs/IBuff.h"
#include "skills/buffs/ScreenBuffs.h"
#include "ui/hud/HUD.h"
#include "ui/hud/HUDManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

namespace game {

namespace {

const std::string kBuffRecord = "buff_rec", kShieldRecord = "damage_absorb_rec";
// These decide which players the role sees with their real models.
const std::array<std::string, 3> kRelationRecords{"EnemyRecord", "FriendRecord", "team_rec"};

}  // namespace

// One row of the buff record, read in one go. The seconds are the time left at that moment and
// fall below 0 once the end has passed; the value loses its sign.
struct BuffComponent::Row {
  enum { kConfig = 0, kUnique = 1, kEnd = 4, kStacks = 6, kValue = 7 };

  Row(const GameSceneObj& unit, int row)
      : config(unit.QueryRecordInt64(kBuffRecord, row, kConfig)),
        unique(unit.QueryRecordInt64(kBuffRecord, row, kUnique)),
        end(unit.QueryRecordInt64(kBuffRecord, row, kEnd)),
        seconds(float((double(end) - double(TimeSyncManager::Instance->ServerNowTicks())) / 1000)),
        stacks(unit.QueryRecordByte(kBuffRecord, row, kStacks)),
        value(std::abs(GameTools::GetDecimal(unit.QueryRecordFloat(kBuffRecord, row, kValue), 2))) {}

  Row& AtLeastOneStack() {
    // Not part of the reading itself: the single-row paths ask for it, whereas SetBuff takes the
    // number of stacks as it stands.
    stacks = std::max(stacks, 1);
    return *this;
  }

  void Fill(IBuff& buff) const {
    // ContinueTime changes only with the end. If a buff of 10 seconds gains a stack after 4, it
    // stays 10 while SetExcuteTime gets 6.
    if (std::exchange(buff.mServerEnd, end) != end) buff.ContinueTime = seconds;
    buff.SetExcuteTime(seconds);
    buff.Lay = stacks;
    buff.BuffValue = value;
    buff.Show();
  }

  int64_t config, unique, end;
  float seconds;
  int stacks;
  float value;
};

void BuffComponent::Follow(bool follow) {
  if (mFollowed.empty()) return;
  // Picks the function once, so registering and unregistering run through the same list of records
  // and can't drift apart. A record added below is covered both ways.
  auto record = follow ? RecordSystem::RegistRecordCallback : RecordSystem::UnRegistRecordCallback;
  record(kBuffRecord, this, mFollowed);
  record(kShieldRecord, this, mFollowed);
  // Cooldowns, relations and hate are followed for the own role alone.
  if (mFollowed != RecordSystem::SELF_FLAG) return;
  record(ClientConstDefine::CoolDownRecord, this, mFollowed);
  for (const std::string& relation : kRelationRecords) record(relation, this, mFollowed);
  auto message = follow ? CustomSystem::RegistCustomCallback : CustomSystem::UnRegistCustomCallback;
  message(CustomHeader::SERVER_CSTOMMSG_NPC_HATE, {this, &BuffComponent::on_update_hateData});
}

bool BuffComponent::IsBuffRecord(const std::string& record) const {
  return record == kBuffRecord && UnitObject;
}

void BuffComponent::OnOtherRecordChange(const std::string& record) {
  // Comes before the check for a unit, since this concerns other units' models and not this one's
  // buffs.
  if (Contains(kRelationRecords, record)) UnitObjectManager::Instance->FreshUnitEmptyRes();
  if (record != kShieldRecord || !UnitObject) return;
  UpdateShield();
  RaiseEvent(ClientEventDefine::Shield_Change, ToValue(UnitObject->Ident()));
}

void BuffComponent::on_record_table(int nRecordCount) {
  PATCHABLE(this, nRecordCount);
}

void BuffComponent::on_record_grid(const std::string& strRecordName, int nCount) {
  PATCHABLE(this, strRecordName, nCount);
}

void BuffComponent::on_record_add_row(const std::string& strRecordName, int nRow, int nRows) {
  PATCHABLE(this, strRecordName, nRow, nRows);
  // Until the server's time is known, the time left in a row can't be worked out. Buff rows passed
  // over here are left for SetBuff.
  if (!TimeSyncManager::Instance->RecievedServerTime()) return;
  OnOtherRecordChange(strRecordName);
  if (strRecordName == ClientConstDefine::CoolDownRecord) RaiseCooldown(nRow);
  if (!IsBuffRecord(strRecordName)) return;
  CreateBuff(nRow);
  mNeedDispatchBuffEvent = true;
}

void BuffComponent::on_record_remove_row_before(const std::string& strRecordName, int nRow) {
  PATCHABLE(this, strRecordName, nRow);
  if (!IsBuffRecord(strRecordName)) return;
  // The row can still be read here, but no longer in on_record_remove_row, so the buff has to be
  // found and removed now.
  const int64_t unique = Mirror().QueryRecordInt64(kBuffRecord, nRow, Row::kUnique);
  const int64_t end = Mirror().QueryRecordInt64(kBuffRecord, nRow, Row::kEnd);
  const bool isOverdue = end < TimeSyncManager::Instance->ServerNowTicks();
  // Skips just the buff that is both overdue and gone, which RemoveBuff would otherwise log as an
  // error.
  if (!isOverdue || First(&IBuff::mUnitId, unique)) RemoveBuff(unique);  // it may have ended by itself
  CheckBuffUIStarEffectEvent(false);
  mNeedDispatchBuffEvent = true;
}

void BuffComponent::on_record_remove_row(const std::string& strRecordName, int nRow) {
  PATCHABLE(this, strRecordName, nRow);
  // The shield is summed here and not in the callback before the removal, when the row would still
  // count.
  OnOtherRecordChange(strRecordName);
  if (strRecordName == kBuffRecord) CheckBuffUISkill123EffectEvent();
}

void BuffComponent::on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) {
  PATCHABLE(this, strRecordName, nRow, nCol);
  OnOtherRecordChange(strRecordName);
  if (strRecordName == ClientConstDefine::CoolDownRecord) RaiseCooldown(nRow);
  if (!IsBuffRecord(strRecordName)) return;
  Row row(Mirror(), nRow);
  // A row whose buff isn't known is passed over; making buffs is left to CreateBuff and SetBuff.
  if (IBuff* buff = First(&IBuff::mUnitId, row.unique)) Renew(*buff, row.AtLeastOneStack());
  mNeedDispatchBuffEvent = true;
}

void BuffComponent::on_record_clear(const std::string& strRecordName) {
  PATCHABLE(this, strRecordName);
  OnOtherRecordChange(strRecordName);
  if (strRecordName == ClientConstDefine::CoolDownRecord) RaiseEvent(ClientEventDefine::Role_ClearSkillCD);
  if (strRecordName != kBuffRecord) return;
  // Walks a copy, because RemoveByClient erases from mBuffs.
  for (const Own<IBuff>& buff : Buffs(mBuffs))
    if (buff) RemoveByClient(buff->mUnitId);
}

void BuffComponent::SetBuff() {
  PATCHABLE(this);
  if (!IsBuffRecord(kBuffRecord)) return;
  for (int index = 0; HasRow(kBuffRecord, index); ++index) {
    const Row row(Mirror(), index);
    // Lets this run beside the callbacks without making a buff twice. Known buffs are left as they
    // are, not renewed.
    if (First(&IBuff::mUnitId, row.unique)) continue;
    Own<IBuff> buff = IBuff::CreateBuff(row.unique, row.config, UnitObject.Get());
    if (!buff) {
      LogManager::LogError("buff null:", row.config);
      // One row without a usable buff doesn't keep the later rows from being read.
      continue;
    }
    // Not announced: these buffs were in the record already, so their text doesn't pop up over the
    // unit.
    Begin(buff, row, false);
    const RoleObject* role = UnitObjectManager::Role();
    // Tells the target's panel at once, without waiting for OnUpdate's next event.
    if (role && UnitObject && role->mLockTarget() == UnitObject)
      RaiseEvent(ClientEventDefine::MainPanel_NpcBuffChange, ToValue(UnitObject->Ident()));
  }
}

void BuffComponent::CreateBuff(int nRow) {
  PATCHABLE(this, nRow);
  const Row row = Row(Mirror(), nRow).AtLeastOneStack();
  // A row can be added for a buff that already exists; it is then renewed in place, so the list
  // keeps one buff for each unique id.
  if (Own<IBuff> known{First(&IBuff::mUnitId, row.unique)}) {
    Renew(*known, row);
    if (dynamic_cast<BuffColorGray*>(known.Get())) known->UpdateState();
  } else if (Own<IBuff> buff = IBuff::CreateBuff(row.unique, row.config, UnitObject.Get())) {
    Begin(buff, row, IsOwnRole());
  }
}

void BuffComponent::Begin(const Own<IBuff>& buff, const Row& row, bool announce) {
  // Time, stacks and value have to be in the buff before its effect starts and AddBuff shows it to
  // listeners.
  row.Fill(*buff);
  if (auto* gray = dynamic_cast<BuffColorGray*>(buff.Get())) gray->SetBuffEffect();
  // Must stay above AddBuff, or the new buff would find itself and its text would never show. As
  // it is, a second buff with the same table id adds no text.
  if (announce && HasBuff(Value(row.config)) == Value(false) && !buff->mBuffInfo->mEffectText.empty())
    HUDManager::Instance->ShowHUDEffect(true, UnitObject->HeadPoint.Get(), buff->mBuffInfo->mEffectText);
  AddBuff(buff);
  buff->ShowEffect();
  CheckBuffUIStarEffectEvent(true);
  CheckBuffUISkill123EffectEvent();
}

void BuffComponent::Renew(IBuff& buff, const Row& row) {
  row.Fill(buff);
  CheckBuffUIStarEffectEvent(true);
  CheckBuffUISkill123EffectEvent();
}

int BuffComponent::RowsOf(const std::string& record) const {
  // A record that is missing or has no columns counts as having no rows, which spares callers that
  // check.
  return Mirror().FindRecord(record) && Mirror().GetRecordCols(record) > 0 ? Mirror().GetRecordRows(record)
                                                                           : 0;
}

bool BuffComponent::HasRow(const std::string& record, int row) const {
  // The bound is tested first, so a row past the end isn't queried. If row 2 of 5 has no value,
  // the walks that use this stop after rows 0 and 1.
  return row < RowsOf(record) && Mirror().QueryRecord(record, row, 0).nType != VarType::Unknown;
}

void BuffComponent::UpdateShield() {
  PATCHABLE(this);
  constexpr int kAmount = 1;
  double sum = 0;
  // Goes by RowsOf and not HasRow, so a row with an empty first column doesn't end the sum. Rows
  // of 300 and 200 give 500, and no rows give 0.
  for (int row = 0; row < RowsOf(kShieldRecord); ++row)
    sum += Mirror().QueryRecordInt(kShieldRecord, row, kAmount);
  mDamageAbsorb = ToWhole(sum);
  // The HUD is told only if there is one; the total is kept either way for GetDamageAbsorb.
  if (UnitObject && UnitObject->HudComponent) UnitObject->HudComponent->UpdateShield(mDamageAbsorb);
}

int BuffComponent::GetDamageAbsorb() const {
  PATCHABLE(this);
  return mDamageAbsorb;
}

}  // namespace game
