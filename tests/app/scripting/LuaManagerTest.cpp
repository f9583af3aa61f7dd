/*
 * Runs the Lua host on small scripts packed for each test. Start packs the entry module and the
 * bundle, loads them through the resource manager and only then starts the host; scripts report
 * back through the global said. The tests go from start-up and module lookup through controllers
 * that share compiled code to behaviours bound to scene objects, and end with what scripts,
 * routines and delegates see once an object is gone.
 */
#include "app/scripting/LuaManager.h"

#include "PackedContent.h"
#include "app/scripting/LuaBehaviour.h"
#include "app/scripting/ScriptTypeFactory.h"
#include "app/settings/GlobalData.h"
#include "engine/core/classes/ClassInfo.h"
#include "engine/scene/ObjectTree.h"
#include "engine/scene/Routine.h"
#include "engine/scene/SceneObject.h"
#include "resources/ResourceTest.h"

using namespace game;

// The host on scripts of the test's own.
class LuaManagerTest : public ResourceTest {
 protected:
  // Must run first in each test, since host is null until then. The bundle is handed over with
  // SetLuaData before LuaStart, because starting already looks for modules such as
  // CommonCustomProvider in it.
  void Start(const std::map<std::string, std::string>& bundled = {}, const std::string& entry = "") {
    content.Add("Resources/Lua/main.lua",
                "said = 'loaded' function main() said = said .. ' main' end " + entry);
    content.Add("lua/Present.lua", "return 0");  // a bundle has something
    for (const auto& [name, source] : bundled) content.Add("lua/" + name + ".lua", source);
    ASSERT_EQ(content.Pack(), "");
    ASSERT_TRUE(Prepare(content.packaged()));
    IResManager::Instance->SetLuaData();
    host = &SceneObject::Create("scripts").Add<LuaManager>();
    host->LuaStart();
  }
  std::string Said() { return host->GetGlobalLuaValue<std::string>("said"); }
  void Run(const std::string& code) { host->ExcuteLua(code); }

  PackedContent content;
  Ref<LuaManager> host;
};

TEST_F(LuaManagerTest, StartsWithTheEntryModuleAndServesTheBundle) {
  Start({{"CommonCustomProvider", "said = said .. ' provider'"}, {"ItemConf", "return {name = 'items'}"}});
  EXPECT_EQ(Said(), "loaded main provider");
  // The bundle holds this module as lua/ItemConf.lua, so the folders in front of the name do not
  // count in the lookup.
  Run("said = require('Lua/Game/ItemConf').name");
  EXPECT_EQ(Said(), "items");
  EXPECT_THROW(Run("require('Lua/Game/Missing')"), engine::Error);
  EXPECT_TRUE(host->HasUILua("Missing"));  // that there is none is kept too
  // Unlike the miss under Lua/Game, this one leaves no entry behind.
  EXPECT_THROW(Run("require('Lua/util')"), engine::Error);
  EXPECT_FALSE(host->HasUILua("util"));
  // A second OnCreated must leave the running scripts alone; running the entry module again would
  // reset said.
  Run("said = 'still here' LuaManager.Instance:OnCreated()");  // it has been created
  EXPECT_EQ(Said(), "still here");
}

TEST_F(LuaManagerTest, ControllersAreCompiledOnceAndRunForEachPanel) {
  // Lua has had no setfenv of its own since 5.2, so the entry script supplies one. The first
  // upvalue of a loaded chunk is _ENV; joining it to the t of a fresh closure makes the chunk read
  // and write its globals in that table.
  Start({{"ShopCtrl", "function open() return name end"}}, R"(
    function setfenv(f, t) debug.upvaluejoin(f, 1, function() return t end, 1) end)");
  host->AddLuaFunction("ShopCtrl", host->Lua()->Compile(host->GetUILua("ShopCtrl"), "ShopCtrl"));
  std::vector<Own<script::Table>> panels;
  for (const char* name : {"first", "second"}) {
    panels.push_back(host->GetNewLuaTable());
    panels.back()->Set("name", std::string(name));
    // The environment has to be set before the chunk runs, so that open is stored in this panel's
    // table. Joining replaces the chunk's upvalue and does not change the old one, so the first
    // panel's open still sees "first" after the chunk has moved on to the second.
    host->Setfenv(host->GetLuaFunction("ShopCtrl"), panels.back());
    (*host->GetLuaFunction("ShopCtrl"))();
  }
  EXPECT_EQ(panels[0]->Get<Own<script::Function>>("open")->operator()<std::string>(), "first");
  EXPECT_EQ(panels[1]->Get<Own<script::Function>>("open")->operator()<std::string>(), "second");
  EXPECT_FALSE(host->GetGlobalLuaValue<Own<script::Function>>("open"));
  EXPECT_EQ(panels[0]->Get<std::string>("said"), "loaded main");  // from the globals

  Own<script::Function> first = host->GetLuaFunction("ShopCtrl");
  // A name that is taken keeps its function; Remove has to come first if another is to take its
  // place.
  host->AddLuaFunction("ShopCtrl", panels[0]->Get<Own<script::Function>>("open"));
  EXPECT_EQ(host->GetLuaFunction("ShopCtrl"), first);
  host->Remove("ShopCtrl");
  EXPECT_FALSE(host->GetLuaFunction("ShopCtrl"));
  EXPECT_TRUE(host->HasUILua("ShopCtrl"));  // its bytes stay
}

