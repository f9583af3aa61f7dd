/*
 * Compares, hashes and prints identities made of two numbers, and reads them back from their text.
 */
#include "net/values/ObjID.h"

#include "engine/core/ValueConversion.h"
#include "engine/core/text/TextForm.h"

namespace game {

ObjID ObjID::Clone() const {
  return *this;
}

bool ObjID::IsNull() const {
  return *this == zero;
}

bool ObjID::EqualTo(const ObjID& other) const {
  return *this == other;
}

bool ObjID::Equals(const ObjID& other) const {
  return *this == other;
}

bool ObjID::Equals(const Value& other) const {
  // The order matters: the kind is checked before AsStruct, and the type before As.
  return other.GetKind() == Value::Kind::Struct && *other.AsStruct().type == typeid(ObjID) &&
         *this == other.As<ObjID>();
}

int32_t ObjID::GetHashCode() const {
  // The sum wraps as unsigned, and 1-2 and 2-1 share the hash 3, so equal hashes don't mean equal
  // identities.
  return int32_t(m_nIdent + m_nSerial);
}

std::string ObjID::ToString() const {
  return fmt::format("{}-{}", m_nIdent, m_nSerial);
}

ObjID ObjID::FromString(const std::string& text) {
  size_t hyphen = text.find('-');
  if (hyphen == text.npos) return zero;
  // The first hyphen parts the text: "12-34" gives 12 and 34.
  std::string_view ident = std::string_view(text).substr(0, hyphen);
  std::string_view serial = std::string_view(text).substr(hyphen + 1);
  return ObjID(ParseText<uint32_t>(ident), ParseText<uint32_t>(serial));
}

}  // namespace game
