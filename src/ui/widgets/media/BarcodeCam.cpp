/*
 * Encodes a text as a grid of 120 by 120 colors and copies it into a new texture for the raw
 * image.
 */
#include "ui/widgets/media/BarcodeCam.h"

#include "app/helpers/QRTools.h"
#include "engine/ui/graphics/RawImage.h"

namespace game {

void BarcodeCam::GenerateEnc(const std::string& name) {
  PATCHABLE(this, name);
  constexpr int kSide = 120;
  std::vector<Color32> code = QRTools::Encode(name, kSide, kSide);
  encoded = Make<Texture>(kSide, kSide);
  // The row serves as x: entry 125, row 1 and column 5, lands at x 1, y 5.
  for (int row = 0; row < kSide; ++row)
    for (int column = 0; column < kSide; ++column)
      encoded->SetPixel(row, column,
                        code[row * kSide + column].r == 0 ? Color{0, 0, 0, 1} : Color{1, 1, 1, 0});
  mRawIma->texture = encoded;
}

}  // namespace game
