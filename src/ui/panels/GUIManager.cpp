#include "ui/panels/GUIManager.h"

#include "engine/core/NotBuiltYet.h"

namespace game {

void GUIManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

Ref<engine::Transform> GUIManager::Parent() const {
  NOT_BUILT_YET();
}

void GUIManager::SetParent(const Ref<engine::Transform>&) {
  NOT_BUILT_YET();
}

const std::vector<Ref<IView>>& GUIManager::ShowingView() const {
  PATCHABLE(this);
  return mShowingView;
}

void GUIManager::OnUpdate() {
  NOT_BUILT_YET();
}

void GUIManager::CreateView(const std::string&, bool) {
  NOT_BUILT_YET();
}

void GUIManager::CreateView(uint16_t, bool) {
  NOT_BUILT_YET();
}

bool GUIManager::HasView(const std::string&) const {
  NOT_BUILT_YET();
}

bool GUIManager::HasView(uint16_t) const {
  NOT_BUILT_YET();
}

IView* GUIManager::GetView(const std::string&) const {
  NOT_BUILT_YET();
}

IView* GUIManager::GetView(uint16_t) const {
  NOT_BUILT_YET();
}

void GUIManager::ShowViewPosition(const std::string&, bool) {
  NOT_BUILT_YET();
}

void GUIManager::ShowViewPosition(uint16_t, bool) {
  NOT_BUILT_YET();
}

void GUIManager::HideView(const std::string&) {
  NOT_BUILT_YET();
}

void GUIManager::HideView(uint16_t) {
  NOT_BUILT_YET();
}

void GUIManager::DestroyView(const std::string&) {
  NOT_BUILT_YET();
}

void GUIManager::DestroyView(uint16_t) {
  NOT_BUILT_YET();
}

void GUIManager::DestroyAllView() {
  NOT_BUILT_YET();
}

void GUIManager::DestroyAllOpenView() {
  NOT_BUILT_YET();
}

void GUIManager::ClearDelayShowViews() {
  NOT_BUILT_YET();
}

}  // namespace game
