/*
 * Exercises the binding between Lua scripts and C++ objects in both directions, on sample classes
 * such as Basket. The fixture gives one basket to a fresh script environment as a global. Tests
 * run short scripts, compare results as text through Eval or the first line of a failure through
 * ErrorOf, and look at the same basket from C++. Many are about lifetimes: they force garbage
 * collections at chosen points, and Basket::made, which rises with a new basket and falls when one
 * ends, tells whether the right ones are gone.
 */
#include "EngineTest.h"
#include "engine/core/Error.h"
#include "engine/scene/SceneObject.h"
#include "script/Environment.h"
#include "script/Samples.h"

namespace script {
namespace {

using game::Basket;

class BindingTest : public EngineTest {
 protected:
  // Scripts get a plain pointer but share in keeping the basket: a later test drops the member,
  // and the global still works.
  BindingTest() { scripts.SetGlobal("basket", basket.Get()); }

  // Runs "return CODE" and gives the result's text.
  std::string Eval(const std::string& code) {
    // The code becomes an argument of tostring, so it must be an expression. Of several results
    // only the first shows, nil gives "nil", and a float keeps its fraction, as in 5.0.
    return scripts.Compile("return tostring(" + code + ")", "test")->operator()<std::string>();
  }
  std::string ErrorOf(const std::string& code) {
    try {
      scripts.Run(code, "test");
    } catch (const engine::Error& error) {
      std::string text = error.what();
      // Keeps the message's first line. Without a line break, find gives npos and substr returns
      // the whole text.
      return text.substr(0, text.find('\n'));
    }
    // No error was thrown; tests that want a script to run through compare with this word.
    return "none";
  }

