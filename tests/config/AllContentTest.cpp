/*
 * Loads the client's tables and then holds the XML files against what the readers did: an
 * attribute must have been asked for, must be a number where one was read, and must lead to a
 * class where it names one. AttributeWatch gathers this in static sets while the tables load, so
 * Check is only meaningful afterwards. The tables are found through the class information, so a
 * new one is covered without being listed. The second test has scripts clear each table in the
 * middle of its loading.
 */
#include <pugixml.hpp>
#include <set>

#include "Lua.h"
#include "app/scripting/LuaManager.h"
#include "app/settings/GlobalData.h"
#include "app/settings/PlayerPrefsManager.h"
#include "config/ConfigFile.h"
#include "config/IConfigData.h"
#include "config/game/GameData.h"
#include "engine/core/classes/ClassInfo.h"
#include "engine/core/text/ReadNumber.h"
#include "engine/scene/SceneObject.h"
#include "session/SessionTest.h"
#include "skills/steps/ISkillStep.h"
#include "ui/panels/UIPanelData.h"
#include "units/base/NpcScripts.h"

namespace game {
namespace {

// Notes what the readers ask for, from before the client starts, and what they take for a number that is
// none.
class AttributeWatch {
 protected:
  AttributeWatch() {
    // Keeps the last place as well, because NoteNumber gets only a text and has to know where it
    // came from.
    TbXmlNodeTemplate::onAsked = [](std::string_view element, std::string_view attribute) {
      mLast = Place(ConfigBeingRead(), element, attribute);
      mAsked.insert(mLast);
    };
  }
  ~AttributeWatch() { TbXmlNodeTemplate::onAsked = nullptr; }

  // The versions of a file for languages and channels have the same readers.
  static std::string Place(std::string_view file, std::string_view element, std::string_view attribute) {
    // lan/en/story becomes story: the search starts behind the folder's own slash, and all up to
    // the next slash is cut. Without a second slash npos + 1 is 0, and nothing is cut.
    for (std::string_view folder : {"Channel/", "lan/"})
      if (file.starts_with(folder)) file.remove_prefix(file.find('/', folder.size()) + 1);
    return fmt::format("{}: <{} {}>", file, element, attribute);
  }

  // Of the attribute that was asked for last, or a part of it.
  static void NoteNumber(const std::string& text, bool isReal) {
    bool isNumber = isReal ? ReadNumber<double>(text).has_value() : ReadNumber<int64_t>(text).has_value();
    if (isReal && text.find(',') != std::string::npos) isNumber = false;  // 6,5 would be read as 65
    // Filed under the attribute asked for last, so a text has to be noted before the next
    // question. An empty text is not held against the table.
    if (!text.empty() && !isNumber) mNoNumbers[mLast].insert(text);
  }

  static void Check(const std::filesystem::path& path, const std::string& table,
                    const pugi::xml_node& parent) {
    for (const pugi::xml_node& element : parent.children()) {
      for (const pugi::xml_attribute& attribute : element.attributes()) {
        auto tell = [&](const char* fault) {
          ADD_FAILURE() << path.string() << ": " << element.name() << " " << element.first_attribute().value()
                        << ", " << attribute.name() << "=\"" << attribute.value() << "\": " << fault;
        };
        std::string place = Place(table, element.name(), attribute.name());
        if (!mAsked.contains(place)) tell("nobody reads such an attribute");
        // The noted text may be just a part of the value, such as the x of 4,x, so the value is
        // searched for it instead of being compared.
        for (const std::string& text : mNoNumbers[place])
          if (std::string_view(attribute.value()).find(text) != std::string::npos) tell("that is no number");
        if (!LeadsToClass(element.name(), attribute)) tell("there is no class for it");
      }
      Check(path, table, element);
    }
  }

  static bool LeadsToClass(std::string_view element, const pugi::xml_attribute& attribute) {
    const std::string_view column = attribute.name(), value = attribute.value();
    if (value.empty()) return true;
    if (column == "SkillStepType")  // attacks and rolls are played without a step
      return ISkillStep::CreateSkillStep(std::string(value), "", 1) ||
             ClassInfo::Find("SkillStepType")->FindField(value);
    if (column != "Script" || !element.ends_with("npc")) return true;
    return ScriptHas(value, NpcTrait(-1)) || AddNpcOfScript(SceneObject::Create("npc"), value);
  }

