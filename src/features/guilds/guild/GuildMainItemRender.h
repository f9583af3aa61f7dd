#pragma once

#include "features/guilds/guild/GuildRows.h"
#include "ui/lists/cells/CSCellRenderer.h"
#include "ui/widgets/pointer/PointerDelegates.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

class NinjaDelegaItem;
class UGUIImageLoader;

// An activity on the guild panel's main page. Those that it doesn't know go to the scripts, as "GuildBtnWay".
class GuildMainItemRender : public CSCellRenderer {
 public:
  void InitComponents() override;
  void init();
  void onsetdata(GuildMainData* guildItemData);  // none hides it
  void OnSetShow();
  void OnGetGuildRed();
  GameObjectDelegate OnClickItemBtn(SceneObject* go);
  void OnPointerClick(PointerEvent& eventData);  // only its button acts
  void CheckTeamOpen(const NinjaDelegaItem& conf);
  void SwitchScene(int sceneId);
  void OnCancelMapEvent();

 private:
  OPEN_TO_SCRIPTS;

  void GoToActivity();
  void ShowButton(bool open, const std::string& key);

  Own<GuildMainData> mData;
  Ref<Transform> WIDGET(mTween, "Tween");
  Ref<Image> WIDGET(mBg, "Tween/Bg");
  Ref<UGUIImageLoader> WIDGET(mIcon, "Tween/Icon");
  Ref<Text> WIDGET(mName, "Tween/Name");
  Ref<Text> WIDGET(mTime, "Tween/Time");
  Ref<Text> WIDGET(mCount, "Tween/Count");
  Ref<Image> WIDGET(mClickBtn, "Tween/ClickBtn");
  Ref<Transform> WIDGET(mRed, "Tween/ClickBtn/Red");
  Ref<Text> WIDGET(mLabel, "Tween/ClickBtn/Label");
  Ref<Text> WIDGET(mLabel2, "Tween/ClickBtn/Label2");  // while the button is grey
};

}  // namespace game
