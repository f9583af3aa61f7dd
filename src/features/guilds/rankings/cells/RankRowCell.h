#pragma once

#include "app/events/Subscriptions.h"
#include "features/guilds/rankings/RankEntries.h"
#include "ui/lists/smart/SmartCustomGridItem.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

class UGUIImageLoader;
class UGUISpriteName;

// What the cells of all rank lists share. Each list has one more of its cells below it, for the player's own
// row.
class RankRowCell : public SmartCustomGridItem {
 public:
  void setData(const Value& data) override;  // a RankSeverItemData
  virtual void setMyData(const Own<RankSeverItemData>& row);
  Value getData() override;
  void destroy() override;
  SceneObject* getObject() const;
  virtual void OnClickIma(SceneObject* go);  // asks about the row's player

 protected:
  OPEN_TO_SCRIPTS;

  HIDDEN RankRowCell() = default;
  HIDDEN RankRowCell(SceneObject* cell, SceneObject* grid);
  // For a constructor, once all widgets are declared.
  HIDDEN void Bind();
  HIDDEN void Bind(const Ref<Image>& clickTarget);

  // The steps of drawing a row, in their order.
  HIDDEN virtual void ShowRow(RankSeverItemData& row, bool own);
  HIDDEN virtual void ShowColumns(RankSeverItemData& row, bool own) = 0;
  HIDDEN virtual void ShowGround(bool own);
  HIDDEN virtual void ShowRank(bool own);
  HIDDEN virtual void ShowPicture(const RankSeverItemData& row, bool own) = 0;

  HIDDEN virtual void ShowStripe(int rank);
  HIDDEN virtual void ShowBadge(int rank);
  HIDDEN virtual bool IsRanked() const;  // an own row

  enum class HeadForm { kFramed, kFramedIfKnown, kBare };
  HIDDEN static void ShowHead(UGUIImageLoader& head, const RankSeverItemData& row, bool withRolesPartner,
                              HeadForm form = HeadForm::kFramed);
  HIDDEN static void ShowGuild(Text& label, RankSeverItemData& row, const char* keyOfNone);
  HIDDEN static void ShowNumber(Text& label, int64_t number);
  HIDDEN static void ShowAmount(Text& label, int64_t amount);  // grouped as money is

  Ref<Image> WIDGET(bg, "bg");
  Ref<Image> WIDGET(bg1, "bg1", Widgets::kOptional);
  Ref<Image> WIDGET(fenge, "fenge");
  Ref<Image> WIDGET(checkBG, "checkBG");
  Ref<UGUISpriteName> WIDGET(gradePic, "gradePic");
  Ref<Text> WIDGET(gradeText, "gradeText");
  Ref<Text> WIDGET(outRank, "outRank");
  bool selected = false;
  Own<RankSeverItemData> mdata;
  HIDDEN Subscriptions mSubscriptions;
};

}  // namespace game
