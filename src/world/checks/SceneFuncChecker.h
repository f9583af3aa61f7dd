/*
 * Declares the component that owns the checkers and passes the scene's start, updates, messages
 * and stop on to them. Checkers are filed under a mode with AddChecker, and StartCheck chooses
 * which list is in use.
 */
#pragma once

#include <unordered_map>
#include <vector>

#include "engine/scene/Component.h"
#include "world/checks/CheckerBase.h"

namespace game {

// Runs the checkers of the current scene's mode, every tenth frame.
class SceneFuncChecker : public Component {
 public:
  static inline Ref<SceneFuncChecker> Instance;
  // PlayerClimbHandleChecker uses the same interval for its own test.
  HIDDEN static constexpr int kFramesPerCheck = 10;

  READABLE int Mode() const;
  void AddChecker(int mode, const Own<CheckerBase>& checker);
  void RemoveChecker(int mode, const Own<CheckerBase>& checker);
  // Gives null when the mode has no checker of that name.
  CheckerBase* GetChecker(int mode, const std::string& checkerName) const;
  void Clear();

  void StartCheck();
  void StopCheck();
  void OnUpdate();

  void Notify(const std::string& checkerName, const std::string& data);
  void ClearData(const std::string& checkerName, int sMode);
  bool CheckNearCopyID(int64_t id);

  void OnCreated() override;
  void OnDestroyed() override;

 private:
  OPEN_TO_SCRIPTS;

  template <class Visit>
  void EachChecker(int mode, Visit visit);
  HIDDEN void Tell(int mode, const std::string& checkerName, const std::string& data);

  std::unordered_map<int, std::vector<Own<CheckerBase>>> mFuncCheckerDic;  // by mode
  // Keeps its value after StopCheck, so Notify still finds the same list.
  int mMode = 0;
  bool _check = false;
};

}  // namespace game
