#include "engine/assets/BuiltIn.h"

#include "engine/assets/AssetBundle.h"
#include "engine/assets/SceneAsset.h"
#include "engine/storage/AppPaths.h"

namespace engine {

static std::string Lower(std::string text) {
  std::ranges::transform(text, text.begin(), [](unsigned char c) { return char(std::tolower(c)); });
  return text;
}

// Opened anew each time: few assets come from here, and the bundle's index is no burden then.
static Own<Object> LoadFromPackage(const std::string& name) {
  Own<AssetBundle> bundle = AssetBundle::Open(AppPaths::Packaged() / "builtin");
  return bundle ? bundle->Load(Lower(name)) : nullptr;
}

Own<Object> BuiltIn::Load(const std::string& path) {
  return LoadFromPackage("resources/" + path);
}

std::shared_ptr<const ObjectTree> BuiltIn::Scene(std::string_view name) {
  Own<Object> asset = LoadFromPackage(fmt::format("scenes/{}", name));
  auto* scene = dynamic_cast<SceneAsset*>(asset.Get());
  return scene ? scene->tree : nullptr;
}

}  // namespace engine
