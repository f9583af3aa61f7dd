#pragma once

#include "engine/core/Nullable.h"
#include "net/values/ObjID.h"
#include "session/hubs/IRecord.h"
#include "skills/buffs/IBuff.h"

namespace game {

class GameSceneObj;
class IUnitObject;
class VarList;

// Mirrors a unit's buffs and shield from the server's records; for the own role also its cooldowns and the
// bosses' hate. Others learn of changes by client events. Each theme below has a source file.
class BuffComponent : public Object, public IRecord {
 public:
  using Buffs = std::vector<Own<IBuff>>;

  // What a boss holds against a player.
  class HateTable : public Object {
   public:
    HateTable(const ObjID& boss, const ObjID& player, int64_t aggro, int priority);

    ObjID bossID, playerID;
    int64_t playerAggro;
    int playerPriority;
  };

  // ---- Its life and its buffs (BuffComponent.cpp)
  Ref<IUnitObject> UnitObject;
  Nullable<Buffs> mBuffs;                       // from Init to Clear
  Ref<IBuff> mProgressBuff;                     // the own role's heaviest buff with a progress bar
  int mUnitHide = 0;                            // the unit's "RoleHide", as its last frame found
  HIDDEN int mServerHide = 0;                   // the same property,
  HIDDEN std::optional<uint64_t> mSeenEdition;  // read at this edition of the unit's properties
  bool mBuffInited = false;                     // the whole record has been read
  bool mNeedDispatchBuffEvent = false;
  std::vector<int64_t> mTempRemoveList;

  void Init();
  void OnUpdate();
  void Clear();
  void ClearAllBuff();  // the same
  void AddBuff(const Own<IBuff>& buff);
  void RemoveBuff(int64_t uid);

  // By its table id: whether there is one. By a type: the table id of the first, or -1. To scripts a type is
  // a number too, so those up to the last type count as types.
  Value HasBuff(const Value& idOrType) const;
  HIDDEN bool HasBuff(int configId) const { return GetBuff(configId); }
  HIDDEN int64_t HasBuff(BuffType bt) const { return HasBuff(Value(int(bt))).AsInt(); }
  bool HasWillLock() const;
  IBuff* HasBuffByUnit(int64_t unitId) const;
  // Mind the width: 64 bits are a unique id, 32 a table id.
  IBuff* GetBuff(int64_t uid) const;
  IBuff* GetBuff(int buffId) const;
  IBuff* GetProgressBuff() const;
  Buffs GetAllBuff() const;       // those that panels list:
  Buffs GetAllUIBuff() const;     // by the head,
  Buffs GetAllFightBuff() const;  // and by the skills
  const Nullable<Buffs>& GetAllBuffList() const;

  void Show(bool show);  // their effects
  HIDDEN void ShowIfSeen();
  void ShowAllBuffEffect();
  HIDDEN void ShowOnNewModel();
  void StopOtherBuffEffect(int weight);  // of the lighter ones
  void SetBuffValue(int64_t uid, int value);

  void DispatchEvent();
  // These four only for the own role.
  void RoleAddBuffEvent(IBuff* buff);
  void RoleRemoveBuffEvent(IBuff* buff);
  void CheckBuffUIStarEffectEvent(bool add);
  void CheckBuffUISkill123EffectEvent();

  // ---- The records (BuffComponentRecords.cpp)
  int mDamageAbsorb = 0;

  void on_record_table(int nRecordCount) override;
  void on_record_add_row(const std::string& strRecordName, int nRow, int nRows) override;
  void on_record_remove_row(const std::string& strRecordName, int nRow) override;
  void on_record_remove_row_before(const std::string& strRecordName, int nRow) override;
  void on_record_grid(const std::string& strRecordName, int nCount) override;
  void on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) override;
  void on_record_clear(const std::string& strRecordName) override;
  void SetBuff();  // makes those that are missing
  void CreateBuff(int nRow);
  void UpdateShield();
  int GetDamageAbsorb() const;

  // ---- Cooldowns (BuffComponentCooldowns.cpp). Their events carry the type, and in seconds now, the end and
  // the length. Now wraps at 10000; the end is never before it.
  void SetSkillCD();
  void VertifySkillCD();
  bool InSkillCD(int64_t coolDownType) const;

  // ---- Hate (BuffComponentHate.cpp)
  Nullable<std::unordered_map<ObjID, std::vector<Own<HateTable>>>> m_HateTableDic;  // by boss

  void on_update_hateData(VarList& varList);
  void GetHatePercent();  // raises "ShowHatePercent": the role's share at its locked target
  int64_t GetHateValue(const ObjID& bossID,
                       int64_t playerRguid);  // asks the server while it knows of no boss
  IUnitObject* GethighestAggroPlayerID(const ObjID& bossID);

 private:
  OPEN_TO_SCRIPTS;

  struct HIDDEN Row;

  // By index, as a buff's own code may change the list.
  template <class Visit>
  HIDDEN void ForEachBuff(Visit visit) const {
    for (size_t i = 0; i < mBuffs.size(); ++i)
      if (Own<IBuff> buff = mBuffs[i]) visit(*buff);
  }
  template <class Field, class T>
  HIDDEN IBuff* First(Field field, T value) const {
    for (const Own<IBuff>& buff : mBuffs)
      if (buff && (*buff).*field == value) return buff.Get();
    return nullptr;
  }

  HIDDEN bool IsOwnRole() const;
  HIDDEN const GameSceneObj& Mirror() const;
  HIDDEN int RowsOf(const std::string& record) const;
  // A record counts up to its first row without a value in the first column.
  HIDDEN bool HasRow(const std::string& record, int row) const;
  HIDDEN void EndAll();
  HIDDEN void GiveAllBack();
  HIDDEN void ShowHeaviestAgain();
  HIDDEN void TickBuffs();
  HIDDEN void OfferProgress(IBuff& buff);

  HIDDEN void Follow(bool follow);
  HIDDEN bool IsBuffRecord(const std::string& record) const;  // and the unit shows buffs
  HIDDEN void OnOtherRecordChange(const std::string& record);
  HIDDEN void Begin(const Own<IBuff>& buff, const Row& row, bool announce);
  HIDDEN void Renew(IBuff& buff, const Row& row);
  HIDDEN void RemoveByClient(int64_t uid);
  HIDDEN void RaiseCooldown(int row);

  HIDDEN std::string mFollowed;  // the identity under which it has registered
};

}  // namespace game
