#pragma once

#include "engine/core/Nullable.h"
#include "ui/main/BuffRow.h"
#include "ui/panels/IView.h"

namespace engine {
class Image;
}  // namespace engine

namespace game {

class RoleObject;

// What the player has locked or selected, in one of three frames: an enemy's, a
// boss's or another player's. Each theme below has a source file. An `obj` is a
// unit's identity unless it is said otherwise, and counts only when that unit
// is the one shown.
class MainFightPanel : public IView {
 public:
  // ---- Its life, and the choice of the frame (MainFightPanel.cpp)
  void OnPreView() override;
  void OnShow() override;
  void OnHide() override;
  void OnResume() override;
  void OnUpdate() override;
  void OnDestroy() override;
  void AddEvent();
  void RemoveEvent();
  // Shows any unit, or none. Without `force` not while the player has locked an enemy by hand.
  void OnLockTarget(const Value& obj, bool force);
  void SetOtherPlayerImaStatus(bool status, const ObjID& ident);
  void SetLockPlayer(bool status, const ObjID& ident);
  void CheckLockIdent();
  void ClearOtherPlayer();
  void OnOtherPlayerDestroy(const Value& obj);
  void OnNpcFloatedEvent(const Value& unit);

  // ---- What the frames show (MainFightPanelFrames.cpp)
  void SetTargetInfo(const Value& obj);
  void setLockedUnitName(IUnitObject& unit);
  void ChangeTranRectX(Transform& trans, float width);
  void OnNpcHpChange(const Value& obj);
  void SetShield(const Value& obj);
  void OnNpcWillChange();  // these two of the role's lock target
  void OnPlayerWillChange();
  void OnBuffWillLockAdd(const Value& obj);
  void OnBuffWillLockDel(const Value& obj);
  void SetOtherPlayerInfo(const ObjID& ident);
  Nullable<std::string> GetFightServerName(const std::string& name) const;
  void OnOtherPlayerInfoChange(const Value& obj);
  void OnOtherPlayerPKInfoChange(const Value& ignored);
  void OnClickOtherPlayerIma(SceneObject* go);
  void InitBuff();
  void OnEnemyBuffChange(const Value& obj);
  void OnOtherPlayerBuffChange(const Value& obj);
  void OnPressBuff(SceneObject* go, bool press);

  // ---- What only a boss has (MainFightPanelBoss.cpp). A small boss belongs to
  // who has hit it first.
  void OnHateChange(const Value& share);  // the role's; 0 hides the gauge, -1
                                          // shows it as it is
  void ShowWillLockEffect(const Value& obj);
  void HideWillLockEffect(const Value& obj);
  void SetBossWillLockEffect(const ObjID& ident, bool show);
  void LoadBossWillLock(SceneObject* effect);
  void SetWillLockEffectStatus(bool show);
  void UpdateSBossProperties(IUnitObject* unit);
  void OnUpdateBelong(const Value& obj);
  void GetAttackPlayerInfo(int64_t id);
  void OnCustomChatMyMsg(VarList& args);  // the answer to that
  void UpdateBelongHP();

  // ---- Locking (MainFightPanelLocking.cpp)
  void SetTrueLockUnit(IUnitObject* unit, bool force, bool updateQueue);
  void SetRayCastEnemyLock(const Value& unit);  // it was tapped
  void BeLockTargetEnemy(const Value& unit);    // it has hit the role or its partner
  void OnSelectPlayer(const Value& obj);
  void setEnemyLockState(const Value& ignored);  // the next enemy nearby; after the last, none
  void updateEnemyLockQueue(const Value& ignored);
  void SetPKModeChangeLockInfo(const Value& ignored);
  void OnLockTargetEvent(const Value& obj);  // only a null identity counts
  void OnClickCanelLockBtn(SceneObject* go);
  void OnClickPlayerCanelLockBtn(SceneObject* go);
  void ShowTargetUI(IUnitObject* unit);
  void HideTargetUI(IUnitObject* unit);
  void HideTrueEffect(IUnitObject* unit);

 private:
  OPEN_TO_SCRIPTS;

  static constexpr int kOtherPlayer = 1, kNpc = 2;  // types of units
  static constexpr int kBoss = 3;                   // an enemy type; the lower ones have the small frame
  static constexpr int kSmallBoss = 22;             // an NPC type

