#pragma once

#include "engine/assets/Sprite.h"
#include "engine/core/Nullable.h"
#include "engine/scene/LatestRoutine.h"
#include "ui/hud/parts/HealthBar.h"
#include "ui/hud/parts/LabelTitle.h"
#include "ui/panels/Widgets.h"

#include "ui/hud/HUD.h"

namespace engine {
class Canvas;
class Image;
class RectTransform;
class SceneObject;
class Text;
class Transform;
}  // namespace engine

namespace game {

class TitleItem;

class IUnitObject;
class InlineManager;
class InlineText;
class RoleObject;
class UGUIImageLoader;
class UGUISpriteAnimation;
class UGUISpriteName;

// The label over a player, the own role too, or over an NPC that is shown like one. Its kind tells how the
// owner stands to the role.
class HUDRole : public HUD {
 public:
  using HUD::InitHUD;

  // ---- Life, visibility and bars (HUDRole.cpp)
  void OnCreate() override;
  void InitHUD(IUnitObject* owner, const std::string& Inname, int hp, int maxHp, HUDType type) override;
  void Release() override;
  void OnRemove() override;
  void OnFrame() override;

  void ShowChildrenStatus(bool val) override;
  void SetHangState(bool val) override;
  void UpdateHp(int hpRatio) override;
  void UpdateShield(int shield) override;
  void UpdateMp(int mp, int maxMp) override;
  void HideHpUnit();

  // ---- The name line, composed when anything that it rests on changes (HUDRoleName.cpp)
  void ChangeTeam(HUDType type, bool flag) override;  // an enemy's stays one when `flag` is set
  void ChangeGuild(const std::string& guildName, int job) override;
  void UpdateGuild() override;
  void UpdateInfomation() override;
  void ActiveNameOnce() override;
  void UpdatePKMode();  // the role's own changes how all others look
  void UpdateGrayStatus();
  void SetGuildHostileHud();
  void ShowVantorBattleGather();
  void OnChangeNameSuccess(const std::string& mRoleName);

  // ---- Title and marks (HUDRoleMarks.cpp)
  void ChangeTitle() override;
  void IsLeader(bool val, int _mask) override;  // 1: of the role's own team
  void UpdateRiskTitle();
  void ShowPK(bool show);
  void ShowChase(bool show);
  void SetPlayerCureTeamIcon();
  void OnVantorWarTeamChange(int teamType);
  void UpdateGuildHostileSign();
  void UpdateGuildToKillSign();
  void ChangeAdversaryIma();
  void RemoveAdversaryIma();
  void ChangeBannerId(int id);

  // ---- Bubbles and emoji (HUDRoleSpeech.cpp)
  void ShowEmoji(const Value& arg) override;  // sender, atlas, tag, and whether it is exempt from throttling
  void ShowEmoji(bool show, const std::string& emoji);
  void ShowSpeakUI(bool show, const std::string& content);
  static constexpr float kChatSeconds = 6;
  void CurrentSpeakUI(const std::string& text) override;  // a chat line, which goes by itself

 private:
  OPEN_TO_SCRIPTS;

  struct HIDDEN PKLook;

  void FrameStep();
  void OnRoleHudVisbleChange(const Value& obj);
  void OnGameOptionChange(const Value& obj);
  void UpdateHP();
  void SetShield(int shield);
  void UpdateMpStatus();
  void CheckShowWill();
  void UpdateWill();
  HIDDEN HealthBar Bar() const;

