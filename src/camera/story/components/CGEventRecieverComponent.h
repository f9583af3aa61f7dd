#pragma once

#include "engine/scene/Component.h"

namespace game {

// Takes the clip events of a role's model in a cutscene.
class CGEventRecieverComponent : public Component {
 public:
  std::vector<Ref<SceneObject>> ShowList;

  // Each of ShowList whose name contains the text.
  void OnShowGoEvent(const std::string& name);
  void OnHideGoEvent(const std::string& name);
  void OnDisabled() override;

#define IGNORED(name) void name();
#define IGNORED_WITH(name, type) void name(type argument);
#include "camera/story/components/CGEventRecieverComponent.def"
};

}  // namespace game
