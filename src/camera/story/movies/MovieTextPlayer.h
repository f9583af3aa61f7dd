#pragma once

#include "camera/story/CaptionRows.h"
#include "engine/scene/Component.h"

namespace engine {
class Text;
}  // namespace engine

namespace game {

// Shows a movie's captions in the text on its object, by game time.
class MovieTextPlayer : public Component {
 public:
  Own<CaptionItem> cItem;
  float mdurationTime = 0;  // when the movie would have begun without its pauses
  bool bRunning = false;
  float mPauseTime = 0;
  Own<TimelineList> currentTimeline;  // shown, or the next to be
  int timelineIndex = 0, timelineCount = 0;
  bool forceStop = false;
  Ref<Text> mShowText;
  bool bInText = false;

  void PlayMovieText(int movieID);
  void SetPause(bool val);

  void OnCreated() override;
  void OnFrame() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void TakeLine();
};

}  // namespace game
