#pragma once

#include "engine/scene/Component.h"

namespace engine {
class RectTransform;
}  // namespace engine

namespace game {

class UGUIImageLoader;

// A portrait that shows itself once its picture has arrived.
class UNPATCHABLE Avatar2DViewer : public Component {
 public:
  void Load(const std::string& path, bool nativeSize);  // the last path again does nothing
  void SetVisible(bool visible);                        // by its scale

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  void OnLoadEnded();

  std::string mOldPath;
  Ref<UGUIImageLoader> mLoader;
  bool mNativeSize = false;
  Ref<RectTransform> mSelfRect;
};

}  // namespace game
