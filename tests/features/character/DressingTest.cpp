/*
 * Dresses a bare model with weapons, outfits and jewellery and looks at what hangs on its nodes
 * afterwards. The fixture packs a few tiny prefabs, fills the config tables with rows for its own
 * job and gives the avatar an outfit to start with, but no model yet. Tests then hand over the
 * model, ask for pieces and let the loads finish where needed. The order of request and load is
 * what many of them are about, since a piece may arrive after it has been replaced, cleared or
 * moved to another layer.
 */
#include "PackedContent.h"
#include "app/events/ClientEventManager.h"
#include "config/TableTest.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "features/character/FashionData.h"
#include "features/character/FashionJewelryPartData.h"
#include "features/character/FashionJewelrysData.h"
#include "features/character/FashionPartData.h"
#include "features/character/WeaponFashionData.h"
#include "features/character/dressing/FashionAvatarUtil.h"
#include "features/character/dressing/WeaponAwatar.h"
#include "features/items/ItemData.h"
#include "resources/PoolManager.h"
#include "resources/ResourceTest.h"

namespace game {
namespace {

// Job 7 and its rows are the test's own.
class DressingTest : public ResourceTest {
 protected:
  // The sword has one piece and the bow two. The lost weapon has a row in the table, but no prefab
  // is packed for it.
  static constexpr int kJob = 7, kSword = 71, kBow = 72, kLost = 73;

  static PackedContent& Content() {
    // The content is packed once and shared by the tests of this run. When the packed file is
    // there already, packing is skipped.
    static PackedContent content;
    if (std::filesystem::exists(content.packaged())) return content;
    for (const char* piece : {"Character/Weapon/sword", "Character/Weapon/bow", "Character/Weapon/quiver",
                              "hat", "crown", "ring"})
      content.Add(fmt::format("Prefab/{}.xml", piece), "<Template><Object name='piece'/></Template>");
    content.Add("Prefab/Character/FashionColor/red.xml", "<Material Shader='Plain' _Color='#f00'/>");
    EXPECT_EQ(content.Pack(), "");
    return content;
  }

  DressingTest() {
    SceneObject& launch = *SceneObject::Find("Launch");
    launch.Add<PoolManager>();
    // The listener counts weapon events into this test's own counter.
    launch.Add<ClientEventManager>().AddEventListener("PlayWeaponShowEvent",
                                                      [this](const Value&) { ++mShown; });
    EXPECT_TRUE(Prepare(Content().packaged()));

    // The loaders take a loaded asset, not text, so each table is packed into one first.
    auto file = [](const char* xml) -> Own<Object> { return Make<TextAsset>(PackTable(xml)); };
    WeaponFashionData::Clear();  // these tables live for the whole run
    FashionJewelryPartData::mFashionJewelryPartDic.clear();
    FashionJewelryPartData::mFashionJewelryPartsDic.clear();
    // Models and paths are matched by place in their lists: the bow goes to the hand, the quiver
    // to the back.
    WeaponFashionData::LoadFashionWeaponComplete(file(R"(<fashion_weapons>
        <fashion_weapon Weapon='71' Job='7' ModelID='sword' path='Hand'/>
        <fashion_weapon Weapon='72' Job='7' ModelID='bow,quiver' path='Hand,Back'/>
        <fashion_weapon Weapon='73' Job='7' ModelID='lost' path='Hand'/></fashion_weapons>)"),
                                                 {});
    // Outfit 70 brings a colour and 76 has none; their parts are the same.
    FashionData::LoadFashionDataComplete(
        file("<fashions><fashion UnicID='70' subId='71,72,73;74' ColorPart='1' ColorPath='red'/>"
             "<fashion UnicID='76' subId='71,72,73;74'/></fashions>"),
        {});
    // The chain behind the coat runs in a circle that doesn't come back to it.
    FashionPartData::LoadFashionDataComplete(file(R"(<fashion_parts>
        <fashion_part subId='71' job='7' part='1' path='Coat' children='72'/>
        <fashion_part subId='72' job='7' part='3' path='Sleeve' children='73'/>
        <fashion_part subId='73' job='7' part='3' path='Cuff' children='72'/>
        <fashion_part subId='74' job='7' part='2' path='Trousers'/></fashion_parts>)"),
                                             {});
    // A piece of jewellery is found through three tables. Number 73 is item 7003 with part 1, the
    // item names the hat's prefab, and part 1 for job 7 is the node "Head". The crown shares that
    // part, so hat and crown exclude each other.
    FashionJewelrysData::LoadFashionDataComplete(file(R"(<fashion_jewelrys>
        <fashion_jewelry Jewelry='73' ItemID='7003' Part='1'/>
        <fashion_jewelry Jewelry='74' ItemID='7004' Part='2'/>
        <fashion_jewelry Jewelry='75' ItemID='7005' Part='1'/></fashion_jewelrys>)"),
                                                 {});
    FashionJewelryPartData::LoadFashionDataComplete(file(R"(<fashion_jewelry_parts>
        <fashion_jewelry_part ID='71' job='7' part='1' path='Head'/>
        <fashion_jewelry_part ID='72' job='7' part='2' path='Finger'/></fashion_jewelry_parts>)"),
                                                    {});
    ItemData::LoaditemDataComplete(file(R"(<items><item ID='7003' Resource='Prefab/hat'/>
        <item ID='7004' Resource='Prefab/ring'/><item ID='7005' Resource='Prefab/crown'/></items>)"),
                                   {});

    // These are the nodes named by the paths in the tables above. Each gets a renderer, so the
    // tests can see colour as well as visibility.
    for (const char* node : {"Hand", "Back", "Head", "Finger", "Coat", "Sleeve", "Cuff", "Trousers"})
      SceneObject::Create(node, &mModel.GetTransform()).Add<SkinnedMeshRenderer>();
    // Outfit 70, cut at part 71, with ring and crown. There is no model yet, so this is only kept
    // for later.
    mAvatar->PreloadData("model", 70, "71", "74,75", kJob, "", 0, 0);
  }

