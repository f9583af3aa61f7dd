#pragma once

#include "engine/assets/Asset.h"

namespace engine {

// How the pixels of a surface come about. Here only how they mix with what lies below is known.
class Shader : public Asset {
 public:
  enum class Blend { None, Alpha, Add };

  explicit Shader(Blend blend) : mBlend(blend) {}
  READABLE Blend GetBlend() const { return mBlend; }

 private:
  Blend mBlend;
};

}  // namespace engine
