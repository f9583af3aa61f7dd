#pragma once

#include <string>

#include "engine/core/Markers.h"
#include "engine/core/Object.h"

namespace game {

// Turns the rows of a record of the player's object into typed items; see Record.h.
class UNPATCHABLE ARecord : public engine::Object {
 public:
  template <class T>
  class HIDDEN Record;  // for items of type T; game::Record is an entry of GameRule

  explicit ARecord(const std::string& recordName);

  READABLE const std::string& RecordName() const;

  virtual void Clear() = 0;
  virtual void Destory() = 0;
  virtual void on_record_add_row(const std::string& strRecordName, int nRow, int nRows);
  virtual void on_record_remove_row(const std::string& strRecordName, int nRow);
  virtual void on_record_remove_row_before(const std::string& strRecordName, int nRow);
  virtual void on_record_single_grid(const std::string& strRecordName, int nRow, int nCol);
  virtual void on_record_clear(const std::string& strRecordName);

 protected:
  OPEN_TO_SCRIPTS;

  // The player's own object in the mirror; null when there is none.
  static const class GameObj* Player();

  std::string m_recordName;
};

}  // namespace game
