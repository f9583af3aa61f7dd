#pragma once

#include "ui/panels/IView.h"

namespace game {

class IUnitObject;
class JumpDistSort;
class JumpPointerRenderer;
class PlayerSnatchItem;

// Has a marker for each jump point of the scene that the role's level unlocks.
// Scripts open it.
class JumpLocationPointerPanel : public IView {
 public:
  void OnStart(const ValueList& args) override;
  void OnShow() override;
  void OnHide() override;
  void OnUpdate() override;
  void OnDestroy() override;

  void InitNpcs();  // in place of the markers so far
  void OnLevelCallback(GameSceneObj* sceneObj);
  void OnReconnect(const Value& obj);
  void AddNpc(const Own<PlayerSnatchItem>& point);
  void RemoveNpc(IUnitObject* unit);  // does nothing, as no marker stands for a
                                      // unit; scripts call it
  Ref<JumpPointerRenderer> CreateDirect();
  void AddtoCache(JumpPointerRenderer& marker);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void ParkMarkers();

  Ref<RectTransform> WIDGET(mRectRoot, "LingdangPointer");
  Ref<SceneObject> mPrefab;
  Ref<Canvas> mCanvasIns;
  std::vector<Ref<JumpPointerRenderer>> mJumpRenderer, mCacheRenderers;
  bool mStopUpdate = true;  // until there have been points
  Own<JumpDistSort> mSort;
};

}  // namespace game
