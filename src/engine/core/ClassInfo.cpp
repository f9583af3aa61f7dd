/*
 * Keeps class descriptions in two tables, by name and by type, and finds members and calls
 * operations through them. Register stores pointers into the span it gets, so the descriptions
 * must stay in place, and it has to run before a lookup can find them. Member searches climb from
 * a class through Base, which uses the type table again.
 */
#include "engine/core/ClassInfo.h"

#include <typeindex>

#include "engine/core/Error.h"
#include "engine/core/TypeName.h"

namespace engine {

namespace {

struct Classes {
  std::unordered_map<std::string_view, const ClassInfo*> byName;
  std::unordered_map<std::type_index, const ClassInfo*> byType;
};

Classes& AllClasses() {
  // Made on first use, so it is ready even for a caller that runs during static initialisation.
  static Classes classes;
  return classes;
}

template <class Member>
const Member* FindMember(const ClassInfo* info, std::span<const Member> ClassInfo::*members,
                         std::string_view name) {
  // The class itself comes first, so its member hides one of the same name in a base.
  for (; info; info = info->Base())
    for (const Member& member : info->*members)
      if (member.name == name) return &member;
  return nullptr;
}

}  // namespace

const ClassInfo* ClassInfo::Find(std::string_view name) {
  auto found = AllClasses().byName.find(name);
  return found == AllClasses().byName.end() ? nullptr : found->second;
}

const ClassInfo* ClassInfo::Find(const std::type_info& type) {
  auto found = AllClasses().byType.find(type);
  return found == AllClasses().byType.end() ? nullptr : found->second;
}

const ClassInfo& ClassInfo::Of(const Object& object) {
  if (const ClassInfo* info = Find(typeid(object))) return *info;
  throw Error("the class {} has no description", TypeName(typeid(object)));
}

void ClassInfo::Register(std::span<const ClassInfo> classes) {
  for (const ClassInfo& info : classes) {
    AllClasses().byName[info.name] = &info;
    AllClasses().byType[*info.type] = &info;
  }
}

const FieldInfo* ClassInfo::FindField(std::string_view fieldName) const {
  return FindMember(this, &ClassInfo::fields, fieldName);
}

const MessageInfo* ClassInfo::FindMessage(std::string_view messageName) const {
  return FindMember(this, &ClassInfo::messages, messageName);
}

bool CallByName(Object& object, std::string_view operation, const Value& argument) {
  const ClassInfo* info = ClassInfo::Find(typeid(object));
  const MessageInfo* message = info ? info->FindMessage(operation) : nullptr;
  // An undescribed class and an unknown operation both end here, without an error.
  if (!message) return false;
  message->call(object, argument);
  return true;
}

}  // namespace engine
