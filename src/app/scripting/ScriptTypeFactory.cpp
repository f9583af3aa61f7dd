/*
 * Gives scripts components, tables and callbacks that are asked for by the name of a type or an
 * operation. The list functions work out the empty value of the element type first and fill a
 * table with it. The delegate functions look up the class and wrap it, the target and the
 * operation name in a NamedCallback, which picks the overload by argument count at each call.
 * Names that can't be resolved there throw an error.
 */
#include "app/scripting/ScriptTypeFactory.h"

#include "app/export/DataType.h"
#include "engine/core/classes/ClassInfo.h"

namespace game {

namespace {

// Plain type names are settled before any class is looked up. "float" and "double" give 0.0 and
// other numbers the integer 0, so the Value has the right kind from the start. The remaining plain
// kinds, such as texts, give an empty Value.
Value EmptyValueOf(const std::string& type) {
  std::string kind = DataType::GetValueType(type);
  if (kind == DataType::Number) return type == "float" || type == "double" ? Value(0.0) : Value(0);
  if (kind == DataType::Bool) return false;
  if (!kind.empty()) return {};
  const ClassInfo* info = ClassInfo::Find(type);
  if (!info) throw Error("there is no type {}", type);
  // A class that lists constants is represented by the number 0, whether or not one of them has
  // that value.
  if (!info->constants.empty()) return 0;
  // Only a value class gets an instance of its own, from the first constructor that requires no
  // argument. Any other class ends with the empty Value below.
  for (const OperationInfo& operation : info->operations)
    if (info->value && operation.Is(OperationInfo::kConstructor) && operation.required == 0)
      return operation.Invoke(nullptr, {});
  return {};
}

// Calls the overload of an operation that takes as many arguments as come.
class NamedCallback : public StandIn {
 public:
  // `info` is null when there is no class for it.
  static Value For(const ClassInfo* info, Object* target, const std::string& name) {
    if (!info) throw Error("there is no class for the operation {}", name);
    return Of<NamedCallback>(
        fmt::format("{}.{} of {}", info->name, name, target ? target->InstanceNumber() : 0), info, target,
        name);
  }

  NamedCallback(const ClassInfo* info, Object* target, const std::string& name)
      : mInfo(info), mTarget(target), mTargetNumber(target ? target->InstanceNumber() : 0), mName(name) {
    // Tries every argument count from 0 to the limit, so that a wrong name fails when the callback
    // is made and not at its first call.
    for (int count = 0; count <= kMostArguments; ++count)
      if (Find(count)) return;
    throw Error("{} has no {}operation {}", info->name, mTargetNumber ? "" : "class-wide ", name);
  }

  Value Call(std::span<const Value> arguments) override {
    // A number without an object means that the target has gone since: the call then does nothing.
    // For a class-wide operation both are empty and the call goes on.
    if (mTargetNumber && !mTarget) return {};
    const OperationInfo* operation = Find(int(arguments.size()));
    if (!operation) throw Error("{}.{} doesn't take {} arguments", mInfo->name, mName, arguments.size());
    // Holds the target until the call returns, as the operation itself may let go of its last
    // owner.
    const Own<Object> kept = KeepOwned(mTarget.Get());
    return operation->Invoke(mTarget.Get(), arguments);
  }

 private:
  static constexpr int kMostArguments = 16;

  const OperationInfo* Find(int count) const {
    const OperationInfo* operation = mInfo->FindOperation(mName, count);
    // Without a target only a static operation will do; with one, static and instance operations
    // are both accepted.
    return operation && (mTargetNumber || operation->Is(OperationInfo::kStatic)) ? operation : nullptr;
  }

  const ClassInfo* mInfo;
  Ref<Object> mTarget;
  // Kept apart from mTarget because it must still tell the two cases apart once the object is
  // gone.
  int32_t mTargetNumber;  // 0 for a class-wide operation
  std::string mName;
};

}  // namespace

Component* ScriptTypeFactory::AddMissingComponent(SceneObject& go, const std::string& cmpType) {
  PATCHABLE(go, cmpType);
  Component* component = go.Get(cmpType);
  return component ? component : &go.Add(cmpType);
}

ValueList ScriptTypeFactory::CreateArray(const std::string& type, int length) {
  PATCHABLE(type, length);
  return ValueList(length, EmptyValueOf(type));
}

ValueList ScriptTypeFactory::CreateList(const std::string& type) {
  PATCHABLE(type);
  // The type is resolved even though the list starts with no elements, so an unknown name throws
  // here.
  return ValueList(0, EmptyValueOf(type));
}

Value ScriptTypeFactory::CreateDictionary(const std::string& keyType, const std::string& valueType) {
  PATCHABLE(keyType, valueType);
  return ValueMap();
}

Value ScriptTypeFactory::CreateDelegate(Object& target, const std::string& operation) {
  PATCHABLE(target, operation);
  // typeid looks at the object's actual class, so operations of a derived class are found through
  // the base reference.
  return NamedCallback::For(ClassInfo::Find(typeid(target)), &target, operation);
}

Value ScriptTypeFactory::CreateDelegate(const std::string& type, const std::string& operation) {
  PATCHABLE(type, operation);
  return NamedCallback::For(ClassInfo::Find(type), nullptr, operation);
}

}  // namespace game
