/*
 * Declares a list row that shows one member: icon, level, two progress bars, marks and up to two
 * partners. A whole entry comes in through setData as a TeamDataInfo, the type that mData holds,
 * while the other public setters take single values such as a new nHp and maxHp. Each widget is
 * named by its path in the row's object tree, so renaming an object there means changing its path
 * here.
 */
#pragma once

#include "app/events/Subscriptions.h"
#include "features/social/PortraitFrame.h"
#include "features/social/team/TeamEntries.h"
#include "ui/lists/smart/SmartCustomGridItem.h"

namespace engine {
class Image;
class Text;
}  // namespace engine

namespace game {

// A member in the main screen's team tab, which tells it of health, aggro and partners.
class TeamItemRenderer : public SmartCustomGridItem {
 public:
  TeamItemRenderer() = default;
  TeamItemRenderer(SceneObject* row, SceneObject* list);

  void setData(const Value& data) override;  // a TeamDataInfo
  Value getData() override;
  void destroy() override;

  void updateHP(int64_t nHp, int64_t maxHp);
  void updateMP(int64_t nMp, int64_t maxMp);
  void setAggroImg(bool display);
  void undateLeader(bool isLeader);
  void setPartnerLifeState(int64_t rguid, int64_t partnerId, int aliveState);  // partner -1 is both

 private:
  OPEN_TO_SCRIPTS;

  using PartnerOf = std::pair<int64_t, int64_t>;  // a member, and his partner

  void ShowLineState();
  void ShowPartners();
  void OnShowFrameEffect(const Value& shown);
  void OnClickRow(SceneObject* go);

  Ref<Image> WIDGET(icon, "Frm_Member/Img_iconbg/Img_icon");
  Ref<Text> WIDGET(name, "Frm_Member/Txt_Name");
  // The same path as icon: the Ref's type tells the two components apart, so both paths must
  // change together.
  Ref<UGUIImageLoader> WIDGET(icon_loader, "Frm_Member/Img_iconbg/Img_icon");
  Ref<UGUIImageLoader> WIDGET(frameIcon, "Frm_Member/Img_iconbg/frameIcon");
  Ref<Image> WIDGET(hp, "Frm_Member/Img_ProgHpBg/Img_ProgHp");
  Ref<Image> WIDGET(mp, "Frm_Member/Img_ProgMpBg/Img_ProgMp");
  Ref<Image> WIDGET(leader, "Frm_Member/Img_Header");
  Ref<Text> WIDGET(levelText, "Frm_Member/Img_LevelBg/LevelText");
  Ref<Image> WIDGET(aggroImg, "Frm_Member/Img_AggroArrow");
  Own<TeamDataInfo> mData;
  Ref<Image> WIDGET(follow, "Frm_Member/follow");
  Ref<Transform> WIDGET(yongb, "Frm_Member/yongb");  // a mercenary's mark
  Ref<Image> WIDGET(levImage, "Frm_Member/Img_LevelBg");
  Ref<Image> WIDGET(bgImage, "");
  Ref<UGUIImageLoader> WIDGET(partnerIcon1, "Frm_Member/Partner1/Img_icon");
  Ref<UGUIImageLoader> WIDGET(partnerIcon2, "Frm_Member/Partner2/Img_icon");
  Ref<Image> WIDGET(parIconIma1, "Frm_Member/Partner1/Img_icon");
  Ref<Image> WIDGET(parIconIma2, "Frm_Member/Partner2/Img_icon");
  Ref<Image> WIDGET(partnerIma1, "Frm_Member/Partner1");
  Ref<Image> WIDGET(partnerIma2, "Frm_Member/Partner2");
  // Only the second number differs, so a row with partners gains 100 - 72.5 = 27.5.
  std::vector<Vector2> bgScale = {{262, 72.5f}, {262, 100}};  // without partners, and with
  Ref<SceneObject> mEffectKuang;                              // the frame's animation
  // Both start as {0, 0}, as a pair zeroes its halves.
  HIDDEN PartnerOf mShownPartner1, mShownPartner2;            // whose icons may be grey
  HIDDEN PortraitFrame mFrame;
  // As the last member it is destroyed first, while the fields above still exist.
  HIDDEN Subscriptions mSubscriptions;
};

}  // namespace game
