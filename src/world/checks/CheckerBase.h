#pragma once

#include "engine/core/Nullable.h"
#include "engine/core/Object.h"

namespace game {

// Watches the role in the scenes of one mode, from Play to Stop.
class CheckerBase : public Object {
 public:
  READABLE bool Pause() const;
  void SetPause(bool value);
  READABLE const std::string& Name() const;
  void SetName(const std::string& value);

  virtual void Play(int sceneID);
  virtual void Stop();
  virtual void OnUpdate();
  virtual void SendMessage(const std::string& data);
  void OnTick();  // OnUpdate, unless it pauses

 protected:
  OPEN_TO_SCRIPTS;

  bool mPause = true;
  Nullable<std::string> mCheckerName;
};

}  // namespace game
