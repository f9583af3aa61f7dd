/*
 * Puts the engine's global state under the test's control: its folder, its clock, its log and its
 * loop, which the destructor gives back. Input methods change the pointer or keyboard and then run
 * a frame, because the loop sees input only when a frame runs. Places on the screen are worked out
 * from widgets beforehand, so a touch goes to a point and not to an object.
 */
#include "EngineTest.h"

#include "app/settings/GlobalData.h"
#include "display/Drawer.h"
#include "engine/device/Screen.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Pointer.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasUpdates.h"
#include "engine/ui/RectTransform.h"

EngineTest::EngineTest() {
  std::filesystem::remove_all(mFolder);  // a killed test with the same process number may have left it
  game::GlobalData::Reset();
  engine::SystemFacts::Reset();
  engine::AppPaths::SetPersistent(mFolder);
  // Time moves only when Frame adds to mNow, however long the test really takes.
  engine::Time::UseClock([this] { return mNow; });
  engine::Loop::Reset();
  engine::Screen::painter = display::Drawer::Paint;
  // The sink that was there before is kept, to be put back at the end.
  mSink = engine::Log::Redirect([this](engine::LogChannel channel, std::string_view line) {
    std::lock_guard lock(mLogLock);
    mLog.emplace_back(line);
    if (channel >= engine::LogChannel::Error) mErrors.emplace_back(line);
    if (channel == engine::LogChannel::Exception) mExceptions.emplace_back(line);
  });
}

EngineTest::~EngineTest() {
  if (HasFailure()) {                // what led to it
    std::lock_guard lock(mLogLock);  // a server that has just ended makes the network's thread log once more
    for (const std::string& line : mLog) printf("  log: %s\n", line.c_str());
  }
  // The loop goes first, so that whatever it logs or asks the time of still finds this test. The
  // sink and the clock both refer to the test and must be replaced before its members are gone.
  engine::Loop::Reset();
  engine::Log::Redirect(std::move(mSink));
  engine::Time::UseClock(nullptr);
  // Closes the stores before their folder is removed.
  RestartStores();
  std::filesystem::remove_all(mFolder);
}

void EngineTest::HoldWallClock(engine::LocalTime time) {
  // Reads the local time as if it were UTC, to learn the zone's offset there, and takes that off.
  // Two hours east of UTC, 12:00 is read as 12:00 UTC, which is 14:00 local; the offset is 2
  // hours, and 10:00 UTC is held, which shows as 12:00.
  const engine::UnixTime utc(time.time_since_epoch());
  engine::WallClock::Hold(utc -
                          (engine::WallClock::ToLocal(utc).time_since_epoch() - utc.time_since_epoch()));
}

engine::Vector2 EngineTest::PlaceOf(const engine::SceneObject& widget) {
  // Brings the layout up to date, so that a widget changed since the last frame is found where it
  // will be drawn.
  engine::CanvasUpdates::Run();
  auto* rectangle = engine::RectTransform::Of(&widget.GetTransform());
  if (!rectangle) throw engine::Error("'{}' is no UI object", widget.Name());
  return rectangle->MiddleOnScreen();
}

engine::Vector2 EngineTest::PlaceOf(const std::string& path) {
  engine::SceneObject* widget = engine::SceneObject::Find(path);
  if (!widget) throw engine::Error("nothing active is at '{}'", path);
  return PlaceOf(*widget);
}

void EngineTest::Tap(const engine::Vector2& place) {
  // Press and release each run a frame, so the loop sees the finger down before it sees it leave.
  Press(place);
  Release();
}

void EngineTest::Press(const engine::Vector2& place, int finger) {
  engine::Pointer::Press(finger, place);
  Frame();
}

void EngineTest::Slide(const engine::Vector2& to, int frames, int finger) {
  const std::vector<engine::Touch>& touches = engine::Pointer::Touches();
  auto touch = std::ranges::find(touches, finger, &engine::Touch::fingerId);
  if (touch == touches.end()) throw engine::Error("finger {} isn't on the screen", finger);
  engine::Vector2 from = touch->position;
  // Starts at 1, as the finger is already at the beginning: from 0 to 80 in 8 frames it goes to
  // 10, 20 and so on, and ends exactly at 80.
  for (int frame = 1; frame <= frames; ++frame) {
    engine::Pointer::Move(finger, glm::mix(from, to, float(frame) / float(frames)));
    Frame();
  }
}

void EngineTest::Release(int finger) {
  engine::Pointer::Release(finger);
  Frame();
}

void EngineTest::Drag(const engine::Vector2& from, const engine::Vector2& to, int frames) {
  Press(from);
  Slide(to, frames);
  // With 8 frames of sliding a drag takes 11: one to press, eight to move, this rest and one to
  // release.
  Frame(0.125);
  Release();
}

void EngineTest::PressKey(engine::KeyCode key) {
  engine::Keyboard::SetDown(key, true);
  Frame();
  // The release has no frame of its own; the loop meets it in the next one that the test runs.
  engine::Keyboard::SetDown(key, false);
}

void EngineTest::TypeText(std::string_view text) {
  engine::Keyboard::Type(text);
  Frame();
}

void EngineTest::SavePicture(const std::filesystem::path& file) {
  engine::Screen::Capture(std::filesystem::absolute(file));
}