  // Declared before the environment and so destroyed after it: the scripts end while the basket is
  // still there.
  engine::Own<Basket> basket = engine::Make<Basket>("own");
  Environment scripts;
};

TEST_F(BindingTest, ScriptsUseWhatTheHeadersDeclare) {
  // The cases count on these values: Double makes 8 of 4 apples, and place * 2 - Vector3(1, 1, 1)
  // is (2, 4, 6) - (1, 1, 1) = (1, 3, 5).
  basket->apples = 4;
  basket->place = {1, 2, 3};
  struct Case {
    const char* code;
    const char* result;
  };
  // Members that scripts may not use, such as secret, read as nil here and don't fail. The first
  // date case crosses a leap day: 7200 seconds after 23:00 on 28 February 2024 it is 01:00 on the
  // 29th. In the second, `and` passes on its right side, so the text is that of the difference,
  // one day.
  for (auto [code, result] : std::initializer_list<Case>{
           {"Basket.Join('a', 'b')", "ab"},
           {"Basket.Join('a')", "a!"},
           {"Basket.Pick(3)", "3"},
           {"Basket.Pick('three')", "105"},
           {"Basket.Pick(basket)", "204"},
           {"Basket.kHandles", "2"},
           {"Basket.Size.Large", "5"},
           {"Basket.secret", "nil"},
           {"basket.apples", "4"},
           {"basket.Label", "own"},
           {"basket.secret", "nil"},
           {"basket:Kind()", "basket"},
           {"Hamper():Kind()", "hamper"},
           {"Basket.Kind(Hamper())", "hamper"},
           {"basket:Double()", "8"},
           {"table.concat(basket:Halves({8, 6}), ' ')", "4 3"},
           {"basket:Count({'a', 'b', 'a'}).a", "2"},
           {"select('#', basket:TryTake(10))", "2"},
           {"select(2, basket:TryTake(1, 0))", "0"},
           {"basket:Cost(Basket.Price(5, 'new')).note", "new"},
           {"basket:Middle(Vector3(0, 0, 0), Vector3(2, 4, 6))", "Vector3(1, 2, 3)"},
           {"basket.place * 2 - Vector3(1, 1, 1) == Vector3(1, 3, 5)", "true"},
           {"-basket.place", "Vector3(-1, -2, -3)"},
           {"Vector3(3, 4, 0):Length()", "5.0"},
           {"basket.mLabel .. basket:Tare()", "own1"},
           {"basket.mNotForScripts", "nil"},
           {"basket:Wrap(true)", "basket, flag"},
           {"basket:Wrap(nil)", "basket, anything"},
           {"Hamper():Wrap(true)", "hamper, flag"},
           {"'at ' .. Vector2(0.1, 1e10)", "at Vector2(0.1, 1E+10)"},
           {"GameTools.StringBuilder({ObjID(7, 8), ' ', 0.1 + 0.2})", "7-8 0.3"},
           {"(DateTime(2024, 2, 28, 23, 0, 0) + TimeSpan.FromSeconds(7200)).Day", "29"},
           {"DateTime(2024, 1, 2) > DateTime(2024, 1, 1) and DateTime(2024, 1, 2) - DateTime(2024, 1, 1)",
            "1.00:00:00"},
           {"VarList():GetString(0) == '' and VarList():GetUserData(0)", "nil"},
           {"GameData.GetGameData('unknown')", "nil"},
           {"EnumUtils.GetString(Basket.Size, 5) .. select(2, EnumUtils.TryGetEnum(Basket.Size, 'large', 5))",
            "Large5"},
           {"GameTools.XmlGetInt({id = '12'}, 'id')", "12"},
           {"ScriptTypeFactory.CreateDelegate(basket, 'Add')(4) + ScriptTypeFactory.CreateArray(Vector3, "
            "2)[2].x",
            "4.0"},
       })
    EXPECT_EQ(Eval(code), result) << code;
}

TEST_F(BindingTest, FieldsAndPropertiesAreSet) {
  // Reading price gives a copy: setting gold on it leaves the basket at 0 until the copy is
  // assigned back. A static member is also found under the prefixes _, m and m_, with its first
  // letter in either case, but not under another prefix such as x.
  scripts.Run(R"(
    basket.apples = 9
    basket.Label = 'new'
    basket.notes = {'x', 'y'}
    basket.size = Basket.Size.Large
    local price = basket.price
    price.gold = 3
    assert(basket.price.gold == 0)
    basket.price = price
    Basket._best = basket
    assert(Basket.mBest == basket and Basket.m_Best == basket and Basket.xBest == nil))",
              "test");
  EXPECT_EQ(basket->apples, 9);
  EXPECT_EQ(basket->Label(), "new");
  EXPECT_EQ(basket->notes, (std::vector<std::string>{"x", "y"}));
  EXPECT_EQ(basket->size, Basket::Size::Large);
  EXPECT_EQ(basket->price.gold, 3);
  EXPECT_EQ(Basket::Best, basket);
}

TEST_F(BindingTest, AFaultNamesThePlaceAndTheMember) {
  struct Case {
    const char* code;
    const char* message;
  };
  // Only as much of the error is compared as the case spells out, since some go on with text that
  // varies: for error({}) the address follows "table". Most begin with the chunk's name and line,
  // here test:1. A list can't be set past its end, so index 2 fails while it is empty.
  for (auto [code, message] : std::initializer_list<Case>{
           {"basket:Add('many')", "test:1: Basket.Add: argument 1: a number wanted, got string"},
           {"basket:Add()", "test:1: Basket.Add: argument 1: a number wanted, got no value"},
           {"basket.Add(3)", "test:1: Basket.Add: Basket wanted, got number; is it called with ':'?"},
           {"basket:Fail()", "test:1: Basket.Fail: the handle broke"},
           {"basket.aples = 3", "test:1: Basket has no field aples"},
           {"basket.apples = {}", "test:1: Basket.apples: a number wanted, got table"},
           {"basket.onTorn = 5", "test:1: Basket.onTorn: a function wanted, but the value is an integer"},
           {"basket.onTorn = basket", "test:1: Basket.onTorn: Callable wanted, but the object is Basket"},
           {"Basket.kHandles = 3", "test:1: Basket.kHandles: kHandles can't be set"},
           {"Basket.Pick(nil, 2)", "test:1: Basket.Pick: no overload takes (nil, number)"},
           {"Hamper(3)", "Hamper: 0 arguments wanted, got 1"},
           {"basket.notes[2] = 'x'", "test:1: the list has 0 elements, so 2 can't be set"},
           {"error({})", "table"},
           {"x = = 1", "test:1: unexpected symbol near '='"},
       })
    EXPECT_EQ(ErrorOf(code).substr(0, std::strlen(message)), message) << code;
}

TEST_F(BindingTest, AnObjectLivesWhileAScriptHoldsIt) {
  int made = Basket::made;
  // Two new baskets, one made by the constructor and one by Split, both held by scripts alone.
  scripts.Run("mine = Basket('mine') half = basket:Split()", "test");
  EXPECT_EQ(Basket::made, made + 2);
  basket = nullptr;
  scripts.Run("mine, half = nil", "test");
  scripts.CollectGarbage();
  // The client's reference is gone and a collection has run, so the global is what keeps this
  // basket.
  EXPECT_EQ(Eval("basket.Label"), "own");
  scripts.Run("basket = nil", "test");
  scripts.CollectGarbage();
  // One less than at the start, as the fixture's own basket has ended too.
  EXPECT_EQ(Basket::made, made - 1);
}

TEST_F(BindingTest, SceneObjectsAndComponentsEndUnderTheirHolders) {
  scripts.Run("object = SceneObject.Create('gate') door = object:Add(Door) assert(not door:IsNull())",
              "test");
  // Holding a scene object in a script doesn't keep it from being destroyed. The script's values
  // remain and still answer IsNull, but any other use of the door is an error that says it is
  // gone.
  engine::SceneObject::Find("gate")->Destroy();
  Frame();
  EXPECT_EQ(Eval("object:IsNull() and door:IsNull() and ObjectNullEx.IsNull(door)"), "true");
  EXPECT_EQ(ErrorOf("return door.sign"), "test:1: Door.sign: the Door is gone");
  EXPECT_EQ(ErrorOf("door:Open()"), "test:1: Door.Open: the Door is gone");
}

TEST_F(BindingTest, ListsAndMapsAreLive) {
  basket->weights = {{"pears", {3}}, {"apples", {1, 2}}};
  // The notes become b, c, a, then d goes in front, and sorting gives a, b, c, d; taking out the
  // second leaves a, c, d. The loop over the weights removes apples while it stands at pears,
  // which must neither end it nor make it skip figs. A key of the wrong type, such as a table,
  // reads as nil.
  scripts.Run(R"(
    notes = basket.notes
    for _, note in ipairs({'b', 'c', 'a'}) do table.insert(notes, note) end
    table.insert(notes, 1, 'd')
    table.sort(notes)
    assert(table.remove(notes, 2) == 'b' and #basket.notes == 3 and notes[4] == nil)

    basket.weights.figs = {7}
    table.insert(basket:WeightsOf('pears'), 4)
    order = ''
    for fruit, weights in pairs(basket.weights) do
      order = order .. fruit .. #weights
      basket.weights.apples = nil
    end
    basket.days[5] = true
    assert(basket.days[5] and not basket.days[6] and basket.weights[{}] == nil)
    table.insert(Basket.Stack, Basket('top')))",
              "test");
  EXPECT_EQ(basket->notes, (std::vector<std::string>{"a", "c", "d"}));
  EXPECT_EQ(Eval("order"), "pears2figs1");
  EXPECT_EQ(basket->days, std::set{5});
  // The static list outlives the test, so it is emptied in the same step that reads it.
  EXPECT_EQ(std::exchange(Basket::Stack, {}).at(0)->Label(), "top");
  basket->notes.push_back("e");
  // The script's variable sees what C++ has added, as it is a view and not a copy.
  EXPECT_EQ(Eval("table.concat(notes)"), "acde");

  // A view of a list inside a map. Once the map is cleared there is nothing left to view, and its
  // use must raise an error instead of reading freed memory.
  scripts.Run("pears = basket.weights.pears", "test");
  basket->weights.clear();
  EXPECT_EQ(ErrorOf("return pears[1]"), "test:1: the list or map is gone");
}

TEST_F(BindingTest, WhatIsEmptyUntilItIsFilledIsNil) {
  // Nil differs from empty: after '' and {} both members exist, and a list whose last element is
  // removed stays an empty list. Only assigning nil makes a member nil again.
  scripts.Run(R"(
    assert(basket.ribbon == nil and basket.eggs == nil)
    basket.ribbon = 5  -- as anywhere in Lua, a number will do for a text
    assert(basket.ribbon == '5')
    basket.ribbon, basket.eggs = '', {}
    assert(basket.ribbon == '' and #basket.eggs == 0)
    table.insert(basket.eggs, 1)
    assert(table.remove(basket.eggs) == 1)
    table.insert(basket.eggs, 2)
    basket.ribbon = nil
    assert(basket.ribbon == nil))",
              "test");
  EXPECT_EQ(basket->eggs, std::vector{2});
}

TEST_F(BindingTest, ALookupLeadsToTheRowsOwnList) {
  Basket::Shelves[3] = basket;
  // The lookup returns a view of the basket's own notes, not a copy: the inserted text arrives in
  // the basket, and the view equals the one read from the member.
  scripts.Run("table.insert(Basket.NotesOn(3), 'a') assert(Basket.NotesOn(3) == basket.notes)", "test");
  // Done before the checks, so that the static map no longer holds the basket and the lookup finds
  // nothing.
  Basket::Shelves.clear();
  EXPECT_EQ(basket->notes, std::vector<std::string>{"a"});
  EXPECT_EQ(Eval("Basket.NotesOn(3)"), "nil");
}

TEST_F(BindingTest, AViewKeepsItsContentsWhenOthersTakeTheirPlace) {
  basket->layers = {{3}, {1}, {2}};
  basket->notes = {"old"};
  // Sorting gives {1}, {2}, {3}, and the removed {1} can still be read though its place in the
  // list is taken. In the same way old keeps 'old' when new notes are assigned. ListNotes adds the
  // current notes to the list it is given, which gives old, new and first, new.
  scripts.Run(R"(
    table.sort(basket.layers, function(a, b) return a[1] < b[1] end)
    assert(table.remove(basket.layers, 1)[1] == 1)
    local old = basket.notes
    basket.notes = {'new'}
    local into = {'first'}
    basket:ListNotes(into)
    basket:ListNotes(old)
    assert(table.concat(old) == 'oldnew' and table.concat(into) == 'firstnew'))",
              "test");
  EXPECT_EQ(basket->layers, (std::vector<std::vector<int>>{{2}, {3}}));
}

