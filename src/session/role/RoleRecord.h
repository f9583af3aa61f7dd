/*
 * Gives access to the cells of a record of the role by row and column, and lets a range-for walk
 * its rows. No cells are copied: each read goes to the object that was the role's when the
 * RoleRecord was made. The iterator yields a RoleRow, which is just a reference to the record and
 * a row number.
 */
#pragma once

#include "session/mirror/GameSceneObj.h"

namespace game {

struct RoleRow;

// A record of the player's role. Without the role, its object or the record it has no rows.
class HIDDEN RoleRecord {
 public:
  class Iterator;

  explicit RoleRecord(std::string name);

  bool HasHolder() const { return bool(mHolder); }
  bool Exists() const;
  int Rows() const;
  bool HasRow(int row) const { return row >= 0 && row < Rows(); }
  int RowWith(int column, int key) const;  // -1 for none
  int RowOf(int64_t id) const;             // likewise, by a first column of 64 bits
  // The cell readers use the holder without a test, so check HasRow first, which is false without
  // a holder. Loops over the rows meet this by themselves.
  int Byte(int row, int column) const { return mHolder->QueryRecordByte(mName, row, column); }
  int Word(int row, int column) const { return mHolder->QueryRecordWord(mName, row, column); }
  int Int(int row, int column) const { return mHolder->QueryRecordInt(mName, row, column); }
  int64_t Int64(int row, int column) const { return mHolder->QueryRecordInt64(mName, row, column); }
  float Float(int row, int column) const { return mHolder->QueryRecordFloat(mName, row, column); }
  Nullable<std::string> String(int row, int column) const {
    return mHolder->QueryRecordString(mName, row, column);
  }

  // for (RoleRow row : RoleRecord("team_rec")) levels.push_back(row.Int(3));
  Iterator begin() const;
  Iterator end() const;

 private:
  std::string mName;
  Ref<GameSceneObj> mHolder;
};

// Refers to its RoleRecord and must not outlive it. In a loop over a temporary record, copy out
// the values and not the row.
struct HIDDEN RoleRow {
  const RoleRecord& record;
  int number;

  int Byte(int column) const { return record.Byte(number, column); }
  int Int(int column) const { return record.Int(number, column); }
  int64_t Int64(int column) const { return record.Int64(number, column); }
  Nullable<std::string> String(int column) const { return record.String(number, column); }
};

class HIDDEN RoleRecord::Iterator {
 public:
  Iterator(const RoleRecord& record, int row) : mRecord(record), mRow(row) {}

  RoleRow operator*() const { return {mRecord, mRow}; }
  void operator++() { ++mRow; }
  // Compares only row numbers, so both iterators must come from the same record.
  bool operator!=(const Iterator& other) const { return mRow != other.mRow; }

 private:
  const RoleRecord& mRecord;
  int mRow;
};

inline RoleRecord::Iterator RoleRecord::begin() const {
  return {*this, 0};
}

inline RoleRecord::Iterator RoleRecord::end() const {
  // A range-for calls this once, so rows added during the loop aren't visited. Without rows it
  // equals begin.
  return {*this, Rows()};
}

}  // namespace game
