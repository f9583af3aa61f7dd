/*
 * Turns the engine's described classes into nested global tables for Lua and makes the metatables
 * for the userdata of objects and plain values. The class table and the metatables of a class
 * share one table of members, which AddMember fills name by name as scripts ask. Get, Set and
 * GetOfClass look a name up there and get a function, a field's description or false. Fields then
 * go through PushField or SetField, which find the object in the userdata at index 1. Construct
 * makes new instances, and End hands owned objects to the environment when Lua collects their
 * userdata.
 */
#include "script/ClassTables.h"

#include <map>

#include "engine/core/Error.h"
#include "engine/core/classes/CallFrame.h"
#include "script/Box.h"
#include "script/ContainerView.h"
#include "script/Environment.h"
#include "script/Guarded.h"
#include "script/OperationSet.h"
#include "script/Stack.h"
#include "script/TableImplementation.h"

namespace script {

using engine::ClassInfo;
using engine::Error;
using engine::FieldInfo;
using engine::Object;
using engine::OperationInfo;
using engine::Value;
using engine::ValueType;

namespace {

const ClassInfo kPlainObject{.name = "Object",
                             .fromObject = [](Object* object) -> void* { return object; },
                             .toObject = [](void* object) { return static_cast<Object*>(object); }};
const char kClassOfTable = 0;  // its address is a class table's key for the description

// The operations that scripts have asked for so far. Descriptions never change, so every environment shares
// them.
const OperationSet* FindOperations(const ClassInfo& info, const std::string& name) {
  // The pointers that this returns stay valid: a std::map doesn't move its entries when others are
  // added, and the map itself is never destroyed.
  static auto& known = *new std::map<std::pair<const ClassInfo*, std::string>, OperationSet>;
  auto [place, added] = known.try_emplace({&info, name});
  OperationSet& set = place->second;
  if (added) {
    // Constructors go by the class's full name, so for Outer::Inner the name must be that whole
    // text, as Construct passes it.
    set = name == info.name ? OperationSet::ConstructorsOf(info) : OperationSet::Of(info, name);
    set.AddExtensions(info, name);
  }
  // An empty set stays in the map too, so a name without operations is searched for once per
  // class.
  return set.overloads.empty() ? nullptr : &set;
}

// A field or property of the class or its bases, also one that isn't public.
const FieldInfo* FindAnyField(const ClassInfo& info, std::string_view name) {
  // The class's own fields come before those of its bases, so a field that hides another of the
  // same name is the one found.
  for (std::span<const FieldInfo> fields : {info.fields, info.innerFields})
    if (auto found = std::ranges::find(fields, name, &FieldInfo::name); found != fields.end()) return &*found;
  for (const ClassInfo* const* base : info.bases)
    if (const FieldInfo* field = *base ? FindAnyField(**base, name) : nullptr) return field;
  return nullptr;
}

// What the private field behind a property is called where there is none: mName and _name are Name or name,
// and m_instance is Instance.
const FieldInfo* FindFieldBehind(const ClassInfo& info, std::string_view name) {
  const bool afterM = name.size() > 1 && name[0] == 'm' && std::isupper(uint8_t(name[1]));
  const size_t prefix =
      name.starts_with("m_") || name.starts_with("s_") ? 2 : afterM || name.starts_with('_');
  std::string bare(name.substr(prefix));
  // mName has a prefix of 1 and m_name one of 2. A name like max has none and stops here, while
  // instance goes on without a prefix and is tried as Instance.
  if (bare.empty() || (prefix == 0 && name != "instance")) return nullptr;
  // The capitalised spelling goes first: m_count finds Count before count.
  for (int first : {std::toupper(uint8_t(bare[0])), std::tolower(uint8_t(bare[0]))}) {
    bare[0] = char(first);
    if (const FieldInfo* field = FindAnyField(info, bare)) return field;
  }
  return nullptr;
}

// The field's object, for a field that isn't class-wide.
void* ReadSelf(lua_State* state, const FieldInfo& field) {
  if (field.IsClassWide()) return nullptr;
  Box* box = BoxAt(state, 1);
  // Class.Name for a field that isn't class-wide has the class's table at index 1, hence no box,
  // and ends in this error too.
  if (!box || !box->info->Is(**field.owner)) throw Error("each {} has its own", (*field.owner)->name);
  void* self = ContentsOf(*box);
  if (!self) throw Error("the {} is gone", box->info->name);
  return self;
}

// Runs what deals with the field, whose name its errors then have.
template <class F>
void Naming(const FieldInfo& field, F function) {
  try {
    function();
  } catch (const std::exception& error) {
    throw Error("{}.{}: {}", (*field.owner)->name, field.name, error.what());
  }
}

void PushContents(lua_State* state, const FieldInfo& field) {
  void* self = ReadSelf(state, field);
  // Getters go first, because a property is never asked for its place. A reference is pushed as
  // its object and a list or map as a view of the field itself; the rest is pushed by its type.
  if (field.getter) return PushProperty(state, field, self);
  if (field.type->refersTo) return Push(state, field.Get(self).AsObject().Get());  // no owner of a component
  if (IsViewed(*field.type)) return PushViewOfField(state, 1, field, field.Place(self));
  Push(state, *field.type, field.Place(self));
}

void PushField(lua_State* state, const FieldInfo& field) {
  Naming(field, [&] { PushContents(state, field); });
}

void SetField(lua_State* state, const FieldInfo& field, void* self, int value) {
  if (!field.getter && field.type->borrows) throw Error("{} can't be set", field.name);
  // The old value goes to the environment, so that overwriting the field isn't what ends the
  // objects it owned.
  if (!field.getter && !field.readOnly) KeepForNow(state, *field.type, field.Place(self));
  // As an argument, a number will do for a text, and a text for a number.
  const ValueType& type = field.setter ? *field.setter->parameters[0] : *field.type;
  // An optional type is judged by the type inside it, so an optional number is read the way a
  // number is.
  ValueType::Kind kind = type.present ? type.present->kind : type.kind;
  if (field.setter && lua_isnil(state, value) && engine::AbsentOf(type)) {
    field.Set(self, Value());
  } else if (ValueType::Kind::Bool < kind && kind < ValueType::Kind::Object) {
    // The value is read straight into raw storage of the wanted type. EndWithFrame comes after
    // Read, because until then nothing has been made there that the frame could end.
    engine::CallFrame room;
    void* given = room.Reserve(type.size);
    Read(state, value, type, given);
    room.EndWithFrame(type, given);
    field.Set(self, type.toValue(given));
  } else {
    field.Set(self, ReadFor(state, value, type));
  }
}

// Finds out, once, what a name means for the class: a function, the field's description, or false for
// nothing. Called for what its table of members lacks, which is the first argument.
int AddMember(lua_State* state) {
  return Guarded(state, [state] {
    auto& info = *static_cast<const ClassInfo*>(lua_touserdata(state, lua_upvalueindex(1)));
    // The type is checked first because lua_tostring would turn a number on the stack into a
    // string. Other keys go on as an empty name.
    std::string name = lua_type(state, 2) == LUA_TSTRING ? lua_tostring(state, 2) : "";
    // A real field wins over an operation of the same name, and the guess from a private name
    // comes last, so it can't hide either.
    if (const FieldInfo* field = FindAnyField(info, name)) {
      lua_pushlightuserdata(state, const_cast<FieldInfo*>(field));
    } else if (const OperationSet* set = FindOperations(info, name)) {
      PushOperation(state, *set);
    } else if (const FieldInfo* behind = FindFieldBehind(info, name)) {
      lua_pushlightuserdata(state, const_cast<FieldInfo*>(behind));
    } else {
      lua_pushboolean(state, false);
    }
    if (name.empty()) return 1;
    lua_pushvalue(state, 2);
    lua_pushvalue(state, -2);
    // From now on the lookup finds the entry without coming here. A miss is stored as false
    // because a table can't hold nil, and the search would run again at each access.
    lua_rawset(state, 1);
    return 1;
  });
}

// Whether the first argument is more than the base class whose constructor has shown it.
bool HasBecomeMore(lua_State* state) {
  Box* box = BoxAt(state, 1);
  if (!box || !box->HoldsObject() || !static_cast<ObjectBox*>(box)->madeEarly) return false;
  const ClassInfo* before = box->info;
  // A box made during a base's constructor has that base's description, since typeid gives no more
  // at that point. This relies on Push bringing the existing box up to date; if its description
  // has changed, the caller must look the name up again.
  Push(state, ObjectIn(box));
  lua_pop(state, 1);
  return box->info != before;
}

// object.Name. The members are in the first upvalue.
int Get(lua_State* state) {
  lua_settop(state, 2);
  lua_pushvalue(state, 2);
  // This must not be a raw get, since a name that is asked for the first time reaches AddMember
  // through __index.
  int kind = lua_gettable(state, lua_upvalueindex(1));
  if (kind == LUA_TFUNCTION) return 1;
  if (kind != LUA_TLIGHTUSERDATA) {
    // An unknown member reads as nil, whereas Set raises an error for it.
    if (!HasBecomeMore(state)) return 0;
    lua_pushvalue(state, 2);
    // Repeats the whole access through the userdata's metatable. It can't go round endlessly, as
    // another repeat needs another change of description.
    lua_gettable(state, 1);
    return 1;
  }
  return Guarded(state, [state] {
    PushField(state, *static_cast<const FieldInfo*>(lua_touserdata(state, -1)));
    return 1;
  });
}

int Set(lua_State* state) {
  lua_settop(state, 3);
  lua_pushvalue(state, 2);
  int kind = lua_gettable(state, lua_upvalueindex(1));
  if (kind != LUA_TLIGHTUSERDATA && HasBecomeMore(state)) {
    // Drops the result of the lookup, so that key and value are on top for lua_settable.
    lua_settop(state, 3);
    lua_settable(state, 1);
    return 0;
  }
  return Guarded(state, [state, kind] {
    // A name that stands for a function ends here as well, so a script can't replace a method on
    // an object.
    if (kind != LUA_TLIGHTUSERDATA) {
      auto& info = *static_cast<const ClassInfo*>(lua_touserdata(state, lua_upvalueindex(2)));
      bool named = lua_type(state, 2) == LUA_TSTRING;
      throw Error("{} has no field {}", info.name, named ? lua_tostring(state, 2) : "of this kind");
    }
    auto& field = *static_cast<const FieldInfo*>(lua_touserdata(state, -1));
    Naming(field, [&] {
      void* self = ReadSelf(state, field);
      bool viewed = !field.getter && IsViewed(*field.type) && !field.type->borrows;
      // AssignViewedField looks after the views that scripts may hold of the old contents. A field
      // whose type borrows goes to SetField instead, which refuses it.
      viewed ? AssignViewedField(state, 1, field, field.Place(self), 3) : SetField(state, field, self, 3);
    });
    return 0;
  });
}

void PushClassTable(lua_State* state, std::string_view name);

// The enumeration of that name which a public field of the class has.
const ClassInfo* FindEnumerationOfField(const ClassInfo& info, std::string_view name) {
  for (const FieldInfo& field : info.fields)
    if (const ClassInfo* type = field.type->info ? *field.type->info : nullptr)
      if (type->name == name && !type->constants.empty()) return type;
  return nullptr;
}

// What scripts also find in a class: what is declared within its bases, and the enumerations of its fields
// and theirs, as in SmartGridEx.ArrangeType.
const ClassInfo* FindRelatedType(const ClassInfo& info, std::string_view name) {
  // Starts at the base, because a type declared in the class itself is already an entry of its
  // table and doesn't get here. With Base::Mode, Derived.Mode is found in this loop.
  for (const ClassInfo* base = info.Base(); base; base = base->Base())
    if (const ClassInfo* inner = ClassInfo::Find(fmt::format("{}::{}", base->name, name))) return inner;
  for (const ClassInfo* owner = &info; owner; owner = owner->Base())
    if (const ClassInfo* enumeration = FindEnumerationOfField(*owner, name)) return enumeration;
  return nullptr;
}

// Class.Name. The class's own table keeps the operations that are found.
int GetOfClass(lua_State* state) {
  luaL_checktype(state, 1, LUA_TTABLE);
  lua_settop(state, 2);
  lua_pushvalue(state, 2);
  int kind = lua_gettable(state, lua_upvalueindex(1));
  if (kind == LUA_TFUNCTION) {
    lua_pushvalue(state, 2);
    lua_pushvalue(state, -2);
    // Lua calls __index just for keys that the table lacks, so the next Class.Name for this
    // function skips this call. Fields aren't copied, since their values have to be read anew.
    lua_rawset(state, 1);
    return 1;
  }
  return Guarded(state, [state, kind] {
    if (kind == LUA_TLIGHTUSERDATA) {
      PushField(state, *static_cast<const FieldInfo*>(lua_touserdata(state, -1)));
      return 1;
    }
    auto& info = *static_cast<const ClassInfo*>(lua_touserdata(state, lua_upvalueindex(2)));
    const ClassInfo* inner =
        lua_type(state, 2) == LUA_TSTRING ? FindRelatedType(info, lua_tostring(state, 2)) : nullptr;
    if (inner) PushClassTable(state, inner->name);
    return inner ? 1 : 0;
  });
}

// A struct without constructors of its own takes its fields in their order.
void FillFields(lua_State* state, const ClassInfo& info, int given) {
  // This is a stack index: the class is at 1, so the first value is at 2 and the last at given +
  // 1. Two values for three fields set the first two and leave the third as constructed. Three
  // values for two fields leave next at 4, which is not past given + 1, and raise the error with 4
  // - 2 = 2 fields.
  int next = 2;
  for (const FieldInfo& field : info.fields) {
    if (next > given + 1) return;
    // Construct has left the new value on top of the stack, and it has to stay there while the
    // fields are set.
    if (!field.IsClassWide() && !field.getter) SetField(state, field, ContentsOf(*BoxAt(state, -1)), next++);
  }
  if (next <= given + 1) throw Error("{} has only {} fields", info.name, next - 2);
}

int Construct(lua_State* state) {
  auto& info = *static_cast<const ClassInfo*>(lua_touserdata(state, lua_upvalueindex(2)));
  const OperationSet* constructors = FindOperations(info, std::string(info.name));
  if (!constructors) return luaL_error(state, "%s can't be made", std::string(info.name).c_str());
  int given = lua_gettop(state) - 1;
  // Holds for a struct whose one constructor takes nothing, when values are given all the same: it
  // is made empty first and FillFields sets its fields.
  bool takesFields = constructors->overloads.size() == 1 &&
                     constructors->overloads[0].operation->count == 0 && info.value && given > 0 &&
                     info.value->kind == ValueType::Kind::Struct;
  // Lua promises a C function just 20 free slots beyond its arguments, and the copies below may
  // need more.
  luaL_checkstack(state, given + 1, "too many arguments");
  PushOperation(state, *constructors);
  if (!takesFields)
    for (int i = 0; i < given; ++i) lua_pushvalue(state, i + 2);
  // This is outside Guarded, so a Lua error may jump out from here; no local of this function
  // needs a destructor.
  lua_call(state, takesFields ? 0 : given, 1);
  return Guarded(state, [&] {
    if (takesFields) FillFields(state, info, given);
    return 1;
  });
}

int End(lua_State* state) {
  Box* box = BoxAt(state, 1);
  if (!box) return 0;
  if (box->HoldsObject()) {
    // Moving the owner out means that a second run of the finaliser finds it empty and hands
    // nothing over twice.
    if (auto& owner = static_cast<ObjectBox*>(box)->owner)
      Environment::Of(state).EndLater(std::exchange(owner, nullptr));
  } else if (box->info->value->destroy) {
    // Without its mark BoxAt takes it for foreign userdata, so a script that still reaches it
    // can't touch the destroyed contents.
    box->mark = nullptr;  // another finaliser may still reach it
    box->info->value->destroy(static_cast<ValueBox*>(box)->Data());
  }
  return 0;
}

int Equal(lua_State* state) {
  Box *a = BoxAt(state, 1), *b = BoxAt(state, 2);
  // PushMetatable gives __eq just to classes without fromObject, so once the descriptions match
  // both boxes hold plain values and the casts are right.
  bool equal = a && b && a->info == b->info && a->info->value && a->info->value->equal &&
               a->info->value->equal(static_cast<ValueBox*>(a)->Data(), static_cast<ValueBox*>(b)->Data());
  lua_pushboolean(state, equal);
  return 1;
}

int ToText(lua_State* state) {
  return Guarded(state, [state] {
    Box* box = BoxAt(state, 1);
    void* self = box ? ContentsOf(*box) : nullptr;
    PushAs(state, self ? box->info->TextOf(self) : Describe(state, 1));
    return 1;
  });
}

// a .. b
int Join(lua_State* state) {
  lua_settop(state, 2);
  // luaL_tolstring honours __tostring and also takes nil, so joining a box with nil gives text
  // where Lua's own operator would raise an error.
  luaL_tolstring(state, 1, nullptr);
  luaL_tolstring(state, 2, nullptr);
  lua_concat(state, 2);
  return 1;
}

// Expects the target table on top and leaves it there. The function gets the members as its first
// upvalue and the class's description as its second.
void SetFunction(lua_State* state, const char* name, lua_CFunction function, const ClassInfo& info) {
  // The members are shared by all who look them up.
  if (lua_rawgetp(state, LUA_REGISTRYINDEX, &info.fields) == LUA_TNIL) {
    // The first function for a class makes its members table. The key is the address of
    // info.fields; PushMetatable uses those of info and info.operations, so the three have to
    // differ.
    lua_pop(state, 1);
    lua_newtable(state);
    lua_createtable(state, 0, 1);
    lua_pushlightuserdata(state, const_cast<ClassInfo*>(&info));
    lua_pushcclosure(state, AddMember, 1);
    lua_setfield(state, -2, "__index");
    lua_setmetatable(state, -2);
    lua_pushvalue(state, -1);
    lua_rawsetp(state, LUA_REGISTRYINDEX, &info.fields);
  }
  lua_pushlightuserdata(state, const_cast<ClassInfo*>(&info));
  lua_pushcclosure(state, function, 2);
  lua_setfield(state, -2, name);
}

// Pushes the table of a class, or of a namespace, making those around it: "Outer::Inner" is Outer.Inner.
void PushClassTable(lua_State* state, std::string_view name) {
  size_t split = name.rfind("::");
  if (split == name.npos) {
    lua_pushglobaltable(state);
  } else {
    PushClassTable(state, name.substr(0, split));
    name.remove_prefix(split + 2);
  }
  // An empty name stands for the table reached so far, so "" alone gives the globals.
  if (name.empty()) return;
  lua_pushlstring(state, name.data(), name.size());
  // Access is raw so that looking for Inner in Outer doesn't run GetOfClass. It also lets Outer
  // and Inner be opened in either order. Anything but a table under this name is replaced.
  if (lua_rawget(state, -2) != LUA_TTABLE) {
    lua_pop(state, 1);
    lua_newtable(state);
    lua_pushlstring(state, name.data(), name.size());
    lua_pushvalue(state, -2);
    lua_rawset(state, -4);
  }
  lua_remove(state, -2);
}

void OpenClass(lua_State* state, const ClassInfo& info) {
  PushClassTable(state, info.name);
  for (const engine::ConstantInfo& constant : info.constants) {
    lua_pushlstring(state, constant.name.data(), constant.name.size());
    lua_pushinteger(state, constant.value);
    lua_rawset(state, -3);
  }
  // Without a type, the fields are read once, here, and a number stored this way doesn't follow
  // later changes. A class reads its fields through GetOfClass at each access.
  if (!info.type) {
    for (const FieldInfo& field : info.fields) {
      lua_pushlstring(state, field.name.data(), field.name.size());
      PushField(state, field);
      lua_rawset(state, -3);
    }
  } else {
    lua_newtable(state);
    SetFunction(state, "__index", GetOfClass, info);
    SetFunction(state, "__newindex", Set, info);
    SetFunction(state, "__call", Construct, info);
    lua_pushlightuserdata(state, const_cast<ClassInfo*>(&info));
    lua_rawsetp(state, -2, &kClassOfTable);
    lua_pushboolean(state, false);  // scripts mustn't get at that pointer
    lua_setfield(state, -2, "__metatable");
    lua_setmetatable(state, -2);
  }
  lua_pop(state, 1);
}

}  // namespace

void OpenClasses(lua_State* state) {
  for (const ClassInfo* info : ClassInfo::All()) OpenClass(state, *info);
}

void PushMetatable(lua_State* state, const ClassInfo& info, bool ending) {
  // A class can have two metatables, so userdata with nothing to end is spared the finaliser.
  const void* key = ending ? static_cast<const void*>(&info.operations) : &info;
  if (lua_rawgetp(state, LUA_REGISTRYINDEX, key) != LUA_TNIL) return;
  lua_pop(state, 1);
  lua_newtable(state);
  SetFunction(state, "__index", Get, info);
  SetFunction(state, "__newindex", Set, info);
  SetFunction(state, "__tostring", ToText, info);
  SetFunction(state, "__concat", Join, info);
  // Lua notes a userdata for finalising when its metatable is set, and only if __gc is there by
  // then, so the table is completed before it is used.
  if (ending) SetFunction(state, "__gc", End, info);
  if (!info.fromObject) SetFunction(state, "__eq", Equal, info);
  // Comes after the general functions, so that an operator the class declares, such as its own
  // __eq, takes their place.
  for (const OperationInfo& operation : info.operations) {
    if (!operation.name.starts_with("__")) continue;
    std::string name(operation.name);
    PushOperation(state, *FindOperations(info, name));
    lua_setfield(state, -2, name.c_str());
  }
  lua_pushvalue(state, -1);
  lua_rawsetp(state, LUA_REGISTRYINDEX, key);
}

void PushValueBox(lua_State* state, const ClassInfo& info, const void* value) {
  const ValueType& type = *info.value;
  auto* box = static_cast<ValueBox*>(lua_newuserdata(state, sizeof(ValueBox) + type.size));
  new (box) ValueBox{{&Box::kMark, &info}};
  type.copy ? type.copy(box->Data(), value) : type.construct(box->Data(), type.toValue(value));
  // The metatable is set after the contents exist: if the copy throws, Lua collects plain memory
  // and End doesn't see half-made contents.
  PushMetatable(state, info, type.destroy);
  lua_setmetatable(state, -2);
}

const ClassInfo& DescriptionOf(const Object& object) {
  // typeid gives the object's dynamic type, which during a base's constructor is that base.
  const ClassInfo* info = ClassInfo::Find(typeid(object));
  return info ? *info : kPlainObject;
}

const ClassInfo* ReadClass(lua_State* state, int index) {
  if (lua_type(state, index) != LUA_TTABLE || !lua_getmetatable(state, index)) return nullptr;
  // The __metatable field hides the metatable from scripts but not from lua_getmetatable. The
  // metatable of any other table lacks this key, which gives null.
  lua_rawgetp(state, -1, &kClassOfTable);
  auto* info = static_cast<const ClassInfo*>(lua_touserdata(state, -1));
  lua_pop(state, 2);
  return info;
}

}  // namespace script
