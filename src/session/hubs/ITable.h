#pragma once

#include <string>

namespace game {

class VarList;

// Follows a table that the server sends in custom messages; implemented by an Object. `args` is the whole
// message, whose table values begin at `startIndex`; it is gone after the call.
class ITable {
 public:
  virtual ~ITable() = default;
  virtual void on_table_add(const std::string& tableName, const VarList& args, int iRows, int Cols,
                            int startIndex) = 0;
  virtual void on_table_change_single(const std::string& tableName, const VarList& args, int iRow, int Col,
                                      int Rows, int Cols, int startIndex) = 0;
  virtual void on_table_change(const std::string& tableName, const VarList& args, int iRow, int Rows,
                               int Cols, int startIndex) = 0;
  virtual void on_table_delete(const std::string& tableName, const VarList& args, int iRow, int Rows,
                               int Cols, int startIndex) = 0;
  virtual void on_table_clear(const std::string& tableName, const VarList& args, int startIndex) = 0;
};

}  // namespace game
