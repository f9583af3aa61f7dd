#pragma once

#include "config/Column.h"

namespace game {

// A row of the table of sounds. Both sound managers play it, each by its own columns.
class SkillSoundInfo : public Object {
 public:
  int mSoundId = Column("ID");
  int mSkillSoundId = 0;
  std::string mSkillSoundPath = Column("Path");  // a template below "Prefab/Sound/"
  float mVolume = Column("Volume").Initially("1.0");
  int mGroup = Column("Group");  // silences the other groups but 0
  bool mIsSkillSound = !Column::Element() || Column("IsSkillSound").Is(1);
  std::string mSoundbankName = Column("SoundbankName");
  std::string mSoundEvent = Column("SoundEvent");
  int mNextSoundId = Column("NextSoundId");
  std::string mSoundName = Column("SoundName");
  Nullable<std::vector<std::string>> mSoundNameArray = Names(mSoundName);
  float mSoundTime = Column("SoundTime");        // until the next voice
  bool mScope = Column("Scope").Is<uint8_t>(1);  // not for other players and their partners
  bool mExternalStatus = Column("ExternalStatus").Is<uint8_t>(1);
  std::string mExternalName = Column("ExternalName");
  bool mUserRoleJob = Column("UserRoleJob").Is<uint8_t>(1);
  bool mNewplay = Column("Newplay").Is<uint8_t>(1);
  std::string COLUMN(type);
  bool COLUMN(Switch).Is<uint8_t>(1);  // the event's name begins with the sender's kind
  // For each job "file,seconds", joined by ";".
  Nullable<std::string> mJobExternalNames =
      mUserRoleJob ? Column("JobExternalNames").As<Nullable<std::string>>() : Nullable<std::string>();

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static Nullable<std::vector<std::string>> Names(const std::string& joined) {
    if (!Column::Element()) return {};
    return DelimitedForm<std::vector<std::string>>::Read({joined, ",", false, true});
  }
};

}  // namespace game
