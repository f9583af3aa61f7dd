#pragma once

#include "Lua.h"
#include "actions/animator/AnimatorComponent.h"
#include "actions/movement/MoveComponent.h"
#include "actions/states/FSMComponent.h"
#include "engine/scene/SceneObject.h"
#include "units/UnitTest.h"

namespace game {

// Units in the Training Ground, watched frame by frame.
class ActionTest : public UnitTest {
 protected:
  using Texts = std::vector<std::string>;

  void SetUp() override;
  void TearDown() override;  // fails on any error in the log

  static AnimatorComponent& Animation() { return *Role().AnimatorComponent; }
  static MoveComponent& Movement() { return *Role().MoveComponent; }
  static std::string StateOf(const IUnitObject& unit, int layer = 0);

  void SetFrameRate(int frames);  // of Run and Watch; 30 at first
  void Run(double seconds);       // without the server
  // With the server, each frame; false when that takes half a minute.
  bool RunUntil(const std::function<bool()>& condition);
  // The states that the unit goes through in that time, separated by blanks.
  std::string Watch(const IUnitObject& unit, double seconds, int layer = 0);
  void PlaceRole(const Vector3& at, float yaw = 0);
  void BecomeArcher();
  void UseHighQuality();

  // One argument of each call of an operation from now on, which no longer runs. The object is the first.
  Texts& Spy(const std::string& type, const std::string& operation, int argument);
  // The modes of the moves that the client has reported since the last call, without repetitions.
  std::vector<int> ReportedModes();

 private:
  double mFrameTime = 1 / 30.0;
  std::deque<Texts> mSpied;
  Object mSpying;  // ends the listeners with their lists
};

}  // namespace game
