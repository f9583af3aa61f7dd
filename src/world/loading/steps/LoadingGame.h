#pragma once

#include "engine/core/Value.h"
#include "world/loading/steps/ILoadingBase.h"

namespace game {

// Loads the extend tier of tables and what a game scene wants preloaded.
class LoadingGame : public ILoadingBase {
 public:
  void Init() override;
  void OnUpdate() override;
  void Destroy() override;
  void OnLoadingGameComplete(const ValueList& args);

 private:
  OPEN_TO_SCRIPTS;

  bool mResReady = false;
  float mTotalTime = 1;   // the step works for at least so many seconds
  float mTotalIndex = 0;  // and has for so many
};

}  // namespace game
