/*
 * Sets up the managers for resource tests and turns their waiting into plain calls. Prepare points
 * the facade at a packaged folder and runs frames until one of its callbacks answers;
 * FinishLoading then drives the loads that tests have started.
 */
#include "resources/ResourceTest.h"

#include "app/settings/GlobalData.h"
#include "engine/core/Background.h"
#include "engine/scene/SceneObject.h"
#include "platform/phone/PluginsManager.h"
#include "resources/CacheManager.h"

using namespace game;

ResourceTest::ResourceTest() : mBuilt(AppPaths::Packaged()) {
  GlobalData::isTrace = true;
  SceneObject& launch = SceneObject::Create("Launch");
  launch.Add<PluginsManager>();
  launch.Add<CacheManager>();
  launch.Add<IResManager>();
  mBackEnd = launch.Get<AssetsBundleManager4>();
}

ResourceTest::~ResourceTest() {
  // The packaged path is shared by all tests, so the one found at the start is put back.
  AppPaths::SetPackaged(mBuilt);
}

bool ResourceTest::Prepare(const std::filesystem::path& packaged) {
  AppPaths::SetPackaged(packaged);
  std::filesystem::create_directories(mFolder);
  for (const auto& file : std::filesystem::directory_iterator(packaged))
    if (file.path().extension() == ".xml")
      std::filesystem::copy_file(file, mFolder / file.path().filename(),
                                 std::filesystem::copy_options::overwrite_existing);
  mBackEnd->mStreamResRootPath = packaged.string() + "!/assets";

  std::optional<bool> prepared;
  IResManager::Instance->Prepare([&] { prepared = true; }, [&] { prepared = false; });
  // Gives up after 100 rounds; with no answer, prepared stays empty and counts as a failure.
  for (int i = 0; i < 100 && !prepared; ++i) {
    Frame();
    Background::Finish();
  }
  IResManager::Instance->SetConfigData();
  IResManager::Instance->SetLuaData();
  return prepared.value_or(false);
}

void ResourceTest::FinishLoading() {
  // A fixed number of rounds, with no look at what is pending: a load that needs more than 20
  // stays unanswered.
  for (int i = 0; i < 20; ++i) {
    Background::Finish();
    Frame();
    IResManager::Instance->OnUpdate();
  }
}
