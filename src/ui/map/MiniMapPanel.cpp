/*
 * Slides a scene's picture beneath a role icon that only turns, and puts the scene's fixed points
 * on that picture. OnSwitchScene drives the rebuilding: a new map id reloads the picture and its
 * offsets, a new scene id remakes the fixed markers, and the moving ones are dropped. The offsets
 * have to be in place before the markers, which are placed and scaled by them. OnUpdate then
 * follows the role and listens for the map key. Subscriptions made in OnStart stay while the panel
 * is hidden; those in mWhileShown last from OnShow to OnHide.
 */
#include "ui/map/MiniMapPanel.h"

#include "actions/animator/AnimatorComponent.h"
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "config/texts/TextData.h"
#include "engine/core/Object.h"
#include "engine/core/text/Text.h"
#include "engine/input/Keyboard.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Time.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/controls/Toggle.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/events/bell/BellBornEventsRows.h"
#include "features/social/team/TeamDataProvider.h"
#include "input/role_control/RoleControlManager.h"
#include "net/messages/CustomHeader.h"
#include "net/values/ObjID.h"
#include "resources/ResourcesDefine.h"
#include "session/gm/GMManager.h"
#include "session/mirror/GameScene.h"
#include "ui/map/MapData.h"
#include "ui/map/MapDataProvider.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/GameSceneManager.h"

