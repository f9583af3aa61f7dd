#pragma once

#include <tsl/ordered_map.h>

#include "engine/core/Nullable.h"
#include "ui/lists/smart/SmartGridUtil.h"
#include "ui/map/damage/AggroDataProvider.h"
#include "ui/panels/IView.h"

namespace engine {
class Image;
class Text;
class Toggle;
}  // namespace engine

namespace game {

class BellBornEventItem;
class MapPrperty;
class MsgSyncPos;
class SceneIdComparision;
class SceneSimpleNpcData;
class SmartGridEx;
class SmartGridInstance;

// A marker on the mini-map.
class NpcItemMini : public Object {
 public:
  Own<SceneSimpleNpcData> data;  // of a fixed point
  Ref<SceneObject> gameObject;
  Ref<SceneObject> obj;  // its child that is shown
  Ref<Text> textLabel;
  int64_t guid = 0;
  Nullable<std::string> name;
};

// A window onto the scene's picture around the role, and in dungeons the
// players' damage. In the layer of the markers a unit is a metre. Each theme
// below has a source file.
class MiniMapPanel : public IView {
 public:
  // ---- Its life, the picture and the fixed points (MiniMapPanel.cpp)
  void OnPreView() override;
  void OnStart(const ValueList& args) override;
  void OnShow() override;
  void OnHide() override;
  void OnUpdate() override;
  void OnDestroy() override;
  void OnSwitchScene(const Value& obj);
  void InitMapData();
  void InitSceneNpc();
  void SetSceneNameAddGroup();
  void ShowMapInfo();  // follows the role
  void OnClickMap(SceneObject* go);
  void OnShowPanel(const Value& name);
  void OnHidePanel(const Value& name);
  void ShowChangeGroupPanel(const Value& obj);  // "GROUP,GROUPS"
  void GroupBtnClickEvent(SceneObject* go);
  void onGroupIdChange(GameSceneObj* sceneObj);
  void onVelishaTrialGroupIDChanged(GameSceneObj* sceneObj);
  void updateMyKey(const Value& held);
  void ChangeTranRectX(Transform& trans, float width);
  void ChangeTranRectY(Transform& trans, float height);
  // For scripts.
  void OnClickMapNpc(SceneObject* marker);
  void onClickActiveChange(Transform& trans,
                           int index);  // shows only that child
  void TeamCreateCall();
  void TeamFirstSetDataCall();

  // ---- What moves, and the ring and arrow of a bell event (MiniMapPanelMarkers.cpp)
  void GetSubMsgSync(VarList& args);
  void InitSyncPos();
  void OnSyncPosEvent(const Value& obj);
  void OnSyncDrinkPosEvent(const Value& obj);
  void OnCancelSyncPosEvent(const Value& guid);
  void OnCancelTypeSyncPosEvent(const Value& obj);  // those of a SyncPosData; without one, all
  void OnRestPosSize();
  Own<NpcItemMini> GetMoveItemByIdent(const MsgSyncPos& pos);  // makes one that is missing
  void SetMoveItemInfonation(const MsgSyncPos& pos, NpcItemMini& item, const Color& color,
                             const std::string& icon);  // a ring around the icon
  void OnHuiTuToDatas(const Value& obj);
  void UpdateDatasTable(const Value& obj);
  void OnBellEventInfo(const Value& obj);
  void UpdateArrow();
  void CreateObj(const Own<Object>& o, const Value& parent);
  SceneObject* AssignNewItem(SceneObject& original, Transform* parent);

  // ---- Damage and aggro (MiniMapPanelDamage.cpp)
  void onSceneDamageMsg(VarList& args);
  void onUpdateLogicState(VarList& args);
  void updatePlayerDamage(const std::string& name, int damage);
  void ListSort(std::vector<Own<DamageItem>>& sortList);  // the highest damage first
  void sortByType(int type);                              // by their totals: 1 rising, 2 falling
  void OnDynamicSwapBtn(const Value& obj);
  void SetTabType();
  void OnClickSwap(SceneObject* go);
  void OnDamage(SceneObject* go);
  void OnAggro(SceneObject* go);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void AddFixedPoint(const Own<SceneSimpleNpcData>& point);
  HIDDEN void ShowCoordinates();
  HIDDEN void ShowCorner();  // unless a trial or a large battle does without it
  HIDDEN Vector3 PlaceOnMap(float x, float z) const;
  HIDDEN void PlaceMarker(const MsgSyncPos& pos);
  HIDDEN void TakeRanks(const Value& list);
  HIDDEN Own<NpcItemMini> NewMarker(Transform& parent);
  HIDDEN void RemoveMarker(int64_t guid);
  HIDDEN void ChooseIcon(const MsgSyncPos& pos, NpcItemMini& marker);
  HIDDEN void ShowNearbyUnit(const MsgSyncPos& pos, NpcItemMini& marker);
  HIDDEN void SizeRing(NpcItemMini& ring, float radius);
  HIDDEN void MakeBellMarkers();
  HIDDEN void UpdateBellPeriod();
  HIDDEN void BuildDamageGrid();
  HIDDEN void ReadDamageList(const VarList& args);
  HIDDEN void ShowDamageColumn(bool damage);  // or else the aggro

