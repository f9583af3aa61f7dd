#pragma once

#include "engine/core/Value.h"
#include "engine/scene/Component.h"

namespace game {

// On an effect's root, takes what the effect is played with: a UIEffectPlayManager::UIEffUserData.
class UIEffUserDataBase : public Component {
 public:
  virtual void SetUserData(const Value& userData);
};

}  // namespace game
