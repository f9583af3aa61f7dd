#pragma once

#include "net/values/ObjID.h"

namespace game {

// The holders that a record can have, as messages number them.
enum RecordHolder : int32_t {
  kObjectRecord = 0,
  kViewItemRecord = 1,  // the identity is the view's number and the item's slot
  kSceneRecord = 2,
  kViewRecord = 3,  // the identity's first half is the view's number
};

// The record that a message is about.
struct RecordTarget {
  uint8_t holder;
  ObjID ident;
  int16_t index;  // in the record table

  std::string View() const { return std::to_string(ident.m_nIdent); }
  std::string Item() const { return std::to_string(ident.m_nSerial); }
};

}  // namespace game
