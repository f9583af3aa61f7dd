/*
 * Declares the cells for rows of players with a figure. RankNinjaGridItemRenderer has the common
 * columns, and two cells derive from it to change the figure or the ground; the other two derive
 * from RankRowCell directly, with widgets of their own. A row arrives by setData or setMyData,
 * which keep it in mdata for the steps and the taps.
 */
#pragma once

#include "features/guilds/rankings/cells/RankRowCell.h"

// The cells of the lists that rank players by a figure.

namespace game {

// The arena's, with the fighting power.
class RankNinjaGridItemRenderer : public RankRowCell {
 public:
  RankNinjaGridItemRenderer() = default;
  RankNinjaGridItemRenderer(SceneObject* cell, SceneObject* grid);

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN void ShowColumns(RankSeverItemData& row, bool own) override;
  HIDDEN void ShowPicture(const RankSeverItemData& row, bool own) override;
  // The number that ShowColumns puts into the power label. Overriding it changes the figure while
  // the drawing stays the same.
  HIDDEN virtual int64_t Figure(const RankSeverItemData& row) const { return row.power; }

  Ref<Image> WIDGET(clickIma, "clickImage");
  Ref<Image> WIDGET(rolePicbg, "rolePicbg");
  Ref<UGUIImageLoader> WIDGET(rolePic, "rolePicbg/rolePic");
  Ref<Text> WIDGET(roleLevel, "level");
  Ref<Text> WIDGET(rolename, "rolename");
  Ref<Text> WIDGET(career, "career");
  Ref<Text> WIDGET(power, "power");
  Ref<Text> WIDGET(guildName, "guildName");
};

// The ladders', with the score in its place.
class RankTianTiItemRenderer : public RankNinjaGridItemRenderer {
 public:
  RankTianTiItemRenderer() = default;
  RankTianTiItemRenderer(SceneObject* cell, SceneObject* grid);

  Value getData() override;  // nothing

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN int64_t Figure(const RankSeverItemData& row) const override { return row.sroce; }
};

// By fighting power. The own row looks like any other.
class RankRoleGridItemRenderer : public RankNinjaGridItemRenderer {
 public:
  RankRoleGridItemRenderer() = default;
  explicit RankRoleGridItemRenderer(SceneObject* cell, SceneObject* grid = nullptr);

  void setMyData(const Own<RankSeverItemData>& row) override;
  // This and Setdata reach mdata directly. Setting it draws nothing, but later taps work on the
  // new row.
  READABLE Own<RankSeverItemData> data() const;
  void Setdata(const Own<RankSeverItemData>& value);

 private:
  OPEN_TO_SCRIPTS;

  // Gives the own row the stripe of its rank as well. This hides outRank, but ShowRank runs
  // afterwards and shows it again if the player is unranked.
  HIDDEN void ShowGround(bool) override { RankRowCell::ShowGround(false); }

  // Bound by the additional FindWidgets in this class's constructor, not by the base's Bind.
  Ref<Transform> WIDGET(mRect, "");
};

// By level, which stands both at the head and in a column of its own. The badge is chosen by
// sprite index here, not by sprite name as in the base.
class RankRoleLevelGridItemRenderer : public RankRowCell {
 public:
  RankRoleLevelGridItemRenderer() = default;
  RankRoleLevelGridItemRenderer(SceneObject* cell, SceneObject* grid);

  READABLE Own<RankSeverItemData> data() const;
  void Setdata(const Own<RankSeverItemData>& value);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void ShowColumns(RankSeverItemData& row, bool own) override;
  HIDDEN void ShowGround(bool own) override;
  HIDDEN void ShowPicture(const RankSeverItemData& row, bool own) override;
  HIDDEN void ShowBadge(int rank) override;

  Ref<Transform> WIDGET(mTran, "");
  Ref<Image> WIDGET(clickIma, "clickImage");
  Ref<Image> WIDGET(rolePicbg, "rolePicbg");
  Ref<UGUIImageLoader> WIDGET(rolePic, "rolePicbg/rolePic");
  Ref<Text> WIDGET(roleLevel, "rolePicbg/level");
  Ref<Text> WIDGET(rolename, "rolename");
  Ref<Text> WIDGET(guild, "guild");
  Ref<Text> WIDGET(level, "level");
};

// The adventure book's.
class RankPrestigeGridItemRenderer : public RankRowCell {
 public:
  RankPrestigeGridItemRenderer() = default;
  RankPrestigeGridItemRenderer(SceneObject* cell, SceneObject* grid);

  void setMyData(const Own<RankSeverItemData>& row) override;
  void destroy() override;  // only ends the taps

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void ShowColumns(RankSeverItemData& row, bool own) override;
  HIDDEN void ShowPicture(const RankSeverItemData& row, bool own) override;

  Ref<Image> WIDGET(clickIma, "clickImage");
  Ref<Image> WIDGET(Picbg, "Picbg");
  Ref<UGUIImageLoader> WIDGET(Pic, "Picbg/rolePic");
  // Shows mylevel from the row; the row's level only serves to find the title.
  Ref<Text> WIDGET(roleLevel, "Level");
  Ref<Text> WIDGET(name, "name");
  Ref<Text> WIDGET(guild, "guild");
  Ref<Text> WIDGET(level, "level");  // the title
  Ref<Text> WIDGET(number, "number");
};

}  // namespace game
