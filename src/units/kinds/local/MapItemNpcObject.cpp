/*
 * Controls an animal that leads the player to a treasure. StartTraceTreasure sets the goal and
 * starts the Search routine, which calls Step about once a frame; Step runs the method for the
 * current state, and SetState performs what entering a state requires. On its way the animal stops
 * to sniff, waits when the player falls behind and fetches them if they stay away.
 * OnPathEndListener ends the search at the treasure, where it keeps watching the player's
 * distance.
 */
#include "units/kinds/local/MapItemNpcObject.h"
#include "actions/fighting/PlayerBehaviourManager.h"
#include "actions/movement/MoveComponent.h"
#include "app/events/ClientEventDefine.h"
#include "app/tools/GameTools.h"
#include "engine/scene/Routine.h"
#include "engine/scene/Time.h"
#include "features/dungeons/treasure/TreasureData.h"
#include "net/values/Var.h"
#include "net/values/VarType.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

enum DogsLine { kSettingOut = 10001, kRejoined = 10004, kScentFound = 10005, kTreasureFound = 10006 };

constexpr float kDogsLookInterval =
    0.5f;  // seconds between two looks at the treasure's or the player's distance

// Counts this frame in.
float Elapsed(float& seconds) {
  return seconds += float(Time::Delta());
}

}  // namespace

MapItemNpcObject::MapItemNpcObject() {
  // The base constructor has already made the data object, so it can be written here.
  DataObject()->UpdateProperty("Script", Var(VarType::String, std::string(GameDefine::NPC_SCRIPT::MapNpc)));
  PATCHABLE_CONSTRUCTOR(this);
}
MapItemNpcObject::~MapItemNpcObject() = default;

void MapItemNpcObject::CreateObject() {
  PATCHABLE(this);
  LocalUnitObject::CreateObject();
}

void MapItemNpcObject::InstantiateComplete(SceneObject* go) {
  PATCHABLE(this, go);
  NpcObject::InstantiateComplete(go);
  RaiseEvent(ClientEventDefine::MapItem_Creat, this);
  mSubscriptions.Event(ClientEventDefine::MapItem_Hurt_Over,
                       {this, [this](const Value&) { DestroyObject(); }});
  // Without a MoveComponent nothing reports the end of a path, so arrival would not be noticed.
  if (!MoveComponent) return;
  if (CharacterController* body = MoveComponent->CharacterCtrl()) {
    body->stepOffset = 1.2f;
    body->SetRadius(0.2f);
  }
  mSubscriptions.Join(*MoveComponent, &game::MoveComponent::pathEndListener,
                      {this, &MapItemNpcObject::OnPathEndListener});
}

void MapItemNpcObject::FreeHUD() {
  PATCHABLE(this);
  LocalUnitObject::FreeHUD();
}

void MapItemNpcObject::OnUpdate() {
  PATCHABLE(this);
  NpcObject::OnUpdate();
}

void MapItemNpcObject::DestroyObject() {
  PATCHABLE(this);
  // Raised first, so that listeners still receive an object that has not been torn down.
  RaiseEvent(ClientEventDefine::MapItem_Destory, this);
  LocalUnitObject::DestroyObject();
}

// Looks the role up until one is found and then keeps it in mRole.
IUnitObject* MapItemNpcObject::Role() {
  PATCHABLE(this);
  if (!mRole) mRole = UnitObjectManager::Role();
  return mRole.Get();
}

// Without a role the distance counts as 0, so the animal behaves as if the player were beside it.
float MapItemNpcObject::PlayerDistance() {
  return Role() ? distance(Position(), Role()->Position()) : 0;
}

float MapItemNpcObject::TreasureDistance() const {
  return GameTools::Distance2D(Position(), mTreasureTarget);
}

void MapItemNpcObject::StartTraceTreasure(const Vector3& position) {
  PATCHABLE(this, position);
  constexpr float kHighestGround = 200;
  PlayerBehaviourManager::Instance().SetAction(ActionBehaviour::LOOK_FOR_MAP_ITEM);
  // SetState and the steps read speeds and distances from this data, so it is loaded before the
  // routine starts.
  mStateData = ShareOwnership(TreasureData::GetDogStateData(1));
  SetState(SearchState::None);
  mTreasureTarget = OnGround(position, kHighestGround);
  mIsOver = false;
  StopRoutines();  // two searches would each count every frame
  Start(Search());
}

