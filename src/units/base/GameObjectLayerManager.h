#pragma once

#include "engine/scene/SceneObject.h"

namespace game {

class HUDManager;
class UnitObjectManager;

// Hides units, their labels and on-screen controls while a view shows models of its own. Panels register
// their controls under a mask; the view switches the mask in, and later out. Switches are counted, as several
// views may be open.
class GameObjectLayerManager {
 public:
  enum class LayerMask : int { Layer_UI3DScene, TalkDialogPanel, PhotoPanel };
  // What a mask hides besides its controls; GameObject stands for the units.
  enum class MaskTarget : int { GameObject_HUD, GameObject, HUD, Null };

  struct MaskTargetData : Object {
    Ref<Transform> targetTrans;
    int oldLayer = 0;  // at its registration, and the one that it returns to
    int preLayer = 0;  // before the last move
    int currLayer = 0;
    uint32_t refCount = 0;  // switch-ins that have moved it
  };

  static inline std::unordered_map<LayerMask, MaskTarget> UseHUDAndObject = {
      {LayerMask::Layer_UI3DScene, MaskTarget::GameObject_HUD},
      {LayerMask::TalkDialogPanel, MaskTarget::HUD},
      {LayerMask::PhotoPanel, MaskTarget::Null}};
  static inline std::unordered_map<int, Own<MaskTargetData>>
      MaskUniqueDic;  // by the object's instance number
  static inline std::unordered_map<LayerMask, std::vector<int>> LayerUniqueDic;
  static inline Ref<UnitObjectManager> UnitMgr;
  static inline Ref<HUDManager> HUDMgr;
  static inline uint32_t sHudRefCount = 0, sObjectRefCount = 0;
  static inline std::vector<LayerMask> sInLayers;

  static void Register(LayerMask mask, SceneObject* go);    // hides it at once while the mask is in
  static void Unregister(LayerMask mask, SceneObject* go);  // it keeps the layer that it has
  static void BranchSetLayer(LayerMask mask, int layer);    // switches the mask in
  static void RecoverLayer(LayerMask mask);                 // and out
  static void SetManagersLayer(MaskTarget target, bool val);
  static void CheckMangers();
  static void ResetIt();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static std::vector<Own<MaskTargetData>> LiveTargets(
      LayerMask mask);  // the last first; drops the rest
  HIDDEN static bool Hides(LayerMask mask, MaskTarget target);
};

}  // namespace game