namespace game {

// Used to open, show and hide the large map, and compared with the name in Show_Panel and
// Hide_Panel, from which bShowMapPanel is kept.
static const std::string kLargeMap = "MapPanel";

// It has no script.
void MiniMapPanel::OnPreView() {
  PATCHABLE(this);
}

void MiniMapPanel::OnStart(const ValueList& args) {
  PATCHABLE(this, args);
  mMapData = Own<MapPrperty>(MapData::GetMapDataById(curMapId));
  mNpcDatas = Own<SceneIdComparision>(MapData::GetSceneNpcData(curSceneId));
  mTxtToggleDamage->SetContent(TextData::GetText("UI_Damage_01"));
  mTxtToggleAggro->SetContent(TextData::GetText("UI_Damage_02"));
  // The first two children are the marker templates. They must be taken before OnSwitchScene
  // below, because InitSceneNpc copies mNpcItem for the fixed points.
  mNpcItem = &mNpcContentIma->Child(0).GetSceneObject();
  mMoveItem = &mNpcContentIma->Child(1).GetSceneObject();

  Subscriptions& on = mSubscriptions;
  on.Message(CustomHeader::SERVER_CUSTOM_MEMBER_POSITION, {this, &MiniMapPanel::GetSubMsgSync});
  on.Event("SYNC_SUBMSG_SYNC_POS", {this, &MiniMapPanel::OnSyncPosEvent});
  on.Event("SYNC_SUBMSG_SYNC_DRINK_POS", {this, &MiniMapPanel::OnSyncDrinkPosEvent});
  on.Event("SYNC_SUBMSG_CANCLE_SYNC", {this, &MiniMapPanel::OnCancelSyncPosEvent});
  on.Event("SYNC_SUBMSG_CANCLE_TYPE_SYNC", {this, &MiniMapPanel::OnCancelTypeSyncPosEvent});
  on.Event("GroupDataChangeEvent", {this, &MiniMapPanel::ShowChangeGroupPanel});
  on.Event("Hide_Panel", {this, &MiniMapPanel::OnHidePanel});
  on.Event("Show_Panel", {this, &MiniMapPanel::OnShowPanel});
  on.RoleProperty("VelishaTrialGroupID", {this, &MiniMapPanel::onVelishaTrialGroupIDChanged},
                  Subscriptions::kFirstCall);
  on.RoleProperty("GroupID", {this, &MiniMapPanel::onGroupIdChange}, Subscriptions::kFirstCall);

  // The ids start as "0" and "-999", so a scene with other ids counts as changed here and gets its
  // picture and markers built.
  OnSwitchScene({});
  InitSyncPos();
  // This hides the damage pane, so it has to come before OnDynamicSwapBtn, which shows the pane
  // again in scenes that have a list.
  BuildDamageGrid();
  OnDynamicSwapBtn({});
  IView::OnStart({});
}

void MiniMapPanel::OnShow() {
  PATCHABLE(this);
  IView::OnShow();
  Subscriptions& on = mWhileShown;
  // Emptied first, so that a second OnShow without an OnHide between them does not leave two
  // subscriptions to the same event.
  on.Clear();
  on.Event("ShowBellEventInfo", {this, &MiniMapPanel::OnBellEventInfo});
  on.Event("SwitchScene", {this, &MiniMapPanel::OnSwitchScene});
  on.Event("HuiTuRankEvent", {this, &MiniMapPanel::OnHuiTuToDatas});
  on.Event("HuiTuRankEvent", {this, &MiniMapPanel::UpdateDatasTable});
  on.Event("sendMyKey", {this, &MiniMapPanel::updateMyKey});
  on.Event("MapAggroSwapBtnEvent", {this, &MiniMapPanel::OnDynamicSwapBtn});
  on.Message(CustomHeader::MSG_SERVER_CUSTOMMSG_TEAM_LOGIC_STATE_CHANGE,
             {this, &MiniMapPanel::onUpdateLogicState});
  on.Message(CustomHeader::MSG_SERVER_CUSTOMMSG_SCENE_DAMAGE, {this, &MiniMapPanel::onSceneDamageMsg});
  on.RoleRecord(JoinGroupRecord, this);
  on.Click(*mMaskIma, {this, &MiniMapPanel::OnClickMap});
  on.Click(*mGroupText, {this, &MiniMapPanel::GroupBtnClickEvent});
  on.Click(*mBtnSwap, {this, &MiniMapPanel::OnClickSwap});
  on.Click(*mToggle_damage, {this, &MiniMapPanel::OnDamage});
  on.Click(*mToggle_aggro, {this, &MiniMapPanel::OnAggro});
}

void MiniMapPanel::OnHide() {
  PATCHABLE(this);
  IView::OnHide();
  mWhileShown.Clear();
}

void MiniMapPanel::OnDestroy() {
  PATCHABLE(this);
  IView::OnDestroy();
  mWhileShown.Clear();
  mMoveItems.clear();
  mcacheDic.clear();
  mNpcItems.Drop();
  mMapData = nullptr;
  mNpcDatas = nullptr;
  // The exchange empties gridIns before destroy() runs, so code reached from there that tests
  // gridIns already finds no grid.
  if (Own<SmartGridInstance> grid = std::exchange(gridIns, nullptr)) grid->destroy();
  TabVisType = 0;
}

void MiniMapPanel::OnUpdate() {
  PATCHABLE(this);
  constexpr int kMapFrames = 5;
  // One key both opens and closes the large map. Closing needs the map shown and no text field in
  // focus; otherwise the key opens it through OnClickMap, so a scene whose ShowMapBtn is not 1
  // refuses the key as it refuses a tap.
  if (Keyboard::WentDown(GMManager::Instance->MiniMapPanel)) {
    const RoleControlManager& control = *RoleControlManager::Instance;
    if (bShowMapPanel && !control.IsFocusOnInput()) {
      GUIManager::Instance->HideView(kLargeMap);
    } else if (control.HearsKeys()) {
      OnClickMap(nullptr);
    }
  }
  if (EveryFrames(kMapFrames)) {
    ShowCoordinates();
    UpdateBellPeriod();
  }
  if (GameSceneManager::Instance->SceneReady()) ShowMapInfo();
  IView::OnUpdate();
}

// The text is written anew only when a coordinate has changed. The remembered pair starts at 9999,
// which makes the first real position count as a change.
void MiniMapPanel::ShowCoordinates() {
  int x = UnitObjectManager::Instance->RoleMiniPositionX(),
      z = UnitObjectManager::Instance->RoleMiniPositionZ();
  if (x == m_RolePosX && z == m_RolePosZ) return;
  m_RolePosX = x, m_RolePosZ = z;
  m_TextPos->SetContent(fmt::format("({},{})", x, z));
}

void MiniMapPanel::ShowMapInfo() {
  PATCHABLE(this);
  constexpr float kBetweenMoves = 0.1f;
  // Frame times add up until a tenth of a second is reached. With frames of 0.04 s the third one,
  // at 0.12, moves the picture; the surplus 0.02 is dropped by the reset.
  if ((mTime += float(Time::Delta())) < kBetweenMoves) return;
  mTime = 0;
  const UnitObjectManager& units = *UnitObjectManager::Instance;
  mRoleIma->GetTransform().SetLocalAngles({0, 0, -units.RoleRY()});
  // The picture moves against the role: a role at (30, -20) from the pivot puts the picture at
  // (-30, 20), which brings the role's point under the icon.
  mMapIma->GetTransform().SetLocalPosition(-PlaceOnMap(units.RolePX(), units.RolePZ()));
}

// Measures a world position from the picture's pivot, with the world's z as the picture's y and
// its height left out. With offsets 100 and 50, the point x 130, z 30 lands at (30, -20).
Vector3 MiniMapPanel::PlaceOnMap(float x, float z) const {
  return {x - mOffsetX, z - mOffsetZ, 0};
}

// Runs from OnStart and on each SwitchScene event while shown. The map id is compared before the
// scene is looked up, so the picture can change even when there is no scene yet; the rest then
// waits for a later call.
void MiniMapPanel::OnSwitchScene(const Value& obj) {
  PATCHABLE(this, obj);
  ShowByScale(*mGroupText, false);
  // Must come before InitSceneNpc, since the fixed markers take their scale and, for type "3",
  // their place from the values that InitMapData sets.
  if (curMapId != GameSceneManager::Instance->MiniMap) {
    curMapId = GameSceneManager::Instance->MiniMap;
    InitMapData();
  }
  Ref<GameScene> scene = SceneNow();
  if (!scene) return;
  if (std::string id = std::to_string(scene->QueryPropInt("ID")); id != curSceneId) {
    curSceneId = id;
    InitSceneNpc();
    OnRestPosSize();
  }
  // ClearSyncPosList raises no event, so the panel has to drop its own moving markers too. The
  // quest icons are refreshed after the clearing, which would otherwise take their positions away
  // again.
  OnCancelTypeSyncPosEvent({});
  MapDataProvider::ClearSyncPosList();
  MapDataProvider::OnUpdateMapTaskNpcIcon();
  SetSceneNameAddGroup();
  ShowCorner();
  damageList.clear();
  // During OnStart there is no grid yet, as BuildDamageGrid runs after the first switch.
  if (gridIns) gridIns->setData({}, false);
}

// Switches off the common parent of the mini-map, the swap button and the damage pane, so all of
// them vanish together. A trial group of 1 or more counts as being in a trial; without a role or a
// scene the corner stays visible.
void MiniMapPanel::ShowCorner() {
  using enum SceneMode;
  const GameScene* scene = SceneNow();
  const GameSceneObj* role = UnitObjectManager::RoleData();
  const bool inTrial = role && role->QueryPropInt("VelishaTrialGroupID") >= 1;
  const bool inLargeBattle =
      scene && IsOneOf(SceneMode(scene->QueryPropInt("SceneType")),
                       {SCENE_BASE_TYPE_SMALL_SMALL_FIGHT, SCENE_BASE_TYPE_SMALL_GUILD_TOWER});
  mMiniMapRT->SetActive(!inTrial && !inLargeBattle);
}

void MiniMapPanel::InitMapData() {
  PATCHABLE(this);
  mMapData = Own<MapPrperty>(MapData::GetMapDataById(curMapId));
  // A map without a row hides the picture and keeps the former offsets and sizes.
  Activate(*mMaskIma, mMapData != nullptr);
  if (!mMapData) return;
  mViewOffset = mMapData->MapViewSize;
  mOffsetX = mMapData->MapOffsetX;
  mOffsetZ = mMapData->MapOffsetY;
  // The view size sets the units inside the holder and cancels out on the screen. With view size 2
  // and OriScale 1.5 the picture is 2048 by 1152, the holder's scale 0.75, and the result 1536 by
  // 864.
  const Vector2 size = Vector2(maxX, maxY) * mViewOffset;
  RectTransform &holder = mBgIma->GetRectTransform(), &picture = mMapIma->GetRectTransform();
  holder.SetSizeDelta(size);
  holder.SetLocalScale({Vector2(mMapData->OriScale / mViewOffset), 1});
  picture.SetSizeDelta(size);
  // The pivot must be the point whose world position is given by the offsets, because PlaceOnMap
  // measures from there.
  picture.SetPivot({mMapData->AncherX, mMapData->AncherY});
  mNpcContentIma->SetLocalPosition(Vector3(0));
  Widgets::At<UGUIImageLoader>(&picture, "")->SetImagePath(ResourcesDefine::mSceneMapPath + curMapId);
}

void MiniMapPanel::InitSceneNpc() {
  PATCHABLE(this);
  // The list only refers to the copies, so they are destroyed one by one before it is emptied;
  // clearing alone would leave them on the picture.
  for (const Own<NpcItemMini>& marker : mNpcItems)
    if (marker && marker->gameObject) marker->gameObject->Destroy();
  mNpcItems.clear();
  const auto* info = GameData::GetSceneInfo(GameTools::IntParse(curSceneId));
  // A scene that belongs to a main one uses the main one's row, and curSceneId keeps that id. If
  // scene 12 has main scene 3, the next switch within 12 compares "12" with "3" and builds the
  // markers again.
  if (info && info->mMainID != 0) curSceneId = std::to_string(info->mMainID);
  mNpcDatas = Own<SceneIdComparision>(MapData::GetSceneNpcData(curSceneId));
  if (!mNpcDatas) return mMapNameTex->SetContent("");
  mMapNameTex->SetContent(TextData::GetCharacterText(mNpcDatas->SceneName));
  SetSceneNameAddGroup();
  // The loop runs over a copy of the list, so it stays valid should mNpcDatas be changed or
  // replaced on the way.
  for (const Own<SceneSimpleNpcData>& point : std::vector(mNpcDatas->NpcList)) AddFixedPoint(point);
}

void MiniMapPanel::AddFixedPoint(const Own<SceneSimpleNpcData>& point) {
  bool isPlate = point->Type == "5", named = point->ShowName == "1";
  SceneObject& copy = *CopyUnder(&*mNpcItem, *mNpcContentIma);
  Transform& place = copy.GetTransform();
  copy.SetActive(true);
  // The name is the marker's index. It matches the point's index in NpcList because InitSceneNpc
  // empties mNpcItems and adds the points in order; OnClickMapNpc relies on this.
  copy.SetName(std::to_string(mNpcItems.size()));
  // Type "3" gives a world position that has to be converted. The others are already measured from
  // the pivot, with PosZ as the vertical.
  place.SetLocalPosition(point->Type == "3" ? PlaceOnMap(point->TargetX, point->TargetZ)
                                            : Vector3(point->PosX, point->PosZ, 0));
  // Undoes the holder's division by the view size, so markers keep their size from map to map:
  // with view size 2 and OriScale 1.5, 0.75 times 2 is 1.5 again.
  place.SetLocalScale({mViewOffset, mViewOffset, 1});
  Activate(place.Child(0), !isPlate);
  Activate(place.Child(1), isPlate);

  NpcItemMini& marker = *mNpcItems.emplace_back(Make<NpcItemMini>());
  // The template has two children, an icon and a name plate. One is shown, and the label is that
  // child's own first child.
  Transform& shown = place.Child(isPlate ? 1 : 0);
  marker.data = point;
  marker.gameObject = &copy;
  marker.obj = &shown.GetSceneObject();
  marker.textLabel = Widgets::At<Text>(&shown.Child(0), "");
  isPlate ? ChangeTranRectX(shown, point->BgSize)
          : Widgets::At<UGUISpriteName>(&shown, "")->SetSpriteName(point->Sprite);
  Activate(*marker.textLabel, named);
  if (!named) return;
  marker.textLabel->SetContent(TextData::GetText(point->NpcName));
  marker.textLabel->SetFontSize(point->TextSize);
  marker.textLabel->SetColor(point->TextColor);
}

// Adds the role's group to the scene's name in a team competition. In other scenes, without a
// role, or with group -1, the present text stays. InitSceneNpc writes the plain name first, so
// this has to follow it.
void MiniMapPanel::SetSceneNameAddGroup() {
  PATCHABLE(this);
  const auto* info = GameData::GetSceneInfo(GameTools::IntParse(curSceneId));
  const GameSceneObj* role = UnitObjectManager::RoleData();
  if (!mNpcDatas || !info || SceneMode(info->SceneType) != SceneMode::TeamCompetition || !role) return;
  int group = role->QueryPropInt("GroupID");
  if (group == -1) return;
  mMapNameTex->SetContent(fmt::format("{}({}{})", TextData::GetCharacterText(mNpcDatas->SceneName),
                                      TextData::GetText("TeamCompetition20"), group));
}

void MiniMapPanel::OnClickMap(SceneObject* go) {
  PATCHABLE(this, go);
  if (!mNpcDatas || mNpcDatas->ShowMapBtn != 1) return;
  // Handed over before the large map is opened or shown, so that the bell event's data is there
  // when it appears.
  if (runCloseBellEvent && bellData) SetUIData(kLargeMap, ToValue(bellData));
  if (!GUIManager::Instance->HasView(kLargeMap)) return OpenPanel(kLargeMap);
  GUIManager::Instance->HideView(kLargeMap);
  GUIManager::Instance->ShowView(kLargeMap);
}

void MiniMapPanel::OnShowPanel(const Value& name) {
  PATCHABLE(this, name);
  if (name == Value(kLargeMap)) bShowMapPanel = true;
}

void MiniMapPanel::OnHidePanel(const Value& name) {
  PATCHABLE(this, name);
  if (name == Value(kLargeMap)) bShowMapPanel = false;
}

void MiniMapPanel::ShowChangeGroupPanel(const Value& obj) {
  PATCHABLE(this, obj);
  if (obj.GetKind() != Value::Kind::Text) return;
  std::vector<std::string_view> parts = Split(obj.AsText(), ',');
  // "2,5" shows the button with group 2, as there are five to choose from; "1,1" or a text without
  // exactly two parts hides it. A value that is not text leaves the button as it was.
  bool hasChoice = parts.size() == 2 && GameTools::IntParse(std::string(parts[1])) > 1;
  ShowByScale(*mGroupText, hasChoice);
  if (hasChoice) mGroupText->SetContent(TextWith("ChangeGroup01", {parts[0]}));
}

void MiniMapPanel::GroupBtnClickEvent(SceneObject* go) {
  PATCHABLE(this, go);
  constexpr uint16_t kChoiceOfGroup = 2148;
  OpenPanel(kChoiceOfGroup);
}

void MiniMapPanel::onGroupIdChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  SetSceneNameAddGroup();
}

