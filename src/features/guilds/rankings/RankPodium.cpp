/*
 * Fills the texts and pictures for the first three of a rank list and answers clicks on them. The
 * base class finds the widgets, sets the title, hides places without a row and hands the others to
 * ShowPlace, which each kind of block implements for its own columns. The rows are kept after
 * that, because a click arrives with just the number of its place. A click on oneself gives a tip;
 * others lead to an event about the player or the team.
 */
#include "features/guilds/rankings/RankPodium.h"

#include "config/texts/TextData.h"
#include "engine/core/Lists.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/character/stage/UI3DScene.h"
#include "features/guilds/rankings/RankSteps.h"
#include "features/guilds/rankings/tabs/RankBtnData.h"
#include "features/partners/PartnerData.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/panels/PanelSteps.h"
#include "ui/widgets/images/PictureOrNone.h"
#include "ui/widgets/images/UGUIImageLoader.h"
#include "ui/widgets/images/UGUISpriteName.h"

// That widget of the place `place`.
#define OF_PLACE(name) (*std::array{mRank1##name, mRank2##name, mRank3##name}[place])

namespace game {

namespace {

constexpr int kPodiumPlaces = 3;

std::string LabelledFigure(const char* key, const auto& figure) {
  return fmt::format("{}{}", TextData::GetTextByLua(key), figure);
}

std::string PowerFigure(const RankSeverItemData& row) {
  return LabelledFigure("BattleCompanion20", row.power);
}

}  // namespace

void RankPodium::Bind(SceneObject& root, UI3DScene& scene) {
  mWidgets.Find(root.GetTransform());
  // OF_PLACE reads whatever variable is called place where it is used, so this loop and the
  // ShowPlace parameters have to keep that name.
  for (int place = 0; place < kPodiumPlaces; ++place)
    scene.SetUIHeadPosition(place, OF_PLACE(_ClickIma).GetTransform());
  SetClick(*mRank1_ClickIma, {this, &RankPodium::OnClickRank1_ClickIma});
  SetClick(*mRank2_ClickIma, {this, &RankPodium::OnClickRank2_ClickIma});
  SetClick(*mRank3_ClickIma, {this, &RankPodium::OnClickRank3_ClickIma});
}

void RankPodium::setData(const Nullable<RankRows>& rows, int rankType) {
  PATCHABLE(this, rows, rankType);
  if (!rows.IsThere()) return;
  const RankRows shown = rows;
  data = shown;
  // Set before the loop, since ShowPlace chooses names and figures by it.
  currentType = rankType;
  mRankName->SetContent(
      TextData::GetTextByLua("UI_GuildPVX009") + "-" +
      TextData::GetTextByLua(Nullable<std::string>(RankBtnData::GetBtnDecsByType(rankType))));
  // With two rows, places 0 and 1 are filled and place 2 is hidden.
  for (int place = 0; place < kPodiumPlaces; ++place) {
    OF_PLACE().SetActive(size_t(place) < shown.size());
    if (size_t(place) < shown.size()) ShowPlace(place, *shown[place]);
  }
}

SceneObject* RankPodium::getObject() const {
  PATCHABLE(this);
  return mRectTransform ? &mRectTransform->GetSceneObject() : nullptr;
}

// In these types a row stands for a team: the captain's name is shown, and a click reports the
// team instead of asking about a player.
bool RankPodium::RanksTeams() const {
  return IsOneOf(currentType, {8, 12, 13, 14});
}

void RankPodium::OnClickRank1_ClickIma(SceneObject* go) {
  PATCHABLE(this, go);
  ClickPlace(0);
}

void RankPodium::OnClickRank2_ClickIma(SceneObject* go) {
  PATCHABLE(this, go);
  ClickPlace(1);
}

void RankPodium::OnClickRank3_ClickIma(SceneObject* go) {
  PATCHABLE(this, go);
  ClickPlace(2);
}

// The test covers clicks on a place beyond the end of a short list. The separate handle keeps the
// row alive even if the click leads to new data.
void RankPodium::ClickPlace(size_t place) {
  if (place < data.size()) OnClickTypeinfo(Own(data[place]));
}

void RankPodium::OnClickTypeinfo(const Own<RankSeverItemData>& arg) {
  PATCHABLE(this, arg);
  // Tested before the split by type, so it holds for team lists as well.
  if (arg->rguid == RolePropQueryMgr::RGuid()) return TellThatIsYou();
  RanksTeams() ? ReportRankRowClick(RenderRankSeverItemData::kTeam, arg) : AskAboutRankedPlayer(*arg);
}

RankModeType1ItemRenderer::RankModeType1ItemRenderer(SceneObject& root, UI3DScene& scene) {
  // Called in the body of each derived constructor, when that class's widget fields exist too. In
  // the base constructor they would not yet.
  Bind(root, scene);
  PATCHABLE_CONSTRUCTOR(this, root, scene);
}

void RankModeType1ItemRenderer::ShowPlace(int place, const RankSeverItemData& row) {
  // The second figure depends on the type: 2 and 10 show power, 11 and 15 the score, the rest the
  // level. Type 12, for example, shows the captain's name with a level.
  const bool byPower = IsOneOf(currentType, {2, 10}), byScore = IsOneOf(currentType, {11, 15});
  ShowName(OF_PLACE(_Name1), RanksTeams() ? row.captainname : row.name);
  // A player without a guild gets a set text in place of an empty name.
  const std::string guild =
      row.GuildName.empty() ? TextData::GetTextByLua("UI_worldWar_035") : std::string(row.GuildName);
  ShowName(OF_PLACE(_TextType1), LabelledFigure("BattleCompanion19", guild));
  OF_PLACE(_TextType2)
      .SetContent(byPower   ? PowerFigure(row)
                  : byScore ? LabelledFigure("TeamPVP10", row.sroce)
                            : LabelledFigure("BattleCompanion23", row.level));
}

RankModeType2ItemRenderer::RankModeType2ItemRenderer(SceneObject& root, UI3DScene& scene) {
  Bind(root, scene);
  PATCHABLE_CONSTRUCTOR(this, root, scene);
}

void RankModeType2ItemRenderer::ShowPlace(int place, const RankSeverItemData& row) {
  ShowName(OF_PLACE(_Name1), row.name);
  OF_PLACE(_TextType1).SetContent(PowerFigure(row));
  setEquipData(OF_PLACE(_EquipDi), OF_PLACE(_EquipIcon), OF_PLACE(_TextType2), row);
}

void RankModeType2ItemRenderer::setEquipData(UGUISpriteName& frame, UGUIImageLoader& icon, Text& name,
                                             const RankSeverItemData& row) {
  PATCHABLE(this, frame, icon, name, row);
  // The name comes from the equipment tables, not from the row, which carries just the id.
  ShowRankedEquipment(frame, icon, name, row.equipId);
}

void RankModeType2ItemRenderer::destroy() {
  PATCHABLE(this);
}

RankModeType3ItemRenderer::RankModeType3ItemRenderer(SceneObject& root, UI3DScene& scene) {
  Bind(root, scene);
  PATCHABLE_CONSTRUCTOR(this, root, scene);
}

void RankModeType3ItemRenderer::ShowPlace(int place, const RankSeverItemData& row) {
  ShowName(OF_PLACE(_Name1), row.name);
  OF_PLACE(_TextType1).SetContent(PowerFigure(row));
  setPartnerData(OF_PLACE(_Partner1Di), OF_PLACE(_Partner1Icon), OF_PLACE(_Partner2Di),
                 OF_PLACE(_Partner2Icon), row);
}

void RankModeType3ItemRenderer::setPartnerData(UGUISpriteName& frame1, UGUIImageLoader& icon1,
                                               UGUISpriteName& frame2, UGUIImageLoader& icon2,
                                               const RankSeverItemData& row) {
  PATCHABLE(this, frame1, icon1, frame2, icon2, row);
  auto show = [](UGUISpriteName& frame, UGUIImageLoader& icon, int64_t id) {
    ShowPartnerFrame(frame, id);
    // Without a partner the icon keeps its old picture, but it lies inside the frame, which
    // ShowPartnerFrame has just hidden.
    if (id != 0) ShowPictureOrNone(icon, FieldOr(PartnerData::GetPartner(id), &PartnerItem::icon));
  };
  show(frame1, icon1, row.partner1_id);
  show(frame2, icon2, row.partner2_id);
}

}  // namespace game

#undef OF_PLACE
