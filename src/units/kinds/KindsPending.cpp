/*
 * Defines the methods of UnitObjectManager and of the unit kinds, from NpcObject, PlayerObject and
 * RoleObject to the special NPCs and the local units. Nearly all of these bodies consist of the
 * single statement NOT_BUILT_YET(). The exceptions are the defaulted constructors and destructors
 * and, at the end, the accessors of RoleObject, which a macro makes from the list in
 * RoleObject.def.
 */
#include "actions/animator/InteractActionComponent.h"
#include "engine/core/NotBuiltYet.h"
#include "features/dungeons/treasure/TreasureData.h"
#include "resources/preload/PreloadJobInfo.h"
#include "skills/tables/ChangeRoleData.h"
#include "units/kinds/NpcObject.h"
#include "units/kinds/PlayerObject.h"
#include "units/kinds/RoleObject.h"
#include "units/kinds/local/LocalUnitObject.h"
#include "units/kinds/local/MapItemNpcObject.h"
#include "units/kinds/local/PatrolNpcObject.h"
#include "units/kinds/npcs/CarrierNpcObject.h"
#include "units/kinds/npcs/ControllerNpcObject.h"
#include "units/kinds/npcs/EventNpcObject.h"
#include "units/kinds/npcs/GatherNpcObject.h"
#include "units/kinds/npcs/ObstructNpc.h"
#include "units/kinds/npcs/OcclusionAttackingNpcObject.h"
#include "units/kinds/npcs/OcclusionNpcObject.h"
#include "units/kinds/npcs/PartnerNpcObject.h"
#include "units/kinds/npcs/TrajactoryNpcObject.h"
#include "units/kinds/npcs/TrapNpcObject.h"
#include "units/kinds/npcs/TriggerNpcObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/manager/client_npcs/ClientCreateNpcData.h"
#include "units/tables/FuncNpcOptionRows.h"

