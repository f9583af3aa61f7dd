#include "script/Cycles.h"

#include "engine/core/Log.h"
#include "script/Box.h"
#include "script/ClassTables.h"
#include "script/Environment.h"

namespace script {

using engine::ClassInfo;
using engine::FieldInfo;
using engine::Object;
using engine::ValueType;

namespace {

const std::vector<const FieldInfo*>& OwningFields(const ClassInfo& info);

bool MayOwn(const ValueType& type) {
  if (type.listOwned) return true;
  if (type.present) return MayOwn(*type.present);
  if (type.container) return (type.element && MayOwn(*type.element)) || (type.key && MayOwn(*type.key));
  return type.kind == ValueType::Kind::Struct && *type.info && !OwningFields(**type.info).empty();
}

// The fields by which an object or struct of the class may own objects.
const std::vector<const FieldInfo*>& OwningFields(const ClassInfo& info) {
  static auto& known = *new std::unordered_map<const ClassInfo*, std::vector<const FieldInfo*>>;
  auto [place, added] = known.try_emplace(&info);
  std::vector<const FieldInfo*>& owning = place->second;
  if (!added) return owning;
  for (std::span<const FieldInfo> fields : {info.fields, info.innerFields})
    for (const FieldInfo& field : fields)
      if (!field.getter && !field.address && MayOwn(*field.type)) owning.push_back(&field);
  for (const ClassInfo* const* base : info.bases)
    if (*base) owning.insert(owning.end(), OwningFields(**base).begin(), OwningFields(**base).end());
  return owning;
}

void ListOwned(const ValueType& type, void* place, std::vector<Object*>& owned) {
  if (type.listOwned) return type.listOwned(place, owned);
  if (!MayOwn(type)) return;
  if (type.present) {
    void* present = type.unwrap(place);
    const bool isWithin = uintptr_t(present) - uintptr_t(place) < type.size;  // or others may share it
    if (present && isWithin) ListOwned(*type.present, present, owned);
  } else if (!type.container) {
    for (const FieldInfo* field : OwningFields(**type.info))
      ListOwned(*field->type, field->Place(place), owned);
  } else if (type.container->IsNumbered()) {
    for (size_t i = 0; void* element = type.container->find(place, &i); ++i)
      ListOwned(*type.element, element, owned);
  } else {
    struct Visitor {
      const ValueType& type;
      std::vector<Object*>& owned;
    } visitor{type, owned};
    auto visit = [](void* visiting, const void* key, const void* element) {
      auto& [map, into] = *static_cast<Visitor*>(visiting);
      ListOwned(*map.key, const_cast<void*>(key), into);
      if (element) ListOwned(*map.element, const_cast<void*>(element), into);
    };
    type.container->each(place, visit, &visitor);
  }
}

std::vector<Object*> ObjectsOwnedBy(Object& object) {
  std::vector<Object*> owned;
  if (auto* keeper = dynamic_cast<engine::Keeper*>(&object)) {
    keeper->ListOwned(owned);
    return owned;
  }
  for (const FieldInfo* field : OwningFields(DescriptionOf(object)))
    ListOwned(*field->type, field->Place(&object), owned);
  return owned;
}

// The objects that are there for scripts alone: all their owners are scripts or others of them. An owner that
// the descriptions don't show, say a local, makes the object one of the client's.
class ObjectsOfScripts {
 public:
  explicit ObjectsOfScripts(std::span<Object* const> heldByScripts) {
    for (Object* object : heldByScripts) CountOwner(object);
    while (!mNew.empty()) {
      Object* object = mNew.back();
      mNew.pop_back();
      if (auto* reference = dynamic_cast<Reference*>(object)) {
        references.push_back(reference);
        continue;
      }
      std::vector<Object*> owned = ObjectsOwnedBy(*object);
      for (Object* one : owned) CountOwner(one);
      mKnown[object].owned = std::move(owned);
    }
  }

  std::vector<Reference*> references;  // to tables and functions that only these objects hold

  // Those that the object owns.
  std::vector<Object*> OwnedBy(Object* object) const {
    std::vector<Object*> owned = mKnown.at(object).owned;
    std::erase_if(owned, [&](Object* one) { return mKnown.at(one).owners < one->OwnerCount(); });
    return owned;
  }

 private:
  struct Known {
    uint32_t owners = 0;
    std::vector<Object*> owned;
  };

  void CountOwner(Object* object) {
    if (++mKnown[object].owners == object->OwnerCount()) mNew.push_back(object);
  }

  std::unordered_map<Object*, Known> mKnown;
  std::vector<Object*> mNew;
};

const char kAnchors = 0;  // the key of the table that PutAnchorsBack reads

// Lets go of scripts' tables and functions as Lua wants it: from here on the userdata of an object keeps what
// the object holds, and Lua finds out what nobody else keeps.
class Loosening {
 public:
  explicit Loosening(lua_State* state) : mState(state), mCache(lua_gettop(state) + 1) {
    lua_rawgeti(state, LUA_REGISTRYINDEX, Environment::Of(state).ObjectCache());
    for (lua_pushnil(state); lua_next(state, mCache); lua_pop(state, 1)) {
      TakeUserdata();
      auto* box = static_cast<ObjectBox*>(lua_touserdata(state, -1));
      if (box->owner) mHeld.push_back(box->owner.Get());
    }
  }
  ~Loosening() { lua_settop(mState, mCache - 1); }

