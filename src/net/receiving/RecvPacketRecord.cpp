/*
 * Receives the table of record definitions and the changes to records: rows added or removed,
 * grids and clearing. A RecordTarget says which kind of holder owns the record and gives the
 * record's index, which m_receiver turns into a name. FindHolder finds the holder, the handler
 * changes the record, and AnnounceRecord picks the event and operation for that kind of holder.
 * Handlers must reject a holder above kViewRecord first, because it indexes the four-element
 * tables here. Many failures are logged and still announced; a scene object's more often end the
 * message.
 */
#include "app/log/LogManager.h"
#include "net/receiving/RecvPacket.h"
#include "session/mirror/GameClient.h"
#include "session/mirror/GameRecord.h"

namespace game {

namespace {

// The order is scene object, view item, scene, view. Every table of events or words must keep it,
// as the holder's value is used directly as the index.
template <class T>
using ByHolder = std::array<T, 4>;  // by RecordHolder

// How a change of a record is announced: its event and its operation of the message handler, which depend on
// the holder. The numbers say what changed.
template <class... Numbers>
struct Announcement {
  // Indexed by holder, while the operations below are separate members because their leading
  // parameters differ. Numbers is the common tail of all four signatures: two ints for an added
  // row, none for clearing.
  ByHolder<SocketEvent> events;
  int (IGameMsgHander::*ofObject)(const ObjID& ident, const std::string& record, Numbers...);
  int (IGameMsgHander::*ofViewItem)(const std::string& view, const std::string& item,
                                    const std::string& record, Numbers...);
  int (IGameMsgHander::*ofScene)(const std::string& record, Numbers...);
  int (IGameMsgHander::*ofView)(const std::string& view, const std::string& record, Numbers...);
  bool identAsText = false;  // the event names a scene object by its identity's text
};

// The numbers are the first row and the count of rows. identAsText stays false, so the event gets
// the ObjID itself.
constexpr Announcement<int, int> kAddRow{
    {SocketEvent::E_ON_RECORD_ADD_ROW, SocketEvent::E_ON_VIEWOBJ_RECORD_ADD_ROW,
     SocketEvent::E_ON_SCENE_RECORD_ADD_ROW, SocketEvent::E_ON_VIEW_RECORD_ADD_ROW},
    &IGameMsgHander::OnRecordAddRow,
    &IGameMsgHander::OnViewObjRecordAddRow,
    &IGameMsgHander::OnSceneRecordAddRow,
    &IGameMsgHander::OnViewRecordAddRow};

// The number is the row that was removed.
constexpr Announcement<int> kRemoveRow{
    {SocketEvent::E_ON_RECORD_REMOVE_ROW, SocketEvent::E_ON_VIEWOBJ_RECORD_REMOVE_ROW,
     SocketEvent::E_ON_SCENE_RECORD_REMOVE_ROW, SocketEvent::E_ON_VIEW_RECORD_REMOVE_ROW},
    &IGameMsgHander::OnRecordRemoveRow,
    &IGameMsgHander::OnViewObjRecordRemoveRow,
    &IGameMsgHander::OnSceneRecordRemoveRow,
    &IGameMsgHander::OnViewRecordRemoveRow,
    true};

// The number is the count sent in the message, not how many cells were applied.
constexpr Announcement<int> kGrid{{SocketEvent::E_ON_RECORD_GRID, SocketEvent::E_ON_VIEWOBJ_RECORD_GRID,
                                   SocketEvent::E_ON_SCENE_RECORD_GRID, SocketEvent::E_ON_VIEW_RECORD_GRID},
                                  &IGameMsgHander::OnRecordGrid,
                                  &IGameMsgHander::OnViewObjRecordGrid,
                                  &IGameMsgHander::OnSceneRecordGrid,
                                  &IGameMsgHander::OnViewRecordGrid,
                                  true};

constexpr Announcement<> kClear{{SocketEvent::E_ON_RECORD_CLEAR, SocketEvent::E_ON_VIEWOBJ_RECORD_CLEAR,
                                 SocketEvent::E_ON_SCENE_RECORD_CLEAR, SocketEvent::E_ON_VIEW_RECORD_CLEAR},
                                &IGameMsgHander::OnRecordClear,
                                &IGameMsgHander::OnViewObjRecordClear,
                                &IGameMsgHander::OnSceneRecordClear,
                                &IGameMsgHander::OnViewRecordClear};

}  // namespace

// The numbers must match the Numbers of the announcement in count and order. For kAddRow on a view
// item, the operation gets view, item, record, row and count; for the scene just record, row and
// count.
void RecvPacket::AnnounceRecord(const auto& change, const RecordTarget& target, const std::string& record,
                                auto... numbers) {
  SocketEvent event = change.events[target.holder];
  switch (target.holder) {
    case kObjectRecord:
      // The text form is for the event alone. With a message handler set, Announce is used, since
      // ofObject takes an ObjID.
      if (change.identAsText && !m_gameMsgHandle) {
        Raise(event, target.ident.ToString(), record, numbers...);
      } else {
        Announce(event, change.ofObject, target.ident, record, numbers...);
      }
      break;
    case kViewItemRecord:
      Announce(event, change.ofViewItem, target.View(), target.Item(), record, numbers...);
      break;
    case kSceneRecord:
      Announce(event, change.ofScene, record, numbers...);
      break;
    case kViewRecord:
      Announce(event, change.ofView, target.View(), record, numbers...);
      break;
  }
}

// Returns an owning pointer, so the holder outlives callbacks that might remove it. It is empty
// when nothing matches, which callers must test. m_gameClient is used unchecked, so callers test
// for it first.
Own<GameObj> RecvPacket::FindHolder(const RecordTarget& target) {
  switch (target.holder) {
    case kObjectRecord:
      return Own<GameObj>(m_gameClient->GetSceneObj(target.ident));
    case kViewItemRecord:
      return Own<GameObj>(m_gameClient->GetViewObj(target.View(), target.Item()));
    case kSceneRecord:
      return Own<GameObj>(m_gameClient->GetCurrentScene());
    case kViewRecord:
      return Own<GameObj>(m_gameClient->GetViewByIdent(target.View()));
    default:
      return nullptr;
  }
}

// Says which record a message couldn't be applied to, in the words for its holder; some need none.
static void Warn(const ByHolder<const char*>& words, const RecordTarget& target, const std::string& record) {
  // A null entry means silence: recvRecordAddRow, for instance, logs nothing for a missing scene
  // object.
  if (const char* text = words[target.holder]) LogManager::LogWarning(text, record);
}

void RecvPacket::recvRecordTable(GlobalServerMsg, Bytes args, int32_t iLen) {
  // The old table is dropped before reading, so a message cut short leaves a partial table and no
  // announcement.
  m_receiver->ClearRecordTable();
  m_receiver->SetRecordTableMd5(FirstBytes(args, iLen));
  StreamByteReader ar(BodyOf(args, iLen));
  int16_t count;
  if (!ReadField(ar, count)) return;
  for (int16_t i = 0; i < count; ++i) {
    struct {
      Text0 name;
      int16_t columns;
    } entry;
    if (!ReadFields(ar, entry)) return;
    RecData record;
    record.strName = entry.name;
    record.nCols = entry.columns;
    // One type byte follows for each column: with 3 columns, three bytes are read for columns 0, 1
    // and 2.
    for (int16_t column = 0; column < entry.columns; ++column) {
      uint8_t type;
      if (!ReadField(ar, type)) return;
      record.AddRecColType(column, type);
    }
    // Added only once all its column types are read, so the table never holds a half-read record
    // from this message.
    m_receiver->AddRecData(i, record);
  }
  Announce(SocketEvent::E_ON_RECORD_TABLE, &IGameMsgHander::OnRecordTable, count);
}

void RecvPacket::recvRecordAddRow(GlobalServerMsg, Bytes args, int32_t iLen) try {
  struct {
    RecordTarget target;
    int16_t row;
    int16_t count;
  } message;
  static constexpr ByHolder<const char*> noHolder{nullptr, "obj 1 view obj is null ", "obj 2 scene is null",
                                                  "view obj is null"};
  static constexpr ByHolder<const char*> notAdded{
      "add failed record name:", "obj 1 AddRecord failed record :", "obj 2 AddRecord failed record:",
      "AddRecord failed recrod by cant get record by viewObj with recName:"};
  static constexpr ByHolder<const char*> notRead{
      "RecvRecordRow failed", "obj 1 RecvRecordRow failed record :", "obj 2 RecvRecordRow failed",
      "obj 3 RecvRecordRow record"};

  StreamByteReader ar(BodyOf(args, iLen));
  const RecordTarget& target = message.target;
  // The holder is checked before its first use as an index, and the fields must be read before
  // that check means anything.
  if (!ReadFields(ar, message) || target.holder > kViewRecord) return;
  if (!HasMirror(target.holder == kSceneRecord ? "obj 2 GameClient is null" : "GameClient is null")) return;
  std::string name = m_receiver->GetRecordName(target.index);
  Own<GameObj> holder = FindHolder(target);
  if (!holder) {
    Warn(noHolder, target, "");
    return;
  }
  // A row may arrive for a record the holder doesn't have yet, so the record is first added by its
  // index in the table. If that fails, the lookup below decides: without a record the row data is
  // skipped, and the change is still announced.
  if (!holder->FindRecord(name) && !m_receiver->AddRecord(holder.Get(), target.index))
    Warn(notAdded, target, name);
  Own<GameRecord> record(holder->GetGameRecordByName(name));
  if (record && !m_receiver->RecvRecordRow(record.Get(), target.index, &ar, message.row, message.count)) {
    // The words for a scene object and for the scene take no name after them.
    Warn(notRead, target, target.holder == kObjectRecord || target.holder == kSceneRecord ? "" : name);
    // Only a scene object's unread rows stop the announcement; the other holders go on to it.
    if (target.holder == kObjectRecord) return;
  }
  AnnounceRecord(kAddRow, target, name, message.row, message.count);
} catch (...) {
  LogFailure("Exception:");
}

void RecvPacket::recvRecordDelRow(GlobalServerMsg, Bytes args, int32_t iLen) try {
  struct {
    RecordTarget target;
    int16_t row;
  } message;
  static constexpr ByHolder<const char*> noHolder{nullptr, "no object record name ", "no object record name ",
                                                  nullptr};
  static constexpr ByHolder<const char*> noRecord{"no record record name =", "no record record name ",
                                                  "no record record name ", "no record record name ="};
  static constexpr ByHolder<const char*> notDeleted{
      "delete row failed record name", "delete row failed record name =", "delete row failed record name ",
      "delete row failed record name"};

  const RecordTarget& target = message.target;
  if (!Read(args, iLen, message) || target.holder > kViewRecord || !HasMirror()) return;
  std::string name = m_receiver->GetRecordName(target.index);
  // Without a name there is no record to look up and nothing to announce.
  if (name.empty()) {
    LogManager::LogWarning("recName is null");
    return;
  }
  Own<GameObj> holder = FindHolder(target);
  // A missing scene object ends the message silently. The other holders go on to be announced,
  // with a warning where noHolder has words.
  if (!holder && target.holder == kObjectRecord) return;
  Own<GameRecord> record(holder ? holder->GetGameRecordByName(name) : nullptr);
  // Raised while the row still exists, so a listener can read its values before they go. Only
  // records of scene objects have this event, and only if the record was found.
  if (record && target.holder == kObjectRecord)
    RaiseIn(m_argBeforeList, SocketEvent::E_ON_RECORD_REMOVE_BEFORE_ROW,
            [&](VarList& list) { list.Add(target.ident.ToString(), name, message.row); });
  if (!record) {
    // Tells the two causes apart: a holder without the record takes its words from noRecord, a
    // missing holder from noHolder. A missing view logs nothing, as its entry is null.
    Warn(holder ? noRecord : noHolder, target, name);
  } else if (!record->DeleteRow(message.row)) {
    Warn(notDeleted, target, name);
  }
  // Reached even if the row wasn't deleted, so listeners can't take this as proof that it was.
  AnnounceRecord(kRemoveRow, target, name, message.row);
} catch (...) {
  LogFailure();
}

void RecvPacket::recvRecordGrid(GlobalServerMsg, Bytes args, int32_t iLen) try {
  struct {
    RecordTarget target;
    int16_t count;
  } message;
  static constexpr ByHolder<const char*> noHolder{nullptr, "no object record name ", "no obejct record name ",
                                                  "no object record name "};
  static constexpr ByHolder<const char*> noRecord{"no record record name ", "no record record name ",
                                                  "no reocrd record name ", "no record record name "};

  StreamByteReader ar(BodyOf(args, iLen));
  const RecordTarget& target = message.target;
  if (!m_gameClient || !m_receiver) return;
  if (!ReadFields(ar, message) || target.holder > kViewRecord) return;
  std::string name = m_receiver->GetRecordName(target.index);
  Own<GameObj> holder = FindHolder(target);
  // A missing holder and a missing record both end up as an empty record; the holder is kept to
  // tell them apart in the warning.
  Own<GameRecord> record(holder ? holder->GetGameRecordByName(name) : nullptr);
  if (!record) {
    Warn(holder ? noRecord : noHolder, target, name);
    // A scene object without the record isn't announced. The other holders are, although no grid
    // was read.
    if (target.holder == kObjectRecord) return;
  } else if (!m_receiver->RecvRecordGrid(record.Get(), target, &ar, message.count)) {
    // The words for a scene object leave out the record's name.
    if (target.holder == kObjectRecord) {
      LogManager::LogWarning("recv failed");
    } else {
      LogManager::LogWarning("recv failed record name ", name);
    }
  }
  AnnounceRecord(kGrid, target, name, message.count);
} catch (...) {
  LogFailure();
}

void RecvPacket::recvRecordClear(GlobalServerMsg, Bytes args, int32_t iLen) {
  struct {
    RecordTarget target;
  } message;
  static constexpr ByHolder<const char*> noHolder{"scene obj is null", "no object record name ",
                                                  "no object record name = ", "no object record name "};
  static constexpr ByHolder<const char*> notAdded{"add failed record", "add failed record name ",
                                                  "add failed record name ", "add failed record name "};

  const RecordTarget& target = message.target;
  if (!Read(args, iLen, message) || !m_receiver || target.holder > kViewRecord) return;
  // Looked up before the mirror is tested, so an unknown record is logged even when there is no
  // client.
  std::string name = m_receiver->GetRecordName(target.index);
  if (name.empty()) {
    LogManager::LogWarning("recName is empty or is null");
    return;
  }
  if (!HasMirror()) return;
  Own<GameObj> holder = FindHolder(target);
  if (!holder) {
    Warn(noHolder, target, target.holder == kObjectRecord ? "" : name);
    if (target.holder == kObjectRecord) return;
  } else if (GameRecord* record = holder->GetGameRecordByName(name)) {
    // Clears the rows of a record that exists. If the holder has no such record, AddRecord is
    // tried instead, and only its failure is logged.
    record->ClearRow();
  } else if (!m_receiver->AddRecord(holder.Get(), target.index)) {
    Warn(notAdded, target, name);
  }
  // Also reached when a view item, scene or view wasn't found, or when adding failed.
  AnnounceRecord(kClear, target, name);
}

}  // namespace game
