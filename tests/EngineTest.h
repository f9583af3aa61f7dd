#pragma once

#include <gtest/gtest.h>

#include "engine/core/Log.h"
#include "engine/scene/Loop.h"
#include "engine/scene/Time.h"

// A test that drives the loop by hand, on a clock of its own. Collects what is logged.
class EngineTest : public testing::Test {
 protected:
  EngineTest() {
    engine::Time::UseClock([this] { return mNow; });
    engine::Loop::Reset();
    mSink =
        engine::Log::Redirect([this](engine::LogChannel, std::string_view line) { mLog.emplace_back(line); });
  }
  ~EngineTest() override {
    engine::Loop::Reset();
    engine::Log::Redirect(std::move(mSink));
    engine::Time::UseClock(nullptr);
  }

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

  double mNow = 1000;
  std::vector<std::string> mLog;

 private:
  engine::Log::Sink mSink;
};
