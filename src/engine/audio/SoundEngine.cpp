/*
 * Keeps the books of a sound engine without producing sound. Loaded banks say which events exist;
 * posts and actions look events up by a hash of their names and are noted in a log. Everything
 * lives in one shared state, which SoundEngineStart marks as started and SoundEngineEnd as
 * stopped. Banks asked for with LoadBankLater are loaded after a frame by SoundEngineStart.
 */
#include "engine/audio/SoundEngine.h"

#include "engine/assets/BuiltIn.h"
#include "engine/core/Lookup.h"
#include "engine/core/text/Text.h"
#include "engine/scene/SceneObject.h"

namespace engine {

namespace {

struct SoundEngineState {
  struct SetSwitch {
    Ref<SceneObject> object;
    uint32_t group, state;
  };

  bool started = false;
  uint32_t lastPlayingId = 0;
  tsl::ordered_map<std::string, std::unordered_map<uint32_t, std::string>> banks;  // with their events by id
  std::vector<std::pair<std::string, Delegate<void(SoundEngine::Result)>>> loading;
  std::deque<SoundEngine::Entry> log;
  std::map<std::string, float> parameters;
  std::map<std::string, std::string> states;
  std::vector<SetSwitch> switches;

  // Looks through the banks in the order they were added; the result points into a bank and is
  // invalid once that is unloaded.
  const std::string* EventName(uint32_t id) const {
    for (const auto& [bank, events] : banks)
      if (const std::string* name = Lookup(events, id)) return name;
    return nullptr;
  }

  void Note(SoundEngine::Entry entry) {
    constexpr size_t kLongestLog = 256;
    // At the limit the oldest entry makes room, so the log holds the latest 256.
    if (log.size() == kLongestLog) log.pop_front();
    log.push_back(std::move(entry));
  }
};

SoundEngineState& Sounds() {
  static auto& state = *new SoundEngineState;
  return state;
}

}  // namespace

uint32_t SoundEvent::Id() const {
  return name.empty() ? 0 : SoundEngine::IdOf(name);
}

// FNV-1, 32 bits.
uint32_t SoundEngine::IdOf(std::string_view name) {
  uint32_t hash = 2166136261u;
  // Lower case first, so that "Hit" and "hit" share an id. The product wraps at 32 bits, as the
  // hash intends.
  for (char letter : LowerCase(std::string(name))) hash = hash * 16777619u ^ uint8_t(letter);
  return hash;
}

bool SoundEngine::IsStarted() {
  return Sounds().started;
}

SoundEngine::Result SoundEngine::LoadBank(const std::string& name, bool, bool) {
  Own<Object> asset = BuiltIn::Load("SoundBanks/" + name);
  auto* bank = dynamic_cast<SoundBank*>(asset.Get());
  if (!bank) return Result::NotFound;
  // Loading a bank again adds to the events it already has.
  for (auto& events = Sounds().banks[name]; const std::string& event : bank->events)
    events[IdOf(event)] = event;
  return Result::Success;
}

void SoundEngine::LoadBankLater(const std::string& name, Delegate<void(Result)> done) {
  Sounds().loading.emplace_back(name, std::move(done));
}

SoundEngine::Result SoundEngine::UnloadBank(const std::string& name) {
  // Also cancels loads still waiting; their callbacks are then not called. Either a cancelled load
  // or a loaded bank makes this a success.
  size_t found = std::erase_if(Sounds().loading, [&](const auto& load) { return load.first == name; });
  return found + Sounds().banks.erase(name) > 0 ? Result::Success : Result::NotFound;
}

uint32_t SoundEngine::Post(const std::string& event, SceneObject* object,
                           std::vector<ExternalSound> externals) {
  // 0 means that nothing plays, because the engine isn't started or no loaded bank has the event.
  // Such a post uses up no id but is logged all the same.
  uint32_t playingId = IsStarted() && Sounds().EventName(IdOf(event)) ? ++Sounds().lastPlayingId : 0;
  Sounds().Note({event, std::nullopt, object, playingId, std::move(externals)});
  return playingId;
}

uint32_t SoundEngine::Post(uint32_t event, SceneObject* object) {
  const std::string* name = Sounds().EventName(event);
  // An id that no bank knows is logged as its decimal digits.
  return Post(name ? *name : std::to_string(event), object);
}

SoundEngine::Result SoundEngine::Act(const std::string& event, Action action, SceneObject* object) {
  // Noted before the checks, so the log also shows actions that fail.
  Sounds().Note({event, action, object});
  if (!IsStarted()) return Result::NotStarted;
  return Sounds().EventName(IdOf(event)) ? Result::Success : Result::NotFound;
}

void SoundEngine::StopAll() {
  Sounds().Note({"", Action::Stop});
}

const std::deque<SoundEngine::Entry>& SoundEngine::Log() {
  return Sounds().log;
}

void SoundEngine::SetParameter(const std::string& name, float value) {
  Sounds().parameters[name] = value;
}

std::optional<float> SoundEngine::Parameter(const std::string& name) {
  const float* value = Lookup(Sounds().parameters, name);
  return value ? std::optional(*value) : std::nullopt;
}

void SoundEngine::SetState(const std::string& group, const std::string& state) {
  Sounds().states[group] = state;
}

std::optional<std::string> SoundEngine::State(const std::string& group) {
  const std::string* state = Lookup(Sounds().states, group);
  return state ? std::optional(*state) : std::nullopt;
}

SoundEngine::Result SoundEngine::SetSwitch(uint32_t group, uint32_t state, SceneObject* object) {
  if (!IsStarted()) return Result::NotStarted;
  if (!object) return Result::Fail;
  // An object has one state per group, so the old one goes before the new one is added. Entries
  // whose object is gone are swept out as well.
  std::erase_if(Sounds().switches, [&](const SoundEngineState::SetSwitch& old) {
    return !old.object || (old.object.Get() == object && old.group == group);
  });
  Sounds().switches.push_back({object, group, state});
  return Result::Success;
}

uint32_t SoundEngine::Switch(uint32_t group, SceneObject* object) {
  for (const SoundEngineState::SetSwitch& set : Sounds().switches)
    if (object && set.object.Get() == object && set.group == group) return set.state;
  // Also the answer for a null object or a group that was never set.
  return 0;
}

void SoundEngine::Reset() {
  // Clears the started mark and the playing ids too, so posts return 0 until another
  // SoundEngineStart is created.
  Sounds() = {};
}

void SoundEngineStart::OnCreated() {
  Sounds().started = true;
}

void SoundEngineStart::OnAfterFrame() {
  // The list is taken out before the loop, so a callback may ask for further banks: they join a
  // new list and wait for the next call.
  for (const auto& [name, done] : std::exchange(Sounds().loading, {})) done(SoundEngine::LoadBank(name));
}

void SoundEngineEnd::OnDestroyed() {
  Sounds().started = false;
}

}  // namespace engine
