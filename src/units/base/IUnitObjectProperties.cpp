/*
 * Ties a unit to its data object, so that changed properties and records reach the unit's handler
 * methods. CreateObject reads the starting values, registers the handlers that need no model and
 * starts the model load; BindModelProperties adds those that take the scene object. Two routes
 * carry the changes: mPropChangeDicts, which OnObjectPropertyChange walks by property name, and
 * BindPropManager, which is keyed by the unit's identity. Tables of handlers decide which kinds of
 * unit follow which property. EndRegistrations drops the manager's bindings and the record
 * callbacks and cancels pending loads.
 */
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "engine/scene/Transform.h"
#include "platform/channel/ChannelMgr.h"
#include "resources/ResourcesDefine.h"
#include "script/Guarded.h"
#include "session/hubs/RecordSystem.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/hud/HUDRole.h"
#include "units/base/IUnitObject.h"
#include "units/shared/PropertyHandlers.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

// Used for registering, for unregistering and for the comparison in OnRecordChange, so the three
// stay in step.
const std::string kFightBackRecord = "fight_back_rec";
const std::string kChargeRewardRecord = "ChargeRewardRec";

// Who follows a property. "Dressed" are the players and the NPCs that look like one.
enum FollowerKind { kAll, kPlayers, kDressed };

// A line of the tables below.
template <class Argument>
struct Handler {
  // Tested with IsAmong at the moment of registration, not again when the property changes.
  FollowerKind followers;
  // Each name gets its own registration of the same operation. The row with three chase properties
  // therefore makes three registrations of OnInChaseChange.
  std::vector<std::string> properties;
  // The argument type picks the overload: OnPKModelChange and OnPKStatusChange stand in both kinds
  // of table, taking the property name in one and the scene object in the other.
  void (IUnitObject::*operation)(Argument);
  // A row without a fourth value keeps true, which in RegistPropChange means the handler also runs
  // once during registration, to take in the present value.
  bool atOnce = true;
};

// The unit's own handlers, from its creation on.
const Handler<const std::string&> kBaseHandlers[] = {
    {kAll, {"GroupPKCamp"}, &IUnitObject::OnGroupPKCampChange},
    {kAll, {"TeamPKCamp"}, &IUnitObject::OnTeamPKCampChange},
    {kAll, {"PKModel"}, &IUnitObject::OnPKModelChange},
    {kAll, {"PKOpponent"}, &IUnitObject::OnPKOpponentChange},
    {kAll, {"RGuid"}, &IUnitObject::OnRGuidChange},
    {kAll, {"Force"}, &IUnitObject::OnForceChange},
    {kAll, {"TeamProtect"}, &IUnitObject::OnTeamProtectChange},
    {kAll, {"TeamID"}, &IUnitObject::OnTeamIDChange},
    {kAll, {"GuildProtect"}, &IUnitObject::OnGuildProtectChange},
    {kAll, {"GuildGuid"}, &IUnitObject::OnGuildGuidChange},
    {kAll, {"PKStatus"}, &IUnitObject::OnPKStatusChange},
    {kAll, {"SFCamp"}, &IUnitObject::OnChangeSFCamp},
    {kPlayers, {"Name"}, &IUnitObject::OnNameChange},
    {kPlayers, {"StudentName"}, &IUnitObject::OnStudentNameChange, kOnlyChanges},
    {kPlayers, {"MarriagePalyerName"}, &IUnitObject::OnMarryNameChange, kOnlyChanges},
    {kPlayers, {"ComradeTeamGuid"}, &IUnitObject::OnComradeTeamGuidChange, kOnlyChanges},
    {kPlayers, {"ForceState"}, &IUnitObject::OnForceStateChange, kOnlyChanges},
    {kPlayers, {"IsLinked"}, &IUnitObject::OnLinkStateChange, kOnlyChanges},
    {kPlayers,
     {"ChaseTargetRGuid", "BeChaseKillerRGuid", "IsInChaseMode"},
     &IUnitObject::OnInChaseChange,
     kOnlyChanges},
    {kPlayers, {"Banner"}, &IUnitObject::OnBannerChange, kOnlyChanges},
};

