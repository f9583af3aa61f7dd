#pragma once

namespace engine {
class Material;
class SceneObject;
}  // namespace engine

namespace game {

// The rim light of cel-shaded materials. Each operation leaves alone what the material doesn't have.
class MaterialUtil {
 public:
  static void SetRoleAsModelViewer(SceneObject& go);  // day and night no longer tint it
  static void SetRimIntensity(Material* material, float intensity);
  static void SetRimPower(Material* material, float power);
  static void SetRimColor(Material* material, const Color& color);
  static void SetRim(Material* material, float intensity, float power, const Color& color);
  static void UpdateRimKeyword(Material& material);
};

}  // namespace game
