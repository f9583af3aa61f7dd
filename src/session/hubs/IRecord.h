#pragma once

#include <string>

namespace game {

// Follows one record; implemented by an Object. It is told the record's name and where something changed,
// never the object: it knows that from its registration, and reads the new values from the mirror.
class IRecord {
 public:
  virtual ~IRecord() = default;
  virtual void on_record_table(int nRecordCount) = 0;
  virtual void on_record_add_row(const std::string& strRecordName, int nRow, int nRows) = 0;
  virtual void on_record_remove_row(const std::string& strRecordName, int nRow) = 0;
  virtual void on_record_remove_row_before(const std::string& strRecordName, int nRow) = 0;  // still readable
  virtual void on_record_grid(const std::string& strRecordName,
                              int nCount) = 0;  // a batch of cells, told one by one
  virtual void on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) = 0;
  virtual void on_record_clear(const std::string& strRecordName) = 0;
};

}  // namespace game
