/*
 * Lets scripts work on the client's lists and maps in place. A view doesn't keep its container's
 * address but the way to it, an owner and field or a parent view and key, and follows that at each
 * access. Views are kept per field or entry in weak tables, which hang on the userdata they came
 * from. Before assignment through a field or entry replaces a container, its view is detached with
 * a copy of the old contents. WayToResult traces a list or map that a call returned back to such a
 * field, so that it becomes a view as well.
 */
#include "script/ContainerView.h"

#include <cstring>

#include "engine/core/classes/CallFrame.h"
#include "script/Box.h"
#include "script/Environment.h"
#include "script/Guarded.h"
#include "script/Stack.h"

namespace script {

using engine::CallFrame;
using engine::ClassInfo;
using engine::Container;
using engine::Error;
using engine::FieldInfo;
using engine::Object;
using engine::Value;
using engine::ValueType;

namespace {

// A value of any described type on the heap.
class HeldValue {
 public:
  HeldValue() = default;
  HeldValue(const HeldValue&) = delete;
  ~HeldValue() {
    if (mStorage && mType->destroy) mType->destroy(mStorage.get());
  }

  // For an empty HeldValue: storage from an earlier call would be freed without its value being
  // destroyed. The members are set after the copy, so a copy that throws leaves nothing for the
  // destructor.
  void CopyOnce(const ValueType& type, const void* from) {
    auto storage = std::make_unique<std::byte[]>(type.size);
    type.copy ? type.copy(storage.get(), from) : type.construct(storage.get(), type.toValue(from));
    mType = &type;
    mStorage = std::move(storage);
  }
  void* Get() const { return mStorage.get(); }

 private:
  const ValueType* mType = nullptr;
  std::unique_ptr<std::byte[]> mStorage;
};

// The contents of a view's userdata, whose user value keeps the owner or parent.
struct View {
  static inline const char kMark = 0;

  const void* mark = &kMark;  // null once it has ended
  const ValueType* stored;    // the container's type, or an optional one of it
  bool readOnly;
  const FieldInfo* field = nullptr;
  Box* owner = nullptr;
  View* parent = nullptr;
  HeldValue key;
  HeldValue detached;  // the contents, once something else has taken their place

  // For an optional container, stored describes the optional and present the list or map inside
  // it.
  const ValueType& Type() const { return stored->present ? *stored->present : *stored; }
  const Container& Handling() const { return *Type().container; }

  void* Place() const {
    void* place = mark ? StoredPlace() : nullptr;
    // An optional without a value unwraps to null and so counts as gone.
    if (place && stored->unwrap) place = stored->unwrap(place);
    if (!place) throw Error("the list or map is gone");
    return place;
  }
  void* PlaceToChange() const {
    if (readOnly) throw Error("the list or map can't be changed");
    return Place();
  }

