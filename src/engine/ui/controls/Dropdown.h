#pragma once

#include <string>
#include <vector>

#include "engine/core/Delegate.h"
#include "engine/ui/controls/Selectable.h"

namespace engine {

class Text;

// Shows the chosen one of its options; a click opens the list of them all, and another closes it.
class Dropdown : public Selectable, public ClickHandler {
 public:
  std::vector<std::string> options;
  Ref<Text> caption;
  // An inactive row with a text, copied for each option. Its parent is the list, active while it is open.
  Ref<RectTransform> row;
  Delegate<void(int)> onValueChanged;

  READABLE int Value() const { return mValue; }  // the chosen option's index
  void SetValue(int value);
  READABLE bool IsOpen() const { return !mRows.empty(); }
  void Open();
  void Close();
  void RefreshCaption();  // after the options have changed

  HIDDEN void OnPointerClick(PointerEvent& event) override;
  HIDDEN void OnCopied(const Component& original) override;
  HIDDEN void OnEnabled() override { RefreshCaption(); }
  HIDDEN void OnDisabled() override { Close(); }

 private:
  int mValue = 0;
  std::vector<Ref<SceneObject>> mRows;
};

}  // namespace engine
