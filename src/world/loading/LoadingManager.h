#pragma once

#include <string>

#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"
#include "world/loading/steps/ILoadingBase.h"

namespace engine {
class Sprite;
}  // namespace engine

namespace game {

// Switches levels behind the loading screen: it tears the old one down, waits in the scene "Empty" until a
// loading step is complete, loads the new one, and has it set up in the next frame. docs/world.md has the
// whole way.
class LoadingManager : public Component {
 public:
  static inline Ref<LoadingManager> Instance;

  std::string LastUpdateLoadingIma;  // a built-in picture that the update screen hands over
  bool FirstLoadingStyle =
      false;                 // the update screen's look is still shown, so the first load opens no panel
  bool DisposingAB = false;  // holds back a level whose step is complete
  float Progress = 0;        // of the loading bar, to 1
  std::string LastSceneName;

  // From LoadLevel until the new scene is set up.
  READABLE bool IsLoading() const;
  void SetIsLoading(bool value);
  // From LoadLevel until the step is complete.
  READABLE bool IsLoadingLevel() const;
  void SetIsLoadingLevel(bool value);
  // Empty until the first step is complete.
  READABLE std::string CurrentSceneName() const;
  void SetCurrentSceneName(const std::string& value);
  // Becomes that of the high-quality variant when the scene itself is asked for.
  READABLE std::string NextSceneName() const;
  void SetNextSceneName(const std::string& value);
  bool IsNewBattleScene() const;

  // A load that is under way is given up. A name of no known kind is refused.
  void LoadLevel(const std::string& nextName);
  HIDDEN void GiveUp();
  void OnUpdate();
  void CheckAsyncOperation();  // sets up the scene that has just been loaded
  void LoadSceneComplete();
  Nullable<std::string> GetHighSceneName(const std::string& sceneName) const;
  Own<Sprite> GetLastUpdateLoadingIma();  // once

  void OnCreated() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void LeaveLevel();
  HIDDEN void ReleaseShared();
  HIDDEN void EndStep();
  HIDDEN void RequestScene();

  Own<ILoadingBase> mLoadBase;
  bool mLoading = false;              // until the scene itself is loaded
  bool mCheckAsyncOperation = false;  // its set-up is due
  bool mIsLoading = false;
  bool mIsLoadingLevel = false;
  std::string mCurrentSceneName;
  std::string mNextSceneName;
};

}  // namespace game
