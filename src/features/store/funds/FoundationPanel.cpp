/*
 * Shows the opening fund: a row of day sheets, the time left and a button to buy it. OnShow
 * settles the price and the way to pay, subscribes to the server's messages and asks for the
 * fund's state. The reply brings the end time and the claimed days as bits, which ParseData
 * unpacks, scrolls to and passes on to the sheets through UpdateFoundData. A purchase goes to the
 * platform's channel, or through a confirmation to the game's server, and shows here once the
 * role's flag changes.
 */
#include "features/store/funds/FoundationPanel.h"

#include "app/tools/GameTools.h"
#include "app/tools/ParseNumber.h"
#include "config/game/GameData.h"
#include "config/texts/TextData.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/core/text/Text.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/items/CommonFunction.h"
#include "features/store/ShopDefine.h"
#include "features/store/StoreDataProvider.h"
#include "features/store/StoreMoneyData.h"
#include "features/store/funds/FoundationDataProvider.h"
#include "features/store/funds/OpenServerFundData.h"
#include "features/store/funds/PaperSheetComponent.h"
#include "platform/channel/ChannelMgr.h"
#include "resources/IResExtend.h"
#include "resources/ResourcesDefine.h"
#include "session/clock/TimeSyncManager.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

constexpr int kOpeningFund = FoundationDef::FUND_TYPE_OPEN_SERVER_GIFT;

bool IsBought() {
  // The fund's number is the position of its bit, so fund 1 is tested with the value 2: a flag of
  // 6 counts as bought, one of 4 doesn't.
  return RolePropQueryMgr::FundBuyFlag() & 1 << kOpeningFund;
}

}  // namespace

// A fallback, which OnShow replaces when the shop lists a product for the fund.
FoundationPanel::FoundationPanel() : m_ProductID(GameData::GetGameData("FundProductID")) {
  PATCHABLE_CONSTRUCTOR(this);
}

void FoundationPanel::OnStart(const ValueList& args) {
  PATCHABLE(this, args);
  IView::OnStart(args);
  std::vector<PaperSheetComponent*> days = mContainer->GetAll<PaperSheetComponent>();
  // A sheet's place in this list stands for its day, with day 1 at place 0.
  m_PaperSheets = std::vector<Ref<PaperSheetComponent>>(days.begin(), days.end());
  m_ScrollWidth = mScrollView->Size().x;
  Activate(*m_TipObj, false);
}

void FoundationPanel::OnShow() {
  PATCHABLE(this);
  constexpr int kFundProducts = 8;  // a sub type of "charge_shop"
  IView::OnShow();
  // Drops what an earlier OnShow subscribed, so that no handler is called twice.
  mSubscriptions.Clear();
  Activate(*m_MoneyTypeIcon, false);
  mSubscriptions.Click(*m_BuyBtn, {this, &FoundationPanel::OnClickBuyBtn});
  SetClick(mOk->GetTransform(), {this, &FoundationPanel::OnClickIsBuy});
  SetClick(mCancel->GetTransform(), {this, &FoundationPanel::OnClickCloseTipsObj});

  if (auto products = StoreMoneyData::GetClienXianGouDataList(kFundProducts); !products.empty())
    m_ProductID = products.front()->ProductID;
  m_Price = ShopDefine::GetProductSymbolPriceByProduct(m_ProductID);
  // Set before the price is looked at, because SetMoneyPrice changes it to Gold when it finds an
  // offer.
  buyChannel = BuyChannel::RMB;
  m_Price.empty() ? SetMoneyPrice() : m_MoneyCom->SetContent(TextWith("UI_FUND_DESC_0_7", {m_Price}));

  mSubscriptions.Message(FoundationDef::SERVER_CUSTOM_MSG_FUND,
                         {this, &FoundationPanel::OnFundationServerCall});
  mSubscriptions.RoleProperty("FundBuyFlag", {this, &FoundationPanel::OnFoundBuyFlagChanged},
                              Subscriptions::kFirstCall);
  // Comes after the subscriptions, so the handler is in place when the answer arrives.
  FoundationDataProvider::QueryFoundation(FoundationDef::FUND_C2S_GET_FUND_INFO, kOpeningFund);
}

// Takes the first offer for this fund from a list such as "2:3:100;1:3:680": the first entry is
// for another fund, the second gives currency 3 and a price of 680. Entries with fewer than three
// parts are passed over, and with no match the panel stays as it was.
void FoundationPanel::SetMoneyPrice() {
  PATCHABLE(this);
  const std::string offers = GameData::GetGameData("FundPrice");
  for (std::string_view offer : Split(offers, ';')) {
    std::vector<std::string_view> parts = Split(offer, ':');  // fund, currency, price
    if (parts.size() < 3 || ReadNumber<int>(parts[0]) != kOpeningFund) continue;
    Activate(*m_MoneyTypeIcon, true);
    m_MoneyTypeIcon->SetSpriteName(
        CommonFunction::GetCapitalSpriteNameByCostType(ParseNumber<int>(parts[1])));
    m_Price = parts[2];
    m_MoneyCom->SetContent(m_Price);
    buyChannel = BuyChannel::Gold;
    isMoneyPrice = true;
    buyMoeney = GameTools::IntParse(m_Price);
    return;
  }
}

