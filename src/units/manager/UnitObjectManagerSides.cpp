/*
 * Answers two questions about a pair of units: whether they are on the same side, and whether one
 * may attack the other. IsTeam settles carriers and hostile convoys first and leaves the rest to a
 * short-lived Sides object, which picks a rule by the ForceState of both. In ordinary states that
 * rule may fall back on CheckCanAttack, which weighs fighting back, scene, protection, guild
 * hostility and PK mode in that order. CheckCanAttack must therefore not call IsTeam, or the two
 * could go round in a circle.
 */
#include "app/log/LogManager.h"
#include "config/game/GameData.h"
#include "features/guilds/guild/GuildHostileDataManager.h"
#include "features/pvp/PKModeData.h"
#include "session/role/RolePropQueryMgr.h"
#include "units/kinds/RoleObject.h"
#include "units/manager/UnitObjectManager.h"
#include "units/shared/Surroundings.h"
#include "units/tables/CampData.h"
#include "units/tables/MonsterType.h"
#include "units/tables/NpcItem.h"
#include "world/loading/GameSceneManager.h"

namespace game {

namespace {

constexpr int kDefenders = 2;  // a "RMForce"
constexpr int kMostEvil = 3;
// The values are compared with PKStatus. A sender in neither of the last two modes falls through
// to the final line of CheckCanAttack.
enum PkMode { kPeaceful = 1, kAgainstEvil = 2, kAgainstAll = 3 };

ObjID MasterIdOf(const IUnitObject& unit) {
  return MirrorOf(unit).QueryPropObject("MasterID");
}

bool IsRobbingConvoys(const IUnitObject& unit) {
  static const std::string kStatus = "ConvoyLordGuildStatus";
  return MirrorOf(unit).QueryPropByte(kStatus) == 1;
}

// The guild that counts between two units is that of the one who is not the role.
int64_t OthersGuild(IUnitObject& sender, IUnitObject& target) {
  return (sender.AsPlayer() ? sender : target).GuildGuid;
}

// Guild hostility is a matter between units that aren't NPCs; a partner as the target is the one
// exception.
bool GuildsMatter(IUnitObject* sender, IUnitObject* target) {
  return sender && target && ((!sender->IsNpc && !target->IsNpc) || IsPartner(target));
}

// Whether a target is on a sender's side: an operation for each way of telling sides.
class Sides {
 public:
  Sides(UnitObjectManager& manager, IUnitObject& sender, IUnitObject& target)
      : mManager(manager),
        mSender(sender),
        mTarget(target),
        mOwnerId(MasterIdOf(target)),
        mOwner(manager.FindUnitObject(mOwnerId)) {}

  // The order decides. A hired killer as sender comes first, then the tower if either unit is in
  // it; after that the special rules need both in the same state. A sender in TEAM_PK against a
  // target in NORMAL is judged by forces, while two in TEAM_PK are judged by camp.
  bool ByForceStates() const {
    int own = MirrorOf(mSender).QueryPropInt("ForceState"),
        other = MirrorOf(mTarget).QueryPropInt("ForceState");
    if (own == GameDefine::FORCE_STATE_HIRED_KILLER) return InChase();
    if (own == GameDefine::FORCE_STATE_TIME_LIMIT_TOWER || other == GameDefine::FORCE_STATE_TIME_LIMIT_TOWER)
      return InTower();
    if (own != other || own == GameDefine::FORCE_STATE_NORMAL) return ByForces();
    switch (own) {
      case GameDefine::FORCE_STATE_CHALLENGE:
        return InDuel();
      case GameDefine::FORCE_STATE_GROUP_PK:
        return ByCamp(&IUnitObject::groupPKCamp, &IUnitObject::GroupPKCamp);
      case GameDefine::FORCE_STATE_TEAM_PK:
        return ByCamp(&IUnitObject::TeamPKCamp, &IUnitObject::TeamPKCamp);
      case GameDefine::FORCE_STATE_WORLD_WAR:
        return ByCamp(&IUnitObject::mWorldWarCamp, &IUnitObject::mWorldWarCamp);
      case GameDefine::FORCE_STATE_SMALL_FIGHT:
        return InBellBattle();
      case GameDefine::FORCE_STATE_RM:
        return InGuildCompetition();
      case GameDefine::FORCE_STATE_SINGLE_MATCHMAKING:
        return InSingleMatch();
      case GameDefine::FORCE_STATE_MULTI_MATCHMAKING:
        return !Principal() || Principal()->TeamID == mSender.TeamID;
      default:
        // Two units that share a state without a rule of its own count as one side.
        return true;
    }
  }

