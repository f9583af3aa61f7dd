#pragma once

#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"
#include "net/values/ObjID.h"
#include "ui/hud/HUDManager.h"
#include "units/base/IUnitObject.h"

namespace engine {
class Renderer;
}  // namespace engine

namespace game {

class GameReceiver;
class GameSceneObj;
class HUD;
class RoleObject;
class VarList;

using AddOrRemoveObj = Delegate<void(IUnitObject* unit, bool added)>;

// What a unit is on the map of the team competition. Role also stands for one that the map doesn't show.
enum class SyncObjectType : int { Role, FriendPlayer, EnemyPlayer, Boss, EliteNpc, Normal, Key };

enum class ConvoyTestType : int { None, Lock, NotLock };

// Makes a unit for each player and NPC of the mirror, passes the server's events on to it, updates it and
// ends it; and answers all questions about the units of the scene. Each theme below has a source file.
class UnitObjectManager : public Component {
 public:
  using Units = std::vector<Ref<IUnitObject>>;

  static inline Ref<UnitObjectManager> Instance;

  // ---- The registry and the frame (UnitObjectManager.cpp)
  Ref<RoleObject> mRoleObject;  // absent until the role is in the world
  // In the order of their arrival. An entry may outlive its unit.
  tsl::ordered_map<ObjID, Ref<IUnitObject>> UnitObjectDic;
  Units UnitObjectList;  // a story's copies of NPCs, which aren't in the registry
  std::unordered_map<ObjID, bool> BornUnitObjectDic;
  AddOrRemoveObj addOrRemoveObj;

  // The player's role and its mirrored object, for those who may ask before there is one, or a manager: null.
  HIDDEN static RoleObject* Role();
  HIDDEN static GameSceneObj* RoleData();

  void OnCreated() override;
  void OnUpdate();
  void OnFixedUpdate();
  void ClearAllUnit();
  void Unload();
  void Quit();  // the app, three frames from now
  Routine DelayQuit();
  READABLE tsl::ordered_map<ObjID, Ref<IUnitObject>>& UnitObjects();
  IUnitObject* FindUnitObject(const ObjID& ident) const;
  bool GetBornedUnitObject(const ObjID& ident);  // false the first time that it is asked in a scene
  void AddAddOrRemoveObjCall(const AddOrRemoveObj& call);
  void RemoveAddOrRemoveObjCall(const AddOrRemoveObj& call);

  // Calls visit(IUnitObject&) for the units that are registered now and still there when their turn comes.
  // It may add and remove units.
  template <class Visit>
  HIDDEN void ForEachUnit(Visit visit);

  // ---- The mirror's events (UnitObjectManagerEvents.cpp)
  void RegisterCallback(GameReceiver* iRecv);
  void UnregisterCallback(GameReceiver* iRecv);
  void on_add_object(const VarList& args);
  void on_remove_object(const VarList& args);
  void on_object_property_change(const VarList& args);
  void on_moving(const VarList& args);
  void on_all_dest(const VarList& args);
  void on_location(const VarList& args);
  void on_link_to(const VarList& args);
  void on_un_link(const VarList& args);
  // These do nothing; scripts patch them.
  void on_before_remove_object(const VarList& args);
  void on_object_property(const VarList& args);
  void on_add_more_object(const VarList& args);
  void on_remove_more_object(const VarList& args);

  // ---- Making and ending units (UnitObjectManagerCreation.cpp)
  std::deque<ObjID> mAddObjList;   // players and monsters wait here, for every third frame
  int mClientCreatObjIndex = 300;  // the number of the last holder

  void AddObj(const ObjID& ident);
  void RemoveObj(const ObjID& ident);
  // An NPC that the server doesn't know. Its identity is 1 and the first free serial from `ident` on.
  IUnitObject* CreateLocalNpcUnit(int ident, int64_t configId, const std::string& script, const Vector3& pos);
  bool DestroyNpcUnit(IUnitObject* unit);
  // A copy of an NPC that walks to `pos` and fades; null for a kind that can't be copied.
  IUnitObject* CopyANpcAndMoveHide(IUnitObject* unit, const Vector3& pos);

