/*
 * Fetches effects from UIEffectPool and prepares them for use. The shorter GetUIEffect overloads
 * fill in defaults and lead to two full ones, for callbacks with and without an extra value. Those
 * hand the pool an EffectRequest, which places the effect, restarts it, sorts it and finally runs
 * the caller's callback. DestoryEffect gives an effect back to the pool.
 */
#include "ui/widgets/effects/UIEffectManager.h"

#include "app/log/LogManager.h"
#include "app/tools/GameTools.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/graphics/Image.h"
#include "ui/widgets/effects/UIDepthWithMask.h"
#include "ui/widgets/effects/UIEffectPool.h"

namespace game {

namespace {

// Mode 1 both resets and resumes the effect, 2 only resets it and 3 only resumes it. Any other
// number does neither.
enum RestartMode { kRestartAll = 1, kResetAnimations = 2, kResume = 3 };
// One above the canvas: with the canvas at 10, the effect is sorted at 11.
constexpr int kJustOverPanel = 1;

// Holds copies of what the call was given, since an effect may arrive after the call has returned.
// The order of the fields matters, as the requests are filled by position.
struct EffectRequest {
  std::string name;
  GameObjectDelegate cb;
  Ref<Transform> parent;
  Ref<Image> gra;
  int renderQoffect, retEnum;
  bool isMask, isOnlyOnce;
  // Computed when the request is built, and copied along with it. It tells a parent that has gone
  // since from one that was never given.
  bool hadParent = bool(parent);

  void operator()(SceneObject* effect) const {
    // The caller's callback doesn't run in this case, nor when the effect is given back below.
    if (!effect) return LogManager::LogError("GetUIEffect Get Effect Name Is Null", name);
    // Its panel has closed during the load: it would play on the screen's middle for ever.
    if (hadParent && !parent) return UIEffectManager::DestoryEffect(effect);
    // Comes before Sort, whose Init searches upwards from the effect and so needs the parent in
    // place.
    Place(effect->GetTransform());
    if (retEnum == kRestartAll || retEnum == kResetAnimations) GameTools::ResetNcEffect(effect, false);
    if (retEnum == kRestartAll || retEnum == kResume) GameTools::ResumeEffect(effect->GetTransform());
    Sort(*effect);
    // Comes last, so the callback gets an effect that is already placed and can still change it.
    cb(effect);
  }

  void Place(Transform& effect) const {
    if (parent) {
      effect.SetParent(parent.Get());
    } else {
      // A missing parent is only logged; the effect is still prepared and passed on.
      LogManager::LogError("GetUIEffect name = ", name);
    }
    // Local values are relative to the parent, so they are set after it. They also undo what an
    // earlier use has left.
    effect.SetLocalScale(Vector3(1));
    effect.SetLocalPosition(Vector3(0));
  }

