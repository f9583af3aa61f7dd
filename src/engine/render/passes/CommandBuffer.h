#pragma once

#include <vector>

#include "engine/assets/Asset.h"
#include "engine/core/math/Math.h"
#include "engine/render/materials/ShaderProperty.h"

namespace engine {

class Material;
class Renderer;
class RenderTarget;
class Texture;

enum class CameraMoment { BeforeScene, AfterOpaque, BeforeEffects, AfterEffects };

// Draws that are noted down to be run later, at once or at a moment of a camera's rendering.
class CommandBuffer : public Asset {
 public:
  CommandBuffer();
  ~CommandBuffer() override;

  void Clear();
  READABLE int Count() const;

  void SetTarget(RenderTarget* target);
  void SetViewport(const Rectangle& pixels);
  HIDDEN void SetMatrices(const Matrix& view, const Matrix& projection);
  void ClearTarget(const Color& color);  // and its depth
  void SetGlobalFloat(ShaderProperty property, float value);
  HIDDEN void SetGlobalMatrix(ShaderProperty property, const Matrix& value);
  void DrawSurface(Renderer& renderer, Material* material, int subMesh);
  void Blit(Texture* source, RenderTarget* target, Material* material, int pass);

  void Execute() const;

 private:
  struct Command;
  std::vector<Command> mCommands;
};

}  // namespace engine
