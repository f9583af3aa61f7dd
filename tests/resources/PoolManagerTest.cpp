/*
 * Parks instances in the pool and takes them out again, watching the pool's list and the number of
 * holds on the cached asset. An instance goes in through AddPool and comes back through GetPool or
 * ParkedInstance, restored to the state of its template. A pool shrinks by size, by idle time and
 * by what was destroyed while parked. The clock is the test's own, so idle times are exact.
 */
#include "resources/PoolManager.h"

#include "app/settings/GlobalData.h"
#include "engine/animation/Animator.h"
#include "engine/assets/TextAsset.h"
#include "engine/core/Lookup.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/scene/ObjectTree.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/CanvasUpdates.h"
#include "engine/ui/graphics/Image.h"
#include "resources/CacheManager.h"
#include "resources/ResourceTest.h"

namespace game {
namespace {

// Each instance holds the asset "effect" once in the cache.
class PoolManagerTest : public ResourceTest {
 protected:
  // The object "Launch" has to exist already, since the pool manager is added to it.
  PoolManagerTest() {
    SceneObject::Find("Launch")->Add<PoolManager>();
    GlobalData::CacheReleaseTime = 30;
  }

  // The first instance enters the asset with a count of 1, and later ones raise it by looking it
  // up, so the count follows the number of instances.
  SceneObject& Instance() {
    if (!CacheManager::Instance->GetCacheObject("effect"))
      CacheManager::Instance->AddCacheObject("effect", Make<TextAsset>("template"), 1);
    return SceneObject::Create("effect");
  }
  // Reads 0 when the entry itself is gone, so a released asset and one without holds look the same
  // here.
  int Holders() {
    const Own<CacheObjectData>* effect = Lookup(CacheManager::Instance->mCacheObjectDic, "effect");
    return effect ? (*effect)->refCount : 0;
  }
  // Needs a pool for "effect" to exist already.
  size_t Parked() { return PoolManager::Instance->mPoolDic["effect"]->mCacheList.size(); }
  void Park(bool dontDestroy = false) { PoolManager::Instance->AddPool(&Instance(), dontDestroy); }
};

TEST_F(PoolManagerTest, TheOldestInstanceComesBackAsNew) {
  SceneObject& first = Instance();
  first.GetTransform().SetLocalScale(Vector3(3));
  PoolManager& pools = *PoolManager::Instance;
  pools.AddPool(&first, false);
  // Parking the same instance again must not enter it twice, or two users could be handed one
  // object.
  pools.AddPool(&first, false);
  Park();
  EXPECT_FALSE(first.IsActive());
  EXPECT_EQ(pools.GetPool("effect"), &first);
  EXPECT_TRUE(first.IsActive());
  EXPECT_EQ(first.GetTransform().LocalScale(), Vector3(1));
  EXPECT_TRUE(pools.InPool("effect"));
  // Destroyed while it is parked: the pool must not hand it out, and with nothing else in it, it
  // ceases to exist.
  pools.mPoolDic["effect"]->mCacheList.front()->DestroyNow();
  EXPECT_EQ(pools.GetPool("effect"), nullptr);
  EXPECT_FALSE(pools.InPool("effect"));
  EXPECT_EQ(pools.GetPool("effect"), nullptr);
}

TEST_F(PoolManagerTest, AnInstanceLeavesItsUserAndComesBackAsItsTemplate) {
  const Own<Object> fox = ObjectTree::Parse(R"(
    <Template>
      <Object name="fox" layer="10">
        <Animator speed="0.5"/>
        <SkinnedMeshRenderer bones="Hand"/>
        <Object name="Hand"><Transform LocalPosition="1 2 3"/></Object>
        <Object name="Cape"><ParticleSystem startColor="#ff0000"/></Object>
        <Object name="Tail" active="false"/>
      </Object>
    </Template>)",
                                            "fox")
                              ->BuildTemplate();
  PoolManager& pools = *PoolManager::Instance;
  SceneObject* instance = PoolManager::NewInstance(fox, "fox");
  SceneObject* sword = PoolManager::NewInstance(fox, "sword");
  auto child = [&](const char* name) { return instance->GetTransform().FindChild(name); };
  // The second round shows that an instance restored once can be changed and restored again.
  for (int user = 0; user < 2; ++user) {
    // These references belong to the user who gives the instance back. They have to go empty, so
    // that a former user can't reach into the next one's object, although the object itself stays
    // the same.
    const Ref<SceneObject> kept = instance;
    const Ref<Animator> animator = instance->Get<Animator>();
    const Ref<Transform> hand = child("Hand");
    instance->SetLayer(20);
    animator->speed = 0;
    hand->SetLocalPosition({0, 0, 0});
    // The sword hangs on the fox when the fox is parked. It must go back to its own pool instead
    // of staying on the hand.
    if (sword) sword->GetTransform().SetParent(hand.Get());
    child("Cape")->GetSceneObject().SetActive(false);
    child("Tail")->GetSceneObject().SetActive(true);
    child("Cape")->GetSceneObject().Get<ParticleSystem>()->startColor = kWhite;

    pools.AddPool(instance, false);
    EXPECT_FALSE(kept || animator || hand);
    ASSERT_EQ(PoolManager::ParkedInstance("fox"), instance);
    EXPECT_FALSE(kept || animator || hand);
    EXPECT_EQ(instance->Layer(), 10);
    EXPECT_EQ(instance->Get<Animator>()->speed, 0.5f);
    // The bone has to point at the hand this instance has now, since the reference taken before no
    // longer holds.
    EXPECT_EQ(instance->Get<SkinnedMeshRenderer>()->bones.at(0).Get(), child("Hand"));
    EXPECT_EQ(child("Hand")->LocalPosition(), Vector3(1, 2, 3));
    EXPECT_TRUE(child("Cape")->GetSceneObject().IsActive());
    EXPECT_FALSE(child("Tail")->GetSceneObject().IsActive());
    EXPECT_EQ(child("Cape")->GetSceneObject().Get<ParticleSystem>()->startColor, (Color{1, 0, 0, 1}));
    if (sword) {
      // Clears the pointer while comparing it, so the second round runs without a sword.
      EXPECT_EQ(PoolManager::ParkedInstance("sword"), std::exchange(sword, nullptr));
    }
  }
}

TEST_F(PoolManagerTest, WhatChangedJustBeforeItWentBackIsHitAndDrawnForItsNextUser) {
  const Own<Object> fox = ObjectTree::Parse(R"(
    <Template><Object name="fox"><CapsuleCollider/><Object name="Face"><Image/></Object></Object></Template>)",
                                            "fox")
                              ->BuildTemplate();
  SceneObject* instance = PoolManager::NewInstance(fox, "fox");
  Image& face = *instance->GetTransform().FindChild("Face")->GetSceneObject().Get<Image>();
  // The ray runs along z from -5 to 5, so it meets a collider that stands at this x.
  auto isHit = [](float x) { return Physics::CastRay({x, 0, -5}, {0, 0, 1}, 10).has_value(); };
  EXPECT_TRUE(isHit(0));
  face.RebuildNow();
  // The move and the redraw are both still outstanding when the instance is parked, which is the
  // case that could leave stale physics or a stale picture behind.
  instance->GetTransform().SetLocalPosition({3, 0, 0});
  face.SetVerticesDirty();
  PoolManager::Instance->AddPool(instance, false);
  // Works off the canvas queue while the face is parked, so that a redraw queued later must come
  // from taking it out.
  CanvasUpdates::Run();
  EXPECT_FALSE(isHit(3));