// What is bound when the first model is in place.
const Handler<GameSceneObj*> kModelHandlers[] = {
    {kAll, {"Dead"}, &IUnitObject::OnDeadChange, kOnlyChanges},
    {kAll, {"CantBeLtdLock"}, &IUnitObject::OnCantBeLtdLockChange, kOnlyChanges},
    {kPlayers, {"Hp"}, &IUnitObject::OnPlayerHPChanged},
    {kPlayers, {"MaxHp", "MaxHpAdd"}, &IUnitObject::OnOtherPlayerInfoChange, kOnlyChanges},
    {kPlayers, {"Mp"}, &IUnitObject::OnPlayerMPChanged},
    {kPlayers, {"MaxMp"}, &IUnitObject::OnOtherPlayerInfoChange, kOnlyChanges},
    {kPlayers, {"Level"}, &IUnitObject::OnOtherPlayerLevelChange},
    {kPlayers, {"Name"}, &IUnitObject::OnOtherPlayerInfoChange},
    {kPlayers, {"GuildName"}, &IUnitObject::OnChangeGuildName},
    {kPlayers, {"GuildPosition"}, &IUnitObject::OnChangeGuildPosition},
    {kPlayers, {"PKOpponent"}, &IUnitObject::OnPkOpponent},
    {kPlayers, {"LeaderID"}, &IUnitObject::OnLeaderChanged},
    {kPlayers, {"PKModel"}, &IUnitObject::OnPKModelChange},
    {kPlayers, {"DisplayRoleTitle"}, &IUnitObject::OnRoleTitleChange},
    {kPlayers,
     {"ComradeTeamMemberCount", "ComradeTitle", "ComradeTitleColor"},
     &IUnitObject::OnRoleTitleChange,
     kOnlyChanges},
    {kPlayers, {"IsMarriageMarch"}, &IUnitObject::OnIsMarriageMarch},
    {kPlayers, {"CarryObject"}, &IUnitObject::OnCarryObjChange},
    {kPlayers,
     {"TeamID", "GuildGuid", "PKStatus", "TeamProtect"},
     &IUnitObject::OnPKStatusChange,
     kOnlyChanges},
    {kPlayers, {"GuildProtect"}, &IUnitObject::OnPKStatusChange},
    {kPlayers, {"EvilValue"}, &IUnitObject::OnEvilValueChange},
    {kPlayers, {"AdventureBookDivision"}, &IUnitObject::OnAdventureBookChange},
    {kPlayers, {"WorldWarSquadType"}, &IUnitObject::WorldWarSquadTypeChange},
    {kPlayers, {"WorldWarSealTarget"}, &IUnitObject::WorldWarSealTargetChange},
    {kPlayers, {"WorldWarChargeTarget"}, &IUnitObject::WorldWarChargeTargetChange},
    {kPlayers, {"WorldWarMedicineCount", "WorldWarWoodCount"}, &IUnitObject::WorldWarMedicneCountChange},
    {kPlayers, {"WorldWarPKFlag"}, &IUnitObject::WorldFlagPkFlagChange},
    {kPlayers, {"JumpStep1Speed"}, &IUnitObject::OnJumpStep1Speed},
    {kPlayers, {"JumpStep1SpeedAdd"}, &IUnitObject::OnJumpStep1SpeedAdd},
    {kPlayers, {"JumpStep2Speed"}, &IUnitObject::OnJumpStep2Speed},
    {kPlayers, {"JumpStep2SpeedAdd"}, &IUnitObject::OnJumpStep2SpeedAdd},
    {kPlayers, {"JumpSpeed"}, &IUnitObject::OnJumpSpeed},
    {kPlayers, {"JumpSpeedAdd"}, &IUnitObject::OnJumpSpeedAdd},
    {kPlayers, {"RMForce"}, &IUnitObject::OnRMForceChange},
    {kPlayers, {"SnsActivity", "SnsActStep"}, &IUnitObject::OnSocialActionChange},
    {kPlayers, {"SnsActObj"}, &IUnitObject::OnSocialActionObjChange},
    {kPlayers, {"RealSex"}, &IUnitObject::OnRealSexChange},
    {kPlayers, {"MoveType"}, &IUnitObject::OnChangeMoveType},
};
// Kept apart from the table above because BindModelProperties binds it after the record callbacks
// and follows it with a fashion update.
const Handler<GameSceneObj*> kLookHandlers[] = {
    {kDressed, {"clothing"}, &IUnitObject::OnPutOnClothes, kOnlyChanges},
    {kDressed, {"jewelry"}, &IUnitObject::OnJewelry, kOnlyChanges},
    {kDressed, {"tailor"}, &IUnitObject::OnCutClothes, kOnlyChanges},
    {kDressed, {"WeaponClothing"}, &IUnitObject::OnWeaponClothing, kOnlyChanges},
    {kDressed, {"PartnerFashionID"}, &IUnitObject::OnPartnerFashion, kOnlyChanges},
};
// Bound last of the three scene object tables, after the fashion update.
const Handler<GameSceneObj*> kStateHandlers[] = {
    {kAll, {"CantMove"}, &IUnitObject::OnCantMove, kOnlyChanges},
    {kAll, {"CantMoveAdd"}, &IUnitObject::OnCantMoveAdd, kOnlyChanges},
    {kAll, {"CanBeMove"}, &IUnitObject::OnCanBeMove, kOnlyChanges},
    {kAll, {"CanBeMoveAdd"}, &IUnitObject::OnCanBeMoveAdd, kOnlyChanges},
    {kAll, {"Will"}, &IUnitObject::OnNpcWillChange},
    {kAll, {"WorldWarCamp"}, &IUnitObject::OnWorldWarCampChange},
};

