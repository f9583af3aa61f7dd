/*
 * Keeps lists of checkers by scene mode and drives the list that belongs to the current scene.
 * StartCheck takes the mode from the scene and plays its checkers, OnUpdate ticks those that are
 * not paused, and StopCheck stops them. Messages reach a checker by its name within one mode.
 */
#include "world/checks/SceneFuncChecker.h"

#include "engine/core/Lists.h"
#include "engine/core/Lookup.h"
#include "features/dungeons/copies/CopyEntryChecker.h"
#include "session/mirror/GameScene.h"
#include "units/shared/Surroundings.h"

namespace game {

void SceneFuncChecker::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void SceneFuncChecker::OnDestroyed() {
  PATCHABLE(this);
  Clear();
}

int SceneFuncChecker::Mode() const {
  PATCHABLE(this);
  return mMode;
}

// A checker may add or remove others.
template <class Visit>
void SceneFuncChecker::EachChecker(int mode, Visit visit) {
  // The list is looked up again at each step because a visit may change it or the map. If the
  // first of two checkers adds a third, the size is 3 when the index reaches 2, and the new one is
  // visited in the same walk. The Own copy keeps a checker alive during its visit.
  for (size_t i = 0;; ++i) {
    const auto* checkers = Lookup(mFuncCheckerDic, mode);
    if (!checkers || i >= checkers->size()) return;
    if (Own<CheckerBase> checker = (*checkers)[i]) visit(*checker);
  }
}

void SceneFuncChecker::AddChecker(int mode, const Own<CheckerBase>& checker) {
  PATCHABLE(this, mode, checker);
  std::vector<Own<CheckerBase>>& checkers = mFuncCheckerDic[mode];
  AddOnce(checkers, checker);
}

void SceneFuncChecker::RemoveChecker(int mode, const Own<CheckerBase>& checker) {
  PATCHABLE(this, mode, checker);
  if (auto* checkers = Lookup(mFuncCheckerDic, mode)) std::erase(*checkers, checker);
}

CheckerBase* SceneFuncChecker::GetChecker(int mode, const std::string& checkerName) const {
  PATCHABLE(this, mode, checkerName);
  Ref<CheckerBase> found;  // absent again when asking for its name has ended it
  // Name may run code that changes the list, so the loop walks a copy. That copy is gone before
  // the return, and the Ref then shows whether the checker still lives.
  if (const auto* checkers = Lookup(mFuncCheckerDic, mode))
    for (const Own<CheckerBase>& checker : std::vector(*checkers))
      if (!found && checker && checker->Name() == checkerName) found = checker;
  return found.Get();
}

void SceneFuncChecker::Clear() {
  PATCHABLE(this);
  mFuncCheckerDic.clear();
}

void SceneFuncChecker::StartCheck() {
  PATCHABLE(this);
  const GameScene* scene = SceneNow();
  if (!scene) return;
  int sceneId = scene->QueryPropInt("ID");
  _check = true;
  // The mode must be set before the walk. StopCheck relies on it too, so it has to run before a
  // StartCheck for another mode, or the old checkers are not stopped.
  mMode = scene->QueryPropInt("SceneType");
  EachChecker(mMode, [&](CheckerBase& checker) { checker.Play(sceneId); });
}

void SceneFuncChecker::StopCheck() {
  PATCHABLE(this);
  _check = false;
  EachChecker(mMode, [](CheckerBase& checker) { checker.Stop(); });
}

void SceneFuncChecker::OnUpdate() {
  PATCHABLE(this);
  // Checkers filed under mode 0 can be played and stopped, but are not ticked.
  if (!EveryFrames(kFramesPerCheck) || !_check || mMode == 0) return;
  EachChecker(mMode, [](CheckerBase& checker) {
    if (!checker.Pause()) checker.OnTick();
  });
}

void SceneFuncChecker::Notify(const std::string& checkerName, const std::string& data) {
  PATCHABLE(this, checkerName, data);
  Tell(mMode, checkerName, data);
}

void SceneFuncChecker::ClearData(const std::string& checkerName, int sMode) {
  PATCHABLE(this, checkerName, sMode);
  Tell(sMode, checkerName, "0");
}

void SceneFuncChecker::Tell(int mode, const std::string& checkerName, const std::string& data) {
  EachChecker(mode, [&](CheckerBase& checker) {
    // Checkers of the mode that share the name all get the message.
    if (checker.Name() == checkerName) checker.SendMessage(data);
  });
}

bool SceneFuncChecker::CheckNearCopyID(int64_t id) {
  PATCHABLE(this, id);
  auto* entries = dynamic_cast<CopyEntryChecker*>(GetChecker(mMode, "CopyEntryChecker"));
  return entries && entries->CheckNearCopyID(id);
}

}  // namespace game
