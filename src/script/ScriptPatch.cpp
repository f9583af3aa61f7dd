/*
 * Lets scripts replace the bodies of C++ operations. A patched operation finds its slot taken and
 * hands its arguments to a ScriptPatch, which calls the Lua function, writes changed arguments
 * back and converts the result. Results returned by pointer or reference are kept in the patch, so
 * that they outlast the call. The Lua functions at the end name operations by class and text, find
 * their slots by qualified name and argument types, and install, remove or pass over patches.
 */
#include "script/ScriptPatch.h"

#include <bit>

#include "engine/core/Absent.h"
#include "engine/core/Error.h"
#include "engine/core/classes/CallFrame.h"
#include "script/Box.h"
#include "script/ClassTables.h"
#include "script/Environment.h"
#include "script/Guarded.h"
#include "script/OperationSet.h"

// The linker defines these bounds for a section whose name is a C identifier. Being weak, both are
// null when no slot exists, and the loop in Slots then does nothing.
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
  // The mark holds for one call: when the body calls the same operation again, the patch runs.
  PassOver::sPassedOver = nullptr;
  return false;
}

// With no result to convert, the patch must run right here.
void PatchSlot::Run(Returning<engine::Returns::Nothing>, Arguments arguments) const {
  patch.load()->Refer(arguments.begin());
}

// Nothing runs yet: the patch is called when the result converts to the operation's return type.
// The arguments live until the end of the full expression, which includes that conversion.
PatchResult PatchSlot::Run(Returning<engine::Returns::Other>, Arguments arguments) const {
  return {*patch.load(), arguments.begin()};
}

OptionalPatchResult PatchSlot::Run(Returning<engine::Returns::Optional>, Arguments arguments) const {
  return {{*patch.load(), arguments.begin()}};
}

void ScriptPatch::PushArgument(lua_State* state, const ValueType& type, PatchArgument argument) const {
  void* place = argument.place;
  // The place is the character pointer itself, while the type reads from the address of such a
  // pointer.
  if (type.kind == Kind::TextPointer) return Push(state, type, &place);
  if (type.kind != Kind::Object) return Push(state, type, argument.Storage());
  // A Ref already supplies an Object pointer. Other pointers are to the parameter's own class and
  // need toObject, which null must not reach.
  Push(state, argument.isObject || !place ? static_cast<Object*>(place) : type.toObject(place));
}

Value ScriptPatch::Run(const PatchArgument* arguments) {
  auto call = [&] { return CallFunction(arguments); };
  return runScript(std::ref(call));
}

// Builds the stack as object, arguments, Trace, function and copies of the first two; the call
// replaces the function and the copies with its results.
Value ScriptPatch::CallFunction(const PatchArgument* arguments) {
  lua_State* state = mFunction->State();
  // Room for twice the arguments, as they lie on the stack two times.
  StackLevel level(state, 2 * engine::CallFrame::kMostArguments);
  int first = mOperation.Is(OperationInfo::kStatic) ? 0 : 1;
  if (first) {
    void* self = arguments[0].place;
    // A class without toObject is a plain value, which goes to the script in a value box.
    mOwner.toObject ? Push(state, mOwner.toObject(self)) : PushValueBox(state, mOwner, self);
  }
  for (int i = 0; i < mOperation.count; ++i)
    PushArgument(state, *mOperation.parameters[i], arguments[first + i]);

  // The call takes copies of them, so that what the patch has changed in place can be read afterwards.
  int given = first + mOperation.count;
  lua_pushcfunction(state, Trace);
  mFunction->PushOnto(state);
  for (int i = 1; i <= given; ++i) lua_pushvalue(state, level.top + i);
  bool returns = mOperation.result->kind != Kind::Nothing && !mOperation.Is(OperationInfo::kConstructor);
  // One result for each parameter marked in outs, after the return value if there is one. Lua
  // fills up with nil what the patch doesn't return.
  RunProtected(state, given, returns + std::popcount(mOperation.outs));

  // Results begin after the originals and Trace. With level.top 0, an object and two arguments,
  // Trace is at 4 and the first result at 5.
  int index = level.top + given + 2;
  Value result = returns ? Read(state, index++) : Value();
  for (int i = 0; i < mOperation.count; ++i) {
    if (!(mOperation.outs >> i & 1)) continue;
    const ValueType& type = *mOperation.parameters[i];
    // For nil, the original argument is read again, since the patch may have changed it in place.
    // The first parameter of a member operation lies at level.top + 2, just after the object.
    int changed = lua_isnil(state, index) ? level.top + first + i + 1 : index;
    // A borrowing type would be left pointing into the temporary that Read returns, so it isn't
    // assigned.
    if (type.assign && !type.borrows) type.assign(arguments[first + i].Storage(), Read(state, changed));
    // Moves on even when nothing was assigned, because each marked parameter has its own result.
    ++index;
  }
  return result;
}