void FoundationPanel::OnSortOrder() {
  PATCHABLE(this);
  IView::OnSortOrder();
  // The glow loads later than the panel opens, so OnLoadComplete calls this again once it is
  // there.
  if (!m_Effect) return;
  m_Effect->GetTransform().SetLocalScale(Vector3(1));
  GameTools::SetRendererOrderByParent(m_Effect.Get(), SortOrder() + kEffectAbovePanel);
}

void FoundationPanel::OnHide() {
  PATCHABLE(this);
  IView::OnHide();
  mSubscriptions.Clear();
}

void FoundationPanel::OnUpdate() {
  PATCHABLE(this);
  constexpr int kFramesOfTick = 10;
  IView::OnUpdate();
  if (!EveryFrames(kFramesOfTick)) return;
  const TimeSyncManager& clock = *TimeSyncManager::Instance;
  // Clamped in 64 bits first, so that a far-off end time can't wrap around when it is narrowed to
  // an int.
  int remaining = int(std::clamp<int64_t>(m_EndTime - clock.ServerNowSecond(), INT32_MIN, INT32_MAX));
  // Shows a countdown up to the end and the date of the end after it. The date takes milliseconds,
  // and the product is widened because it wouldn't fit into 32 bits.
  m_TextCom->SetContent(remaining < 0 ? GameTools::GetDateText(int64_t(m_EndTime) * 1000)
                                      : clock.changeDaySecsToTime(remaining));
  // Goes through a copy, from the last day to the first, so the list itself isn't being walked
  // during the calls.
  for (const Ref<PaperSheetComponent>& day : std::vector(m_PaperSheets.rbegin(), m_PaperSheets.rend()))
    if (day) day->UpdateTime(remaining);
}

void FoundationPanel::OnDestroy() {
  PATCHABLE(this);
  IView::OnDestroy();
  // Stops a pending load, whose callback would otherwise hang a glow on a panel that is being torn
  // down.
  mGlowLoad.Cancel();
  m_PaperSheets.Drop();
  m_foundCellsData.clear();
  m_AwardGetIndex.clear();
  if (m_Effect) std::exchange(m_Effect, nullptr)->Destroy();
}

// The record is about the other funds, which are the scripts'.
void FoundationPanel::on_record_add_row(const std::string& name, int row, int rows) {
  PATCHABLE(this, name, row, rows);
}

// Argument 2 is the kind of message and 3 the fund. Argument 4 is the claimed day after a gift,
// but the end time in the fund's info, where 5 holds the bits of the claimed days.
void FoundationPanel::OnFundationServerCall(VarList& args) {
  PATCHABLE(this, args);
  if (args.GetInt(3) != kOpeningFund) return;
  if (args.GetInt(2) == FoundationDef::FUND_S2C_GET_GIFT_SUCCESS) {
    int day = args.GetInt(4);
    // Days count from 1 and places from 0. The check also covers a message that comes before
    // ParseData has filled the list.
    if (day >= 1 && day <= std::ssize(m_AwardGetIndex)) m_AwardGetIndex[day - 1] = true;
    UpdateFoundData();
  } else if (args.GetInt(2) == FoundationDef::FUND_S2C_PUT_FUND_INFO) {
    OnFoundBuyFlagChanged(nullptr);
    m_EndTime = args.GetInt(4);
    m_GetValue = args.GetInt(5);
    m_IsBuy = IsBought();
    // The glow is for a fund not yet bought, and one copy is enough however often the info
    // arrives.
    if (!m_IsBuy && !m_Effect)
      mGlowLoad.Load(this, &FoundationPanel::OnLoadComplete,
                     ResourcesDefine::mUIEffectPath + "UI_buttonglow_1", IResExtend::Prefab, {}, true, false);
    // Needed even after the call above, which parses only if the purchase state changed, and then
    // before the new m_GetValue was stored.
    ParseData();
  }
}

void FoundationPanel::OnLoadComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  if (!o) return;
  m_Effect = CopyUnder(o.Get(), m_BuyBtn->GetTransform());
  OnSortOrder();
}

void FoundationPanel::OnFoundBuyFlagChanged(GameSceneObj* role) {
  PATCHABLE(this, role);
  const bool bought = IsBought();
  // Stores the new state and stops if it is the old one, so a repeated notice doesn't scroll the
  // list away under the player.
  if (std::exchange(m_IsBuy, bought) == bought) return;
  ParseData();
  if (m_IsBuy && m_Effect) m_Effect->SetActive(false);
}

