/*
 * Covers what hangs on a unit or moves with it: linked boxes, players and carts, the fishing rod,
 * attachments and weapon effects. The tests give orders or change properties, let time pass, and
 * compare transforms, child counts and active flags. Pooled objects are used a second time on
 * purpose, because left-over state such as a layer shows only then. Hand() searches the current
 * model on each call, so it stays usable after a change of shape.
 */
#include "actions/ActionTest.h"
#include "actions/fighting/AutoFightComponent.h"
#include "actions/gear/AttachmentComponent.h"
#include "actions/gear/LiveComponent.h"
#include "actions/gear/WeaponComponent.h"
#include "actions/links/LinkNpcManager.h"
#include "features/items/ItemData.h"

namespace game {

namespace {

class LinksAndGearTest : public ActionTest {
 protected:
  static constexpr int kBox = 2103;

  void Link(int follower, int target) { Order({{"do", "link"}, {"id", Id(follower)}, {"to", Id(target)}}); }
  void Unlink(int follower) { Order({{"do", "unlink"}, {"id", Id(follower)}}); }
  static Transform& Hand() { return *Role().ModelObject->GetTransform().FindChild("Bip001 R Hand"); }
};

TEST_F(LinksAndGearTest, ACarriedBoxFollowsTheHandAndLandsOnTheGround) {
  IUnitObject& box = AddNpc(20, kBox, {10, 0, 11});
  Link(20, kRole);
  Change(kRole, {{"CarryObject", Id(20)}});
  EXPECT_EQ(Watch(Role(), 1), "PickUp CarryIdle");
  Role().FindPathMove({18, 0, 10}, 5.5f, true);
  Run(0.6);
  EXPECT_EQ(StateOf(Role()), "CarryWalk");
  EXPECT_LT(glm::distance(box.Position(), Role().GetRightHindPos()->Position()), 0.001f);
  EXPECT_EQ(Watch(Role(), 2), "CarryWalk CarryIdle");

  // The empty id ends the carrying while the link still stands, so the box is put down first, and
  // Unlink below must leave it where it landed.
  Change(kRole, {{"CarryObject", {0, 0}}});
  EXPECT_EQ(Watch(Role(), 1), "PutDown Idle");
  const Vector3 landed = box.Position();
  EXPECT_NEAR(landed.x, 18, 1);
  EXPECT_NEAR(landed.y, 0, 0.001f);
  Unlink(20);
  EXPECT_EQ(box.Position(), landed);
}

TEST_F(LinksAndGearTest, AnEmbracedPlayerFacesItsHolderAndIsSetDownBeforeIt) {
  IUnitObject& held = AddPlayer(20, {12, 0, 10});
  Link(20, kRole);
  Run(1);
  EXPECT_LT(glm::distance(held.Position(), Role().Position()), 1.2f);
  EXPECT_LT(glm::dot(held.Transform()->Forward(), Role().Transform()->Forward()), -0.99f);
  // While he holds somebody the role's controller is wider, 0.6 instead of 0.1; the check after
  // Unlink makes sure that the small radius returns.
  EXPECT_EQ(Movement().CharacterCtrl()->Radius(), 0.6f);
  Unlink(20);
  EXPECT_LT(glm::distance(held.Position(), Role().Position() + Role().Transform()->Forward() * 0.65f), 0.05f);
  EXPECT_EQ(Movement().CharacterCtrl()->Radius(), 0.1f);
  // A quaternion and its negative are the same rotation, so the absolute value is compared.
  EXPECT_GT(std::abs(glm::dot(held.targetRotation(), held.Rotation())), 0.999f)
      << "he stays as he was set down";

  AddPlayer(21, {14, 0, 10});
  Link(20, 21);
  Run(1);
  const Vector3 place = held.Position();
  Remove(21);
  Run(1);
  EXPECT_EQ(held.Position(), place) << "not with the holder's body, which waits for another player";
}

TEST_F(LinksAndGearTest, TheRodIsInTheHandWhileThePlayerFishes) {
  SceneObject* rod = nullptr;
  for (int time = 0; time < 2; ++time) {
    Animation().PlaySocialAction("fishing");
    Run(1);
    ASSERT_TRUE(Role().LiveComponent->mGoLiveTool);
    EXPECT_TRUE(!rod || rod == Role().LiveComponent->mGoLiveTool.Get()) << "it comes from the pool";
    rod = Role().LiveComponent->mGoLiveTool.Get();
    EXPECT_EQ(rod->GetTransform().Parent(), &Hand());
    Animation().PlayEndGather();
    EXPECT_EQ(Watch(Role(), 1), "fishingEnd Idle");
    EXPECT_FALSE(rod->IsActive());
  }
}

TEST_F(LinksAndGearTest, AttachmentsFollowTheirRecord) {
  // The first table entry is changed in place, which must be done before the rows that use it
  // arrive.
  auto& [id, piece] = *ItemData::mEquipDic.begin();
  piece->EquipType = 9;
  piece->Model = {"Prefab/CharacterLiveTool/CT"};
  piece->BandTrans = "Bip001 R Hand";
  const int bare = Hand().ChildCount();
  Order({{"do", "rows"},
         {"id", Id(kRole)},
         {"record", "attach_rec"},
         {"rows", {{id, 71}, {id, 72}}},
         {"start", 0}});
  EXPECT_EQ(Hand().ChildCount(), bare + 2);
  Role().ShowModel(false);
  // Rows move up after a removal, so row 0 is first 71 and then 72. Both pieces leave while the
  // model is hidden, and that is the state in which a reused piece must not come back.
  for (int time = 0; time < 2; ++time)
    Order({{"do", "remove row"}, {"id", Id(kRole)}, {"record", "attach_rec"}, {"row", 0}});
  Role().ShowModel(true);
  EXPECT_EQ(Hand().ChildCount(), bare);
  Order({{"do", "rows"}, {"id", Id(kRole)}, {"record", "attach_rec"}, {"rows", {{id, 72}}}, {"start", 0}});
  EXPECT_EQ(Hand().Child(bare).GetSceneObject().Layer(), Hand().GetSceneObject().Layer())
      << "it comes from the pool, where it was hidden";
  // The other shape has no attachment component. Back at 0 the component must rebuild its pieces
  // from the record, which still holds 72.
  for (int shape : {10020001, 0}) {
    Change(kRole, {{"TransfigurationModel", shape}});
    ASSERT_TRUE(
        PlayUntil([&] { return Role().ModelObject && bool(Role().AttachmentComponent) == (shape == 0); }));
  }
  EXPECT_EQ(Hand().ChildCount(), bare + 1);
  EXPECT_EQ(Role().AttachmentComponent->mAttachments.at(0)->UID(), 72);
}

TEST_F(LinksAndGearTest, AWeaponShowsItsEnchantmentRatherThanItsStars) {
  Transform& blade = SceneObject::Create("Blade", &Hand()).GetTransform();
  WeaponComponent& weapon = *Role().WeaponComponent;
  Change(kRole, {{"WeaponStar", 0}});
  // Both effects get the same parent, so one child at the end proves that the star effect went and
  // that five stars did not bring it back.
  weapon.mWQTrans = weapon.mWQEnChTrans = &blade;
  Lua("Patch.Set(ItemData, 'GetEquipStarEffect', function(_, stars) return 'fx_blade_' .. stars end)");
  weapon.CreateStarEffect(3);
  ASSERT_TRUE(weapon.mStarEffect);
  EXPECT_EQ(weapon.mStarEffect->GetTransform().Parent(), &blade);

  weapon.SetWeaponFM();
  weapon.CreateFMEffect("trail_1", true);
  weapon.CreateStarEffect(5);
  EXPECT_TRUE(weapon.mFMEffect && !weapon.mStarEffect);
  EXPECT_EQ(blade.ChildCount(), 1);
}

TEST_F(LinksAndGearTest, AClipShowsOneWeaponAtATime) {
  Transform& rack = SceneObject::Create("WQ", &Hand()).GetTransform();
  SceneObject &first = SceneObject::Create("R_WQ_1", &rack), &second = SceneObject::Create("R_WQ_2", &rack);
  Role().WeaponComponent->Init();
  Texts& effects = Spy("EffectManager", "PlayEffect", 3);
  Role().ModelObject->Send("OnShowWeaponEvent", "R_WQ_1,R_WQ_2");
  // Both names are in the event, but only the last stays visible.
  EXPECT_TRUE(!first.IsActive() && second.IsActive());
  Role().ModelObject->Send("OnHideWeaponEvent");
  EXPECT_FALSE(second.IsActive());
  EXPECT_EQ(effects, Texts(3, "65312105"));
}

TEST_F(LinksAndGearTest, ACartThatAnotherPlayerDrivesChangesNothingForTheRole) {
  // Listening starts before the link, so an event from either linking or unlinking would be
  // caught.
  std::vector<std::string>& frames = Heard("CarrierMainHpAndMpEvent");
  Role().AutoFightComponent->SetAutoFight(true);
  AddPlayer(21, {14, 0, 10});
  AddNpc(20, kFox, {14, 0, 10}, {{"Script", "Mounts"}, {"Force", 1}});
  Link(20, 21);
  EXPECT_TRUE(Find(21)->mIsCarrier);
  Unlink(20);
  EXPECT_TRUE(Role().AutoFightComponent->AutoFight());
  EXPECT_TRUE(frames.empty());
}

}  // namespace

}  // namespace game
