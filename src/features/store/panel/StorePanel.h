/*
 * Holds the state of the store, which narrows step by step: mCurrentTab_bigtype is the tab,
 * currentSubType the sub-tab, mitemData the selected goods and buyNum how many to buy. The tab
 * that sells for money keeps its own view and tables beside these. Server messages stay connected
 * from OnStart to OnDestroy, events and widgets only from OnShow to OnHide, so a message can
 * change this state while the store is hidden. Handlers are connected by their address, so a
 * changed signature must still fit the lists in ListenToEvents and ListenToWidgets.
 */
#pragma once

#include "features/store/StoreRows.h"
#include "features/store/cells/StorePayTab3Render.h"
#include "features/store/cells/StoreSubTypeItemRenderer.h"
#include "resources/LoadRequest.h"
#include "ui/lists/smart/SmartGridInstance.h"
#include "ui/panels/EscapeHandler.h"
#include "ui/panels/IView.h"

namespace engine {
class Button;
class ScrollRect;
}  // namespace engine

namespace game {

// The header uses these only through Ref, pointers and references, so a declaration is enough;
// code that calls them must include their headers.
class CustomGrid;
class CustomGridItem;
class SmartGridEx;
class UGUISpriteName;

// The store. Its tabs 1 to 3 are shops whose goods the server lists, 4 sells for money, and 5 to 7 lead to
// panels of scripts. docs/features/store.md tells how it opens and sells.
class StorePanel : public IView, public EscapeHandler {
 public:
  using SubTabs = std::vector<Own<SubTypeDataItem>>;

  // Takes the template of the sub-tabs' buttons from prefabsSrc, so it has to run before a button
  // is made.
  void OnPreView() override;
  void OnStart(const ValueList& args) override;
  void OnShow() override;
  void OnSortOrder() override;
  void OnHide() override;
  // Drives two clocks: about once a second the end of the selected goods' sale, and every 30
  // frames the countdown of the packs.
  void OnUpdate() override;
  // May be called more than once. The base class hears of each call, but the clean-up after it
  // runs only the first time.
  void OnDestroy() override;
  HIDDEN bool CloseOwnWindow() override;  // the keypad, a gift's or the chosen goods'
  void on_record_add_row(const std::string& name, int row, int rows) override;
  void on_record_grid(const std::string& name, int count) override;
  void on_record_single_grid(const std::string& name, int row, int column) override;
  void on_record_clear(const std::string& name) override;
  void onClickCloseButtonHandler();

  // Red dots.
  void SetStoreRed();
  // The event's value isn't used; all dots are worked out again.
  void OnChangeStoreRed(const Value& obj);
  // Does nothing unless the name is that of the auction record, whose dot it sets on tab 7.
  void updateRecordChanged(const std::string& strRecordName);

  // Tabs and sub-tabs (StorePanelTabs.cpp).
  void InitStoreData();  // chooses the tab to open with
  void OnClickTypeToggle(SceneObject* go);
  void onClickTypeToogleHandler(int type);
  // OnShow calls this for its effect and ignores the answer.
  bool OnStoreStateSwtich();  // whether selling for money is switched off
  // Connected to an event by name, like the other handlers here that take a Value, which is the
  // form an event's argument comes in.
  void OnChangeStoreDataEvent(const Value& tab);
  void changeBtnMark(const Value& auction);
  void StoreTypeIsShow(int type);
  void OnClickAuction_1();
  void OnClickAuction_2();
  void OnClickStoreSubTypeItemRenderer_game(const Value& subTab);
  void InitSubType_Item();
  void onLoaderComplete(const Own<Object>& o, const Value& obj);
  void delayInitSubType_Item();
  void updateSubType(const SubTabs& subTabs);
  void frushSubBtn();
  void InitPreferSub(const SubTabs& subTabs);

