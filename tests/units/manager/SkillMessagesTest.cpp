/*
 * Sends skill and effect messages to the client and checks what they do to units, targets and
 * scripts. Stage builds a message and lets the server send it, while other tests hand a VarList
 * straight to the registry. Where only the call into a component matters, its Lua function is
 * replaced by one that notes its arguments in a global, which the test then reads. The last test
 * feeds in random bytes.
 */
#include <gmock/gmock.h>

#include <random>

#include "Lua.h"
#include "actions/animator/AnimatorComponent.h"
#include "app/scripting/LuaManager.h"
#include "fuzz/driver/FuzzTargets.h"
#include "net/values/VarList.h"
#include "skills/runtime/SkillComponent.h"
#include "units/UnitTest.h"

namespace game {

namespace {

using testing::ElementsAre;
using testing::IsEmpty;

class SkillMessagesTest : public UnitTest {
 protected:
  static Json Object(int number) { return {"object", Id(number)}; }
  static Json Byte(int value) { return {"byte", value}; }

  void Stage(uint32_t stage, int caster, const Json& values) {
    ASSERT_TRUE(values.is_array()) << "braces around pairs make an object: write Json::array";
    // The stage sits in the top four bits and the skill 77 below: stage 4 gives 0x4000004D. Stage
    // 10 sets the sign bit, so the shift is done unsigned and the result is cast. A failed check
    // above leaves only this method, not the test.
    Json arguments{int32_t(stage << 28 | 77), {"int64", 5}, Object(caster)};
    arguments.insert(arguments.end(), values.begin(), values.end());
    Order({{"do", "custom"}, {"id", 701}, {"arguments", arguments}});
  }

