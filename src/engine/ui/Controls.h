#pragma once

#include <string>
#include <vector>

#include "engine/core/Delegate.h"
#include "engine/core/Math.h"
#include "engine/scene/Component.h"
#include "engine/ui/Pointer.h"

namespace engine {

// The plain controls of the UI. A disabled one keeps its look and takes no input.

class Button : public Component, public PointerHandler {
 public:
  Delegate<void()> onClick;
  HIDDEN bool OnPointerClick(PointerEvent& event) override;
};

class Toggle : public Component, public PointerHandler {
 public:
  Delegate<void(bool)> onValueChanged;
  READABLE bool IsOn() const { return mIsOn; }
  void SetIsOn(bool on);
  HIDDEN bool OnPointerClick(PointerEvent& event) override;

 private:
  bool mIsOn = false;
};

class Slider : public Component {
 public:
  float minimum = 0;
  float maximum = 1;
  Delegate<void(float)> onValueChanged;
  READABLE float Value() const { return mValue; }
  void SetValue(float value);  // kept between minimum and maximum

 private:
  float mValue = 0;
};

class ScrollRect : public Component {
 public:
  Delegate<void(Vector2)> onValueChanged;
  READABLE Vector2 ScrollPosition() const { return mPosition; }  // shares of the way, from the lower left
  void SetScrollPosition(const Vector2& position);

 private:
  Vector2 mPosition{0, 1};
};

class Dropdown : public Component {
 public:
  std::vector<std::string> options;
  Delegate<void(int)> onValueChanged;
  READABLE int Value() const { return mValue; }  // the chosen option's index
  void SetValue(int value);

 private:
  int mValue = 0;
};

// Fades a tree of UI objects and turns its input on and off.
class CanvasGroup : public Component {
 public:
  float alpha = 1;
  bool interactable = true;
  bool takesPointer = true;
};

}  // namespace engine
