/*
 * Keeps the labels above units, from loading their templates to drawing them in order.
 * LoadHUDPrefabs fills the pool and calls back once the last template has arrived, while AddHud
 * and RemoveHud keep the list of labels to sort. OnFrame advances the number animations and at
 * intervals sorts the list from far to near, which ApplyDrawOrder turns into an order of siblings,
 * since later siblings are drawn on top.
 */
#include "ui/hud/HUDManager.h"

#include "app/objects/ScenePart.h"
#include "engine/render/Camera.h"
#include "engine/render/Layers.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/scene/Transform.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"
#include "resources/ResourcesDefine.h"
#include "ui/hud/HUD.h"
#include "ui/hud/HUDPool.h"
#include "ui/hud/numbers/HUDAnimManager.h"
#include "ui/hud/numbers/HUDNumPool.h"
#include "ui/hud/numbers/QueueAnims.h"
#include "ui/hud/parts/HUDSort.h"
#include "ui/panels/PanelSteps.h"
#include "units/base/IUnitObject.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr int kFramesBetweenSorts = 15;

RectTransform* FindLabelRoot(std::string_view path) {
  SceneObject* root = SceneObject::Find(path);
  return root ? RectTransform::Of(&root->GetTransform()) : nullptr;
}

}  // namespace

HUDManager::HUDManager() : AnimMgr(&HUDAnimManager::Instance()) {
  PATCHABLE_CONSTRUCTOR(this);
}

HUDManager::~HUDManager() = default;

void HUDManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
  mHudPool = Make<HUDPool>();
  mNumPool = Make<HUDNumPool>();
  mHUDRoot = FindLabelRoot("UIRoot/CanvasExtend/HUD");
  mHUDNumRoot = FindLabelRoot("UIRoot/CanvasExtend/HUDNum");
  if (mHUDNumRoot) mRootCanvas = mHUDNumRoot->GetSceneObject().Get<Canvas>();
  QueueMove = Make<QueueMoveAnim>();
  QueueAdder = Make<QueueAdderAnim>();
  StartQueues();
}

void HUDManager::StartQueues() {
  AnimMgr->AddAnimate(QueueMove)->Start();
  AnimMgr->AddAnimate(QueueAdder)->Start();
}

void HUDManager::OnFrame() {
  PATCHABLE(this);
  AnimMgr->Update();
  if (!EveryFrames(kFramesBetweenSorts)) return;
  // Emptied before the early return below, so that no boss stays referenced when too few labels
  // are left to sort.
  mBossHUDs.clear();
  std::erase(mSortHUDs, nullptr);
  if (mSortHUDs.size() < 2) return;
  SortFarToNear();
  ApplyDrawOrder();
}

void HUDManager::OnDestroyed() {
  PATCHABLE(this);
  // Has to precede Clear, because it starts the queues again.
  DestroyAllLabels();
  AnimMgr->Clear();
}

// By insertion: the order of the last time mostly holds, and a script's comparer needn't be consistent.
void HUDManager::SortFarToNear() {
  if (!mSortDepath) mSortDepath = Make<HUDSort>();
  auto isFarther = [&](size_t a, size_t b) {
    // The comparer may change the list, so at() checks each index and throws instead of reading
    // past the end.
    return mSortDepath->Compare(*mSortHUDs.at(a), *mSortHUDs.at(b)) < 0;
  };
  for (size_t next = 1; next < mSortHUDs.size(); ++next) {
    if (!isFarther(next, next - 1)) continue;
    // Looks for the place by halves among the labels ahead, which are in order. With distances 9,
    // 7, 5 and then 8, the 8 is farther than 5, the search runs over 0 to 2 and ends at 1, and the
    // list becomes 9, 8, 7, 5. Equals keep their order.
    size_t place = 0;
    for (size_t end = next - 1; place < end;) {
      size_t middle = (place + end) / 2;
      isFarther(next, middle) ? end = middle : place = middle + 1;
    }
    if (next < mSortHUDs.size()) std::rotate(&mSortHUDs[place], &mSortHUDs[next], &mSortHUDs[next] + 1);
  }
}

