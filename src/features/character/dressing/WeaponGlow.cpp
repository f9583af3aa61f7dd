/*
 * Finds what a weapon's glow needs: the effect for the worn item's stars, the resource paths, and
 * the node in a container that takes the effect or the material. EffectMount and Paint each pass
 * their own list of candidate paths to FirstWeaponNode, and the first that exists wins. If the
 * container or the node is absent, nothing is painted and no mount is returned.
 */
#include "features/character/dressing/WeaponGlow.h"

#include "engine/render/Renderer.h"
#include "engine/render/materials/Material.h"
#include "engine/scene/SceneObject.h"
#include "features/items/ItemData.h"
#include "features/items/bag/EquipmentInfo.h"
#include "resources/ResourcesDefine.h"
#include "session/containers/ViewPortManager.h"

namespace game {

namespace {

// In a path, {0} is the model's key and {1} its body's number, which a longer key begins with.
Transform* FirstWeaponNode(SceneObject* container, const std::string& key,
                           std::initializer_list<std::string_view> paths) {
  constexpr size_t kBodyDigits = 8;
  if (!container) return nullptr;
  for (std::string_view path : paths) {
    // A key of eight characters or fewer has no separate body number. Stopping here is enough only
    // because the {1} paths stand last in each list; keep them there.
    if (path.starts_with("{1}") && key.size() <= kBodyDigits) break;
    // For the key 1234567890, "{1}_1(Clone)/WQ" becomes "12345678_1(Clone)/WQ".
    std::string filled = fmt::format(fmt::runtime(path), key, key.substr(0, kBodyDigits));
    if (Transform* node = container->GetTransform().FindChild(filled)) return node;
  }
  return nullptr;
}

}  // namespace

ViewItem* WeaponGlow::Worn() {
  constexpr const char* kWornView = "1";
  constexpr int kWeaponSlot = 10;
  return ViewPortManager::Instance->GetViewItemData(kWornView, kWeaponSlot);
}

std::string WeaponGlow::OfWornStars(int64_t weaponId) {
  // The cast gives null for an empty slot and also for an item that is no equipment; both end in
  // an empty name. The stars come from the worn item, the id from the caller.
  auto* worn = dynamic_cast<EquipmentInfo*>(Worn());
  return worn ? ItemData::GetEquipStarEffect(weaponId, worn->equipStar) : "";
}

std::string WeaponGlow::EffectPath(const std::string& name) {
  return ResourcesDefine::GetSkillEffectPath() + "Common/" + name;
}

std::string WeaponGlow::MaterialPath(const std::string& name) {
  return ResourcesDefine::mEnchantMaterialsPath + name;
}

Transform* WeaponGlow::EffectMount(SceneObject* container, const std::string& key) {
  return FirstWeaponNode(container, key,
                         {"{0}(Clone)/{0}/{0}/Fm", "{0}(Clone)/{0}/F_10010002_WQ_2/Bone001/Fm",
                          "{1}_1Talk(Clone)/WQ", "{1}_1Talk(Clone)/Bip001/WQ/Bone001"});
}

// The renderer gets the shared material itself, not a copy, so later changes to it show wherever
// it is used.
void WeaponGlow::Paint(SceneObject* container, const std::string& key, const Own<Material>& material) {
  Transform* node = FirstWeaponNode(container, key,
                                    {"{0}(Clone)/{0}/{0}", "{0}(Clone)/{0}/F_10010002_WQ_2/10010002@WQ",
                                     "{1}_1(Clone)/WQ", "{1}_1(Clone)/WQ/10010002@WQ"});
  if (Renderer* renderer = node ? node->GetSceneObject().Get<Renderer>() : nullptr)
    renderer->SetSharedMaterial(material);
}

}  // namespace game
