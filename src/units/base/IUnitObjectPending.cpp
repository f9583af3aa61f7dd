/*
 * Gives the methods of IUnitObject, from transform and model loading to links, fashion and script
 * queries, bodies that hold nothing but NOT_BUILT_YET(). Parameters have no names because no body
 * reads them. The methods that return a value have no return statement, so control must not run on
 * past the macro: leaving such a function at its closing brace and using the result is undefined.
 * What a body has to respect is set by its signature and by its callers, above all OnUpdate,
 * OnDeadChange and DestroyObject, which fix when a method is called and which fields are still set
 * then.
 */
#include "engine/core/NotBuiltYet.h"
#include "units/base/IUnitObject.h"

namespace game {

// Returned by value, so a caller that edits the result changes only its copy; turning the unit
// goes through SetRotation. Scale and SetScale are split in the same way.
Quaternion IUnitObject::Rotation() const {
  NOT_BUILT_YET();
}

void IUnitObject::SetRotation(const Quaternion&) {
  NOT_BUILT_YET();
}

Vector3 IUnitObject::Scale() const {
  NOT_BUILT_YET();
}

void IUnitObject::SetScale(const Vector3&) {
  NOT_BUILT_YET();
}

// Returns a reference, so the string must outlive the call and cannot be a local. ShowDeathOnLabel
// compares it before it asks whether the unit is an NPC, so it has to answer for units of every
// kind.
const std::string& IUnitObject::Script() {
  NOT_BUILT_YET();
}

void IUnitObject::SetScript(const std::string&) {
  NOT_BUILT_YET();
}

int IUnitObject::UnitType() const {
  NOT_BUILT_YET();
}

bool IUnitObject::MasterRole() const {
  NOT_BUILT_YET();
}

// Null is the answer for a unit that is not the role. Die uses the pointer to end the role's
// locks, while DestroyObject uses it only as a yes or no.
RoleObject* IUnitObject::AsRole() {
  NOT_BUILT_YET();
}

PlayerObject* IUnitObject::AsPlayer() {
  NOT_BUILT_YET();
}

// Serves callers as the guard before NPC-only work: OnUpdate asks it before TurnsWhileIdle, and
// Revive calls ClearSealEffect through the result.
NpcObject* IUnitObject::AsNpc() {
  NOT_BUILT_YET();
}

// Decides whether a label outlives its unit's death: on true, ShowDeathOnLabel sets the health to
// 0 but does not call FreeHUD.
bool IUnitObject::IsRoleOrPlayer() const {
  NOT_BUILT_YET();
}

// PlayDestroyEffect asks for NpcTrait::DestroyEffect only after AsNpc() has succeeded. A true
// answer selects the ordinary NPC table for the effect.
bool IUnitObject::IsNpcWith(NpcTrait) {
  NOT_BUILT_YET();
}

int64_t IUnitObject::ConfigId() const {
  NOT_BUILT_YET();
}

void IUnitObject::SetConfigId(int64_t) {
  NOT_BUILT_YET();
}

NpcItem* IUnitObject::npcConfigData() const {
  NOT_BUILT_YET();
}

FunctionNpcItem* IUnitObject::FunctionNpcConfigData() const {
  NOT_BUILT_YET();
}

void IUnitObject::SetNpcItemInfo() {
  NOT_BUILT_YET();
}

void IUnitObject::CreateObject() {
  NOT_BUILT_YET();
}

void IUnitObject::SetIsArrow() {
  NOT_BUILT_YET();
}

void IUnitObject::RegistPropChange(const std::string&, const OnPropChange&, bool) {
  NOT_BUILT_YET();
}

// Gets the name and the callback but no handle from the registration, so that pair is all there is
// to tell which entry should go.
void IUnitObject::UnRegistPropChange(const std::string&, const OnPropChange&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnObjectPropertyChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::BindProp(const std::string&, const BindCallBackDelelage&, bool) {
  NOT_BUILT_YET();
}

// Takes no arguments, so a caller cannot single out one binding made through BindProp.
void IUnitObject::UnBindProp() {
  NOT_BUILT_YET();
}

void IUnitObject::on_record_table(int) {
  NOT_BUILT_YET();
}

void IUnitObject::on_record_add_row(const std::string&, int, int) {
  NOT_BUILT_YET();
}

void IUnitObject::on_record_remove_row(const std::string&, int) {
  NOT_BUILT_YET();
}

void IUnitObject::on_record_remove_row_before(const std::string&, int) {
  NOT_BUILT_YET();
}

void IUnitObject::on_record_grid(const std::string&, int) {
  NOT_BUILT_YET();
}

void IUnitObject::on_record_single_grid(const std::string&, int, int) {
  NOT_BUILT_YET();
}

void IUnitObject::on_record_clear(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::LoadModel() {
  NOT_BUILT_YET();
}

std::string IUnitObject::GetResPath() {
  NOT_BUILT_YET();
}

std::string IUnitObject::GetModelLoadPath(const std::string&, bool, const std::string&) {
  NOT_BUILT_YET();
}

std::string IUnitObject::GetFasionSuitPath(int) const {
  NOT_BUILT_YET();
}

// Shares its parameter list with the other asset callbacks, such as OnLoadEffComplete,
// OnLoadFashionColor and OnLoadJewelryComplete. Anything the callback needs besides the asset has
// to travel in the Value.
void IUnitObject::LoadModelComplete(const Own<Object>&, const Value&) {
  NOT_BUILT_YET();
}

// The object comes as a pointer and can be null, whereas SetCompleteInfo takes a reference. A null
// therefore has to be ruled out before the object is passed on there.
void IUnitObject::InstantiateComplete(SceneObject*) {
  NOT_BUILT_YET();
}

void IUnitObject::SetCompleteInfo(SceneObject&, bool) {
  NOT_BUILT_YET();
}

void IUnitObject::LoadIUnitModel(const ValueList&) {
  NOT_BUILT_YET();
}

void IUnitObject::LoadIUnitModelChangeComplete(const Own<Object>&, const Value&) {
  NOT_BUILT_YET();
}

void IUnitObject::LoadIUnitModelComplete(SceneObject*, const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::SetModelLayer() {
  NOT_BUILT_YET();
}

void IUnitObject::SetShadowCastingMode(SceneObject*) {
  NOT_BUILT_YET();
}

void IUnitObject::ShowModel(bool) {
  NOT_BUILT_YET();
}

void IUnitObject::SetModelActive(bool, int) {
  NOT_BUILT_YET();
}

void IUnitObject::SetParabolaDistanceData(const std::string&) {
  NOT_BUILT_YET();
}

// A method although it is spelled like a field, so a caller needs the parentheses. The same goes
// for mIsEmbrace() and mIsBeEmbrace() further down.
float IUnitObject::mParabolaDistance() const {
  NOT_BUILT_YET();
}

void IUnitObject::ChangeOutline(bool) {
  NOT_BUILT_YET();
}

void IUnitObject::SetTalkIdleState(bool) {
  NOT_BUILT_YET();
}

// DestroyObject sets HeadPoint to null, so a position taken from that point needs a test for a
// unit that has been torn down.
Vector3 IUnitObject::GetHeadPosition() {
  NOT_BUILT_YET();
}

engine::Transform* IUnitObject::GetRightHindPos() {
  NOT_BUILT_YET();
}

engine::Transform* IUnitObject::GetLiftHindPos() {
  NOT_BUILT_YET();
}

engine::Transform* IUnitObject::GetEmbraceHindPos() {
  NOT_BUILT_YET();
}

void IUnitObject::ResetBindModelPoint() {
  NOT_BUILT_YET();
}

engine::Transform* IUnitObject::JoyLockTrans() const {
  NOT_BUILT_YET();
}

void IUnitObject::SetHangStatus(bool) {
  NOT_BUILT_YET();
}

// OnUpdate tests its component pointers anew on each frame, so a component can be added late and
// is picked up by the next update.
void IUnitObject::AddAnimator() {
  NOT_BUILT_YET();
}

void IUnitObject::AddSkillBase() {
  NOT_BUILT_YET();
}

void IUnitObject::AddFightBase() {
  NOT_BUILT_YET();
}

void IUnitObject::AddScriptAnimBase() {
  NOT_BUILT_YET();
}

void IUnitObject::AddMoveBase() {
  NOT_BUILT_YET();
}

void IUnitObject::AddFSMBase() {
  NOT_BUILT_YET();
}

void IUnitObject::AddWeaponBase() {
  NOT_BUILT_YET();
}

void IUnitObject::AddAttachmentBase() {
  NOT_BUILT_YET();
}

void IUnitObject::AddLiveBase() {
  NOT_BUILT_YET();
}

void IUnitObject::AddAutoFightBase() {
  NOT_BUILT_YET();
}

void IUnitObject::AddArrowAIMIKBase() {
  NOT_BUILT_YET();
}

void IUnitObject::AddBuffBase() {
  NOT_BUILT_YET();
}

void IUnitObject::AddAudioListener() {
  NOT_BUILT_YET();
}

// DestroyObject calls this with true after it has cleared mTransform, HeadPoint and HitPoint, and
// before it deletes the visual object. Components being ended at that moment cannot reach the
// unit's transform through those fields.
void IUnitObject::DestroyComponent(bool) {
  NOT_BUILT_YET();
}

// The type is written with game:: because the class has a member called ChangeRoleData, which
// hides the type name inside the parameter list.
void IUnitObject::SetCharacterCtrl(bool, game::ChangeRoleData*) {
  NOT_BUILT_YET();
}

// Differs from the overload above only in the second parameter. A literal 0 there is ambiguous,
// since it converts equally well to a null pointer and to a float; write nullptr or 0.0f.
void IUnitObject::SetCharacterCtrl(bool, float) {
  NOT_BUILT_YET();
}

void IUnitObject::AddHud(const std::string&, int, int) {
  NOT_BUILT_YET();
}

// The last step of ShowDeathOnLabel, after the health has been written through HudComponent, so
// that method touches the label no more once it is freed.
void IUnitObject::FreeHUD() {
  NOT_BUILT_YET();
}

void IUnitObject::UpdateTaskInfo(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::UpdateName() {
  NOT_BUILT_YET();
}

void IUnitObject::SetLockEffectStatus(ClientConstDefine::LOCKEFFECTTYPE) {
  NOT_BUILT_YET();
}

void IUnitObject::ShowBloodNumber(int, GameDefine::SKILL_EFFECT_TYPE, GameDefine::BloodNpcType) {
  NOT_BUILT_YET();
}

void IUnitObject::UpdateShadowCircleScale() {
  NOT_BUILT_YET();
}

void IUnitObject::SetShadowCirleStatus(int) {
  NOT_BUILT_YET();
}

void IUnitObject::OnUpdate() {
  NOT_BUILT_YET();
}

void IUnitObject::UpdateStoryCopyNpc() {
  NOT_BUILT_YET();
}

void IUnitObject::OnVisiable() {
  NOT_BUILT_YET();
}

void IUnitObject::OnInvisiable() {
  NOT_BUILT_YET();
}

bool IUnitObject::IsDead() const {
  NOT_BUILT_YET();
}

void IUnitObject::OnDeadChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::CheckPlayerBornDead() {
  NOT_BUILT_YET();
}

void IUnitObject::PlayDeadEffect() {
  NOT_BUILT_YET();
}

void IUnitObject::PlayDestroyEffect() {
  NOT_BUILT_YET();
}

void IUnitObject::DestroyObject() {
  NOT_BUILT_YET();
}

// OnUpdate tests the field mIsMoving and not this getter, so the two have to agree or an NPC would
// turn as if idle while it walks.
bool IUnitObject::IsMoving() const {
  NOT_BUILT_YET();
}

void IUnitObject::SetIsMoving(bool) {
  NOT_BUILT_YET();
}

bool IUnitObject::IsFindingPath() const {
  NOT_BUILT_YET();
}

// UpdateStoryCopyNpc reads the field mIsFindingPath on each frame. While it is false, a new path
// is requested, so it has to stay true for as long as a walk lasts.
void IUnitObject::SetIsFindingPath(bool) {
  NOT_BUILT_YET();
}

// A non-const reference: callers can change the path in place, and a change that makes the vector
// grow can invalidate pointers and iterators into it.
std::vector<Vector3>& IUnitObject::FindingPaths() {
  NOT_BUILT_YET();
}

void IUnitObject::SetMoveAni(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnMoving() {
  NOT_BUILT_YET();
}

void IUnitObject::OnMoving(int, float, const Vector3&, float, float) {
  NOT_BUILT_YET();
}

void IUnitObject::OnLocation() {
  NOT_BUILT_YET();
}

// Takes its position by value, unlike BLinkObjOnLocation, so it can adjust the point without
// touching the caller's vector.
void IUnitObject::OnLocation(Vector3, float) {
  NOT_BUILT_YET();
}

void IUnitObject::MoveState(bool) {
  NOT_BUILT_YET();
}

void IUnitObject::Move() {
  NOT_BUILT_YET();
}

void IUnitObject::Move(const Vector3&, float, bool, bool) {
  NOT_BUILT_YET();
}

// UpdateStoryCopyNpc passes its own CopyMovePos by reference and rewrites the height of that point
// on each frame. A walk that lasts longer than the call needs a copy of the target.
void IUnitObject::SetFindPathMove(const Vector3&, float, bool, bool, bool) {
  NOT_BUILT_YET();
}

void IUnitObject::FindPathMove(const Vector3&, float, bool) {
  NOT_BUILT_YET();
}

// Revive calls this with both flags set just before it forces "Idle", so the stop cannot replace
// the idle pose afterwards. Die does not come through here but uses
// MoveComponent->StopAutoMoveDead().
void IUnitObject::StopAutoMove(bool, bool) {
  NOT_BUILT_YET();
}

void IUnitObject::StopAutoMoveAndClearData(bool, bool) {
  NOT_BUILT_YET();
}

void IUnitObject::Stop() {
  NOT_BUILT_YET();
}

void IUnitObject::SkillStop() {
  NOT_BUILT_YET();
}

void IUnitObject::SetCurMoveMotion() {
  NOT_BUILT_YET();
}

void IUnitObject::ResetPlayerCheckStop() {
  NOT_BUILT_YET();
}

void IUnitObject::PlayerCheckStop() {
  NOT_BUILT_YET();
}

void IUnitObject::VertifyMove() {
  NOT_BUILT_YET();
}

void IUnitObject::CheckFirstMove() {
  NOT_BUILT_YET();
}

void IUnitObject::RotateAroundY(float, bool) {
  NOT_BUILT_YET();
}

// The version without arguments is the per-frame one: OnUpdate calls it again on each frame for a
// standing NPC that TurnsWhileIdle accepts, so it must bear being repeated.
void IUnitObject::Rotate() {
  NOT_BUILT_YET();
}

// Called on each frame while mIsCarrier is set, whether the unit moves or not, and before the
// movement component takes its step.
void IUnitObject::CarrierRotate() {
  NOT_BUILT_YET();
}

void IUnitObject::Rotate(const Quaternion&) {
  NOT_BUILT_YET();
}

void IUnitObject::RotateLerp(const Quaternion&) {
  NOT_BUILT_YET();
}

void IUnitObject::Turn2Target(const Vector3&) {
  NOT_BUILT_YET();
}

void IUnitObject::Turn2Target(engine::Transform*) {
  NOT_BUILT_YET();
}

// A bare nullptr does not compile as an argument, because it fits both this overload and the one
// for a transform. A null variable of either pointer type does get through, so both have to expect
// it.
void IUnitObject::Turn2Target(IUnitObject*) {
  NOT_BUILT_YET();
}

void IUnitObject::CarrierTurn2Target(const Vector3&) {
  NOT_BUILT_YET();
}

void IUnitObject::Turn2Forward(IUnitObject*) {
  NOT_BUILT_YET();
}

void IUnitObject::RotationXZ(float, float) {
  NOT_BUILT_YET();
}

void IUnitObject::JoyLockRotate(float, float) {
  NOT_BUILT_YET();
}

float IUnitObject::GetForwardAngle() const {
  NOT_BUILT_YET();
}

void IUnitObject::SendRotate2Server(const Vector3&) {
  NOT_BUILT_YET();
}

int IUnitObject::Sign(double) const {
  NOT_BUILT_YET();
}

bool IUnitObject::CantMove() const {
  NOT_BUILT_YET();
}

bool IUnitObject::CanBeMove() const {
  NOT_BUILT_YET();
}

bool IUnitObject::CantRotate() const {
  NOT_BUILT_YET();
}

bool IUnitObject::CantUseSkill() const {
  NOT_BUILT_YET();
}

bool IUnitObject::CantUseItem() const {
  NOT_BUILT_YET();
}

bool IUnitObject::CantMoveSpeed() const {
  NOT_BUILT_YET();
}

bool IUnitObject::CPVEHurtMove() const {
  NOT_BUILT_YET();
}

// Has the same parameter as OnDeadChange, which hands the pointer to PATCHABLE and otherwise reads
// the state from mDataObject.
void IUnitObject::OnCantMove(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnCantMoveAdd(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnCanBeMove(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnCanBeMoveAdd(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::CheckCantMove() {
  NOT_BUILT_YET();
}

void IUnitObject::OnChangeMoveType(GameSceneObj*) {
  NOT_BUILT_YET();
}

// Not const, unlike IsClimbing(), so it cannot be called on a const unit or from const methods
// such as IsDead().
bool IUnitObject::QuickGetCompClimbing() {
  NOT_BUILT_YET();
}

bool IUnitObject::IsClimbing() const {
  NOT_BUILT_YET();
}

bool IUnitObject::IsClimbOff() const {
  NOT_BUILT_YET();
}

bool IUnitObject::IsClimbingOff() const {
  NOT_BUILT_YET();
}

// Returns nothing in spite of its name, so it cannot stand in a condition.
void IUnitObject::IsHandStand() {
  NOT_BUILT_YET();
}

// UpdateStoryCopyNpc reads "MoveSpeed" only when it starts a path, so a walk already under way
// does not learn of a new speed from there.
void IUnitObject::OnMoveSpeedChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnJumpStep1Speed(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnJumpStep1SpeedAdd(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnJumpStep2Speed(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnJumpStep2SpeedAdd(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnJumpSpeed(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnJumpSpeedAdd(GameSceneObj*) {
  NOT_BUILT_YET();
}

// The arguments come packed in a list, so their number, order and types are an agreement with
// whoever raises the call; the signature does not spell them out.
void IUnitObject::OnDelayFastRun(const ValueList&) {
  NOT_BUILT_YET();
}

void IUnitObject::PlayFastRunEffect() {
  NOT_BUILT_YET();
}

void IUnitObject::PlayFeetEffect() {
  NOT_BUILT_YET();
}

void IUnitObject::SetFootEffect() {
  NOT_BUILT_YET();
}

void IUnitObject::StopFeetEffect() {
  NOT_BUILT_YET();
}

// DestroyObject calls this after mTransform is cleared and just before DestroyComponent(true). The
// effects have to be found through their own references, while the components are still in place.
void IUnitObject::CollectQuickRunEffect() {
  NOT_BUILT_YET();
}

void IUnitObject::RemoveFastRunEffect() {
  NOT_BUILT_YET();
}

void IUnitObject::OnLoadEffComplete(const Own<Object>&, const Value&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnQuickRunLoopComplete(SceneObject*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnQuickRunLoopEffLoadComplete(SceneObject*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnQuickRunLoopEffLFootLoadComplete(SceneObject*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnQuickRunLoopEffRFootLoadComplete(SceneObject*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnChangeSFCamp(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnGroupPKCampChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnTeamPKCampChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnPKModelChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnPKOpponentChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnRGuidChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnTeamProtectChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnTeamIDChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnGuildProtectChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnGuildGuidChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnForceChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnPKStatusChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnLevelChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnNameChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnHpChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnBannerChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnStudentNameChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnMarryNameChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnComradeTeamGuidChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnForceStateChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnLinkStateChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnInChaseChange(const std::string&) {
  NOT_BUILT_YET();
}

// Overloads the handler that takes a string, so code that takes the address of OnPKStatusChange
// needs a target type that picks one of them. OnPKModelChange and OnSocialActionChange come in the
// same two forms.
void IUnitObject::OnPKStatusChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnPKModelChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnEvilValueChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnRMForceChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnRealSexChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnRoleTitleChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnLeaderChanged(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnChangeGuildName(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnChangeGuildPosition(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnPkOpponent(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnOtherPlayerInfoChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnOtherPlayerLevelChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnAdventureBookChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnPlayerHPChanged(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnPlayerMPChanged(GameSceneObj*) {
  NOT_BUILT_YET();
}

// Hands nothing back, so a caller that wants the id has to read it from the unit and not from this
// call.
void IUnitObject::GetGuid() {
  NOT_BUILT_YET();
}

// Gives two answers, the int and the bool passed by reference. The bool should be written on every
// path, or the caller goes on with the value it had before.
int IUnitObject::TeamPlayerType(IUnitObject&, bool&) {
  NOT_BUILT_YET();
}

void IUnitObject::SetPKFlag(bool) {
  NOT_BUILT_YET();
}

void IUnitObject::SetgroupPKCampFlag(int) {
  NOT_BUILT_YET();
}

void IUnitObject::SetTeamPKCampFlag(int) {
  NOT_BUILT_YET();
}

// Takes a bool and returns nothing, so it is told the answer and does not give it.
void IUnitObject::IsLeader(bool) {
  NOT_BUILT_YET();
}

void IUnitObject::ChangeTeam(int) {
  NOT_BUILT_YET();
}

void IUnitObject::FightRelationChange(int) {
  NOT_BUILT_YET();
}

bool IUnitObject::AutoFight() const {
  NOT_BUILT_YET();
}

void IUnitObject::WaitRedCallback(const ValueList&) {
  NOT_BUILT_YET();
}

void IUnitObject::WaitBlueCallback(const ValueList&) {
  NOT_BUILT_YET();
}

bool IUnitObject::IsMyTeacherStudent() const {
  NOT_BUILT_YET();
}

bool IUnitObject::IsMyLover() const {
  NOT_BUILT_YET();
}

bool IUnitObject::IsMyComradeTeamGuid() const {
  NOT_BUILT_YET();
}

bool IUnitObject::IsMyEnemy() const {
  NOT_BUILT_YET();
}

bool IUnitObject::IsMyFriend() const {
  NOT_BUILT_YET();
}

bool IUnitObject::IsMyTeam() const {
  NOT_BUILT_YET();
}

bool IUnitObject::IsMyPKEnemy() const {
  NOT_BUILT_YET();
}

bool IUnitObject::IsMyChaseTarget() const {
  NOT_BUILT_YET();
}

bool IUnitObject::IsLinked() const {
  NOT_BUILT_YET();
}

ObjID IUnitObject::GetLastObject() const {
  NOT_BUILT_YET();
}

void IUnitObject::OnModelChange(const std::string&) {
  NOT_BUILT_YET();
}

// The last call of OnUpdate. The components have finished their step by then, so they meet
// whatever changes here on the next frame at the earliest.
void IUnitObject::CheckModelChange() {
  NOT_BUILT_YET();
}

void IUnitObject::OnResourceChange(const std::string&) {
  NOT_BUILT_YET();
}

// DestroyObject sets ChangeRoleData to null, lowers mRoleChangeModeling and empties
// mRoleChangeModelList. A change that finishes after the teardown has to check IsDestroyed before
// it uses them.
void IUnitObject::SetChangeRoleData(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::SetChangeRoleBack(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::SetCarrierRoleData(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::RoleAutoFightChangeResourceComplete(const ValueList&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnPutOnClothes(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnJewelry(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnCutClothes(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnWeaponClothing(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnPartnerFashion(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnWeaponChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::UpdateWeaponClothing() {
  NOT_BUILT_YET();
}

bool IUnitObject::UpdateFashionID() {
  NOT_BUILT_YET();
}

void IUnitObject::UpdateFashionParts() {
  NOT_BUILT_YET();
}

void IUnitObject::SetFashionCutParts(const Parts&) {
  NOT_BUILT_YET();
}

void IUnitObject::SetFashionPartsVisible(const std::string&, bool) {
  NOT_BUILT_YET();
}

// An empty optional and an empty string are different answers, so the caller has to test the
// optional before it reads the text.
std::optional<std::string> IUnitObject::UpdateFashionColor() {
  NOT_BUILT_YET();
}

void IUnitObject::LoadFashionColor() {
  NOT_BUILT_YET();
}

void IUnitObject::OnLoadFashionColor(const Own<Object>&, const Value&) {
  NOT_BUILT_YET();
}

void IUnitObject::ChangeFashionColor(const Own<Material>&) {
  NOT_BUILT_YET();
}

void IUnitObject::SetNewMaterial(const std::string&, const Own<Material>&) {
  NOT_BUILT_YET();
}

// The argument is a non-const reference, so the caller's set can be changed as well as a new one
// returned. The return type needs IUnitObject:: because it stands before the class scope opens.
IUnitObject::Parts IUnitObject::UpdateJewlryParts(Parts&) {
  NOT_BUILT_YET();
}

void IUnitObject::LoadJewelry() {
  NOT_BUILT_YET();
}

void IUnitObject::OnLoadJewelryComplete(const Own<Object>&, const Value&) {
  NOT_BUILT_YET();
}

engine::Transform* IUnitObject::FindSelfBone(int) const {
  NOT_BUILT_YET();
}

// Both arguments are references, so the loaded object and its table row have to be found and
// tested for null before the call.
void IUnitObject::PutOnJewelry(SceneObject&, const FashionJewelrysItem&) {
  NOT_BUILT_YET();
}

void IUnitObject::ClearJewelry() {
  NOT_BUILT_YET();
}

void IUnitObject::SetSpeak(int) {
  NOT_BUILT_YET();
}

// The first hiding step of DestroyObject, called with false while the label, the transform and the
// components are still there.
void IUnitObject::ShowSpeakUI(bool, const std::string&, float) {
  NOT_BUILT_YET();
}

// OnUpdate calls this on each frame without asking whether anything is being said, so the case of
// no speech has to be handled here.
void IUnitObject::OnShowSpeakUITimer() {
  NOT_BUILT_YET();
}

void IUnitObject::ShowEmoji(bool, const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::CurrentSpeakUI(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::ShowRandomClimbTalk() {
  NOT_BUILT_YET();
}

void IUnitObject::ChangeAdversaryIma() {
  NOT_BUILT_YET();
}

void IUnitObject::RemoveAdversatyIma() {
  NOT_BUILT_YET();
}

void IUnitObject::StartLink(const ObjID&, const Vector3&, float) {
  NOT_BUILT_YET();
}

void IUnitObject::LinkSuccess() {
  NOT_BUILT_YET();
}

void IUnitObject::UnLink() {
  NOT_BUILT_YET();
}

// Called by DestroyObject when IsDestroyed is already true but mTransform is still set, so links
// can be undone with the unit's transform at hand.
void IUnitObject::RemoveLinkData() {
  NOT_BUILT_YET();
}

// Takes an Own, so the unit can keep hold of the link manager; BUnLink gets a plain pointer, which
// is enough to say which one to let go.
void IUnitObject::BLinkTo(const Own<LinkNpcManager>&) {
  NOT_BUILT_YET();
}

void IUnitObject::BUnLink(LinkNpcManager*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnCreateCallback() {
  NOT_BUILT_YET();
}

void IUnitObject::OnLinkCallBack() {
  NOT_BUILT_YET();
}

void IUnitObject::OnLinkToCallBack() {
  NOT_BUILT_YET();
}

void IUnitObject::ObjAddOrRemove(IUnitObject*, bool) {
  NOT_BUILT_YET();
}

LinkNpcManager* IUnitObject::GetLinkObj(const ObjID&) const {
  NOT_BUILT_YET();
}

LinkNpcManager* IUnitObject::GetTargetLinkObj(const ObjID&) const {
  NOT_BUILT_YET();
}

void IUnitObject::BLinkObjMove(const Vector3&, float, bool, bool) {
  NOT_BUILT_YET();
}

void IUnitObject::BLinkObjRotation(const Quaternion&) {
  NOT_BUILT_YET();
}

void IUnitObject::BLinkObjOnLocation(const Vector3&, float) {
  NOT_BUILT_YET();
}

bool IUnitObject::isCarryState() const {
  NOT_BUILT_YET();
}

void IUnitObject::SetisCarryState(bool) {
  NOT_BUILT_YET();
}

bool IUnitObject::GetCarryState() const {
  NOT_BUILT_YET();
}

bool IUnitObject::GetLiftState() const {
  NOT_BUILT_YET();
}

bool IUnitObject::GetMoveBoxState() const {
  NOT_BUILT_YET();
}

void IUnitObject::OnCarryObjChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::CarryObjOperate() {
  NOT_BUILT_YET();
}

void IUnitObject::IsOperateLiftState() {
  NOT_BUILT_YET();
}

void IUnitObject::LiftObject() {
  NOT_BUILT_YET();
}

void IUnitObject::CarryObj() {
  NOT_BUILT_YET();
}

void IUnitObject::SetPickUpObj() {
  NOT_BUILT_YET();
}

void IUnitObject::SetPubDown() {
  NOT_BUILT_YET();
}

void IUnitObject::PutDownCarryObj() {
  NOT_BUILT_YET();
}

bool IUnitObject::JudgePutDownActionType() const {
  NOT_BUILT_YET();
}

void IUnitObject::BreakCarryAction() {
  NOT_BUILT_YET();
}

void IUnitObject::ThrowObject() {
  NOT_BUILT_YET();
}

void IUnitObject::ToHandstand() {
  NOT_BUILT_YET();
}

void IUnitObject::ShowStornEffect() {
  NOT_BUILT_YET();
}

void IUnitObject::OnSitDownObjChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

bool IUnitObject::mIsEmbrace() const {
  NOT_BUILT_YET();
}

void IUnitObject::SetmIsEmbrace(bool) {
  NOT_BUILT_YET();
}

bool IUnitObject::mIsBeEmbrace() const {
  NOT_BUILT_YET();
}

void IUnitObject::SetmIsBeEmbrace(bool) {
  NOT_BUILT_YET();
}

void IUnitObject::OnSocialActionObjChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::SetEmbraceStatus(bool, bool) {
  NOT_BUILT_YET();
}

void IUnitObject::SetEmbraceLink() {
  NOT_BUILT_YET();
}

void IUnitObject::EmbraceLink(IUnitObject&) {
  NOT_BUILT_YET();
}

void IUnitObject::ConfimEmbraceLink(IUnitObject&) {
  NOT_BUILT_YET();
}

void IUnitObject::StartEmbrace() {
  NOT_BUILT_YET();
}

void IUnitObject::PlayEmbreceAction(IUnitObject&, const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::EmbranceActionCallBack() {
  NOT_BUILT_YET();
}

void IUnitObject::PlayBEmbraceMoceStatus(bool) {
  NOT_BUILT_YET();
}

void IUnitObject::EndEmbrace() {
  NOT_BUILT_YET();
}

void IUnitObject::ReSetEmbrace(const ValueList&) {
  NOT_BUILT_YET();
}

void IUnitObject::NoticeChatShowStopBtn(bool) {
  NOT_BUILT_YET();
}

bool IUnitObject::CheckEmbraceSexStatus() const {
  NOT_BUILT_YET();
}

bool IUnitObject::CheckEmbraceStatus() const {
  NOT_BUILT_YET();
}

bool IUnitObject::CheckBEmbraceStatus() const {
  NOT_BUILT_YET();
}

void IUnitObject::OnSocialActionChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnSocialActionChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnChangeRoleState(const ValueList&) {
  NOT_BUILT_YET();
}

void IUnitObject::StopSocialAction(int) {
  NOT_BUILT_YET();
}

void IUnitObject::SaEffectComplete(SceneObject*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnChuangongChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::CgEffectComplete(SceneObject*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnGatheringChange(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::OnCantBeLtdLockChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnStopAI(GameSceneObj*) {
  NOT_BUILT_YET();
}

// Die calls this for units of every kind, and for the role only after EndEveryLock() has run.
void IUnitObject::ClearCurLockTarget() {
  NOT_BUILT_YET();
}

bool IUnitObject::CheckPlaySocialAction() const {
  NOT_BUILT_YET();
}

bool IUnitObject::CheckPlayWorldAction() const {
  NOT_BUILT_YET();
}

void IUnitObject::PlayPickUpAction() {
  NOT_BUILT_YET();
}

bool IUnitObject::IsTransfer() const {
  NOT_BUILT_YET();
}

// Writing false is not neutral even when no transfer is running, so Die calls this only while
// mIsTransfer is set, and DestroyObject only then or for the role.
void IUnitObject::SetIsTransfer(bool) {
  NOT_BUILT_YET();
}

// Returns a uint8_t and not a bool, so it has room for more than two answers. Written to a stream,
// it prints as a character unless it is cast first.
uint8_t IUnitObject::CanTransfer() const {
  NOT_BUILT_YET();
}

void IUnitObject::SetRoleTransfer(const VoidDelegate&) {
  NOT_BUILT_YET();
}

void IUnitObject::ContinueTransfer(const VoidDelegate&) {
  NOT_BUILT_YET();
}

void IUnitObject::DirectSetRoleTransfer(const Value&) {
  NOT_BUILT_YET();
}

void IUnitObject::TimerContinueTransfer(const ValueList&) {
  NOT_BUILT_YET();
}

void IUnitObject::Send2ServerCS() {
  NOT_BUILT_YET();
}

void IUnitObject::Send2ServerCancelCS() {
  NOT_BUILT_YET();
}

void IUnitObject::CancelCS() {
  NOT_BUILT_YET();
}

void IUnitObject::SetWillInfo(int) {
  NOT_BUILT_YET();
}

void IUnitObject::OnNpcWillChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnNpcMaxWillChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

// Called for units of every kind on each frame, before movement is stepped, so a unit to which
// this does not apply has to be sorted out here.
void IUnitObject::WillAdd() {
  NOT_BUILT_YET();
}

void IUnitObject::SetWillLoopEffect(bool) {
  NOT_BUILT_YET();
}

void IUnitObject::WillLoopEffectLoadOver(const Own<Object>&, const Value&) {
  NOT_BUILT_YET();
}

bool IUnitObject::PlayerStateShowWill() const {
  NOT_BUILT_YET();
}

void IUnitObject::OnIsMarriageMarch(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::WorldWarSquadTypeChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::WorldWarSealTargetChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::WorldWarChargeTargetChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::WorldWarMedicneCountChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::WorldFlagPkFlagChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnWorldWarCampChange(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnWorldWarTrapVisual(GameSceneObj*) {
  NOT_BUILT_YET();
}

void IUnitObject::OnBossSealChange(int) {
  NOT_BUILT_YET();
}

void IUnitObject::SealAndChargeEffect(bool) {
  NOT_BUILT_YET();
}

void IUnitObject::LoadSealEffect(SceneObject*) {
  NOT_BUILT_YET();
}

void IUnitObject::CheckFixedPosEffect() {
  NOT_BUILT_YET();
}

void IUnitObject::PlayNpcFixedPosEffectByIndex(int) {
  NOT_BUILT_YET();
}

void IUnitObject::EndPlayNpcFixedPosEffect() {
  NOT_BUILT_YET();
}

void IUnitObject::ShowSupman(uint8_t) {
  NOT_BUILT_YET();
}

void IUnitObject::HideSupman() {
  NOT_BUILT_YET();
}

void IUnitObject::OnLoadSupermanEffect(const Own<Object>&, const Value&) {
  NOT_BUILT_YET();
}

bool IUnitObject::LuaAnimatorComponentNull() const {
  NOT_BUILT_YET();
}

void IUnitObject::LuaPlayEndGather() {
  NOT_BUILT_YET();
}

void IUnitObject::LuaPlaySocialAction(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::LuaForcePlayAction(const std::string&) {
  NOT_BUILT_YET();
}

void IUnitObject::LuaMoveStateIdle() {
  NOT_BUILT_YET();
}

void IUnitObject::ForcePlay(const std::string&) {
  NOT_BUILT_YET();
}

// A string_view need not end in a zero byte and does not own its text. Copy it into a string
// before it goes to a function that wants a C string or is kept beyond the call.
engine::Transform* IUnitObject::ModelChild(std::string_view) const {
  NOT_BUILT_YET();
}

// Takes the reference itself and not a copy, so it can empty the caller's field in the same step.
void IUnitObject::Park(Ref<SceneObject>&) {
  NOT_BUILT_YET();
}

void IUnitObject::Raise(const std::string&, const Value&) {
  NOT_BUILT_YET();
}

bool IUnitObject::QualityIs(std::string_view) {
  NOT_BUILT_YET();
}

IUnitObject::Family IUnitObject::GetFamily() const {
  NOT_BUILT_YET();
}

void IUnitObject::MakeLookAtPoint() {
  NOT_BUILT_YET();
}

void IUnitObject::FindPoints() {
  NOT_BUILT_YET();
}

// DestroyObject does not call this but clears HeadPoint, HitPoint, BossHurtPoint and
// TalkCameraPoint itself and drops WorldBossHitPoint. A new point has to be cleared there too.
void IUnitObject::ForgetPoints() {
  NOT_BUILT_YET();
}

void IUnitObject::BindModelProperties() {
  NOT_BUILT_YET();
}

void IUnitObject::ParkModel() {
  NOT_BUILT_YET();
}

// Die compares mCurrentMotionMode with MMODE_MOTION to decide whether a dying NPC is stopped, so
// that field has to match the motion really being played.
void IUnitObject::PlayMotion(MOTION_MODE, float, const Vector3&, float) {
  NOT_BUILT_YET();
}

void IUnitObject::ShowFeetTrails() {
  NOT_BUILT_YET();
}

void IUnitObject::TakeCarried(const ObjID&) {
  NOT_BUILT_YET();
}

void IUnitObject::ReleaseCarried() {
  NOT_BUILT_YET();
}

void IUnitObject::ReleaseEmbrace() {
  NOT_BUILT_YET();
}

// Turns each entry of the .def list into one const query whose name starts with Lua:
// STATE_TEST(Foo) would define bool IUnitObject::LuaFoo() const. The macro has to be defined
// before the include, and since ## pastes the argument as written, an entry that is itself a macro
// name is not expanded first.
#define STATE_TEST(test)                \
  bool IUnitObject::Lua##test() const { \
    NOT_BUILT_YET();                    \
  }
#include "units/base/IUnitObjectStates.def"

}  // namespace game