TEST_F(BindingTest, CallbackFieldsChain) {
  // Removal takes out the last matching run of callbacks: a + b + a - b leaves a, a, and - a
  // leaves a. Removing a whole chain leaves nil. For a run to match, its order must be the same,
  // so a + (b + a) - (b + a) is a.
  scripts.Run(R"(
    heard = ''
    function a(news) heard = heard .. 'a' end
    function b(news) heard = heard .. 'b' end
    assert(a + b - (a + b) == nil and a + (b + a) - (b + a) == a and a + b + a - b - a == a)
    basket.onTorn = a
    assert(basket.onTorn == a)
    basket.onTorn = basket.onTorn + b)",
              "test");
  int told = 0;
  engine::Delegate<void(const std::string&)> own = [&](const std::string&) { ++told; };
  basket->onTorn += own;
  scripts.Run("chain = basket.onTorn assert(basket.onTorn == chain)", "test");
  // Turns a, b, own into b, own, a: the same callbacks in another order, which is not an equal
  // chain. That is why heard becomes "ba" below.
  scripts.Run("basket.onTorn = basket.onTorn - a + a assert(basket.onTorn ~= chain)", "test");
  basket->onTorn("torn");
  EXPECT_EQ(Eval("heard"), "ba");
  EXPECT_EQ(told, 1);
  basket->onTorn -= own;
  EXPECT_EQ(Eval("basket.onTorn - a - b"), "nil");
  basket->onTorn = own;
  EXPECT_EQ(Eval("basket.onTorn == basket.onTorn"), "true");
  // Chains that mix script functions and the client's callback must stay equal to themselves when
  // they are stored in a field or a map and read back, on either basket. Adding b in between makes
  // sure that the field really changes and is then restored.
  scripts.Run(R"(
    local other = Basket()
    other.bells = {}
    for _, saved in ipairs({basket.onTorn, basket.onTorn + a, a + b, a + basket.onTorn}) do
      for _, object in ipairs({basket, other}) do
        object.onTorn = saved + b
        assert(object.onTorn ~= saved)
        object.onTorn, other.bells.one = saved, saved
        assert(object.onTorn == saved and other.bells.one == saved)
      end
      assert(b + saved - other.onTorn == b and a + b + saved - (b + other.onTorn) == a)
    end)",
              "test");
  // The loop has left a and own in the chain. Since a joins its letter to heard, heard has to be a
  // text again before the client calls the chain; the new function runs last and sets it to nil.
  scripts.Run(R"(
    basket.onTorn = basket.onTorn + function(news) heard = news end
    basket.onTorn(nil)
    assert(heard == nil)
    heard = '')",
              "test");
  basket->onTorn(engine::kAbsentText);
  EXPECT_EQ(Eval("heard"), "nil");
  const engine::Delegate<void()> withoutNews = [&] { ++told; };
  scripts.SetGlobal("tell", withoutNews);
  // A callback without parameters joins a chain that passes a text; adding and removing b leaves
  // tell and the function. The global is then dropped and collected, so only the chain keeps tell.
  scripts.Run(R"(
    basket.onTorn = tell + function(news) heard = news end + b - b
    basket.bells = {one = basket.onTorn}
    assert(basket.bells.one == basket.onTorn and tell + a - a == tell)
    tell = nil
    collectgarbage())",
              "test");
  told = 0;
  basket->onTorn("torn");
  EXPECT_EQ(Eval("heard") + std::to_string(told), "torn1");
  // A new script value for the same callback. It must still match the one in the chain, so the
  // removal works and told stays at 1.
  scripts.SetGlobal("tell", withoutNews);
  scripts.Run("basket.onTorn = basket.onTorn - tell", "test");
  basket->onTorn("again");
  EXPECT_EQ(Eval("heard") + std::to_string(told), "again1");

  // Two delegates made separately for the same object and method are equal, so one removes the
  // other.
  scripts.Run(R"(
    basket.onTorn = ScriptTypeFactory.CreateDelegate(basket, 'Tell')
    assert(basket.onTorn - ScriptTypeFactory.CreateDelegate(basket, 'Tell') == nil))",
              "test");

  scripts.SetGlobal("twice", withoutNews + withoutNews);
  scripts.Run("basket.onTorn = twice", "test");
  basket->onTorn += own;
  // Taking tell from a chain that begins with it twice removes one of the two. The other and own
  // remain, hence 1 + 1.
  scripts.Run("basket.onTorn = basket.onTorn - tell", "test");
  told = 0;
  basket->onTorn("torn");
  EXPECT_EQ(told, 1 + 1);
}

