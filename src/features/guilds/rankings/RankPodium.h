/*
 * Declares the block of a list's first three: a base class with what the kinds share, and one
 * class each for players and teams, equipment, and partners. Callers hand rows to setData, which
 * passes them on place by place to the virtual ShowPlace. Widgets are declared in threes by a
 * macro, and the .cpp file picks one of them by the number of the place.
 */
#pragma once

#include "engine/core/Nullable.h"
#include "features/guilds/rankings/RankEntries.h"
#include "ui/panels/Widgets.h"

namespace engine {
class Image;
class RectTransform;
class Text;
}  // namespace engine

namespace game {

class UGUIImageLoader;
class UGUISpriteName;
class UI3DScene;

// A widget of each of the three places: mRank1NAME, mRank2NAME and mRank3NAME.
#define PODIUM_WIDGETS(Type, name, path)                 \
  Ref<Type> WIDGET(mRank1##name, "1to3Info/rank1" path); \
  Ref<Type> WIDGET(mRank2##name, "1to3Info/rank2" path); \
  Ref<Type> WIDGET(mRank3##name, "1to3Info/rank3" path)

// The names and figures of a list's first three, below their models. The panel loads those; this only places
// them.
class RankPodium : public Object {
 public:
  // Null rows leave the block as it is, whereas an empty list hides the three places.
  void setData(const Nullable<RankRows>& rows, int rankType);
  SceneObject* getObject() const;
  void OnClickRank1_ClickIma(SceneObject* go);
  void OnClickRank2_ClickIma(SceneObject* go);
  void OnClickRank3_ClickIma(SceneObject* go);
  void OnClickTypeinfo(const Own<RankSeverItemData>& arg);

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN void Bind(SceneObject& root, UI3DScene& scene);  // for a constructor, once all widgets are declared
  // Called for places that have a row, with currentType already set for the list.
  HIDDEN virtual void ShowPlace(int place, const RankSeverItemData& row) = 0;  // from 0
  HIDDEN bool RanksTeams() const;

  // Finds the widgets of the derived classes as well, which is why they make no search of their
  // own.
  HIDDEN Widgets mWidgets;
  Ref<RectTransform> WIDGET(mRectTransform, "");
  Ref<Text> WIDGET(mRankName, "1to3Info/rankName");
  // The empty name yields mRank1, mRank2 and mRank3, the roots that setData shows or hides.
  PODIUM_WIDGETS(SceneObject, , "");
  // Yields, for example, mRank2_Name1 at 1to3Info/rank2/roleName.
  PODIUM_WIDGETS(Text, _Name1, "/roleName");
  PODIUM_WIDGETS(Image, _ClickIma, "/clickIma");
  // Kept for the click handlers, which look their row up by place.
  Nullable<RankRows> data;
  int currentType = 0;

 private:
  HIDDEN void ClickPlace(size_t place);
};

// Of players and teams.
class RankModeType1ItemRenderer : public RankPodium {
 public:
  RankModeType1ItemRenderer(SceneObject& root, UI3DScene& scene);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void ShowPlace(int place, const RankSeverItemData& row) override;

  // The same field name stands for another widget in each class: _TextType1 is the guild here, but
  // the power in the two classes below.
  PODIUM_WIDGETS(Text, _TextType1, "/guildName");
  PODIUM_WIDGETS(Text, _TextType2, "/level");
};

// Of equipment.
class RankModeType2ItemRenderer : public RankPodium {
 public:
  RankModeType2ItemRenderer(SceneObject& root, UI3DScene& scene);

  void setEquipData(UGUISpriteName& frame, UGUIImageLoader& icon, Text& name, const RankSeverItemData& row);
  void destroy();  // for scripts to patch

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void ShowPlace(int place, const RankSeverItemData& row) override;

  PODIUM_WIDGETS(Text, _TextType1, "/power");
  PODIUM_WIDGETS(Text, _TextType2, "/weapname");
  PODIUM_WIDGETS(UGUISpriteName, _EquipDi, "/equip/IconDi");
  PODIUM_WIDGETS(UGUIImageLoader, _EquipIcon, "/equip/IconDi/Icon");
};

// Of partners.
class RankModeType3ItemRenderer : public RankPodium {
 public:
  RankModeType3ItemRenderer(SceneObject& root, UI3DScene& scene);

  void setPartnerData(UGUISpriteName& frame1, UGUIImageLoader& icon1, UGUISpriteName& frame2,
                      UGUIImageLoader& icon2, const RankSeverItemData& row);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void ShowPlace(int place, const RankSeverItemData& row) override;

  PODIUM_WIDGETS(Text, _TextType1, "/power");
  PODIUM_WIDGETS(UGUISpriteName, _Partner1Di, "/partner1/IconDi");
  PODIUM_WIDGETS(UGUIImageLoader, _Partner1Icon, "/partner1/IconDi/Icon");
  PODIUM_WIDGETS(UGUISpriteName, _Partner2Di, "/partner2/IconDi");
  PODIUM_WIDGETS(UGUIImageLoader, _Partner2Icon, "/partner2/IconDi/Icon");
};

#undef PODIUM_WIDGETS

}  // namespace game
