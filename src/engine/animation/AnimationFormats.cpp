// Reads authored controllers and clips; docs/animator.md describes both.

#include "engine/animation/AnimatorController.h"
#include "engine/assets/AssetFormat.h"
#include "engine/assets/AssetReferences.h"
#include "engine/assets/AuthoredElement.h"
#include "engine/core/classes/ClassInfo.h"
#include "engine/core/math/Keys.h"

namespace engine {

namespace {

using Controller = AnimatorController;

// A missing attribute gives an empty text, the same as one left blank.
std::string TextOf(const AuthoredElement& element, const char* attribute) {
  return element.Get(attribute, std::string());
}

// Fails outside of `least` to kMost. The test is negated so that NaN, for which both comparisons
// are false, fails too.
float NumberOf(const AuthoredElement& element, const char* attribute, float otherwise, float least = 0) {
  constexpr float kMost = 1e6f;
  float number = element.Get(attribute, otherwise);
  if (!(number >= least && number <= kMost)) element.Fail(fmt::format("{}: can't be {}", attribute, number));
  return number;
}

std::vector<std::string> EntriesOf(const AuthoredElement& element, const char* attribute) {
  std::vector<std::string> entries = element.Get(attribute, std::vector<std::string>());
  // Trimmed before the empty ones are erased, so that an entry of mere blanks goes as well.
  for (std::string& entry : entries) entry = std::string(Trimmed(entry));
  std::erase(entries, "");
  return entries;
}

// Makes the errors of `read` the element's own.
template <class Read>
auto ReadFor(const AuthoredElement& element, Read read) {
  // Only an Error is turned into the element's; other exceptions pass through as they are.
  try {
    return read();
  } catch (const Error& error) {
    element.Fail(error.what());
  }
}

// ParseKeys hands over each key's time and the text that follows it, which is then read as a T. A
// text that can't be read is reported as a fault of the track.
template <class T>
std::vector<BoneTrack::Key<T>> KeysOf(const AuthoredElement& track, const char* attribute) {
  return ReadFor(track, [&] {
    return ParseKeys<BoneTrack::Key<T>>(TextOf(track, attribute), [](float time, std::string_view rest) {
      return BoneTrack::Key<T>{time, ParseText<T>(rest)};
    });
  });
}

BoneTrack ReadBoneTrack(const AuthoredElement& element) {
  element.Allow({"path", "position", "rotation", "scale"});
  return {TextOf(element, "path"), KeysOf<Vector3>(element, "position"),
          KeysOf<Quaternion>(element, "rotation"), KeysOf<Vector3>(element, "scale")};
}

// Needs the clip's length, so ReadClip reads that before any child.
ClipEvent ReadClipEvent(const AuthoredElement& element, float length) {
  element.Allow({"time", "call", "int", "float", "text"});
  ClipEvent event{NumberOf(element, "time", 0), TextOf(element, "call")};
  if (event.call.empty() || event.time > length) element.Fail("needs a call, and a time within its clip");
  // The last one present wins: with both int and text, the argument is the text. With none of them
  // it stays an empty Value.
  if (element.Has("int")) event.argument = element.Get("int", 0);
  if (element.Has("float")) event.argument = element.Get("float", 0.f);
  if (element.Has("text")) event.argument = TextOf(element, "text");
  return event;
}

bool IsPartOfClip(const AuthoredElement& element) {
  return element.Name() == "Event" || element.Name() == "Track";
}

// Of an <AnimationClip>, or of a <State> that has its clip within.
Own<AnimationClip> ReadClip(const AuthoredElement& element) {
  constexpr float kShortestClip = 0.001f;
  Own<AnimationClip> clip = Make<AnimationClip>();
  clip->length = NumberOf(element, "length", 1, kShortestClip);
  clip->loop = element.Get("loop", false);
  // Other children are passed over here, because the callers see to them: ReadClipAsset refuses
  // them beforehand, and ReadState takes them for transitions or behaviours.
  for (const AuthoredElement& child : element.Children()) {
    if (child.Name() == "Event") clip->events.push_back(ReadClipEvent(child, clip->length));
    if (child.Name() == "Track") clip->tracks.push_back(ReadBoneTrack(child));
  }
  // Events may be authored in any order. Those of the same time keep theirs, and CallEvents goes
  // through the list as it stands.
  std::ranges::stable_sort(clip->events, {}, &ClipEvent::time);
  return clip;
}

// Builds one controller from its element, filling mController as it goes. Later parts look up
// earlier ones in it by hash, so a reader serves for a single Read.
class ControllerReader {
 public:
  explicit ControllerReader(AssetReferences* references) : mReferences(references) {}

  Own<Controller> Read(const AuthoredElement& root) {
    root.Allow({});
    // Read in the order of the file: a parameter has to stand above the layers whose states or
    // conditions name it.
    for (const AuthoredElement& child : root.Children()) {
      if (child.Name() == "Parameters") {
        ReadParameters(child);
      } else if (child.Name() == "Layer") {
        ReadLayer(child);
      } else {
        child.Fail("is no part of a controller");
      }
    }
    if (mController->layers.empty()) root.Fail("needs a layer");
    return mController;
  }

