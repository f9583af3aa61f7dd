/*
 * Runs the own role's automatic fight, one decision per update. OnUpdate first yields to whatever
 * forbids acting: a busy animation, the player's stick, or frames still to wait. Then it checks
 * how far the role has strayed from its post, settles on a target, has an attack chosen, and
 * either releases it or walks closer. The chosen attack passes between these steps in mSkillIndex
 * and mSkillDistance, so the choice must precede the range check. Target and mNpcCollision belong
 * together: an update attacks only when both are set.
 */
#include "actions/fighting/AutoFightComponent.h"

#include "actions/animator/AnimatorComponent.h"
#include "actions/fighting/PlayerBehaviourManager.h"
#include "actions/movement/MoveComponent.h"
#include "actions/states/FSMComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/helpers/StringParseUntil.h"
#include "camera/CameraManager.h"
#include "config/game/GameData.h"
#include "engine/scene/Time.h"
#include "features/quests/executor/QuestManager.h"
#include "input/fight_panel/JoyStickPanel.h"
#include "input/role_control/RoleControlManager.h"
#include "net/messages/CustomHeader.h"
#include "session/commands/GameCommand.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/panels/GUIManager.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/GameSceneManager.h"
#include "world/paths/NavMeshDataManager.h"

namespace game {

namespace {

constexpr float kDefaultSearchRadius = 15;
constexpr float kSceneDistanceOff = 1;  // a scene's distance up to this switches its behaviour off
// Nearer than this to LastAutoFightPos, the walk back counts as finished.
constexpr float kBackAtPost = 2;
constexpr float kSidestep = 2;
constexpr int kArrowWaitFrames = 10;

void AnnounceAutoFight(bool on) {
  RaiseEvent(on ? ClientEventDefine::AutoFight_True : ClientEventDefine::AutoFight_False);
}

}  // namespace

void AutoFightComponent::Init() {
  PATCHABLE(this);
  Reset();
}

void AutoFightComponent::Clear() {
  PATCHABLE(this);
  Reset();
  UnitObject = nullptr;
}

// Leaves UnitObject alone, so Init keeps the unit it was given and Clear has to drop it
// separately.
void AutoFightComponent::Reset() {
  mAutoFight = IsFindLastAutoFightPos = IsChangeResource = false;
  mAutoPathState = mFindPathToNextPoint = mAutoPathEndEnable = false;
  LoseTarget();
  mJoy = nullptr;
  mSkillDistance = 0;
  mSkillIndex = kNone;
  mAutoFightCount = mAutoPathIndex = 0;
  mTargetPos = Vector3(0);
  attSkillId = 0;
  mSearchPathRadiusDic.clear();
  mAutoPathList.clear();
}

bool AutoFightComponent::AutoFight() const {
  PATCHABLE(this);
  return mAutoFight;
}

void AutoFightComponent::SetAutoFight(bool value) {
  PATCHABLE(this, value);
  // A value that is already set is only announced again. No walk is stopped, no message is sent
  // and the target stays.
  if (value == mAutoFight) return AnnounceAutoFight(value);
  QuestManager::isQuestOpenAutoFight = false;
  if (value) {
    PlayerBehaviourManager::Instance().SetAction(ActionBehaviour::AUTO_FIGHT);
    if (CameraManager::Instance) CameraManager::Instance->SetCameraAct(CameraAction_Attack);
  } else if (PlayerBehaviourManager::Instance().GetAction() == ActionBehaviour::AUTO_FIGHT) {
    PlayerBehaviourManager::Instance().Reset();
  }
  if (RoleControlManager::Instance->StopSocialcontact()) return;
  RaiseEvent(ClientEventDefine::BreakProgress);
  if (UnitObject && UnitObject->IsFindingPath()) UnitObject->StopAutoMove(value, false);
  if (!value) SetTargetUnit(nullptr);
  AnnounceAutoFight(value);
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_AUTO_FIGHT_STATE, int32_t(value));
  mAutoFight = value;
  if (value) CheckFindEnemySceneDistance();
}

Ref<IUnitObject> AutoFightComponent::TargetUnit() const {
  PATCHABLE(this);
  return mTargetUnit;
}

void AutoFightComponent::SetTargetUnit(const Ref<IUnitObject>& value) {
  PATCHABLE(this, value);
  mTargetUnit = value;
  // The 1 also serves as a factor on the range of attacks. With a range of 3 it gives 3, while
  // kNone would give -300, which no target can be within.
  if (mTargetUnit) mNpcCollision = 1;
}

// Resets the pair together. SetTargetUnit(nullptr) clears only the unit and leaves mNpcCollision
// as it was.
void AutoFightComponent::LoseTarget() {
  mNpcCollision = kNone;
  mTargetUnit = nullptr;
}

int AutoFightComponent::ArrowSkillIndex() const {
  PATCHABLE(this);
  return mSkillIndex;
}

void AutoFightComponent::SetArrowSkillIndex(int value) {
  PATCHABLE(this, value);
  mSkillIndex = value;
}