 private:
  // An NPC that goes by its owner, as a partner doesn't.
  bool IsServant() const { return mTarget.AsNpc() && !IsPartner(&mTarget); }

  // Whom the target stands for; null for the role, and for an NPC whose owner isn't here.
  IUnitObject* Principal() const { return IsServant() ? mOwner : mTarget.AsRole() ? nullptr : &mTarget; }

  // From the most specific rule to the most general. A convoy verdict ends the matter, then an
  // owner in the role's team, then hostile forces. What is left is a friend unless it can be
  // attacked, and for an NPC whose owner isn't the role that test is put to the owner.
  bool ByForces() const {
    ConvoyTestType convoy = mManager.CheckConvoyLordEnemyNpc(mSender, mTarget);
    if (convoy != ConvoyTestType::None) return convoy == ConvoyTestType::NotLock;
    if (mOwner && mOwner->IsMyTeam()) return true;
    const GameDefine::Force* force = CampData::GetForceData(mSender.Force);
    if (!force || Contains(force->mHostile, mTarget.Force)) return false;
    if (IsPartner(&mTarget)) return !mManager.CheckCanAttack(&mSender, &mTarget);
    if (mOwner && !mOwner->AsRole()) return !mManager.CheckCanAttack(&mSender, mOwner);
    bool players = (mSender.IsRole || mSender.IsPlayer) && (mTarget.IsRole || mTarget.IsPlayer);
    return !players || !mManager.CheckCanAttack(&mSender, &mTarget);
  }

  // Concerns the role against another player; other pairs are on one side. They are opposed when
  // either hunts the other: if the role hunts 9, the player with RGuid 9 is an enemy, while player
  // 7 stays a friend unless 7 hunts the role.
  bool InChase() const {
    static const std::string kChased = "ChaseTargetRGuid";
    if (!mSender.IsRole || !mTarget.IsPlayer) return true;
    const GameSceneObj &own = MirrorOf(mSender), &other = MirrorOf(mTarget);
    int64_t ownPrey = own.QueryPropInt64(kChased), othersPrey = other.QueryPropInt64(kChased);
    return (ownPrey <= 0 && othersPrey <= 0) ||
           (ownPrey != other.QueryPropInt64("RGuid") && othersPrey != own.QueryPropInt64("RGuid"));
  }

  // Players are compared by tower team, and the role as target is a friend. An NPC with no owner
  // is an enemy, one whose owner has no unit here is a friend, and otherwise the owner is
  // compared. A partner must pass the team test first.
  bool InTower() const {
    if (mTarget.AsPlayer()) return mManager.CheckStealthPKStatus(&mSender, &mTarget);
    if (!mTarget.AsNpc()) return true;
    if (IsPartner(&mTarget) && mTarget.TeamID != MirrorOf(mSender).QueryPropInt("TLTowerTeamID"))
      return false;
    return !mOwnerId.IsNull() && (!mOwner || mManager.CheckStealthPKStatus(&mSender, mOwner));
  }

  // A partner shares its side's opponent, so equal PKOpponent values mean the same side. Others
  // are enemies just when they, or their owner, are the sender's opponent.
  bool InDuel() const {
    if (IsPartner(&mTarget)) return mTarget.PKOpponent == mSender.PKOpponent;
    return !Principal() || Principal()->RGuid != mSender.PKOpponent;
  }

