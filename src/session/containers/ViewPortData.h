#pragma once

#include <tsl/ordered_map.h>

#include "engine/core/Delegate.h"
#include "session/containers/ViewEventType.h"
#include "session/containers/ViewItem.h"
#include "session/hubs/IDataView.h"
#include "session/mirror/GameView.h"

namespace game {

class EquipmentInfo;
class HatchItemInfo;
class ItemInfo;
class MagatanaItemInfo;
class PartnerInfo;
class SkillItemInfo;
class TreasureInfo;

using OnUpdataCallBack = Delegate<void(const std::string& viewID, ViewEventType eventType,
                                       const std::string& obj_index, const std::string& name)>;

// One of the server's containers as typed items by slot. It follows its view while it is registered with the
// hub, and reports each change through its callback.
class ViewPortData : public Object, public IDataView {
 public:
  // In the order in which the slots were filled.
  using Items = tsl::ordered_map<int, Own<ViewItem>>;

  std::string mPackViewID;
  Own<IGameView> mPackView;    // stays when the server deletes it, until it creates another
  Nullable<Items> mPackItems;  // made by Init
  int mCapactity = 0;
  int mLockedGrid = 0;
  OnUpdataCallBack onUpdataCallBack;

  READABLE int mAmount() const;      // of items
  READABLE int mFreeBoxNum() const;  // slots that are neither taken nor locked

  void Init(const std::string& viewId, const OnUpdataCallBack& callBack);
  void RegistViewCallback();
  void UnRegistViewCallback();
  void ClearData();  // tells nobody

  void on_create_view(const std::string& view_id, int capacity) override;
  void on_delete_view(const std::string& view_id) override;
  void on_view_property(const std::string& view_id, int count) override;
  void on_view_add(const std::string& view_id, const std::string& obj_index) override;
  void on_view_remove(const std::string& view_id, const std::string& obj_index) override;
  void on_view_object_property(const std::string& view_id, const std::string& obj_index, int count) override;
  void on_view_object_property_change(const std::string& view_id, const std::string& obj_index,
                                      const std::string& name) override;

  // Reading an item from its object (ViewPortDataItems.cpp).
  void QueryViewPortData(ViewItem& item, const IGameObj& vObj);
  static void QueryItemData(ItemInfo& item, const IGameObj& vObj);
  static void QueryMagatamaItemData(MagatanaItemInfo& item, const IGameObj& vObj);
  static void QueryHatchItemData(HatchItemInfo& item, const IGameObj& vObj);
  static void QueryEquipmentData(EquipmentInfo& item, const IGameObj& vObj);
  static void QueryPartnerData(PartnerInfo& item, const IGameObj& vObj);
  static void QuerySkillData(SkillItemInfo& item, const IGameObj& vObj);
  static void QueryTreasureItemData(TreasureInfo& item, const IGameObj& vObj);  // has nothing to read

  // Queries (ViewPortDataQueries.cpp). Where several items qualify, the first is the answer; null when none
  // does.
  ViewItem* GetViewItemByIndex(int index) const;
  ViewItem* GetItemByUniqueId(const std::string& uniqueId) const;
  ViewItem* GetItemByItemId(int64_t itemId) const;
  ViewItem* GetItemByItemIdPriorityBind(int64_t itemId) const;  // a bound one if there is one
  ViewItem* GetItemByLeastPriorityBind(int64_t itemId) const;   // the same, and of those the smallest stack
  int GetViewItemCount() const;
  const Items* GetViewItemsDic() const;            // null before Init
  int GetItemCountByItemId(int64_t itemId) const;  // all stacks together
  int GetItemCountByItemIdWithBindStatus(int64_t itemId, bool bindStatus) const;
  std::string GetUseItemUniqueId(int64_t itemId) const;

 private:
  OPEN_TO_SCRIPTS;

  bool Follows(const std::string& view_id) const;
  Own<IGameViewObj> ObjectAt(const std::string& obj_index) const;
  // Reads the slot's item anew, after making it when there is none, or one of another kind than the object's.
  void ReadSlot(int slot, const Own<IGameViewObj>& vObj);
  void Report(ViewEventType eventType, const std::string& obj_index = {}, const std::string& name = {});

  template <class Condition>
  ViewItem* Find(Condition condition) const;
  template <class Condition>
  int Count(Condition condition) const;
};

}  // namespace game
