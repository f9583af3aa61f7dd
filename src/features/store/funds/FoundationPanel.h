#pragma once

#include <deque>

#include "engine/core/Nullable.h"
#include "features/store/funds/FoundationDef.h"
#include "resources/LoadRequest.h"
#include "ui/panels/IView.h"

namespace game {

class PaperSheetComponent;
class UGUISpriteName;

// The fund that is sold when a server opens, with its seven days. It is bought once the role's "FundBuyFlag"
// says so, whatever became of a payment.
class FoundationPanel : public IView {
 public:
  enum class BuyChannel { RMB, Gold };  // for money, or for a currency of the game

  FoundationPanel();

  void OnStart(const ValueList& args) override;
  void OnShow() override;
  void OnSortOrder() override;
  void OnHide() override;
  void OnUpdate() override;
  void OnDestroy() override;
  void on_record_add_row(const std::string& name, int row, int rows) override;

  void OnFundationServerCall(VarList& args);
  void OnFoundBuyFlagChanged(GameSceneObj* role);
  void OnLoadComplete(const Own<Object>& o, const Value& obj);
  void SetMoneyPrice();
  void ParseData();
  void ScrollNoGetIndex(int index);
  void UpdateFoundData();
  void MakeFoundData();

  void OnClickBuyBtn(SceneObject* go);
  void OnClickIsBuy(SceneObject* go);
  void OnClickCloseTipsObj(SceneObject* go);
  void BuyHighLoginFund();

 private:
  OPEN_TO_SCRIPTS;

  Ref<Text> WIDGET(m_TextCom, "content/CC/FoundationPanelPanel/Time");
  Ref<Image> WIDGET(m_BuyBtn, "content/CC/FoundationPanelPanel/SVLC_anniu");
  Ref<Text> WIDGET(m_MoneyCom, "content/CC/FoundationPanelPanel/SVLC_anniu/rename");
  Ref<UGUISpriteName> WIDGET(m_MoneyTypeIcon, "content/CC/FoundationPanelPanel/SVLC_anniu/Icon");
  Ref<SceneObject> WIDGET(mContainer, "content/CC/FoundationPanelPanel/Container");
  Ref<RectTransform> WIDGET(mScrollView, "content/CC/FoundationPanelPanel/Container/Scroll View");
  Ref<RectTransform> WIDGET(m_ScrollContentRect,
                            "content/CC/FoundationPanelPanel/Container/Scroll View/Viewport/Content");
  Ref<RectTransform> WIDGET(m_TipObj, "content/CC/FoundationPanelPanel/tipObj");  // asks before gold is spent
  Ref<Text> WIDGET(m_CondiT, "content/CC/FoundationPanelPanel/tipObj/CondiT");
  Ref<SceneObject> WIDGET(mOk, "content/CC/FoundationPanelPanel/tipObj/OK");
  Ref<SceneObject> WIDGET(mCancel, "content/CC/FoundationPanelPanel/tipObj/Cancel");
  Nullable<std::vector<Ref<PaperSheetComponent>>> m_PaperSheets;
  float m_ScrollWidth = 0, m_CellRendererWidth = 0, m_ScrollContentWidth = 0;
  Ref<SceneObject> m_Effect;
  HIDDEN LoadRequest mGlowLoad;

  Nullable<std::vector<FoundationDef::RecFoundaRow>> m_RecList;  // for scripts
  std::deque<bool> m_AwardGetIndex;  // the claimed days; scripts couldn't change a vector's bits
  std::vector<FoundationDef::OpenFoundViewData> m_foundCellsData;
  int m_EndTime = 0;   // in seconds since 1970
  int m_GetValue = 0;  // a bit for each claimed day, from bit 1 on
  bool m_IsBuy = false;

  BuyChannel buyChannel = BuyChannel::RMB;
  std::string m_ProductID;
  std::string m_Price = "200";
  bool isMoneyPrice = false;  // the price is `buyMoeney` of a currency
  int buyMoeney = 0;
  int64_t m_roleGold = 0;
};

}  // namespace game
