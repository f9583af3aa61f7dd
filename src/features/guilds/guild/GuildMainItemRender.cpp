/*
 * Fills one activity cell of the guild's main page and acts on its button. onsetdata takes the row
 * and OnSetShow draws it, with the button's state coming from the row's Count or from the daily
 * activity it names. A click goes through GoToActivity, which picks the action by the row's
 * Script. The party is the long way round: the role prepares a transfer, a countdown is shown, and
 * SwitchScene then sends the request. That countdown outlives the panel, so it calls back to a
 * cell on an object of its own.
 */
#include "features/guilds/guild/GuildMainItemRender.h"

#include "app/defines/ClientConstDefine.h"
#include "app/tools/DelimitedText.h"
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "config/texts/TextData.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/dungeons/daily/NinjaDelegaDataProvider.h"
#include "features/guilds/guild/GuildData.h"
#include "features/guilds/guild/GuildDataProvider.h"
#include "net/messages/CustomHeader.h"
#include "session/commands/GameCommand.h"
#include "session/mirror/GameScene.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/map/MapData.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

void ShowPartyCountdown() {
  constexpr int kPartyScene = 101;
  // Without a row for the scene the text goes without its name; the trip still takes place.
  const auto* scene = MapData::GetSceneNpcData(std::to_string(kPartyScene));
  const std::string text =
      TextData::GetText("CS_Tips_002") + (scene ? TextData::GetCharacterText(scene->SceneName) : "");
  // The trip outlasts the panel and its cells. This one ends with the scene.
  SceneObject& holder = SceneObject::Create("PartyTrip");
  // Switched off before the cell is added: this one shows nothing and is there just to receive the
  // two callbacks.
  holder.SetActive(false);
  auto* trip = &holder.GetOrAdd<GuildMainItemRender>();
  // Both callbacks are bound to the separate cell, SwitchScene for the arrival and
  // OnCancelMapEvent for a cancelled trip. Bound to the clicked cell, they would point into the
  // panel destroyed below.
  RaiseEvent("CommonProgress_Show",
             ToValue(Make<ClientConstDefine::TransferDataInfo>(
                 IntDelegate(trip, &GuildMainItemRender::SwitchScene),
                 VoidDelegate(trip, &GuildMainItemRender::OnCancelMapEvent), kPartyScene, text,
                 GameTools::IntParse(GameData::GetGameData("SwitchSceneTime")))));
  GUIManager::Instance->DestroyView(UIPanelIDDefine::GuildMainPanel);
}

void LeaveForParty() {
  constexpr int kGuildSceneType = 18;
  const GameScene* scene = SceneNow();
  if (!scene) return;
  // A role already in a scene of this type gets a tip and no trip.
  if (scene->QueryPropInt("SceneType") == kGuildSceneType)
    return ShowTip(TextData::GetText("UI_Guild_Tips_072"));
  // The countdown is handed over as a callback, so the panel stays open until the role calls it.
  // Without a role nothing happens.
  if (RoleObject* role = UnitObjectManager::Role()) role->SetRoleTransfer(ShowPartyCountdown);
}

}  // namespace

void GuildMainItemRender::InitComponents() {
  PATCHABLE(this);
  CSCellRenderer::InitComponents();
}

void GuildMainItemRender::init() {
  PATCHABLE(this);
  // Binds the widgets by their paths and must come first, since the next line uses mClickBtn.
  mWidgets.Find(GetTransform());
  SetClick(*mClickBtn, OnClickItemBtn(&GetSceneObject()));
}

void GuildMainItemRender::onsetdata(GuildMainData* guildItemData) {
  PATCHABLE(this, guildItemData);
  // Holds the row from the start, so that it stays alive while a panel is opened below.
  const Own<GuildMainData> row(guildItemData);
  // A request left by another part of the interface to open the practice panel. It is cleared
  // before the panel opens, so that the cells filled next don't open it again. This stands ahead
  // of the check for a row, so an empty cell honours it too.
  if (IView::GetUIData("OpenGuildPractice")) {
    IView::ClearUIData("OpenGuildPractice");
    OpenPanel(UIPanelIDDefine::GuildPracticePanel);
  }
  if (!row) return Activate(*this, false);
  mData = row;
  OnSetShow();
}

