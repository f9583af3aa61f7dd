// From the request for a panel to its first show.

#include "app/events/RaiseEvent.h"
#include "app/log/LogManager.h"
#include "app/scripting/LuaManager.h"
#include "app/settings/PlayerPrefsManager.h"
#include "app/timing/AsyncOperator.h"
#include "app/tools/GameTools.h"
#include "config/game/UnLockData.h"
#include "config/texts/TextData.h"
#include "engine/assets/AssetBundle.h"
#include "engine/core/Lists.h"
#include "engine/core/classes/ClassInfo.h"
#include "engine/core/text/FillPattern.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/GraphicRaycaster.h"
#include "engine/ui/RectTransform.h"
#include "platform/phone/PluginsManager.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "resources/ResourcesDefine.h"
#include "session/hubs/Guarded.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "ui/panels/SortingOrders.h"
#include "ui/panels/UIPanelData.h"
#include "ui/widgets/images/UILoadingWaiter.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/LoadingManager.h"

namespace game {

namespace {

// CreateView compares this with the next scene's name as text, so that SerialCGPanel isn't opened
// on the way into that scene.
constexpr const char* kSceneWithoutSerialCG = "10630006";
constexpr const char* kNoPanelRow = "uipanel config error";

// The variant for the device's screen and the player's language.
std::string TemplatePath(const std::string& name, const PanelData& row) {
  std::string folder = ResourcesDefine::mUIPath;
  // The two device checks exclude each other. On a screen that passes the first one, a row without
  // suitpx keeps the common folder, even if its suitipad is set.
  if (PluginsManager::Instance->IsSuitIphoneX()) {
    if (row.suitpx) folder = ResourcesDefine::mPXUIPath;
  } else if (PluginsManager::Instance->IsSuitIpad() && row.suitipad) {
    folder = ResourcesDefine::mIPADUIPath;
  }
  std::string language = row.IsLan ? PlayerPrefsManager::Instance->SelectLanguage() : "";
  // No separator is put after the folder, so the folder has to end with its own. With the language
  // "en" and the name "BagPanel" the result is the folder followed by "lan/en/BagPanel"; without a
  // language it is the folder followed by "BagPanel".
  return language.empty() ? folder + name : fmt::format("{}lan/{}/{}", folder, language, name);
}

// A panel's class is the one of its name; nothing registers it.
IView& AddPanelClass(SceneObject& root, const PanelData* row) {
  // A purely scripted panel needs no class of its own, so the plain IView serves it. Without a row
  // the class is looked up by name.
  if (row && row->useLua == 1) return root.Add<IView>();
  const ClassInfo* own = ClassInfo::Find(root.Name());
  // The lookup goes by the object's name, so the root must have been renamed to the panel's name
  // before this. A class that doesn't derive from IView is refused here, because the cast below
  // doesn't check.
  if (!own || !own->add || !own->Is(*ClassInfo::Find(typeid(IView))))
    throw Error("the panel {} has no class of its name", root.Name());
  return static_cast<IView&>(own->add(root));
}

bool ClearsScreen(const IView& view) {
  return view.Fixed != 1 && view.ShowClear == 1;
}

}  // namespace

// Checks whether the panel may open, then starts loading its template. The panel itself is made in
// LoadUIComplete, so a caller can't count on its existing when this returns.
void GUIManager::CreateView(const std::string& uiName, bool flag) {
  PATCHABLE(this, uiName, flag);
  if (uiName.empty()) return;
  if (uiName == "SerialCGPanel" && LoadingManager::Instance->NextSceneName() == kSceneWithoutSerialCG) return;
  if (!UnLockData::GetFunctionSwitch(uiName) && uiName != "NewActivityPanel")
    return ShowTip(TextData::GetText("UI_FunctionSwitch_01"));
  mStartCreateTime = float(Time::SinceStart());

  if (IView* view = Created(uiName)) {
    // Moved away means still listed in mShowingView but no longer in show. A panel that is in
    // show, or is created but not listed yet, needs nothing from a second request.
    bool movedAway = !view->InShow() && std::ranges::count(mShowingView, Ref(view));
    if (!movedAway) return;
    if (ClearsScreen(*view)) RaiseEvent("ClearScreenPanel", uiName);
    // The template isn't loaded again. Without a queue ShowUIView runs at once and repeats the
    // start calls on the existing view.
    return ShowUIView(ToValue(UIShowParam{view, UIPanelData::GetUIPanel(uiName), nullptr}));
  }
  PanelData* row = UIPanelData::GetUIPanel(uiName);
  if (!row) return LogManager::LogError(kNoPanelRow, ": no row for ", uiName);
  // The limit itself is enough: with limitLevel 30, level 29 gets the tip and level 30 passes.
  // While there is no role, the level isn't checked.
  if (GameSceneObj* role = UnitObjectManager::RoleData();
      role && role->QueryPropInt("Level") < row->limitLevel)
    return ShowTip(FillPattern(TextData::GetCSharpText("UI_Shop_17"), ValueList{row->limitLevel}));

  CurrLoadUIName = uiName;
  SetUIBGVisible(true);
  std::string path = TemplatePath(uiName, *row);
  bool async = row->AsyncLoad == 1;
  if (async) AddAsyncWaitLoadingPanel(uiName);
  // The name gets an empty entry while its template loads. Created has to report such an entry as
  // not created, or LoadUIComplete would stop before building the panel.
  mViewNameDic.try_emplace(uiName);
  // The entry in mOpening also marks the panel as under way, which keeps ShowView off it until the
  // entry is erased.
  LoadComplete complete = mOpening[uiName].Newest(this, &GUIManager::LoadUIComplete);
  // LoadUIComplete gets this list back and reads the panel's name from its first element, so the
  // name must stay in front.
  Value request = ValueList{uiName, flag};
  if (row->Cache) {
    IResManager::Instance->LoadUIAsset(path, complete, request, IResExtend::Prefab, true, async);
  } else {
    IResManager::Instance->LoadAsset(path, complete, request, IResExtend::Prefab, false, async);
  }
}

void GUIManager::LoadUIComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  std::string name = obj.AsList().at(0).AsText();
  // Comes before every early return, so that a load that failed or is no longer wanted also ends
  // its waiting.
  RemoveCompletePanel(name);
  // This must precede the erase. An async panel that is built and waiting for its frame has a new
  // entry in mOpening, which a further completion mustn't remove.
  if (Created(name)) return;
  mOpening.erase(name);
  auto* asset = dynamic_cast<SceneObject*>(o.Get());
  if (!asset) return;
  // The dialog is dropped when the other panel already exists, so the background that CreateView
  // switched on goes off again.
  if (name == "TalkDialogPanel" && Created("ShizhuangPanel")) return SetUIBGVisible(false);

