/*
 * Runs the rain around the role: falling particles, splashes on the ground, drops on the screen
 * and the helpers for puddles and fog. OnCreated gathers the parts and makes the helpers; enabling
 * and disabling blend these in and out. Each frame moves the box to the role, starts splashes from
 * a pool and updates the screen effect, while the physics step bends the falling rain against the
 * role's movement. The _dayNight getters fade the authored fog values by the blend of DayNight.
 */
#include "world/weather/BoxRain.h"

#include "app/events/RaiseEvent.h"
#include "app/objects/ScenePart.h"
#include "app/settings/PlayerPrefsManager.h"
#include "camera/CameraManager.h"
#include "engine/animation/EffectAnimation.h"
#include "engine/audio/AudioSource.h"
#include "engine/core/math/Random.h"
#include "engine/render/Camera.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/materials/Material.h"
#include "engine/render/materials/ShaderKeywords.h"
#include "engine/scene/Time.h"
#include "render/image/ScreenRain.h"
#include "render/quality/QualityCulling.h"
#include "ui/panels/GUIManager.h"
#include "units/manager/UnitObjectManager.h"
#include "world/paths/NavMeshDataManager.h"
#include "world/weather/DayNight.h"
#include "world/weather/OnePerScene.h"
#include "world/weather/rain/BoxRainDeamom.h"
#include "world/weather/rain/PuddleDeamon.h"

