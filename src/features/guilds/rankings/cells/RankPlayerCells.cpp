/*
 * Draws the rows of players with their power, score, level or adventure title. Each constructor
 * binds its widgets; after that RankRowCell stores a row and calls the steps given here. Two of
 * the cells build on RankNinjaGridItemRenderer and reuse its columns and picture, while the others
 * bring their own.
 */
#include "features/guilds/rankings/cells/RankPlayerCells.h"

#include "config/texts/TextData.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/guilds/rankings/RankSteps.h"
#include "features/quests/tables/AdventureManualData.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"

namespace game {

RankNinjaGridItemRenderer::RankNinjaGridItemRenderer(SceneObject* cell, SceneObject* grid)
    : RankRowCell(cell, grid) {
  Bind(clickIma);
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

void RankNinjaGridItemRenderer::ShowColumns(RankSeverItemData& row, bool) {
  ShowNumber(*roleLevel, row.level);
  ShowName(*rolename, row.name);
  ShowAmount(*power, Figure(row));
  ShowGuild(*guildName, row, "UI_worldWar_040");
}

void RankNinjaGridItemRenderer::ShowPicture(const RankSeverItemData& row, bool own) {
  ShowHead(*rolePic, row, own);
}

RankTianTiItemRenderer::RankTianTiItemRenderer(SceneObject* cell, SceneObject* grid)
    : RankNinjaGridItemRenderer(cell, grid) {
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

Value RankTianTiItemRenderer::getData() {
  PATCHABLE(this);
  return {};
}

RankRoleGridItemRenderer::RankRoleGridItemRenderer(SceneObject* cell, SceneObject* grid)
    : RankNinjaGridItemRenderer(cell, grid) {
  // The base constructor has searched already, but before mRect was declared, so that one needs a
  // second search. Calling Bind with clickIma again would add the tap twice.
  FindWidgets();
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

void RankRoleGridItemRenderer::setMyData(const Own<RankSeverItemData>& row) {
  PATCHABLE(this, row);
  // setData names a list row's object by its rank, but the base's setMyData doesn't, so the own
  // row gets its name here.
  if (row) gameObject->SetName(std::to_string(row->rank));
  RankRowCell::setMyData(row);
}

Own<RankSeverItemData> RankRoleGridItemRenderer::data() const {
  PATCHABLE(this);
  return mdata;
}

void RankRoleGridItemRenderer::Setdata(const Own<RankSeverItemData>& value) {
  PATCHABLE(this, value);
  mdata = value;
}

RankRoleLevelGridItemRenderer::RankRoleLevelGridItemRenderer(SceneObject* cell, SceneObject* grid)
    : RankRowCell(cell, nullptr) {
  Bind(clickIma);
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

Own<RankSeverItemData> RankRoleLevelGridItemRenderer::data() const {
  PATCHABLE(this);
  return mdata;
}

void RankRoleLevelGridItemRenderer::Setdata(const Own<RankSeverItemData>& value) {
  PATCHABLE(this, value);
  mdata = value;
}

// The level is written twice: to roleLevel, grouped like money only in the own row, and to the
// level column, grouped in both.
void RankRoleLevelGridItemRenderer::ShowColumns(RankSeverItemData& row, bool own) {
  (own ? ShowAmount : ShowNumber)(*roleLevel, row.level);
  ShowName(*rolename, row.name);
  ShowGuild(*guild, row, "UI_worldWar_035");
  ShowAmount(*level, row.level);
}

void RankRoleLevelGridItemRenderer::ShowGround(bool own) {
  if (own) return RankRowCell::ShowGround(true);
  ShowSafely(*fenge, true);
  ShowSafely(*outRank, false);
  ShowStripe(mdata->rank);
}

void RankRoleLevelGridItemRenderer::ShowPicture(const RankSeverItemData& row, bool own) {
  // A list row with an empty head path leaves the head and its frame alone; the own row sets even
  // an empty path.
  ShowHead(*rolePic, row, own, own ? HeadForm::kFramed : HeadForm::kFramedIfKnown);
}

void RankRoleLevelGridItemRenderer::ShowBadge(int rank) {
  const bool placed = rank >= 1 && rank <= 3;
  // Sprite indices start at 0, so ranks 1 to 3 take 0 to 2. The test comes first because rank 0
  // would give -1.
  if (placed) gradePic->SetSpriteIndex(rank - 1);
  ShowSafely(*gradePic, placed);
}

RankPrestigeGridItemRenderer::RankPrestigeGridItemRenderer(SceneObject* cell, SceneObject* grid)
    : RankRowCell(cell, grid) {
  Bind(clickIma);
  PATCHABLE_CONSTRUCTOR(this, cell, grid);
}

void RankPrestigeGridItemRenderer::setMyData(const Own<RankSeverItemData>& row) {
  PATCHABLE(this, row);
  if (row) gameObject->SetName(std::to_string(row->rank));
  RankRowCell::setMyData(row);
}

void RankPrestigeGridItemRenderer::destroy() {
  PATCHABLE(this);
  mSubscriptions.Clear();
}

void RankPrestigeGridItemRenderer::ShowColumns(RankSeverItemData& row, bool) {
  ShowNumber(*roleLevel, row.mylevel);
  ShowName(*name, row.name);
  ShowName(*guild, row.guildName);
  const AdventureManualNinjaLevelItem* title =
      AdventureManualData::GetAdventureManualNinjaLevelItem(row.level);
  // A level without a title of its own takes that of the level below, so 8 falls back to 7.
  // Subtracting in 64 bits avoids an overflow at the lowest int.
  if (!title) title = AdventureManualData::GetAdventureManualNinjaLevelItem(int(int64_t(row.level) - 1));
  if (title) level->SetContent(TextData::GetTextByLua(title->Name));
  ShowAmount(*number, row.number);
}

void RankPrestigeGridItemRenderer::ShowPicture(const RankSeverItemData& row, bool) {
  // With false even for the own row, the head follows the CurrTransPartner in the row and not the
  // one the player has now.
  ShowHead(*Pic, row, false);
}

}  // namespace game
