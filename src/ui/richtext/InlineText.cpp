/*
 * Turns a tagged text into layout markup and keeps the manager above it informed of its pictures.
 * A build in the base class calls WriteOutput, which writes known pictures as quads and links as
 * their visible text, and records the vertices where they start. Once the layout has placed the
 * pictures, OnPicturesPlaced joins the manager, which draws them. Enabling, disabling and moving
 * are passed on to the manager too.
 */
#include "ui/richtext/InlineText.h"

#include "config/texts/TextData.h"
#include "engine/core/text/FillPattern.h"
#include "engine/core/text/Text.h"
#include "engine/scene/SceneObject.h"
#include "ui/lists/slots/CustomGridItem.h"
#include "ui/richtext/InlineManager.h"
#include "ui/richtext/InlineTag.h"
#include "units/shared/Surroundings.h"

namespace game {

void InlineText::OnFirstFrame() {
  mGridItem = GetSceneObject().GetInParents<CustomGridItem>();
  InlineTextBase::OnFirstFrame();
}

void InlineText::OnEnabled() {
  // It may have been moved while disabled, so the links' boxes have to be placed again.
  mPosDirty = true;
  InlineTextBase::OnEnabled();
  if (InlineManager* manager = GetInlineManager()) manager->Join(*this);
}

void InlineText::OnDisabled() {
  InlineTextBase::OnDisabled();
  if (InlineManager* manager = GetInlineManager()) manager->Leave(*this);
}

void InlineText::OnFrame() {
  constexpr int kFramesBetweenLooks = 10;
  if (mGridItem && !mGridItem->IsActive()) return;
  if (EveryFrames(kFramesBetweenLooks)) FollowPlace();
}

// The manager watches a text that has pictures.
void InlineText::OnMoved() {
  if (InlineManager* manager = _DrawSpriteInfo.empty() ? nullptr : GetInlineManager()) manager->UpdateLater();
}

void InlineText::ShowGameObi() {
  if (InlineManager* manager = GetInlineManager()) manager->AddTextInfo(*this);
}

void InlineText::DisableObj() {
  _DrawSpriteInfo.clear();
  if (InlineManager* manager = GetInlineManager()) manager->RemoveTextInfo(*this);
}

void InlineText::OnPicturesPlaced() {
  if (InlineManager* manager = GetInlineManager()) manager->Join(*this);
}

std::string InlineText::PictureName() const {
  return TextData::GetText("LT_009");
}

void InlineText::WriteOutput() {
  InlineTag::Rewrite(Content(), _OutputText, [&](const InlineTag& tag) {
    // A link's tag is consumed even when the manager has no format for it, whereas an unknown
    // picture returns false and stays as written.
    if (!tag.IsLink()) return WritePicture(tag.number, tag.GroupTag());
    WriteLink(tag);
    return true;
  });
}

void InlineText::WriteLink(const InlineTag& tag) {
  InlineTag::Link parts = tag.AsLink();
  // "[-1#Ann_3_77]" gives the content "Ann", the type "3" and the parameter "77"; "[-1#Ann]" gets
  // the type "0".
  std::string content(parts.content), type(parts.type.empty() ? "0" : parts.type);
  ReplaceAll(content, "  ", "_");  // which is how an underscore travels
  int start = NextVertex();
  InlineManager* manager = GetInlineManager();
  if (HrefInfor* format = manager ? manager->GetHerfInfoByTag(tag.number, type) : nullptr) {
    std::string visible =
        FillPattern(format->color.empty() ? format->formal : Colored(*format), ValueList{content});
    // The filled format may hold picture tags itself, so it is rewritten once more, and the link's
    // range covers those quads as well.
    InlineTag::Rewrite(visible, _OutputText, [&](const InlineTag& inner) {
      return WritePicture(inner.number, std::string(inner.body));
    });
  } else {
    _OutputText += content;
  }
  AddHrefInfo(start, NextVertex(), type, content, std::string(parts.param));
}

bool InlineText::WritePicture(int atlas, const std::string& tag) {
  InlineManager* manager = GetInlineManager();
  SpriteInforGroup* group = manager ? manager->FindGroup(atlas, tag) : nullptr;
  if (!group) return false;
  // The key must be taken before the quad is appended, since PlacePictures reads the picture's
  // four corners from that vertex on.
  _SpriteInfo.emplace(NextVertex(), SpriteTagInfo{._ID = atlas,
                                                  ._Tag = tag,
                                                  ._Size = group->size * Vector2(group->width, group->height),
                                                  ._UV = group->listSpriteInfor.at(0)->uv,
                                                  ._Offect = {group->offect, 0}});
  _OutputText += QuadOf(*group);
  return true;
}

}  // namespace game
