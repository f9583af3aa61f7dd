#pragma once

#include "app/log/LogManager.h"

namespace game {

// Calls a listener. What fails in it is logged, so that the others hear of the event all the same.
template <class Call>
void Guarded(Call call) {
  try {
    call();
  } catch (const std::exception& error) {
    LogManager::LogError(error.what());
  }
}

}  // namespace game
