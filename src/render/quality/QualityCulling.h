#pragma once

#include <deque>

#include "engine/core/Nullable.h"
#include "engine/render/materials/Material.h"
#include "render/quality/QualityInfo.h"

namespace engine {
class Renderer;
class Shader;
class Transform;
}  // namespace engine

namespace game {

class IUnitObject;

// Takes the quality tier down to shaders, shadows, fog, the camera and units.
class QualityCulling {
 public:
  static bool IsGamePlaying();

  class ShaderLOD {
   public:
    static inline int celShadingTree_qualityLevel = 2;
    static inline tsl::ordered_map<std::string, Ref<Shader>> mSceneShader;  // those that were found

    static void Culling(const std::string& shaderName, int maxLOD);
    static void Culling_CelShadingTree(int qualityLevel, int maxLOD);
    static void Culling_CelShadingBuilding(int maxLOD);
    static void Culling_RoleNpcShader(int maxLOD);
    static bool IsCelShadingTreeCulled();
  };

  class ShadowOcclusionLOD {
   public:
    static inline Own<QualityInfo> qualityInfo;

    static void Culliing(int qualityLevel, const Own<QualityInfo>& qualityInfo);
    static bool IsShadowOcclusionCulled();
    static bool IsDynamicCasterEnabled();
  };

  class Fog {
   public:
    static void CullingCurveFog(bool curveFog);
  };

  class CullingDis {
   public:
    static void SetCullingDisParam(float cullingParam);
  };

  // Takes outline and fine skinning from one unit while it is far from the camera. Its script drives it.
  class UnitObject : public Object {
   public:
    std::vector<Ref<Renderer>> renderers;
    std::vector<Own<Material>> mtrls;
    std::deque<bool> neverOutline;  // for each material
    float timePoint = 0;
    Nullable<std::string> outline_lightMode;
    Ref<Transform> mainCamTransform;

    void Update(IUnitObject* unit);  // acts twice a second at most
    void CollectData(Renderer& renderer);
    void Destroy();

   private:
    OPEN_TO_SCRIPTS;

    HIDDEN void ShowOutlines(bool shown);
  };
};

}  // namespace game
