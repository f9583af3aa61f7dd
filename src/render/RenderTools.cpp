/*
 * Small helpers for rendering, which keep no state between calls: they set up a camera, pack a
 * texture's size for shaders, blend a colour by the hour and fetch textures of the app.
 */
#include "render/RenderTools.h"

#include "engine/assets/BuiltIn.h"
#include "engine/assets/Texture.h"
#include "engine/core/math/Colors.h"
#include "engine/render/Camera.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "world/weather/DayNight.h"

namespace game {

Camera& CreateRequestCamera(std::string name) {
  auto& camera = SceneObject::Create(std::move(name)).Add<Camera>();
  camera.GetSceneObject().SurviveSceneLoads();  // as its owner may, in a panel
  camera.SetEnabled(false);
  camera.allowHdr = camera.allowAntiAliasing = camera.occlusionCulling = false;
  return camera;
}

Vector4 SizeVector(const Texture& texture) {
  Vector2 size(texture.Width(), texture.Height());
  // A texture of 256 by 128 gives 256, 128, 0.00390625 and 0.0078125.
  return {size, 1.f / size};
}

Color ByDayAndNight(const Color& day, const Color& night, float blend) {
  // A blend that lies exactly on a threshold is still mixed.
  return blend < DayNight::DAY_THRESHOLD     ? day
         : blend > DayNight::NIGHT_THRESHOLD ? night
                                             : Mixed(day, night, blend);
}

Own<Texture> BuiltInTexture(const std::string& path) {
  // An asset that is no texture fails the cast, so it counts as lacking.
  return ShareOwnership(dynamic_cast<Texture*>(BuiltIn::Load(path).Get()));
}

}  // namespace game
