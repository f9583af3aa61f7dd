#pragma once

#include <string>
#include <vector>

#include "engine/render/materials/Shader.h"

namespace engine {

// How a surface is drawn: a shader with its values and keywords. It has the properties that its shader
// declares and those that were set on it.
class Material : public ShaderValues {
 public:
  static constexpr int kOpaqueQueue = 2000;
  static constexpr int kTransparentQueue = 3000;

  // A shader that the app lacks leaves the material with its name alone.
  explicit Material(std::string shaderName = {});
  explicit Material(Shader* shader);
  Own<Material> Copy() const;

  READABLE Shader* GetShader() const { return mShader.Get(); }
  void SetShader(Shader* shader);
  READABLE const std::string& ShaderName() const { return mShaderName; }
  void SetShaderName(std::string name);

  // "_Color", white when it has none, and "_MainTex".
  READABLE Color MainColor() const;
  void SetMainColor(const Color& color);
  READABLE Texture* MainTexture() const;
  void SetMainTexture(Own<Texture> texture);

  // Its place in the drawing order; until it is set, that of its shader.
  READABLE int Queue() const;
  void SetQueue(int queue) { mQueue = queue; }

  bool HasKeyword(std::string_view keyword) const;
  void SetKeyword(std::string_view keyword, bool on);
  READABLE const std::vector<std::string>& Keywords() const { return mKeywords; }
  void ClearKeywords() { mKeywords.clear(); }

  READABLE int PassCount() const { return mShader ? mShader->passCount : 1; }
  bool IsPassEnabled(std::string_view pass) const;
  void SetPassEnabled(std::string_view pass, bool enabled);

 private:
  friend class Renderer;

  const ShaderValues* Defaults() const override { return mShader.Get(); }

  std::string mShaderName;
  Own<Shader> mShader;
  std::optional<int> mQueue;
  std::vector<std::string> mKeywords;
  std::vector<std::string> mDisabledPasses;
  Ref<Object> mOwner;  // the renderer whose own copy this is
};

}  // namespace engine
