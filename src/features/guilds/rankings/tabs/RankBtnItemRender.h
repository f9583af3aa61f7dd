/*
 * Declares the renderers of a rank tab and of a sub-tab below it. Each binds to the scene object
 * given to its constructor and then shows the entry that setData last gave it; a tab also keeps
 * the renderers of its sub-tabs.
 */
#pragma once

#include "features/guilds/rankings/RankEntries.h"
#include "ui/panels/Widgets.h"

namespace engine {
class RectTransform;
class Text;
}  // namespace engine

namespace game {

// The rank panel hears of the taps on both by "RankBtnItemMessageEvent".

class RankBtnSubItemRender : public Object {
 public:
  explicit RankBtnSubItemRender(SceneObject& root);

  void setData(const Own<SubBtnItemData>& subTab);
  Own<SubBtnItemData> getData() const;
  SceneObject* getObject() const;
  void OnClickTex(SceneObject* go);
  void destroy();

 private:
  OPEN_TO_SCRIPTS;

  // Stands before the widgets because members are built in the order of their declaration, and the
  // widgets are found through it.
  HIDDEN Widgets mWidgets;
  Ref<SceneObject> WIDGET(mObject, "");
  Ref<SceneObject> WIDGET(checkIma, "checkIma");
  Ref<Text> WIDGET(mTitle, "Txt_1_29");
  Ref<SceneObject> WIDGET(JobDi, "JobDi");
  Own<SubBtnItemData> data;
};

class RankBtnItemRender : public Object {
 public:
  explicit RankBtnItemRender(SceneObject& root);

  void setData(const Own<BtnItemData>& tab);
  Own<BtnItemData> getData() const;
  SceneObject* getObject() const;
  Ref<RectTransform> GetTranRec() const;
  void OnClickBtn(SceneObject* go);
  void destroy();

 private:
  OPEN_TO_SCRIPTS;

  void ShowSubTabs();

  HIDDEN Widgets mWidgets;
  Ref<RectTransform> WIDGET(mRect, "");
  Ref<SceneObject> WIDGET(mChosen, "Img_Tab02_33");
  // Shown together with mNormal2 while the tab isn't chosen, in place of mChosen.
  Ref<SceneObject> WIDGET(mNormal, "Img_Tab02_34");
  Ref<SceneObject> WIDGET(mNormal2, "Img_Tab02_344");
  Ref<Text> WIDGET(mTitle, "Txt_1_32");
  Ref<SceneObject> WIDGET(listbgopen, "listbgopen");
  Ref<SceneObject> WIDGET(listbgclose, "listbgclose");
  Ref<Transform> WIDGET(mSubTabs, "content");
  Ref<SceneObject> WIDGET(mSubTabTemplate, "content/item");
  Ref<SceneObject> WIDGET(fenggeObj, "fenggeObj");
  Own<BtnItemData> data;
  // Grows when ShowSubTabs needs more; the renderer at index i draws entry i of InfoTable.
  std::vector<Own<RankBtnSubItemRender>> grid_pool;
};

}  // namespace game