Routine MapItemNpcObject::Search() {
  co_await Seconds(1);
  while (Transform() && mStateData) {
    if (PlayerBehaviourManager::Instance().GetAction() != ActionBehaviour::LOOK_FOR_MAP_ITEM)
      co_await NextFrame();
    Step();
    co_await NextFrame();
  }
}

MapItemNpcObject::SearchState MapItemNpcObject::State() const {
  PATCHABLE(this);
  return mState;
}

// Entering a state again repeats its action, which is how InTrace resumes the run after a stop.
// None, TraceOver and Pause have no action of their own.
void MapItemNpcObject::SetState(SearchState value) {
  PATCHABLE(this, value);
  using enum SearchState;
  if (value == InTrace) RunTo(mTreasureTarget, mStateData->MoveSpeed1);
  if (value == InGoPlayer) StarGoRole();
  if (value == InWaitPlayer || value == InSearchStay || value == InSearchSlow) {
    ForcePlayAction("Idle");
    StopAutoMove(true, false);
  }
  mState = value;
}

MapItemNpcObject::SearchState MapItemNpcObject::GetStateByActionId(int actionId) const {
  PATCHABLE(this, actionId);
  return actionId == 2 ? SearchState::InSearchSlow : SearchState::InSearchStay;
}

void MapItemNpcObject::Step() {
  switch (mState) {
    case SearchState::None:
      return SetOut();
    case SearchState::InTrace:
      return Trace();
    case SearchState::InWaitPlayer:
      return Wait();
    case SearchState::InGoPlayer:
      return FetchPlayer();
    case SearchState::InSearchStay:
      return SniffStanding();
    case SearchState::InSearchSlow:
      return SniffWalking();
    // The goal is reached, but a player who strays beyond RoleDistance1 still sends it back to
    // waiting.
    case SearchState::TraceOver:
      if (PlayerDistance() > mStateData->RoleDistance1) WaitFor(mWaitPlayerTime);
      return;
    case SearchState::Pause:
      return;
  }
}

// Waits for the player before leaving; None is left for good once the run begins.
void MapItemNpcObject::SetOut() {
  if (PlayerDistance() > mStateData->RoleDistance2) return WaitFor(mStateData->WaitPlayerTime);
  TakeBand(TreasureData::GetDogActionDataByDistance(TreasureDistance()));
  SetSpeak(kSettingOut);
  SetState(SearchState::InTrace);
}

void MapItemNpcObject::Trace() {
  if (PlayerDistance() > mStateData->RoleDistance1) return WaitFor(mStateData->WaitPlayerTime);
  if (Elapsed(mTraceTime) > kDogsLookInterval) {
    mTraceTime = 0;
    TreasureDogActionData* band = TreasureData::GetDogActionDataByDistance(TreasureDistance());
    // A band is taken again only when it differs, otherwise its countdown and remaining count
    // would restart at every look.
    if (band != mActionData.Get()) TakeBand(band);
  }
  // Counts down in this state alone, so time spent waiting or sniffing doesn't shorten the gap to
  // the next action.
  mSearchActionTime -= float(Time::Delta());
  if (mSearchActionTime >= 0 || !mActionData || mSearchActionCount == 0) return;
  int action = mActionData->GetActionId();
  mSearchActionTime = mActionData->GetRandomCd();
  if (mSearchActionCount > 0) --mSearchActionCount;
  SetSpeak(mActionData->GetTextId());
  SetState(GetStateByActionId(action));
}

void MapItemNpcObject::TakeBand(TreasureDogActionData* band) {
  mActionData = ShareOwnership(band);
  if (!band) return;
  // -1 means without limit, as Trace decreases positive counts only. An IsOnce of 2 allows two
  // actions, and the count then stays at 0 until another band is taken.
  mSearchActionCount = band->IsOnce >= 1 ? float(band->IsOnce) : -1;
  mSearchActionTime = band->GetRandomCd();
}

