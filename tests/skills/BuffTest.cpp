/*
 * Tests buffs from the server's order to what the player sees. An order such as AddBuff changes a
 * row of the unit's buff record; the unit's BuffComponent turns rows into pooled IBuff objects,
 * and these load their effects over the following frames. So the tests play some time, or wait
 * with PlayUntil, before they look. Effect counters, preferences, screen and steering are shared
 * state, which is why many tests also check what remains once a buff has gone.
 */
#include <gmock/gmock.h>

#include <random>
#include "Lua.h"
#include "actions/animator/AnimatorComponent.h"
#include "app/events/ClientEventManager.h"
#include "app/scripting/LuaManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "camera/CameraManager.h"
#include "config/texts/TextData.h"
#include "engine/animation/Animator.h"
#include "engine/device/Screen.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/Renderer.h"
#include "engine/scene/SceneObject.h"
#include "fuzz/driver/FuzzTargets.h"
#include "input/role_control/RoleControlManager.h"
#include "net/values/ObjID.h"
#include "render/screen/VXRColorScreen.h"
#include "session/mirror/GameRecord.h"
#include "session/mirror/GameSceneObj.h"
#include "skills/SkillTest.h"
#include "skills/buffs/BuffComponent.h"
#include "skills/buffs/IBuff.h"
#include "skills/buffs/ScreenBuffs.h"
#include "skills/effects/ISkillEffect.h"
#include "skills/tables/SkillData.h"
#include "units/kinds/NpcObject.h"
#include "units/tables/NpcData.h"

namespace game {

namespace {

using testing::ElementsAre;

class BuffTest : public SkillTest {
 protected:
  static BuffComponent& Buffs() { return *Role().BuffComponent; }
  static constexpr int kVeil = 30000016;

