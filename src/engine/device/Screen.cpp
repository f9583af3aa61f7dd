#include "engine/device/Screen.h"

#include <zlib.h>

#include <fstream>

#include "engine/core/Error.h"

namespace engine {

namespace {

int gWidth = 1334;
int gHeight = 750;
bool gStaysOn = false;

void AppendNumber(std::string& text, uint32_t number) {
  for (int shift = 24; shift >= 0; shift -= 8) text += char(number >> shift);
}

void AppendPngChunk(std::string& image, std::string_view kind, std::string_view content) {
  AppendNumber(image, uint32_t(content.size()));
  size_t start = image.size();
  image.append(kind).append(content);
  AppendNumber(image,
               uint32_t(crc32(0, reinterpret_cast<const Bytef*>(&image[start]), uInt(image.size() - start))));
}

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
  onResized();
}

bool Screen::StaysOn() {
  return gStaysOn;
}
void Screen::SetStaysOn(bool staysOn) {
  gStaysOn = staysOn;
}

void Screen::Capture(const std::filesystem::path& file) {
  std::string size;
  AppendNumber(size, uint32_t(gWidth));
  AppendNumber(size, uint32_t(gHeight));
  std::string pixels(size_t(gHeight) * size_t(1 + gWidth), 0);  // a filter byte and a grey byte per pixel
  uLongf packedSize = compressBound(uLong(pixels.size()));
  std::string packed(packedSize, 0);
  compress(reinterpret_cast<Bytef*>(packed.data()), &packedSize,
           reinterpret_cast<const Bytef*>(pixels.data()), uLong(pixels.size()));

  std::string image = "\x89PNG\r\n\x1a\n";
  AppendPngChunk(image, "IHDR", size + std::string("\x08\0\0\0\0", 5));
  AppendPngChunk(image, "IDAT", std::string_view(packed).substr(0, packedSize));
  AppendPngChunk(image, "IEND", "");
  std::ofstream stream(file, std::ios::binary);
  stream << image;
  if (!stream.flush()) throw Error("the screen can't be captured into {}", file.string());
}

}  // namespace engine
