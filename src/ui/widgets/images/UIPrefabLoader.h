#pragma once

#include "engine/core/Value.h"
#include "engine/scene/Component.h"

namespace game {

// Puts a copy of a template below its object, in the variant for the player's language.
class UNPATCHABLE UIPrefabLoader : public Component {
 public:
  enum class ExecuteStep { None, Created, FirstFrame };

  ExecuteStep mStep = ExecuteStep::None;
  std::string mPrefabPath;  // within the language's folder
  Ref<Transform> mInst;

  void OnCreated() override;
  void OnFirstFrame() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  void Load();
  void Place(const Own<Object>& o, const Value& obj);
};

}  // namespace game