TEST_F(BindingTest, NoScriptCrashesTheClient) {
  scripts.SetGlobal("tell", engine::Delegate<void(const std::string&)>(basket.Get(), &Basket::Tell));
  // Each script misuses the binding, and must end with at most errors that it catches itself. In
  // the second, keeper gets its finaliser before the values it holds exist; Lua finalises in
  // reverse order, so kept comes back with values already finalised. Others call methods on
  // foreign objects, remove timers and run the update again from inside a timer, let callbacks
  // call themselves without end, and use the debug library to exchange or clear what the binding
  // keeps in functions and userdata.
  for (const char* code : {
           "local function f() end basket:Keep(f) for i = 1, 2 do assert(basket:Keep(f) == f) end",
           R"(do
                local keeper = setmetatable({}, {__gc = function(self) kept = self end})
                keeper.price, keeper.notes = Basket.Price(1, ('x'):rep(99)), Basket().notes
                keeper.original = Patch.Original(Basket, 'Add')
              end
              collectgarbage()
              assert(not pcall(function() return kept.price.note end))
              assert(not pcall(function() return #kept.notes end) and not pcall(kept.original, basket, 1)))",
           R"(for _, of in ipairs({basket, Basket.Price(), Vector3(), basket.notes, Basket}) do
                for name, method in pairs(debug.getmetatable(of)) do
                  for _, foreign in ipairs({1, {}, io.stdout, Color(), VarList(), basket.weights}) do
                    for _, key in ipairs({'note', 'notes', 'apples', 'x', 1}) do pcall(method, foreign, key, 1) end
                  end
                  pcall(method)
                end
              end)",
           R"(local timers = SceneObject.Create('timers'):Add(TimerManager)
              for _, name in ipairs({'a', 'b', 'c'}) do
                timers:AddLuaRepeatTimer(name, 0, -1, function() timers:RemoveTimer(name) timers:OnUpdate() end)
              end
              timers:OnUpdate())",
           // Callbacks that call themselves where no script runs in between.
           R"(for _, f in ipairs({tell, ScriptTypeFactory.CreateDelegate(basket, 'Tell')}) do
                basket:Listen(f)
                assert(not pcall(basket.Tell, basket, 'news'))
                basket:Unlisten(f)
              end)",
           R"(for _, f in ipairs({tell, basket.Tell, Patch.Original(Basket, 'Add')}) do
                debug.setupvalue(f, 1, basket)
                pcall(f, basket, 'news')
                local _, held = debug.getupvalue(f, 1)
                pcall((debug.getmetatable(held) or {}).__gc)
              end)",
           R"(local notes = Basket().notes
              for _, change in ipairs({function() debug.getuservalue(notes)[1] = nil end,
                                       function() debug.setuservalue(notes, nil) end}) do
                pcall(change)
              end
              for i = 1, 2 do collectgarbage() end
              local others = {}
              for i = 1, 1000 do others[i] = ('x'):rep(50 + i % 20) end
              pcall(function() return #notes end))",
       })
    EXPECT_EQ(ErrorOf(code), "none") << code;
}

