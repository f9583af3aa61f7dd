#pragma once

#include <string>
#include <vector>

#include "engine/assets/Texture.h"
#include "engine/core/math/Colors.h"
#include "engine/render/materials/ShaderProperty.h"
#include "engine/scene/Component.h"

namespace engine {
class AudioSource;
class ParticleSystem;
class Renderer;
class SpriteSheetAnimation;
}  // namespace engine

namespace game {

class BoxRainDeamom;
class PuddleDeamon;
class RoleObject;
class ScreenRain;

// The rain of a scene, when it has any: a box of particles that follows the role, with splashes on the ground
// and drops on the screen. Its object holds the particle system, the sound and a template of a splash.
class BoxRain : public Component {
 public:
  static inline Ref<BoxRain> Instance;  // a second one destroys itself
  static inline bool IsCreatBlowRainPanel = false;

  float rateOverTime = 300;
  int maxParticles = 999;
  int lengthScale = 9;
  bool fadeEnabled = true;  // particles fade near surfaces
  float fadeDistance = 0.2f;
  Vector3 boxScale{6};
  Vector3 forceOverLifetime{0};
  float gravityModifier = 0;
  int splatRate = 2;         // splashes a frame
  Vector2 splatScale{1, 1};  // the least and the most
  Vector2 splatAlpha{0.5f, 0.5f};
  Vector3 role_boxPosOffset{0};
  // The rain slants against a role that runs: this much, and so fast does the slant come and go.
  Vector3 role_forceOverLifetime{10};
  float role_gravityModifier = 1;
  float role_speedOn = 0.5f;
  float role_speedOff = 0.1f;
  std::vector<Ref<SceneObject>> rainObjects, norainObjects;
  Own<Texture> rainCube;  // the sky
  // What rain adds to the height fog, and to the linear fog.
  Color rainCurveFogColor = kWhite;
  int rainCurveFogStart = -50;
  int rainCurveFogEnd = -50;
  float rainCurveFogRotation = 0;
  float rainCurveMultiply = 0;
  Color rainFogColor = kWhite;
  int rainFogStart = -50;
  int rainFogEnd = -50;

  // The same as they count now: the less, the darker it is.
  READABLE Color rainCurveFogColor_dayNight() const;
  READABLE int rainCurveFogStart_dayNight() const;
  READABLE int rainCurveFogEnd_dayNight() const;
  READABLE float rainCurveFogRotation_dayNight() const;
  READABLE float rainCurveMultiply_dayNight() const;
  READABLE Color rainFogColor_dayNight() const;
  READABLE int rainFogStart_dayNight() const;
  READABLE int rainFogEnd_dayNight() const;

  // Whether it rains. Switching it on always switches it off first.
  READABLE bool Enabled() const;
  void SetEnabled(bool value);

  void SetPaizPanelLock(int frame);  // holds the panel for blowing drops away back for so many frames
  void Refresh();
  void Refresh(const Vector3& force, float gravity, float blend);
  void UpdateFadeDistance();
  void ScreenRainUpdate();
  void DestroyScreenRain();
  void DestroyAllRain();
  void OnEndAnimation(SpriteSheetAnimation* splash);

  void OnCreated() override;
  void OnEnabled() override;
  void OnFrame() override;
  void OnPhysicsStep() override;
  void OnDisabled() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void ShowRainObjects(bool raining);
  HIDDEN SpriteSheetAnimation* TakeSplash();
  HIDDEN void Splash();
  HIDDEN bool OfferBlowRainPanel();

  Ref<ParticleSystem> particleSys;
  Ref<Renderer> particleRenderer;  // the same: a system draws itself
  Ref<SpriteSheetAnimation> rainPrefab;
  std::vector<Ref<SpriteSheetAnimation>> freeRainPool, workingRainPool;
  Ref<RoleObject> role;
  float roleSpeed = 0;  // the share of the slant
  int fadeDistancePropId = ShaderProperty::IdOf("_FadeDistance");
  std::string fadeKeyword = "FADE_ENABLED";
  // On objects of their own, so that they go on fading when the rain is off.
  Ref<PuddleDeamon> puddleDeamon;
  Ref<SceneObject> puddleDeamonGo;
  Ref<BoxRainDeamom> boxRainDeamon;
  Ref<SceneObject> boxRainDeamonGo;
  float screenRainFactor = 0;
  Ref<ScreenRain> screenRain;
  Ref<AudioSource> mAudio;
  int LockPaizPanelIndex = 0, LockPaizPanelMax = 0;
  Ref<Transform> mMainCameraTrans;
};

// An author's mark; it does nothing.
class BoxRainHide : public Component {};

}  // namespace game