  // ---- Finding units, and changing many labels at once (UnitObjectManagerQueries.cpp). "Nearest" is to
  // the role, and null without one.
  Units mMarrySpeakUnitList;

  IUnitObject* FindUnitObjectByIdent(const ObjID& ident) const;
  IUnitObject* FindUnitObjectByConfigId(int64_t configId) const;
  std::optional<Units> FindUnitObjectsByConfigId(int64_t configId) const;  // nothing, never an empty list
  IUnitObject* FindUnitObjectByName(const std::string& Name) const;
  IUnitObject* FindUnitObjectByRGuid(int64_t rguid) const;
  bool FindUnitObjectPositionByRGuid(int64_t rguid, Vector3& pos) const;
  IUnitObject* FindNearestUnitObject() const;
  IUnitObject* FindNearestUnitObjectByConfigId(int64_t configId) const;
  IUnitObject* Find15PVPNearestUnitObjectByident() const;
  IUnitObject* FindLiveCollectNpc(uint32_t m_nIdent) const;
  IUnitObject* FindBossUnit() const;
  Units FindKillBossUnit() const;
  Units FindGuildPartyUnit() const;
  Units GetAllLingdangNpcs() const;
  Units* FindMarrySpeakUnitObject();  // mMarrySpeakUnitList, filled anew
  bool CheckGuildEnemyInAround(IUnitObject& unitObject, float distance) const;
  bool CheckWatchHasNormalNpc() const;
  void RemoveAUnitByIdent(const ObjID& ident);  // from the registry alone: the caller ends it
  void RemoveTeamPlayerStatus(int64_t leaderID);
  void SetRoleWorldWarCampChange();
  void StealthPKModelChange();
  void SetHudType(HUD& hud, HUDManager::HUDType type, bool status);
  void SetGuildHostileHud();
  void ChangePlayerPartnerHud(const ObjID& objId);
  void UpdateTaskStatus();
  void UpdateOneNpcTaskStatus(IUnitObject* unit);

  // ---- The own role, the quest list's state and the map (UnitObjectManagerRole.cpp). Without a role the
  // answers are 0 or false.
  static inline bool isMissionFinish = false;
  std::vector<int64_t> mQuestCanEnterChapter;

  READABLE float RolePX() const;
  READABLE float RolePZ() const;
  READABLE float RoleRY() const;  // in degrees
  READABLE int RoleMiniPositionX() const;
  READABLE int RoleMiniPositionZ() const;
  bool GetAutoFight() const;
  void SetAutoFight(bool autoFight);
  bool GetGathering() const;
  void SetGathering(bool gathering);
  int GetClientGathering() const;
  void SetClientGathering(int state);
  void PlayerAttack2Idle();
  void WorldCutting(bool b);
  READABLE std::vector<int64_t>& QuestCanEnterChapter();
  void AddCanEnterChapter(int64_t chapterId);
  void ClearCanEnterChapter();
  void Clear();  // the same
  static void SetisMissionFinish(bool finished);
  static bool GetisMissionFinish();
  void UpdateFrameObject();
  void GetUnitObjectInfomation();  // gives the map the units' places
  SyncObjectType GetUnitObjectType(IUnitObject& unit) const;

  // ---- Whom a unit can hit or lock (UnitObjectManagerTargets.cpp). All queries of a region return `temp`,
  // which the next one fills anew: copy what is to stay. A circle's, ring's or ball's centre is `fDis` ahead
  // of `pos`. With `pve` it is enough that an NPC's body reaches into the region.
  Units temp;

