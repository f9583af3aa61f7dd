/*
 * Loads the name tables and draws random names from them. Init notes the chosen language and
 * requests three tables, each of which empties its own lists before filling them, so a reload
 * leaves no old entries. GetRandomName joins a first and a second name for a sex and tests the
 * result against the other two tables.
 */
#include "features/character/creation/NameData.h"

#include "app/settings/PlayerPrefsManager.h"
#include "config/Column.h"
#include "config/ConfigFile.h"
#include "config/Repeated.h"
#include "config/binary/TbXmlNode.h"
#include "engine/core/Lists.h"
#include "engine/core/Lookup.h"
#include "engine/core/math/Random.h"

namespace game {

void NameData::Init() {
  PATCHABLE(this);
  mSelectLanguage = PlayerPrefsManager::Instance->SelectLanguage();
  LoadConfigs({
      {"randomname", LoadRandomNameComplete, Versions::Language},
      {"noname", LoadFliterRandomNameComplete, Versions::Language},
      {"nonamestring", LoadNoRandomNameComplete, Versions::Language},
  });
}

void NameData::Clear() {
  PATCHABLE(this);
  ClearWith(mFirstNameData, mSecondNameData, NoRandomName, mFliterNameData);
}

void NameData::LoadRandomNameComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Empty(mFirstNameData, mSecondNameData).Each("randomnames/randomname", [](const TbXmlNode&) {
    int sex = Column("Sex");
    // Both lists of a row are stored under the same sex, and GetRandomName needs the two of them.
    Repeated::kFails.Store(mFirstNameData, sex,
                           Column("FirstName").Split(",").EvenEmpty().As<std::vector<std::string>>());
    mSecondNameData[sex] = Column("SecondName").Split(",").EvenEmpty().As<std::vector<std::string>>();
  });
}

void NameData::LoadFliterRandomNameComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mFliterNameData, "nonames/noname", "NoName");
}

void NameData::LoadNoRandomNameComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Empty(NoRandomName).Each("Nonamestring/Nonamestring", [](const TbXmlNode&) {
    std::string name = Column("Value");
    AddOnce(NoRandomName, name);
  });
}

std::string NameData::GetRandomName(int sex) {
  PATCHABLE(sex);
  // Bounds the search: if the only possible name is forbidden, all 1000 draws fail and the result
  // is empty instead of an endless loop.
  constexpr int kMostDraws = 1000;
  for (int i = 0; i < kMostDraws; ++i) {
    // Looked up for each draw: a script that stands in for CanGetName may change them.
    const auto *first = Lookup(mFirstNameData, sex), *second = Lookup(mSecondNameData, sex);
    if (!first || !second || first->empty() || second->empty()) return "";
    std::string name = Random::OneOf(*first);
    name += Random::OneOf(*second);
    if (!Contains(NoRandomName, name) && CanGetName(name)) return name;
  }
  return "";
}

// Finds a word anywhere in the name and minds the case: "abc" refuses "xabcd" but not "xABcd".
// NoRandomName is not consulted, as it limits the random offers alone.
bool NameData::CanGetName(const std::string& name) {
  PATCHABLE(name);
  return std::ranges::none_of(mFliterNameData,
                              [&](const std::string& word) { return name.find(word) != std::string::npos; });
}

}  // namespace game
