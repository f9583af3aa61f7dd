/*
 * Lays out the row of chapter cards and the gap in which the selected chapter's map unfolds.
 * SetZhangJieInfo fills the cards and, on a fresh start, hides the map, lets the cards slide in
 * and sets a timer for LayOutAfterSlideIn, which opens the gap and scrolls to the selection. Later
 * clicks go through OnMainChapterClickEvent, which folds the map or moves it to another card. Both
 * rely on LayOutRow for the positions, and on inCopyID for the selected chapter. The cards must
 * have their data before LayOutRow runs, since it finds the chapter through them.
 */
#include "features/dungeons/chapters/CopyPanel.h"

#include "app/timing/TimerManager.h"
#include "app/tools/GameTools.h"
#include "config/RowIn.h"
#include "config/RowMap.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Ease.h"
#include "engine/ui/RectTransform.h"
#include "features/dungeons/chapters/MainChapterData.h"
#include "features/dungeons/copies/ChapterData.h"
#include "features/dungeons/copies/CopyItem.h"
#include "features/dungeons/daily/NinjaDelegaDataProvider.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/tweens/TweenManager.h"

namespace game {

namespace {

constexpr float kFirstCardX = 130, kMapWidth = 1334, kRowMargin = 180, kRowHeight = 582;
constexpr Vector2 kMapFromCard{210, 270};

}  // namespace

// Positions count from 0: with the width of 340, card 0 stands at 130 and card 2 at 810.
float CopyPanel::CardX(int position) const {
  return kFirstCardX + float(mZhangItemWidth * position);
}

void CopyPanel::SetZhangJieInfo(bool isStart) {
  PATCHABLE(this, isStart);
  ValueList cards;
  for (const Own<ChapterItem>& chapter : MainChapterData::GetChapterList()) {
    const int position = int(cards.size());
    Own<ChestItem> chests = CurrentMianChapterChestData(chestData, chapter->Id);
    auto data = Make<OneKindItem>();
    data->index = position + 1;
    data->conf = chapter;
    data->currentMaxMainChapter = mCurrentLockMaxMainChapter;
    data->allStar = GetCurrentStar(chapter->Id);
    data->chest1 = chests->chest1, data->chest2 = chests->chest2, data->chest3 = chests->chest3;
    cards.push_back(ToValue(data));

    // Cards are made once and kept; a later call finds them by position and just gives them new
    // data.
    if (position >= int(mZhangJieClassTab.size())) {
      SceneObject& card = *CopyUnder(&mZhangJieItemObj->GetSceneObject(), *mZhangJieContent);
      card.SetActive(true);
      mZhangJieClassTab.push_back(Make<CopyZhangJieItemRender>(card.GetTransform(), SortOrder()));
      RectOf(card).SetAnchoredPosition({CardX(position), 0});
    }
    mZhangJieClassTab.at(position)->setData(data);
  }
  // A mere refresh ends here, so the cards, the map and the scroll position stay where they are.
  if (!isStart) return;

  const int count = int(cards.size());
  ShowSafely(mCopyItemObj, false);
  for (int i = 0; i < count; ++i) mZhangJieClassTab.at(i)->SlideIn(i + 1, count);
  mZhangJieContent->SetSizeDelta({CardX(count - 1) + kRowMargin, kRowHeight});
  // The wait grows with the sum of the positions: 5 cards wait for 5 * 4 / 2 = 10 card delays. The
  // product of two neighbouring numbers is even, so the integer division loses nothing. The 0 is
  // the scroll distance used when no card is selected.
  TimerManager::Instance->AddOnceTimer(kLayoutTimer, kCardDelay * float(count * (count - 1) / 2),
                                       {this, &CopyPanel::LayOutAfterSlideIn}, ValueList{Value(cards), 0});
}

Own<ChestItem> CopyPanel::CurrentMianChapterChestData(const std::vector<Own<ChestItem>>& chests,
                                                      int64_t kind) const {
  PATCHABLE(this, chests, kind);
  return NinjaDelegaDataProvider::ChestsOf(kind, chests);
}

int CopyPanel::GetCurrentStar(int64_t mainChapterId) const {
  PATCHABLE(this, mainChapterId);
  return NinjaDelegaDataProvider::StarsOf(mainChapterId, Passes(copyNormal));
}

// Leaves room for the map after the card of a chapter, and returns that card's position; -1 for none.
int CopyPanel::LayOutRow(int64_t unfolded) {
  int found = -1;
  const auto cards = mZhangJieClassTab;
  const int count = int(cards.size());
  for (int i = 0; i < count; ++i) {
    CopyZhangJieItemRender& card = *cards[i];
    TweenManager::Instance->DoKill(*card.getRect());  // a slide that is still on would take it back
    // The gap starts after the unfolded card, as found is set only once that card has its place.
    // With the card at position 1 unfolded, it stays at 470, the map goes to 680, 270 and the card
    // at position 2 moves from 810 to 2144.
    card.getRect()->SetAnchoredPosition({CardX(i) + (found >= 0 ? kMapWidth : 0), 0});
    if (card.getData()->conf->Id != unfolded) continue;
    found = i;
    RectOf(*mCopyItemObj).SetAnchoredPosition(Vector2(CardX(i), 0) + kMapFromCard);
  }
  // Three cards need 810 + 180 = 990, and 2324 with the map among them.
  mZhangJieContent->SetSizeDelta({CardX(count - 1) + kRowMargin + (found >= 0 ? kMapWidth : 0), kRowHeight});
  return found;
}

// Its arguments are the cards' data, and how far to scroll when no card is the selected one's.
void CopyPanel::LayOutAfterSlideIn(const ValueList& args) {
  PATCHABLE(this, args);
  constexpr float kScrollSeconds = 0.5f;
  TimerManager::Instance->RemoveTimer(kLayoutTimer);
  // The view may be gone by the time the timer fires.
  if (!ViewObject) return;
  ShowSafely(mCopyItemObj, true);
  for (const auto& card : std::vector(mZhangJieClassTab)) {
    // The card's own data, which is newer than the timer's when a chest was taken meanwhile.
    Own<OneKindItem> data = card->getData();
    // The data is shared with the card, which is given it again so that it takes up the changed
    // flag.
    data->open = data->conf->Id == inCopyID;
    card->setData(data);
  }
  int selected = LayOutRow(inCopyID);
  int scroll = selected >= 0 ? selected * mZhangItemWidth : args.at(1).As<int>();
  // The row moves left, so the target is negative: the card at position 2 and a LeftDis of 100
  // give -(680 + 100) = -780.
  scroll += FieldOr(ChapterData::GetCopyDataByID(mCurrentLockMaxChapter), &CopyItem::LeftDis);
  TweenManager::Instance->DOAnchorPos(*mZhangJieContent, float(-scroll),
                                      mZhangJieContent->AnchoredPosition().y, kScrollSeconds, {},
                                      Ease::Linear);
}

void CopyPanel::OnMainChapterClickEvent(const Value& card) {
  PATCHABLE(this, card);
  Own<OneKindItem> clicked = RowIn<OneKindItem>(card);
  if (!clicked) return;
  bool wasSelected = clicked->conf->Id == inCopyID;
  // A click on the selected chapter folds its map only while the map is showing; otherwise it
  // unfolds it again.
  bool folds = wasSelected && GameTools::SelfSafeActive(mCopyItemObj.Get());
  ShowSafely(mCopyItemObj, !folds);
  if (folds) {
    // No card is expected to have the id 0, so this closes the gap. inCopyID is kept, and the next
    // click on the same card opens its map again.
    LayOutRow(0);
    return;
  }
  inCopyID = int(clicked->conf->Id);
  SetCurrentChapterData();
  bool isLast = LayOutRow(inCopyID) == int(mZhangJieClassTab.size()) - 1;
  // Opening the selected chapter again leaves the scroll position alone, except for the last card.
  // The index counts from 1, so index 3 scrolls to -680.
  if (!wasSelected || isLast)
    mZhangJieContent->SetAnchoredPosition(
        {float(-mZhangItemWidth * (clicked->index - 1)), mZhangJieContent->AnchoredPosition().y});
}

}  // namespace game
