// What scripts can do with curves, gradients, boxes and rays.

#include "engine/core/classes/DescribedByHand.h"
#include "engine/core/math/Curve.h"
#include "engine/core/math/Geometry.h"
#include "engine/core/math/Gradient.h"

namespace engine::description {
namespace {

// A script may list the keys in any order.
template <class Keyed>
Keyed InOrderOfTime(std::vector<typename Keyed::Key> keys) {
  // NaN compares false with everything, which would break the ordering that the sort relies on.
  // Infinite times are refused too. An empty list passes and gives an object without keys.
  if (std::ranges::any_of(keys, [](const auto& key) { return !std::isfinite(key.time); }))
    throw Error("a key has no time");
  // Stable, so keys with equal times stay in the order the script gave: times 2, 0, 2 become 0,
  // then the first 2, then the second.
  std::ranges::stable_sort(keys, {}, &Keyed::Key::time);
  return {std::move(keys)};
}

const FieldInfo kCurveKeyFields[] = {Field("time", &Curve::Key::time), Field("value", &Curve::Key::value),
                                     Field("inSlope", &Curve::Key::inSlope),
                                     Field("outSlope", &Curve::Key::outSlope)};
// The short form leaves both slopes at the defaults that Curve::Key declares.
const std::array kCurveKey{
    Makes("Key",
          [](float time, float value) {
            return Curve::Key{time, value};
          }),
    Makes("Key",
          [](float time, float value, float in, float out) {
            return Curve::Key{time, value, in, out};
          }),
};
const FieldInfo kCurveFields[] = {Field("keys", &Curve::keys)};
// The list comes in by reference, but InOrderOfTime takes it by value, so sorting leaves the
// script's own list as it was. A key without a finite time raises an Error from the constructor.
const std::array kCurve{
    Makes("Curve", [] { return Curve(); }),
    Makes("Curve", [](const std::vector<Curve::Key>& keys) { return InOrderOfTime<Curve>(keys); }),
    Does("Linear",
         [](float start, float from, float end, float to) { return Curve::Linear(start, from, end, to); }),
    Does("EaseInOut",
         [](float start, float from, float end, float to) { return Curve::EaseInOut(start, from, end, to); }),
    Does("Evaluate", [](const Curve& curve, float time) { return curve.Evaluate(time); }),
};

const FieldInfo kGradientKeyFields[] = {Field("time", &Gradient::Key::time),
                                        Field("color", &Gradient::Key::color)};
// There is one form only, so a script must give both the time and the colour.
const std::array kGradientKey{
    Makes("Key",
          [](float time, const Color& color) {
            return Gradient::Key{time, color};
          }),
};
const FieldInfo kGradientFields[] = {Field("keys", &Gradient::keys)};
// Shares InOrderOfTime with the curves, so gradient keys follow the same rules for order and
// finite times.
const std::array kGradient{
    Makes("Gradient", [] { return Gradient(); }),
    Makes("Gradient", [](const std::vector<Gradient::Key>& keys) { return InOrderOfTime<Gradient>(keys); }),
    Does("Evaluate", [](const Gradient& gradient, float time) { return gradient.Evaluate(time); }),
};

// These getters stand as named variables, unlike the operations in the arrays, because Property
// stores their address. At namespace scope they last as long as the program.
constexpr auto kBoundsMin = Reads<Bounds>("Min", [](const Bounds& box) { return box.Min(); });
constexpr auto kBoundsMax = Reads<Bounds>("Max", [](const Bounds& box) { return box.Max(); });
constexpr auto kBoundsSize = Reads<Bounds>("Size", [](const Bounds& box) { return box.Size(); });
// Center and extents are stored and can be set. Min, Max and Size are computed from the box at
// each read; they have no setter and are marked read-only.
const FieldInfo kBoundsFields[] = {Field("center", &Bounds::center), Field("extents", &Bounds::extents),
                                   Property<Bounds>(kBoundsMin), Property<Bounds>(kBoundsMax),
                                   Property<Bounds>(kBoundsSize)};
// Between is called with two corners and returns a new box, whereas Contains and Intersects take
// the box as their first argument.
const std::array kBounds{
    Makes("Bounds", [] { return Bounds(); }),
    Does("Between", [](const Vector3& min, const Vector3& max) { return Bounds::Between(min, max); }),
    Does("Contains", [](const Bounds& box, const Vector3& point) { return box.Contains(point); }),
    Does("Intersects", [](const Bounds& a, const Bounds& b) { return a.Intersects(b); }),
};

const FieldInfo kRayFields[] = {Field("origin", &Ray::origin), Field("direction", &Ray::direction)};
const std::array kRay{
    Makes("Ray",
          [](const Vector3& origin, const Vector3& direction) {
            // The direction is scaled to length 1 on the way in: (0, 0, 5) is stored as (0, 0, 1).
            return Ray{origin, Normalized(direction)};
          }),
    Does("At", [](const Ray& ray, float distance) { return ray.At(distance); }),
};

// Both kinds of key name their constructor Key, so the qualified class names are what keeps them
// apart.
const ClassInfo kShapeClasses[] = {Class<Curve>("Curve", kCurveFields, kCurve),
                                   Class<Curve::Key>("Curve::Key", kCurveKeyFields, kCurveKey),
                                   Class<Gradient>("Gradient", kGradientFields, kGradient),
                                   Class<Gradient::Key>("Gradient::Key", kGradientKeyFields, kGradientKey),
                                   Class<Bounds>("Bounds", kBoundsFields, kBounds),
                                   Class<Ray>("Ray", kRayFields, kRay)};
// Must stay below the array, which has to be filled before Register reads it.
const bool shapesRegistered [[maybe_unused]] = (ClassInfo::Register(kShapeClasses), true);

}  // namespace
}  // namespace engine::description