 private:
  void ReadParameters(const AuthoredElement& element) {
    using Type = AnimatorParameter::Type;
    element.Allow({"bool", "int", "float"});
    for (auto [attribute, type] :
         {std::pair("bool", Type::Bool), {"int", Type::Int}, {"float", Type::Float}}) {
      for (const std::string& entry : EntriesOf(element, attribute)) {
        // Of "speed=1.5" the name is "speed" and the start 1.5. Without a sign, find gives npos,
        // the name is the whole entry, and the start is 0.
        std::string name = entry.substr(0, entry.find('='));
        double initial =
            name == entry ? 0
                          : ReadFor(element, [&] { return ParseText<float>(entry.substr(name.size() + 1)); });
        // Negated so that NaN fails too. The limit holds for all three types.
        if (!(std::abs(initial) <= INT32_MAX)) element.Fail(fmt::format("'{}' is out of range", entry));
        // Compared by hash, so two different names with the same hash are refused as well.
        if (mController->FindParameter(AnimatorHash(name)) >= 0)
          element.Fail(fmt::format("has '{}' twice", name));
        mController->parameters.push_back({name, AnimatorHash(name), type, initial});
      }
    }
  }

  void ReadLayer(const AuthoredElement& element) {
    element.Allow({"name"});
    // The reference holds while the layer is read, as no other layer is added meanwhile.
    // ReadTransition also relies on this layer being the last.
    Controller::Layer& layer = mController->layers.emplace_back();
    layer.name = TextOf(element, "name");
    // All names first: a transition may lead to a state further down.
    for (const AuthoredElement& child : element.Children())
      if (child.Name() != "To") NameState(child, layer);
    if (layer.states.empty()) element.Fail("needs a state");

    // Walks along with the children that aren't transitions. NameState made one state for each of
    // these, in the same order, so the two stay in step.
    auto state = layer.states.begin();
    for (const AuthoredElement& child : element.Children()) {
      if (child.Name() == "To") {
        layer.fromAnyState.push_back(ReadTransition(child));
        continue;
      }
      // Adds the state's name, since the element's own error doesn't tell which state it is
      // within.
      try {
        ReadState(child, *state);
      } catch (const Error& error) {
        throw Error("{}, in the state '{}'", error.what(), state->name);
      }
      ++state;
    }
  }

  static void NameState(const AuthoredElement& element, Controller::Layer& layer) {
    if (element.Name() != "State") element.Fail("is no part of a layer");
    Controller::State& state = layer.states.emplace_back();
    state.name = TextOf(element, "name");
    state.nameHash = AnimatorHash(state.name);
    state.pathHash = AnimatorHash(layer.name + "." + state.name);
    // A state "Run" in the layer "Base" is found both as "Run" and as "Base.Run". Both hashes lead
    // to its index, the last one, and neither may be taken already in this layer.
    for (int32_t hash : {state.nameHash, state.pathHash})
      if (state.name.empty() || !layer.stateOfHash.emplace(hash, int(layer.states.size()) - 1).second)
        element.Fail(fmt::format("'{}' needs a name of its own", state.name));
  }

  void ReadState(const AuthoredElement& element, Controller::State& state) {
    element.Allow({"name", "clip", "length", "loop", "speed", "speedParameter"});
    state.clip = element.Has("clip") ? SharedClip(element) : ReadClip(element);
    // One entry for each track, in the same order, so that bones[i] tells where tracks[i] goes.
    for (const BoneTrack& track : state.clip->tracks) state.bones.push_back(BoneOf(track));
    state.speed = NumberOf(element, "speed", 1);
    if (element.Has("speedParameter"))
      state.speedParameter =
          ReadFor(element, [&] { return ParameterCalled(TextOf(element, "speedParameter")); });
    for (const AuthoredElement& child : element.Children()) {
      if (child.Name() == "To") {
        state.transitions.push_back(ReadTransition(child));
      } else if (!IsPartOfClip(child)) {
        state.behaviours.push_back(ReadBehaviour(child));
      }
    }
    // Behaviours are numbered through the whole controller. If the first state has 2, the next
    // one's start at 2, and the count ends as the total for all layers.
    state.firstBehaviour = mController->behaviourCount;
    mController->behaviourCount += state.behaviours.size();
  }

  Own<AnimationClip> SharedClip(const AuthoredElement& state) {
    // A shared clip has its own length, loop and tracks; giving them here too would leave it open
    // which ones count.
    if (state.Has("length") || state.Has("loop") || std::ranges::any_of(state.Children(), IsPartOfClip))
      state.Fail("has a clip, and parts of one besides");
    std::string name = TextOf(state, "clip");
    // Without references, no name is found and the state fails below.
    Own<Object> asset = mReferences ? mReferences->Find(name, typeid(AnimationClip)) : nullptr;
    Own<AnimationClip> clip(dynamic_cast<AnimationClip*>(asset.Get()));
    if (!clip) state.Fail(fmt::format("clip: there is no clip '{}'", name));
    return clip;
  }