  void Sort(SceneObject& effect) const {
    UIDepthBaseOn* depth = isMask ? effect.Get<UIDepthWithMask>() : effect.Get<UIDepthBaseOn>();
    if (depth) {
      // A reused effect may still have the component, with the renderers and canvas of its last
      // use.
      depth->ReSet();
    } else {
      depth = isMask ? &effect.Add<UIDepthWithMask>() : &effect.Add<UIDepthBaseOn>();
    }
    if (gra) {
      depth->Target = gra;
      // Set here because Init looks for a canvas only when it has no Target.
      depth->Panel = gra->GetCanvas();
    }
    depth->Init();
    // Init merely marks the first order as due, so these two settings still count when the next
    // frame gives it.
    depth->runOnlyOnce = isOnlyOnce;
    depth->rendererQOffset = renderQoffect;
  }
};

}  // namespace

void UIEffectManager::GetUIEffect(const std::string& name, const GameObjectDelegate& cb, Transform* parent,
                                  bool isMask, bool async) {
  PATCHABLE(name, cb, parent, isMask, async);
  GetUIEffect(name, cb, parent, nullptr, kJustOverPanel, kRestartAll, isMask, false, async);
}

void UIEffectManager::GetUIEffect(const std::string& name, const GameObjectDelegate& cb, Transform* parent,
                                  bool isMask, bool isOnlyOnce, bool async) {
  PATCHABLE(name, cb, parent, isMask, isOnlyOnce, async);
  GetUIEffect(name, cb, parent, nullptr, kJustOverPanel, kRestartAll, isMask, isOnlyOnce, async);
}

// With gra, the effect follows the canvas of that image instead of one found above its parent.
void UIEffectManager::GetUIEffect(const std::string& name, const GameObjectDelegate& cb, Transform* parent,
                                  Image* gra, int renderQoffect, bool isMask, bool async) {
  PATCHABLE(name, cb, parent, gra, renderQoffect, isMask, async);
  GetUIEffect(name, cb, parent, gra, renderQoffect, kRestartAll, isMask, false, async);
}

void UIEffectManager::GetUIEffect(const std::string& name, const GameObjectDelegate& cb, Transform* parent,
                                  Image* gra, int renderQoffect, int retEnum, bool isMask, bool isOnlyOnce,
                                  bool async) {
  PATCHABLE(name, cb, parent, gra, renderQoffect, retEnum, isMask, isOnlyOnce, async);
  UIEffectPool::Instance().GetPool(
      name, async, EffectRequest{name, cb, parent, gra, renderQoffect, retEnum, isMask, isOnlyOnce});
}

void UIEffectManager::GetUIEffect(const std::string& name, const GetUIEffectDelegate& cb, Transform* parent,
                                  bool isMask, const Value& obj, bool async) {
  PATCHABLE(name, cb, parent, isMask, obj, async);
  GetUIEffect(name, cb, parent, nullptr, kJustOverPanel, kRestartAll, isMask, false, obj, async);
}

void UIEffectManager::GetUIEffect(const std::string& name, const GetUIEffectDelegate& cb, Transform* parent,
                                  bool isMask, bool isOnlyOnce, const Value& obj, bool async) {
  PATCHABLE(name, cb, parent, isMask, isOnlyOnce, obj, async);
  GetUIEffect(name, cb, parent, nullptr, kJustOverPanel, kRestartAll, isMask, isOnlyOnce, obj, async);
}

void UIEffectManager::GetUIEffect(const std::string& name, const GetUIEffectDelegate& cb, Transform* parent,
                                  Image* gra, int renderQoffect, bool isMask, const Value& obj, bool async) {
  PATCHABLE(name, cb, parent, gra, renderQoffect, isMask, obj, async);
  GetUIEffect(name, cb, parent, gra, renderQoffect, kRestartAll, isMask, false, obj, async);
}

void UIEffectManager::GetUIEffect(const std::string& name, const GetUIEffectDelegate& cb, Transform* parent,
                                  Image* gra, int renderQoffect, int retEnum, bool isMask, bool isOnlyOnce,
                                  const Value& obj, bool async) {
  PATCHABLE(name, cb, parent, gra, renderQoffect, retEnum, isMask, isOnlyOnce, obj, async);
  // Captures the value by copy, so it lasts until the effect arrives, and lets the same
  // EffectRequest serve both kinds of callback.
  GameObjectDelegate withObject = [cb, obj](SceneObject* effect) { cb(effect, obj); };
  UIEffectPool::Instance().GetPool(
      name, async, EffectRequest{name, withObject, parent, gra, renderQoffect, retEnum, isMask, isOnlyOnce});
}

void UIEffectManager::DestoryEffect(SceneObject* effect) {
  PATCHABLE(effect);
  UIEffectPool::Instance().AddPool(effect);
}

// A null reference is skipped here, whereas DestoryEffect passes on whatever it gets.
void UIEffectManager::GiveBack(const Ref<SceneObject>& effect) {
  if (effect) DestoryEffect(effect.Get());
}

}  // namespace game
