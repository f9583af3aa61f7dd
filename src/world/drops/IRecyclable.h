#pragma once

namespace game {

// A part of a drop that, with UseRecycle, is disabled instead of destroyed when it is done.
class IRecyclable {
 public:
  virtual ~IRecyclable() = default;

  virtual void SetUseRecycle(bool value) = 0;
  READABLE virtual bool UseRecycle() const = 0;
  virtual void ReStart() = 0;  // for its next use
};

}  // namespace game
