/*
 * Plays the client with its real panels and looks at models in the wardrobe, the partner panel,
 * views driven by Lua, and the world itself. Taps and property changes go in at one end; at the
 * other the tests read nodes, materials and role properties, mostly after letting some time play
 * so that models can load. One recurring check is that a closed view gives back what it took, such
 * as cameras, lights, textures and the culling mask. Most tests run in a world that is already
 * entered, while the last starts the app and creates its role first.
 */
#include "ClientTest.h"
#include "Lua.h"
#include "camera/CameraManager.h"
#include "engine/render/Camera.h"
#include "engine/render/SkinnedMeshRenderer.h"
#include "engine/render/materials/Material.h"
#include "engine/render/passes/RenderTarget.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/controls/InputField.h"
#include "render/lights/CelShadingLight.h"
#include "session/role/RolePropQueryMgr.h"
#include "units/UnitTest.h"

namespace game {
namespace {

using testing::IsEmpty;

using ModelViewsTest = UnitTest;

TEST_F(ModelViewsTest, ARoleIsDressedAndCutInTheWardrobe) {
  Camera& camera = *CameraManager::Instance->mCurrentCamera;
  // Remembered because the open wardrobe may change what the camera draws, and closing it has to
  // bring this back.
  int32_t seen = camera.cullingMask;
  TapWhenFree("MainPanel/content/RT/Menu/Wardrobe_Title");
  TapWhenFree("ShizhuangPanel/Window/Color3");
  TapWhenFree("ShizhuangPanel/Window/Jewelry");
  TapWhenFree("ShizhuangPanel/Window/Save");  // without the feather, which leaves the choice as it is
  Order({{"do", "give"}, {"item", 500004}});
  EXPECT_EQ(TextAt("ShizhuangPanel/Window/Price"), "Price: Fox Tail 1/1, 200 Copper");
  Play(3);
  // This is the model shown in the wardrobe, not the role in the world. It is a separate object
  // and gone once the panel closes.
  SceneObject* hem = SceneObject::Find("10010001(Model)/10010001Weapon(Clone)/Hem");
  ASSERT_TRUE(hem);
  // The two directions are almost opposite, so the camera looks the role in the face. The hem must
  // be in view for the tap that follows.
  EXPECT_LT(glm::dot(camera.GetTransform().Forward(), Role().Transform()->Forward()), -0.9f) << "from behind";
  // The cut is made by touching the cloth itself, so the place of the hem's first child is turned
  // into a pixel.
  Tap(Vector2(camera.WorldToScreen(hem->GetTransform().Child(0).Position())));
  EXPECT_FALSE(hem->IsSelfActive());
  TapWhenFree("ShizhuangPanel/Window/Save");
  Play(2);

  // From here on the saved result is checked, first as the role's property and then on its body in
  // the world: part 13 is the hem, a green cape is the third colour, and one child in the hair is
  // the feather.
  EXPECT_EQ(RolePropQueryMgr::Tailor(), "13");
  Transform& role = Role().ModelObject->GetTransform();
  EXPECT_FALSE(role.FindChild("Hem")->GetSceneObject().IsSelfActive());
  EXPECT_GT(role.FindChild("Cape")->GetSceneObject().Get<Renderer>()->SharedMaterial()->MainColor().g, 0.7f);
  EXPECT_EQ(role.FindChild("Bip001 Head/Hair")->ChildCount(), 1);
  EXPECT_EQ(camera.cullingMask, seen);
  EXPECT_FALSE(SceneObject::Find("10010001(Model)"));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(ModelViewsTest, AFeatherThatPaysForAFrameIsTakenOffInTheOpenWardrobe) {
  Order({{"do", "give"}, {"item", 500004}});
  // The feather is worn before the wardrobe opens, so the panel starts with it in its choice.
  Change(1, {{"jewelry", "1"}});
  TapWhenFree("MainPanel/content/RT/Menu/Wardrobe_Title");
  TapWhenFree("ShizhuangPanel/Window/Frames");
  TapWhenFree("FramePanel/Window/Frame3/Do");
  // Buying the frame uses up the feather, and the jewellery is emptied while the wardrobe is still
  // open behind the frames.
  EXPECT_TRUE(PlayUntil([] { return RolePropQueryMgr::Jewelry().empty(); }));
  TapWhenFree("FramePanel/Window/Close");
  TapWhenFree("ShizhuangPanel/Window/Color2");
  // The wardrobe has to have dropped the feather from its choice by now, since the save is
  // expected to go through with the second colour alone.
  TapWhenFree("ShizhuangPanel/Window/Save");
  EXPECT_TRUE(PlayUntil([] { return RolePropQueryMgr::Clothing() == 12; }));
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(ModelViewsTest, PlayersComeDressedAndLeaveABodyAsPlainAsItCame) {
  // The hem, feathers in the hair, and how blue the cape is.
  auto look = [](int number) {
    // Needs a unit whose body has been loaded, as nothing here is checked for null.
    Transform& body = Find(number)->ModelObject->GetTransform();
    return std::tuple(
        body.FindChild("Hem")->GetSceneObject().IsSelfActive(),
        body.FindChild("Bip001 Head/Hair")->ChildCount(),
        body.FindChild("Cape")->GetSceneObject().Get<Renderer>()->SharedMaterial()->MainColor().b > 0.7f);
  };
  // The same three values as in the lambda: hem shown, number of feathers, blue cape.
  const std::tuple azure(false, 1, true), plain(true, 0, false);
  AddPlayer(5, {12, 0, 12}, {{"clothing", 12}, {"tailor", "13"}, {"jewelry", "1"}});
  EXPECT_EQ(look(5), azure);
  // Another shape shows none of the player's clothes. Going back to 0 must dress his own body
  // again, though no clothing property was sent a second time.
  for (auto [shape, seen] : {std::pair(10020001, plain), std::pair(0, azure)}) {
    Change(5, {{"TransfigurationModel", shape}});
    Play(1);
    EXPECT_EQ(look(5), seen);
  }
  Change(5, {{"TransfigurationModel", 10020001}});
  Play(1);
  Change(5, {{"tailor", "11,13"}, {"jewelry", ""}});  // waits for his own body
  // The change came while he wears the other shape, which must stay untouched by it.
  EXPECT_EQ(look(5), plain);
  Change(5, {{"TransfigurationModel", 0}});
  Play(1);
  // Now it takes effect: the hem is still cut, the feather is gone and the cape is still blue.
  EXPECT_EQ(look(5), std::tuple(false, 0, true));
  Remove(5);
  // The next player brings no clothes. If a body or a material kept anything from the one before,
  // it would show here.
  AddPlayer(6, {12, 0, 12});
  EXPECT_EQ(look(6), plain);
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(ModelViewsTest, APartnerIsTurnedInItsPanelWhichGivesAllBack) {
  // Light, cameras and textures are noted before the panel opens and compared after it closes.
  Ref<CelShadingLight> light = CelShadingLight::activeLight;
  size_t cameras = Camera::All().size();
  int textures = RenderTarget::TemporariesOut();
  TapWhenFree("MainPanel/content/RT/Menu/Partner_Title");
  Vector2 middle = PlaceOf(*Widget("PartnerBattlePanel/Window/Model"));
  // Sideways part of the direction the model faces, from -1 to 1. The name is that of the loaded
  // copy, so the model must be there already.
  auto heading = [](const std::string& model) {
    return SceneObject::Find(model + "Talk(Clone)")->GetTransform().Forward().x;
  };
  // The second partner is picked right after the first, and the view has to end up with the
  // second.
  for (const char* row : {"Partner1", "Partner2"})
    TapWhenFree(std::string("PartnerBattlePanel/Window/") + row);
  Play(0.5);
  const float before = heading("20010003");
  Drag(middle, middle + Vector2(120, 0));
  // Only the difference counts here, so the test doesn't depend on how the model stands at first.
  EXPECT_GT(std::abs(heading("20010003") - before), 0.5f);

  // Goes back to a partner shown before and picks it twice, which must neither empty the view nor
  // load it in a wrong state.
  for (const char* row : {"Partner2", "Partner1", "Partner1"})
    TapWhenFree(std::string("PartnerBattlePanel/Window/") + row);
  EXPECT_EQ(TextAt("PartnerBattlePanel/Window/Name"), "Haru the Scout");
  // The open panel lights its model with a light of its own.
  EXPECT_NE(CelShadingLight::activeLight.Get(), light.Get());
  Drag(middle, middle + Vector2(120, 0));
  // Below -0.8 means the model has turned more than 53 degrees away from looking straight along z.
  EXPECT_LT(heading("20010002"), -0.8f);

  TapWhenFree("PartnerBattlePanel/Window/Close");
  Play(1);
  EXPECT_EQ(CelShadingLight::activeLight.Get(), light.Get());
  EXPECT_EQ(Camera::All().size(), cameras);
  EXPECT_EQ(RenderTarget::TemporariesOut(), textures);
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(ModelViewsTest, ScriptsDriveTheOtherViews) {
  TapWhenFree("MainPanel/content/RT/Menu/Partner_Title");
  ASSERT_TRUE(Await("PartnerBattlePanel/Window/Model"));
  // Several views work at once here, and some get a new request before the last one is done. Names
  // without "local" are Lua globals, which is how the later scripts reach viewer, still, created
  // and the counter.
  Lua(R"(
    local image = GUIManager.Instance:GetView('PartnerBattlePanel'):GetChildObject('Window/Model')
    arrived = 0
    ClientEventManager.Instance:AddEventListener('ModelLoadComplete', function() arrived = arrived + 1 end)
    viewer, still = image:Get(ModelViewer), image:Add(ModelViewerStatic)
    still:InitializeStatic(256, 256, 'Portrait', Vector3(0, -600, 0), true)
    still:LoadModel('10010002', 1, true, 0, nil, nil, 2, 2, -1)
    still:LoadSuffixModel('10020001', '', 1, true, 22, '11', '1', 1, 1, -1, 0)
    still:PutOnSingleWeapon(11)

    -- A new weapon loads the model anew, which is dressed as the one before.
    for _, weapon in ipairs { 0, 11 } do viewer:LoadModel('10010001', 1, Vector3(0, -500, 0), false, 12, '13', '1', 1, weapon, -1) end

    local parent = SceneObject.Create('Parent', SceneObject.Create('Floor').Transform)
    parent.Transform.Parent.SceneObject:Add(ModelViewCreate):LoadFashion(parent.Transform, function(model) created = model end,
        '10010002', 2, 0, '', '', 2, 0, 0, 20010002, 0))");
  // Gives the loads time to finish before the next script looks at them.
  Play(1);
  // Just one arrival is counted, although several models were asked for. The portrait shows the
  // later request, with the blade put on afterwards in its hand and its collar cut off, and the
  // viewer's model has kept its cut hem and its feather through the change of weapon.
  Lua(R"(
    assert(arrived == 1)
    local model = SceneObject.Find('Portrait/10020001(Model)/10020001Talk(Clone)').Transform
    assert(model:FindChild('Bip001 R Hand/Grip'):Child(0).SceneObject.Name:find('ember_blade'))
    assert(not model:FindChild('Collar').SceneObject.IsSelfActive)
    model = viewer.CloneObject.Transform:Child(0)
    assert(not model:FindChild('Hem').SceneObject.IsSelfActive and model:FindChild('Bip001 Head/Hair').ChildCount == 1)
    assert(created:Get(CreateWeaponComponent) and SceneObject.Find('Floor/20010002(Clone)'))
    assert(created.Transform:FindChild('Bip001 Spine2/Back').ChildCount == 1)

    -- What can't be loaded doesn't show as the model before it, however often it is asked for.
    for _ = 1, 2 do viewer:LoadModel('nobody', 2, Vector3(0, -500, 0), false, 0, nil, nil, 1, -1, -1) end
    assert(not viewer.CloneObject.IsSelfActive)

    -- Its effect shows by itself, until the next request.
    viewer:LoadEffectModel('nobody', 'fx_blade_3', 2, Vector3(0, -500, 0), false, 0, nil, nil, 1)
    assert(SceneObject.Find('fx_blade_3(Clone)'))
    viewer:LoadModel('20010002', 3, Vector3(0, -500, 0), false, 0, nil, nil, 1, -1, -1))");
  // One frame is enough for the effect to go; it doesn't wait for the new model.
  Frames(1);
  // Request and removal happen in the same script, so all three models are still loading when
  // their views are emptied.
  Lua(R"(
    assert(not SceneObject.Find('fx_blade_3(Clone)'))

    -- An emptied view stays so, though a model was to come in a moment.
    slot = SceneObject.Create('Slot'):Add(ModelLoader)
    slot:SetRootCamera(Camera.Main())
    slot:LoadModel('10010001', 1, true, 0, nil, nil, 1, -1, -1, 0)
    viewer:LoadModel('10010001', 1, Vector3(0, -500, 0), true, 0, nil, nil, 1, -1, -1)
    still:LoadModel('10010001', 1, true, 0, nil, nil, 1, -1, -1)
    for _, view in ipairs { slot, viewer, still } do view:DestroyModel() end)");
  // The dropped loads would arrive in this time. Without it the next check would pass even if they
  // still showed up.
  Play(1);
  // The stage is built anew while the model is on its way, and the model has to find the new one
  // instead of the stage it was asked for on.
  Lua(R"(
    assert(not SceneObject.Find('10010001(Model)'))
    still:LoadModel('10010001', 1, true, 0, nil, nil, 1, -1, -1)
    still:InitializeStatic(256, 256, 'Portrait', Vector3(0, -600, 0), true))");
  Play(1);
  Lua("assert(SceneObject.Find('Portrait/10010001(Model)'), 'it shows on the new staging')");
  EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(ModelViewsTest, ClothPulsesWhileItIsCutAndAHighlightFollowsTheChain) {
  TapWhenFree("MainPanel/content/RT/Menu/Wardrobe_Title");
  ASSERT_TRUE(Await("ShizhuangPanel/View"));
  Play(1);
  // Part 11 is highlighted right after 13, so the first highlight has to be taken back by the
  // second.
  Lua(R"(
    view = GUIManager.Instance:GetView('ShizhuangPanel'):GetChildObject('View'):Get(ModelViewOperator)
    function value(part, name)
      return view.CloneObject.Transform:Child(0):FindChild(part).SceneObject:Get(Renderer).SharedMaterial:GetFloat(name)
    end
    view:StartCutting()
    view:HightLightPart(13)
    view:HightLightPart(11))");
  // The values of the pulse below are those after five frames, so another count would need other
  // numbers.
  Frames(5);
  // The collar, part 11, now has the strong rim and the hem is back at 1. While cutting goes on
  // the hem's _SpecRange is 0, and stopping must restore 0.5 as well as the collar's rim.
  Lua(R"(
    assert(value('Collar', '_RimPower') == 2 and value('Hem', '_RimPower') == 1 and value('Hem', '_SpecRange') == 0)
    assert(math.abs(value('Hem', '_FrontV') - 0.45) < 1e-4 and math.abs(value('Cape', '_FrontV') - 0.2) < 1e-4)
    view:StopCutting()
    assert(value('Collar', '_RimPower') == 1 and value('Hem', '_SpecRange') == 0.5)
    view:CutFashionPart('Cape')
    view:ResetFashionPart()
    assert(view.CloneObject.Transform:Child(0):FindChild('Collar').SceneObject.IsSelfActive))");
}

TEST_F(ModelViewsTest, AJumpsEffectTakesTheColoursOfTheFirstUnitOnly) {
  // Clothing 12 gives the role the colours that the effect is to take.
  Change(kRole, {{"clothing", 12}});
  // The effect listens to one announcement each time it is switched on. The first goes to
  // "nobody", so the role's comes too late and the red stays at 1. Switched off and on again, it
  // takes the role's colour, below 0.3 in red, while the fourth system keeps its own.
  Lua(R"(
    local effect, systems = SceneObject.Create('Jump'), {}
    for i = 1, 4 do systems[i] = SceneObject.Create('Part', effect.Transform):Add(ParticleSystem) end
    effect:Add(JumpColorChanger).colors = systems
    local function announce(unit) ClientEventManager.Instance:DispatchEvent('OnChangeEffectColor', unit) end
    announce('nobody')
    announce(UnitObjectManager.Instance.mRoleObject)
    assert(systems[1].startColor.r == 1)
    effect:SetActive(false)
    effect:SetActive(true)
    announce(UnitObjectManager.Instance.mRoleObject)
    assert(systems[1].startColor.r < 0.3 and systems[4].startColor.r == 1))");
}

using RoleCreationTest = ClientTest;

TEST_F(RoleCreationTest, ARoleWithARandomNameEntersTheWorld) {
  StartApp();
  for (const char* widget :
       {"LoginPanel/Window/Guest", "ServerListPanel/Window/Server1", "LoginRolePanel/New/Kind4",
        "LoginRolePanel/New/Dress", "LoginRolePanel/New/Random"})
    TapWhenFree(widget);
  // Read before the role is created, since the panel may be gone afterwards and the name is needed
  // for comparison.
  std::string name = Widget("LoginRolePanel/New/Name")->Get<InputField>()->Content();
  EXPECT_THAT(name, testing::MatchesRegex("(Ash|Reed|Flint|Birch|Hawk|Thorn|Slate|Crow)[a-z]+"));
  TapWhenFree("LoginRolePanel/New/Create");
  // The role exists before its body is loaded, so both are waited for. The test stops here if they
  // don't come, as the body is used below.
  ASSERT_TRUE(PlayUntil([] { return UnitObjectManager::Role() && UnitObjectManager::Role()->ModelObject; }));
  Play(3);
  EXPECT_EQ(RolePropQueryMgr::Name(), name);
  EXPECT_EQ(RolePropQueryMgr::Resource(), "10010002");
  // The new role holds a weapon in its left hand from the start.
  EXPECT_EQ(
      UnitObjectManager::Role()->ModelObject->GetTransform().FindChild("Bip001 L Hand/Grip")->ChildCount(),
      1);
  // With the list of first names emptied and the check refusing, asking for a name must give an
  // empty one and no error. The patch is taken off again so that it doesn't outlast this check.
  Lua(R"(
    Patch.Set(NameData, 'CanGetName', function() NameData.mFirstNameData = {} return false end)
    assert(NameData.GetRandomName(1) == '')
    Patch.Remove(NameData, 'CanGetName'))");
  EXPECT_THAT(mExceptions, IsEmpty());
}

}  // namespace
}  // namespace game
