/*
 * Turns touches on the partner buttons and the formation button into skills and messages to the
 * server. A touch passes the ban check, then either starts an aim or releases the skill at once;
 * the release checks the anger and the gap since the last cast. A formation switch passes checks
 * for death, flight, level and waiting time, then a look at locked partners that may put a
 * question in between. SwitchTeam sends the request, and OnPlayerFormatChange starts the countdown
 * that CountFormationDown draws.
 */
#include "input/fight_panel/JoyStickPanel.h"

#include "app/defines/ClientConstDefine.h"
#include "app/tools/GameTools.h"
#include "config/game/GameData.h"
#include "config/texts/TextData.h"
#include "engine/core/math/Nearly.h"
#include "engine/core/text/FillPattern.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Time.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/graphics/Image.h"
#include "engine/ui/graphics/Text.h"
#include "features/dungeons/trials/PracticePartnerData.h"
#include "features/dungeons/trials/PracticePartnerRows.h"
#include "features/partners/PartnerBattleDataManager.h"
#include "features/partners/PartnerData.h"
#include "features/partners/PartnerRows.h"
#include "features/partners/tables/PartnerSceneLockData.h"
#include "features/partners/tables/PartnerSkillData.h"
#include "features/partners/tables/PartnerSkillRows.h"
#include "input/joystick/TouchButton.h"
#include "input/joystick/VirtualJoystick.h"
#include "input/role_control/RoleControlManager.h"
#include "net/messages/CustomHeader.h"
#include "session/commands/GameCommand.h"
#include "session/connection/NetManager.h"
#include "session/mirror/GameScene.h"
#include "session/mirror/GameSceneObj.h"
#include "session/role/RolePropQueryMgr.h"
#include "skills/battle/ClientBattleManager.h"
#include "ui/panels/GUIManager.h"
#include "ui/panels/PanelSteps.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "world/loading/GameSceneManager.h"
#include "world/modes/SwitchSceneManager.h"

namespace game {

namespace {

// These follow the header in the partner message, so the receiver must know the same numbers.
// After kSwitchFormation comes the formation to take.
constexpr int kSwitchFormation = 10, kBringBack = 33;

}  // namespace

void JoyStickPanel::RequestPartnerAlive() {
  PATCHABLE(this);
  // Doesn't ask whether a partner has fallen; outside a fight, OnPartneStateChange calls it with
  // each anger update.
  if (UnitObjectManager::RoleData())
    GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_PARTNER, kBringBack);
}

// ---- Their skills

int JoyStickPanel::GetPartnerRangeType(int64_t skillId) const {
  // On 0 ReleasePartner casts with a zero vector instead of an aim. No role, full hands, flight
  // and an unknown skill give 0 too.
  PATCHABLE(this, skillId);
  if (!GetRole() || HasHandsFull() || CheckFlyState()) return 0;
  PartnerSkill* skill = PartnerSkillData::GetPartnerSkill(skillId);
  return skill ? skill->skillRangeType : 0;
}

bool JoyStickPanel::RefusesBanned(int index) {
  if (!Place(index).banned) return false;
  PartnerAtion* practice = PracticePartnerData::GetPartnerAtionBySceneId(GameSceneManager::Instance->SceneId);
  // The ban holds even if no tip can be made: the message needs both a practice entry for the
  // scene and a known partner.
  if (PartnerItem* partner = practice ? PartnerData::GetPartner(Place(index).id) : nullptr)
    ShowTip(FillPattern(TextData::GetText("UI_Practice_compensate_007"),
                        ValueList{TextData::GetText(practice->SceneName),
                                  TextData::GetCharacterText(std::to_string(partner->id))}));
  return true;
}

// Shows at most one tip, for the first reason that fits, and doesn't stop the press. A partner
// that is both locked and dead is reported as locked.
void JoyStickPanel::TellWhyPartnerRests(int index) {
  const PartnerPlace place = Place(index);
  if (place.id <= 0) return;
  const char* reason = nullptr;
  if (PartnerSceneLockData::GetPartnerByScene(GameSceneManager::Instance->SceneId, place.id) != 0) {
    reason = "Partner_FightsNobodyHere";
  } else if (PartnerBattleDataManager::PartnerIsDead(place.id)) {
    reason = "Partner_HasFallen";
  } else if (place.anger->FillAmount() < 1) {
    reason = "Partner_GathersAnger";
  }
  const std::string name = TextData::GetCharacterText(std::to_string(place.id));
  if (reason) ShowTip(FillPattern(TextData::GetText(reason), ValueList{name}));
}

