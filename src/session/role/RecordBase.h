#pragma once

#include <vector>

#include "engine/core/Delegate.h"
#include "engine/core/Markers.h"
#include "engine/core/Nullable.h"
#include "engine/core/Object.h"
#include "session/hubs/IRecord.h"
#include "session/mirror/GameSceneObj.h"

namespace game {

// Keeps an item for each row of a record of the player's role, and calls back once after each change. A
// subclass makes and fills the items. Registered until Destroy.
class UNPATCHABLE RecordBase : public Object, public IRecord {
 public:
  using DelegateFunction = Delegate<void(RecordBase* record)>;

  RecordBase(const std::string& name, const DelegateFunction& callFunction);

  READABLE const std::string& RecordName() const;
  READABLE const std::vector<Own<Object>>* Data() const;  // null after Destroy
  int QueryData();                                        // reads all rows anew; their number
  void Clear();

  virtual void Destroy();
  void on_record_add_row(const std::string& strRecordName, int nRow, int nRows) override;
  void on_record_grid(const std::string& strRecordName, int nCount) override;
  void on_record_table(int nRecordCount) override;
  void on_record_remove_row(const std::string& strRecordName, int nRow) override;
  void on_record_remove_row_before(const std::string& strRecordName, int nRow) override;
  void on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) override;
  void on_record_clear(const std::string& strRecordName) override;

 protected:
  OPEN_TO_SCRIPTS;

  virtual Own<Object> GetDataItem();
  virtual void ReadItemData(int row, Object* item, const IGameSceneObj& record);

 private:
  void CallBack();
  bool HasItem(const IGameSceneObj& role, const std::string& record, int row) const;

  std::string m_recordName;
  Nullable<std::vector<Own<Object>>> m_data;
  DelegateFunction m_callFunction;
};

}  // namespace game