  PanelData* row = UIPanelData::GetUIPanel(name);
  // A missing row doesn't stop the opening: the panel is built with its default settings and shown
  // at once, at the base sort order.
  if (!row) LogManager::LogError(kNoPanelRow);
  IView* view = BuildView(*asset, name, row);
  if (!view) return;
  if (ClearsScreen(*view)) {
    mTempViewName = name;
    RaiseEvent("ClearScreenPanel", name);
  }
  mViewNameDic[name] = view;
  if (!row || row->AsyncLoad != 1) return ShowUIView(ToValue(UIShowParam{view, row, nullptr}));

  // Marks the panel as under way again. It can be found by name from now on, and without this mark
  // ShowView could show it before its OnStart has run. ShowUIView takes the mark away.
  mOpening.try_emplace(name);
  view->ViewRectTransform->SetLocalPosition(hidePos);  // it takes no taps before it has started
  Own<AsyncOperator> later = AsyncOperator::Retrieve();
  // The operator travels in its own parameter, so that ShowUIView can release it when the wait is
  // over.
  later->Push({this, &GUIManager::ShowUIView}, ToValue(UIShowParam{view, row, later}));
  later->SetWaitFrame(1);
  later->Play();
}

// Null when the template and the panel's class don't fit, which is logged.
IView* GUIManager::BuildView(const SceneObject& asset, const std::string& uiName, PanelData* row) {
  // Below the UI's canvas from the start: its own would otherwise be a root, and take the screen's size.
  SceneObject& root = SceneObject::Copy(asset, mParent.Get());
  // AddPanelClass finds the class by this name, and the view later finds its data under it, so it
  // has to be set first.
  root.SetName(uiName);
  try {
    auto* rectangle = root.Get<RectTransform>();
    if (!rectangle) throw Error("the template {} is no UI object", uiName);
    rectangle->SetLocalPosition(orignPos);
    rectangle->SetLocalRotation(kNoRotation);
    Canvas& canvas = root.GetOrAdd<Canvas>();
    root.GetOrAdd<GraphicRaycaster>();

    // The fields are filled in only after the component has been added, so a panel's class can't
    // use them in its constructor.
    IView& view = AddPanelClass(root, row);
    view.ViewName = uiName;
    view.SetPanelConfig(row);
    view.SetSelfCanvas(&canvas);
    view.ViewObject = &root;
    view.ViewTransform = view.ViewRectTransform = rectangle;
    view.mWidgets.Find(*rectangle);
    return &view;
  } catch (const Error& error) {
    LogManager::LogError(error.what());
    // The half-built copy mustn't stay below the canvas. The null result stops LoadUIComplete
    // before it enters a view under the name.
    root.DestroyNow();
    return nullptr;
  }
}