  // The goods, and the filters by sort and by currency (StorePanelGoods.cpp).
  void onReciveStoreList(VarList& args);
  // OnStart calls this before it listens for messages or asks for a list. Keep that order, so that
  // the grid is prepared when the first list arrives.
  void Init_Storetype1_ItemSmart();
  void UpdatedataList();
  void WaitGoToItem(const ValueList& args);
  void SetSmartContentZero();
  void OnClick_GoodsItemRender_CallBack(const Value& goods);
  // Called when the limits of the shops or of the random shop change, with the name of the record
  // that did.
  void changeLimitNum(const std::string& recordName);
  void IsShowStore_bottom();
  void BottomScrollViewResert();
  void onClickStore_textScroll_ShowIma(SceneObject* go);
  void onClick_bottomCloseBG(SceneObject* go);
  void Init_text_ItemSmart();
  void SetData_text_Item();
  void OnClick_text_CallBack(const Value& filter);
  void setListNewData(int index);
  void onClick_SetAuData(SceneObject* go);
  void onClick_SetAgData(SceneObject* go);
  void onClick_SetPaperData(SceneObject* go);
  void onClick_SetAllData(SceneObject* go);
  void onClick_MoneyCloseBG(SceneObject* go);
  // Two images lead here, the background of the currency button and its second arrow.
  void onClickMoney_textScroll_ShowIma(SceneObject* go);

  // The pane of the selected goods, with its keypad (StorePanelBuying.cpp).
  void SetRight_ItemInfo();
  void SetRight_ItemText();
  // Called from OnUpdate while startUpdate is set, so it has to be cheap enough to run each
  // second.
  void SetCurrentStateTime();
  void onCloseRightConentIma(SceneObject* go);
  // The flag tells a press from a release. The handlers ending in 2 belong to the same buttons but
  // are called for a click.
  void onClickStroe_ItemAddNum(SceneObject* go, bool pressed);
  void onClickStroe_ItemDelNum(SceneObject* go, bool pressed);
  void onClickStroe_ItemAddNum2(SceneObject* go);
  void onClickStroe_ItemDelNum2(SceneObject* go);
  void onClickMaxBtn();
  // The overload for the widget, chosen in ListenToWidgets by its parameter. The one without a
  // parameter is for calls from code.
  void onClickMaxBtn(SceneObject* go);
  void onClickOpenInputPanel(SceneObject* go);
  void onStoreLoaderComplete(const Own<Object>& o, const Value& obj);
  void OnNumClickEventHandler(SceneObject* go);
  void OnNumRemoveClicKEventHandler(SceneObject* go);
  void onClickStore_ItemBuy(SceneObject* go);
  void ClickCallBack();

  // The window of a gift's items (StorePanelGifts.cpp).
  void onClick_checkInfo(SceneObject* go);
  void OnStoreGiftClickEvent(const Value& goods);
  void OnStorePayGiftClickEvent(const Value& pack);
  void InitLookItemData(const std::vector<Own<ItemListData>>& items);
  void onLoaderLookItemComplete(const Own<Object>& o, const Value& obj);
  void InitLoaderPerfComplete();
  void onClickmLookCloseBtn(SceneObject* go);

  // The tab that sells for money: products, gifts for paying, and packs (StorePanelTopUp.cpp).
  void onPayTypeMessage(VarList& args);
  // Answers "StoreTopUpOutEvent" and is also called directly with kPacks when the limits of the
  // packs change, so it must work for a view that is already open.
  void onBigTabSelectTabIndex(const Value& view);
  void StoreItemViewTrue(int view);
  void InitStoreItemSmart();
  void ResetStoreItemSmartItem();
  void ResetStoreItemSmart();
  void InitStoreGiftItemSmart();
  void ResetStoreGiftItemSmartItem();
  // Connected only while the store is shown, as are the three handlers below, so the grids get no
  // cells filled through them while it is hidden.
  void onStoreItemInitItem(SceneObject* item, int wrapIndex, int realIndex);
  void onStoreGiftItemInitItem(SceneObject* item, int wrapIndex, int realIndex);
  void onClickStoreItemGrid(CustomGridItem* item);
  void onClickStoreGiftItemGrid(CustomGridItem* item);
  void OnChangeChargeEvent(const Value& obj);
  void TweenResume(SceneObject* go);

 private:
  OPEN_TO_SCRIPTS;

