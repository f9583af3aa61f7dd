/*
 * Checks the player's preferences: their defaults, what survives a restart, and the side effects
 * of setting them on events, shader keywords, the camera and GlobalData. Most values go through
 * the settings store, secrets through a protected one, and some marks are files of their own.
 * Restart separates what was saved from what was merely in memory, and EnterWorld chooses the role
 * whose own settings are read and written.
 */
#include "app/settings/PlayerPrefsManager.h"

#include "EngineTest.h"
#include "app/defines/ClientConstDefine.h"
#include "app/events/ClientEventManager.h"
#include "app/settings/GlobalData.h"
#include "engine/render/Camera.h"
#include "engine/render/materials/ShaderKeywords.h"
#include "engine/scene/SceneObject.h"
#include "engine/storage/Files.h"
#include "net/values/VarType.h"
#include "platform/phone/PluginsManager.h"
#include "render/post/PostProcessingStack.h"
#include "render/quality/QualityManager.h"
#include "session/mirror/GameSceneObj.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"

using namespace game;

class PlayerPrefsManagerTest : public EngineTest {
 protected:
  // Another start of the app on the same device.
  void Restart() {
    // The stores are reopened before the new component is made, so it can find only what was
    // saved.
    RestartStores();
    SceneObject::Destroy(*prefs);
    prefs = &launch.Add<PlayerPrefsManager>();
  }
  void CountEvents(const char* name) {
    // Every listened event adds to the same counter, so a test should listen to one name or expect
    // the sum.
    events.AddEventListener(name, [this](const Value&) { ++raised; });
  }
  // Gives the one role object this id. A second call changes the id of the same role, which is
  // enough for the preferences to see another role, since keys such as ViewAngle200 end in it.
  void EnterWorld(int64_t roleId) {
    object->UpdateProperty("RGuid", Var(VarType::Int64, roleId));
    role.SetDataObject(object);
    units.mRoleObject = &role;
  }

  // Declared first because the components below are added to it, and members are initialised in
  // the order of their declaration.
  SceneObject& launch = SceneObject::Create("Launch");
  ClientEventManager& events = launch.Add<ClientEventManager>();
  QualityManager& quality = launch.Add<QualityManager>();
  UnitObjectManager& units = launch.Add<UnitObjectManager>();
  RoleObject& role = launch.Add<RoleObject>();
  Own<GameSceneObj> object = Make<GameSceneObj>();
  Ref<PlayerPrefsManager> prefs = &launch.Add<PlayerPrefsManager>();
  int raised = 0;
};

TEST_F(PlayerPrefsManagerTest, StartsWithTheDefaults) {
  EXPECT_EQ(prefs->Music(), 1);
  EXPECT_EQ(prefs->VoiceVolume(), 1);
  EXPECT_TRUE(prefs->GameOptions_CameraAnimation());
  EXPECT_FALSE(prefs->UseHighRes());
  EXPECT_TRUE(prefs->FirstPlayIntroMovie());
  EXPECT_EQ(prefs->ActivityAmmountcementOutTime(), "0");
  EXPECT_EQ(prefs->SelectLanguage(), "");
  EXPECT_EQ(prefs->RedMedUseValue(), 0.6f);
  EXPECT_EQ(prefs->ViewAngle(), 3);
  EXPECT_EQ(prefs->TargetFrameRate(), 30);
  EXPECT_EQ(prefs->ScreenWidth(), GlobalData::DeviceScreenWidth());
  EXPECT_EQ(prefs->GetChatSettingType("1_11"), 0);
}

TEST_F(PlayerPrefsManagerTest, KeepsWhatIsSet) {
  CountEvents("SuitBangs");
  // The same small volume is rounded to silence for music but kept as it is for audio.
  prefs->SetMusicVolume(0.02f);
  prefs->SetAudioVolume(0.02f);
  prefs->SetSkillStickCancelState(true);
  prefs->SetUserBangs(true);
  prefs->SetFirstPlayIntroMovie(true);
  prefs->SetFirstPlayIntroMovie(false);
  // Flags are stored as integers. A stored 2 reads as false, while a missing key gives the
  // default, which is true for FlyJump.
  SettingsStore::Set<int>("FlyJump", 2);
  Restart();
  EXPECT_EQ(prefs->MusicVolume(), 0);
  EXPECT_EQ(prefs->AudioVolume(), 0.02f);
  EXPECT_EQ(SettingsStore::Get<int>("CancelStickValue"), 1);
  EXPECT_EQ(raised, 1);
  EXPECT_FALSE(prefs->FirstPlayIntroMovie());
  EXPECT_FALSE(prefs->FlyJump()) << "only 1 is true";
  prefs->DeletePrefsKey("FlyJump");
  EXPECT_TRUE(prefs->FlyJump());
}

