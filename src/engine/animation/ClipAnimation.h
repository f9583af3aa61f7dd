#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"

namespace engine {

// Plays named clips on its object, one at a time. The simple kind of animation that effects carry.
class ClipAnimation : public Component {
 public:
  struct Clip {
    std::string name;
    float length = 1;
    bool loop = false;
    float time = 0;  // where it plays
  };
  std::vector<Clip> clips;

  void Play();  // the first clip, from where its time stands
  void Play(const std::string& name);
  void Stop();
  READABLE bool IsPlaying() const;
  READABLE const std::string& PlayingClip() const;  // empty when none plays

  void OnFrame() override;

 private:
  int mPlaying = -1;
};

}  // namespace engine