namespace game {

void UnitObjectManager::OnUpdate() {
  NOT_BUILT_YET();
}
void UnitObjectManager::OnFixedUpdate() {
  NOT_BUILT_YET();
}
void UnitObjectManager::ClearAllUnit() {
  NOT_BUILT_YET();
}
void UnitObjectManager::Unload() {
  NOT_BUILT_YET();
}
void UnitObjectManager::Quit() {
  NOT_BUILT_YET();
}
// Hands out the map itself, so a caller's changes reach the manager. An ordered_map runs through
// its entries in the order in which they were added, and adding or erasing during such a run can
// invalidate the iterators.
tsl::ordered_map<ObjID, Ref<IUnitObject>>& UnitObjectManager::UnitObjects() {
  // No return follows, here and in the other bodies that have a result. The macro therefore must
  // not come back: running off the end of such a function is undefined behaviour.
  NOT_BUILT_YET();
}
IUnitObject* UnitObjectManager::FindUnitObject(const ObjID&) const {
  NOT_BUILT_YET();
}
bool UnitObjectManager::GetBornedUnitObject(const ObjID&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::AddAddOrRemoveObjCall(const AddOrRemoveObj&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::RemoveAddOrRemoveObjCall(const AddOrRemoveObj&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::RegisterCallback(GameReceiver*) {
  NOT_BUILT_YET();
}
void UnitObjectManager::UnregisterCallback(GameReceiver*) {
  NOT_BUILT_YET();
}
void UnitObjectManager::on_add_object(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::on_remove_object(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::on_object_property_change(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::on_moving(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::on_all_dest(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::on_location(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::on_link_to(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::on_un_link(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::on_before_remove_object(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::on_object_property(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::on_add_more_object(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::on_remove_more_object(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::AddObj(const ObjID&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::RemoveObj(const ObjID&) {
  NOT_BUILT_YET();
}
IUnitObject* UnitObjectManager::CreateLocalNpcUnit(int, int64_t, const std::string&, const Vector3&) {
  NOT_BUILT_YET();
}
bool UnitObjectManager::DestroyNpcUnit(IUnitObject*) {
  NOT_BUILT_YET();
}
IUnitObject* UnitObjectManager::CopyANpcAndMoveHide(IUnitObject*, const Vector3&) {
  NOT_BUILT_YET();
}
IUnitObject* UnitObjectManager::FindUnitObjectByIdent(const ObjID&) const {
  NOT_BUILT_YET();
}
IUnitObject* UnitObjectManager::FindUnitObjectByConfigId(int64_t) const {
  NOT_BUILT_YET();
}
// An optional list, so the type keeps no value and an empty list apart; test it before going
// through the units.
std::optional<UnitObjectManager::Units> UnitObjectManager::FindUnitObjectsByConfigId(int64_t) const {
  NOT_BUILT_YET();
}
IUnitObject* UnitObjectManager::FindUnitObjectByName(const std::string&) const {
  NOT_BUILT_YET();
}
IUnitObject* UnitObjectManager::FindUnitObjectByRGuid(int64_t) const {
  NOT_BUILT_YET();
}
// The bool is the result proper, and the position goes out through the reference. Read it only
// when the answer is true.
bool UnitObjectManager::FindUnitObjectPositionByRGuid(int64_t, Vector3&) const {
  NOT_BUILT_YET();
}
IUnitObject* UnitObjectManager::FindNearestUnitObject() const {
  NOT_BUILT_YET();
}
IUnitObject* UnitObjectManager::FindNearestUnitObjectByConfigId(int64_t) const {
  NOT_BUILT_YET();
}
IUnitObject* UnitObjectManager::Find15PVPNearestUnitObjectByident() const {
  NOT_BUILT_YET();
}
IUnitObject* UnitObjectManager::FindLiveCollectNpc(uint32_t) const {
  NOT_BUILT_YET();
}
IUnitObject* UnitObjectManager::FindBossUnit() const {
  NOT_BUILT_YET();
}
// Returned by value, so the caller has a list of his own that later changes in the manager do not
// touch.
UnitObjectManager::Units UnitObjectManager::FindKillBossUnit() const {
  NOT_BUILT_YET();
}
UnitObjectManager::Units UnitObjectManager::FindGuildPartyUnit() const {
  NOT_BUILT_YET();
}
UnitObjectManager::Units UnitObjectManager::GetAllLingdangNpcs() const {
  NOT_BUILT_YET();
}
// A pointer to a list, unlike the searches above that return one by value; test it for null before
// use.
UnitObjectManager::Units* UnitObjectManager::FindMarrySpeakUnitObject() {
  NOT_BUILT_YET();
}
bool UnitObjectManager::CheckGuildEnemyInAround(IUnitObject&, float) const {
  NOT_BUILT_YET();
}
bool UnitObjectManager::CheckWatchHasNormalNpc() const {
  NOT_BUILT_YET();
}
void UnitObjectManager::RemoveAUnitByIdent(const ObjID&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::RemoveTeamPlayerStatus(int64_t) {
  NOT_BUILT_YET();
}
void UnitObjectManager::SetRoleWorldWarCampChange() {
  NOT_BUILT_YET();
}
void UnitObjectManager::StealthPKModelChange() {
  NOT_BUILT_YET();
}
void UnitObjectManager::SetHudType(HUD&, HUDManager::HUDType, bool) {
  NOT_BUILT_YET();
}
void UnitObjectManager::SetGuildHostileHud() {
  NOT_BUILT_YET();
}
void UnitObjectManager::ChangePlayerPartnerHud(const ObjID&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::UpdateTaskStatus() {
  NOT_BUILT_YET();
}
void UnitObjectManager::UpdateOneNpcTaskStatus(IUnitObject*) {
  NOT_BUILT_YET();
}
float UnitObjectManager::RolePX() const {
  NOT_BUILT_YET();
}
float UnitObjectManager::RolePZ() const {
  NOT_BUILT_YET();
}
float UnitObjectManager::RoleRY() const {
  NOT_BUILT_YET();
}
int UnitObjectManager::RoleMiniPositionX() const {
  NOT_BUILT_YET();
}
int UnitObjectManager::RoleMiniPositionZ() const {
  NOT_BUILT_YET();
}
bool UnitObjectManager::GetAutoFight() const {
  NOT_BUILT_YET();
}
void UnitObjectManager::SetAutoFight(bool) {
  NOT_BUILT_YET();
}
bool UnitObjectManager::GetGathering() const {
  NOT_BUILT_YET();
}
void UnitObjectManager::SetGathering(bool) {
  NOT_BUILT_YET();
}
int UnitObjectManager::GetClientGathering() const {
  NOT_BUILT_YET();
}
void UnitObjectManager::SetClientGathering(int) {
  NOT_BUILT_YET();
}
void UnitObjectManager::PlayerAttack2Idle() {
  NOT_BUILT_YET();
}
void UnitObjectManager::WorldCutting(bool) {
  NOT_BUILT_YET();
}
// The list itself and not a copy, so it can be changed from outside without AddCanEnterChapter.
std::vector<int64_t>& UnitObjectManager::QuestCanEnterChapter() {
  NOT_BUILT_YET();
}
void UnitObjectManager::AddCanEnterChapter(int64_t) {
  NOT_BUILT_YET();
}
void UnitObjectManager::ClearCanEnterChapter() {
  NOT_BUILT_YET();
}
void UnitObjectManager::Clear() {
  NOT_BUILT_YET();
}
void UnitObjectManager::SetisMissionFinish(bool) {
  NOT_BUILT_YET();
}
bool UnitObjectManager::GetisMissionFinish() {
  NOT_BUILT_YET();
}
void UnitObjectManager::UpdateFrameObject() {
  NOT_BUILT_YET();
}
void UnitObjectManager::GetUnitObjectInfomation() {
  NOT_BUILT_YET();
}
SyncObjectType UnitObjectManager::GetUnitObjectType(IUnitObject&) const {
  NOT_BUILT_YET();
}
// Returns a reference, as the other searches by shape do, so the list has to outlive the call. The
// type does not promise a fresh list each time: copy the result if it must survive another search.
UnitObjectManager::Units& UnitObjectManager::GetEnemysInSector(IUnitObject*, const Vector3&, const Vector3&,
                                                               float, float, bool) {
  NOT_BUILT_YET();
}
// Two floats and then two bools stand side by side. They convert into one another without an
// error, so the compiler does not notice when they are swapped.
UnitObjectManager::Units& UnitObjectManager::GetEnemysInCircle(IUnitObject*, const Vector3&, const Vector3&,
                                                               float, float, bool, bool) {
  NOT_BUILT_YET();
}
UnitObjectManager::Units& UnitObjectManager::GetEnemysInCircleContrainsEventNpc(IUnitObject*, const Vector3&,
                                                                                const Vector3&, float, float,
                                                                                bool) {
  NOT_BUILT_YET();
}
// Takes three floats where the circle and the sector take two. A call changed from one shape to
// another needs its numbers checked one by one.
UnitObjectManager::Units& UnitObjectManager::GetEnemysInRing(IUnitObject*, const Vector3&, const Vector3&,
                                                             float, float, float, bool) {
  NOT_BUILT_YET();
}
UnitObjectManager::Units& UnitObjectManager::GetEnemysInBall(IUnitObject*, const Vector3&, const Vector3&,
                                                             float, float, bool) {
  NOT_BUILT_YET();
}
UnitObjectManager::Units& UnitObjectManager::GetEnemysInRect(IUnitObject&, const Vector3&, float, float,
                                                             bool) {
  NOT_BUILT_YET();
}
UnitObjectManager::Units& UnitObjectManager::GetEnemysInRectContrainsEventNpc(IUnitObject&, Transform&,
                                                                              const Vector3&, float, float,
                                                                              bool) {
  NOT_BUILT_YET();
}
UnitObjectManager::Units& UnitObjectManager::GetTaskEnemysInCircle(IUnitObject*, const Vector3&,
                                                                   const Vector3&, float, float) {
  NOT_BUILT_YET();
}
bool UnitObjectManager::IsTaskEnemy(int64_t) const {
  NOT_BUILT_YET();
}
bool UnitObjectManager::HasQuestEnemy() {
  NOT_BUILT_YET();
}
IUnitObject* UnitObjectManager::GetEnemysNearestRoleByDistance(IUnitObject*, float) {
  NOT_BUILT_YET();
}
void UnitObjectManager::GetRoleHitTarget(const Units&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::SetRoleBeAttackLock(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::CheckRoleHpDead(IUnitObject*, int) {
  NOT_BUILT_YET();
}
bool UnitObjectManager::ExclusiveCanBeAttack(RoleObject*, IUnitObject*) const {
  NOT_BUILT_YET();
}
int UnitObjectManager::GetEneymySortWeight(IUnitObject&) const {
  NOT_BUILT_YET();
}
bool UnitObjectManager::InRect(Transform&, const Vector3&, float, float) const {
  NOT_BUILT_YET();
}
bool UnitObjectManager::InSector(Transform&, Transform&, float, float) const {
  NOT_BUILT_YET();
}
bool UnitObjectManager::IsInView(const Vector3&) const {
  NOT_BUILT_YET();
}
bool UnitObjectManager::IsTeam(IUnitObject*, IUnitObject*) {
  NOT_BUILT_YET();
}
bool UnitObjectManager::CheckCanAttack(IUnitObject*, IUnitObject*) {
  NOT_BUILT_YET();
}
// Takes references, so the caller must have both units in hand. The checks that take pointers,
// such as IsTeam and CheckCanAttack, can be called with null.
bool UnitObjectManager::CheckRoleIsCarrier(IUnitObject&, IUnitObject&) const {
  NOT_BUILT_YET();
}
bool UnitObjectManager::CheckEnemyConvoyLord(IUnitObject&, IUnitObject&) const {
  NOT_BUILT_YET();
}
bool UnitObjectManager::CheckStealthPKStatus(IUnitObject*, IUnitObject*) const {
  NOT_BUILT_YET();
}
ConvoyTestType UnitObjectManager::CheckConvoyLordEnemyNpc(IUnitObject&, IUnitObject&) const {
  NOT_BUILT_YET();
}
ConvoyTestType UnitObjectManager::CheckConvoyLock(IUnitObject&, IUnitObject&) const {
  NOT_BUILT_YET();
}
bool UnitObjectManager::IsFightBack(GameSceneObj*, GameSceneObj*) const {
  NOT_BUILT_YET();
}
bool UnitObjectManager::IsTeamProtect(IUnitObject&, IUnitObject&) const {
  NOT_BUILT_YET();
}
bool UnitObjectManager::IsGuildProtect(IUnitObject&, IUnitObject&) const {
  NOT_BUILT_YET();
}
bool UnitObjectManager::CheckIsEnemyGuild(IUnitObject*, IUnitObject*, bool) {
  NOT_BUILT_YET();
}
bool UnitObjectManager::CheckIsToKillGuild(IUnitObject*, IUnitObject*) {
  NOT_BUILT_YET();
}
bool UnitObjectManager::CheckIsSameGuild(IUnitObject&, IUnitObject&) const {
  NOT_BUILT_YET();
}
bool UnitObjectManager::CheckNorthArea(IUnitObject*, IUnitObject*) const {
  NOT_BUILT_YET();
}
void UnitObjectManager::GetFightSceneData() {
  NOT_BUILT_YET();
}
bool UnitObjectManager::CurSceneStatus(int) {
  NOT_BUILT_YET();
}
void UnitObjectManager::OnUnitObjectAction(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::OnCPVEUnitObjectAction(const VarList&, int, int, int64_t, int) {
  NOT_BUILT_YET();
}
void UnitObjectManager::OnUnitSkillSuccess(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::SKILLSTAGE_BEGIN(const VarList&, int, int64_t, int) {
  NOT_BUILT_YET();
}
void UnitObjectManager::SkillStageHit(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::PlaySkillSuccess(const VarList&) {
  NOT_BUILT_YET();
}
// The three versions differ in what follows the third argument: one target with a point, a list of
// points, or a list of targets.
void UnitObjectManager::PlaySkillEffect(int64_t, int64_t, const ObjID&, const ObjID&, const Vector3&,
                                        int64_t) {
  NOT_BUILT_YET();
}
void UnitObjectManager::PlaySkillEffect(int64_t, int64_t, const ObjID&, const std::vector<Vector3>&,
                                        int64_t) {
  NOT_BUILT_YET();
}
// An empty pair of braces for the list fits the version with points just as well and does not
// compile; name the vector's type in such a call.
void UnitObjectManager::PlaySkillEffect(int64_t, int64_t, const ObjID&, const std::vector<ObjID>&, int64_t) {
  NOT_BUILT_YET();
}
void UnitObjectManager::SetPartnerSkillView(IUnitObject*, int64_t) {
  NOT_BUILT_YET();
}
void UnitObjectManager::SKILLSTAGE_EFFECT(const VarList&, int64_t) {
  NOT_BUILT_YET();
}
void UnitObjectManager::NPCWarning(int64_t, const ObjID&, float, int, const VarList&) {
  NOT_BUILT_YET();
}
// Chosen by the number of arguments: with three it is this one, with a fourth the type of that
// argument decides between a point and a list of targets.
void UnitObjectManager::PlaySkillWarning(IUnitObject*, int64_t, float) {
  NOT_BUILT_YET();
}
void UnitObjectManager::PlaySkillWarning(IUnitObject*, int64_t, float, const Vector3&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::PlaySkillWarning(IUnitObject*, int64_t, float, const std::vector<ObjID>&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::PlaySkillPathWarning(IUnitObject*, int64_t, float, const Vector3&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::OnEffectCreate(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::OnServerDBM(int64_t, const std::string&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::ServerDBM(int64_t) {
  NOT_BUILT_YET();
}
void UnitObjectManager::OnCancelSkill(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::OnSyncIK(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::OnPlayerPlayAction(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::OnStopSocialAction(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::OnUnitObjectSituDead(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::OnForcePlayDieAction(const ObjID&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::OnChangeResource(const VarList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::EffectComplete(SceneObject*) {
  NOT_BUILT_YET();
}
void UnitObjectManager::SetShowPlayer(bool) {
  NOT_BUILT_YET();
}
bool UnitObjectManager::GetShowPlayer() const {
  NOT_BUILT_YET();
}
void UnitObjectManager::SetShowUnit(bool) {
  NOT_BUILT_YET();
}
bool UnitObjectManager::GetShowUnit() const {
  NOT_BUILT_YET();
}
void UnitObjectManager::CheckAddObjIsEmptyRes(IUnitObject&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::FreshUnitEmptyRes() {
  NOT_BUILT_YET();
}
void UnitObjectManager::SetRemoveWorldNpc(IUnitObject&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::LoadModelComplete(const Own<Object>&, const Value&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::DestroyWorldNPC(const ValueList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::SetNpcModelAlpha(float, const ValueList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::ChangeCharacterOutline(const Value&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::SetMarryParade(const ObjID&) {
  NOT_BUILT_YET();
}
ObjID UnitObjectManager::GetMarryParade() const {
  NOT_BUILT_YET();
}
int UnitObjectManager::GetOtherPartnerCount() const {
  NOT_BUILT_YET();
}
void UnitObjectManager::BossCameraShowPlayerAndRole(bool) {
  NOT_BUILT_YET();
}
void UnitObjectManager::ShowAndHideNpcByQuest() {
  NOT_BUILT_YET();
}
void UnitObjectManager::OnTimerNpcQuit(const ValueList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::OnTimerNpcHide(const ValueList&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::CheckNpcDontQuitHide(const std::string&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::HideAllSpeakAndEmoji() {
  NOT_BUILT_YET();
}
void UnitObjectManager::ShowAndHideNpcBubble(int64_t, const std::string&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::HideAllNpcBubble() {
  NOT_BUILT_YET();
}
void UnitObjectManager::HideNpcBubbel(int64_t) {
  NOT_BUILT_YET();
}
void UnitObjectManager::EventNpcEffectState(IUnitObject*, bool) {
  NOT_BUILT_YET();
}
void UnitObjectManager::OnLoadEnableCollectEffect(const Own<Object>&, const Value&) {
  NOT_BUILT_YET();
}
void UnitObjectManager::CheckCanGather(IUnitObject*) {
  NOT_BUILT_YET();
}
void UnitObjectManager::CheckAllViewNpcCanGather() {
  NOT_BUILT_YET();
}
void UnitObjectManager::FindCarryUnitObject() {
  NOT_BUILT_YET();
}
void UnitObjectManager::FindEventNpcEvent(bool, IUnitObject*) {
  NOT_BUILT_YET();
}
void UnitObjectManager::SendNullEventDataEvent(const std::string&) {
  NOT_BUILT_YET();
}
bool UnitObjectManager::CheckDistance(float, float, float) const {
  NOT_BUILT_YET();
}
bool UnitObjectManager::CheckCanTalkNpc(IUnitObject&) {
  NOT_BUILT_YET();
}
bool UnitObjectManager::HandNpcCheck(IUnitObject&) const {
  NOT_BUILT_YET();
}
bool UnitObjectManager::EventNpcCheck(IUnitObject*) {
  NOT_BUILT_YET();
}
bool UnitObjectManager::FindFireNpc(IUnitObject&) const {
  NOT_BUILT_YET();
}
void UnitObjectManager::CheckBigWorldEventNpc() {
  NOT_BUILT_YET();
}
void UnitObjectManager::CheckKillLordDoor() {
  NOT_BUILT_YET();
}
bool UnitObjectManager::GetReceiveTask(const std::vector<int64_t>&, int64_t) const {
  NOT_BUILT_YET();
}
bool UnitObjectManager::CheckKillLoadRec(int64_t) const {
  NOT_BUILT_YET();
}
void UnitObjectManager::Check15V15GatherNpc() {
  NOT_BUILT_YET();
}
float UnitObjectManager::GetZadezevarGatherDis() {
  NOT_BUILT_YET();
}
void UnitObjectManager::FindGatherNpcEvent() {
  NOT_BUILT_YET();
}
void UnitObjectManager::FindVantorBattleGather() {
  NOT_BUILT_YET();
}
void UnitObjectManager::FindVantorBattleCarrier() {
  NOT_BUILT_YET();
}
void UnitObjectManager::AdventureGroupSceneEntry() {
  NOT_BUILT_YET();
}
void UnitObjectManager::AdventureWorldSceneEntry() {
  NOT_BUILT_YET();
}
IUnitObject* UnitObjectManager::FindNearestAdventureGroupUnitObject() const {
  NOT_BUILT_YET();
}
IUnitObject* UnitObjectManager::FindAdventureWorldUnitObject() const {
  NOT_BUILT_YET();
}
void UnitObjectManager::CheckLingDangNpc() {
  NOT_BUILT_YET();
}
// Defaulted here and not inside the class, so members are made and destroyed where the headers
// included above are known. A member that owns a type which the class header only declares needs
// that.
NpcObject::NpcObject() = default;
NpcObject::~NpcObject() = default;
void NpcObject::CreateObject() {
  NOT_BUILT_YET();
}
void NpcObject::InstantiateComplete(SceneObject*) {
  NOT_BUILT_YET();
}
void NpcObject::DestroyObject() {
  NOT_BUILT_YET();
}
void NpcObject::ShowModel(bool) {
  NOT_BUILT_YET();
}
void NpcObject::SetInvisible(bool) {
  NOT_BUILT_YET();
}
void NpcObject::SetRotateLerpData(const std::string&) {
  NOT_BUILT_YET();
}
void NpcObject::CheckNpcBorn() {
  NOT_BUILT_YET();
}
void NpcObject::SetArenaNpcBornAnimator(SceneObject&) {
  NOT_BUILT_YET();
}
void NpcObject::SetCircleShadowEffect() {
  NOT_BUILT_YET();
}
void NpcObject::OnCircleShadowComplete(const Own<Object>&, const Value&) {
  NOT_BUILT_YET();
}
void NpcObject::SetShadowCirleStatus(int) {
  NOT_BUILT_YET();
}
void NpcObject::AddHud(const std::string&, int, int) {
  NOT_BUILT_YET();
}
void NpcObject::AddNormalHud(const std::string&, int, int, HUDType) {
  NOT_BUILT_YET();
}
void NpcObject::AddPlayerHud(const std::string&, int, int, HUDType) {
  NOT_BUILT_YET();
}
void NpcObject::AddNpcHud(const std::string&, int) {
  NOT_BUILT_YET();
}
void NpcObject::AddGuildWorldWarNpcHud(const std::string&, int64_t, const std::string&) {
  NOT_BUILT_YET();
}
void NpcObject::FreeHUD() {
  NOT_BUILT_YET();
}
void NpcObject::UpdateName() {
  NOT_BUILT_YET();
}
void NpcObject::UpdateTaskInfo(const std::string&) {
  NOT_BUILT_YET();
}
void NpcObject::OnHpColorChange(const std::string&) {
  NOT_BUILT_YET();
}
void NpcObject::OnExclusiveNameChange(const std::string&) {
  NOT_BUILT_YET();
}
void NpcObject::OnNpcInChallenge(GameSceneObj*) {
  NOT_BUILT_YET();
}
void NpcObject::OnNpcStateChange(GameSceneObj*) {
  NOT_BUILT_YET();
}
void NpcObject::OnSummonStateChanged(GameSceneObj*) {
  NOT_BUILT_YET();
}
void NpcObject::OnGuildWorldWarPropChange(GameSceneObj*) {
  NOT_BUILT_YET();
}
void NpcObject::OnWarCampValueChange(GameSceneObj*) {
  NOT_BUILT_YET();
}
void NpcObject::OnUpdate() {
  NOT_BUILT_YET();
}
void NpcObject::CheckNpcState() {
  NOT_BUILT_YET();
}
void NpcObject::CancelOldGrid() {
  NOT_BUILT_YET();
}
void NpcObject::BossLineConter() {
  NOT_BUILT_YET();
}
void NpcObject::isChangeModel(const Value&) {
  NOT_BUILT_YET();
}
// Has the parameters of IUnitObject's OnLocation with a target. Declaring it in NpcObject hides
// the version without parameters from calls on an NpcObject, unless the class brings it back with
// a using-declaration.
void NpcObject::OnLocation(Vector3, float) {
  NOT_BUILT_YET();
}
void NpcObject::MoveState(bool) {
  NOT_BUILT_YET();
}
void NpcObject::DelayStand() {
  NOT_BUILT_YET();
}
// WalkTo calls this after it has set TargetDest and before the NPC turns and moves.
void NpcObject::CancelInvokeDelay() {
  NOT_BUILT_YET();
}
void NpcObject::PlayAction(const std::string&) {
  NOT_BUILT_YET();
}
void NpcObject::ForcePlayAction(const std::string&) {
  NOT_BUILT_YET();
}
void NpcObject::OnChangeShowingState(const std::string&) {
  NOT_BUILT_YET();
}
void NpcObject::OnChangeDamagePlayer(const std::string&) {
  NOT_BUILT_YET();
}
void NpcObject::OnBuffEffectState(const std::string&) {
  NOT_BUILT_YET();
}
void NpcObject::OnConvoyWERideRatioChange(const std::string&) {
  NOT_BUILT_YET();
}
void NpcObject::OnNpcTypeChange(const std::string&) {
  NOT_BUILT_YET();
}
void NpcObject::OnRoleHideChange(const std::string&) {
  NOT_BUILT_YET();
}
void NpcObject::OnHelpSkillCDBegin(GameSceneObj*) {
  NOT_BUILT_YET();
}
void NpcObject::OnShowingState(GameSceneObj*) {
  NOT_BUILT_YET();
}
void NpcObject::OnCurStateChange(GameSceneObj*) {
  NOT_BUILT_YET();
}
void NpcObject::OnNpcHpChange(GameSceneObj*) {
  NOT_BUILT_YET();
}
void NpcObject::OnNpcHideChange(GameSceneObj*) {
  NOT_BUILT_YET();
}
void NpcObject::PartnerHurtBeLockTarget(GameSceneObj*) {
  NOT_BUILT_YET();
}
float NpcObject::OnTowerHpChange() {
  NOT_BUILT_YET();
}
void NpcObject::OnGuildWorldWarModelChange(GameSceneObj*) {
  NOT_BUILT_YET();
}
void NpcObject::OnNpcSealPointsChange(GameSceneObj*) {
  NOT_BUILT_YET();
}
void NpcObject::OnChargePointChange(GameSceneObj*) {
  NOT_BUILT_YET();
}
void NpcObject::WorldChargeStatus(GameSceneObj*) {
  NOT_BUILT_YET();
}
void NpcObject::GetSealGameData() {
  NOT_BUILT_YET();
}
void NpcObject::LoadEffectCallBack(SceneObject*) {
  NOT_BUILT_YET();
}
void NpcObject::ClearSealEffect() {
  NOT_BUILT_YET();
}
void NpcObject::on_record_table(int) {
  NOT_BUILT_YET();
}
void NpcObject::on_record_add_row(const std::string&, int, int) {
  NOT_BUILT_YET();
}
void NpcObject::on_record_remove_row(const std::string&, int) {
  NOT_BUILT_YET();
}
void NpcObject::on_record_remove_row_before(const std::string&, int) {
  NOT_BUILT_YET();
}
void NpcObject::on_record_grid(const std::string&, int) {
  NOT_BUILT_YET();
}
void NpcObject::on_record_single_grid(const std::string&, int, int) {
  NOT_BUILT_YET();
}
void NpcObject::on_record_clear(const std::string&) {
  NOT_BUILT_YET();
}
void NpcObject::WorldOperateNumberChangeRec(const std::string&) {
  NOT_BUILT_YET();
}
void NpcObject::EventNpcRecChange(const std::string&) {
  NOT_BUILT_YET();
}
SceneObject* NpcObject::TargetEffect() const {
  NOT_BUILT_YET();
}
Vector3 NpcObject::TargetOffset() const {
  NOT_BUILT_YET();
}
bool NpcObject::TargetEffectShow() const {
  NOT_BUILT_YET();
}
void NpcObject::SetTargetEffectShow(bool) {
  NOT_BUILT_YET();
}
void NpcObject::SetTargetEffect() {
  NOT_BUILT_YET();
}
void NpcObject::TargetEffectLoadOver(const Own<Object>&, const Value&) {
  NOT_BUILT_YET();
}
void NpcObject::InitTargetEffect(SceneObject*, NpcItem*) {
  NOT_BUILT_YET();
}
void NpcObject::SetLockEffectStatus(ClientConstDefine::LOCKEFFECTTYPE) {
  NOT_BUILT_YET();
}
void NpcObject::OnLockTarget(const Value&) {
  NOT_BUILT_YET();
}
void NpcObject::SetAlertEffect(bool) {
  NOT_BUILT_YET();
}
void NpcObject::AlertEffectLoadOver(const Own<Object>&, const Value&) {
  NOT_BUILT_YET();
}
void NpcObject::OnTaskChanged(const Value&) {
  NOT_BUILT_YET();
}
void NpcObject::OnCheckTeamEntryValidated(const Value&) {
  NOT_BUILT_YET();
}
void NpcObject::CheckNpcVisible() {
  NOT_BUILT_YET();
}
void NpcObject::CheckTaskVisible() {
  NOT_BUILT_YET();
}
void NpcObject::SetNoQuestChapterDoorVisible(const std::vector<int64_t>&) {
  NOT_BUILT_YET();
}
void NpcObject::CheckMultNpcVisible() {
  NOT_BUILT_YET();
}
void NpcObject::CheckTeamTaskVisible() {
  NOT_BUILT_YET();
}
void NpcObject::StarCheckRangeTalk() {
  NOT_BUILT_YET();
}
void NpcObject::UpdateRangeTalk() {
  NOT_BUILT_YET();
}
void NpcObject::StartShowTextAndAction() {
  NOT_BUILT_YET();
}
void NpcObject::TalkActionOver(const ValueList&) {
  NOT_BUILT_YET();
}
void NpcObject::SetTalkIdleState(bool) {
  NOT_BUILT_YET();
}
void NpcObject::TalkFontDetection(const Value&) {
  NOT_BUILT_YET();
}
// Takes the parts by a reference that can be changed and also returns parts by value. The two are
// separate objects, so a change to the result does not reach the argument.
NpcObject::Parts NpcObject::UpdateOwnerJewlryParts(Parts&) {
  NOT_BUILT_YET();
}
void NpcObject::LoadOwnerJewelry() {
  NOT_BUILT_YET();
}
void NpcObject::OnLoadOwnerJewelryComplete(const Own<Object>&, const Value&) {
  NOT_BUILT_YET();
}
void NpcObject::UpdateOwnerFashionParts() {
  NOT_BUILT_YET();
}
void NpcObject::LoadOwnerFashionColor() {
  NOT_BUILT_YET();
}
void NpcObject::OnLoadOwnerFashionColor(const Own<Object>&, const Value&) {
  NOT_BUILT_YET();
}
void PlayerObject::CreateObject() {
  NOT_BUILT_YET();
}
void PlayerObject::InstantiateComplete(SceneObject*) {
  NOT_BUILT_YET();
}
void PlayerObject::OnUpdate() {
  NOT_BUILT_YET();
}
void PlayerObject::DestroyObject() {
  NOT_BUILT_YET();
}
void PlayerObject::CancelOldGrid() {
  NOT_BUILT_YET();
}
void PlayerObject::OnFightStateChange(const std::string&) {
  NOT_BUILT_YET();
}
// Takes the scene object, while the method of the same name in NpcObject takes a property name.
// The two cannot be registered as the same kind of callback.
void PlayerObject::OnRoleHideChange(GameSceneObj*) {
  NOT_BUILT_YET();
}
void PlayerObject::OnSitDownChange(GameSceneObj*) {
  NOT_BUILT_YET();
}
void PlayerObject::SetInvisible(bool) {
  NOT_BUILT_YET();
}
SceneObject* PlayerObject::TargetEffect() const {
  NOT_BUILT_YET();
}
Vector3 PlayerObject::TargetOffset() const {
  NOT_BUILT_YET();
}
void PlayerObject::SetTargetEffect() {
  NOT_BUILT_YET();
}
void PlayerObject::TargetEffectLoadOver(const Own<Object>&, const Value&) {
  NOT_BUILT_YET();
}
void PlayerObject::InitTargetEffect(SceneObject&) {
  NOT_BUILT_YET();
}
void PlayerObject::SetLockEffectStatus(ClientConstDefine::LOCKEFFECTTYPE) {
  NOT_BUILT_YET();
}
void PlayerObject::OnLockTarget(const Value&) {
  NOT_BUILT_YET();
}
void PlayerObject::HideEffect(const Value&) {
  NOT_BUILT_YET();
}
void PlayerObject::SetCircleShadowEffect() {
  NOT_BUILT_YET();
}
void PlayerObject::OnCircleShadowComplete(const Own<Object>&, const Value&) {
  NOT_BUILT_YET();
}
void PlayerObject::UpdateShadowCircleScale() {
  NOT_BUILT_YET();
}
void PlayerObject::SetShadowCirleStatus(int) {
  NOT_BUILT_YET();
}
void PlayerObject::SetCircleShadowVisible(bool) {
  NOT_BUILT_YET();
}
void PlayerObject::SetEmptyRes(bool) {
  NOT_BUILT_YET();
}
void PlayerObject::OnEmptyResChange() {
  NOT_BUILT_YET();
}
void PlayerObject::CheckEmptyRes() {
  NOT_BUILT_YET();
}
void PlayerObject::LoadEmptyResModel() {
  NOT_BUILT_YET();
}
void PlayerObject::LoadEmptyResModelComplete(const Own<Object>&, const Value&) {
  NOT_BUILT_YET();
}
void PlayerObject::InstantiateEmptyComplete(SceneObject*) {
  NOT_BUILT_YET();
}
void PlayerObject::MoveState(bool) {
  NOT_BUILT_YET();
}
void PlayerObject::DelayStand() {
  NOT_BUILT_YET();
}
// WalkTo calls this only when the player really sets out to run: a step below the least distance
// or a walk during a strike returns before it.
void PlayerObject::CancelInvokeDelay() {
  NOT_BUILT_YET();
}
void PlayerObject::OnHandstandChange(const std::string&) {
  NOT_BUILT_YET();
}
void PlayerObject::AddHud(const std::string&, int, int) {
  NOT_BUILT_YET();
}
void PlayerObject::FreeHUD() {
  NOT_BUILT_YET();
}
void PlayerObject::SetChaseHud() {
  NOT_BUILT_YET();
}
void PlayerObject::SetPkHud() {
  NOT_BUILT_YET();
}
void PlayerObject::SetVantorBattleHud() {
  NOT_BUILT_YET();
}
void PlayerObject::SetPVPHud() {
  NOT_BUILT_YET();
}
void PlayerObject::SetTeamPVPHud() {
  NOT_BUILT_YET();
}
void PlayerObject::SetTeamCompetitionHud() {
  NOT_BUILT_YET();
}
void PlayerObject::SetNinJaMultiHud() {
  NOT_BUILT_YET();
}
void PlayerObject::SetStealthHud() {
  NOT_BUILT_YET();
}
void PlayerObject::OnChangeSFCamp(const std::string&) {
  NOT_BUILT_YET();
}
void PlayerObject::OnUpdateGuildHostile(GameSceneObj*) {
  NOT_BUILT_YET();
}
void RoleObject::CreateObject() {
  NOT_BUILT_YET();
}
void RoleObject::InstantiateComplete(SceneObject*) {
  NOT_BUILT_YET();
}
void RoleObject::DestroyObject() {
  NOT_BUILT_YET();
}
void RoleObject::ShowModel(bool) {
  NOT_BUILT_YET();
}
void RoleObject::AddHud(const std::string&, int, int) {
  NOT_BUILT_YET();
}
void RoleObject::FreeHUD() {
  NOT_BUILT_YET();
}
void RoleObject::SetRotateLerpData(const std::string&) {
  NOT_BUILT_YET();
}
void RoleObject::SetAtkUpTimeData(const std::string&) {
  NOT_BUILT_YET();
}
void RoleObject::CheckColorGray() {
  NOT_BUILT_YET();
}
void RoleObject::CreateAirWallCollider() {
  NOT_BUILT_YET();
}
void RoleObject::LoadModelComplete(const Own<Object>&, const Value&) {
  NOT_BUILT_YET();
}
void RoleObject::EnableAirWalkRoleCollision(bool) {
  NOT_BUILT_YET();
}
void RoleObject::SetCircleShadow() {
  NOT_BUILT_YET();
}
void RoleObject::OnCircleShadowComplete(const Own<Object>&, const Value&) {
  NOT_BUILT_YET();
}
void RoleObject::UpdateShadowCircleScale() {
  NOT_BUILT_YET();
}
void RoleObject::SetShadowCirleStatus(int) {
  NOT_BUILT_YET();
}
void RoleObject::ChangeLookAt(bool) {
  NOT_BUILT_YET();
}
// A pointer to a Transform or a nullptr comes here. A pointer to an unrelated type converts to
// bool without an error and lands in the version above.
void RoleObject::ChangeLookAt(engine::Transform*) {
  NOT_BUILT_YET();
}
void RoleObject::SetLookAtPostion(const Vector3&) {
  NOT_BUILT_YET();
}
void RoleObject::ParseSceneMode() {
  NOT_BUILT_YET();
}
bool RoleObject::ManulSwitchScenePrompt() {
  NOT_BUILT_YET();
}
bool RoleObject::NeedShowPrompt() {
  NOT_BUILT_YET();
}
int64_t RoleObject::GetWeaponFmId() const {
  NOT_BUILT_YET();
}
// The jobs are returned by value and belong to the caller from then on. The optional keeps no
// value and an empty list apart.
std::optional<std::vector<Own<PreloadJobInfo>>> RoleObject::GetRolePreloadRes() const {
  NOT_BUILT_YET();
}
void RoleObject::OnRoleLevelChange(const std::string&) {
  NOT_BUILT_YET();
}
void RoleObject::OnAppTrack_LevelUp(const std::string&) {
  NOT_BUILT_YET();
}
void RoleObject::OnLogicState(const std::string&) {
  NOT_BUILT_YET();
}
void RoleObject::OnSkillStarChange(const std::string&) {
  NOT_BUILT_YET();
}
void RoleObject::OnAngerChange(const std::string&) {
  NOT_BUILT_YET();
}
void RoleObject::OnFollowHeader(const std::string&) {
  NOT_BUILT_YET();
}
void RoleObject::OnFightStateChange(const std::string&) {
  NOT_BUILT_YET();
}
void RoleObject::OnBeAttackStateChange(const std::string&) {
  NOT_BUILT_YET();
}
void RoleObject::OnChargeChange(const std::string&) {
  NOT_BUILT_YET();
}
void RoleObject::OnGroupIDChange(const std::string&) {
  NOT_BUILT_YET();
}
void RoleObject::OnChaseChange(const std::string&) {
  NOT_BUILT_YET();
}
void RoleObject::OnRuvashentChange(const std::string&) {
  NOT_BUILT_YET();
}
void RoleObject::OnNatureEnergyChange(const std::string&) {
  NOT_BUILT_YET();
}
void RoleObject::OnZLLevelChange(const std::string&) {
  NOT_BUILT_YET();
}
void RoleObject::OnZLExpChange(const std::string&) {
  NOT_BUILT_YET();
}
void RoleObject::OnZLSeasonChange(const std::string&) {
  NOT_BUILT_YET();
}
void RoleObject::OnContSignChange(const std::string&) {
  NOT_BUILT_YET();
}
void RoleObject::OnShootDiceChange(const std::string&) {
  NOT_BUILT_YET();
}
void RoleObject::OnSPChange(const std::string&) {
  NOT_BUILT_YET();
}
void RoleObject::OncurrPlantStateChange(const std::string&) {
  NOT_BUILT_YET();
}
void RoleObject::OnClientFightModeChange(const std::string&) {
  NOT_BUILT_YET();
}
// Does not override IUnitObject's OnMoveSpeedChange, which takes a property name, but is a second
// method beside it. On a RoleObject it hides the other one, unless the class brings it back with a
// using-declaration.
void RoleObject::OnMoveSpeedChange(GameSceneObj*) {
  NOT_BUILT_YET();
}
void RoleObject::OnRoleInfoChange(GameSceneObj*) {
  NOT_BUILT_YET();
}
void RoleObject::OnRoleMpChanged(GameSceneObj*) {
  NOT_BUILT_YET();
}
void RoleObject::OnRoleCantUseSkillChange(GameSceneObj*) {
  NOT_BUILT_YET();
}
void RoleObject::OnRoleCantUseSkillChangeAdd(GameSceneObj*) {
  NOT_BUILT_YET();
}
void RoleObject::OnRoleHideChange(GameSceneObj*) {
  NOT_BUILT_YET();
}
void RoleObject::OnPKModelChange(GameSceneObj*) {
  NOT_BUILT_YET();
}
void RoleObject::OnUpdateGuildHostile(GameSceneObj*) {
  NOT_BUILT_YET();
}
void RoleObject::OnSitDownChange(GameSceneObj*) {
  NOT_BUILT_YET();
}
void RoleObject::CheckFollowSpeed() {
  NOT_BUILT_YET();
}
void RoleObject::OnUpdate() {
  NOT_BUILT_YET();
}
void RoleObject::UpdateJoy() {
  NOT_BUILT_YET();
}
void RoleObject::UpdateTile() {
  NOT_BUILT_YET();
}
// A method, though it is named like a field; SetmIsPress is its counterpart for writing.
bool RoleObject::mIsPress() const {
  NOT_BUILT_YET();
}
void RoleObject::SetmIsPress(bool) {
  NOT_BUILT_YET();
}
void RoleObject::MoveState(bool) {
  NOT_BUILT_YET();
}
bool RoleObject::isRunOrFightRun() const {
  NOT_BUILT_YET();
}
void RoleObject::SwitchIDLE() {
  NOT_BUILT_YET();
}
void RoleObject::SetSocialStartWait() {
  NOT_BUILT_YET();
}
bool RoleObject::GetSocialWaitStatus() const {
  NOT_BUILT_YET();
}
void RoleObject::UpdateSoicalTime() {
  NOT_BUILT_YET();
}
// Returns the reference by value. Assigning to the result changes only that copy, so a new target
// has to go through SetmLockTarget.
Ref<IUnitObject> RoleObject::mLockTarget() const {
  NOT_BUILT_YET();
}
void RoleObject::SetmLockTarget(const Ref<IUnitObject>&) {
  NOT_BUILT_YET();
}
bool RoleObject::isEnemyLock() const {
  NOT_BUILT_YET();
}
void RoleObject::SetisEnemyLock(bool) {
  NOT_BUILT_YET();
}
void RoleObject::SetLastTargetEffect(IUnitObject*) {
  NOT_BUILT_YET();
}
void RoleObject::SetLastTargetStatus(int) {
  NOT_BUILT_YET();
}
void RoleObject::CheckPressJoySetLock(bool) {
  NOT_BUILT_YET();
}
void RoleObject::UpdateLockEnemyRemote() {
  NOT_BUILT_YET();
}
bool RoleObject::CheckCurLockTargetRect() {
  NOT_BUILT_YET();
}
void RoleObject::SetLockTargetUI() {
  NOT_BUILT_YET();
}
void RoleObject::JudgeTargetIsPlayer(IUnitObject&) {
  NOT_BUILT_YET();
}
void RoleObject::CheckHideLockUI() {
  NOT_BUILT_YET();
}
void RoleObject::LockTargetClear() {
  NOT_BUILT_YET();
}
void RoleObject::PreLockTargetClear() {
  NOT_BUILT_YET();
}
void RoleObject::AddHurtList(const ObjID&) {
  NOT_BUILT_YET();
}
void RoleObject::CheckHurtTarget() {
  NOT_BUILT_YET();
}
void RoleObject::ShowTargetUI(bool) {
  NOT_BUILT_YET();
}
void RoleObject::ResetCameraActionToNormal(const ValueList&) {
  NOT_BUILT_YET();
}
void RoleObject::SetLockData(const std::string&) {
  NOT_BUILT_YET();
}
float RoleObject::GetLockDegree(IUnitObject&) const {
  NOT_BUILT_YET();
}
IUnitObject* RoleObject::GetNearestEnemyInRange(bool) {
  NOT_BUILT_YET();
}
IUnitObject* RoleObject::GetNearestEnemyInRect(engine::Transform*, float, float) {
  NOT_BUILT_YET();
}
IUnitObject* RoleObject::GetAngleNestEnemyInRange() {
  NOT_BUILT_YET();
}
IUnitObject* RoleObject::CheckIsHaveAdversary(const std::vector<Ref<IUnitObject>>&) {
  NOT_BUILT_YET();
}
bool RoleObject::CheckIsAdversaryByName(const std::string&) const {
  NOT_BUILT_YET();
}
void RoleObject::BindModelSkill(const std::string&) {
  NOT_BUILT_YET();
}
int64_t RoleObject::GetAngerId() const {
  NOT_BUILT_YET();
}
void RoleObject::OnSkillRangeComplete(const Own<Object>&, const Value&) {
  NOT_BUILT_YET();
}
void RoleObject::SetSkillRangeStickStart(int64_t) {
  NOT_BUILT_YET();
}
void RoleObject::FirstSetSkillRangeState(const Vector3&, const Vector3&) {
  NOT_BUILT_YET();
}
void RoleObject::UpdateSkillRangeState(const Vector3&) {
  NOT_BUILT_YET();
}
void RoleObject::UpdateSkillRange() {
  NOT_BUILT_YET();
}
void RoleObject::SetSkillRangeRotation() {
  NOT_BUILT_YET();
}
void RoleObject::SetSkillRangeCancel() {
  NOT_BUILT_YET();
}
void RoleObject::CancelSkillRangeCancel() {
  NOT_BUILT_YET();
}
Vector3 RoleObject::SetSkillRangeStickOver() {
  NOT_BUILT_YET();
}
// Const in spite of its name: it gives a vector back and cannot change the role's ordinary fields.
Vector3 RoleObject::SetVector3(float, float, float) const {
  NOT_BUILT_YET();
}
void TrajactoryNpcObject::CreateObject() {
  NOT_BUILT_YET();
}
void TrajactoryNpcObject::InstantiateComplete(SceneObject*) {
  NOT_BUILT_YET();
}
void TrajactoryNpcObject::OnUpdate() {
  NOT_BUILT_YET();
}
void TrajactoryNpcObject::DestroyObject() {
  NOT_BUILT_YET();
}
void OcclusionAttackingNpcObject::CreateObject() {
  NOT_BUILT_YET();
}
void OcclusionAttackingNpcObject::InstantiateComplete(SceneObject*) {
  NOT_BUILT_YET();
}
void OcclusionAttackingNpcObject::FreeHUD() {
  NOT_BUILT_YET();
}
void OcclusionAttackingNpcObject::OnUpdate() {
  NOT_BUILT_YET();
}
void OcclusionAttackingNpcObject::DestroyObject() {
  NOT_BUILT_YET();
}
void OcclusionAttackingNpcObject::OnLocation(Vector3, float) {
  NOT_BUILT_YET();
}
void OcclusionAttackingNpcObject::OnNpcHideChange(GameSceneObj*) {
  NOT_BUILT_YET();
}
void OcclusionAttackingNpcObject::OnNpcHpChange(GameSceneObj*) {
  NOT_BUILT_YET();
}
void OcclusionAttackingNpcObject::SetInvisible(bool) {
  NOT_BUILT_YET();
}
void ControllerNpcObject::CreateObject() {
  NOT_BUILT_YET();
}
void ControllerNpcObject::InstantiateComplete(SceneObject*) {
  NOT_BUILT_YET();
}
void ControllerNpcObject::OnUpdate() {
  NOT_BUILT_YET();
}
void ControllerNpcObject::DestroyObject() {
  NOT_BUILT_YET();
}
void ControllerNpcObject::OnControllerState(GameSceneObj*) {
  NOT_BUILT_YET();
}
void ControllerNpcObject::OnControllerNumChanged(GameSceneObj*) {
  NOT_BUILT_YET();
}
void ControllerNpcObject::ControllerState(int) {
  NOT_BUILT_YET();
}
void ControllerNpcObject::CheckTrigger() {
  NOT_BUILT_YET();
}
void TrapNpcObject::CreateObject() {
  NOT_BUILT_YET();
}
void TrapNpcObject::InstantiateComplete(SceneObject*) {
  NOT_BUILT_YET();
}
void TrapNpcObject::OnUpdate() {
  NOT_BUILT_YET();
}
void TrapNpcObject::DestroyObject() {
  NOT_BUILT_YET();
}
void TrapNpcObject::StartEvent() {
  NOT_BUILT_YET();
}
void TrapNpcObject::EndEvent() {
  NOT_BUILT_YET();
}
void TrapNpcObject::CheckTrigger1() {
  NOT_BUILT_YET();
}
void TrapNpcObject::CheckTrigger2() {
  NOT_BUILT_YET();
}
void PartnerNpcObject::CreateObject() {
  NOT_BUILT_YET();
}
void PartnerNpcObject::InstantiateComplete(SceneObject*) {
  NOT_BUILT_YET();
}
void PartnerNpcObject::MoveState(bool) {
  NOT_BUILT_YET();
}
void PartnerNpcObject::OnDestroyed() {
  NOT_BUILT_YET();
}
void PartnerNpcObject::SetTargetLookAtRole() {
  NOT_BUILT_YET();
}
void PartnerNpcObject::CheckRolePartner() {
  NOT_BUILT_YET();
}
void PartnerNpcObject::OnLogicStateChange(const std::string&) {
  NOT_BUILT_YET();
}
void PartnerNpcObject::OnHudChangeSelf(const std::string&) {
  NOT_BUILT_YET();
}
void GatherNpcObject::CreateObject() {
  NOT_BUILT_YET();
}
void GatherNpcObject::InstantiateComplete(SceneObject*) {
  NOT_BUILT_YET();
}
void GatherNpcObject::DestroyObject() {
  NOT_BUILT_YET();
}
// Defaulted in this place for the same reason as those of NpcObject.
CarrierNpcObject::CarrierNpcObject() = default;
CarrierNpcObject::~CarrierNpcObject() = default;
void CarrierNpcObject::CreateObject() {
  NOT_BUILT_YET();
}
void CarrierNpcObject::InstantiateComplete(SceneObject*) {
  NOT_BUILT_YET();
}
void CarrierNpcObject::DestroyObject() {
  NOT_BUILT_YET();
}
void CarrierNpcObject::ShowLoadEffect() {
  NOT_BUILT_YET();
}
void CarrierNpcObject::LoadEffectCallBack(SceneObject*) {
  NOT_BUILT_YET();
}
void CarrierNpcObject::SetInEffectActive(bool) {
  NOT_BUILT_YET();
}
void CarrierNpcObject::ClearInEffect() {
  NOT_BUILT_YET();
}
void TriggerNpcObject::CreateObject() {
  NOT_BUILT_YET();
}
void TriggerNpcObject::InstantiateComplete(SceneObject*) {
  NOT_BUILT_YET();
}
void TriggerNpcObject::DestroyObject() {
  NOT_BUILT_YET();
}
void ObstructNpc::CreateObject() {
  NOT_BUILT_YET();
}
void ObstructNpc::InstantiateComplete(SceneObject*) {
  NOT_BUILT_YET();
}
void ObstructNpc::DestroyObject() {
  NOT_BUILT_YET();
}
void ObstructNpc::OnControllerState(GameSceneObj*) {
  NOT_BUILT_YET();
}
void ObstructNpc::ControllerState(int) {
  NOT_BUILT_YET();
}
void OcclusionNpcObject::CreateObject() {
  NOT_BUILT_YET();
}
void OcclusionNpcObject::InstantiateComplete(SceneObject*) {
  NOT_BUILT_YET();
}
void OcclusionNpcObject::OnUpdate() {
  NOT_BUILT_YET();
}
void OcclusionNpcObject::DestroyObject() {
  NOT_BUILT_YET();
}
void EventNpcObject::CreateObject() {
  NOT_BUILT_YET();
}
void EventNpcObject::InstantiateComplete(SceneObject*) {
  NOT_BUILT_YET();
}
void EventNpcObject::DestroyObject() {
  NOT_BUILT_YET();
}
void EventNpcObject::SetLoadEffectState(bool) {
  NOT_BUILT_YET();
}
void EventNpcObject::OnFireStateChange(GameSceneObj*) {
  NOT_BUILT_YET();
}
void EventNpcObject::TalkFontDetection(const Value&) {
  NOT_BUILT_YET();
}
int EventNpcObject::SitMaxNum() const {
  NOT_BUILT_YET();
}
int EventNpcObject::GetSitDownNum() const {
  NOT_BUILT_YET();
}
// The list itself is returned, and its entries stay the property of the list. A plain pointer to
// one of them must not be kept longer than the entry.
std::vector<Own<SitDownData>>& EventNpcObject::GetSitDownDataList() {
  NOT_BUILT_YET();
}
float EventNpcObject::CheckSitAble() {
  NOT_BUILT_YET();
}
int EventNpcObject::GetSitDownIndex() const {
  NOT_BUILT_YET();
}
engine::Transform* EventNpcObject::GetSitPosition() const {
  NOT_BUILT_YET();
}
int EventNpcObject::GetIndexByTransform(engine::Transform*) const {
  NOT_BUILT_YET();
}
bool EventNpcObject::JudgeSitPosState(int) const {
  NOT_BUILT_YET();
}
float EventNpcObject::GetEulerAngles(int) const {
  NOT_BUILT_YET();
}
void EventNpcObject::SitDownRecChange() {
  NOT_BUILT_YET();
}
void EventNpcObject::SetPlayerState() {
  NOT_BUILT_YET();
}
void EventNpcObject::PlaySitAnimator(const ValueList&) {
  NOT_BUILT_YET();
}
bool EventNpcObject::SetPlayerSitDown(IUnitObject&) {
  NOT_BUILT_YET();
}
bool EventNpcObject::SetPlayerSitState(int, IUnitObject*) {
  NOT_BUILT_YET();
}
MapItemNpcObject::MapItemNpcObject() = default;
MapItemNpcObject::~MapItemNpcObject() = default;
void MapItemNpcObject::CreateObject() {
  NOT_BUILT_YET();
}
void MapItemNpcObject::InstantiateComplete(SceneObject*) {
  NOT_BUILT_YET();
}
void MapItemNpcObject::FreeHUD() {
  NOT_BUILT_YET();
}
void MapItemNpcObject::OnUpdate() {
  NOT_BUILT_YET();
}
void MapItemNpcObject::DestroyObject() {
  NOT_BUILT_YET();
}
void MapItemNpcObject::StartTraceTreasure(const Vector3&) {
  NOT_BUILT_YET();
}
IUnitObject* MapItemNpcObject::Role() {
  NOT_BUILT_YET();
}
MapItemNpcObject::SearchState MapItemNpcObject::State() const {
  NOT_BUILT_YET();
}
void MapItemNpcObject::SetState(SearchState) {
  NOT_BUILT_YET();
}
MapItemNpcObject::SearchState MapItemNpcObject::GetStateByActionId(int) const {
  NOT_BUILT_YET();
}
void MapItemNpcObject::StarGoRole() {
  NOT_BUILT_YET();
}
void MapItemNpcObject::OnPathEndListener() {
  NOT_BUILT_YET();
}
// StopAt tells units of this class from others by a dynamic_cast: a patrol NPC that is one gets
// its distance to the stop measured, while any other patrol NPC counts as already there.
LocalUnitObject::LocalUnitObject() = default;
void LocalUnitObject::CreateObject() {
  NOT_BUILT_YET();
}
void LocalUnitObject::FreeHUD() {
  NOT_BUILT_YET();
}
void LocalUnitObject::DestroyObject() {
  NOT_BUILT_YET();
}
void LocalUnitObject::MoveState(bool) {
  NOT_BUILT_YET();
}
void LocalUnitObject::SetCanMove() {
  NOT_BUILT_YET();
}
void LocalUnitObject::SetMoveSpeed(float) {
  NOT_BUILT_YET();
}
PatrolNpcObject::PatrolNpcObject() = default;
PatrolNpcObject::~PatrolNpcObject() = default;
// The path is returned as a copy, so changing it has no effect on the patrol until it is given
// back through SetPathList.
PatrolNpcObject::Path PatrolNpcObject::PathList() const {
  NOT_BUILT_YET();
}
void PatrolNpcObject::SetPathList(const Path&) {
  NOT_BUILT_YET();
}
int PatrolNpcObject::PatrolMode() const {
  NOT_BUILT_YET();
}
void PatrolNpcObject::SetPatrolMode(int) {
  NOT_BUILT_YET();
}
void PatrolNpcObject::CreateObject() {
  NOT_BUILT_YET();
}
void PatrolNpcObject::OnUpdate() {
  NOT_BUILT_YET();
}
void PatrolNpcObject::DestroyObject() {
  NOT_BUILT_YET();
}
void PatrolNpcObject::ExcutePatrol() {
  NOT_BUILT_YET();
}
void PatrolNpcObject::PatrolNpcIsReach(IUnitObject*) {
  NOT_BUILT_YET();
}
void PatrolNpcObject::Rest() {
  NOT_BUILT_YET();
}
void PatrolNpcObject::NextPath(const ValueList&) {
  NOT_BUILT_YET();
}
void PatrolNpcObject::ClickPatroleNpc(const Value&) {
  NOT_BUILT_YET();
}
void PatrolNpcObject::TalkOver(const Value&) {
  NOT_BUILT_YET();
}
void PatrolNpcObject::AnimationStart(const Vector3&) {
  NOT_BUILT_YET();
}
void PatrolNpcObject::AnimationUpdate(const Vector3&) {
  NOT_BUILT_YET();
}
void PatrolNpcObject::AnimationEnd() {
  NOT_BUILT_YET();
}

// Makes a getter and a setter for each entry of the list included below. ALIAS(int, Foo, mFoo)
// would give int RoleObject::Foo() const, which returns a copy of mFoo, and
// RoleObject::SetFoo(const int&), which assigns it. A type with a bare comma in it would be split
// into two arguments, and a pointer type would put the const on what it points to, so both need a
// short name of their own first. The include has to stay inside the namespace, as the definitions
// land there.
#define ALIAS(type, name, field)                  \
  type RoleObject::name() const {                 \
    return field;                                 \
  }                                               \
  void RoleObject::Set##name(const type& value) { \
    field = value;                                \
  }
#include "units/kinds/RoleObject.def"

}  // namespace game
