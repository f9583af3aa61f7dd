/*
 * Fills and drives the guild's main panel from config rows and the current guild data. OnStart
 * collects the authored widgets, then builds the left row's entries and the activity cells; OnShow
 * gives the cells their rows, listens for the check-in property and refreshes the red dots; OnHide
 * drops the listener. SetGuildData must run before SetUIData, which hands each chosen row to
 * ShowEntry. ShowEntry also keeps the widgets and the image path that the red dot methods use
 * later, so those methods do nothing for an entry that was never shown.
 */
#include "features/guilds/guild/GuildMainPanel.h"

#include "app/events/RaiseEvent.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/ui/graphics/Text.h"
#include "features/guilds/guild/GuildData.h"
#include "features/guilds/guild/GuildDataProvider.h"
#include "features/guilds/guild/GuildMainItemRender.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/widgets/images/UGUIImageLoader.h"

namespace game {

namespace {

// Only the value 1 counts as claimable. With any other value the dot is off, the second picture
// shows and a click brings a tip.
bool HasDailyGift() {
  return RolePropQueryMgr::GuildCanCheckIn() == 1;
}

bool HasRedPacket() {
  return GuildDataProvider::RedPoint == 1;
}

}  // namespace

void GuildMainPanel::OnStart(const ValueList& args) {
  PATCHABLE(this, args);
  // Gathered before SetUIData adds copies under the same parent, so the list holds just the
  // authored entries.
  Item_DemoObj.clear();
  for (int i = 0; i < mEntries->ChildCount(); ++i)
    Item_DemoObj.push_back(&mEntries->Child(i).GetSceneObject());
  IView::OnStart(args);
  SetGuildData();
  SetUIData();

  Activate(*mMainContent, true);
  guildMainItems.clear();
  for (int i = 0; i < mMainContent->ChildCount(); ++i) {
    auto& cell = mMainContent->Child(i).GetSceneObject().GetOrAdd<GuildMainItemRender>();
    cell.init();
    // With 6 cells and 4 rows, cells 0 to 3 are kept for OnShow to fill, while cells 4 and 5 get
    // null here and stay out of the list. Rows beyond the last cell get no cell.
    size_t(i) < GuildData::mMainItemList.size() ? guildMainItems.push_back(&cell) : cell.onsetdata(nullptr);
  }
}

void GuildMainPanel::OnShow() {
  PATCHABLE(this);
  IView::OnShow();
  mSubscriptions.RoleProperty("GuildCanCheckIn", {this, &GuildMainPanel::onGuildCanCheckIn});
  // Rows are looked up by key, counted from 1: cell 0 takes key 1, cell 3 takes key 4.
  for (size_t i = 0; i < guildMainItems.size(); ++i)
    guildMainItems[i]->onsetdata(GuildData::mMainItemList.Find(int64_t(i) + 1));
  SetClick(mClose->GetTransform(), {this, &GuildMainPanel::onClickCloseButtonHandler});
  AllMainRedRuFrush();
  OnShowLeftPanel(GuildPanelPageEnum::Main);
}

void GuildMainPanel::OnHide() {
  PATCHABLE(this);
  IView::OnHide();
  // OnShow subscribes anew each time, so the subscription has to end with the visible phase.
  mSubscriptions.Clear();
}

void GuildMainPanel::OnDestroy() {
  PATCHABLE(this);
  IView::OnDestroy();
  guildMainItems.clear();
  Item_DemoObj.clear();
  guildMainRedPionts.clear();
}

void GuildMainPanel::SetGuildData() {
  PATCHABLE(this);
  guildMainRedPionts.clear();
  for (GuildMainData* row : GuildData::GetMainItemList()) {
    auto entry = Make<GuildMainRedPiont>();
    // Entries other than the daily gift keep a count of -1. The dots and the click handler ask
    // RolePropQueryMgr afresh and don't read this snapshot.
    entry->config = Own(row);
    if (row->Script == GuildData::EverydayGift) entry->count = RolePropQueryMgr::GuildCanCheckIn();
    // Rows of another type are dropped from the left row here.
    if (row->Type == 1) guildMainRedPionts.push_back(entry);
  }
}

void GuildMainPanel::SetUIData() {
  PATCHABLE(this);
  for (size_t i = 0; i < guildMainRedPionts.size(); ++i) {
    const Own<GuildMainData> row = guildMainRedPionts[i]->config;
    // With 3 authored entries and 5 rows, rows 0 to 2 use their own entry and rows 3 and 4 get
    // copies of the first. The first is already filled by then, so ShowEntry must overwrite what a
    // copy brings along. With rows but no authored entry, at(0) throws.
    ShowEntry(
        i < Item_DemoObj.size() ? *Item_DemoObj[i] : SceneObject::Copy(*Item_DemoObj.at(0), mEntries.Get()),
        *row);
  }
}

void GuildMainPanel::ShowEntry(SceneObject& entry, const GuildMainData& row) {
  PATCHABLE(this, entry, row);
  const Transform* root = &entry.GetTransform();
  const Ref<UGUIImageLoader> icon = Widgets::At<UGUIImageLoader>(root, "Image");
  if (icon) icon->SetImagePath(row.IconPath);
  if (row.Script == GuildData::EverydayGift) {
    EverydayGiftRedPoint = Widgets::At<SceneObject>(root, "Reddot");
    EverydayGiftImg = row.IconPath.empty() ? nullptr : icon;
    // Cuts off the state digit: a path ending in "gift1" is kept as one ending in "gift". For an
    // empty path the length wraps round to npos and the result is empty; the image reference is
    // null then, so the path goes unused.
    ImagePath = row.IconPath.substr(0, row.IconPath.size() - 1);
  }
  if (row.Script == GuildData::RedPack) RedPackRedPoint = Widgets::At<SceneObject>(root, "Reddot");
  entry.SetActive(true);
  // The name doubles as the entry's key: OnClickItemBtn compares it with the GuildData keys, so
  // renaming an entry breaks its click.
  entry.SetName(row.Script);
  if (Ref<Text> name = Widgets::At<Text>(root, "name")) name->SetContent(TextData::GetTextByLua(row.Name));
  SetClick(entry.GetTransform(), OnClickItemBtn(entry));
}

void GuildMainPanel::InitLeftMainActivityPanel() {
  PATCHABLE(this);
}

void GuildMainPanel::OnShowLeftPanel(GuildPanelPageEnum type) {
  PATCHABLE(this, type);
  constexpr int kLeader = 1;
  const bool isMain = type == GuildPanelPageEnum::Main;
  mHeader->SetActive(true);
  mFigures->SetActive(true);
  ShowFigures();
  mRedrewardBtn->SetActive(false);
  Activate(*mEntries, isMain);
  // Shop, Practice and Build stop here and leave the page's own buttons as they were.
  if (!isMain && type != GuildPanelPageEnum::Member) return;

  // On the Member page, position 1 sees the dismiss button and any other position the exit button.
  // On Main both stay hidden.
  const bool leads = !isMain && RolePropQueryMgr::GuildPosition() == kLeader;
  if (isMain) mMainPage->SetActive(true);
  mLogBtn->SetActive(isMain);
  mReturnBtn->SetActive(isMain);
  mGroupListBtn->SetActive(!isMain);
  mApplyBtn->SetActive(!isMain);
  mDismissBtn->SetActive(leads);
  mExitBtn->SetActive(!isMain && !leads);
}

void GuildMainPanel::ShowFigures() {
  PATCHABLE(this);
  constexpr int kUnranked = -1, kMostActivity = 100;
  const Own<ServerGuildData> guild = GuildDataProvider::guilddata;
  // The flag's id arrives as text and is parsed for the lookup. When no row matches, the picture
  // stays as it was.
  if (const GuildFlagData* flag = GuildData::GetFlagData(GameTools::LongParse(guild->guildFlagId)))
    mFlag->SetImagePath(flag->IconPath);
  ShowName(*mGuildName, guild->guildName);
  mLevel->SetContent(std::to_string(guild->guildLevel));
  mLeader->SetContent(guild->guildPresident);
  mMembers->SetContent(TextWith("UI_Guild_103", {guild->guildMember, guild->guildMemberMax}));
  mRank->SetContent(guild->guildRank == kUnranked ? TextData::GetTextByLua("UI_Arena_017")
                                                  : std::to_string(guild->guildRank));
  // Activity is capped for display only: 135 shows as 100, and the guild data keeps its value.
  mActivity->SetContent(std::to_string(std::min(guild->guildActivity, kMostActivity)));
  mAnnouncement->SetContent(guild->guildInfo);
}

bool GuildMainPanel::CheckInRed() const {
  PATCHABLE(this);
  return HasDailyGift();
}

bool GuildMainPanel::RedPackRed() const {
  PATCHABLE(this);
  return HasRedPacket();
}

void GuildMainPanel::EverydayGiftRedPointState() {
  PATCHABLE(this);
  if (EverydayGiftRedPoint) EverydayGiftRedPoint->SetActive(HasDailyGift());
  // Completes the path that ShowEntry cut: "gift" becomes "gift1" while the gift can be claimed
  // and "gift2" otherwise.
  if (EverydayGiftImg) EverydayGiftImg->SetImagePath(ImagePath + (HasDailyGift() ? "1" : "2"));
}

void GuildMainPanel::RedPackRedPointState() {
  PATCHABLE(this);
  if (RedPackRedPoint) RedPackRedPoint->SetActive(HasRedPacket());
}

void GuildMainPanel::MainBtnRedPoint() {
  PATCHABLE(this);
  // One dot stands for both sources, so it goes out only when neither has anything waiting.
  RightMainRedPoint->SetActive(HasDailyGift() || HasRedPacket());
}

void GuildMainPanel::AllMainRedRuFrush() {
  PATCHABLE(this);
  EverydayGiftRedPointState();
  RedPackRedPointState();
  MainBtnRedPoint();
}

void GuildMainPanel::onGuildCanCheckIn(GameSceneObj* obj) {
  PATCHABLE(this, obj);
  MainBtnRedPoint();
}

void GuildMainPanel::onClickCloseButtonHandler(SceneObject* go) {
  PATCHABLE(this, go);
  GUIManager::Instance->DestroyView(UIPanelIDDefine::GuildMainPanel);
}

GameObjectDelegate GuildMainPanel::OnClickItemBtn(SceneObject& entry) {
  PATCHABLE(this, entry);
  // The entry is captured because the handler ignores its argument. Its name is read at the click,
  // not when the handler is made.
  return {this, [entry = Ref<SceneObject>(&entry)](SceneObject*) {
            const std::string kind = entry->Name();
            if (kind == GuildData::RedPack) GuildDataProvider::SendMsgGetRedpacket();
            if (kind == GuildData::donation) OpenPanel(UIPanelIDDefine::NewGuildJuanxianPanel);
            if (kind != GuildData::EverydayGift) return;
            HasDailyGift() ? GuildDataProvider::SendMsgCheckIn()
                           : ShowTip(TextData::GetText("UI_Guild_Tips_043"));
          }};
}

}  // namespace game
