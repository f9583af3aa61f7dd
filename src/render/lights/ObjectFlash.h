#pragma once

#include "engine/core/Nullable.h"
#include "engine/render/materials/Material.h"
#include "engine/scene/Component.h"

namespace engine {
class Renderer;
}  // namespace engine

namespace game {

class IUnitObject;

// Lets a model flash up for a moment. It is enabled while it flashes.
class ObjectFlash : public Component {
 public:
  float mfShowTime = 0.3f;

  void ResetTime();                                      // begins a flash, unless one is under way
  void ModelChange(IUnitObject* cobj, bool castShadow);  // reads the model anew

  void OnEnabled() override;
  void OnFirstFrame() override;
  void OnFrame() override;
  void OnDisabled() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  using Materials = std::vector<Own<Material>>;
  HIDDEN void Wear(const std::vector<Materials>& materials);

  Own<Material> rimMat;
  Nullable<std::vector<Ref<Renderer>>> mSkinnedMeshRender;
  float mfCurTime = 0;
  bool mWorn = false;                                         // the renderers have the flash's material
  Nullable<std::vector<Materials>> normalMats, attackedMats;  // for each renderer
};

}  // namespace game
