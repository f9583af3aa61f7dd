/*
 * Looks up two figures by name, takes a bone from each, and gives the bones to the line as its two
 * ends. The search repeats on each frame until a bone is found, as the figures may appear later
 * than the line. Meanwhile a timer started on the first frame destroys the whole object after
 * DestroyTime.
 */
#include "camera/story/components/CGDanymicLine.h"

#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"
#include "render/motion/VXRUVLine.h"

namespace game {

// A copy of a template has the template's own name, unless somebody has marked it.
static Transform* FindLineEnd(std::string_view figure, const std::string& bone) {
  // With "66042002(Clone)" the second search is for "66042002". A name without the suffix is
  // searched for unchanged.
  SceneObject* found = SceneObject::Find(figure);
  if (!found) found = SceneObject::Find(figure.substr(0, figure.rfind("(Clone)")));
  return found ? found->GetTransform().FindChild(bone) : nullptr;
}

void CGDanymicLine::OnFirstFrame() {
  PATCHABLE(this);
  line = GetSceneObject().Get<VXRUVDynamicLine>();
  Routines::Start(*this, EndInTime(), Routines::Lasts::WhileHidden);
}

Routine CGDanymicLine::EndInTime() {
  co_await Seconds(DestroyTime);
  GetSceneObject().Destroy();
}

void CGDanymicLine::OnFrame() {
  PATCHABLE(this);
  if (!CGGOStartTrans) CGGOStartTrans = FindLineEnd(CGGOStartName, CGGOStartTransName);
  if (!CGGOEndTrans) CGGOEndTrans = FindLineEnd(CGGOEndName, CGGOEndTransName);
  if (!line || !CGGOStartTrans || !CGGOEndTrans) return;
  // An end that the line already has is kept.
  if (!line->start) line->start = CGGOStartTrans;
  if (!line->end) line->end = CGGOEndTrans;
}

}  // namespace game
