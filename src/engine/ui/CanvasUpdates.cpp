/*
 * Queues layouts and graphics that need a rebuild and works through them in Run. The canvases are
 * fitted first; then come rounds of layouts followed by graphics, until both queues are empty or
 * the rounds are used up, and last the calls left with Afterwards. Rebuilds and calls run guarded,
 * one by one.
 */
#include "engine/ui/CanvasUpdates.h"

#include "engine/scene/LoopLists.h"
#include "engine/scene/SceneObject.h"
#include "engine/text/Font.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Graphic.h"
#include "engine/ui/layout/Layout.h"

namespace engine {

namespace {

std::vector<Ref<RectTransform>> gLayoutQueue;
std::vector<Ref<Graphic>> gGraphicQueue;
std::vector<Delegate<void()>> gAfterRebuilds;
uint32_t gSeenAtlasEmptyings = 0;

// A rebuild may ask for others. What still does after this many rounds waits for the next frame.
constexpr int kMostRebuildRounds = 4;

// Those that are queued meanwhile stay for the next round. The queue keeps its memory.
template <class T, class Rebuild>
void RebuildQueued(std::vector<Ref<T>>& queue, Rebuild rebuild) {
  // Swapping the entries out lets a rebuild add to the queue without disturbing this loop.
  // Afterwards the new ones are copied into the old memory, which goes back to the queue.
  std::vector<Ref<T>> due;
  due.swap(queue);
  for (const Ref<T>& entry : due)
    if (entry) LoopLists::Guarded([&] { rebuild(*entry); });
  due.assign(queue.begin(), queue.end());
  queue.swap(due);
}

void RebuildLayouts() {
  RebuildQueued(gLayoutQueue, [](RectTransform& root) {
    // A root whose flag has been cleared since it was queued is passed over.
    if (root.roles.waitsForLayout) Layout::RebuildNow(root);
  });
}

void RebuildGraphics() {
  RebuildQueued(gGraphicQueue, [](Graphic& graphic) { graphic.RebuildNow(); });
}

// The texts' meshes point into an atlas that has been emptied since.
void RequeueTexts() {
  // The exchange gives the count seen last time, so equal counts mean that no atlas has been
  // emptied since.
  if (std::exchange(gSeenAtlasEmptyings, Font::TimesEmptied()) == Font::TimesEmptied()) return;
  for (Canvas* layer : Canvas::Layers()) {
    if (!layer->IsRoot()) continue;
    for (Graphic* graphic : layer->GetSceneObject().GetAll<Graphic>())
      if (graphic->MeshFont()) graphic->SetVerticesDirty();
  }
}

}  // namespace

void CanvasUpdates::Run() {
  LoopLists::Guarded(Canvas::FitAllToScreen);
  for (int round = 0; round < kMostRebuildRounds; ++round) {
    // Asked in every round, as rebuilding texts may itself empty an atlas and leave meshes made
    // earlier pointing at the wrong places.
    RequeueTexts();
    if (gLayoutQueue.empty() && gGraphicQueue.empty()) break;
    RebuildLayouts();
    RebuildGraphics();
  }
  // The list is taken out first, so a call that adds another leaves it for the next Run.
  for (const Delegate<void()>& call : std::exchange(gAfterRebuilds, {})) LoopLists::Guarded([&] { call(); });
}

const std::vector<Ref<RectTransform>>& CanvasUpdates::LayoutQueue() {
  return gLayoutQueue;
}

const std::vector<Ref<Graphic>>& CanvasUpdates::GraphicQueue() {
  return gGraphicQueue;
}

void CanvasUpdates::Add(RectTransform& layoutRoot) {
  // The flag keeps a root from being queued twice.
  if (!std::exchange(layoutRoot.roles.waitsForLayout, true)) gLayoutQueue.push_back(&layoutRoot);
}

void CanvasUpdates::Add(Graphic& graphic) {
  gGraphicQueue.push_back(&graphic);
}

void CanvasUpdates::Afterwards(Delegate<void()> call) {
  gAfterRebuilds.push_back(std::move(call));
}

void CanvasUpdates::Reset() {
  gAfterRebuilds.clear();
  gLayoutQueue.clear();
  gGraphicQueue.clear();
}

}  // namespace engine
