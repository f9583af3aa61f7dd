#pragma once

#include "engine/scene/Component.h"

namespace engine {
class Cutscene;
}  // namespace engine

namespace game {

class RoleObject;

// Plays a cutscene at once, with the own role's model in its group "Role". The story player knows nothing of
// it.
class CutsceneManager : public Component {
 public:
  static inline Ref<CutsceneManager> Instance;

  Ref<SceneObject> cube2;  // the scripts' own
  Ref<Cutscene> mCutscene;
  Ref<RoleObject> mRoleObject;

  void OnCreated() override;
  void Play(const std::string& path);

 private:
  OPEN_TO_SCRIPTS;

  void OnLoaded(const Own<Object>& o, const Value& obj);
};

}  // namespace game
