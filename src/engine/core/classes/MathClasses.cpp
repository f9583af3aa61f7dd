// The descriptions of the vectors and colours, whose types aren't our own classes: what scripts can do with
// them.

#include "engine/core/classes/DescribedByHand.h"
#include "engine/core/math/Motion.h"

namespace engine::description {
namespace {

// What all vectors can do.
template <class V>
constexpr std::array kArithmetic{
    // These are static, so the vectors arrive as arguments and not through call.self. Both forms
    // of __mul take two arguments, and only the parameter types tell v * 2 from 2 * v.
    Does("__add", [](const V& a, const V& b) { return a + b; }),
    Does("__sub", [](const V& a, const V& b) { return a - b; }),
    Does("__mul", [](const V& a, float b) { return a * b; }),
    Does("__mul", [](float a, const V& b) { return a * b; }),
    Does("__div", [](const V& a, float b) { return a / b; }),
    Does("__unm", [](const V& a, const V&) { return -a; }),  // Lua passes the operand twice
    Does("Length", [](const V& a) { return glm::length(a); }),
    Does("Distance", [](const V& a, const V& b) { return glm::distance(a, b); }),
    Does("Dot", [](const V& a, const V& b) { return glm::dot(a, b); }),
    Does("Lerp", [](const V& a, const V& b, float part) { return motion::Straight(a, b, part); }),
};

// Puts a type's own operations behind the shared ones in one contiguous list, which is what the
// span in ClassInfo needs. V can't be deduced from the argument, so callers name it.
template <class V, size_t size>
auto WithArithmetic(const std::array<OperationInfo, size>& own) {
  // Copying the entries is cheap and sound: they hold pointers to static tables and functions, and
  // names that are string literals.
  std::vector<OperationInfo> operations(kArithmetic<V>.begin(), kArithmetic<V>.end());
  operations.insert(operations.end(), own.begin(), own.end());
  return operations;
}

// Kept at namespace scope because the class description refers to this vector's storage without
// copying it. Adding to it later could move the entries and leave that span dangling.
const auto kVector2 = WithArithmetic<Vector2>(std::array{
    Makes("Vector2", [] { return Vector2(0); }),
    Makes("Vector2", [](float x, float y) { return Vector2(x, y); }),
});
const auto kVector3 = WithArithmetic<Vector3>(std::array{
    Makes("Vector3", [] { return Vector3(0); }),
    Makes("Vector3", [](float x, float y, float z) { return Vector3(x, y, z); }),
    Does("Cross", [](const Vector3& a, const Vector3& b) { return glm::cross(a, b); }),
    Does("Normalized", [](const Vector3& a) { return Normalized(a); }),
    Does("Angle", [](const Vector3& a, const Vector3& b) { return AngleBetween(a, b); }),
});
const auto kVector4 = WithArithmetic<Vector4>(std::array{
    Makes("Vector4", [] { return Vector4(0); }),
    Makes("Vector4", [](float x, float y, float z, float w) { return Vector4(x, y, z, w); }),
});
// Scripts give x, y, z, w, but the C++ constructor is called with w first: Quaternion(0, 0, 0, 1)
// in a script becomes Quaternion(1, 0, 0, 0) here. The second __mul applies to a Vector3 and gives
// a vector, so the right operand's type picks the overload.
const std::array kQuaternion{
    Makes("Quaternion", [] { return kNoRotation; }),
    Makes("Quaternion", [](float x, float y, float z, float w) { return Quaternion(w, x, y, z); }),
    Does("__mul", [](const Quaternion& a, const Quaternion& b) { return a * b; }),
    Does("__mul", [](const Quaternion& a, const Vector3& b) { return a * b; }),
    Does("Euler",
         [](float x, float y, float z) {
           // The braces gather the three numbers into the single argument that FromEuler takes.
           return FromEuler({x, y, z});
         }),
    Does("Angles", [](const Quaternion& a) { return ToEuler(a); }),
    Does("LookAlong", [](const Vector3& direction) { return LookAlong(direction); }),
};
const std::array kColor{
    Makes("Color", [] { return Color(); }),
    Makes("Color",
          [](float r, float g, float b) {
            // Without a fourth number alpha is 1, so Color(0.2, 0.4, 0.6) equals Color(0.2, 0.4,
            // 0.6, 1). Operations described here have no default arguments, hence a separate
            // overload for each count.
            return Color{r, g, b, 1};
          }),
    Makes("Color",
          [](float r, float g, float b, float a) {
            return Color{r, g, b, a};
          }),
};
const std::array kRectangle{
    Makes("Rectangle", [] { return Rectangle(); }),
    Makes("Rectangle",
          [](float x, float y, float w, float h) {
            return Rectangle{x, y, w, h};
          }),
};

// Field measures offsets when the program starts, so these tables are filled then and must stand
// above the classes array that refers to them.
const FieldInfo kVector2Fields[] = {Field("x", &Vector2::x), Field("y", &Vector2::y)};
const FieldInfo kVector3Fields[] = {Field("x", &Vector3::x), Field("y", &Vector3::y),
                                    Field("z", &Vector3::z)};
const FieldInfo kVector4Fields[] = {Field("x", &Vector4::x), Field("y", &Vector4::y), Field("z", &Vector4::z),
                                    Field("w", &Vector4::w)};
const FieldInfo kQuaternionFields[] = {Field("x", &Quaternion::x), Field("y", &Quaternion::y),
                                       Field("z", &Quaternion::z), Field("w", &Quaternion::w)};
const FieldInfo kColorFields[] = {Field("r", &Color::r), Field("g", &Color::g), Field("b", &Color::b),
                                  Field("a", &Color::a)};
const FieldInfo kRectangleFields[] = {Field("x", &Rectangle::x), Field("y", &Rectangle::y),
                                      Field("width", &Rectangle::width), Field("height", &Rectangle::height)};

// Variables of one file are initialized from top to bottom. The operation vectors above therefore
// have their contents by the time their spans are taken here; moved above them, this array would
// hold spans of vectors not yet built.
const ClassInfo classes[] = {Class<Vector2>("Vector2", kVector2Fields, kVector2),
                             Class<Vector3>("Vector3", kVector3Fields, kVector3),
                             Class<Vector4>("Vector4", kVector4Fields, kVector4),
                             Class<Quaternion>("Quaternion", kQuaternionFields, kQuaternion),
                             Class<Color>("Color", kColorFields, kColor),
                             Class<Rectangle>("Rectangle", kRectangleFields, kRectangle)};
// Register returns nothing, so the comma supplies a value to initialize the bool with. That makes
// registration run as part of static initialization, once the array above is complete.
const bool registered [[maybe_unused]] = (ClassInfo::Register(classes), true);

}  // namespace
}  // namespace engine::description
