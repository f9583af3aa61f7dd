#pragma once

#include "engine/scene/Component.h"

namespace game {

// Switches levels behind a loading screen.
class LoadingManager : public Component {
 public:
  static inline Ref<LoadingManager> Instance;

  void OnCreated() override;

  bool FirstLoadingStyle =
      false;  // the update screen's look is still shown, so the first load opens no panel

  float Progress = 0;  // of the loading bar, to 1

  READABLE bool IsLoading() const;
  void SetIsLoading(bool value);
  READABLE bool IsLoadingLevel() const;
  READABLE std::string CurrentSceneName() const;
  READABLE std::string NextSceneName() const;
  void LoadLevel(const std::string& nextName);
  void OnUpdate();

  bool IsNewBattleScene() const;

 private:
  OPEN_TO_SCRIPTS;

  bool mIsLoading = false;
};

}  // namespace game
