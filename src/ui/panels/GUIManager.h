#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Canvas;
class RectTransform;
}  // namespace engine

namespace game {

class IView;

// Opens, shows, hides and destroys panels by name or by panel id.
class GUIManager : public Component {
 public:
  static inline Ref<GUIManager> Instance;

  void OnCreated() override;

  // The canvas beside the panels' own and its rectangle, for what follows the world's units.
  Ref<Canvas> ExtendCanvas;
  Ref<RectTransform> ExtendRectTransform;
  std::vector<Ref<IView>> mShowingView;  // in the order in which they were shown

  READABLE Ref<engine::Transform> Parent() const;
  void SetParent(const Ref<engine::Transform>& root);
  READABLE const std::vector<Ref<IView>>& ShowingView() const;

  void OnUpdate();

  void CreateView(const std::string& uiName, bool flag);
  void CreateView(uint16_t uiID, bool flag);
  bool HasView(const std::string& uiName) const;
  bool HasView(uint16_t uiID) const;
  IView* GetView(const std::string& uiName) const;
  IView* GetView(uint16_t uiID) const;
  void ShowViewPosition(const std::string& uiName, bool flag);
  void ShowViewPosition(uint16_t uiID, bool flag);
  void HideView(const std::string& uiName);
  void HideView(uint16_t uiID);
  void DestroyView(const std::string& uiName);
  void DestroyView(uint16_t uiID);
  void DestroyAllView();
  void DestroyAllOpenView();
  void ClearDelayShowViews();
};

}  // namespace game
