/*
 * Writes the fog into the current atmosphere each frame, as the current day values with the rain's
 * share. OnCreated records the fog that the scene had, and Blend moves the current values from
 * that record towards another fog. On destruction the record is written back.
 */
#include "render/fog/LinearFogController.h"

#include "engine/render/Atmosphere.h"
#include "engine/scene/SceneObject.h"
#include "net/values/ObjID.h"

namespace game {

Ref<LinearFogController> LinearFogController::Instance() {
  PATCHABLE();
  return s_instance;
}

void LinearFogController::Init() {
  PATCHABLE();
  if (!s_instance) SceneObject::Create("LinearFog").Add<LinearFogController>();
}

void LinearFogController::OnCreated() {
  PATCHABLE(this);
  s_instance = this;
  const Atmosphere& air = Atmosphere::Current();
  currentDayFogColor = dayFogColor = air.fogColor;
  currentDayFogStart = dayFogStart = air.fogStart;
  currentDayFogEnd = dayFogEnd = air.fogEnd;
}

void LinearFogController::OnFrame() {
  PATCHABLE(this);
  Atmosphere& air = Atmosphere::Current();
  air.fogColor = Tinted(currentDayFogColor, fogColorAdditive);
  air.fogStart = currentDayFogStart + fogStartAdditive;
  air.fogEnd = currentDayFogEnd + fogEndAdditive;
}

void LinearFogController::OnDestroyed() {
  PATCHABLE(this);
  s_instance = nullptr;
  ResetZero();
}

void LinearFogController::Blend(const Color& c, int fogStart, int fogEnd, float blend) {
  PATCHABLE(this, c, fogStart, fogEnd, blend);
  // Blending starts from the record, not from the last result, so repeated calls don't add up: a
  // start of 100 towards 50 at 0.5 gives 75 each time.
  blend = std::clamp(blend, 0.f, 1.f);
  currentDayFogColor = Mixed(dayFogColor, c, blend);
  currentDayFogStart = std::lerp(dayFogStart, float(fogStart), blend);
  currentDayFogEnd = std::lerp(dayFogEnd, float(fogEnd), blend);
}

// Leaves the current values alone, so while the component runs, its next OnFrame overwrites this.
void LinearFogController::ResetZero() {
  PATCHABLE(this);
  Atmosphere& air = Atmosphere::Current();
  air.fogColor = dayFogColor;
  air.fogStart = dayFogStart;
  air.fogEnd = dayFogEnd;
}

}  // namespace game