// The groups overlap: a player passes all three tests, an NPC with the Fashion trait passes kAll
// and kDressed, and any other NPC passes kAll alone.
bool IsAmong(IUnitObject& unit, FollowerKind followers) {
  switch (followers) {
    case kAll:
      return true;
    case kPlayers:
      return unit.IsRoleOrPlayer();
    case kDressed:
      return unit.IsRoleOrPlayer() || unit.IsNpcWith(NpcTrait::Fashion);
  }
  // Reached only by a value outside the enum; such a row is bound for nobody.
  return false;
}

}  // namespace

// Can run again for a unit that already exists. The values at the top are read afresh each time,
// but handlers, look-at point and model load follow only when the resource differs from ModelId
// and is not empty.
void IUnitObject::CreateObject() {
  PATCHABLE(this);
  if (!mDataObject) return;
  ObjectID = mIdent.ToString();
  Job = mDataObject->QueryPropInt("Job");
  SetSelfVisible(true);
  ChangeResource = mDataObject->QueryPropInt64("TransfigurationModel") > 0;
  CanMoveHeight = GameTools::FloatParse(GameData::GetGameData("WalkStep"));
  if (IsRoleOrPlayer()) Sex = mDataObject->QueryPropInt("Sex");
  mRGuid = mDataObject->QueryPropInt64("RGuid");
  mIsDead = mDataObject->QueryPropInt("Dead") == 1;

  // These fields are set before any handler is registered, because base handlers may run during
  // registration and should find the present identity and state.
  const Nullable<std::string> resource = mDataObject->QueryPropString("Resource");
  if (resource == ModelId) return;
  // Stored before the test for empty, so losing the resource also clears the remembered id, and a
  // later return of the old resource counts as a change.
  ModelId = resource;
  SetIsArrow();
  if (resource.empty()) return;

  RegisterBaseHandlers();
  if (IsRoleOrPlayer()) {
    // An existing child of that name is reused; a new object is created only if there is no
    // transform or no such child.
    mLookAt = mTransform ? mTransform->FindChild("LookAtPoint") : nullptr;
    if (!mLookAt) mLookAt = &SceneObject::Create("LookAtPoint").GetTransform();
    SetLookAtPoint(mLookAt);
    mLookAt->SetParent(mTransform.Get(), false);
    MakeLookAtPoint();
  }
  LoadModel();
  SetWillInfo(mDataObject->QueryPropInt("WillRecoverTime"));
}

