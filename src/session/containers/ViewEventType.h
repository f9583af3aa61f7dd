#pragma once

#include <cstdint>

namespace game {

// What has happened to a container, or is about to.
enum class ViewEventType : int32_t {
  CREATE = 0,
  DELETE = 1,
  ADD = 2,  // also of a slot that was taken
  REMOVE = 3,
  REMOVE_BEFORE = 4,
  PROPERTY = 5,             // of the container itself
  CHANGE = 6,               // of a slot's item
  CHANGE_COUNT_BEFORE = 7,  // the item has its old amount
  CHANGE_COUNT_AFTER = 8,
};

}  // namespace game
