/*
 * Gives bodies to members of the animator, fighting, gear, link, movement, receiver and state
 * classes whose headers are included above. Apart from one constructor and one routine, a body
 * here is the single statement NOT_BUILT_YET(), so no data passes between these methods and no
 * state is shared. The return types are written after the parameters, where a type nested in the
 * class can be named without its prefix. Names, parameter types and const have to agree with the
 * headers, or a definition no longer belongs to its declaration.
 */
#include "actions/aim/ArrowAIMComponent.h"
#include "actions/animator/AnimatorComponent.h"
#include "actions/animator/InteractActionComponent.h"
#include "actions/animator/PlayerAnimatorData.h"
#include "actions/fighting/AutoFightComponent.h"
#include "actions/fighting/FightComponent.h"
#include "actions/fighting/PlayerBehaviourManager.h"
#include "actions/gear/AttachmentComponent.h"
#include "actions/gear/IAttachment.h"
#include "actions/gear/LiveComponent.h"
#include "actions/gear/WeaponAttachment.h"
#include "actions/gear/WeaponComponent.h"
#include "actions/links/FollowObj.h"
#include "actions/links/LinkNpcManager.h"
#include "actions/movement/FlyComponent.h"
#include "actions/movement/HangComponent.h"
#include "actions/movement/MoveComponent.h"
#include "actions/movement/ScriptAnimCompnent.h"
#include "actions/receivers/AnimatorRecieverComponent.h"
#include "actions/receivers/PartnerSkillRecieverComponent.h"
#include "actions/states/FSMComponent.h"
#include "actions/states/FSMStates.h"
#include "actions/states/IFSMState.h"
#include "engine/core/NotBuiltYet.h"