void HUDManager::ApplyDrawOrder() {
  for (int index = 0; index < std::ssize(mSortHUDs); ++index) {
    Ref<HUD> label = mSortHUDs[index];
    if (!label) continue;
    if (Ref<RectTransform> rectangle = label->RTransform()) {
      const Transform* root = rectangle->Parent();
      // The count comes first, as Child(index) needs a valid index; a label already in place is
      // left alone to spare the tree a change.
      bool inPlace = root && index < root->ChildCount() && &root->Child(index) == rectangle.Get();
      if (!inPlace) rectangle->SetSiblingIndex(index);
    }
    if (Ref<IUnitObject> owner = label->Owner(); owner && (owner->IsBoss || owner->IsFuBenBoss))
      mBossHUDs.push_back(label);
  }
  // Taken from far to near, so the nearest boss is moved last and ends in front of the other
  // bosses, and all of them in front of the labels sorted above.
  for (const Ref<HUD>& boss : mBossHUDs) MoveToFront(boss);
}

// Templates.

void HUDManager::LoadHUDPrefabs(const OnLoadEnd& callback) {
  PATCHABLE(this, callback);
  mCallback = callback;
  LoadBloodNum();
}

void HUDManager::LoadBloodNum() {
  PATCHABLE(this);
  struct LabelTemplate {
    const char* name;
    Own<Object> HUDPool::*asset;
    bool HUDManager::*arrived;
  };
  static constexpr LabelTemplate kTemplates[] = {
      {"HUDNPCUI", &HUDPool::mNpcPrefab, &HUDManager::mLoad2},
      {"HUDUI", &HUDPool::mPlayerprefab, &HUDManager::mLoad3},
      {"HUDITEMUI", &HUDPool::mItemPrefab, &HUDManager::mLoad4},
      {"HUDMOUI", &HUDPool::mMonsterPrefab, &HUDManager::mLoad5},
      {"HUDKillStarNPCUI", &HUDPool::mKillStarPrefab, &HUDManager::mLoad6},
      {"GuildWorldNPCUI", &HUDPool::mGuildWorldPrefab, &HUDManager::mLoad7},
      {"HUDBossUI", &HUDPool::mMonsterBossPrefab, &HUDManager::mLoad8}};
  // All flags drop before the first request, or a load that completes at once could find the
  // others still raised from an earlier round and call back too soon.
  mLoad1 = false;
  for (const LabelTemplate& label : kTemplates) this->*label.arrived = false;

  LoadTemplate(NumberTemplate(), {this, &HUDManager::LoadComplete1});
  for (const LabelTemplate& label : kTemplates) {
    // Holding label by reference works because kTemplates is static and outlives the request.
    LoadTemplate(label.name, {this, [this, &label](const Own<Object>& asset, const Value&) {
                                this->*label.arrived = true;
                                (*mHudPool).*label.asset = asset;
                                CheckAllLoaded();
                              }});
  }
}

void HUDManager::LoadTemplate(const std::string& name, const LoadComplete& complete) {
  LoadUITemplate(ResourcesDefine::mHUDPath + name, complete, false);
}

void HUDManager::CheckAllLoaded() {
  if (mLoad1 && mLoad2 && mLoad3 && mLoad4 && mLoad5 && mLoad6 && mLoad7 && mLoad8) mCallback();
}

// Labels.

void HUDManager::PreloadHUD() {
  PATCHABLE(this);
  mHudPool->PreloadHUd();
}

HUDPool* HUDManager::GetHUD() {
  PATCHABLE(this);
  return mHudPool.Get();
}

void HUDManager::DestroyAllLabels() {
  PATCHABLE(this);
  // The list is emptied first and the marks dropped, so RemoveHud finds nothing to do for a label
  // being destroyed.
  for (const Ref<HUD>& label : std::exchange(mSortHUDs, {}))
    if (label) label->mInDrawOrder = false;
  // The root also holds the pictures of the bubbles' texts, which stay.
  for (int i = mHUDRoot ? mHUDRoot->ChildCount() : 0; i-- > 0;) {
    SceneObject& child = mHUDRoot->Child(i).GetSceneObject();
    // Counting down keeps the remaining indices valid while DestroyNow takes children out.
    if (child.Get<HUD>()) child.DestroyNow();
  }
  AnimMgr->Clear();
  StartQueues();  // the game that follows a restart needs them too
}

