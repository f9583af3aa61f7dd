/*
 * Checks the ownership rules of objects: an Own keeps its object alive, a Ref only watches it and
 * reads as absent afterwards. Delegates build on this by skipping targets that are gone, and
 * values carry references, delegates and plain data from one type to another.
 */
#include "engine/core/Object.h"

#include "engine/core/Delegate.h"
#include "engine/core/Error.h"
#include "engine/core/ValueConversion.h"

namespace engine {
namespace {

struct Counter : Object {
  void Add(int by) { sum += by; }
  int sum = 0;
};

TEST(Reference, ReadsAsAbsentOnceTheObjectIsGone) {
  Own<Counter> owner = Make<Counter>();
  Ref<Counter> reference = owner;
  // A reference to the base class, made from another reference, must end along with it.
  Ref<Object> base = reference;
  reference->Add(2);
  EXPECT_EQ(owner->sum, 2);
  owner = nullptr;
  EXPECT_FALSE(reference);
  EXPECT_EQ(base, nullptr);
  EXPECT_THROW(reference->Add(1), AbsentReference);

  // The slot is taken again by the next object; the old reference stays absent.
  Own<Counter> next = Make<Counter>();
  Ref<Counter> other = next;
  EXPECT_FALSE(reference);
  EXPECT_FALSE(other == reference);
}

// Lend opens a loan and TakeBack ends it, together with the references made meanwhile. A later
// loan doesn't revive them, and the end of the object itself ends the rest.
TEST(Reference, MadeDuringALoanEndsWithItAndOneMadeBeforeStays) {
  Own<Counter> lent = Make<Counter>();
  Ref<Counter> part = lent;
  lent->Lend(1);
  Ref<Counter> user = lent;
  EXPECT_EQ(user, part);
  lent->TakeBack();
  EXPECT_FALSE(user);
  lent->Lend(2);
  EXPECT_FALSE(user);
  EXPECT_EQ(part.Get(), lent.Get());
  Ref<Counter> next = lent;
  lent = nullptr;
  EXPECT_FALSE(part || next);

  Own<Counter> neverLent = Make<Counter>();
  user = neverLent;
  // With no loan before it, TakeBack ends the reference made so far, but the object lives on and
  // accepts new ones.
  neverLent->TakeBack();
  EXPECT_FALSE(user);
  EXPECT_TRUE(Ref<Counter>(neverLent));
}

TEST(Delegate, ChainsComparesAndSkipsWhatIsGone) {
  Own<Counter> a = Make<Counter>(), b = Make<Counter>();
  int calls = 0;
  Delegate<void(int)> chain(a.Get(), &Counter::Add);
  chain += Delegate<void(int)>(b.Get(), &Counter::Add);
  chain += [&](int) { ++calls; };
  chain(3);
  // 3 in each counter and one call make 7. After the first counter is gone, the next call gives 4
  // and 2, hence 6.
  EXPECT_EQ(a->sum + b->sum + calls, 7);
  a = nullptr;
  chain(1);
  EXPECT_EQ(b->sum + calls, 6);
  // The delegate is built anew here: removal goes by equal target and method, not by identity.
  chain -= Delegate<void(int)>(b.Get(), &Counter::Add);
  chain(1);
  EXPECT_EQ(b->sum, 4);
  EXPECT_EQ(calls, 3);
}

TEST(Delegate, OutlivesItsOwnCall) {
  static Delegate<void()> once;
  static std::weak_ptr<int> captured;
  static bool isThere;
  auto value = std::make_shared<int>(1);
  captured = value;
  // The call drops the delegate that is running. What it captured must last until the call returns
  // and no longer.
  once = [value] {
    once = nullptr;
    isThere = !captured.expired();
  };
  // Leaves the captured copy as the only owner, so that the weak pointer tells when it goes.
  value = nullptr;
  once();
  EXPECT_TRUE(isThere);
  EXPECT_TRUE(captured.expired());
}

TEST(Value, ConvertsToAndFromTypes) {
  Own<Counter> counter = Make<Counter>();
  EXPECT_EQ(ToValue(std::vector<int>{1, 2}).As<std::vector<double>>(), (std::vector<double>{1, 2}));
  EXPECT_EQ(ToValue(glm::vec3(1, 2, 3)).As<glm::vec3>(), glm::vec3(1, 2, 3));
  EXPECT_EQ(ToValue(Ref<Counter>(counter)).As<Counter*>(), counter.Get());
  EXPECT_THROW(Value("x").As<int>(), Error);
  using Callback = Delegate<void(int)>;
  Callback add(counter.Get(), &Counter::Add);
  EXPECT_EQ(ToValue(add).As<Callback>(), add);
  // A delegate that takes an int is called through one that takes a double, and the argument is
  // converted on the way.
  Value(ToValue(add)).As<Delegate<void(double)>>()(4.0);
  EXPECT_EQ(counter->sum, 4);
}

}  // namespace
}  // namespace engine
