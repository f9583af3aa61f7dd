/*
 * Holds one rank row and draws it into the widgets of its cell, through setData for a list row and
 * setMyData for the player's own. Both store the row in mdata before calling ShowRow, because the
 * steps and the taps read it there. Derived cells supply the columns and the picture and may
 * replace other steps. Their constructors must call Bind before anything is drawn, and after the
 * base's destroy the cell has neither widgets nor object to draw with.
 */
#include "features/guilds/rankings/cells/RankRowCell.h"

#include "app/tools/GameTools.h"
#include "config/RowIn.h"
#include "config/texts/TextData.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/guilds/rankings/RankDataProvider.h"
#include "features/guilds/rankings/RankSteps.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"

namespace game {

RankRowCell::RankRowCell(SceneObject* cell, SceneObject* grid) : SmartCustomGridItem(cell, grid) {}

// The constructor above can't do this for derived cells, as their widget members don't exist yet
// while it runs.
void RankRowCell::Bind() {
  FindWidgets();
  selected = checkBG->GetSceneObject().IsSelfActive();
}

void RankRowCell::Bind(const Ref<Image>& clickTarget) {
  Bind();
  // OnClickIma is virtual, so the tap reaches the override of a derived cell.
  mSubscriptions.Click(*clickTarget, {this, &RankRowCell::OnClickIma});
}

void RankRowCell::setData(const Value& data) {
  PATCHABLE(this, data);
  const Own<RankSeverItemData> row = RowIn<RankSeverItemData>(data);
  if (!row) return;
  mdata = row;
  gameObject->SetName(std::to_string(row->rank));
  ShowRow(*row, false);
}

void RankRowCell::setMyData(const Own<RankSeverItemData>& row) {
  PATCHABLE(this, row);
  if (!row) return;
  mdata = row;
  ShowRow(*row, true);
}

Value RankRowCell::getData() {
  PATCHABLE(this);
  return ToValue(mdata);
}

void RankRowCell::destroy() {
  PATCHABLE(this);
  mSubscriptions.Clear();
  mWidgets.Forget();
  gameObject = nullptr;
}

SceneObject* RankRowCell::getObject() const {
  PATCHABLE(this);
  return gameObject.Get();
}

void RankRowCell::OnClickIma(SceneObject* go) {
  PATCHABLE(this, go);
  if (mdata) mdata->name == RolePropQueryMgr::Name() ? TellThatIsYou() : AskAboutRankedPlayer(*mdata);
}

void RankRowCell::ShowRow(RankSeverItemData& row, bool own) {
  ShowNumber(*gradeText, row.rank);
  ShowColumns(row, own);
  // Must come before ShowRank: the ground of a list row hides outRank, which ShowRank may have to
  // show for an own row drawn on that ground.
  ShowGround(own);
  ShowRank(own);
  ShowPicture(row, own);
}

void RankRowCell::ShowGround(bool own) {
  if (own) {
    ShowSafely(*bg, true);
    if (bg1) ShowSafely(*bg1, false);
    ShowSafely(*fenge, false);
  } else {
    ShowStripe(mdata->rank);
    ShowSafely(*fenge, true);
    ShowSafely(*outRank, false);
  }
}

void RankRowCell::ShowRank(bool own) {
  // A list row takes the badge step whatever its rank. Only an own row can count as unranked, and
  // then outRank replaces the number.
  const bool ranked = !own || IsRanked();
  ranked ? ShowBadge(mdata->rank) : ShowSafely(*gradePic, false);
  if (!own) return;
  ShowSafely(*gradeText, ranked);
  ShowSafely(*outRank, !ranked);
}

bool RankRowCell::IsRanked() const {
  return mdata->rank >= 1;
}

void RankRowCell::ShowStripe(int rank) {
  // Odd ranks get bg, even ones bg1. Comparing with 0 also works for -1, as -1 % 2 is -1. The
  // optional bg1 isn't tested here, so a cell without it needs its own version.
  ShowSafely(*bg, rank % 2 != 0);
  ShowSafely(*bg1, rank % 2 == 0);
}

void RankRowCell::ShowBadge(int rank) {
  static constexpr const char* kBadges[] = {"List_0004_-", "List_0007_-", "List_0006_-", "List_0005_-"};
  const bool placed = rank >= 1 && rank <= 3;
  // Entry 0 serves all ranks without a badge: rank 2 takes entry 2, while rank 7 takes entry 0 and
  // is hidden.
  gradePic->SetSpriteName(kBadges[placed ? rank : 0]);
  ShowSafely(*gradePic, placed);
}

void RankRowCell::ShowHead(UGUIImageLoader& head, const RankSeverItemData& row, bool withRolesPartner,
                           HeadForm form) {
  constexpr int64_t kNoFrame = -1;  // which takes away that of the cell's former row
  const std::optional<std::string> path = RankDataProvider::GetPlayerHeadIcon(
      row.job, row.sex, withRolesPartner ? RolePropQueryMgr::CurrTransPartner() : row.CurrTransPartner);
  // Without a path the former head stays. An empty path also ends kFramedIfKnown, but is set in
  // the other forms.
  if (!path || (path->empty() && form == HeadForm::kFramedIfKnown)) return;
  head.SetImagePath(*path);
  if (form != HeadForm::kBare)
    RankDataProvider::GetFrameTitle(head.GetSceneObject(), row.HeadFrame != 0 ? row.HeadFrame : kNoFrame,
                                    ShowsUIEffects());
}

void RankRowCell::ShowGuild(Text& label, RankSeverItemData& row, const char* keyOfNone) {
  // Only a name that is there but empty is replaced; null is passed on. The text is written into
  // the row itself, so a later drawing finds it filled.
  if (row.GuildName.IsThere() && row.GuildName.empty()) row.GuildName = TextData::GetTextByLua(keyOfNone);
  ShowName(label, row.GuildName);
}

void RankRowCell::ShowNumber(Text& label, int64_t number) {
  label.SetContent(std::to_string(number));
}

void RankRowCell::ShowAmount(Text& label, int64_t amount) {
  label.SetContent(GameTools::FormatMoney(amount, false, -1));
}

}  // namespace game
