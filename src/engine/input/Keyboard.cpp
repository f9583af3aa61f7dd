/*
 * Keeps the state of the keys and gathers reports into what one frame shows. SetDown and Strike
 * collect changes in gReportedKeys, and BeginFrame moves them to gKeysOfFrame, which WentDown,
 * WentUp and Strokes read. IsDown and the key axes follow gDown instead, which changes at once.
 */
#include "engine/input/Keyboard.h"

#include <bitset>

#include "engine/core/Error.h"
#include "engine/core/text/Unicode.h"
#include "engine/input/Pointer.h"

namespace engine {

namespace {

using KeySet = std::bitset<size_t(KeyCode::Count)>;
struct KeyChanges {
  KeySet down, up;
  std::vector<KeyStroke> strokes;
};

KeySet gDown;
KeyChanges gReportedKeys, gKeysOfFrame;

}  // namespace

bool Keyboard::IsDown(KeyCode key) {
  return gDown.test(size_t(key));
}

void Keyboard::SetDown(KeyCode key, bool down) {
  // Repeated reports are no change. A key pressed and released between two frames sets both bits:
  // WentDown and WentUp are then true together while IsDown is false.
  if (IsDown(key) == down) return;
  gDown.set(size_t(key), down);
  (down ? gReportedKeys.down : gReportedKeys.up).set(size_t(key));
}

bool Keyboard::WentDown(KeyCode key) {
  return gKeysOfFrame.down.test(size_t(key));
}

bool Keyboard::WentUp(KeyCode key) {
  return gKeysOfFrame.up.test(size_t(key));
}

const std::vector<KeyStroke>& Keyboard::Strokes() {
  return gKeysOfFrame.strokes;
}

void Keyboard::Strike(const KeyStroke& stroke) {
  gReportedKeys.strokes.push_back(stroke);
}

// Adds strokes only; IsDown and WentDown don't notice typed text.
void Keyboard::Type(std::string_view text) {
  while (!text.empty()) {
    const char32_t character = TakeCharacter(text);
    const KeyCode key = character == '\b'   ? KeyCode::Backspace
                        : character == '\t' ? KeyCode::Tab
                        : character == '\n' ? KeyCode::Return
                                            : KeyCode::None;
    Strike({.key = key, .character = key == KeyCode::None ? character : 0});
  }
}

float Keyboard::Axis(std::string_view name) {
  auto between = [](KeyCode less, KeyCode lessToo, KeyCode more, KeyCode moreToo) {
    // Opposite keys cancel out: A with the right arrow gives 1 - 1 = 0. Both keys of one side
    // count once.
    return float(IsDown(more) || IsDown(moreToo)) - float(IsDown(less) || IsDown(lessToo));
  };
  if (name == "Horizontal") return between(KeyCode::LeftArrow, KeyCode::A, KeyCode::RightArrow, KeyCode::D);
  if (name == "Vertical") return between(KeyCode::DownArrow, KeyCode::S, KeyCode::UpArrow, KeyCode::W);
  if (name == "Mouse ScrollWheel") return Pointer::Wheel() / 10;
  if (name == "Mouse X" || name == "Mouse Y")
    return Pointer::Touches().empty() ? 0 : Pointer::Touches().front().delta[name.back() - 'X'] / 10;
  throw Error("there is no input axis {}", name);
}

void Keyboard::BeginFrame() {
  gKeysOfFrame = std::exchange(gReportedKeys, {});
}

void Keyboard::Reset() {
  gDown.reset();
  gKeysOfFrame = gReportedKeys = {};
}

}  // namespace engine
