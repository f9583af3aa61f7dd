#include "script/OperationSet.h"

#include "engine/core/Error.h"
#include "engine/core/classes/CallFrame.h"
#include "script/Box.h"
#include "script/ClassTables.h"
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

constexpr int kNoMatch = -1000;

// How well what lies at `index` suits a parameter, to choose among overloads.
int Match(lua_State* state, int index, const ValueType& type) {
  bool isNumber = Kind::Int8 <= type.kind && type.kind <= Kind::Double;
  bool isText = type.kind == Kind::Text || type.kind == Kind::TextView;
  bool isAny = type.id == engine::TypeId<engine::Value>();
  switch (lua_type(state, index)) {
    case LUA_TNONE:
    case LUA_TNIL:
      return isNumber || type.kind == Kind::Struct ? kNoMatch : 1;
    case LUA_TBOOLEAN:
      return type.kind == Kind::Bool ? 4 : isAny ? 1 : kNoMatch;
    case LUA_TNUMBER: {
      if (!isNumber) return isAny ? 1 : kNoMatch;
      bool isReal = type.kind == Kind::Float || type.kind == Kind::Double;
      if (!lua_isinteger(state, index)) return isReal ? 4 : 2;
      lua_Integer number = lua_tointeger(state, index);
      bool isWide = type.kind == Kind::Int64 || type.kind == Kind::UInt64;
      bool fits = isWide || number == int32_t(number);
      return isReal ? 2 : !fits ? 1 : isWide && number == int32_t(number) ? 3 : 4;
    }
    case LUA_TSTRING:
      return isText ? 4 : type.kind == Kind::Other ? 1 : kNoMatch;
    case LUA_TUSERDATA: {
      Box* box = BoxAt(state, index);
      if (!box) return kNoMatch;
      if (*type.info && box->info->Is(**type.info)) return box->info == *type.info ? 5 : 4;
      return isAny ? 1 : kNoMatch;
    }
    default:  // a table or a function
      if (isText && ReadClass(state, index)) return 4;
      return isAny ? 1 : type.kind == Kind::Other ? 2 : type.kind == Kind::Object ? 1 : kNoMatch;
  }
}

int First(const OperationInfo& operation) {  // where its arguments begin
  return operation.flags & (OperationInfo::kStatic | OperationInfo::kConstructor) ? 1 : 2;
}