  void ReBuildName();
  Nullable<std::string> SetFightServerName(const std::string& name, HUDType type);
  std::string SetLordNameAndHp(const std::string& curName);
  bool IsTeamProtect(IUnitObject& roleObj) const;
  bool IsGuildProtect(IUnitObject& roleObj, IUnitObject& playerObj) const;
  void UpdateHudText();
  void UpdateTextColor(const std::string& Inname);
  HIDDEN std::string BaseName(const RoleObject& role);
  HIDDEN void UpdateMarks();
  HIDDEN std::string LineOfStranger(const std::string& name, RoleObject& role, int scene);
  HIDDEN std::optional<std::string> LineOfAlly(const std::string& name, RoleObject& role, int scene);
  HIDDEN std::string LineOfAllyInPK(const std::string& name, RoleObject& role, IUnitObject& subject,
                                    const PKLook& look, bool isForeign);
  HIDDEN std::string PlainLine(const char* color, const std::string& name, const char* barSprite,
                               bool hasBar);
  HIDDEN void ShowBar(const char* sprite, bool shown);
  HIDDEN void ShowPKIcon(int code);
  HIDDEN void SetJob(int job);
  HIDDEN float NameHeight();
  HIDDEN void PlaceTitleText();

  void SetTtiltData(TitleItem& titleData);
  void ChangeflagIma(int _mask);
  void SetGatherObjPos();
  void GatherNumShow();
  void SetWarTeamIcon();
  bool GetPlayerCureTeamStatus() const;
  void OnClickReviveHandler(SceneObject* go);
  bool CheckIsHostileGuild() const;
  bool CheckIsToKillGuild() const;
  bool CheckIsAdversaryByName(const std::string& name) const;
  void ArenaCheckWinCount();
  void ArenaGetLocalData();
  HIDDEN bool MayShowGuildSigns() const;
  HIDDEN bool IsInArena();
  HIDDEN LabelTitle Title() const;
  HIDDEN void ShowTitle(const GameSceneObj& player);
  HIDDEN void ReleaseMarks();

  std::optional<std::vector<Own<Sprite>>> GetEmojiAnimation(uint8_t tag, const std::string& faceTag);
  void EmojiAnimOver();
  HIDDEN void EndEmoji();
  HIDDEN void EndChat();
  HIDDEN void ReleaseBubbles();

  Ref<RectTransform> WIDGET(Frame, "Frame");
  Ref<SceneObject> WIDGET(AllowClose, "Frame/AllowClose");  // what the player can switch off
  Ref<Text> WIDGET(mTextMesh, "Frame/AllowClose/Name");
  Ref<RectTransform> WIDGET(mTextRectTransform, "Frame/AllowClose/Name");
  Vector2 namePos{0};
  std::string mGuildName, mJobName;  // a guild line shows only when a script sets the name
  bool mHang = false;
  HIDDEN std::string mMeasuredLine;
  HIDDEN float mMeasuredHeight = -1;

  Ref<Image> WIDGET(mHpBg, "Frame/AllowClose/HPbg");  // with all bars
  Ref<Image> WIDGET(mHpRenderer, "Frame/AllowClose/HPbg/Hp");
  Ref<UGUISpriteName> WIDGET(mSprName, "Frame/AllowClose/HPbg/Hp");
  Ref<Image> WIDGET(mShield1, "Frame/AllowClose/HPbg/Shield1");
  Ref<Image> WIDGET(mShield2, "Frame/AllowClose/HPbg/Shield2");
  Ref<Image> WIDGET(mMpBg, "Frame/AllowClose/HPbg/mpBg");
  Ref<Image> WIDGET(mMp, "Frame/AllowClose/HPbg/mpBg/mp");
  Ref<Image> WIDGET(mWillBg, "Frame/AllowClose/HPbg/willBg");
  Ref<Image> WIDGET(mWill, "Frame/AllowClose/HPbg/willBg/will");
  Vector3 mMpPos{0}, mWillPos{0};

  Ref<SceneObject> WIDGET(mTitleObj, "Frame/AllowClose/TitleObj");
  Ref<Text> WIDGET(mTitleText, "Frame/AllowClose/TitleObj/TitleText");
  Ref<RectTransform> WIDGET(mTitleTextRectTransform, "Frame/AllowClose/TitleObj/TitleText");
  Ref<Image> WIDGET(mTitleIma, "Frame/AllowClose/TitleObj/TitleImage");
  Ref<UGUIImageLoader> WIDGET(mTtilteImaLoder, "Frame/AllowClose/TitleObj/TitleImage");
  Ref<RectTransform> WIDGET(mTitleImaRect, "Frame/AllowClose/TitleObj/TitleImage");
  Ref<Transform> WIDGET(mGatherObj, "Frame/AllowClose/GatherObj");
  Ref<Text> WIDGET(mGatherText, "Frame/AllowClose/GatherObj/GatherText");

