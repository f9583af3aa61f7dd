/*
 * Defines the string constants and name lists that the class declares. The .def file is a list of
 * macro calls: the header expands it into declarations and hash constants, and this file expands
 * it again into the definitions of the strings. The longer lists are put together by a small
 * builder, whose calls are chained and keep their order. All of this is filled in during static
 * initialisation, so static initialisers in other files cannot count on it being ready.
 */
#include "actions/animator/ActionDefine.h"

namespace game {

namespace {

// Builds a list of names, most of which are numbered.
struct ActionNames {
  // Keeps the order of the calls and does not look for duplicates.
  std::vector<std::string> names;

  // Returns the builder itself so that calls can be chained.
  ActionNames& Add(std::initializer_list<const char*> more) {
    names.insert(names.end(), more.begin(), more.end());
    return *this;
  }
  // Both ends are included, and a first number above the last adds nothing. Numbers are not
  // padded: "Warning_" from 1 to 10 with " Loop" gives "Warning_1 Loop" up to "Warning_10 Loop".
  ActionNames& Numbered(std::string_view before, int first, int last, std::string_view after = {}) {
    for (int i = first; i <= last; ++i) names.push_back(fmt::format("{}{}{}", before, i, after));
    return *this;
  }
  // Gives a copy, because the builder in a chain is a temporary that is gone at the end of the
  // statement.
  operator std::vector<std::string>() const { return names; }
};

}  // namespace

// The hashes are constexpr members that get their values inside the class, so these two expand to
// nothing here. The header has already defined the same four macro names, so they have to be
// undefined again by the time these lines are read.
#define HASH_OF(member, text)
#define HASH(name)
#define NAMED(member, text) const std::string ActionDefine::member = text;
// The # makes text of the member's own name, so renaming such a member also changes the string.
#define NAME(member) NAMED(member, #member)
#include "actions/animator/ActionDefine.def"

// Eleven names, the one without a number first, so "Skill_Wind3" stands at index 3.
const std::vector<std::string> ActionDefine::skill_winds =
    ActionNames().Add({"Skill_Wind"}).Numbered("Skill_Wind", 1, 10);
const std::vector<std::string> ActionDefine::skill_winds_target =
    ActionNames().Add({"Skill_Wind_Target"}).Numbered("Skill_Wind_Target", 1, 10);
// Twenty names: the plain ones fill the first ten places and the loops the next ten, so
// "Warning_3" at index 2 has its loop at index 12.
const std::vector<std::string> ActionDefine::warning_action =
    ActionNames().Numbered("Warning_", 1, 10).Numbered("Warning_", 1, 10, " Loop");
// The number is one more than the index. "BackSkill_52" is not in this list but in Skills.
const std::vector<std::string> ActionDefine::BackSkills = ActionNames().Numbered("BackSkill_", 1, 50);
// The index follows the skill number only up to "Skill50" at index 49. The three loops after it
// push "Skill51" to index 53, and "Skill53" stands at 56. Search by text beyond that, and mind the
// letter case, as the names of "skill5_" begin with a small letter.
const std::vector<std::string> ActionDefine::Skills = ActionNames()
                                                          .Numbered("Skill", 1, 50)
                                                          .Numbered("Skill50Loop", 1, 3)
                                                          .Add({"Skill51", "Skill52", "BackSkill_52"})
                                                          .Numbered("Skill", 53, 57)
                                                          .Numbered("Skill57Loop", 1, 5)
                                                          .Numbered("Skill", 58, 100)
                                                          .Numbered("SkillLoop", 1, 30)
                                                          .Add({"PartnerKeep"})
                                                          .Numbered("Skill3_", 1, 3)
                                                          .Numbered("Skill2_", 1, 3)
                                                          .Numbered("skill5_", 1, 3)
                                                          .Add({"Skill_Wind"})
                                                          .Numbered("Skill_Wind_Back", 1, 3)
                                                          .Add({"Skill_Wind_Loop"})
                                                          .Numbered("Skill_Wind_Loop", 1, 3);

const std::vector<std::string> ActionDefine::RuntimeController = {"10020002", "10010001", "10020001",
                                                                  "10010002"};
// Each entry is the one at the same index of RuntimeController with "qte" added, so both lists
// have to change together.
const std::vector<std::string> ActionDefine::QteRuntimeController = {"10020002qte", "10010001qte",
                                                                     "10020001qte", "10010002qte"};

}  // namespace game
