#include "features/guilds/rankings/cells/RankGroupCells.h"

#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/guilds/rankings/RankSteps.h"
#include "session/clock/TimeSyncManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/UGUIImageLoader.h"

namespace game {

RankGuildGridItemRenderer::RankGuildGridItemRenderer(SceneObject* cell, SceneObject* grid)
    : RankRowCell(cell, grid) {
  Bind();
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

void RankGuildGridItemRenderer::setMyData(const Own<RankSeverItemData>& row) {
  PATCHABLE(this, row);
  if (!row || row->isHave) return RankRowCell::setMyData(row);
  ShowRankAs(false);
  ShowSafely(*outRank, false);
  ShowAnyGuild(false);
}

void RankGuildGridItemRenderer::destroy() {
  PATCHABLE(this);
  RankRowCell::destroy();
  mdata = nullptr;
}

bool RankGuildGridItemRenderer::ShowColumns(RankSeverItemData& row, bool) {
  name->SetContent(row.name);
  Level->SetContent(fmt::format("Lv.{}", row.level));
  numberpeople->SetContent(fmt::format("{}/{}", row.number, row.maxnumber));
  ShowNumber(*activie, row.activity);
  ShowAmount(*power, row.power);
  ShowAnyGuild(true);
  Pic->SetImagePath(row.pic);
  return true;
}

void RankGuildGridItemRenderer::ShowAnyGuild(bool shown) {
  for (const Ref<Text>& column : {name, Level, activie, power, numberpeople}) ShowSafely(*column, shown);
  ShowSafely(*Pic, shown);
  ShowSafely(*noGuild, !shown);
}

RankClimbTowerGridItemRenderer::RankClimbTowerGridItemRenderer(SceneObject* cell, SceneObject* grid)
    : RankRowCell(cell, grid) {
  Bind(clickIma);
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

void RankClimbTowerGridItemRenderer::setMyData(const Own<RankSeverItemData>& row) {
  PATCHABLE(this, row);
  if (row && row->rank != 0) return RankRowCell::setMyData(row);
  ShowRankAs(false);
  ShowSafely(*outRank, false);
  ShowAnyTeam(false);
}

void RankClimbTowerGridItemRenderer::destroy() {
  PATCHABLE(this);
  mSubscriptions.Clear();
}

bool RankClimbTowerGridItemRenderer::ShowColumns(RankSeverItemData& row, bool own) {
  ShowAnyTeam(true);
  ShowNumber(*roleLevel, row.level);
  name->SetContent(row.captainname);
  time->SetContent(TimeSyncManager::Instance->ConvertSecsToHours(row.time / 1000));
  ShowCaptain(row, own);
  return true;
}

void RankClimbTowerGridItemRenderer::ShowCaptain(const RankSeverItemData& row, bool own) {
  ShowHead(*Pic, row, own);
}

void RankClimbTowerGridItemRenderer::ShowAnyTeam(bool shown) {
  ShowSafely(*Picbg, shown);
  ShowSafely(*name, shown);
  ShowSafely(*time, shown);
  ShowSafely(*nodaguo, !shown);
}

void RankClimbTowerGridItemRenderer::OnClickIma(SceneObject* go) {
  PATCHABLE(this, go);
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

void MorePeopleCopyGridItemRenderer::ShowCaptain(const RankSeverItemData& row, bool) {
  ShowHead(*Pic, row, false, false);
}

void MorePeopleCopyGridItemRenderer::ShowStripe(int) {}

}  // namespace game