  ASSERT_EQ(PoolManager::Instance->GetPool("fox"), instance);
  EXPECT_TRUE(isHit(0));
  // Exactly one entry: with none the face would keep its old picture, with two it would be rebuilt
  // twice.
  EXPECT_EQ(std::ranges::count(CanvasUpdates::GraphicQueue(), &face, &Ref<Graphic>::Get), 1);
}

TEST_F(PoolManagerTest, APoolStaysSmall) {
  for (int i = 0; i < 12; ++i) Park();
  // Of twelve parked instances the list keeps nine. The count still reads 12, so leaving the list
  // doesn't in itself give up a hold.
  EXPECT_EQ(Parked(), 9u);
  EXPECT_EQ(Holders(), 12);
  // Destroying an instance taken from the pool gives back one hold on the asset.
  PoolManager::Instance->DestroyGameObject(PoolManager::Instance->GetPool("effect"), true);
  EXPECT_EQ(Holders(), 11);
}

TEST_F(PoolManagerTest, IdlePoolsAreEmptied) {
  Park();
  Park();
  // Exactly the release time is not yet idle; the pool has to be older than that. At 31 it is, but
  // release is switched off, so it still stays.
  mNow += 30;
  PoolManager::Instance->CheckCacheRelease();
  EXPECT_EQ(Parked(), 2u);
  mNow += 1;
  GlobalData::CacheRelease = false;
  PoolManager::Instance->CheckCacheRelease();
  EXPECT_EQ(Parked(), 2u);
  GlobalData::CacheRelease = true;
  // No time passes in these frames, so the pool is emptied by a check that the manager makes by
  // itself as frames go by.
  Frames(901, 0);
  EXPECT_EQ(Parked(), 0u);
  EXPECT_EQ(Holders(), 0);

  PoolManager::Instance->ClearAll();
  // One instance marked to stay keeps its whole pool from the idle check, including the ordinary
  // one parked after it.
  Park(true);
  Park();
  mNow += 100;
  PoolManager::Instance->CheckCacheRelease();
  EXPECT_EQ(Parked(), 2u);

  PoolManager::Instance->ClearAll();
  // With a release time of 0, whatever was parked a step of 0.1 earlier counts as idle at once.
  GlobalData::CacheReleaseTime = 0;
  for (int i = 0; i < 10; ++i) {
    mNow += 0.1;
    Park();
    EXPECT_GT(Parked(), 0u);  // never what was parked just now
  }
}

}  // namespace
}  // namespace game
