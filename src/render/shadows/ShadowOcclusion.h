#pragma once

#include "engine/core/Nullable.h"
#include "engine/core/math/Colors.h"
#include "engine/render/Mesh.h"
#include "engine/render/materials/Material.h"
#include "engine/render/passes/CommandBuffer.h"
#include "engine/render/passes/RenderHooks.h"
#include "engine/render/passes/RenderTarget.h"
#include "engine/scene/Component.h"

namespace engine {
class Camera;
class Light;
class Renderer;
class SceneObject;
class Shader;
class Transform;
}  // namespace engine

namespace game {

class IUnitObject;

// Cheap shadows on the ground around the role, and the role's shadow on itself. It sits on the game camera,
// renders with cameras of its own just before that one, and hands the results to the shaders.
class ShadowOcclusion : public CameraHooks {
 public:
  static constexpr const char* KEYWORD_SELF_SHADOW = "SELF_SHADOW";
  static inline Ref<ShadowOcclusion> Instance;  // the scene's; a second one destroys itself

  struct MeshData {
    std::vector<Vector3> vertices;
    std::vector<int32_t> triangles;
  };

  Color shadowColor{0.5f, 0.5f, 0.5f, 1};  // by day
  // OnCreated sets these seven, whatever is authored.
  int32_t shadowLayers = ~1, selfShadowLayers = ~1;
  float shadowArea = 2;        // half of what the near camera sees
  float shadowAreaScale = 20;  // how much more the outline camera sees
  float lightSourceNear = 5;
  Vector2 centerOffset{0}, outlineCenterOffset{0};  // along the view's direction on the ground

  Vector3 lightDir{-1};
  Ref<Light> dirLight;  // gives the direction when it is set
  bool selfShadow = false;
  bool selfSoftShadow = false;
  bool occlusionEnabled = false;       // the shadows on the ground
  bool useHugeRTSizeForDebug = false;  // makes them red

  READABLE bool SelfShadow() const;
  void SetSelfShadow(bool value);
  void SetFollowingTarget(Transform* target);
  Transform* GetFollowingTarget() const;
  void Destroy();
  Vector3 UpdateLightDir();

  // The role is followed and gets sharp shadows; all else gets blurred ones.
  void SetShadowOcclusionMaterial(IUnitObject* unitObject);
  void SetShadowOcclusionMaterial(SceneObject* go);
  void UndoShadowOcclusionMaterial(IUnitObject* unitObject);
  void SetAllUnitObjectsMaterials();
  void UndoAllUnitObjectsMaterials();

  // For patches.
  void DrawDynamicCasters(Camera& cam, const std::string& renderTypeStr);
  void SetupShadowOcclusionCombinedMesh();

  void OnCreated() override;
  void OnEnabled() override;
  void OnFirstFrame() override;
  void OnAfterFrame() override;
  void OnBeforeRendering() override;
  void OnDisabled() override;
  void OnDestroyed() override;

 protected:
  OPEN_TO_SCRIPTS;

  void SetMaterialData(SceneObject* go, bool useShadowOcclusion, bool isClearlyOrBlurry);

  // What it owns (ShadowOcclusionSetup.cpp).
  void InitShaderPropertyID();
  void InitCommandBuffers();
  void InitShaderAndMaterial();
  void CreateCameras();
  void CreateCameraRT();
  void CheckShadowRenderTextures();
  static Own<RenderTarget> CreateRenderTexture(const std::string& name, int width, int height, int depth);
  static void ResizeRenderTexture(RenderTarget& rt, int width, int height);
  static void ClearRenderTexture(const Own<RenderTarget>& rt, const Color& clearColor, Camera& clearCam);
  void DestroyShadowOcclusionRT();
  void DestroySelfShadowRT();
  void DestroyShaderAndMaterial();
  void DestroyCommandBuffers();
  static void DestroyObj(SceneObject* obj);

  // A frame's work (ShadowOcclusionPass.cpp).
  void SetShadowCameraTransform(const Vector2& centerOffset, Transform* camTransform);
  Vector2 TransformCenterOffset(const Vector2& centerOffset) const;
  void SetSelfShadowCameraTransform();
  static Vector3 CalcSelfShadowCameraPos(const Vector3& mainCamPos, const Vector3& mainCamRight,
                                         const Vector3& lookAtDelta, const Vector3& followingTargetPos,
                                         float hTrack, float vTrack);
  void UpdateShadowCamera();
  static void SetupCommandBuffer(CommandBuffer& cb, RenderTarget& rt, const Color& clearColor,
                                 const Matrix& viewMat, const Matrix& projMat, float viewPortMargin);
  HIDDEN Color ColorOfTheHour() const;
  HIDDEN void DrawGroundShadows();
  HIDDEN RenderTarget* ChooseSelfShadowTarget() const;  // null: no self shadow now
  HIDDEN void DrawSelfShadow(RenderTarget& target);

  Ref<Shader> selfShadowCaster, shadowOcclusionCaster, shadowOcclusionDyniamicCaster;
  Own<Material> selfShadowCasterMtrl, shadowOcclusionCasterMtrl, shadowOcclusionBlurMtrl;
  Ref<Transform> thisTransform;
  Ref<Camera> shadowCamera, outlineShadowCamera, selfShadowCamera, clearCam;
  Ref<Transform> shadowCameraTransform, outlineShadowCameraTransform, selfShadowCameraTransform;
  Ref<SceneObject> clearCamGo;
  Own<RenderTarget> shadowRT, shadowBlurRT, shadowOutlineRT, shadowOutlineBlurRT;
  Own<RenderTarget> selfShadowRT, selfShadowRT2, selfShadowRT3;  // of full, half and quarter size
  Ref<Transform> followingTarget;
  std::vector<Own<Material>> playerMtrls;
  Nullable<std::vector<Ref<Renderer>>> playerRenders;
  int updateShadowCameraFlag = 0;  // the frame of the last pass
  float shadowRTMargin = 0.01f;    // the share of a target's edge that stays clear
  int shadowColorPropId = 0, shadowRTMarginPropId = 0, shadowRTPropId = 0, shadowBlurRTPropId = 0,
      shadowOutlineRTPropId = 0, shadowOutlineBlurRTPropId = 0, shadowVPPropId = 0, shaowOutlineVPPropId = 0,
      shadowRTSizePropId = 0;
  int selfShadowFarClipPlanePropId = 0, selfShadowVPropId = 0, selfShadowVPPropId = 0, selfShadowRTPropId = 0,
      selfShadowRTSizePropId = 0, selfSoftShadowPropId = 0;
  Color clearColor = kWhite;
  Color clearDepthColor{0.9960784f, 0.9960884f, 0.3476563f, 0};  // the farthest depth, as the caster packs it
  Vector3 cameraLookAtDelta{0, 0.8f, 0};
  Own<CommandBuffer> selfShadowCB, shadowOcclusionCB, shadowOcclusionOutlineCB;
  Own<Mesh> shadowOcclusionCombinedMesh;
  int selfShadowRTSize = 1024;
  bool isSelfShadowObject = false;
};

// Marks the geometry that SetupShadowOcclusionCombinedMesh joins. The engine has nothing to batch for it.
class ShadowOcclusionDummyRoot : public Component {};

}  // namespace game
