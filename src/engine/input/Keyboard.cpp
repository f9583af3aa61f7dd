#include "engine/input/Keyboard.h"

#include <bitset>

#include "engine/core/Error.h"

namespace engine {

namespace {

std::bitset<size_t(KeyCode::Count)> gDown;

}  // namespace

bool Keyboard::IsDown(KeyCode key) {
  return gDown.test(size_t(key));
}

void Keyboard::SetDown(KeyCode key, bool down) {
  gDown.set(size_t(key), down);
}

float Keyboard::Axis(std::string_view name) {
  auto between = [](KeyCode less, KeyCode lessToo, KeyCode more, KeyCode moreToo) {
    return float(IsDown(more) || IsDown(moreToo)) - float(IsDown(less) || IsDown(lessToo));
  };
  if (name == "Horizontal") return between(KeyCode::LeftArrow, KeyCode::A, KeyCode::RightArrow, KeyCode::D);
  if (name == "Vertical") return between(KeyCode::DownArrow, KeyCode::S, KeyCode::UpArrow, KeyCode::W);
  throw Error("there is no input axis {}", name);
}

}  // namespace engine
