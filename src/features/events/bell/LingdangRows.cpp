/*
 * Builds the rows for a member and for a score change by copying each argument into the field of
 * the same name.
 */
#include "features/events/bell/LingdangRows.h"

namespace game {

LingdangTeamData::LingdangTeamData(int64_t rguid, const std::string& memName, int score, int camp, int job,
                                   int sex, int level, int fightVal, int skillGenre, int status,
                                   const std::string& path)
    : rguid(rguid),
      memName(memName),
      score(score),
      camp(camp),
      job(job),
      sex(sex),
      level(level),
      fightVal(fightVal),
      skillGenre(skillGenre),
      status(status),
      path(path) {
  // The initializer list has run by now, so the fields already hold their values when this line is
  // reached.
  PATCHABLE_CONSTRUCTOR(this, rguid, memName, score, camp, job, sex, level, fightVal, skillGenre, status,
                        path);
}

UpdateLingdangData::UpdateLingdangData(int64_t rguid, int score) : rguid(rguid), score(score) {
  PATCHABLE_CONSTRUCTOR(this, rguid, score);
}

}  // namespace game
