#pragma once

#include "app/events/Callbacks.h"
#include "engine/scene/Component.h"

namespace engine {
class Image;
}  // namespace engine

namespace game {

// The base of the images that show how much of some seconds of game time has passed.
class TimedGauge : public Component {
 public:
  READABLE bool InCD() const;  // it runs

  void OnCreated() override;
  void OnFrame() override;

 protected:
  OPEN_TO_SCRIPTS;

  // Shows the share that is left. Without a callback, the earlier one stays.
  HIDDEN void Begin(float used, float total, const Callback& callback, bool running);
  HIDDEN virtual void Show(float share) = 0;
  HIDDEN virtual bool Grows() const { return true; }

  Ref<Image> mImage;

 private:
  float mTime = 0, mTotalTime = 0;
  bool mInCD = false;
  Callback mCallBack;
};

}  // namespace game
