/*
 * Fills the detail pane for the goods held in mitemData, lets the player set how many to buy, and
 * sends the purchase. SetRight_ItemInfo paints what depends on the selected goods and ends with
 * SetRight_ItemText, which repaints what depends on the count. Plus, minus, max and keypad
 * handlers work out a count and hand it to SetBuyNum, which stores it in buyNum and repaints. A
 * click on buy first raises an event that may allow the purchase at once; otherwise the callback
 * sent along with it can start the purchase later.
 */
#include "features/store/panel/StorePanel.h"

#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "audio/ui/UGUIPlaySound.h"
#include "audio/ui/UGUITool.h"
#include "config/texts/TextData.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/dungeons/chapters/CopyDataProvider.h"
#include "features/store/StoreDataProvider.h"
#include "features/store/cells/GoodsCell.h"
#include "resources/ResourcesDefine.h"
#include "session/clock/TimeSyncManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/widgets/images/PictureOrNone.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

// Highest count for goods without a limit. The keypad also caps limited goods at this number when
// the typed count is below what remains.
constexpr int kMostPieces = 999;

// Where the row of the count and the buy button stand.
struct BuyPaneLayout {
  Vector2 count, button;
};
// The count row moves 23 to the left when the max button is shown beside it. With a second limit
// text, the row and the buy button also move down, by 33 and 27.
constexpr BuyPaneLayout kWithoutLimit{{-115, -167}, {0, -330}};
constexpr BuyPaneLayout kWithLimit{{-138, -167}, {0, -330}};
constexpr BuyPaneLayout kWithTwoLimits{{-138, -200}, {0, -357}};

}  // namespace

void StorePanel::SetRight_ItemInfo() {
  PATCHABLE(this);
  // An itemId of 0 counts as no selection, and the pane then keeps what it last showed.
  if (!mitemData || mitemData->itemId == 0) return;
  ShowSelectedItem();
  startUpdate = mitemData->time > TimeSyncManager::Instance->ServerNowSecond();
  Activate(*mTimeTex, startUpdate);
  if (startUpdate) SetCurrentStateTime();
  mStore_ItemMoneyIcon->SetSpriteName(
      StoreDataProvider::GetCapitalSpriteNameByCostType(mitemData->capitalType));
  ShowSelectedLimits();
  // Must come after ShowSelectedLimits: for sold-out goods it hides the max button and moves the
  // count row back, overriding what that method has just set.
  SetRight_ItemText();
}

// Gifts bring their own icon and name and use a fixed quality. For other goods GetConfigItem
// writes quality and icon through its reference arguments, so the lookup has to precede the title,
// the coloured name and the frame, which all use quality.
void StorePanel::ShowSelectedItem() {
  PATCHABLE(this);
  const bool isGift = mitemData->IsGiftType;
  const std::string key = std::to_string(mitemData->itemId);
  int quality = GoodsCell::kGiftQuality;
  Nullable<std::string> icon = mitemData->giftIcon, name = mitemData->giftName;
  Activate(*mStore_Jianjie, !isGift);
  mStore_ItemDec->SetContent(isGift ? "" : TextData::GetPropText(key + "_des"));
  if (!isGift) CopyDataProvider::GetConfigItem(mitemData->itemId, quality, icon);
  mTitleImg->SetSpriteName(StoreDataProvider::GetItemTitleColor(quality));
  ShowPictureOrNone(*mStore_ItemIcon, icon);
  if (!isGift) name = StoreDataProvider::GetTextColorLevel(quality, TextData::GetCharacterText(key));
  mStore_ItemName->SetContent(name);
  // Quality counts from 1 and the sprites from 0, so quality 3 takes sprite 2.
  mStore_ItemIconDi->SetSpriteIndex(quality - 1);
  mStore_ItemIconDi->GetTransform().SetLocalScale(Vector3(1));
  Activate(*mStore_BindIma, mitemData->bindState == 1);
}

void StorePanel::ShowSelectedLimits() {
  PATCHABLE(this);
  // The second limit counts only for goods that have the first one, so twice implies limited and
  // the layout choice below can test twice first.
  bool limited = mitemData->HasLimit(), twice = limited && mitemData->subLimitNum >= 1;
  Activate(*mStore_ItemPurObj, limited);
  Activate(*mMaxBtn, limited);
  Activate(*mStore_ItemSubPurObj, twice);
  if (limited)
    mStore_ItemPurObj->SetContent(
        TextData::GetText(mitemData->limitType == 0 ? "UI_Store_028" : "UI_Store_029"));
  if (twice) mStore_ItemSubPurObj->SetContent(TextWith("UI_Shop_20", {mitemData->subLimitNum}));
  const BuyPaneLayout& layout = twice ? kWithTwoLimits : limited ? kWithLimit : kWithoutLimit;
  mConentText1->SetAnchoredPosition(layout.count);
  RectOf(mStore_ItemBuy->GetSceneObject()).SetAnchoredPosition(layout.button);
  mStore_ItemPur->SetContent(fmt::format("{}/{}", mitemData->alreadyBuyNum, mitemData->stopBuy_num));
}