void FoundationPanel::ParseData() {
  PATCHABLE(this);
  constexpr int kLastScrollPlace = 4;
  m_AwardGetIndex.clear();
  // Day n is bit n, and bit 0 stands for no day. A value of 6 means that days 1 and 2 are claimed,
  // so the list scrolls to place 2, the third day.
  for (int day = 1; day <= PaperSheetComponent::kDays; ++day)
    m_AwardGetIndex.push_back(m_GetValue & 1 << day);
  auto unclaimed = std::find(m_AwardGetIndex.begin(), m_AwardGetIndex.end(), false);
  // Goes back to the start when each day is claimed, and no further than place 4 otherwise.
  ScrollNoGetIndex(unclaimed == m_AwardGetIndex.end()
                       ? 0
                       : std::min(int(unclaimed - m_AwardGetIndex.begin()), kLastScrollPlace));

  if (m_IsBuy) {
    m_MoneyCom->SetContent(TextData::GetText("UI_FUND_DESC_0_35"));
    // A price in game currency is left alone in the branch below, since SetMoneyPrice has already
    // written it.
    Activate(*m_MoneyTypeIcon, false);
  } else if (!isMoneyPrice) {
    m_MoneyCom->SetContent(TextWith("UI_FUND_DESC_0_7", {m_Price}));
  }
  GameTools::SetButtonGray(m_BuyBtn.Get(), m_IsBuy, m_IsBuy);
  UpdateFoundData();
}

void FoundationPanel::ScrollNoGetIndex(int index) {
  PATCHABLE(this, index);
  // Measured once, at the first scroll. It needs at least one sheet, so OnStart must have run.
  if (m_CellRendererWidth == 0) {
    m_CellRendererWidth = m_PaperSheets.at(0)->Width();
    m_ScrollContentWidth = PaperSheetComponent::kDays * m_CellRendererWidth;
  }
  // With sheets 200 wide, a content of 1400 and a view of 600, place 2 gives offsets of -400 and
  // 400. Between anchors stretched over the view, that is a width of 600 + 800 = 1400, so the
  // content moves without changing size.
  float left = -float(index) * m_CellRendererWidth;
  m_ScrollContentRect->SetOffsetMin({left, m_ScrollContentRect->OffsetMin().y});
  m_ScrollContentRect->SetOffsetMax(
      {left + m_ScrollContentWidth - m_ScrollWidth, m_ScrollContentRect->OffsetMax().y});
}

void FoundationPanel::UpdateFoundData() {
  PATCHABLE(this);
  MakeFoundData();
  // The sheets and the configured days may differ in number; those without a counterpart are left
  // untouched.
  for (size_t i = 0; i < std::min(m_PaperSheets.size(), m_foundCellsData.size()); ++i)
    m_PaperSheets[i]->SetData(FoundationDef::OpenFoundViewData(m_foundCellsData[i]));
}

void FoundationPanel::MakeFoundData() {
  PATCHABLE(this);
  m_foundCellsData.clear();
  for (const FundItem& day : OpenServerFundData::GetItemList()) {
    size_t place = m_foundCellsData.size();
    // A day beyond the known claims counts as not taken.
    m_foundCellsData.push_back({day, place < m_AwardGetIndex.size() && m_AwardGetIndex[place], m_IsBuy});
  }
}

void FoundationPanel::OnClickBuyBtn(SceneObject* go) {
  PATCHABLE(this, go);
  constexpr int kGold = 3;
  // Real money goes straight to the channel, without the panel's own confirmation.
  if (buyChannel == BuyChannel::RMB)
    return ChannelMgr::Instance->Purchase(m_ProductID, 1, m_Price, 0, 0, "", "");
  // Kept in a field, so that the confirmation acts on the same balance as the text it shows.
  m_roleGold = StoreDataProvider::GetCoinByType(kGold);
  m_CondiT->SetContent(m_roleGold < buyMoeney ? TextData::GetText("UI_Money_004")
                                              : TextWith("UI_FUND_DESC_0_36", {buyMoeney}));
  Activate(*m_TipObj, true);
}

void FoundationPanel::OnClickIsBuy(SceneObject* go) {
  PATCHABLE(this, go);
  // With a price of 680, a balance of 500 leads to the store, while exactly 680 is enough to buy.
  m_roleGold < buyMoeney ? RaiseEvent("OpenStorePanel") : BuyHighLoginFund();
  Activate(m_TipObj, false);
}

void FoundationPanel::OnClickCloseTipsObj(SceneObject* go) {
  PATCHABLE(this, go);
  Activate(m_TipObj, false);
}

void FoundationPanel::BuyHighLoginFund() {
  PATCHABLE(this);
  // Changes nothing in the panel by itself; the button and the sheets follow when the flag or the
  // fund's info comes back.
  FoundationDataProvider::QueryFoundation(FoundationDef::FUND_C2S_BUY_FUND, kOpeningFund);
}

}  // namespace game
