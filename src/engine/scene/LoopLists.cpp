/*
 * Keeps one list per loop call, sorted by a number that grows with every start. Add appends,
 * Remove only blanks the entry, and Visit sweeps out the blanks when it is done, so components may
 * start and stop during a visit.
 */
#include "engine/scene/LoopLists.h"

namespace engine {

LoopLists::Calls& LoopLists::Of(LoopCall kind) {
  static std::array<Calls, size_t(LoopCall::Count)> calls;
  return calls[size_t(kind)];
}

void LoopLists::Add(Component& component) {
  static uint64_t last = 0;
  // A component that starts again gets a new number and goes to the end.
  component.mListed = ++last;
  for (size_t kind = 0; kind < size_t(LoopCall::Count); ++kind) {
    // With OnFrame and OnQuit the bits are 2 + 64 = 66, so only kinds 1 and 6 pass.
    if (!(component.mCalls >> kind & 1)) continue;
    if (LoopCall(kind) == LoopCall::FirstFrame && component.mHadFirstFrame) continue;
    Of(LoopCall(kind)).entries.push_back({component.mListed, &component});
  }
}

// Leaves a gap, so that a visit under way goes on undisturbed.
void LoopLists::Remove(Component& component) {
  for (size_t kind = 0; kind < size_t(LoopCall::Count); ++kind) {
    if (!(component.mCalls >> kind & 1)) continue;
    Calls& calls = Of(LoopCall(kind));
    auto entry = std::ranges::lower_bound(calls.entries, component.mListed, {}, &Entry::number);
    // The entry may be missing, as the first-frame list is emptied after its visit.
    if (entry == calls.entries.end() || entry->component != &component) continue;
    entry->component = nullptr;
    calls.hasGaps = true;
  }
}

void LoopLists::VisitFirstFrames() {
  std::vector<Entry>& entries = Of(LoopCall::FirstFrame).entries;
  // The size is read anew each turn, to reach entries that the calls append. One blanked before
  // its turn keeps its first-frame call for a later start.
  for (size_t i = 0; i < entries.size(); ++i) {
    Component* component = entries[i].component;
    if (!component) continue;
    component->mHadFirstFrame = true;
    Guarded([&] { component->OnFirstFrame(); });
  }
  entries.clear();
}

}  // namespace engine
