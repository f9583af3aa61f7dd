/*
 * Feeds the client the server's messages about views, which are numbered containers of slots, and
 * checks the items and events that come of them. The fixture first sends the table of property
 * names, since later messages name a property by its place in it, and then starts the manager.
 * Hear delivers a message and returns what listeners noted meanwhile, one line for each event,
 * while Receive just delivers. Most tests follow the manager's items and its callbacks; the last
 * one goes to ViewSystem, which tells followers directly.
 */
#include "session/containers/ViewPortManager.h"

#include "features/items/ItemData.h"
#include "features/items/bag/EquipmentInfo.h"
#include "features/items/bag/HatchItemInfo.h"
#include "features/items/bag/ItemInfo.h"
#include "features/items/bag/MagatanaItemInfo.h"
#include "features/partners/PartnerInfo.h"
#include "session/hubs/HubTest.h"
#include "session/hubs/ViewSystem.h"
#include "skills/tables/SkillItemInfo.h"

namespace game {
namespace {

// The properties of items that the server tells, by their place in its table.
enum Property { Script, UniqueID, ConfigID, BindStatus, Amount, ColorLevel, Star, Level, LockedSize };

class ViewPortManagerTest : public HubTest {
 protected:
  ViewPortManagerTest() {
    // The order must match the Property enum: Amount is the fifth name and so has place 4. The
    // number behind each name is its type and has to fit how Add writes the value: 7 for text, 4
    // for 64 bits and 3 for 32 bits.
    Receive(ServerMessage(102)
                .I16(9)
                .Text0("Script")
                .U8(7)
                .Text0("UniqueID")
                .U8(7)
                .Text0("ConfigID")
                .U8(4)
                .Text0("BindStatus")
                .U8(3)
                .Text0("Amount")
                .U8(3)
                .Text0("ColorLevel")
                .U8(3)
                .Text0("Star")
                .U8(3)
                .Text0("Level")
                .U8(3)
                .Text0("LockedSize")
                .U8(3));
    manager.Init();
  }
  // The catalogues are static and would carry one test's entries into the next.
  ~ViewPortManagerTest() override { ItemData::mItemDic.clear(), ItemData::mEquipDic.clear(); }

  void CreateView(int view, int capacity = 50) { Hear(ServerMessage(110).I16(view).I16(capacity).I16(0)); }
  // Puts an item into a slot with five properties, the number that the message announces before
  // them. The unique id is made from the place, so slot 11 of view 2 gets "2/11".
  std::string Add(int view, int slot, const std::string& script, int64_t id, int amount = 1,
                  bool bound = false) {
    return Hear(ServerMessage(113)
                    .I16(view)
                    .I16(slot)
                    .I32(0)
                    .I16(5)
                    .I16(Script)
                    .Text(script)
                    .I16(UniqueID)
                    .Text(fmt::format("{}/{}", view, slot))
                    .I16(ConfigID)
                    .I64(id)
                    .I16(Amount)
                    .I32(amount)
                    .I16(BindStatus)
                    .I32(bound));
  }
  // Returns a message that is not complete yet: the caller has to append as many pairs of property
  // and value as it announced.
  static ServerMessage Change(int view, int slot, int properties) {
    return ServerMessage(109).U8(1).Object(view, slot).I16(properties);
  }

  // Notes an event with the amount that the slot's item has meanwhile.
  OnViewCallBack Note(const std::string& name) {
    // Looks the item up while the event is running, so the amount shows whether the manager told
    // it before or after the change. Without a slot or an item it is -1. The creation of a view
    // has neither slot nor property and reads "0   -1", with the two empty fields between the
    // spaces.
    return [this, name](ViewEventType event, const std::string& slot, const std::string& property,
                        const std::string& view) {
      ViewItem* item = slot.empty() ? nullptr : manager.GetViewItemData(view, std::stoi(slot));
      heard.push_back(
          fmt::format("{}{} {} {} {}", name, int(event), slot, property, item ? item->amount : -1));
    };
  }

