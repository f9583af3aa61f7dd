/*
 * Feeds small tables to the loaders of outfits, parts, jewellery, weapons and roles and checks
 * what the lookups give back, above all for missing rows, attributes and indexes. The loaders fill
 * tables shared by the whole program, and the lookups read from these. Most tests hand the loader
 * its text directly; the one for channels stores files and goes through the full start, because
 * the second file is laid over the first.
 */
#include "app/settings/GlobalData.h"
#include "config/TableTest.h"
#include "engine/core/Error.h"
#include "features/character/CreateRoleData.h"
#include "features/character/FashionData.h"
#include "features/character/FashionJewelryPartData.h"
#include "features/character/FashionJewelrysData.h"
#include "features/character/FashionPartData.h"
#include "features/character/WeaponFashionData.h"

namespace game {
namespace {

// These tables live for the whole run, so each test begins by emptying them.
class FashionTablesTest : public TableTest {
 protected:
  FashionTablesTest() {
    FashionData().Clear();
    WeaponFashionData::Clear();
  }
  // The channel name is global, and one left behind would make later tests read that channel's
  // tables.
  ~FashionTablesTest() override { GlobalData::Reset(); }
};

TEST_F(FashionTablesTest, OutfitsComeInColours) {
  FashionData::LoadFashionDataComplete(
      Loaded("<fashions><fashion UnicID='1' Fashion='5' Color='1' subId='11,12;21' JumpColor01='255,0,0'/>"
             "<fashion UnicID='2' Fashion='5' Color='2' JumpColor04='0,0,255'/></fashions>"),
      {});
  // Both rows are colours of outfit 5, so there is one outfit in the list with two colours below
  // it.
  EXPECT_EQ(FashionData::GetAllFashionItems().size(), 1);
  EXPECT_EQ(FashionData::GetFashionAllColors(5).size(), 2);
  EXPECT_EQ(FashionData::GetFashionItemByIDAndColor(5, 2)->ID, 2);
  // Semicolons part the groups and the index counts from 0, so 1 is the second group, 21. Past the
  // end or below 0 there is no group.
  EXPECT_THAT(*FashionData::GetSubPartsByIndex(1, 1), testing::ElementsAre(21));
  EXPECT_EQ(FashionData::GetSubPartsByIndex(1, 2), nullptr);
  EXPECT_EQ(FashionData::GetSubPartsByIndex(1, -1), nullptr);
  // The list has at least three colours, and those not given stay at their default. A fourth in
  // the row makes it longer, as for row 2.
  EXPECT_THAT(FashionData::GetFashionItem(1)->JumpColors,
              testing::ElementsAre(Color{1, 0, 0, 1}, Color{}, Color{}));
  EXPECT_EQ(FashionData::GetFashionItem(2)->JumpColors.size(), 4);
}

TEST_F(FashionTablesTest, PartnersHaveOutfitsOfTheirOwn) {
  Own<Object> file = Loaded(
      "<fashion_partners><fashion_partner ID='1' Display='1' PartnerId='5,7' Name='red' isIni='1'/>"
      "<fashion_partner ID='2' PartnerId='5'/><fashion_partner ID='3' Display='1' "
      "PartnerId=''/></fashion_partners>");
  // The third row has an empty partner and ends the load with an error, but the rows read before
  // it stay in use.
  EXPECT_THROW(FashionData::LoadFashionPartnerDataComplete(file, {}), Error);
  // Row 2 names partner 5 as well but isn't set to be displayed, so it doesn't count and can't be
  // found by its number.
  EXPECT_EQ(FashionData::GetPartnerFashionCount(5), 1);
  EXPECT_TRUE(FashionData::CheckPartnerHaveFashion(7, 1));
  EXPECT_EQ(FashionData::GetFashionPartnerInfo(2), nullptr);
  Nullable<std::string> name = "as it was";
  // An unknown outfit leaves the caller's name alone instead of emptying it.
  FashionData::GetFashionName(2, name);
  EXPECT_EQ(name, "as it was");
  FashionData::GetFashionName(1, name);
  EXPECT_EQ(name, "red");
}

TEST_F(FashionTablesTest, PartsAndJewelleryBelongToJobs) {
  FashionPartData::LoadFashionDataComplete(
      Loaded("<fashion_parts><fashion_part subId='41' job='9' part='2'/></fashion_parts>"), {});
  FashionJewelrysData::LoadFashionDataComplete(
      Loaded("<fashion_jewelrys><fashion_jewelry Jewelry='44' Job='9' "
             "colliderOff='0,1,0;0,2,0'/></fashion_jewelrys>"),
      {});
  FashionJewelryPartData::LoadFashionDataComplete(
      Loaded("<fashion_jewelry_parts><fashion_jewelry_part job='9' part='3' "
             "path='Head'/></fashion_jewelry_parts>"),
      {});
  EXPECT_TRUE(FashionPartData::CanUse(41, 9));
  // The row gives no size, so each side falls back to 0.2.
  EXPECT_EQ(FashionPartData::GetPartItemByID(41)->colliderSize, Vector3(0.2f));
  EXPECT_EQ(FashionPartData::GetSubPartsByJobAndPart(9, 2)->size(), 1);
  EXPECT_EQ(FashionPartData::GetSubPartsByJobAndPart(9, 3), nullptr);
  // This index counts from 1, unlike the groups of an outfit: 2 is the second offset. Beyond the
  // last one the offset is zero.
  EXPECT_EQ(FashionJewelrysData::GetLocalPosition(44, 2), Vector3(0, 2, 0));
  EXPECT_EQ(FashionJewelrysData::GetLocalPosition(44, 3), Vector3(0));
  EXPECT_FALSE(FashionJewelrysData::CanUse(44, 2));
  EXPECT_EQ(FashionJewelryPartData::GetItemByID(9, 3)->path, "Head");
  EXPECT_EQ(FashionJewelryPartData::GetJewelryPartsByJob(8), nullptr);
}

TEST_F(FashionTablesTest, AChannelChangesWeaponsInPlace) {
  // The path holds a no-break space, which has to become a plain one, or the bone's name would
  // never match.
  PutTable("fashion_weapon",
           "<fashion_weapons><fashion_weapon Weapon='1' Job='1' ModelID='bow,quiver' "
           "path='Prop1,Bip001\u00A0Spine'/>"
           "</fashion_weapons>");
  PutTable("Channel/abc/fashion_weapon",
           "<fashion_weapons><fashion_weapon Weapon='1' Job='2'/><fashion_weapon Weapon='3' "
           "Job='1'/></fashion_weapons>");
  WeaponFashionData::Init();
  // The item is held across the second start to show that the channel's row is written into the
  // same object.
  Ref<FashionWeaponItem> bow = WeaponFashionData::GetItemById(1);
  EXPECT_EQ(*bow->GetModelIDs(), (std::vector<std::string>{"bow", "quiver"}));
  EXPECT_EQ(bow->GetPaths()->at(1), "Bip001 Spine");
  // Has to be set before the next start, which then reads the channel's table too.
  GlobalData::ChannelName = "abc";
  WeaponFashionData::Init();
  // The channel's row has no ModelID, and that gap overwrites the old value.
  EXPECT_EQ(bow->ModelID, "");
  EXPECT_EQ(bow->GetModelIDs()->size(), 2) << "what was split once stays";
  // The bow stays listed under job 1, beside weapon 3, although its row now says job 2. The list
  // for job 2 exists but is empty, while a job that no row names has none.
  EXPECT_EQ(WeaponFashionData::GetAllWeaponByJob(1)->size(), 2);
  EXPECT_TRUE(WeaponFashionData::GetAllWeaponByJob(2)->empty());
  EXPECT_EQ(WeaponFashionData::GetAllWeaponByJob(3), nullptr);
}

TEST_F(FashionTablesTest, RolesAreFoundByJobAndSex) {
  CreateRoleData::LoadConfigComplete(
      Loaded("<create_roles><create_role create_role='92' Model='a' Difficulty1='abc'/>"
             "<create_role create_role='921' Model='b'/></create_roles>"),
      {});
  // The key is the job followed by the sex, so 9 and 2 make 92, and 92 and 1 make 921. For 9 and 1
  // there is no row 91 and the model is empty. The difficulty that isn't a number doesn't keep the
  // first row from loading.
  EXPECT_EQ(CreateRoleData::GetPlayerModel(9, 2), "a");
  EXPECT_EQ(CreateRoleData::GetPlayerModel(92, 1), "b");
  EXPECT_EQ(CreateRoleData::GetPlayerModel(9, 1), "");
}

}  // namespace
}  // namespace game
