/*
 * Checks how sprites are cut from an atlas texture, little by little, for groups that ask for
 * them. Requests wait in a queue that the updater works off, one sprite per update; what a group
 * already has is answered within the request itself. Ask notes the sprites that arrive and Step
 * runs one update and hands the notes over, so a note that is there without a Step was answered at
 * once. The last test loads a whole atlas by its name.
 */
#include "app/settings/PlayerPrefsManager.h"
#include "app/timing/NoneDisplayUpdaterManager.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Image.h"
#include "resources/CacheManager.h"
#include "resources/ResourceTest.h"
#include "ui/widgets/images/AsyncLoadSpriteManager.h"
#include "ui/widgets/images/AtlasManager.h"
#include "ui/widgets/images/DynamicTextureLoaderManager.h"

namespace game {
namespace {

using Sprites = AsyncLoadSpriteManager;

class SpriteLoadingTest : public ResourceTest {
 protected:
  SpriteLoadingTest() {
    SceneObject& launch = *SceneObject::Find("Launch");
    launch.Add<NoneDisplayUpdaterManager>();
    launch.Add<AtlasManager>();
    launch.Add<PlayerPrefsManager>();
    // An entry holds the name, then x, y, width and height, then the four borders: b is 8 wide, 16
    // high and has the borders 1, 2, 3 and 4.
    atlas->UVS = {"a,0,0,8,8,0,0,0,0", "b,8,0,8,16,1,2,3,4", "c,0,0,4,4,0,0,0,0"};
  }
  ~SpriteLoadingTest() override {
    Sprites::ClearAll();
    DynamicTextureLoaderManager::Clear();
  }

  // Notes the width of the sprite that arrives.
  void Ask(const std::string& group, const std::string& name) {
    Sprites::AddNextCall(
        group, name,
        [this, name](const Own<Sprite>& sprite) {
          // A request can also be answered without a sprite, which is noted as a dash.
          mArrived += name + (sprite ? std::to_string(int(sprite->rect.width)) : "-") + " ";
        },
        texture, atlas);
  }
  std::string Step() {
    NoneDisplayUpdaterManager::Instance->OnUpdate();
    return std::exchange(mArrived, "");
  }

  Own<Texture> texture = Make<Texture>(64, 64);
  Own<UGUIAtlas> atlas = Make<UGUIAtlas>();
  std::string mArrived;
};

TEST_F(SpriteLoadingTest, OneSpriteIsCutEachFrameInTheOrderOfTheRequests) {
  Ask("bag", "a");
  Ask("bag", "b");
  Ask("shop", "c");
  Ask("bag", "b");
  EXPECT_EQ(Step(), "a8 ");
  // Both requests for b are answered by one cut, so the later one doesn't wait behind c.
  EXPECT_EQ(Step(), "b8 b8 ");
  EXPECT_EQ(Step(), "c4 ");
  EXPECT_EQ(Step(), "");
  // With the queue empty, nothing but the updater's own Test may be left on the event. Taking that
  // away must leave it empty, or idle frames would go on calling the queue.
  EXPECT_FALSE(NoneDisplayUpdaterManager::Instance->onExcute -
               NoneDisplayUpdaterManager::ExcuteUpdate(NoneDisplayUpdaterManager::Instance.Get(),
                                                       &NoneDisplayUpdaterManager::Test));
  Ask("bag", "b");
  EXPECT_EQ(std::exchange(mArrived, ""), "b8 ");
  Ask("bag", "c");  // what the group has already isn't cut again
  EXPECT_EQ(Step(), "c4 ");

  Ask("mail", "a");
  // The sprite now exists before its turn in the queue, and the waiting request must be answered
  // all the same.
  Sprites::AddSprite("mail", "a", Sprites::CreateSprite("mail", "a"));  // a script's own, meanwhile
  EXPECT_EQ(Step(), "a8 ");
}

TEST_F(SpriteLoadingTest, AnUnknownNameIsAnsweredOnlyWhenItIsAskedForAgain) {
  Ask("bag", "unknown");
  EXPECT_EQ(Step(), "");
  // The first attempt has left a mark that there is no such sprite, so this request is answered at
  // once and with none.
  Ask("bag", "unknown");
  EXPECT_EQ(mArrived, "unknown- ");
}

TEST_F(SpriteLoadingTest, AClearedGroupStartsAfresh) {
  Ask("bag", "a");
  Ask("shop", "b");
  Ask("mail", "c");
  Sprites::Clear("shop");  // while it waits
  // The bag was being worked on and shop has already left the queue, so mail moves up and its c
  // arrives without a Step.
  Sprites::Clear("bag");   // the next one's first sprite is cut now
  EXPECT_EQ(std::exchange(mArrived, ""), "c4 ");
  Ask("shop", "b");
  // What this step notes is thrown away; the next one must bring nothing more, and the sprite
  // itself is looked up instead.
  Step();
  EXPECT_EQ(Step() + mArrived, "");
  EXPECT_TRUE(Sprites::GetSprite("shop", "b"));
  Sprites::ClearAll();
  EXPECT_FALSE(Sprites::HasSprite("mail", "c"));
  EXPECT_FALSE(NoneDisplayUpdaterManager::Instance->onExcute -
               NoneDisplayUpdaterManager::ExcuteUpdate(NoneDisplayUpdaterManager::Instance.Get(),
                                                       &NoneDisplayUpdaterManager::Test));

  Ask("bag", "a");
  Ask("bag", "b");
  Step();
  Sprites::RemoveSprites("bag");  // while it is worked on
  // The b that was still waiting went with the group, so the next step cuts c and nothing else.
  Ask("bag", "c");
  EXPECT_EQ(Step(), "c4 ");
}

TEST_F(SpriteLoadingTest, ADynamicAtlasIsLoadedOnceForAll) {
  CacheManager& cache = *CacheManager::Instance;
  cache.AddCacheObject("textures/dynamicatlas/en/titles", Sprite::Of(texture), 1);
  cache.AddCacheObject("textures/dynamicatlas/en/titlesconf", atlas, 1);
  auto show = [](const std::string& sprite) -> SceneObject& {
    SceneObject& object = SceneObject::Create("title");
    // The object is inactive while its names are filled in, since the loader starts with them once
    // it is activated.
    object.SetActive(false);
    object.Add<Image>();
    auto& loader = object.Add<DynamicTextureLoaderManager>();
    loader.m_UIAtlasName = "titles";
    loader.m_SpriteName = sprite;
    object.SetActive(true);
    return object;
  };
  EXPECT_EQ(show("b").Get<Image>()->GetSprite()->border, Vector4(1, 2, 3, 4));
  // The second title must get its sprite from the atlas already loaded, as the cache can no longer
  // supply it.
  cache.Clear();
  SceneObject& second = show("a");
  Sprite* shown = second.Get<Image>()->GetSprite();
  EXPECT_EQ(shown->rect.height, 8);
  second.Get<DynamicTextureLoaderManager>()->SetSprite("unknown", "");
  EXPECT_EQ(second.Get<Image>()->GetSprite(), shown);
  DynamicTextureLoaderManager::Clear();
  // With the loaded atlas dropped and the cache empty there is no source left, so the image stays
  // without a sprite and the atlas is reported by its name.
  EXPECT_FALSE(show("a").Get<Image>()->GetSprite());
  EXPECT_TRUE(Logged("key not exist:titles this:title"));
}

}  // namespace
}  // namespace game
