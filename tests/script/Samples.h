/*
 * Declares classes whose members cover many kinds of types, parameters and results that a script
 * may meet: overloads, out parameters, optionals, pointers into containers, delegates and owned
 * objects. Basket holds nearly all of this, Hamper derives from it, and BasketHelp and HamperHelp
 * add operations that take the object as their first parameter. IGuest is a plain interface that
 * Basket refers to through an InterfaceRef.
 */
#pragma once

#include <set>

#include "engine/core/Delegate.h"
#include "engine/core/InterfaceRef.h"
#include "engine/core/Markers.h"
#include "engine/core/Nullable.h"
#include "engine/core/Value.h"
#include "engine/core/math/Math.h"
#include "engine/scene/Component.h"

// Classes for tests of what scripts can do with the client's.
namespace game {

class IGuest {
 public:
  virtual ~IGuest() = default;
  virtual int Eat(const std::string& what, int apples) = 0;
  virtual void Leave() = 0;
};

class Basket : public Object {
 public:
  // Large skips to 5, so the values don't match the positions in the list.
  enum class Size { Small, Large = 5 };
  struct Price {
    int gold = 0;
    std::string note;
    bool operator==(const Price&) const = default;
  };
  static constexpr int kHandles = 2;
  // Counts living baskets, hampers included: the constructor adds one and the destructor takes one
  // off. The constructor with a label passes through Basket(), so it doesn't count twice.
  static inline int made = 0;
  static inline Ref<Basket> Best;

  Basket();
  explicit Basket(const std::string& label);
  ~Basket() override { --made; }

  static std::string Join(const std::string& a, const std::string& b = "!");
  static int Pick(int number);
  static int Pick(const std::string& text);
  static int Pick(const Basket& basket);

  READABLE const std::string& Label() const { return mLabel; }
  void SetLabel(const std::string& label) { mLabel = label; }

  int Add(int apples);
  bool TryTake(int wanted, int& taken);  // false when there are fewer
  std::vector<int> Halves(const std::vector<int>& numbers) const;
  std::unordered_map<std::string, int> Count(const std::vector<std::string>& words) const;
  Price Cost(const Price& extra) const;
  Vector3 Middle(const Vector3& from, const Vector3& to) const;
  Own<Basket> Split();
  void Each(const Delegate<int(int)>& visit);
  void Listen(const Delegate<void(const std::string&)>& listener);
  void Unlisten(const Delegate<void(const std::string&)>& listener);
  Delegate<void(const std::string&)> Teller() const;
  void Tell(const std::string& news);
  const Value& Keep(const Value& thing);
  virtual std::string Kind() const;
  void Fail();
  Basket* Fuller(Basket* other);
  void Invite(IGuest* guest);
  bool IsInvited(IGuest* guest) const;
  bool Serve();  // false when the guest is gone
  std::optional<int> Find(const std::string& note) const;
  const std::vector<int>* WeightsOf(const std::string& fruit) const;
  static std::vector<std::string>* NotesOn(int shelf);
  void ListNotes(std::vector<std::string>& into) const;
  int Weigh() const;
  static const char* Initials(const char* name, std::span<const int> lengths);

  int apples = 0;
  Size size = Size::Small;
  Price price;
  Vector3 place{0};
  std::vector<std::string> notes;
  // tsl::ordered_map iterates in the order of insertion, which std::unordered_map doesn't promise.
  tsl::ordered_map<std::string, std::vector<int>> weights;
  std::vector<std::vector<int>> layers;
  std::set<int> days;
  Nullable<std::string> ribbon;
  Nullable<std::vector<int>> eggs;
  Nullable<std::vector<Own<Basket>>> inner;
  Nullable<std::map<int, std::vector<Own<Basket>>>> rows;
  Nullable<std::map<std::string, Delegate<void(const std::string&)>>> bells;
  static inline std::vector<Own<Basket>> Stack;
  static inline std::map<int, Own<Basket>> Shelves;
  Delegate<void(const std::string&)> onTorn;
  HIDDEN int secret = 7;

 private:
  OPEN_TO_SCRIPTS;

  int Tare() const;

  // The unique_ptr alone deletes Basket's copy constructor, so baskets pass by reference, pointer
  // or Own.
  std::unique_ptr<int> mNotForScripts;
  std::string mLabel;
  Delegate<void(const std::string&)> mListeners;
  Value mKept;
  InterfaceRef<IGuest> mGuest;
};

class Hamper : public Basket {
 public:
  // Has no body in which PATCHABLE_CONSTRUCTOR could stand. Basket() still runs first, with its
  // own patch, at a time when the object isn't a Hamper yet.
  Hamper() = default;
  std::string Kind() const override;
};

class EXTENSIONS BasketHelp {
 public:
  static int Double(Basket& basket);
  static std::string Wrap(Basket& basket, bool tight);
  static std::string Wrap(Basket& basket, const Value& paper);
};

class EXTENSIONS HamperHelp {
 public:
  // For a Hamper and a flag, this is a closer match than BasketHelp's Wrap with the same second
  // parameter; the returned texts tell which one ran.
  static std::string Wrap(Hamper& hamper, bool tight);
};

}  // namespace game
