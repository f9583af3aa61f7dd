// What the server's drop message and a script's list say is dropped.

#include "app/defines/GameDefine.h"
#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/scripting/LuaManager.h"
#include "app/tools/GameTools.h"
#include "features/items/ItemData.h"
#include "net/values/VarList.h"
#include "script/Table.h"
#include "units/base/IUnitObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/drops/GoldDropPackData.h"
#include "world/drops/ItemPickUpManager.h"

namespace game {

// Each kind of money is an item, with an id in one of two ranges.
static bool IsMoney(int64_t id) {
  // Both ends of each range count: 39999920 is money, 39999921 isn't.
  return (id >= 39999911 && id <= 39999920) || (id >= 39999951 && id <= 39999959);
}

// The last piece has what is left over.
static void AppendPieces(const PickUpData& whole, int pieces, int entryEnd, ItemPickUpManager::Drops& list) {
  for (int i = 0; i < pieces; ++i) {
    PickUpData& piece = *list.emplace_back(Make<PickUpData>(whole));
    // The entry's end tells apart two entries of the same money: split in two, the first entry of
    // a message gives the endings 8_0 and 8_1, the second 11_0 and 11_1.
    piece.strPickupIdent = fmt::format("{}_{}_{}", whole.ItemId, entryEnd, i);
    // An amount of 10 in 3 pieces makes 3, 3 and 4; an amount of 2 makes 0, 0 and 2.
    piece.amount = whole.amount / pieces + (i == pieces - 1 ? whole.amount % pieces : 0);
  }
}

static bool IsWorthShowing(const PickUpData& drop) {
  // A drop without an item row is equipment, as MakeDrop returns null when there is neither row.
  return !drop.iInfo || (drop.iInfo->Script != GameDefine::Script_PlayerExpItem &&
                         drop.iInfo->Script != GameDefine::Script_CapitalItem);
}

static Own<PickUpData> MakeDrop(const ItemPickUpManager& manager, int64_t id, int64_t count, int bind,
                                const Vector3& pos) {
  Own<PickUpData> drop = Make<PickUpData>();
  drop->bMoney = IsMoney(id);
  drop->iInfo = ShareOwnership(ItemData::GetItem(id));
  // An id in the money ranges isn't looked up as equipment, so without an item row it gives no
  // drop.
  if (!drop->iInfo && !drop->bMoney) drop->eInfo = ShareOwnership(ItemData::GetEquip(id));
  if (!drop->Row()) return nullptr;
  // An item's row has the colour itself, while the level of equipment is taken as stars and goes
  // through GetEquipColor.
  drop->ColorLevel = drop->iInfo ? drop->iInfo->ColorLevel : manager.GetEquipColor(drop->eInfo->ColorLevel);
  drop->ItemId = id;
  drop->strPickupIdent = std::to_string(id);
  drop->amount = count;
  drop->bindStates = bind;
  drop->npcPos = pos;
  return drop;
}

void ItemPickUpManager::OnDropItemMsg(const VarList& args) {
  PATCHABLE(this, args);
  // The flag is set before the drops are read; without the Lua manager or the table the drops
  // still go on.
  if (LuaManager::Instance)
    if (auto obtained = LuaManager::Instance->GetGlobalLuaValue("ObtainData").As<Own<script::Table>>())
      obtained->Set("is_show_effect", false);
  AddItemInfo(args);
}

void ItemPickUpManager::AddItemInfo(const VarList& args) {
  PATCHABLE(this, args);
  Nullable<Drops> list;
  bool isBox = false, isBoss = false;
  if (!GetItemData(args, list, isBox, isBoss) || !list.IsThere()) return;
  isBoss ? AddItemBoxPickUP(list) : AdditemPickUP(list);
}

bool ItemPickUpManager::GetItemData(const VarList& args, Nullable<Drops>& list, bool& isBox, bool& isBoss) {
  PATCHABLE(this, args, list, isBox, isBoss);
  // The dropper is value 2, the split 3 and the number of entries 4. Entries begin at 5 with three
  // values each, so the second one begins at 8.
  enum { kDropper = 2, kSplit, kEntries, kFirstEntry };
  enum { kId, kAmount, kBind, kEntrySize };
  constexpr int kMostPieces = 500;  // of one message

  list.Drop();
  isBox = false;
  ObjID dropper = args.GetObject(kDropper);
  if (dropper.IsNull()) return false;
  IUnitObject* unit = UnitObjectManager::Instance->FindUnitObjectByIdent(dropper);
  if (!unit) {
    LogManager::Log("the object ident:", dropper.ToString(), "is invalidate");
    return false;
  }
  if (unit->DataObject())
    GoldDropPackData::GetDropPackByNpcType(unit->NpcType);  // loads the table, for scripts
  isBoss = unit->IsBoss;

  list.clear();
  // The message's own count is held to what it really carries: 12 values have room for (12 - 5) /
  // 3 = 2 entries, whatever number is claimed.
  int entries = std::min(args.GetInt(kEntries), (args.GetCount() - kFirstEntry) / kEntrySize);
  if (entries <= 0) return true;
  // The entries share the limit: with 3 of them each may be split into 166 pieces at most, and
  // with more than 500 each is held to 1.
  int pieces = std::min(args.GetInt(kSplit), std::max(kMostPieces / entries, 1));
  bool shows = NeedShowBossDropItems();
  ValueList shown;
  for (int at = kFirstEntry; at < kFirstEntry + entries * kEntrySize; at += kEntrySize) {
    Own<PickUpData> drop = MakeDrop(*this, args.GetInt64(at + kId), args.GetInt64(at + kAmount),
                                    args.GetInt(at + kBind), unit->Position());
    if (!drop) {
      LogManager::LogError("custom message 354: there is no item ", args.GetInt64(at + kId));
    } else if (drop->bMoney) {
      AppendPieces(*drop, pieces, at + kEntrySize, list);
    } else {
      list.push_back(drop);
      // Money never gets into this list, so the event below is about items and equipment.
      if (IsWorthShowing(*drop)) shown.push_back(ToValue(drop));
    }
  }
  if (shows && !shown.empty()) RaiseEvent("ShowBossDropItems", shown);
  return true;
}

bool ItemPickUpManager::NeedShowBossDropItems() const {
  PATCHABLE(this);
  SceneMode mode = SceneModeNow();
  return mode == SceneMode::LoveScene || mode == SceneMode::MultiScene || mode == SceneMode::HighTower ||
         mode == SceneMode::TowerScene;
}

int ItemPickUpManager::GetEquipColor(int equipStar) const {
  PATCHABLE(this, equipStar);
  constexpr int kFirstStars[] = {1, 4, 6, 9};  // of the colours 2 to 5
  // Counts the thresholds that the stars have reached: 0 stars give 1, 5 stars give 1 + 2 = 3, and
  // 9 or more give 5.
  return 1 + int(std::ranges::upper_bound(kFirstStars, equipStar) - kFirstStars);
}

Own<PickUpData> ItemPickUpManager::GetPickUpData(int64_t id, int64_t count, int bind,
                                                 const Vector3& pos) const {
  PATCHABLE(this, id, count, bind, pos);
  return MakeDrop(*this, id, count, bind, pos);
}

void ItemPickUpManager::ClientDrop(const Vector3& pos, const script::Table& table) {
  PATCHABLE(this, pos, table);
  Drops list;
  for (const auto& [key, value] : table.AsMap()) {
    // What isn't a table under an integer key is passed over, and the rest of the list still
    // counts.
    if (key.GetKind() != Value::Kind::Int || value.GetKind() != Value::Kind::Object) continue;
    const auto* entry = dynamic_cast<const script::Table*>(value.AsObject().Get());
    if (!entry) continue;
    int64_t id = GameTools::LongParse(entry->Get("sprName").ToText());
    Own<PickUpData> drop = GetPickUpData(id, entry->Get<int>("count"), entry->Get<int>("bind"), pos);
    if (!drop) continue;
    // Money stays one drop here, with the plain id as its identifier, as it doesn't go through
    // AppendPieces.
    drop->clientEffect = true;
    list.push_back(drop);
  }
  AdditemPickUP(list);
}

}  // namespace game
