/*
 * Requests become items in two lists: those with a delay wait in mDelayEffect, the others play at
 * once from mCache. OnFrame starts the waiting ones that are due and retires the playing ones
 * whose time is up; the destroy calls retire by path and parent or by number. Retiring gives the
 * object back to mPool under its path and clears the item, and GetFromPool looks there before it
 * loads a new effect. An item joins mCache only once it has an object.
 */
#include "ui/widgets/effects/UIEffectPlayManager.h"

#include "app/tools/GameTools.h"
#include "engine/core/Lookup.h"
#include "engine/scene/Time.h"
#include "engine/ui/RectTransform.h"
#include "resources/IResExtend.h"
#include "resources/IResManager.h"
#include "ui/panels/IView.h"
#include "ui/widgets/effects/LayerSortingOrder.h"
#include "ui/widgets/effects/UIEffUserDataBase.h"
#include "ui/widgets/effects/UIEffectPool.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/tweens/TweenManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

using PlayedEffect = UIEffectPlayManager::UIEffectItem;
using PlayedEffects = std::vector<Own<PlayedEffect>>;
using EffectChoice = std::function<bool(const PlayedEffect&)>;

EffectChoice PlayedAt(const std::string& path, Transform* parent) {
  return [=](const PlayedEffect& item) { return item.mParent.Get() == parent && item.mEffectPath == path; };
}

// Create counts up before it gives out a number, so 0, the answer to a missing parent, matches no
// item.
EffectChoice Numbered(uint64_t id) {
  return [=](const PlayedEffect& item) { return item.mEffID == id; };
}

bool HasAny(const PlayedEffects& items, const EffectChoice& chosen) {
  return std::ranges::any_of(items, [&](const Own<PlayedEffect>& item) { return chosen(*item); });
}

// Takes the chosen ones out of the list, the last first, and deals with each. That may change the list.
void TakeOut(PlayedEffects& items, const EffectChoice& chosen, bool all,
             const std::function<void(const Own<PlayedEffect>&)>& deal) {
  // Walking down keeps the indexes still to come valid after an erase. If `deal` shortens the
  // list, the size check skips the lost places: with i at 3 and a list cut to 1, the walk goes on
  // at 0.
  for (size_t i = items.size(); i-- > 0;) {
    if (i >= items.size() || !chosen(*items[i])) continue;
    // Keeps the item alive once the list has let go of it, which happens before `deal` runs.
    Own<PlayedEffect> item = items[i];
    items.erase(items.begin() + ptrdiff_t(i));
    deal(item);
    if (!all) return;
  }
}

// A panel at order 100 and an additive order of 5 give 105.
void SortOverPanel(const PlayedEffect& item) {
  if (item.mSelf && item.mRoot)
    item.mSelf->ChangeLayerSortingOrder(item.mRoot->SortOrder() + item.mAdditiveOrder);
}

void SendOnItsWay(SceneObject& effect, const UIEffectPlayManager::UIEffMoveItem& way, float seconds) {
  TweenManager::ClearTrails(effect);
  RectTransform& place = effect.GetOrAdd<RectTransform>();
  place.SetAnchoredPosition(way.startPos);
  TweenManager::Instance->DOAnchorPos(place, way.endPos.x, way.endPos.y, seconds, nullptr, Ease::Linear);
}

}  // namespace

// Both times are counted from the request. At game time 100, a delay of 2 and a duration of 3 give
// a start at 102 and an end at 105. A negative delay counts as none. A duration of -1 gives an end
// that means nothing, so OnFrame has to check for it.
Own<UIEffectPlayManager::UIEffectItem> UIEffectPlayManager::UIEffectItem::Create(
    const std::string& path, Transform& parent, float delay, float duration, const std::string& iconPath,
    bool deleteBySwtichScene, int additiveOrder) {
  PATCHABLE(path, parent, delay, duration, iconPath, deleteBySwtichScene, additiveOrder);
  auto item = Make<UIEffectItem>();
  item->mEffectPath = path;
  item->mParent = &parent;
  // Empty when there is no IView above the parent; PlayUIEffect then puts the effect away instead
  // of showing it.
  item->mRoot = parent.GetSceneObject().GetInParents<IView>();
  item->mEffID = ++sInstanceID;
  item->mDelay = delay;
  item->mDuration = duration;
  item->mDelayTime = delay > 0 ? Time::Game() + delay : 0;
  item->mDestroyTime = Time::Game() + std::max(delay, 0.0f) + duration;
  item->mIconPath = iconPath;
  item->mSwitchSceneDelete = deleteBySwtichScene;
  item->mAdditiveOrder = additiveOrder;
  return item;
}

void UIEffectPlayManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
  // A scene switch only sorts the effects anew here; ending them takes a call of ClearEffect.
  mSubscriptions.Event("SwitchScene", {this, &UIEffectPlayManager::UpdateSortingOrder});
}

void UIEffectPlayManager::OnDestroyed() {
  PATCHABLE(this);
  mSubscriptions.Clear();
  // The next manager counts from 1 again, so numbers handed out earlier are not to be kept.
  sInstanceID = 0;
}

