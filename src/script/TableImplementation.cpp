/*
 * Lets a script table stand in for an engine interface. ReadFor chooses between a plain read and
 * Implement, which makes one object per table and interface around an Answers and notes it in the
 * table's implementations. Each operation then becomes a call of the table's function with the
 * same name.
 */
#include "script/TableImplementation.h"

#include "engine/core/classes/Implementation.h"
#include "script/Environment.h"

namespace script {

using engine::Object;
using engine::Own;
using engine::Value;

namespace {

class Answers : public engine::Implementation, public engine::Keeper {
 public:
  explicit Answers(Own<Table> table) : mTable(std::move(table)) {}

  Value Answer(const char* operation, std::span<const Value> arguments) override {
    auto function = mTable->Get<Own<Function>>(operation);
    // An operation for which the table has no function answers with an empty value.
    if (!function) return {};
    engine::ValueList all{Own<Object>(mTable)};
    all.insert(all.end(), arguments.begin(), arguments.end());
    return function->Call(all);
  }
  Object& Implementer() override { return *mTable; }
  void ListOwned(std::vector<Object*>& owned) const override { owned.push_back(mTable.Get()); }

 private:
  // The owning handle points from here to the table; the table's own map holds the finished object
  // as a Ref.
  Own<Table> mTable;
};

}  // namespace

Own<Object> Implement(lua_State* state, int index, const engine::ClassInfo& interface) {
  Own<Table> table = Environment::Of(state).Refer<Table>(state, index);
  // The lookup makes an empty entry on first use. The reference to it stays good even if the map
  // grows before it is filled, since a rehash doesn't move elements.
  engine::Ref<Object>& known = table->implementations[&interface];
  if (known) return Own<Object>(known.Get());
  Own<Object> made = interface.implement(engine::Make<Answers>(table));
  known = made;
  return made;
}

Value ReadFor(lua_State* state, int index, const engine::ValueType& type) {
  const engine::ClassInfo* wanted = type.info ? *type.info : nullptr;
  // Both conditions must hold: the wanted class can be implemented and the value is a table.
  // Otherwise the value is read as it is.
  bool implements = wanted && wanted->implement && lua_istable(state, index);
  return implements ? Value(Implement(state, index, *wanted)) : Read(state, index);
}

}  // namespace script
