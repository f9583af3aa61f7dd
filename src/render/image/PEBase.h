#pragma once

#include "engine/core/Nullable.h"
#include "engine/render/materials/Material.h"
#include "engine/scene/Component.h"

namespace engine {
class RenderTarget;
class Shader;
}  // namespace engine

namespace game {

// A base for image effects that check their shaders and the device. What fails a check disables itself.
class PEBase : public Component {
 public:
  bool supportHDRTextures = true;
  bool supportDX11 = false;
  bool isSupported = true;

  READABLE virtual Material* material();
  READABLE virtual tsl::ordered_map<std::string, int>* matParams();
  virtual void LoadParams();

  // Both return `m` when it has that shader, else a new material; null when the shader is of no use.
  Own<Material> CheckShaderAndCreateMaterial(Shader* s, const Own<Material>& m);
  Own<Material> CreateMaterial(Shader* s, const Own<Material>& m) const;  // disables nothing
  bool CheckSupport();
  bool CheckSupport(bool needDepth);
  bool CheckSupport(bool needDepth, bool needHdr);
  bool Dx11Support() const;
  void NotSupported();
  void ReportAutoDisable() const;
  bool CheckShader(Shader& s);
  void CheckMaterial(Material* m);
  void DrawBorder(RenderTarget& dest, Material& material) const;  // a pixel wide

 protected:
  OPEN_TO_SCRIPTS;

  Own<Material> m_Material;
  Nullable<tsl::ordered_map<std::string, int>> _matParams;
  int useDepthTick = 0;

 private:
  HIDDEN bool Usable(Shader* shader);
};

}  // namespace game
