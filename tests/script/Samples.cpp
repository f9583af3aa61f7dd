/*
 * Gives the sample classes small bodies whose results are easy to tell from those of a patch.
 * PATCHABLE stands first in a body, with this and the arguments, so that a replacement can take
 * over before anything has changed; an operation without it, such as Fail, can't be patched.
 * Constructors have their marker last, since a patch there runs after the constructor's own work
 * and doesn't replace it. Weigh has no marker, but a patch of Tare changes its result.
 */
#include "script/Samples.h"

#include "engine/core/Error.h"

namespace game {

Basket::Basket() {
  ++made;
  PATCHABLE_CONSTRUCTOR(this);
}
Basket::Basket(const std::string& label) : Basket() {
  // Basket() has run in full by now, its patch included, so that patch sees an empty label. made
  // is counted there, once for each basket.
  mLabel = label;
  PATCHABLE_CONSTRUCTOR(this, label);
}

std::string Basket::Join(const std::string& a, const std::string& b) {
  return a + b;
}
int Basket::Pick(int number) {
  PATCHABLE(number);
  return number;
}
int Basket::Pick(const std::string& text) {
  PATCHABLE(text);
  return 100 + int(text.size());
}
int Basket::Pick(const Basket& basket) {
  return 200 + basket.apples;
}

int Basket::Add(int added) {
  PATCHABLE(this, added);
  return apples += added;
}

bool Basket::TryTake(int wanted, int& taken) {
  PATCHABLE(this, wanted, taken);
  // Takes what there is even if it falls short: with 3 apples, a wish for 5 takes 3, leaves 0 and
  // returns false.
  taken = std::min(wanted, apples);
  apples -= taken;
  return taken == wanted;
}

std::vector<int> Basket::Halves(const std::vector<int>& numbers) const {
  std::vector<int> halves;
  for (int number : numbers) halves.push_back(number / 2);
  return halves;
}

std::unordered_map<std::string, int> Basket::Count(const std::vector<std::string>& words) const {
  std::unordered_map<std::string, int> counts;
  for (const std::string& word : words) ++counts[word];
  return counts;
}

Basket::Price Basket::Cost(const Price& extra) const {
  PATCHABLE(this, extra);
  return {price.gold + extra.gold, extra.note};
}

Vector3 Basket::Middle(const Vector3& from, const Vector3& to) const {
  return (from + to) / 2.0f;
}

Own<Basket> Basket::Split() {
  PATCHABLE(this);
  Own<Basket> other = Make<Basket>();
  other->apples = apples / 2;
  apples -= other->apples;
  return other;
}

void Basket::Each(const Delegate<int(int)>& visit) {
  int sum = 0;
  // apples is read anew for each step, so a visit that changes it moves the end of the loop. The
  // sum then replaces the count: 3 apples and a visit that returns its number leave 1 + 2 + 3 = 6.
  for (int i = 1; i <= apples; ++i) sum += visit(i);
  apples = sum;
}

void Basket::Listen(const Delegate<void(const std::string&)>& listener) {
  mListeners += listener;
}
void Basket::Unlisten(const Delegate<void(const std::string&)>& listener) {
  mListeners -= listener;
}
Delegate<void(const std::string&)> Basket::Teller() const {
  return mListeners;
}
void Basket::Tell(const std::string& news) {
  PATCHABLE(this, news);
  mListeners(news);
}

const Value& Basket::Keep(const Value& thing) {
  PATCHABLE(this, thing);
  // An empty Value leaves the earlier thing in place. The returned reference is to the member, so
  // the next Keep can change what it shows.
  if (thing) mKept = thing;
  return mKept;
}

std::string Basket::Kind() const {
  PATCHABLE(this);
  return "basket";
}
std::string Hamper::Kind() const {
  PATCHABLE(this);
  return "hamper";
}

void Basket::Fail() {
  throw Error("the handle broke");
}

Basket* Basket::Fuller(Basket* other) {
  PATCHABLE(this, other);
  return other && other->apples > apples ? other : this;
}

std::optional<int> Basket::Find(const std::string& note) const {
  PATCHABLE(this, note);
  auto found = std::ranges::find(notes, note);
  if (found == notes.end()) return std::nullopt;
  return int(found - notes.begin());
}

void Basket::Invite(IGuest* guest) {
  mGuest = guest;
}
bool Basket::IsInvited(IGuest* guest) const {
  // The first test makes the answer false for a basket without a guest, also when the question is
  // about a null guest.
  return mGuest && mGuest.Get() == guest;
}
bool Basket::Serve() {
  if (!mGuest) return false;
  apples -= mGuest->Eat("apples", apples);
  mGuest->Leave();
  return true;
}

int BasketHelp::Double(Basket& basket) {
  return basket.apples *= 2;
}

std::vector<std::string>* Basket::NotesOn(int shelf) {
  PATCHABLE(shelf);
  auto found = Shelves.find(shelf);
  return found == Shelves.end() ? nullptr : &found->second->notes;
}

const std::vector<int>* Basket::WeightsOf(const std::string& fruit) const {
  PATCHABLE(this, fruit);
  auto found = weights.find(fruit);
  return found == weights.end() ? nullptr : &found->second;
}

void Basket::ListNotes(std::vector<std::string>& into) const {
  PATCHABLE(this, into);
  into.insert(into.end(), notes.begin(), notes.end());
}

int Basket::Weigh() const {
  return apples + Tare();
}

int Basket::Tare() const {
  PATCHABLE(this);
  return 1;
}

const char* Basket::Initials(const char* name, std::span<const int> lengths) {
  PATCHABLE(name, lengths);
  return nullptr;
}

std::string BasketHelp::Wrap(Basket&, bool) {
  return "basket, flag";
}
std::string BasketHelp::Wrap(Basket&, const Value&) {
  return "basket, anything";
}
std::string HamperHelp::Wrap(Hamper&, bool) {
  return "hamper, flag";
}

}  // namespace game
