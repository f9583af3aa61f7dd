#pragma once

#include "engine/core/Nullable.h"
#include "features/social/team/TeamEntries.h"

namespace game {

// The role's team, read anew from the role's records at each call, and all that is asked of the server about
// it.
class TeamDataProvider {
 public:
  static inline Own<FollowStatusInfo> LastFollowStatus = Make<FollowStatusInfo>();
  static inline Nullable<std::vector<Own<TeamPlayerHp>>> mPlayerHpList;  // from the first SetTeamDatas on
  static inline bool Convying = false;         // the role is being conveyed to the leader; set by scripts
  static inline bool realBreakFollow = false;  // the player has broken off following

  // With `noalloc` the members are appended; without, they first take the places that the list has.
  static void GetTeamDataList(std::vector<Own<TeamDataInfo>>& list, bool noalloc);
  static Own<TeamDataInfo> GetLeaderDataInfo();  // without partners and frame
  static int GetTeamNum();
  static std::vector<Own<RequestDataInfo>> GetRequestByType(int type);
  static std::vector<Own<RequestDataInfo>> GetArrayRequest();  // the leader's calls to gather
  static int GetRequestNum();                                  // of those who ask to join
  static bool LeaderCanBeFollow();
  static bool CheckAllowConvey(int sceneType);

  // The members' last known health. SetTeamDatas forgets those who have left.
  static void SetPlayerHp(int64_t rguid, int64_t curHp, int64_t maxHp);
  static int64_t GetTeamPlayerMaxHp(int64_t rguid);
  static void SetTeamDatas(const std::vector<Own<TeamDataInfo>>& teamList);
  static void ClearPlayerHpList();
  static void Clear();

  // Requests (TeamDataProviderRequests.cpp).
  static void CreateGroup(int targetId);
  static void ExitGroup();
  static void StartRecruit();
  static void StopRecruit();
  static void StartMatch(int64_t targetId);
  static void StopMatch(int64_t targetId);
  static void ArrayTeam();  // the leader calls the members to gather and follow
  static void FollowCaptain();
  static void CancelFollow();
  static void CancelConvey();
  static void AgainFollowCaptain();
  static void sendSyncTeamHPMP();  // answered with message 109
  static void CheckLeaderCanBeFollow(int initiative);
  static void AgreeOrRefuseArray(int64_t rguid, int val);  // 1 agrees
  static void QuestTeamAddExMSG();

 private:
  OPEN_TO_SCRIPTS;

  static constexpr int kJoinRequest = 32, kArrayRequest = 34;
};

}  // namespace game
