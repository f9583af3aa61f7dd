/*
 * Turns the receiver's eight view events into calls on the followers registered for a view. Each
 * handler picks its values out of the event's list and passes them to Tell, which takes the view's
 * id from entry 0 and finds the followers in mViews. RegistCallback connects the handlers to a
 * receiver, and UnregistCallback disconnects them and forgets all followers as well.
 */
#include "session/hubs/ViewSystem.h"

#include "engine/core/Lookup.h"
#include "net/receiving/GameReceiver.h"
#include "session/hubs/IDataView.h"

namespace game {

namespace {

constexpr std::pair<SocketEvent, void (*)(VarList&)> kViewEvents[] = {
    {SocketEvent::E_ON_CREATE_VIEW, &ViewSystem::on_create_view},
    {SocketEvent::E_ON_DELETE_VIEW, &ViewSystem::on_delete_view},
    {SocketEvent::E_ON_VIEW_PROPERTY, &ViewSystem::on_view_property},
    {SocketEvent::E_ON_VIEW_ADD, &ViewSystem::on_view_add},
    {SocketEvent::E_ON_VIEW_REMOVE, &ViewSystem::on_view_remove},
    {SocketEvent::E_ON_VIEW_CHANGE, &ViewSystem::on_view_change},
    {SocketEvent::E_ON_VIEW_OBJECT_PROPERTY, &ViewSystem::on_view_object_property},
    {SocketEvent::E_ON_VIEW_OBJECT_PROPERTY_CHANGE, &ViewSystem::on_view_object_property_change},
};

}  // namespace

void ViewSystem::RegistCallback(GameReceiver& iGameRecv, bool bClear) {
  // Without bClear, followers that registered earlier stay and are served by the new receiver.
  if (bClear) Clear();
  for (auto [event, handler] : kViewEvents) iGameRecv.RegisterCallBack(event, handler);
}

void ViewSystem::UnregistCallback(GameReceiver& iGameRecv) {
  Clear();
  // Removal names the event alone, while registration also passes the handler.
  for (auto [event, handler] : kViewEvents) iGameRecv.RemoveCallBack(event);
}

void ViewSystem::Clear() {
  mViews.clear();
}

void ViewSystem::RegistViewCallback(const std::string& strViewID, IDataView* view) {
  mViews[strViewID].Add(view);
}

void ViewSystem::UnRegistViewCallback(const std::string& strViewID, IDataView* view) {
  // An id without an entry is left alone, so removing a follower twice or too late does nothing
  // here.
  if (auto* followers = Lookup(mViews, strViewID)) followers->Remove(view);
}

// std::invoke lets `operation` be either a member function of IDataView or a callable that takes
// the view first, as on_view_change needs. The lookup is passed as a function, so it can be
// repeated after a follower has changed mViews.
template <class Operation, class... Values>
void ViewSystem::Tell(const VarList& args, Operation operation, const Values... values) {
  const std::string id = args.GetString(0);
  Followers<IDataView>::Tell([&] { return Lookup(mViews, id); },
                             [&](IDataView& view) { std::invoke(operation, view, id, values...); });
}

void ViewSystem::on_create_view(VarList& args) {
  Tell(args, &IDataView::on_create_view, args.GetInt(1));
}

void ViewSystem::on_delete_view(VarList& args) {
  Tell(args, &IDataView::on_delete_view);
}

void ViewSystem::on_view_property(VarList& args) {
  Tell(args, &IDataView::on_view_property, args.GetInt(1));
}

void ViewSystem::on_view_add(VarList& args) {
  Tell(args, &IDataView::on_view_add, args.GetString(1));
}

void ViewSystem::on_view_remove(VarList& args) {
  Tell(args, &IDataView::on_view_remove, args.GetString(1));
}

// An exchange is told as two additions, with no removal before them. For view "2" and slots "3"
// and "7", a follower gets on_view_add("2", "3") and then on_view_add("2", "7"), so it must accept
// an addition to a slot that it already shows as filled.
void ViewSystem::on_view_change(VarList& args) {
  auto tellOfBoth = [](IDataView& view, const std::string& id, const std::string& slot,
                       const std::string& other) {
    view.on_view_add(id, slot);
    view.on_view_add(id, other);
  };
  Tell(args, tellOfBoth, args.GetString(1), args.GetString(2));
}

void ViewSystem::on_view_object_property(VarList& args) {
  Tell(args, &IDataView::on_view_object_property, args.GetString(1), args.GetInt(2));
}

void ViewSystem::on_view_object_property_change(VarList& args) {
  Tell(args, &IDataView::on_view_object_property_change, args.GetString(1), args.GetString(2));
}

}  // namespace game
