/*
 * Finds descriptions of classes and uses them to read, set, author and call members of objects
 * whose type is known only at run time. Register fills the tables, and searches for members go
 * through a class first and then depth-first through its bases. Calls, including getters and
 * setters, pass through OperationInfo::Invoke, which turns the values into arguments in a
 * CallFrame, runs the operation and makes a Value of its result. Authored text goes from
 * ParseField through Parse and ReadAuthored to Set. Classes must be registered before they are
 * looked up by type, because Find remembers its answers, even empty ones.
 */
#include "engine/core/classes/ClassInfo.h"

#include <cxxabi.h>

#include <map>
#include <typeindex>

#include "engine/core/Error.h"
#include "engine/core/classes/CallFrame.h"
#include "engine/core/classes/TypeName.h"
#include "engine/core/text/Text.h"

namespace engine {

namespace {

struct Classes {
  std::vector<const ClassInfo*> all;
  std::unordered_map<std::string_view, const ClassInfo*> byName;
  std::unordered_map<std::type_index, const ClassInfo*> byType;
  std::unordered_map<std::type_index, const ClassInfo*> nearest;  // grows as classes are asked for
};

Classes& AllClasses() {
  // Allocated and not destroyed, so lookups still work while other statics are ending.
  static Classes& classes = *new Classes;
  return classes;
}

}  // namespace

const ClassInfo* ClassInfo::Find(std::string_view name) {
  auto found = AllClasses().byName.find(name);
  return found == AllClasses().byName.end() ? nullptr : found->second;
}

const ClassInfo* ClassInfo::Find(const std::type_info& type) {
  // Puts in a null that counts as the answer until a better one is found; a class that has no
  // description is therefore searched just once.
  auto [place, added] = AllClasses().nearest.try_emplace(type);
  if (!added) return place->second;
  if (const ClassInfo* own = FindExactly(type)) return place->second = own;
  // A class without a description, such as one that only a source file knows: its first base counts.
  const std::type_info* base = nullptr;
  // The C++ ABI's own type records tell the bases: one form for a class with a single plain base,
  // the other for several or virtual ones.
  if (auto* single = dynamic_cast<const abi::__si_class_type_info*>(&type)) base = single->__base_type;
  if (auto* several = dynamic_cast<const abi::__vmi_class_type_info*>(&type))
    base = several->__base_info[0].__base_type;
  const ClassInfo* nearest = base ? Find(*base) : nullptr;
  // Looked up anew because the recursive Find may have grown the table, which makes `place`
  // invalid.
  return AllClasses().nearest[type] = nearest;
}

const ClassInfo* ClassInfo::FindExactly(const std::type_info& type) {
  auto found = AllClasses().byType.find(type);
  return found == AllClasses().byType.end() ? nullptr : found->second;
}

const ClassInfo& ClassInfo::Of(const Object& object) {
  if (const ClassInfo* info = Find(typeid(object))) return *info;
  throw Error("the class {} has no description", TypeName(typeid(object)));
}

std::span<const ClassInfo* const> ClassInfo::All() {
  return AllClasses().all;
}

// The tables keep pointers to the descriptions, which must therefore stay where they are. Of two
// with the same name, the later one is found.
void ClassInfo::Register(std::span<const ClassInfo> classes) {
  for (const ClassInfo& info : classes) {
    AllClasses().all.push_back(&info);
    if (!info.type) continue;
    AllClasses().byName[info.name] = &info;
    AllClasses().byType[*info.type] = &info;
    *info.place = &info;
  }
}

bool ClassInfo::Is(const ClassInfo& other) const {
  if (this == &other) return true;
  // A link to a base is a pointer to a pointer, and one that is still null is skipped.
  for (const ClassInfo* const* base : bases)
    if (*base && (*base)->Is(other)) return true;
  return false;
}

const FieldInfo* ClassInfo::FindField(std::string_view fieldName) const {
  // Own fields come first, so a field hides one of the same name in a base.
  for (const FieldInfo& field : fields)
    if (field.name == fieldName) return &field;
  for (const ClassInfo* const* base : bases)
    if (const FieldInfo* field = *base ? (*base)->FindField(fieldName) : nullptr) return field;
  return nullptr;
}

const OperationInfo* ClassInfo::FindOperation(std::string_view operationName, int arguments) const {
  // The number of arguments must fit as well: with one required and three in all, 1 to 3 are
  // accepted. An operation that doesn't fit doesn't hide one in a base that does.
  for (const OperationInfo& operation : operations)
    if (operation.name == operationName && !operation.Is(OperationInfo::kConstructor) &&
        operation.required <= arguments && arguments <= operation.count)
      return &operation;
  for (const ClassInfo* const* base : bases)
    if (*base)
      if (const OperationInfo* operation = (*base)->FindOperation(operationName, arguments)) return operation;
  return nullptr;
}

// Prefers a described ToString, then the real class name for objects. A struct lists its stored
// fields: one named Size with 2 and 3 reads Size(2, 3). For a class of objects, `self` must point
// to the Object part.
std::string ClassInfo::TextOf(const void* self) const {
  if (const OperationInfo* own = FindOperation("ToString", 0))
    return own->Invoke(const_cast<void*>(self), {}).ToText();
  if (fromObject) return TypeName(typeid(*static_cast<const Object*>(self)));
  std::string parts;
  for (const FieldInfo& field : fields)
    if (!field.IsClassWide() && !field.getter)
      parts += (parts.empty() ? "" : ", ") + field.Get(self).ToText();
  return fmt::format("{}({})", name, parts);
}

Own<Object> ClassInfo::MakeObject() const {
  // A constructor whose arguments all have defaults will do as well, since only the required ones
  // count.
  for (const OperationInfo& operation : operations)
    if (operation.Is(OperationInfo::kConstructor) && operation.call && operation.required == 0)
      return operation.Invoke(nullptr, {}).AsOwned();
  return nullptr;
}

void* FieldInfo::Place(void* self) const {
  // A field with a fixed address needs no object, so `self` isn't looked at.
  if (address) return address;
  // The Object part needn't lie at the start of the class, while the offset counts from the start,
  // so the pointer is converted first.
  if ((*owner)->fromObject) self = (*owner)->fromObject(static_cast<Object*>(self));
  return static_cast<std::byte*>(self) + offset;
}

Value FieldInfo::Get(const void* self) const {
  void* object = const_cast<void*>(self);
  return getter ? getter->Invoke(object, {}) : type->toValue(Place(object));
}

void FieldInfo::Set(void* self, const Value& value) const {
  // A field with a getter that isn't marked read-only must have a setter, as it is used below
  // without a test.
  if (readOnly || (!getter && !type->assign)) throw Error("{} can't be set", name);
  if (getter) {
    setter->Invoke(self, {&value, 1});
  } else {
    type->assign(Place(self), value);
  }
}

// What an authored text stands for.
static Value ReadAuthored(std::string_view text, const ValueType& type, const FieldInfo::Follow& follow) {
  // The order decides: references and types with a parser of their own go first, then `present`
  // leads to the type inside, then come lists and at last structs made of fields.
  if (type.refersTo) return follow(text, *type.refersTo);
  if (type.parse) return type.parse(text);
  if (type.present) return ReadAuthored(text, *type.present, follow);
  if (type.element && !type.key) {
    ValueList list;
    // An empty text is an empty list and isn't split at all. Otherwise "1; 2" gives two elements,
    // trimmed before they are read.
    if (!text.empty())
      for (std::string_view part : Split(text, ';'))
        list.push_back(ReadAuthored(Trimmed(part), *type.element, follow));
    return list;
  }
  const ClassInfo* info = *type.info;
  if (!info || !info->value || !type.makeEmpty)
    throw Error("a {} can't be authored", TypeName(*type.cppType));
  CallFrame made;
  void* value = made.Reserve(type.size);
  type.makeEmpty(value);
  // Noted only after makeEmpty, so a value that wasn't made isn't destroyed. From here on it ends
  // with the frame, even if a part below raises an Error.
  made.EndWithFrame(type, value);
  std::vector<std::string_view> parts = Split(text, '=');
  if (parts.size() > info->fields.size())
    throw Error("'{}' has more than {} parts", text, info->fields.size());
  // Parts fill the fields in their described order: "2=3" sets the first to 2 and the second to 3.
  // Missing parts leave their fields as makeEmpty made them.
  for (size_t i = 0; i < parts.size(); ++i) info->fields[i].Parse(value, Trimmed(parts[i]), follow);
  return type.toValue(value);
}

void FieldInfo::Parse(void* self, std::string_view text, const Follow& follow) const {
  Set(self, ReadAuthored(text, *type, follow));
}

void ClassInfo::ParseField(void* self, std::string_view path, std::string_view text,
                           const FieldInfo::Follow& follow) const {
  size_t dot = path.find('.');
  const FieldInfo* field = FindField(path.substr(0, dot));
  if (field && dot == std::string_view::npos) return field->Parse(self, text, follow);
  // A stored struct is entered in place, so the change reaches the object itself. Through a getter
  // there would be only a copy to write to.
  if (field && field->type->kind == ValueType::Kind::Struct && !field->getter)
    return (*field->type->info)->ParseField(field->Place(self), path.substr(dot + 1), text, follow);
  Value inner = field ? field->Get(self) : Value();
  if (inner.GetKind() != Value::Kind::Object) throw Error("there is no such field");
  Object& object = *inner.AsObject();
  // Goes on with the description of the object's real class, which may have fields that the
  // declared type lacks.
  Of(object).ParseField(&object, path.substr(dot + 1), text, follow);
}

Value OperationInfo::Invoke(void* self, std::span<const Value> given) const {
  if (!call) throw Error("{} can't be called", name);
  if (int(given.size()) < required || given.size() > count)
    throw Error("{} takes {} arguments, not {}", name, count, given.size());
  CallFrame frame;
  frame.self = self;
  frame.count = int(given.size());
  for (int i = 0; i < frame.count; ++i) {
    // Bit i of `outs` marks argument i, with 4 meaning the third. Nothing given for a marked one
    // goes through Take instead of becoming absent.
    bool isAbsent = given[i].IsNothing() && !(outs >> i & 1);
    // Types without an absent form give null here and are converted from nothing in the usual way.
    // Absent ones point to shared constants, which the frame doesn't destroy.
    frame.arguments[i] = isAbsent ? AbsentOf(*parameters[i]) : nullptr;
    if (!frame.arguments[i]) frame.Take(i, *parameters[i], given[i]);
  }
  return frame.Run(*this);
}

Object* CheckedObject(const ValueType& type, Object* object) {
  if (!object) return nullptr;
  const ClassInfo* wanted = *type.info;
  const ClassInfo* info = wanted ? ClassInfo::Find(typeid(*object)) : nullptr;
  // The descriptions are tried first; a class they don't connect can still pass by the type's own
  // conversion.
  if ((info && info->Is(*wanted)) || type.fromObject(object)) return object;
  throw Error("{} wanted, but the object is {}", TypeName(*type.refersTo), TypeName(typeid(*object)));
}

void* AbsentOf(const ValueType& type) {
  if (type.kind == ValueType::Kind::Text) return const_cast<std::string*>(&kAbsentText);
  if (type.id == TypeId<std::vector<uint8_t>>()) return const_cast<std::vector<uint8_t>*>(&kAbsentBytes);
  return nullptr;
}

void* CallFrame::ReserveMore(size_t size) {
  // The extra element makes up for the remainder that the division drops.
  size_t count = size / sizeof(std::max_align_t) + 1;
  // Earlier blocks are kept behind the new one and stay where they are, since arguments point into
  // them.
  mMore = std::make_unique<More>(More{std::make_unique<std::max_align_t[]>(count), std::move(mMore)});
  return mMore->space.get();
}

void CallFrame::Take(int index, const ValueType& type, const Value& value) {
  if (type.kind == ValueType::Kind::Object) {
    arguments[index] = CheckedObject(type, value.AsObject().Get());
    return;
  }
  arguments[index] = Reserve(type.size);
  // Raises when the value doesn't fit, before the argument is noted for destruction.
  type.construct(arguments[index], value);
  EndWithFrame(type, arguments[index]);
}

Value CallFrame::Run(const OperationInfo& operation) {
  const ValueType& type = *operation.result;
  for (int i = 0; i < count; ++i)
    if (operation.present >> i & 1 && !arguments[i]) throw Error("argument {} is absent", i + 1);
  // An operation that returns a reference sets `result` itself to something that lives elsewhere.
  // Any other gets room here in which to make its result.
  bool inPlace = !operation.Is(OperationInfo::kReference);
  if (inPlace && type.size) result = Reserve(type.size);
  operation.call(*this);
  switch (type.kind) {
    case ValueType::Kind::Nothing:
      return Value();
    case ValueType::Kind::Object:
      return Ref<Object>(static_cast<Object*>(result));
    case ValueType::Kind::Owner: {
      auto* owner = static_cast<Own<Object>*>(result);
      Value value(std::move(*owner));
      // This result isn't noted with the frame, so the emptied owner is ended by hand once its
      // object has moved into the value.
      owner->~Own();
      return value;
    }
    default:
      if (!result || result == &kAbsentText) return Value();
      // Only a result made in the frame is ended by it; one returned by reference belongs to
      // somebody else. Noted before toValue, it is destroyed even if that raises.
      if (inPlace) EndWithFrame(type, result);
      return type.toValue(result);
  }
}

namespace {

struct NamedOperation {
  const OperationInfo* operation = nullptr;
  size_t arguments = 0;
};

// With or without the argument that is there, if it can be.
NamedOperation FindNamed(const std::type_info& type, std::string_view name, bool hasArgument) {
  const ClassInfo* info = ClassInfo::Find(type);
  // With an argument at hand, the form taking one is tried first and then the one taking none;
  // without an argument it is the other way round.
  for (bool takesIt : {hasArgument, !hasArgument})
    if (const OperationInfo* found = info ? info->FindOperation(name, takesIt) : nullptr)
      return {found, takesIt};
  return {};
}

}  // namespace

bool CallByName(Object& object, std::string_view operation, const Value& argument) {
  // A crowd's clips call the same few operations in every step.
  using ByType = std::unordered_map<const std::type_info*, NamedOperation>;
  // There is one table for calls without an argument and one for calls with it, as the choice of
  // operation depends on that. std::less<> finds a name without making a string of it.
  static auto& known = *new std::array<std::map<std::string, ByType, std::less<>>, 2>;
  auto& byName = known[!argument.IsNothing()];
  auto types = byName.find(operation);
  if (types == byName.end()) types = byName.emplace(operation, ByType()).first;
  auto [found, isNew] = types->second.try_emplace(&typeid(object));
  // A miss is remembered too, as an entry without an operation.
  if (isNew) found->second = FindNamed(typeid(object), operation, !argument.IsNothing());
  if (!found->second.operation) return false;
  // The span covers one value or none, whichever the found form takes.
  found->second.operation->Invoke(&object, {&argument, found->second.arguments});
  return true;
}

int64_t ParseConstant(const ClassInfo* enumeration, std::string_view name) {
  if (enumeration)
    for (const ConstantInfo& constant : enumeration->constants)
      if (constant.name == name) return constant.value;
  // Reached when no constant has this name or there is no enumeration, so a constant can also be
  // written as its number.
  return ParseText<int64_t>(name);
}

}  // namespace engine
