/*
 * Decodes skill messages: splits the action value into stage and skill, and reads points and
 * targets from counted lists whose length is checked before use.
 */
#include "units/manager/SkillMessage.h"
#include "net/values/VarList.h"
#include "net/values/VarType.h"

namespace game {

namespace {

constexpr int kSkillBits = 28;

}  // namespace

CountedList::CountedList(const VarList& args, int countIndex, int count, int valuesEach)
    : args(args), first(countIndex + 1), count(count) {
  // Dividing here avoids a product of the unchecked count, which could overflow: 13 values with
  // the count at index 6 hold 6 / 3 = 2 points, so a count of 3 throws.
  int held = std::max(args.GetCount() - first, 0) / valuesEach;
  if (count < 0 || count > held)
    throw Error("custom message {}: value {} counts {} entries, but {} follow", args.GetWord(1), countIndex,
                count, held);
  end = first + count * valuesEach;
}

std::vector<ObjID> CountedList::Idents() const {
  std::vector<ObjID> idents;
  for (int i = first; i < end; ++i) idents.push_back(args.GetObject(i));
  return idents;
}

int SkillStage::StageOf(const VarList& args) {
  // The top four bits hold the stage, the rest the skill: 0x2000000A is stage 2, skill 10. The
  // unsigned shift keeps stages from 8 up positive.
  return int(uint32_t(args.GetInt(kAction)) >> kSkillBits);
}

int64_t SkillStage::SkillOf(const VarList& args) {
  return args.GetInt(kAction) & ((1 << kSkillBits) - 1);
}

Vector3 SkillStage::Point(const VarList& args, int index) {
  if (args.GetType(index) == VarType::Float)
    return {args.GetFloat(index), args.GetFloat(index + 1), args.GetFloat(index + 2)};
  return Vector3(args.GetWord(index), args.GetWord(index + 1), args.GetWord(index + 2)) / 100.0f;
}

std::vector<Vector3> SkillStage::Points(const VarList& args) {
  CountedList list(args, kTargets, args.GetByte(kTargets), 3);
  std::vector<Vector3> points;
  for (int i = list.first; i < list.end; i += 3) points.push_back(Point(args, i));
  return points;
}

std::vector<ObjID> SkillStage::Targets(const VarList& args) {
  return CountedList(args, kTargets, args.GetByte(kTargets)).Idents();
}

}  // namespace game