TEST_F(BindingTest, AnObjectIsAlwaysTheSameToScripts) {
  Basket::Best = basket;
  // Two reads of one object must give the same Lua value, not just equal ones: table keys are
  // compared by identity.
  EXPECT_EQ(Eval("Basket.Best == basket and ({[basket] = 'key'})[Basket.Best]"), "key");
}

TEST_F(BindingTest, CallbacksCrossBothWays) {
  std::string heard;
  basket->Listen([&](const std::string& news) { heard += "client:" + news; });
  scripts.SetGlobal("listen", basket->Teller());
  // Listening twice and unlistening once leaves one hear, so it gets the news once. The script's
  // heard is a global of its own, apart from the C++ variable.
  scripts.Run(R"(
    listen('direct ')
    heard = ''
    function hear(news) heard = heard .. news end
    basket:Listen(hear)
    basket:Listen(hear)
    basket:Unlisten(hear)
    basket.apples = 3
    basket:Each(function(i) return i * i end))",
              "test");
  basket->Tell("news");
  EXPECT_EQ(heard, "client:direct client:news");
  EXPECT_EQ(scripts.Global<std::string>("heard"), "news");
  // The squares 1, 4 and 9 add up to 14, so what the script's function returns reaches the client.
  EXPECT_EQ(basket->apples, 14);
}

