#pragma once

#include "engine/assets/Texture.h"

namespace engine {
class Camera;
class Transform;
}  // namespace engine

namespace game {

// A camera on an object of its own, which renders only when it is asked to, and as cheaply as it can. Its
// maker destroys it.
Camera& CreateRequestCamera(std::string name);

// As shaders want a texture's size: width, height, and one over each.
Vector4 SizeVector(const Texture& texture);

// A colour between that of the day and that of the night, by the scene's blend. Near its ends that counts as
// full day or night.
Color ByDayAndNight(const Color& day, const Color& night, float blend);

// One of the app's own; null when it lacks it.
Own<Texture> BuiltInTexture(const std::string& path);

}  // namespace game
