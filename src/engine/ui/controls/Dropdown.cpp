/*
 * Holds the index of the chosen option and shows the options as copies of one row. Open fills
 * mRows, which is also what marks the list as open. A click on a copy closes the list before
 * setting the value, so listeners of onValueChanged meet a closed dropdown.
 */
#include "engine/ui/controls/Dropdown.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/Button.h"
#include "engine/ui/graphics/Text.h"

namespace engine {

void Dropdown::SetValue(int value) {
  // Of three options, 7 chooses index 2; without options the value is 0.
  value = std::clamp(value, 0, std::max(int(options.size()) - 1, 0));
  bool changed = std::exchange(mValue, value) != value;
  RefreshCaption();
  if (changed) onValueChanged(value);
}

void Dropdown::Open() {
  if (IsOpen() || !row || !row->Parent() || options.empty()) return;
  row->Parent()->GetSceneObject().SetActive(true);
  for (int i = 0; i < int(options.size()); ++i) {
    SceneObject& copy = SceneObject::Copy(row->GetSceneObject(), row->Parent());
    mRows.push_back(&copy);
    copy.SetName(options[i]);
    copy.SetActive(true);
    // Stacks the copies downwards: with rows 40 high, the third lies 80 below the template.
    copy.Get<RectTransform>()->SetAnchoredPosition(row->AnchoredPosition() -
                                                   Vector2(0, float(i) * row->Size().y));
    if (Text* text = copy.GetInChildren<Text>()) text->SetContent(options[i]);
    copy.GetOrAdd<Button>().onClick = {this, [this, i] {
                                         Close();
                                         SetValue(i);
                                       }};
  }
}

void Dropdown::Close() {
  if (!IsOpen()) return;
  // Emptied before the copies are destroyed, so IsOpen is already false by then.
  for (const Ref<SceneObject>& copy : std::exchange(mRows, {}))
    if (copy) copy->Destroy();
  if (row && row->Parent()) row->Parent()->GetSceneObject().SetActive(false);
}

void Dropdown::RefreshCaption() {
  // The options may have become fewer since the value was set; the caption is then empty.
  if (caption) caption->SetContent(size_t(mValue) < options.size() ? options[mValue] : "");
}

void Dropdown::OnPointerClick(PointerEvent&) {
  if (IsInteractable()) IsOpen() ? Close() : Open();
}

void Dropdown::OnCopied(const Component& original) {
  mValue = static_cast<const Dropdown&>(original).mValue;
}

}  // namespace engine
