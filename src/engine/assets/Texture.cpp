/*
 * Keeps an image's size at hand and puts off its pixels until Pixels is first called. For PNG and
 * JPEG files, ReadImage takes the size from the header and leaves a source that decodes the
 * content later. Changes to the pixels raise the revision, by which a holder of older pixels can
 * tell that they are outdated.
 */
#include "engine/assets/Texture.h"

#include "engine/assets/AssetFormat.h"
#include "engine/core/Error.h"
#include "engine/core/math/Colors.h"

namespace engine {

Texture::Texture(int width, int height) : mWidth(width), mHeight(height) {}

Texture::Texture(int width, int height, std::function<Picture()> source)
    : mWidth(width), mHeight(height), mSource(std::move(source)) {}

Texture::Texture(Picture pixels)
    : mWidth(pixels.Width()), mHeight(pixels.Height()), mPixels(std::move(pixels)) {}

Own<Texture> Texture::White() {
  // Never deleted, so it can still be used while other statics are destroyed at exit.
  static const Own<Texture>& white = *new Own<Texture>(Make<Texture>(4, 4));
  return white;
}

const Picture& Texture::Pixels() const {
  // Runs at the first request and again after Resize; without a source the image is white.
  if (!mPixels) mPixels = mSource ? mSource() : Picture(mWidth, mHeight, kWhite);
  return *mPixels;
}

Color Texture::GetPixel(int x, int y) const {
  return Pixels().At(x, y);
}

void Texture::SetPixel(int x, int y, const Color& color) {
  // Fills mPixels first, so that the change lands on the source's image and the dereference below
  // is valid.
  Pixels();
  mPixels->Set(x, y, color);
  ++mRevision;
}

void Texture::Resize(int width, int height) {
  mWidth = width;
  mHeight = height;
  // The source makes an image of the old size, so it goes too; the next request gives white pixels
  // of the new size.
  mSource = nullptr;
  mPixels.reset();
  ++mRevision;
}

namespace {

// A number of `bytes` bytes, the highest first, as both image formats write them.
int NumberAt(std::string_view content, size_t at, size_t bytes) {
  if (at + bytes > content.size()) throw Error("the image is cut short");
  uint32_t number = 0;
  for (size_t i = 0; i < bytes; ++i) number = number << 8 | uint8_t(content[at + i]);
  // Four bytes from 0x80000000 up come out negative, which ReadImage refuses.
  return int(number);
}

std::pair<int, int> PngSize(std::string_view content) {
  // The width follows the signature of 8 bytes and the first chunk's length and type of 4 each.
  return {NumberAt(content, 16, 4), NumberAt(content, 20, 4)};
}

// Walks the segments up to the frame header, which has the size.
std::pair<int, int> JpegSize(std::string_view content) {
  // Starts behind the two opening bytes. A segment's length counts itself but not its marker: one
  // at 2 with length 16 is followed by one at 20.
  for (size_t at = 2;; at += 2 + size_t(NumberAt(content, at + 2, 2))) {
    int marker = NumberAt(content, at, 2);
    // C4, C8 and CC lie in the range of the frame headers but are none.
    bool frame =
        marker >= 0xFFC0 && marker <= 0xFFCF && marker != 0xFFC4 && marker != 0xFFC8 && marker != 0xFFCC;
    if (frame) return {NumberAt(content, at + 7, 2), NumberAt(content, at + 5, 2)};
    if (marker < 0xFF00) throw Error("the image has no size");
  }
}

AssetFormat::Maker ReadImage(std::string content, const std::string& origin) {
  bool png = content.starts_with("\x89PNG\r\n\x1a\n");
  if (!png && !content.starts_with("\xFF\xD8")) throw Error("{} is neither PNG nor JPEG", origin);
  auto [width, height] = png ? PngSize(content) : JpegSize(content);
  if (width <= 0 || height <= 0) throw Error("{}: an image of {} by {} pixels", origin, width, height);
  return [width = width, height = height, content = std::move(content)](auto&) {
    // The texture carries the file's bytes along, since decoding may come much later.
    return Make<Texture>(width, height, [content] { return Picture::Decode(content); });
  };
}

const AssetFormat kImageFormat("image", ReadImage);

}  // namespace

}  // namespace engine
