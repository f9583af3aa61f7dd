#pragma once

#include "features/events/bell/LingdangRows.h"

namespace game {

class VarList;

// The bell battle's requests, and the reading of its news, which a script hands in.
class LingdangDataProvider : public Object {
 public:
  void SignUp();
  void ExitScene();
  void Ready(int flag);
  void UseSkillInLingdang(int index);

  void OnSmallFightData(const VarList& varlist);

  static bool isMyCamp(int64_t rguid);
  bool isRole(int64_t rguid) const;
  // The camps 1 and 2, joined by "#"; their members by ",", and each one's values by ":".
  std::string GetStringData(const std::vector<Own<LingdangTeamData>>& memebers) const;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void ReadMembers(const VarList& news);
  HIDDEN void ReadScore(const VarList& news);
  HIDDEN void ReadEndTime(const VarList& news);
  HIDDEN void ReadMatchTime(const VarList& news);
};

}  // namespace game
