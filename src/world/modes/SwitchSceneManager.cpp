/*
 * Carries out the change from one scene mode to another. SwitchScene records the old and new mode,
 * clears the views of the old scene, and lets RunModeStep find the mode's row in kModeSteps and
 * open its panels and raise its events. State crosses from scene to scene in PreSceneData, in the
 * mask flags of GlobalData and in the static fields of SwitchSceneManager. FollowUp reads it on
 * return to NormalScene, so SwitchScene overwrites PreSceneData only at its end.
 */
#include "world/modes/SwitchSceneManager.h"

#include "actions/fighting/AutoFightComponent.h"
#include "app/events/RaiseEvent.h"
#include "app/settings/GlobalData.h"
#include "audio/WwiseAudioManager.h"
#include "config/game/SceneRows.h"
#include "engine/core/Lists.h"
#include "platform/login/LoginManager.h"
#include "session/role/RolePropQueryMgr.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/IView.h"
#include "ui/panels/PanelSteps.h"
#include "ui/panels/UIPanelIDDefine.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "world/loading/GameSceneManager.h"
#include "world/loading/PreSceneData.h"

namespace game {

namespace {

using enum SceneMode;

AutoFightComponent* RoleAutoFight() {
  RoleObject* role = UnitObjectManager::Role();
  return role ? role->AutoFightComponent.Get() : nullptr;
}

// What the scene before has left to do in the open world.
void FollowUp() {
  // Undoes what SwitchScene may have set for this scene's row just before, so the flag is false
  // after every entry into NormalScene.
  SwitchSceneManager::bHideForceChangeTip = false;
  PreSceneData& before = *GlobalData::mSceneData;
  // Asking also marks the entry as used, but only when the mode matches: after an ArenaScene the
  // first question gives true and a second one false.
  auto isDue = [&](SceneMode mode) { return before.mode == mode && !std::exchange(before.used, true); };
  // The mask is tested first and cleared right after, so it holds back the panel for one return
  // only.
  if (!GlobalData::MaskNinjaSports && isDue(ArenaScene)) OpenPanel("NinjaSportsPanel");
  GlobalData::MaskNinjaSports = false;
  if (isDue(TowerScene)) RaiseEvent("AutoRecommendFriendEvent");
  if (before.mode == NinJaPVP) before.used = true;

  // OpenKillStar set the mask on the way in. It is taken back here only when that scene was the
  // one just left, so the scroll panel follows each such visit once.
  if (SwitchSceneManager::sPreMode != KillStartScene || !std::exchange(GlobalData::MaskKillStartScene, false))
    return;
  // Only the leader, whose own id equals the leader's, gets the panel.
  if (RolePropQueryMgr::LeaderID() != RolePropQueryMgr::RGuid()) return;
  constexpr int kKillStarScroll = 12;
  IView::SetUIData("JuanzhouPanel", kKillStarScroll);
  OpenPanel(UIPanelIDDefine::JuanzhouPanel);
}

void OpenCopy() {
  OpenPanel("CopySceneMainPanel");
}

void OpenArena() {
  GUIManager::Instance->DestoryArenaView();
  if (IView::GetUIData("NinjaSportsStartTweenPanel")) OpenPanel("NinjaSportsStartTweenPanel");
  OpenPanel("NinjaSportsSceneTimePanel");
}

void OpenKillStar() {
  OpenCopy();
  OpenPanel("KillStarPanel");
  GlobalData::MaskKillStartScene = true;
}

void StartAutoFight() {
  if (AutoFightComponent* fight = RoleAutoFight()) fight->SetAutoFight(true);
}

void MoveLeftPanelAway() {
  GUIManager::Instance->SetViewPosition("MainLeftPanel", true);
  // Remembers that the panel was moved, so that SwitchScene can put it back later.
  SwitchSceneManager::sLastInLingdangScene = true;
}

// What a mode does, in the order of the fields.
struct ModeStep {
  std::vector<SceneMode> modes;
  void (*open)() = nullptr;
  bool controls = false;
  // True by default, so a mode without a row in the table still raises HideLoading.
  bool hideLoading = true;
  void (*further)() = nullptr;
};

// clang-format off
const ModeStep kModeSteps[] = {
    {{NormalScene},               nullptr,      true,  true,  FollowUp},
    {{ChapterScene, HighTower},   OpenCopy,     true,  false},
    {{ArenaScene},                OpenArena,    true,  true,  StartAutoFight},
    {{TreasureScene, MultiScene, LoveScene, PartnerBattleScene, OnePeopleCopy, TowerScene},
                                  OpenCopy,     true,  true},
    {{KillStartScene},            OpenKillStar, true,  true},
    {{MarryScene},                nullptr,      true,  true},
    {{AdventureGroupScene},       OpenCopy,     true,  true,  [] { RaiseEvent("OnIntoAdventureGroupPanel"); }},
    {{VantorBattleScene},         [] { OpenPanel("VantorBattlePanel"); },
                                                false, false, [] { RaiseEvent("MainTopBtnUnitOperator", false); }},
    {{SmallBattReal},             nullptr,      true,  false, MoveLeftPanelAway},
    {{SmallBattPre},              nullptr,      false, false, MoveLeftPanelAway},
    {{SCENE_BASE_TYPE_SMALL_SMALL_FIGHT, SCENE_BASE_TYPE_SMALL_GUILD_TOWER},
                                  [] { OpenPanel("LingdangPanel"); },
                                                false, false},
};
// clang-format on

void RunModeStep(SceneMode mode) {
  auto found = std::ranges::find_if(kModeSteps, [&](auto& step) { return Contains(step.modes, mode); });
  // JailScene, for example, has no row: it gets an empty step, which opens nothing, shows no
  // controls and only raises HideLoading. Its panel is opened by SwitchScene.
  ModeStep step = found == std::end(kModeSteps) ? ModeStep() : *found;
  if (step.open) step.open();
  if (step.controls) RaiseEvent("ShowControlByScene", 1);
  if (step.hideLoading) RaiseEvent("HideLoading");
  if (step.further) step.further();
}

}  // namespace

// Called by GameSceneManager::StartMode with the mode read from the mirror. The old views are
// destroyed before RunModeStep, which would otherwise lose the panels it has just opened to that
// cleanup.
void SwitchSceneManager::SwitchScene(SceneMode mode) {
  PATCHABLE(mode);
  const GameDefine::SceneInfo* row = GameSceneManager::Instance->Row();
  if (row && row->HideForceChange == 1) bHideForceChangeTip = true;
  // Going from ArenaScene to NormalScene leaves sPreMode at ArenaScene and sCurrentMode at
  // NormalScene. This has to precede RunModeStep, because FollowUp reads sPreMode.
  sPreMode = std::exchange(sCurrentMode, mode);

  GUIManager& panels = *GUIManager::Instance;
  panels.DestroyViewWhenSwitchScene();
  LoginManager::Instance->SwitchSceneDeal();
  WwiseAudioManager::Instance->ClearAllVoiceAudio();
  RaiseEvent("MapAggroSwapBtnEvent");
  RunModeStep(mode);

  if (mode != ArenaScene && panels.HasView("NinjaSportsSceneTimePanel"))
    panels.DestroyView("NinjaSportsSceneTimePanel");
  // The flag is taken only outside both modes, so going from SmallBattPre to SmallBattReal leaves
  // the panel moved away, and the first other mode brings it back.
  if (mode != SmallBattPre && mode != SmallBattReal && std::exchange(sLastInLingdangScene, false))
    panels.SetViewPosition("MainLeftPanel", false);
  if (mode == JailScene) OpenPanel("JailScenePanel");
  RaiseEvent("SwitchScene", ToValue(mode));
  if (AutoFightComponent* fight = RoleAutoFight()) fight->mAutoPathIndex = 0;

  // Written after RunModeStep, since FollowUp still needs the entry of the scene before. Clearing
  // used lets this scene's own follow-up happen once; without a row the old openType remains.
  PreSceneData& last = *GlobalData::mSceneData;
  last.mode = mode;
  last.used = false;
  if (row) last.openType = row->Opentype;
}

}  // namespace game
