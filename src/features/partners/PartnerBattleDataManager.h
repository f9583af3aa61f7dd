#pragma once

#include "app/defines/ClientConstDefine.h"
#include "engine/core/Nullable.h"
#include "net/values/ObjID.h"

namespace game {

class VarList;

// The partners that fight beside the role, as the server tells of them.
class PartnerBattleDataManager {
 public:
  using Fighters = std::vector<Own<ClientConstDefine::PartnerBattle>>;
  static inline Nullable<Fighters> mBattlePartners = Fighters();  // in order of arrival
  static inline tsl::ordered_map<int64_t, int64_t> mDeadPartner;  // ids of those that died in this fight

  static void ServerMsg(const VarList& varlist);
  static void RemoveBattlePartnerData(const ObjID& objId);
  static ClientConstDefine::PartnerBattle* GetPartnerBattleData(const ObjID& objid);
  static Nullable<Fighters>& GetPartnerData();
  static bool PartnerIsDead(int64_t partnerId);
  static void RemovePartnerDeadData(int64_t partnerId);
  static void ClearData();  // the dead stay dead

 private:
  OPEN_TO_SCRIPTS;

  static void AddBattlePartnerData(const Own<ClientConstDefine::PartnerBattle>& data);
  static void SetAngleValue(int64_t id, int rate);
  static void SetDeadPartner(int64_t partnerId, bool addFlag);
};

}  // namespace game
