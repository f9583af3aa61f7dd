#pragma once

#include <unordered_map>

#include "engine/core/classes/Collection.h"
#include "script/Guarded.h"
#include "script/Reference.h"
#include "script/Stack.h"

namespace script {

// A table of a script.
class Table : public engine::Collection, public Reference {
 public:
  Table(lua_State* state, int index) : Reference(state, index) {}

  // Reads and writes as the script does, with its meta table. Missing keys read as T's empty value.
  template <class T = engine::Value, class Key>
  T Get(const Key& key) const {
    Access access(*this);
    PushAs(access.state, key);
    return access.Read() ? ReadAs<T>(access.state, -1) : T();
  }
  template <class Key, class T>
  void Set(const Key& key, const T& value) const {
    Access access(*this);
    PushAs(access.state, key);
    PushAs(access.state, value);
    access.Write();
  }
  void SetMetatable(const Table& metatable) const;

  // Copies, which stay until the frame ends.
  const engine::ValueList& AsList() const override;
  const engine::ValueMap& AsMap() const override;

  // The objects by which the table implements interfaces.
  std::unordered_map<const engine::ClassInfo*, engine::Ref<engine::Object>> implementations;

 private:
  struct Access : StackLevel {
    explicit Access(const Table& table);
    bool Read();  // the value of the key on top; false for nil
    void Write();
  };
};

}  // namespace script
