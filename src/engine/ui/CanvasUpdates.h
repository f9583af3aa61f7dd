#pragma once

#include <vector>

#include "engine/core/Delegate.h"
#include "engine/core/Markers.h"
#include "engine/core/Object.h"

namespace engine {

class Graphic;
class RectTransform;

// What has changed in the UI waits here and is rebuilt once, after the frame's calls: first the layouts, then
// the meshes. A frame in which nothing has changed does nothing for them.
class CanvasUpdates {
 public:
  static void Run();  // the loop calls it; so may who needs the result before the frame ends

  static const std::vector<Ref<RectTransform>>& LayoutQueue();
  static const std::vector<Ref<Graphic>>& GraphicQueue();

  HIDDEN static void Add(RectTransform& layoutRoot);
  HIDDEN static void Add(Graphic& graphic);
  // Calls once, when the next rebuilds are through.
  HIDDEN static void Afterwards(Delegate<void()> call);
  HIDDEN static void Reset();
};

}  // namespace engine