// Holds what a patch returned, and if needed the same in the operation's C++ type, for callers
// that get just a pointer.
struct ScriptPatch::Result : Object {
  ~Result() override {
    // The destructor body runs before the members end, so the converted value is destroyed while
    // the Value it may point into still exists.
    if (plain && type->destroy) type->destroy(plain.get());
  }
  void* Construct(const ValueType& as) {
    auto storage = std::make_unique<std::byte[]>(as.size);
    // If this throws, type and plain are still unset, and the destructor has nothing half made to
    // destroy.
    as.construct(storage.get(), value);
    type = &as;
    plain = std::move(storage);
    return plain.get();
  }

  Value value;
  const ValueType* type = nullptr;
  std::unique_ptr<std::byte[]> plain;  // the value in the operation's type
};

// The one before stays until the frame ends: its caller may be at work with it and have come here again.
ScriptPatch::Result& ScriptPatch::Keep(Value value) {
  Own<Result> result = engine::Make<Result>();
  result->value = std::move(value);
  // The new result is in place before the old one is handed over, so the returned reference stays
  // good until a later call replaces it.
  if (Own<Object> before = std::exchange(mResult, result))
    Environment::Of(mFunction->State()).EndLater(std::move(before));
  return *result;
}

void ScriptPatch::Make(const PatchArgument* arguments, void* result) {
  const OperationInfo& operation = mOperation;
  // Outside the try block, so that an error raised by the script itself isn't reported as a wrong
  // return value.
  Value value = Run(arguments);
  try {
    // A type that borrows points into its Value, which therefore has to be kept; others are
    // complete on their own.
    operation.result->construct(result, operation.result->borrows ? Keep(std::move(value)).value : value);
  } catch (const std::exception& error) {
    throw Error("the patch of {}.{} returned the wrong thing: {}", mOwner.name, operation.name, error.what());
  }
}

Object* ScriptPatch::ReferObject(const PatchArgument* arguments) {
  // Kept because the caller gets a bare pointer, and the script may hold no other reference to the
  // object.
  return CheckedObject(*mOperation.result, Keep(Run(arguments)).value.AsObject().Get());
}

void* ScriptPatch::Refer(const PatchArgument* arguments) {
  const ValueType& type = *mOperation.result;
  if (mOperation.Is(OperationInfo::kConstructor) || type.kind == Kind::Nothing) {
    Run(arguments);
    return nullptr;
  }
  if (type.kind == Kind::Object || type.kind == Kind::Owner) {
    Object* object = ReferObject(arguments);
    // Converts to a pointer to the operation's own class, which may differ in address from the
    // Object.
    return object ? type.fromObject(object) : nullptr;
  }
  Result& result = Keep(Run(arguments));
  const Value& value = result.value;
  // The characters belong to the kept Value, so the pointer outlasts this function.
  if (type.kind == Kind::TextPointer) return value ? const_cast<char*>(value.AsText().c_str()) : nullptr;
  // Nil becomes null where the operation returns a pointer. A text reference can't be null and
  // gets the shared absent text; other types are constructed from the nil.
  if (!value && mOperation.Is(OperationInfo::kPointer)) return nullptr;
  if (!value && type.kind == Kind::Text) return const_cast<std::string*>(&engine::kAbsentText);
  return result.Construct(type);
}