namespace game {

auto ArrowAIMComponent::Init() -> void {
  NOT_BUILT_YET();
}
auto ArrowAIMComponent::OnUpdate() -> void {
  NOT_BUILT_YET();
}
auto ArrowAIMComponent::PlayAIM() -> void {
  NOT_BUILT_YET();
}
auto ArrowAIMComponent::OnSyncPlayerAIM(float) -> void {
  NOT_BUILT_YET();
}
auto ArrowAIMComponent::SendAIM2Server(float) -> void {
  NOT_BUILT_YET();
}
auto ArrowAIMComponent::Clear() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::Init() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnUpdate() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::Clear() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::ForcePlayAction(const std::string&, bool, bool, int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::RealForcePlayAction(const std::string&, bool, bool, int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::ServerPlayAction(const std::string&, int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::Send2ServerAction(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayAction(const std::string&, int) -> void {
  NOT_BUILT_YET();
}
// A body that has to give a value holds no return statement, so control must not come back from
// the macro: running off the end of such a function is undefined in C++. The same holds for the
// other methods here that return something.
auto AnimatorComponent::AnimatorSpeed() const -> float {
  NOT_BUILT_YET();
}
auto AnimatorComponent::SetAnimatorSpeed(float) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::SkillAnimatorSpeed() const -> float {
  NOT_BUILT_YET();
}
auto AnimatorComponent::SetSkillAnimatorSpeed(float) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::AnimatorScale() const -> float {
  NOT_BUILT_YET();
}
auto AnimatorComponent::SetAnimatorScale(float) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnAnimatorScale() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::HoldGetFlyStatus() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isBorn() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isIdle() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isNormalIdle() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isFightIdle() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isRun() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isFightRun() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isOnlyRun() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isRunOrFightRun() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isRunStop() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isPatrol() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isLeftWalk() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isRightWalk() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isHandstandTo() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isHandstand() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isHandstandWalk() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isAlert() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isJump() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isJumpEnd() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isGetHitGround() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isGetHitGroundLay() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isGetHitGroundUp() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isGetDownUp() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isGetAir() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isGetAirHigh() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isGetFly() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isGetFlyHit() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isGetFlyKeep() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isGetFlyDown() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isGetHitAir() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isCPVEHurt() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isHurt() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isBreakWill() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isAttack() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isAttack1() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isAttack2() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isAttack3() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isAttack4() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isAttack5() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isCarrierAttack() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isRunAttack() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isRunAttackForward() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isRunAttackRight() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isRunAttackBack() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isRunAttackLeft() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isRunAttackLean() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isSkill() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isSkillWind() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isSkillWindTarget() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isBackSkill() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isWarning() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isSkillWindTarget_Attack_Back() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isDash() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isRoll() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isRollAndNotRock() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isRollAndRock() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isRollBackSkill() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isCarryIdle() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isLiftIdle() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isLiftWalk() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isCarryWalk() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isCarryState() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isPickUp() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isPutDown() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isCarryUpAndDown() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isLiftState() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isLiftUp() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isEmbraceIdle() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isEmbraceWalk() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isEmbraceMoveAIdle() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isEmbraceStatus() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isEmbraceAll() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isBEmbrace() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isBEmbraceAll() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isBEmbraceWalk() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isCS() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isACT() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isSitDown() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isSitIdle() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isGather() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isNewyearGather() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isSummon() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isStartMarryDrink() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isSealIng() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isSocialActions() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isGiveFlower() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isBFlower() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isSASitGround() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isSASitGroundDown() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isSASitUp() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isDancing() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isHeart() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::isInTransition() const -> bool {
  NOT_BUILT_YET();
}
// This and CheckActionStatus below have the same parameter and result types, so the compiler does
// not notice when one is called in place of the other.
auto AnimatorComponent::isAnimName(const std::string&) const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::CheckActionStatus(const std::string&) const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::GetAnimatorStateInfo() -> AnimatorStateInfo {
  NOT_BUILT_YET();
}
// Both arguments are plain ints, so exchanging them compiles without a word.
auto AnimatorComponent::HasState(int, int) const -> bool {
  NOT_BUILT_YET();
}
// Takes the name as text, whereas HasParam takes an int, the form in which ActionDefine keeps its
// Action_ hashes.
auto AnimatorComponent::IsHaveParam(const std::string&) const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::HasParam(int) const -> bool {
  NOT_BUILT_YET();
}
// Takes the unit by reference, so a caller with a pointer has to test it for null before the call.
auto AnimatorComponent::GetActionRAControllerModel(IUnitObject&) -> std::string {
  NOT_BUILT_YET();
}
auto AnimatorComponent::GetActionRAControllerQTE(IUnitObject&) -> std::string {
  NOT_BUILT_YET();
}
// The Load...Complete methods of this class share one parameter list, so one type of callback fits
// them all. Changing it in one place breaks that fit.
auto AnimatorComponent::LoadRuntimeAnimatorComplete(const Own<Object>&, const Value&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::ForcePlaySocialAction(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::SetSocialRuntimeController(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnNextSocialAnimator(const std::string&, const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::LoadNextSocialAnimatorComplete(const Own<Object>&, const Value&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::LoadSRuntimeComplete(const Own<Object>&, const Value&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnSocialActionEnd() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::ForcePlayQteAction(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::SetQteRuntimeController() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::LoadQRuntimeComplete(const Own<Object>&, const Value&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnNextAnimator(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::LoadNextAnimatorComplete(const Own<Object>&, const Value&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayerPlayIdle() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::CarrierPlayIdle() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayRun() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::SetCarrierRun(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayerPlayRun() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::MoveStateIdle() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::RunAtk2Idle() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PartnerNpcObjectMoveIdle() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PartnerNpcObjectMoveRun() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnIdleEvent() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnNormalIdleEvent() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnFightIdle2Idle() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::IdleCheckDead() -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::ResetIdleIndex() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayJumpDown(bool) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayJumpUp() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::SetFlyUpState(bool) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::SetFlyDownState(bool) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::FlyReady() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnFlyReadyEnd() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayFlyUp() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayFlyDown(bool) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayFlyEnd() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayQteWalk(bool) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayQteLeftWalk(bool) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayQteRightWalk(bool) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::SetQteWalk(bool) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::SetQteOver() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayPickUp() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::CarryIdle() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::CarryWalk() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PutDown() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::WorldSmash() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::ThrowObject() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::LiftObject() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::LiftIdle() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayLiftWalk() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::ToHandstand() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::HandstandWalk() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::SitDown() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::StandUp() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlaySealEnd() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayEmbraceEnd() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayBEmbrace() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::ForcePlayIDLE() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::CancelCS() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayEndSummon() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayJump() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayJumpLocal() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayTwoJump() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayJumpEnd() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayJumpBeHit() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayJumpBeHitDown() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayGetHitGroundUp() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlaySocialAction(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlaySendPower() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayGetPower() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayCS() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayEndGather() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayClimbTree() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayClimbOffTree() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::RandomClimbAction(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::ResetRandomAction() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnClimbRandomActionEnd() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnEndQuitAction() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnEndBornAction() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayerEmbraceWalk() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayEmbraceIdle() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayBEmbraceWalk() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayBEmbraceIdle() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayerHandstandWalk() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayerHandstandIdle() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayerHandstandEnd() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayBossReadyIdle(bool) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayBossLoss() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::SetTalkIdleState(bool) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::CarryStartCallback() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PutDownObjCallback() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::EmbraceStartCallback() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::EmbraceEndCallBack() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::StandUpSetPalyerPosCallback() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::ShadowCircleStatus(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::NpcChangeLockState(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnLookAtChange(int) -> void {
  NOT_BUILT_YET();
}
// Complete and callback methods that take a ValueList, like this one, cannot stand in for the
// loading callbacks, which take an object and a Value.
auto AnimatorComponent::OnLookAtChangeComplete(const ValueList&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::ClearActionToIdle() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnAnimatorTransEffect(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::ArrowNormalizedTime() const -> float {
  NOT_BUILT_YET();
}
auto AnimatorComponent::SetArrowNormalizedTime(float) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayAttack() -> void {
  NOT_BUILT_YET();
}
// An overload with an int follows further down, and ArrowUpdate has the same pair. If the header
// gave that int a default value, a call without arguments would be ambiguous.
auto AnimatorComponent::AttackUpdate() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::ArrowUpdate() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayAttackAction(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayArrowAction(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::AttackUpdate(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::ArrowUpdate(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnStunCheckEvent() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnGetHitGroundEndEvent() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnGetDownEndEvent() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::CheckDieGround() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnAttackUnRotateEvent(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnHurtCompleteEvent() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::BornJump(const Vector3&, float) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::BornJumpComplete(const ValueList&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnRollBackSkillStartEvent(float) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::IsRollBackTime() const -> bool {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnAutoFightAttackCheck() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnArrowAutoFight() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnWeaponAnimatorEvent(const std::string&) -> void {
  NOT_BUILT_YET();
}
// Not the same method as OnShowWeaponEvent below. Both take one string, so a mix-up of the two
// names still compiles.
auto AnimatorComponent::OnWeaponShowEvent(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnShowWeaponEvent(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnHideWeaponEvent() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnAttackBuffEffect(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnRunAudioEventIndex() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnRunEventIndex() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnIdleEventIndex() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnJumpStartEffect(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnJumpMidEffect(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnJumpEndEffect(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnDodgeEffectStartIndexEvent(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnAnimatorSoicalEffect(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::DestroySocialEffect() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnAnimatorEffect(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayEffect(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayLoopEffect(const std::string&) -> void {
  NOT_BUILT_YET();
}
// Takes a second argument, unlike the method of the same name in AnimatorRecieverComponent, which
// has only the number.
auto AnimatorComponent::PlayEffectById(int, bool) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::DestroyEffect() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnAttackSoundStartIndexEvent(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnAttackEffectStartIndexEvent(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnAnimatorRandomSound(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnAnimatorSound(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnWillBreakSoundEvent(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnParabolaEffectStartIndexEvent() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayHurtEffectStartIndexEvent(float, IUnitObject*, ClientConstDefine::HitType)
    -> void {
  NOT_BUILT_YET();
}
// Its parameters are the last two of PlayHurtEffectStartIndexEvent, in the same order.
auto AnimatorComponent::HitEffectCallBack(IUnitObject*, ClientConstDefine::HitType) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::PlayHurtSoundStartIndexEvent() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnAnimatorColorRevert(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnAnimatorColorGray(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnBlackCameraColor(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnBossBlackCameraColor(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::StartBlackScene(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnChangeCameraClip(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnChangeCameraClipCallback(const ValueList&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnAnimatorScaleStartEvent(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnBossWillAnimatorScaleStartEvent(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnBossDieAnimatorScaleStartEvent(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::StartAnimatorScale(const std::string&, int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnBossDieCameraAnimationStartFocus(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnBossDieCameraAnimationStartEvent(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::BossDieCameraAttack2Idle() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnBossCameraAnimationStartEvent(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnCameraAnimationStartEvent(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnAnimatorModelInvisiableStartEvent() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnAnimatorModelInvisiableEndComplete(const ValueList&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnAnimatorModelInvisiableEndEvent() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnClientAnimatorHideStartEvent() -> void {
  NOT_BUILT_YET();
}
auto AnimatorComponent::OnClientAnimatorHideEndEvent() -> void {
  NOT_BUILT_YET();
}
// Passes the new object and all six arguments to the macro, in the order of the signature. There
// is no initialiser list, so members get their first values from the class declaration, if it
// gives any.
InteractActionComponent::InteractActionComponent(int64_t configID, float radio, const std::string& actionName,
                                                 const std::string& effectName, DayNightType type,
                                                 float interval) {
  PATCHABLE_CONSTRUCTOR(this, configID, radio, actionName, effectName, type, interval);
}
// Takes only the number, while CreateInstance below takes the same six parameters as the
// constructor, in the same order. A new constructor parameter therefore concerns CreateInstance as
// well.
auto InteractActionComponent::CheckCreateInstance(int64_t) -> Own<InteractActionComponent> {
  NOT_BUILT_YET();
}
auto InteractActionComponent::CreateInstance(int64_t, float, const std::string&, const std::string&,
                                             DayNightType, float) -> Own<InteractActionComponent> {
  NOT_BUILT_YET();
}
auto InteractActionComponent::Target() const -> Ref<IUnitObject> {
  NOT_BUILT_YET();
}
auto InteractActionComponent::SetTarget(const Ref<IUnitObject>&) -> void {
  NOT_BUILT_YET();
}
auto InteractActionComponent::Init() -> void {
  NOT_BUILT_YET();
}
auto InteractActionComponent::SetScale() -> void {
  NOT_BUILT_YET();
}
auto InteractActionComponent::OnUpdate() -> void {
  NOT_BUILT_YET();
}
// Takes one Value, the type that Surroundings::Raise sends along with an event.
// FightComponent::OnGameOptionChange and MoveComponent::OnApplayGravity have the same form.
auto InteractActionComponent::OnChangeDayNight(const Value&) -> void {
  NOT_BUILT_YET();
}
auto InteractActionComponent::Release() -> void {
  NOT_BUILT_YET();
}
auto PlayerAnimatorData::Init() -> void {
  NOT_BUILT_YET();
}
auto PlayerAnimatorData::Clear() -> void {
  NOT_BUILT_YET();
}
auto PlayerAnimatorData::LoadDataComplete(const Own<Object>&, const Value&) -> void {
  NOT_BUILT_YET();
}
// The optional lets a caller tell "no result" from an empty string, so it has to be tested before
// its value is read.
auto PlayerAnimatorData::GetClipAnimator(const std::string&, const std::string&)
    -> std::optional<std::string> {
  NOT_BUILT_YET();
}
auto AutoFightComponent::AutoFight() const -> bool {
  NOT_BUILT_YET();
}
auto AutoFightComponent::SetAutoFight(bool) -> void {
  NOT_BUILT_YET();
}
auto AutoFightComponent::TargetUnit() const -> Ref<IUnitObject> {
  NOT_BUILT_YET();
}
auto AutoFightComponent::SetTargetUnit(const Ref<IUnitObject>&) -> void {
  NOT_BUILT_YET();
}
auto AutoFightComponent::ArrowSkillIndex() const -> int {
  NOT_BUILT_YET();
}
auto AutoFightComponent::SetArrowSkillIndex(int) -> void {
  NOT_BUILT_YET();
}
auto AutoFightComponent::Init() -> void {
  NOT_BUILT_YET();
}
auto AutoFightComponent::OnUpdate() -> void {
  NOT_BUILT_YET();
}
auto AutoFightComponent::Clear() -> void {
  NOT_BUILT_YET();
}
auto AutoFightComponent::SetWait(int) -> void {
  NOT_BUILT_YET();
}
auto AutoFightComponent::ResetArrowAutoData() -> void {
  NOT_BUILT_YET();
}
// The variant for a SceneMode has a name of its own instead of being an overload, so the type of
// the argument never silently decides which of the two is called.
auto AutoFightComponent::GetSearchRadius(int) -> float {
  NOT_BUILT_YET();
}
auto AutoFightComponent::GetSearchRadiusByEnum(SceneMode) -> float {
  NOT_BUILT_YET();
}
auto AutoFightComponent::CheckFindEnemySceneDistance() -> void {
  NOT_BUILT_YET();
}
auto AutoFightComponent::CheckAutoFightSceneDistance() -> void {
  NOT_BUILT_YET();
}
auto AutoFightComponent::FindNearestEnemy() -> void {
  NOT_BUILT_YET();
}
// Skill numbers have 64 bits here, as in GetConsume and CheckSkillIsMark; keeping one in an int
// could cut it short.
auto AutoFightComponent::GetSuitableSkillId() -> int64_t {
  NOT_BUILT_YET();
}
auto AutoFightComponent::FindAttackType() -> void {
  NOT_BUILT_YET();
}
auto AutoFightComponent::GetConsume(int64_t) -> bool {
  NOT_BUILT_YET();
}
auto AutoFightComponent::CheckSkillIsMark(int64_t) -> bool {
  NOT_BUILT_YET();
}
auto AutoFightComponent::CheckSkillDistance() -> bool {
  NOT_BUILT_YET();
}
auto AutoFightComponent::HasNextAutoPathPoint() const -> bool {
  NOT_BUILT_YET();
}
auto AutoFightComponent::UpdateAutoPathFight() -> void {
  NOT_BUILT_YET();
}
auto AutoFightComponent::CheckIndexAndAutoPath() -> void {
  NOT_BUILT_YET();
}
auto AutoFightComponent::CheckBackHasNormalNpc() -> void {
  NOT_BUILT_YET();
}
auto AutoFightComponent::OnPathEndListener() -> void {
  NOT_BUILT_YET();
}
auto AutoFightComponent::OnBreakPathListener(const Vector3&) -> void {
  NOT_BUILT_YET();
}
// The argument is a const reference and the method is const, so the vector passed in stays as it
// is; a caller has to use the returned one.
auto AutoFightComponent::SetVector3YIsZero(const Vector3&) const -> Vector3 {
  NOT_BUILT_YET();
}
auto FightComponent::Init() -> void {
  NOT_BUILT_YET();
}
auto FightComponent::OnFrame() -> void {
  NOT_BUILT_YET();
}
auto FightComponent::Clear() -> void {
  NOT_BUILT_YET();
}
// Hurt and ChangeHp take the same five parameters: two units, then three ints. The compiler
// catches neither swapped units nor swapped numbers.
auto FightComponent::Hurt(IUnitObject*, IUnitObject*, int, int, int) -> void {
  NOT_BUILT_YET();
}
auto FightComponent::ChangeHp(IUnitObject*, IUnitObject*, int, int, int) -> void {
  NOT_BUILT_YET();
}
auto FightComponent::GetBloodType(IUnitObject*, int) const -> GameDefine::BloodNpcType {
  NOT_BUILT_YET();
}
auto FightComponent::CheckBeLockTargetByHurt(IUnitObject*, int) -> void {
  NOT_BUILT_YET();
}
auto FightComponent::PlayDeadEffect() -> void {
  NOT_BUILT_YET();
}
auto FightComponent::PlayDuelEffect() -> void {
  NOT_BUILT_YET();
}
// Gets the loaded thing as a bare SceneObject pointer, so it does not fit where
// LoadStoneMatComplate or LoadInvisibleMatComplate is passed as a callback.
auto FightComponent::LoadDuelEffectComplete(SceneObject*) -> void {
  NOT_BUILT_YET();
}
auto FightComponent::DestroyDuelEffect() -> void {
  NOT_BUILT_YET();
}
auto FightComponent::InitRenderer() -> void {
  NOT_BUILT_YET();
}
auto FightComponent::InitRoleRendererOnPutCloth() -> void {
  NOT_BUILT_YET();
}
auto FightComponent::OnGameOptionChange(const Value&) -> void {
  NOT_BUILT_YET();
}
auto FightComponent::BeHurtRim() -> void {
  NOT_BUILT_YET();
}
auto FightComponent::BeHurtRimComplete(const ValueList&) -> void {
  NOT_BUILT_YET();
}
auto FightComponent::FadeRim() -> void {
  NOT_BUILT_YET();
}
auto FightComponent::SetRimValue(bool) -> void {
  NOT_BUILT_YET();
}
auto FightComponent::ResetRim() -> void {
  NOT_BUILT_YET();
}
auto FightComponent::SetEffectStone(bool) -> void {
  NOT_BUILT_YET();
}
auto FightComponent::LoadStoneMatComplate(const Own<Object>&, const Value&) -> void {
  NOT_BUILT_YET();
}
auto FightComponent::ResetMat() -> void {
  NOT_BUILT_YET();
}
auto FightComponent::SetInvisible(bool) -> void {
  NOT_BUILT_YET();
}
auto FightComponent::LoadInvisibleMatComplate(const Own<Object>&, const Value&) -> void {
  NOT_BUILT_YET();
}
// The const covers this component only; the renderer comes by a reference through which it could
// be changed.
auto FightComponent::EqualsMat(SkinnedMeshRenderer&, GameDefine::InvisibleMatType) const -> bool {
  NOT_BUILT_YET();
}
auto FightComponent::OnPlayWYEffect() -> void {
  NOT_BUILT_YET();
}
auto FightComponent::OnShowWYEffect() -> void {
  NOT_BUILT_YET();
}
auto FightComponent::OnUpdateWYHide() -> void {
  NOT_BUILT_YET();
}
auto FightComponent::OnUpdateWYShow() -> void {
  NOT_BUILT_YET();
}
auto FightComponent::ResetWaiyi() -> void {
  NOT_BUILT_YET();
}
// Here Instance is a function that returns a reference, not a pointer as in the managers that
// Surroundings uses, so a caller cannot test it for null.
auto PlayerBehaviourManager::Instance() -> PlayerBehaviourManager& {
  NOT_BUILT_YET();
}
auto PlayerBehaviourManager::SetAction(ActionBehaviour) -> void {
  NOT_BUILT_YET();
}
auto PlayerBehaviourManager::GetAction() const -> ActionBehaviour {
  NOT_BUILT_YET();
}
auto PlayerBehaviourManager::Reset() -> void {
  NOT_BUILT_YET();
}
auto AttachmentComponent::Init() -> void {
  NOT_BUILT_YET();
}
auto AttachmentComponent::OnUpdate() -> void {
  NOT_BUILT_YET();
}
auto AttachmentComponent::Clear() -> void {
  NOT_BUILT_YET();
}
auto AttachmentComponent::CreateAttach(int) -> void {
  NOT_BUILT_YET();
}
auto AttachmentComponent::RemoveAttach(int64_t) -> void {
  NOT_BUILT_YET();
}
auto AttachmentComponent::PlayAttachmentAction(int, const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AttachmentComponent::SetAttachmentActive(int, bool) -> void {
  NOT_BUILT_YET();
}
auto AttachmentComponent::SetAllAttachmentActive(bool) -> void {
  NOT_BUILT_YET();
}
// The seven on_record methods come again with the same parameters in WeaponComponent. They differ
// in their number of ints: adding a row and a single grid take two, removing a row and a grid take
// one.
auto AttachmentComponent::on_record_table(int) -> void {
  NOT_BUILT_YET();
}
auto AttachmentComponent::on_record_add_row(const std::string&, int, int) -> void {
  NOT_BUILT_YET();
}
auto AttachmentComponent::on_record_remove_row(const std::string&, int) -> void {
  NOT_BUILT_YET();
}
auto AttachmentComponent::on_record_remove_row_before(const std::string&, int) -> void {
  NOT_BUILT_YET();
}
auto AttachmentComponent::on_record_grid(const std::string&, int) -> void {
  NOT_BUILT_YET();
}
auto AttachmentComponent::on_record_single_grid(const std::string&, int, int) -> void {
  NOT_BUILT_YET();
}
auto AttachmentComponent::on_record_clear(const std::string&) -> void {
  NOT_BUILT_YET();
}
// The parameters are those of OnInit below, in the same order: two 64-bit numbers, which the
// compiler cannot tell apart, and the unit.
auto IAttachment::CreateAttachment(int64_t, int64_t, IUnitObject*) -> Own<IAttachment> {
  NOT_BUILT_YET();
}
auto IAttachment::UID() const -> int64_t {
  NOT_BUILT_YET();
}
auto IAttachment::AttachID() const -> int64_t {
  NOT_BUILT_YET();
}
auto IAttachment::OnInit(int64_t, int64_t, IUnitObject*) -> void {
  NOT_BUILT_YET();
}
auto IAttachment::PlayAction(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto IAttachment::SetActive(bool) -> void {
  NOT_BUILT_YET();
}
auto IAttachment::OnDestroy() -> void {
  NOT_BUILT_YET();
}
auto IAttachment::LoadmAttachModelComplete(const Own<Object>&, const Value&) -> void {
  NOT_BUILT_YET();
}
auto LiveComponent::Init() -> void {
  NOT_BUILT_YET();
}
auto LiveComponent::OnCreateLiveTool(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto LiveComponent::LoadLiveToolComplete(const Own<Object>&, const Value&) -> void {
  NOT_BUILT_YET();
}
auto LiveComponent::Clear() -> void {
  NOT_BUILT_YET();
}
auto LiveComponent::ClearActionToIdle() -> void {
  NOT_BUILT_YET();
}
auto LiveComponent::OnDestroyed() -> void {
  NOT_BUILT_YET();
}
// The three methods of this class repeat the signatures of IAttachment exactly. An override is
// recognised by its parameter types, so both classes have to change together.
auto WeaponAttachment::OnInit(int64_t, int64_t, IUnitObject*) -> void {
  NOT_BUILT_YET();
}
auto WeaponAttachment::PlayAction(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto WeaponAttachment::OnDestroy() -> void {
  NOT_BUILT_YET();
}
auto WeaponComponent::Init() -> void {
  NOT_BUILT_YET();
}
auto WeaponComponent::Clear() -> void {
  NOT_BUILT_YET();
}
auto WeaponComponent::ChangeWeapon() -> void {
  NOT_BUILT_YET();
}
auto WeaponComponent::PlayWeaponAnimator(const std::string&, const std::string&) -> void {
  NOT_BUILT_YET();
}
auto WeaponComponent::OnArrowJZEvent(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto WeaponComponent::ShowWeapon(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto WeaponComponent::HideAllWeapon() -> void {
  NOT_BUILT_YET();
}
auto WeaponComponent::ShowWeaponEffect() -> void {
  NOT_BUILT_YET();
}
auto WeaponComponent::SetWeaponFM() -> void {
  NOT_BUILT_YET();
}
auto WeaponComponent::SetWeaponTran() -> void {
  NOT_BUILT_YET();
}
auto WeaponComponent::CreateFMEffect(const std::string&, bool) -> void {
  NOT_BUILT_YET();
}
auto WeaponComponent::CreateStarEffect(int) -> void {
  NOT_BUILT_YET();
}
auto WeaponComponent::LoadFMEffectComplete(const Own<Object>&, const Value&) -> void {
  NOT_BUILT_YET();
}
auto WeaponComponent::LoadStarEffectComplete(const Own<Object>&, const Value&) -> void {
  NOT_BUILT_YET();
}
auto WeaponComponent::SetFMEffectShow(bool) -> void {
  NOT_BUILT_YET();
}
// The result is a plain pointer, so null is possible by its type and callers have to allow for it.
auto WeaponComponent::GetWeaponFMEffect() const -> SceneObject* {
  NOT_BUILT_YET();
}
auto WeaponComponent::GetWeaponFmId() const -> int64_t {
  NOT_BUILT_YET();
}
auto WeaponComponent::on_record_table(int) -> void {
  NOT_BUILT_YET();
}
auto WeaponComponent::on_record_add_row(const std::string&, int, int) -> void {
  NOT_BUILT_YET();
}
auto WeaponComponent::on_record_remove_row(const std::string&, int) -> void {
  NOT_BUILT_YET();
}
auto WeaponComponent::on_record_remove_row_before(const std::string&, int) -> void {
  NOT_BUILT_YET();
}
auto WeaponComponent::on_record_grid(const std::string&, int) -> void {
  NOT_BUILT_YET();
}
auto WeaponComponent::on_record_single_grid(const std::string&, int, int) -> void {
  NOT_BUILT_YET();
}
auto WeaponComponent::on_record_clear(const std::string&) -> void {
  NOT_BUILT_YET();
}
// Two Transform pointers stand side by side, so their order is up to the caller and the compiler
// does not check it.
auto FollowObj::BindData(const Vector3&, Transform*, Transform*, WorldActionType, bool) -> void {
  NOT_BUILT_YET();
}
auto FollowObj::BindModelData(const Vector3&, Transform*) -> void {
  NOT_BUILT_YET();
}
auto FollowObj::StartFallow() -> void {
  NOT_BUILT_YET();
}
auto FollowObj::EndFallow() -> void {
  NOT_BUILT_YET();
}
auto FollowObj::OnAfterFrame() -> void {
  NOT_BUILT_YET();
}
auto LinkNpcManager::SetLinkObjPos() -> void {
  NOT_BUILT_YET();
}
auto LinkNpcManager::PlayPickUp() -> void {
  NOT_BUILT_YET();
}
auto LinkNpcManager::PlayPutDown() -> void {
  NOT_BUILT_YET();
}
auto LinkNpcManager::ChangeBind() -> void {
  NOT_BUILT_YET();
}
auto LinkNpcManager::UnLink() -> void {
  NOT_BUILT_YET();
}
auto LinkNpcManager::SetAttachBone() -> void {
  NOT_BUILT_YET();
}
auto LinkNpcManager::GetWorldActionType(IUnitObject*) const -> int {
  NOT_BUILT_YET();
}
auto LinkNpcManager::EventNpcLinkOperate() -> void {
  NOT_BUILT_YET();
}
auto LinkNpcManager::HideLinkNpc() -> void {
  NOT_BUILT_YET();
}
auto LinkNpcManager::CarrierNpcLinkOperate() -> void {
  NOT_BUILT_YET();
}
auto LinkNpcManager::EmbreceLinkOperate() -> void {
  NOT_BUILT_YET();
}
auto LinkNpcManager::UnLinkSetEventNpcPos() -> void {
  NOT_BUILT_YET();
}
auto LinkNpcManager::UnLinkSetPlayerState() -> void {
  NOT_BUILT_YET();
}
auto LinkNpcManager::UnLinkEmbrece() -> void {
  NOT_BUILT_YET();
}
auto LinkNpcManager::ClearData() -> void {
  NOT_BUILT_YET();
}
auto FlyComponent::Initialize() -> void {
  NOT_BUILT_YET();
}
auto FlyComponent::StartFly(const Vector3&, float) -> void {
  NOT_BUILT_YET();
}
auto FlyComponent::MakeTimeAndPoints() -> void {
  NOT_BUILT_YET();
}
auto FlyComponent::GetMiddlePoint(const Vector3&, const Vector3&) const -> Vector3 {
  NOT_BUILT_YET();
}
auto FlyComponent::UpdateFly() -> void {
  NOT_BUILT_YET();
}
auto FlyComponent::FlyUp() -> void {
  NOT_BUILT_YET();
}
// Has the SceneObject form of loading callback, like FightComponent::LoadDuelEffectComplete.
auto FlyComponent::OnQuickRunLoopEffLoadComplete(SceneObject*) -> void {
  NOT_BUILT_YET();
}
auto FlyComponent::OnJumpEnd1() -> void {
  NOT_BUILT_YET();
}
auto FlyComponent::OnJumpEnd2() -> void {
  NOT_BUILT_YET();
}
auto FlyComponent::StopFly() -> void {
  NOT_BUILT_YET();
}
auto FlyComponent::Clear() -> void {
  NOT_BUILT_YET();
}
auto HangComponent::Initialize() -> void {
  NOT_BUILT_YET();
}
auto HangComponent::StartHang() -> void {
  NOT_BUILT_YET();
}
auto HangComponent::OnHangRandomAction(const ValueList&) -> void {
  NOT_BUILT_YET();
}
auto HangComponent::StopHang() -> void {
  NOT_BUILT_YET();
}
auto HangComponent::Clear() -> void {
  NOT_BUILT_YET();
}
// Looks like a field but is a method, so reading needs parentheses and writing goes through
// SetmSpeed. mLastSpeed and mReachDistance are methods too.
auto MoveComponent::mSpeed() const -> float {
  NOT_BUILT_YET();
}
auto MoveComponent::SetmSpeed(float) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::mLastSpeed() const -> float {
  NOT_BUILT_YET();
}
auto MoveComponent::SetmLastSpeed(float) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::IsMoving() const -> bool {
  NOT_BUILT_YET();
}
auto MoveComponent::SetIsMoving(bool) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::IsAnimatorMoving() const -> bool {
  NOT_BUILT_YET();
}
auto MoveComponent::SetIsAnimatorMoving(bool) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::CharacterCtrl() const -> CharacterController* {
  NOT_BUILT_YET();
}
auto MoveComponent::CharacterEnabled() const -> bool {
  NOT_BUILT_YET();
}
auto MoveComponent::SetCharacterEnabled(bool) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::Initialize() -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::Clear() -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::UpdateMove() -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::OnUpdate() -> void {
  NOT_BUILT_YET();
}
// One of three overloads of Move. Default values for its last three parameters would make a call
// with one vector ambiguous with the shorter form.
auto MoveComponent::Move(const Vector3&, float, bool, bool) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::GetTowPosSectionPoint(const Vector3&, const Vector3&, float) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::Move() -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::Move(const Vector3&) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::DirectMove(const Vector3&) -> Vector3 {
  NOT_BUILT_YET();
}
// The bool& needs a variable of the caller's, which the method can write to, so a constant cannot
// be passed there.
auto MoveComponent::TryMove(const Vector3&, bool&, bool, bool, bool) -> Vector3 {
  NOT_BUILT_YET();
}
auto MoveComponent::OnLocation(const Vector3&, float) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::OnApplayGravity(const Value&) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::ClearPath(bool) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::ClearPathPoint() -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::SetStepOffset(float) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::ChangeMoveSpeed(float) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::mReachDistance() const -> float {
  NOT_BUILT_YET();
}
// Returns the list by reference, so callers can change it in place, and the reference is good only
// as long as the list itself exists.
auto MoveComponent::FindingPaths() -> std::vector<Vector3>& {
  NOT_BUILT_YET();
}
// Has one bool more than FindPathMove, so an argument list cannot simply be carried over from one
// to the other.
auto MoveComponent::SetFindPathMove(const Vector3&, float, bool, bool, bool) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::CheckFindPathMove() -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::FindPathMove(const Vector3&, float, bool, bool) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::IsPathFindSamePoint(const Vector3&) const -> bool {
  NOT_BUILT_YET();
}
auto MoveComponent::GetAround8Point(const Vector3&, float) const -> Vector3 {
  NOT_BUILT_YET();
}
auto MoveComponent::OnPathFindEnd(const std::vector<Vector3>&) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::OnPathFindBreak(const Vector3&) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::StopAutoMove(bool, bool) -> void {
  NOT_BUILT_YET();
}
// Takes the same two bools as StopAutoMove, so the name alone tells the calls apart.
auto MoveComponent::StopAutoMoveAndClearData(bool, bool) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::StopAutoMoveDead() -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::FindingPathEndListener() -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::FindingPathNextPointListener(const Vector3&) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::FindingPathInterruptedListener(const Vector3&) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::OnDelayCallFastRun(const ValueList&) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::DistanceS(float, float, float) -> float {
  NOT_BUILT_YET();
}
auto MoveComponent::SpeedVt(float, float, float) -> float {
  NOT_BUILT_YET();
}
auto MoveComponent::StartJump() -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::UpdateJump() -> void {
  NOT_BUILT_YET();
}
// Seven floats follow the mode, and the compiler cannot notice when two of them change places.
// Check each call against the header.
auto MoveComponent::TryJump(JUMP_STEP_MODE, float, float, float, float, float, float, float) -> Vector3 {
  NOT_BUILT_YET();
}
auto MoveComponent::sendPosToServer(const ValueList&) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::OtherJump(const Vector3&, float, float) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::StartOtherJump(JUMP_STEP_MODE, const Vector3&) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::SetOtherJumpTo(const Vector3&) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::StartOtherDown(const Vector3&) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::UpdateOtherJump() -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::StopJump() -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::ResetJump() -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::TimerCallBack(const ValueList&) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::OnControllerColliderHit(const ControllerHit&) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::PustMotion(int, float, const Vector3&, float, float) -> void {
  NOT_BUILT_YET();
}
auto MoveComponent::PopMotion() -> Own<MotionData> {
  NOT_BUILT_YET();
}
auto ScriptAnimCompnent::Init() -> void {
  NOT_BUILT_YET();
}
auto ScriptAnimCompnent::PlayAbilityAnimation(int) -> void {
  NOT_BUILT_YET();
}
auto ScriptAnimCompnent::PlayAbilitySound() -> void {
  NOT_BUILT_YET();
}
auto ScriptAnimCompnent::PlayDeadMotion(const Vector3&, const Vector3&, float) -> void {
  NOT_BUILT_YET();
}
auto ScriptAnimCompnent::Fly(const Vector3&, const Vector3&) -> void {
  NOT_BUILT_YET();
}
auto ScriptAnimCompnent::OnUpdate() -> void {
  NOT_BUILT_YET();
}
auto ScriptAnimCompnent::Clear() -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::OnCreated() -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::OnFrame() -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::OnDisabled() -> void {
  NOT_BUILT_YET();
}
// Begins with a capital letter and is not const, whereas AnimatorComponent::isAnimName begins with
// a small one and is const. Names do not carry over between the two classes.
auto AnimatorRecieverComponent::IsAnimName(const std::string&) -> bool {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::PlayAction(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::ForcePlayAction(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::DestroyEffect() -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::DestroyLongEffect() -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::OnAnimatorSound(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::OnAnimatorSound3D(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::OnPartnerBornSound(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::OnIVewAnimatorRandomSound(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::PlayEffectById(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::PlayEffectById2(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::PlayDeviceEffectById(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::PlayLongEffectById(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::PlayDeviceLongEffectById(int) -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::PlayEffect(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::PlayEffect2(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::PlayDeviceEffect(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::PlayLongEffect(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::PlayDeviceLongEffect(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::OnPartnerWYEffect() -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::OnTrapStartEvent() -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::OnTrapEndEvent() -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::OnIdleEvent() -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::OnIdleEventIndex() -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::OnNormalIdleEvent() -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::OnHideWeaponEvent() -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::OnAnimatorModelInvisiableEndEvent() -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::OnAnimatorRandomSound(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::OnArrowJZEvent(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto AnimatorRecieverComponent::CutsceneFinished(const Value&) -> void {
  NOT_BUILT_YET();
}
auto PartnerSkillRecieverComponent::OnCreated() -> void {
  NOT_BUILT_YET();
}
auto PartnerSkillRecieverComponent::OnAnimatorEffect(int) -> void {
  NOT_BUILT_YET();
}
auto PartnerSkillRecieverComponent::OnAnimatorTransEffect(int) -> void {
  NOT_BUILT_YET();
}
auto PartnerSkillRecieverComponent::OnTransCameraAnimationStartEvent(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto PartnerSkillRecieverComponent::OnBlackCameraColor(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto PartnerSkillRecieverComponent::PartnerPlayUIEffect(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto PartnerSkillRecieverComponent::OnStartCameraZoomOutEvent() -> void {
  NOT_BUILT_YET();
}
auto PartnerSkillRecieverComponent::OnEndCameraZoomOutEvent() -> void {
  NOT_BUILT_YET();
}
// Takes no argument here, while AnimatorRecieverComponent::OnAnimatorSound takes an int.
auto PartnerSkillRecieverComponent::OnAnimatorSound() -> void {
  NOT_BUILT_YET();
}
auto PartnerSkillRecieverComponent::OnIdleEvent() -> void {
  NOT_BUILT_YET();
}
auto PartnerSkillRecieverComponent::OnIdleEventIndex() -> void {
  NOT_BUILT_YET();
}
auto PartnerSkillRecieverComponent::OnAnimatorModelInvisiableEndEvent() -> void {
  NOT_BUILT_YET();
}
auto PartnerSkillRecieverComponent::OnCameraShakeEvent(int) -> void {
  NOT_BUILT_YET();
}
auto PartnerSkillRecieverComponent::OnLookAtChange(int) -> void {
  NOT_BUILT_YET();
}
auto PartnerSkillRecieverComponent::ClearActionToIdle() -> void {
  NOT_BUILT_YET();
}
auto FSMComponent::Init() -> void {
  NOT_BUILT_YET();
}
// Takes the name of a state, unlike EnterState of the state classes below, which takes an
// Animator.
auto FSMComponent::EnterState(const std::string&) -> void {
  NOT_BUILT_YET();
}
auto FSMComponent::InState(const std::string&) const -> bool {
  NOT_BUILT_YET();
}
// The optional can be empty, which is not the same as a state with an empty name.
auto FSMComponent::GetCurrentState() const -> std::optional<std::string> {
  NOT_BUILT_YET();
}
auto FSMComponent::InSkillMovingState() const -> bool {
  NOT_BUILT_YET();
}
auto FSMComponent::InNotFightingState() const -> bool {
  NOT_BUILT_YET();
}
auto FSMComponent::IsIdleOrRunning() const -> bool {
  NOT_BUILT_YET();
}
auto FSMComponent::OnUpdate() -> void {
  NOT_BUILT_YET();
}
auto FSMComponent::Clear() -> void {
  NOT_BUILT_YET();
}
// This and the eight state classes after it define the same four methods with the signatures of
// IFSMState, so a change to one of these signatures has to be made in all ten classes.
auto FSMStateIdle::EnterState(Animator*) -> void {
  NOT_BUILT_YET();
}
auto FSMStateIdle::ExitState() -> void {
  NOT_BUILT_YET();
}
// The spelling is part of the interface: written differently in a single class, it would name
// another function and no longer match IFSMState::Excute.
auto FSMStateIdle::Excute() -> void {
  NOT_BUILT_YET();
}
auto FSMStateIdle::Destroy() -> void {
  NOT_BUILT_YET();
}
auto FSMStateRun::EnterState(Animator*) -> void {
  NOT_BUILT_YET();
}
auto FSMStateRun::ExitState() -> void {
  NOT_BUILT_YET();
}
auto FSMStateRun::Excute() -> void {
  NOT_BUILT_YET();
}
auto FSMStateRun::Destroy() -> void {
  NOT_BUILT_YET();
}
auto FSMStateAct::EnterState(Animator*) -> void {
  NOT_BUILT_YET();
}
auto FSMStateAct::ExitState() -> void {
  NOT_BUILT_YET();
}
auto FSMStateAct::Excute() -> void {
  NOT_BUILT_YET();
}
auto FSMStateAct::Destroy() -> void {
  NOT_BUILT_YET();
}
auto FSMStateCS::EnterState(Animator*) -> void {
  NOT_BUILT_YET();
}
auto FSMStateCS::ExitState() -> void {
  NOT_BUILT_YET();
}
auto FSMStateCS::Excute() -> void {
  NOT_BUILT_YET();
}
auto FSMStateCS::Destroy() -> void {
  NOT_BUILT_YET();
}
auto FSMStateAttack::EnterState(Animator*) -> void {
  NOT_BUILT_YET();
}
auto FSMStateAttack::ExitState() -> void {
  NOT_BUILT_YET();
}
auto FSMStateAttack::Excute() -> void {
  NOT_BUILT_YET();
}
auto FSMStateAttack::Destroy() -> void {
  NOT_BUILT_YET();
}
auto FSMStateSkill::EnterState(Animator*) -> void {
  NOT_BUILT_YET();
}
auto FSMStateSkill::ExitState() -> void {
  NOT_BUILT_YET();
}
auto FSMStateSkill::Excute() -> void {
  NOT_BUILT_YET();
}
auto FSMStateSkill::Destroy() -> void {
  NOT_BUILT_YET();
}
auto FSMStateHurt::EnterState(Animator*) -> void {
  NOT_BUILT_YET();
}
auto FSMStateHurt::ExitState() -> void {
  NOT_BUILT_YET();
}
auto FSMStateHurt::Excute() -> void {
  NOT_BUILT_YET();
}
auto FSMStateHurt::Destroy() -> void {
  NOT_BUILT_YET();
}
auto FSMStateBuff::EnterState(Animator*) -> void {
  NOT_BUILT_YET();
}
auto FSMStateBuff::ExitState() -> void {
  NOT_BUILT_YET();
}
auto FSMStateBuff::Excute() -> void {
  NOT_BUILT_YET();
}
auto FSMStateBuff::Destroy() -> void {
  NOT_BUILT_YET();
}
auto FSMStateJump::EnterState(Animator*) -> void {
  NOT_BUILT_YET();
}
auto FSMStateJump::ExitState() -> void {
  NOT_BUILT_YET();
}
auto FSMStateJump::Excute() -> void {
  NOT_BUILT_YET();
}
auto FSMStateJump::Destroy() -> void {
  NOT_BUILT_YET();
}
// The result has the type of the base class, so a caller reaches a state only through what
// IFSMState declares.
auto IFSMState::CreateIFSMState(const std::string&) -> Own<IFSMState> {
  NOT_BUILT_YET();
}
auto IFSMState::EnterState(Animator*) -> void {
  NOT_BUILT_YET();
}
auto IFSMState::ExitState() -> void {
  NOT_BUILT_YET();
}
auto IFSMState::Excute() -> void {
  NOT_BUILT_YET();
}
auto IFSMState::Destroy() -> void {
  NOT_BUILT_YET();
}
// Among the state classes only IFSMState defines this here; the nine others have just the four
// common methods.
auto IFSMState::ClearFlags(Locomotion::Flags) -> void {
  NOT_BUILT_YET();
}
// A coroutine, so a call returns a Routine object, and what that object does decides when the body
// runs.
Routine WeaponComponent::DelaySetWeaponFM() {
  PATCHABLE_ROUTINE(this);
  // This statement is what makes the function a coroutine. Without it, and with no other co_
  // keyword in the body, it would be an ordinary function that lacks its return value.
  co_return;
}

}  // namespace game
