#pragma once

#include "features/guilds/rankings/cells/RankRowCell.h"

// The cells of the lists that rank guilds and teams.

namespace game {

class RankGuildGridItemRenderer : public RankRowCell {
 public:
  RankGuildGridItemRenderer() = default;
  RankGuildGridItemRenderer(SceneObject* cell, SceneObject* grid);

  void setMyData(const Own<RankSeverItemData>& row) override;
  void destroy() override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void ShowColumns(RankSeverItemData& row, bool own) override;
  HIDDEN void ShowGround(bool own) override;
  HIDDEN void ShowPicture(const RankSeverItemData& row, bool own) override;
  HIDDEN void ShowAnyGuild(bool shown);

  Ref<Image> WIDGET(Picbg, "Picbg");
  Ref<UGUIImageLoader> WIDGET(Pic, "Picbg/rolePic");  // the flag
  Ref<Text> WIDGET(Level, "Picbg/level");
  Ref<Text> WIDGET(name, "name");
  Ref<Text> WIDGET(numberpeople, "numberpeople");
  Ref<Text> WIDGET(activie, "activie");
  Ref<Text> WIDGET(power, "power");
  Ref<Text> WIDGET(noGuild, "noGuild");
};

// A team in the tower, by its captain and its time.
class RankClimbTowerGridItemRenderer : public RankRowCell {
 public:
  RankClimbTowerGridItemRenderer() = default;
  RankClimbTowerGridItemRenderer(SceneObject* cell, SceneObject* grid);

  void setMyData(const Own<RankSeverItemData>& row) override;
  void destroy() override;                    // only ends the taps
  void OnClickIma(SceneObject* go) override;  // asks for the members

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN void ShowColumns(RankSeverItemData& row, bool own) override;
  HIDDEN void ShowGround(bool own) override;
  HIDDEN void ShowPicture(const RankSeverItemData& row, bool own) override;
  HIDDEN void ShowAnyTeam(bool shown);

  Ref<Image> WIDGET(Picbg, "Picbg");
  Ref<UGUIImageLoader> WIDGET(Pic, "Picbg/rolePic");
  Ref<Text> WIDGET(roleLevel, "Picbg/level");
  Ref<Image> WIDGET(clickIma, "Picbg/clickIma");
  Ref<Text> WIDGET(name, "name");
  Ref<Text> WIDGET(time, "time");
  Ref<Text> WIDGET(nodaguo, "nodaguo");  // the player's team has no result
};

// A team in a dungeon: the same without stripes and frames.
class MorePeopleCopyGridItemRenderer : public RankClimbTowerGridItemRenderer {
 public:
  MorePeopleCopyGridItemRenderer() = default;
  MorePeopleCopyGridItemRenderer(SceneObject* cell, SceneObject* grid);

  Value getData() override;  // nothing

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void ShowPicture(const RankSeverItemData& row, bool own) override;
  HIDDEN void ShowStripe(int rank) override;
};

}  // namespace game
