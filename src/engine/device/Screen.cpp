/*
 * Keeps the screen's size and produces its picture, from the painter if one is set and else in
 * black; Pixels, Snapshot and Capture all rest on Paint.
 */
#include "engine/device/Screen.h"

#include "engine/assets/Texture.h"
#include "engine/core/math/Colors.h"
#include "engine/storage/AppPaths.h"
#include "engine/storage/Files.h"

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
  // Sizes below 1 become 1, and both are set before onResized, so listeners read the new size.
  gWidth = std::max(width, 1);
  gHeight = std::max(height, 1);
  onResized();
}

bool Screen::StaysOn() {
  return gStaysOn;
}
void Screen::SetStaysOn(bool staysOn) {
  gStaysOn = staysOn;
}

Picture Screen::Pixels() {
  Picture picture;
  Paint(picture);
  return picture;
}

void Screen::Paint(Picture& picture) {
  if (painter) return painter(picture);
  picture = Picture(gWidth, gHeight, kBlack);
}

Own<Texture> Screen::Snapshot() {
  return Make<Texture>(Pixels());
}

void Screen::Capture(const std::filesystem::path& file) {
  // An absolute path replaces the persistent folder when joined to it.
  ReplaceFile(AppPaths::Persistent() / file, Pixels().ToPng());
}

}  // namespace engine
