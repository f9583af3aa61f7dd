#pragma once

namespace game {

// Places the game camera for as long as it is in CameraManager::cameraAnim.
class CameraAnimBase : public Object {
 public:
  bool m_bInAnimation = false;

  READABLE bool Running() const;

  virtual void InitAnimData(const Value& data);
  virtual void Play();
  virtual void Stop();
  virtual void CheckAnimation();
  virtual void Tick();  // once a frame
};

}  // namespace game
