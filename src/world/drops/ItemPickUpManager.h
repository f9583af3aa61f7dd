#pragma once

#include <deque>
#include <optional>
#include <unordered_map>
#include <vector>

#include "engine/core/Nullable.h"
#include "engine/core/Value.h"
#include "engine/scene/Component.h"
#include "world/drops/PickUpData.h"

namespace script {
class Table;
}

namespace game {

class ItemPickUp;
class VarList;

// Shows what the server or a script drops. The objects of drops are parked by model, and used again.
class ItemPickUpManager : public Component {
 public:
  using Drops = std::vector<Own<PickUpData>>;

  static inline Ref<ItemPickUpManager> Instance;

  std::vector<Ref<ItemPickUp>> StaticList;

  void Init();
  void UnInit();

  // What is dropped (ItemPickUpManagerMessage.cpp).
  void OnDropItemMsg(const VarList& args);
  void AddItemInfo(const VarList& args);
  bool GetItemData(const VarList& args, Nullable<Drops>& list, bool& isBox, bool& isBoss);
  bool NeedShowBossDropItems() const;
  int GetEquipColor(int equipStar) const;
  // Each entry has "sprName", the item's id, "count" and "bind"; what is missing counts as 0.
  void ClientDrop(const Vector3& pos, const script::Table& table);
  Own<PickUpData> GetPickUpData(int64_t id, int64_t count, int bind,
                                const Vector3& pos) const;  // null: no such item

  // Where it lands.
  void AddItemBoxPickUP(const Drops& list);  // a boss's, further apart
  void AdditemPickUP(const Drops& list);
  Vector3 GetRandomPos(const Vector3& pos, float minDis, float maxDis) const;
  Vector3 GetRandomPosAndCanStand(const Vector3& pos, float minDis, float maxDis) const;
  Vector3 GetBoxObjectPos(const Vector3& pos, const Quaternion& rotation, int z, int x) const;

  // Its object.
  void OnAddItemPickUPTimer(const ValueList& args);
  void AddItemPickUP(const Own<PickUpData>& data, const Vector3& pos, int state = 0, float offsetY = 0,
                     float time = 0, float npcHeight = 0);  // only the data count
  void OnLoadDropEffectComplete(const Own<Object>& o, const Value& obj);
  void SetGameObjectData(SceneObject* go, const Own<PickUpData>& data);
  SceneObject* GetFromCache(const std::string& path);
  void CollectObject(const std::string& path, SceneObject& go);
  bool AddObj(ItemPickUp* item);
  bool DestroyObj(ItemPickUp& item);  // whether it was listed
  void DestroyAll();

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void Scatter(const Drops& list, float minDis, float maxDis);

  std::unordered_map<std::string, std::deque<Ref<SceneObject>>> mItemObjects;
  bool mInited = false;
};

}  // namespace game
