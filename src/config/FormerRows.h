#pragma once

#include "engine/scene/Scenes.h"

namespace game {

// For what a table no longer has, a row or a whole map of them. It ends with the frame, as a script may have
// had the table emptied while the client is at work with it.
template <class T>
void BuryFormer(T former) {
  if constexpr (!std::is_trivially_destructible_v<T>) {
    struct Former : Object {
      explicit Former(T&& value) : value(std::move(value)) {}
      T value;
    };
    Scenes::Bury(Make<Former>(std::move(former)));
  }
}

}  // namespace game
