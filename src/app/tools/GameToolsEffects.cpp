/*
 * Replays visual effects from their beginning and moves objects between render layers.
 * ResumeEffect walks a transform tree, switches objects on, restarts particles and clips, and
 * leaves the remaining components of each object to ResetNcEffect. The layer methods end in
 * MoveToLayer, and HideAllUIEffect uses them to hide effects by layer, so that their active state
 * stays as it was.
 */
#include "app/log/LogManager.h"
#include "app/tools/GameTools.h"
#include "engine/animation/ClipAnimation.h"
#include "engine/animation/EffectAnimation.h"
#include "engine/render/Layers.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/TrailRenderer.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "render/effects/NcDelay.h"
#include "render/effects/NcVisible.h"

namespace game {

static void MoveToLayer(SceneObject& object, const std::string& name) {
  int layer = Layers::Number(name);
  // A negative number stands for an unknown name; the object then keeps the layer it has.
  if (layer < 0) {
    LogManager::LogError("there is no layer ", name);
    return;
  }
  object.SetLayer(layer);  // also when it is inactive, unlike its children
  for (Transform* transform : object.GetAll<Transform>()) transform->GetSceneObject().SetLayer(layer);
}

// Restarts the components on this object alone; its children are searched just for an
// EffectDuplicator. ResumeEffect passes false for bResetParent, which keeps the tree whole while
// it is being walked.
void GameTools::ResetNcEffect(SceneObject* effect, bool bResetParent) {
  PATCHABLE(effect, bResetParent);
  if (!effect) return;
  if (bResetParent) effect->GetTransform().SetParent(nullptr);
  auto* visible = effect->Get<NcVisible>();
  if (!effect->IsSelfActive() && visible && visible->mPoolShow) effect->SetActive(true);
  // The parent and the active state may already have changed here; what a duplicating effect
  // misses is the restarts below.
  if (effect->GetInChildren<EffectDuplicator>()) {
    LogManager::Log(effect->Name(), " duplicates itself and can't be replayed");
    return;
  }
  if (auto* animation = effect->Get<SpriteSheetAnimation>()) animation->Restart();
  if (auto* animation = effect->Get<CurveAnimation>()) animation->Restart();
  if (auto* animation = effect->Get<TextureScrollAnimation>()) animation->Restart();
  if (auto* trail = effect->Get<TrailRenderer>()) trail->Clear();
  if (auto* delay = effect->Get<NcDelay>()) delay->ResetDelay();
}

void GameTools::ResumeEffect(Transform& t) {
  PATCHABLE(t);
  SceneObject& object = t.GetSceneObject();
  // What a delay shows later, it shows itself.
  if (!t.Parent() || !t.Parent()->GetSceneObject().Get<NcDelay>()) object.SetActive(true);
  // Both bounds are needed because resuming a child may change the list. If three children shrink
  // to two, the loop ends at two, and children added meanwhile are not visited.
  for (int i = 0, count = t.ChildCount(); i < count && i < t.ChildCount(); ++i) ResumeEffect(t.Child(i));
  if (auto* particles = object.Get<ParticleSystem>()) {
    particles->Clear();
    particles->Play();
  }
  if (auto* animation = object.Get<ClipAnimation>()) {
    // Rewinding comes before Play, so that the clips don't go on from where they stopped.
    for (ClipAnimation::Clip& clip : animation->clips) clip.time = 0;
    animation->Play();
  }
  ResetNcEffect(&object, false);
}

void GameTools::ResumeTrailRenderer(Transform& t) {
  PATCHABLE(t);
  for (TrailRenderer* trail : t.GetSceneObject().GetAll<TrailRenderer>()) trail->Clear();
}

void GameTools::SetTransformLayer(SceneObject& go, const std::string& name) {
  PATCHABLE(go, name);
  MoveToLayer(go, name);
}

void GameTools::SetTransformLayer(Transform& trans, const std::string& name) {
  PATCHABLE(trans, name);
  MoveToLayer(trans.GetSceneObject(), name);
}

void GameTools::HideAllUIEffect(RectTransform& trans, bool show) {
  PATCHABLE(trans, show);
  const char* layer = show ? "UI" : "InVisible";
  const bool inactiveToo = show;  // they may have been hidden before they were switched off
  SceneObject& object = trans.GetSceneObject();
  for (ParticleSystem* particles : object.GetAll<ParticleSystem>(inactiveToo))
    SetTransformLayer(particles->GetSceneObject(), layer);
  for (CurveAnimation* curve : object.GetAll<CurveAnimation>(inactiveToo))
    SetTransformLayer(curve->GetSceneObject(), layer);
}

}  // namespace game