  // The numbers are shared: they are the names of the buttons under RightBtn, and those of the
  // shops go to the server in requests for goods. Renumbering one side alone would open the wrong
  // tab.
  enum Tab { kFirstShop = 1, kLastShop = 3, kTopUp = 4, kExchange = 5, kAuction = 6, kGuildAuction = 7 };
  // The order is that of the prefabs in the collector. A new template must be added at the same
  // place in both.
  enum Template { kGoodsCell, kSubTabButton, kFilterCell, kPackCell };  // in prefabsSrc
  HIDDEN static constexpr int kGridCells = 12;
  HIDDEN static constexpr float kShortWait = 0.18f;

  // This and ListenToWidgets only add subscriptions, so mSubscriptions must be cleared before they
  // are called again.
  void ListenToEvents();
  void ListenToWidgets();
  void OnRecordChanged(const std::string& name);
  // Closes the given panel along with both auction panels. The close button passes the store
  // itself, OnDestroy the shop panel.
  void DestroyWithAuctions(uint16_t panel);
  HIDDEN Value TemplateAt(Template place) const;
  // Needs the scroll view, its content and its grid together: the view to stop moving, the content
  // to be put back and the grid to lay itself out again.
  HIDDEN static void ScrollToTop(ScrollRect& view, RectTransform& content, SmartGridEx& grid);

  void MarkTab(int tab);
  void ChooseTabIfOpen(int tab);
  HIDDEN void OpenTab(int tab);
  bool OpenTarget(const std::string& target);
  bool SelectSubTab(int index);  // false when the menu lacks it
  void ShowTopUpTab();
  void ShowExchangeTab();
  void CloseAuctions();
  void SeeDotOf(const SubTypeDataItem& subTab);
  SubTabs CurrentSubTabs() const;
  void HideSubTabButtons();
  bool IsKnownEmpty(const SubTypeDataItem& subTab) const;
  bool HasDotAt(int place) const;

  // Taking the field as a parameter lets one search serve for different ids of the goods. The
  // optional result leaves room for finding none.
  HIDDEN std::optional<int> SelectGoodsWith(int64_t StoreGoodsItemData::*field, int64_t id);
  void FeedGoods(int currency);
  void FilterByCurrency(int currency, const std::string& key);
  HIDDEN void ShowAllCurrencies();
  void ShowCurrencyList(bool shown);
  bool HasFilters() const;

  void ShowSelectedItem();
  void ShowSelectedLimits();
  void SetBuyNum(int count);
  HIDDEN void AddPiece();
  HIDDEN void Buy();
  void FillGiftRow(SceneObject& row, const ItemListData& item);
  void ShowPacks();
  // Called by OnUpdate only while startGiftTpye3Time is set and the panel hasn't ended.
  void TickPacks();

  HIDDEN Subscriptions mMessages;  // from the start to the end, shown or not
  // Each load has a request of its own so that OnDestroy can cancel it. Another one must be added
  // to the list there.
  HIDDEN LoadRequest mSubTabLoad, mKeypadLoad, mGiftWindowLoad;
  // Set by the first OnDestroy. It keeps a second call from closing panels opened since, and stops
  // the packs' countdown.
  bool mEnded = false;

  int mCurrentTab_bigtype = kFirstShop;
  Own<SubTypeDataItem> currentSubType;
  bool getAuctionInfo = false;     // an auction has opened it, and keeps its tab
  HIDDEN bool mTabChosen = false;  // so has the player, before the store chose one
  // These sub-tabs have turned out to be empty.
  bool mMainType1NotButton4 = false, mMainType2NotButton4 = false, mMainType3NotButton3 = false;
  // The digits are the tab and the sub-tab. SetStoreRed fills all four: two from entries not yet
  // shown, Sub3 of tab 1 from restock times that have passed, and Sub2 of tab 4 from the data
  // provider. They are kept as members so that the buttons of the sub-tabs can be marked from them
  // later.
  bool mBigType1Sub4Red = false, mBigType1Sub3Red = false, mBigType4Sub2Red = false, mBigType4Sub3Red = false;
  // Set in OnPreView and not bound by a path, as it is a prefab and not a part of the panel.
  Ref<SceneObject> rendererInst;  // the template of the sub-tabs' buttons
  bool rendererLoaded = false;    // its load has begun
  std::vector<Own<StoreSubTypeItemRenderer>> sub_tab_type_pool;