  // Set before the constructor's body runs, which already calls Init on it.
  ViewPortManager& manager = launch.Add<ViewPortManager>();
};

TEST_F(ViewPortManagerTest, FollowsTheBag) {
  manager.AddViewCallBack("2", Note(""), false, false);
  EXPECT_EQ(Hear(ServerMessage(110).I16(2).I16(50).I16(0)), "0   -1");
  EXPECT_EQ(Add(2, 3, "Item", 501, 5), "2 3  5");
  ViewItem* item = manager.GetViewItemData("2", 3);
  // A change of amount is told three times: 7 while the item still has 5, then 8 and 6 when it has
  // 7. Other properties, such as ColorLevel below, raise 6 alone.
  EXPECT_EQ(Hear(Change(2, 3, 1).I16(Amount).I32(7)), "7 3 Amount 5\n8 3 Amount 7\n6 3 Amount 7");
  EXPECT_EQ(Hear(Change(2, 3, 1).I16(ColorLevel).I32(4)), "6 3 ColorLevel 7");
  EXPECT_EQ(dynamic_cast<ItemInfo*>(item)->colorLevel, 4);
  // A change to a slot without an item is passed over.
  EXPECT_EQ(Hear(Change(2, 9, 1).I16(Amount).I32(7)), "");
  EXPECT_EQ(Add(2, 3, "Item", 502, 9), "2 3  9");
  // An item of the same kind in a taken slot fills the existing object anew, so pointers to it
  // stay good.
  EXPECT_EQ(manager.GetViewItemData("2", 3), item);
  EXPECT_EQ(item->itemId, 502);
  EXPECT_EQ(item->viewObj, Own<IGameViewObj>(mClient->GetViewObj("2", "3")));

  // A slot whose thing becomes one of another kind has a new item.
  EXPECT_EQ(Add(2, 3, "Equipment", 601), "2 3  1");
  EXPECT_TRUE(dynamic_cast<EquipmentInfo*>(manager.GetViewItemData("2", 3)));
  EXPECT_EQ(manager.GetViewItemCount("2"), 1);
  // A change of the script alone also replaces the item, and the new one must be tied to the
  // slot's view object again.
  Hear(Change(2, 3, 1).I16(Script).Text("Magatama"));
  ASSERT_TRUE(dynamic_cast<MagatanaItemInfo*>(manager.GetViewItemData("2", 3)));
  EXPECT_TRUE(manager.GetViewItemData("2", 3)->viewObj);

  EXPECT_EQ(Hear(ServerMessage(112).I16(2).I16(1).I16(LockedSize).I32(10)), "5   -1");
  // Of 50 places 10 are locked and one is taken, which leaves 39.
  EXPECT_EQ(manager.GetViewPortData("2")->mFreeBoxNum(), 39);
  // Event 4 comes while the item can still be read, event 3 when it has gone. Removing it a second
  // time tells nothing.
  EXPECT_EQ(Hear(ServerMessage(114).I16(2).I16(3)), "4 3  1\n3 3  -1");
  EXPECT_EQ(Hear(ServerMessage(114).I16(2).I16(3)), "");
  Add(2, 4, "Item", 501);
  // Deleting the view raises a single event, although an item was still in it.
  EXPECT_EQ(Hear(ServerMessage(111).I16(2)), "1   -1");
  EXPECT_EQ(manager.GetViewItemCount("2"), 0);
}

TEST_F(ViewPortManagerTest, TwoItemsExchangeTheirPlaces) {
  CreateView(2);
  Add(2, 3, "Item", 501, 5);
  Add(2, 4, "Equipment", 601);
  manager.AddViewCallBack("2", Note(""), false, false);
  // Both slots are told after the exchange is complete: slot 3 already shows the equipment's 1 and
  // slot 4 the item's 5.
  EXPECT_EQ(Hear(ServerMessage(115).I16(2).I16(3).I16(4)), "2 3  1\n2 4  5");
  EXPECT_EQ(manager.GetViewItemData("2", 3)->itemId, 601);
  EXPECT_EQ(manager.GetViewItemData("2", 4)->itemId, 501);
  // Later changes go by the slot, so this one has to reach the item that moved there and leave the
  // other alone.
  Hear(Change(2, 4, 1).I16(Amount).I32(7));
  EXPECT_EQ(manager.GetViewItemData("2", 4)->amount, 7);
  EXPECT_EQ(manager.GetViewItemData("2", 3)->amount, 1);
}

TEST_F(ViewPortManagerTest, KnowsTheKindsOfItems) {
  for (int view : {1, 2, 6, 7, 40, 43}) CreateView(view);
  // The view and the script together decide the kind. A script without a kind of its own, such as
  // Box, gives a plain ItemInfo.
  struct {
    int view;
    const char* script;
    const std::type_info& kind;
  } cases[] = {{2, "Equipment", typeid(EquipmentInfo)},  {7, "Magatama", typeid(MagatanaItemInfo)},
               {2, "UnlockItem", typeid(HatchItemInfo)}, {7, "Box", typeid(ItemInfo)},
               {1, "Equipment", typeid(EquipmentInfo)},  {6, "Partner", typeid(PartnerInfo)},
               {40, "Skill", typeid(SkillItemInfo)},     {43, "Skill", typeid(SkillItemInfo)}};
  int slot = 0;
  for (const auto& [view, script, kind] : cases) {
    // The slot counts on across the views, from 1 to 8, while all items share the id 5. They can
    // still be found by id, because the search stays within one view.
    Add(view, ++slot, script, 5);
    ViewItem* item = manager.GetViewItemData(std::to_string(view), slot);
    ASSERT_TRUE(item);
    // Compares the exact type, since a cast would also accept a derived one.
    EXPECT_TRUE(typeid(*item) == kind) << view << script;
  }
  EXPECT_EQ(dynamic_cast<SkillItemInfo*>(manager.GetItemById("43", 5))->skillId, 5);

  auto* partner = dynamic_cast<PartnerInfo*>(manager.GetItemById("6", 5));
  // The level arrives in the Star property and the star is worked out from it. These values fit
  // level / 11 + 1 in whole numbers: 10 gives 1, 11 and 21 give 2, 22 gives 3.
  for (auto [level, star] : {std::pair(10, 1), {11, 2}, {21, 2}, {22, 3}}) {
    Hear(Change(6, partner->index, 1).I16(Star).I32(level));
    EXPECT_EQ(partner->star, star);
  }

  // The manager can be told to follow a container whose kind it doesn't know. The item is then
  // logged and left out, and no empty entry is counted.
  manager.RegistContinerCallback("9");
  CreateView(9);
  Add(9, 1, "Item", 5);
  EXPECT_TRUE(Logged("nobody knows what the container 9 holds"));
  EXPECT_EQ(manager.GetViewItemCount("9"), 0);
}

TEST_F(ViewPortManagerTest, FindsItems) {
  CreateView(2);
  struct {
    int amount;
    bool bound;
  } stacks[] = {{1, false}, {5, true}, {3, true}, {3, true}};
  int slot = 0;
  // Item 501 lies in slots 0 to 3: one unbound, then bound stacks of 5, 3 and 3.
  for (auto [amount, bound] : stacks) Add(2, slot++, "Item", 501, amount, bound);
  Add(2, 10, "Item", 502, 4);
  Add(2, 11, "Item", 502, 4);
  Add(2, 12, "Item", 503, 99999, true);

  auto slotOf = [](ViewItem* item) { return item ? item->index : -1; };
  EXPECT_EQ(slotOf(manager.GetItemById("2", 501)), 0);
  // Takes the first bound stack, slot 1, and falls back to the first one of any sort if none is
  // bound, as with 502.
  EXPECT_EQ(slotOf(manager.GetItemByIdPriorityBind("2", 501)), 1);
  EXPECT_EQ(slotOf(manager.GetItemByIdPriorityBind("2", 502)), 10);
  // Takes the smallest bound stack. Slots 2 and 3 both hold 3, and the earlier one wins. A bound
  // stack of 99999 isn't found by this search at all.
  EXPECT_EQ(slotOf(manager.GetItemByLeastPriorityBind("2", 501)), 2);
  EXPECT_EQ(slotOf(manager.GetItemByLeastPriorityBind("2", 502)), 10);
  EXPECT_EQ(slotOf(manager.GetItemByLeastPriorityBind("2", 503)), -1);
  EXPECT_EQ(slotOf(manager.GetItemByUniqueId("2", "2/11")), 11);
  // Bound and unbound stacks are added up, 1 + 5 + 3 + 3, while the next count leaves out the
  // bound ones.
  EXPECT_EQ(manager.GetItemCountByItemId("2", 501), 12);
  EXPECT_EQ(manager.GetItemCountByItemIdWithBindStatus("2", 501, false), 1);
  EXPECT_EQ(manager.GetViewPortData("2")->GetUseItemUniqueId(502), "2/10");

  EXPECT_FALSE(manager.GetPackageItemDataByType(""));
  // A view that doesn't exist gives nothing or 0 and no error.
  EXPECT_FALSE(manager.GetViewAllData("3"));
  EXPECT_EQ(manager.GetItemCountByItemId("3", 501), 0);
}

TEST_F(ViewPortManagerTest, ListsItemsByTheCatalogue) {
  auto item = Make<ItemDataItem>();
  item->ColorLevel = 6;
  ItemData::mItemDic.Store(501, item);
  // Both pieces have the same colour, so that their type alone decides between them. The id 777
  // stays out of the catalogue on purpose.
  for (auto [id, type] : {std::pair(601, 9), {602, 2}}) {
    auto equip = Make<EquipDataItem>();
    equip->ColorLevel = 1;
    equip->EquipType = uint8_t(type);
    ItemData::mEquipDic.Store(id, equip);
  }
  CreateView(2);
  Add(2, 0, "Item", 777, 2);
  Add(2, 1, "Item", 777, 3, true);
  Add(2, 2, "Item", 501);
  Add(2, 3, "Equipment", 601);
  Add(2, 4, "Equipment", 602);
  Add(2, 5, "Item", 777, 3);

  auto slots = [](const std::vector<ViewItem*>& items) {
    std::vector<int> slots;
    for (ViewItem* item : items) slots.push_back(item->index);
    return slots;
  };
  EXPECT_EQ(slots(*manager.GetViewAllPackageData("2", false)), (std::vector<int>{0, 1, 2, 3, 4, 5}));
  // Equipment comes first despite its lower colour, type 2 in slot 4 before type 9 in slot 3. The
  // catalogued item in slot 2 follows, then the three stacks of 777: unbound before bound, and the
  // larger first, so 3 in slot 5, 2 in slot 0, and the bound one in slot 1 last.
  EXPECT_EQ(slots(*manager.GetViewAllPackageData("2", true)), (std::vector<int>{4, 3, 2, 5, 0, 1}));
  EXPECT_FALSE(manager.GetViewAllPackageData("3", true));
  EXPECT_EQ(manager.GetViewItemData("2", 0)->CompareTo(nullptr), -1);

  const ValueMap byNumber = manager.GetViewAllDataByLuaTable("2").AsMap();
  // The first table is numbered from 1, as Lua expects, so its sixth entry has the key 6. The
  // second uses the slot itself, which is 5 for the same item.
  EXPECT_EQ(byNumber[5].first, Value(6));
  const ValueMap bySlot = manager.GetViewIndexAndDataByLuaTable("2").AsMap();
  EXPECT_EQ(bySlot[5].first, Value(5));
  EXPECT_EQ(bySlot[5].second.As<ViewItem>().amount, 3);
  // Neither view has been created here, yet one gives an empty table and the other nothing.
  // Callers have to be ready for both.
  EXPECT_EQ(manager.GetViewIndexAndDataByLuaTable("7"), Value(ValueMap()));
  EXPECT_TRUE(manager.GetViewIndexAndDataByLuaTable("3").IsNothing());
}

TEST_F(ViewPortManagerTest, TellsListenersInTheirOrder) {
  OnViewCallBack broken = [](ViewEventType, const std::string&, const std::string&, const std::string&) {
    throw Error("broken");
  };
  OnViewCallBack a = Note("a"), c = Note("c");
  manager.AddViewCallBack("2", a, false, false);
  // The repeat is refused as a whole: its flags don't count either, so a keeps its place at the
  // end and later goes with ClearData.
  manager.AddViewCallBack("2", a, true, true);
  EXPECT_TRUE(Logged("视图回调添加重复"));
  manager.AddViewCallBack("2", Note("b"), true, true);
  manager.AddViewCallBack("2", c, true, true);
  manager.AddViewCallBack("2", broken, true, false);
  CreateView(2);
  // The first flag puts a callback in front of those already there, which makes the order broken,
  // c, b, a. The one that throws comes first, and the others must still hear the event.
  EXPECT_EQ(Add(2, 1, "Item", 5), "c2 1  1\nb2 1  1\na2 1  1");
  EXPECT_TRUE(Logged("broken"));

  manager.ClearData();
  EXPECT_EQ(manager.GetViewItemCount("2"), 0);
  // The second flag lets a callback outlive ClearData, so b and c remain while a and the broken
  // one are gone. The manager itself goes on following the view.
  EXPECT_EQ(Add(2, 1, "Item", 5), "c2 1  1\nb2 1  1");
  manager.RemoveViewCallBack("2", c);
  // Removing a callback from a view that never had it changes nothing.
  manager.RemoveViewCallBack("7", c);
  EXPECT_EQ(Add(2, 2, "Item", 5), "b2 2  1");

  manager.Clear();
  EXPECT_EQ(Add(2, 3, "Item", 5), "");
  // Clear ends the following but keeps the items. The two added since ClearData are still there,
  // and the one for slot 3 no longer arrives.
  EXPECT_EQ(manager.GetViewItemCount("2"), 2);
}

// Writes down each call it gets from the hub as a line of text. Followers made with the same list
// share it, so the order between them shows too.
class Follower : public Object, public IDataView {
 public:
  explicit Follower(std::vector<std::string>& heard) : mHeard(heard) {}

