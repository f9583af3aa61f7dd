/*
 * Checks the text of log lines against a held clock, the cases in which nothing is written, and
 * the log window that lies over the game. EngineTest gathers the written lines in mLog, which the
 * tests compare whole.
 */
#include "app/log/LogManager.h"

#include "EngineTest.h"
#include "app/log/TestLog.h"
#include "app/settings/GlobalData.h"
#include "engine/core/WallClock.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/controls/InputField.h"
#include "engine/ui/graphics/Text.h"

using namespace game;

class LogManagerTest : public EngineTest {
 protected:
  LogManagerTest() { Hold(std::chrono::hours(15)); }
  // Releases the clock, which is static and would otherwise stay held for later tests.
  ~LogManagerTest() override { WallClock::Hold(std::nullopt); }

  // Holds the clock at a time of 2 January 2024.
  void Hold(std::chrono::milliseconds time) {
    HoldWallClock(std::chrono::local_days(std::chrono::year(2024) / 1 / 2) + time);
  }
};

TEST_F(LogManagerTest, JoinsTheValuesOfALine) {
  using namespace std::chrono_literals;
  Hold(15h + 4min + 5s + 7ms);
  // The stamp uses a twelve-hour clock, so 15:04 appears as 03:04. A bool is written as True, and
  // an empty Value adds nothing.
  LogManager::Log("CheckInit ", 3, true, Value());
  LogManager::LogWarning("w");
  LogManager::LogError("e");
  LogManager::LogFight("f");
  EXPECT_EQ(mLog, (std::vector<std::string>{"[2024-01-02 03:04:05:007][Log]CheckInit 3True",
                                            "[2024-01-02 03:04:05:007][Warning]w",
                                            "[2024-01-02 03:04:05:007][Error]e",
                                            "<color=yellow>[2024-01-02 03:04:05:007][Fight]f</color>"}));
}

TEST_F(LogManagerTest, WritesNothingWithoutTextOrTrace) {
  LogManager& log = SceneObject::Create("Launch").Add<LogManager>();
  LogManager::Log("", Value());
  // isTrace is static and silences errors and exceptions too; it is switched on again below before
  // the exception that must appear.
  GlobalData::isTrace = false;
  LogManager::LogError("e");
  log.LogFight({"f"});
  log.LogException(Error("no"));
  EXPECT_TRUE(mLog.empty());
  GlobalData::isTrace = true;
  log.LogException(Error("yes"));
  EXPECT_EQ(mLog, std::vector<std::string>{"yes"});
}

TEST_F(LogManagerTest, ShowsATextOverTheGameThatCanBeEdited) {
  SceneObject& window = SceneObject::Create("TestLog");
  window.Add<TestLog>();
  TestLog::Instance->ShowLog("all is well");
  auto* area = window.GetInChildren<InputField>();
  // The tap gives the field the focus, without which the typed character would not reach it.
  Tap(area->GetSceneObject());
  TypeText("!");
  EXPECT_EQ(area->label->Content(), "all is well!");
}
