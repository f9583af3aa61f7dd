#pragma once

#include "config/Column.h"

namespace game {

// By GameTools::IntParse, which may be a script's. 0 in a row that a script makes.
HIDDEN int ReadDifficulty(std::string text);

// What a new role of a job and sex looks like. Its id is the job's number followed by the sex's.
class CreateRoleItem : public Object {
 public:
  int COLUMN(create_role);
  Nullable<std::string> COLUMN(Resource);
  Nullable<std::string> COLUMN(Name);
  Nullable<std::string> COLUMN(Model);
  Nullable<std::string> COLUMN(HeadIcon);
  Nullable<std::string> COLUMN(CreateLabel);
  Nullable<std::string> COLUMN(Photo);  // half of the body
  Nullable<std::string> COLUMN(Text1);
  Nullable<std::string> COLUMN(Text2);
  Nullable<std::string> COLUMN(Video1);
  Nullable<std::string> COLUMN(Video2);
  int Difficulty1 = ReadDifficulty(Column("Difficulty1"));
  int Difficulty2 = ReadDifficulty(Column("Difficulty2"));
  Nullable<std::string> COLUMN(Bias1);
  Nullable<std::string> COLUMN(Bias2);
  int COLUMN(Substitute);  // a skill
  Nullable<std::string> COLUMN(SpecialSquareIcon);
};

}  // namespace game
