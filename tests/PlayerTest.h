#pragma once

#include <functional>

#include "EngineTest.h"

// A test that waits, looks and taps as a player does.
class PlayerTest : public EngineTest {
 protected:
  // Frames until the condition holds; false when it doesn't for a minute of the game's time, which passes as
  // fast as it can.
  bool PlayUntil(const std::function<bool()>& condition);
  void Play(double seconds);

  // A panel's widget as "LoginPanel/Window/Login", or one of the update screen as "CC/NetError/OK". Null
  // unless it is shown.
  static engine::SceneObject* Widget(const std::string& path);
  bool Await(const std::string& path);        // until it is shown
  void TapWhenFree(const std::string& path);  // once nothing covers it
  static std::string TextAt(const std::string& path);
  bool IsTold(const std::string& start);  // by a tip, also when another has come on top of it

  // What was logged as an error, without the ordinary steps that the client tells there.
  std::vector<std::string> Errors() const;

  // An eighth of a second, before which a test's servers have answered.
  virtual void LetTimePass() { Frames(4); }

 private:
  static constexpr double kPatience = 60;
};
