#pragma once

#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"

namespace game {

class UGUIImageLoader;
class UGUISpriteName;

// An item's icon within the frame of its quality.
class ItemIconSetter : public Component {
 public:
  // In the order of a frame's sprites.
  HIDDEN static constexpr std::array kFrames = {"Common_ItemFrame_A", "Common_ItemFrame_B",
                                                "Common_ItemFrame_C", "Common_ItemFrame_D",
                                                "Common_ItemFrame_S", "Common_ItemFrame_SS"};

  Ref<UGUIImageLoader> mLoader;
  Ref<UGUISpriteName> mSpriteName;
  Nullable<std::string> iconPath;

  void OnCreated() override;
  void OnDestroyed() override;

  void SetIconPath(const std::string& path);
  void SetQualityColor(const std::string& color);      // the name of the frame's sprite
  int GetIconDiIndex(const std::string& color) const;  // the first frame's for an unknown name
  HIDDEN static int IndexOfFrame(std::string_view name);
};

}  // namespace game