void JoyStickPanel::TouchPartner(int index, PointerEvent& eventData, Press release) {
  if (RefusesBanned(index) || !GetRole() || GetRole()->isHandStand) return;
  TellWhyPartnerRests(index);
  Control().CheckOtherPlayerInfo();
  // If BeginAim doesn't take the touch, the skill is released at once instead of after an aim.
  if (!BeginAim(&eventData, index, STICK_SKILL_TYPE::PARTNER_SKILL)) (this->*release)();
}

void JoyStickPanel::ReleasePartner(int index) {
  constexpr double kShortestGap = 0.3;  // for both together
  if (RefusesBanned(index)) return;
  const PartnerPlace place = Place(index);
  // The fill is the anger rate divided by 100, so a rate of 100 gives exactly 1, while 99 gives
  // 0.99 and isn't ready.
  const bool ready = place.anger->FillAmount() == 1;
  // Its aim ends with the press also when it isn't ready, but not that of another button.
  const bool hasAim = !mAiming || mAiming == mIcons.at(place.slot);
  const Vector3 aim = hasAim && GetPartnerRangeType(place.id) > 0 ? EndAim() : Vector3(0);
  // Both buttons share the stamp, and a refused press doesn't renew it: after a cast at 10.0
  // seconds, a press at 10.2 is dropped and one at 10.4 goes through, whichever button it is on.
  if (!ready || Time::SinceStart() - mLastPartnerSkillTime < kShortestGap) return;
  mLastPartnerSkillTime = Time::SinceStart();
  mOnKeyPress = true;
  ClickPartnerSkillEffect(place.id, &mIcons.at(place.slot)->GetTransform(), index, false);
  mLastFormatSkillTime = Time::SinceStart();
  ClientBattleManager::Instance().ReleasePartnerSkill(place.id, aim);
}

void JoyStickPanel::AskForPartner() {
  if (CheckOpenFuncSceneMode(SwitchSceneManager::sCurrentMode, true)) ShowParnterPanel();
}

void JoyStickPanel::ShowParnterPanel() {
  PATCHABLE(this);
  constexpr uint16_t kPartnerBattlePanel = 1014;
  GUIManager& panels = *GUIManager::Instance;
  if (NetManager::Instance->mbFightServer) return ShowTip(TextData::GetText("Zadezevar_Tips_22"));
  if (panels.GetView("PartnerBattlePanel")) return panels.ShowViewPosition(kPartnerBattlePanel, true);
  OpenPanel(kPartnerBattlePanel);
}

// ---- The formation, of which there are two

void JoyStickPanel::OnPartnerChangeBattleByLua(const Value& obj) {
  PATCHABLE(this, obj);
  OnClickTrick(nullptr);
}

void JoyStickPanel::OnClickTrick(SceneObject* go) {
  PATCHABLE(this, go);
  if (RolePropQueryMgr::Dead() == 1 || CheckFlyState() || !UnitObjectManager::RoleData()) return;
  // Formations are numbered 1 and 2, so 3 minus the current one names the other: 3 - 1 = 2 and 3 -
  // 2 = 1.
  const int other = 3 - RoleData().QueryPropInt("PartnerFormation");
  const int level = PartnerData::GetPartnerFormationUnLockLv(other, 1);
  if (RoleData().QueryPropInt("Level") < level)
    return ShowTip(FillPattern(TextData::GetText("UI_partner_type_23"), ValueList{level}));
  // Must run before the comparison: until the setting is read the waiting time is 0, and a click
  // would pass at once.
  GetChangeTrickTime();
  if (Time::SinceStart() - mLastTrickTime >= mPartnerChangeTime) GetLockPartner();
}

void JoyStickPanel::GetChangeTrickTime() {
  PATCHABLE(this);
  constexpr float kUsualSeconds = 3;
  if (mPartnerChangeTime != 0) return;
  const std::string& seconds = GameData::GetGameData("PartnerChangeTime");
  mPartnerChangeTime = seconds.empty() ? kUsualSeconds : GameTools::FloatParse(seconds);
}