namespace {

// "game::GameTools::IntParse" of "static int game::GameTools::IntParse(const std::string &)".
std::string_view QualifiedName(std::string_view function) {
  // Separators inside template brackets are skipped. In std::vector<int> game::A::List(int), the
  // last one before the parenthesis is the space after the bracket, which leaves game::A::List.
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
  // A member operation's slot lists the type of this first, and the description doesn't.
  const void* const* type = slot.types + (operation.Is(OperationInfo::kStatic) ? 0 : 1);
  for (int i = 0; i < operation.count; ++i)
    if (type[i] != operation.parameters[i]->id) return false;
  // The slot's list must end here too. A shorter list fails in the loop already, as its null
  // equals no type, so nothing is read past the end.
  return type[operation.count] == nullptr;
}

// Overloads share a name, hence the multimap. The keys point into the slots' declarations, string
// literals that last as long as the program.
std::unordered_multimap<std::string_view, PatchSlot*>& Slots() {
  static auto& slots = *new std::unordered_multimap<std::string_view, PatchSlot*>;
  if (slots.empty())
    for (PatchSlot* slot = __start_patch_slots; slot != __stop_patch_slots; ++slot)
      slots.emplace(QualifiedName(slot->function), slot);
  return slots;
}

// For the constructors that no source writes out.
std::unordered_map<const ClassInfo*, PatchSlot>& PlainConstructors() {
  // Elements of an unordered_map keep their addresses when it grows, so pointers to these slots
  // stay valid.
  static auto& slots = *new std::unordered_map<const ClassInfo*, PatchSlot>;
  return slots;
}

// The bases' constructors come first, as they do in C++. Where a class has several, only an object made
// plainly tells which one has run.
void RunPlainConstructors(Object& made, const ClassInfo* info, bool plainly) {
  if (!info) return;
  // The recursion reaches the root first and runs its patch before those of the derived classes.
  RunPlainConstructors(made, info->Base(), false);
  auto found = PlainConstructors().find(info);
  if (found == PlainConstructors().end() || !found->second.IsTaken()) return;
  auto isConstructor = [](const OperationInfo& operation) {
    return operation.Is(OperationInfo::kConstructor);
  };
  if (plainly || std::ranges::count_if(info->operations, isConstructor) == 1)
    found->second.Run(Returning<engine::Returns::Nothing>(), {info->fromObject(&made)});
}

void OnMade(Object& made, bool plainly) {
  // typeid gives the class of the finished object; for one without a description nothing runs.
  if (Environment::IsScriptThread()) RunPlainConstructors(made, ClassInfo::Find(typeid(made)), plainly);
}

struct Target {
  PatchSlot* slot;
  OperationSet::Overload overload;
};

// The class itself, or the nearest base that its objects have the operation from.
const ClassInfo& Declaring(const ClassInfo& info, std::string_view name) {
  for (const ClassInfo* at = &info; at && at->toObject; at = at->Base()) {
    auto found = std::ranges::find(at->operations, name, &OperationInfo::name);
    // A static operation stays with the class that was named, so one that just a base declares
    // isn't found by ReadTargets.
    if (found != at->operations.end()) return found->Is(OperationInfo::kStatic) ? info : *at;
  }
  return info;
}

// The class that a script names first.
const ClassInfo& CheckedClass(lua_State* state) {
  if (const ClassInfo* info = ReadClass(state, 1)) return *info;
  throw Error("a class wanted, got {}", Describe(state, 1));
}

// The operations that a script names: a class, and "Operation" or "Operation(types)".
std::vector<Target> ReadTargets(lua_State* state) {
  const ClassInfo& info = CheckedClass(state);
  std::string wanted = luaL_checkstring(state, 2);
  // Without a parenthesis find gives npos, and the whole text is the name.
  std::string name = wanted.substr(0, wanted.find('('));
  std::vector<Target> targets;
  std::string known;
  const ClassInfo& owner = Declaring(info, name);
  for (const OperationInfo& operation : owner.operations) {
    if (operation.name != name) continue;
    PatchSlot* slot = FindSlot(owner, operation);
    // An operation without a slot can't be patched, and is left out of the message's list as well.
    if (!slot) continue;
    std::string signature = OperationSet::Signature(operation);
    known += (known.empty() ? "" : ", ") + signature;
    // The bare name takes every overload that has a slot; a name with types takes the one whose
    // signature is equal to it.
    if (wanted == name || wanted == signature) targets.push_back({slot, {&operation, &owner}});
  }
  if (targets.empty())
    throw Error("{}.{} can't be patched{}{}", info.name, wanted, known.empty() ? "" : "; there is ", known);
  return targets;
}

// Pushes a function that calls `set`, which ends with it.
void PushOwned(lua_State* state, OperationSet set) {
  // Lua frees the memory of a userdata but knows nothing of C++ destructors, hence the finaliser.
  new (lua_newuserdata(state, sizeof(OperationSet))) OperationSet(std::move(set));
  lua_createtable(state, 0, 1);
  lua_pushcfunction(state, [](lua_State* L) {
    auto* ended = static_cast<OperationSet*>(lua_touserdata(L, 1));
    std::destroy_at(ended);
    std::construct_at(ended);  // another finaliser may still call it
    return 0;
  });
  // Must be set before lua_setmetatable, which marks the userdata for finalisation only if the
  // metatable has this field by then.
  lua_setfield(state, -2, "__gc");
  lua_setmetatable(state, -2);
  PushHeldOperation(state);
}

// Makes a set that runs the operations' own bodies: Run passes over the slot's patch for each
// overload with passedOver set.
void PushOwnBodies(lua_State* state, std::vector<Target> targets) {
  OperationSet set{.exact = true};
  for (Target& target : targets) {
    set.name = fmt::format("{}.{}", target.overload.owner->name, target.overload.operation->name);
    target.overload.passedOver = target.slot;
    set.overloads.push_back(target.overload);
  }
  PushOwned(state, std::move(set));
}

// No body is saved anywhere, so a script may ask for the original before or after it sets a patch.
int PushOriginal(lua_State* state) {
  return Guarded(state, [state] {
    PushOwnBodies(state, ReadTargets(state));
    return 1;
  });
}

// Calls the patch of the class nearest to the object's own. The upvalues are the patches by class, and what
// all other objects get.
int RunPatchOfClass(lua_State* state) {
  Box* self = BoxAt(state, 1);
  const ClassInfo* info = self ? self->info : nullptr;
  // A nil is popped before the next base is tried. When a patch is found, it stays on top of the
  // arguments.
  for (; info && lua_rawgetp(state, lua_upvalueindex(1), info) == LUA_TNIL; info = info->Base())
    lua_pop(state, 1);
  // Either way the stack now holds exactly one function above the arguments, and the next line
  // moves it below them.
  if (!info) lua_pushvalue(state, lua_upvalueindex(2));
  lua_insert(state, 1);
  lua_call(state, lua_gettop(state) - 1, LUA_MULTRET);
  return lua_gettop(state);
}

// Gives the class at index 1 the patch at index 3, or takes it away for nil. Classes that inherit an
// operation share its slot, so the registry has a table of patches by class for each slot.
void ChangePatch(lua_State* state, const Target& target) {
  StackLevel level(state, 8);
  if (lua_rawgetp(state, LUA_REGISTRYINDEX, target.slot) == LUA_TNIL) {
    lua_newtable(state);
    lua_pushvalue(state, -1);
    lua_rawsetp(state, LUA_REGISTRYINDEX, target.slot);
  }
  int byClass = lua_gettop(state);
  lua_pushvalue(state, 3);
  // A nil value removes the entry, which is how RemovePatch works.
  lua_rawsetp(state, byClass, ReadClass(state, 1));

  const auto& [operation, owner, passedOver] = target.overload;
  // Looks for patches of classes other than the owner. They need a function that decides by the
  // object's class, while a patch of the owner alone can go into the slot directly.
  bool inherited = false;
  for (lua_pushnil(state); lua_next(state, byClass); lua_pop(state, 1))
    inherited |= lua_touserdata(state, -2) != owner;
  bool general = lua_rawgetp(state, byClass, owner) != LUA_TNIL;
  if (inherited) {
    // If just a derived class is patched, its objects get the patch and the others fall back to
    // the operation's own body.
    if (!general) PushOwnBodies(state, {target});
    lua_pushvalue(state, byClass);
    // Puts the table below the fallback, so that it becomes upvalue 1 and the fallback upvalue 2,
    // as RunPatchOfClass expects.
    lua_insert(state, -2);
    lua_pushcclosure(state, RunPatchOfClass, 2);
  }
  Environment& scripts = Environment::Of(state);
  // With no patch left for any class the slot is emptied, and calls go straight to the body again.
  if (!inherited && !general) return scripts.SetPatch(*target.slot, nullptr);
  scripts.SetPatch(*target.slot, std::make_unique<ScriptPatch>(
                                     *owner, *operation, scripts.Refer<Function>(state, lua_gettop(state))));
}

int SetPatch(lua_State* state) {
  return Guarded(state, [state] {
    // A nil would pass through ChangePatch as a removal, so it is refused here.
    if (lua_type(state, 3) != LUA_TFUNCTION) throw Error("a function wanted, got {}", Describe(state, 3));
    for (const Target& target : ReadTargets(state)) ChangePatch(state, target);
    return 0;
  });
}

int RemovePatch(lua_State* state) {
  // Cuts or fills the stack to two values, so that the nil lands at index 3, where ChangePatch
  // reads the patch.
  lua_settop(state, 2);
  lua_pushnil(state);
  return Guarded(state, [state] {
    for (const Target& target : ReadTargets(state)) ChangePatch(state, target);
    return 0;
  });
}

int PushBase(lua_State* state) {
  return Guarded(state, [state] {
    const ClassInfo& info = CheckedClass(state);
    std::string name = luaL_checkstring(state, 2);
    // The first base that has the operation, itself or from its own bases, supplies the whole set.
    for (const ClassInfo* const* base : info.bases) {
      if (!*base) continue;
      OperationSet set = OperationSet::Of(**base, name);
      // Without this, a call on a derived object could end up in the derived version again.
      set.exact = true;
      if (set.overloads.empty()) continue;
      PushOwned(state, std::move(set));
      return 1;
    }
    throw Error("no base of {} has {}", info.name, name);
  });
}

}  // namespace