 private:
  void* StoredPlace() const {
    // A detached copy comes before any other way. An entry is found by key again, so a view of
    // list[2] shows whatever is second by now, and is gone when there is no second. Views inside a
    // detached one follow it, as they ask their parent for its place.
    if (detached.Get()) return detached.Get();
    if (parent) return parent->mark ? parent->Handling().find(parent->Place(), key.Get()) : nullptr;
    if (!owner) return field->address;
    void* self = owner->mark ? ContentsOf(*owner) : nullptr;
    return self ? field->Place(self) : nullptr;
  }
};

const ValueType& KeyType(const ValueType& container) {
  // A list is indexed by a size_t that counts from 0; ReadKey and KeysOf convert from and to the
  // scripts' count from 1.
  return container.container->IsNumbered() ? engine::kValueType<size_t> : *container.key;
}

View* ViewAt(lua_State* state, int index) {
  // View and Box both begin with a mark, and the marks' addresses differ, so neither is taken for
  // the other.
  auto* view = static_cast<View*>(lua_touserdata(state, index));
  return view && view->mark == &View::kMark ? view : nullptr;
}

View& CheckedView(lua_State* state, int index) {
  if (View* view = ViewAt(state, index)) return *view;
  throw Error("a list or map of the client's wanted, got {}", Describe(state, index));
}

// The key at `index`, made in `room`; null for what can be no key of this container.
const void* ReadKey(lua_State* state, int index, const View& view, CallFrame& room) {
  if (lua_isnoneornil(state, index)) return nullptr;
  const ValueType& type = KeyType(view.Type());
  void* key = room.Reserve(type.size);
  if (view.Handling().IsNumbered()) {
    int isInteger = 0;
    // The type is checked because lua_tointegerx would also accept the text "2". A number like 2.0
    // passes as 2, while 2.5 is no key.
    lua_Integer number = lua_type(state, index) == LUA_TNUMBER ? lua_tointegerx(state, index, &isInteger) : 0;
    // The script's 1 becomes 0. A script's 0 wraps round to the largest size_t, which SetInList
    // treats as past the end; its message adds the 1 again and says 0.
    return isInteger ? new (key) size_t(size_t(number) - 1) : nullptr;
  }
  try {
    Read(state, index, type, key);
  } catch (const Error&) {
    // Reading a key of the wrong type gives nil and no error; SetEntry raises its own. The frame
    // isn't told of the key yet, as there is none to end.
    return nullptr;
  }
  room.EndWithFrame(type, key);
  return key;
}

// Pushes the table of the views that were made of the userdata at `holder`, or with 0 of class-wide fields,
// so that there is one view of a container. It holds them weakly, and as a key what the user value was
// before.
void PushViewsOf(lua_State* state, int holder) {
  static const char kOfClasses = 0, kWeakValues = 0;
  int kind = holder ? lua_getuservalue(state, holder) : lua_rawgetp(state, LUA_REGISTRYINDEX, &kOfClasses);
  if (kind == LUA_TTABLE) return;
  lua_newtable(state);
  if (lua_rawgetp(state, LUA_REGISTRYINDEX, &kWeakValues) == LUA_TNIL) {
    lua_pop(state, 1);
    lua_createtable(state, 0, 1);
    lua_pushliteral(state, "v");
    lua_setfield(state, -2, "__mode");
    lua_pushvalue(state, -1);
    lua_rawsetp(state, LUA_REGISTRYINDEX, &kWeakValues);
  }
  lua_setmetatable(state, -2);
  // When the holder is itself a view, its user value kept its own owner or parent alive, and the
  // table now takes that slot. With weak values the keys are still held strongly, and true is
  // never collected, so the entry lasts. Without it the parent could be collected while the view
  // still points to it.
  if (kind != LUA_TNIL) {
    lua_pushvalue(state, -2);
    lua_pushboolean(state, true);
    lua_rawset(state, -3);
  }
  lua_remove(state, -2);
  lua_pushvalue(state, -1);
  holder ? lua_setuservalue(state, holder) : lua_rawsetp(state, LUA_REGISTRYINDEX, &kOfClasses);
}

void PushViewMetatable(lua_State* state);

// Replaces the name on top, a field or key of the holder, by its view. Returns one that is new, and null
// otherwise.
View* PushNamedView(lua_State* state, int holder, const ValueType& stored, bool readOnly) {
  // The table of views lands just above the name, at name + 1, which the lines below count on.
  int name = lua_gettop(state);
  View* made = nullptr;
  PushViewsOf(state, holder);
  lua_pushvalue(state, name);
  lua_rawget(state, -2);
  if (!ViewAt(state, -1)) {
    // The View is constructed before the metatable is set, so EndView can't meet raw memory. It
    // has no way to a container yet: the caller must fill in field and owner, or parent and key.
    made = new (lua_newuserdata(state, sizeof(View)))
        View{.stored = &stored, .readOnly = readOnly || stored.borrows};
    PushViewMetatable(state);
    lua_setmetatable(state, -2);
    // The owner and parent in a View are bare pointers, and the user value is what keeps their
    // userdata from being collected. Class-wide fields have no holder and need none.
    holder ? lua_pushvalue(state, holder) : lua_pushnil(state);
    lua_setuservalue(state, -2);
    lua_pushvalue(state, name);
    lua_pushvalue(state, -2);
    lua_rawset(state, name + 1);
  }
  lua_replace(state, name);
  lua_settop(state, name);
  return made;
}

// Gives the view of the name on top, if there is one, a copy of its contents, which are about to be replaced.
void DetachNamedView(lua_State* state, int holder, const void* place) {
  int name = lua_gettop(state);
  PushViewsOf(state, holder);
  lua_pushvalue(state, name);
  lua_rawget(state, -2);
  if (View* view = ViewAt(state, -1)) {
    // Must run while the old contents are still at the place. Taking the view out of the table
    // then means that it is detached just once and that the next access makes a new one.
    view->detached.CopyOnce(*view->stored, place);
    lua_pushvalue(state, name);
    lua_pushnil(state);
    lua_rawset(state, name + 1);
  }
  lua_settop(state, name - 1);
}

bool IsViewOf(lua_State* state, int index, const ValueType& stored, void* place) {
  View* view = ViewAt(state, index);
  // True for x.list = x.list, which callers treat as nothing to do; otherwise the container would
  // be replaced by itself and its view cut off.
  return view && view->stored == &stored && view->Place() == (stored.unwrap ? stored.unwrap(place) : place);
}

// An owner or a pointer is the object's address itself, which is read in fewer steps than a Value takes.
Object* ObjectAt(const ValueType& type, void* place) {
  const ClassInfo* info = *type.info;
  // The short way needs storage of a pointer's size and a class that can turn its address into an
  // Object; anything else goes through a Value.
  if (type.size != sizeof(void*) || !info || !info->toObject) return type.toValue(place).AsObject().Get();
  void* address;
  std::memcpy(&address, place, sizeof(address));
  return address ? info->toObject(address) : nullptr;
}

// Pushes the entry of the view at `viewIndex` whose key is at `keyIndex`.
void PushEntry(lua_State* state, int viewIndex, int keyIndex) {
  View& view = CheckedView(state, viewIndex);
  CallFrame room;
  const void* key = ReadKey(state, keyIndex, view, room);
  void* container = view.Place();
  void* element = key ? view.Handling().find(container, key) : nullptr;
  if (!element) return lua_pushnil(state);
  // A set has keys and no elements, so a key that is in it reads as true.
  if (view.Handling().form == Container::Form::Set) return lua_pushboolean(state, true);
  const ValueType& type = *view.Type().element;
  if (type.refersTo) return Push(state, ObjectAt(type, element));
  if (!IsViewed(type)) return Push(state, type, element);
  // An optional list without a value is nil to scripts, not a view that would fail at its first
  // use.
  if (type.unwrap && !type.unwrap(element)) return lua_pushnil(state);
  lua_pushvalue(state, keyIndex);
  // What lies in a read-only container is read-only too, at any depth.
  if (View* inner = PushNamedView(state, viewIndex, type, view.readOnly)) {
    inner->parent = &view;
    // The key is copied because the one read above lies in room, which ends with this function.
    inner->key.CopyOnce(KeyType(view.Type()), key);
  }
}

int GetEntry(lua_State* state) {
  lua_settop(state, 2);
  return Guarded(state, [state] {
    PushEntry(state, 1, 2);
    return 1;
  });
}

void SetInList(const View& view, size_t index, bool removes, void* element) {
  const Container& handling = view.Handling();
  void* list = view.Place();
  size_t size = handling.size(list);
  if (removes && index >= size) return;  // table.remove of an empty list
  // In a list of three, list[3] = nil erases the last element and list[4] = x appends. Setting
  // list[2] = nil keeps the slot and assigns an empty Value, so the third stays third, and list[5]
  // = x is an error. A container without erase or put assigns to its last slot too and can't grow.
  if (removes && index + 1 == size && handling.erase) return handling.erase(list, nullptr);
  if (index == size && handling.put) return handling.put(list, nullptr, element);
  if (index >= size) throw Error("the list has {} elements, so {} can't be set", size, int64_t(index + 1));
  const ValueType& type = *view.Type().element;
  if (!type.assign) throw Error("the list's elements can't be set");
  type.assign(handling.find(list, &index), removes ? Value() : type.toValue(element));
}

// view[key] = value
int SetEntry(lua_State* state) {
  lua_settop(state, 3);
  return Guarded(state, [state] {
    View& view = CheckedView(state, 1);
    const Container& handling = view.Handling();
    CallFrame room;
    const void* key = ReadKey(state, 2, view, room);
    if (!key) throw Error("{} is no key of this list or map", Describe(state, 2));
    bool removes = lua_isnil(state, 3);
    if (handling.form == Container::Form::Set) {
      if (!removes && !lua_isboolean(state, 3)) throw Error("a set takes true or nil for a key");
      void* set = view.PlaceToChange();
      // False removes the key just as nil does.
      lua_toboolean(state, 3) ? handling.put(set, key, nullptr) : handling.erase(set, key);
      return 0;
    }

    const ValueType& type = *view.Type().element;
    void* element = nullptr;
    if (!removes) {
      // The new value is read before the container is touched, so one of the wrong type leaves the
      // old entry in place.
      Read(state, 3, type, element = room.Reserve(type.size));
      room.EndWithFrame(type, element);
    }
    void* old = handling.find(view.PlaceToChange(), key);
    // Replacing or erasing the entry would otherwise end the objects it owned at once, so they go
    // to the environment first.
    if (old) KeepForNow(state, type, old);
    if (old && IsViewed(type)) {
      // list[1] = list[1] changes nothing. Any other value replaces the inner container, whose
      // view first gets a copy of it.
      if (IsViewOf(state, 3, type, old)) return 0;
      lua_pushvalue(state, 2);
      DetachNamedView(state, 1, old);
    }
    if (handling.IsNumbered()) {
      SetInList(view, *static_cast<const size_t*>(key), removes, element);
    } else {
      removes ? handling.erase(view.Place(), key) : handling.put(view.Place(), key, element);
    }
    return 0;
  });
}

int CountEntries(lua_State* state) {
  return Guarded(state, [state] {
    View& view = CheckedView(state, 1);
    lua_pushinteger(state, lua_Integer(view.Handling().size(view.Place())));
    return 1;
  });
}

// A step of pairs(view). Its upvalues are the view, the keys that it had at the start, and how many are done.
int NextEntry(lua_State* state) {
  // The keys were gathered at the start, so the loop's body may change the container: entries that
  // have been erased since read as nil and are skipped, and added ones aren't visited.
  return Guarded(state, [state] {
    lua_Integer done = lua_tointeger(state, lua_upvalueindex(3));
    do {
      lua_settop(state, 0);
      lua_pushvalue(state, lua_upvalueindex(1));
      if (done >= lua_Integer(lua_rawlen(state, lua_upvalueindex(2)))) return 0;
      // The key lands at index 2 and PushEntry adds its value at 3, and these two are the results.
      lua_rawgeti(state, lua_upvalueindex(2), ++done);
      PushEntry(state, 1, 2);
    } while (lua_isnil(state, -1));
    lua_pushinteger(state, done);
    lua_replace(state, lua_upvalueindex(3));
    return 2;
  });
}

engine::ValueList KeysOf(const View& view) {
  struct Gathered {
    const ValueType& type;
    engine::ValueList keys;
  } gathered{KeyType(view.Type())};
  auto gather = [](void* visitor, const void* key, const void*) {
    auto& [type, keys] = *static_cast<Gathered*>(visitor);
    // A key that gives no Value is left out, as a script could not ask for it.
    if (Value value = type.toValue(key)) keys.push_back(std::move(value));
  };
  if (view.Handling().IsNumbered()) {
    // A list has no keys to visit, so its positions are made up here as scripts count them: 1, 2
    // and 3 for a size of 3.
    for (size_t key = 1, size = view.Handling().size(view.Place()); key <= size; ++key)
      gather(&gathered, &key, nullptr);
  } else {
    view.Handling().each(view.Place(), gather, &gathered);
  }
  return std::move(gathered.keys);
}

int WalkEntries(lua_State* state) {
  lua_settop(state, 1);
  return Guarded(state, [state] {
    // The view is still at index 1, so with the keys and the 0 the three upvalues are in the order
    // NextEntry expects.
    Push(state, Value(KeysOf(CheckedView(state, 1))));
    lua_pushinteger(state, 0);
    lua_pushcclosure(state, NextEntry, 3);
    return 1;
  });
}

int ViewToText(lua_State* state) {
  return Guarded(state, [state] {
    View& view = CheckedView(state, 1);
    const char* kind = view.Handling().IsNumbered() ? "list" : "map";
    PushAs(state, fmt::format("{} of {}", kind, view.Handling().size(view.Place())));
    return 1;
  });
}

int EndView(lua_State* state) {
  if (View* view = ViewAt(state, 1)) {
    std::destroy_at(view);
    // Destroying frees the key and any detached copy. Inner views that are collected along with it
    // may still point here, and they look at this mark before they go on.
    new (view) View{.mark = nullptr};  // another finaliser may still reach it
  }
  return 0;
}

void PushViewMetatable(lua_State* state) {
  if (lua_rawgetp(state, LUA_REGISTRYINDEX, &View::kMark) != LUA_TNIL) return;
  const luaL_Reg functions[] = {{"__index", GetEntry},    {"__newindex", SetEntry},   {"__len", CountEntries},
                                {"__pairs", WalkEntries}, {"__tostring", ViewToText}, {"__gc", EndView},
                                {nullptr, nullptr}};
  lua_pop(state, 1);
  luaL_newlib(state, functions);
  lua_pushvalue(state, -1);
  lua_rawsetp(state, LUA_REGISTRYINDEX, &View::kMark);
}

// Whether `take` says so of a list or map that lies in a field of the class or its bases.
template <class Take>
bool AnyViewedField(const ClassInfo& info, void* self, const Take& take) {
  for (std::span<const FieldInfo> fields : {info.fields, info.innerFields})
    for (const FieldInfo& field : fields)
      if (!field.getter && (field.address || self) && IsViewed(*field.type) && take(field, field.Place(self)))
        return true;
  return std::ranges::any_of(
      info.bases, [&](const ClassInfo* const* base) { return *base && AnyViewedField(**base, self, take); });
}

// The way from a class or object, by the arguments of a call as keys, to the list or map that it has
// returned.
class WayToResult {
 public:
  // Searches with backtracking: LeadsFrom tries the fields of a class, and LeadsOn follows one by
  // taking the next argument as a key. If Get(7) returns the list under 7 in a map field, the way
  // is that field and then the key 7, and the script gets the same view as by indexing the field.
  WayToResult(const engine::OperationInfo& operation, const engine::Call& call)
      : mOperation(operation), mCall(call) {}

