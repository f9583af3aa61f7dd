#include "engine/device/Screen.h"

namespace engine {

namespace {

int gWidth = 1334;
int gHeight = 750;
bool gStaysOn = false;

}  // namespace

int Screen::Width() {
  return gWidth;
}
int Screen::Height() {
  return gHeight;
}

void Screen::SetResolution(int width, int height) {
  gWidth = std::max(width, 1);
  gHeight = std::max(height, 1);
}

bool Screen::StaysOn() {
  return gStaysOn;
}
void Screen::SetStaysOn(bool staysOn) {
  gStaysOn = staysOn;
}

}  // namespace engine
