/*
 * Sizes render targets and lends out temporary ones from a shared pool. TakeTemporary marks an
 * entry as out, GiveBack frees it and notes the frame, and TrimPool drops entries that have been
 * free for too long.
 */
#include "engine/render/passes/RenderTarget.h"

#include "engine/scene/Time.h"

namespace engine {

namespace {

struct PooledTarget {
  Own<RenderTarget> target;
  bool out = false;
  int64_t lastFrame = 0;
};

std::vector<PooledTarget>& TargetPool() {
  static auto& pool = *new std::vector<PooledTarget>;
  return pool;
}

// Drivers fail on more, some without a word.
int SideOf(int pixels) {
  constexpr int kLongest = 8192;
  return std::clamp(pixels, 1, kLongest);
}

}  // namespace

RenderTarget::RenderTarget(int width, int height, int depthBits, Format format)
    : Texture(SideOf(width), SideOf(height)), depthBits(depthBits), format(format) {}

void RenderTarget::SetSize(int width, int height) {
  Release();
  Resize(SideOf(width), SideOf(height));
}

Own<RenderTarget> RenderTarget::TakeTemporary(int width, int height, int depthBits, Format format) {
  std::vector<PooledTarget>& pool = TargetPool();
  auto fits = std::ranges::find_if(pool, [&](const PooledTarget& pooled) {
    const RenderTarget& target = *pooled.target;
    // The wanted size is clamped like the constructor's. For a width of 10000 the pooled target
    // has 8192, and a plain comparison would miss it and add a new one each time.
    return !pooled.out && target.Width() == SideOf(width) && target.Height() == SideOf(height) &&
           target.depthBits == depthBits && target.format == format;
  });
  // Inserting may move the whole pool, so the iterator is taken anew from the result.
  if (fits == pool.end()) fits = pool.insert(fits, {Make<RenderTarget>(width, height, depthBits, format)});
  fits->out = true;
  fits->target->Create();
  return fits->target;
}

void RenderTarget::GiveBack(RenderTarget* temporary) {
  for (PooledTarget& pooled : TargetPool()) {
    if (pooled.target.Get() != temporary) continue;
    pooled.out = false;
    pooled.lastFrame = Time::Frame();
  }
}

int RenderTarget::TemporariesOut() {
  return int(std::ranges::count(TargetPool(), true, &PooledTarget::out));
}

void RenderTarget::TrimPool() {
  constexpr int kIdleFrames = 15;
  std::erase_if(TargetPool(), [](const PooledTarget& pooled) {
    // One given back in frame 100 stays through frame 115 and goes in frame 116.
    return !pooled.out && Time::Frame() - pooled.lastFrame > kIdleFrames;
  });
}

// Whoever still holds a temporary keeps it alive; giving it back later finds no entry and changes
// nothing.
void RenderTarget::ClearPool() {
  TargetPool().clear();
}

}  // namespace engine
