/*
 * Fills the cells of the guild and team lists, both in the grid and for the player's own row. Each
 * setMyData first decides whether there is a ranking to show. If so, RankRowCell takes over, with
 * the columns, ground and picture supplied by the overrides here; if not, the columns are hidden
 * and a notice appears instead. Cells are filled repeatedly, so either path has to undo what the
 * other one hid or showed.
 */
#include "features/guilds/rankings/cells/RankGroupCells.h"

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/guilds/rankings/RankSteps.h"
#include "session/clock/TimeSyncManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/PictureOrNone.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"

namespace game {

RankGuildGridItemRenderer::RankGuildGridItemRenderer(SceneObject* cell, SceneObject* grid)
    : RankRowCell(cell, grid) {
  Bind();
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

void RankGuildGridItemRenderer::setMyData(const Own<RankSeverItemData>& row) {
  PATCHABLE(this, row);
  // A null row goes to the base class too; the notice is for a row that exists but has isHave
  // unset.
  if (!row || row->isHave) return RankRowCell::setMyData(row);
  ShowSafely(*gradePic, false);
  ShowSafely(*gradeText, false);
  ShowSafely(*outRank, false);
  ShowAnyGuild(false);
  ShowSafely(*noGuild, true);
}

void RankGuildGridItemRenderer::destroy() {
  PATCHABLE(this);
  RankRowCell::destroy();
  mdata = nullptr;
}

void RankGuildGridItemRenderer::ShowColumns(RankSeverItemData& row, bool own) {
  if (own) ShowAnyGuild(true);  // after a list without the player's guild
  ShowName(*name, row.name);
  Level->SetContent(fmt::format("Lv.{}", row.level));
  // 35 members of 50 appear as 35/50.
  numberpeople->SetContent(fmt::format("{}/{}", row.number, row.maxnumber));
  ShowNumber(*activie, row.activity);
  ShowAmount(*power, row.power);
}

void RankGuildGridItemRenderer::ShowGround(bool own) {
  RankRowCell::ShowGround(own);
  // Takes away the notice that an earlier setMyData may have put up.
  ShowSafely(*noGuild, false);
}

void RankGuildGridItemRenderer::ShowPicture(const RankSeverItemData& row, bool) {
  ShowPictureOrNone(*Pic, row.pic);
}

// The rank widgets are not among these, so setMyData hides them separately.
void RankGuildGridItemRenderer::ShowAnyGuild(bool shown) {
  for (const Ref<Text>& column : {name, Level, activie, power, numberpeople}) ShowSafely(*column, shown);
  ShowSafely(*Pic, shown);
}

RankClimbTowerGridItemRenderer::RankClimbTowerGridItemRenderer(SceneObject* cell, SceneObject* grid)
    : RankRowCell(cell, grid) {
  Bind(clickIma);
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

void RankClimbTowerGridItemRenderer::setMyData(const Own<RankSeverItemData>& row) {
  PATCHABLE(this, row);
  // Rank 0 means unplaced and is treated like a missing row.
  if (row && row->rank != 0) {
    ShowSafely(*nodaguo, false);
    ShowAnyTeam(true);
    return RankRowCell::setMyData(row);
  }
  ShowAnyTeam(false);
  ShowSafely(*gradeText, false);
  ShowSafely(*outRank, false);
  ShowSafely(*gradePic, false);
  ShowSafely(*nodaguo, true);
}

void RankClimbTowerGridItemRenderer::destroy() {
  PATCHABLE(this);
  mSubscriptions.Clear();
}

void RankClimbTowerGridItemRenderer::ShowColumns(RankSeverItemData& row, bool) {
  ShowNumber(*roleLevel, row.level);
  ShowName(*name, row.captainname);
  // The time is in milliseconds, while the conversion takes seconds: 125000 becomes 125.
  time->SetContent(TimeSyncManager::Instance->ConvertSecsToHours(row.time / 1000));
}

void RankClimbTowerGridItemRenderer::ShowGround(bool own) {
  RankRowCell::ShowGround(own);
  // For the own row setMyData has already settled whether the notice shows.
  if (!own) ShowSafely(*nodaguo, false);
}

void RankClimbTowerGridItemRenderer::ShowPicture(const RankSeverItemData& row, bool own) {
  ShowHead(*Pic, row, own);
}

void RankClimbTowerGridItemRenderer::ShowAnyTeam(bool shown) {
  ShowSafely(*Picbg, shown);
  ShowSafely(*name, shown);
  ShowSafely(*time, shown);
}

void RankClimbTowerGridItemRenderer::OnClickIma(SceneObject* go) {
  PATCHABLE(this, go);
  // Before the cell has a row there is nothing to report.
  if (mdata) ReportRankRowClick(RenderRankSeverItemData::kTeam, mdata);
}

MorePeopleCopyGridItemRenderer::MorePeopleCopyGridItemRenderer(SceneObject* cell, SceneObject* grid)
    : RankClimbTowerGridItemRenderer(cell, grid) {
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

Value MorePeopleCopyGridItemRenderer::getData() {
  PATCHABLE(this);
  return {};
}

void MorePeopleCopyGridItemRenderer::ShowPicture(const RankSeverItemData& row, bool) {
  // Passes false even for the own row, so the head is drawn alike in both uses.
  ShowHead(*Pic, row, false, HeadForm::kBare);
}

// Empty, so these rows go without the inherited stripe.
void MorePeopleCopyGridItemRenderer::ShowStripe(int) {}

}  // namespace game