void GuildMainItemRender::OnSetShow() {
  PATCHABLE(this);
  if (mData->Type == 1) return Activate(*this, false);  // an entry of the left row
  Activate(*mCount, false);
  GetSceneObject().SetName(mData->Name);
  mName->SetContent(TextData::GetTextByLua(mData->Name));
  mIcon->SetImagePath(mData->IconPath);
  mTime->SetContent(TextData::GetTextByLua(mData->Time));
  // A negative ActID means that no daily activity is tied to the entry, and Count alone decides: 0
  // gives a grey button with "Fuben_02", any other number an open one with the row's own label.
  if (mData->ActID < 0) {
    const bool open = mData->Count != 0;
    ShowButton(open, open ? mData->BtnLabel : "Fuben_02");
  } else {
    // The button is hidden while the activity is closed. If the activity isn't found, its
    // visibility stays as it was.
    if (Own<NinjaDelegaDataItem> activity = NinjaDelegaDataProvider::GetOneActivityData(mData->ActID))
      Activate(*mClickBtn, activity->state != NinjaDelegaDataItem::kClosed);
    mLabel->SetContent(TextData::GetTextByLua(mData->BtnLabel));
  }
  OnGetGuildRed();
}

void GuildMainItemRender::ShowButton(bool open, const std::string& key) {
  PATCHABLE(this, open, key);
  // One of the two labels shows at a time, and the text is set on that one.
  Activate(*mLabel, open);
  Activate(*mLabel2, !open);
  (open ? mLabel : mLabel2)->SetContent(TextData::GetTextByLua(key));
  GameTools::SetButtonGray(mClickBtn.Get(), !open, Value(!open));
}

void GuildMainItemRender::OnGetGuildRed() {
  PATCHABLE(this);
  // The mark shows in two cases: a red packet entry while the server's RedPoint is 1, or the daily
  // gift while its Count is 1. It is worked out when the cell is drawn, so a later RedPoint shows
  // after another call.
  Activate(*mRed, (mData->Script == GuildData::RedPack && GuildDataProvider::RedPoint == 1) ||
                      (mData->Script == GuildData::EverydayGift && mData->Count == 1));
}

GameObjectDelegate GuildMainItemRender::OnClickItemBtn(SceneObject* go) {
  PATCHABLE(this, go);
  // The action uses this cell's own row, so the object passed in plays no part.
  return {this, [this](SceneObject*) { GoToActivity(); }};
}

void GuildMainItemRender::OnPointerClick(PointerEvent& eventData) {
  PATCHABLE(this, eventData);
}

void GuildMainItemRender::GoToActivity() {
  PATCHABLE(this);
  // A click can come before the cell has been given a row.
  if (!mData) return;
  const std::string kind = mData->Script;
  if (kind == GuildData::Shop) return RaiseEvent("GuildShopBtn");
  if (kind == GuildData::Mission) return OpenPanel(UIPanelIDDefine::GuildMissionPanel);
  if (kind == GuildData::RedPack) return GuildDataProvider::SendMsgGetRedpacket();
  if (kind == GuildData::Party) return LeaveForParty();
  if (kind == GuildData::Practice) return OpenPanel(UIPanelIDDefine::GuildPracticePanel);
  if (kind == GuildData::donation) return OpenPanel(UIPanelIDDefine::NewGuildJuanxianPanel);
  // Kinds without a branch go to the scripts together with their row. What remains below is the
  // daily gift.
  if (kind != GuildData::EverydayGift) return RaiseEvent("GuildBtnWay", ToValue(mData));

  // The button turns grey at the click itself, without waiting for an answer. Count decides just
  // the tip: at 1 there is none, at 0 it is shown.
  ShowButton(false, "UI_GuildTask_18");
  Activate(*mRed, false);
  if (mData->Count <= 0) ShowTip(TextData::GetText("UI_Guild_Tips_043"));
}

void GuildMainItemRender::CheckTeamOpen(const NinjaDelegaItem& conf) {
  PATCHABLE(this, conf);
  const auto pieces = ReadDelimited<std::vector<std::string>>(conf.CustomType, ",");
  // The third piece names what to open, so a shorter text is ignored.
  if (pieces.size() < 3) return;
  // A TeamID below 1 means no team, which leads to the hall; a member gets the team's panel. The
  // hall's number may have a fraction, which is cut down: "7.5" becomes 7.
  if (RolePropQueryMgr::TeamID() < 1) {
    OpenPanel(UIPanelIDDefine::JoinGroupHallPanel, std::floor(GameTools::DoubleParse(pieces[2])));
  } else {
    OpenPanel(UIPanelIDDefine::JoinGroupPanel, GameTools::IntParse(pieces[2]));
  }
}

void GuildMainItemRender::SwitchScene(int sceneId) {
  PATCHABLE(this, sceneId);
  GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_SWITCH_SCENE, sceneId);
}

void GuildMainItemRender::OnCancelMapEvent() {
  PATCHABLE(this);
  // Ends the role's transfer state after a cancelled countdown. The role may be gone by then,
  // hence the check.
  if (RoleObject* role = UnitObjectManager::Role()) role->SetIsTransfer(false);
}

}  // namespace game
