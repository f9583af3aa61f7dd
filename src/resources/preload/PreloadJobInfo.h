#pragma once

#include "config/Column.h"

namespace game {

// An asset that a character model needs from its first moment on.
class PreloadJobInfo : public Object {
 public:
  int64_t COLUMN(Id);        // of the model
  std::string COLUMN(Res);   // the resource path
  std::string COLUMN(Type);  // "Animator" for an animation controller
};

}  // namespace game