  struct HIDDEN EnemyFrame {
    SceneObject& root;
    Text &name, &level, &hpText, &willText;
    Image &hpFill, &shield1, &shield2, &willFill, &willLock, &icon;
  };

  HIDDEN EnemyFrame SmallFrame() const;
  HIDDEN EnemyFrame BossFrame() const;
  HIDDEN std::optional<EnemyFrame> FrameOf(const IUnitObject& unit) const;
  // Whom he has locked by hand, also while he steers and another is the target.
  HIDDEN static Ref<IUnitObject> RolesTarget();
  HIDDEN IUnitObject* FindShownUnit(const Value& obj);  // and keeps it as mLockUnit
  HIDDEN void HideFrames();
  HIDDEN void ChooseEnemyFrame(IUnitObject& npc);
  HIDDEN void FitFrameToKind(const EnemyFrame& frame, IUnitObject& npc, int rowType,
                             const std::string& photo);
  HIDDEN void ShowBuffs(IUnitObject& unit);
  HIDDEN void ShowWillLock(const Value& obj, bool locked);
  HIDDEN void ShowOwnersFrame(int frameId);
  HIDDEN void MergeLockCandidates(RoleObject& role);
  // From another player's frame to whom the player has locked; false when there is none.
  HIDDEN bool ReturnToLocked();

  HIDDEN Subscriptions mWhileShown;
  ObjID mLockIdent;  // of the unit that is shown
  Ref<IUnitObject> mLockUnit;

  Ref<Image> WIDGET(mOtherPlayerIma, "content/LT/OtherPlayerInfo");
  Ref<Image> WIDGET(mPlayerBgIma, "content/LT/OtherPlayerInfo/BgIma");
  Ref<Image> WIDGET(mOtherPlayerIconIma, "content/LT/OtherPlayerInfo/Icon");
  Ref<Text> WIDGET(mOtherPlayerNameTex, "content/LT/OtherPlayerInfo/Name");
  Ref<Text> WIDGET(mOtherPlayerLevelTex, "content/LT/OtherPlayerInfo/Level");
  Ref<Image> WIDGET(mOtherPlayerHpFillIma, "content/LT/OtherPlayerInfo/Hp/HpFill");
  Ref<Text> WIDGET(mOtherPlayerHpTextTex, "content/LT/OtherPlayerInfo/Hp/HpText");
  Ref<Image> WIDGET(mOtherPlayerShield1FillIma, "content/LT/OtherPlayerInfo/Hp/Shield1");
  Ref<Image> WIDGET(mOtherPlayerShield2FillIma, "content/LT/OtherPlayerInfo/Hp/Shield2");
  Ref<Image> WIDGET(mOtherPlayerMpFillIma, "content/LT/OtherPlayerInfo/Mp/MpFill");
  Ref<Text> WIDGET(mOtherPlayerMpTextTex, "content/LT/OtherPlayerInfo/Mp/MpText");
  Ref<Image> WIDGET(mPlayerWillFillIma, "content/LT/OtherPlayerInfo/Will/WillFill");
  Ref<Image> WIDGET(mCancelPlayerIma, "content/LT/OtherPlayerInfo/CancelImage");

  Ref<SceneObject> WIDGET(mEnemyIma, "content/LT/Enemy");
  Ref<Text> WIDGET(mEnemyNameTex, "content/LT/Enemy/EnemyName");
  Ref<Text> WIDGET(mEnemyLevelTex, "content/LT/Enemy/EnemyLevel");
  Ref<Image> WIDGET(mEnemyIconIma, "content/LT/Enemy/EnemyIcon");
  Ref<Image> WIDGET(mEnemyHpFillIma, "content/LT/Enemy/EnemyHp/EnemyHpFill");
  Ref<Image> WIDGET(mEnemyShield1FillIma, "content/LT/Enemy/EnemyHp/Shield1");
  Ref<Image> WIDGET(mEnemyShield2FillIma, "content/LT/Enemy/EnemyHp/Shield2");
  Ref<Text> WIDGET(mEnemyHpTextTex, "content/LT/Enemy/EnemyHp/EnemyHpText");
  Ref<Image> WIDGET(mEnemyWillFillIma, "content/LT/Enemy/EnemyWill/EnemyWillFill");
  Ref<Image> WIDGET(mEnemyWillFillLockIma, "content/LT/Enemy/EnemyWill/EnemyWillFillLock");
  Ref<Text> WIDGET(mEnemyWillTextTex, "content/LT/Enemy/EnemyWill/EnemyWillText");
  Ref<Image> WIDGET(mCancelNpcIma, "content/LT/Enemy/CancelImage");

