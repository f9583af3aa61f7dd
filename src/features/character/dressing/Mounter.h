#pragma once

#include "engine/core/Nullable.h"
#include "resources/LoadRequest.h"

namespace engine {
class Renderer;
class SceneObject;
class Transform;
}  // namespace engine

namespace game {

class FashionJewelrysItem;
class FashionPartItem;
class FashionWeaponItem;

// Dresses a model with outfit, jewellery and weapons, alike for units in the world and models in panels. A
// piece is named after its template's path, comes from the pool when it can, and goes back there. What the
// tables or the model lack is skipped, and so is everything without a model. Without a layer, a piece takes
// that of its node.
class HIDDEN Mounter {
 public:
  using Ids = Nullable<std::vector<int>>;

  static Transform* Node(SceneObject* model, std::string_view path);

  // ---- The outfit
  static Ids ReadIds(const std::string& text);  // "3,5"; nothing for an empty text
  // The parts that hang on a part.
  static void ForChainOf(const FashionPartItem& first,
                         const std::function<void(const std::string& path)>& visit);
  // Tells which nodes to show and to hide for the parts that are cut away; without any, all are shown.
  static void CutParts(int fashionID, const Ids& parts,
                       const std::function<void(const std::string& path, bool shown)>& show);
  static void ShowNode(SceneObject* model, const std::string& path, bool shown);
  static void ForColoredNodes(int fashionID, int job,
                              const std::function<void(const std::string& path)>& color);
  static Renderer* NodeRenderer(SceneObject* model, const std::string& path);
  static std::string SuitFolder(int partnerFashionID);  // empty for no such outfit

  // ---- Jewellery
  // Brings the worn ids in line with the text, and returns those to put on.
  static Ids ChangeJewelry(Ids& worn, const std::string& text, Ids& putOff);
  static Transform* JewelryNode(SceneObject* model, int job, int part);
  using PutOnJewelry = std::function<void(SceneObject& piece, FashionJewelrysItem& item)>;
  // Hands `putOn` a parked piece, or else loads the template at once; `loaded` gets its path and the row.
  static void FetchJewelry(int id, const PutOnJewelry& putOn, const LoadComplete& loaded);
  // The same, but loads it in the background. Emptying `loads` gives up what is on its way.
  static void FetchJewelry(int id, std::vector<LoadRequest>& loads, Object& owner, const PutOnJewelry& putOn,
                           const LoadComplete& loaded);
  // For `loaded` to call with what it gets: hands `putOn` the piece.
  static void TakeJewelry(const Own<Object>& asset, const Value& asked, const PutOnJewelry& putOn);
  static void MountJewelry(SceneObject& piece, Transform* node, const FashionJewelrysItem& item, int job,
                           const std::string& layer);
  static void RemoveJewelry(int id, const std::function<Transform*(int part)>& findNode);
  static void ClearJewelry(SceneObject* model, int job);

  // ---- Weapons. A weapon has a piece for each of its bones.
  using PutOnWeapon = std::function<void(SceneObject& piece, FashionWeaponItem& item, uint8_t index)>;
  // Hands `putOn` the parked pieces and loads the others; `loaded` gets the path, the row and the index.
  // Emptying `loads` gives up those that are on their way.
  static void FetchWeapon(int id, std::vector<LoadRequest>& loads, Object& owner, const PutOnWeapon& putOn,
                          const LoadComplete& loaded);
  // As TakeJewelry; false when there is no piece.
  static bool TakeWeapon(const Own<Object>& asset, const Value& asked, const PutOnWeapon& putOn);
  static bool MountWeapon(SceneObject& piece, Transform* bone,
                          const std::string& layer);  // parks it without a bone
  static std::optional<std::string> WeaponBonePath(FashionWeaponItem& item, size_t index);
  using FindBone = std::function<Transform*(const std::string& path)>;
  static void RemoveWeapon(FashionWeaponItem* item, const FindBone& findBone);
  static void ClearWeapons(int job, const FindBone& findBone);
};

}  // namespace game
