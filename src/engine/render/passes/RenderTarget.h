#pragma once

#include "engine/assets/Texture.h"

namespace engine {

// A texture that cameras and passes draw into.
class RenderTarget : public Texture {
 public:
  enum class Format { Default, Rgba8, HalfFloat, Depth };

  RenderTarget(int width, int height, int depthBits = 0, Format format = Format::Default);

  // From a pool, to be given back. Giving back null, or any other target, does nothing.
  static Own<RenderTarget> TakeTemporary(int width, int height, int depthBits = 0,
                                         Format format = Format::Default);
  static void GiveBack(RenderTarget* temporary);
  static int TemporariesOut();
  // Lets go of those that lay unused for a while.
  HIDDEN static void TrimPool();
  HIDDEN static void ClearPool();

  int32_t depthBits;
  Format format;
  int32_t antiAliasing = 1;  // samples a pixel

  // Whether it has its memory on the device. Drawing into it creates it; the device may lose it at any time.
  READABLE bool IsCreated() const { return mCreated; }
  void Create() { mCreated = true; }
  void Release() { mCreated = false; }
  void SetSize(int width, int height);  // releases it

 private:
  bool mCreated = false;
};

}  // namespace engine
