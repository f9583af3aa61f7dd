/*
 * Shows the engine's screen in an SDL window and feeds the window's events back to the engine.
 * Each Update paints and shows a picture, passes a changed clipboard to the desktop, and then
 * empties the event queue into Pointer, Keyboard, Screen and Loop. Window and screen may differ in
 * size, so pictures are stretched on the way out and mouse positions are scaled on the way in. The
 * constructor fits the screen's resolution to the desktop before it opens the window.
 */
#include "display/Window.h"

#include <SDL2/SDL_clipboard.h>
#include <SDL2/SDL_events.h>
#include <SDL2/SDL_hints.h>
#include <SDL2/SDL_video.h>

#include "engine/assets/Picture.h"
#include "engine/device/Phone.h"
#include "engine/device/Screen.h"
#include "engine/input/Keyboard.h"
#include "engine/input/Pointer.h"
#include "engine/scene/Loop.h"

namespace display {

using namespace engine;

namespace {

constexpr int32_t kMouseFinger = 0;

// Finds the run that holds the code and adds the distance from its start: SDL_SCANCODE_C is 2
// after A, so it gives the key 2 after A. Zero has entries of its own, as SDL puts it after 9.
// Keys in no run give None, which ReportKey drops.
KeyCode KeyOf(SDL_Scancode code) {
  using enum KeyCode;
  // Keys that follow each other on both sides.
  struct Run {
    SDL_Scancode first;
    KeyCode key;
    int count = 1;
  };
  // clang-format off
  static constexpr Run kRuns[] = {
      {SDL_SCANCODE_A, A, 26}, {SDL_SCANCODE_1, Alpha1, 9}, {SDL_SCANCODE_0, Alpha0}, {SDL_SCANCODE_KP_1, Keypad1, 9},
      {SDL_SCANCODE_KP_0, Keypad0}, {SDL_SCANCODE_F1, F1, 12}, {SDL_SCANCODE_UP, UpArrow},
      {SDL_SCANCODE_DOWN, DownArrow}, {SDL_SCANCODE_LEFT, LeftArrow}, {SDL_SCANCODE_RIGHT, RightArrow},
      {SDL_SCANCODE_HOME, Home}, {SDL_SCANCODE_END, End}, {SDL_SCANCODE_PAGEUP, PageUp},
      {SDL_SCANCODE_PAGEDOWN, PageDown}, {SDL_SCANCODE_INSERT, Insert}, {SDL_SCANCODE_DELETE, Delete},
      {SDL_SCANCODE_SPACE, Space}, {SDL_SCANCODE_RETURN, Return}, {SDL_SCANCODE_KP_ENTER, Return},
      {SDL_SCANCODE_ESCAPE, Escape},
      {SDL_SCANCODE_TAB, Tab}, {SDL_SCANCODE_BACKSPACE, Backspace}, {SDL_SCANCODE_CAPSLOCK, CapsLock},
      {SDL_SCANCODE_LSHIFT, LeftShift}, {SDL_SCANCODE_RSHIFT, RightShift}, {SDL_SCANCODE_LCTRL, LeftControl},
      {SDL_SCANCODE_RCTRL, RightControl}, {SDL_SCANCODE_LALT, LeftAlt}, {SDL_SCANCODE_RALT, RightAlt},
      {SDL_SCANCODE_GRAVE, BackQuote}, {SDL_SCANCODE_MINUS, Minus, 5}, {SDL_SCANCODE_SEMICOLON, Semicolon, 2},
      {SDL_SCANCODE_COMMA, Comma, 3}, {SDL_SCANCODE_KP_MINUS, KeypadMinus, 2}};
  // clang-format on
  for (const Run& run : kRuns)
    if (code >= run.first && code < run.first + run.count) return KeyCode(int(run.key) + code - run.first);
  return None;
}

// Characters come by themselves, as SDL_TEXTINPUT.
void ReportKey(const SDL_KeyboardEvent& event) {
  KeyCode key = KeyOf(event.keysym.scancode);
  bool down = event.type == SDL_KEYDOWN;
  if (key == KeyCode::None) return;
  // A held key goes down once, but strikes again with each repeat.
  if (!event.repeat) Keyboard::SetDown(key, down);
  if (!down) return;
  const int held = event.keysym.mod;
  Keyboard::Strike({.key = key, .shift = (held & KMOD_SHIFT) != 0, .control = (held & KMOD_CTRL) != 0});
}

// In place: a picture's memory is too much to ask for in each frame.
void TurnUpsideDown(Picture& picture) {
  // Holds one row of four bytes per pixel. Rows are swapped from the outside in: of 5 rows, 0 and
  // 4 change places, then 1 and 3, and row 2 stays.
  std::vector<uint8_t> held(size_t(picture.Width()) * 4);
  for (int low = 0, high = picture.Height() - 1; low < high; ++low, --high) {
    uint8_t *lower = picture.Bytes() + low * held.size(), *upper = picture.Bytes() + high * held.size();
    std::copy_n(lower, held.size(), held.data());
    std::copy_n(upper, held.size(), lower);
    std::copy_n(held.data(), held.size(), upper);
  }
}

// A desktop that is too small for the phone's screen gets a smaller one of the same shape.
void FitScreenToDesktop() {
  constexpr int kTitleBar = 40;
  SDL_Rect desktop;
  // The bounds can be asked for only once video has started. If either fails, the resolution stays
  // as it is.
  if (SDL_VideoInit(nullptr) != 0 || SDL_GetDisplayUsableBounds(0, &desktop) != 0) return;
  const Vector2 size(Screen::Width(), Screen::Height());
  // The tighter side decides. A screen of 1000 x 2000 on a usable area of 1920 x 1040 has shares
  // of 1.92 and 1000 / 2000 = 0.5, so it becomes 500 x 1000.
  const float share = std::min(float(desktop.w) / size.x, float(desktop.h - kTitleBar) / size.y);
  if (share < 1) Screen::SetResolution(int(size.x * share), int(size.y * share));
}

void ReportWindow(const SDL_WindowEvent& event) {
  if (event.event == SDL_WINDOWEVENT_RESIZED) Screen::SetResolution(event.data1, event.data2);
  if (event.event == SDL_WINDOWEVENT_CLOSE) Loop::Quit();
  // A button that is let go of meanwhile isn't told.
  if (event.event == SDL_WINDOWEVENT_HIDDEN) Pointer::Cancel(kMouseFinger);
}

}  // namespace

bool Window::HasDisplay() {
  return std::ranges::any_of(std::array{"DISPLAY", "WAYLAND_DISPLAY"}, [](const char* name) {
    // A variable that is set but empty counts as missing.
    const char* value = std::getenv(name);
    return value && *value;
  });
}

Window::Window() {
  // The hints come first, since FitScreenToDesktop starts video and the driver is chosen then.
  // Without SDL's signal handlers, an interrupt from the terminal keeps its usual effect.
  SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");
  SDL_SetHint(SDL_HINT_VIDEODRIVER, "x11,wayland");
  SDL_SetHint(SDL_HINT_FRAMEBUFFER_ACCELERATION, "0");  // the thread's graphics context is the drawer's
  // The click that brings the window to the front also counts as a press.
  SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
  FitScreenToDesktop();
  mWindow = SDL_CreateWindow("Client", SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, Screen::Width(),
                             Screen::Height(), SDL_WINDOW_RESIZABLE);
  if (!mWindow) throw Error("no window can be opened: {}", SDL_GetError());
}

Window::~Window() {
  SDL_DestroyWindow(mWindow);
  SDL_VideoQuit();
}

void Window::Update() {
  Show();
  // mClipboard remembers the last text exchanged, so only a change made by the engine is sent, and
  // text just taken from the desktop isn't sent back.
  if (Phone::clipboard != mClipboard) SDL_SetClipboardText((mClipboard = Phone::clipboard).c_str());
  for (SDL_Event event; SDL_PollEvent(&event);) Report(event);
}

// What was copied elsewhere is asked for only when it may be wanted: its owner is another program.
void Window::TakeClipboard() {
  // SDL hands over a copy that has to be released with SDL_free.
  char* text = SDL_GetClipboardText();
  Phone::clipboard = mClipboard = text;
  SDL_free(text);
}

// Stretched, since the client may choose a resolution of its own.
void Window::Show() {
  // Asked for in each frame, because a resize makes the earlier surface invalid.
  SDL_Surface* shown = SDL_GetWindowSurface(mWindow);
  if (!shown) throw Error("the window can't be drawn: {}", SDL_GetError());
  Screen::Paint(mPicture);
  // The picture has its bottom row first, while SDL expects the top one.
  TurnUpsideDown(mPicture);
  // The surface only borrows the picture's bytes; freeing it leaves them alone.
  SDL_Surface* painted =
      SDL_CreateRGBSurfaceWithFormatFrom(mPicture.Bytes(), mPicture.Width(), mPicture.Height(), 32,
                                         mPicture.Width() * 4, SDL_PIXELFORMAT_RGBA32);
  // Otherwise the picture's alpha would mix it with what the window showed before.
  SDL_SetSurfaceBlendMode(painted, SDL_BLENDMODE_NONE);
  SDL_BlitScaled(painted, nullptr, shown, nullptr);
  SDL_FreeSurface(painted);
  SDL_UpdateWindowSurface(mWindow);
}

// SDL counts y downwards and the screen upwards. The half aims at the middle of the pixel: in a
// window of 500 x 1000 for a screen of 1000 x 2000, the top left pixel (0, 0) becomes (0.5, 999.5)
// and then (1, 1999).
Vector2 Window::OnScreen(int x, int y) const {
  glm::ivec2 size;
  SDL_GetWindowSize(mWindow, &size.x, &size.y);
  return (Vector2(x, size.y - 1 - y) + 0.5f) / Vector2(size) * Vector2(Screen::Width(), Screen::Height());
}

void Window::Report(const SDL_Event& event) {
  switch (event.type) {
    case SDL_MOUSEBUTTONDOWN:
      if (event.button.button == SDL_BUTTON_LEFT)
        Pointer::Press(kMouseFinger, OnScreen(event.button.x, event.button.y));
      break;
    case SDL_MOUSEMOTION:
      if (event.motion.state & SDL_BUTTON_LMASK)
        Pointer::Move(kMouseFinger, OnScreen(event.motion.x, event.motion.y));
      break;
    case SDL_MOUSEBUTTONUP:
      if (event.button.button == SDL_BUTTON_LEFT) Pointer::Release(kMouseFinger);
      break;
    case SDL_MOUSEWHEEL:
      Pointer::TurnWheel(event.wheel.preciseY, OnScreen(event.wheel.mouseX, event.wheel.mouseY));
      break;
    case SDL_KEYDOWN:
      // Taken before the key is reported, so that whoever handles the paste finds the new text.
      if (event.key.keysym.scancode == SDL_SCANCODE_V && event.key.keysym.mod & KMOD_CTRL) TakeClipboard();
      [[fallthrough]];
    case SDL_KEYUP:
      return ReportKey(event.key);
    case SDL_TEXTINPUT:
      return Keyboard::Type(event.text.text);
    case SDL_WINDOWEVENT:
      return ReportWindow(event.window);
  }
}

}  // namespace display
