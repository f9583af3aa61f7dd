/*
 * Switches the objects of ShowList on and off by a piece of their name, as the clip events ask.
 * Disabling goes through the same search and can only show objects. The remaining events are
 * accepted without any effect of their own.
 */
#include "camera/story/components/CGEventRecieverComponent.h"

#include "engine/scene/SceneObject.h"

namespace game {

// The list is a copy, so code that runs on SetActive may change ShowList during the loop. The
// match is by part and by case: "arm" finds "forearm" but not "Arm".
static void ShowNamed(std::vector<Ref<SceneObject>> objects, std::string_view name, bool shown) {
  for (const Ref<SceneObject>& object : objects)
    if (object && object->Name().find(name) != name.npos) object->SetActive(shown);
}

void CGEventRecieverComponent::OnShowGoEvent(const std::string& name) {
  PATCHABLE(this, name);
  ShowNamed(ShowList, name, true);
}

void CGEventRecieverComponent::OnHideGoEvent(const std::string& name) {
  PATCHABLE(this, name);
  ShowNamed(ShowList, name, false);
}

void CGEventRecieverComponent::OnDisabled() {
  PATCHABLE(this);
  ShowNamed(ShowList, "", true);
}

#define IGNORED(name)                     \
  void CGEventRecieverComponent::name() { \
    PATCHABLE(this);                      \
  }
#define IGNORED_WITH(name, type)                       \
  void CGEventRecieverComponent::name(type argument) { \
    PATCHABLE(this, argument);                         \
  }
#include "camera/story/components/CGEventRecieverComponent.def"

}  // namespace game