  HIDDEN Subscriptions mWhileShown;

  Ref<SceneObject> WIDGET(mMiniMapRT, "content/RT");
  Ref<SceneObject> WIDGET(mObjMiniMap, "content/RT/MiniMap");
  Ref<Text> WIDGET(m_TextPos, "content/RT/MiniMap/RolePosLab");
  Ref<Text> WIDGET(mMapNameTex, "content/RT/MiniMap/MapName");
  Ref<Text> WIDGET(mGroupText, "content/RT/MiniMap/GroupText");
  Ref<Image> WIDGET(mMaskIma, "content/RT/MiniMap/Mask");
  Ref<Image> WIDGET(mBgIma, "content/RT/MiniMap/Mask/Bg");
  Ref<Image> WIDGET(mMapIma, "content/RT/MiniMap/Mask/Bg/Map");
  Ref<RectTransform> WIDGET(mNpcContentIma, "content/RT/MiniMap/Mask/Bg/Map/NpcContent");
  Ref<Image> WIDGET(mRoleIma, "content/RT/MiniMap/Mask/Role");
  Ref<Image> WIDGET(mRoleIma_pic, "content/RT/MiniMap/Mask/Role/_pic");
  std::string curMapId = "0", curSceneId = "-999";
  Own<MapPrperty> mMapData;
  Own<SceneIdComparision> mNpcDatas;
  float mViewOffset = 0, mOffsetX = 0, mOffsetZ = 0;
  int maxX = 1024, maxY = 576;  // the picture's size before its factor
  Nullable<std::vector<Own<NpcItemMini>>> mNpcItems;
  Ref<SceneObject> mNpcItem, mMoveItem;  // the templates of the markers
  float mTime = 0;                       // towards the next move of the picture
  int m_RolePosX = 9999, m_RolePosZ = 9999;
  bool bShowMapPanel = false;
  std::string JoinGroupRecord = "team_rec";

  tsl::ordered_map<int64_t, Own<NpcItemMini>> mMoveItems;  // a removed one keeps its key
  std::string convoyLordImageName = "daming";
  Nullable<std::vector<Own<MsgSyncPos>>> Datas;  // the ranks of a team competition
  std::vector<Own<NpcItemMini>> mcacheDic;       // the bell event's arrow and ring
  Own<BellBornEventItem> bellData;
  bool runCloseBellEvent = false;
  int64_t bellEventEndTime = 0;
  bool mloadBellArrowEff = false;

  Ref<Image> WIDGET(mBtnSwap, "content/RT/Btns/BtnSwap");
  Ref<SceneObject> WIDGET(mObjDamageAggro, "content/RT/DamageAggro");
  Ref<Image> WIDGET(mFrm_BgIma, "content/RT/DamageAggro/Frm_Bg");
  Ref<Toggle> WIDGET(mToggle_damage, "content/RT/DamageAggro/Frm_Bg/Tab/Damage");
  Ref<Text> WIDGET(mTxtToggleDamage, "content/RT/DamageAggro/Frm_Bg/Tab/Damage/Text");
  Ref<Toggle> WIDGET(mToggle_aggro, "content/RT/DamageAggro/Frm_Bg/Tab/Aggro");
  Ref<Text> WIDGET(mTxtToggleAggro, "content/RT/DamageAggro/Frm_Bg/Tab/Aggro/Text");
  Ref<SmartGridEx> WIDGET(mGrid, "content/RT/DamageAggro/Frm_Bg/ScrollView/Viewport/Content");
  SmartGridUtil sgridutil;
  Own<SmartGridInstance> gridIns;
  std::vector<Own<DamageItem>> damageList;
  int TabVisType = 0;           // the scene's: 0 damage, 1 no list, any other aggro
  bool CurrTabVisType = false;  // the damage is shown
};

}  // namespace game
