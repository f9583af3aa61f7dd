#include <pugixml.hpp>
#include <set>

#include "Lua.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "config/ConfigFile.h"
#include "config/IConfigData.h"
#include "config/game/GameData.h"
#include "engine/core/classes/ClassInfo.h"
#include "session/SessionTest.h"

namespace game {
namespace {

// Notes what the readers ask for, from before the client starts.
class AttributeWatch {
 protected:
  AttributeWatch() {
    TbXmlNodeTemplate::onAsked = [](std::string_view element, std::string_view attribute) {
      mAsked.insert(Place(ConfigBeingRead(), element, attribute));
    };
  }
  ~AttributeWatch() { TbXmlNodeTemplate::onAsked = nullptr; }

  // The versions of a file for languages and channels have the same readers.
  static std::string Place(std::string_view file, std::string_view element, std::string_view attribute) {
    for (std::string_view folder : {"Channel/", "lan/"})
      if (file.starts_with(folder)) file.remove_prefix(file.find('/', folder.size()) + 1);
    return fmt::format("{}: <{} {}>", file, element, attribute);
  }

  static void CollectUnread(const std::string& file, const pugi::xml_node& parent,
                            std::set<std::string>& unread) {
    for (const pugi::xml_node& element : parent.children()) {
      for (const pugi::xml_attribute& attribute : element.attributes())
        if (std::string place = Place(file, element.name(), attribute.name()); !mAsked.contains(place))
          unread.insert(place);
      CollectUnread(file, element, unread);
    }
  }

  static inline std::set<std::string> mAsked;
};

class AllContentTest : public AttributeWatch, public SessionTest {
 protected:
  // Tables outlast a test, and some complain of rows that are there already.
  AllContentTest() {
    for (const ClassInfo* type : TableClasses()) static_cast<IConfigData&>(*type->MakeObject()).Clear();
  }

  static std::vector<const ClassInfo*> TableClasses() {
    std::vector<const ClassInfo*> classes;
    for (const ClassInfo* type : ClassInfo::All())
      if (type->Is(*ClassInfo::Find("IConfigData")) && type->MakeObject()) classes.push_back(type);
    return classes;
  }

  // A table is an IConfigData, or a class "...Data" with a static Init.
  static void LoadIfTable(const ClassInfo& type) {
    const OperationInfo* init = type.FindOperation("Init", 0);
    if (init && init->Is(OperationInfo::kStatic)) {
      if (type.name.ends_with("Data")) init->Invoke(nullptr, {});
    } else if (type.Is(*ClassInfo::Find("IConfigData"))) {
      if (Own<Object> table = type.MakeObject()) static_cast<IConfigData&>(*table).Init();
    }
  }
};

// Without the feature's folder, as tools/tables.py has it.
std::filesystem::path TableNameOf(std::filesystem::path file) {
  const std::string path = file.replace_extension();
  size_t kept = std::min({path.find("/lan/"), path.find("/Channel/"), path.find("/ModifyPack/")});
  return kept == std::string::npos ? file.filename() : std::filesystem::path(path.substr(kept + 1));
}

TEST_F(AllContentTest, EveryTableLoadsAndEveryAttributeIsRead) {
  Frames(20);  // the boot tables
  PlayerPrefsManager::Instance->SetSelectLanguage("en");
  for (const ClassInfo* type : ClassInfo::All()) {
    mLog.clear();
    EXPECT_NO_THROW(LoadIfTable(*type)) << type->name;
    EXPECT_FALSE(Logged("[Error]")) << type->name << testing::PrintToString(mLog);
  }

  GlobalData::mGlobalXML = false;  // as on test servers, which have a global table of their own
  GameData().Init();
  GlobalData::mGlobalXML = true;

  const std::filesystem::path tables = "content/tables";
  std::set<std::string> unread;
  for (const std::filesystem::path& path : std::filesystem::recursive_directory_iterator(tables)) {
    if (path.extension() != ".xml") continue;
    pugi::xml_document document;
    ASSERT_TRUE(document.load_file(path.c_str())) << path;
    CollectUnread(TableNameOf(path), document, unread);
  }
  EXPECT_THAT(unread, testing::IsEmpty());
}

// Readers that hold on to what such a script takes away crash, under the sanitizers for certain.
TEST_F(AllContentTest, AScriptThatStandsInForReadsOrParsersMayClearTheTableMeanwhile) {
  Frames(20);
  std::string tables;
  for (const ClassInfo* type : TableClasses()) tables += fmt::format("{} ", type->name);
  Lua("local tables = '" + tables + R"('
    local calls, step, table_class = 0, 0, nil
    local clearing, finishing, mingled = false, false, false
    local finaliser = {
      __gc = function()
        finishing = true
        GuildBuildBaseData()
        finishing = false
      end,
    }
    local patches = {}
    local function clear_at(class, name)
      local original = Patch.Original(class, name)
      table.insert(patches, { class, name })
      Patch.Set(class, name, function(...)
        mingled = mingled or clearing or finishing  -- some make a new row, which is none of the table's
        setmetatable({}, finaliser)
        calls = calls + 1
        if calls % step == 0 and not clearing then
          clearing = true
          table_class():Clear()
          clearing = false
        end
        return original(...)
      end)
    end
    for kind in ('String Int Long UInt Short UShort Byte Float Double Boolean'):gmatch('%a+') do
      clear_at(TbXmlNode, 'Get' .. kind .. 'Value')
    end
    for _, kind in ipairs { 'Int', 'Long', 'Float', 'Double' } do clear_at(GameTools, kind .. 'Parse') end
    for name in tables:gmatch('%S+') do
      table_class = _G[name]
      for every = 1, 7 do
        calls, step = 0, every
        pcall(function() table_class():Init() end)  -- a reader may miss what is gone
        table_class():Clear()
      end
    end
    for _, patch in ipairs(patches) do Patch.Remove(table.unpack(patch)) end
    assert(not mingled, 'a row that is made while a table is read has read its columns'))");
}

}  // namespace
}  // namespace game
