#pragma once

#include <gtest/gtest.h>
#include <unistd.h>

#include <mutex>

#include "engine/core/Log.h"
#include "engine/core/WallClock.h"
#include "engine/core/math/Math.h"
#include "engine/device/SystemFacts.h"
#include "engine/input/KeyCode.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Time.h"
#include "engine/storage/AppPaths.h"
#include "engine/storage/ProtectedStore.h"
#include "engine/storage/SettingsStore.h"

namespace engine {
class SceneObject;
}

// A test that drives the loop by hand, on a clock of its own. Collects what is logged. It begins with the
// default settings and nothing stored.
class EngineTest : public testing::Test {
 protected:
  EngineTest();
  ~EngineTest() override;

  void Frame(double seconds = 0.03125) {  // exact in binary, so that sums are too
    mNow += seconds;
    engine::Loop::Frame();
  }
  void Frames(int count, double seconds = 0.03125) {
    while (count-- > 0) Frame(seconds);
  }
  bool Logged(std::string_view part) const {
    std::lock_guard lock(mLogLock);
    return std::ranges::any_of(mLog, [&](const std::string& line) { return line.find(part) != line.npos; });
  }

  // A finger on the screen, over as many frames as it takes. A widget only says where: whatever is topmost
  // there gets the touch. A path is that of an active object, as SceneObject::Find takes it.
  static engine::Vector2 PlaceOf(const engine::SceneObject& widget);  // its middle
  static engine::Vector2 PlaceOf(const std::string& path);
  void Tap(const engine::Vector2& place);
  void Tap(const engine::SceneObject& widget) { Tap(PlaceOf(widget)); }
  void Tap(const std::string& path) { Tap(PlaceOf(path)); }
  void Press(const engine::Vector2& place, int finger = 0);
  void Slide(const engine::Vector2& to, int frames = 8, int finger = 0);
  void Release(int finger = 0);
  // The finger rests before it leaves, so nothing is flung; Press, Slide and Release do that.
  void Drag(const engine::Vector2& from, const engine::Vector2& to, int frames = 8);
  void PressKey(engine::KeyCode key);
  void TypeText(std::string_view text);

  // Saves what the screen shows as a PNG file, to look at. Screen::Pixels() has the same for checks.
  static void SavePicture(const std::filesystem::path& file);

  // Until WallClock::Hold({}) it is this time where the tests run, in whatever time zone.
  static void HoldWallClock(engine::LocalTime time);

  // Everything stored is read again, as after a restart of the app.
  static void RestartStores() {
    engine::SettingsStore::Close();
    engine::ProtectedStore::Close();
  }

  double mNow = 1000;
  std::vector<std::string> mLog;
  std::vector<std::string> mErrors, mExceptions;  // those of its lines; an exception is an error too
  const std::filesystem::path mFolder = std::filesystem::temp_directory_path() /
                                        ("client-test-" + std::to_string(getpid()));  // persistent data

 private:
  mutable std::mutex mLogLock;  // the network's thread also logs
  engine::Log::Sink mSink;
};
