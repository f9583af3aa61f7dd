#pragma once

#include "ui/panels/IView.h"

namespace engine {
class Canvas;
class RectTransform;
class SceneObject;
}  // namespace engine

namespace game {

class DirectRenderer;
class IUnitObject;

// Points to the bells of the battle that can't be seen, five at most.
class LingdangPointPanel : public IView {
 public:
  void InitNpcs();
  void AddNpc(IUnitObject* unit);
  void RemoveNpc(IUnitObject* unit);
  void AddtoCache(DirectRenderer& renderer);
  bool HasUnit(IUnitObject* unit, Ref<DirectRenderer>& renderer) const;

  void OnStart(const ValueList& args) override;
  void OnShow() override;
  void OnUpdate() override;
  void OnHide() override;
  void OnDestroy() override;

 private:
  OPEN_TO_SCRIPTS;

  DirectRenderer& CreateDirect();
  void OnLingdangNpcAdded(const Value& args);
  void OnLingdangNpcRemove(const Value& args);
  void OnReconnect(const Value& args);

  Ref<RectTransform> WIDGET(mRectRoot, "LingdangPointer");
  Ref<Canvas> WIDGET(mCanvasIns, "");
  Ref<SceneObject> mPrefab;
  std::vector<Ref<DirectRenderer>> mLingdangs, mCacheRenderers;
  float mDelayShowTime = 5;
  float mEndTime = 0;  // no marker is chosen before
};

}  // namespace game
