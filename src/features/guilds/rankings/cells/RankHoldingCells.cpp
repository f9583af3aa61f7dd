/*
 * Draws the rows that show a player's equipment or partners, and answers taps on them. Both cells
 * fill in steps that RankRowCell calls, from setData for a list row and from setMyData for the
 * player's own row. The equipment cell leaves that path for an own row without equipment, and the
 * partner cell sets its own order of steps. Taps work on the row stored in mdata and do nothing
 * until there is one.
 */
#include "features/guilds/rankings/cells/RankHoldingCells.h"

#include "app/events/RaiseEvent.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/guilds/rankings/RankSteps.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "ui/widgets/images/PictureOrNone.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"

namespace game {

RankEquipGridItemRenderer::RankEquipGridItemRenderer(SceneObject* cell, SceneObject* grid)
    : RankRowCell(cell, grid) {
  Bind(clickIma);
  // Has to follow Bind, which finds the widgets, because equipDi is dereferenced here.
  mSubscriptions.Click(*equipDi, {this, &RankEquipGridItemRenderer::OnClickEquipDi});
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

void RankEquipGridItemRenderer::setMyData(const Own<RankSeverItemData>& row) {
  PATCHABLE(this, row);
  // A null row goes to the base too, which ignores it. Just a row without isHave is drawn below,
  // with a power of 0 and no badge.
  if (!row || row->isHave) return RankRowCell::setMyData(row);
  ShowSafely(*gradePic, false);
  ShowSafely(*gradeText, false);
  ShowSafely(*outRank, true);
  ShowSafely(*equipDi, false);
  ShowSafely(*equipName, false);
  ShowSafely(*noEquip, true);
  ShowHead(*rolePic, *row, true);
  ShowName(*name, row->name);
  power->SetContent("0");
  ShowNumber(*roleLevel, row->level);
}

Value RankEquipGridItemRenderer::getData() {
  PATCHABLE(this);
  return {};
}

void RankEquipGridItemRenderer::destroy() {
  PATCHABLE(this);
}

void RankEquipGridItemRenderer::ShowColumns(RankSeverItemData& row, bool) {
  ShowNumber(*roleLevel, row.level);
  ShowName(*name, row.name);
  ShowAmount(*power, row.power);
  ShowRankedEquipment(*equipDi, *equipIcon, *equipName, row.equipId);
}

void RankEquipGridItemRenderer::ShowGround(bool own) {
  RankRowCell::ShowGround(own);
  ShowSafely(*noEquip, false);
  if (!own) return;
  // Brings back what setMyData hides for an own row without equipment, since the same cell may be
  // given equipment later.
  ShowSafely(*equipDi, true);
  ShowSafely(*equipName, true);
}

void RankEquipGridItemRenderer::ShowPicture(const RankSeverItemData& row, bool own) {
  ShowHead(*rolePic, row, own);
}

void RankEquipGridItemRenderer::OnClickEquipDi(SceneObject* go) {
  PATCHABLE(this, go);
  if (!mdata) return;
  GUIManager::Instance->DestroyView(UIPanelIDDefine::ItemInfoPanel);
  ReportRankRowClick(RenderRankSeverItemData::kEquipment, mdata);
}

RankPartnerGridItemRenderer::RankPartnerGridItemRenderer(SceneObject* cell, SceneObject* grid)
    : RankRowCell(cell, grid) {
  Bind(clickIma);
  mSubscriptions.Click(*roleclickImage, {this, &RankPartnerGridItemRenderer::OnCLickRoleClickIma});
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

// Here the ground comes first and the rank last. The text for no partners is hidden in list rows;
// in the own row it shows only if both ids are 0, so ids 0 and 15 keep it hidden.
void RankPartnerGridItemRenderer::ShowRow(RankSeverItemData& row, bool own) {
  ShowGround(own);
  if (!own) ShowSafely(*nopartnertext, false);
  ShowNumber(*gradeText, row.rank);
  ShowColumns(row, own);
  ShowPicture(row, own);
  if (own) ShowSafely(*nopartnertext, row.partner1_id == 0 && row.partner2_id == 0);
  ShowRank(own);
}

void RankPartnerGridItemRenderer::ShowColumns(RankSeverItemData& row, bool) {
  ShowName(*rolename, row.name);
  ShowAmount(*power, row.power);
  ShowNumber(*roleLevel, row.level);
}

void RankPartnerGridItemRenderer::ShowPicture(const RankSeverItemData& row, bool own) {
  ShowHead(*rolePic, row, own);
  const Nullable<std::string> first = ShowPartnerFrame(*partner1, row.partner1_id);
  // An id of 0 is an empty place: the frame step still runs for it, but no icon is loaded.
  if (row.partner1_id != 0) ShowPictureOrNone(*partner1_Icon, first);
  const Nullable<std::string> second = ShowPartnerFrame(*partner2, row.partner2_id);
  if (row.partner2_id != 0) ShowPictureOrNone(*partner2_Icon, second);
}

void RankPartnerGridItemRenderer::OnClickIma(SceneObject* go) {
  PATCHABLE(this, go);
  if (!mdata) return;
  if (mdata->rguid == RolePropQueryMgr::RGuid()) return TellThatIsYou();
  Own<PartnerRenderRankSeverItemData> click = Make<PartnerRenderRankSeverItemData>();
  click->fname = mdata->name;
  click->uid = mdata->uid;
  click->isPartnerTab = true;
  RaiseEvent("ClickRank_PartnerIcon", ToValue(click));
}

void RankPartnerGridItemRenderer::OnCLickRoleClickIma(SceneObject* go) {
  PATCHABLE(this, go);
  // The qualified call asks about the player as the base does. A plain OnClickIma would run the
  // override above and ask about the partners.
  RankRowCell::OnClickIma(go);
}

}  // namespace game
