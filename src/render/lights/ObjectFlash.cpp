/*
 * Makes a model flash by adding a rim material to its renderers and fading it out. ModelChange
 * records the renderers with a normal and a flashing set of materials, and Wear puts on one of the
 * sets. ResetTime starts a flash by enabling the component, OnFrame dims it, and disabling brings
 * the normal set back.
 */
#include "render/lights/ObjectFlash.h"

#include "engine/core/math/Colors.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "units/base/IUnitObject.h"

namespace game {

namespace {

constexpr float kFullFlash = 2;

}  // namespace

void ObjectFlash::OnEnabled() {
  PATCHABLE(this);
  ModelChange(nullptr, false);
}

void ObjectFlash::OnFirstFrame() {
  PATCHABLE(this);
  SetEnabled(false);
}

void ObjectFlash::OnFrame() {
  PATCHABLE(this);
  mfCurTime += float(Time::Delta());
  // Checked before the division, so a show time of 0 ends the flash at once.
  if (mfCurTime >= mfShowTime) return SetEnabled(false);
  // Falls evenly from 2 to 0; halfway through it is 1.
  rimMat->SetFloat("_AllPower", kFullFlash - kFullFlash * mfCurTime / mfShowTime);
}

void ObjectFlash::OnDisabled() {
  PATCHABLE(this);
  Wear(normalMats);
}

void ObjectFlash::OnDestroyed() {
  PATCHABLE(this);
  rimMat = nullptr;
  mSkinnedMeshRender.clear();
  normalMats.clear();
  attackedMats.clear();
}

void ObjectFlash::ResetTime() {
  PATCHABLE(this);
  // A flash under way runs on and is not started afresh.
  if (Enabled()) return;
  SetEnabled(true);
  if (!IsRunning()) return;  // on a hidden model
  // Has to follow the enabling, as OnEnabled rebuilds both sets.
  Wear(attackedMats);
  rimMat->SetFloat("_AllPower", kFullFlash);
  mfCurTime = 0;
}

void ObjectFlash::ModelChange(IUnitObject* cobj, bool castShadow) {
  PATCHABLE(this, cobj, castShadow);
  if (!rimMat) {
    rimMat = Make<Material>("Effect/TransparentRim");
    rimMat->SetColor("_RimColor", {0.082f, 0.259f, 0.435f, 1});
    rimMat->SetColor("_InnerColor", kWhite);
    rimMat->SetFloat("_InnerColorPower", 0.474f);
    rimMat->SetFloat("_RimPower", 0);
    rimMat->SetFloat("_AlphaPower", 1.42f);
    rimMat->SetFloat("_AllPower", kFullFlash);
  }
  if (mWorn) Wear(normalMats);  // or the flash would count as normal
  mSkinnedMeshRender.clear();
  normalMats.clear();
  attackedMats.clear();
  for (Renderer* renderer : GetSceneObject().GetAll<Renderer>(true)) {
    mSkinnedMeshRender.push_back(renderer);
    attackedMats.push_back(normalMats.emplace_back(renderer->OwnMaterials()));
    if (attackedMats.back().empty()) attackedMats.back().emplace_back();  // or the part would only glow
    // One material serves all renderers, so a single SetFloat dims them together.
    attackedMats.back().push_back(rimMat);
  }
}

void ObjectFlash::Wear(const std::vector<Materials>& materials) {
  // Tells the set by its address, so pass the member itself and no copy.
  mWorn = &materials == &attackedMats;
  for (size_t i = 0; i < std::min(mSkinnedMeshRender.size(), materials.size()); ++i)
    if (mSkinnedMeshRender[i]) mSkinnedMeshRender[i]->materials = materials[i];
}

}  // namespace game