  static inline std::string mLast;
  static inline std::set<std::string> mAsked;
  static inline std::map<std::string, std::set<std::string>> mNoNumbers;
};

// Bases are built in this order and destroyed in reverse, so the watch listens before the session
// begins and until it is gone.
class AllContentTest : public AttributeWatch, public SessionTest {
 protected:
  // Tables outlast a test, and some complain of rows that are there already.
  AllContentTest() { ClearTables(); }

  static void ClearTables() {
    // The object lives only for this call. Clearing through it works because the rows belong to
    // the class and not to the object.
    for (const ClassInfo* type : TableClasses()) static_cast<IConfigData&>(*type->MakeObject()).Clear();
    UIPanelData::uiDatarLoaded = false;  // it loads once, and is never cleared
  }

  static std::vector<const ClassInfo*> TableClasses() {
    std::vector<const ClassInfo*> classes;
    for (const ClassInfo* type : ClassInfo::All())
      if (type->Is(*ClassInfo::Find("IConfigData")) && type->MakeObject()) classes.push_back(type);
    return classes;
  }

  // A table is an IConfigData, or a class "...Data" with a static Init.
  static void LoadIfTable(const ClassInfo& type) {
    // A static Init decides alone: if the name of its class does not end in Data, the class is
    // passed over, even if it is an IConfigData.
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
  // npos is the largest value, so the minimum is the first folder found.
  // content/tables/camera/lan/en/story gives lan/en/story, which Place then cuts to story, while a
  // file outside these folders keeps only its name.
  size_t kept = std::min({path.find("/lan/"), path.find("/Channel/"), path.find("/ModifyPack/")});
  return kept == std::string::npos ? file.filename() : std::filesystem::path(path.substr(kept + 1));
}

TEST_F(AllContentTest, EveryTableLoadsAndEveryAttributeIsReadAsWhatItIs) {
  Frames(20);  // the boot tables
  PlayerPrefsManager::Instance->SetSelectLanguage("en");
  for (const ClassInfo* type : ClassInfo::All()) {
    // Emptied for each class, so that an error is blamed on the class whose loading logged it.
    mLog.clear();
    EXPECT_NO_THROW(LoadIfTable(*type)) << type->name;
    EXPECT_FALSE(Logged("[Error]")) << type->name << testing::PrintToString(mLog);
  }

  GlobalData::mGlobalXML = false;  // as on test servers, which have a global table of their own
  GameData().Init();
  GlobalData::mGlobalXML = true;

  // Once more, through the reads and parsers that scripts can replace.
  LuaManager::Instance->Lua()->SetGlobal("note_number", Delegate<void(const std::string&, bool)>(NoteNumber));
  // Wraps readers such as GetIntValue and parsers such as IntParse so that they note their text
  // before they convert it. For a node, GetValue asks for the attribute first and thereby sets
  // mLast. A parser's text is taken as part of the attribute that was asked for last.
  Lua(R"(
    local function watch(class, kind, text_of)
      local name = (class == TbXmlNode and 'Get%sValue' or '%sParse'):format(kind)
      local original = Patch.Original(class, name)
      Patch.Set(class, name, function(...)
        note_number(text_of(...) or '', kind == 'Float' or kind == 'Double')
        return original(...)
      end)
    end
    for kind in ('Int Long UInt Short UShort Byte Float Double'):gmatch('%a+') do
      watch(TbXmlNode, kind, function(node, name) return node:GetValue(name) end)
    end
    for kind in ('Int Long Short Byte Float Double'):gmatch('%a+') do
      watch(GameTools, kind, function(text) return text end)
    end)");
  ClearTables();
  for (const ClassInfo* type : ClassInfo::All()) LoadIfTable(*type);

  for (const std::filesystem::path& path : std::filesystem::recursive_directory_iterator("content/tables")) {
    if (path.extension() != ".xml") continue;
    pugi::xml_document document;
    ASSERT_TRUE(document.load_file(path.c_str())) << path;
    Check(path, TableNameOf(path), document);
  }
}

// Readers that hold on to what such a script takes away crash, under the sanitizers for certain.
TEST_F(AllContentTest, AScriptThatStandsInForReadsOrParsersMayClearTheTableMeanwhile) {
  Frames(20);
  std::string tables;
  for (const ClassInfo* type : TableClasses()) tables += fmt::format("{} ", type->name);
  // Each table is loaded seven times and cleared at every n-th read: with n = 3 at the third,
  // sixth and ninth, so the loss hits different columns. The flag clearing keeps one clear from
  // starting another. Each read also leaves garbage whose finaliser makes a GuildBuildBaseData
  // whenever the collector runs. A read during either one sets mingled, which the closing assert
  // forbids. Errors of a load are swallowed by pcall, and the patches come off before the assert
  // because it may raise.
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