  Ref<SceneObject> WIDGET(mHudBossIma, "content/LT/HudBoss");
  Ref<Text> WIDGET(mHudBossNameTex, "content/LT/HudBoss/EnemyName");
  Ref<Text> WIDGET(mHudBossLevelTex, "content/LT/HudBoss/EnemyLevel");
  Ref<Image> WIDGET(mHudBossIconIma, "content/LT/HudBoss/EnemyIcon");
  Ref<Image> WIDGET(mHudBossHpFillIma, "content/LT/HudBoss/EnemyHp/EnemyHpFill");
  Ref<Image> WIDGET(mHudBossShield1FillIma, "content/LT/HudBoss/EnemyHp/Shield1");
  Ref<Image> WIDGET(mHudBossShield2FillIma, "content/LT/HudBoss/EnemyHp/Shield2");
  Ref<Text> WIDGET(mHudBossHpTextTex, "content/LT/HudBoss/EnemyHp/EnemyHpText");
  Ref<Image> WIDGET(mHudBossWillFillIma, "content/LT/HudBoss/EnemyWill/EnemyWillFill");
  Ref<Image> WIDGET(mHudBossWillFillLockIma, "content/LT/HudBoss/EnemyWill/EnemyWillFillLock");
  Ref<Text> WIDGET(mHudBossWillTextTex, "content/LT/HudBoss/EnemyWill/EnemyWillText");
  Ref<Image> WIDGET(mBossHatebackma, "content/LT/HudBoss/Image");
  Ref<Image> WIDGET(mBossHateballma, "content/LT/HudBoss/Image/stdi");
  Ref<Text> WIDGET(mBossHateTex, "content/LT/HudBoss/Image/Text");
  Ref<RectTransform> WIDGET(mWillLock, "content/LT/HudBoss/WillLock");
  std::string mWillLockEffectName = "UI_BossSkillStop_1";
  Ref<SceneObject> mBossWillLockEffect;

  Ref<RectTransform> WIDGET(m_PlayerInfoPanel, "content/LT/HudBoss/PlayerInfo");
  Ref<UGUIImageLoader> WIDGET(m_IconLoader, "content/LT/HudBoss/PlayerInfo/pIcon/Icon");
  Ref<RectTransform> WIDGET(HeadRect, "content/LT/HudBoss/PlayerInfo/pIcon/Icon");
  Ref<Text> WIDGET(m_PlayerName, "content/LT/HudBoss/PlayerInfo/pName");
  int64_t PlayerID = 0;  // of the owner last asked for
  int tempHp = 0;        // his share of health

  Ref<Image> WIDGET(mEnemyBuffIma, "content/LT/EnemyBuff");
  Ref<RectTransform> WIDGET(mBuffDesc, "content/LT/BuffDescBg");
  Ref<Canvas> WIDGET(mBuffCanvas, "content/LT/BuffDescBg");
  BuffIcons mOtherBuffArr;
  BuffCooldowns mOtherBuffCDArr;
  BuffLayers mOtherBufflayerArr;
  HIDDEN BuffRow mBuffRow{mOtherBuffArr, mOtherBuffCDArr, mOtherBufflayerArr};

  // The enemies nearby, as the last rebuild and the last press have found them, and the places of those gone.
  Nullable<std::vector<Ref<IUnitObject>>> lockEnemyQueueTemp, mLockEnemyQueueTemp;
  std::vector<int> lockEnemyQueueDeleteIndex, mLockEnemyQueueDeleteIndex;

  HIDDEN void OnTargetLeft(const Value&);
  HIDDEN void FollowTargetsThatLeft();
  HIDDEN void ReleaseNewFriend();
  HIDDEN bool mTargetHasLeft = false;  // since the last rebuild
};

}  // namespace game
