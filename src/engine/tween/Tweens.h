#pragma once

#include <string>
#include <vector>

#include "engine/core/math/Math.h"
#include "engine/tween/Tween.h"

namespace engine {

class CanvasGroup;
class Graphic;
class RectTransform;
class Text;
class Transform;

enum class RotateMode {
  Shortest,   // to these angles, each the shorter way round
  Beyond360,  // to these angles, as they are written
  WorldAdd,   // by these angles, around the parent's axes
  LocalAdd,   // by these angles, around its own
};

// How a tween follows way points, from where its target is.
struct PathOptions {
  enum class Orientation { None, AlongPath, AtObject, AtPosition };

  bool curved = true;   // through them in a smooth curve; otherwise in straight lines
  int resolution = 10;  // pieces from one point to the next by which a curve's length is measured
  bool closed = false;
  bool local = false;
  Orientation orientation = Orientation::None;
  Ref<Transform> lookAt;
  Vector3 lookAtPosition{0};
};

// Starts tweens and runs them, after the frame's calls or the physics step's. The first argument is the
// target; a new tween leaves the target's earlier ones running.
//   Tweens::LocalMove(rectangle, {0, 80, 0}, 0.5f).SetEase(Ease::OutBack).OnComplete({this, &Tip::Close});
class Tweens {
 public:
  static Tween& Move(Transform& target, const Vector3& to, float seconds);
  static Tween& LocalMove(Transform& target, const Vector3& to, float seconds);
  static Tween& MoveAlong(Transform& target, int axis, float to, float seconds);
  static Tween& LocalMoveAlong(Transform& target, int axis, float to, float seconds);
  static Tween& Scale(Transform& target, const Vector3& to, float seconds);
  static Tween& LocalRotate(Transform& target, const Vector3& degrees, float seconds,
                            RotateMode mode = RotateMode::Shortest);
  // At an even speed along the path.
  static Tween& Path(Transform& target, const std::vector<Vector3>& points, float seconds,
                     const PathOptions& options);
  // Throws the local position about `vibrato` times a second, each time to the other side give or take
  // `randomness` degrees, and ends where it began.
  static Tween& Shake(Transform& target, float seconds, const Vector3& strength, int vibrato = 10,
                      float randomness = 90, bool fadeOut = true);

  static Tween& AnchoredMove(RectTransform& target, const Vector2& to, float seconds);
  static Tween& Resize(RectTransform& target, const Vector2& sizeDelta, float seconds);
  static Tween& Tint(Graphic& target, const Color& to, float seconds);
  static Tween& Fade(CanvasGroup& target, float alpha, float seconds);
  // A typewriter: the text grows by whole characters, and its tags are never seen.
  static Tween& Write(Text& target, const std::string& text, float seconds);
  static Tween& Number(Object& target, float from, float to, float seconds, Delegate<void(float)> apply);

  // All tweens of a target.
  static void Kill(Object& target, bool complete = false);
  static void Pause(Object& target);
  static void Play(Object& target);
  static void Restart(Object& target);
  static void Rewind(Object& target);
  static bool IsTweening(Object& target);

  // A tween of any value: `take` reads the start, `apply` gets that and the share of the way, and
  // as a third argument, if it takes one, whether to snap.
  template <class Take, class Apply>
  HIDDEN static Tween& Start(Object& target, float seconds, Take take, Apply apply) {
    return Add(Make<Custom<Take, Apply>>(std::move(take), std::move(apply)), target, seconds);
  }

  HIDDEN static void RunFrame();
  HIDDEN static void RunPhysicsStep();
  HIDDEN static void Reset();

 private:
  template <class Take, class Applier>
  class Custom final : public Tween {
   public:
    Custom(Take take, Applier apply) : mApply(std::move(apply)), mTake(std::move(take)) {}

   private:
    using Start = std::invoke_result_t<Take&>;
    void TakeStart() override { mStart = mTake(); }
    void Apply(float share) override {
      if constexpr (std::is_invocable_v<Applier&, const Start&, float, bool>) {
        mApply(mStart, share, Snaps());
      } else {
        mApply(mStart, share);
      }
    }

    Start mStart{};
    Applier mApply;
    Take mTake;
  };

  static Tween& Add(Own<Tween> tween, Object& target, float seconds);
  static void Run(bool physics);
  template <class Action>
  static void ForEachOf(Object& target, Action action);
};

}  // namespace engine
