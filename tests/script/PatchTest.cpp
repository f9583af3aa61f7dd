/*
 * Checks how Lua scripts replace C++ operations through Patch.Set, reach the replaced code with
 * Patch.Original or Patch.Base, and restore it with Patch.Remove. The tests use the samples Basket
 * and Hamper, plus some classes of the client. Typically a test sets a patch with Run, calls the
 * operation from C++ and compares results and fields, so values cross between the languages both
 * ways. Patches end with the Environment that set them, which keeps the tests apart.
 */
#include "EngineTest.h"
#include "config/texts/TextTable.h"
#include "engine/core/Error.h"
#include "features/items/ItemData.h"
#include "script/Environment.h"
#include "script/Samples.h"
#include "session/role/RolePropQueryMgr.h"
#include "skills/effects/lines/LineEffect1.h"

namespace script {
namespace {

using game::Basket;
using game::Hamper;

class PatchTest : public EngineTest {
 protected:
  void Run(const std::string& code) { scripts.Run(code, "patch"); }

  engine::Own<Basket> basket = engine::Make<Basket>();
  Environment scripts;
};

TEST_F(PatchTest, AScriptReplacesAnOperationAndTakesThePatchAway) {
  // The replacement adds 10 * 2 = 20 apples and returns 7, while the C++ body would give 2 for
  // both. After the removal the body runs on the changed object: 20 + 2 = 22.
  Run("Patch.Set(Basket, 'Add', function(self, apples) self.apples = self.apples + 10 * apples return 7 "
      "end)");
  EXPECT_EQ(basket->Add(2), 7);
  EXPECT_EQ(basket->apples, 20);
  Run("Patch.Remove(Basket, 'Add')");
  EXPECT_EQ(basket->Add(2), 22);
}

TEST_F(PatchTest, ThePatchReachesWhatItReplaces) {
  // original runs the C++ body without entering the patch again, so the replacement may call it:
  // Add(2) adds 3 and gives -3, and the next call goes from 3 to 6 and gives -6.
  Run(R"(
    local original = Patch.Original(Basket, 'Add')
    Patch.Set(Basket, 'Add', function(self, apples) return -original(self, apples + 1) end)
    local base, own = Patch.Base(Hamper, 'Kind'), Patch.Original(Hamper, 'Kind')
    Patch.Set(Hamper, 'Kind', function(self) return own(self) .. ' and ' .. base(self) end))");
  EXPECT_EQ(basket->Add(2), -3);
  EXPECT_EQ(basket->Add(2), -6);
  engine::Own<Basket> hamper = engine::Make<Hamper>();
  EXPECT_EQ(hamper->Kind(), "hamper and basket");
  EXPECT_EQ(basket->Kind(), "basket");
  // base was fetched before this patch existed and still yields its result, so Patch.Base isn't
  // bound to the C++ body of the base class.
  Run("Patch.Set(Basket, 'Kind', function() return 'patched' end)");
  EXPECT_EQ(hamper->Kind(), "hamper and patched");
}

TEST_F(PatchTest, AnInheritedOperationIsPatchedForOneClassAlone) {
  engine::Own<Basket> hamper = engine::Make<Hamper>();
  Run("Patch.Set(Hamper, 'Add', function(self, n) return -Patch.Original(Hamper, 'Add')(self, n) end)");
  EXPECT_EQ(std::pair(basket->Add(2), hamper->Add(2)), std::pair(2, -2));
  Run("Patch.Set(Basket, 'Add', function() return 7 end)");
  // Original gives the C++ body here, not Basket's patch: the hamper goes from 2 to 3 apples and
  // answers -3 rather than -7.
  EXPECT_EQ(std::pair(basket->Add(1), hamper->Add(1)), std::pair(7, -3));
  // Without its own patch the hamper falls under Basket's, which leaves its 3 apples alone. That
  // is why Add(1) gives 4 once Basket's patch is gone too.
  Run("Patch.Remove(Hamper, 'Add')");
  EXPECT_EQ(hamper->Add(1), 7);
  Run("Patch.Remove(Basket, 'Add')");
  EXPECT_EQ(hamper->Add(1), 4);
}

TEST_F(PatchTest, ReachesOperationsThatATableDeclares) {
  Run("Patch.Set(RolePropQueryMgr, 'Level', function() return 7 end)");
  EXPECT_EQ(game::RolePropQueryMgr::Level(), 7);
}

TEST_F(PatchTest, ThePatchOfAMapsOperationReachesWhatItReplaces) {
  Run(R"(
    local original = Patch.Original(TextTable, 'Find')
    Patch.Set(TextTable, 'Find', function(self, key) return original(self, key) .. '!' end))");
  EXPECT_EQ((game::TextTable{{"key", "text"}}.Find("key")), "text!");
}

TEST_F(PatchTest, EachOverloadHasItsOwn) {
  Run("Patch.Set(Basket, 'Pick(string)', function(text) return #text end)");
  EXPECT_EQ(Basket::Pick("four"), 4);
  EXPECT_EQ(Basket::Pick(4), 4);
  Run("Patch.Set(Basket, 'Pick', function() return 0 end)");
  EXPECT_EQ(Basket::Pick("four") + Basket::Pick(4), 0);
  EXPECT_THROW(Run("Patch.Set(Basket, 'Pick(float)', print)"), engine::Error);
  EXPECT_THROW(Run("Patch.Set(Basket, 'Fail', print)"), engine::Error);
}

TEST_F(PatchTest, EveryKindOfResultComesBack) {
  // Lua returns the result first and then the values for reference parameters, so TryTake's second
  // value, 3 * 2, lands in taken. Returning nothing stands for an empty optional, as Find does for
  // a note other than 'a'.
  Run(R"(
    Patch.Set(Basket, 'TryTake', function(self, wanted) return true, wanted * 2 end)
    Patch.Set(Basket, 'Split', function() return Basket('new') end)
    Patch.Set(Basket, 'Keep', function() return 'kept' end)
    Patch.Set(Basket, 'Cost', function(self, extra) extra.gold = extra.gold + 1 return extra end)
    Patch.Set(Basket, 'Fuller', function(self, other) return other end)
    Patch.Set(Basket, 'Find', function(self, note) if note == 'a' then return 5 end end)
    Patch.Set(Basket, 'Tell', function(self, news) self.Label = news end))");
  int taken = 0;
  EXPECT_TRUE(basket->TryTake(3, taken));
  EXPECT_EQ(taken, 6);
  EXPECT_EQ(basket->Split()->Label(), "new");
  EXPECT_EQ(basket->Keep(1), engine::Value("kept"));
  EXPECT_EQ(basket->Cost({1, "n"}), (Basket::Price{2, "n"}));
  EXPECT_EQ(basket->Fuller(basket.Get()), basket.Get());
  EXPECT_EQ(basket->Fuller(nullptr), nullptr);
  EXPECT_EQ(basket->Find("a"), 5);
  EXPECT_EQ(basket->Find("b"), std::nullopt);
  basket->Tell("told");
  EXPECT_EQ(basket->Label(), "told");
}

TEST_F(PatchTest, FillsAReferenceToAnObject) {
  Run("Patch.Set(ItemData, 'GetItemData', function(id, item) return item or ItemDataItem() end)");
  engine::Own<game::ItemDataItem> item;
  game::ItemData::GetItemData(5, item);
  ASSERT_TRUE(item);
  game::ItemDataItem* made = item.Get();
  game::ItemData::GetItemData(5, item);
  EXPECT_EQ(item.Get(), made);
}

TEST_F(PatchTest, TakesPointersSpansAndListsToFill) {
  Run(R"(
    Patch.Set(Basket, 'Initials', function(name, lengths) return name:sub(1, lengths[2]) end)
    Patch.Set(Basket, 'ListNotes', function(self, into) table.insert(into, 'patched') end)
    Patch.Set(Basket, 'WeightsOf', function() return nil end))");
  EXPECT_STREQ(Basket::Initials("wicker", std::array{1, 2}), "wi");
  std::vector<std::string> notes;
  basket->ListNotes(notes);
  EXPECT_EQ(notes, std::vector<std::string>{"patched"});
  EXPECT_EQ(basket->WeightsOf("figs"), nullptr);
}

TEST_F(PatchTest, AReferenceHandedOutOutlivesTheNextCall) {
  Run("Patch.Set(Basket, 'WeightsOf', function(self, fruit) return { #fruit, 7 } end)");
  const std::vector<int>& figs = *basket->WeightsOf("figs");
  // Nine more calls, each with the result 8 and 7, must not overwrite or free the list that figs
  // refers to.
  for (int i = 0; i < 9; ++i) basket->WeightsOf("apricots");
  EXPECT_EQ(figs, (std::vector{4, 7}));
}

TEST_F(PatchTest, ReachesPrivateOperationsAndLifeCalls) {
  Run(R"(
    Patch.Set(Basket, 'Tare', function() return 5 end)
    Patch.Set(DelayInactive, 'OnFrame', function() ticked = true end)
    SceneObject.Create('late'):Add(DelayInactive))");
  EXPECT_EQ(basket->Weigh(), 5);
  Frame();
  EXPECT_TRUE(scripts.Global<bool>("ticked"));
}

TEST_F(PatchTest, APatchOutlivesATickThatItCausesAfterItsRemoval) {
  scripts.SetGlobal("tick", engine::Delegate<void()>([this] { scripts.Tick(); }));
  // The patch removes itself and then ticks its environment twice while it is still running, so
  // none of these steps may free the function before it returns.
  Run("Patch.Set(Basket, 'TryTake', function() Patch.Remove(Basket, 'TryTake') tick() tick() return true, 4 "
      "end)");
  int taken = 0;
  EXPECT_TRUE(basket->TryTake(1, taken));
  EXPECT_EQ(taken, 4);
}

TEST_F(PatchTest, AConstructorRunsBeforeItsPatch) {
  // The C++ constructor has already set the label to 'ab' when the patch appends its argument,
  // hence 'abab'.
  Run("Patch.Set(Basket, 'Basket(string)', function(self, label) self.Label = self.Label .. label end)");
  EXPECT_EQ(engine::Make<Basket>("ab")->Label(), "abab");
  EXPECT_EQ(engine::Make<Basket>()->Label(), "");

  Run("Patch.Set(Hamper, 'Hamper', function(self) self.apples = self.apples + 3 end)");
  EXPECT_EQ(engine::Make<Hamper>()->apples, 3) << "no source writes that constructor out";
  EXPECT_EQ(engine::Make<Basket>()->apples, 0);
  Run("Patch.Remove(Hamper, 'Hamper')");
  EXPECT_EQ(engine::Make<Hamper>()->apples, 0);

  Run("heard = 0; Patch.Set(LineEffect1, 'LineEffect1', function() heard = heard + 1 end)");
  engine::Make<game::LineEffect1>(true);
  EXPECT_EQ(scripts.Global<int>("heard"), 1) << "its other constructor is written out";
  engine::Make<game::LineEffect1>();
  EXPECT_EQ(scripts.Global<int>("heard"), 2);
}

TEST_F(PatchTest, WhatABaseClasssConstructorHasShownIsLaterTheWholeObject) {
  // The patch sees the hamper while only its Basket part is built. What it keeps must later equal
  // the finished hamper and offer Hamper's extensions, or Wrap would answer 'basket, flag'.
  Run("Patch.Set(Basket, 'Basket()', function(self) kept = self end)");
  scripts.SetGlobal("hamper", engine::Make<Hamper>());
  Run("wrapped = hamper == kept and kept:Wrap(true)");
  EXPECT_EQ(scripts.Global<std::string>("wrapped"), "hamper, flag");
}

TEST_F(PatchTest, APatchThatFailsRaisesItsErrorAndOthersKeepRunning) {
  Run("Patch.Set(Basket, 'Add', function() error('torn') end) Patch.Set(Basket, 'Pick(int)', function() "
      "end)");
  EXPECT_THROW(basket->Add(1), engine::Error);
  EXPECT_THROW(Basket::Pick(1), engine::Error);
  // The call that failed never reached the C++ body, so there are still 0 apples, and after this
  // patch removes itself Add(5) gives 5.
  Run("Patch.Set(Basket, 'Add', function(self) Patch.Remove(Basket, 'Add') return 1 end)");
  EXPECT_EQ(basket->Add(5), 1);
  EXPECT_EQ(basket->Add(5), 5);
}

TEST_F(PatchTest, CallsWithoutEndRaiseAnErrorAlsoThroughCoroutines) {
  // Each level of dig goes through gsub, a C function that calls back into Lua, so 150 levels nest
  // on the C stack before self:Add enters the patch again in a new coroutine. The recursion has to
  // end in an error before that stack runs out.
  Run(R"(
    function dig(depth, go) return depth == 0 and go() or ('x'):gsub('x', function() dig(depth - 1, go) end) end
    Patch.Set(Basket, 'Add', function(self)
      local done, message = coroutine.resume(coroutine.create(function()
        dig(150, function() self:Add(1) end)
      end))
      error(message, 0)
    end))");
  EXPECT_THROW(basket->Add(1), engine::Error);
  Run("Patch.Set(Basket, 'Add', function(self) return self:Add(1) end)");
  try {
    basket->Add(1);
    FAIL() << "no error";
  } catch (const engine::Error& error) {
    std::string_view message = error.what();
    // The two searches agree when the word occurs once, and also when it is absent.
    EXPECT_EQ(message.find("traceback"), message.rfind("traceback")) << "one for each call takes seconds";
  }
}

TEST_F(PatchTest, AnErrorWithTheTraceOfItsCoroutineStillTellsWhoStartedThat) {
  // Level 0 keeps error from adding a position to a message that already holds the coroutine's
  // trace. That trace doesn't show start, which runs outside the coroutine, so the name has to
  // come from a trace added later.
  Run(R"(
    function start()
      local routine = coroutine.create(function() error('torn') end)
      local _, message = coroutine.resume(routine)
      error(debug.traceback(routine, message), 0)
    end
    Patch.Set(Basket, 'Add', function() start() end))");
  try {
    basket->Add(1);
    FAIL() << "no error";
  } catch (const engine::Error& error) {
    EXPECT_THAT(error.what(), testing::HasSubstr("in function 'start'"));
  }
}

TEST_F(PatchTest, OtherThreadsRunTheOperationItself) {
  Run("Patch.Set(Basket, 'Pick(int)', function() return 0 end)");
  int picked = 0;
  std::thread([&] { picked = Basket::Pick(3); }).join();
  EXPECT_EQ(picked, 3);
}

TEST_F(PatchTest, PatchesEndWithTheirEnvironment) {
  {
    Environment other;
    other.Run("Patch.Set(Basket, 'Pick(int)', function() return 0 end)", "patch");
    EXPECT_EQ(Basket::Pick(3), 0);
  }
  EXPECT_EQ(Basket::Pick(3), 3);
}

}  // namespace
}  // namespace script
