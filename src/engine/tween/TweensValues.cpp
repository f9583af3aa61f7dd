// The tweens that go straight from one value to another.

#include "engine/core/math/Colors.h"
#include "engine/core/math/Random.h"
#include "engine/core/text/Unicode.h"
#include "engine/text/Markup.h"
#include "engine/tween/Tweens.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Text.h"

namespace engine {

namespace {

// Exact at both ends.
template <class T>
T Between(const T& from, const T& to, float share, bool snaps) {
  // Nothing limits `share` here, so an ease that goes past 1 carries the value past `to`: from 0
  // to 10 at 1.1 gives 11. Snapping rounds the result, not the ends: from 0 to 5 at 0.25 gives
  // 1.25, which becomes 1.
  T value = from * (1 - share) + to * share;
  return snaps ? glm::round(value) : value;
}

// The getter and setter are template arguments, so one body serves every property with such a
// pair. The getter is handed to Start instead of being called here, and what it reads comes back
// to the setting step as `from`. Both steps hold the target by reference, so it must exist
// whenever they are called.
template <auto get, auto set, class Target, class T>
Tween& OfProperty(Target& target, const T& to, float seconds) {
  return Tweens::Start(
      target, seconds, [&target]() -> T { return (target.*get)(); },
      [&target, to](const T& from, float share, bool snaps) {
        (target.*set)(Between(from, to, share, snaps));
      });
}

template <auto get, auto set>
Tween& OfAxis(Transform& target, int axis, float to, float seconds) {
  // The axis indexes a vector of three, so anything but 0, 1 or 2 would read and write outside it.
  if (axis < 0 || axis > 2) throw Error("there is no axis {}", axis);
  return Tweens::Start(
      target, seconds, [&target, axis] { return (target.*get)()[axis]; },
      [&target, axis, to](float from, float share, bool snaps) {
        // The whole position is read anew at each step and one part of it replaced. The other two
        // axes keep what has been set on them meanwhile, so tweens along different axes can run
        // side by side.
        Vector3 position = (target.*get)();
        position[axis] = Between(from, to, share, snaps);
        (target.*set)(position);
      });
}

// Where a text may be cut: after each character that is seen, with the tags that follow it.
std::vector<size_t> CutsOf(std::string_view text, bool rich) {
  // The cuts are byte offsets. The first stands for nothing seen yet, so the list isn't empty even
  // for an empty text, and Write can count on `size() - 1`.
  std::vector<size_t> cuts{0};
  for (std::string_view rest = text; !rest.empty();) {
    std::optional<MarkupTag> tag = rich ? MarkupTag::Read(rest) : std::nullopt;
    tag ? rest.remove_prefix(tag->length) : void(TakeCharacter(rest));
    // A plain character or a quad is seen and opens a new cut; another tag only moves the last cut
    // behind itself. A tag of 3 bytes, two letters of one byte and a closing tag of 4 give the
    // cuts 3, 4 and 9.
    if (!tag || tag->kind == MarkupTag::Kind::Quad) cuts.emplace_back();
    cuts.back() = text.size() - rest.size();
  }
  return cuts;
}

// The offsets that a shake passes through, from rest to rest.
std::vector<Vector3> ShakePoints(int count, const Vector3& strength, float randomness, bool fadeOut) {
  // There are `count + 1` points for `count` legs: rest, `count - 1` throws and rest again. A
  // count of 2 gives one throw out and the way back.
  std::vector<Vector3> points{Vector3(0)};
  float angle = Random::Range(0.0f, 360.0f);
  for (int i = 0; i + 1 < count; ++i) {
    // Half a turn sends each throw to about the opposite side of the last one; `randomness` is how
    // many degrees it may stray from that.
    angle += 180 + Random::Range(-randomness, randomness);
    Vector3 direction = FromEuler({0, Random::Range(-randomness, randomness), angle}) * Vector3(1, 0, 0);
    // With fading, a count of 4 gives throws of 1, 0.75 and 0.5 times the strength.
    points.push_back(direction * strength * (fadeOut ? 1 - float(i) / float(count) : 1));
  }
  points.emplace_back(0);
  return points;
}

}  // namespace

Tween& Tweens::Move(Transform& target, const Vector3& to, float seconds) {
  return OfProperty<&Transform::Position, &Transform::SetPosition>(target, to, seconds);
}

Tween& Tweens::LocalMove(Transform& target, const Vector3& to, float seconds) {
  return OfProperty<&Transform::LocalPosition, &Transform::SetLocalPosition>(target, to, seconds);
}

Tween& Tweens::MoveAlong(Transform& target, int axis, float to, float seconds) {
  return OfAxis<&Transform::Position, &Transform::SetPosition>(target, axis, to, seconds);
}

Tween& Tweens::LocalMoveAlong(Transform& target, int axis, float to, float seconds) {
  return OfAxis<&Transform::LocalPosition, &Transform::SetLocalPosition>(target, axis, to, seconds);
}

Tween& Tweens::Scale(Transform& target, const Vector3& to, float seconds) {
  return OfProperty<&Transform::LocalScale, &Transform::SetLocalScale>(target, to, seconds);
}

Tween& Tweens::AnchoredMove(RectTransform& target, const Vector2& to, float seconds) {
  return OfProperty<&RectTransform::AnchoredPosition, &RectTransform::SetAnchoredPosition>(target, to,
                                                                                           seconds);
}

Tween& Tweens::Resize(RectTransform& target, const Vector2& sizeDelta, float seconds) {
  return OfProperty<&RectTransform::SizeDelta, &RectTransform::SetSizeDelta>(target, sizeDelta, seconds);
}

// SetAlpha clamps to 0 and 1, so an ease that overshoots stays at the limit here.
Tween& Tweens::Fade(CanvasGroup& target, float alpha, float seconds) {
  return OfProperty<&CanvasGroup::Alpha, &CanvasGroup::SetAlpha>(target, alpha, seconds);
}

Tween& Tweens::LocalRotate(Transform& target, const Vector3& degrees, float seconds, RotateMode mode) {
  if (mode == RotateMode::WorldAdd || mode == RotateMode::LocalAdd)
    return Start(
        target, seconds, [&target] { return target.LocalRotation(); },
        [&target, degrees, mode](const Quaternion& from, float share) {
          // The angles are scaled before they become a rotation, so turns beyond a full circle are
          // kept: 720 degrees are 360 at half the way. With `from * turn` the object turns about
          // its own axes, with `turn * from` about those of its parent.
          Quaternion turn = FromEuler(degrees * share);
          target.SetLocalRotation(mode == RotateMode::LocalAdd ? from * turn : turn * from);
        });
  return Start(
      target, seconds, [&target] { return target.LocalAngles(); },
      [&target, degrees, mode](const Vector3& from, float share) {
        // Each angle goes its own way. From 350 to 10 the plain way is -340; the shortest mode
        // adds a full turn and gets 20, ending at 370, which is the same direction. The other
        // modes left here go the full -340.
        Vector3 way = degrees - from;
        if (mode == RotateMode::Shortest) way -= 360.0f * glm::round(way / 360.0f);
        target.SetLocalAngles(from + way * share);
      });
}

Tween& Tweens::Shake(Transform& target, float seconds, const Vector3& strength, int vibrato, float randomness,
                     bool fadeOut) {
  constexpr float kMostThrows = 1000;
  float throws = float(vibrato) * seconds;
  // The cap comes before the conversion, as a float too large for an int has no defined result. At
  // least two legs are needed to go out and come back, so a short, zero or negative shake still
  // gets one throw.
  int count = throws > 2 ? int(std::min(throws, kMostThrows)) : 2;
  // The points are drawn once, when the shake is made, and kept by the step. The tween as a whole
  // runs linearly so that each leg takes the same time; the easing is done within the legs.
  return Start(
             target, seconds, [&target] { return target.LocalPosition(); },
             [&target, count, points = ShakePoints(count, strength, std::abs(randomness), fadeOut)](
                 const Vector3& rest, float share, bool snaps) {
               // With 5 legs, a share of 0.5 gives 2.5: halfway in time from point 2 to point 3.
               // At the end `along` equals `count`, and the limit on `from` keeps the last leg in
               // use, finished, instead of reading past the last point. Snapping rounds the
               // offset, not the resting place.
               float along = std::clamp(share, 0.0f, 1.0f) * float(count);
               int from = std::min(int(along), count - 1);
               target.SetLocalPosition(rest + Between(points[from], points[from + 1],
                                                      Eased(Ease::OutQuad, along - float(from)), snaps));
             })
      .SetEase(Ease::Linear);
}

// This step takes no `snaps`; Start accepts steps with and without it.
Tween& Tweens::Tint(Graphic& target, const Color& to, float seconds) {
  return Start(
      target, seconds, [&target] { return target.GetColor(); },
      [&target, to](const Color& from, float share) { target.SetColor(Mixed(from, to, share)); });
}

Tween& Tweens::Write(Text& target, const std::string& text, float seconds) {
  // What is taken as the start value is the list of cuts in the new text, not the content the
  // target has. That content is replaced at the first step.
  return Start(
      target, seconds, [&target, text] { return CutsOf(text, target.RichText()); },
      [&target, text](const std::vector<size_t>& cuts, float share) {
        // The last index equals the number of characters seen, so 10 characters at a share of 0.5
        // show 5. The clamp keeps an overshooting ease within the list.
        auto shown = size_t(std::round(std::clamp(share, 0.0f, 1.0f) * float(cuts.size() - 1)));
        target.SetContent(text.substr(0, cuts[shown]));
      });
}

// The target is only handed on to Start; the numbers go to `apply`, and the start value is the
// given `from`, not one read from an object.
Tween& Tweens::Number(Object& target, float from, float to, float seconds, Delegate<void(float)> apply) {
  return Start(
      target, seconds, [from] { return from; },
      [to, apply = std::move(apply)](float start, float share, bool snaps) {
        apply(Between(start, to, share, snaps));
      });
}

}  // namespace engine
