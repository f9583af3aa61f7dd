#include "script/ScriptPatch.h"

#include "engine/core/Error.h"
#include "engine/core/classes/CallFrame.h"
#include "script/ClassTables.h"
#include "script/Environment.h"
#include "script/Guarded.h"
#include "script/OperationSet.h"

extern script::PatchSlot __start_patch_slots[] __attribute__((weak));
extern script::PatchSlot __stop_patch_slots[] __attribute__((weak));

namespace script {

using engine::ClassInfo;
using engine::Error;
using engine::Object;
using engine::OperationInfo;
using engine::Own;
using engine::Value;
using engine::ValueType;
using Kind = engine::ValueType::Kind;

bool PatchSlot::IsPatchWanted(const PatchSlot& slot) {
  // Scripts run on the main thread only; what other threads call runs its own body.
  if (!Environment::IsScriptThread()) return false;
  if (PassOver::sPassedOver != &slot) return true;
  PassOver::sPassedOver = nullptr;
  return false;
}

Value ScriptPatch::Run(const PatchArgument* arguments) {
  lua_State* state = mFunction->State();
  int top = lua_gettop(state);
  struct End {
    lua_State* state;
    int top;
    ~End() { lua_settop(state, top); }
  } end{state, top};
  Own<Function> function = mFunction;  // the patch may take itself away
  luaL_checkstack(state, 40, "too many calls within calls");
  lua_pushcfunction(state, Trace);
  function->PushOnto(state);
  int first = 0;
  if (!mOperation.Is(OperationInfo::kStatic)) {
    void* self = arguments[first++].place;
    mOwner.toObject ? Push(state, mOwner.toObject(self)) : Push(state, *mOwner.value, self);
  }
  int outs = 0;
  for (int i = 0; i < mOperation.count; ++i) {
    const ValueType& type = *mOperation.parameters[i];
    auto [place, isObject] = arguments[first + i];
    if (type.kind != Kind::Object) {
      Push(state, type, place);
    } else if (isObject || !place) {
      Push(state, static_cast<Object*>(place));
    } else {
      Push(state, (*type.info)->toObject(place));
    }
    outs += mOperation.outs >> i & 1;
  }
  bool returns = mOperation.result->kind != Kind::Nothing && !mOperation.Is(OperationInfo::kConstructor);
  RunProtected(state, first + mOperation.count, returns + outs);
  int index = top + 2;
  Value result = returns ? Read(state, index++) : Value();
  for (int i = 0; i < mOperation.count; ++i)
    if (mOperation.outs >> i & 1) {
      if (!lua_isnil(state, index))
        mOperation.parameters[i]->assign(arguments[first + i].place, Read(state, index));
      ++index;
    }
  return result;
}

void ScriptPatch::Make(const PatchArgument* arguments, void* result) {
  const OperationInfo& operation = mOperation;
  Value value = Run(arguments);
  try {
    operation.result->construct(result, value);
  } catch (const std::exception& error) {
    throw Error("the patch of {}.{} returned the wrong thing: {}", mOwner.name, operation.name, error.what());
  }
}

Object* ScriptPatch::ReferObject(const PatchArgument* arguments) {
  mResult = Run(arguments);  // keeps the object
  return CheckedObject(*mOperation.result, mResult.AsObject().Get());
}

void* ScriptPatch::Refer(const PatchArgument* arguments) {
  const ValueType& type = *mOperation.result;
  if (mOperation.Is(OperationInfo::kConstructor) || type.kind == Kind::Nothing) {
    Run(arguments);
    return nullptr;
  }
  if (type.kind == Kind::Object || type.kind == Kind::Owner) {
    Object* object = ReferObject(arguments);
    return object ? (*type.info)->fromObject(object) : nullptr;
  }
  mResult = Run(arguments);
  // Lives as long as the patch: the operation returns a reference, and nobody else holds the value.
  if (mReferred && type.destroy) type.destroy(mReferred.get());
  mReferred.reset();
  auto referred = std::make_unique<std::byte[]>(type.size);
  type.construct(referred.get(), mResult);
  mReferred = std::move(referred);
  return mReferred.get();
}

namespace {

// "game::GameTools::IntParse" of "static int game::GameTools::IntParse(const std::string &)".
std::string_view QualifiedName(std::string_view function) {
  int depth = 0;
  size_t start = 0;
  for (size_t i = 0; i < function.size(); ++i) {
    char c = function[i];
    depth += c == '<' ? 1 : c == '>' ? -1 : 0;
    if (depth > 0) continue;
    if (c == '(') return function.substr(start, i - start);
    if (c == ' ' || c == '*' || c == '&') start = i + 1;
  }
  return function;
}

bool Takes(const PatchSlot& slot, const OperationInfo& operation) {
  const void* const* type = slot.types + (operation.Is(OperationInfo::kStatic) ? 0 : 1);
  for (int i = 0; i < operation.count; ++i)
    if (type[i] != operation.parameters[i]->id) return false;
  return type[operation.count] == nullptr;
}

std::unordered_multimap<std::string_view, PatchSlot*>& Slots() {
  static auto& slots = *new std::unordered_multimap<std::string_view, PatchSlot*>;
  if (slots.empty())
    for (PatchSlot* slot = __start_patch_slots; slot != __stop_patch_slots; ++slot)
      slots.emplace(QualifiedName(slot->function), slot);
  return slots;
}

struct Target {
  PatchSlot* slot;
  OperationSet::Overload overload;
};

// The operations that a script names: a class, and "Operation" or "Operation(types)".
std::vector<Target> ReadTargets(lua_State* state) {
  const ClassInfo* info = ReadClass(state, 1);
  if (!info) throw Error("a class wanted, got {}", Describe(state, 1));
  std::string wanted = luaL_checkstring(state, 2);
  std::string name = wanted.substr(0, wanted.find('('));
  std::vector<Target> targets;
  std::string known;
  for (const OperationInfo& operation : info->operations) {
    if (operation.name != name) continue;
    std::string signature = OperationSet::Signature(operation);
    known += (known.empty() ? "" : ", ") + signature;
    PatchSlot* slot = FindSlot(*info, operation);
    if (slot && (wanted == name || wanted == signature)) targets.push_back({slot, {&operation, info}});
  }
  if (targets.empty())
    throw Error("{}.{} can't be patched{}{}", info->name, wanted, known.empty() ? "" : "; there is ", known);
  return targets;
}

int SetPatch(lua_State* state) {
  return Guarded(state, [state] {
    if (lua_type(state, 3) != LUA_TFUNCTION) throw Error("a function wanted, got {}", Describe(state, 3));
    for (const auto& [slot, overload] : ReadTargets(state))
      Environment::Of(state).SetPatch(
          *slot, std::make_unique<ScriptPatch>(*overload.owner, *overload.operation,
                                               Environment::Of(state).Refer<Function>(state, 3)));
    return 0;
  });
}

int RemovePatch(lua_State* state) {
  return Guarded(state, [state] {
    for (const Target& target : ReadTargets(state)) Environment::Of(state).SetPatch(*target.slot, nullptr);
    return 0;
  });
}

// Pushes a function that calls `set`, which ends with it.
void PushOwned(lua_State* state, OperationSet set) {
  new (lua_newuserdata(state, sizeof(OperationSet))) OperationSet(std::move(set));
  lua_createtable(state, 0, 1);
  lua_pushcfunction(state, [](lua_State* L) {
    static_cast<OperationSet*>(lua_touserdata(L, 1))->~OperationSet();
    return 0;
  });
  lua_setfield(state, -2, "__gc");
  lua_setmetatable(state, -2);
  PushHeldOperation(state);
}

int PushOriginal(lua_State* state) {
  return Guarded(state, [state] {
    OperationSet set{.exact = true};
    for (Target& target : ReadTargets(state)) {
      set.name = fmt::format("{}.{}", target.overload.owner->name, target.overload.operation->name);
      target.overload.passedOver = target.slot;
      set.overloads.push_back(target.overload);
    }
    PushOwned(state, std::move(set));
    return 1;
  });
}

int PushBase(lua_State* state) {
  return Guarded(state, [state] {
    const ClassInfo* info = ReadClass(state, 1);
    if (!info) throw Error("a class wanted, got {}", Describe(state, 1));
    std::string name = luaL_checkstring(state, 2);
    for (const ClassInfo* const* base : info->bases) {
      if (!*base) continue;
      OperationSet set = OperationSet::Of(**base, name);
      set.exact = true;
      if (set.overloads.empty()) continue;
      PushOwned(state, std::move(set));
      return 1;
    }
    throw Error("no base of {} has {}", info->name, name);
  });
}

}  // namespace

PatchSlot* FindSlot(const ClassInfo& owner, const OperationInfo& operation) {
  std::string name = fmt::format("{}::{}", owner.name, operation.name);
  for (std::string_view space : {"game::", "engine::"}) {
    auto [first, last] = Slots().equal_range(std::string(space) + name);
    for (; first != last; ++first)
      if (Takes(*first->second, operation)) return first->second;
  }
  return nullptr;
}

void OpenPatches(lua_State* state) {
  const luaL_Reg functions[] = {{"Set", SetPatch},
                                {"Remove", RemovePatch},
                                {"Original", PushOriginal},
                                {"Base", PushBase},
                                {nullptr, nullptr}};
  luaL_newlib(state, functions);
  lua_setglobal(state, "Patch");
}

}  // namespace script