  bool LeadsFrom(const ClassInfo& info, void* self, int argument) {
    if (mLength == kLongest) return false;
    // The slot is claimed before the search goes deeper, and candidate fields overwrite it in
    // turn. It is given back when none leads to the result, so failure leaves mLength as it was.
    Step& step = mSteps[mLength++];
    if (AnyViewedField(info, self, [&](const FieldInfo& field, void* place) {
          step = {.field = &field, .place = place};
          return LeadsOn(*field.type, place, argument);
        }))
      return true;
    --mLength;
    return false;
  }

  // The object of the call is at index 1.
  void Push(lua_State* state) const {
    // Walks the steps on the Lua stack, each pushed value being the holder for the next: an object
    // or view for a field, a view for an entry.
    int holder = 1, base = lua_gettop(state);
    for (const Step& step : std::span(mSteps).first(mLength)) {
      if (step.field) {
        PushViewOfField(state, holder, *step.field, step.place);
      } else {
        script::Push(state, step.key);
        PushEntry(state, holder, lua_gettop(state));
      }
      holder = lua_gettop(state);
    }
    // Intermediate holders are dropped, so the stack grows by the one result.
    lua_copy(state, -1, base + 1);
    lua_settop(state, base + 1);
  }

 private:
  struct Step {  // to a field or, without one, to an entry
    const FieldInfo* field = nullptr;
    void* place = nullptr;
    Value key;
  };
  static constexpr size_t kLongest = 6;