TEST_F(BindingTest, ACallbackThatWasCollectedIsTheSameWhenItIsReadAgain) {
  std::string heard;
  engine::Delegate<void(const engine::Value&)> hear = [&](const engine::Value& news) {
    heard += news.ToText();
  };
  scripts.SetGlobal("hear", hear);
  // The variable is cleared so that the collection can take the script's value for hear while the
  // chain and the basket still use the callback.
  scripts.Run("basket.onTorn = function(news) torn = news end + hear basket:Listen(hear) hear = nil", "test");
  scripts.CollectGarbage();
  scripts.SetGlobal("hear", hear);
  // The value set anew must be recognised as the callback that listens already. If it weren't,
  // Tell below would add "news" to heard. The number reaches the script's function as a number,
  // not as text.
  scripts.Run("basket:Unlisten(hear) basket.onTorn(3) assert(torn == 3)", "test");
  basket->Tell("news");
  EXPECT_EQ(heard, "3");

  // The delegate is made after the listener got its finaliser, so Lua finalises it first, and the
  // listener then assigns a finalised value. As the field was set to nil before, it can only be
  // filled by that finaliser.
  scripts.Run(R"(
    do
      local listener = setmetatable({}, {__gc = function(self) basket.onTorn = self.tell end})
      listener.tell = ScriptTypeFactory.CreateDelegate(basket, 'Tell')
    end
    basket.onTorn = nil
    collectgarbage()
    assert(basket.onTorn))",
              "test");
}

TEST_F(BindingTest, UntypedValuesComeBackAsTheyWere) {
  // The table contains itself, so copying it by value would never end; it must come back as the
  // same table.
  EXPECT_EQ(Eval("(function() local t = {deep = {}} t.self = t; return basket:Keep(t) == t end)()"), "true");
  scripts.Run("basket:Keep({1, 2, 'x'}) basket:Keep(nil)", "test");
  // An empty value passed to Keep reads what is kept without replacing it; the script's Keep(nil)
  // has left the list in place too. Lua's third element has index 2 here.
  engine::ValueList list = basket->Keep({}).AsList();
  ASSERT_EQ(list.size(), 3u);
  EXPECT_EQ(list[2], engine::Value("x"));
  EXPECT_EQ(Eval("basket:Keep(Vector3(1, 2, 3)) == Vector3(1, 2, 3)"), "true");
  EXPECT_EQ(Eval("basket:Keep(print) == print"), "true");
}

TEST_F(BindingTest, ATableImplementsAnInterfaceForAsLongAsTheClientUsesIt) {
  basket->apples = 5;
  // The weak table watches the guest without keeping it alive.
  scripts.Run(R"(
    guest = {eaten = 0}
    function guest:Eat(what, apples) self.eaten = self.eaten + apples return apples - 1 end
    basket:Invite(guest)
    assert(basket:IsInvited(guest) and not basket:IsInvited({}))
    held = setmetatable({guest}, {__mode = 'v'}))",
              "test");
  scripts.CollectGarbage();
  EXPECT_TRUE(basket->Serve());
  // Eat was given 5 apples and returned 4, and 1 is left. The second Serve passes that one, which
  // takes eaten from 5 to 6.
  EXPECT_EQ(basket->apples, 1);
  EXPECT_EQ(Eval("guest.eaten"), "5");
  scripts.Run("guest = nil", "test");
  scripts.CollectGarbage();
  EXPECT_TRUE(basket->Serve());
  // No script variable names the guest any more, so the basket's invitation alone has kept it
  // through the collection.
  EXPECT_EQ(Eval("held[1].eaten"), "6");
  scripts.Run("basket:Invite(nil)", "test");
  scripts.CollectGarbage();
  EXPECT_EQ(Eval("#held"), "0");
}

