/*
 * Does the part of column reading that needs no templates: names known only at run time, the
 * detour for patched reads, and the settings of a column's form. A Source asks once, when it
 * opens, whether a read is patched. If so, columns skip their direct lookup and As goes through
 * AskElement to the element's own typed reads, where the patch can act.
 */
#include "config/Column.h"

#include "engine/core/classes/ClassInfo.h"
#include "script/ScriptPatch.h"

namespace game {

static std::vector<const script::PatchSlot*> SlotsOfReads() {
  std::vector<const script::PatchSlot*> slots;
  for (const OperationInfo& operation : ClassOf<TbXmlNode>->operations)
    if (operation.name.starts_with("Get")) slots.push_back(script::FindSlot(*ClassOf<TbXmlNode>, operation));
  return slots;
}

// The slots are looked up once, but their patches are loaded at each call. A patch that arrives
// while a Source is open counts from the next Source on.
bool Column::IsAnyReadPatched() {
  static const std::vector<const script::PatchSlot*> slots = SlotsOfReads();
  return std::ranges::any_of(slots, [](const script::PatchSlot* slot) { return slot->patch.load(); });
}

Column Column::Named(std::string_view name) {
  Column column;
  column.mName = name;
  // Finds by name alone and leaves mColumnsRead as it is, so the positions of the literal columns
  // don't shift.
  if (mElement && !mIsPatched) column.mValue = mElement->ValueAt(mElement->Template().Find(name));
  return column;
}

std::string Column::AskElement(std::string defaultValue) const {
  using Read = std::optional<std::string> (TbXmlNode::*)(std::string_view, const std::string&) const;
  return (mElement->*Read(&TbXmlNode::GetStringValue))(mName, defaultValue).value_or("");
}
// The type of the default picks the typed read: Ask<uint8_t> passes a uint8_t 0 and so ends in
// GetByteValue.
bool Column::AskElement(bool defaultValue) const {
  return mElement->GetBooleanValue(mName, defaultValue);
}
uint8_t Column::AskElement(uint8_t defaultValue) const {
  return mElement->GetByteValue(mName, defaultValue);
}
int16_t Column::AskElement(int16_t defaultValue) const {
  return mElement->GetShortValue(mName, defaultValue);
}
uint16_t Column::AskElement(uint16_t defaultValue) const {
  return mElement->GetUShortValue(mName, defaultValue);
}
int32_t Column::AskElement(int32_t defaultValue) const {
  return mElement->GetIntValue(mName, defaultValue);
}
uint32_t Column::AskElement(uint32_t defaultValue) const {
  return mElement->GetUIntValue(mName, defaultValue);
}
int64_t Column::AskElement(int64_t defaultValue) const {
  return mElement->GetLongValue(mName, defaultValue);
}
float Column::AskElement(float defaultValue) const {
  return mElement->GetFloatValue(mName, defaultValue);
}
double Column::AskElement(double defaultValue) const {
  return mElement->GetDoubleValue(mName, defaultValue);
}

Column& Column::Split(std::string_view separators) {
  mForm.separators = separators;
  return *this;
}

Column& Column::EvenEmpty() {
  mForm.evenEmpty = mElement != nullptr;  // a row that is made outside a table begins without parts
  return *this;
}

Column& Column::Required() {
  // Strict sends numbers through ReadParts, whose Error carries the column's name.
  mForm.strict = mElement != nullptr;  // a row that is made outside a table lacks nothing
  return *this;
}

}  // namespace game
