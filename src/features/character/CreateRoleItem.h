#pragma once

#include "config/Column.h"

namespace game {

// By GameTools::IntParse, which may be a script's. 0 in a row that a script makes.
HIDDEN int ReadDifficulty(std::string text);

// What a new role of a job and sex looks like. Its id is the job's number followed by the sex's.
class CreateRoleItem : public Object {
 public:
  int COLUMN(create_role);
  std::string COLUMN(Resource);
  std::string COLUMN(Name);
  std::string COLUMN(Model);
  std::string COLUMN(HeadIcon);
  std::string COLUMN(CreateLabel);
  std::string COLUMN(Photo);  // half of the body
  std::string COLUMN(Text1);
  std::string COLUMN(Text2);
  std::string COLUMN(Video1);
  std::string COLUMN(Video2);
  int Difficulty1 = ReadDifficulty(Column("Difficulty1"));
  int Difficulty2 = ReadDifficulty(Column("Difficulty2"));
  std::string COLUMN(Bias1);
  std::string COLUMN(Bias2);
  int COLUMN(Substitute);  // a skill
  std::string COLUMN(SpecialSquareIcon);
};

}  // namespace game
