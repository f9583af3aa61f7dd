#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"

namespace game {

class NoShadowNpcInfo : public Object {
 public:
  int64_t ID = 0;
  bool COLUMN(NoCastShadow).Is(1);
};

// Which NPCs have no shadow. It has no file: the readers of all tables of NPCs fill it, and so it is also
// what notices an id that two of them use.
class NoShadowNpcData : public IConfigData {
 public:
  static inline RowMap<int64_t, NoShadowNpcInfo> mNpcShadowDic;

  void Init() override;
  void Clear() override;
  static NoShadowNpcInfo* GetInfoByCfgID(int64_t ID);

  HIDDEN static void Note(int64_t id);  // from the element that is being read
  // For ConfigFile::Each: stores a row by its ID, and notes it here.
  template <class Row>
  HIDDEN static auto AlsoInto(RowMap<int64_t, Row>& rows) {
    return [&rows](const Own<Row>& row) {
      rows.Store(row->ID, row);
      Note(row->ID);
    };
  }
};

}  // namespace game
