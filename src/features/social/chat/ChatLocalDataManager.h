#pragma once

#include "engine/core/Object.h"

namespace game {

// The private chat history on the phone.
class ChatLocalDataManager : public Object {
 public:
  static ChatLocalDataManager& Instance();
  void Clear();
};

}  // namespace game