void MapItemNpcObject::WaitFor(float seconds) {
  SetState(SearchState::InWaitPlayer);
  mWaitPlayerTime = seconds;
}

// When the time is up, a distant player is fetched; otherwise the animal goes on with what it was
// doing.
void MapItemNpcObject::Wait() {
  if (Elapsed(mWaitTime) < mWaitPlayerTime) return;
  mWaitTime = 0;
  if (PlayerDistance() >= mStateData->RoleDistance2) return SetState(SearchState::InGoPlayer);
  // TraceOver starts no run by itself, unlike InTrace, so the way back to the treasure is ordered
  // here.
  if (mIsOver) RunTo(mTreasureTarget, mStateData->MoveSpeed1);
  SetState(mIsOver ? SearchState::TraceOver : SearchState::InTrace);
}

// Twice a second it renews the run, as the player may have moved. Once near, it speaks and waits
// for GoPlayerTime before going on.
void MapItemNpcObject::FetchPlayer() {
  if (Elapsed(mGoPlayerTime) < kDogsLookInterval) return;
  mGoPlayerTime = 0;
  if (PlayerDistance() >= mStateData->RoleDistance2) return StarGoRole();
  SetSpeak(kRejoined);
  WaitFor(mStateData->GoPlayerTime);
}

void MapItemNpcObject::StarGoRole() {
  PATCHABLE(this);
  if (!Role()) return;
  Vector3 way = Role()->Position() - Position();
  float away = length(way);
  // The test avoids a division by zero when both stand on the same spot.
  Vector3 before = away > 0 ? Vector3(way.x, 0, way.z) / (away * away) : Vector3(0);
  RunTo(Ref(Role())->Position() - before, mStateData->MoveSpeed1);
}

// One clock drives the phases. With a wait of 1 and a stay of 3 it idles for a second, plays Find
// once, and resumes the trace at 3 seconds.
void MapItemNpcObject::SniffStanding() {
  if (Elapsed(mStayTime) < mStateData->SearchStayWaitTime) return;
  if (mStayTime < mStateData->SearchStayTime) {
    if (!std::exchange(isStayActionPlayed, true)) ForcePlayAction("Find");
    return;
  }
  isStayActionPlayed = false;
  mStayTime = 0;
  SetSpeak(kScentFound);
  SetState(SearchState::InTrace);
}

// The same kind of clock with a walk: for times of 1 and 4 it stands until 1, walks slowly until
// 4, stands until 4.5 and then resumes the trace.
void MapItemNpcObject::SniffWalking() {
  constexpr float kSniffingSpeed = 1, kPauseAfter = 0.5f;
  if (Elapsed(mSlowTime) < mStateData->SearchSlowWaitTime) return;
  if (mSlowTime < mStateData->SearchSlowTime) {
    // The flag lets the walk be ordered once rather than in each frame.
    if (std::exchange(isSlowActionPlayed, true)) return;
    SetMoveAni("Search");
    RunTo(mTreasureTarget, kSniffingSpeed);
  } else if (mSlowTime < mStateData->SearchSlowTime + kPauseAfter) {
    if (!IsFindingPath()) return;
    SetMoveAni("Run");
    StopAutoMove(true, false);
  } else {
    isSlowActionPlayed = false;
    mSlowTime = 0;
    SetSpeak(kScentFound);
    SetState(SearchState::InTrace);
  }
}

void MapItemNpcObject::RunTo(const Vector3& goal, float speed) {
  SetFindPathMove(goal, speed, true, false, true);
}

// Paths also end beside the player or on a stop, so only an end within 1 unit of the treasure
// counts. Coming back after a wait repeats the line without entering TraceOver again.
void MapItemNpcObject::OnPathEndListener() {
  PATCHABLE(this);
  if (TreasureDistance() >= 1) return;
  if (mState != SearchState::TraceOver) {
    SetState(SearchState::TraceOver);
    mIsOver = true;
  }
  SetSpeak(kTreasureFound);
}

}  // namespace game
