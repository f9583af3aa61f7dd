#pragma once

#include <deque>
#include <optional>
#include <string>
#include <vector>

#include "engine/assets/Asset.h"
#include "engine/core/Delegate.h"
#include "engine/scene/Component.h"

namespace engine {

// An authored reference to an event of the sound engine, written as the event's name.
struct SoundEvent {
  std::string name;  // empty: no event

  READABLE uint32_t Id() const;
};

// A file that an event plays in one of its slots.
struct ExternalSound {
  uint32_t slot = 0;  // the id of the slot's name
  std::string file;
  int32_t codec = 0;
};

// The events that a bank brings. The bank "A" is authored in content/Resources/SoundBanks/A.xml.
class SoundBank : public Asset {
 public:
  std::vector<std::string> events;
};

// A stand-in for the sound engine: it keeps banks, parameters, states and switches, and a log of what it was
// asked to play in place of any sound.
class SoundEngine {
 public:
  enum class Result { Success = 1, Fail = 2, NotFound = 15, NotStarted = 102 };
  enum class Action { Stop, Pause, Resume, Break, ReleaseEnvelope };

  struct Entry {
    std::string event;             // its name; its id where no loaded bank names it
    std::optional<Action> action;  // none: it was posted
    Ref<SceneObject> object;
    uint32_t playingId = 0;  // 0: the engine doesn't run, or no loaded bank has the event
    std::vector<ExternalSound> externals;
  };

  static uint32_t IdOf(std::string_view name);  // whatever its case
  static bool IsStarted();

  static Result LoadBank(const std::string& name, bool decode = false, bool saveDecoded = false);
  // The bank is there with the engine's next frame.
  static void LoadBankLater(const std::string& name, Delegate<void(Result)> done);
  static Result UnloadBank(const std::string& name);

  // The playing id, or 0.
  static uint32_t Post(const std::string& event, SceneObject* object,
                       std::vector<ExternalSound> externals = {});
  static uint32_t Post(uint32_t event, SceneObject* object);
  static Result Act(const std::string& event, Action action, SceneObject* object);  // at once, without a fade
  static void StopAll();
  static const std::deque<Entry>& Log();  // the latest few hundred, the oldest first

  static void SetParameter(const std::string& name, float value);
  static std::optional<float> Parameter(const std::string& name);
  static void SetState(const std::string& group, const std::string& state);
  static std::optional<std::string> State(const std::string& group);
  static Result SetSwitch(uint32_t group, uint32_t state, SceneObject* object);
  static uint32_t Switch(uint32_t group, SceneObject* object);  // 0 when it isn't set

  HIDDEN static void Reset();
};

class SoundEngineSettings : public Asset {
 public:
  int32_t sampleRate = 48000;
};

// Starts the sound engine when its object first becomes active, and gives it its frames.
class SoundEngineStart : public Component {
 public:
  Own<SoundEngineSettings> settings;

  HIDDEN void OnCreated() override;
  HIDDEN void OnAfterFrame() override;
};

// Stops the sound engine when its object ends.
class SoundEngineEnd : public Component {
 public:
  HIDDEN void OnDestroyed() override;
};

// Where the sound engine's sounds are heard from.
class SoundEngineListener : public Component {};

}  // namespace engine