  bool IsResult(const ValueType& stored, void* place) const {
    // The address alone wouldn't do, since an optional and its contents may share one, so the type
    // has to match as well.
    if (&stored == mOperation.result) return place == mCall.result;
    return stored.present == mOperation.result &&
           (stored.unwrap ? stored.unwrap(place) : place) == mCall.result;
  }

  bool LeadsOn(const ValueType& stored, void* place, int argument) {
    if (IsResult(stored, place)) return true;
    if (stored.unwrap) place = stored.unwrap(place);
    const ValueType& type = stored.present ? *stored.present : stored;
    // Ends the branch when there is nothing inside, no argument is left to serve as a key, or the
    // way has reached its six steps.
    if (!place || !type.element || argument == mCall.count || mLength == kLongest) return false;

    const ValueType& given = *mOperation.parameters[argument];
    const ValueType& keyType = KeyType(type);
    // A 32-bit argument may serve as a 64-bit key but not the reverse, where the key might not
    // hold the number.
    if (&given != &keyType && !(IsWholeNumber(given) && IsWholeNumber(keyType) && given.size <= keyType.size))
      return false;
    Value key = given.toValue(mCall.arguments[argument]);
    if (key.IsNothing()) return false;  // scripts could not name the entry
    void* entry = EntryAt(type, place, keyType, key);
    if (!entry) return false;
    // The call's index counts from 0 and the script's from 1, so an argument of 2 is recorded as
    // 3.
    mSteps[mLength++] = {.key = type.container->IsNumbered() ? Value(key.AsInt() + 1) : key};
    engine::Object* row = type.element->refersTo ? type.element->toValue(entry).AsObject().Get() : nullptr;
    // An entry that is an object is searched through its own fields, and an inner list or map
    // directly, in both cases from the next argument on.
    if (row ? LeadsFrom(ClassInfo::Of(*row), row, argument + 1)
            : IsViewed(*type.element) && LeadsOn(*type.element, entry, argument + 1))
      return true;
    --mLength;
    return false;
  }

