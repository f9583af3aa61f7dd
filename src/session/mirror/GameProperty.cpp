/*
 * Wraps one Var and reads it strictly by type. Apart from the object getter, a typed getter first
 * compares the stored type code with its own and falls back to false, 0 or the text of Var::zero,
 * so no number is converted: a property holding Int 5 gives 0 from getPropValueInt64. The fallback
 * can look the same as a stored zero, so check ValueType where the difference matters. Setters
 * pass the value to Var without comparing it to the type held before.
 */
#include "session/mirror/GameProperty.h"

#include "net/values/VarType.h"

namespace game {

GameProperty::GameProperty(const Var& prop) : propValue(prop) {}

int32_t GameProperty::ValueType() const {
  return propValue.nType;
}

int32_t GameProperty::getPropType() const {
  return propValue.nType;
}

const Var& GameProperty::PropValue() const {
  return propValue;
}

void GameProperty::SetPropValue(const Var& val) {
  propValue = val;
}

const Var& GameProperty::getPropValue() const {
  return propValue;
}

void GameProperty::setPropValue(const Var& val) {
  propValue = val;
}

bool GameProperty::getPropValueBool() const {
  return propValue.nType == VarType::Bool && propValue.GetBool();
}

int32_t GameProperty::getPropValueByte() const {
  return propValue.nType == VarType::Byte ? propValue.GetByte() : 0;
}

int32_t GameProperty::getPropValueInt() const {
  return propValue.nType == VarType::Int ? propValue.GetInt() : 0;
}

int64_t GameProperty::getPropValueInt64() const {
  return propValue.nType == VarType::Int64 ? propValue.GetInt64() : 0;
}

float GameProperty::getPropValueFloat() const {
  return propValue.nType == VarType::Float ? propValue.GetFloat() : 0;
}

double GameProperty::getPropValueDouble() const {
  return propValue.nType == VarType::Double ? propValue.GetDouble() : 0;
}

const std::string& GameProperty::getPropValueString() const {
  return propValue.nType == VarType::String ? propValue.GetString() : Var::zero.GetString();
}

// No type check here, so what a value of another type gives is decided by Var's GetObject.
ObjID GameProperty::getPropValueObject() const {
  return propValue.GetObject();
}

void GameProperty::setPropValueBool(bool val) {
  propValue.SetBool(val);
}

// A larger int argument wraps to 8 bits before it arrives: 300 is stored as 44.
void GameProperty::setPropValueByte(uint8_t val) {
  propValue.SetByte(val);
}

void GameProperty::setPropValueInt(int32_t val) {
  propValue.SetInt(val);
}

void GameProperty::setPropValueInt64(int64_t val) {
  propValue.SetInt64(val);
}

void GameProperty::setPropValueFloat(float val) {
  propValue.SetFloat(val);
}

void GameProperty::setPropValueDouble(double val) {
  propValue.SetDouble(val);
}

void GameProperty::setPropValueString(const std::string& val) {
  propValue.SetString(val);
}

void GameProperty::setPropValueObject(const ObjID& val) {
  propValue.SetObject(val);
}

}  // namespace game
