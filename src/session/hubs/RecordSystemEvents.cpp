/*
 * Turns the server's record events into calls on followers and typed wrappers. kEvents pairs each
 * socket event with a handler; apart from on_record_table, which does nothing, the handlers name a
 * Holder and a Change and leave the rest to Tell. Tell reads the message, calls the followers
 * found in RecordSystem's static maps and then the wrapper of the record's name.
 */
#include "app/log/LogManager.h"
#include "engine/core/Lookup.h"
#include "net/receiving/GameReceiver.h"
#include "net/values/VarType.h"
#include "session/hubs/IRecord.h"
#include "session/hubs/RecordSystem.h"
#include "session/role/ARecord.h"

namespace game {

namespace {

// Tells a follower, or a wrapper, which hears nothing of batches: it has heard of each cell.
template <class Record, class Change>
void Notify(Record& record, Change change, const std::string& name, int first, int second) {
  // The enum is private to RecordSystem and can't be named here, so its type is deduced from
  // Tell's argument. What `first` and `second` mean depends on the change: for Cell they are row
  // and column, for Cells `first` is the count, and AllRows uses neither.
  switch (change) {
    case Change::AddRow:
      return record.on_record_add_row(name, first, second);
    case Change::RemoveRow:
      return record.on_record_remove_row(name, first);
    case Change::RemoveRowBefore:
      return record.on_record_remove_row_before(name, first);
    case Change::Cell:
      return record.on_record_single_grid(name, first, second);
    case Change::AllRows:
      return record.on_record_clear(name);
    case Change::Cells:
      // For an ARecord the call isn't even compiled, so that class needs no such method.
      if constexpr (std::is_same_v<Record, IRecord>) record.on_record_grid(name, first);
  }
}

// An object's identity comes as an Object value or as text; both end up as the text that is the
// key in mRecords.
Nullable<std::string> IdentOf(const VarList& args) {
  if (args.GetType(0) == VarType::Object) return args.GetObject(0).ToString();
  return args.GetString(0);
}

// RegistCallback and UnregistCallback both walk this table, so a new event needs just one row to
// be hooked and unhooked.
constexpr std::pair<SocketEvent, void (*)(VarList&)> kEvents[] = {
    {SocketEvent::E_ON_RECORD_TABLE, &RecordSystem::on_record_table},
    {SocketEvent::E_ON_RECORD_ADD_ROW, &RecordSystem::on_record_add_row},
    {SocketEvent::E_ON_RECORD_REMOVE_ROW, &RecordSystem::on_record_remove_row},
    {SocketEvent::E_ON_RECORD_REMOVE_BEFORE_ROW, &RecordSystem::on_record_remove_before_row},
    {SocketEvent::E_ON_RECORD_GRID, &RecordSystem::on_record_grid},
    {SocketEvent::E_ON_RECORD_SINGLE_GRID, &RecordSystem::on_record_single_grid},
    {SocketEvent::E_ON_RECORD_CLEAR, &RecordSystem::on_record_clear},
    {SocketEvent::E_ON_VIEW_RECORD_ADD_ROW, &RecordSystem::on_view_record_add_row},
    {SocketEvent::E_ON_VIEW_RECORD_REMOVE_ROW, &RecordSystem::on_view_record_remove_row},
    {SocketEvent::E_ON_VIEW_RECORD_GRID, &RecordSystem::on_view_record_grid},
    {SocketEvent::E_ON_VIEW_RECORD_SINGLE_GRID, &RecordSystem::on_view_record_single_grid},
    {SocketEvent::E_ON_VIEW_RECORD_CLEAR, &RecordSystem::on_view_record_clear},
    {SocketEvent::E_ON_VIEWOBJ_RECORD_ADD_ROW, &RecordSystem::on_viewobj_record_add_row},
    {SocketEvent::E_ON_VIEWOBJ_RECORD_REMOVE_ROW, &RecordSystem::on_viewobj_record_remove_row},
    {SocketEvent::E_ON_VIEWOBJ_RECORD_GRID, &RecordSystem::on_viewobj_record_grid},
    {SocketEvent::E_ON_VIEWOBJ_RECORD_SINGLE_GRID, &RecordSystem::on_viewobj_record_single_grid},
    {SocketEvent::E_ON_VIEWOBJ_RECORD_CLEAR, &RecordSystem::on_viewobj_record_clear},
    {SocketEvent::E_ON_SCENE_RECORD_ADD_ROW, &RecordSystem::on_scene_record_add_row},
    {SocketEvent::E_ON_SCENE_RECORD_REMOVE_ROW, &RecordSystem::on_scene_record_remove_row},
    {SocketEvent::E_ON_SCENE_RECORD_GRID, &RecordSystem::on_scene_record_grid},
    {SocketEvent::E_ON_SCENE_RECORD_SINGLE_GRID, &RecordSystem::on_scene_record_single_grid},
    {SocketEvent::E_ON_SCENE_RECORD_CLEAR, &RecordSystem::on_scene_record_clear},
};

}  // namespace

void RecordSystem::RegistCallback(GameReceiver& iGameRecv, bool bClear) {
  if (bClear) Clear();
  for (auto [event, handler] : kEvents) iGameRecv.RegisterCallBack(event, handler);
}

void RecordSystem::UnregistCallback(GameReceiver& iGameRecv) {
  // Only the followers go; the wrappers stay in mDataRecords until UnInit or their own
  // unregistration.
  Clear();
  for (auto [event, handler] : kEvents) iGameRecv.RemoveCallBack(event);
}

// The values of an event are what names the holder, the record's name, and the numbers of the change.
void RecordSystem::Tell(Holder holder, Change change, const VarList& args) {
  // This holds back the wrappers too, but only for records of objects: views, view items and the
  // scene go on.
  if (holder == Holder::Object && !mRecord) return;
  // The record's name comes after the values that name the holder, and the numbers come after it.
  // A scene has no such value: name at 0, numbers at 1 and 2. An object or a view has one: name at
  // 1, numbers at 2 and 3. A view item has two, view and item: name at 2, numbers at 3 and 4.
  int at = holder == Holder::Scene ? 0 : holder == Holder::ViewItem ? 2 : 1;
  std::string name = args.GetString(at);
  int first = args.GetInt(at + 1), second = args.GetInt(at + 2);
  // For the scene, value 0 is the record's name again, so the check for an empty `ident` asks
  // nothing more of it.
  std::string ident = holder == Holder::Object ? IdentOf(args) : args.GetString(0);
  std::string item = holder == Holder::ViewItem ? args.GetString(1) : "";
  if (name.empty() || ident.empty()) return;
  if (holder == Holder::ViewItem && item.empty()) return;

  // What happens to a view that nobody follows isn't told to the wrappers either.
  if (holder == Holder::View && !mViewRecords.contains(ident)) return;
  // Only the view is looked up, not the item. If somebody follows item 3 of view 5, a change in
  // item 4 of view 5 still reaches the wrapper.
  if (holder == Holder::ViewItem && !mViewObjRecords.contains(ident)) return;

  // Runs anew before each follower, because a follower may unregister and so erase the list, or
  // the object's whole entry; a pointer kept from before would then dangle. Null ends the round.
  auto followers = [&]() -> const Followers<IRecord>* {
    switch (holder) {
      case Holder::Object:
        return Lookup(mRecords, ident, name);
      case Holder::View:
        return Lookup(mViewRecords, ident, name);
      case Holder::ViewItem:
        return Lookup(mViewObjRecords, ident, item, name);
      case Holder::Scene:
        return Lookup(mSceneRecords, name);
    }
    // Not reached with the four holders above, but the function must return something after the
    // switch.
    return nullptr;
  };
  Followers<IRecord>::Tell(followers, [&](IRecord& record) { Notify(record, change, name, first, second); });

  // Looked up only now, as a follower may have registered or removed a wrapper in the meantime.
  auto wrapper = mDataRecords.find(name);
  if (wrapper == mDataRecords.end() || !wrapper->second) return;
  ARecord& record = *wrapper->second;
  Guarded([&] { Notify(record, change, name, first, second); });
}

// Hooked through kEvents like the others, but no follower's on_record_table is called from here.
void RecordSystem::on_record_table(VarList&) {}

// The arguments are bare enumerator names: RECORD_EVENT(on_record_grid, Object, Cells) defines a
// handler that calls Tell(Holder::Object, Change::Cells, args).
#define RECORD_EVENT(handler, holder, change)   \
  void RecordSystem::handler(VarList& args) {   \
    Tell(Holder::holder, Change::change, args); \
  }

RECORD_EVENT(on_record_add_row, Object, AddRow)
RECORD_EVENT(on_record_remove_row, Object, RemoveRow)
RECORD_EVENT(on_record_remove_before_row, Object, RemoveRowBefore)
RECORD_EVENT(on_record_grid, Object, Cells)
RECORD_EVENT(on_record_single_grid, Object, Cell)
RECORD_EVENT(on_record_clear, Object, AllRows)
RECORD_EVENT(on_view_record_add_row, View, AddRow)
RECORD_EVENT(on_view_record_remove_row, View, RemoveRow)
RECORD_EVENT(on_view_record_clear, View, AllRows)
RECORD_EVENT(on_viewobj_record_add_row, ViewItem, AddRow)
RECORD_EVENT(on_viewobj_record_remove_row, ViewItem, RemoveRow)
RECORD_EVENT(on_viewobj_record_grid, ViewItem, Cells)
RECORD_EVENT(on_viewobj_record_single_grid, ViewItem, Cell)
RECORD_EVENT(on_viewobj_record_clear, ViewItem, AllRows)
RECORD_EVENT(on_scene_record_add_row, Scene, AddRow)
RECORD_EVENT(on_scene_record_remove_row, Scene, RemoveRow)
RECORD_EVENT(on_scene_record_grid, Scene, Cells)
RECORD_EVENT(on_scene_record_single_grid, Scene, Cell)
RECORD_EVENT(on_scene_record_clear, Scene, AllRows)

#undef RECORD_EVENT

void RecordSystem::on_view_record_grid(VarList& args) {
  // The view and the record's name are logged before Tell checks anything, so views that nobody
  // follows show up in the log too.
  LogManager::Log(args.GetString(0), args.GetString(1));
  Tell(Holder::View, Change::Cells, args);
}

void RecordSystem::on_view_record_single_grid(VarList& args) {
  LogManager::Log(args.GetString(0), args.GetString(1));
  Tell(Holder::View, Change::Cell, args);
}

}  // namespace game
