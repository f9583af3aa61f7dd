/*
 * Keeps a marker for each bell unit and picks, at intervals, which markers may show. Bells come in
 * through the added event or InitNpcs, which OnShow runs, and HasUnit keeps a bell from getting a
 * second marker. A marker that is let go moves from mLingdangs to the pool in mCacheRenderers, and
 * CreateDirect takes from there before it copies the template. OnStart has to come first, since it
 * fetches that template.
 */
#include "features/events/bell/LingdangPointPanel.h"

#include "app/events/ClientEventDefine.h"
#include "app/objects/ScenePart.h"
#include "engine/core/Lists.h"
#include "engine/core/MergeSort.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "features/events/bell/DirectRenderer.h"
#include "resources/PrefabsCollector.h"
#include "units/base/IUnitObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

static const Vector2 kParkedMarker(-9999);

void LingdangPointPanel::OnStart(const ValueList& args) {
  PATCHABLE(this, args);
  IView::OnStart(args);
  mPrefab = Ref(mRectRoot->GetSceneObject().Get<PrefabsCollector>())->prefabs.at(0);
}

void LingdangPointPanel::OnShow() {
  PATCHABLE(this);
  IView::OnShow();
  mSubscriptions.Event(ClientEventDefine::LingdangNpcAdded, {this, &LingdangPointPanel::OnLingdangNpcAdded});
  mSubscriptions.Event(ClientEventDefine::LingdangNpcRemove,
                       {this, &LingdangPointPanel::OnLingdangNpcRemove});
  mSubscriptions.Event(ClientEventDefine::Reconnect, {this, &LingdangPointPanel::OnReconnect});
  InitNpcs();
}

// From here on no event is heard, so mLingdangs can fall behind the battle. InitNpcs puts that
// right at the next OnShow.
void LingdangPointPanel::OnHide() {
  PATCHABLE(this);
  IView::OnHide();
  mSubscriptions.Clear();
}

void LingdangPointPanel::OnDestroy() {
  PATCHABLE(this);
  IView::OnDestroy();
  // Each list is emptied before its markers are destroyed, so code that runs during Destory finds
  // no half-destroyed entries in it.
  for (auto* markers : {&mLingdangs, &mCacheRenderers})
    for (const Ref<DirectRenderer>& marker : std::exchange(*markers, {}))
      if (marker) marker->Destory();
  mRectRoot = nullptr;
  mPrefab = nullptr;
}

void LingdangPointPanel::OnUpdate() {
  PATCHABLE(this);
  constexpr int kFramesBetweenChoices = 10;
  constexpr size_t kMostShown = 5;
  IView::OnUpdate();
  // InitNpcs sets mEndTime anew at each showing: shown at game time 100 with a delay of 5, the
  // panel chooses nothing until the time has passed 105.
  if (Time::Game() <= mEndTime || !EveryFrames(kFramesBetweenChoices)) return;
  MergeSort(mLingdangs, [order = DistSort()](const auto& a, const auto& b) { return order.Compare(*a, *b); });
  for (size_t i = 0; i < mLingdangs.size(); ++i) {
    DirectRenderer& marker = *mLingdangs[i];
    // Every marker is told, so one that drops out of the first five is switched off. A bell in
    // plain view still uses up its place: if two of the first five can be seen, at most three
    // markers show, and the sixth doesn't move up.
    marker.SetInShowList(i < kMostShown && (!marker.InCamera() || marker.IsBehindCollision()));
  }
}

void LingdangPointPanel::InitNpcs() {
  PATCHABLE(this);
  // Walks a copy, because RemoveNpc erases from mLingdangs. A null unit matches the first marker
  // left without a bell, so each such marker met here leads to one removal, and two of them take
  // two calls.
  for (const Ref<DirectRenderer>& marker : std::vector(mLingdangs))
    if (!marker->GetObject()) RemoveNpc(nullptr);  // its bell has gone while the panel was hidden
  // AddNpc passes over bells that already have a marker, so those that outlasted the hiding keep
  // theirs.
  for (const auto& bell : UnitObjectManager::Instance->GetAllLingdangNpcs()) AddNpc(&*bell);
  mEndTime = float(Time::Game()) + mDelayShowTime;
}

bool LingdangPointPanel::HasUnit(IUnitObject* unit, Ref<DirectRenderer>& renderer) const {
  PATCHABLE(this, unit, renderer);
  const auto markers = mLingdangs;  // a script may change them meanwhile
  auto found =
      std::ranges::find(markers, unit, [](const Ref<DirectRenderer>& marker) { return marker->GetObject(); });
  // The result is overwritten even when nothing is found, so a caller never keeps an older marker
  // in it.
  renderer = found == markers.end() ? nullptr : *found;
  return bool(renderer);
}

void LingdangPointPanel::AddNpc(IUnitObject* unit) {
  PATCHABLE(this, unit);
  if (Ref<DirectRenderer> known; HasUnit(unit, known)) return;
  DirectRenderer& marker = CreateDirect();
  marker.SetCanvasAndRoot(*mRectRoot, *mCanvasIns);
  marker.SetData(unit);
  mLingdangs.push_back(&marker);
}

void LingdangPointPanel::RemoveNpc(IUnitObject* unit) {
  PATCHABLE(this, unit);
  Ref<DirectRenderer> marker;
  if (!HasUnit(unit, marker)) return;
  AddtoCache(*marker);
  std::erase(mLingdangs, marker);
}

DirectRenderer& LingdangPointPanel::CreateDirect() {
  PATCHABLE(this);
  // Null entries have to go first, as the front one is dereferenced below.
  std::erase(mCacheRenderers, nullptr);
  if (!mCacheRenderers.empty()) {
    DirectRenderer& parked = *mCacheRenderers.front();
    mCacheRenderers.erase(mCacheRenderers.begin());
    parked.GetSceneObject().SetActive(true);
    return parked;
  }
  SceneObject& object = *CopyTemplate(&*mPrefab, &*mRectRoot);
  AttachTo(&object, &*mRectRoot);
  // A new marker starts far off the root, at the spot where pooled ones are parked.
  object.GetTransform().SetLocalPosition({kParkedMarker, 0});
  object.SetActive(true);
  return object.Add<DirectRenderer>();
}

void LingdangPointPanel::AddtoCache(DirectRenderer& renderer) {
  PATCHABLE(this, renderer);
  // A marker pooled twice would be handed out by CreateDirect for two bells.
  if (Contains(mCacheRenderers, Ref(&renderer))) return;
  RectOf(renderer).SetAnchoredPosition(kParkedMarker);
  renderer.GetSceneObject().SetActive(false);
  mCacheRenderers.push_back(&renderer);
}

void LingdangPointPanel::OnLingdangNpcAdded(const Value& args) {
  PATCHABLE(this, args);
  AddNpc(UnitIn(args));
}

void LingdangPointPanel::OnLingdangNpcRemove(const Value& args) {
  PATCHABLE(this, args);
  RemoveNpc(UnitIn(args));
}

// The server announces the bells again.
void LingdangPointPanel::OnReconnect(const Value& args) {
  PATCHABLE(this, args);
  // With mLingdangs empty, HasUnit finds nothing for a bell announced again, and AddNpc gives it a
  // marker from the pool.
  for (const Ref<DirectRenderer>& marker : std::exchange(mLingdangs, {}))
    if (marker) AddtoCache(*marker);
}

}  // namespace game
