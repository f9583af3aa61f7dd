#pragma once

#include "engine/core/Markers.h"
#include "engine/core/Nullable.h"
#include "engine/core/Object.h"
#include "net/values/Var.h"

namespace game {

// An ordered list of typed values: the arguments of every network event, custom message and script call into
// the network layer. A getter past the end gives its empty result; GetType, GetInt, GetInt64, GetObject and
// GetUserData raise an Error for a negative index.
class VarList : public engine::Object {
 public:
  using VarData = Var;

  VarList() = default;
  VarList(const VarList&) = delete;
  VarList& operator=(const VarList&) = delete;

  // An empty list from the pool, for the main thread. Collect empties it and gives it back: once, and it
  // isn't used any more then.
  static engine::Own<VarList> GetVarList();
  void Collect();

  int32_t GetCount() const;
  int32_t GetType(int32_t index) const;

  bool GetBool(int32_t index) const;
  uint8_t GetByte(int32_t index) const;
  int16_t GetWord(int32_t index) const;
  int32_t GetInt(int32_t index) const;
  int64_t GetInt64(int32_t index) const;
  float GetFloat(int32_t index) const;
  double GetDouble(int32_t index) const;
  // A copy, as what is done with it may let a script change the list. TextAt is the same in place.
  Nullable<std::string> GetString(int32_t index) const;
  HIDDEN const std::string& TextAt(int32_t index) const;
  ObjID GetObject(int32_t index) const;
  const std::vector<uint8_t>& GetUserData(int32_t index) const;

  void AddBool(bool value);
  void AddByte(uint8_t value);
  void AddWord(int16_t value);
  void AddInt(int32_t value);
  void AddInt64(int64_t value);
  void AddFloat(float value);
  void AddDouble(double value);
  void AddString(const std::string& value);
  void AddObject(const ObjID& value);
  void AddUserData(const std::vector<uint8_t>& value);
  void AddUserData(const std::vector<uint8_t>& value, int32_t start, int32_t size);
  void AddValue(const Var& value);
  // A value whose type only shows now: a bool, a number (32 bits where they do), a text, an identity, bytes,
  // or a list whose values join in. False for any other.
  bool AddAny(const Value& value);

  // Appends each value with the type that it has here.
  template <class... Values>
  HIDDEN void Add(const Values&... values) {
    (AddOne(values), ...);
  }

  // Each replaces an entry that exists, whatever its type was.
  void SetBool(int32_t index, bool value);
  void SetByte(int32_t index, uint8_t value);
  void SetWord(int32_t index, int16_t value);
  void SetInt(int32_t index, int32_t value);
  void SetInt64(int32_t index, int64_t value);
  void SetFloat(int32_t index, float value);
  void SetDouble(int32_t index, double value);
  void SetString(int32_t index, const std::string& value);
  void SetObject(int32_t index, const ObjID& value);
  void SetUserData(int32_t index, const std::vector<uint8_t>& value);

  void AddStringByIndex(const std::string& value, int32_t index);
  void RemoveDataByIndex(int32_t index);
  void Clear();

  // Copies append, they don't clear first. Copy is false when the source has no entry at `start`.
  bool Copy(const VarList& source);
  bool Copy(const VarList& source, int32_t start, int32_t Count);
  bool Append(const VarList& source);
  engine::Own<VarList> Clone() const;  // from the pool

  std::vector<VarData> m_Values;

 private:
  void AddOne(bool value) { AddBool(value); }
  void AddOne(int32_t value) { AddInt(value); }
  void AddOne(int64_t value) { AddInt64(value); }
  void AddOne(float value) { AddFloat(value); }
  void AddOne(double value) { AddDouble(value); }
  void AddOne(const std::string& value) { AddString(value); }
  void AddOne(const char* value) { AddString(value); }  // or it would go as a bool
  void AddOne(const ObjID& value) { AddObject(value); }

  const Var& At(int32_t index) const;  // Var::zero past the end
  Var& Existing(int32_t index);
  Var TextEntry(const std::string& value);

  // Some long texts of cleared entries, so that a list that is filled again and again stops allocating.
  std::vector<std::string> mSpareTexts;
};

}  // namespace game
