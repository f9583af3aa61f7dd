#include <malloc.h>

#include <random>

#include "PackedContent.h"
#include "engine/core/Background.h"
#include "engine/scene/SceneObject.h"
#include "resources/CacheManager.h"
#include "resources/ResourceTest.h"

namespace game {
namespace {

// Loads and gives back thousands of templates that share others, in random order and at the same time, at
// once and over frames. When the last is given back, nothing is left of any.
TEST_F(ResourceTest, ThousandsOfAssetsComeAndGoWithoutATrace) {
  constexpr int kTemplates = 2000, kShared = 200, kRequests = 6000;
  std::mt19937 random(1);
  PackedContent content;
  for (int i = 0; i < kTemplates; ++i) {  // the first ones are shared; some of them share others
    std::string objects;
    for (int limit = std::min(i, kShared), n = limit ? int(random() % 4) : 0; n > 0; --n)
      objects += fmt::format(R"(<Object name="part" tag="prefab/{}"/>)", random() % limit);
    content.Add(fmt::format("Prefab/{}.xml", i),
                R"(<Template><Object name="root">)" + objects + "</Object></Template>");
  }
  ASSERT_EQ(content.Pack(), "");
  ASSERT_TRUE(Prepare(content.packaged()));

  IResManager& resources = *IResManager::Instance;
  CacheManager& cache = *CacheManager::Instance;
  size_t memory[2];
  for (size_t& left : memory) {
    std::vector<std::string> held;
    auto giveBack = [&](size_t index) {
      std::swap(held[index], held.back());
      resources.RemoveRefCount(held.back(), 1);
      cache.Unload(held.back(), 1);
      held.pop_back();
    };
    std::vector<Ref<Object>> seen;
    for (int i = 0; i < kRequests; ++i) {
      std::string path = fmt::format("Prefab/{}", random() % kTemplates);
      resources.LoadAsset(
          path,
          [&, path](const Own<Object>& o, const Value&) {
            EXPECT_TRUE(o);
            held.push_back(path);
            seen.push_back(o);
          },
          {}, "", true, random() % 2);
      if (random() % 8 == 0) {
        Background::Finish();  // or what is on its way depends on the machine
        resources.OnUpdate();
      }
      if (!held.empty() && random() % 3 != 0) giveBack(random() % held.size());
    }
    FinishLoading();
    EXPECT_EQ(seen.size(), size_t(kRequests));
    while (!held.empty()) giveBack(random() % held.size());

    EXPECT_TRUE(cache.mCacheObjectDic.empty());
    resources.UnLoadAllAB();  // some assets were never cached, so nothing closes their bundles
    EXPECT_TRUE(Bundle::mAssetsABDic.empty());
    EXPECT_EQ(std::ranges::count_if(seen, [](const Ref<Object>& asset) { return bool(asset); }), 0);
    seen = {};
    held = {};
    left = mallinfo2().uordblks;
  }
  EXPECT_LT(memory[1], memory[0] + 100'000);  // the first round may have left containers at their size
}

}  // namespace
}  // namespace game