TEST_F(LuaManagerTest, CallsTheFixedFunctions) {
  Start({}, R"(
    for _, name in ipairs{'init_managers', 'register_callback', 'uninit_managers', 'unregister_callback'} do
      _G[name] = function() said = said .. ' ' .. name end
    end
    function replaceLuaFile(name, text) said = name .. '=' .. text end)");
  host->UnRegistLuaCustomMsg();
  host->RegistLuaCustomMsg();
  EXPECT_EQ(Said(), "loaded main uninit_managers unregister_callback init_managers register_callback");
  host->ReplaceLuaString("a/b", "text");
  EXPECT_EQ(Said(), "a/b=text");
  // GetAutoMoveFlag is not defined yet, and a missing function is an error here.
  EXPECT_THROW(host->AutoMoving(), engine::Error);
  // Just the boolean true counts: 1, which Lua itself would take as true, and an empty return both
  // give false.
  for (auto [flag, moving] : {std::pair("true", true), {"1", false}, {"", false}}) {
    Run(fmt::format("function GetAutoMoveFlag() return {} end", flag));
    EXPECT_EQ(host->AutoMoving(), moving) << flag;
  }
  GlobalData::RemoteDebug = true;
  host->StartDebugging();  // without connectServer
}

TEST_F(LuaManagerTest, ChecksEveryTenSeconds) {
  Start({}, "checks = 0 function traceMemory() checks = checks + 1 end function traceProfiler() end");
  host->mShowLuaPofiler = true;
  mNow += 11;
  host->OnUpdate();
  // Read after the first update, so the test does not depend on how many checks have run by then.
  int before = host->GetGlobalLuaValue<int>("checks");
  mNow += 9.9;
  host->OnUpdate();
  EXPECT_EQ(host->GetGlobalLuaValue<int>("checks"), before);
  // 9.9 + 0.2 = 10.1 seconds since the last check, which is past the interval, so exactly one more
  // runs.
  mNow += 0.2;
  host->OnUpdate();
  EXPECT_EQ(host->GetGlobalLuaValue<int>("checks"), before + 1);
}

TEST_F(LuaManagerTest, ABehaviourRunsItsChunkInATableOfItsOwn) {
  Start();
  // The dot binds the object itself and bulb its child of that name. place is bound twice, and the
  // parameter's text wins over the object.
  auto tree = ObjectTree::Parse(R"(<Tree><Object name="lamp">
      <LuaBehaviour bindVariables="place=.; bulb=bulb" bindParameters="place=text; colour=red"/>
      <Object name="bulb"/></Object></Tree>)",
                                "lamp.xml");
  Own<SceneObject> lamp = tree->BuildTemplate();
  // calls lives in the behaviour's own table, so OnDestroy has to copy it to _G.said for the test
  // to see it. The assert runs in the copied object and would fail if bulb still pointed into the
  // template.
  lamp->Get<LuaBehaviour>()->bindScript = Make<TextAsset>(R"(
    calls = self.SceneObject.Name .. ' ' .. bulb.Name .. ' ' .. place .. ' ' .. colour
    assert(bulb.Transform.Parent == self.Transform)  -- the copy's own
    function Awake() calls = calls .. ' awake' end
    function Start() calls = calls .. ' start' end
    function Update() calls = calls .. ' update' error('dim') end
    function OnDestroy() _G.said = calls end)");
  SceneObject& object = SceneObject::Copy(*lamp);
  LuaBehaviour& behaviour = *object.Get<LuaBehaviour>();
  Frame();
  // The error from Update is logged and not thrown. The word was added before it, so this update
  // still shows in the final text.
  behaviour.OnUpdate();
  EXPECT_TRUE(Logged("dim"));
  behaviour.SetEnabled(false);
  behaviour.OnUpdate();
  EXPECT_EQ(ScriptTypeFactory::AddMissingComponent(object, "LuaBehaviour"), &behaviour);
  // Destroys at once, so OnDestroy has already run when said is read in the next line.
  object.DestroyNow();
  EXPECT_EQ(Said(), "lamp bulb text red awake start update");
}

TEST_F(LuaManagerTest, TheEndOfAnObjectIsNoticedByAllWhoReferToIt) {
  struct Walker : Component {
    Routine Walk(int* steps) {
      // Counts after each wait, so steps equals the number of frames in which the routine was
      // resumed.
      for (;; ++*steps) co_await NextFrame();
    }
    void Greet() { ++*greeted; }
    int* greeted = nullptr;
  };
  Start();
  SceneObject& object = SceneObject::Create("walker");
  Walker& walker = object.Add<Walker>();
  int steps = 0, greeted = 0;
  walker.greeted = &greeted;
  walker.Start(walker.Walk(&steps));
  Delegate<void()> callback(&walker, &Walker::Greet);
  Run("walker = SceneObject.Find('walker') transform = walker.Transform");
  Frames(2);
  callback();
  EXPECT_EQ(steps, 2);
  EXPECT_EQ(greeted, 1);

  object.Destroy();
  // Destroy takes effect with the frame, so the count to compare with is read after it.
  Frame();
  int last = steps;
  Frames(2);
  EXPECT_EQ(steps, last);
  callback();
  EXPECT_EQ(greeted, 1);
  // Scripts still hold both references: IsNull reports the object as gone, and reading the
  // transform raises an error that pcall turns into false.
  Run("said = tostring(ObjectNullEx.IsNull(walker)) .. tostring(pcall(function() return transform.Position "
      "end))");
  EXPECT_EQ(Said(), "truefalse");
  try {
    Run("walker:SetActive(true)");
    ADD_FAILURE();
  } catch (const engine::Error& error) {
    EXPECT_TRUE(
        std::string(error.what()).starts_with("chunk:1: SceneObject.SetActive: the SceneObject is gone"));
  }
}
