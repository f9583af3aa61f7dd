#include "EngineTest.h"

#include "app/settings/GlobalData.h"

EngineTest::EngineTest() {
  game::GlobalData::Reset();
  engine::SystemFacts::Reset();
  engine::AppPaths::SetPersistent(mFolder);
  engine::Time::UseClock([this] { return mNow; });
  engine::Loop::Reset();
  mSink =
      engine::Log::Redirect([this](engine::LogChannel, std::string_view line) { mLog.emplace_back(line); });
}

EngineTest::~EngineTest() {
  if (HasFailure())  // what led to it
    for (const std::string& line : mLog) printf("  log: %s\n", line.c_str());
  engine::Loop::Reset();
  engine::Log::Redirect(std::move(mSink));
  engine::Time::UseClock(nullptr);
  RestartStores();
  std::filesystem::remove_all(mFolder);
}
