#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Image;
}  // namespace engine

namespace game {

// While panels load, shows its child "Image" and takes all touches with its own image.
class UNPATCHABLE UILoadingWaiter : public Component {
 public:
  static UILoadingWaiter* Get();  // the last one made

  void OnCreated() override;
  void ShowWaitIcon();
  void HideWaitIcon();
  void CheckLoadingStatus(const std::unordered_map<std::string, bool>& loading);  // shows it for any entry

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void SetVisible(bool visible);

  static inline Ref<UILoadingWaiter> m_Instance;

  bool m_Visiable = false;
  Ref<Image> m_WaiterIcon, m_SelfImage;
};

}  // namespace game
