/*
 * Runs what the boss frame has beyond the small one: the threat gauge, the will lock effect and
 * the panel that names a small boss's owner. The owner's id is read from the boss, his name and
 * portrait are asked for by message. UpdateSBossProperties sends that request when the owner
 * changes, and OnCustomChatMyMsg fills the panel from the answer. GameTools::isMySendInCSharp
 * links the two.
 */
#include "app/tools/GameTools.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/character/FrameData.h"
#include "net/messages/CustomHeader.h"
#include "session/commands/GameCommand.h"
#include "ui/hud/parts/LabelTexts.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/main/target/MainFightPanel.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/effects/UIEffectManager.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"

namespace game {

namespace {

// From green over yellow to red.
Color ThreatColor(float share) {
  // Up to 0.3 red rises, so 0.15 gives half red with full green. Up to 0.5 green falls from 1 to a
  // third, and from there to 0 at a share of 1. Both formulas give a third at 0.5, so the colour
  // does not jump.
  constexpr float kYellowAt = 0.3f, kOrangeAt = 0.5f;
  if (share <= kYellowAt) return {share / kYellowAt, 1, 0, 1};
  if (share <= kOrangeAt) return {1, 1 - (share - kYellowAt) / kYellowAt, 0, 1};
  return {1, 1 - ((share - kOrangeAt) / 1.5f + 0.6666667f), 0, 1};
}

void DestroyAllBelow(Transform& parent) {
  // It counts down because destroying a child at once shifts the indexes of those after it.
  for (int i = parent.ChildCount() - 1; i >= 0; --i) parent.Child(i).GetSceneObject().DestroyNow();
}

int64_t FirstAttackerOf(const IUnitObject* boss) {
  return boss ? MirrorOf(*boss).QueryPropInt64("RC_FirstDamagePlayer") : 0;
}

}  // namespace

void MainFightPanel::OnHateChange(const Value& share) {
  PATCHABLE(this, share);
  float value = float(share.AsDouble());
  Activate(*mBossHatebackma, value != 0);
  if (value == 0 || value == -1) return;
  mBossHateTex->SetContent(fmt::format("{:.7g}%", value * 100));
  // The text also shows shares above 1, but the colour then stays: ThreatColor(1.2) would give a
  // negative green.
  if (value <= 1) mBossHateballma->SetColor(ThreatColor(value));
}

void MainFightPanel::ShowWillLockEffect(const Value& obj) {
  PATCHABLE(this, obj);
  SetBossWillLockEffect(IdentIn(obj), true);
}

void MainFightPanel::HideWillLockEffect(const Value& obj) {
  PATCHABLE(this, obj);
  SetBossWillLockEffect(IdentIn(obj), false);
}

void MainFightPanel::SetBossWillLockEffect(const ObjID& ident, bool show) {
  PATCHABLE(this, ident, show);
  if (!mHudBossIma->IsSelfActive() || !mLockUnit || mLockUnit->Ident() != ident) return;
  // Once loaded, the effect is kept and merely switched.
  if (mBossWillLockEffect) {
    SetWillLockEffectStatus(show);
  } else if (show) {
    UIEffectManager::GetUIEffect(mWillLockEffectName,
                                 GameObjectDelegate(this, &MainFightPanel::LoadBossWillLock), &*mWillLock,
                                 false, false);
  }
}

void MainFightPanel::LoadBossWillLock(SceneObject* effect) {
  PATCHABLE(this, effect);
  // A null effect leaves the field empty, so the next show asks for it again.
  mBossWillLockEffect = effect;
  if (effect) effect->GetTransform().SetLocalPosition(Vector3(0));
}

void MainFightPanel::SetWillLockEffectStatus(bool show) {
  PATCHABLE(this, show);
  GameTools::SetActiveBetter(mBossWillLockEffect.Get(), show);
}

void MainFightPanel::UpdateSBossProperties(IUnitObject* unit) {
  PATCHABLE(this, unit);
  int64_t owner = GameTools::CheckRoleObjectValidate() ? FirstAttackerOf(unit) : 0;
  ShowSafely(*m_PlayerInfoPanel, owner > 0);
  // PlayerID is replaced only by a real owner. If the owner goes from 7 to 0 and back to 7, one
  // request is sent and the panel returns with what it held.
  if (owner > 0 && std::exchange(PlayerID, owner) != owner) GetAttackPlayerInfo(owner);
}

void MainFightPanel::OnUpdateBelong(const Value& obj) {
  PATCHABLE(this, obj);
  if (IdentIn(obj) == mLockIdent) UpdateSBossProperties(mLockUnit.Get());
}

void MainFightPanel::GetAttackPlayerInfo(int64_t id) {
  PATCHABLE(this, id);
  constexpr int kByIdentity = 5;
  GameCommand::SendCustom(CustomHeader::CHECKINFO_CLIENT_TITLE_MSG, kByIdentity, id);
  GameTools::isMySendInCSharp = true;
}

void MainFightPanel::OnCustomChatMyMsg(VarList& args) {
  PATCHABLE(this, args);
  enum { kKind = 2, kName = 4, kJob = 7, kSex = 9, kHeadFrame = 19, kPartner = 20 };
  constexpr int kDetails = 2;
  // The flag is used up by one answer. OnClickOtherPlayerIma sends the same message under another
  // flag, so answers without this one are left alone.
  if (!std::exchange(GameTools::isMySendInCSharp, false)) return;
  // An answer too short to hold its kind has no details to show.
  if (args.GetCount() <= kKind) return ShowSafely(*m_PlayerInfoPanel, false);
  if (args.GetInt(kKind) != kDetails) return;
  m_PlayerName->SetContent(TextWith("UI_drop_belong", {LabelTexts::Literal(args.GetString(kName))}));
  std::string icon =
      GameTools::GetPlayerHeadIconWithPartner(args.GetInt(kJob), args.GetInt(kSex), args.GetInt(kPartner));
  if (!icon.empty()) m_IconLoader->SetImagePath(icon);
  ShowOwnersFrame(args.GetInt(kHeadFrame));
}

void MainFightPanel::ShowOwnersFrame(int frameId) {
  constexpr float kRingMargin = 20, kEffectMargin = 22.4f, kEffectSize = 112;
  if (frameId < 1) return DestroyAllBelow(*HeadRect);
  const FrameItemData* row = FrameData::GetFrameItemData(frameId);
  if (!row) return;
  float width = HeadRect->SizeDelta().x;
  // The ring is a copy of the head itself, 20 units larger, so a head of 80 gets a ring of 100. It
  // is made only while the head has no children, or the copy would contain them.
  if (HeadRect->ChildCount() == 0)
    RectOf(*CopyUnder(&HeadRect->GetSceneObject(), *HeadRect)).SetSizeDelta(Vector2(width + kRingMargin));
  Ref<Transform> ring = &HeadRect->Child(0);
  Widgets::At<UGUIImageLoader>(&*ring, "")->SetImagePath(row->Chart);
  // A frame without animation must shed the effect of the one before.
  if (row->Movinggraph.empty()) return DestroyAllBelow(*ring);

  auto show = [=](const Own<Object>& effect, const Value&) {
    // Loading may end after the ring has been destroyed, so both are tested.
    if (!ring || !effect) return;
    DestroyAllBelow(*ring);
    // The scale fits the effect to the head: a width of 89.6 plus 22.4 over 112 gives 1.
    if (SceneObject* copy = CopyUnder(effect.Get(), *ring))
      copy->GetTransform().SetLocalScale(Vector3((width + kEffectMargin) / kEffectSize));
  };
  LoadUITemplate(row->Movinggraph, show, false);
}

void MainFightPanel::UpdateBelongHP() {
  PATCHABLE(this);
  int64_t owner = FirstAttackerOf(mLockUnit.Get());
  if (!GameTools::SelfSafeActive(&m_PlayerInfoPanel->GetSceneObject()) || owner < 1) return;
  IUnitObject* player = UnitObjectManager::Instance->FindUnitObjectByRGuid(owner);
  // If the owner is not found or his panel is hidden, tempHp keeps its last value.
  if (player && player->DataObject()) tempHp = player->DataObject()->QueryPropInt("HpRatio");
}

}  // namespace game