// Finds the slot by name in either namespace and then by argument types. Null means that the
// operation can't be patched.
PatchSlot* FindSlot(const ClassInfo& owner, const OperationInfo& operation) {
  bool hasNoSelf = !owner.toObject && !owner.value;  // a plain value that can't be copied
  if (hasNoSelf && !operation.Is(OperationInfo::kStatic)) return nullptr;
  std::string name = fmt::format("{}::{}", owner.name, operation.name);
  for (std::string_view space : {"game::", "engine::"}) {
    auto [first, last] = Slots().equal_range(std::string(space) + name);
    for (; first != last; ++first)
      if (Takes(*first->second, operation)) return first->second;
  }
  // In the Itanium ABI a nested name begins with N, followed by each part with its length, so this
  // picks the classes in the namespace game.
  bool isClients = owner.type && std::string_view(owner.type->name()).starts_with("N4game");
  // What remains is a constructor without parameters, of a client class whose objects derive from
  // Object. It may have no slot of its own, so one is made for it.
  if (!operation.Is(OperationInfo::kConstructor) || operation.count > 0 || !owner.fromObject || !isClients)
    return nullptr;
  // The hook is set once such a slot is asked for. The new slot is still empty, and an empty slot
  // is skipped when objects are made.
  Object::sOnMade = OnMade;
  return &PlainConstructors()[&owner];
}

void OpenPatches(lua_State* state) {
  // Set takes a class, the operation's text and a function; the others take the first two. The
  // indexes 1 to 3 used above follow this order.
  const luaL_Reg functions[] = {{"Set", SetPatch},
                                {"Remove", RemovePatch},
                                {"Original", PushOriginal},
                                {"Base", PushBase},
                                {nullptr, nullptr}};
  luaL_newlib(state, functions);
  lua_setglobal(state, "Patch");
}

}  // namespace script
