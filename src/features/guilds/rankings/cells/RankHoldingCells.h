/*
 * Declares two list cells that add equipment or partner widgets to the common row. RankRowCell
 * keeps the row and calls the Show steps overridden here, while each constructor binds the widgets
 * by their paths below the cell. Renaming an object in the cell therefore means changing its path
 * here.
 */
#pragma once

#include "features/guilds/rankings/cells/RankRowCell.h"

// The cells of the lists that rank what players have.

namespace game {

// A player with one piece of equipment. An own row may come without any, and then noEquip is shown
// instead of the icon and its name.
class RankEquipGridItemRenderer : public RankRowCell {
 public:
  RankEquipGridItemRenderer() = default;
  RankEquipGridItemRenderer(SceneObject* cell, SceneObject* grid);

  void setMyData(const Own<RankSeverItemData>& row) override;
  Value getData() override;  // nothing
  void destroy() override;   // leaves it working
  void OnClickEquipDi(SceneObject* go);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void ShowColumns(RankSeverItemData& row, bool own) override;
  HIDDEN void ShowGround(bool own) override;
  HIDDEN void ShowPicture(const RankSeverItemData& row, bool own) override;

  Ref<Image> WIDGET(clickIma, "clickImage");
  Ref<Text> WIDGET(equipName, "equipName");
  Ref<UGUISpriteName> WIDGET(equipDi, "Equip/IconDi");
  Ref<UGUIImageLoader> WIDGET(equipIcon, "Equip/IconDi/Icon");
  Ref<Image> WIDGET(Picbg, "Picbg");
  Ref<UGUIImageLoader> WIDGET(rolePic, "Picbg/rolePic");
  Ref<Text> WIDGET(roleLevel, "level");
  Ref<Text> WIDGET(name, "name");
  Ref<Text> WIDGET(power, "power");
  Ref<Text> WIDGET(noEquip, "noEquip");
};

// A player with up to two partners. There are two taps: clickIma asks about the partners,
// roleclickImage about the player.
class RankPartnerGridItemRenderer : public RankRowCell {
 public:
  RankPartnerGridItemRenderer() = default;
  explicit RankPartnerGridItemRenderer(SceneObject* cell, SceneObject* grid = nullptr);

  void OnClickIma(SceneObject* go) override;  // asks about the partners
  void OnCLickRoleClickIma(SceneObject* go);

 private:
  OPEN_TO_SCRIPTS;

  // Wider than the base's test for a rank of at least 1: only -1 counts as unranked, so an own row
  // of rank 0 still shows its number.
  HIDDEN bool IsRanked() const override { return mdata->rank != -1; }
  HIDDEN void ShowRow(RankSeverItemData& row, bool own) override;
  HIDDEN void ShowColumns(RankSeverItemData& row, bool own) override;
  HIDDEN void ShowPicture(const RankSeverItemData& row, bool own) override;

  Ref<Transform> WIDGET(mTran, "");
  Ref<Image> WIDGET(clickIma, "clickImage");
  Ref<Image> WIDGET(roleclickImage, "roleclickImage");
  Ref<UGUIImageLoader> WIDGET(rolePic, "rolePicbg/rolePic");
  Ref<Text> WIDGET(roleLevel, "level");
  Ref<Text> WIDGET(rolename, "rolename");
  Ref<Text> WIDGET(power, "power");
  Ref<UGUISpriteName> WIDGET(partner1, "partner1");
  Ref<UGUIImageLoader> WIDGET(partner1_Icon, "partner1/Icon");
  Ref<UGUISpriteName> WIDGET(partner2, "partner2");
  Ref<UGUIImageLoader> WIDGET(partner2_Icon, "partner2/Icon");
  Ref<Text> WIDGET(nopartnertext, "nopartnertext");
};

}  // namespace game