  // Tracks with the same path share one bone across all states and layers. Its flags only grow:
  // position keys in one clip and rotation keys in another set both.
  int BoneOf(const BoneTrack& track) {
    auto& bones = mController->bones;
    auto bone =
        std::ranges::find_if(bones, [&](const auto& known) { return known.track->path == track.path; });
    // Points into the clip's list of tracks. The state owns the clip, and that list must not
    // change afterwards, or the pointer would dangle.
    if (bone == bones.end()) bone = bones.insert(bone, {&track});
    bone->position |= !track.positions.empty();
    bone->rotation |= !track.rotations.empty();
    bone->scale |= !track.scales.empty();
    return int(bone - bones.begin());
  }

  static Controller::Behaviour ReadBehaviour(const AuthoredElement& element) {
    Controller::Behaviour behaviour{ClassInfo::Find(element.Name())};
    // An unknown name has no type, and a class of another kind is refused as well.
    if (!behaviour.type || !behaviour.type->Is(*ClassInfo::Find(typeid(StateBehaviour))))
      element.Fail("is no state behaviour");
    // The fields stay as text. Each name is copied into a string first, because a string_view need
    // not end in the null that TextOf's parameter needs.
    for (std::string_view field : element.AttributeNames())
      behaviour.fields.emplace_back(field, TextOf(element, std::string(field).c_str()));
    ReadFor(element, [&] { return behaviour.Make(); });  // its faults show now, not in the middle of play
    return behaviour;
  }

  Controller::Transition ReadTransition(const AuthoredElement& element) {
    element.Allow({"state", "when", "exitTime", "duration"});
    std::string name = TextOf(element, "state");
    // Searches the last layer, which is the one being read, so a transition can't lead into
    // another layer.
    Controller::Transition way{
        mController->FindState(int(mController->layers.size()) - 1, AnimatorHash(name))};
    if (way.state < 0) element.Fail(fmt::format("state: there is no '{}'", name));
    for (const std::string& entry : EntriesOf(element, "when"))
      way.conditions.push_back(ReadFor(element, [&] { return ReadCondition(entry); }));
    if (element.Has("exitTime")) way.exitTime = NumberOf(element, "exitTime", 1);
    // With neither, nothing would tell when to leave the state.
    if (way.conditions.empty() && !way.exitTime) element.Fail("needs a condition or an exit time");
    way.duration = NumberOf(element, "duration", 0);
    return way;
  }

  Controller::Condition ReadCondition(std::string_view text) {
    using Test = Controller::Condition::Test;
    static constexpr std::pair<std::string_view, Test> kSigns[] = {
        {"!=", Test::NotEqual}, {"=", Test::Equal}, {">", Test::Greater}, {"<", Test::Less}};
    // "!=" has to be tried before "=": otherwise "speed!=2" would be split at its "=" and ask for
    // a parameter called "speed!".
    for (auto [sign, test] : kSigns)
      if (size_t at = text.find(sign); at != text.npos)
        return {ParameterCalled(text.substr(0, at)), test, ParseText<float>(text.substr(at + sign.size()))};
    // Without a sign, the parameter is compared with 0: "grounded" holds while it isn't 0, and
    // "!grounded" while it is.
    if (text.starts_with('!')) return {ParameterCalled(text.substr(1)), Test::Equal, 0};
    return {ParameterCalled(text), Test::NotEqual, 0};
  }

  // Raises a plain Error, as it knows no element; callers go through ReadFor to have it reported
  // as the element's.
  int ParameterCalled(std::string_view name) {
    int parameter = mController->FindParameter(AnimatorHash(name));
    if (parameter < 0) throw Error("needs the parameter '{}'", name);
    return parameter;
  }

  // Null when a controller is parsed from text alone.
  AssetReferences* mReferences;
  Own<Controller> mController = Make<Controller>();
};

AssetFormat::Maker ReadControllerAsset(std::string content, const std::string& origin) {
  // The text is parsed at once, so its syntax errors show here. What the elements mean is checked
  // when the maker runs, and each run has a new reader and so makes a new controller.
  return [root = AuthoredElement::Parse(content, origin)](const Own<AssetReferences>& references) {
    return ControllerReader(references.Get()).Read(root);
  };
}

AssetFormat::Maker ReadClipAsset(std::string content, const std::string& origin) {
  AuthoredElement root = AuthoredElement::Parse(content, origin);
  // Checked here and not in ReadClip, which also reads states, with attributes and children of
  // their own.
  root.Allow({"length", "loop"});
  for (const AuthoredElement& child : root.Children())
    if (!IsPartOfClip(child)) child.Fail("is no part of a clip");
  return [root](const Own<AssetReferences>&) { return ReadClip(root); };
}

const AssetFormat kAnimationFormats[] = {{"AnimatorController", ReadControllerAsset},
                                         {"AnimationClip", ReadClipAsset}};

}  // namespace

// There are no references to look in, so each state must have its clip within; one that names a
// clip fails.
Own<AnimatorController> AnimatorController::Parse(std::string_view text, const std::string& origin) {
  return ControllerReader(nullptr).Read(AuthoredElement::Parse(text, origin));
}

}  // namespace engine
