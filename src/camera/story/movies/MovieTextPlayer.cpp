/*
 * Walks through the caption lines of one movie in order. PlayMovieText notes the start time and
 * takes the first line; OnFrame shows and clears the current line and moves to the next. Running
 * out of lines sets forceStop, which keeps OnFrame idle until another movie's captions begin.
 */
#include "camera/story/movies/MovieTextPlayer.h"

#include "camera/story/CaptionsData.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/graphics/Text.h"

namespace game {

void MovieTextPlayer::OnCreated() {
  PATCHABLE(this);
  mShowText = GetSceneObject().Get<Text>();
}

void MovieTextPlayer::OnDestroyed() {
  PATCHABLE(this);
  mShowText = nullptr;
  cItem = nullptr;
  currentTimeline = nullptr;
  bRunning = false;
}

void MovieTextPlayer::PlayMovieText(int movieID) {
  PATCHABLE(this, movieID);
  cItem = Own<CaptionItem>(CaptionsData::GetTimelineItem(movieID));
  mdurationTime = float(Time::Game());
  forceStop = !cItem || cItem->timeLines.empty();
  if (forceStop) return;
  timelineCount = int(cItem->timeLines.size());
  timelineIndex = 0;  // one before it may have been cut short
  bInText = false;
  if (mShowText) mShowText->SetContent("");
  TakeLine();
  bRunning = true;
}

void MovieTextPlayer::TakeLine() {
  bool exists = cItem && cItem->timeLines.IsThere() && timelineIndex < timelineCount;
  currentTimeline = exists ? cItem->timeLines.at(timelineIndex) : nullptr;
}

void MovieTextPlayer::OnFrame() {
  PATCHABLE(this);
  if (forceStop || !bRunning) return;
  if (!currentTimeline) {
    forceStop = true;
    bRunning = false;
    return;
  }
  if (!mShowText) return;
  // Lines are timed in milliseconds and game time in seconds. A line with startTime 2000 and
  // duration 1500 appears at 2 s and is cleared once 3.5 s have passed. At most one line is
  // finished per frame. bInText lets the text be set once per line and not on each frame.
  float elapsed = (float(Time::Game()) - mdurationTime) * 1000;
  float end = currentTimeline->startTime + currentTimeline->duration;
  if (elapsed > end) {
    bInText = false;
    mShowText->SetContent("");
    ++timelineIndex;
    TakeLine();
    if (!currentTimeline) timelineIndex = 0;
  } else if (elapsed < end && elapsed >= currentTimeline->startTime && !std::exchange(bInText, true)) {
    mShowText->SetContent(CaptionsData::GetItemText(currentTimeline->showText).value_or(""));
  }
}

void MovieTextPlayer::SetPause(bool val) {
  PATCHABLE(this, val);
  // Only a running player can pause and only a halted one can resume, so a repeated call does not
  // overwrite mPauseTime or shift the start twice.
  if (val != bRunning) return;
  bRunning = !val;
  if (val) {
    mPauseTime = float(Time::Game());
  } else {
    // Moves the start by the length of the pause. Begun at 10, paused at 14 and resumed at 20, it
    // becomes 16, so 4 s have elapsed, just as at the pause.
    mdurationTime += float(Time::Game()) - mPauseTime;
  }
}

}  // namespace game