  // Nullable keeps a list that hasn't been set apart from one that is empty.
  Nullable<std::vector<Own<StoreGoodsItemData>>> mStoreType1_table;
  Own<StoreGoodsItemData> mitemData;  // the selected goods
  int64_t CheckitemId = 0;            // the item to select in the next list
  // The third goods has 3 here but index 2 in the list, so subtract 1 before indexing. The initial
  // 0 stands for no place.
  int check = 0;                      // its place there, from 1
  int currMoneyType = 0;              // only goods of this currency are shown; 0: all
  Nullable<SubTabs> mTextdata_table;  // the filters by sort
  bool isCreattext_Item = false;
  // OnDestroy destroys those that exist and empties the members, so test them before use.
  Own<SmartGridInstance> GoodsSmartCount, TextSmartCount, PayTab3SmartCount;

  int buyNum = 0;
  bool flagClickNumber = false;  // a digit has been typed since the keypad opened
  bool startUpdate = false;      // the selected goods' sale has an end
  // Seconds gathered since the selected goods' time was last updated. It grows only while
  // startUpdate is set and goes back to 0 at each update.
  float timeIndex = 0;
  // The keypad isn't part of the panel's own prefab, so these fields have no path and stay empty
  // until its load has completed.
  Ref<SceneObject> InputPanel;
  Ref<Image> InputPanelClose, mRemoveBtn, mOkImage;
  Ref<Image> mZeroImage, mOneImage, mTwoImage, mThreeImage, mFourImage, mFiveImage, mSixImage, mSevenImage,
      mEightImage, mNineImage;

  Nullable<std::vector<Own<ItemListData>>> DataTabel;
  // Loaded on demand like the keypad, so the window's fields are empty until then.
  Ref<SceneObject> mLookItemObj;
  Ref<RectTransform> mLookItemContent, mLookItem;
  Ref<Image> mLookCloseBtn;
  std::vector<Ref<SceneObject>> PreferTable;  // the window's rows

  // The view within tab 4. It says nothing about what is on screen unless mCurrentTab_bigtype is
  // kTopUp, so test both, as OnRecordChanged does.
  int mCurrentTab_type4 = 0;
  Nullable<std::vector<Own<StoreMoney>>> mRecharge_table;
  Nullable<std::vector<Own<StoreGift>>> mRechargeGift_table;
  bool IsInitStoreItemSmart = false, IsInitStoreGiftItemSmart = false;
  Nullable<std::vector<Own<StorePayTab3Render>>> allStorePayItem;
  // OnUpdate reads it each frame; while it is false the packs' countdown costs nothing more than
  // this test.
  bool startGiftTpye3Time = false;  // the packs count down
  int secIndex = 0;

  // Holds the templates that the Template enum numbers.
  Ref<PrefabsCollector> WIDGET(prefabsSrc, "");
  Ref<SceneObject> WIDGET(mCCObj, "content/CC");
  Ref<Button> WIDGET(mCloseBut, "content/CC/Close");
  // The widgets are numbered from 1 but the vector from 0, so tab 4 is element 3. The check marks
  // below follow the same order.
  std::vector<Ref<Image>> WIDGET(mTypeToggle, "content/CC/RightBtn/{}", 1, 7);
  std::vector<Ref<Image>> WIDGET(mTypeToggle_check, "content/CC/RightBtn/{}/Checkmark", 1, 7);
  // Lit when sub-tab 3 or 4 of the first shop has something new.
  Ref<Image> WIDGET(mBigType1Red, "content/CC/RightBtn/1/Red");
  Ref<Image> WIDGET(mBigTypeRed, "content/CC/RightBtn/4/Red");
  // Depends on the auction record alone, and so is set in updateRecordChanged, apart from the
  // other dots.
  Ref<Image> WIDGET(mPaiMaiRedBtn, "content/CC/RightBtn/7/Red");
  Ref<RectTransform> WIDGET(mStore_subTypeItemRect, "content/CC/TabLay");

