#pragma once

#include "net/values/ObjID.h"

namespace game {

class VarList;

// A list in a message: a count, and then the entries. The count is the server's word, so one that is
// negative, or more than the message holds, raises an Error.
struct HIDDEN CountedList {
  CountedList(const VarList& args, int countIndex, int count, int valuesEach = 1);

  std::vector<ObjID> Idents() const;

  const VarList& args;
  int first;  // the index of the first entry
  int count;
  int end;  // of the value behind the last one
};

// Where the values of a skill's stage, custom message 701, stand.
struct HIDDEN SkillStage {
  static constexpr int kAction = 2;  // the stage and the skill
  static constexpr int kInstance = 3, kCaster = 4;
  static constexpr int kAim = 5, kTargets = 6;                    // of a beginning
  static constexpr int kAffected = 5, kEffect = 6, kDetails = 7;  // of an effect

  static int StageOf(const VarList& args);
  static int64_t SkillOf(const VarList& args);
  static Vector3 Point(const VarList& args, int index = kTargets);  // centimetres, or metres as floats
  static std::vector<Vector3> Points(const VarList& args);
  static std::vector<ObjID> Targets(const VarList& args);
};

}  // namespace game
