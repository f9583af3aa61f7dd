#include "engine/scene/LoopLists.h"

namespace engine {

std::vector<Component*>& LoopLists::List(LoopCall kind) {
  static std::array<std::vector<Component*>, size_t(LoopCall::Count)> lists;
  return lists[size_t(kind)];
}

void LoopLists::Add(Component& component) {
  for (size_t kind = 0; kind < size_t(LoopCall::Count); ++kind) {
    if (!(component.mCalls >> kind & 1)) continue;
    if (LoopCall(kind) == LoopCall::FirstFrame && component.mHadFirstFrame) continue;
    std::vector<Component*>& list = List(LoopCall(kind));
    component.mListed[kind] = uint32_t(list.size());
    list.push_back(&component);
  }
}

// Leaves a hole, so that a visit under way goes on undisturbed.
void LoopLists::Remove(Component& component) {
  for (size_t kind = 0; kind < size_t(LoopCall::Count); ++kind) {
    uint32_t& place = component.mListed[kind];
    if (place != Component::kNotListed) List(LoopCall(kind))[place] = nullptr;
    place = Component::kNotListed;
  }
}

void LoopLists::Compact(LoopCall kind) {
  std::vector<Component*>& list = List(kind);
  size_t kept = 0;
  for (Component* component : list) {
    if (!component) continue;
    component->mListed[size_t(kind)] = uint32_t(kept);
    list[kept++] = component;
  }
  list.resize(kept);
}

void LoopLists::VisitFirstFrames() {
  std::vector<Component*>& list = List(LoopCall::FirstFrame);
  for (size_t i = 0; i < list.size(); ++i) {
    Component* component = list[i];
    if (!component) continue;
    component->mHadFirstFrame = true;
    component->mListed[size_t(LoopCall::FirstFrame)] = Component::kNotListed;
    Guarded([&] { component->OnFirstFrame(); });
  }
  list.clear();
}

}  // namespace engine
