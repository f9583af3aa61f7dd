#pragma once

#include <array>
#include <concepts>
#include <cstring>
#include <string>
#include <type_traits>
#include <vector>

#include "engine/core/CallDepth.h"
#include "engine/core/Object.h"

namespace engine {

template <class Signature>
class Delegate;

// A callback that knows its target and operation: two are equal when both are the same. It can be chained
// with += and -=; a call whose target is gone is skipped. A lambda equals only copies of the same delegate.
// A call may change or end the delegate that makes it.
template <class R, class... Arguments>
class Delegate<R(Arguments...)> {
 public:
  Delegate() = default;
  Delegate(std::nullptr_t) {}

  // An operation of an object: Delegate(this, &Panel::OnClick). The exact signature picks an overload.
  template <class T, class C>
  requires std::derived_from<T, C> Delegate(T* target, R (C::*operation)(Arguments...)) {
    Bind<C>(target, operation);
  }
  template <class T, class C, class Result, class... Taken>
  requires(std::derived_from<T, C>&& std::is_invocable_v<Result (C::*)(Taken...), C*, Arguments&...>)
      Delegate(T* target, Result (C::*operation)(Taken...)) {
    Bind<C>(target, operation);
  }

  // Any callable; with an owner it is skipped once the owner is gone.
  template <class F>
  requires(std::is_invocable_r_v<R, F&, Arguments...> && !std::is_same_v<std::decay_t<F>, Delegate>)
      Delegate(F callable) {
    BindCallable(std::move(callable));
  }
  template <class T, class F>
  requires(std::derived_from<T, Object>&& std::is_invocable_r_v<R, F&, Arguments...>)
      Delegate(T* owner, F callable) {
    BindCallable(std::move(callable));
    mFirst.target = owner;
    mFirst.bound = true;
  }

  // A callable that stands for an object, by which the delegate compares and which the callable keeps.
  template <class F>
  requires(!std::is_convertible_v<F, R (*)(Arguments...)>)  // which would keep nothing
      static Delegate StandingFor(Object* source, F callable) {
    Delegate delegate;
    delegate.BindCallable(std::move(callable));
    delegate.mFirst.operation = {};
    delegate.mFirst.target = source;
    delegate.mFirst.closure->source = source;
    return delegate;
  }
  Object* Source() const { return mMore || mFirst.bound ? nullptr : mFirst.target.Get(); }
  size_t Size() const { return mMore ? mMore->calls.size() : mFirst.call ? 1 : 0; }
  // The calls of the chain, one by one.
  std::vector<Delegate> Singles() const {
    std::vector<Delegate> singles(Size());
    for (size_t i = 0; i < singles.size(); ++i) singles[i].mFirst = At(i);
    return singles;
  }
  // Bytes that single calls share when they are equal, also once their target has ended.
  std::string Identity() const {
    std::string bytes;
    auto append = [&](const auto& part) { bytes.append(reinterpret_cast<const char*>(&part), sizeof(part)); };
    append(mFirst.call), append(mFirst.target), append(mFirst.operation);
    return bytes;
  }
  void ListOwned(std::vector<Object*>& owned) const {
    if (mFirst.closure) owned.push_back(mFirst.closure.Get());
    if (mMore) owned.push_back(mMore.Get());
  }

  // Calls the chain in order; the result is the last one's, or an empty one when nothing was called.
  R operator()(Arguments... arguments) const {
    if (!mMore) return Call(mFirst, arguments...);
    const Own<Links> chain = mMore;  // that of this call, whatever the calls do to the delegate
    const std::vector<Single>& calls = chain->calls;
    for (size_t i = 0; i + 1 < calls.size(); ++i) Call(calls[i], arguments...);
    return Call(calls.back(), arguments...);
  }

  explicit operator bool() const { return mFirst.call; }
  friend bool operator==(const Delegate& a, std::nullptr_t) { return !a; }
  friend bool operator==(const Delegate& a, const Delegate& b) {
    if (a.Size() != b.Size()) return false;
    for (size_t i = 0; i < a.Size(); ++i)
      if (!(a.At(i) == b.At(i))) return false;
    return true;
  }