void GUIManager::ShowUIView(const Value& param) {
  PATCHABLE(this, param);
  const Value parameter = param;  // the queue's own goes when that is released
  auto [view, row, queue] = parameter.As<UIShowParam>();
  if (queue) queue->Release();
  // The panel may have been destroyed while it waited for its frame.
  if (!view || !view->ViewObject || !view->ViewTransform) return;
  mOpening.erase(view->ViewName);

  view->ViewTransform->SetParent(mParent.Get(), false);
  view->SelfCanvas()->overrideSorting = true;
  // Layers are kOrdersOfPanel apart and neighbouring indexes 10 apart. Layer 2 with index 3 gives
  // defaultSortIndex + 2 * kOrdersOfPanel + 30.
  view->SetSortOrder(defaultSortIndex + (row ? kOrdersOfPanel * row->layer + 10 * row->index : 0));
  view->ViewTransform->SetLocalScale(Vector3(1));
  view->mSubscriptions.Clear();  // of its earlier start, if it had one
  // OnPreView binds the script, so it has to run before OnStart, which calls the script's start
  // function.
  Guarded([&, &view = view] {
    view->OnPreView();
    view->OnStart({parameter});
    view->RegisterEvent();
  });
  if (!view || !view->ViewObject) return;  // it has closed itself
  AddShowView(*view);
  if (row && row->OpenCallGC) {
    AssetBundle::UnloadUnused();
    GameTools::GameGC();
  }
}

void GUIManager::AddShowView(IView& view) {
  PATCHABLE(this, view);
  Guarded([&] { view.OnShow(); });
  if (!view.ViewObject) return;  // it has closed itself
  AddToShowing(&view);
  ChangeViewDepth(&view);
  // Brings back a panel that was put at hidePos. It comes after OnShow, so the panel is moved into
  // place with its content already set.
  view.ViewRectTransform->SetLocalPosition(orignPos);
  RaiseEvent("Show_Panel", view.ViewName);
}

// Shows a created panel again without repeating its start calls. It neither creates a missing
// panel nor touches one that is still opening.
void GUIManager::ShowView(const std::string& uiName) {
  PATCHABLE(this, uiName);
  IView* view = Created(uiName);
  if (view && !view->InShow() && !mOpening.contains(uiName)) AddShowView(*view);
}

void GUIManager::AddAsyncWaitLoadingPanel(const std::string& uipanelName) {
  PATCHABLE(this, uipanelName);
  mAsyncLoadingPanel.try_emplace(uipanelName, true);
  if (UILoadingWaiter* waiter = UILoadingWaiter::Get()) waiter->CheckLoadingStatus(mAsyncLoadingPanel);
}

// Also called for panels that never waited; erasing an absent name changes nothing.
void GUIManager::RemoveCompletePanel(const std::string& uipaneName) {
  PATCHABLE(this, uipaneName);
  mAsyncLoadingPanel.erase(uipaneName);
  if (UILoadingWaiter* waiter = UILoadingWaiter::Get()) waiter->CheckLoadingStatus(mAsyncLoadingPanel);
}

void GUIManager::AddDelayShowView(const std::string& uiName) {
  PATCHABLE(this, uiName);
  AddOnce(mDelayShowView, uiName);
}

void GUIManager::ShowDelayViews() {
  PATCHABLE(this);
  // A panel that opens may queue others.
  for (size_t i = 0; UnitObjectManager::Role() && i < mDelayShowView.size(); ++i) {
    // A copy, because the queue may grow while the panel opens, and a reference into it could then
    // dangle.
    std::string name = mDelayShowView[i];
    if (IView* view = Created(name)) {
      SetViewVisible(view, true);
    } else {
      CreateView(name, true);
    }
  }
  // Also drops the names that weren't reached because the role was gone.
  mDelayShowView.clear();
}

void GUIManager::ClearDelayShowViews() {
  PATCHABLE(this);
  mDelayShowView.clear();
}

void GUIManager::PreloadUIView() {
  PATCHABLE(this);
  // Sets the flag and tests its former value in one step, so later calls return here.
  if (std::exchange(bPreloaded, true)) return;
  auto compile = [this](std::initializer_list<const char*> chunks) {
    for (const char* chunk : chunks) CreateLuaFunction(chunk);
  };
  compile({"RolePackagePanelCtrl", "TitlePanelCtrl", "AchievementPanelCtrl", "PartnerPanelCtrl"});
  if (GlobalData::UseLuaBytes) {
    compile({"PartnerCaptainSubPanelCtrl", "PartnerGrowPanelCtrl", "PartnerMapPanelCtrl"});
  } else {
    compile({"PartnerGrowPanelCtrl"});
  }
  compile({"SmokeTenPanelCtrl", "EquipmentGrowPanelCtrl", "EquipmentGrowSubPanelCtrl",
           "EquipmentSmeltPanelCtrl", "MagatamaPanelCtrl", "SkillViewPanelCtrl", "SkillPanelCtrl",
           "ShizhuangPanelCtrl"});
}

// Compiles the chunk and registers it under the panel's name, without running it. A chunk for
// which no source is found is passed over.
void GUIManager::CreateLuaFunction(const std::string& uiName) {
  PATCHABLE(this, uiName);
  // A release needn't have them all. One that is missing is an error only when its panel is opened.
  Guarded([&] {
    LuaManager& host = *LuaManager::Instance;
    if (auto source = GlobalData::UseLuaBytes ? host.GetUILua(uiName) : host.GetUILuaText(uiName))
      host.AddLuaFunction(uiName, host.Lua()->Compile(source, uiName));
  });
}

}  // namespace game
