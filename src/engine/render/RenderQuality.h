#pragma once

namespace engine {

// The set of rendering settings in force, from 0, the cheapest.
class RenderQuality {
 public:
  static inline int level = 2;
};

}  // namespace engine
