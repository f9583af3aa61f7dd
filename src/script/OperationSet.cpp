/*
 * Lets Lua call C++ operations through closures whose upvalue is an OperationSet. CallOperation
 * enters Run, which scores the overloads against the Lua stack, turns the arguments into storage
 * owned by a CallFrame, calls the operation and pushes its result followed by the arguments it has
 * changed. Exceptions thrown on the way become Lua errors at the very end, once the C++ frames are
 * gone. The sets themselves are gathered from the class descriptions, nearest class first, and
 * that order settles ties between overloads.
 */
#include "script/OperationSet.h"

#include "engine/core/Absent.h"
#include "engine/core/Error.h"
#include "engine/core/classes/CallFrame.h"
#include "script/Box.h"
#include "script/ClassTables.h"
#include "script/ContainerView.h"
#include "script/ScriptPatch.h"
#include "script/Stack.h"
#include "script/TableImplementation.h"

namespace script {

using engine::CallFrame;
using engine::ClassInfo;
using engine::Error;
using engine::Object;
using engine::OperationInfo;
using engine::Own;
using engine::ValueType;
using Kind = engine::ValueType::Kind;

namespace {

// Far enough below zero that one unsuitable argument rules an overload out: the others add at most
// 100 each, and Choose accepts no negative total.
constexpr int kNoMatch = -100000;
constexpr int kExact = 100;  // each step from a class to its base counts one less
constexpr int kLoose = 10;

// How many steps lead from a class to one of its bases; nothing for another class.
std::optional<int> StepsTo(const ClassInfo& info, const ClassInfo& wanted) {
  // Recursion ends here with 0, and each level on the way back adds one: a base of a base is 2
  // steps away. With several paths the shortest counts.
  if (&info == &wanted) return 0;
  std::optional<int> fewest;
  for (const ClassInfo* const* base : info.bases)
    if (std::optional<int> steps = *base ? StepsTo(**base, wanted) : std::nullopt)
      fewest = std::min(fewest.value_or(*steps + 1), *steps + 1);
  return fewest;
}

// The class itself scores 100, a direct base 99 and its base 98, so the overload for the nearest
// class wins. Without a wanted class nothing matches.
int MatchClass(const ClassInfo& info, const ClassInfo* wanted) {
  std::optional<int> steps = wanted ? StepsTo(info, *wanted) : std::nullopt;
  return steps ? kExact - *steps : kNoMatch;
}

// Scores a Lua number by subtype and size. The integer 7 gives 100 for Int32, 99 for Int64, 98 for
// the other integer kinds and 50 for a real one; 2.5 gives 100 for a real kind and 50 for an
// integer.
int MatchNumber(lua_State* state, int index, Kind kind) {
  bool isReal = kind == Kind::Float || kind == Kind::Double;
  if (!lua_isinteger(state, index)) return isReal ? kExact : kExact / 2;
  if (isReal) return kExact / 2;
  lua_Integer number = lua_tointeger(state, index);
  bool isWide = kind == Kind::Int64 || kind == Kind::UInt64;
  // The round trip through 32 bits changes a number that doesn't fit: 3000000000 scores 100 for
  // the wide kinds and 10 for the rest.
  if (number != int32_t(number)) return isWide ? kExact : kLoose;
  return kind == Kind::Int32 ? kExact : isWide ? kExact - 1 : kExact - 2;
}

int Match(lua_State* state, int index, const ValueType& type, bool mustBePresent);

// Whether a list's first element suits, so that lists of different things tell overloads apart.
int MatchElements(lua_State* state, int index, const ValueType& list) {
  // Containers with keys, and those without a described element, aren't looked into.
  if (!list.element || list.key) return 0;
  // A plain table is read raw, so that no metamethod of the script runs; a view has its elements
  // behind a metamethod and needs lua_geti.
  lua_istable(state, index) ? lua_rawgeti(state, index, 1) : lua_geti(state, index, 1);
  int match = lua_isnil(state, -1) ? 0 : Match(state, lua_gettop(state), *list.element, false);
  lua_pop(state, 1);
  // A wrong element costs one point and doesn't exclude the overload: a table then scores 49
  // against 50. An empty list, whose first element is nil, loses nothing.
  return match < 0 ? -1 : 0;
}

// How well what lies at `index` suits a parameter, to choose among overloads.
int Match(lua_State* state, int index, const ValueType& type, bool mustBePresent) {
  bool isNumber = Kind::Int8 <= type.kind && type.kind <= Kind::Double;
  bool isText = Kind::Text <= type.kind && type.kind <= Kind::TextPointer;
  bool isAny = type.id == engine::TypeId<engine::Value>();
  // For nil or a missing argument, numbers, structs and parameters that must be present are out.
  // Kinds with a natural null score highest, while a bool, text or container is a last resort.
  if (lua_isnoneornil(state, index)) {
    if (isNumber || type.kind == Kind::Struct || mustBePresent) return kNoMatch;
    if (isAny) return kExact - 1;
    return type.kind == Kind::Bool || isText || type.container ? kLoose : kExact;
  }
  if (isAny) return 2 * kLoose;
  // An optional parameter is judged by the type it wraps, less one, so that an overload taking the
  // plain type goes first.
  if (type.present) return Match(state, index, *type.present, false) - 1;
  bool isOther = type.kind == Kind::Other && !type.container;
  switch (lua_type(state, index)) {
    case LUA_TBOOLEAN:
      return type.kind == Kind::Bool ? kExact : kNoMatch;
    case LUA_TNUMBER:
      return isNumber ? MatchNumber(state, index, type.kind) : isText ? kLoose : kNoMatch;
    case LUA_TSTRING:
      // Bytes may come as a string, but at half score, so that an overload with a text parameter
      // is preferred.
      if (type.id == engine::TypeId<std::vector<uint8_t>>()) return kExact / 2;
      return isText ? kExact : isOther ? kLoose : kNoMatch;
    case LUA_TUSERDATA:
      if (Box* box = BoxAt(state, index)) {
        // A parameter whose class has no description can't be compared by steps, so an object gets
        // a middling score here.
        bool undescribed = type.kind == Kind::Object && !*type.info && box->HoldsObject();
        return undescribed ? kExact / 2 : MatchClass(*box->info, *type.info);
      }
      return type.container && IsView(state, index) ? kExact + MatchElements(state, index, type) : kNoMatch;
    case LUA_TTABLE:
      if (isText && ReadClass(state, index)) return kExact;
      if (type.container) return kExact / 2 + MatchElements(state, index, type);
      return isOther || type.kind == Kind::Object ? kLoose : kNoMatch;
    default:
      return isOther ? kExact / 2 : type.kind == Kind::Object ? kLoose : kNoMatch;
  }
}

// Index 1 holds the object for an ordinary operation; static operations and constructors have
// their first argument there.
int First(const OperationInfo& operation) {  // where its arguments begin
  return operation.flags & (OperationInfo::kStatic | OperationInfo::kConstructor) ? 1 : 2;
}

// Scripts may leave out the arguments at the end that only take results.
int FewestArguments(const OperationInfo& operation) {
  // Bit i of outs marks parameter i. With 3 required and outs 110 in binary, the loop drops the
  // third and the second, and 1 argument is enough.
  int fewest = operation.required;
  while (fewest > 0 && operation.outs >> (fewest - 1) & 1) --fewest;
  return fewest;
}

// The overload that suits the arguments best; among equals the first of the set.
const OperationSet::Overload& Choose(lua_State* state, const OperationSet& set) {
  // A lone overload is taken unseen; what doesn't suit it is reported by Self or TakeArguments,
  // which can name the argument.
  if (set.overloads.size() == 1) return set.overloads[0];
  const OperationSet::Overload* best = nullptr;
  // Starts just below 0, the total of a static call without arguments, so that such a call can
  // still win.
  int bestMatch = -1;
  for (const OperationSet::Overload& overload : set.overloads) {
    const OperationInfo& operation = *overload.operation;
    int first = First(operation);
    // With 3 values on the stack and the object at index 1, 2 arguments are given.
    int given = lua_gettop(state) - first + 1;
    if (given < FewestArguments(operation) || given > operation.count) continue;
    int match = 0;
    if (first == 2) {
      Box* box = BoxAt(state, 1);
      // The object counts like an argument: between versions from a class and its base, the one
      // nearer to the object's class gains a point for each step.
      match = box ? MatchClass(*box->info, overload.owner) : kNoMatch;
    }
    for (int i = 0; i < given; ++i)
      match += Match(state, first + i, *operation.parameters[i], operation.present >> i & 1);
    if (match > bestMatch) {
      best = &overload;
      bestMatch = match;
    }
  }
  if (best) return *best;
  std::string given;
  for (int i = 1; i <= lua_gettop(state); ++i) given += (i > 1 ? ", " : "") + Describe(state, i);
  throw Error("no overload takes ({})", given);
}

// Finds the pointer that the operation gets as its object, or raises an error when index 1 holds
// no box of the owner's class or of one derived from it.
void* Self(lua_State* state, const ClassInfo& owner) {
  Box* box = BoxAt(state, 1);
  // Comparing the descriptions first spares the walk through the bases when the class is the owner
  // itself.
  if (!box || (box->info != &owner && !box->info->Is(owner))) [[unlikely]]
    throw Error("{} wanted, got {}; is it called with ':'?", owner.name, Describe(state, 1));
  void* self = ContentsOf(*box);
  // The box can outlast its contents, and the operation must not start with a null object.
  if (!self) throw Error("the {} is gone", box->info->name);
  return self;
}

// A box of a fitting class gives its object without conversion. Other values go through
// ReadObject, while tables and functions become a Value that the frame owns.
void* TakeObject(lua_State* state, CallFrame& frame, int index, const ValueType& type) {
  if (Box* box = BoxAt(state, index); box && box->HoldsObject() && *type.info && box->info->Is(**type.info))
    return static_cast<ObjectBox*>(box)->object.Get();
  if (int kind = lua_type(state, index); kind != LUA_TTABLE && kind != LUA_TFUNCTION)
    return CheckedObject(type, ReadObject(state, index));
  // The script's own table or function stays referred to for as long as the call lasts.
  auto* value = new (frame.Reserve(sizeof(engine::Value))) engine::Value(ReadFor(state, index, type));
  frame.EndWithFrame(engine::kValueType<engine::Value>, value);
  return CheckedObject(type, value->AsObject().Get());
}

// Fills frame.arguments with pointers, either to storage that the frame ends or straight into the
// script's boxes. Arguments beyond the operation's count are ignored.
void TakeArguments(lua_State* state, CallFrame& frame, const OperationInfo& operation, int first) {
  int given = std::max(lua_gettop(state) - first + 1, 0);
  frame.count = std::min<int>(given, operation.count);
  // Missing required arguments are read from beyond the top, where Lua yields none: with 3
  // required and 1 given, the last two are handled below like nil.
  if (given < operation.required) {
    frame.count = operation.required;
    luaL_checkstack(state, frame.count, "too many arguments");  // reading beyond the top takes room too
  }
  for (int i = 0; i < frame.count; ++i) {
    const ValueType& type = *operation.parameters[i];
    int index = first + i;
    bool isOut = operation.outs >> i & 1;
    try {
      int isInteger = 0;
      // Int32 takes a short way past the general Read. lua_tointegerx also accepts 3.0 and the
      // string 3; what it can't convert falls through to the branches below.
      lua_Integer integer = type.kind == Kind::Int32 ? lua_tointegerx(state, index, &isInteger) : 0;
      if (isInteger) {
        frame.arguments[i] = new (frame.Reserve(sizeof(int))) int(integer);
      } else if (type.kind == Kind::Object) {
        frame.arguments[i] = TakeObject(state, frame, index, type);
        if (!frame.arguments[i] && operation.present >> i & 1)
          throw Error("{} wanted, got {}", engine::TypeName(*type.refersTo), Describe(state, index));
      } else if (Box* box = type.kind == Kind::Struct ? BoxAt(state, index) : nullptr;
                 box && box->info == *type.info) {
        // A struct of exactly this class is passed in place, so the operation works on the
        // script's own data. PushChanged relies on this.
        frame.arguments[i] = static_cast<ValueBox*>(box)->Data();
      } else if (void* absent = !isOut && lua_isnoneornil(state, index) ? engine::AbsentOf(type) : nullptr) {
        // A missing input points at a shared absent value where its type has one. Parameters that
        // take results are left out, since the operation writes to them.
        frame.arguments[i] = absent;
      } else if (type.borrows && type.kind == Kind::Other) {  // its parts point into the value
        // The Value must live as long as the frame, or the argument would point into memory that
        // has ended.
        auto* value = new (frame.Reserve(sizeof(engine::Value))) engine::Value(Read(state, index));
        frame.EndWithFrame(engine::kValueType<engine::Value>, value);
        frame.Take(i, type, *value);
      } else {
        void* storage = frame.Reserve(type.size);
        bool empty = isOut && lua_isnoneornil(state, index) && type.makeEmpty;
        empty ? type.makeEmpty(storage) : Read(state, index, type, storage);
        frame.arguments[i] = storage;
        // Registered after the construction: if Read throws, the frame must not destroy a value
        // that was never made.
        frame.EndWithFrame(type, storage);
      }
    } catch (const std::exception& error) {
      // Counts from 1 and leaves out the object, so the first argument after a colon call is
      // argument 1.
      throw Error("argument {}: {}", i + 1, error.what());
    }
  }
}

void PushResult(lua_State* state, CallFrame& frame, const ClassInfo& owner, const OperationInfo& operation) {
  const ValueType& type = *operation.result;
  // A result by value lies in storage reserved by the caller; for a reference, frame.result is the
  // pointer that the operation has set.
  bool inPlace = !operation.Is(OperationInfo::kReference);
  if (type.kind == Kind::Int32 && inPlace) {
    lua_pushinteger(state, *static_cast<const int*>(frame.result));
  } else if (type.kind == Kind::Object) {
    Push(state, static_cast<Object*>(frame.result));
  } else if (type.kind == Kind::Owner) {
    // Moved into a local, which gives up its ownership after the push; this storage isn't
    // registered with the frame.
    Own<Object> made = std::move(*static_cast<Own<Object>*>(frame.result));
    Push(state, made);
  } else if (!frame.result || frame.result == &engine::kAbsentBytes) {
    // A null pointer and the shared placeholder for an absent value both reach the script as nil.
    lua_pushnil(state);
  } else if (inPlace || !PushViewOfResult(state, owner, operation, frame)) {
    // A value is registered before the push, so that it is destroyed even if the push throws. A
    // reference comes here only when no view could be made, and isn't the frame's to end.
    if (inPlace) frame.EndWithFrame(type, frame.result);
    Push(state, type, frame.result);
  }
}

// Makes the script's table at `index` equal to the one on top.
void RefillTable(lua_State* state, int index) {
  int source = lua_gettop(state);
  // The first pass sets the old keys to nil, which Lua permits during a traversal; the second
  // copies the new entries. The table keeps its identity, so other references to it see the
  // change. The index must be absolute, as the stack grows meanwhile.
  for (int table : {index, source}) {
    lua_pushnil(state);
    while (lua_next(state, table)) {
      lua_pushvalue(state, -2);
      table == source ? lua_pushvalue(state, -2) : lua_pushnil(state);
      lua_rawset(state, index);
      lua_pop(state, 1);
    }
  }
}

// An argument that the operation has changed: the script's own table, view or struct shows the change too.
void PushChanged(lua_State* state, int index, bool given, const ValueType& type, void* changed) {
  if (given && type.kind == Kind::Struct && BoxAt(state, index)) return lua_pushvalue(state, index);
  // The view gets the new contents and is itself the result, so the script goes on with the same
  // one.
  if (given && type.container && IsView(state, index)) {
    ReplaceContentsOfView(state, index, type.toValue(changed));
    return lua_pushvalue(state, index);
  }
  Push(state, type, changed);
  if (given && type.container && lua_istable(state, index)) RefillTable(state, index);
}

// Returns the number of values pushed. With a result and outs 101 in binary, the script receives
// the result, then the first and the third argument.
int PushResults(lua_State* state, CallFrame& frame, const ClassInfo& owner, const OperationInfo& operation) {
  // Taken before anything is pushed. Later the index of an argument that was left out may hold a
  // result, and comparing with this number tells the two apart.
  int given = lua_gettop(state);
  if (operation.result->kind != Kind::Nothing) PushResult(state, frame, owner, operation);
  for (int i = 0; operation.outs >> i && i < frame.count; ++i) {
    if (!(operation.outs >> i & 1)) continue;
    luaL_checkstack(state, LUA_MINSTACK, "too many results");
    int index = First(operation) + i;
    PushChanged(state, index, index <= given, *operation.parameters[i], frame.arguments[i]);
  }
  return lua_gettop(state) - given;
}

int Run(lua_State* state, const OperationSet& set) {
  const auto& [operation, owner, passedOver] = Choose(state, set);
  if (!operation->call) throw Error("scripts can't make one; a component comes from a scene object's Add");
  // Surplus arguments are an error for constructors, whereas TakeArguments drops them for other
  // operations.
  if (operation->Is(OperationInfo::kConstructor) && lua_gettop(state) > operation->count)
    throw Error("{} arguments wanted, got {}", operation->count, lua_gettop(state));
  // Owns the converted arguments until the results have been pushed, since those may still be read
  // from it.
  CallFrame frame;
  int first = First(*operation);
  // Checked before the arguments, so that a call with a dot in place of a colon gets the message
  // that says so.
  if (first == 2) frame.self = Self(state, *owner);
  TakeArguments(state, frame, *operation, first);
  frame.exact = set.exact;
  if (!operation->Is(OperationInfo::kReference)) frame.result = frame.Reserve(operation->result->size);
  if (passedOver) {
    // Marks the slot just before the call. The operation's own check uses the mark up, so calls
    // that it makes in turn are patched as usual.
    PassOver once(*passedOver);
    operation->call(frame);
  } else {
    operation->call(frame);
  }
  return PushResults(state, frame, *owner, *operation);
}

// Entry point from Lua for the closures of PushOperation and PushHeldOperation: lua_touserdata
// reads light and full userdata alike.
int CallOperation(lua_State* state) {
  auto& set = *static_cast<const OperationSet*>(lua_touserdata(state, lua_upvalueindex(1)));
  try {
    return Run(state, set);
  } catch (const std::exception& error) {
    luaL_where(state, 1);
    lua_pushfstring(state, "%s: %s", set.name.c_str(), error.what());
    lua_concat(state, 2);
  }
  // Stands outside the try block because lua_error doesn't return and, in a Lua built as C, skips
  // destructors. By now the frame and the exception have ended.
  return lua_error(state);
}

// Compares the parameter types by address and ignores the return type, so a base's version with
// equal parameters counts as hidden.
bool IsOverridden(const OperationSet& set, const OperationInfo& operation) {
  return std::ranges::any_of(set.overloads, [&](const OperationSet::Overload& known) {
    return known.operation->count == operation.count &&
           std::equal(operation.parameters, operation.parameters + operation.count,
                      known.operation->parameters);
  });
}

// Adds the class's own operations before going into its bases. IsOverridden depends on this order:
// the derived version must already be in the set when the base's turn comes.
void Collect(const ClassInfo& info, std::string_view name, OperationSet& set) {
  for (const OperationInfo& operation : info.operations)
    if (operation.name == name && !operation.Is(OperationInfo::kConstructor) && !IsOverridden(set, operation))
      set.overloads.push_back({&operation, &info});
  for (const ClassInfo* const* base : info.bases)
    if (*base) Collect(**base, name, set);
}

// Gathered on first use and kept for the life of the process, as the list is deliberately not
// destroyed.
const auto& AllExtensions() {
  static auto& extensions = *new std::vector<std::pair<const ClassInfo*, const OperationInfo*>>;
  if (extensions.empty())
    for (const ClassInfo* owner : ClassInfo::All())
      for (const OperationInfo& operation : owner->operations)
        if (operation.Is(OperationInfo::kExtension)) extensions.emplace_back(owner, &operation);
  return extensions;
}

}  // namespace

OperationSet OperationSet::Of(const ClassInfo& info, std::string_view operation) {
  OperationSet set{fmt::format("{}.{}", info.name, operation)};
  Collect(info, operation, set);
  return set;
}

OperationSet OperationSet::ConstructorsOf(const ClassInfo& info) {
  OperationSet set{std::string(info.name)};
  for (const OperationInfo& operation : info.operations)
    if (operation.Is(OperationInfo::kConstructor)) set.overloads.push_back({&operation, &info});
  return set;
}

void OperationSet::AddExtensions(const ClassInfo& info, std::string_view operation) {
  auto extends = [&](const ValueType& first) {
    // An extension of Object itself suits every class that can be reached from an Object.
    if (first.id == engine::TypeId<Object>()) return info.fromObject != nullptr;
    return *first.info && info.Is(**first.info);
  };
  size_t own = overloads.size();
  for (const auto& [owner, extension] : AllExtensions())
    if (extension->name == operation && extends(*extension->parameters[0]))
      overloads.push_back({extension, owner});
  // Sorts the extensions alone. Choose takes the first among equals, so the order must not depend
  // on how the classes happen to be listed; within one class the declared order stays.
  std::stable_sort(overloads.begin() + own, overloads.end(),
                   [](const Overload& a, const Overload& b) { return a.owner->name < b.owner->name; });
}

// Calls a getter as Run does, but with nothing to choose and no arguments to take.
void PushProperty(lua_State* state, const engine::FieldInfo& property, void* self) {
  const OperationInfo& getter = *property.getter;
  CallFrame frame;
  frame.self = self;
  if (!getter.Is(OperationInfo::kReference)) frame.result = frame.Reserve(getter.result->size);
  getter.call(frame);
  PushResult(state, frame, **property.owner, getter);
}

// Scripts must write this text exactly, with a comma and a space between types, to pick one
// overload.
std::string OperationSet::Signature(const OperationInfo& operation) {
  std::string types;
  for (int i = 0; i < operation.count; ++i) {
    const ValueType& type = *operation.parameters[i];
    const ClassInfo* info = *type.info;
    types += i ? ", " : "";
    types += info ? info->name : type.kind == Kind::Text ? "string" : engine::TypeName(*type.cppType);
  }
  return fmt::format("{}({})", operation.name, types);
}

void PushHeldOperation(lua_State* state) {
  // The closure takes the userdata off the stack as its upvalue, and so keeps the set alive.
  lua_pushcclosure(state, CallOperation, 1);
}

void PushOperation(lua_State* state, const OperationSet& set) {
  // A light userdata is a bare pointer, which keeps nothing alive.
  lua_pushlightuserdata(state, const_cast<OperationSet*>(&set));
  lua_pushcclosure(state, CallOperation, 1);
}

}  // namespace script
