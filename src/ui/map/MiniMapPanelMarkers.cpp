/*
 * Turns synced positions into minimap markers and runs the two special markers of a bell event. A
 * sync event becomes a MsgSyncPos and goes to PlaceMarker, which finds or builds the marker for
 * its guid, picks an icon by type and moves it to its place. These markers are kept in mMoveItems
 * by guid until a cancel event takes them out. A bell event keeps its arrow and ring in mcacheDic
 * instead: OnBellEventInfo builds them and sets the end time, and UpdateBellPeriod has to be
 * called again and again to move the arrow and to hide both in the end.
 */
#include "actions/animator/AnimatorComponent.h"
#include "app/tools/GameTools.h"
#include "config/RowIn.h"
#include "engine/core/Object.h"
#include "engine/core/math/Colors.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/events/bell/BellBornEventsRows.h"
#include "features/events/bell/LingdangDataProvider.h"
#include "net/values/ObjID.h"
#include "session/clock/TimeSyncManager.h"
#include "ui/hud/parts/LabelTexts.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/map/MapDataProvider.h"
#include "ui/map/MapRows.h"
#include "ui/map/MiniMapPanel.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/modes/SceneSwitchManager.h"

namespace game {

namespace {

// Positions in mcacheDic, so MakeBellMarkers has to fill it in this order. The last one is the
// count that UpdateArrow checks before it indexes.
enum BellMarker { kBellArrow, kBellRing, kBellMarkers };

Image& ImageOn(SceneObject& icon) {
  return *Ref(icon.Get<Image>());
}

// Their icons may change: another member leads, or the bell battle's camps are told after the places.
bool IsOfPlayer(const MsgSyncPos& pos) {
  return IsOneOf(pos.type, {MsgSyncPos::kTeamMember, MsgSyncPos::kMember, MsgSyncPos::kBellPlayer});
}

// Takes null too, since RemoveMarker leaves null entries in mMoveItems.
void DestroyMarker(const Own<NpcItemMini>& marker) {
  if (marker && marker->gameObject) marker->gameObject->Destroy();
}

// At its own size. Without a name the template's stays.
void ShowMapSprite(SceneObject& icon, const char* name) {
  if (name) Ref(icon.Get<UGUISpriteName>())->SetSpriteName(name);
  ImageOn(icon).SetNativeSize();
}

// Members depend on who leads and bell players on their camp, so both are settled outside the
// table. Null for a type that is not listed, which makes ShowMapSprite keep the template's sprite.
const char* MapSpriteOf(const MsgSyncPos& pos) {
  static const std::map<int, const char*> kByKind = {{MsgSyncPos::kDrink, "Map_00018"},
                                                     {MsgSyncPos::kTower, "zhuta"},
                                                     {MsgSyncPos::kLord, "daming_01"},
                                                     {MsgSyncPos::kFirstBase, "dttubiao_1"},
                                                     {MsgSyncPos::kSecondBase, "dttubiao_2"},
                                                     {MsgSyncPos::kEnemy, "difang"},
                                                     {MsgSyncPos::kMainQuestNpc, "Map_Mission02"},
                                                     {MsgSyncPos::kQuestNpc, "Map_Mission03"}};
  if (pos.type == MsgSyncPos::kTeamMember || pos.type == MsgSyncPos::kMember)
    return pos.guid == RoleMirror().QueryPropInt64("LeaderID") ? "Map_00017" : "Map_NPC";
  if (pos.type == MsgSyncPos::kBellPlayer)
    return LingdangDataProvider::isMyCamp(pos.guid) ? "Map_NPC" : "difang";
  return kByKind.contains(pos.type) ? kByKind.at(pos.type) : nullptr;
}

}  // namespace

void MiniMapPanel::GetSubMsgSync(VarList& args) {
  PATCHABLE(this, args);
  MapDataProvider::SetMemberPosition(args);
}

void MiniMapPanel::InitSyncPos() {
  PATCHABLE(this);
  // Walks a copy, so the loop holds even if the provider's map changes while markers are placed.
  for (const auto& [guid, pos] : tsl::ordered_map(MapDataProvider::GetSyncPosData()))
    if (pos) PlaceMarker(*pos);
}

void MiniMapPanel::OnSyncPosEvent(const Value& obj) {
  PATCHABLE(this, obj);
  if (Own<MsgSyncPos> pos = RowIn<MsgSyncPos>(obj)) PlaceMarker(*pos);
}

void MiniMapPanel::OnSyncDrinkPosEvent(const Value& obj) {
  PATCHABLE(this, obj);
  if (Own<MsgSyncPos> pos = RowIn<MsgSyncPos>(obj)) PlaceMarker(*pos);
}

// Serves new and known guids alike, so repeated syncs move one marker and add none. In team
// competition only nearby units pass.
void MiniMapPanel::PlaceMarker(const MsgSyncPos& pos) {
  if (SceneSwitchManager::GetSceneMode() == SceneMode::TeamCompetition && pos.type != MsgSyncPos::kNearbyUnit)
    return;
  Own<NpcItemMini> marker = GetMoveItemByIdent(pos);
  if (marker && marker->gameObject)
    marker->gameObject->GetTransform().SetLocalPosition(PlaceOnMap(pos.posx, pos.posz));
}

// The template's first child is the icon, and the icon's first child is the label. obj is that
// icon and gameObject the root: the position and the map's scale go to the root, the sprite, tint
// and size to the icon.
Own<NpcItemMini> MiniMapPanel::NewMarker(Transform& parent) {
  Own<NpcItemMini> marker = Make<NpcItemMini>();
  marker->gameObject = CopyUnder(&*mMoveItem, parent);
  marker->gameObject->SetActive(true);
  Transform& icon = marker->gameObject->GetTransform().Child(0);
  Activate(icon, true);
  marker->obj = &icon.GetSceneObject();
  marker->textLabel = Widgets::At<Text>(&icon.Child(0), "");
  return marker;
}

Own<NpcItemMini> MiniMapPanel::GetMoveItemByIdent(const MsgSyncPos& pos) {
  PATCHABLE(this, pos);
  // A guid that is new, or whose marker was removed, gives null here and gets a new marker below.
  if (Own<NpcItemMini> known = mMoveItems[pos.guid]) {
    if (IsOfPlayer(pos)) ChooseIcon(pos, *known);
    return known;
  }
  Own<NpcItemMini> marker = NewMarker(*mNpcContentIma);
  ChooseIcon(pos, *marker);
  marker->textLabel->SetContent(LabelTexts::Literal(pos.name));
  // With a mViewOffset of 1.5 and an OriScale of 0.8 the root is scaled by 1.2, and the icon and
  // label with it.
  if (mMapData)
    marker->gameObject->GetTransform().SetLocalScale({Vector2(mViewOffset * mMapData->OriScale), 1});
  marker->gameObject->SetName(pos.name);
  marker->guid = pos.guid;
  marker->name = pos.name;
  return mMoveItems[pos.guid] = marker;
}

// Runs once for a new marker, and again at later syncs only for the types in IsOfPlayer. The boss
// and escort branches add a child to the icon, so those types must stay out of IsOfPlayer, or each
// sync would stack one more copy.
void MiniMapPanel::ChooseIcon(const MsgSyncPos& pos, NpcItemMini& marker) {
  constexpr Color kBossRing{1, 0.1412f, 0.1412f, 1}, kEscortRing{0.251f, 0.4588f, 0.9882f, 1};
  constexpr float kTowerScale = 0.88f;
  if (pos.type == MsgSyncPos::kBoss) return SetMoveItemInfonation(pos, marker, kBossRing, "BOSS");
  if (pos.type == MsgSyncPos::kEscort)
    return SetMoveItemInfonation(pos, marker, kEscortRing, convoyLordImageName);
  if (pos.type == MsgSyncPos::kNearbyUnit) return ShowNearbyUnit(pos, marker);
  if (pos.type == MsgSyncPos::kTower) marker.gameObject->GetTransform().SetLocalScale(Vector3(kTowerScale));
  ShowMapSprite(*marker.obj, MapSpriteOf(pos));
}

void MiniMapPanel::ShowNearbyUnit(const MsgSyncPos& pos, NpcItemMini& marker) {
  using enum SyncObjectType;
  static constexpr const char* kSprites[] = {"Map_Group", "Map_Group2", "Map_boss",
                                             "Map_00017", "dttubiao_3", "key"};  // from FriendPlayer on
  const Vector2 kKeySize{18, 20};
  const auto type = SyncObjectType(pos.objectType);
  // Other kinds keep the template's sprite. The lower bound also keeps the index below from going
  // negative.
  if (type < FriendPlayer || type > Key) return;
  ShowMapSprite(*marker.obj, kSprites[pos.objectType - int(FriendPlayer)]);
  // Has to follow ShowMapSprite, whose native size would otherwise replace it.
  if (type == Key) RectOf(*marker.obj).SetSizeDelta(kKeySize);
  if (type > EnemyPlayer) return;
  // The root's second child is hidden for the first guid in Datas and shown for later ones. With
  // guids 7, 9 and 4 listed, 7 has it hidden, 9 and 4 have it shown, and a player who is not
  // listed keeps the template's state.
  for (size_t rank = 0; rank < Datas.size(); ++rank)
    if (Datas[rank]->guid == pos.guid) Activate(marker.gameObject->GetTransform().Child(1), rank > 0);
}

void MiniMapPanel::SetMoveItemInfonation(const MsgSyncPos& pos, NpcItemMini& item, const Color& color,
                                         const std::string& icon) {
  PATCHABLE(this, pos, item, color, icon);
  SceneObject& ring = *item.obj;
  // Copied before the icon is turned into a ring, and put under it so that the picture in the
  // middle moves and hides with the ring.
  SceneObject& middle = *CopyUnder(&ring, ring.GetTransform());
  Ref(ring.Get<UGUISpriteName>())->SetSpriteName("guangquan");
  ImageOn(ring).SetColor(color);
  ring.GetTransform().SetLocalScale(Vector3(1));
  SizeRing(item, pos.scope);
  ShowMapSprite(middle, icon.c_str());
  ImageOn(middle).SetColor(kWhite);
}

void MiniMapPanel::SizeRing(NpcItemMini& ring, float radius) {
  if (mMapData) RectOf(*ring.obj).SetSizeDelta(Vector2(2 * radius / mMapData->MapViewSize));
}

void MiniMapPanel::RemoveMarker(int64_t guid) {
  // The check keeps an unknown guid from adding an entry. A known key stays with a null marker,
  // and the next sync for it builds a new one.
  if (mMoveItems.contains(guid)) DestroyMarker(std::exchange(mMoveItems[guid], nullptr));
}

void MiniMapPanel::OnCancelSyncPosEvent(const Value& guid) {
  PATCHABLE(this, guid);
  if (guid.GetKind() == Value::Kind::Int) RemoveMarker(guid.AsInt());
}

// With a SyncPosData only the listed guids go; without one all markers go, those of the bell event
// too. The flags are reset along with them, because the arrow's effect goes with its marker and
// must be loaded again for the next event.
void MiniMapPanel::OnCancelTypeSyncPosEvent(const Value& obj) {
  PATCHABLE(this, obj);
  if (Own<SyncPosData> cancelled = RowIn<SyncPosData>(obj)) {
    for (int64_t guid : cancelled->data) RemoveMarker(guid);
    return;
  }
  for (const auto& [guid, marker] : std::exchange(mMoveItems, {})) DestroyMarker(marker);
  for (const Own<NpcItemMini>& marker : std::exchange(mcacheDic, {})) DestroyMarker(marker);
  runCloseBellEvent = mloadBellArrowEff = false;
  bellData = nullptr;
}

void MiniMapPanel::OnRestPosSize() {
  PATCHABLE(this);
  for (const auto& [guid, marker] : mMoveItems)
    if (marker && marker->gameObject)
      marker->gameObject->GetTransform().SetLocalScale({mViewOffset, mViewOffset, 1});
}

void MiniMapPanel::OnHuiTuToDatas(const Value& obj) {
  PATCHABLE(this, obj);
  TakeRanks(obj);
}

// The order of the list is the rank that ShowNearbyUnit reads. The old ranks are dropped first, so
// a value that can't be converted leaves none.
void MiniMapPanel::TakeRanks(const Value& list) {
  Datas.Drop();
  if (list.GetKind() != Value::Kind::List && list.GetKind() != Value::Kind::Object) return;
  try {
    Datas = list.As<std::vector<Own<MsgSyncPos>>>();
  } catch (const Error&) {
    // It is a list of something else, or no list.
  }
}

void MiniMapPanel::UpdateDatasTable(const Value& obj) {
  PATCHABLE(this, obj);
  TakeRanks(obj);
}

void MiniMapPanel::OnBellEventInfo(const Value& obj) {
  PATCHABLE(this, obj);
  bellData = RowIn<BellBornEventItem>(obj);
  if (!bellData) return;
  int seconds = bellData->duration;
  // The markers must exist before the effect is asked for: CreateObj hangs it under the arrow and
  // gives up if there is none.
  if (mcacheDic.empty()) MakeBellMarkers();
  if (!std::exchange(mloadBellArrowEff, true))
    LoadUITemplate("Prefab/EffectUI/UI_XDT_arrow", {this, &MiniMapPanel::CreateObj}, false);
  UpdateArrow();
  runCloseBellEvent = true;
  // At server second 1000 a duration of 60 ends the event at 1060.
  bellEventEndTime = TimeSyncManager::Instance->ServerNowSecond() + seconds;
}

void MiniMapPanel::MakeBellMarkers() {
  constexpr float kRingScale = 0.82f;
  // The arrow lies under the mask, in whose local space UpdateArrow measures and clamps. The ring
  // lies among the other markers, so PlaceOnMap fits it too.
  mcacheDic = {NewMarker(mMaskIma->GetTransform()), NewMarker(*mNpcContentIma)};
  SceneObject &arrow = *mcacheDic[kBellArrow]->obj, &ring = *mcacheDic[kBellRing]->obj;
  ShowMapSprite(arrow, "Main_BtnChatShift");
  ImageOn(arrow).SetEnabled(false);  // the effect is what is seen of it
  ShowMapSprite(ring, "guangquan");
  ring.GetTransform().SetLocalScale({kRingScale, kRingScale, 1});
  ImageOn(ring).SetColor({1, 0, 0, ImageOn(arrow).GetColor().a});
  // This scales the root, on top of the icon's own 0.82: a mViewOffset of 1.5 gives 1.23 in all.
  ring.GetTransform().Parent()->SetLocalScale({mViewOffset, mViewOffset, 1});
}

void MiniMapPanel::CreateObj(const Own<Object>& o, const Value& parent) {
  PATCHABLE(this, o, parent);
  auto* effect = dynamic_cast<SceneObject*>(o.Get());
  Ref<SceneObject> arrow = mcacheDic.empty() ? nullptr : mcacheDic[kBellArrow]->gameObject;
  // The markers may have been cleared while the effect was loading.
  if (!effect || !arrow) return;
  GameTools::SetRendererOrderByParent(AssignNewItem(*effect, &arrow->GetTransform()),
                                      SortOrder() + kEffectAbovePanel);
}

SceneObject* MiniMapPanel::AssignNewItem(SceneObject& original, Transform* parent) {
  PATCHABLE(this, original, parent);
  SceneObject& copy = SceneObject::Copy(original, parent);
  AttachTo(copy, parent);
  return &copy;
}

void MiniMapPanel::UpdateArrow() {
  PATCHABLE(this);
  const Vector2 kRingSeenWithin{120, 110}, kArrowFrom{-75, -63}, kArrowTo{80, 63};
  if (!bellData || !mMapData || mcacheDic.size() < kBellMarkers) return;
  Ref<SceneObject> arrow = mcacheDic[kBellArrow]->gameObject, ring = mcacheDic[kBellRing]->gameObject;
  if (!arrow || !ring) return;
  // Needed for a later event, as the end of the one before hides the ring.
  ring->SetActive(true);
  SizeRing(*mcacheDic[kBellRing], bellData->Range);
  ring->GetTransform().SetLocalPosition(PlaceOnMap(bellData->pos.x, bellData->pos.z));

  // Reads the ring's world position, so the ring must be in its new place by now. A ring at (150,
  // 20) shows the arrow, one at (100, 50) does not.
  const Vector3 inWindow = mMaskIma->GetTransform().PointToLocal(ring->GetTransform().Position());
  arrow->SetActive(std::abs(inWindow.x) > kRingSeenWithin.x || std::abs(inWindow.y) > kRingSeenWithin.y);
  if (!arrow->IsSelfActive()) return;
  Transform& place = arrow->GetTransform();
  TurnUpTo(place, mRoleIma->GetTransform().LocalPosition() - place.LocalPosition());
  // Holds the arrow near the window's edge on the ring's side: (150, 20) becomes (80, 20).
  place.SetLocalPosition({glm::clamp(Vector2(inWindow), kArrowFrom, kArrowTo), inWindow.z});
}

// Tests the end time at each call, but moves the arrow only once in 15 frames. At the end the
// markers are hidden and kept, so that the next event can use them again.
void MiniMapPanel::UpdateBellPeriod() {
  constexpr int kArrowFrames = 15;
  if (!runCloseBellEvent) return;
  if (TimeSyncManager::Instance->ServerNowSecond() >= bellEventEndTime) {
    for (const Own<NpcItemMini>& marker : std::vector(mcacheDic)) Activate(marker->gameObject, false);
    runCloseBellEvent = false;
  } else if (EveryFrames(kArrowFrames)) {
    UpdateArrow();
  }
}

}  // namespace game
