/*
 * Shows one team member as a row of a list. setData takes the member and redraws the row, while
 * the update methods change single parts between two calls of it, such as health, leader mark or a
 * partner's state. mData links them: the partner and click handlers read it, and do nothing while
 * it is null. The constructor finds the widgets and subscribes to events; destroy undoes this and
 * drops the references.
 */
#include "features/social/team/TeamItemRenderer.h"

#include "app/tools/GameTools.h"
#include "config/RowIn.h"
#include "config/texts/TextData.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/character/CreateRoleData.h"
#include "features/partners/PartnerData.h"
#include "net/messages/CustomHeader.h"
#include "session/commands/GameCommand.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/UGUIImageLoader.h"

namespace game {

namespace {

// Ids up to 9 are drawn as mercenaries, and clicks are answered from 11 on.
constexpr int64_t kLastMercenary = 9, kFirstPlayer = 11;

// Without a path the picture keeps what it showed before.
void ShowPartner(UGUIImageLoader& picture, int64_t id) {
  const std::string path = PartnerData::GetPartnerRoundIconPath(id);
  if (!path.empty()) picture.SetImagePath(path);
}

void FillBar(Image& bar, int64_t value, int64_t most) {
  // Guards the division: with a maximum of 0 the bar stays as it is. Otherwise 50 of 200 fills it
  // to 0.25.
  if (most != 0) bar.SetFillAmount(float(value) / float(most));
}

}  // namespace

TeamItemRenderer::TeamItemRenderer(SceneObject* row, SceneObject* list) : SmartCustomGridItem(row, list) {
  // Comes first, since the other methods use the widgets without checking them.
  FindWidgets();
  mSubscriptions.Event("ShowHideFrameKuangEffect", {this, &TeamItemRenderer::OnShowFrameEffect});
  mSubscriptions.Click(*gameObject, {this, &TeamItemRenderer::OnClickRow});
  PATCHABLE_CONSTRUCTOR(this, row, list);
}

void TeamItemRenderer::setData(const Value& data) {
  PATCHABLE(this, data);
  constexpr float kFrameEffectScale = 0.6f;
  Own<TeamDataInfo> member = RowIn<TeamDataInfo>(data);
  // Data that holds no member leaves the row as it was, old member included.
  if (!member) return;
  // Must be set before ShowLineState and ShowPartners, which read the member from here.
  mData = member;
  const bool hired = member->rguid <= kLastMercenary;
  // A mercenary's name is a text key and is looked up; a player's is shown as it is. The Nullable
  // wrapper gives both branches the same type.
  name->SetContent(hired ? Nullable(TextData::GetCharacterText(member->memName)) : member->memName);
  levelText->SetContent(std::to_string(member->level));
  ShowLineState();
  ShowByScale(*yongb, hired);
  Activate(*levImage, !hired);
  // A member who has taken on a partner's look shows that partner's icon instead of the head for
  // the job and sex.
  if (member->changePartnerId > 0) {
    ShowPartner(*icon_loader, member->changePartnerId);
  } else {
    icon_loader->SetImagePath(CreateRoleData::GetPlayerHeadIcon(member->job, member->sex));
  }
  mFrame.Show(*frameIcon, member->HeadFrame, mEffectKuang, kFrameEffectScale);
  Activate(*leader, member->isLeader);
  ShowByScale(*follow, member->followTarget >= 1);
  ShowPartners();
}

void TeamItemRenderer::ShowLineState() {
  PATCHABLE(this);
  enum { kOffline, kPresent, kAway };
  // A state outside 0 to 2 keeps the present colours. Of the three known ones, 1 alone is shown in
  // colour; offline and away are both gray.
  if (mData->lineState < kOffline || mData->lineState > kAway) return;
  for (const Ref<Image>& image : {icon, hp, mp, leader})
    GameTools::SetButtonGray(image.Get(), mData->lineState != kPresent, Value());
}

void TeamItemRenderer::ShowPartners() {
  PATCHABLE(this);
  auto show = [this](Image& slot, UGUIImageLoader& picture, Image& icon, PartnerOf& shown, int64_t id) {
    ShowSafely(slot, id > 0);
    if (id > 0) ShowPartner(picture, id);
    const PartnerOf partner{mData->rguid, id};
    // Colour is restored only when the slot gets another partner or another member. A refresh with
    // the same pair keeps the gray that setPartnerLifeState gave a dead partner.
    if (std::exchange(shown, partner) != partner) GameTools::SetButtonGray(&icon, false, Value());
  };
  show(*partnerIma1, *partnerIcon1, *parIconIma1, mShownPartner1, mData->partnerId1);
  show(*partnerIma2, *partnerIcon2, *parIconIma2, mShownPartner2, mData->partnerId2);
  // The condition serves as the index: 0 is the size without partners, 1 the size with at least
  // one.
  RectOf(bgImage->GetSceneObject()).SetSizeDelta(bgScale.at(mData->partnerId1 > 0 || mData->partnerId2 > 0));
}

Value TeamItemRenderer::getData() {
  PATCHABLE(this);
  return ToValue(mData);
}

void TeamItemRenderer::destroy() {
  PATCHABLE(this);
  // The subscriptions are bound to this object, so they must end with it.
  mSubscriptions.Clear();
  mFrame.Cancel();
  mWidgets.Forget();
  mData = nullptr;
  gameObject = nullptr;
}

void TeamItemRenderer::updateHP(int64_t nHp, int64_t maxHp) {
  PATCHABLE(this, nHp, maxHp);
  FillBar(*hp, nHp, maxHp);
}

void TeamItemRenderer::updateMP(int64_t nMp, int64_t maxMp) {
  PATCHABLE(this, nMp, maxMp);
  FillBar(*mp, nMp, maxMp);
}

void TeamItemRenderer::setAggroImg(bool display) {
  PATCHABLE(this, display);
  Activate(*aggroImg, display);
}

void TeamItemRenderer::undateLeader(bool isLeader) {
  PATCHABLE(this, isLeader);
  Activate(*leader, isLeader);
}

void TeamItemRenderer::setPartnerLifeState(int64_t rguid, int64_t partnerId, int aliveState) {
  PATCHABLE(this, rguid, partnerId, aliveState);
  // An id of 0 is turned away because it would match an empty slot, whose id is 0 too.
  if (partnerId == 0 || !mData || (mData->partnerId1 == 0 && mData->partnerId2 == 0)) return;
  // An id of -1 stands for both partners at once.
  const bool both = partnerId == -1, dead = aliveState == 0;
  if (both || partnerId == mData->partnerId1) GameTools::SetButtonGray(parIconIma1.Get(), dead, Value());
  if (both || partnerId == mData->partnerId2) GameTools::SetButtonGray(parIconIma2.Get(), dead, Value());
}

void TeamItemRenderer::OnShowFrameEffect(const Value& shown) {
  PATCHABLE(this, shown);
  // The effect can be missing, in which case there is nothing to switch.
  if (mEffectKuang) mEffectKuang->SetActive(shown.AsBool());
}

void TeamItemRenderer::OnClickRow(SceneObject* go) {
  PATCHABLE(this, go);
  constexpr int kByName = 2;
  // Mercenaries have no player information to ask for. The request below goes by name, not by id.
  if (!mData || mData->rguid < kFirstPlayer) return;
  GameCommand::SendCustom(CustomHeader::CHECKINFO_CLIENT_TITLE_MSG, kByName, mData->memName);
  GameTools::isMySendInLua = true;
}

}  // namespace game
