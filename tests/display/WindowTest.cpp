/*
 * Checks the real window on an X server: it shows coloured buttons, finds them on the server's
 * screen and sends mouse and keys with xdotool. VirtualDesktop runs Xvfb and searches the file
 * that holds its screen. Input and drawing pass through other processes and take time, so the
 * tests wait with RunUntil, which alternates engine frames and window updates.
 */
#include <csignal>

#include "display/Window.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Pointer.h"
#include "engine/storage/Files.h"
#include "engine/ui/CanvasTest.h"
#include "engine/ui/controls/Button.h"

namespace engine {
namespace {

// An X server of its own, whose screen lies in a file.
class VirtualDesktop {
 public:
  explicit VirtualDesktop(const std::filesystem::path& folder) : mFile(folder / "Xvfb_screen0") {
    // The shell prints its process ID, and exec hands that same ID to Xvfb, so it can be ended
    // later. With -displayfd 1 the server picks a free display and prints its number once it is
    // ready, so reading both numbers also waits for the start.
    std::string command = "echo $$; exec Xvfb -displayfd 1 -screen 0 1600x900x24 -fbdir " + folder.string();
    mOutput = popen(command.c_str(), "r");
    int number = 0;
    if (fscanf(mOutput, "%d %d", &mProcess, &number) != 2) throw Error("Xvfb didn't start");
    // Both the window and the xdotool processes find the server through this variable.
    setenv("DISPLAY", fmt::format(":{}", number).c_str(), true);
  }
  ~VirtualDesktop() {
    unsetenv("DISPLAY");
    // Must come before pclose, which waits for the process to end.
    kill(mProcess, SIGTERM);
    pclose(mOutput);
  }

  // The middle of the pixels that have a colour, as xdotool takes it; empty when none has.
  std::string Find(uint32_t rgb) const {
    std::string dump = ReadFile(mFile).value();
    std::vector<uint32_t> pixels(kWidth * kHeight);
    // The pixels are the last 1600 * 900 * 4 bytes of the file; counting from its end passes over
    // the header, whatever its length.
    std::memcpy(pixels.data(), &dump[dump.size() - pixels.size() * 4], pixels.size() * 4);
    size_t x = 0, y = 0, count = 0;
    for (size_t i = 0; i < pixels.size(); ++i)
      if ((pixels[i] & 0xffffff) == rgb) x += i % kWidth, y += i / kWidth, ++count;
    // This is the mean position, so it lies on the thing only if a single, solid shape has the
    // colour.
    return count ? fmt::format("{} {}", x / count, y / count) : "";
  }

 private:
  static constexpr size_t kWidth = 1600, kHeight = 900;

  std::filesystem::path mFile;
  FILE* mOutput = nullptr;
  int mProcess = 0;
};

class WindowTest : public CanvasTest {
 protected:
  bool RunUntil(const std::function<bool()>& condition) {
    // The limit keeps a condition that never comes true from hanging the test; it then answers
    // false.
    for (int frame = 0; frame < 1000 && !condition(); ++frame) {
      Frame();
      mWindow->Update();
    }
    return condition();
  }
  void Xdotool(const std::string& words) { ASSERT_EQ(std::system(("xdotool " + words).c_str()), 0); }

  // Must stand before the window: members are made in this order and destroyed in reverse, so the
  // display is there for the window's whole life.
  VirtualDesktop mDesktop{AppPaths::Persistent()};
  std::optional<display::Window> mWindow{std::in_place};
};

TEST_F(WindowTest, AClickPressesTheButtonThatIsSeenThere) {
  // The two buttons mirror each other across the middle, so a click with its y turned over would
  // press the blue one.
  Show(
      R"(<Object name='red'><RectTransform AnchoredPosition='-400 250'/><Image Color='#f00'/><Button/></Object>
          <Object name='blue'><RectTransform AnchoredPosition='-400 -250'/><Image Color='#00f'/><Button/></Object>)");
  std::string pressed;
  for (const char* name : {"red", "blue"}) At<Button>(name).onClick = [&pressed, name] { pressed += name; };

  ASSERT_TRUE(RunUntil([&] { return mDesktop.Find(0xff0000) != ""; }));
  Xdotool("mousemove " + mDesktop.Find(0xff0000) + " click 1 keydown w");
  RunUntil([&] { return pressed != ""; });
  EXPECT_EQ(pressed, "red");
  EXPECT_TRUE(RunUntil([] { return Keyboard::IsDown(KeyCode::W); }));
}

TEST_F(WindowTest, AWindowThatIsPutAwayLetsGoOfWhatTheMouseHolds) {
  Show("<Object name='red'><Image Color='#f00'/><Button/></Object>");
  int presses = 0;
  At<Button>("red").onClick = [&] { ++presses; };
  ASSERT_TRUE(RunUntil([&] { return mDesktop.Find(0xff0000) != ""; }));
  // The button is pressed and not released, so the pointer is still held when the window goes
  // away.
  Xdotool("mousemove " + mDesktop.Find(0xff0000) + " mousedown 1");
  ASSERT_TRUE(RunUntil([] { return Pointer::IsDown(); }));

  Xdotool("search --name Client windowunmap");
  EXPECT_TRUE(RunUntil([] { return Pointer::TouchCount() == 0; }));
  // Letting go in this way ends the touch but must not count as a click.
  EXPECT_EQ(presses, 0);
}

}  // namespace
}  // namespace engine

// The desktop's message bus, which SDL opens, keeps a buffer until the process ends.
extern "C" const char* __lsan_default_suppressions() {
  return "leak:libdbus-1.so";
}