void JoyStickPanel::GetLockPartner() {
  PATCHABLE(this);
  constexpr int64_t kAllLocked = -1;
  const std::string record = "PartnerFormationRec";
  // This is the row of the formation to switch to, counted from 0: from formation 2 it is row 0,
  // from formation 1 it is row 1.
  const int row = RoleData().QueryPropInt("PartnerFormation") == 2 ? 0 : 1;
  const int sceneId = SceneNow() ? SceneNow()->QueryPropInt("ID") : 0;
  mChangePartnerId = RoleData().QueryRecordInt64(record, row, 1);
  std::string name;
  for (int index : {1, 2}) {
    const int64_t partner = RoleData().QueryRecordInt64(record, row, 1 + index);
    const int64_t locked = partner ? PartnerSceneLockData::GetPartnerByScene(sceneId, partner) : 0;
    if (locked == kAllLocked) return Tip(TextData::GetTextByLua("UI_fuben006"));
    // With both places locked the second name replaces the first. A lock id that PartnerData
    // doesn't know sets no name, and without a name the switch goes out unasked.
    if (locked && PartnerData::GetPartner(locked)) name = TextData::GetCharacterByLua(std::to_string(locked));
  }
  if (name.empty()) return SwitchTeam({});
  Tip(FillPattern(TextData::GetText("UI_fuben007"), ValueList{name, ""}));
}

void JoyStickPanel::Tip(const std::string& tips) {
  PATCHABLE(this, tips);
  constexpr uint16_t kMessageBox = 3048;
  constexpr int kQuestion = 2;
  // The data is set before the box is shown or opened. It carries SwitchTeam, so the switch waits
  // until the box calls it.
  SetUIData(kMessageBox, ToValue(Make<ClientConstDefine::MessageBoxPanelData>(
                             kQuestion, tips, TextData::GetTextByLua("UI_MessageTips_01"), Value(),
                             ObjectDelegate(this, &JoyStickPanel::SwitchTeam), ObjectDelegate())));
  if (GUIManager::Instance->HasView(kMessageBox)) return GUIManager::Instance->ShowView(kMessageBox);
  OpenPanel(kMessageBox);
}

void JoyStickPanel::SwitchTeam(const Value& obj) {
  PATCHABLE(this, obj);
  // Stamped when asking, not when the server answers, so the wait in OnClickTrick already includes
  // the time the answer takes.
  mLastTrickTime = Time::SinceStart();
  if (const int next = GetNextTrick())
    GameCommand::SendCustom(CustomHeader::CLIENT_CUSTOMMSG_PARTNER, kSwitchFormation, next);
}

int JoyStickPanel::GetNextTrick() const {
  PATCHABLE(this);
  if (!UnitObjectManager::RoleData()) return 0;
  const int formation = RoleData().QueryPropInt("PartnerFormation");
  // Formation 0 leads to 1, 1 to 2, and 2 back to 1. The 0 returned above without role data tells
  // SwitchTeam to send nothing.
  return formation >= 2 ? 1 : formation + 1;
}

void JoyStickPanel::OnPlayerFormatChange(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  // Set before SetPartnerSkillData, which clears the mask and writes the formation number if no
  // countdown is running.
  DownTimes = mPartnerChangeTime;
  mTrickMaskTxt->SetColor({1, 1, 1, 1});
  Control().StopSocialcontact();
  SetPartnerSkillData();
}

void JoyStickPanel::CountFormationDown() {
  constexpr Color kAtRest{249 / 255.0f, 232 / 255.0f, 193 / 255.0f, 1};
  if (DownTimes <= 0) return;
  DownTimes -= float(Time::Delta());
  mTrick->SetFillAmount(DownTimes / mPartnerChangeTime);
  // Seconds are rounded down: 2.4 shows 2 and 0.6 shows 0, and the step that reaches the end
  // writes the formation number. With 3 seconds in all and 1.5 left, the mask is half full.
  mTrickMaskTxt->SetContent(std::to_string(DownTimes > 0 ? ToWhole(std::floor(DownTimes)) : mFormation));
  if (DownTimes <= 0) mTrickMaskTxt->SetColor(kAtRest);
}

}  // namespace game
