/*
 * Keeps typed values in order and recycles both the lists and the memory of their long texts.
 * Adders append an entry, setters change one through Existing, and the getters other than those
 * for texts read through At. Clear moves the long strings into mSpareTexts, from where TextEntry
 * takes them for later texts. A list from GetVarList goes back to the pool through Collect, which
 * clears it first.
 */
#include "net/values/VarList.h"

#include "app/helpers/Aollector.h"
#include "engine/core/Absent.h"
#include "engine/core/ValueConversion.h"
#include "net/values/VarType.h"

namespace game {

// The capacity of an empty string is what fits inside the string object itself; longer texts
// allocate.
static const size_t kShortText = std::string().capacity();  // needs no memory of its own

const Var& VarList::At(int32_t index) const {
  // Without this check a -1 would turn into a huge size_t below and pass for an index past the
  // end.
  if (index < 0) throw Error("value {} of a list of {}", index, m_Values.size());
  return size_t(index) < m_Values.size() ? m_Values[index] : Var::zero;
}

// Stricter than At, which can answer with Var::zero: a write needs an entry of this list, as
// Var::zero is const and shared by all.
Var& VarList::Existing(int32_t index) {
  if (index < 0 || size_t(index) >= m_Values.size())
    throw Error("value {} of a list of {}", index, m_Values.size());
  return m_Values[index];
}

Own<VarList> VarList::GetVarList() {
  return Aollector::GetObject<VarList>();
}

void VarList::Collect() {
  // Must come before the list is handed back, so that the next user finds it empty. The spare
  // texts stay with it.
  Clear();
  Aollector::CollectObject(ShareOwnership(this));
}

int32_t VarList::GetCount() const {
  return int32_t(m_Values.size());
}

int32_t VarList::GetType(int32_t index) const {
  return At(index).nType;
}

bool VarList::GetBool(int32_t index) const {
  // The index is tested before At, which would throw for a negative one. GetByte, GetWord,
  // GetFloat and GetDouble do the same.
  return index >= 0 && At(index).GetBool();
}

uint8_t VarList::GetByte(int32_t index) const {
  return index < 0 ? 0 : At(index).GetByte();
}

int16_t VarList::GetWord(int32_t index) const {
  return index < 0 ? 0 : At(index).GetWord();
}

int32_t VarList::GetInt(int32_t index) const {
  return At(index).GetInt();
}

int64_t VarList::GetInt64(int32_t index) const {
  return At(index).GetInt64();
}

float VarList::GetFloat(int32_t index) const {
  return index < 0 ? 0 : At(index).GetFloat();
}

double VarList::GetDouble(int32_t index) const {
  return index < 0 ? 0 : At(index).GetDouble();
}

Nullable<std::string> VarList::GetString(int32_t index) const {
  return TextAt(index);
}

const std::string& VarList::TextAt(int32_t index) const {
  // An index outside the list, on either side, gives the empty text, while an entry that holds no
  // text gives kAbsentText. In a list of one Int, index 3 gives the former and index 0 the latter.
  if (index < 0 || index >= GetCount()) return Var::zero.GetString();
  auto* text = std::get_if<std::string>(&m_Values[index].payload);
  return text ? *text : kAbsentText;
}

ObjID VarList::GetObject(int32_t index) const {
  return At(index).GetObject();
}

const std::vector<uint8_t>& VarList::GetUserData(int32_t index) const {
  return At(index).GetUserData();
}

void VarList::AddBool(bool value) {
  m_Values.emplace_back().SetBool(value);
}

void VarList::AddByte(uint8_t value) {
  m_Values.emplace_back().SetByte(value);
}

void VarList::AddWord(int16_t value) {
  m_Values.emplace_back().SetWord(value);
}

void VarList::AddInt(int32_t value) {
  m_Values.emplace_back().SetInt(value);
}

void VarList::AddInt64(int64_t value) {
  m_Values.emplace_back().SetInt64(value);
}

void VarList::AddFloat(float value) {
  m_Values.emplace_back().SetFloat(value);
}

void VarList::AddDouble(double value) {
  m_Values.emplace_back().SetDouble(value);
}

Var VarList::TextEntry(const std::string& value) {
  Var entry;
  // A short text leaves the spares for those that would have to allocate.
  if (value.size() > kShortText && !mSpareTexts.empty()) {
    // The spare becomes the payload first, so that SetString copies the new text into its memory.
    // Its old contents are overwritten.
    entry.payload = std::move(mSpareTexts.back());
    mSpareTexts.pop_back();
  }
  entry.SetString(value);
  return entry;
}

void VarList::AddString(const std::string& value) {
  // The text is copied before the list grows, so it may be one of the list's own.
  m_Values.push_back(TextEntry(value));
}

void VarList::AddObject(const ObjID& value) {
  m_Values.emplace_back().SetObject(value);
}

void VarList::AddUserData(const std::vector<uint8_t>& value) {
  Var entry;  // before the list grows: the value may be one of its own
  entry.SetUserData(value);
  m_Values.push_back(std::move(entry));
}

void VarList::AddUserData(const std::vector<uint8_t>& value, int32_t start, int32_t size) {
  // Both numbers are known to be non-negative before the casts. For an array of 5, start 3 with
  // size 2 passes and size 3 throws.
  if (start < 0 || size < 0 || size_t(start) + size_t(size) > value.size())
    throw Error("{} bytes from {} on of an array of {}", size, start, value.size());
  AddUserData(std::vector<uint8_t>(value.begin() + start, value.begin() + start + size));
}

void VarList::AddValue(const Var& value) {
  // Texts go through TextEntry to use a spare, which also gives them the code String whatever code
  // the value had.
  if (auto* text = std::get_if<std::string>(&value.payload)) {
    m_Values.push_back(TextEntry(*text));
  } else {
    m_Values.push_back(value);
  }
}

bool VarList::AddAny(const Value& value) {
  switch (value.GetKind()) {
    case Value::Kind::Bool:
      AddBool(value.AsBool());
      return true;
    case Value::Kind::Int:
      // A number that survives the cast fits 32 bits: 7 is added as an Int, but 3000000000 would
      // become -1294967296 and is added as an Int64.
      if (int64_t number = value.AsInt(); number == int32_t(number)) {
        AddInt(int32_t(number));
      } else {
        AddInt64(number);
      }
      return true;
    case Value::Kind::Float:
      AddFloat(float(value.AsDouble()));
      return true;
    case Value::Kind::Double:
      AddDouble(value.AsDouble());
      return true;
    case Value::Kind::Text:
      AddString(value.AsText());
      return true;
    case Value::Kind::List:
      AddUserData(value.As<std::vector<uint8_t>>());
      return true;
    case Value::Kind::Struct:
      AddObject(value.As<ObjID>());
      return true;
    case Value::Kind::Object:
      // The cast gives null for an object of any other class. Append returns true even when the
      // list is empty, where Copy would return false.
      if (auto* list = dynamic_cast<const VarList*>(value.AsObject().Get())) return Append(*list);
      return false;
    default:
      return false;
  }
}

void VarList::SetBool(int32_t index, bool value) {
  Existing(index).SetBool(value);
}

void VarList::SetByte(int32_t index, uint8_t value) {
  Existing(index).SetByte(value);
}

void VarList::SetWord(int32_t index, int16_t value) {
  Existing(index).SetWord(value);
}

void VarList::SetInt(int32_t index, int32_t value) {
  Existing(index).SetInt(value);
}

void VarList::SetInt64(int32_t index, int64_t value) {
  Existing(index).SetInt64(value);
}

void VarList::SetFloat(int32_t index, float value) {
  Existing(index).SetFloat(value);
}

void VarList::SetDouble(int32_t index, double value) {
  Existing(index).SetDouble(value);
}

void VarList::SetString(int32_t index, const std::string& value) {
  Existing(index).SetString(value);
}

void VarList::SetObject(int32_t index, const ObjID& value) {
  Existing(index).SetObject(value);
}

void VarList::SetUserData(int32_t index, const std::vector<uint8_t>& value) {
  Existing(index).SetUserData(value);
}

void VarList::AddStringByIndex(const std::string& value, int32_t index) {
  // An index equal to the count is allowed and appends.
  if (index < 0 || size_t(index) > m_Values.size())
    throw Error("insertion at {} into a list of {}", index, m_Values.size());
  m_Values.insert(m_Values.begin() + index, TextEntry(value));
}

void VarList::RemoveDataByIndex(int32_t index) {
  // Called only for its Error when there is no such entry.
  Existing(index);
  m_Values.erase(m_Values.begin() + index);
}

void VarList::Clear() {
  constexpr size_t kFewTexts = 4;  // for short lists that are filled in turn with and without texts
  // Taken while the entries still exist. Ten entries let the spares grow to 10, and two entries
  // still to 4; spares beyond the limit are kept, but none are added.
  const size_t mostSpares = std::max(kFewTexts, m_Values.size());
  for (Var& entry : m_Values)
    if (auto* text = std::get_if<std::string>(&entry.payload);
        text && text->capacity() > kShortText && mSpareTexts.size() < mostSpares)
      mSpareTexts.push_back(std::move(*text));
  m_Values.clear();
}

bool VarList::Copy(const VarList& source) {
  return Copy(source, 0, source.GetCount());
}

bool VarList::Copy(const VarList& source, int32_t start, int32_t Count) {
  // Holds for an empty source too, even with start 0.
  if (start >= source.GetCount()) return false;
  // Called only for its Error on a negative start.
  source.At(start);
  // Added in 64 bits, so a start of 1 with the largest int32 as Count doesn't overflow. The end is
  // fixed before the loop, so a list copied into itself ends up doubled and the loop still stops.
  // A negative Count copies nothing and gives true.
  int64_t end = std::min<int64_t>(int64_t(start) + Count, source.GetCount());
  // The temporary keeps the value apart from m_Values, which may move its entries as it grows when
  // the source is this same list.
  for (int64_t i = start; i < end; ++i) AddValue(Var(source.m_Values[i]));
  return true;
}

bool VarList::Append(const VarList& source) {
  Copy(source);
  return true;
}

Own<VarList> VarList::Clone() const {
  Own<VarList> copy = GetVarList();
  copy->Copy(*this);
  return copy;
}

}  // namespace game
