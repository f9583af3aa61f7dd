#pragma once

#include "engine/render/materials/Material.h"
#include "render/image/PictureEffect.h"

namespace engine {
class RenderTarget;
class Shader;
}  // namespace engine

namespace game {

// Blurs the whole picture. All of them share the settings of the one that came up last.
class Quorel_Blur : public PictureEffect {
 public:
  // The shared DownSampleNum, BlurSpreadSize and BlurIterations.
  static inline int ChangeValue = 0;
  static inline float ChangeValue2 = 0;
  static inline int ChangeValue3 = 0;

  std::string ShaderName = "Quorel_Blur";
  Ref<Shader> CurShader;
  int DownSampleNum = 2;
  float BlurSpreadSize = 3;
  int BlurIterations = 3;

  READABLE float VChangeValue2() const;
  void SetVChangeValue2(float value);

  void OnFirstFrame() override;
  void OnFrame() override;
  void OnPicture(RenderTarget& source, RenderTarget* destination) override;
  void OnDisabled() override;

 private:
  OPEN_TO_SCRIPTS;

  Own<Material> CurMaterial;
};

}  // namespace game