namespace game {

static float NightShare() {
  bool hasNight = DayNight::Instance && DayNight::Instance->Enabled();
  return hasNight ? std::clamp(DayNight::Instance->blend, 0.0f, 1.0f) : 0;
}

// Goes to white as the night comes, while the numbers below go to zero.
static Color ByDaylight(const Color& color) {
  return Mixed(color, kWhite, NightShare());
}

template <class Number>
static Number ByDaylight(Number number) {
  // Whole numbers are computed as doubles and then cut: 25 at a blend of 0.5 gives 12.5, which
  // becomes 12.
  return Number(std::lerp(double(number), 0.0, NightShare()));
}

Color BoxRain::rainCurveFogColor_dayNight() const {
  PATCHABLE(this);
  return ByDaylight(rainCurveFogColor);
}

int BoxRain::rainCurveFogStart_dayNight() const {
  PATCHABLE(this);
  return ByDaylight(rainCurveFogStart);
}

int BoxRain::rainCurveFogEnd_dayNight() const {
  PATCHABLE(this);
  return ByDaylight(rainCurveFogEnd);
}

float BoxRain::rainCurveFogRotation_dayNight() const {
  PATCHABLE(this);
  return ByDaylight(rainCurveFogRotation);
}

float BoxRain::rainCurveMultiply_dayNight() const {
  PATCHABLE(this);
  return ByDaylight(rainCurveMultiply);
}

Color BoxRain::rainFogColor_dayNight() const {
  PATCHABLE(this);
  return ByDaylight(rainFogColor);
}

int BoxRain::rainFogStart_dayNight() const {
  PATCHABLE(this);
  return ByDaylight(rainFogStart);
}

int BoxRain::rainFogEnd_dayNight() const {
  PATCHABLE(this);
  return ByDaylight(rainFogEnd);
}

bool BoxRain::Enabled() const {
  PATCHABLE(this);
  return Component::Enabled() && GetSceneObject().IsActive();
}

void BoxRain::SetEnabled(bool value) {
  PATCHABLE(this, value);
  Component::SetEnabled(value);
  SceneObject& object = GetSceneObject();
  if (!object.IsInScene())
    return;  // authored as dry: the object stays active, or the volume wouldn't register
  if (mAudio) mAudio->SetEnabled(value);
  // Goes through inactive even when turning on, so that the activation is a change if the object
  // was active already.
  object.SetActive(false);
  if (value) object.SetActive(true);
}

void BoxRain::OnCreated() {
  PATCHABLE(this);
  // A second instance stops here, without parts or helpers, and OnDestroyed likewise leaves the
  // shared state to the first.
  if (!BecomeInstance(*this)) return;
  SceneObject& object = GetSceneObject();
  mAudio = object.Get<AudioSource>();
  particleSys = object.GetInChildren<ParticleSystem>(true);
  particleRenderer = particleSys.Get();
  rainPrefab = object.GetInChildren<SpriteSheetAnimation>(true);
  Refresh();

  puddleDeamonGo = &SceneObject::Create("PuddleDeamon");
  puddleDeamon = &puddleDeamonGo->Add<PuddleDeamon>();
  boxRainDeamonGo = &SceneObject::Create("BoxRainDeamon");
  boxRainDeamon = &boxRainDeamonGo->Add<BoxRainDeamom>();
  boxRainDeamon->boxRain = this;
}

void BoxRain::OnEnabled() {
  PATCHABLE(this);
  Activate(particleSys, true);
  // The helpers are null until OnCreated has made them, so enabling has to work without them.
  if (puddleDeamon) puddleDeamon->BlendIn();
  if (boxRainDeamon) boxRainDeamon->BlendIn();
}

void BoxRain::OnDisabled() {
  PATCHABLE(this);
  if (puddleDeamon) puddleDeamon->BlendOut();
  if (boxRainDeamon) boxRainDeamon->BlendOut();
  DestroyScreenRain();
  // Splashes are separate objects in the pools, so they are destroyed here rather than left in the
  // middle of their animation.
  DestroyAllRain();
  Activate(particleSys, false);
  ShowRainObjects(false);
}

void BoxRain::OnDestroyed() {
  PATCHABLE(this);
  if (IsSecondInstance(*this)) return;
  if (puddleDeamonGo) puddleDeamonGo->DestroyNow();
  if (boxRainDeamonGo) boxRainDeamonGo->DestroyNow();
  // These keywords are global and would outlast the object, leaving later scenes with wet shading.
  ShaderKeywords::Set(PuddleDeamon::puddleKeyword, false);
  ShaderKeywords::Set(BoxRainDeamom::kSkyKeyword, false);
  BoxRainDeamom::DisableRainFog();
  Instance = nullptr;
}

void BoxRain::ShowRainObjects(bool raining) {
  DayNight::SetActive(rainObjects, raining);
  DayNight::SetActive(norainObjects, !raining);
}

void BoxRain::OnFrame() {
  PATCHABLE(this);
  ShowRainObjects(true);
  if (!role) role = UnitObjectManager::Role();
  // Indoors the box stays where it was, and neither splashes nor the screen effect are updated.
  if (role && role->mInDoor) return;
  KeepAtRole(GetTransform(), role.Get(), role_boxPosOffset);
  // The count is cut to a whole number: a product of 3.2 gives three splashes.
  for (int i = splatRate * Time::UsualFramesPassed(); i > 0; --i) Splash();
  ScreenRainUpdate();
  // Comes after the screen effect, because the fade depends on whether that is enabled now.
  UpdateFadeDistance();
}

void BoxRain::OnPhysicsStep() {
  PATCHABLE(this);
  if (!role) return;
  // roleSpeed is a share from 0 to 1, not a speed. With role_speedOn at 2 it rises from standing
  // to full in half a second.
  float change = role->IsMoving() ? role_speedOn : -role_speedOff;
  roleSpeed = std::clamp(roleSpeed + change * float(Time::PhysicsStep()), 0.0f, 1.0f);
  if (!role->Transform()) return;
  // The heading is flattened to the ground; its negative makes the rain drift towards a role that
  // moves forward.
  Vector3 heading = Normalized(role->Transform()->Forward() * Vector3(1, 0, 1));
  Refresh(-heading * role_forceOverLifetime, role_gravityModifier, roleSpeed);
}

void BoxRain::Refresh() {
  PATCHABLE(this);
  if (!particleSys) return;
  particleSys->rate = rateOverTime;
  particleSys->maxParticles = maxParticles;
  particleSys->gravity = {gravityModifier};
  // A scale may be negative by authoring, but the size of the box may not.
  particleSys->boxSize = glm::abs(boxScale);
  particleSys->force = forceOverLifetime;
  UpdateFadeDistance();
}

// Sets just what depends on movement, between the authored values at 0 and the given ones at 1.
// Gravity from 1 to 3 at a blend of 0.25 gives 1.5.
void BoxRain::Refresh(const Vector3& force, float gravity, float blend) {
  PATCHABLE(this, force, gravity, blend);
  if (!particleSys) return;
  blend = std::clamp(blend, 0.0f, 1.0f);
  particleSys->gravity = {std::lerp(gravityModifier, gravity, blend)};
  particleSys->force = glm::mix(forceOverLifetime, force, blend);
}

void BoxRain::UpdateFadeDistance() {
  PATCHABLE(this);
  if (!particleSys) return;
  particleSys->lengthScale = float(lengthScale);
  Material* material = particleSys->OwnMaterial();
  if (!material) return;
  // The distance fade is off while drops show on the screen.
  bool fades = fadeEnabled && !(screenRain && screenRain->Enabled());
  material->SetKeyword(fadeKeyword, fades);
  if (fades) material->SetFloat(fadeDistancePropId, fadeDistance);
}

SpriteSheetAnimation* BoxRain::TakeSplash() {
  // Pooled splashes may have been destroyed meanwhile, so dead references are dropped until a live
  // one turns up. Failing that, the prefab is copied; without a prefab the result is null and
  // Splash does nothing.
  while (!freeRainPool.empty()) {
    SpriteSheetAnimation* idle = freeRainPool.back().Get();
    freeRainPool.pop_back();
    if (idle) return idle;
  }
  if (!rainPrefab) return nullptr;
  auto* splash = SceneObject::Copy(rainPrefab->GetSceneObject()).Get<SpriteSheetAnimation>();
  // Set once for each copy, as a splash keeps it through its returns to the pool.
  splash->onEnd = {this, &BoxRain::OnEndAnimation};
  return splash;
}

void BoxRain::Splash() {
  constexpr float kRayLift = 200, kAboveGround = 0.1f, kLeastSize = 0.1f;
  SpriteSheetAnimation* splash = TakeSplash();
  if (!splash) return;
  splash->GetSceneObject().SetActive(true);
  splash->isRain = true;
  splash->rainAlpha = std::max(0.0f, Random::Range(splatAlpha.x, splatAlpha.y));
  workingRainPool.push_back(splash);
  splash->Restart();

  Transform& place = splash->GetTransform();
  Vector3 angles = place.Angles();
  // Turns the splash at random about the vertical so that copies look less alike, and keeps the
  // authored tilt.
  place.SetAngles({angles.x, Random::Range(0, 360), angles.z});

  // The box is authored lying: it emits along its Z, which points down.
  Vector3 half = (particleSys ? particleSys->boxSize : glm::abs(boxScale)) / 2.0f;
  // The box's y therefore runs along this transform's z, and its z along the height. A box of 10,
  // 20, 4 gives x from -5 to 5, y at -2 and z from -10 to 10.
  Vector3 point =
      GetTransform().PointToWorld({Random::Range(-half.x, half.x), -half.z, Random::Range(-half.y, half.y)});
  // Without ground data, or outside play, the splash stays at the height computed above.
  if (NavMeshDataManager::Instance && QualityCulling::IsGamePlaying())
    point.y = NavMeshDataManager::Instance->GetGroundHeight(point, kRayLift) + kAboveGround;
  place.SetPosition(point);
  float size = std::max(kLeastSize, Random::Range(splatScale.x, splatScale.y));
  place.SetLocalScale({size, size, place.LocalScale().z});
}

void BoxRain::OnEndAnimation(SpriteSheetAnimation* splash) {
  PATCHABLE(this, splash);
  if (!splash) return;
  splash->GetSceneObject().SetActive(false);
  // A splash must leave the working pool before it joins the free one, or DestroyAllRain would
  // meet it twice.
  std::erase(workingRainPool, Ref(splash));
  freeRainPool.push_back(splash);
}

void BoxRain::DestroyAllRain() {
  PATCHABLE(this);
  for (auto* pool : {&freeRainPool, &workingRainPool}) {
    // The exchange empties the pool first, so the loop walks a list that no callback can change.
    for (const Ref<SpriteSheetAnimation>& splash : std::exchange(*pool, {})) {
      if (!splash) continue;
      // Cleared before the destruction, so that an ending animation can't put the splash back into
      // a pool.
      splash->onEnd = nullptr;
      splash->GetSceneObject().Destroy();
    }
  }
}

void BoxRain::ScreenRainUpdate() {
  PATCHABLE(this);
  constexpr float kLooksUp = 0.35f, kChangePerSecond = 3;
  Camera* camera = Camera::Main();
  if (!camera) return;
  mMainCameraTrans = &camera->GetTransform();
  // A forward y of 0.35 is a look about 20 degrees above the horizon. At 3 per second the effect
  // takes a third of a second to come or go.
  float change = mMainCameraTrans->Forward().y > kLooksUp ? kChangePerSecond : -kChangePerSecond;
  screenRainFactor = std::clamp(screenRainFactor + change * float(Time::Delta()), 0.0f, 1.0f);

  // Added to the camera on first need, and again after DestroyScreenRain or if it went with its
  // camera.
  if (!screenRain) screenRain = &camera->GetSceneObject().Add<ScreenRain>();
  const PlayerPrefsManager* prefs = PlayerPrefsManager::Instance.Get();
  screenRain->SetEnabled(screenRainFactor > 0 && prefs &&
                         prefs->GameOptions_Quality() == GameDefine::GameQuality::High);
  // Once the drops have faded completely, the next look up may raise the offer again.
  if (screenRainFactor == 0) IsCreatBlowRainPanel = false;

  bool inAct = CameraManager::Instance && CameraManager::Instance->InActAnimation;
  // The effect is enabled only when prefs is there, so prefs needs no check of its own after that
  // test.
  bool mayOffer = screenRain->Enabled() && prefs->SetCamRainState() == 1 && !IsCreatBlowRainPanel && !inAct;
  // While the player is busy the frame ends here, and the effect keeps its last blend.
  if (mayOffer && !OfferBlowRainPanel()) return;
  if ((inAct || mMainCameraTrans->Parent()) && GUIManager::Instance->HasView("paizPanel"))
    GUIManager::Instance->DestroyView("paizPanel");
  // Raising the event or closing the view may run code that ends the rain, so the effect is
  // checked again.
  if (screenRain) screenRain->blend = screenRainFactor;
}

// False while the player is busy with something else.
bool BoxRain::OfferBlowRainPanel() {
  if (CameraManager::Instance->IsCameraAnimation()) return false;
  for (const char* panel : {"StoryPlotPanel", "VideoPlayerPanel", "TalkDialogPanel"})
    if (GUIManager::Instance->HasView(panel)) return false;
  const RoleObject* player = UnitObjectManager::Role();
  if (player &&
      (player->moveType == GameDefine::MoveType::JUMP || player->moveType == GameDefine::MoveType::HANG))
    return false;

  // The addition comes first in the test, so frames count even before the drops are at full
  // strength, but not those on which a check above returned. True is returned while waiting too;
  // it means that nothing was in the way.
  if ((LockPaizPanelIndex += Time::UsualFramesPassed()) > LockPaizPanelMax && screenRainFactor >= 1) {
    // Set before the event, so that one look up makes one offer.
    IsCreatBlowRainPanel = true;
    RaiseEvent("OnGoBlowRainState");
  }
  return true;
}

// Starts the count anew: the offer then has to wait for more than this many usual frames.
void BoxRain::SetPaizPanelLock(int frame) {
  PATCHABLE(this, frame);
  LockPaizPanelMax = frame;
  LockPaizPanelIndex = 0;
}

void BoxRain::DestroyScreenRain() {
  PATCHABLE(this);
  // The member is null before the destruction begins, and a call without an effect does nothing.
  if (Ref<ScreenRain> effect = std::exchange(screenRain, nullptr)) SceneObject::Destroy(*effect);
}

}  // namespace game
