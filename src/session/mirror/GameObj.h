#pragma once

#include <tsl/ordered_map.h>

#include "engine/core/Nullable.h"
#include "session/mirror/GameProperty.h"
#include "session/mirror/Tracked.h"

namespace game {

class GameRecord;
class VarList;

// A mirrored server object: the scene, an object in it, a view or an item of a view. It has properties and
// records by exact name; one that came once stays for the object's life. Whoever needs the object beyond its
// removal from the mirror holds an Own of it.
class UNPATCHABLE GameObj : public Object {
 public:
  template <class T>
  using ByName =
      tsl::ordered_map<std::string, T, std::hash<std::string>, std::equal_to<std::string>,
                       std::allocator<std::pair<std::string, T>>, std::vector<std::pair<std::string, T>>>;

  GameObj();
  ~GameObj() override;

  // The key under which a set holds the object: a view's number, an item's slot, a scene object's identity.
  READABLE const std::string& Ident() const;
  const std::string& GetIdent() const;
  void SetIdent(const std::string& value);  // an empty text is ignored
  ObjID GetObjId() const;
  void SetObjId(const ObjID& id);
  uint32_t GetHash() const;
  void SetHash(uint32_t value);

  // Properties. Every integer of up to 32 bits is held as an Int. A missing one reads as the empty result,
  // one of another type is logged and read as Var's getter reads it.
  bool UpdateProperty(const std::string& name, const Var& val);
  bool FindProp(const std::string& name) const;
  int32_t GetPropType(const std::string& name) const;
  Var QueryProp(const std::string& name) const;
  Var Item(const std::string& propname) const;
  bool QueryPropBool(const std::string& strPropName) const;
  uint8_t QueryPropByte(const std::string& strPropName) const;
  int16_t QueryPropWord(const std::string& strPropName) const;
  int32_t QueryPropInt(const std::string& strPropName) const;
  int64_t QueryPropInt64(const std::string& strPropName) const;
  float QueryPropFloat(const std::string& strPropName) const;
  double QueryPropDouble(const std::string& strPropName) const;
  Nullable<std::string> QueryPropString(const std::string& strPropName) const;
  ObjID QueryPropObject(const std::string& strPropName) const;

  // Records (GameObjRecords.cpp). Cells keep the width of their column.
  GameRecord* GetGameRecordByName(const std::string& name) const;
  bool AddRecord2Set(const std::string& name, const Own<GameRecord>& record);
  bool FindRecord(const std::string& name) const;
  int32_t GetRecordCols(const std::string& name) const;
  int32_t GetRecordRows(const std::string& name) const;
  int32_t GetRecordColType(const std::string& name, int32_t col) const;
  int32_t FindRecordRow(const std::string& name, int32_t col, const Var& key, int32_t begRow) const;
  int32_t FindRecordRowCI(const std::string& name, int32_t col, const Var& key, int32_t begRow) const;
  Var QueryRecord(const std::string& name, int32_t row, int32_t col) const;
  Var Item(const std::string& recname, int32_t row, int32_t col) const;
  bool QueryRecordBool(const std::string& name, int32_t row, int32_t col) const;
  uint8_t QueryRecordByte(const std::string& name, int32_t row, int32_t col) const;
  int16_t QueryRecordWord(const std::string& name, int32_t row, int32_t col) const;
  int32_t QueryRecordInt(const std::string& name, int32_t row, int32_t col) const;
  int64_t QueryRecordInt64(const std::string& name, int32_t row, int32_t col) const;
  float QueryRecordFloat(const std::string& name, int32_t row, int32_t col) const;
  double QueryRecordDouble(const std::string& name, int32_t row, int32_t col) const;
  Nullable<std::string> QueryRecordString(const std::string& name, int32_t row, int32_t col) const;
  ObjID QueryRecordObject(const std::string& name, int32_t row, int32_t col) const;
  const std::vector<Own<VarList>>& QueryRows(const std::string& name) const;
  VarList* QueryRow(const std::string& name, int32_t row) const;

  // Append the names of all properties or records to `result`; `args` isn't read.
  void GetPropList(const VarList* args, VarList& result) const;
  void GetRecordList(const VarList* args, VarList& result) const;

  void onRemoveObject();  // gives the rows of all records back

  Nullable<std::string> mIdent;
  ObjID objId;
  uint32_t mHash = 0;
  ByName<Own<GameRecord>> mRecordSet;
  Tracked<ByName<GameProperty>> mPropSet;

 private:
  OPEN_TO_SCRIPTS;

  const Var* Find(const std::string& propname) const;
  // The property's value, with a complaint when it has another type; null when there is none.
  const Var* Expect(const std::string& propname, int32_t type, const char* query, const char* wanted) const;
  GameRecord* Record(const std::string& name) const;
  // The cell for a typed query, with the query's complaints; empty when it can't be read.
  Var Cell(const struct RecordQuery& query, const std::string& name, int32_t row, int32_t col) const;
};

// The mirror has one implementation; code that only reads it says so with the interface's name.
using IGameObj = GameObj;

}  // namespace game
