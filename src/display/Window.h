#pragma once

#include "engine/assets/Picture.h"

struct SDL_Window;
union SDL_Event;

namespace display {

// The phone's screen in a window of the desktop. The left mouse button is a finger.
class HIDDEN Window {
 public:
  static bool HasDisplay();

  Window();  // raises an Error when it can't be opened
  Window(const Window&) = delete;
  ~Window();

  // Between two frames: shows the screen's pixels, and reports what the user did to the engine.
  void Update();

 private:
  void Show();
  void Report(const SDL_Event& event);
  void TakeClipboard();
  engine::Vector2 OnScreen(int x, int y) const;

  SDL_Window* mWindow = nullptr;
  engine::Picture mPicture;  // the screen's
  std::string mClipboard;    // the desktop's, as far as it is known
};

}  // namespace display
