/*
 * Looks up the app's own assets in one bundle that is opened on first use; a prefix of the name
 * tells scenes from resources.
 */
#include "engine/assets/BuiltIn.h"

#include "engine/assets/AssetBundle.h"
#include "engine/assets/SceneAsset.h"
#include "engine/core/text/Text.h"
#include "engine/storage/AppPaths.h"

namespace engine {

// The bundle stays open as long as the app's folder stays the same, which only tests change.
static Own<Object> LoadFromPackage(const std::string& name) {
  static std::filesystem::path& location = *new std::filesystem::path;
  static Own<AssetBundle>& bundle = *new Own<AssetBundle>;
  if (std::filesystem::path wanted = AppPaths::Packaged() / "builtin"; location != wanted) {
    bundle = AssetBundle::Open(wanted);
    // Noted even when opening failed, so that a missing bundle isn't tried again on each call.
    location = wanted;
  }
  return bundle ? bundle->Load(LowerCase(name)) : nullptr;
}

Own<Object> BuiltIn::Load(const std::string& path) {
  return LoadFromPackage("resources/" + path);
}

std::shared_ptr<const ObjectTree> BuiltIn::Scene(std::string_view name) {
  Own<Object> asset = LoadFromPackage(fmt::format("scenes/{}", name));
  // A missing asset and one of another type both give null here.
  auto* scene = dynamic_cast<SceneAsset*>(asset.Get());
  return scene ? scene->tree : nullptr;
}

}  // namespace engine
