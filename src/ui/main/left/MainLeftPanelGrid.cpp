/*
 * Shows the team as a grid of cells in place of the ordinary team list. ShowNinjaItemData hands
 * the members to TeamDataProvider, has the cells built from one template if there are none yet,
 * moves the grid or the list into view and then fills the cells by position. A filled cell keeps
 * its member's guid, which UpdateGroupUp later uses to find the bar it must resize. The cells are
 * reused until NinjaTrainEventOprate(false) unhooks and drops them.
 */
#include "actions/animator/AnimatorComponent.h"
#include "app/events/RaiseEvent.h"
#include "config/RowIn.h"
#include "config/RowMap.h"
#include "engine/core/Lists.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/physics/Collider.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/social/team/TeamDataProvider.h"
#include "resources/ResourcesDefine.h"
#include "session/mirror/GameSceneObj.h"
#include "ui/hud/parts/LabelTexts.h"
#include "ui/main/MainScreenSteps.h"
#include "ui/main/left/MainLeftPanel.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/widgets/images/UGUISpriteName.h"
#include "ui/widgets/pointer/PointerDelegates.h"

namespace game {

bool MainLeftPanel::IsShowNinjaPanel() const {
  PATCHABLE(this);
  return RoleMirror().QueryPropInt64("TeamTarget") == mNinjaTrainTeamTarget &&
         IsOneOf(mSceneType, {SceneMode::NormalScene, SceneMode::NinjaTrain});
}

void MainLeftPanel::SetTeamTypeStatus(int64_t target) {
  PATCHABLE(this, target);
  constexpr float kGridIsWiderBy = 108, kOffScreen = -2000;
  const bool inGrid = IsShowNinjaPanel();
  // Both outcomes start from stored positions, so repeated calls don't add up: the tab buttons sit
  // at mBtnListPos, or 108 to its right while the grid shows. The unit that isn't wanted is moved
  // to x -2000 and stays active.
  mTabBtnListRect->SetLocalPosition(mBtnListPos + Vector3(inGrid ? kGridIsWiderBy : 0, 0, 0));
  mNinjaTeamUnit->SetLocalPosition(inGrid ? mNinjaUnitPos : Vector3(kOffScreen, mNinjaUnitPos.y, 0));
  mScrvTeamUnit->SetLocalPosition(inGrid ? Vector3(kOffScreen, mScrvTeamPos.y, 0) : mScrvTeamPos);
  if (inGrid) ShowByScale(*mAutoMatchBg, false);
}

void MainLeftPanel::ShowNinjaItemData(const Members& list) {
  PATCHABLE(this, list);
  TeamDataProvider::SetTeamDatas(list);
  GetNinjaTeamItems();
  SetTeamTypeStatus(mNinjaTrainTeamTarget);
  // Members and cells are paired by index. With three members, cells 0 to 2 are filled and later
  // ones get a null member, which turns them into add buttons; members beyond the last cell aren't
  // shown.
  for (size_t i = 0; i < mNinjaTrainList.size(); ++i)
    ShowNinjaItem(*mNinjaTrainList[i], i < list.size() ? list[i].Get() : nullptr, i < list.size());
}

void MainLeftPanel::GetNinjaTeamItems() {
  PATCHABLE(this);
  if (!mNinjaTrainList.empty()) return;
  // The template is used right after this call, so the callback must have stored it by then. If it
  // hasn't, no cells are made, the list stays empty and the next call tries again.
  if (!mNinjaTrainItem)
    LoadUITemplate(ResourcesDefine::mUIItemPath + "NinjaTrainItem", {this, &MainLeftPanel::LoadTeamItemCall},
                   false);
  CreateNinjaTrainItems(mNinjaTrainItem.Get());
  NinjaTrainEventOprate(true);
}

void MainLeftPanel::LoadTeamItemCall(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  mNinjaTrainItem = RowIn<SceneObject>(o);
}

void MainLeftPanel::CreateNinjaTrainItems(SceneObject* original) {
  PATCHABLE(this, original);
  for (int i = 1; original && i <= kGridCells; ++i) {
    SceneObject* cell = CopyUnder(original, *mNinjaTrainGrid);
    cell->SetName(fmt::format("Member{}", i));
    mNinjaTrainList.push_back(GetNinjaItemComp(cell));
  }
}

Own<MainLeftPanel::NinjaTrainItem> MainLeftPanel::GetNinjaItemComp(SceneObject* cell) const {
  PATCHABLE(this, cell);
  if (!cell) return nullptr;
  Own<NinjaTrainItem> item = Make<NinjaTrainItem>();
  item->mWidgets.Find(cell->GetTransform());
  return item;
}

void MainLeftPanel::ShowNinjaItem(NinjaTrainItem& cell, const TeamDataInfo* member, bool show) {
  PATCHABLE(this, cell, member, show);
  // A cell counts as filled only with a member behind it. Otherwise its guid becomes 0 and the add
  // button takes the place of the member's widgets.
  show = show && member;
  cell.guid = show ? member->rguid : 0;
  Activate(*cell.addBtn, !show);
  ShowByScale(*cell.showUnit, show);
  if (!show) return;
  // Jobs count from 1 while the image names count from 0, so job 1 takes mJobImageName[0]. A job
  // outside the table hides the image.
  bool knownJob = member->job >= 1 && member->job <= std::ssize(mJobImageName);
  Activate(*cell.jobImage, knownJob);
  if (knownJob) cell.jobImage->SetSpriteName(mJobImageName[member->job - 1]);
  cell.nameText->SetContent(LabelTexts::Literal(DealName(member->memName)));
  cell.levelText->SetContent(std::to_string(member->level));
  ShowByScale(*cell.signImage, member->isLeader);
  // The object's name carries the guid as decimal text, and OnClickBloodBgEvent parses it back to
  // learn which member was clicked.
  cell.bloodImage->GetSceneObject().SetName(std::to_string(member->rguid));
}

Nullable<std::string> MainLeftPanel::DealName(const std::string& name) const {
  PATCHABLE(this, name);
  // The limit is in bytes, so the cut moves back to the start of a UTF-8 character. With "abcd"
  // followed by a three-byte character, byte 6 is a continuation byte and the cut falls back to 4,
  // giving "abcd...".
  size_t bytes = 6;
  if (name.size() < bytes) return name;
  while (bytes > 0 && (name[bytes] & 0xc0) == 0x80) --bytes;  // not inside a character
  return name.substr(0, bytes) + "...";
}

void MainLeftPanel::NinjaTrainEventOprate(bool on) {
  PATCHABLE(this, on);
  // Switching off assigns empty delegates through the same loop that binds the real ones.
  auto handler = [&](auto operation) {
    return on ? GameObjectDelegate(this, operation) : GameObjectDelegate();
  };
  for (const Own<NinjaTrainItem>& cell : mNinjaTrainList) {
    if (cell->addBtn) SetClick(*cell->addBtn, handler(&MainLeftPanel::OnClickAddPlayerEvent));
    if (cell->bloodImage) SetClick(*cell->bloodImage, handler(&MainLeftPanel::OnClickBloodBgEvent));
    if (!on) cell->mWidgets.Forget();
  }
  if (!on) mNinjaTrainList.clear();
}

void MainLeftPanel::OnClickAddPlayerEvent(SceneObject* go) {
  PATCHABLE(this, go);
  OpenPanel(UIPanelIDDefine::GroupInvitePanel);
}

void MainLeftPanel::OnClickBloodBgEvent(SceneObject* go) {
  PATCHABLE(this, go);
  if (auto id = go ? ReadNumber<int64_t>(go->Name()) : std::nullopt)
    RaiseEvent("ShowPlayerInfoPanelEvent", *id);
}

void MainLeftPanel::UpdateGroupUp(int64_t id, int64_t current, int64_t maximum) {
  PATCHABLE(this, id, current, maximum);
  TeamDataProvider::SetPlayerHp(id, current, maximum);
  // A maximum of 0 gives an empty bar instead of a division by zero; 50 of 200 gives a quarter of
  // mBloodHight. The provider is updated even if no cell shows this member.
  float share = maximum ? float(current) / float(maximum) : 0;
  if (NinjaTrainItem* cell = FirstWhere(mNinjaTrainList, &NinjaTrainItem::guid, id))
    SetHeight(cell->bloodImage->GetSceneObject(), share * mBloodHight);
}

}  // namespace game
