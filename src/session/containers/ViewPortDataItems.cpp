/*
 * Turns the server's objects into typed items, choosing their kind by the view's id and, in mixed
 * containers, by the object's script. ReadSlot finds or makes the slot's item, QueryViewPortData
 * fills the common fields, and the kind's reader adds those of its own class. Both steps go
 * through KindOf, so the class made and the reader applied agree. A new kind needs a reader, a
 * Kind constant and a branch in KindOf.
 */
#include "engine/core/ValueConversion.h"
#include "features/items/bag/EquipmentInfo.h"
#include "features/items/bag/HatchItemInfo.h"
#include "features/items/bag/ItemInfo.h"
#include "features/items/bag/MagatanaItemInfo.h"
#include "features/partners/PartnerInfo.h"
#include "session/containers/ViewPortData.h"
#include "skills/tables/SkillItemInfo.h"

namespace game {

namespace {

// A kind of items: how one is made and how the fields that only it has are read.
struct Kind {
  const std::type_info& type;
  Own<ViewItem> (*make)();
  void (*read)(ViewItem& item, const IGameObj& vObj);
};

// Read is a template argument, so the lambdas capture nothing and turn into the plain function
// pointers that Kind stores. The cast relies on the item being an Item already, which ReadSlot
// sees to.
template <class Item, void (*Read)(Item&, const IGameObj&)>
constexpr Kind kKind{typeid(Item), [] { return Own<ViewItem>(Make<Item>()); },
                     [](ViewItem& item, const IGameObj& vObj) { Read(*ObjectAs<Item>(&item), vObj); }};

constexpr const Kind* kItem = &kKind<ItemInfo, ViewPortData::QueryItemData>;
constexpr const Kind* kGem = &kKind<MagatanaItemInfo, ViewPortData::QueryMagatamaItemData>;
constexpr const Kind* kHatchItem = &kKind<HatchItemInfo, ViewPortData::QueryHatchItemData>;
constexpr const Kind* kEquipment = &kKind<EquipmentInfo, ViewPortData::QueryEquipmentData>;
constexpr const Kind* kPartner = &kKind<PartnerInfo, ViewPortData::QueryPartnerData>;
constexpr const Kind* kSkill = &kKind<SkillItemInfo, ViewPortData::QuerySkillData>;

// What a container holds; null for one that holds nothing that we know.
const Kind* KindOf(const std::string& viewId, const std::string& script) {
  if (viewId == "1") return kEquipment;
  if (viewId == "6") return kPartner;
  if (viewId == "40" || viewId == "43") return kSkill;
  // The containers above hold one kind whatever the script says. These two are mixed, and a script
  // that isn't named below gives a plain ItemInfo.
  if (viewId != "2" && viewId != "7") return nullptr;
  if (script == "Equipment") return kEquipment;
  if (script == "Magatama") return kGem;
  if (script == "UnlockItem") return kHatchItem;
  return kItem;
}

// What everything in the bag has.
template <class Item>
void ReadBagItem(Item& item, const IGameObj& vObj) {
  item.tabType = vObj.QueryPropInt("TabType");
  item.sortPriority = vObj.QueryPropInt("SortPriority");
  item.colorLevel = vObj.QueryPropInt("ColorLevel");
}

}  // namespace

void ViewPortData::ReadSlot(int slot, const Own<IGameViewObj>& vObj) {
  PATCHABLE(this, slot, vObj);
  // Both checks come before mPackItems[slot], which adds an empty entry for a new slot; the
  // queries dereference the items they walk over and couldn't take one.
  if (!vObj) throw Error("view {} has nothing in slot {}", mPackViewID, slot);
  const Kind* kind = KindOf(mPackViewID, vObj->QueryPropString("Script"));
  if (!kind) throw Error("nobody knows what the container {} holds", mPackViewID);
  Own<ViewItem>& item = mPackItems[slot];
  // typeid compares the exact class: a slot that changes from a gem to equipment gets a new
  // object, while one of the same kind is read again in place, so pointers to it stay good.
  if (!item || typeid(*item) != kind->type) {
    item = kind->make();
    item->viewObj = vObj;
  }
  item->index = slot;
  QueryViewPortData(*item, *vObj);
}

// The item must already be of the class that KindOf picks for this view and script, as the reader
// casts it. Where KindOf gives null, just the common fields are filled.
void ViewPortData::QueryViewPortData(ViewItem& item, const IGameObj& vObj) {
  PATCHABLE(this, item, vObj);
  item.script = vObj.QueryPropString("Script");
  item.viewid = mPackViewID;
  item.uniqueId = vObj.QueryPropString("UniqueID");
  item.itemId = vObj.QueryPropInt64("ConfigID");
  item.bindStatus = vObj.QueryPropInt("BindStatus") > 0;
  item.amount = vObj.QueryPropInt("Amount");
  item.limitLevel = vObj.QueryPropInt("LimitLevel");
  item.Owned = vObj.QueryPropInt("Owned");
  item.MyItemPutInMyBag = vObj.QueryPropInt("MyItemPutInMyBag");
  if (const Kind* kind = KindOf(mPackViewID, item.script)) kind->read(item, vObj);
}

void ViewPortData::QueryItemData(ItemInfo& item, const IGameObj& vObj) {
  PATCHABLE(item, vObj);
  ReadBagItem(item, vObj);
  item.validTime = vObj.QueryPropInt("ValidTime");
  item.overTime = vObj.QueryPropInt64("OverTime");
}

void ViewPortData::QueryMagatamaItemData(MagatanaItemInfo& item, const IGameObj& vObj) {
  PATCHABLE(item, vObj);
  ReadBagItem(item, vObj);
  item.overTime = vObj.QueryPropInt64("OverTime");
}

void ViewPortData::QueryHatchItemData(HatchItemInfo& item, const IGameObj& vObj) {
  PATCHABLE(item, vObj);
  ReadBagItem(item, vObj);
  item.UnlockTime = vObj.QueryPropInt64("UnlockTime");
}

void ViewPortData::QueryEquipmentData(EquipmentInfo& item, const IGameObj& vObj) {
  PATCHABLE(item, vObj);
  ReadBagItem(item, vObj);
  item.equipStar = vObj.QueryPropInt("EquipStar");
  item.equipPower = vObj.QueryPropInt("EquipPower");
}

void ViewPortData::QueryPartnerData(PartnerInfo& item, const IGameObj& vObj) {
  PATCHABLE(item, vObj);
  item.level = vObj.QueryPropInt("PartnerLevel");
  item.power = vObj.QueryPropInt("FightingPower");
  item.starLevel = vObj.QueryPropInt("Star");
  // Eleven star levels make one star, by integer division: levels 0 to 10 give 1, 11 to 21 give 2,
  // and 25 gives 25 / 11 + 1 = 3.
  item.star = item.starLevel / 11 + 1;
  item.exp = vObj.QueryPropInt64("Exp");
  item.upExp = vObj.QueryPropInt64("UpgradeExp");
}

void ViewPortData::QuerySkillData(SkillItemInfo& item, const IGameObj& vObj) {
  PATCHABLE(item, vObj);
  item.skillId = vObj.QueryPropInt64("ConfigID");
  item.skillLevel = vObj.QueryPropInt("Level");
}

void ViewPortData::QueryTreasureItemData(TreasureInfo& item, const IGameObj& vObj) {
  PATCHABLE(item, vObj);
}

}  // namespace game