// Hands out the list itself; entries added or erased through it bypass mInDrawOrder, which AddHud
// and RemoveHud rely on.
std::vector<Ref<HUD>>& HUDManager::SortHUDs() {
  PATCHABLE(this);
  return mSortHUDs;
}

void HUDManager::AddHud(HUD* hud) {
  PATCHABLE(this, hud);
  // The flag in the label spares a search of the list and keeps a second call from adding it
  // again.
  if (hud && !std::exchange(hud->mInDrawOrder, true)) mSortHUDs.push_back(hud);
}

void HUDManager::RemoveHud(HUD* hud) {
  PATCHABLE(this, hud);
  if (hud && std::exchange(hud->mInDrawOrder, false)) std::erase(mSortHUDs, Ref(hud));
}

HUD* HUDManager::GetHUDByOwner(IUnitObject* unit) {
  PATCHABLE(this, unit);
  if (!unit) return nullptr;
  for (size_t i = 0; i < mSortHUDs.size(); ++i) {
    Ref<HUD> label = mSortHUDs[i];
    if (label && label->Owner() && label->Owner()->Ident() == unit->Ident()) return label.Get();
  }
  return nullptr;
}

void HUDManager::ResetAllHudInfomation() {
  PATCHABLE(this);
  for (size_t i = 0; i < mSortHUDs.size(); ++i)
    if (mSortHUDs[i]) mSortHUDs[i]->UpdateInfomation();
}

float HUDManager::CameraDistance() const {
  PATCHABLE(this);
  return mCameraDistance;
}

void HUDManager::SetCameraDistance(float value) {
  PATCHABLE(this, value);
  mCameraDistance = value;
}

float HUDManager::NpcNameDistance() const {
  PATCHABLE(this);
  return mNpcNameDistance;
}

void HUDManager::SetNpcNameDistance(float value) {
  PATCHABLE(this, value);
  mNpcNameDistance = value;
}

float HUDManager::FuncIconDistance() const {
  PATCHABLE(this);
  return mFuncIconDistance;
}

void HUDManager::SetFuncIconDistance(float value) {
  PATCHABLE(this, value);
  mFuncIconDistance = value;
}

void HUDManager::SetHUDState(bool val, Hider reason) {
  PATCHABLE(this, val, reason);
  auto bit = uint8_t(reason);
  // Each reason owns a bit: hidden by 1 and 2, the mask is 3, and lifting 1 leaves 2, so the
  // labels stay hidden until the last reason goes.
  mHiddenBy = val ? mHiddenBy & ~bit : mHiddenBy | bit;
  int layer = Layers::Number(mHiddenBy == 0 ? GameDefine::LayerMask_Hud : GameDefine::LayerMask_InVisible);
  for (const Ref<RectTransform>& root : {mHUDRoot, mHUDNumRoot})
    if (root) root->GetSceneObject().SetLayer(layer);
}

void HUDManager::CameraCullLayer(const std::string& layerName, bool show) {
  PATCHABLE(this, layerName, show);
  Camera* camera = mRootCanvas ? mRootCanvas->ViewCamera() : nullptr;
  if (!camera) return;
  auto bit = int32_t(1u << (uint32_t(Layers::Number(layerName)) % Layers::kCount));
  show ? camera->cullingMask |= bit : camera->cullingMask &= ~bit;
}

// The root faces its camera, so three points tell where all others lie.
Vector2 HUDManager::ScreenToLabelRoot(const Vector2& screen, const Camera* camera) {
  constexpr float kSpan = 1024;  // pixels between them: enough to keep rounding out
  // Measured once a frame, so all callers within a frame must pass the same camera, and mHUDRoot
  // must exist.
  if (mMapping.frame != Time::Frame()) {
    auto local = [&](float x, float y) {
      return mHUDRoot->ScreenToLocal({x, y}, camera).value_or(Vector2(0));
    };
    Vector2 origin = local(0, 0);
    mMapping = {Time::Frame(), origin, (local(kSpan, 0) - origin) / kSpan,
                (local(0, kSpan) - origin) / kSpan};
  }
  // If the origin lies at (-960, -540) and a pixel is one unit each way, the screen point (100,
  // 50) lands at (-860, -490).
  return mMapping.origin + mMapping.right * screen.x + mMapping.up * screen.y;
}

}  // namespace game