void UIEffectPlayManager::OnFrame() {
  PATCHABLE(this);
  constexpr int kFramesBetweenChecks = 5;
  if (!EveryFrames(kFramesBetweenChecks)) return;
  // Waiting items come first, so one can start and be retired in the same check: with a delay of 1
  // and a duration of 0.05, a check 1.1 seconds after the request does both.
  TakeOut(
      mDelayEffect, [](auto& waiting) { return waiting.mDelayTime <= Time::Game(); }, true,
      [this](auto& due) { PlayUIEffect(due); });
  TakeOut(
      mCache, [](auto& item) { return item.mDuration != -1 && Time::Game() > item.mDestroyTime; }, true,
      [this](auto& over) { Retire(*over); });
}

uint64_t UIEffectPlayManager::PlayUIEffect(const std::string& path, Transform* parent, float delay,
                                           float duration, const std::string& iconPath,
                                           bool deleteBySwtichScene, int additiveOrder) {
  PATCHABLE(this, path, parent, delay, duration, iconPath, deleteBySwtichScene, additiveOrder);
  if (!parent) return 0;
  return Request(
      UIEffectItem::Create(path, *parent, delay, duration, iconPath, deleteBySwtichScene, additiveOrder));
}

uint64_t UIEffectPlayManager::PlayUIEffectWithUserData(const std::string& path, Transform* parent,
                                                       float delay, float duration,
                                                       const Own<UIEffUserData>& userData,
                                                       bool deleteBySwtichScene, int additiveOrder) {
  PATCHABLE(this, path, parent, delay, duration, userData, deleteBySwtichScene, additiveOrder);
  if (!parent) return 0;
  auto item =
      UIEffectItem::Create(path, *parent, delay, duration, kAbsentText, deleteBySwtichScene, additiveOrder);
  // Has to be set before Request, which plays an item without a delay at once and needs the data
  // then.
  item->mUserData = userData;
  return Request(item);
}

uint64_t UIEffectPlayManager::PlayUIMoveEffect(const std::string& path, Transform* parent, float delay,
                                               float duration, const Vector3& start, const Vector3& end,
                                               const std::string& iconPath, bool deleteBySwtichScene,
                                               int additiveOrder) {
  PATCHABLE(this, path, parent, delay, duration, start, end, iconPath, deleteBySwtichScene, additiveOrder);
  if (!parent) return 0;
  auto item =
      UIEffectItem::Create(path, *parent, delay, duration, iconPath, deleteBySwtichScene, additiveOrder);
  item->mMoveData = Make<UIEffMoveItem>();
  item->mMoveData->startPos = start;
  item->mMoveData->endPos = end;
  return Request(item);
}

uint64_t UIEffectPlayManager::Request(const Own<UIEffectItem>& item) {
  item->mDelay > 0 ? mDelayEffect.push_back(item) : PlayUIEffect(item);
  return item->mEffID;
}

// Without an object, or when the panel is gone or not shown, the item is dropped and never joins
// mCache. An object that was already fetched or loaded for it becomes a spare.
void UIEffectPlayManager::PlayUIEffect(const Own<UIEffectItem>& item) {
  PATCHABLE(this, item);
  std::string path = item->mEffectPath;
  LayerSortingOrder* instance = GetFromPool(path);
  if (!instance) return;
  if (!item->mParent || !item->mRoot || !item->mRoot->InShow()) return PutInPool(path, instance);
  SceneObject& effect = instance->GetSceneObject();
  effect.GetTransform().SetParent(item->mParent.Get());
  GameTools::ResetTransform(&effect.GetTransform());
  item->mSelf = instance;
  SortOverPanel(*item);
  if (std::string icon = item->mIconPath; !icon.empty())
    if (auto* loader = effect.GetInChildren<UGUIImageLoader>()) loader->SetImagePath(icon);
  if (auto* receiver = effect.Get<UIEffUserDataBase>(); receiver && item->mUserData)
    receiver->SetUserData(ToValue(item->mUserData));
  if (item->mMoveData) SendOnItsWay(effect, *item->mMoveData, item->mDuration);
  mCache.push_back(item);
}

// Takes the oldest spare or makes a new effect. The path is used as it stands, while
// UIEffectPool::GetPool puts mUIEffectPath in front.
LayerSortingOrder* UIEffectPlayManager::GetFromPool(const std::string& path) {
  PATCHABLE(this, path);
  if (path.empty()) return nullptr;
  if (auto* spares = Lookup(mPool, path); spares && !spares->empty()) {
    LayerSortingOrder* instance = spares->front().Get();
    spares->pop_front();
    if (!instance) return nullptr;
    instance->GetSceneObject().SetActive(true);
    GameTools::ResumeEffect(instance->GetTransform());
    return instance;
  }
  SceneObject* effect = nullptr;
  auto make = [&](const Own<Object>& asset, const Value&) { effect = UIEffectPool::MakeEffect(asset, path); };
  LoadRequest now;  // nothing is to reach these locals later
  // The last argument asks for a load that isn't async, so `make` has had its turn before `effect`
  // is read below.
  IResManager::Instance->LoadUIAsset(path, now.Newest(this, make), {}, IResExtend::Prefab, true, false);
  return effect ? &effect->Add<LayerSortingOrder>() : nullptr;
}

