#pragma once

#include <array>
#include "engine/core/math/Math.h"

namespace engine {
class RectTransform;
class Transform;
}  // namespace engine

namespace game {

// Upper left, upper right, lower left, lower right.
using ViewCorners = std::array<Vector3, 4>;
constexpr size_t kUpperLeft = 0, kUpperRight = 1, kLowerLeft = 2, kLowerRight = 3;

// The world's x and y of a rectangle of that size around the view's origin.
ViewCorners CornersInWorld(const Transform& view, const Vector2& size);
ViewCorners CornersIn(const Transform& content, ViewCorners inWorld);

// Lets a scroll view's content hang from its upper left corner.
void HangFromUpperLeft(RectTransform& content);

}  // namespace game
