/*
 * Keeps an on-screen marker for each jump point that fits the present scene and the role's level.
 * InitNpcs gets the points from PlayerSnatch, parks the markers in use and then takes or makes one
 * for each point; it runs when the panel is shown and at the level callback. Markers pass between
 * mJumpRenderer, which holds those in use, and mCacheRenderers, which holds those parked for
 * reuse. OnUpdate sorts the ones in use by distance.
 */
#include "ui/map/jumps/JumpLocationPointerPanel.h"

#include "actions/animator/AnimatorComponent.h"
#include "engine/core/MergeSort.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "resources/PrefabsCollector.h"
#include "session/mirror/GameScene.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/map/jumps/JumpPointerRenderer.h"
#include "ui/map/jumps/PlayerSnatch.h"
#include "ui/panels/PanelSteps.h"
#include "units/base/GameObjectLayerManager.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr auto kHiddenByModelViews = GameObjectLayerManager::LayerMask::Layer_UI3DScene;
const Vector2 kOffScreen{-9999, -9999};

// None unless there are both a scene and a role; InitNpcs then leaves everything as it was.
std::optional<uint16_t> SceneOfRole() {
  const GameScene* scene = SceneNow();
  if (!scene || !UnitObjectManager::Role()) return std::nullopt;
  return uint16_t(scene->QueryPropInt("ID"));
}

}  // namespace

void JumpLocationPointerPanel::OnStart(const ValueList& args) {
  PATCHABLE(this, args);
  IView::OnStart(args);
  mPrefab = Widgets::At<PrefabsCollector>(&*mRectRoot, "")->prefabs.at(0);
  mCanvasIns = SelfCanvas();
  mSort = Make<JumpDistSort>();
  // OnDestroy undoes this with the same layer and object.
  GameObjectLayerManager::Register(kHiddenByModelViews, &GetSceneObject());
}

void JumpLocationPointerPanel::OnShow() {
  PATCHABLE(this);
  IView::OnShow();
  // Without this a second show with no hide between would subscribe twice.
  mSubscriptions.Clear();
  mSubscriptions.Event("Reconnect", {this, &JumpLocationPointerPanel::OnReconnect});
  mSubscriptions.RoleProperty("Level", {this, &JumpLocationPointerPanel::OnLevelCallback},
                              Subscriptions::kFirstCall);
  InitNpcs();
}

void JumpLocationPointerPanel::OnHide() {
  PATCHABLE(this);
  IView::OnHide();
  mSubscriptions.Clear();
}

void JumpLocationPointerPanel::OnUpdate() {
  PATCHABLE(this);
  constexpr int kSortFrames = 10;
  if (mStopUpdate) return;
  IView::OnUpdate();
  // Sorts every tenth frame and changes only the order of the list, not where markers stand on the
  // screen.
  if (!EveryFrames(kSortFrames) || mJumpRenderer.size() < 2) return;
  MergeSort(mJumpRenderer, [this](const auto& a, const auto& b) { return mSort->Compare(*a, *b); });
}

void JumpLocationPointerPanel::OnDestroy() {
  PATCHABLE(this);
  IView::OnDestroy();
  GameObjectLayerManager::Unregister(kHiddenByModelViews, &GetSceneObject());
  // Parked markers hold widgets too, so both lists are gone through.
  for (auto* markers : {&mJumpRenderer, &mCacheRenderers})
    for (const Ref<JumpPointerRenderer>& marker : std::exchange(*markers, {}))
      if (marker) marker->Destory();
  mRectRoot = nullptr;
  mPrefab = nullptr;
}

void JumpLocationPointerPanel::InitNpcs() {
  PATCHABLE(this);
  std::optional<uint16_t> scene = SceneOfRole();
  const auto* points =
      scene ? PlayerSnatch::GetJumpPointsBySceneAndLevel(*scene, RolePropQueryMgr::Level()) : nullptr;
  if (!points) return;
  mStopUpdate = false;
  // Comes before the adding, so that the new points can reuse these markers and no old one stays
  // in use.
  ParkMarkers();
  for (const Own<PlayerSnatchItem>& point : std::vector(*points)) AddNpc(point);
}

void JumpLocationPointerPanel::OnLevelCallback(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  InitNpcs();
}

void JumpLocationPointerPanel::OnReconnect(const Value& obj) {
  PATCHABLE(this, obj);
  // Brings no marker back; that is left to the next InitNpcs.
  ParkMarkers();
}

void JumpLocationPointerPanel::ParkMarkers() {
  for (const Ref<JumpPointerRenderer>& marker : std::exchange(mJumpRenderer, {}))
    if (marker) AddtoCache(*marker);
}

void JumpLocationPointerPanel::AddNpc(const Own<PlayerSnatchItem>& point) {
  PATCHABLE(this, point);
  Ref<JumpPointerRenderer> marker = CreateDirect();
  // OnFrame does nothing until the root and the point are set. On a reused marker they replace the
  // former ones.
  marker->SetCanvasAndRoot(mRectRoot.Get(), mCanvasIns.Get());
  marker->SetData(point);
  mJumpRenderer.push_back(marker);
}

void JumpLocationPointerPanel::RemoveNpc(IUnitObject* unit) {
  PATCHABLE(this, unit);
}

Ref<JumpPointerRenderer> JumpLocationPointerPanel::CreateDirect() {
  PATCHABLE(this);
  if (!mCacheRenderers.empty()) {
    Ref<JumpPointerRenderer> parked = mCacheRenderers.front();
    mCacheRenderers.erase(mCacheRenderers.begin());
    Activate(*parked, true);
    return parked;
  }
  SceneObject& copy = *CopyUnder(&*mPrefab, *mRectRoot);
  copy.SetActive(true);
  // With two markers in use the new one is Point3. A reused marker keeps its name.
  copy.SetName(fmt::format("Point{}", mJumpRenderer.size() + 1));
  // Out of sight until OnFrame has worked out its place.
  copy.GetTransform().SetLocalPosition({kOffScreen, 0});
  return &copy.Add<JumpPointerRenderer>();
}

void JumpLocationPointerPanel::AddtoCache(JumpPointerRenderer& marker) {
  PATCHABLE(this, marker);
  // A marker parked twice would be handed to two points by CreateDirect.
  if (Contains(mCacheRenderers, Ref(&marker))) return;
  RectOf(marker.GetSceneObject()).SetAnchoredPosition(kOffScreen);
  Activate(marker, false);
  mCacheRenderers.push_back(&marker);
}

}  // namespace game