  static bool IsWholeNumber(const ValueType& type) {
    // Relies on the whole-number kinds standing together in Kind, from Int8 to UInt64.
    return type.kind >= ValueType::Kind::Int8 && type.kind <= ValueType::Kind::UInt64;
  }
  static void* EntryAt(const ValueType& type, void* place, const ValueType& keyType, const Value& key) {
    CallFrame room;
    try {
      room.Take(0, keyType, key);
    } catch (const Error&) {
      // A number that the key's type can't take just means that this container has no such entry.
      return nullptr;
    }
    return type.container->find(place, room.arguments[0]);
  }

  const engine::OperationInfo& mOperation;
  const engine::Call& mCall;
  std::array<Step, kLongest> mSteps;
  size_t mLength = 0;
};

}  // namespace

bool IsView(lua_State* state, int index) {
  return ViewAt(state, index);
}

Value ContentsOfView(lua_State* state, int index) {
  View& view = CheckedView(state, index);
  return view.Type().toValue(view.Place());
}

void ReplaceContentsOfView(lua_State* state, int index, const Value& contents) {
  View& view = CheckedView(state, index);
  KeepForNow(state, view.Type(), view.PlaceToChange());
  // The contents change in place and the view stays attached, unlike in AssignViewedField, where
  // the old view is cut off with a copy.
  view.Type().assign(view.PlaceToChange(), contents);
}

void PushViewOfField(lua_State* state, int owner, const FieldInfo& field, void* place) {
  int holder = field.address ? 0 : owner;
  if (field.type->unwrap && !field.type->unwrap(place)) return lua_pushnil(state);
  PushViewsOf(state, holder);
  // The key is the field's address, the same light userdata that is pushed as the name below when
  // a new view is needed.
  if (lua_rawgetp(state, -1, &field) == LUA_TUSERDATA && ViewAt(state, -1)) {  // nearly always
    lua_copy(state, -1, -2);
    return lua_pop(state, 1);
  }
  lua_pop(state, 2);
  lua_pushlightuserdata(state, const_cast<FieldInfo*>(&field));
  if (View* view = PushNamedView(state, holder, *field.type, field.readOnly)) {
    view->field = &field;
    // A bare pointer, which is good for as long as the view because PushNamedView has put the
    // holder in its user value.
    view->owner = field.address ? nullptr : BoxAt(state, owner);
  }
}

void AssignViewedField(lua_State* state, int owner, const FieldInfo& field, void* place, int value) {
  if (field.readOnly) throw Error("{} can't be set", field.name);
  if (IsViewOf(state, value, *field.type, place)) return;
  Value contents = Read(state, value);
  CallFrame trial;  // the view stays attached when the contents don't fit
  trial.Take(0, *field.type, contents);
  lua_pushlightuserdata(state, const_cast<FieldInfo*>(&field));
  // The old contents are handed over and copied into their view while they are still in place, so
  // the assignment has to come last.
  KeepForNow(state, *field.type, place);
  DetachNamedView(state, field.address ? 0 : owner, place);
  field.type->assign(place, contents);
}

static bool HasOwners(const ValueType& type) {
  // Looks through optionals and nested containers, so an optional list of lists of owners counts.
  // Keys are not looked at.
  const ValueType* part = type.present ? type.present : type.container ? type.element : nullptr;
  return (type.refersTo && type.listOwned) || (part && HasOwners(*part));
}

void KeepForNow(lua_State* state, const ValueType& type, const void* place) {
  if (!HasOwners(type)) return;
  struct Kept : Object {
    Value value;
  };
  // The wrapper is an Object because that is what EndLater takes.
  engine::Own<Kept> kept = engine::Make<Kept>();
  kept->value = type.toValue(place);
  Environment::Of(state).EndLater(std::move(kept));
}

bool PushViewOfResult(lua_State* state, const ClassInfo& owner, const engine::OperationInfo& operation,
                      const engine::Call& call) {
  // On false nothing has been pushed, and the caller still has the result to deal with. The search
  // compares addresses and reads the arguments, so it must run while the call's result and
  // arguments still exist.
  if (!IsViewed(*operation.result)) return false;
  WayToResult way(operation, call);
  if (!way.LeadsFrom(owner, call.self, 0)) return false;
  way.Push(state);
  return true;
}

}  // namespace script
