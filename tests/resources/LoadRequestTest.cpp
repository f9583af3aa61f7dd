/*
 * Starts several loads through an owner's request object before any has finished, then replaces,
 * cancels or orphans all but one. Just the newest request of a living owner may call back. The
 * cache shows whether the results nobody wants were given back, which is why asynchronous loading
 * and cache release are switched on before the first read.
 */
#include "PackedContent.h"
#include "app/settings/GlobalData.h"
#include "engine/scene/SceneObject.h"
#include "resources/CacheManager.h"
#include "resources/IResExtend.h"
#include "resources/LoadRequest.h"
#include "resources/ResourceTest.h"

namespace game {

namespace {

struct Reader : Component {
  // The path also travels as the user value, so the callback can tell which load has arrived.
  void Read(const std::string& path) { request.Load(this, &Reader::Arrived, path, IResExtend::Json, path); }
  void Arrived(const Own<Object>&, const Value& path) { arrived->push_back(path.AsText()); }

  LoadRequest request;
  std::vector<std::string>* arrived = nullptr;
};

class LoadRequestTest : public ResourceTest {};

TEST_F(LoadRequestTest, OnlyTheNewestRequestOfALivingOwnerArrivesAndTheRestIsGivenBack) {
  PackedContent content;
  for (std::string name : {"old", "new", "cancelled", "orphan"}) content.Add("Texts/" + name + ".json", "{}");
  ASSERT_EQ(content.Pack(), "");
  ASSERT_TRUE(Prepare(content.packaged()));
  GlobalData::LoadAsync = GlobalData::CacheRelease = true;
  std::vector<std::string> arrived;
  auto reading = [&](const std::string& path) -> Reader& {
    Reader& reader = SceneObject::Create("Reader").Add<Reader>();
    reader.arrived = &arrived;
    reader.Read(path);
    return reader;
  };

  Reader& asksAgain = reading("Texts/old");
  asksAgain.Read("Texts/new");
  reading("Texts/cancelled").request.Cancel();
  reading("Texts/orphan").GetSceneObject().DestroyNow();
  // Nothing may have arrived yet, or the steps above would have come too late to matter.
  EXPECT_TRUE(asksAgain.request.IsPending());
  FinishLoading();

  EXPECT_EQ(arrived, std::vector<std::string>{"Texts/new"});
  EXPECT_FALSE(asksAgain.request.IsPending());
  // The cache files its entries under lower-case paths.
  EXPECT_TRUE(CacheManager::Instance->InCache("texts/new"));
  for (std::string name : {"old", "cancelled", "orphan"})
    EXPECT_FALSE(CacheManager::Instance->InCache("texts/" + name)) << name;
}

}  // namespace

}  // namespace game
