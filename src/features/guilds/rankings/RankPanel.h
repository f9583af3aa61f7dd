#pragma once

#include "engine/core/Nullable.h"
#include "features/character/stage/ModelLoaderData.h"
#include "features/guilds/rankings/RecordToModel.h"
#include "features/guilds/rankings/tabs/RankBtnItemRender.h"
#include "resources/LoadRequest.h"
#include "ui/lists/smart/SmartGridInstance.h"
#include "ui/panels/IView.h"

namespace engine {
class ScrollRect;
}

namespace game {

class SmartControllerTypeTable : public Object {
 public:
#define RANK_TYPE(number, Cell) Own<SmartGridInstance> smartControllerClass##number;
#include "features/guilds/rankings/RankTypes.def"
};

class MyRankItemInfoTable : public Object {
 public:
#define RANK_TYPE(number, Cell) Own<SmartCustomGridItem> itemInfoClass##number;
#include "features/guilds/rankings/RankTypes.def"
};

// The rank lists: tabs, the chosen list with the player's own row, and the models of its first three. A list
// is asked for once in the panel's life. A tab names a *record*, the server's list, and a *rank type*, which
// chooses the grid, the templates and the cells.
class RankPanel : public IView {
 public:
  // Set by scripts before it starts: the record to begin with, and the panel that steps aside for it.
  Nullable<std::string> tabRecordName, panelName;

  // Its life (RankPanel.cpp).
  void OnStart(const ValueList& args) override;
  void OnShow() override;
  void OnPosShow() override;
  void OnPosHide() override;
  void OnHide() override;
  void OnDestroy() override;
  void onClickCloseBtn(SceneObject* go);

  // Taps on rows, and the members of a team.
  void OnRankRenderAllClickEvent(const Value& obj);
  void on_click_partnerData(const Value& obj);
  void OnTowerPlayers();
  void onLoaderRankTowerComplete(const Own<Object>& o, const Value& obj);
  void InitLoaderPerfComplete();
  void OnmTowerClose(SceneObject* go);

  Own<RankSeverItemData> equipDataInfo;  // these three tell scripts what the server was last asked about
  bool rankCheckEquip = false;
  Own<PartnerRenderRankSeverItemData> playerData;
  std::vector<Own<Tower_scene_best_scores>> towerTabel;
  Own<RankSeverItemData> TowerInfoData;
  Ref<SceneObject> mcoTowerPanel, mTowerItemObj, mTowerClose;
  Ref<SmartGridEx> mTowerSmartGrid;
  Own<SmartGridInstance> towerPlayerSmartController;

  // The tabs (RankPanelTabs.cpp).
  void InitBtnPrefer();
  void OnRankBtnItemMessageEvent(const Value& obj);
  bool SubBtnIsCheck(const std::vector<Own<SubBtnItemData>>& subTabs) const;
  void onClickmBtnShowSw(SceneObject* go);

  std::vector<Own<BtnItemData>> btnItemTable;
  std::vector<Own<RankBtnItemRender>> btnpref_pool;
  float BtnHight = 50, subBtnHight = 50;

  // What shows a list (RankPanelViews.cpp).
  void CheckIsSendMessage(const std::string& recordName);  // chooses it
  void InitModelTypeInfo();
  Own<RecordToModel> IsHaveOnModeType(const std::string& modeType);
  void onLoaderModeTypeComplete(const Own<Object>& o, const Value& obj);
  void InitPreferObj();
  void onLoaderTopInfoComplete(const Own<Object>& o, const Value& obj);
  void onLoaderItemInfoComplete(const Own<Object>& o, const Value& obj);
  void InitClassInfo();
  void InitPostion();
  void GetCurrentSmartToSetData(const Nullable<RankRows>& rows);
  void GetcurrentItemInfoClass(const Own<RankSeverItemData>& row);
  void SetModeTypeRenderData();

  int currentRankType = 1;
  int currentRankModeType = 1;  // 1: the layout with the models
  // By rank type: the plain layout's, which has only the guilds', and the other's.
  std::vector<Ref<SmartGridEx>> mItemGridTable, mItemGridTable2;
  std::vector<Ref<ScrollRect>> mItemInfoTableObj, mItemInfoTableObj2;
  std::vector<Own<TopInfoItem>> mTopInfoTable;   // headers
  std::vector<Own<TopInfoItem>> mItemInfoTable;  // own rows, which are also the templates of the grids' cells
  Own<SmartControllerTypeTable> smartControllerTypeTable = Make<SmartControllerTypeTable>(),
                                currentSmartController;
  Own<MyRankItemInfoTable> myRankItemInfoTable = Make<MyRankItemInfoTable>(), currentItemInfoClass;
  std::vector<Own<RecordToModel>> mModeTypePrefer;
  Own<RecordToModel> mModeTypeRender;
  RankRows mModeTypeRank3Tab;
  std::vector<Own<ModelLoaderData>> mModelList;

