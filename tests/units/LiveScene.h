#pragma once

#include "units/UnitTest.h"

namespace game {

// UnitTest's scene outside a test, for benchmarks and fuzzing: a client and its play server for as long as it
// lives.
class LiveScene : public UnitTest {
 public:
  LiveScene() { SetUp(); }

  using UnitTest::AddNpc, UnitTest::AddPlayer, UnitTest::SendNpc, UnitTest::SendPlayer;
  using UnitTest::Frame, UnitTest::Play, UnitTest::PlayUntil, UnitTest::Role, UnitTest::Units;
  using UnitTest::kCompanion, UnitTest::kFox;

  void ForgetLog();  // and what the server has told

  // Adds foxes in rows of 20, 1.5 apart, and sets them running for a minute.
  void AddRunningFoxes(int count);
  void KeepRunning();

 private:
  void TestBody() override {}
};

}  // namespace game