  // As "AMOUNT/TYPE ", since the last call.
  static std::string Hurts() {
    // Reads before it resets, so each call returns what came since the last. It also installs the
    // patch, which is why a test calls it once before the first message.
    std::string hurts = LuaManager::Instance->GetGlobalLuaValue<std::string>("hurts");
    Lua(R"(
      hurts = ''
      Patch.Set(FightComponent, 'Hurt', function(_, _, _, amount, _, type) hurts = hurts .. amount .. '/' .. type .. ' ' end))");
    return hurts;
  }
};

TEST_F(SkillMessagesTest, AnEffectReachesTheUnitAsItsAmountAndType) {
  AddNpc(11, kFox, {20, 0, 20});
  struct Case {
    int effect, amount;
    const char* hurt;
  };
  // Amount and type are not simply passed on: 25 arrives as type 18, and 21 with an amount of 0. A
  // gain of 0 by effect 13 makes no call, but 15 makes one even with 0.
  const Case cases[] = {{1, 30, "-30/1 "}, {17, 5, "-5/17 "}, {25, 9, "-9/18 "}, {13, 8, "8/13 "},
                        {13, 0, ""},       {15, 0, "0/15 "},  {16, 4, "-4/16 "}, {21, 6, "0/21 "},
                        {20, 3, ""},       {36, 3, ""}};
  Hurts();
  for (const Case& one : cases) {
    Stage(4, 11, {Object(kRole), Byte(one.effect), Object(11), 1, one.amount});
    EXPECT_EQ(Hurts(), one.hurt) << one.effect;
  }
  EXPECT_EQ(Role().SkillComponent->BeSkillId, 77);
  // The fox is about 14 metres away at first and is not locked. At 4 metres the same call locks
  // it, so the role remembers who hurt it.
  Role().CheckHurtTarget();
  EXPECT_FALSE(Role().mLockTarget()) << "too far";
  Find(11)->SetPosition({10, 0, 6});
  Role().CheckHurtTarget();
  EXPECT_EQ(Role().mLockTarget().Get(), Find(11)) << "who hurt it";
}

TEST_F(SkillMessagesTest, AKillingHitFellsTheTargetAndClearsTheLock) {
  NpcObject& fox = AddNpc(11, kFox, {10, 0, 14});
  ASSERT_TRUE(PlayUntil([] { return bool(Role().mLockTarget()); }));
  Stage(4, kRole, {Object(11), Byte(1), Object(kRole), 1, 100});
  // It falls on the hit itself, before the server has sent that it is dead.
  EXPECT_TRUE(fox.AnimatorComponent->isGetHitGround());
  EXPECT_LT(fox.Transform()->Forward().z, -0.99f) << "it faces its killer";
  Change(11, {{"Hp", 0}, {"Dead", 1}});
  EXPECT_FALSE(Role().mLockTarget());
  // The hit and the death both end the fight, but the server may be told only once.
  EXPECT_EQ(Sent(204).size(), 1) << "the selection is dropped once";
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(SkillMessagesTest, AnNpcTurnsAsItBeginsAndTheRolesHitOffersALock) {
  NpcObject& fox = AddNpc(11, kFox, {20, 0, 20});
  AddNpc(12, kFox, {10, 0, 23});  // too far for the role to lock it by itself
  // 157 in the upper half of the number has to come out as 90 degrees, which is 1.57 in radians.
  Stage(1, 11, Json::array({157 << 16}));
  EXPECT_NEAR(fox.Transform()->Angles().y, 90, 0.1);

  IUnitObject* offered = nullptr;
  Subscriptions listening;
  listening.Event("BeLockTargetEnemy", [&](const Value& unit) { offered = unit.As<IUnitObject*>(); });
  // Three targets, of which 99 has no unit and must be passed over. Of the others 12 is 13 metres
  // away and 11 about 14.
  Stage(10, kRole, Json::array({Byte(3), Object(11), Object(99), Object(12)}));
  EXPECT_EQ(offered, Find(12)) << "the nearer one";
}

TEST_F(SkillMessagesTest, ACountBeyondTheMessageIsRefused) {
  // Only two values follow the count, so 3 is already too many. A negative count and the largest
  // one must fail in the same way and not be used as a size.
  for (int count : {INT_MAX, 3, -1}) {
    VarList message;
    message.Add(5, 301, ObjID(1, 1), "LINE_EFFECT", count, ObjID(1, 1), int64_t(9));
    EXPECT_THROW(Units().OnEffectCreate(message), Error) << count;
  }
}

TEST_F(SkillMessagesTest, ANumberInPlaceOfAnActionsNameIsNilToScripts) {
  const ObjID fox = AddNpc(11, kFox, {10, 0, 14}).Ident();
  Lua("Patch.Set(AnimatorComponent, 'ServerPlayAction', function(_, name) told = type(name) end)");
  VarList message;
  message.Add(5, 302, fox, 7, 0);
  Units().OnPlayerPlayAction(message);
  // This is the text that Lua's type returns for nil, so it also proves that the patched function
  // was called.
  EXPECT_EQ(LuaManager::Instance->GetGlobalLuaValue<std::string>("told"), "nil");
}

TEST_F(SkillMessagesTest, NoiseHarmsNobody) {
  AddPlayer(2, {12, 0, 12});
  AddNpc(3, kFox, {10, 0, 14});
  AddNpc(4, kCompanion, {8, 0, 10});
  // A fixed seed, so that a failing round comes again in the next run.
  std::mt19937 random(7);
  std::vector<uint8_t> noise(400);
  for (int round = 0; round < 300; ++round) {
    // The generator is passed by reference. A copy would start from the same state in each round
    // and repeat the same 400 bytes.
    std::ranges::generate(noise, std::ref(random));
    FuzzTargets().at("UnitMessages")(noise.data(), noise.size());
    Frame();
  }
  // All four must still exist, and no number from the noise may have made a position infinite or
  // NaN.
  for (int number : {kRole, 2, 3, 4}) EXPECT_TRUE(std::isfinite(length(Find(number)->Position()))) << number;
}

}  // namespace

}  // namespace game
