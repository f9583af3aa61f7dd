/*
 * Feeds small XML tables to MapData and reads them back through its static lookups. The tables
 * have to be in place before Init, and what it loads outlives the temporary object it is called
 * on. Repeated IDs, shared groups and incomplete rows show which row a lookup prefers and what a
 * fault costs.
 */
#include "ui/map/MapData.h"

#include "config/TableTest.h"

namespace game {

using MapDataTest = TableTest;

TEST_F(MapDataTest, GroupsShareRowsAndAFaultEndsOnlyItsOwnTable) {
  PutTable("mapproperty", R"(<mappropertys>
    <mapproperty mapId="a" minScale="1" maxScale="1" oriScale="1" offsetX="0" offsetY="0" viewSize="2" ancherX="0" ancherY="0"/>
    <mapproperty mapId="b" minScale="1"/></mappropertys>)");
  PutTable("sceneidcomparision", R"(<sceneidcomparisions>
    <sceneidcomparision ID="1" Name="First"><SpecialPoint TextColor="ff000080"/></sceneidcomparision>
    <sceneidcomparision ID="2" Name="Second" GroupId="5"/>
    <sceneidcomparision ID="1" Name="Third" GroupId="2,3"/></sceneidcomparisions>)");
  PutTable("map_big_positon", R"(<map_big_positons>
    <map_big_positon ID="1"><SpecialPoint SceneId="7" PosId="1,2,3"/><SpecialPoint SceneId="8"/></map_big_positon>
    <map_big_positon ID="2"><SpecialPoint PosId="1,2"/></map_big_positon></map_big_positons>)");
  PutTable("map_scenes_npclist", R"(<map_scenes_npclist><MapSceneNpcList ID="1" GroupId="4">
    <MapNpc Index="1" Type="1"/><MapNpc Index="2" Type="2"/><MapNpc Index="1" Type="2" NpcId="9"/>
    </MapSceneNpcList></map_scenes_npclist>)");
  MapData().Init();

  EXPECT_TRUE(MapData::GetMapDataById("a"));
  EXPECT_FALSE(MapData::GetMapDataById("b"));
  // ID 1 occurs twice and its first row wins. 2 finds the third row through the group list "2,3",
  // ahead of the second row's own ID.
  for (auto [id, name] : {std::pair("1", "First"), {"", "First"}, {"2", "Third"}, {"5", "Second"}, {"9", ""}})
    EXPECT_EQ(MapData::GetSceneNameById(id), name);
  const SceneSimpleNpcData& point = *MapData::GetSceneNpcData("1")->NpcList.at(0);
  // The last two hex digits are the alpha: 80 is 128 of 255.
  EXPECT_EQ(point.TextColor, (Color{1, 0, 0, 128 / 255.0f}));
  EXPECT_TRUE(point.OutOfControl);
  EXPECT_EQ(MapData::GetMapPossBySceneID("1", 7).at(0)->SetPos, Vector3(1, 2, 3));
  EXPECT_FALSE(MapData::GetMapBigData("2"));
  // The row that repeats Index 1 comes first among type 2, ahead of the one with Index 2.
  EXPECT_EQ(MapData::GetMapNpcData(4)->GetNpcListByType(2).at(0)->NpcId, 9);
  EXPECT_THROW(MapData::HexToColor("ff00zz80"), Error);
}

}  // namespace game
