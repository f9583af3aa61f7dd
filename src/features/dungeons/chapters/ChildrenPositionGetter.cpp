/*
 * Finds the parts of a chapter's map by names made from a number, such as "num3" or "Bg/link3", so
 * the names in the map must keep to that pattern. The "new" flag is only borrowed: SetNewLevel
 * hangs it under an anchor and notes its former parent, and OnDestroyed uses both notes to return
 * it.
 */
#include "features/dungeons/chapters/ChildrenPositionGetter.h"

#include "app/tools/GameTools.h"
#include "engine/scene/Transform.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/RawImage.h"
#include "engine/ui/graphics/Text.h"
#include "ui/panels/Widgets.h"

namespace game {

Vector2 ChildrenPositionGetter::GetPositionByName(const std::string& name) const {
  PATCHABLE(this, name);
  Ref<RectTransform> child = Widgets::At<RectTransform>(&GetTransform(), name);
  // A missing child gives (0, 0), which a caller can't tell from a child anchored there.
  return child ? child->AnchoredPosition() : Vector2(0);
}

std::optional<std::vector<RawImage*>> ChildrenPositionGetter::GetMapCellState(int index) const {
  PATCHABLE(this, index);
  return Widgets::AllAt<RawImage>(&GetTransform(), fmt::format("Bg/map{}", index));
}

RawImage* ChildrenPositionGetter::GetMapLinkObj(int index) const {
  PATCHABLE(this, index);
  return Widgets::At<RawImage>(&GetTransform(), fmt::format("Bg/link{}", index)).Get();
}

void ChildrenPositionGetter::SetTitle(int index, const std::string& numTitle, const std::string& title) {
  PATCHABLE(this, index, numTitle, title);
  Ref<Text> number = Widgets::At<Text>(&GetTransform(), fmt::format("num{}", index));
  if (!number) return;
  number->SetContent(numTitle);
  if (Ref<Text> name = Widgets::At<Text>(&GetTransform(), fmt::format("name{}", index)))
    name->SetContent(title);
}

void ChildrenPositionGetter::SetNewLevel(Transform& newFlag, int idx) {
  PATCHABLE(this, newFlag, idx);
  std::string name = fmt::format("new{}", idx);
  Ref<RectTransform> anchor = Widgets::At<RectTransform>(&GetTransform(), name);
  // Without an anchor the flag would leave the canvas for good.
  if (!newFlag.Parent() || !anchor) return;
  // The parent must be noted before SetParent changes it. try_emplace keeps the first note: on a
  // second call for the same level the flag's parent is already the anchor, and storing that would
  // lose the real owner.
  owner.try_emplace(name, newFlag.Parent());
  newFlags.try_emplace(name, anchor.Get());
  newFlag.SetParent(anchor.Get());
  GameTools::ResetTransform(&newFlag);
}

void ChildrenPositionGetter::OnDestroyed() {
  PATCHABLE(this);
  const auto parents = owner, anchors = newFlags;  // a script may change them meanwhile
  for (const auto& [name, parent] : parents) {
    auto anchor = anchors.find(name);
    // Nothing can be returned when the old parent or the anchor is gone, or the anchor is empty.
    if (!parent || anchor == anchors.end() || !anchor->second || anchor->second->ChildCount() == 0) continue;
    // The flag is taken to be the anchor's first child.
    Transform& flag = anchor->second->Child(0);
    flag.SetParent(parent.Get());
    GameTools::ResetTransform(&flag);
  }
  owner.clear();
  newFlags.clear();
}

}  // namespace game
