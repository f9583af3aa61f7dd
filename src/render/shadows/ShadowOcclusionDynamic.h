#pragma once

#include "engine/render/materials/ShaderValues.h"
#include "engine/scene/Component.h"

namespace engine {
class MeshRenderer;
class SceneObject;
}  // namespace engine

namespace game {

// A moving shadow, or a light of the night: a mesh that is drawn in a colour of its own.
class ShadowOcclusionDynamic : public Component {
 public:
  static inline std::vector<Ref<ShadowOcclusionDynamic>> allObjs;

  bool nightLight = false;  // white by day, in its colour by night
  Color color{1, 0, 0, 1};
  float transparent = 1;  // a factor of its alpha

  static void SetNightLightsVisible(bool visible);

  void OnCreated() override;
  void OnEnabled() override;
  void OnFrame() override;
  void OnDisabled() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  Own<ShaderValues> mpb;
  Ref<MeshRenderer> mr;
  int colorPropId = 0;
  Ref<SceneObject> go;
};

class DiskMark : public Component {
 public:
  Ref<ShadowOcclusionDynamic> disk;
};

}  // namespace game