  // Takes two members because a mode may read an owner's camp from another one than a unit's own,
  // as GROUP_PK does. An NPC without an owner is compared by its own camp; if the owner exists but
  // has no unit here, it passes as a friend.
  bool ByCamp(int IUnitObject::*camp, int IUnitObject::*ownersCamp) const {
    if (mTarget.AsRole()) return true;
    if (!IsServant() || mOwnerId.IsNull()) return mTarget.*camp == mSender.*camp;
    return !mOwner || mOwner->*ownersCamp == mSender.*camp;
  }

  // Opposes two units only when neither is an NPC, the sender has a camp above 0 and the target's
  // camp differs.
  bool InBellBattle() const {
    return mSender.IsNpc || mTarget.IsNpc || mSender.mSFCamp <= 0 || mSender.mSFCamp == mTarget.mSFCamp;
  }

  // Two units that aren't defenders are on one side even from different guilds, and a defender is
  // with its own guild alone. So forces 1 and 1 are friends, while 2 against 1 are enemies unless
  // the guilds match.
  bool InGuildCompetition() const {
    if (IsServant() && mOwnerId.IsNull()) return false;
    IUnitObject* other = Principal();
    return !other || mManager.CheckIsSameGuild(mSender, *other) ||
           (mSender.mRMForce != kDefenders && other->mRMForce != kDefenders);
  }

  // A partner sides with its owner and no one else, and a target that isn't an NPC is an enemy.
  // Another NPC is a friend if its owner has no unit here, or if that owner is the role and not
  // the sender's opponent.
  bool InSingleMatch() const {
    if (IsPartner(&mTarget)) return mOwnerId == mSender.Ident();
    return IsServant() &&
           (!mOwner || (mOwner->RGuid != mSender.PKOpponent && mOwner->RGuid == RolePropQueryMgr::RGuid()));
  }

