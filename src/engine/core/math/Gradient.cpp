#include "engine/core/math/Gradient.h"

#include "engine/core/math/Colors.h"
#include "engine/core/math/Keys.h"

namespace engine {

Color Gradient::Evaluate(float time) const {
  if (keys.empty()) return kWhite;
  return BlendKeys(keys, time, [](const Key& from, const Key& to, float share) {
    return Mixed(from.color, to.color, share);
  });
}

Gradient TextForm<Gradient>::Parse(std::string_view text) {
  return {ParseKeys<Gradient::Key>(text, [](float time, std::string_view rest) {
    return Gradient::Key{time, ParseText<Color>(rest)};
  })};
}

}  // namespace engine
