/*
 * Runs the client from the command line to its exit code. ReadOptions turns the words into
 * Options, main puts the scene source, the simulated phone and the first scene in place, and
 * RunFrames then drives the loop with either a window or an unattended player. The loop ends after
 * the frames asked for or when a signal calls Loop::Quit. Wrong usage returns 2 and an exception
 * out of the frames returns 1.
 */
#include <fmt/format.h>

#include <charconv>
#include <csignal>
#include <span>

#include "display/Drawer.h"
#include "display/Window.h"
#include "engine/assets/BuiltIn.h"
#include "engine/core/Log.h"
#include "engine/core/text/Text.h"
#include "engine/device/Screen.h"
#include "engine/scene/Loop.h"
#include "engine/scene/LoopLists.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Time.h"
#include "engine/storage/AppPaths.h"
#include "platform/simulated/SimulatedPhone.h"
#include "platform/simulated/UnattendedPlayer.h"

using namespace engine;

namespace {

struct Options {
  // -1 means that no count was given; ReadOptions refuses negative numbers, so the two can't be
  // confused.
  int64_t frames = -1;
  std::string picture, data;
  std::string script;  // plays in a person's place
};

// Nothing when the command line isn't what the usage says.
std::optional<Options> ReadOptions(std::span<char*> words) {
  Options options;
  // Words are taken in pairs, so a name without a value stays behind and is refused after the
  // loop.
  for (; words.size() >= 2; words = words.subspan(2)) {
    std::string_view name = words[0], value = words[1];
    if (name == "--picture") {
      options.picture = value;
    } else if (name == "--play") {
      options.script = value;
    } else if (name == "--data") {
      options.data = value;
    } else {
      // The whole value has to be a number: for "12x" the pointer stops at the x. An empty or
      // overflowing value does reach the end, but leaves `frames` as it was, so that a first
      // --frames still has -1 and is refused.
      bool isNumber = std::from_chars(value.begin(), value.end(), options.frames).ptr == value.end();
      if (name != "--frames" || !isNumber || options.frames < 0) return std::nullopt;
    }
  }
  // A picture shows the last frame, so it needs a count of at least 1.
  if (!words.empty() || (!options.picture.empty() && options.frames < 1)) return std::nullopt;
  return options;
}

// In a window where there is a display, unless a picture or a script is asked for.
void RunFrames(const Options& options) {
  Screen::painter = display::Drawer::Paint;
  std::optional<display::Window> window;
  if (options.picture.empty() && options.script.empty() && display::Window::HasDisplay())
    LoopLists::Guarded([&] { window.emplace(); });
  // Asks for the window itself and not for the options, so that the player also steps in where
  // there is no display.
  if (!window) game::UnattendedPlayer::Install(options.script.empty() ? "Tour" : options.script);
  Loop::Run(options.frames, [&] {
    if (window) window->Update();
    if (!options.picture.empty() && Time::Frame() == options.frames)
      Screen::Capture(std::filesystem::absolute(options.picture));
  });
}

// WEB_ROOTS, in which a root may lack the slash at its end.
std::string WebRoots() {
  const char* given = std::getenv("WEB_ROOTS");
  std::string roots;
  // Empty parts are dropped and missing slashes added: "a||b/" becomes "a/|b/".
  for (std::string_view root : Split(given ? given : "", '|'))
    if (!root.empty())
      roots += fmt::format("{}{}{}", roots.empty() ? "" : "|", root, root.ends_with('/') ? "" : "/");
  return roots;
}

// The client ends in order when it is interrupted; a second signal ends it at once.
void QuitOnSignals() {
  struct sigaction action {};
  action.sa_handler = [](int) { Loop::Quit(); };
  // SA_RESETHAND restores the default action after the first signal of a number, so the second of
  // the same number kills the process. SA_RESTART lets interrupted system calls go on instead of
  // failing with EINTR.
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
  // Time of the previous report; the first report therefore averages from the start.
  double mLast = 0;
};

}  // namespace

int main(int count, char** arguments) {
  std::optional<Options> options = ReadOptions({arguments + 1, size_t(count - 1)});
  if (!options) {
    fmt::print(stderr,
               "usage: {} [--frames N [--picture FILE.png]] [--play SCRIPT] [--data FOLDER]\n"
               "runs until it is quit, or for N frames, and saves what the last one shows;\n"
               "SCRIPT is one of content/lua/tour/ that plays, FOLDER has this client's own files\n",
               arguments[0]);
    return 2;
  }
  if (!options->data.empty()) AppPaths::SetPersistent(options->data);
  Scenes::SetSource(BuiltIn::Scene);
  Scenes::OnLoaded([](const std::string& name) { Log::Information("scene " + name); });
  // Made before the first scene loads, so it is marked to outlive that load and the later ones.
  SceneObject& heartbeat = SceneObject::Create("Heartbeat");
  heartbeat.Add<Heartbeat>();
  heartbeat.SurviveSceneLoads();
  game::SimulatedPhone::Install(WebRoots());
  Scenes::Load("Splash");
  QuitOnSignals();
  try {
    RunFrames(*options);
  } catch (const std::exception& error) {
    Log::Exception(error);
    return 1;
  }
  Log::Information(fmt::format("{} frames in {:.1f} seconds", Time::Frame(), Time::SinceStart()));
  // A gaveUp that is set makes the exit code nonzero.
  return game::UnattendedPlayer::gaveUp;
}
