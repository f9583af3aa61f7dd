/*
 * Feeds small XML tables to the npc table readers and checks what their static lookups then
 * return. A test puts the XML under a table's name, or parses it directly, before it runs the
 * reader, and afterwards asks by ID. The cases turn on rows that share an ID, attributes left out
 * and lists cut short. What the readers load is held in static state, so two tests clear it before
 * they load.
 */
#include <gmock/gmock.h>
#include "config/TableTest.h"
#include "engine/scene/SceneObject.h"
#include "units/manager/client_npcs/ClientCreateNpcData.h"
#include "units/tables/FuncNpcOptionData.h"
#include "units/tables/NoShadowNpcData.h"
#include "units/tables/NpcData.h"
#include "units/tables/NpcEditorProperty.h"

namespace game {

namespace {

using testing::ElementsAre;

class NpcTablesTest : public TableTest {};

TEST_F(NpcTablesTest, ALaterRowWinsButForItsShadow) {
  // The dictionary is static, so entries from another test could still be in it.
  NoShadowNpcData::mNpcShadowDic.clear();
  PutTable("npc",
           "<npcs><npc ID='7' NoCastShadow='1'/><npc ID='8' ToolTypeLimit='2' itemid='5,6' "
           "Proficiency='3'/></npcs>");
  PutTable(
      "world_npc",
      "<world_npcs><world_npc ID='7' BreakTime='2500' QuestLimit='3,x,5' ToolTypeLimit='2'/></world_npcs>");
  NpcData().Init();
  const NpcItem& row = *NpcData::GetNpcItem(7);
  // BreakTime is written in thousandths: 2500 reads as 2.5.
  EXPECT_EQ(row.BreakTime, 2.5f);
  // Neither row has a LockOffset, so this is the default.
  EXPECT_EQ(row.LockOffset, 0.8f);
  // A part that is no number becomes 0 and keeps its place, so the 5 stays third.
  EXPECT_THAT(row.QuestLimit(), ElementsAre(3, 0, 5));
  EXPECT_THAT(row.TriggerType, ElementsAre(""));
  EXPECT_FALSE(row.TaskIds.IsThere());
  EXPECT_TRUE(NoShadowNpcData::GetInfoByCfgID(7)->NoCastShadow);
  EXPECT_TRUE(Logged("ID is repeat please subtitute: 7"));

  std::vector<Own<GatherNpcData>> yields = NpcData::GetNpcItemsByToolType(2);
  // Npc 8 gives one entry for each of its items, 5 and 6. Npc 7 has the same tool type but no
  // items, so it adds none.
  ASSERT_EQ(yields.size(), 2);
  EXPECT_EQ(std::tuple(yields[1]->npcID, yields[1]->itemID, yields[1]->Proficiency), std::tuple(8, 6, 3));
}

TEST_F(NpcTablesTest, ALineMayLeaveOutItsLaterParts) {
  // Commas part the lines and colons the parts within a line; the second line has only its text.
  FuncNpcOptionData::LoadFuncNpcOptionComplete(
      Loaded("<func_npc_options><func_npc_option ID='1' BubbleTalk='t1:0:Wave:2.5,t2' "
             "BubbleSpeak='3'/></func_npc_options>"),
      {});
  FuncNpcOptionItem& option = *FuncNpcOptionData::GetNpcFunctionOption(1);
  const auto& lines = option.bubbleTalk();
  ASSERT_EQ(lines.size(), 2);
  EXPECT_EQ(std::tuple(lines[0]->defaultTalk, lines[0]->ActionName, lines[0]->ActionTime),
            std::tuple("t1", "Wave", 2.5f));
  EXPECT_EQ(std::tuple(lines[1]->defaultTalk, lines[1]->ActionName), std::tuple("t2", ""));
  EXPECT_EQ(option.SpeakMinTime(), 0);
  EXPECT_FALSE(FuncNpcOptionData::RandomDefaultTalk(1));
}

TEST_F(NpcTablesTest, APlaceOrRouteListedAgainReplacesTheFirst) {
  PutTable("client_create_npc",
           "<client_create_npcs><client_create_npc ID='1' SceneID='5' NpcID='7' AroundPos='1,2' "
           "AroundSpeed='9'/><client_create_npc ID='1' SceneID='6' NpcID='8' x='3' ScaleMode='2'/>"
           "</client_create_npcs>");
  PutTable("npc_patrol_path",
           "<Object><Property ID='4'><Step x='1'/><Step x='2'/></Property><Property ID='4'><Step x='3' "
           "z='4'/></Property></Object>");
  Own<ClientCreateNpcData> table = Make<ClientCreateNpcData>();
  table->Clear();
  table->Init();
  // The second row with ID 1 goes into the first one's entry. That stays listed under scene 5 and
  // keeps the AroundPos the later row leaves out, but takes npc 8 and its scale.
  EXPECT_FALSE(ClientCreateNpcData::GetNpcListBySceneID(6));
  EXPECT_EQ(ClientCreateNpcData::GetNpcListBySceneID(5)->at(0)->AroundPos, Vector3(1, 2, 0));
  // The place is at x 3. A distance of 0.9 still finds it, while a distance of exactly 1 doesn't
  // and gives the scale 1.
  EXPECT_EQ(ClientCreateNpcData::GetModelScale(5, 8, {3.9f, 0, 0}), 2);
  EXPECT_EQ(ClientCreateNpcData::GetModelScale(5, 8, {4, 0, 0}), 1);
  ASSERT_EQ(ClientCreateNpcData::GetPathListByID(4)->size(), 1);
  EXPECT_EQ(ClientCreateNpcData::GetPathListByID(4)->at(0)->Pos, Vector3(3, 0, 4));
}

TEST_F(NpcTablesTest, APlaceIsWrittenWithHalvesToEven) {
  auto& mark = SceneObject::Create("Mark").Add<NpcEditorProperty>();
  mark.GetTransform().SetPosition({1.234f, 2, -0.125f});
  mark.GetTransform().SetAngles({0, 89.7f, 0});
  // -0.125 is exact in binary and so a true tie: to even it gives -0.12, away from zero it would
  // give -0.13. The angle is rounded to whole degrees.
  EXPECT_EQ(mark.GetPosString(), "1.23,2,-0.12,90");
}

}  // namespace

}  // namespace game