  void on_create_view(const std::string& view, int capacity) override { Note("create", view, capacity); }
  void on_delete_view(const std::string& view) override { Note("delete", view); }
  void on_view_property(const std::string& view, int count) override { Note("property", view, count); }
  void on_view_add(const std::string& view, const std::string& slot) override { Note("add", view, slot); }
  void on_view_remove(const std::string& view, const std::string& slot) override {
    Note("remove", view, slot);
  }
  void on_view_object_property(const std::string& view, const std::string& slot, int count) override {
    Note("items", view, slot, count);
  }
  void on_view_object_property_change(const std::string& view, const std::string& slot,
                                      const std::string& name) override {
    Note("item", view, slot, name);
  }

  std::function<void()> act;  // what it does when it has heard something

 private:
  template <class... Values>
  void Note(const char* event, const Values&... values) {
    std::string line = event;
    ((line += fmt::format(" {}", values)), ...);
    mHeard.push_back(line);
    if (act) act();
    // Thrown after the line is noted, so a test can see that this follower was told and that the
    // next one still is.
    if (line.starts_with("delete")) throw Error("broken");
  }

  std::vector<std::string>& mHeard;
};

TEST_F(ViewPortManagerTest, TheHubTellsFollowersOfTheirViews) {
  Own<Follower> follower = Make<Follower>(heard), second = Make<Follower>(heard);
  // View 5 is registered twice, but its events must be heard once.
  for (const char* view : {"5", "5", "8"}) ViewSystem::RegistViewCallback(view, follower.Get());
  EXPECT_EQ(Hear(ServerMessage(110).I16(5).I16(50).I16(0)), "create 5 50");
  EXPECT_EQ(Hear(ServerMessage(110).I16(8).I16(1).I16(0)), "create 8 1");
  EXPECT_EQ(Hear(ServerMessage(110).I16(4).I16(1).I16(0)), "");
  EXPECT_EQ(Hear(ServerMessage(113).I16(5).I16(7).I32(0).I16(0)), "add 5 7");
  // Each changed property is told by itself, and then once more how many there were.
  EXPECT_EQ(Hear(Change(5, 7, 2).I16(Amount).I32(1).I16(Star).I32(1)),
            "item 5 7 Amount\nitem 5 7 Star\nitems 5 7 2");
  EXPECT_EQ(Hear(ServerMessage(112).I16(5).I16(1).I16(LockedSize).I32(10)), "property 5 1");
  EXPECT_EQ(Hear(ServerMessage(114).I16(5).I16(7)), "remove 5 7");
  ViewSystem::RegistViewCallback("5", second.Get());
  // Receives a message about another view in the middle of a delivery. The second follower must
  // still be told of view 5 and slot 9, so the event in progress can't share its data with the new
  // one.
  follower->act = [&] { Receive(ServerMessage(111).I16(4)); };  // the next event comes in meanwhile
  EXPECT_EQ(Hear(ServerMessage(113).I16(5).I16(9).I32(0).I16(0)), "add 5 9\nadd 5 9");
  // The deletion below must not set off the nested message again.
  follower->act = nullptr;
  EXPECT_EQ(Hear(ServerMessage(111).I16(5)), "delete 5\ndelete 5");
  EXPECT_TRUE(Logged("broken"));

  // With false the followers stay registered, and the remaining one hears the next deletion. With
  // true, further down, they are forgotten and nobody hears it.
  ViewSystem::RegistCallback(*mReceiver, false);
  ViewSystem::UnRegistViewCallback("5", second.Get());
  EXPECT_EQ(Hear(ServerMessage(111).I16(5)), "delete 5");
  ViewSystem::RegistCallback(*mReceiver, true);
  EXPECT_EQ(Hear(ServerMessage(111).I16(5)), "");
}

}  // namespace
}  // namespace game