  // The marks around the name are shown by scale, and so is the sign of a guild to kill.
  Ref<Image> WIDGET(mSprPKDi, "Frame/AllowClose/Name/PKDi");
  Ref<UGUISpriteName> WIDGET(mSprPKStatus, "Frame/AllowClose/Name/PKDi/PKStatus");
  Ref<UGUISpriteName> WIDGET(mRiskTitleIma, "Frame/AllowClose/Name/RiskTitle");
  Ref<Image> WIDGET(mHostileGuilgSign, "Frame/AllowClose/Name/HostileGuilgSign");
  Ref<UGUISpriteName> WIDGET(mWarTeamIcon, "Frame/AllowClose/Name/WarTeamIcon");
  Ref<Text> WIDGET(mArenaText, "Frame/AllowClose/Name/ArenaText");
  Ref<Image> WIDGET(mAdversaryIma, "Frame/AllowClose/Name/AdversaryIma");
  Ref<UGUIImageLoader> WIDGET(mGuoQiIma, "Frame/AllowClose/Name/GuoQiIma");
  Ref<SceneObject> WIDGET(mToKillObj, "Frame/AllowClose/ToKill");
  int riskLockId = 25, guildHostileLockId = 28;  // the functions that open these marks
  std::string mCurRiskName;
  std::vector<std::string> teamFlag{"xiaodui_ganzhi", "xiaodui_zhiliao", "xiaodui_fengyin", "xiaodui_qixi"};

  Ref<Image> WIDGET(flag, "Frame/AllowClose/Zudu");  // of a team's leader
  Ref<Image> WIDGET(myflag, "Frame/AllowClose/Zudu/1");
  Ref<Image> WIDGET(otherflag, "Frame/AllowClose/Zudu/2");
  bool Leader = false;
  Ref<Transform> WIDGET(mPKFlag, "Frame/AllowClose/PK", Widgets::kOptional);
  Ref<Image> WIDGET(mChaseImage, "Frame/chase", Widgets::kOptional);
  Ref<Image> WIDGET(mYongbingImage, "Frame/yongb");  // of a mercenary
  Ref<Transform> WIDGET(mWarUnit, "Frame/WarUnit");
  Ref<Canvas> WIDGET(mWarCanvas, "Frame/WarUnit");
  Ref<Image> WIDGET(mReviveImage, "Frame/WarUnit/ReviveImage");

  float mCheckDis = 0;  // the arena: its radius, scene and centre
  int mCheckSceneId = 1;
  Vector3 mCheckPos{0};
  int mCheckFrame = 20;

  Ref<Image> WIDGET(mSpeakImage, "Frame/speak", Widgets::kOptional);
  Ref<InlineText> WIDGET(mSpeakContent, "Frame/speak/speakContent", Widgets::kOptional);
  Ref<Transform> WIDGET(mEmoticon, "Frame/AllowClose/emoticon", Widgets::kOptional);
  Ref<SceneObject> WIDGET(mEmojiPanel, "Frame/Emoji");
  Ref<UGUISpriteAnimation> WIDGET(mEmojiAni, "Frame/Emoji/pic");
  Ref<InlineManager> mInlineMgr;
  bool mStartCurrentSpeakTime = false, mEmojiShow = false;  // these wait for their ends
  HIDDEN LatestRoutine mChatEnd, mEmojiEnd;
  Nullable<std::vector<Own<Sprite>>> mSpritlist;
  HIDDEN Own<Sprite> mPlainBubble;  // the template's
};

}  // namespace game
