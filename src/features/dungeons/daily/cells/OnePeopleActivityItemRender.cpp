/*
 * Fills a card for an activity, slides it in and reports taps on its picture. The constructor
 * finds the widgets, names the card by its index and starts the slide, so it has to run before
 * setData can write to them. setData keeps the activity in mdata, which getData returns and a tap
 * sends along with its event; what happens on the tap is up to the listeners.
 */
#include "features/dungeons/daily/cells/OnePeopleActivityItemRender.h"

#include "app/events/RaiseEvent.h"
#include "config/RowIn.h"
#include "config/texts/TextData.h"
#include "engine/core/math/Colors.h"
#include "engine/scene/SceneObject.h"
#include "engine/tween/Ease.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Text.h"
#include "features/dungeons/chapters/CopyDataProvider.h"
#include "features/dungeons/daily/ActivityDisplay.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/PictureOrNone.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/tweens/TweenManager.h"

namespace game {

OnePeopleActivityItemRender::OnePeopleActivityItemRender(SceneObject& card, int ind) {
  constexpr Vector2 kFrom{800, -224}, kTo{111, -224};
  constexpr float kSeconds = 0.2f, kSecondsMore = 0.1f;
  mWidgets.Find(card.GetTransform());
  card.SetName(std::to_string(ind));
  // Put at the start before the tween begins, so the frame moves left from x 800 to 111 at an
  // unchanged y of -224.
  frame->SetLocalPosition({kFrom, 0});
  TweenManager::Instance->DoLocalMove(*frame, kTo.x, kTo.y, kSeconds + kSecondsMore * AddItemIndex++,
                                      Ease::InOutCubic, {});
  SetClick(*Close, {this, &OnePeopleActivityItemRender::OnClickPicture});
  PATCHABLE_CONSTRUCTOR(this, card, ind);
}

void OnePeopleActivityItemRender::setData(const Value& _data) {
  PATCHABLE(this, _data);
  // Stored before the test, so data of another kind empties mdata while the card still shows its
  // former texts and pictures.
  const Own<NinjaDelegaDataItem> activity = mdata = RowIn<NinjaDelegaDataItem>(_data);
  if (!activity) return;
  const Own<NinjaDelegaItem> row = activity->conf;
  const NinjaDelegaItem& conf = *row;

  // Either a RequireNumProp or a requireCount of at least 1 makes the activity counted. With
  // neither, the text of the times left is set to empty.
  bool isCounted = !conf.RequireNumProp.empty() || activity->requireCount >= 1;
  mText->SetContent(isCounted ? TextWith("UINinjaDelega_23", {activity->TimesLeft()}) : "");
  ShowSafely(*activeTx, conf.OnceActivityValue >= 1);
  if (conf.OnceActivityValue >= 1)
    activeTx->SetContent(fmt::format("{}:{}/{}", TextData::GetText("UINinjaDelega_26"),
                                     activity->complateCount * conf.MaxActivityValue,
                                     conf.RequireNum * conf.MaxActivityValue));
  // The partner practice hides both texts; they are still filled below, which does not show them.
  ShowSafely(*decs, conf.ID != kPartnerPracticeActivity);
  ShowSafely(*mText, conf.ID != kPartnerPracticeActivity);
  // A closed activity tells its own opening time, and one in another state gets the common text.
  decs->SetContent(TextData::GetText(activity->state == NinjaDelegaDataItem::kClosed ? conf.TabTimeDesc
                                                                                     : "UI_NinjiaTime_045"));
  decs->SetColor(kBlack);

  Close->SetImagePath(conf.OnePeopleBigIcon);
  nameIcon->SetImagePath(conf.OnePeopleNmaeIcon);
  ShowPictureOrNone(*capital, CopyDataProvider::LookOf(conf.MainRewardItem).icon);
}

Own<NinjaDelegaDataItem> OnePeopleActivityItemRender::getData() const {
  PATCHABLE(this);
  return mdata;
}

SceneObject* OnePeopleActivityItemRender::getObject() const {
  PATCHABLE(this);
  return &mTran->GetSceneObject();
}

void OnePeopleActivityItemRender::SetVector(float position_x) {
  PATCHABLE(this, position_x);
  constexpr float kY = 220;
  // Moves the card itself, whereas the slide moves the frame inside it, so placing a card does not
  // disturb a running slide. The height is fixed and just x comes from the caller.
  RectOf(*Ref(getObject())).SetAnchoredPosition({position_x, kY});
}

void OnePeopleActivityItemRender::OnClickPicture(SceneObject* go) {
  PATCHABLE(this, go);
  RaiseEvent("OnePeopleActivityEvent", ToValue(mdata));
}

}  // namespace game
