#pragma once

#include <vector>

#include "display/Device.h"
#include "engine/ui/CanvasWalk.h"

namespace display {

// Draws a layer of a canvas with the device's present target and sight.
class HIDDEN CanvasDrawer {
 public:
  CanvasDrawer(Device& device, Look::Depth depth) : mDevice(device), mDepth(depth) {}

  void Draw(engine::Canvas& layer);

 private:
  bool IsMaskOf(const engine::CanvasClip* clip) const;
  void SetMask(const engine::CanvasClip* clip);

  Device& mDevice;
  Look::Depth mDepth;
  std::vector<engine::CanvasClip> mMask;  // what the device has, from the innermost on
};

}  // namespace display
