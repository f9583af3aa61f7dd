/*
 * Declares the list of dropped items and the record callbacks that maintain it. Init must run
 * before notices arrive, and UnInit ends them.
 */
#pragma once

#include <vector>

#include "engine/core/Object.h"
#include "session/hubs/IRecord.h"

namespace game {

class GameRecord;
class GameSceneObj;

// One row of the record, copied when the row is added.
class DropItem : public Object {
 public:
  int64_t itemId = 0;
  int64_t num = 0;
};

// The rows of the role's drop record, for scripts.
class DropManager : public Object, public IRecord {
 public:
  READABLE static DropManager& Instance();

  // An item's place here is used as its row number when a row is removed.
  std::vector<Own<DropItem>> RecordList;  // in the order in which they came

  void Init();
  void UnInit();

  void on_record_table(int nRecordCount) override;
  void on_record_add_row(const std::string& strRecordName, int nRow, int nRows) override;
  void on_record_remove_row(const std::string& strRecordName, int nRow) override;
  void on_record_remove_row_before(const std::string& strRecordName, int nRow) override;
  void on_record_grid(const std::string& strRecordName, int nCount) override;
  void on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) override;
  void on_record_clear(const std::string& strRecordName) override;

 private:
  OPEN_TO_SCRIPTS;

  Ref<GameSceneObj> mPlayer;
  // Looked up again for each notice of added rows, and null when there is no role.
  Ref<GameRecord> record;
};

}  // namespace game