TEST_F(PlayerPrefsManagerTest, ServersFillTheGlobalSettings) {
  prefs->SetServer({"north", "10.0.0.1", 4000, 12, 3});
  EXPECT_EQ(GlobalData::ServerId, "12");
  EXPECT_EQ(GlobalData::ServerName, "north");
  EXPECT_EQ(prefs->Server().server_ip, "10.0.0.1");
  EXPECT_EQ(prefs->Server().district_id, 3);
  prefs->SetFightServer({"fight", "10.0.0.2", 4001, 13, 3});
  EXPECT_EQ(prefs->FightServer().server_port, 4001);
  // The id of a fight server is not kept: 13 was given and 0 comes back, while the port is still
  // there.
  EXPECT_EQ(prefs->FightServer().server_id, 0);
  prefs->SetAccount("somebody");
  EXPECT_EQ(GlobalData::UserAccount, "somebody");
}

TEST_F(PlayerPrefsManagerTest, SecretsOfEarlierVersionsMoveToTheProtectedStore) {
  // Writes the secrets in plain form into the ordinary store, as earlier versions did.
  for (const char* key : {"Password", "TempPassword", "TempToken"})
    SettingsStore::Set<std::string>(key, "an old secret");
  // Reading a secret moves it to the protected store, and setting one also removes the plain copy.
  // After the three lines from here on, each key has been touched once, so the settings file may
  // contain none of them.
  EXPECT_EQ(prefs->Password(), "an old secret");
  prefs->SetTempPassword("a new secret");
  EXPECT_EQ(prefs->TempToken(), "an old secret");
  EXPECT_EQ(ReadFile(mFolder / "settings")->find("secret"), std::string::npos);
  Restart();
  EXPECT_EQ(prefs->Password(), "an old secret");
  EXPECT_EQ(prefs->TempPassword(), "a new secret");
  EXPECT_FALSE(Logged("secret"));
  prefs->DeletePrefsKey("Password");
  RestartStores();
  // Without the plain copy, nothing can bring the deleted password back after a restart.
  EXPECT_EQ(prefs->Password(), "");
}

TEST_F(PlayerPrefsManagerTest, QualityFollowsTheDeviceUntilItIsChosen) {
  prefs->GetSceneObject().Add<PluginsManager>();
  EXPECT_EQ(prefs->EffectQuality(), "Mid");
  EXPECT_EQ(prefs->PerformCfg(), "High");
  EXPECT_EQ(prefs->GameOptions_Quality(), "High");
  // Reading the overall quality must not carry over to the effects, which keep their own level.
  EXPECT_EQ(prefs->EffectQuality(), "Mid");

  CountEvents("GameOption_QualityChange");
  prefs->SetGameOptions_Quality("High");
  EXPECT_EQ(raised, 0) << "it was that already";
  prefs->SetGameOptions_Quality("Low");
  EXPECT_EQ(raised, 1);
  // The overall quality reaches further than its own key: Low switches the outline off through a
  // shader keyword and lowers the limit of buff effects.
  EXPECT_TRUE(ShaderKeywords::IsOn(ClientConstDefine::DB_OUTLINE_OFF));
  EXPECT_EQ(GlobalData::GetBuffEffectMax(), GlobalData::LowBuffEffectMax);
  prefs->SetGameOptions_Quality("Mid");
  EXPECT_FALSE(ShaderKeywords::IsOn(ClientConstDefine::DB_OUTLINE_OFF));
  Restart();
  EXPECT_EQ(prefs->GameOptions_Quality(), "Mid");
}

TEST_F(PlayerPrefsManagerTest, ScenesForceALightRenderingForAWhile) {
  prefs->SetGameOptions_DefaultQuality("Mid");
  prefs->SetShadowPrecision("High");
  prefs->SetAnti_Aliasing(true);
  prefs->SetScreenPlayer(15);

  // From here on the getters answer with the light values, while the player's choices made above
  // are kept aside for the return.
  prefs->SetAutoRender(true);
  EXPECT_EQ(prefs->ShadowPrecision(), "Low");
  EXPECT_EQ(prefs->RenderingPrecision(), "None");
  EXPECT_FALSE(prefs->Anti_Aliasing());
  EXPECT_EQ(prefs->EffectQuality(), "Low");
  EXPECT_EQ(prefs->PerformCfg(), "Low");
  EXPECT_EQ(prefs->GameOptions_Quality(), "Low");
  EXPECT_EQ(prefs->ScreenPlayer(), 10);
  // This 10 merely confirms the forced number. It must not replace the 15 that comes back at the
  // end.
  prefs->KeepScreenPlayer(10);  // the server's answer
  prefs->SetEffectQuality("Mid");
  EXPECT_EQ(prefs->EffectQuality(), "Mid") << "the player's own choice counts at once";

  prefs->SetAutoRender(false);
  EXPECT_EQ(prefs->ShadowPrecision(), "High");
  EXPECT_TRUE(prefs->Anti_Aliasing());
  EXPECT_EQ(prefs->GameOptions_Quality(), "Mid");
  EXPECT_EQ(prefs->ScreenPlayer(), 15);
}

