/*
 * Steps units frame by frame at a chosen rate and reads the animator states and move reports that
 * come of it. Run and Watch pass frames alone, while RunUntil also settles the servers before each
 * frame, so a test that waits for an answer needs the latter. TearDown fails a test that has left
 * errors in the log.
 */
#include "actions/ActionTest.h"

#include "app/events/ClientEventManager.h"
#include "app/scripting/LuaManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "script/Environment.h"

namespace game {

void ActionTest::SetUp() {
  UnitTest::SetUp();
  if (!HasFatalFailure()) SetFrameRate(30);
}

void ActionTest::TearDown() {
  EXPECT_EQ(Errors(), Texts());
  SetFrameRate(30);
  UnitTest::TearDown();
}

std::string ActionTest::StateOf(const IUnitObject& unit, int layer) {
  const Animator& animator = *unit.AnimatorComponent->mAnimator;
  const AnimatorController& controller = *animator.Controller();
  return controller.layers.at(layer)
      .states.at(controller.FindState(layer, animator.CurrentState(layer).shortNameHash))
      .name;
}

void ActionTest::SetFrameRate(int frames) {
  mFrameTime = 1.0 / frames;
}

void ActionTest::Run(double seconds) {
  // Rounds to whole frames: 0.07 s makes 2 frames at 30 a second and 1 at 8, while 0.06 s at 8
  // makes none at all.
  Frames(int(std::lround(seconds / mFrameTime)), mFrameTime);
}

bool ActionTest::RunUntil(const std::function<bool()>& condition) {
  for (double end = mNow + 30; mNow < end && !condition(); Frame(mFrameTime))
    PlayServer::Settle(mServers, mNow);
  return condition();
}

std::string ActionTest::Watch(const IUnitObject& unit, double seconds, int layer) {
  Texts states;
  for (double end = mNow + seconds; mNow < end;) {
    Frame(mFrameTime);
    // Adds a state only when it differs from the last, so one that lasts or loops is named once.
    if (states.empty() || states.back() != StateOf(unit, layer)) states.push_back(StateOf(unit, layer));
  }
  return fmt::format("{}", fmt::join(states, " "));
}

void ActionTest::PlaceRole(const Vector3& at, float yaw) {
  Order(
      {{"do", "locate"}, {"id", Id(kRole)}, {"position", {at.x, at.y, at.z}}, {"orient", glm::radians(yaw)}});
  // Uses up the reports so far, so that the next question covers only what the role does from its
  // new place.
  ReportedModes();
}

void ActionTest::BecomeArcher() {
  Change(kRole, {{"Resource", "10010002"}, {"Job", 4}});
  ASSERT_TRUE(GoToScene(1002) && GoToScene(1001));
  ASSERT_TRUE(Role().mIsArrow);
}

void ActionTest::UseHighQuality() {
  PlayerPrefsManager::Instance->SetGameOptions_Quality("High");
  Play(0.25);
}

ActionTest::Texts& ActionTest::Spy(const std::string& type, const std::string& operation, int argument) {
  // A deque leaves its elements in place as it grows at the end, so the references held by the
  // listener and the caller outlast later spies.
  Texts& calls = mSpied.emplace_back();
  std::string event = fmt::format("Spied{}", mSpied.size());
  ClientEventManager::Instance->AddEventListener(
      event, ObjectDelegate(&mSpying, [&calls](const Value& value) { calls.push_back(value.ToText()); }));
  // select gives the chosen argument and all after it; the brackets around it keep the first
  // alone.
  Lua(
      fmt::format("Patch.Set({}, '{}', function(...) ClientEventManager.Instance:DispatchEvent('{}', "
                  "tostring((select({}, ...)))) end)",
                  type, operation, event, argument));
  return calls;
}

std::vector<int> ActionTest::ReportedModes() {
  std::vector<int> modes;
  for (const Json& move : Sent(301))
    if (modes.empty() || modes.back() != move[0]) modes.push_back(move[0]);
  return modes;
}

}  // namespace game
