/*
 * Applies the server's property and record updates to the mirror's objects and tells listeners of
 * changed properties and cells. The messages carry no value types: these are looked up in the
 * property and record tables, which must be filled before an update arrives, or the reading stops.
 * AddRecord sets up a record's columns, which RecvRecordRow and RecvRecordGrid then fill. A failed
 * read ends the work, and what was applied by then stays. Callbacks run between reads and may
 * empty the tables or release the receiver, so entries are looked up anew and the receiver is kept
 * owned meanwhile.
 */
#include "app/log/LogManager.h"
#include "engine/core/Lookup.h"
#include "net/codec/StreamByteReader.h"
#include "net/receiving/GameReceiver.h"
#include "net/values/OuterDataType.h"
#include "net/values/VarType.h"
#include "net/values/WireValue.h"
#include "session/mirror/GameClient.h"
#include "session/mirror/GameRecord.h"

namespace game {

namespace {

// A column without an entry in ColTypes counts as type 0. The callers check what VarTypeOf makes
// of the result.
OuterDataType ColumnType(const RecData& entry, int32_t column) {
  const auto* type = Lookup(entry.ColTypes, column);
  return OuterDataType(type ? *type : 0);
}

// What an update can't do without. The messages always have it, scripts may not.
template <class T>
T& Given(T* needed) {
  if (!needed) ThrowAbsent(__PRETTY_FUNCTION__);
  return *needed;
}

// The next value of a property. Every integer of up to 32 bits is held as an Int.
const Var* ReadProperty(StreamByteReader& ar, int32_t type) {
  // Shared by all calls, so a widened value holds only until the next one is read. A Word of 300
  // comes back as an Int of 300; other types are returned as they were read.
  static Var widened;
  const Var* value = ReadWireValue(ar, type);
  if (!value || (type != VarType::Byte && type != VarType::Word)) return value;
  widened.SetInt(type == VarType::Byte ? value->GetByte() : value->GetWord());
  return &widened;
}

// How a changed cell is announced, by the record's holder.
struct CellEvent {
  SocketEvent event;
  // Logged when Excute_CallBack returns false for the event.
  const char* unheard;
};
// RaiseCellChange uses the holder's number as the index, so the order must match those numbers,
// and a new holder needs its entry at its own place.
constexpr CellEvent kCellEvents[] = {
    {SocketEvent::E_ON_RECORD_SINGLE_GRID, "does not RegistCallBack on_record_single_grid"},
    {SocketEvent::E_ON_VIEWOBJ_RECORD_SINGLE_GRID, "does not RegistCallBack on_viewobj_record_single_grid"},
    {SocketEvent::E_ON_SCENE_RECORD_SINGLE_GRID, "does not RegistCallBack on_scene_record_single_grid"},
    {SocketEvent::E_ON_VIEW_RECORD_SINGLE_GRID, "does not RegistCallBack on_view_record_single_grid"},
};

}  // namespace

// Reads `count` pairs of a 16-bit index and a value, and stops with false at the first that can't
// be read or applied. With `change`, `tell` fills the arguments and raises the event for each. The
// room reserved is bounded by the bytes left, at 3 for a property: a count of 1000 with 30 bytes
// left reserves 10, so a wrong count can't claim much memory.
bool GameReceiver::ReadProperties(GameObj* obj, StreamByteReader* ar, int32_t count, bool change, auto tell) {
  if (!obj) return false;
  const Own<GameReceiver> kept = KeepOwned(this);  // a callback may end the network
  // Room for all that a new object gets, as far as the message can hold them.
  if (ar && obj->mPropSet.empty())
    obj->mPropSet.reserve(std::clamp(count, 0, std::max(ar->GetRemain(), 0) / 3));
  for (; count > 0; --count) {
    int16_t index;
    if (!Given(ar).ReadWord(index) || index >= int32_t(mPropertyTable.size())) return false;
    const PropData& property = GetPropDataByIndex(index);
    const Var* value = ReadProperty(*ar, VarTypeOf(OuterDataType(property.nType)));
    // Applied before it is announced, so that a listener finds the new value in the object.
    if (!value || !obj->UpdateProperty(property.strName, *value)) return false;
    if (!change) continue;
    // A copy, as a script that patches new lists may empty the table. Its memory serves the next update too.
    static std::string spare;
    // Moved out of `spare` for the length of the callback: an update that starts within it finds
    // `spare` free and can't overwrite this name.
    std::string name = std::move(spare);
    name = property.strName;
    Own<VarList> args = VarList::GetVarList();
    tell(*args, name);
    args->Collect();
    spare = std::move(name);
  }
  return true;
}

// The event carries the object's id and the property's name but not the value, which a listener
// has to fetch.
bool GameReceiver::RecvProperty(GameObj* obj, StreamByteReader* ar, int32_t count, bool change) try {
  return ReadProperties(obj, ar, count, change, [&](VarList& args, const std::string& name) {
    args.Add(obj->objId, name);
    Excute_CallBack(SocketEvent::E_ON_OBJECT_PROPERTY_CHANGE, args);
  });
} catch (const std::exception& error) {
  LogManager::LogError(error.what());
  return true;  // the message goes on with what came before
}

// Tells the view's ident, the item's ident and the property's name. As in RecvProperty an
// exception is logged and gives true, whereas the record operations below give false.
bool GameReceiver::RecvViewProperty(const std::string& view_ident, GameViewObj* obj, StreamByteReader* ar,
                                    int32_t count, bool change) try {
  return ReadProperties(obj, ar, count, change, [&](VarList& args, const std::string& name) {
    args.Add(view_ident, obj->mIdent, name);
    Excute_CallBack(SocketEvent::E_ON_VIEW_OBJECT_PROPERTY_CHANGE, args);
  });
} catch (const std::exception& error) {
  LogManager::LogError("GameReceiver.InnerRecvViewProperty() Exception:", error.what());
  return true;
}

// Makes an empty record from the table entry at `index`, with the entry's name and column types,
// and adds it to the object's set.
bool GameReceiver::AddRecord(GameObj* obj, int32_t index) try {
  if (index < 0 || index > int32_t(mRecordTable.size())) {
    LogManager::LogWarning("index error");
    return false;
  }
  if (!obj) {
    LogManager::LogWarning("obj is null");
    return false;
  }
  const RecData* entry = GetRecDataByIndex(index);
  if (!entry) {
    LogManager::LogWarning("not include index:", index);
    return false;
  }
  Own<GameRecord> record = Make<GameRecord>(entry->nCols);
  record->SetName(entry->strName);
  for (int32_t column = 0; column < entry->nCols; ++column) {
    int32_t type = VarTypeOf(ColumnType(*entry, column));
    // Only logged: the column keeps its unknown type, and RecvRecordRow or RecvRecordGrid refuses
    // it once a value for it arrives.
    if (type == VarType::Unknown) LogManager::LogWarning("unkown type");
    record->SetColType(column, type);
  }
  return obj->AddRecord2Set(entry->strName, record);
} catch (const std::exception& error) {
  LogManager::LogError("Exception:", error.what());
  return false;
}

// Inserts `count` rows one after another from `row` on: row 5 with a count of 2 gives rows 5 and
// 6. Each row's values follow in column order without column numbers. On a failure the rows
// inserted before stay, as do the cells already set in the current one.
bool GameReceiver::RecvRecordRow(GameRecord* record, int32_t index, StreamByteReader* ar, int32_t row,
                                 int32_t count) try {
  if (!record || !ar) {
    LogManager::LogWarning("rec or ar is null");
    return false;
  }
  if (row < 0 || count < 0) {
    LogManager::LogWarning("row or count < 0");
    return false;
  }
  const RecData* entry = GetRecDataByIndex(index);
  if (!entry) {
    LogManager::LogWarning("record table doesn't contain index:", index);
    return false;
  }
  const Own<GameReceiver> kept = KeepOwned(this);
  for (; count > 0; --count, ++row) {
    if (entry->nCols < 1) return false;  // its rows take no bytes, so that the message wouldn't bound them
    if (!record->InsertRow(row)) {
      LogManager::LogWarning("InsertRow failed row =", row);
      return false;
    }
    entry = GetRecDataByIndex(index);  // anew, a script that patches new lists may have emptied the table
    if (!entry) return false;
    for (int32_t column = 0; column < entry->nCols; ++column) {
      OuterDataType type = ColumnType(*entry, column);
      // Without a known type the length of the value is unknown too, so nothing after it could be
      // read.
      if (VarTypeOf(type) == VarType::Unknown) {
        LogManager::LogWarning("type error=", record->recName, "_", type);
        return false;
      }
      const Var* value = ReadWireValue(*ar, VarTypeOf(type));
      if (!value) return false;
      if (!record->SetValue(row, column, *value)) {
        LogManager::LogWarning("set value failed record name :", record->recName);
        return false;
      }
    }
  }
  return true;
} catch (const std::exception& error) {
  LogManager::LogError(error.what());
  return false;
}

// Reads single cells, each as a 16-bit row, an 8-bit column and a value, and announces each as
// soon as it is set. When a later cell fails, the earlier ones have already been stored and
// announced.
bool GameReceiver::RecvRecordGrid(GameRecord* record, const RecordTarget& target, StreamByteReader* ar,
                                  int32_t count) try {
  const Own<GameReceiver> kept = KeepOwned(this);
  for (; count > 0; --count) {
    // Anew, a callback may have emptied the table.
    const RecData& entry = Given(GetRecDataByIndex(target.index));
    int16_t row;
    uint8_t column;
    if (!Given(ar).ReadWord(row) || !ar->ReadUInt8(column)) return false;
    // Checked before the value is read, as the column decides the value's type.
    if (column >= entry.nCols) {
      LogManager::LogWarning("col error");
      return false;
    }
    int32_t type = VarTypeOf(ColumnType(entry, column));
    const std::string& name = Given(record).recName;
    if (type == VarType::Unknown) {
      LogManager::LogWarning("unknown type record name ", name);
      return false;
    }
    const Var* value = ReadWireValue(*ar, type);
    if (!value) return false;
    if (!record->SetValue(row, column, *value)) {
      LogManager::LogWarning("set value error recname ", name);
      return false;
    }
    RaiseCellChange(target, name, row, column);
  }
  return true;
} catch (const std::exception& error) {
  LogManager::LogError(error.what());
  return false;
}

// Packs the holder's fields into a RecordTarget for the overload above.
bool GameReceiver::RecvRecordGrid(GameRecord* record, uint8_t holder, uint32_t ident, uint32_t serial,
                                  int16_t index, StreamByteReader* ar, int32_t count) {
  return RecvRecordGrid(record, {holder, {ident, serial}, index}, ar, count);
}

// The arguments begin with what identifies the holder: an object's id, a view, or a view and its
// item; a scene's record has nothing there. Record name, row and column follow. For an item's
// record a listener thus gets five values, for a scene's three.
void GameReceiver::RaiseCellChange(const RecordTarget& target, const std::string& record, int32_t row,
                                   int32_t column) {
  // A holder beyond the table is passed over without an event or a log.
  if (target.holder >= std::size(kCellEvents)) return;
  Own<VarList> args = VarList::GetVarList();
  if (target.holder == kObjectRecord) args->AddString(target.ident.ToString());
  if (target.holder == kViewItemRecord || target.holder == kViewRecord) args->AddString(target.View());
  if (target.holder == kViewItemRecord) args->AddString(target.Item());
  args->Add(record, row, column);
  const CellEvent& announced = kCellEvents[target.holder];
  if (!Excute_CallBack(announced.event, *args)) LogManager::LogWarning(announced.unheard);
  args->Collect();
}

// Logs why it can't search, unlike GetViewObj and GetSceneObj, which return null silently without
// a client.
GameView* GameReceiver::GetView(const std::string& ident) const {
  if (ident.empty()) {
    LogManager::LogWarning("ident is null");
  } else if (!m_client) {
    LogManager::LogWarning("GameClient is null");
  } else {
    return m_client->GetViewByIdent(ident);
  }
  return nullptr;
}

GameViewObj* GameReceiver::GetViewObj(const std::string& view_ident, const std::string& item_ident) const {
  return m_client ? m_client->GetViewObj(view_ident, item_ident) : nullptr;
}

GameSceneObj* GameReceiver::GetSceneObj(const ObjID& ident) const {
  return m_client ? m_client->GetSceneObj(ident) : nullptr;
}

}  // namespace game