  // The uid names one buff on one unit, as given to AddBuff; it isn't the id of the buff's table
  // row.
  void RemoveBuff(int unit, int uid) { Order({{"do", "unbuff"}, {"id", Id(unit)}, {"uid", uid}}); }
};

TEST_F(BuffTest, ARowBecomesABuffWithItsEffectWhichAHeavierOneTakesAwayWhileItLasts) {
  TextData::mTextDic["Buff_IronSkin_Desc"] = "Defence [b]+{0}[/b]";
  std::vector<std::string>& changes = Heard("MainPanel_RoleBuffChange");
  AddBuff(kRole, kChill, 1);
  ASSERT_TRUE(PlayUntil([] { return Shown("Frost").size() == 1; }));
  // The text shows the amount without its sign, -12.5 as +12.5, with square brackets turned into
  // tags. A stack count of 0 is taken as one layer.
  AddBuff(kRole, kIronSkin, 2, {{"value", -12.5}, {"stacks", 0}});
  IBuff& skin = *Buffs().GetBuff(kIronSkin);
  EXPECT_EQ(skin.BuffDesc, "Defence <b>+12.5</b>");
  EXPECT_EQ(skin.Lay, 1);
  skin.ShowEffect();  // as after a change of scene, while the first effects still load
  EXPECT_NEAR(skin.ExcuteTime(), 600, 30);
  Play(0.5);
  EXPECT_TRUE(Shown("Frost").empty());
  // ShowEffect ran twice while loading was under way, and still just one aura may remain.
  EXPECT_EQ(Shown("Aura").size(), 1u);
  EXPECT_FALSE(changes.empty());

  const float whole = skin.ContinueTime;
  // Writes straight into cells of the role's second row, the one of this buff: column 6 sets the
  // layers to 3, column 7 the amount to 25. The buff must be updated in place, since the test goes
  // on using the same reference.
  for (auto [column, value] : {std::pair(6, 3), {7, 25}})
    Order({{"do", "cell"},
           {"id", Id(kRole)},
           {"record", "buff_rec"},
           {"row", 1},
           {"column", column},
           {"value", value}});
  EXPECT_EQ(skin.Lay, 3);
  EXPECT_EQ(skin.BuffDesc, "Defence <b>+25</b>");
  EXPECT_EQ(skin.ContinueTime, whole) << "its end is the same, so its progress is too";
  RemoveBuff(kRole, 2);
  EXPECT_TRUE(Shown("Aura").empty());
  // A removed buff goes back to its pool, so the reference can still be read here. The lighter
  // buff then gets its effect back.
  EXPECT_TRUE(skin.IsPooled);
  EXPECT_TRUE(PlayUntil([] { return Shown("Frost").size() == 1; }));
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

TEST_F(BuffTest, AnUnknownBuffStopsNoOtherAndNoneOutlivesItsRecordOrItsTime) {
  AddBuff(kRole, 404, 1);
  AddBuff(kRole, kChill, 2);
  // Takes the buff from the component but not its row from the record, so SetBuff, which reads the
  // rows anew, brings it back. The same holds after on_record_clear below, which is called by hand
  // and leaves the record as it was.
  Buffs().RemoveBuff(2);
  Buffs().SetBuff();
  EXPECT_TRUE(Buffs().HasBuff(kChill));
  Buffs().on_record_clear("buff_rec");
  EXPECT_TRUE(Buffs().GetAllBuffList().empty());

  Buffs().SetBuff();
  // With a time of 1 left, the buff is still there after 2.8 and gone by 3.2, so it outstays its
  // time by about two seconds.
  Buffs().GetBuff(kChill)->SetExcuteTime(1);
  Play(2.8);
  EXPECT_TRUE(Buffs().HasBuff(kChill));
  Play(0.4);
  EXPECT_FALSE(Buffs().HasBuff(kChill));
}

TEST_F(BuffTest, TheServersLateEndOfABuffThatHasGoneByItselfIsNoError) {
  AddBuff(kRole, kIronSkin, 1);
  AddBuff(kRole, kChill, 2, {{"seconds", 1.5}});
  Frames(120);  // of which the server learns only with the next order
  EXPECT_FALSE(Buffs().HasBuff(kChill));
  // The component has dropped this buff on its own, so the row's removal finds nothing to remove
  // and must pass quietly.
  RemoveBuff(kRole, 2);
  EXPECT_THAT(Errors(), testing::IsEmpty());
}

TEST_F(BuffTest, OnlyEffectsThatAreShownCountTowardTheLimit) {
  const int limit = GlobalData::GetBuffEffectMax();
  AddNpc(11, kFox, {10, 0, 16});
  // One buff more than the limit: all are held, but the last one gets no effect.
  for (int uid = 1; uid <= limit + 1; ++uid) AddBuff(11, kChill, uid);
  Play(0.5);
  EXPECT_EQ(Shown("Frost").size(), size_t(limit));
  // The buff without an effect took no place in the count, so its removal must not lower it.
  RemoveBuff(11, limit + 1);
  EXPECT_EQ(IBuff::mCurrentBuffEffectIndex, limit);
  RemoveBuff(11, 1);
  // The heavier buff takes away the effects of the remaining chills, which give back their places:
  // one effect is left. When the unit goes, the count returns to 0.
  AddBuff(11, kIronSkin, 50);
  EXPECT_EQ(IBuff::mCurrentBuffEffectIndex, 1);
  Remove(11);
  EXPECT_EQ(IBuff::mCurrentBuffEffectIndex, 0);

  // With other players' effects banned, the buff on player 2 takes no place either.
  PlayerPrefsManager::Instance->SetBanOtherPlayerEffect(true);
  AddPlayer(2, {12, 0, 12});
  AddBuff(2, kChill, 1);
  EXPECT_EQ(IBuff::mCurrentBuffEffectIndex, 0);
}

TEST_F(BuffTest, AnEffectThatFollowsNobodyLastsAsLongAsItsBuff) {
  // Swaps the chill's effect in the shared table row before the buff is added, so that the buff is
  // built with it.
  SkillData::GetBuffInfo(kChill)->mEffect = "65000025";
  AddBuff(kRole, kChill, 1);
  Play(2);
  EXPECT_EQ(Shown("Flame").size(), 1u);
  RemoveBuff(kRole, 1);
  EXPECT_TRUE(Shown("Flame").empty());
}

TEST_F(BuffTest, TheCountdownIsThatOfItsOwnBuff) {
  AddBuff(kRole, kChill, 1);
  AddBuff(kRole, kIronSkin, 2, {{"seconds", 8}});
  ASSERT_TRUE(PlayUntil([] { return Shown("Countdown").size() == 1; }));
  Play(0.2);
  // Two buffs run but one countdown is shown. Its delay has to come from the 8 seconds of the
  // second buff, not from the time of the first.
  EXPECT_LT(Shown("Countdown")[0]->GetSceneObject().GetInChildren<ParticleSystem>()->startDelay, 8.5f);
}

TEST_F(BuffTest, TheVeilCoversAWideScreen) {
  PlayerPrefsManager::Instance->SetGameOptions_Quality("High");
  Screen::SetResolution(1667, 750);
  AddBuff(kRole, kVeil, 1);
  Play(0.2);
  const auto& veil = dynamic_cast<BuffRoleInvisible&>(*Buffs().GetBuff(kVeil));
  ASSERT_TRUE(veil.mInvisibleEffect);
  // At scale 1 the veil is 1334 wide, so a screen of 1667 needs a scale of about 1.25.
  EXPECT_GE(veil.mInvisibleEffect->GetTransform().LocalScale().x * 1334, 1666);
  // The resolution is shared by all tests, so it is set back.
  Screen::SetResolution(1334, 750);
}

TEST_F(BuffTest, EffectsHideWithTheirUnitAlsoWhenAScriptHidesIt) {
  const NpcObject& fox = AddNpc(11, kFox, {10, 0, 16});
  AddBuff(11, kChill, 1);
  Play(0.5);
  const BuffComponent& buffs = *fox.BuffComponent;
  Lua(R"(
    fox = UnitObjectManager.Instance:FindUnitObject(ObjID(11, 1)).DataObject
    kept, hidden = fox.mPropSet, GameProperty(Var(VarType.Int, 1)))");
  // Four ways for a script to change the property: set it in the property set, remove it there,
  // replace the whole set, or call UpdateProperty. The first three go past UpdateProperty, yet the
  // component must notice them within a few frames.
  const std::pair<const char*, int> changes[] = {{"kept.RoleHide = hidden", 1},
                                                 {"kept.RoleHide = nil", 0},
                                                 {"fox.mPropSet = {RoleHide = hidden}", 1},
                                                 {"fox:UpdateProperty('RoleHide', Var(VarType.Int, 0))", 0}};
  for (const auto& [change, hide] : changes) {
    Lua(change);
    Play(0.05);
    EXPECT_EQ(buffs.mUnitHide, hide) << change;
  }
}

TEST_F(BuffTest, EachBodyShowsTheBuffsOfItsTimeAndAPlaceholderNone) {
  PlayerObject& player = AddPlayer(20, {12, 0, 10});
  auto swap = [&](auto change) {
    // Holding the old model keeps its address from being taken by the new one, so the comparison
    // below can't mistake one for the other.
    const Ref<SceneObject> last = player.ModelObject;
    change();
    ASSERT_TRUE(PlayUntil([&] { return player.ModelObject && player.ModelObject != last; }));
    Play(0.5);
  };
  auto limitTo = [](int players) {
    PlayerPrefsManager::Instance->KeepScreenPlayer(players);
    Units().FreshUnitEmptyRes();
  };
  AddBuff(20, kChill, 1);
  swap([&] { Change(20, {{"TransfigurationModel", 10020001}}); });
  ASSERT_EQ(Shown("Frost").size(), 1);
  EXPECT_EQ(Shown("Frost")[0]->BandTransform->GetSceneObject().GetInParents<IUnitObject>(), &player);

  // With no players allowed on the screen the player gets a placeholder as model. Buffs and shape
  // go on changing behind it: the chill ends, the iron skin begins and another shape is taken, all
  // without an effect.
  swap([&] { limitTo(0); });
  EXPECT_TRUE(Shown("Frost").empty());
  RemoveBuff(20, 1);
  AddBuff(20, kIronSkin, 2);
  Change(20, {{"TransfigurationModel", 10020002}});
  Play(0.5);
  EXPECT_TRUE(Shown("Aura").empty());
  swap([&] { limitTo(10); });
  EXPECT_TRUE(player.ModelObject->Name().ends_with("10020002")) << "the shape that he took meanwhile";
  // The real body starts from the buffs that hold now, so the chill that ended meanwhile must not
  // come back with it.
  EXPECT_TRUE(Shown("Frost").empty());
  EXPECT_EQ(Shown("Aura").size(), 1);
}

TEST_F(BuffTest, BuffsThatAreReadAnewLeaveNothingBehind) {
  AddBuff(kRole, kIronSkin, 1);
  ASSERT_TRUE(PlayUntil([] { return Shown("Aura").size() == 1; }));
  // Reads the buffs anew while one is shown. There is no progress buff until they are back, and
  // the old aura must go, or two would be seen.
  Role().AddBuffBase();
  EXPECT_FALSE(Buffs().GetProgressBuff());
  Play(0.5);
  EXPECT_EQ(Shown("Aura").size(), 1u);
  EXPECT_TRUE(Buffs().GetProgressBuff());
}

TEST_F(BuffTest, SteeringAndTheScreenFollowOnlyTheRolesOwnBuffs) {
  PlayerPrefsManager::Instance->SetGameOptions_Quality("High");
  AddPlayer(2, {12, 0, 12});
  auto isGray = [] {
    return CameraManager::Instance->mColorGray && CameraManager::Instance->mColorGray->Enabled();
  };
  // The other player comes first: his confusion and gloom must leave steering and screen as they
  // are before the role's own change them.
  for (int unit : {2, kRole}) {
    AddBuff(unit, kConfusion, 1);
    AddBuff(unit, kGloom, 2);
    EXPECT_EQ(RoleControlManager::Instance->mDirectionRevert, unit == kRole);
    EXPECT_EQ(isGray(), unit == kRole);
  }
  ASSERT_TRUE(GoToScene(1002));
  EXPECT_TRUE(isGray()) << "with the new camera too";
  // Death grays the screen too. The gloom's end must therefore leave it gray, and coming back to
  // life clears it.
  Change(kRole, {{"Dead", 1}});
  RemoveBuff(kRole, 1);
  RemoveBuff(kRole, 2);
  EXPECT_FALSE(RoleControlManager::Instance->mDirectionRevert);
  EXPECT_TRUE(isGray()) << "by death";
  Change(kRole, {{"Dead", 0}});
  EXPECT_FALSE(isGray());
}

TEST_F(BuffTest, EveryBuffOfTheContentComesAndGoesOnEachKindOfUnit) {
  PlayerPrefsManager::Instance->SetGameOptions_Quality("High");
  IUnitObject* units[] = {&Role(), &AddPlayer(2, {12, 0, 12}), &AddNpc(3, kFox, {10, 0, 16})};
  // Errors from before the loop don't count, so the number is compared at the end. The message
  // there is built only on failure.
  const size_t before = Errors().size();
  for (const BuffInfo* row : SkillData::mBuffInfoDic.List()) {
    SCOPED_TRACE(row->mName.c_str());
    for (int unit : {kRole, 2, 3}) AddBuff(unit, int(row->mId), 1);
    Play(0.5);
    for (IUnitObject* unit : units) EXPECT_TRUE(unit->BuffComponent->HasBuffByUnit(1));
    for (int unit : {kRole, 2, 3}) RemoveBuff(unit, 1);
    // Gives effects and movements time to end. A buff that lifts its unit must have put it back on
    // the ground by then.
    Play(1);
    for (IUnitObject* unit : units) EXPECT_NEAR(unit->Position().y, 0, 0.1);
  }
  EXPECT_EQ(ISkillEffect::CurrentEffectIndex, 0);
  EXPECT_EQ(Errors().size(), before) << Errors().back();
}

TEST_F(BuffTest, AStunHoldsItsActionUntilItEnds) {
  NpcObject& fox = AddNpc(11, kFox, {10, 0, 16});
  AddBuff(11, kStun, 1);
  Play(1);
  EXPECT_TRUE(fox.AnimatorComponent->isAnimName("Stun"));
  EXPECT_TRUE(fox.CantMove() && fox.CantUseSkill());
  RemoveBuff(11, 1);
  Play(0.2);
  EXPECT_FALSE(fox.CantMove() || fox.CantUseSkill());
  // The stun's action has to be let go as well, or the unit would stand free but frozen in it.
  EXPECT_TRUE(fox.AnimatorComponent->isIdle());
}

TEST_F(BuffTest, WhoIsFrightenedRunsUntilTheFearEnds) {
  Order({{"do", "buff"}, {"id", Id(kRole)}, {"buff", 30000010}, {"seconds", 4}});
  // Each round plays 1.2 seconds, so the three samples end at 3.6, still within the 4 seconds of
  // the fear. The further second after the loop leads past its end.
  for (int second = 0; second < 3; ++second) {
    Play(1);
    const Vector3 from = Role().Position();
    Play(0.2);
    EXPECT_GT(glm::distance(Role().Position(), from), 0.2f) << second;
  }
  Play(1);
  EXPECT_TRUE(Role().AnimatorComponent->isIdle());
}

TEST_F(BuffTest, WhoIsSlowedToAStandstillIsOfStoneMeanwhile) {
  constexpr int kStone = 30000012;
  PlayerObject& player = AddPlayer(2, {12, 0, 12}, {{"RunSpeed", 5}});
  Transform& model = player.ModelObject->GetTransform();
  const Renderer& cape = *model.FindChild("Cape")->GetSceneObject().Get<Renderer>();
  const Material* cloth = cape.SharedMaterial();
  AddBuff(2, kStone, 1);
  Play(0.5);
  EXPECT_EQ(cape.SharedMaterial(), cloth);
  // Stone takes both: the buff alone leaves the cloth as it is, and only when 5 - 5 brings the
  // running speed to 0 do material and animator change. Removing the buff undoes both, although
  // the speed stays at 0.
  Change(2, {{"RunSpeedAdd", -5}});
  Play(0.5);
  EXPECT_NE(cape.SharedMaterial(), cloth);
  EXPECT_EQ(player.AnimatorComponent->mAnimator->speed, 0);
  RemoveBuff(2, 1);
  Play(0.5);
  EXPECT_EQ(cape.SharedMaterial(), cloth);
  EXPECT_EQ(player.AnimatorComponent->mAnimator->speed, 1);
}

TEST_F(BuffTest, ACooldownKeepsItsLengthWhereTheButtonsClockWraps) {
  std::vector<ValueList> told;
  ClientEventManager::Instance->AddEventListener(
      "Role_SkillCD", [&](const Value& values) { told.push_back(values.AsList()); });
  Order({{"do", "cooldown"}, {"type", 30000001}, {"milliseconds", 5000}});
  Order({{"do", "cooldown"}, {"type", 20000000}, {"milliseconds", 10'050'000}});  // so it wraps in any case
  ASSERT_EQ(told.size(), 1u);
  // The second and third value are the start and the end. 10,050,000 milliseconds are 10,050
  // seconds, and their distance must survive the wrap.
  EXPECT_NEAR(told[0][2].AsDouble() - told[0][1].AsDouble(), 10050, 30);
  Buffs().SetSkillCD();
  EXPECT_EQ(told.at(1).size(), 4u);
}

TEST_F(BuffTest, CooldownsEndAtTheFirstRowWithoutAValue) {
  Order({{"do", "cooldown"}, {"type", 20000000}, {"milliseconds", 5000}});
  EXPECT_TRUE(Buffs().InSkillCD(20000000));
  // The empty row pushes the cooldown down to row 1. The search stops at the row without a value
  // and never gets there.
  Role().DataObject()->GetGameRecordByName("cool_down_rec")->InsertRow(0);
  EXPECT_FALSE(Buffs().InSkillCD(20000000));
}

TEST_F(BuffTest, ThePlayerWithPriorityCountsAsHoldingHalfOfTheHate) {
  NpcObject& boss = AddNpc(11, kFox, {10, 0, 13});
  NpcData::GetNpcItem(kFox)->IsNeedHate = true;
  // The orders of hate wait until the role has this boss as its target.
  ASSERT_TRUE(PlayUntil([&] { return Role().mLockTarget().Get() == &boss; }));
  std::vector<std::string>& shares = Heard("ShowHatePercent");
  // An entry is identity, hate and priority. The role holds 30 of 100, which gives 0.3; with
  // priority the same 30 counts as 0.51; 20 of 100 gives 0.2. The empty list tells nothing, so
  // three shares are heard.
  const Json lists[] = {{{Id(kRole), 30, 0}, {Id(2), 70, 1}},
                        {{Id(kRole), 30, 1}, {Id(2), 70, 0}},
                        {{Id(kRole), 20, 0}, {Id(2), 50, 1}, {Id(3), 30, 0}},
                        Json::array()};
  for (const Json& entries : lists) Order({{"do", "hate"}, {"boss", Id(11)}, {"entries", entries}});
  EXPECT_THAT(shares, ElementsAre("0.3", "0.51", "0.2"));
}

TEST_F(BuffTest, NoiseInRowsAndTextsLeavesNothingBehind) {
  // The fixed seed gives the same noise in each run, so a failure can be repeated.
  std::mt19937 random(7);
  std::vector<uint8_t> noise(20000);
  std::ranges::generate(noise, random);
  FuzzTargets().at("SkillRows")(noise.data(), noise.size());
  EXPECT_TRUE(Buffs().GetAllBuffList().empty());
  EXPECT_FALSE(RoleControlManager::Instance->mDirectionRevert);
}

TEST_F(BuffTest, ScriptsAskByTableIdAndByType) {
  AddBuff(kRole, kStun, 7);
  Lua(R"(
    local buffs = UnitObjectManager.Instance.mRoleObject.BuffComponent
    local stun = buffs:HasBuffByUnit(7)
    answer = table.concat({tostring(buffs:HasBuff(30000013)), tostring(buffs:HasBuff(BuffType.BuffType_13)), #buffs:GetAllBuffList(),
                           stun.BuffName, tostring(buffs:GetBuff(30000013) == stun), SkillData.GetSkillInfo(20010121):GetRangeIds()[2]}, ' '))");
  // Asked by table id, HasBuff answers true; asked by type, it answers with the id of the buff
  // found. HasBuffByUnit goes by uid and yields the same object as GetBuff.
  EXPECT_EQ(LuaManager::Instance->GetGlobalLuaValue<std::string>("answer"), "true 30000013 1 Stun true 2");
}

}  // namespace

}  // namespace game