  Units& GetEnemysInSector(IUnitObject* unitObj, const Vector3& pos, const Vector3& forward, float radius,
                           float degree, bool pve);
  // Players first, then NPCs by their weight. `includeBornAction` leaves out those who are still appearing.
  Units& GetEnemysInCircle(IUnitObject* unitObj, const Vector3& pos, const Vector3& forward, float radius,
                           float fDis, bool includeBornAction, bool pve);
  Units& GetEnemysInCircleContrainsEventNpc(IUnitObject* unitObj, const Vector3& pos, const Vector3& forward,
                                            float radius, float fDis, bool pve);
  Units& GetEnemysInRing(IUnitObject* unitObj, const Vector3& pos, const Vector3& forward, float radius1,
                         float radius2, float fDis, bool pve);
  Units& GetEnemysInBall(IUnitObject* unitObj, const Vector3& pos, const Vector3& forward, float radius,
                         float fDis, bool pve);
  Units& GetEnemysInRect(IUnitObject& unitObj, const Vector3& forward, float width, float height, bool pve);
  Units& GetEnemysInRectContrainsEventNpc(IUnitObject& unitObj, Transform& t, const Vector3& forward,
                                          float width, float height, bool pve);
  // Those whom the role's quests want killed, once for each quest.
  Units& GetTaskEnemysInCircle(IUnitObject* unitObj, const Vector3& pos, const Vector3& forward, float radius,
                               float fDis);
  bool IsTaskEnemy(int64_t configId) const;
  bool HasQuestEnemy();
  IUnitObject* GetEnemysNearestRoleByDistance(IUnitObject* unitObj, float distance);
  void GetRoleHitTarget(const Units& units);  // offers the fight panel one of them to lock
  void SetRoleBeAttackLock(const VarList& args);
  void CheckRoleHpDead(IUnitObject* unit, int hurt);
  bool ExclusiveCanBeAttack(RoleObject* player, IUnitObject* target) const;
  int GetEneymySortWeight(IUnitObject& obj) const;
  bool InRect(Transform& regionTrans, const Vector3& targetPos, float width, float height) const;
  bool InSector(Transform& regionTrans, Transform& targetTrans, float radius, float degree) const;
  bool IsInView(const Vector3& worldPos) const;

  // ---- Friend or foe (UnitObjectManagerSides.cpp)
  Nullable<std::vector<int>> mFigthSceneArr;  // where hostile guilds may fight; read when first needed

  bool IsTeam(IUnitObject* sender, IUnitObject* target);          // on its side, and so no target
  bool CheckCanAttack(IUnitObject* sender, IUnitObject* target);  // by the rules of player killing
  bool CheckRoleIsCarrier(IUnitObject& sender, IUnitObject& target) const;
  bool CheckEnemyConvoyLord(IUnitObject& sender, IUnitObject& target) const;
  bool CheckStealthPKStatus(IUnitObject* sender, IUnitObject* target) const;
  ConvoyTestType CheckConvoyLordEnemyNpc(IUnitObject& sender, IUnitObject& target) const;
  ConvoyTestType CheckConvoyLock(IUnitObject& unitObj, IUnitObject& roleObj) const;
  bool IsFightBack(GameSceneObj* roleObj, GameSceneObj* targetObj) const;
  bool IsTeamProtect(IUnitObject& roleObj, IUnitObject& targetObj) const;
  bool IsGuildProtect(IUnitObject& roleObj, IUnitObject& targetObj) const;
  bool CheckIsEnemyGuild(IUnitObject* sender, IUnitObject* target, bool isActive);
  bool CheckIsToKillGuild(IUnitObject* sender, IUnitObject* target);
  bool CheckIsSameGuild(IUnitObject& sender, IUnitObject& target) const;  // also when neither has one
  bool CheckNorthArea(IUnitObject* sender, IUnitObject* target) const;
  void GetFightSceneData();
  bool CurSceneStatus(int sceneId);

