/*
 * Parks scene objects for reuse, filed under their name, which NewInstance sets to the resource
 * path. GetPool and NewInstance begin a loan and AddPool ends it. CheckCacheRelease destroys pools
 * left idle too long and gives their holders back through Release, to the back end and to
 * CacheManager. OnCreated must come first, because AddPool and the clearing in ClearAll are
 * skipped until mInited is set.
 */
#include "resources/PoolManager.h"

#include "app/objects/ScenePart.h"
#include "app/settings/GlobalData.h"
#include "engine/core/Lookup.h"
#include "engine/render/ParticleSystem.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "resources/CacheManager.h"
#include "resources/IResManager.h"
#include "resources/PooledInstance.h"
#include "skills/buffs/IBuff.h"
#include "skills/effects/ISkillEffect.h"

namespace game {

void PoolManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
  mParent = &SceneObject::Create("Cache", &GetTransform()).GetTransform();
  mInited = true;
}

void PoolManager::OnFrame() {
  PATCHABLE(this);
  // Holds on frames that are multiples of thirty times the release time: with a time of 10, on
  // frames 0, 300, 600 and so on. A time of zero makes fmod return NaN, so the check never runs
  // from here.
  if (std::fmod(float(Time::Frame()), GlobalData::CacheReleaseTime * 30) == 0) CheckCacheRelease();
}

bool PoolManager::InPool(const std::string& path) {
  PATCHABLE(this, path);
  const Own<CacheGameObject>* pool = Lookup(mPoolDic, path);
  return pool && !(*pool)->mCacheList.empty();
}

SceneObject* PoolManager::GetPool(const std::string& path) {
  PATCHABLE(this, path);
  auto pool = mPoolDic.find(path);
  if (pool == mPoolDic.end() || pool->second->mCacheList.empty()) return nullptr;
  std::deque<Ref<SceneObject>>& parked = pool->second->mCacheList;
  SceneObject* instance = parked.front().Get();  // none when it was ended from outside
  parked.pop_front();
  // Null thus means either an empty pool or a parked object that is gone; the dead entry has
  // already left the queue.
  if (!instance) return nullptr;
  instance->SetActive(true);
  Transform& transform = instance->GetTransform();
  // Undoes what the last borrower did to the transform. The parent isn't touched, so the borrower
  // has to move the object out from under mParent.
  transform.SetLocalScale(Vector3(1));
  transform.SetLocalPosition(Vector3(0));
  transform.SetLocalRotation(kNoRotation);
  instance->GetOrAdd<PooledInstance>().BeginLoan();
  return instance;
}

SceneObject* PoolManager::ParkedInstance(const std::string& path) {
  return Instance->InPool(path) ? Instance->GetPool(path) : nullptr;
}

SceneObject* PoolManager::NewInstance(const Own<Object>& asset, const std::string& path) {
  const Own<SceneObject> original(dynamic_cast<SceneObject*>(asset.Get()));
  SceneObject* instance = CopyTemplate(original.Get());
  if (!instance) return nullptr;
  // The name is the pool key: AddPool files by it and DestroyGameObject gives the holder back by
  // it, so renaming an instance would break both.
  instance->SetName(path);
  PooledInstance& pooled = instance->Add<PooledInstance>();
  pooled.SetTemplate(original);
  pooled.BeginLoan();
  return instance;
}

void PoolManager::AddPool(SceneObject* go, bool dontDestroy) {
  PATCHABLE(this, go, dontDestroy);
  if (!mInited || !go) return;
  PooledInstance& instance = go->GetOrAdd<PooledInstance>();
  // Parking the same object twice would queue it twice and lend it to two borrowers at once.
  if (instance.IsParked()) return;
  go->GetTransform().SetParent(mParent.Get());
  if (go->Get<ParticleSystem>())
    for (ParticleSystem* particles : go->GetAll<ParticleSystem>(true)) particles->Clear();
  go->SetActive(false);
  instance.EndLoan();

  Own<CacheGameObject>& pool = mPoolDic[go->Name()];
  if (!pool) {
    pool = Make<CacheGameObject>();
    // Only the call that creates the pool decides this; later values of dontDestroy for the same
    // name are ignored.
    pool->mDontDestroy = dontDestroy;
  }
  CacheGameObject& parked = *pool;
  // Set on parking and not on lending, so idle time runs from the last return.
  parked.mLastRefTime = float(Time::SinceStart());
  parked.mCacheList.push_back(go);
  // Tested after the push, so a pool ends up with at most COUNT_MAX - 1 objects: were the limit 5,
  // the fifth parking would destroy the oldest and leave four.
  if (parked.mCacheList.size() >= COUNT_MAX) {
    // It holds its template until the level changes.
    if (SceneObject* oldest = parked.mCacheList.front().Get()) oldest->Destroy();
    parked.mCacheList.pop_front();
  }
  CheckCacheRelease();
}

void PoolManager::CheckCacheRelease() {
  PATCHABLE(this);
  if (!GlobalData::CacheRelease) return;
  float now = float(Time::SinceStart());  // as mLastRefTime, or what was parked just now could look older
  std::vector<std::pair<std::string, Own<CacheGameObject>>> idle;
  // Copying the Own keeps each idle pool alive through the second loop, even if it leaves mPoolDic
  // meanwhile.
  for (const auto& [name, pool] : mPoolDic)
    if (!pool->mDontDestroy && !pool->mCacheList.empty() &&
        now - pool->mLastRefTime > GlobalData::CacheReleaseTime)
      idle.push_back({name, pool});
  for (const auto& [name, pool] : idle) {  // a script's release may change the pools
    for (const Ref<SceneObject>& parked : pool->mCacheList)
      if (parked) parked->Destroy();
    // The size must be read before the clear below; it includes entries whose object was already
    // gone.
    Release(name, int(pool->mCacheList.size()));
    pool->mCacheList.clear();
  }
}

void PoolManager::DestroyGameObject(SceneObject* go, bool changeRefCount) {
  PATCHABLE(this, go, changeRefCount);
  if (!go) return;
  // Copied first, because the name is still needed after the object has been destroyed.
  std::string name = go->Name();
  go->Destroy();
  if (changeRefCount) Release(name, 1);
}

// Lowers both counts that CacheManager::Take raises, the back end's first. At zero, Unload drops
// the asset from the cache and tells the back end.
void PoolManager::Release(const std::string& path, int count) {
  PATCHABLE(path, count);
  IResManager::Instance->RemoveRefCount(path, count);
  CacheManager::Instance->Unload(path, count);
}

void PoolManager::ClearAll() {
  PATCHABLE(this);
  ISkillEffect::CurrentEffectIndex = 0;
  IBuff::mCurrentBuffEffectIndex = 0;
  if (!mInited) return;
  // Nothing is released by name here, since CacheManager::Clear drops the ordinary entries
  // whatever their count.
  ClearPool(mPoolDic);
  CacheManager::Instance->Clear();
}

// Pools marked mDontDestroy go as well; that mark only exempts them from the idle check.
void PoolManager::ClearPool(Pools& pools) {
  PATCHABLE(this, pools);
  for (auto& [name, pool] : pools) {
    for (const Ref<SceneObject>& parked : pool->mCacheList)
      if (parked) parked->Destroy();
    pool->mCacheList.clear();
  }
  pools.clear();
}

}  // namespace game