// Runs after each change of the count as well as after a new selection, so it touches only texts,
// greying and the sold-out layout.
void StorePanel::SetRight_ItemText() {
  PATCHABLE(this);
  if (!mitemData) return;
  bool soldOut = mitemData->isSoldOut;
  mStore_ItemBuyNum->SetContent(std::to_string(buyNum));
  GameTools::SetButtonGray(mStore_ItemBuy.Get(), soldOut, Value());
  GameTools::SetButtonGray(mStore_ItemMoneyIcon->GetSceneObject().Get<Image>(), soldOut, Value());
  if (soldOut) {
    Activate(*mMaxBtn, false);
    mConentText1->SetAnchoredPosition(kWithoutLimit.count);
  }
  // The price is for the whole count, not for one piece.
  std::string total = GameTools::FormatMoney(mitemData->PriceOf(buyNum), false, -1);
  mStore_ItemMoneyNum->SetContent(TextWith("Drop_6", {soldOut ? "5b4230ff" : "a45101ff", total}));
}

// Shows the seconds left until mitemData->time. With a time of 1000, the text gets 10 at 990 and 0
// at 1000; at 1001 the countdown ends, the goods list is requested again without a type filter,
// and the panel is destroyed.
void StorePanel::SetCurrentStateTime() {
  PATCHABLE(this);
  if (!mitemData) return;
  int64_t now = TimeSyncManager::Instance->ServerNowSecond();
  if (mitemData->time >= now) return mTimeTex->SetContent(SaleTimeText(mitemData->time - now));
  startUpdate = false;
  if (currentSubType)
    StoreDataProvider::sendMessage_GetDataList(currentSubType->type, currentSubType->index, 0);
  DestroyWithAuctions(UIPanelIDDefine::StorePanel);
}

void StorePanel::onCloseRightConentIma(SceneObject* go) {
  PATCHABLE(this, go);
  mRightConentObj->SetActive(false);
}

// Closes at most one window per call, the keypad before the others, and returns true if it closed
// one. False means that none of them was open.
bool StorePanel::CloseOwnWindow() {
  if (InputPanel && InputPanel->IsSelfActive()) {
    // Goes through the toggle instead of hiding the keypad directly, so that a count of 0 is
    // raised to 1 on closing.
    onClickOpenInputPanel(nullptr);
    return true;
  }
  for (const Ref<SceneObject>& window : {mLookItemObj, mRightConentObj}) {
    if (!window || !window->IsSelfActive()) continue;
    window->SetActive(false);
    return true;
  }
  return false;
}

// Stores the count as given, without a range check. Callers must bring it into range; 0 is
// accepted because the keypad passes through it while a number is being edited.
void StorePanel::SetBuyNum(int count) {
  PATCHABLE(this, count);
  buyNum = count;
  SetRight_ItemText();
}

void StorePanel::onClickStroe_ItemAddNum(SceneObject* go, bool pressed) {
  PATCHABLE(this, go, pressed);
  AddPiece();
}

void StorePanel::onClickStroe_ItemDelNum(SceneObject* go, bool pressed) {
  PATCHABLE(this, go, pressed);
  // Raising to 2 before subtracting gives a floor of 1: 5 becomes 4, while 1 and 0 both become 1.
  SetBuyNum(std::max(buyNum, 2) - 1);
}

void StorePanel::onClickStroe_ItemAddNum2(SceneObject* go) {
  PATCHABLE(this, go);
  AddPiece();
}

// Adds one piece up to what remains of the limit, or up to kMostPieces without a limit. If nothing
// remains, only a tip appears and the count stays.
void StorePanel::AddPiece() {
  if (!mitemData) return;
  int most = mitemData->HasLimit() ? mitemData->Remaining() : kMostPieces;
  if (most == 0) return ShowTip(TextData::GetText("UI_Store_Tips_02"));
  // Capping at most - 1 before adding keeps the result within most: with 5 remaining, 4 becomes 5
  // and 5 stays 5.
  SetBuyNum(std::min(buyNum, most - 1) + 1);
  if (!mitemData->HasLimit() && buyNum == kMostPieces) ShowTip(TextData::GetText("UI_Shop_18"));
}

void StorePanel::onClickStroe_ItemDelNum2(SceneObject* go) {
  PATCHABLE(this, go);
  SetBuyNum(std::max(buyNum, 2) - 1);
}

void StorePanel::onClickMaxBtn() {
  PATCHABLE(this);
  if (mitemData) SetBuyNum(mitemData->Remaining());
}

void StorePanel::onClickMaxBtn(SceneObject* go) {
  PATCHABLE(this, go);
  if (mitemData) SetBuyNum(mitemData->Remaining());
}