  // ---- The server's skills (UnitObjectManagerSkills.cpp). A message's own values begin at index 2; a skill
  // id of -1 stands for the one in the message.
  void OnUnitObjectAction(const VarList& args);
  void OnCPVEUnitObjectAction(const VarList& args, int skill_stage, int targetType, int64_t skillId,
                              int skillIndex);
  void OnUnitSkillSuccess(const VarList& args);
  void SKILLSTAGE_BEGIN(const VarList& args, int targetType, int64_t skillid, int skillIndex);
  void SkillStageHit(const VarList& args);
  void PlaySkillSuccess(const VarList& args);
  void PlaySkillEffect(int64_t uuid, int64_t skillid, const ObjID& ident, const ObjID& lastObj,
                       const Vector3& pos, int64_t skillIndex);
  void PlaySkillEffect(int64_t uuid, int64_t skillid, const ObjID& ident,
                       const std::vector<Vector3>& position, int64_t skillIndex);
  void PlaySkillEffect(int64_t uuid, int64_t skillid, const ObjID& ident, const std::vector<ObjID>& targets,
                       int64_t skillIndex);
  void SetPartnerSkillView(IUnitObject* unit, int64_t skillid);

  // ---- What a skill does to one unit (UnitObjectManagerHits.cpp)
  void SKILLSTAGE_EFFECT(const VarList& args, int64_t skillid);

  // ---- An NPC's warning of its skill (UnitObjectManagerWarnings.cpp)
  void NPCWarning(int64_t skillid, const ObjID& ident, float orient, int targetType, const VarList& args);
  void PlaySkillWarning(IUnitObject* sender, int64_t skillid, float time);
  void PlaySkillWarning(IUnitObject* sender, int64_t skillid, float time, const Vector3& vec);
  void PlaySkillWarning(IUnitObject* sender, int64_t skillid, float time, const std::vector<ObjID>& target);
  void PlaySkillPathWarning(IUnitObject* sender, int64_t skillid, float time, const Vector3& vec);

  // ---- The server's other messages about units (UnitObjectManagerMessages.cpp)
  void OnEffectCreate(const VarList& args);
  void OnServerDBM(int64_t skillId, const std::string& param);  // a boss skill's warning text
  void ServerDBM(int64_t uistrId);
  void OnCancelSkill(const VarList& args);
  void OnSyncIK(const VarList& args);
  void OnPlayerPlayAction(const VarList& args);
  void OnStopSocialAction(const VarList& args);
  void OnUnitObjectSituDead(const VarList& args);
  void OnForcePlayDieAction(const ObjID& ident);
  void OnChangeResource(const VarList& args);  // does nothing, as the next
  void EffectComplete(SceneObject* go);

  // ---- How units are shown (UnitObjectManagerShowing.cpp)
  bool mShowPlayer = true, mShowUnit = true;
  ObjID MarryParadePlayerId;
  std::vector<Ref<SceneObject>> worldDestroyObj;  // the wrecks of event NPCs, until they have faded
  int destroyIndex = 0;                           // names the next one
  HIDDEN bool mPlayersHaveLeft = false;           // since the last frame

  void SetShowPlayer(bool show);
  bool GetShowPlayer() const;
  void SetShowUnit(bool show);
  bool GetShowUnit() const;
  // Only so many players have their real model, first of all those who matter to the role.
  void CheckAddObjIsEmptyRes(IUnitObject& unit);
  void FreshUnitEmptyRes();
  void SetRemoveWorldNpc(IUnitObject& unit);
  void LoadModelComplete(const Own<Object>& o, const Value& obj);
  void DestroyWorldNPC(const ValueList& args);  // the wreck's name, and its renderers
  void SetNpcModelAlpha(float count, const ValueList& args);
  void ChangeCharacterOutline(const Value& arg);
  void SetMarryParade(const ObjID& id);
  ObjID GetMarryParade() const;
  int GetOtherPartnerCount() const;
  void BossCameraShowPlayerAndRole(bool show);  // does nothing; scripts patch it

