/*
 * Runs the rank panel from start to destruction and answers taps on its rows. OnStart notes the
 * player's values and builds the tabs, which already chooses a list; OnShow subscribes to clicks,
 * events and the server's lists, and OnHide drops all of that again. A tap on a team opens a view
 * of its members, which is loaded at the first tap and refilled afterwards. A tap on a piece of
 * equipment or a partner stores the row for scripts and asks the server for details.
 */
#include "features/guilds/rankings/RankPanel.h"

#include "config/RowIn.h"
#include "engine/ui/RectTransform.h"
#include "features/character/stage/UI3DScene.h"
#include "features/guilds/rankings/RankDataProvider.h"
#include "features/guilds/rankings/RankGoodsCells.h"
#include "features/guilds/rankings/RankLayouts.h"
#include "features/items/ItemData.h"
#include "resources/ResourcesDefine.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/lists/smart/SmartGridEx.h"
#include "ui/lists/smart/SmartGridUtil.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"

namespace game {

void RankPanel::OnStart(const ValueList& args) {
  PATCHABLE(this, args);
  constexpr Vector3 kCameraPlace{0.62f, 1, -6.13f};
  IView::OnStart(args);
  FindLists();
  // These values go into the row that UnrankedRow builds, and myName finds the player in a list,
  // so they are read before InitBtnPrefer chooses the first one.
  myName = RolePropQueryMgr::Name();
  mylevel = RolePropQueryMgr::Level();
  myJob = RolePropQueryMgr::Job();
  myPower = RolePropQueryMgr::FightingCapacity();
  mySex = RolePropQueryMgr::Sex();
  myHeadFrame = RolePropQueryMgr::HeadFrame();
  mysroce = RolePropQueryMgr::SingleLadderScore();
  // An id of 0 means that the player has no guild, and nothing is asked.
  if (const int64_t guild = RolePropQueryMgr::GuildGuid()) RankDataProvider::SendMsgGetGuildInfo(guild);
  RankDataProvider::GetTowerList(towerTabel);
  if (GetUIData(UIPanelIDDefine::RankPanel)) GUIManager::Instance->HideViewPosition(panelName);

  // Before the tabs, whose first choice places the models in it.
  mUiscene->Initialize("9", nullptr);
  mUiscene->MoveCameraPos(kCameraPlace);
  InitBtnPrefer();
  SlideTabs(true);
  // Starts the arrow flipped, to go with tabs that slide in; onClickmBtnShowSw turns it between -1
  // and 1 at each tap.
  mBtnShowJianTou->SetLocalScale({1, -1, 1});
}

void RankPanel::OnShow() {
  PATCHABLE(this);
  IView::OnShow();
  mUiscene->ShowModels();
  mSubscriptions.Click(*mClose_button, {this, &RankPanel::onClickCloseBtn});
  mSubscriptions.Click(*mBtnShowSw, {this, &RankPanel::onClickmBtnShowSw});
  // The button belongs to the members' view, which doesn't exist until a team has been tapped. On
  // a later showing it has to be subscribed again, because OnHide cleared it with the rest.
  if (mTowerClose) mSubscriptions.Click(*mTowerClose, {this, &RankPanel::OnmTowerClose});
  mSubscriptions.Event("ClickRank_PartnerIcon", {this, &RankPanel::on_click_partnerData});
  mSubscriptions.Event("RankBtnItemMessageEvent", {this, &RankPanel::OnRankBtnItemMessageEvent});
  mSubscriptions.Event("RankRenderAllClickEvent", {this, &RankPanel::OnRankRenderAllClickEvent});
  mSubscriptions.Message(RankDataProvider::SERVER_CUSTOMMSG_WORLD_RANK, {this, &RankPanel::onReciveRankList});
  GUIManager& panels = *GUIManager::Instance;
  if (panels.HasView(UIPanelIDDefine::ActivityAnnouncementPanel))
    panels.HideViewPosition(UIPanelIDDefine::ActivityAnnouncementPanel);
}

void RankPanel::OnPosShow() {
  PATCHABLE(this);
  IView::OnPosShow();
  mUiscene->ShowModels();
}

// Stepping aside hides the models but keeps the subscriptions, so a list that arrives meanwhile is
// still taken in.
void RankPanel::OnPosHide() {
  PATCHABLE(this);
  IView::OnPosHide();
  mUiscene->HideModels();
}

void RankPanel::OnHide() {
  PATCHABLE(this);
  IView::OnHide();
  mUiscene->HideModels();
  mSubscriptions.Clear();
  ClearUIData(ViewName);
  GUIManager& panels = *GUIManager::Instance;
  if (panels.HasView(UIPanelIDDefine::ActivityAnnouncementPanel))
    panels.ShowViewPosition(UIPanelIDDefine::ActivityAnnouncementPanel, true);
}

void RankPanel::OnDestroy() {
  PATCHABLE(this);
  IView::OnDestroy();
  // The manager may already be gone when everything is torn down, and the rest of the method needs
  // it.
  if (!GUIManager::Instance) return;
  GUIManager& panels = *GUIManager::Instance;
  // The name is taken out before it is used, so the opener is brought back once. If its view still
  // exists it moves back into place; otherwise it is opened anew.
  if (const std::string opener = std::exchange(panelName, {}); !opener.empty())
    panels.HasView(opener) ? panels.ShowViewPosition(opener, true) : OpenPanel(opener);
  ClearUIData(UIPanelIDDefine::RankPanel);
}

void RankPanel::onClickCloseBtn(SceneObject* go) {
  PATCHABLE(this, go);
  GUIManager::Instance->DestroyView(UIPanelIDDefine::RankPanel);
}

void RankPanel::OnRankRenderAllClickEvent(const Value& obj) {
  PATCHABLE(this, obj);
  const Own<RenderRankSeverItemData> click = RowIn<RenderRankSeverItemData>(obj);
  if (!click) return;
  if (click->renderType == RenderRankSeverItemData::kTeam) {
    // Set before OnTowerPlayers, because InitLoaderPerfComplete reads the team from here, possibly
    // not until a load has ended.
    TowerInfoData = click->data;
    OnTowerPlayers();
  } else if (click->renderType == RenderRankSeverItemData::kEquipment) {
    equipDataInfo = click->data;
    const EquipDataItem* piece = ItemData::GetEquip(equipDataInfo->equipId);
    // Without an entry in ItemData the type of the piece is unknown, so no request is sent.
    if (!piece) return;
    equipDataInfo->EquipType = uint8_t(piece->EquipType);
    rankCheckEquip = true;
    RankDataProvider::sendMessage_GetEquipDataList(equipDataInfo->RGuid, equipDataInfo->EquipType);
  }
}

void RankPanel::on_click_partnerData(const Value& obj) {
  PATCHABLE(this, obj);
  // A value that holds no such row leaves playerData empty, and the server isn't asked.
  playerData = RowIn<PartnerRenderRankSeverItemData>(obj);
  if (playerData) RankDataProvider::sendMessage_GetPartnerData(playerData->uid);
}

void RankPanel::OnTowerPlayers() {
  PATCHABLE(this);
  // The view is kept after its first load, so from then on it is just shown with the new team.
  // While it loads, another tap replaces TowerInfoData, and the team tapped last is the one that
  // appears.
  if (mcoTowerPanel) return InitLoaderPerfComplete();
  LoadUITemplate(ResourcesDefine::mUIItemPath + "RankTowerRender",
                 mMembersLoad.Newest(this, &RankPanel::onLoaderRankTowerComplete), false);
}

void RankPanel::onLoaderRankTowerComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  SceneObject* view = CopyUnder(o.Get(), *mRankInfoObj);
  // mcoTowerPanel stays empty when there is no copy, so the next tap tries the load again.
  if (!view) return;
  mcoTowerPanel = view;
  RectOf(*view).SetAnchoredPosition({0, 0});
  mTowerItemObj = Widgets::At<SceneObject>(&view->GetTransform(), "kuang/itemObj");
  mTowerSmartGrid = Widgets::At<SmartGridEx>(&view->GetTransform(), "kuang/scrollrec/GViewport/1");
  mTowerClose = Widgets::At<SceneObject>(&view->GetTransform(), "bg");
  // OnShow ran before this button existed and had to pass over it.
  mSubscriptions.Click(*mTowerClose, {this, &RankPanel::OnmTowerClose});
  InitLoaderPerfComplete();
}

void RankPanel::InitLoaderPerfComplete() {
  PATCHABLE(this);
  mcoTowerPanel->SetActive(true);
  // The controller is made once and lives on with the view; each further team changes its data
  // alone.
  if (!towerPlayerSmartController)
    towerPlayerSmartController = SmartGridUtil::create<RankTowerPlayerGridItemRenderer>(
        *mTowerSmartGrid, kCellsOfGrid, ToValue(mTowerItemObj));
  towerPlayerSmartController->setData(MembersOfRankedTeam(*TowerInfoData), true);
}

void RankPanel::OnmTowerClose(SceneObject* go) {
  PATCHABLE(this, go);
  // Hidden and not destroyed, which is what lets OnTowerPlayers show it again without loading.
  Activate(mcoTowerPanel, false);
}

}  // namespace game
