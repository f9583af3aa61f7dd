#pragma once

#include "engine/core/Nullable.h"
#include "engine/scene/SceneObject.h"
#include "features/character/dressing/FashionAvatarUtil.h"

namespace game {

// A role's model, dressed for a cutscene.
class CGDataItem : public Object {
 public:
  static constexpr const char* kKey = "CGModleKey";  // and the slot's number

  Nullable<std::string> key;
  Ref<SceneObject> modle;
  Own<SceneObject> originalModle;  // its template
  Own<FashionAvatarUtil> avatar;
};

}  // namespace game