  Delegate& operator+=(const Delegate& other) {
    if (!other) return *this;
    if (!*this) return *this = other;
    std::vector<Single> chain = Chain();
    for (size_t i = 0; i < other.Size(); ++i) chain.push_back(other.At(i));
    return Assign(std::move(chain));
  }
  // Takes away the last occurrence of the other chain, if there is one.
  Delegate& operator-=(const Delegate& other) {
    if (!other || other.Size() > Size()) return *this;
    std::vector<Single> chain = Chain();
    for (size_t start = chain.size() - other.Size() + 1; start-- > 0;) {
      size_t same = 0;
      while (same < other.Size() && chain[start + same] == other.At(same)) ++same;
      if (same < other.Size()) continue;
      chain.erase(chain.begin() + start, chain.begin() + start + same);
      return Assign(std::move(chain));
    }
    return *this;
  }
  friend Delegate operator+(Delegate a, const Delegate& b) { return a += b; }
  friend Delegate operator-(Delegate a, const Delegate& b) { return a -= b; }

 private:
  // What copies of a delegate share are objects, so that all their owners are known.
  struct Closure : Object, Keeper {
    void ListOwned(std::vector<Object*>& owned) const override {
      if (source) owned.push_back(source.Get());
    }
    Ref<Object> source;  // what the callable keeps
  };
  template <class F>
  struct ClosureOf : Closure {
    explicit ClosureOf(F&& callable) : callable(std::move(callable)) {}
    F callable;
  };

  struct Single {
    R (*call)(const Single&, Arguments&...) = nullptr;
    Ref<Object> target;
    bool bound = false;  // to a target whose end ends the callback
    alignas(void*) std::array<std::byte, 2 * sizeof(void*)> operation{};
    Own<Closure> closure;  // its address stands in operation

    friend bool operator==(const Single& a, const Single& b) {
      return a.call == b.call && a.target == b.target && a.operation == b.operation;
    }
  };

  struct Links : Object, Keeper {
    explicit Links(std::vector<Single> calls) : calls(std::move(calls)) {}
    void ListOwned(std::vector<Object*>& owned) const override {
      for (const Single& call : calls)
        if (call.closure) owned.push_back(call.closure.Get());
    }
    const std::vector<Single> calls;
  };

  template <class C, class Operation>
  void Bind(C* target, Operation operation) {
    static_assert(sizeof(operation) <= sizeof(mFirst.operation));
    mFirst.target = target;
    mFirst.bound = true;
    std::memcpy(&mFirst.operation, &operation, sizeof(operation));
    mFirst.call = [](const Single& self, Arguments&... arguments) -> R {
      Operation operation;
      std::memcpy(&operation, &self.operation, sizeof(operation));
      C* target = static_cast<C*>(self.target.Get());
      if constexpr (std::is_void_v<R>) {
        (target->*operation)(arguments...);
      } else {
        return (target->*operation)(arguments...);
      }
    };
  }

  template <class F>
  void BindCallable(F callable) {
    if constexpr (std::is_convertible_v<F, R (*)(Arguments...)>) {
      R (*function)(Arguments...) = callable;
      if (!function) return;
      std::memcpy(&mFirst.operation, &function, sizeof(function));
      mFirst.call = [](const Single& self, Arguments&... arguments) -> R {
        R (*function)(Arguments...);
        std::memcpy(&function, &self.operation, sizeof(function));
        return function(arguments...);
      };
    } else {
      mFirst.closure = Make<ClosureOf<F>>(std::move(callable));
      void* identity = mFirst.closure.Get();
      std::memcpy(&mFirst.operation, &identity, sizeof(identity));
      mFirst.call = [](const Single& self, Arguments&... arguments) -> R {
        const Own<Closure> kept = self.closure;
        return static_cast<ClosureOf<F>*>(kept.Get())->callable(arguments...);
      };
    }
  }

  static R Call(const Single& single, Arguments&... arguments) {
    if (!single.call) return R();
    CallDepth::Check();
    if (!single.bound) return single.call(single, arguments...);
    Object* target = single.target.Get();
    if (!target) return R();
    const Own<Object> kept = KeepOwned(target);
    return single.call(single, arguments...);
  }

  const Single& At(size_t index) const { return mMore ? mMore->calls[index] : mFirst; }
  std::vector<Single> Chain() const { return mMore ? mMore->calls : std::vector<Single>(Size(), mFirst); }
  Delegate& Assign(std::vector<Single> chain) {
    mFirst = chain.empty() ? Single() : chain.front();
    mMore = chain.size() < 2 ? nullptr : Make<Links>(std::move(chain));
    return *this;
  }

  Single mFirst;
  Own<Links> mMore;  // the whole chain once it has two calls or more
};

}  // namespace engine
