/*
 * Fills one chapter card from a OneKindItem and answers its taps. The constructor finds the
 * widgets, asks for the chest's effect and wires the clicks; setData then stores the row and
 * derives the texts, chests, stars and lock from it. mBaoXinagIndex links display and input:
 * ShowChests sets it, OnClickChest uses it to choose between claiming and viewing, and
 * OnGlowLoaded reads it because the effect may arrive after the data.
 */
#include "features/dungeons/chapters/CopyZhangJieItemRender.h"

#include "app/events/RaiseEvent.h"
#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "config/texts/TextData.h"
#include "engine/core/text/Text.h"
#include "engine/scene/Component.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/tween/Ease.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/dungeons/chapters/CopyDataProvider.h"
#include "features/items/RewardData.h"
#include "resources/ResourcesDefine.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "ui/widgets/tweens/TweenManager.h"

namespace game {

namespace {

struct Chest {
  int stars;  // that it takes
  bool isTaken;
};

std::array<Chest, 3> ChestsOf(const OneKindItem& data) {
  return {{{data.conf->Star1, data.chest1 != 0},
           {data.conf->Star2, data.chest2 != 0},
           {data.conf->Star3, data.chest3 != 0}}};
}

}  // namespace

CopyZhangJieItemRender::CopyZhangJieItemRender(Transform& root, int SortOrder) {
  mWidgets.Find(root);
  if (ShowsUIEffects()) {
    LoadUITemplate(ResourcesDefine::mUIEffectPath + "UI_GQ_boxenableopen2",
                   [card = Ref(this), SortOrder](const Own<Object>& o, const Value&) {
                     // Loading may end after the card or its chest widget is gone, so both are
                     // tested first.
                     if (card && card->baox) card->OnGlowLoaded(o, SortOrder);
                   });
  }
  SetClick(*bg, {this, &CopyZhangJieItemRender::OnClickChapter});
  // All four icons share one handler; which chest is meant comes from mBaoXinagIndex, not from the
  // tapped object.
  for (const auto& icon : ChestIcons()) SetClick(*icon, {this, &CopyZhangJieItemRender::OnClickChest});
  PATCHABLE_CONSTRUCTOR(this, root, SortOrder);
}

std::array<Ref<RectTransform>, 4> CopyZhangJieItemRender::ChestIcons() const {
  return {baoxiang1, baoxiang2, baoxiang3, baoxiang33};
}

void CopyZhangJieItemRender::OnGlowLoaded(const Own<Object>& o, int sortOrder) {
  PATCHABLE(this, o, sortOrder);
  mBaoxEffect = CopyUnder(o.Get(), *baox);
  if (!mBaoxEffect) return;
  RectOf(*mBaoxEffect).SetAnchoredPosition({80, -34});
  mBaoxEffect->SetActive(mBaoXinagIndex > 0);  // the card may be shown before the effect has loaded
  GameTools::SetRendererOrder(mBaoxEffect.Get(), sortOrder + kEffectAbovePanel);
}

void CopyZhangJieItemRender::OnClickChapter(SceneObject* go) {
  PATCHABLE(this, go);
  RaiseEvent("MainChapterClickEvent", ToValue(mItemData));
}

void CopyZhangJieItemRender::OnClickChest(SceneObject* go) {
  PATCHABLE(this, go);
  if (mBaoXinagIndex == 0) return OpenPanel(UIPanelIDDefine::CopyBaoXViewPanel, ToValue(mItemData));
  CopyDataProvider::SendRecvStarReward(mItemData->conf->Id, mBaoXinagIndex);
  // Who taps again before the answer means the next one.
  const auto chests = ChestsOf(*mItemData);
  // The index counts from 1 and the array from 0, so the current chest's index is already the next
  // one's position: after chest 1 is claimed, chests[1] is the second.
  if (const auto next = size_t(mBaoXinagIndex);
      next < chests.size() && !chests[next].isTaken && mItemData->allStar >= chests[next].stars)
    ++mBaoXinagIndex;
}

void CopyZhangJieItemRender::setData(const Own<OneKindItem>& data) {
  PATCHABLE(this, data);
  // A null row leaves the card as it was. Otherwise mItemData must be stored before ShowChests and
  // ShowLock, which read it.
  if (!data) return;
  mItemData = data;
  const Own<ChapterItem> chapter = data->conf;
  bg->SetImagePath(chapter->IconPath);
  name->SetContent(TextData::GetCharacterText(chapter->Name));
  lockDecs->SetContent(TextData::GetText(chapter->LockDecs));
  ShowSafely(*red, false);
  canGetItemTex->SetContent(TextWith("UI_CopyTex_01", {chapter->Star3}));
  ShowChests();
  ShowLock();
  // Icon and caption depend on DropItem3 and Star3 alone, whichever chest is current. Of several
  // entries the last is shown.
  auto rewards = ParseItem(RewardData::GetItem(GameTools::LongParse(chapter->DropItem3)));
  if (!rewards.empty()) setAwardData(canGetItemObj->GetSceneObject(), rewards.back().Get());
}

// The card is about the first chest that is still to be earned or taken.
void CopyZhangJieItemRender::ShowChests() {
  PATCHABLE(this);
  constexpr Vector2 kShown{77, 16}, kOutOfView{9000, 16};
  const auto chests = ChestsOf(*mItemData);
  const int kChests = int(chests.size()), allStar = mItemData->allStar;
  // With thresholds 5, 10 and 15, the first chest taken and 12 stars, chest becomes 1,
  // mBaoXinagIndex 2, and the texts read 10 and /10. With 7 stars the index is 0 and they read 7
  // and /10.
  int chest = 0;
  while (chest < kChests && allStar >= chests[chest].stars && chests[chest].isTaken) ++chest;
  bool claimable = chest < kChests && allStar >= chests[chest].stars;
  // Once all are taken, chest equals kChests, so it is held at the last one to stay inside the
  // array.
  int target = chests[std::min(chest, kChests - 1)].stars;

  mBaoXinagIndex = claimable ? chest + 1 : 0;
  // Runs up to kChests itself, because the fourth icon stands for all taken.
  for (int i = 0; i <= kChests; ++i) ChestIcons()[i]->SetAnchoredPosition(i == chest ? kShown : kOutOfView);
  ShowSafely(*wanC, chest == kChests);
  Activate(mBaoxEffect, claimable);
  xingNum1->SetContent(std::to_string(claimable ? target : allStar));
  xingNum2->SetContent(fmt::format("/{}", target));
}

void CopyZhangJieItemRender::ShowLock() {
  PATCHABLE(this);
  // With a currentMaxMainChapter of 5, chapter 5 is open and chapter 6 is locked.
  bool unlocked = mItemData->currentMaxMainChapter >= mItemData->conf->Id;
  ShowSafely(*lockIma, !unlocked);
  for (Component* part :
       std::initializer_list<Component*>{&*baoxDecs, &*baoxDecsBg, &*baox, &*xingNum1, &*xingNum2})
    ShowSafely(*part, unlocked);
}

Own<OneKindItem> CopyZhangJieItemRender::getData() const {
  PATCHABLE(this);
  return mItemData;
}

Ref<RectTransform> CopyZhangJieItemRender::getRect() const {
  PATCHABLE(this);
  return mRectTransform;
}

void CopyZhangJieItemRender::SlideIn(int i, int count) {
  PATCHABLE(this, i, count);
  constexpr float kDistanceStep = 60, kSeconds = 0.06f;
  ShowSafely(*mRectTransform, false);
  std::string timer = std::to_string(mItemData->conf->Id);
  TimerManager::Instance->AddOnceTimer(
      timer, (i - 1) * kCardDelay,
      [timer, root = mRectTransform, distance = (count - i) * kDistanceStep](const ValueList&) {
        TimerManager::Instance->RemoveTimer(timer);
        if (!root) return;
        ShowSafely(*root, true);
        Vector2 place = root->AnchoredPosition();
        root->SetAnchoredPosition(place + Vector2(distance, 0));
        TweenManager::Instance->DOAnchorPos(*root, place.x, place.y, kSeconds, {}, Ease::Linear);
      });
}

void CopyZhangJieItemRender::effectSort(int orderNum) {
  PATCHABLE(this, orderNum);
  if (mBaoxEffect) GameTools::SetRendererOrder(mBaoxEffect.Get(), orderNum + kEffectAbovePanel);
}

void CopyZhangJieItemRender::destroy() {
  PATCHABLE(this);
  if (!bg) return;
  for (const auto& icon : ChestIcons()) SetClick(*icon, {});
  SetClick(*bg, {});
}

std::vector<Own<CopyRewardItem>> CopyZhangJieItemRender::ParseItem(const RewardItem* reward) const {
  PATCHABLE(this, reward);
  std::vector<Own<CopyRewardItem>> entries;
  if (!reward) return entries;
  // "101,5,1;102,3" gives one entry, as a part without exactly three fields is skipped.
  for (std::string_view part : Split(reward->Items, ';')) {
    auto fields = Split(part, ',');
    if (fields.size() != 3) continue;
    CopyRewardItem& entry = *entries.emplace_back(Make<CopyRewardItem>());
    entry.sprName = fields[0];
    entry.count = fields[1];
    entry.band = fields[2];
  }
  return entries;
}

void CopyZhangJieItemRender::setAwardData(SceneObject& iconObject, const CopyRewardItem* entry) {
  PATCHABLE(this, iconObject, entry);
  if (!entry) return;
  const Transform* root = &iconObject.GetTransform();
  Ref<UGUIImageLoader> icon = Widgets::At<UGUIImageLoader>(root, "Icon");
  auto look = CopyDataProvider::LookOf(GameTools::LongParse(entry->sprName));
  Widgets::At<Text>(root, "Num")->SetContent(entry->count);
  if (!look.icon.empty()) icon->SetImagePath(look.icon);
  // Sprites count from 0, so quality 1 takes sprite 0.
  Widgets::At<UGUISpriteName>(root, "quality")->SetSpriteIndex(look.quality - 1);
  ShowSafely(*Widgets::At<Image>(root, "Band"), entry->band == "1");
  // The handler keeps its own copy of the id, because the entry belongs to a list that setData
  // drops when it returns.
  SetClick(*icon,
           [item = entry->sprName](SceneObject*) { ReopenPanel(UIPanelIDDefine::ItemInfoPanel, item); });
}

}  // namespace game