  // The name must be one of the nodes made in the constructor, as the result of the search is used
  // unchecked.
  SceneObject& Node(const char* name) { return mModel.GetTransform().FindChild(name)->GetSceneObject(); }

  // The pieces on the model, node by node.
  std::string Worn() {
    std::vector<std::string> pieces;
    // The order is that of this list and not of mounting, so a piece on the head is named before
    // one on the finger. Only the last part of a piece's name is kept, as names may be whole
    // paths.
    for (const char* name : {"Hand", "Back", "Head", "Finger"})
      for (int i = 0; i < Node(name).GetTransform().ChildCount(); ++i)
        pieces.push_back(
            std::filesystem::path(Node(name).GetTransform().Child(i).GetSceneObject().Name()).filename());
    return fmt::format("{}", fmt::join(pieces, " "));
  }

  SceneObject& mModel = SceneObject::Create("Model");
  Own<FashionAvatarUtil> mAvatar = Make<FashionAvatarUtil>();
  int mShown = 0;
};

TEST_F(DressingTest, OfTwoWeaponsAskedForDuringALoadOnlyTheLastIsMounted) {
  mAvatar->PutOnSingleWeapon(kSword);  // waits for the model
  mAvatar->SetModel(&mModel);
  // The sword is still on its way when the bow is asked for. When it arrives it must not be
  // mounted beside the bow.
  mAvatar->PutOnSingleWeapon(kBow);
  EXPECT_TRUE(mAvatar->IsLoadingWeapon());
  FinishLoading();
  EXPECT_EQ(Worn(), "bow quiver");
  EXPECT_EQ(mShown, 2);
  EXPECT_FALSE(mAvatar->IsLoadingWeapon());
}

TEST_F(DressingTest, NobodyWaitsForAWeaponThatCannotCome) {
  mAvatar->SetModel(&mModel);
  // The lost weapon fails when its prefab is loaded, and 999 has no row at all. Either way the
  // loading flag has to fall, or whoever waits for it would wait for good.
  for (int weapon : {kLost, 999}) {
    mAvatar->PutOnSingleWeapon(weapon);
    FinishLoading();
    EXPECT_FALSE(mAvatar->IsLoadingWeapon()) << weapon;
    EXPECT_EQ(Worn(), "");
  }
}

TEST_F(DressingTest, AUnitsWeaponIsMadeWholeFromThePoolAndFromLoads) {
  Own<WeaponAwatar> weapon = Make<WeaponAwatar>(nullptr);
  weapon->SetModel(&mModel, kJob);
  weapon->PutOnSingleWeapon(kSword);
  // The weapon is cleared before its load is done, so the late sword must not appear.
  weapon->ClearWeapon();
  FinishLoading();
  EXPECT_EQ(Worn(), "");

  weapon->PutOnSingleWeapon(kBow);
  FinishLoading();
  // Kept to tell by address whether the same bow comes back.
  Transform* bow = &Node("Hand").GetTransform().Child(0);
  weapon->PutOnSingleWeapon(-1);
  // Taking the bow off leaves both pieces in their pools. With the quiver's pool gone, the next
  // request gets one piece from the pool and must load the other, and both have to end up on the
  // model.
  PoolManager::Instance->GetPool("Prefab/Character/Weapon/quiver")->DestroyNow();
  weapon->PutOnSingleWeapon(kBow);
  FinishLoading();
  EXPECT_EQ(Worn(), "bow quiver");
  EXPECT_EQ(&Node("Hand").GetTransform().Child(0), bow);
}

TEST_F(DressingTest, AnOutfitIsColouredAndCutAlongItsChains) {
  mAvatar->SetModel(&mModel);
  mAvatar->LoadFashion();
  // The cut at 71 runs to 72 and 73, and 73 points to 72 again. All three are hidden once, and the
  // walk has to stop there.
  for (const char* name : {"Coat", "Sleeve", "Cuff"}) {
    EXPECT_FALSE(Node(name).IsSelfActive()) << name;
    EXPECT_EQ(Node(name).Get<Renderer>()->SharedMaterial(), mAvatar->matFashionColor.Get()) << name;
  }
  EXPECT_EQ(mAvatar->matFashionColor->MainColor(), (Color{1, 0, 0, 1}));
  EXPECT_TRUE(Node("Trousers").IsSelfActive());
  // The trousers are outside the chain and keep the missing material they were made with.
  EXPECT_EQ(Node("Trousers").Get<Renderer>()->SharedMaterial(), nullptr);
}

TEST_F(DressingTest, AnotherCutMendsTheOneBefore) {
  mAvatar->SetModel(&mModel);
  mAvatar->LoadFashion();
  // The new cut hides part 74 alone, so what the cut at 71 had hidden has to come back.
  mAvatar->LoadFashionColor(76, "74", "");
  EXPECT_TRUE(Node("Coat").IsSelfActive() && Node("Sleeve").IsSelfActive());
  EXPECT_FALSE(Node("Trousers").IsSelfActive());
}

TEST_F(DressingTest, ALatePieceTakesTheLayerOfItsBone) {
  mAvatar->SetModel(&mModel);
  mAvatar->PutOnSingleWeapon(kSword);
  // The layer changes between request and arrival. The piece must take the one its bone has when
  // it is mounted.
  Node("Hand").SetLayer(5);
  FinishLoading();
  EXPECT_EQ(Node("Hand").GetTransform().Child(0).GetSceneObject().Layer(), 5);
}

TEST_F(DressingTest, AnOutfitWithoutAColourIsCutToo) {
  mAvatar->SetModel(&mModel);
  // No load is waited for here: without a colour to fetch, the cut shows at once.
  mAvatar->LoadFashionColor(76, "71", "");
  EXPECT_FALSE(Node("Coat").IsSelfActive());
  EXPECT_TRUE(Node("Trousers").IsSelfActive());
}

TEST_F(DressingTest, OnlyTheJewelleryThatDiffersIsChanged) {
  mAvatar->SetModel(&mModel);
  mAvatar->LoadFashion();
  EXPECT_EQ(Worn(), "crown ring");
  Transform* ring = &Node("Finger").GetTransform().Child(0);

  mAvatar->LoadJewelry("73,74");
  EXPECT_EQ(Worn(), "hat ring");
  // The ring is in both lists, so it must be the same object and not a new one that looks like it.
  EXPECT_EQ(&Node("Finger").GetTransform().Child(0), ring);
  // Kept pieces stay in front and new ones are added behind, so the order differs from the one
  // asked for.
  EXPECT_EQ(mAvatar->GetJewelrys(), "74,73");

  // The crown takes the same part as the hat and pushes it out; the ring on the other part stays.
  mAvatar->PutOnSingleJewelry(75);
  EXPECT_EQ(Worn(), "crown ring");
  EXPECT_EQ(mAvatar->GetJewelrys(), "74,75");

  mAvatar->LoadJewelry("");
  EXPECT_EQ(Worn(), "");
  // With nothing worn there is no list at all, which is not the same as an empty one.
  EXPECT_EQ(mAvatar->GetJewelrys(), std::nullopt);
}

}  // namespace
}  // namespace game
