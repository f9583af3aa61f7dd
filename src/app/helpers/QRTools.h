#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/scene/Component.h"

namespace game {

// A colour of 8 bits a channel, as images hold it.
struct Color32 {
  uint8_t r = 0, g = 0, b = 0, a = 255;
  bool operator==(const Color32&) const = default;
};

class QRTools : public Component {
 public:
  // The text as a QR code, drawn as large as the image allows: width times height pixels, the top row first.
  // Raises an Error when the text is empty, too long, or doesn't fit an image of this size.
  static std::vector<Color32> Encode(const std::string& text, int width, int height);
};

}  // namespace game
