/*
 * Decides how another player's label looks to the role: as a stranger's, a mate's or an enemy's.
 * AddHud takes a label, marks it by PK flag, camp and team, and then runs the rules for special
 * scenes, which come last so that they can overrule the general marks. A scene rule marks nothing
 * unless the role is in a scene of its kind. The order of the calls matters, because keepEnemy
 * decides whether a mark may replace an enemy's.
 */
#include "features/quests/bounty/HiredKillerData.h"
#include "ui/hud/HUDRole.h"
#include "units/kinds/PlayerObject.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/shared/UnitMarks.h"
#include "world/loading/GameSceneManager.h"

namespace game {

namespace {

using enum HUDManager::HUDType;

constexpr bool kUnlessEnemy = true, kInAnyCase = false;

void MarkAs(const PlayerObject& player, HUDManager::HUDType kind, bool keepEnemy) {
  if (player.HudComponent) player.HudComponent->ChangeTeam(kind, keepEnemy);
}

// The role, for a rule that holds in one kind of scene.
RoleObject* RoleIn(SceneMode mode) {
  return SceneModeNow() == mode && UnitObjectManager::RoleData() ? UnitObjectManager::Role() : nullptr;
}

RoleObject* RoleInAChase() {
  return UnitObjectManager::RoleData() && HiredKillerData::IsChaseScene(GameSceneManager::Instance->SceneId)
             ? UnitObjectManager::Role()
             : nullptr;
}

// One rule serves several kinds of battle; only the field that holds the side differs. Sides 1 and
// 1 make a mate, 1 and 2 an enemy, and two sides of 0 count as equal too.
void MarkBySide(const PlayerObject& player, SceneMode mode, int IUnitObject::*side) {
  if (RoleObject* role = RoleIn(mode))
    MarkAs(player, role->*side == player.*side ? TEAM_PLAYER : ENEMY_PLAYER, kUnlessEnemy);
}

// The role's fields alone settle this; the player's own PKModel isn't asked.
bool DuelsWith(const RoleObject& role, const PlayerObject& player) {
  return role.PKModel == 1 && role.PKOpponent == MirrorOf(player).QueryPropInt64("RGuid");
}

}  // namespace

void PlayerObject::AddHud(const std::string& name, int hp, int maxHp) {
  PATCHABLE(this, name, hp, maxHp);
  HUD* label = TakeLabel(*this, PLAYER);
  if (!label) return;
  label->InitHUD(this, name, hp, maxHp, PLAYER);
  label->UpdateHp(MirrorOf(*this).QueryPropInt("HpRatio"));
  HUDManager::Instance->AddHud(label);
  if (pkFlag) MarkAs(*this, ENEMY_PLAYER, kUnlessEnemy);
  // OnChangeSFCamp may have found him an enemy before he had a label. Then mIsSetHud is still
  // false, and the mark is made up for here, once.
  if (mIsSFCampEnemy && !std::exchange(mIsSetHud, true)) MarkAs(*this, ENEMY_PLAYER, kUnlessEnemy);
  if (auto* playersLabel = dynamic_cast<HUDRole*>(label)) {
    playersLabel->ShowPK(PKModel == 1);
    playersLabel->UpdatePKMode();
  }

  bool leads = false;
  // This call also fills leads, so it has to come before IsLeader.
  bool stranger = TeamPlayerType(*this, leads) == 1;
  label->IsLeader(leads, stranger ? 2 : 1);
  if (!pkFlag) MarkAs(*this, stranger ? PLAYER : TEAM_PLAYER, kUnlessEnemy);

  SetChaseHud();
  SetVantorBattleHud();
  SetPVPHud();
  SetTeamPVPHud();
  SetTeamCompetitionHud();
  SetNinJaMultiHud();
  SetStealthHud();
  label->ShowChildrenStatus(false);
  label->ChangeTitle();
}

void PlayerObject::FreeHUD() {
  PATCHABLE(this);
  // The shield is emptied while the label is still his.
  if (HudComponent) HudComponent->UpdateShield(0);
  GiveLabelBack(*this);
}

void PlayerObject::SetChaseHud() {
  PATCHABLE(this);
  HUDRole* label = LabelOf<HUDRole>(*this);
  if (!label) return;
  RoleObject* role = RoleInAChase();
  if (!role) return label->ShowChase(false);
  const GameSceneObj& chase = MirrorOf(*role);
  int64_t guid = MirrorOf(*this).QueryPropInt64("RGuid");
  // The chase properties are read from the role, not from this player. The first match wins:
  // BeChaseKillerRGuid, then ChaseTargetRGuid, then a duel, then anybody else.
  if (chase.QueryPropInt64("BeChaseKillerRGuid") == guid) {
    label->ShowChase(false);
    MarkAs(*this, ENEMY_PLAYER, kInAnyCase);
  } else if (chase.QueryPropInt64("ChaseTargetRGuid") == guid) {
    label->ShowChase(true);
    // The plain mark replaces whatever was there, and only then can chase mode make him an enemy.
    MarkAs(*this, PLAYER, kInAnyCase);
    if (chase.QueryPropInt("IsInChaseMode") == 1) MarkAs(*this, ENEMY_PLAYER, kUnlessEnemy);
  } else if (DuelsWith(*role, *this)) {
    MarkAs(*this, ENEMY_PLAYER, kUnlessEnemy);
  } else if (label->Type() != TEAM_PLAYER) {
    // A team mate doesn't get here: he keeps both his mark and the chase sign as they are.
    label->ShowChase(false);
    MarkAs(*this, PLAYER, kInAnyCase);
  }
}

// Follows the last two cases of SetChaseHud, but leaves the chase sign alone.
void PlayerObject::SetPkHud() {
  PATCHABLE(this);
  HUDRole* label = LabelOf<HUDRole>(*this);
  RoleObject* role = label ? RoleInAChase() : nullptr;
  if (!role) return;
  if (DuelsWith(*role, *this)) return MarkAs(*this, ENEMY_PLAYER, kUnlessEnemy);
  if (label->Type() != TEAM_PLAYER) MarkAs(*this, PLAYER, kInAnyCase);
}

void PlayerObject::SetVantorBattleHud() {
  PATCHABLE(this);
  MarkBySide(*this, SceneMode::VantorBattleScene, &IUnitObject::mWorldWarCamp);
}

void PlayerObject::SetPVPHud() {
  PATCHABLE(this);
  MarkBySide(*this, SceneMode::PVP15Scene, &IUnitObject::groupPKCamp);
}

void PlayerObject::SetTeamPVPHud() {
  PATCHABLE(this);
  MarkBySide(*this, SceneMode::TeamPVPScene, &IUnitObject::teamPKCamp);
}

void PlayerObject::SetNinJaMultiHud() {
  PATCHABLE(this);
  MarkBySide(*this, SceneMode::NinjaMulti, &IUnitObject::TeamID);
}

void PlayerObject::SetTeamCompetitionHud() {
  PATCHABLE(this);
  constexpr int kDefending = 2;  // a "RMForce"
  RoleObject* role = RoleIn(SceneMode::TeamCompetition);
  if (!role) return;
  // The guild is tested first, so a guild mate stays a mate even if one of the two defends.
  // Between guilds, forces 2 and 1 make an enemy, 1 and 1 a plain player.
  if (UnitObjectManager::Instance->CheckIsSameGuild(*role, *this))
    return MarkAs(*this, TEAM_PLAYER, kUnlessEnemy);
  if (role->mRMForce == kDefending || mRMForce == kDefending)
    return MarkAs(*this, ENEMY_PLAYER, kUnlessEnemy);
  MarkAs(*this, PLAYER, kInAnyCase);
}

void PlayerObject::SetStealthHud() {
  PATCHABLE(this);
  RoleObject* role = RoleIn(SceneMode::TimeLimitTowerScene);
  if (!role) return;
  bool mate = MirrorOf(*role).QueryPropInt("TLTowerTeamID") == MirrorOf(*this).QueryPropInt("TLTowerTeamID");
  // Teams 4 and 4 make a mate; with 4 and 5, StealPkStatus decides between enemy and plain player.
  // As the mark is set in any case, a new call can also take an enemy's mark away.
  MarkAs(*this, mate ? TEAM_PLAYER : role->StealPkStatus ? ENEMY_PLAYER : PLAYER, kInAnyCase);
}

void PlayerObject::OnChangeSFCamp(const std::string& propName) {
  PATCHABLE(this, propName);
  RoleObject* role = UnitObjectManager::Role();
  if (!role || !DataObject() || !IsOneOf(SceneModeNow(), {SceneMode::SmallBattPre, SceneMode::SmallBattReal}))
    return;
  if (role->mSFCamp == DataObject()->QueryPropByte("SFCamp")) {
    // Only a former enemy goes back to the plain mark, so a mark that another rule gave stays.
    if (std::exchange(mIsSFCampEnemy, false)) MarkAs(*this, PLAYER, kInAnyCase);
    mIsSetHud = false;
    return;
  }
  MarkAs(*this, ENEMY_PLAYER, kUnlessEnemy);
  // Without a label there was nothing to mark; the flag then stays false, and AddHud does it
  // later.
  if (HudComponent) mIsSetHud = true;
  mIsSFCampEnemy = true;
}

void PlayerObject::OnUpdateGuildHostile(GameSceneObj* sceneObj) {
  PATCHABLE(this, sceneObj);
  if (HUDRole* label = LabelOf<HUDRole>(*this)) label->SetGuildHostileHud();
}

}  // namespace game
