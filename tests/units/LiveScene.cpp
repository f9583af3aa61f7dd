/*
 * Fills a running scene with foxes that can be kept moving, and empties the record of what it has
 * told.
 */
#include "units/LiveScene.h"

namespace game {

void LiveScene::ForgetLog() {
  mLog.clear();
  mErrors.clear();
  for (const char* event : {"custom", "message", "move"})  // the server would wait for who reads them
    while (!mServer.Take(event).is_null()) {
    }
}

void LiveScene::AddRunningFoxes(int count) {
  constexpr int kFirst = 100;
  // Unit 120 (i = 20) begins the second row, at x -5 and z 0 * 1.5 + 1.5 - 5 = -3.5.
  for (int i = 0; i < count; ++i)
    SendNpc(kFirst + i, kFox, {float(i % 20) * 1.5f - 5, 0, float(i / 20) * 1.5f - 5});
  PlayUntil([&] { return Find(kFirst + count - 1) && Find(kFirst + count - 1)->ModelObject; });
  KeepRunning();
}

void LiveScene::KeepRunning() {
  constexpr float kStretch = 12, kSpeed = kStretch / 60, kTurningLine = 17;
  Units().ForEachUnit([](IUnitObject& unit) {
    Vector3 at = unit.Position();
    // A fox at z 10 is sent to 22 and by the next call back to 10, so repeated calls do not drive
    // it away.
    Vector3 goal = at + kForward * (at.z < kTurningLine ? kStretch : -kStretch);
    if (unit.AsNpc()) unit.OnMoving(int(IUnitObject::MOTION_MODE::MMODE_MOTION), 0, goal, kSpeed, 0);
  });
}

}  // namespace game
