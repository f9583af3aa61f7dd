#pragma once

#include <string>

#include "engine/assets/Asset.h"

namespace engine {

// How a surface is drawn: a shader with its values.
class Material : public Asset {
 public:
  explicit Material(std::string shader = {}) : mShader(std::move(shader)) {}

  READABLE const std::string& Shader() const { return mShader; }
  void SetShader(std::string shader) { mShader = std::move(shader); }

 private:
  std::string mShader;
};

}  // namespace engine