TEST_F(BindingTest, AnObjectOutlivesTheCallInWhichScriptsLetGoOfIt) {
  // The callback runs a full collection while Tell of the same basket is still on the stack.
  scripts.Run("Basket.Best = Basket('x') Basket.Best:Listen(function() collectgarbage() end)", "test");
  Basket* best = Basket::Best.Get();
  best->Tell("news");
  EXPECT_EQ(best->Label(), "x");

  Basket::Stack = {engine::Make<Basket>()};  // and one that only the client's list had
  const engine::Ref<Basket> first = Basket::Stack[0];
  // The callback empties the list that held the only lasting reference, in the middle of Tell. The
  // basket must last at least until the call is over.
  first->Listen([this](const std::string&) { scripts.Run("Basket.Stack = {}", "test"); });
  first->Tell("news");
  EXPECT_TRUE(first);

  scripts.Run("Basket.Best = Basket()", "test");
  const engine::Ref<Basket> own = Basket::Best;
  own->Listen([&](const std::string&) {
    scripts.CollectGarbage();
    EXPECT_TRUE(own);
  });
  basket->onTorn = {own.Get(), &Basket::Tell};
  basket->onTorn("news");
}

// Each script sets up what holds itself: `mine` and what it keeps refer to each other.
TEST_F(BindingTest, ObjectsAndScriptsThatOnlyKeepEachOtherEnd) {
  // In each script the circle passes through client memory, such as a field, a kept value, a list,
  // a map or an invited table, where Lua's collector can't follow it by itself. Some circles lead
  // through a second basket or through a chain of callbacks.
  for (const char* code : {
           "mine:Invite({Leave = function() end, home = mine})",
           "local self = mine mine.onTorn = function() self:Kind() end",
           "local self = mine for i = 1, 2 do mine.onTorn = mine.onTorn + function() self:Kind() end end",
           "local inner = Basket('inner') mine:Keep(inner) inner:Invite({home = mine})",
           "local other = Basket('other') other:Invite({home = mine}) mine:Invite({home = other})",
           "mine.inner = {} mine.inner[1] = Basket('inner') mine.inner[1]:Invite({home = mine})",
           "mine.rows = {} mine.rows[3] = {} mine.rows[3][1] = Basket() mine.rows[3][1]:Keep({home = mine})",
           "local self = mine mine.bells = {} mine.bells.door = function() self:Kind() end",
           "local self = mine local function f() self:Kind() end mine:Invite({chain = f + function() f() "
           "end})",
           "local self = mine local function f() self:Kind() end local function g() self:Kind() end "
           "mine.onTorn = f mine.onTorn = mine.onTorn + g mine:Invite({chain = mine.onTorn}) "
           "mine.onTorn = mine.onTorn + f",
       }) {
    SCOPED_TRACE(code);
    const int made = Basket::made;
    scripts.Run("mine = Basket('mine')", "test");
    scripts.Run(code, "test");
    scripts.CollectGarbage();
    // The global still refers to mine, so this collection must leave it alone.
    EXPECT_GT(Basket::made, made);

    // While the client has it, nothing ends.
    auto kept = scripts.Global<engine::Own<Basket>>("mine");
    scripts.Run("mine = nil", "test");
    // Counted after the global is gone but before collecting. The number must not change while
    // kept holds mine, and that covers the inner baskets that mine refers to.
    const int whole = Basket::made;
    scripts.CollectGarbage();
    EXPECT_EQ(Basket::made, whole);
    // The callbacks must still work after the collection, not just be counted.
    kept->onTorn("news");
    kept = nullptr;
    scripts.CollectGarbage();
    EXPECT_EQ(Basket::made, made);
  }

  // Also when a chain of callbacks has just been read.
  const int made = Basket::made;
  // Each addition reads the chain built so far, so script values for earlier, shorter chains are
  // left over too, and none of them may keep the basket alive.
  scripts.Run(
      "local mine = Basket() for i = 1, 3 do mine.onTorn = mine.onTorn + function() mine:Kind() end end",
      "test");
  scripts.CollectGarbage();
  EXPECT_EQ(Basket::made, made);
}