TEST_F(PlayerPrefsManagerTest, SceneProcessNeedsACameraThatHasIt) {
  prefs->SetSceneProcess(true);
  // There is no camera yet, so the option cannot be switched on and stays off.
  EXPECT_FALSE(prefs->SceneProcess());
  SceneObject& camera = SceneObject::Create("Camera");
  // The camera is found by this tag, and the option acts on the behaviour added to it.
  camera.SetTag("MainCamera");
  camera.Add<Camera>();
  PostProcessingBehaviour& processing = camera.Add<PostProcessingBehaviour>();
  prefs->SetSceneProcess(true);
  EXPECT_TRUE(prefs->SceneProcess());
  prefs->SetSceneProcess(false);
  EXPECT_FALSE(processing.Enabled());
}

TEST_F(PlayerPrefsManagerTest, CameraOptionsBelongToTheirMode) {
  struct {
    const char* key;
    const char* stored;
    // The first part tells the mode: 1 belongs to 3D+ and 0 to 3D. A text of the other mode is
    // rewritten, so "1,1,1,1,1,1" read as 3D becomes "0,0,0,0,0,1", with the sixth part still 1.
    // The number of parts stays the same: "1,1" gives "0,0". An empty text and None are left
    // alone.
    const char* read;
  } cases[] = {{"3D+", "0,0,0,0,0,1", "1,1,1,1,1,1"},
               {"3D+", "1,0,0,0,0", "1,0,0,0,0"},
               {"3D", "1,1,1,1,1,1", "0,0,0,0,0,1"},
               {"3D", "0,1,1,1,1", "0,1,1,1,1"},
               {"3D", "1,1", "0,0"},
               {"3D", "", ""},
               {"3D+", "None", "None"},
               {"3D", "None", "None"}};
  for (const auto& [key, stored, read] : cases) {
    SettingsStore::Set<std::string>(key, stored);
    EXPECT_EQ(std::string(key) == "3D" ? prefs->Camera3D() : prefs->Camera3DPlus(), read)
        << key << " " << stored;
    // Reading also writes the corrected text back to the store.
    EXPECT_EQ(SettingsStore::Get<std::string>(key), read);
  }
}

TEST_F(PlayerPrefsManagerTest, RolesKeepTheirOwnSettings) {
  CountEvents("SetRedMedicine");
  EnterWorld(100);
  prefs->SetViewAngle(1);
  prefs->SetRedSort("a");
  EXPECT_EQ(raised, 1);
  EnterWorld(200);
  EXPECT_EQ(prefs->ViewAngle(), 3);
  EXPECT_EQ(prefs->RedSort(), "");

  // The marker names the role whose camera settings should be taken over. With the current role's
  // own id there is nothing to take, and the marker stays.
  GlobalData::PassCameraSettingToNewRGuid = 200;
  EXPECT_EQ(prefs->ViewAngle(), 3);
  EXPECT_EQ(GlobalData::PassCameraSettingToNewRGuid, 200) << "this role's own";
  GlobalData::PassCameraSettingToNewRGuid = 100;
  // Role 200 takes the angle 1 of role 100, which is stored under its own key. The marker is then
  // cleared, so this happens once.
  EXPECT_EQ(prefs->ViewAngle(), 1);
  EXPECT_EQ(GlobalData::PassCameraSettingToNewRGuid, 0);
  EXPECT_EQ(SettingsStore::Get<int>("ViewAngle200"), 1);
}

TEST_F(PlayerPrefsManagerTest, MarksAccountsInFiles) {
  prefs->SetServer({.server_id = 3});
  prefs->SetTempAccount("acc");
  EXPECT_FALSE(prefs->GuideFight());
  EXPECT_TRUE(Logged("是否经过新手战斗: False"));
  prefs->SetGuideFight(true);
  // Setting the mark again must not add a second line to the file.
  prefs->SetGuideFight(true);
  prefs->SetVantorFight(true);
  EXPECT_TRUE(prefs->GuideFight());
  EXPECT_EQ(ReadFile(mFolder / "GuideFight_3_acc.txt"), "1\n");
  EXPECT_TRUE(ReadFile(mFolder / "VantorFight3_acc.txt"));

  // The user id takes the place of the account in the file name. Its slash is written as %2F, so
  // the name remains a single file in the folder, and the new name has no mark yet.
  prefs->SetTempUID("../u77");
  EXPECT_FALSE(prefs->GuideFight());
  prefs->SetGuideFight(true);
  EXPECT_TRUE(ReadFile(mFolder / "GuideFight_3_..%2Fu77.txt"));
  EXPECT_FALSE(Logged("u77"));
}
