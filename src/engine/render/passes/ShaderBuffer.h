#pragma once

#include <vector>

#include "engine/core/Markers.h"
#include "engine/core/Object.h"

namespace engine {

// Numbers on the graphics device, for shaders to read: `count` elements of `stride` bytes.
class ShaderBuffer : public Object {
 public:
  ShaderBuffer(int count, int stride) : count(count), stride(stride) {}

  const int count, stride;

  READABLE const std::vector<float>& Data() const { return mData; }
  void SetData(std::vector<float> data) {
    mData = std::move(data);
    ++mUploads;
  }
  READABLE int Uploads() const { return mUploads; }

 private:
  std::vector<float> mData;
  int mUploads = 0;
};

}  // namespace engine
