/*
 * Reads three numbers of the shuriken game from the activity_scarecrow config into static fields.
 * Init asks for the file, OnLoadComplete stores the values through the setters, and the getters
 * pass the fields through Loaded.
 */
#include "features/events/games/ActivityScarecrowData.h"

#include "config/Column.h"
#include "config/ConfigFile.h"
#include "config/binary/TbXmlNode.h"

namespace game {

void ActivityScarecrowData::Init() {
  PATCHABLE(this);
  LoadConfigs({{"activity_scarecrow", {this, &ActivityScarecrowData::OnLoadComplete}, Versions::Channel}});
}

void ActivityScarecrowData::OnLoadComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  // The fields are static, so a further Object/Property node would overwrite what an earlier one
  // had set.
  auto take = [](const TbXmlNode&) {
    SetscarecrowCredits(Column("special_credits"));
    SetspecialEffect(Column("special_effect"));
    SetscarecrowNum(Column("scarecrow_num"));
  };
  // The mark comes after the reading, when the three fields have been filled.
  ConfigFile(o).Each("Object/Property", take).Mark(mLoaded);
}

int ActivityScarecrowData::scarecrowNum() {
  PATCHABLE();
  return Loaded(mScarecrowNum);
}

void ActivityScarecrowData::SetscarecrowNum(int value) {
  PATCHABLE(value);
  mScarecrowNum = value;
}

int ActivityScarecrowData::specialEffect() {
  PATCHABLE();
  return Loaded(mSpecialEffect);
}

void ActivityScarecrowData::SetspecialEffect(int value) {
  PATCHABLE(value);
  mSpecialEffect = value;
}

int ActivityScarecrowData::scarecrowCredits() {
  PATCHABLE();
  return Loaded(mScarecrowCredits);
}

void ActivityScarecrowData::SetscarecrowCredits(int value) {
  PATCHABLE(value);
  mScarecrowCredits = value;
}

}  // namespace game