void MiniMapPanel::onVelishaTrialGroupIDChanged(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  ShowCorner();
}

void MiniMapPanel::updateMyKey(const Value& held) {
  PATCHABLE(this, held);
  if (SceneNow() && held.GetKind() == Value::Kind::Bool) Activate(*mRoleIma_pic, held.AsBool());
}

void MiniMapPanel::ChangeTranRectX(Transform& trans, float width) {
  PATCHABLE(this, trans, width);
  SetWidth(trans.GetSceneObject(), width);
}

void MiniMapPanel::ChangeTranRectY(Transform& trans, float height) {
  PATCHABLE(this, trans, height);
  SetHeight(trans.GetSceneObject(), height);
}

void MiniMapPanel::OnClickMapNpc(SceneObject* marker) {
  PATCHABLE(this, marker);
  constexpr float kNearEnough = 1.5f, kSpeed = 5;
  if (!marker || !mNpcDatas || !mMapData) return;
  // The name holds the index that AddFixedPoint gave. An index outside the list makes at() below
  // throw.
  const int index = GameTools::IntParse(marker->Name());
  RaiseEvent("ClearPathInfo");
  const Own<SceneSimpleNpcData> point = mNpcDatas->NpcList.at(index);
  float halfHeight = mBgIma->GetRectTransform().SizeDelta().y / 2;
  Vector3 target{point->PosX + mOffsetX, point->PosY, point->PosZ - (halfHeight + mMapData->MapOffsetY)};
  RoleObject* role = UnitObjectManager::Role();
  // A role already within 1.5 of the target, height included, is not sent off.
  if (role && glm::distance(role->Position(), target) > kNearEnough)
    role->SetFindPathMove(target, kSpeed, true, true, true);
}

void MiniMapPanel::onClickActiveChange(Transform& trans, int index) {
  PATCHABLE(this, trans, index);
  // An index that no child has, such as -1, hides them all.
  for (int i = 0; i < trans.ChildCount(); ++i) Activate(trans.Child(i), i == index);
}

void MiniMapPanel::TeamCreateCall() {
  PATCHABLE(this);
  TeamDataProvider::sendSyncTeamHPMP();
}

void MiniMapPanel::TeamFirstSetDataCall() {
  PATCHABLE(this);
  TeamDataProvider::sendSyncTeamHPMP();
}

}  // namespace game
