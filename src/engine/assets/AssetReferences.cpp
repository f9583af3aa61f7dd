/*
 * Holds the assets that a file refers to and converts one to the type a field wants when it is
 * looked up. Has tells an unknown name from one whose asset is null, while Find gives null for
 * both.
 */
#include "engine/assets/AssetReferences.h"

#include "engine/assets/Sprite.h"
#include "engine/core/Error.h"
#include "engine/core/classes/TypeName.h"
#include "engine/core/text/Text.h"
#include "engine/scene/SceneObject.h"

namespace engine {

void AssetReferences::Add(std::string name, Own<Object> asset) {
  mAssets.emplace_back(std::move(name), std::move(asset));
}

// Returns the slot and not the asset, so that Find can put another object into it. The stored
// names are compared as they are and must be in lower case.
Own<Object>* AssetReferences::Asset(std::string_view name) {
  auto found =
      std::ranges::find(mAssets, LowerCase(std::string(name)), &std::pair<std::string, Own<Object>>::first);
  return found == mAssets.end() ? nullptr : &found->second;
}

bool AssetReferences::Has(std::string_view name) const {
  return const_cast<AssetReferences*>(this)->Asset(name);
}

Own<Object> AssetReferences::Find(std::string_view name, const std::type_info& wanted) {
  Own<Object>* asset = Asset(name);
  if (!asset || !*asset) return nullptr;
  if (auto* object = dynamic_cast<SceneObject*>(asset->Get())) {
    if (wanted == typeid(SceneObject)) return *asset;
    Component* component = object->Get(TypeName(wanted));
    if (!component) throw Error("'{}' has no {}", name, TypeName(wanted));
    return Own<Object>(component);
  }
  // The sprite takes the image's place in the list, so later calls start from it; a texture is
  // then reached through the sprite.
  if (wanted == typeid(Sprite))
    if (Own<Sprite> sprite = Sprite::Of(*asset)) *asset = sprite;
  if (wanted == typeid(Texture))
    if (auto* sprite = dynamic_cast<Sprite*>(asset->Get())) return sprite->texture;
  return *asset;
}

}  // namespace engine
