/*
 * Follows loot from the moment the server drops it to the request by which the client reports it
 * as picked up. Drop() lets the server place a dropper and empty it, Play() gives the items time
 * to fly or to lie there, and Reported() collects the requests as pairs of item and amount.
 * Reading takes the requests away, so each call tells only of what came since the last one. The
 * pick-up manager keeps its finished objects for reuse, which is why the tests count running items
 * apart from the length of its list.
 */
#include "Lua.h"
#include "app/events/ClientEventManager.h"
#include "engine/scene/SceneObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/GameTest.h"
#include "world/drops/DropManager.h"
#include "world/drops/ItemPickUp.h"
#include "world/drops/ItemPickUpManager.h"

namespace game {
namespace {

using Json = nlohmann::json;

constexpr int64_t kCopper = 39999911, kMedicine = 500001, kSword = 600001;
constexpr int kPickUpRequest = 522;

class DropTest : public GameTest {
 protected:
  // The dropper stands beside the role of the first scene, or far away.
  void Drop(const Json& items, int split = 1, bool near = true) {
    // Each call takes a new number, from 51 on, so it never loots a dropper that is already there.
    Order(
        {{"do", "npc"}, {"id", {++mDroppers, 1}}, {"config", 2001}, {"position", {near ? 10.5 : 35, 0, 10}}});
    Play(1);
    Order({{"do", "loot"}, {"id", {mDroppers, 1}}, {"items", items}, {"split", split}});
    Play(0.5);  // the models load in the background
  }
  // A multiset, since the order of the reports does not matter but two equal ones must count
  // twice.
  std::multiset<std::pair<int64_t, int64_t>> Reported() {
    std::multiset<std::pair<int64_t, int64_t>> reported;
    for (const Json& request : Sent(kPickUpRequest)) reported.emplace(request[0], request[1]);
    EXPECT_EQ(mServer.Take("fault"), nullptr);
    return reported;
  }
  // The list also holds items that have finished, so only the running ones count.
  static size_t Lying() {
    return std::ranges::count_if(ItemPickUpManager::Instance->StaticList,
                                 [](auto& item) { return item && item->IsRunning(); });
  }

  int mDroppers = 50;
};

using Reports = std::multiset<std::pair<int64_t, int64_t>>;

TEST_F(DropTest, EachDropFliesToTheRoleAndIsReportedOnce) {
  for (int round = 0; round < 2; ++round) {  // the second time with the first's objects
    // Copper falls in three pieces, medicine and sword in one each, and the item 777 yields
    // nothing, which makes five. Of the 10 copper two pieces hold 3 and one the remaining 4.
    Drop({{kCopper, 10}, {777, 1}, {kMedicine, 2}, {kSword, 1}}, 3);
    EXPECT_EQ(Lying(), 5u);
    Play(1.5);
    EXPECT_EQ(Reported(), Reports());
    Play(7);
    EXPECT_EQ(Reported(), Reports({{kCopper, 3}, {kCopper, 3}, {kCopper, 4}, {kMedicine, 2}, {kSword, 1}}));
    EXPECT_EQ(Lying(), 0u);
    // Still five after the second round: it has used the objects of the first, without adding
    // another trail or glow to them.
    ASSERT_EQ(ItemPickUpManager::Instance->StaticList.size(), 5u);
    EXPECT_EQ(ItemPickUpManager::Instance->StaticList[0]->GetTransform().ChildCount(), 2)
        << "a trail and a glow";
  }
  // Leaving a scene reports what still lies there, so a request now would be a second report of
  // the same drop.
  Play(11);
  ASSERT_TRUE(GoToScene(1002));
  EXPECT_EQ(Reported(), Reports());
}

TEST_F(DropTest, WhatNobodyFetchesIsReportedAllTheSame) {
  Drop({{kMedicine, 1}}, 1, false);
  // The role is too far away to fetch it: nothing is reported yet after these 8.5 seconds, but it
  // is after two more.
  Play(8.5);
  EXPECT_EQ(Reported(), Reports());
  Play(2);
  EXPECT_EQ(Reported(), Reports({{kMedicine, 1}}));

  Drop({{kMedicine, 2}}, 1, false);
  // The end of a battle does not wait for that time, and neither does a change of scene below.
  ClientEventManager::Instance->DispatchEvent("BattleOver");
  EXPECT_EQ(Reported(), Reports({{kMedicine, 2}}));

  Drop({{kMedicine, 3}}, 1, false);
  ASSERT_TRUE(GoToScene(1002));
  EXPECT_EQ(Reported(), Reports({{kMedicine, 3}}));
}

TEST_F(DropTest, TheServersCountsAreBounded) {
  // The split is cut to 500 pieces, yet together they must still hold the whole amount.
  Drop({{kCopper, 1'000'003}}, INT32_MAX, false);
  EXPECT_EQ(Lying(), 500u);
  ClientEventManager::Instance->DispatchEvent("BattleOver");
  Play(1);
  int64_t sum = 0;
  for (const auto& [item, amount] : Reported()) sum += amount;
  EXPECT_EQ(sum, 1'000'003);

  Json dropper = Json::array({"object", {mDroppers, 1}});
  // This message carries INT32_MAX but the fields of a single item, so just one may appear.
  Order({{"do", "custom"}, {"id", 354}, {"arguments", {dropper, 1, INT32_MAX, kMedicine, 1, 0}}});
  Play(0.5);
  EXPECT_EQ(Lying(), 1u);
}

TEST_F(DropTest, ScriptsLearnOfDropsAndMakeTheirOwn) {
  ASSERT_TRUE(GoToScene(1002, {{"properties", {{"SceneType", 7}}}}));
  Lua(R"(
    ObtainData.is_show_effect = true
    ClientEventManager.Instance:AddEventListener('ShowBossDropItems', function(drops) shown = drops end)
    ClientEventManager.Instance:AddEventListener('ClientPickUpItem', function(drop) picked = drop end)
    ItemPickUpManager.Instance:ClientDrop(Vector3(1, 0, 1), {{sprName = 500002, count = 4, bind = 1}, 5, {}}))");
  // With a split of 0 the copper gives no drop at all, so the scripts and the server hear of the
  // sword only.
  Drop({{kCopper, 10}, {kSword, 1}}, 0);
  Order({{"do", "rows"}, {"id", {1, 1}}, {"record", "item_drop_record2"}, {"rows", {{kSword, 2}}}});
  Play(11);
  Lua(R"(
    assert(#shown == 1 and shown[1].eInfo.ID == 600001 and not ObtainData.is_show_effect)
    assert(picked.ItemId == 500002 and picked.amount == 4)
    local rows = DropManager.Instance.RecordList
    assert(rows[#rows].itemId == 600001 and rows[#rows].num == 2))");
  // The script's own drop raised an event but sends no request.
  EXPECT_EQ(Reported(), Reports({{kSword, 1}}));
}

}  // namespace
}  // namespace game
