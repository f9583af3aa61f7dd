#pragma once

#include <array>

#include "app/events/Callbacks.h"

namespace engine {
class Text;
}  // namespace engine

namespace game {

// Rolls a number into a text from its last digit on; each digit goes once around before it stops. Its owner
// updates it each frame.
class ShowNumberAnimation : public Object {
 public:
  using OnShowComplete = Callback;

  OnShowComplete onShowComplete;

  void SetNumber(Text& txt, int num);  // one below 1 is shown at once, and nobody is told
  void Play();
  void Stop();  // shows the whole number
  void Reset();
  READABLE bool IsPlaying() const;
  void Update();
  void UpdateNumber();
  void int2Bits(int num);

 private:
  OPEN_TO_SCRIPTS;

  Ref<Text> mTxt;
  std::array<int, 15> mBits{};  // the last digit first
  int mValideBit = 0;           // how many there are
  bool mStart = false;
  int mBitIndex = 0;  // the place that rolls
  int mAdder = 0;     // the digit that it shows
  int mCounter = 0;   // how often that was the right one
  int mOriginal = 0;
  std::string mSB;
};

}  // namespace game