  bool Run() {
    ObjectsOfScripts objects(mHeld);
    if (objects.references.empty()) return false;
    lua_newtable(mState);  // a userdata -> what it keeps
    lua_createtable(mState, 0, 1);
    lua_pushliteral(mState, "k");
    lua_setfield(mState, -2, "__mode");
    lua_setmetatable(mState, -2);
    for (Object* object : mHeld) {
      if (objects.OwnedBy(object).empty()) continue;
      PushUserdata(object);
      lua_newtable(mState);
      Anchor(objects, object);
      lua_rawset(mState, -3);
    }
    lua_rawsetp(mState, LUA_REGISTRYINDEX, &kAnchors);
    for (const Reference* reference : objects.references) {
      lua_pushboolean(mState, false);  // not nil, or the place would be given away
      lua_rawseti(mState, LUA_REGISTRYINDEX, reference->Key());
    }
    return true;
  }

 private:
  // In the cache, a callback is the function that has its userdata as an upvalue.
  void TakeUserdata() {
    if (lua_isfunction(mState, -1) && lua_getupvalue(mState, -1, 1)) lua_replace(mState, -2);
  }
  void PushUserdata(Object* object) {
    lua_rawgetp(mState, mCache, object);
    TakeUserdata();
  }

  // Whether the userdata on top is the object's, not one left over from another that stood in its memory.
  bool KeepsOnTop(const Object* object) {
    auto* box = lua_isuserdata(mState, -1) ? static_cast<ObjectBox*>(lua_touserdata(mState, -1)) : nullptr;
    return box && box->owner.Get() == object;
  }

  // Adds what the object holds to the table on top.
  void Anchor(const ObjectsOfScripts& objects, Object* object) {
    for (Object* owned : objects.OwnedBy(object)) {
      if (auto* reference = dynamic_cast<Reference*>(owned)) {
        reference->PushOnto(mState);
        lua_rawseti(mState, -2, reference->Key());
      } else if (PushUserdata(owned); KeepsOnTop(owned)) {  // which keeps the rest
        lua_pushboolean(mState, true);
        lua_rawset(mState, -3);
      } else {
        lua_pop(mState, 1);
        Anchor(objects, owned);
      }
    }
  }

  lua_State* mState;
  int mCache;
  std::vector<Object*> mHeld;
};

int PutAnchorsBack(lua_State* state) {
  if (lua_rawgetp(state, LUA_REGISTRYINDEX, &kAnchors) == LUA_TNIL) return 0;
  for (lua_pushnil(state); lua_next(state, -2); lua_pop(state, 1))
    for (lua_pushnil(state); lua_next(state, -2); lua_pop(state, 1))
      if (lua_isinteger(state, -2)) {
        lua_pushvalue(state, -1);
        lua_rawseti(state, LUA_REGISTRYINDEX, lua_tointeger(state, -3));
      }
  lua_pushnil(state);
  lua_rawsetp(state, LUA_REGISTRYINDEX, &kAnchors);
  return 0;
}

// The youngest finaliser is the first to run, so all others, and what they call, find the anchors in place.
void LeaveForFinaliser(lua_State* state, lua_CFunction function) {
  lua_newuserdata(state, 0);
  lua_createtable(state, 0, 1);
  lua_pushcfunction(state, function);
  lua_setfield(state, -2, "__gc");
  lua_setmetatable(state, -2);
  lua_pop(state, 1);
}

// A full collection by Lua alone. Finalisers that fail are logged; false when they make new ones without end.
bool Collect(lua_State* state) {
  constexpr int kMostFaults = 100;
  for (int faults = 0; faults < kMostFaults; ++faults) {
    lua_pushcfunction(state, [](lua_State* state) { return lua_gc(state, LUA_GCCOLLECT, 0); });
    if (lua_pcall(state, 0, 0, 0) == LUA_OK) return true;
    engine::Log::Error(lua_tostring(state, -1));
    lua_pop(state, 1);
  }
  return false;
}

}  // namespace

void CollectWithCycles(lua_State* state, const std::function<void()>& letGo) {
  luaL_checkstack(state, 16 + LUA_MINSTACK, "too many calls within calls");
  const bool running = lua_gc(state, LUA_GCISRUNNING, 0);
  lua_gc(state, LUA_GCSTOP, 0);  // nothing may run between the look at the objects and their collection
  const bool collected = Collect(state);
  letGo();
  if (collected && Loosening(state).Run()) {
    LeaveForFinaliser(state, PutAnchorsBack);
    Collect(state);
    letGo();
  }
  if (running) lua_gc(state, LUA_GCRESTART, 0);
}

}  // namespace script