void IUnitObject::SetIsArrow() {
  PATCHABLE(this);
  if (ModelId == ResourcesDefine::mArrowFlag) mIsArrow = true;
}

// Goes into mPropChangeDicts through RegistPropChange, so these handlers are called by
// OnObjectPropertyChange with the property name.
void IUnitObject::RegisterBaseHandlers() {
  for (const auto& handler : kBaseHandlers) {
    if (!IsAmong(*this, handler.followers)) continue;
    for (const std::string& property : handler.properties)
      RegistPropChange(property, {this, handler.operation}, handler.atOnce);
  }
}

// Needs mDataObject to be set, since it is queried directly for the fashion test. The tables go to
// BindPropManager under mIdent, while the model and weapon properties at the end go to the unit's
// own lists.
void IUnitObject::BindModelProperties() {
  auto bind = [this](std::span<const Handler<GameSceneObj*>> handlers) {
    for (const auto& handler : handlers) {
      if (!IsAmong(*this, handler.followers)) continue;
      for (const std::string& property : handler.properties)
        BindPropManager::BindProp(mIdent, property, {this, handler.operation}, handler.atOnce,
                                  mDataObject.Get());
    }
  };
  bind(kModelHandlers);
  if (IsRoleOrPlayer()) RecordSystem::RegistRecordCallback(kFightBackRecord, this, mIdent.ToString());
  if (AsRole()) RecordSystem::RegistRecordCallback(kChargeRewardRecord, this, mIdent.ToString());
  bind(kLookHandlers);
  // The parts are put on only while no transfiguration is active and the job does not exceed
  // TempRoleJob.
  if (IsAmong(*this, kDressed) && mDataObject->QueryPropInt64("TransfigurationModel") == 0 &&
      Job <= GameDefine::TempRoleJob)
    UpdateFashionParts();
  bind(kStateHandlers);
  // Registered with false, so nothing runs now; OnModelChange and OnWeaponChange wait for the next
  // change.
  RegistPropChange("TransfigurationModel", {this, &IUnitObject::OnModelChange}, false);
  for (const char* property : {"WeaponID", "WeaponStar", "EnchantLevel"})
    RegistPropChange(property, {this, &IUnitObject::OnWeaponChange}, false);
}

// Mirrors the conditions and identity used in BindModelProperties. A record callback registered
// under a new condition there needs the same condition here.
void IUnitObject::EndRegistrations() {
  if (!IsCopy) UnBindProp();  // a copy goes by the identity of its source
  if (IsRoleOrPlayer()) RecordSystem::UnRegistRecordCallback(kFightBackRecord, this, mIdent.ToString());
  if (AsRole()) RecordSystem::UnRegistRecordCallback(kChargeRewardRecord, this, mIdent.ToString());
  for (LoadRequest* load : {&mModelLoad, &mBellLoad, &mSealLoad, &mPowerLoad}) load->Cancel();
}

void IUnitObject::RegistPropChange(const std::string& strPropName, const OnPropChange& onPropChange,
                                   bool first) {
  PATCHABLE(this, strPropName, onPropChange, first);
  std::vector<OnPropChange>& handlers = mPropChangeDicts[strPropName];
  // The handler is in the list before its first call, so it can already find or remove its own
  // registration.
  AddOnce(handlers, onPropChange);
  if (first) onPropChange(strPropName);
}

