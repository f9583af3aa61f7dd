#pragma once

#include "engine/render/materials/ShaderValues.h"

namespace engine {

// The description of how the pixels of a surface come about: how they mix with what lies below, and the
// properties with their defaults. The shader "A/B" is authored in content/Resources/Shader/A/B.xml.
class Shader : public ShaderValues {
 public:
  enum class Blend { None, Alpha, Add };

  explicit Shader(Blend blend) : mBlend(blend) {}

  // Null when the app has none of that name. What was found once stays for the run.
  static Shader* Find(const std::string& name);
  HIDDEN static void ForgetFound();

  READABLE Blend GetBlend() const { return mBlend; }
  bool lit = true;  // light and fog reach it
  bool supported = true;
  int32_t passCount = 1;
  int32_t maximumDetail = -1;  // the costliest variant that may be used; -1: any

 private:
  Blend mBlend;
};

}  // namespace engine