TEST_F(BindingTest, AFinaliserThatFailsEndsNothing) {
  const char* code = "for i = 1, 2 do setmetatable({}, {__gc = function() error('torn') end}) end";
  scripts.Run(code, "test");
  scripts.CollectGarbage();
  // One error for each table: the first failure must not keep the second finaliser from running.
  EXPECT_EQ(mErrors.size(), 2u);
  // In a step of Lua's own, while the client makes a table.
  scripts.Run(code, "test");
  // No collection is asked for here: making tables sets off Lua's own, and the finaliser's error
  // comes out of NewTable. The count is only an upper limit, as the first error ends the loop.
  EXPECT_THROW(for (int i = 0; i < 1000000; ++i) scripts.NewTable(), engine::Error);
  // The environment must still be usable after an error at such a point.
  EXPECT_EQ(Eval("'well'"), "well");
}

TEST_F(BindingTest, TheClientCallsFunctionsAndReadsTables) {
  scripts.Run("function add(a, b) return a + b end settings = {speed = 2.5, inner = {name = 'n'}}", "test");
  EXPECT_EQ(scripts.Global<engine::Own<Function>>("add")->operator()<int>(2, 3), 5);
  EXPECT_EQ(scripts.Global<engine::Own<Function>>("type")->operator()<std::string>(engine::kAbsentText),
            "nil");
  auto settings = scripts.Global<engine::Own<Table>>("settings");
  EXPECT_EQ(settings->Get<float>("speed"), 2.5f);
  EXPECT_EQ(settings->Get<engine::Own<Table>>("inner")->Get<std::string>("name"), "n");
  // A missing number reads as 0 and a missing function as an empty reference, so callers have to
  // test for it where the difference matters.
  EXPECT_EQ(settings->Get<int>("missing"), 0);
  settings->Set("speed", 4);
  EXPECT_EQ(Eval("settings.speed"), "4");
  EXPECT_FALSE(scripts.Global<engine::Own<Function>>("missing"));
}

TEST_F(BindingTest, DroppedReferencesEndAtTheNextTick) {
  // The keys of held are weak, so the entry lasts only as long as something else holds the
  // function: first the client's reference, then nothing.
  scripts.Run(
      "held = setmetatable({}, {__mode = 'k'}) function give() local f = function() end held[f] = 1 return f "
      "end",
      "test");
  auto given = scripts.Global<engine::Own<Function>>("give")->operator()<engine::Own<Function>>();
  scripts.CollectGarbage();
  EXPECT_EQ(Eval("next(held) ~= nil"), "true");
  given = nullptr;
  scripts.CollectGarbage();
  EXPECT_EQ(Eval("next(held)"), "nil");
}

TEST_F(BindingTest, ACollectionLeavesListsThatAreInUse) {
  scripts.Run("names = {('x'):rep(100)}", "test");
  auto table = scripts.Global<engine::Own<Table>>("names");
  // A reference and not a copy, so the comparison after the collection reads the same list that
  // was there before.
  const engine::ValueList& names = table->AsList();
  scripts.CollectGarbage();
  EXPECT_EQ(names, engine::ValueList{std::string(100, 'x')});
}

TEST_F(BindingTest, LoadersServeModules) {
  // A loader returns a module's source, or nullopt to pass on it. The source runs with the
  // module's name as its argument, which is what `...` puts into name.
  scripts.AddLoader([](const std::string& module) -> std::optional<std::string> {
    if (module != "Lua/Game/Shop") return std::nullopt;
    return "return {name = ...}";
  });
  EXPECT_EQ(Eval("require('Lua/Game/Shop').name"), "Lua/Game/Shop");
  // Lua lists the places it has tried on further lines, which ErrorOf cuts off.
  EXPECT_EQ(ErrorOf("require('Lua/Game/Other')"), "test:1: module 'Lua/Game/Other' not found:");
}

TEST_F(BindingTest, ScriptsBuildSceneObjects) {
  scripts.Run(R"(
    object = SceneObject.Create('made by script')
    door = object:Add('Door')
    door:Open()
    door.sign = 'hello')",
              "test");
  // The component was added by its name as text and is found by its class. If that gave another
  // object, the text would be "false" and not the name.
  EXPECT_EQ(Eval("SceneObject.Find('made by script'):Get(Door) == door and door.SceneObject.Name"),
            "made by script");
}

}  // namespace
}  // namespace script