void AutoFightComponent::SetWait(int frameCount) {
  PATCHABLE(this, frameCount);
  mAutoFightCount = frameCount;
}

void AutoFightComponent::ResetArrowAutoData() {
  PATCHABLE(this);
  WaitAfterPress(kArrowWaitFrames);
}

// Forgets the attack just pressed, so that the next one is chosen anew, and starts the count of
// frames from 0.
void AutoFightComponent::WaitAfterPress(int frames) {
  mSkillDistance = 0;
  mAutoFightIndex = 0;
  mSkillIndex = kNone;
  SetWait(frames);
}

float AutoFightComponent::GetSearchRadius(int sceneMode) {
  PATCHABLE(this, sceneMode);
  // The table is read on first use. If it can't be parsed the map stays empty, so the next call
  // tries again and this one falls back to the default radius, as does a scene mode that is not
  // listed.
  if (mSearchPathRadiusDic.empty())
    if (auto radii = StringParseUntil::ParseStr2IntDic(GameData::GetGameData("AutoFightSearchRange")))
      mSearchPathRadiusDic = {radii->begin(), radii->end()};
  const float* radius = Lookup(mSearchPathRadiusDic, sceneMode);
  return radius ? *radius : kDefaultSearchRadius;
}

float AutoFightComponent::GetSearchRadiusByEnum(SceneMode sceneMode) {
  PATCHABLE(this, sceneMode);
  return GetSearchRadius(int(sceneMode));
}

float AutoFightComponent::SearchRadius() {
  return GetSearchRadiusByEnum(SceneModeNow());
}

// The list is the unit manager's, and lasts until its next search; so does the next one's.
const std::vector<Ref<IUnitObject>>& AutoFightComponent::EnemiesWithin(float radius) {
  IUnitObject& role = *UnitObject;
  return UnitObjectManager::Instance->GetEnemysInCircle(&role, role.Position(), role.Rotation() * kForward,
                                                        radius, 0, true, false);
}

const std::vector<Ref<IUnitObject>>& AutoFightComponent::QuestEnemies() {
  IUnitObject& role = *UnitObject;
  return UnitObjectManager::Instance->GetTaskEnemysInCircle(&role, role.Position(),
                                                            role.Rotation() * kForward, SearchRadius(), 0);
}

bool AutoFightComponent::IsFreeToWalk() const {
  return !UnitObject->IsFindingPath() && UnitObject->FSMComponent &&
         UnitObject->FSMComponent->IsIdleOrRunning();
}

// Needs an AnimatorComponent and does not test for it: OnUpdate has done so through IsBusy before
// it gets here, and UpdateAutoPathFight tests for it itself.
bool AutoFightComponent::IsBetweenActions() const {
  const AnimatorComponent& animation = *UnitObject->AnimatorComponent;
  return !animation.isAttack() && !animation.isRunStop() && !animation.isInTransition();
}

bool AutoFightComponent::IsBusy() const {
  const IUnitObject& role = *UnitObject;
  // A missing component counts as busy. The later steps of OnUpdate rely on this when they use the
  // animator, skill and logic components without a test.
  if (role.IsDead() || !role.AnimatorComponent || !role.SkillComponent || !role.FSMComponent) return true;
  const AnimatorComponent& animation = *role.AnimatorComponent;
  return animation.isSkill() || animation.isHurt() || animation.isBorn() || animation.isHandstandWalk() ||
         animation.isInTransition() || InCutscene();
}

void AutoFightComponent::WalkTo(const Vector3& point, bool includeFindPath) {
  float speed = UnitObject->DataObject()->QueryPropFloat("MoveSpeed");
  UnitObject->SetFindPathMove(point, speed, true, false, includeFindPath);
}

// Gives the role a first direction when the fight is switched on. It walks to the first enemy in
// the list, without comparing distances, and picks no target yet.
void AutoFightComponent::CheckFindEnemySceneDistance() {
  PATCHABLE(this);
  float reach = GameSceneManager::Instance->SceneFindEnemyDistance;
  if (reach <= kSceneDistanceOff || !UnitObject) return;
  const auto& enemies = EnemiesWithin(reach);
  if (!enemies.empty() && IsFreeToWalk()) WalkTo(enemies.front()->Position());
}