// Toggles the keypad. The first call finds no keypad and loads its template, and
// onStoreLoaderComplete then shows it; later calls only switch its visibility.
void StorePanel::onClickOpenInputPanel(SceneObject* go) {
  PATCHABLE(this, go);
  // Makes the next digit start a new number instead of extending the count already shown.
  flagClickNumber = false;
  if (!InputPanel)
    return LoadUITemplate(ResourcesDefine::mUIItemPath + "SmallKeyboardRender",
                          mKeypadLoad.Newest(this, &StorePanel::onStoreLoaderComplete));
  const bool closing = InputPanel->IsSelfActive();
  // Deleting digits can leave a count of 0, which must not remain once the keypad is gone.
  if (closing && buyNum == 0) SetBuyNum(1);
  InputPanel->SetActive(!closing);
  if (!closing) SetRight_ItemText();
}

void StorePanel::onStoreLoaderComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  constexpr Vector2 kKeypadPlace{-665, 0};
  SceneObject* keypad = CopyUnder(o.Get(), mCCObj->GetTransform());
  if (!keypad) return;
  // Keeping the copy here is what makes later clicks toggle it instead of loading another.
  InputPanel = keypad;
  keypad->SetName("Keypad");
  RectOf(*keypad).SetAnchoredPosition(kKeypadPlace);
  auto bind = [&](Ref<Image>& key, const std::string& name, void (StorePanel::*handler)(SceneObject*)) {
    key = Widgets::At<Image>(&keypad->GetTransform(), name);
    SetClick(*key, {this, handler});
  };
  // Background and OK share the toggle handler, which closes the keypad because it is active
  // whenever they can be clicked.
  bind(InputPanelClose, "bg", &StorePanel::onClickOpenInputPanel);
  bind(mOkImage, "OKBtn", &StorePanel::onClickOpenInputPanel);
  bind(mRemoveBtn, "RemoveBtn", &StorePanel::OnNumRemoveClicKEventHandler);
  int digit = 0;
  // The order matters: digit runs from 0 to 9 alongside this list and gives the child name to look
  // up. OnNumClickEventHandler later reads the typed digit from that same name.
  for (Ref<Image>* key : {&mZeroImage, &mOneImage, &mTwoImage, &mThreeImage, &mFourImage, &mFiveImage,
                          &mSixImage, &mSevenImage, &mEightImage, &mNineImage})
    bind(*key, std::to_string(digit++), &StorePanel::OnNumClickEventHandler);
  keypad->SetActive(true);
  SetRight_ItemText();
}

void StorePanel::OnNumClickEventHandler(SceneObject* go) {
  PATCHABLE(this, go);
  if (!mitemData || !go) return;
  // The exchange returns the old flag and sets it in one step. With 1 shown on opening, typing 2
  // gives 2 rather than 12, and a following 5 gives 25.
  std::string before = std::exchange(flagClickNumber, true) ? mStore_ItemBuyNum->Content() : "";
  int typed = GameTools::IntParse(before + go->Name());
  // With 30 remaining, a typed 45 becomes 30. Without a limit, 4500 becomes 999.
  bool reachesLimit = mitemData->HasLimit() && typed >= mitemData->Remaining();
  SetBuyNum(reachesLimit ? mitemData->Remaining() : std::min(typed, kMostPieces));
}

// Drops the last digit of the shown count, so 25 becomes 2. A result of 0 is allowed here, since
// closing the keypad turns it into 1.
void StorePanel::OnNumRemoveClicKEventHandler(SceneObject* go) {
  PATCHABLE(this, go);
  std::string typed = mStore_ItemBuyNum->Content();
  if (!typed.empty()) typed.pop_back();
  SetBuyNum(std::max(GameTools::IntParse(typed), 0));
}

void StorePanel::onClickStore_ItemBuy(SceneObject* go) {
  PATCHABLE(this, go);
  if (!mitemData) return;
  auto question = Make<BuyCapItem>();
  question->capitalType = mitemData->capitalType;
  question->NeedMoneyNum = mitemData->PriceOf(buyNum);
  int currency = 0;
  // Fills the four amounts in order, with currency types 0 to 3.
  for (int64_t* held :
       {&question->capital_0, &question->capital_1, &question->capital_2, &question->capital_3})
    *held = StoreDataProvider::GetCoinByType(currency++);
  question->mClickCallBack = {this, &StorePanel::ClickCallBack};
  // Cleared before the event so that a yes from an earlier purchase can't count for this one. It
  // is read right after the event, so only an answer given during RaiseEvent buys directly.
  StoreDataProvider::IsCanBuy = false;
  RaiseEvent("ToLuaIsCanBuyEvent", ToValue(question));
  if (StoreDataProvider::IsCanBuy) Buy();
}

void StorePanel::ClickCallBack() {
  PATCHABLE(this);
  Buy();
}

void StorePanel::Buy() {
  if (!mitemData) return;
  StoreDataProvider::sendMessage_buy(mitemData->goodsId, buyNum);
  // The sound is played from a one-shot timer after the request is sent, and only if the buy
  // button carries a UGUIPlaySound.
  TimerCallback ring(this, [this](const ValueList&) {
    if (auto* sound = mStore_ItemBuy->GetSceneObject().Get<UGUIPlaySound>())
      UGUITool::PlaySound(sound->audioClip.Get(), sound->volume, sound->pitch);
  });
  TimerManager::Instance->AddOnceTimer("waitAudioSource", kShortWait, ring);
}

}  // namespace game