  Ref<SceneObject> WIDGET(Storetype1, "content/CC/Storetype1");
  Ref<ScrollRect> WIDGET(mStore_type1ItemScrView, "content/CC/Storetype1/StoreItemView");
  Ref<RectTransform> WIDGET(mStore_type1ItemRect, "content/CC/Storetype1/StoreItemView/Viewport/Content");
  // The same object as mStore_type1ItemRect, bound a second time for its grid component. Scrolling
  // to the top needs both.
  Ref<SmartGridEx> WIDGET(mStore_type1ItemSmart, "content/CC/Storetype1/StoreItemView/Viewport/Content");

  Ref<SceneObject> WIDGET(Store_bottom, "content/CC/Storetype1/bottom");
  Ref<SceneObject> WIDGET(Store_textScrollObj, "content/CC/Storetype1/bottom/ScrollView");
  // A click on this area around the open list goes to onClick_bottomCloseBG.
  Ref<Image> WIDGET(store_bottomCloseBG, "content/CC/Storetype1/bottom/ScrollView/mark");
  Ref<SmartGridEx> WIDGET(mTextScroSmart, "content/CC/Storetype1/bottom/ScrollView/Viewport/Content");
  Ref<Image> WIDGET(Store_textScroll_ShowIma, "content/CC/Storetype1/bottom/bottomBtn/BtnImage1");
  Ref<Image> WIDGET(Store_textScroll_ShowImaDown, "content/CC/Storetype1/bottom/bottomBtn/BtnImage2");
  Ref<Image> WIDGET(Store_textScroll_ShowImaBtn, "content/CC/Storetype1/bottom/bottomBtn/bg");
  Ref<Text> WIDGET(Store_textScroll_textLabel, "content/CC/Storetype1/bottom/bottomBtn/Label");

  Ref<SceneObject> WIDGET(Money_bottom, "content/CC/Storetype1/moneySelect");
  Ref<SceneObject> WIDGET(Money_textScrollObj, "content/CC/Storetype1/moneySelect/ScrollView");
  Ref<Image> WIDGET(Money_bottomCloseBG, "content/CC/Storetype1/moneySelect/ScrollView/mark");
  Ref<SmartGridEx> WIDGET(mMoneyScroSmart, "content/CC/Storetype1/moneySelect/ScrollView/Viewport/Content");
  Ref<Image> WIDGET(Money_textScroll_ShowIma, "content/CC/Storetype1/moneySelect/bottomBtn/BtnImage1");
  // Can be clicked like the background, while the matching arrow of the filter by sort has no
  // handler of its own.
  Ref<Image> WIDGET(Money_textScroll_ShowImaDown, "content/CC/Storetype1/moneySelect/bottomBtn/BtnImage2");
  Ref<Image> WIDGET(Money_textScroll_ShowImaBtn, "content/CC/Storetype1/moneySelect/bottomBtn/bg");
  Ref<Text> WIDGET(Money_textScroll_textLabel, "content/CC/Storetype1/moneySelect/bottomBtn/Label");
  // The text itself takes the click. Each of the four labels has its own handler, one for each
  // choice of currency.
  Ref<Text> WIDGET(mAuLableBtn,
                   "content/CC/Storetype1/moneySelect/ScrollView/Viewport/Content/AuTextGrid/Label");
  Ref<Text> WIDGET(mAgLableBtn,
                   "content/CC/Storetype1/moneySelect/ScrollView/Viewport/Content/AgTextGrid/Label");
  Ref<Text> WIDGET(mPaperLableBtn,
                   "content/CC/Storetype1/moneySelect/ScrollView/Viewport/Content/PaperTextGrid/Label");
  Ref<Text> WIDGET(mAllLableBtn,
                   "content/CC/Storetype1/moneySelect/ScrollView/Viewport/Content/AllTextGrid/Label");