void AutoFightComponent::OnUpdate() {
  PATCHABLE(this);
  RoleObject* role = UnitObjectManager::Role();
  if (!role || !UnitObject || IsChangeResource || IsBusy()) return;
  // Tested before mAutoFight, so the stick calls off a walk back and sets a wait even while the
  // automatic fight is off. The role then does not act at once when the player lets go.
  if (RoleControlManager::Instance->mIsPress) {
    IsFindLastAutoFightPos = false;
    return SetWait(GameData::JoyPressAutoFightWait());
  }
  if (!mAutoFight) return;
  if (!mJoy) mJoy = dynamic_cast<JoyStickPanel*>(GUIManager::Instance->GetView("JoyStickPanel"));
  if (!mJoy || UnitObject->CantUseSkill()) return;
  // The wait is counted in usual frames, not in updates. With 10 to wait and 2 passed at each
  // update, five updates wait and the sixth acts.
  if (mAutoFightIndex < mAutoFightCount) {
    mAutoFightIndex += Time::UsualFramesPassed();
    return;
  }
  mAutoFightIndex = mAutoFightCount = 0;

  // Comes before the choice of a target because it decides the flag that the next line reads:
  // going back to the post has priority over any fight.
  CheckAutoFightSceneDistance();
  if (IsFindLastAutoFightPos) {
    // Both the target and the player's lock are dropped, or the lock would make the same unit the
    // target again through FollowLockTarget.
    LoseTarget();
    return role->LockTargetClear();
  }
  if (!FollowLockTarget(*role)) return;
  // A target found here is attacked at a later update at the earliest, after the tests above have
  // been passed again.
  if (!mTargetUnit || mNpcCollision == kNone) return FindNearestEnemy();
  if (mTargetUnit->IsDead()) return LoseTarget();
  FindAttackType();
  // False means that the target is out of range, or that it or the role has no transform. True
  // stops the approach even when no button was pressed.
  if (!CheckSkillDistance()) Approach();
}

// The locked unit is the target, unless a quest wants others killed. False when it is nothing to fight.
bool AutoFightComponent::FollowLockTarget(RoleObject& role) {
  Ref<IUnitObject> target = role.mLockTarget();
  // Without a lock the present target is kept, and true lets the update go on.
  if (!target) return true;
  if (target->Script() == GameDefine::NPC_SCRIPT::EventNpc) {
    LoseTarget();
    return false;
  }
  // If the locked unit is none of a quest's enemies, the first quest enemy within the search
  // radius takes its place. With none near, the locked unit stays the target.
  if (!UnitObjectManager::Instance->IsTaskEnemy(target->ConfigId()))
    if (const auto& wanted = QuestEnemies(); !wanted.empty()) target = wanted.front();
  SetTargetUnit(target);
  return true;
}

// Looks in order of rank: the locked unit, then the nearest of the quest's enemies, then the
// nearest of all enemies. A distant quest enemy within the radius thus wins over a closer ordinary
// one. If nothing is found, the target is left unchanged.
void AutoFightComponent::FindNearestEnemy() {
  PATCHABLE(this);
  if (RoleObject* role = UnitObjectManager::Role(); role && role->mLockTarget())
    return SetTargetUnit(role->mLockTarget());
  const auto* enemies = &QuestEnemies();
  if (enemies->empty()) enemies = &EnemiesWithin(SearchRadius());

  Ref<IUnitObject> nearest;
  float least = std::numeric_limits<float>::infinity();
  for (size_t i = 0; i < enemies->size(); ++i) {
    Ref<IUnitObject> enemy = enemies->at(i);
    if (!enemy || !enemy->Transform()) continue;
    float distance = glm::distance(enemy->Position(), UnitObject->Position());
    // Of two enemies equally far away, the first in the list is kept.
    if (distance >= least) continue;
    nearest = enemy;
    least = distance;
  }
  if (nearest) SetTargetUnit(nearest);
}

void AutoFightComponent::Approach() {
  IUnitObject& role = *UnitObject;
  if (!mTargetUnit || role.IsFindingPath() || !IsBetweenActions()) return;
  // A back skill is let through although the role is then neither idle nor running.
  if (!role.FSMComponent->IsIdleOrRunning() && !role.AnimatorComponent->isBackSkill()) return;

  NavMeshDataManager& ground = *NavMeshDataManager::Instance;
  mTargetPos = mTargetUnit->Position();
  // When the way to the target is not valid, one other point around the role is tried. If that
  // fails too, the role stays where it is, and a later update tries again.
  if (!ground.ValidPointForAutoFight(role.Position(), mTargetPos)) {
    mTargetPos = role.MoveComponent->GetAround8Point(role.Position(), kSidestep);
    if (!ground.ValidPointForAutoFight(role.Position(), mTargetPos)) return;
  }
  WalkTo(mTargetPos);
}

void AutoFightComponent::CheckAutoFightSceneDistance() {
  PATCHABLE(this);
  const float leash = GameSceneManager::Instance->SceneAutoFightDistance;
  const float strayed = glm::distance(UnitObject->Position(), UnitObject->LastAutoFightPos);
  // Straying and returning have different limits, so the role does not turn round at the border.
  // With a leash of 20, it starts back at 21, is still returning at 15, and is free again below 2.
  if (leash <= kSceneDistanceOff || strayed < kBackAtPost) IsFindLastAutoFightPos = false;
  if (leash <= kSceneDistanceOff) return;
  // Takes up the walk back again when something has ended it before the role arrived.
  if (IsFindLastAutoFightPos && IsFreeToWalk()) WalkTo(UnitObject->LastAutoFightPos);
  if (strayed <= leash || !IsFreeToWalk()) return;
  IsFindLastAutoFightPos = true;
  WalkTo(UnitObject->LastAutoFightPos);
}

}  // namespace game
