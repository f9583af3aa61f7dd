#include <fmt/format.h>

#include <charconv>
#include <csignal>
#include <cstring>

#include "engine/assets/BuiltIn.h"
#include "engine/core/Log.h"
#include "engine/core/NotBuiltYet.h"
#include "engine/scene/Loop.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"

using namespace engine;

namespace {

// Reads --frames N; false when the command line is anything else.
bool ReadArguments(int count, char** arguments, int64_t& frames) {
  if (count == 1) return true;
  if (count != 3 || std::strcmp(arguments[1], "--frames") != 0) return false;
  const char* end = arguments[2] + std::strlen(arguments[2]);
  return std::from_chars(arguments[2], end, frames).ptr == end && frames >= 0;
}

// The client ends in order when it is interrupted; a second signal ends it at once.
void QuitOnSignals() {
  struct sigaction action {};
  action.sa_handler = [](int) { Loop::Quit(); };
  action.sa_flags = int(SA_RESETHAND | SA_RESTART);
  for (int number : {SIGINT, SIGTERM}) sigaction(number, &action, nullptr);
}

// Shows in the log that the frames go on.
class Heartbeat : public Component {
 public:
  void OnFrame() override {
    constexpr int kFrames = 100;
    if (Time::Frame() % kFrames != 0) return;
    double now = Time::SinceStart();
    Log::Information(fmt::format("frame {}, {:.1f} per second", Time::Frame(), kFrames / (now - mLast)));
    mLast = now;
  }

 private:
  double mLast = 0;
};

}  // namespace

int main(int count, char** arguments) {
  int64_t frames = -1;
  if (!ReadArguments(count, arguments, frames)) {
    fmt::print(stderr, "usage: {} [--frames N]   runs until it is quit, or for N frames\n", arguments[0]);
    return 2;
  }
  NotBuiltYet::log = false;
  Scenes::SetSource(BuiltIn::Scene);
  Scenes::OnLoaded([](const std::string& name) { Log::Information("scene " + name); });
  SceneObject& heartbeat = SceneObject::Create("Heartbeat");
  heartbeat.Add<Heartbeat>();
  heartbeat.SurviveSceneLoads();
  Scenes::Load("Splash");
  QuitOnSignals();
  Loop::Run(frames);
  Log::Information(
      fmt::format("{} frames in {:.1f} seconds; {} operations were called that are still to come",
                  Time::Frame(), Time::SinceStart(), NotBuiltYet::called));
}
