#pragma once

#include "engine/scene/Component.h"

namespace game {

class UGUIAtlas;

// Shows a sprite of an atlas by its name on the image beside it.
class UGUISpriteName : public Component {
 public:
  Own<UGUIAtlas> mAtlas;
  std::string GroupName;  // empty: it cuts its sprites itself

  READABLE std::string SpriteName() const;
  void SetSpriteName(const std::string& value);
};

}  // namespace game
