#pragma once

#include "engine/core/Markers.h"
#include "engine/core/Object.h"

namespace game {

class SystemHelper {
 public:
  // A stopwatch that can pause. Whoever derives from it gives the time, in seconds.
  class Timer : public engine::Object {
   public:
    Timer() = default;
    explicit Timer(float initialElaspsedInterval);

    virtual void start();  // from 0; a paused stopwatch stays paused
    virtual void pause();
    virtual void resume();
    READABLE virtual float CurrentTime() const = 0;
    READABLE float Elaspsed() const;

   protected:
    OPEN_TO_SCRIPTS;

    float startTime = 0;
    float elapsedInterval = 0;  // up to startTime, or up to the pause
    bool paused = false;
  };
};

}  // namespace game
