/*
 * Builds the scene that panel tests run in and takes it down again. The constructor adds the
 * managers to the Launch object and copies client content into the test's folder; a test then adds
 * its own templates and scripts, and Start packs the lot, loads the UI root and starts Lua. What
 * is added after Start misses the package. Panel rows go into static dictionaries, which the
 * destructor empties for the next test. Scripts and client events report through Note into one
 * list, which Notes drains.
 */
#include <fmt/ranges.h>

#include "app/events/ClientEventManager.h"
#include "app/log/LogManager.h"
#include "app/scripting/LuaManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/timing/NoneDisplayUpdaterManager.h"
#include "engine/device/Screen.h"
#include "resources/IResExtend.h"
#include "ui/PanelTest.h"
#include "ui/panels/IView.h"
#include "ui/panels/UIPanelData.h"
#include "ui/widgets/effects/UIEffectPlayManager.h"
#include "ui/widgets/effects/UIEffectPool.h"
#include "ui/widgets/images/AtlasManager.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/tweens/TweenManager.h"
#include "world/loading/LoadingManager.h"

namespace game {

namespace {

// What Main does for them each frame.
struct PanelTicker : Component {
  // A component on Launch, so the engine's frame drives these managers; GUIManager is updated
  // first and Lua last.
  void OnFrame() override {
    GUIManager::Instance->OnUpdate();
    NoneDisplayUpdaterManager::Instance->OnUpdate();
    LuaManager::Instance->OnUpdate();
  }
};

// The fold over the comma runs left to right, so the managers are added in the order of the list
// and GUIManager after them. The constructor calls this in its initializer list because the
// reference mPanels must be bound there.
template <class... Managers>
GUIManager& AddPanelManagers() {
  SceneObject& launch = *SceneObject::Find("Launch");
  (launch.Add<Managers>(), ...);
  return launch.Add<GUIManager>();
}

}  // namespace

PanelTest::PanelTest()
    : mPanels(AddPanelManagers<LogManager, PlayerPrefsManager, ClientEventManager, LoadingManager,
                               AtlasManager, NoneDisplayUpdaterManager, TweenManager, UIEffectPlayManager,
                               LuaManager, PanelTicker>()) {
  GlobalData::LoadAsync = true;
  for (const char* path : {"Looks", "Resources/Lua", "Resources/Shader", "Textures/UI", "Textures/Emoji"})
    AddFromClient(path);
  mContent.Add("Prefab/UIRoot.xml", "<Template><Object name='UIRoot' look='UIRoot'/></Template>");
}

// These stores are shared by the whole process: a row or effect left in them would turn up in the
// next test. The resolution is put back too, as a test may have changed it.
PanelTest::~PanelTest() {
  UIPanelData::mUIPanelDic.clear();
  UIPanelData::mIDNameDic.clear();
  UIPanelData::uiDatarLoaded = false;
  UIEffectPool::Instance().Clear();
  UGUIImageLoader::UnLoad();
  Screen::SetResolution(1334, 750);
}

// The dictionary keeps the row alive after the local pointer is gone, so the returned reference
// holds until the destructor clears the dictionary.
PanelData& PanelTest::AddRow(const std::string& name) {
  auto row = Make<PanelData>();
  row->useLua = 1;
  UIPanelData::mUIPanelDic.Store(name, row);
  return *row;
}

// The name decides the paths: "Shown" gives Prefab/UI/Shown.xml and, if there is a script,
// lua/ShownCtrl.lua.
PanelData& PanelTest::AddPanel(const std::string& name, const std::string& children,
                               const std::string& script) {
  mContent.Add("Prefab/UI/" + name + ".xml",
               "<Template><Object name='Root' look='Group'>" + children + "</Object></Template>");
  if (!script.empty()) mContent.Add("lua/" + name + "Ctrl.lua", script);
  return AddRow(name);
}

void PanelTest::AddFromClient(const std::string& path) {
  std::filesystem::path to = mContent.folder / "content" / path;
  // The copy doesn't create missing parents: for "Resources/Lua" the folder content/Resources must
  // exist first.
  std::filesystem::create_directories(to.parent_path());
  std::filesystem::copy("content/" + path, to, std::filesystem::copy_options::recursive);
}

// A complaint from Pack throws and so ends the test, while a failed ASSERT_TRUE only leaves this
// function and marks the test as failed.
void PanelTest::Start() {
  if (std::string complaint = mContent.Pack(); !complaint.empty()) throw Error("{}", complaint);
  ASSERT_TRUE(Prepare(mContent.packaged()));
  auto takeRoot = [&](const Own<Object>& root, const Value&) {
    mPanels.SetParent(&SceneObject::Copy(dynamic_cast<SceneObject&>(*root)).GetTransform());
  };
  IResManager::Instance->LoadAsset("Prefab/UIRoot", takeRoot, {}, IResExtend::Prefab, true, false);
  mPanels.ResetAnimation();
  LuaManager::Instance->LuaStart();
  LuaManager::Instance->Lua()->SetGlobal(
      "note", Delegate<void(const std::string&)>([this](const std::string& text) { Note(text); }));
  Frames(8);  // a click so soon after the start would count as a second one
}

void PanelTest::Show(const std::string& children) {
  AddPanel("Shown", children);
  Start();
  mPanels.CreateView("Shown", true);
  Frame();
}

SceneObject& PanelTest::Child(const std::string& path) {
  return *Ref(mPanels.GetView("Shown"))->GetChildObject(path);
}

std::string PanelTest::Notes() {
  return fmt::format("{}", fmt::join(std::exchange(mNotes, {}), ", "));
}

// The listener keeps the pointer to the name and not its text, so the names must outlive it, as
// string literals do. An event "Won" with the argument 3 is noted as "Won(3)", and without one as
// "Won".
void PanelTest::Hear(std::initializer_list<const char*> events) {
  for (const char* event : events)
    ClientEventManager::Instance->AddEventListener(event, [this, event](const Value& argument) {
      Note(argument ? fmt::format("{}({})", event, argument.ToText()) : event);
    });
}

}  // namespace game