// Removes one matching handler. An unknown property or handler changes nothing, and a name whose
// list becomes empty is dropped from the map.
void IUnitObject::UnRegistPropChange(const std::string& strPropName, const OnPropChange& onPropChange) {
  PATCHABLE(this, strPropName, onPropChange);
  auto entry = mPropChangeDicts.find(strPropName);
  if (entry == mPropChangeDicts.end()) return;
  if (auto first = std::ranges::find(entry->second, onPropChange); first != entry->second.end())
    entry->second.erase(first);
  if (entry->second.empty()) mPropChangeDicts.erase(entry);
}

void IUnitObject::OnObjectPropertyChange(const std::string& propName) {
  PATCHABLE(this, propName);
  // A handler may add and remove others, or end the unit: the list is found anew for each.
  for (size_t i = 0;; ++i) {
    auto entry = mPropChangeDicts.find(propName);
    if (entry == mPropChangeDicts.end() || i >= entry->second.size()) return;
    // The handler is copied into the lambda, because the call may change the list and so destroy
    // or move the stored element. Handlers appended during the pass are reached too, as the size
    // is read again each round.
    Guarded([&, handler = entry->second[i]] { handler(propName); });
  }
}

void IUnitObject::BindProp(const std::string& propName, const BindCallBackDelelage& callBack,
                           bool firstCall) {
  PATCHABLE(this, propName, callBack, firstCall);
  BindPropManager::BindProp(this, propName, callBack, firstCall);
}

// Clears what BindPropManager holds for this identity; handlers in mPropChangeDicts are not
// touched.
void IUnitObject::UnBindProp() {
  PATCHABLE(this);
  BindPropManager::UnBindAllProp(mIdent);
}

// Rows nRow up to nRow + nRows - 1 are new: with nRow 3 and nRows 2, the order numbers in rows 3
// and 4 are read and their local sign data deleted. Other records stop after OnRecordChange.
void IUnitObject::on_record_add_row(const std::string& strRecordName, int nRow, int nRows) {
  PATCHABLE(this, strRecordName, nRow, nRows);
  constexpr int kOrderColumn = 1;
  OnRecordChange(strRecordName);
  if (strRecordName != kChargeRewardRecord || !mDataObject) return;
  for (int row = nRow; row < nRow + nRows; ++row)
    ChannelMgr::Instance->DeleteLocalSignDataForOrderNo(
        mDataObject->QueryRecordString(strRecordName, row, kOrderColumn));
}

void IUnitObject::on_record_remove_row(const std::string& strRecordName, int nRow) {
  PATCHABLE(this, strRecordName, nRow);
  OnRecordChange(strRecordName);
}

void IUnitObject::on_record_clear(const std::string& strRecordName) {
  PATCHABLE(this, strRecordName);
  OnRecordChange(strRecordName);
}

// Common end of the add, remove and clear callbacks. Without a HUDRole label, or for another
// record, nothing happens.
void IUnitObject::OnRecordChange(const std::string& record) {
  if (HUDRole* label = LabelOf<HUDRole>(*this); label && record == kFightBackRecord)
    label->UpdateGrayStatus();
}

// This callback and the three below leave the label alone; its gray status is refreshed when rows
// are added, removed or cleared.
void IUnitObject::on_record_table(int nRecordCount) {
  PATCHABLE(this, nRecordCount);
}
void IUnitObject::on_record_remove_row_before(const std::string& strRecordName, int nRow) {
  PATCHABLE(this, strRecordName, nRow);
}
void IUnitObject::on_record_grid(const std::string& strRecordName, int nCount) {
  PATCHABLE(this, strRecordName, nCount);
}
void IUnitObject::on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) {
  PATCHABLE(this, strRecordName, nRow, nCol);
}

}  // namespace game
