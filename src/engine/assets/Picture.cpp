/*
 * Converts between image files and pixels in memory. Files hold their rows from the top and a
 * Picture from the bottom, so Decode turns the rows after reading and both encoders turn a copy
 * before writing. Colours are rounded to bytes on the way in and divided by 255 on the way out.
 */
#include "engine/assets/Picture.h"

#include <stb/stb_image.h>
#include <stb/stb_image_write.h>

#include "engine/core/math/Colors.h"

namespace engine {

static constexpr int kPictureChannels = 4;

static void AppendEncoded(void* text, void* bytes, int count) {
  static_cast<std::string*>(text)->append(static_cast<const char*>(bytes), size_t(count));
}

static std::array<uint8_t, kPictureChannels> PixelBytes(const Color& color) {
  // Adding a half makes the later cut to an integer round to nearest: 0.5 gives 128. Clamping
  // first keeps the result from passing 255.
  Vector4 levels = glm::clamp(ToVector(color), 0.0f, 1.0f) * 255.0f + 0.5f;
  // Converting NaN to an integer is undefined, so it counts as 0.
  auto byte = [](float level) { return uint8_t(std::isnan(level) ? 0 : level); };
  return {byte(levels.r), byte(levels.g), byte(levels.b), byte(levels.a)};
}

Picture::Picture(int width, int height, const Color& color) : mWidth(width), mHeight(height) {
  if (std::min(width, height) < 1 || std::max(width, height) > kLongestEdge)
    throw Error("there is no picture of {} by {} pixels", width, height);
  mBytes.resize(size_t(width) * size_t(height) * kPictureChannels);
  // resize has already zeroed the bytes, so the default colour needs no pass.
  if (color == Color{}) return;
  auto pixel = PixelBytes(color);
  for (size_t at = 0; at < mBytes.size(); at += kPictureChannels) std::ranges::copy(pixel, &mBytes[at]);
}

// The decoder reserves what a PNG's chunk claims before it looks whether there is that much.
static void CheckPngChunks(std::string_view content) {
  constexpr std::string_view kSignature = "\x89PNG\r\n\x1a\n";
  constexpr size_t kField = 4;  // each of a chunk's length, type and checksum
  if (!content.starts_with(kSignature)) return;
  // Steps from chunk to chunk by length, type, data and checksum: the header chunk at 8 has 13
  // bytes of data, so the next one is at 8 + 13 + 12 = 33.
  for (size_t at = kSignature.size(); at + 2 * kField <= content.size();) {
    if (content.substr(at + kField, kField) == "IEND") return;
    size_t length = 0;
    for (char byte : content.substr(at, kField)) length = length << 8 | uint8_t(byte);
    if (length > content.size() - at) throw Error("the image is cut short");
    at += length + 3 * kField;
  }
}

Picture Picture::Decode(std::string_view content, int longestEdge) {
  CheckPngChunks(content);
  auto* bytes = reinterpret_cast<const stbi_uc*>(content.data());
  int width = 0, height = 0;
  if (!stbi_info_from_memory(bytes, int(content.size()), &width, &height, nullptr))
    throw Error("the image can't be read");
  // The size comes from the file's header, so a picture that is too large is refused before its
  // pixels are decoded.
  if (std::max(width, height) > longestEdge) throw Error("the image has {} by {} pixels", width, height);
  Picture picture(width, height);
  std::unique_ptr<stbi_uc, void (*)(void*)> pixels(
      stbi_load_from_memory(bytes, int(content.size()), &width, &height, nullptr, kPictureChannels),
      stbi_image_free);
  // The copy below takes its byte count from the header's size, so the decoded size has to agree
  // with it.
  if (!pixels || width != picture.mWidth || height != picture.mHeight) throw Error("the image can't be read");
  std::copy_n(pixels.get(), picture.mBytes.size(), picture.Bytes());
  return picture.UpsideDown();
}

std::string Picture::ToPng() const {
  std::string file;
  // The last 0 tells the writer that rows follow each other without gaps. The turned copy lives
  // until the call returns.
  stbi_write_png_to_func(AppendEncoded, &file, mWidth, mHeight, kPictureChannels, UpsideDown().Bytes(), 0);
  return file;
}

std::string Picture::ToJpeg(int quality) const {
  std::string file;
  // JPEG has no alpha, so that channel is lost.
  stbi_write_jpg_to_func(AppendEncoded, &file, mWidth, mHeight, kPictureChannels, UpsideDown().Bytes(),
                         quality);
  return file;
}

// Every access by coordinates goes through this check. In a picture 10 wide, pixel 3, 2 begins at
// byte (2 * 10 + 3) * 4 = 92.
size_t Picture::Place(int x, int y) const {
  if (x < 0 || y < 0 || x >= mWidth || y >= mHeight)
    throw Error("a picture of {} by {} has no pixel at {}, {}", mWidth, mHeight, x, y);
  return (size_t(y) * size_t(mWidth) + size_t(x)) * kPictureChannels;
}

Color Picture::At(int x, int y) const {
  const uint8_t* pixel = &mBytes[Place(x, y)];
  return ToColor(Vector4(pixel[0], pixel[1], pixel[2], pixel[3]) / 255.0f);
}

void Picture::Set(int x, int y, const Color& color) {
  std::ranges::copy(PixelBytes(color), &mBytes[Place(x, y)]);
}

Picture Picture::UpsideDown() const {
  Picture turned(mWidth, mHeight);
  for (int y = 0; y < mHeight; ++y)
    std::copy_n(&mBytes[Place(0, y)], mWidth * kPictureChannels, &turned.mBytes[Place(0, mHeight - 1 - y)]);
  return turned;
}

}  // namespace engine