  // ---- What quests do to NPCs (UnitObjectManagerQuests.cpp)
  tsl::ordered_map<ObjID, int64_t> mNotLoadCacheNpcList;  // held back without a unit, with their config ids
  Units mHideNpcList;                                     // about to leave
  Own<SceneObject> mEnableCollectObj;                     // the template of the mark "can be gathered"

  void ShowAndHideNpcByQuest();
  void OnTimerNpcQuit(const ValueList& args);
  void OnTimerNpcHide(const ValueList& args);
  void CheckNpcDontQuitHide(const std::string& Resource);  // leaving NPCs of that model go at once
  void HideAllSpeakAndEmoji();
  void ShowAndHideNpcBubble(int64_t configID, const std::string& bubble);
  void HideAllNpcBubble();
  void HideNpcBubbel(int64_t npcId);
  void EventNpcEffectState(IUnitObject* unit, bool state);
  void OnLoadEnableCollectEffect(const Own<Object>& o, const Value& obj);
  void CheckCanGather(IUnitObject* unit);
  void CheckAllViewNpcCanGather();

  // ---- The NPC that the role can act on (UnitObjectManagerInteraction.cpp)
  void FindCarryUnitObject();
  void FindEventNpcEvent(bool flag, IUnitObject* unit);
  void SendNullEventDataEvent(const std::string& eventName);
  bool CheckDistance(float dis, float springRange, float doubleRange) const;  // in a disc, or in a ring
  bool CheckCanTalkNpc(IUnitObject& unit);
  bool HandNpcCheck(IUnitObject& unit) const;
  bool EventNpcCheck(IUnitObject* unit);
  bool FindFireNpc(IUnitObject& npc) const;

  // ---- The doors, carriers, entrances and bells near the role (UnitObjectManagerChecks.cpp)
  float zadezevarPickDis = -1;         // until it is read
  Ref<IUnitObject> nearestCarrierNpc;  // what the panels were last told, as the next
  ObjID mKillLordDoorId;
  std::vector<ObjID> mLingDangList;  // the bells that have rung in this scene

  void CheckBigWorldEventNpc();
  void CheckKillLordDoor();
  bool GetReceiveTask(const std::vector<int64_t>& taskIds, int64_t config) const;
  bool CheckKillLoadRec(int64_t config) const;
  void Check15V15GatherNpc();
  float GetZadezevarGatherDis();
  void FindGatherNpcEvent();
  void FindVantorBattleGather();
  void FindVantorBattleCarrier();
  void AdventureGroupSceneEntry();
  void AdventureWorldSceneEntry();
  IUnitObject* FindNearestAdventureGroupUnitObject() const;
  IUnitObject* FindAdventureWorldUnitObject() const;
  void CheckLingDangNpc();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN IUnitObject* UnitOfEvent(const VarList& args);  // and forgets an entry whose unit is gone
  HIDDEN bool IsHeldBack(const ObjID& ident, GameSceneObj& npc);
  HIDDEN IUnitObject* AddUnitOfKind(SceneObject& holder, const ObjID& ident, GameSceneObj& object);
  HIDDEN void Announce(IUnitObject& unit, GameSceneObj& object);
  HIDDEN void LeaveOrHide(IUnitObject& npc);

  HIDDEN Units mWalks;  // the units of the walks under way, one walk behind the other
};

template <class Visit>
void UnitObjectManager::ForEachUnit(Visit visit) {
  struct Walk {
    Units& units;
    const size_t begin = units.size();
    ~Walk() { units.resize(begin); }
  } walk{mWalks};
  for (const auto& [ident, unit] : UnitObjectDic) mWalks.push_back(unit);
  for (size_t i = walk.begin, end = mWalks.size(); i < end; ++i)
    if (IUnitObject* unit = mWalks[i].Get()) visit(*unit);
}

}  // namespace game
