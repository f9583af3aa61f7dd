/*
 * Turns ids into pieces on nodes: it looks rows up in the fashion tables, finds nodes by path and
 * moves pieces between the pool and the model. It keeps no state; callers own the worn ids and the
 * load requests, and pass in callbacks. A fetch hands a parked piece to `putOn` within the call,
 * or starts a load whose completion the caller passes to the matching Take method, which ends in
 * `putOn` too. Taking off goes by node, so callers must know that the piece there is the one they
 * mean.
 */
#include "features/character/dressing/Mounter.h"

#include "app/helpers/StringParseUntil.h"
#include "app/tools/GameTools.h"
#include "engine/render/Layers.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/scene/SceneObject.h"
#include "features/character/FashionData.h"
#include "features/character/FashionJewelryPartData.h"
#include "features/character/FashionJewelrysData.h"
#include "features/character/FashionPartData.h"
#include "features/character/WeaponFashionData.h"
#include "features/items/ItemData.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/PoolManager.h"
#include "resources/PooledInstance.h"
#include "resources/ResourcesDefine.h"

namespace game {

namespace {

// The first that was put there. The node's own children stay.
void ParkPieceOn(Transform* node) {
  for (int i = 0; node && i < node->ChildCount(); ++i) {
    SceneObject& piece = node->Child(i).GetSceneObject();
    // PooledInstance tells a mounted piece from the bones and meshes under the same node. At most
    // one piece leaves in a call.
    if (piece.Get<PooledInstance>()) return PoolManager::Instance->AddPool(&piece, false);
  }
}

bool MountPiece(SceneObject& piece, Transform* node, const std::string& layer,
                const Vector3& position = Vector3(0), const Vector3& angles = Vector3(0)) {
  // A piece that cannot be mounted has no other owner, so it goes back to the pool here; callers
  // must not touch it after a false.
  if (!node) {
    PoolManager::Instance->AddPool(&piece, false);
    return false;
  }
  Transform& place = piece.GetTransform();
  // Scale, position and angles are all overwritten, so a piece from the pool carries nothing over
  // from the node it last sat on.
  place.SetParent(node, false);
  place.SetLocalScale(Vector3(1));
  place.SetLocalPosition(position);
  place.SetLocalAngles(angles);
  GameTools::SetLayer(place, layer.empty() ? node->GetSceneObject().Layer() : Layers::Number(layer));
  return true;
}

// The row gives the item, and the item the path of the template. If the id is not positive or
// either lookup fails, neither `putOn` nor `load` is called.
template <class Load>
void FetchPiece(int jewelry, const Mounter::PutOnJewelry& putOn, Load load) {
  const Own row(jewelry > 0 ? FashionJewelrysData::GetJewelryItemByID(jewelry) : nullptr);
  const Own item(row ? ItemData::GetItem(row->ItemID) : nullptr);
  if (!item) return;
  if (SceneObject* parked = PoolManager::ParkedInstance(item->Resource)) return putOn(*parked, *row);
  // TakeJewelry reads this list by position: the path at 0, the row at 1.
  load(item->Resource, ValueList{item->Resource, Own<Object>(row)});
}

}  // namespace

Transform* Mounter::Node(SceneObject* model, std::string_view path) {
  return model ? model->GetTransform().FindChild(path) : nullptr;
}

Mounter::Ids Mounter::ReadIds(const std::string& text) {
  if (text.empty()) return {};
  return StringParseUntil::ParseStr2IntList(text, ',');
}

// Here and below, what is walked is a copy or owned: scripts may stand in for what is called, and change the
// tables. Ids of chained parts are bytes, so a longer chain runs in a circle.
void Mounter::ForChainOf(const FashionPartItem& first,
                         const std::function<void(const std::string& path)>& visit) {
  // The first part itself is not visited. If it has child 4, 4 has child 9 and 9 has child 0, the
  // paths of 4 and 9 are visited. A missing row or a part with the first one's subId also ends the
  // walk.
  const Own<const FashionPartItem> start(&first);
  Own<const FashionPartItem> part = start;
  for (int step = 0; step < UINT8_MAX && part->child != 0; ++step) {
    part = Own<const FashionPartItem>(FashionPartData::GetPartItemByID(part->child));
    if (!part || part->subId == start->subId) return;
    visit(part->path);
  }
}

// Everything is shown first and the cuts follow, so for a path that is named twice the later call
// decides. A listed part with subId 0 stays visible and only its chain is hidden; with another
// subId it is hidden as well.
void Mounter::CutParts(int fashionID, const Ids& parts,
                       const std::function<void(const std::string& path, bool shown)>& show) {
  const std::vector<std::vector<int>>* groups = FashionData::GetAllSubParts(fashionID);
  if (!groups) return;
  // Also those that an earlier list has cut off.
  for (const std::vector<int>& group : std::vector(*groups))
    for (int id : group)
      if (const Own part(FashionPartData::GetPartItemByID(id)); part) show(part->path, true);
  if (!parts.IsThere()) return;
  for (int id : std::vector<int>(parts)) {
    const Own part(FashionPartData::GetPartItemByID(id));
    if (!part) continue;
    show(part->path, part->subId == 0);
    ForChainOf(*part, [&](const std::string& path) { show(path, false); });
  }
}

void Mounter::ShowNode(SceneObject* model, const std::string& path, bool shown) {
  Transform* node = Node(model, path);
  // Compares the node's own flag, because under an inactive parent the node would look hidden
  // whatever its flag says.
  if (node && node->GetSceneObject().IsSelfActive() != shown) node->GetSceneObject().SetActive(shown);
}

// Parts may share a chained part, so `color` has to bear getting the same path more than once.
void Mounter::ForColoredNodes(int fashionID, int job,
                              const std::function<void(const std::string& path)>& color) {
  const std::vector<int>* regions = FashionData::GetColorPartsByID(fashionID);
  if (!regions) return;
  for (int region : std::vector(*regions)) {
    const FashionPartData::Parts* parts = FashionPartData::GetSubPartsByJobAndPart(job, region);
    if (!parts) return;
    for (const Own<FashionPartItem>& part : std::vector(*parts)) {
      color(part->path);
      ForChainOf(*part, color);
    }
  }
}

// Only a SkinnedMeshRenderer counts; a node with another kind of renderer gives null.
Renderer* Mounter::NodeRenderer(SceneObject* model, const std::string& path) {
  Transform* node = Node(model, path);
  return node ? node->GetSceneObject().Get<SkinnedMeshRenderer>() : nullptr;
}

std::string Mounter::SuitFolder(int partnerFashionID) {
  FashionPartnerInfo* outfit =
      partnerFashionID > 0 ? FashionData::GetFashionPartnerInfo(partnerFashionID) : nullptr;
  return outfit ? std::to_string(outfit->SuitIndex) : "";
}

// With 3,5,7 worn and the text "7,9,3", 7 and 3 are kept, `putOff` ends as 5, the result is 9, and
// `worn` becomes 7,3,9: kept ids first, new ones behind them.
Mounter::Ids Mounter::ChangeJewelry(Ids& worn, const std::string& text, Ids& putOff) {
  Ids putOn = ReadIds(text);
  putOff = std::exchange(worn, putOn);
  // With either list absent there is nothing to keep: `worn` already holds the new ids, and both
  // lists stand in full.
  if (!putOn.IsThere() || !putOff.IsThere()) return putOn;

  worn.clear();
  // Backwards, so that erasing an entry does not shift those still to be visited.
  for (size_t i = putOff.size(); i-- > 0;) {
    auto kept = std::ranges::find(putOn, putOff[i]);
    if (kept == putOn.end()) continue;
    worn.push_back(*kept);
    putOn.erase(kept);
    putOff.erase(putOff.begin() + ptrdiff_t(i));
  }
  worn.insert(worn.end(), putOn.begin(), putOn.end());
  return putOn;
}

Transform* Mounter::JewelryNode(SceneObject* model, int job, int part) {
  FashionJewelryPartItem* mount = FashionJewelryPartData::GetItemByID(uint8_t(job), uint8_t(part));
  return mount ? Node(model, mount->path) : nullptr;
}

void Mounter::FetchJewelry(int id, const PutOnJewelry& putOn, const LoadComplete& loaded) {
  FetchPiece(id, putOn, [&](const std::string& path, const Value& asked) {
    IResManager::Instance->LoadAsset(path, loaded, asked, IResExtend::Prefab, true, false);
  });
}

void Mounter::FetchJewelry(int id, std::vector<LoadRequest>& loads, Object& owner, const PutOnJewelry& putOn,
                           const LoadComplete& loaded) {
  FetchPiece(id, putOn, [&](const std::string& path, const Value& asked) {
    loads.emplace_back().Load(&owner, loaded, path, IResExtend::Prefab, asked);
  });
}

void Mounter::TakeJewelry(const Own<Object>& asset, const Value& asked, const PutOnJewelry& putOn) {
  // A load that failed brings no asset, and the piece is skipped.
  if (!asset) return;
  const ValueList& request = asked.AsList();
  // The instance is made under the path that FetchPiece asks the pool for, so once parked it can
  // be found again.
  if (SceneObject* piece = PoolManager::NewInstance(asset, request.at(0).AsText()))
    putOn(*piece, request.at(1).As<FashionJewelrysItem>());
}

void Mounter::MountJewelry(SceneObject& piece, Transform* node, const FashionJewelrysItem& item, int job,
                           const std::string& layer) {
  // The tables start with job 1, so job 3 reads entry 2. A job without an entry gets zero offsets.
  MountPiece(piece, node, layer, EntryAt(item.localPos, int64_t(job) - 1).value_or(Vector3(0)),
             EntryAt(item.localRot, int64_t(job) - 1).value_or(Vector3(0)));
}

// Only the row's Part is used, so this parks whichever pooled piece comes first on that node, even
// if it belongs to another id.
void Mounter::RemoveJewelry(int id, const std::function<Transform*(int part)>& findNode) {
  if (FashionJewelrysItem* row = id > 0 ? FashionJewelrysData::GetJewelryItemByID(id) : nullptr)
    ParkPieceOn(findNode(row->Part));
}

void Mounter::ClearJewelry(SceneObject* model, int job) {
  if (const auto* mounts = FashionJewelryPartData::GetJewelryPartsByJob(uint8_t(job)))
    for (const Own<FashionJewelryPartItem>& mount : std::vector(*mounts))
      ParkPieceOn(Node(model, mount->path));
}

void Mounter::FetchWeapon(int id, std::vector<LoadRequest>& loads, Object& owner, const PutOnWeapon& putOn,
                          const LoadComplete& loaded) {
  // Gives up what an earlier fetch still has on its way; one list of loads serves one weapon at a
  // time.
  loads.clear();
  Own<FashionWeaponItem> item(WeaponFashionData::GetItemById(id));
  const std::vector<std::string>* models = item ? item->GetModelIDs() : nullptr;
  // Without a row or models the list is empty and no callback ever comes, which callers that wait
  // must check for.
  const std::vector<std::string> names = models ? *models : std::vector<std::string>();
  for (size_t i = 0; i < names.size(); ++i) {
    std::string path = ResourcesDefine::mWeaponFashionPath + names[i];
    if (SceneObject* parked = PoolManager::ParkedInstance(path)) {
      putOn(*parked, *item, uint8_t(i));
    } else {
      // The index travels with the request because pieces may arrive in any order and each needs
      // it to find its bone.
      loads.emplace_back().Load(&owner, loaded, path, IResExtend::Prefab,
                                ValueList{path, Own<Object>(item), i});
    }
  }
}

// True means that a piece was made and handed over, not that it found a bone.
bool Mounter::TakeWeapon(const Own<Object>& asset, const Value& asked, const PutOnWeapon& putOn) {
  if (!asset) return false;
  const ValueList& request = asked.AsList();
  SceneObject* piece = PoolManager::NewInstance(asset, request.at(0).AsText());
  if (piece) putOn(*piece, request.at(1).As<FashionWeaponItem>(), request.at(2).As<uint8_t>());
  return piece;
}

bool Mounter::MountWeapon(SceneObject& piece, Transform* bone, const std::string& layer) {
  return MountPiece(piece, bone, layer);
}

// Paths pair with the model ids by index. With two models and one path, piece 1 gets no path and
// so ends up in the pool.
std::optional<std::string> Mounter::WeaponBonePath(FashionWeaponItem& item, size_t index) {
  const std::vector<std::string>* paths = item.GetPaths();
  return paths && index < paths->size() ? std::optional((*paths)[index]) : std::nullopt;
}

void Mounter::RemoveWeapon(FashionWeaponItem* item, const FindBone& findBone) {
  const std::vector<std::string>* paths = item ? item->GetPaths() : nullptr;
  if (!paths) return;
  for (const std::string& path : std::vector(*paths)) ParkPieceOn(findBone(path));
}

// Nothing here knows which weapon is worn, so the bones of all the job's weapons are visited; a
// bone that several share is simply visited again.
void Mounter::ClearWeapons(int job, const FindBone& findBone) {
  if (const auto* weapons = WeaponFashionData::GetAllWeaponByJob(uint8_t(job)))
    for (const Own<FashionWeaponItem>& weapon : std::vector(*weapons)) RemoveWeapon(weapon.Get(), findBone);
}

}  // namespace game