  // The lists (RankPanelLists.cpp).
  void onReciveRankList(VarList& args);  // one that isn't chosen any more is only stored
  bool FilterNoUseData(const RankSeverItemData& addItem) const;
  void CheckAllRanKDataTable(const Own<AllRankSeverItemData>& bigTypeData);
  void AysCheckIsSendMessage();
  void SetCurrentMyItemInfo();
  bool IsTeamRank(const std::string& RecordName) const;
  // The own row of a player who isn't in the list. Only the first three lists have one; scripts may patch the
  // others.
  Own<RankSeverItemData> GetType1ItemData();
  Own<RankSeverItemData> GetType2ItemData();
  Own<RankSeverItemData> GetType3ItemData();
  Own<RankSeverItemData> GetType4ItemData();
  Own<RankSeverItemData> GetType5ItemData_type(int type);
  Own<RankSeverItemData> GetType6ItemData();
  Own<RankSeverItemData> GetType7ItemData();
  Own<RankSeverItemData> GetType8ItemData_type(int type);
  Own<RankSeverItemData> GetType9ItemData();
  Own<RankSeverItemData> GetType10ItemData();
  Own<RankSeverItemData> GetType11ItemData();
  Own<RankSeverItemData> GetType12ItemData(int type);
  Own<RankSeverItemData> GetType13ItemData(int type);
  Own<RankSeverItemData> GetType14ItemData(int type);

  std::string mMyInfoRecordName;    // the chosen list
  Nullable<RankRows> rankItemData;  // its rows; nothing while they are awaited
  std::vector<Own<AllRankSeverItemData>> allRanKDataTable;
  std::vector<Own<AllMyRankSeverItemData>> allMyItemInfoTable;
  Nullable<std::string> myName;  // these as they were at the panel's start
  int mylevel = 0, myJob = 0, mySex = 0, myPower = 0;
  int64_t myHeadFrame = 0;
  int mysroce = 0;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static constexpr int kCellsOfGrid = 8;

  HIDDEN void FindLists();
  HIDDEN void SlideTabs(bool in);
  HIDDEN void OnTabsSlid();
  HIDDEN void PrepareTab(BtnItemData& tab);
  HIDDEN void ChooseTab(BtnItemData& tab, bool open);
  HIDDEN void MarkSubTab(const SubBtnItemData& chosen);
  HIDDEN float DrawTab(size_t index);  // returns its height
  HIDDEN float DrawTabs();             // likewise
  HIDDEN bool ShowsModels() const;
  HIDDEN Ref<SmartGridEx> CurrentGrid() const;
  HIDDEN TopInfoItem* AddElement(std::vector<Own<TopInfoItem>>& elements, const Own<Object>& asset,
                                 Transform& parent, const Vector2& place);
  HIDDEN void ShowFirstThree();
  HIDDEN Own<RankSeverItemData> UnrankedRow() const;
  HIDDEN Own<RankSeverItemData> OwnRowOutsideList();

#define TABS "content/LC/BtnContent"
#define PLAIN "content/RC/rankInfo/RankItemCC/roleRankContent"
#define WITH_MODELS "content/RC/rankInfo/RankItemCC/roleRankContent2"
  Ref<SceneObject> WIDGET(mBtnItem, TABS "/ScrollView/RankbtnItem");
  Ref<SceneObject> WIDGET(mBtnScrollView, TABS "/ScrollView");
  Ref<RectTransform> WIDGET(mBtnContentRect, TABS "/ScrollView/Viewport/Content");
  Ref<SceneObject> WIDGET(mBtnShowSw, TABS "/BtnShowSwtich");
  Ref<Transform> WIDGET(mBtnShowJianTou, TABS "/BtnShowSwtich/BtnShowSwtich (1)");
  Ref<UGUITweenPosition> WIDGET(mBtnPartnerTweenPosition, TABS);
  Ref<UI3DScene> WIDGET(mUiscene, "content/CC");
  Ref<Transform> WIDGET(mFrameContent, "content/CC/Frame");
  Ref<SceneObject> WIDGET(mClose_button, "content/LT/Common_BtnClose");
  Ref<Transform> WIDGET(mRankInfoObj, "content/RC/rankInfo");
  Ref<Transform> WIDGET(mRoleRankContent, PLAIN);
  Ref<Transform> WIDGET(mTopInfoContent, PLAIN "/topContent");
  Ref<Transform> WIDGET(mItemInfoContent1, PLAIN "/itemContent");
  Ref<Transform> WIDGET(mRoleRankContent2, WITH_MODELS);
  Ref<Transform> WIDGET(mModelTypeContent, WITH_MODELS "/modelTypeContent");
  Ref<Transform> WIDGET(mTopInfoContent2, WITH_MODELS "/topContent");
  Ref<Transform> WIDGET(mItemInfoContent2, WITH_MODELS "/itemContent");
#undef TABS
#undef PLAIN
#undef WITH_MODELS
  HIDDEN bool mTabsComeIn = true;  // the latest slide of their column
  HIDDEN LoadRequest mPodiumLoad, mHeaderLoad, mOwnRowLoad, mMembersLoad;
};

}  // namespace game