const OperationSet::Overload& Choose(lua_State* state, const OperationSet& set) {
  if (set.overloads.size() == 1) return set.overloads[0];
  const OperationSet::Overload* best = nullptr;
  int bestMatch = -1;
  for (const OperationSet::Overload& overload : set.overloads) {
    const OperationInfo& operation = *overload.operation;
    int first = First(operation);
    int given = lua_gettop(state) - first + 1;
    if (given < operation.required || given > operation.count) continue;
    int match = 0;
    if (first == 2) {
      Box* box = BoxAt(state, 1);
      if (!box || !box->info->Is(*overload.owner)) continue;
    }
    for (int i = 0; i < given; ++i) match += Match(state, first + i, *operation.parameters[i]);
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

void* Self(lua_State* state, const ClassInfo& owner) {
  Box* box = BoxAt(state, 1);
  if (!box || (box->info != &owner && !box->info->Is(owner))) [[unlikely]]
    throw Error("{} wanted, got {}; is it called with ':'?", owner.name, Describe(state, 1));
  if (!box->HoldsObject()) return static_cast<ValueBox*>(box)->Data();
  Object* object = static_cast<ObjectBox*>(box)->object.Get();
  if (!object) throw Error("the {} is gone", box->info->name);
  return object;
}

void* TakeObject(lua_State* state, CallFrame& frame, int index, const ValueType& type) {
  if (Box* box = BoxAt(state, index); box && box->HoldsObject() && *type.info && box->info->Is(**type.info))
    return static_cast<ObjectBox*>(box)->object.Get();
  if (int kind = lua_type(state, index); kind != LUA_TTABLE && kind != LUA_TFUNCTION)
    return CheckedObject(type, ReadObject(state, index));
  if (const ClassInfo* wanted = *type.info; wanted && wanted->implement && lua_istable(state, index))
    return Implement(state, index, *wanted);
  // The script's own table or function stays referred to for as long as the call lasts.
  auto* value = new (frame.Reserve(sizeof(engine::Value))) engine::Value(Read(state, index));
  frame.EndWithFrame(engine::kValueType<engine::Value>, value);
  return CheckedObject(type, value->AsObject().Get());
}

void TakeArguments(lua_State* state, CallFrame& frame, const OperationInfo& operation, int first) {
  int given = std::max(lua_gettop(state) - first + 1, 0);
  frame.count = std::min<int>(given, operation.count);
  if (given < operation.required) frame.count = operation.required;
  for (int i = 0; i < frame.count; ++i) {
    const ValueType& type = *operation.parameters[i];
    int index = first + i;
    try {
      int isInteger = 0;
      lua_Integer integer = type.kind == Kind::Int32 ? lua_tointegerx(state, index, &isInteger) : 0;
      if (isInteger) {
        frame.arguments[i] = new (frame.Reserve(sizeof(int))) int(integer);
      } else if (type.kind == Kind::Object) {
        frame.arguments[i] = TakeObject(state, frame, index, type);
        if (!frame.arguments[i] && operation.present >> i & 1)
          throw Error("{} wanted, got {}", engine::TypeName(*type.refersTo), Describe(state, index));
      } else if (Box* box = type.kind == Kind::Struct ? BoxAt(state, index) : nullptr;
                 box && box->info == *type.info) {
        frame.arguments[i] = static_cast<ValueBox*>(box)->Data();
      } else {
        void* storage = frame.Reserve(type.size);
        bool empty = operation.outs >> i & 1 && lua_isnoneornil(state, index) && type.makeEmpty;
        empty ? type.makeEmpty(storage) : Read(state, index, type, storage);
        frame.arguments[i] = storage;
        frame.EndWithFrame(type, storage);
      }
    } catch (const std::exception& error) {
      throw Error("argument {}: {}", i + 1, error.what());
    }
  }
}

int PushResults(lua_State* state, CallFrame& frame, const OperationInfo& operation, int first) {
  const ValueType& type = *operation.result;
  int pushed = type.kind == Kind::Nothing ? 0 : 1;
  if (type.kind == Kind::Int32 && !operation.Is(OperationInfo::kReference)) {
    lua_pushinteger(state, *static_cast<const int*>(frame.result));
  } else if (type.kind == Kind::Object) {
    Push(state, static_cast<Object*>(frame.result));
  } else if (type.kind == Kind::Owner) {
    Own<Object> made = std::move(*static_cast<Own<Object>*>(frame.result));
    Push(state, made);
  } else if (pushed && !frame.result) {
    lua_pushnil(state);
  } else if (pushed) {
    if (!operation.Is(OperationInfo::kReference)) frame.EndWithFrame(type, frame.result);
    Push(state, type, frame.result);
  }
  for (int i = 0; operation.outs >> i; ++i) {
    if (!(operation.outs >> i & 1)) continue;
    if (BoxAt(state, first + i)) {
      lua_pushvalue(state, first + i);  // changed in its place
    } else {
      Push(state, *operation.parameters[i], frame.arguments[i]);
    }
    ++pushed;
  }
  return pushed;
}

int Run(lua_State* state, const OperationSet& set) {
  const auto& [operation, owner, passedOver] = Choose(state, set);
  if (!operation->call) throw Error("only a scene object can make one, with Add");
  CallFrame frame;
  int first = First(*operation);
  if (first == 2) frame.self = Self(state, *owner);
  TakeArguments(state, frame, *operation, first);
  frame.exact = set.exact;
  if (!operation->Is(OperationInfo::kReference)) frame.result = frame.Reserve(operation->result->size);
  if (passedOver) {
    PassOver once(*passedOver);
    operation->call(frame);
  } else {
    operation->call(frame);
  }
  return PushResults(state, frame, *operation, first);
}

int CallOperation(lua_State* state) {
  auto& set = *static_cast<const OperationSet*>(lua_touserdata(state, lua_upvalueindex(1)));
  try {
    return Run(state, set);
  } catch (const std::exception& error) {
    luaL_where(state, 1);
    lua_pushfstring(state, "%s: %s", set.name.c_str(), error.what());
    lua_concat(state, 2);
  }
  return lua_error(state);
}

bool IsOverridden(const OperationSet& set, const OperationInfo& operation) {
  return std::ranges::any_of(set.overloads, [&](const OperationSet::Overload& known) {
    return known.operation->count == operation.count &&
           std::equal(operation.parameters, operation.parameters + operation.count,
                      known.operation->parameters);
  });
}

void Collect(const ClassInfo& info, std::string_view name, OperationSet& set) {
  for (const OperationInfo& operation : info.operations)
    if (operation.name == name && !operation.Is(OperationInfo::kConstructor) && !IsOverridden(set, operation))
      set.overloads.push_back({&operation, &info});
  for (const ClassInfo* const* base : info.bases)
    if (*base) Collect(**base, name, set);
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
  lua_pushcclosure(state, CallOperation, 1);
}

void PushOperation(lua_State* state, const OperationSet& set) {
  lua_pushlightuserdata(state, const_cast<OperationSet*>(&set));
  lua_pushcclosure(state, CallOperation, 1);
}

}  // namespace script
