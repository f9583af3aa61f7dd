/*
 * Declares the cell that shows one level of a chapter on the map and keeps that level's entry, its
 * effect and its breathing picture between refills.
 */
#pragma once

#include "features/dungeons/chapters/ChapterRows.h"
#include "resources/LoadRequest.h"
#include "ui/lists/cells/CSCellRenderer.h"
#include "ui/panels/Widgets.h"

namespace engine {
class Image;
class RawImage;
class RectTransform;
class SceneObject;
class Text;
class Transform;
}  // namespace engine

namespace game {

class SimpleCellRenderer;

// A level on a chapter's map.
class CopyStarCellRenderer : public CSCellRenderer {
 public:
  void InitComponents() override;
  void Release() override;

  READABLE Own<CopyData> Data() const;
  // Ignores null; otherwise the entry is kept, shared with the caller, and drives all the other
  // setters.
  void SetData(const Own<CopyData>& value);
  void setNewFlag(bool isNew);
  // Works on the map's own pictures for the index, not on widgets of this cell.
  void SetButtonState(int index, bool val);
  void setStarIcon(int newIndex, int count);
  void OnClickCopy(SceneObject* go);
  void ReAssignItems(SceneObject& prefab, Transform& parent, std::vector<Ref<SimpleCellRenderer>>& list,
                     int useCount, const Value& type, bool isUI);

 private:
  OPEN_TO_SCRIPTS;

  void OnEffectLoaded(const Own<Object>& o, const Value& obj);
  void FollowFlag();
  void BreatheIn();
  void BreatheOut();
  // Must run before a refill starts a new breath, or two would pull at one picture.
  void StopBreathing();

  Ref<Image> WIDGET(mstar1Ima, "star1/getIma");
  Ref<Image> WIDGET(mstar2Ima, "star2/getIma");
  Ref<Image> WIDGET(mstar3Ima, "star3/getIma");
  Ref<Text> WIDGET(mOpenTex, "Open");
  Ref<Text> WIDGET(mNoOpenTex, "NoOpen");
  Ref<Image> WIDGET(mNewIma, "New", Widgets::kOptional);
  Ref<RectTransform> WIDGET(mAnchored, "anchored");
  // Empty until the first new flag has loaded its effect.
  Ref<SceneObject> hardEff;
  Ref<RawImage> linkObj;
  Own<CopyData> mData;
  // Empty while nothing breathes, which is also the sign for the tween callbacks to stop.
  Ref<RawImage> mBreathing;
  HIDDEN LoadRequest mEffectLoad;
};

}  // namespace game
