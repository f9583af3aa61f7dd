/*
 * Holds the fixed half of asset paths, along with ids for effects and sounds, as class-wide
 * constants that need no instance. Some can be used as they stand; others have a getter that adds
 * the high-resolution prefix or picks between a detailed and an ordinary variant. The state they
 * share is mHighRes, which Init sets and the getters read, so Init has to run before the getters
 * can lead to the pack. A constant read directly never carries the prefix.
 */
#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"

namespace game {

// Where the assets of each kind are: a request's path is one of these folders and the asset's name. Numbers
// are ids of the effect and sound tables.
// A component without any behaviour; all of it is class-wide.
class ResourcesDefine : public Component {
 public:
  // A value that ends in a slash is a folder and the asset's name follows directly, as in
  // "Prefab/UI/" + name. Keep the slash when changing one, since the getters add none. The strings
  // are built at start-up, so the initialiser of a global in another source file must not count on
  // them being ready.
  static inline const std::string mUIPath = "Prefab/UI/";
  static inline const std::string mUIItemPath = "Prefab/UI/UIRenderer/";
  static inline const std::string mPXUIPath = "Prefab/PXUI/";
  static inline const std::string mIPADUIPath = "Prefab/IPADUI/";
  static inline const std::string mUIWH18Path = "Prefab/UIWH18/";
  // Ordinary and detailed models lie side by side, the latter in the folder with "_H".
  // GetCharacterRolePath picks one of the two and adds the suit and the name.
  static inline const std::string mCharacterRolePath = "Prefab/Character/Role/";
  static inline const std::string mCharacterRoleHighPath = "Prefab/Character/Role_H/";
  // The same folder as mCharacterOtherPath, written out twice; moving it means changing both.
  static inline const std::string mCreateRolePath = "Prefab/Character/Other/";
  // GetCharacterNpcPath chooses between this and the next. Reading the constant directly skips
  // both the choice and the prefix.
  static inline const std::string mCharacterNpcPath = "Prefab/Character/Npc/";
  static inline const std::string mCharacterNpcHighPath = "Prefab/Character/Npc_H/";
  static inline const std::string mCharacterPartnerPath = "Prefab/Character/Partner/";
  static inline const std::string mCharacterPartnerHighPath = "Prefab/Character/Partner_H/";
  static inline const std::string mCharacterCreateRolePartnerPath = "Prefab/Character/CreateRolePartner/";
  // Follows the "_H" pattern as well, so a model that is offered in detail needs an asset in each
  // of the two folders.
  static inline const std::string mCharacterCreateRolePartnerHighPath =
      "Prefab/Character/CreateRolePartner_H/";
  static inline const std::string mCharacterWeaponPath = "Prefab/Character/Weapon/";
  static inline const std::string mCharacterOtherPath = "Prefab/Character/Other/";
  static inline const std::string mFashionColorPath = "Prefab/Character/FashionColor/";
  static inline const std::string mCharacterLiveToolPath = "Prefab/CharacterLiveTool/";
  // No slash at the end: this is an asset itself, and so is mCharacterMatEffectStone below. Adding
  // a name to either would lead nowhere.
  static inline const std::string mModelViewerCamera = "Prefab/ModelViewerCamera";
  static inline const std::string mCharacterMatEffectStone = "Mat/Effect_Stone";
  static inline const std::string mCharacterBgPath = "Prefab/CharacterBg/";
  static inline const std::string mCharacterScenePath = "Prefab/UI3DScene/";
  static inline const std::string mSkillEffectPath = "Prefab/Effect/";
  static inline const std::string mSkillSoundPath = "Prefab/Sound/";
  static inline const std::string mSkillCameraAnimationPath = "Prefab/CameraAnimation/";
  static inline const std::string mScenePath = "Scenes/";
  static inline const std::string mConfigPath = "Config/";
  static inline const std::string mChannelConfigPath = "Config/Channel/";
  static inline const std::string mHUDPath = "Prefab/HUD/";
  static inline const std::string mTalkModelPath = "Talk/Model/";
  // Login, talk and plot music share the folder "Prefab/Sound/Bgm/" under three names, so a track
  // placed there can be reached through each of them.
  static inline const std::string mLoginSoundPath = "Prefab/Sound/Bgm/";
  static inline const std::string mTalkSoundPath = "Prefab/Sound/Talk/";
  static inline const std::string mTalkBGMPath = "Prefab/Sound/Bgm/";
  static inline const std::string mUISoundPath = "Prefab/Sound/UI/";
  static inline const std::string mPlotSoundPath = "Prefab/Sound/Plot/";
  static inline const std::string mPlotMusicPath = "Prefab/Sound/Bgm/";
  // An asset inside the folder mCharacterBgPath, but spelled out in full. Changing that folder
  // doesn't move this one or the circle shadow.
  static inline const std::string mCharacterSkillRangePath = "Prefab/CharacterBg/SkillRange";
  static inline const std::string mCharacterLowConfCircleShadowPath = "Prefab/CharacterBg/CircleShadow";
  // Idle effects are the same asset with and without rain. The separate names let callers tell the
  // cases apart, and let one change without the other.
  static inline const std::string mIdleEffectPath = "Prefab/Effect/Common/water_ring_2";
  static inline const std::string mIdleEffectPathRain = "Prefab/Effect/Common/water_ring_2";
  // The plain move effect also serves for cement, and the one for water also for rain; sand and
  // grass have their own.
  static inline const std::string mMoveEffectPath = "Prefab/Effect/Common/move";
  static inline const std::string mMoveEffectCement = "Prefab/Effect/Common/move";
  static inline const std::string mMoveEffectWater = "Prefab/Effect/Common/water_ring_1";
  static inline const std::string mMoveEffectSand = "Prefab/Effect/Common/move_sand";
  static inline const std::string mMoveEffectGrass = "Prefab/Effect/Common/move_grass";
  static inline const std::string mMoveEffectRain = "Prefab/Effect/Common/water_ring_1";
  // Lies directly in "Prefab/Effect/", not in the Common folder like its neighbours.
  static inline const std::string mEmptyEffect = "Prefab/Effect/EmptyEffect";
  // Ends in an underscore, not in a slash, so whatever is added continues the file name and
  // doesn't start a new level.
  static inline const std::string mCSEffect = "Prefab/Effect/Common/cs_effect_";
  static inline const std::string mCSEffectPartner = "Prefab/Effect/Common/E_Common_chuansong";
  // From here on some effects are given by id. An id is looked up in a table and isn't a path, so
  // mHighRes must not be put in front of it.
  static constexpr int mSecKillEffect = 65001309;
  static constexpr int mWillResumeEffect = 65434004;
  static constexpr int mShieldEffect = 65311016;
  static constexpr int mTauntEffect = 65404006;
  static constexpr int mWillBreakEffect = 65434009;
  static constexpr int mWillBreakEffectPlayer = 65011106;
  static constexpr int mWillMaxEffectPlayer = 65011107;
  // Jumps have separate ids for water and rain, where the move effects above share one asset. The
  // numbers run start, end, start, end.
  static constexpr int mJumpStartEffectPathWater = 65599910;
  static constexpr int mJumpEndEffectPathWater = 65599911;
  static constexpr int mJumpStartEffectPathRain = 65599912;
  static constexpr int mJumpEndEffectPathRain = 65599913;
  static constexpr int mWeaponHideEffect = 65312105;
  static constexpr int mWarningBreakEffect1 = 65599951;
  static constexpr int mWarningBreakEffect2 = 65599952;
  static inline const std::string mWillLoopEffect = "Prefab/Effect/Common/E_Common_WillLoop";
  // GetTargetEffect returns one of these two whole assets. There is no middle step: every quality
  // but "High" gets the low one.
  static inline const std::string mTargetEffectHigh = "Prefab/Effect/Common/target_high";
  static inline const std::string mTargetEffectLow = "Prefab/Effect/Common/target_low";
  static inline const std::string mAlertEffect = "Prefab/Effect/Common/E_Common_alert";
  static inline const std::string mGuideNpcEffect = "Prefab/Effect/Common/E_common_npcguide_1";
  static inline const std::string mQuickRunStart = "Prefab/Effect/Common/E_Common_FastRun";
  static inline const std::string mQuickWaterStart = "Prefab/Effect/Common/E_Common_FastRun_water";
  static inline const std::string mQuickRunLoop = "Prefab/Effect/Common/E_Common_FastRunLoop";
  static inline const std::string mQuickRunBandFeet = "Prefab/Effect/Common/E_Common_FastRunLoop_4";
  static inline const std::string mConvoyLordFastRunEffect = "Prefab/Effect/Common/E_10810044_fastrun";
  // Bare names without a folder, unlike the effects above; the caller has to put one in front.
  // These come in three steps, and no getter here chooses among them.
  static inline const std::string mRoleInvisableEffectHigh = "E_10020002_OmegaSkill_1_UI_High";
  static inline const std::string mRoleInvisableEffectMid = "E_10020002_OmegaSkill_1_UI_Mid";
  static inline const std::string mRoleInvisableEffectLow = "E_10020002_OmegaSkill_1_UI_Low";
  static inline const std::string mRoleDuelEffect = "E_10020002_Duel_1_UI";
  static constexpr int mWillSoundPath = 90400054;
  // Four ids for each kind of ground, valid indexes 0 to 3. The lists are equally long, so an
  // index picked for one fits the others; keep that when adding a sound, or take the size from the
  // list in use.
  static inline const std::vector<int> mMoveSoundPathGround = {90400042, 90400043, 90400044, 90400045};
  static inline const std::vector<int> mMoveSoundPathWater = {90400050, 90400051, 90400052, 90400053};
  static inline const std::vector<int> mMoveSoundPathSand = {90400046, 90400047, 90400048, 90400049};
  static inline const std::vector<int> mMoveSoundPathGrass = {90400038, 90400039, 90400040, 90400041};
  static inline const std::string mBattleReportPath = "Prefab/Sound/ReportBgm/";
  // The folder in which many of the effects above lie. They repeat it in full, so changing it here
  // leaves them where they are.
  static inline const std::string mCommonEffectPath = "Prefab/Effect/Common/";
  static inline const std::string mUIEffectPath = "Prefab/EffectUI/";
  static inline const std::string mSkillIconPath = "Textures/Skill/";
  static inline const std::string mNpcIconPath = "Textures/ChatIcon/";
  static inline const std::string mChatNpcIconPath = "Textures/Npc/";
  static inline const std::string mRoleIconPath = "Textures/Role/";
  static inline const std::string mBuffIconPath = "Textures/Buff/";
  static inline const std::string mMoviePath = "StreamingAssets/";
  static inline const std::string mSceneMapPath = "MiniMap/";
  // The four kinds of cutscene have sibling folders but no constant for the common part
  // "Cutscene/".
  static inline const std::string mCutscene_Story = "Cutscene/Cutscene_Story/";
  static inline const std::string mCutscene_Skill = "Cutscene/Cutscene_Skill/";
  static inline const std::string mCutscene_Scene = "Cutscene/Cutscene_Scene/";
  static inline const std::string mCutscene_Role = "Cutscene/Cutscene_Role/";
  static inline const std::string mloadingZadezevarPath = "Textures/Zadezevar/lan/";
  static inline const std::string mSoonLockPath = "Textures/SoonLock/lan/";
  static inline const std::string mTeamPVPPath = "Textures/TeamPVP/lan/";
  // Lies inside the next folder, mSceneBgName: "Textures/SceneName/" + "lan/". The names of
  // partners and practice partners below are nested in their picture folders in the same way.
  static inline const std::string mSceneName = "Textures/SceneName/lan/";
  static inline const std::string mSceneBgName = "Textures/SceneName/";
  static inline const std::string mBattleResult = "Textures/BattleResult/";
  static inline const std::string mBaseAreaPath = "Textures/BaseArea/lan/";
  static inline const std::string mPartnerFeaturePath = "Textures/TextPhoto/";
  static inline const std::string mPartnerNamePath = "Textures/TextPhoto/lan/";
  static inline const std::string mItemIconPath = "Textures/Item/";
  // Begins with "Sound/", without "Prefab/", and has "ui" in small letters. It is therefore a
  // different place from mUISoundPath, and the two can't stand in for each other.
  static inline const std::string mUINewSoundPath = "Sound/ui/";
  static inline const std::string mAdventureTipsPath = "Textures/Adventure/";
  static inline const std::string mOmbriskPath = "Textures/Ombrisk/";
  static inline const std::string mVantorBattlePath = "Textures/VantorBattle/lan/";
  static inline const std::string mXuanShangPath = "Textures/Xuanshang/";
  static inline const std::string mShurikenPath = "Textures/Shurikens/";
  static inline const std::string mJiaoHuPath = "Textures/jiaohu/";
  static inline const std::string mActivityAwardPath = "Textures/ActivityAward/lan/";
  static inline const std::string mPartnerMapPath = "Textures/PartnerMap/map/";
  // The spelling of a value is part of the path that is requested. Correct it only together with
  // the folder of the assets.
  static inline const std::string mActivityBgPath = "Textures/AcitityBG/";
  // Digits, but kept as text, so that it can be joined to a path or compared with a name without
  // conversion. The same goes for mPlayerEmptyRes.
  static inline const std::string mArrowFlag = "10010002";
  static inline const std::string mCollisionCubePath = "Prefab/Collision/CollisionCube";
  static inline const std::string mCollisionSpherePath = "Prefab/Collision/CollisionSphere";
  static inline const std::string mAnimatorPath = "Animator/";
  static inline const std::string mPlayerEmptyRes = "99999999";
  static inline const std::string mCommonSoundBankPath = "SoundBankData/";
  static inline const std::string mDynamicAtlasPath = "Textures/DynamicAtlas/";
  static inline const std::string mDynamicUISpritePath = "Textures/DynamicUISprite/";
  // A subfolder of mUIPath, so mUIPath + "lan/" + name leads to the same asset.
  static inline const std::string mDynamicUIPrefab = "Prefab/UI/lan/";
  static inline const std::string mNinjaTrainPath = "Textures/NinjaTrain/";
  static inline const std::string mDrawMonsterPath = "Textures/Draw/";
  static inline const std::string mAchievementPath = "Textures/Achievement/";
  static inline const std::string mEnchantMaterialsPath = "Effect/linkl/Materials/Object/";
  // The same folder as mCharacterWeaponPath. GetCharacterWeaponPath adds the prefix to that one;
  // this one is used as it stands.
  static inline const std::string mWeaponFashionPath = "Prefab/Character/Weapon/";
  static inline const std::string mPracticePartnerPath = "Textures/PracticePartner/";
  static inline const std::string mPracticePartnerNamePath = "Textures/PracticePartner/lan/";
  static inline const std::string mWorShipPath = "Textures/WorShip/";
  static inline const std::string mTitlePath = "Textures/Title/lan/";
  // The one member here that changes. It is either empty or ends in a slash, which the getters
  // rely on when they join it to a constant.
  static inline std::string mHighRes;  // the folder of the high-resolution pack while it is in use