  Ref<SceneObject> WIDGET(mRightConentObj, "content/CC/rightContent");
  Ref<Image> WIDGET(mCloseRightConentIma, "content/CC/rightContent/mask");
  Ref<UGUISpriteName> WIDGET(mTitleImg, "content/CC/rightContent/Title");
  Ref<Text> WIDGET(mStore_Jianjie, "content/CC/rightContent/ItemInfo/Jianjie");
  Ref<Text> WIDGET(mStore_ItemDec, "content/CC/rightContent/ItemInfo/itemDec");
  Ref<Text> WIDGET(mTimeTex, "content/CC/rightContent/ItemInfo/TimeTex");
  Ref<UGUISpriteName> WIDGET(mStore_ItemIconDi, "content/CC/rightContent/ItemInfo/Item/IconDi");
  // Also a button: a click goes to onClick_checkInfo, which belongs to the window of a gift's
  // items.
  Ref<UGUIImageLoader> WIDGET(mStore_ItemIcon, "content/CC/rightContent/ItemInfo/Item/IconDi/Icon");
  Ref<Image> WIDGET(mStore_BindIma, "content/CC/rightContent/ItemInfo/Item/IconDi/bang");
  Ref<Text> WIDGET(mStore_ItemName, "content/CC/rightContent/ItemInfo/Item/name");
  Ref<RectTransform> WIDGET(mConentText1, "content/CC/rightContent/ItemInfo/ContentText1");
  Ref<Image> WIDGET(mOpenInputPanel, "content/CC/rightContent/ItemInfo/ContentText1/Di (2)");
  Ref<Text> WIDGET(mStore_ItemBuyNum, "content/CC/rightContent/ItemInfo/ContentText1/buyNum");
  // Listens for presses and for clicks, as does the button below, so a change to one handler has
  // to allow for the other.
  Ref<Image> WIDGET(mStroe_ItemAddNum, "content/CC/rightContent/ItemInfo/ContentText1/add");
  Ref<Image> WIDGET(mStroe_ItemDelNum, "content/CC/rightContent/ItemInfo/ContentText1/del");
  Ref<Image> WIDGET(mMaxBtn, "content/CC/rightContent/ItemInfo/ContentText1/maxbtn");
  Ref<Image> WIDGET(mStore_ItemBuy, "content/CC/rightContent/ItemInfo/BuyBtn");
  Ref<UGUISpriteName> WIDGET(mStore_ItemMoneyIcon,
                             "content/CC/rightContent/ItemInfo/BuyBtn/ContentText2/money");
  Ref<Text> WIDGET(mStore_ItemMoneyNum, "content/CC/rightContent/ItemInfo/BuyBtn/ContentText2/money/num");
  Ref<Text> WIDGET(mStore_ItemPurObj, "content/CC/rightContent/ItemInfo/Limit/num/pur");
  Ref<Text> WIDGET(mStore_ItemPur, "content/CC/rightContent/ItemInfo/Limit/num/pur/num");
  Ref<Text> WIDGET(mStore_ItemSubPurObj, "content/CC/rightContent/ItemInfo/Limit/sub");

  Ref<SceneObject> WIDGET(Storetype4, "content/CC/Storetype4");
  Ref<ScrollRect> WIDGET(mStoreItemScrView, "content/CC/Storetype4/StoreItemView");
  Ref<RectTransform> WIDGET(mStoreItemRect, "content/CC/Storetype4/StoreItemView/Viewport/Content");
  Ref<SmartGridEx> WIDGET(mStoreItemSmart, "content/CC/Storetype4/StoreItemView/Viewport/Content");
  // Shares its object with the smart grid above: that one has the cells filled, this one reports
  // which cell was clicked. The list of gifts below is built in the same way.
  Ref<CustomGrid> WIDGET(mStoreItemCustom, "content/CC/Storetype4/StoreItemView/Viewport/Content");
  Ref<ScrollRect> WIDGET(mStoreGiftItemScrView, "content/CC/Storetype4/StoreGridItemView");
  Ref<RectTransform> WIDGET(mStoreGiftItemRect, "content/CC/Storetype4/StoreGridItemView/Viewport/Content");
  Ref<SmartGridEx> WIDGET(mStoreGiftItemSmart, "content/CC/Storetype4/StoreGridItemView/Viewport/Content");
  Ref<CustomGrid> WIDGET(mStoreGiftItemCustom, "content/CC/Storetype4/StoreGridItemView/Viewport/Content");
  Ref<SceneObject> WIDGET(mStoreItemTab, "content/CC/Storetype4/StoreItemTab3View");
  // Unlike the two grids above, this one gets no handlers in ListenToWidgets.
  Ref<SmartGridEx> WIDGET(mStoreItemTab3View, "content/CC/Storetype4/StoreItemTab3View/Viewport/Content");
};

}  // namespace game