  UnitObjectManager& mManager;
  IUnitObject &mSender, &mTarget;
  // Has to stay declared ahead of mOwner: members are initialised in the order of declaration, and
  // mOwner is looked up by this id.
  ObjID mOwnerId;       // the target's; null when it has none
  IUnitObject* mOwner;  // also null when that has no unit
};

// A MasterLevel of 0 leaves the decision to the unit's own level. Otherwise both levels have to be
// in the protected range.
bool IsProtectedByLevel(const IUnitObject& unit) {
  int masterLevel = MirrorOf(unit).QueryPropInt("MasterLevel");
  return PKModeData::IsLevelProtect(unit.Level) &&
         (masterLevel == 0 || PKModeData::IsLevelProtect(masterLevel));
}

bool IsEvil(const IUnitObject* unit) {
  return unit && PKModeData::GetPKEvilType(MirrorOf(*unit).QueryPropInt("EvilValue")) == kMostEvil;
}

}  // namespace

bool UnitObjectManager::IsTeam(IUnitObject* sender, IUnitObject* target) {
  PATCHABLE(this, sender, target);
  // Units that can't be judged count as not on one side.
  if (!sender || !target || !sender->DataObject() || !target->DataObject()) return false;
  if (CheckRoleIsCarrier(*sender, *target)) return true;
  // A convoy of a hostile guild is an enemy whatever the force states say, so it is tested before
  // them.
  return !CheckEnemyConvoyLord(*sender, *target) && Sides(*this, *sender, *target).ByForceStates();
}

bool UnitObjectManager::CheckCanAttack(IUnitObject* sender, IUnitObject* target) {
  PATCHABLE(this, sender, target);
  if (!sender || !target) return false;
  // Fighting back comes before all else, so it is allowed even in a scene without attacks and
  // against a protected target.
  if (IsFightBack(sender->DataObject().Get(), target->DataObject().Get())) return true;
  if (!PKModeData::IsAttackScene(GameSceneManager::Instance->SceneId)) return false;
  if (IsProtectedByLevel(*target) || IsTeamProtect(*sender, *target) || IsGuildProtect(*sender, *target))
    return false;
  // Guild hostility comes after the protections but ahead of the PK mode, so it also lets a
  // peaceful sender attack.
  if (CheckIsEnemyGuild(sender, target, false)) return true;

  bool partner = IsPartner(target);
  if (CheckIsToKillGuild(sender, target)) {
    if (partner) LogManager::LogError("在追杀列表");
    return true;
  }
  // The role's own partner is spared from here on, before the mode of the sender is looked at.
  if (partner && mRoleObject && MasterIdOf(*target) == mRoleObject->Ident()) return false;
  if (sender->PKStatus == kAgainstAll) return true;
  // In this mode an evil role opens the attack just as an evil target does.
  if (sender->PKStatus == kAgainstEvil) return IsEvil(target) || IsEvil(mRoleObject.Get());
  // For the remaining modes the one target left is a partner that is itself set against all.
  return partner && target->PKStatus == kAgainstAll;
}

bool UnitObjectManager::CheckRoleIsCarrier(IUnitObject& sender, IUnitObject& target) const {
  PATCHABLE(this, sender, target);
  return (sender.mIsCarrier && sender.AsPlayer()) || (target.mIsCarrier && target.AsPlayer());
}

// The sender is looked at first, and the first convoy NPC found decides; the target then isn't
// examined.
bool UnitObjectManager::CheckEnemyConvoyLord(IUnitObject& sender, IUnitObject& target) const {
  PATCHABLE(this, sender, target);
  for (IUnitObject* unit : {&sender, &target})
    if (unit->AsNpc() && unit->Script() == GameDefine::NPC_SCRIPT::ConvoyNpc)
      return GuildHostileDataManager::CheckHostileStateByGuid(
          MirrorOf(*unit).QueryPropInt64("ConvoyGuildGuid"));
  return false;
}

// Gives true, meaning no conflict, unless the role has StealPkStatus set and both units have data.
// Only then are the tower teams compared.
bool UnitObjectManager::CheckStealthPKStatus(IUnitObject* sender, IUnitObject* target) const {
  PATCHABLE(this, sender, target);
  if (!mRoleObject || !mRoleObject->StealPkStatus || !sender || !target || !sender->DataObject() ||
      !target->DataObject())
    return true;
  return MirrorOf(*sender).QueryPropInt("TLTowerTeamID") == MirrorOf(*target).QueryPropInt("TLTowerTeamID");
}

ConvoyTestType UnitObjectManager::CheckConvoyLordEnemyNpc(IUnitObject& sender, IUnitObject& target) const {
  PATCHABLE(this, sender, target);
  // CheckConvoyLock wants the possible convoy first and the other unit second, so the pair is
  // turned round when the role is the sender.
  if (sender.IsRole && target.IsNpc) return CheckConvoyLock(target, sender);
  if ((sender.IsNpc && target.IsRole) || IsPartner(&target)) return CheckConvoyLock(sender, target);
  return ConvoyTestType::None;
}

// None means that unitObj is no convoy and other rules have to decide. For a convoy the answer
// depends on whether the other unit is robbing: Lock makes it an enemy in ByForces, NotLock a
// friend.
ConvoyTestType UnitObjectManager::CheckConvoyLock(IUnitObject& unitObj, IUnitObject& roleObj) const {
  PATCHABLE(this, unitObj, roleObj);
  auto type = MonsterType(FieldOr(unitObj.npcConfigData(), &NpcItem::MonsterType));
  if (type != MonsterType::ConvoyNpc) return ConvoyTestType::None;
  return IsRobbingConvoys(roleObj) ? ConvoyTestType::Lock : ConvoyTestType::NotLock;
}

// Looks for the attacker's RGuid in the record of the target, not the other way round, so the two
// arguments can't be swapped.
bool UnitObjectManager::IsFightBack(GameSceneObj* roleObj, GameSceneObj* targetObj) const {
  PATCHABLE(this, roleObj, targetObj);
  return roleObj && targetObj && RecordHas(*targetObj, "fight_back_rec", 0, roleObj->QueryPropInt64("RGuid"));
}

// A TeamProtect of 0 means the protection is on, and a TeamID of 0 means no team, so two units
// without a team aren't protected from each other. The setting of roleObj counts, not that of
// targetObj.
bool UnitObjectManager::IsTeamProtect(IUnitObject& roleObj, IUnitObject& targetObj) const {
  PATCHABLE(this, roleObj, targetObj);
  return roleObj.TeamProtect == 0 && roleObj.TeamID != 0 && roleObj.TeamID == targetObj.TeamID;
}

bool UnitObjectManager::IsGuildProtect(IUnitObject& roleObj, IUnitObject& targetObj) const {
  PATCHABLE(this, roleObj, targetObj);
  return roleObj.GuildProtect == 0 && roleObj.GuildGuid != 0 && roleObj.GuildGuid == targetObj.GuildGuid;
}

// With isActive set, hostility between the guilds is enough. Without it, as CheckCanAttack asks,
// one of the two must also be robbing convoys.
bool UnitObjectManager::CheckIsEnemyGuild(IUnitObject* sender, IUnitObject* target, bool isActive) {
  PATCHABLE(this, sender, target, isActive);
  return GuildsMatter(sender, target) && CurSceneStatus(GameSceneManager::Instance->SceneId) &&
         GuildHostileDataManager::CheckHostileStateByGuid(OthersGuild(*sender, *target)) &&
         (isActive || IsRobbingConvoys(*sender) || IsRobbingConvoys(*target));
}

bool UnitObjectManager::CheckIsToKillGuild(IUnitObject* sender, IUnitObject* target) {
  PATCHABLE(this, sender, target);
  if (!GuildsMatter(sender, target)) return false;
  const GameSceneObj& own = MirrorOf(*sender);
  int team = own.QueryPropInt("TeamID");
  // Teammates are let off while the sender's TeamProtect is 0; a team below 1 is no team.
  bool spared =
      team >= 1 && team == MirrorOf(*target).QueryPropInt("TeamID") && own.QueryPropInt("TeamProtect") == 0;
  return !spared && CurSceneStatus(GameSceneManager::Instance->SceneId) &&
         GuildHostileDataManager::CheckToKillStateByGuid(OthersGuild(*sender, *target));
}

bool UnitObjectManager::CheckIsSameGuild(IUnitObject& sender, IUnitObject& target) const {
  PATCHABLE(this, sender, target);
  return sender.GuildGuid == target.GuildGuid;
}

// True in the north area alone, and there for any pair that team protection doesn't cover.
bool UnitObjectManager::CheckNorthArea(IUnitObject* sender, IUnitObject* target) const {
  PATCHABLE(this, sender, target);
  return sender && target && SceneModeNow() == SceneMode::NorthBaseArea && !IsTeamProtect(*sender, *target);
}

// Reads the setting when first needed, so "12,15" becomes the scenes 12 and 15, and later calls
// return at once. While the setting is empty the list stays empty and each call reads it again.
void UnitObjectManager::GetFightSceneData() {
  PATCHABLE(this);
  static const std::string kSetting = "ConvoyLordAttackScene";
  if (!mFigthSceneArr.empty()) return;
  const std::string& scenes = GameData::GetGameData(kSetting);
  if (!scenes.empty()) mFigthSceneArr = ReadDelimited<std::vector<int>>(scenes, ",");
}

bool UnitObjectManager::CurSceneStatus(int sceneId) {
  PATCHABLE(this, sceneId);
  // Must come before the lookup, or the first question would be put to an unfilled list.
  GetFightSceneData();
  return Contains(mFigthSceneArr, sceneId);
}

}  // namespace game
