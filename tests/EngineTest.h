#pragma once

#include <gtest/gtest.h>
#include <unistd.h>

#include "engine/core/Log.h"
#include "engine/device/SystemFacts.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Time.h"
#include "engine/storage/AppPaths.h"
#include "engine/storage/ProtectedStore.h"
#include "engine/storage/SettingsStore.h"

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
    return std::ranges::any_of(mLog, [&](const std::string& line) { return line.find(part) != line.npos; });
  }

  // Everything stored is read again, as after a restart of the app.
  static void RestartStores() {
    engine::SettingsStore::Close();
    engine::ProtectedStore::Close();
  }

  double mNow = 1000;
  std::vector<std::string> mLog;
  const std::filesystem::path mFolder = std::filesystem::temp_directory_path() /
                                        ("client-test-" + std::to_string(getpid()));  // persistent data

 private:
  engine::Log::Sink mSink;
};