  // Takes over whether the player uses the high-resolution pack.
  static void Init();

  // The folder or asset of the same name, in the high-resolution pack while that is in use.
  static std::string GetSkillEffectPath();
  // Each call builds a new string. One that was kept from before an Init still has the old prefix,
  // so ask again after the setting changes.
  static std::string GetEmptyEffectPath();
  static std::string GetIdleEffectPath();
  static std::string GetIdleEffectPathRain();
  static std::string GetMoveEffectPath();
  static std::string GetMoveEffectCement();
  static std::string GetMoveEffectWater();
  static std::string GetMoveEffectSand();
  static std::string GetMoveEffectGrass();
  static std::string GetMoveEffectRain();
  static std::string GetCSEffect();
  static std::string GetCSEffectPartner();
  static std::string GetWillLoopEffect();
  static std::string GetAlertEffect();
  static std::string GetGuideNpcEffect();
  static std::string GetQuickRunStart();
  static std::string GetQuickWaterStart();
  static std::string GetQuickRunLoop();
  static std::string GetQuickRunBandFeet();
  static std::string GetConvoyLordFastRunEffect();
  // Returns a folder, while most getters above return a whole asset. Adding "move" to it gives the
  // same path as GetMoveEffectPath.
  static std::string GetCommonEffectPath();
  static std::string GetCharacterWeaponPath();
  static std::string GetCharacterOtherPath();
  static std::string GetFashionColorPath();

  // The same with a choice: the detailed models only on the quality "High" and when they are asked for.
  static std::string GetCharacterNpcPath(bool highRes);
  // False always means the ordinary model; true is a wish that the quality setting can still turn
  // down.
  static std::string GetCharacterPartnerPath(bool highRes);
  static std::string GetCharacterCreateRolePartnerPath(bool flag);
  // Takes no wish from the caller, and its result has no high-resolution prefix.
  static std::string GetTargetEffect();
  // A role's model, in the folder of its suit unless that is empty.
  static std::string GetCharacterRolePath(const std::string& resName, const std::string& suitPath);
};

}  // namespace game