void UIEffectPlayManager::PutInPool(const std::string& path, LayerSortingOrder* instance) {
  PATCHABLE(this, path, instance);
  if (!instance) return;
  Tweens::Kill(instance->GetTransform());  // the rest of its way would drag its next use along
  // Under the manager, a spare outlives the panel it played in and waits for GetFromPool or
  // ClearEffect.
  instance->GetTransform().SetParent(&GetTransform());
  mPool[path].push_back(instance);
  instance->GetSceneObject().SetActive(false);
}

// An item that still waits, or whose object has ended with its panel, has nothing to give back.
// PutInPool needs the path and the object, so clearing comes second.
void UIEffectPlayManager::Retire(UIEffectItem& item) {
  if (item.mSelf) PutInPool(item.mEffectPath, item.mSelf.Get());
  ClearEffectItemData(item);
}

void UIEffectPlayManager::ClearEffectItemData(UIEffectItem& item) {
  PATCHABLE(this, item);
  item.mEffectPath = item.mIconPath = {};
  item.mParent = nullptr;
  item.mSelf = nullptr;
  item.mRoot = nullptr;
  item.mMoveData = nullptr;
  item.mUserData = nullptr;
}

// Playing items whose object is gone are passed over and left to OnFrame and ClearEffect. The two
// lists are searched separately, so even without `all` one playing and one waiting effect can end
// in the same call.
void UIEffectPlayManager::Stop(const Choice& chosen, bool includeDelay, bool all) {
  auto retire = [this](auto& item) { Retire(*item); };
  TakeOut(
      mCache, [&](const UIEffectItem& item) { return item.mSelf && chosen(item); }, all, retire);
  if (includeDelay) TakeOut(mDelayEffect, chosen, all, retire);
}

void UIEffectPlayManager::DestroyUIEffect(const std::string& path, Transform* parent, bool includeDelay,
                                          bool batch) {
  PATCHABLE(this, path, parent, includeDelay, batch);
  Stop(PlayedAt(path, parent), includeDelay, batch);
}
void UIEffectPlayManager::DestroyEffectsByID(uint64_t effID, bool includeDelay) {
  PATCHABLE(this, effID, includeDelay);
  Stop(Numbered(effID), includeDelay, false);
}

// Destroys instead of pooling. The spares go in either case; with `switchScene`, only the items
// marked mSwitchSceneDelete end and the others play on.
void UIEffectPlayManager::ClearEffect(bool switchScene, bool includeDelay) {
  PATCHABLE(this, switchScene, includeDelay);
  for (const auto& [path, spares] : std::exchange(mPool, {}))
    for (const Ref<LayerSortingOrder>& spare : spares)
      if (spare) spare->GetSceneObject().Destroy();
  auto ends = [&](const UIEffectItem& item) { return !switchScene || item.mSwitchSceneDelete; };
  auto end = [this](auto& item) {
    if (item->mSelf) item->mSelf->GetSceneObject().Destroy();
    ClearEffectItemData(*item);
  };
  TakeOut(mCache, ends, true, end);
  if (includeDelay) TakeOut(mDelayEffect, ends, true, end);
}

// An effect gets its order when it starts, so it must follow its panel later: if that goes from 10
// to 30, an additive order of 2 turns 12 into 32.
void UIEffectPlayManager::UpdateSortingOrder(const Value& obj) {
  PATCHABLE(this, obj);
  for (size_t i = mCache.size(); i-- > 0;)
    if (i < mCache.size()) SortOverPanel(*mCache[i]);
}

// An item counts as playing until it leaves mCache, so also for the few frames between its end and
// the next check, and when its object is gone.
bool UIEffectPlayManager::HasPlayingEffectByPath(const std::string& path, Transform* parent) const {
  PATCHABLE(this, path, parent);
  return HasAny(mCache, PlayedAt(path, parent));
}
bool UIEffectPlayManager::HasWaitEffectByPath(const std::string& path, Transform* parent) const {
  PATCHABLE(this, path, parent);
  return HasAny(mDelayEffect, PlayedAt(path, parent));
}
bool UIEffectPlayManager::HasPlayingEffectByPathBoth(const std::string& path, Transform* parent) const {
  PATCHABLE(this, path, parent);
  return HasAny(mCache, PlayedAt(path, parent)) || HasAny(mDelayEffect, PlayedAt(path, parent));
}
bool UIEffectPlayManager::HasPlayingEffectByID(uint64_t effID) const {
  PATCHABLE(this, effID);
  return HasAny(mCache, Numbered(effID));
}
bool UIEffectPlayManager::HasWaitEffectByID(uint64_t effID) const {
  PATCHABLE(this, effID);
  return HasAny(mDelayEffect, Numbered(effID));
}
bool UIEffectPlayManager::HasWaitEffectByIDBoth(uint64_t effID) const {
  PATCHABLE(this, effID);
  return HasAny(mCache, Numbered(effID)) || HasAny(mDelayEffect, Numbered(effID));
}

}  // namespace game
