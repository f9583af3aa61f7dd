#include "app/helpers/QRTools.h"

#include <qrencode.h>

#include "engine/core/Error.h"

namespace game {

std::vector<Color32> QRTools::Encode(const std::string& text, int width, int height) {
  PATCHABLE(text, width, height);
  constexpr int kMargin = 4;  // modules of light around the code, which readers need
  constexpr int kLargestSide = 4096;
  std::unique_ptr<QRcode, decltype(&QRcode_free)> code(
      QRcode_encodeString(text.c_str(), 0, QR_ECLEVEL_L, QR_MODE_8, 1), QRcode_free);
  if (!code) throw Error("a text of {} bytes can't be a QR code", text.size());
  if (std::max(width, height) > kLargestSide) throw Error("a QR code can't be {} by {}", width, height);
  int scale = std::min(width, height) / (code->width + 2 * kMargin);
  if (scale < 1)
    throw Error("a QR code of {0} by {0} modules doesn't fit {1} by {2}", code->width, width, height);

  int left = (width - code->width * scale) / 2, top = (height - code->width * scale) / 2;
  std::vector<Color32> pixels(size_t(width) * height, {255, 255, 255, 255});
  for (int y = 0; y < code->width * scale; ++y)
    for (int x = 0; x < code->width * scale; ++x)
      if (code->data[y / scale * code->width + x / scale] & 1)
        pixels[size_t(top + y) * width + left + x] = {0, 0, 0, 255};
  return pixels;
}

}  // namespace game
