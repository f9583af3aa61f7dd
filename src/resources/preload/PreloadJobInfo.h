#pragma once

#include "config/Column.h"
#include "engine/core/Nullable.h"

namespace game {

// An asset that a character model needs from its first moment on.
class PreloadJobInfo : public Object {
 public:
  int64_t COLUMN(Id);                  // of the model
  Nullable<std::string> COLUMN(Res);   // the resource path
  Nullable<std::string> COLUMN(Type);  // "Animator" for an animation controller
};

}  // namespace game
