/*
 * Turns the artifact file into nested script tables and unpacks layer levels sent by the server.
 * LoadShenqiDataComplete reads each artifact through ReadArtifact, which descends by AddChildren
 * through levels and stars to refining steps, every row being keyed by one of its own attributes.
 * Apart from that, LayerPointLv stores levels in the static AllData until GetDataByLua hands one
 * artifact's levels over and clears the map, so a script has to fetch them after they are
 * unpacked. The splitting helpers serve both paths.
 */
#include "features/items/artifacts/AritfactData.h"

#include <charconv>

#include "config/ConfigFile.h"
#include "config/ScriptRows.h"
#include "engine/core/text/Text.h"
#include "engine/core/text/TextForm.h"
#include "engine/core/text/Unicode.h"

namespace game {

namespace {

using ScriptTable = Own<script::Table>;

// Script sequences count from 1, hence i + 1: {4, 9} becomes 1 = 4, 2 = 9. No numbers give an
// empty table, not a missing one.
ScriptTable SequenceOf(const std::vector<int>& numbers) {
  ScriptTable sequence = NewScriptTable();
  for (size_t i = 0; i < numbers.size(); ++i) sequence->Set(i + 1, numbers[i]);
  return sequence;
}

// A table with these attributes, all of them whole numbers.
ScriptTable NumbersOf(const TbXmlNode& element, std::initializer_list<std::string> names) {
  ScriptTable table = NewScriptTable();
  for (const std::string& name : names) table->Set(name, element.GetIntValue(name));
  return table;
}

// NAME gets the second numbers by the first ones, NAMEID the first ones in order.
void AddPairs(script::Table& table, const TbXmlNode& element, const std::string& name,
              const std::string& kind = "CostData") {
  ScriptTable byId = NewScriptTable(), ids = NewScriptTable();
  int count = 0;
  // For "5,2;7,1" the first table holds 5 = 2 and 7 = 1, the second 1 = 5 and 2 = 7. The second
  // keeps the order of the file, which a table keyed by id does not. An id that occurs twice keeps
  // its last number in the first table but is listed twice in the second.
  for (const Own<artData>& pair : AritfactData::MySplitforInt(element.GetStringValue(name), kind)) {
    byId->Set(pair->ID, pair->Level);
    ids->Set(++count, pair->ID);
  }
  table.Set(name, byId);
  table.Set(name + "ID", ids);
}

void AddChildren(script::Table& table, const TbXmlNode& element, const char* kind, const char* key,
                 ScriptTable (*read)(const TbXmlNode&)) {
  if (auto children = element.GetNodes(kind)) {
    for (const TbXmlNode* child : *children) {
      const ScriptTable row = read(*child);
      // The key is read back from the finished row, so `read` must have set it as a number. Of two
      // siblings with the same key, the later one replaces the earlier.
      table.Set(row->Get<int>(std::string(key)), row);
    }
  }
}

ScriptTable ReadRefiningStep(const TbXmlNode& element) {
  ScriptTable step = NumbersOf(element, {"ShenLianProgress"});
  AddPairs(*step, element, "ShenLianConsume");
  for (std::string name : {"BaseSuccessRate", "FailAddSuccessRate"})
    step->Set(name, element.GetIntValue(name));
  return step;
}

ScriptTable ReadArtifactStar(const TbXmlNode& element) {
  ScriptTable star = NumbersOf(element, {"StarID", "MaxShenLianProgress", "UnLockNextPoint"});
  for (std::string name : {"PrevStar", "NexStar"})
    star->Set(name, SequenceOf(AritfactData::GetStar(element.GetStringValue(name))));
  // Read as a 64-bit number, which NumbersOf would not do since it reads ints.
  star->Set(std::string("PropPackBase"), element.GetLongValue("PropPackBase"));
  AddChildren(*star, element, "PropPack", "ShenLianProgress", ReadRefiningStep);
  return star;
}

ScriptTable ReadArtifactLevel(const TbXmlNode& element) {
  ScriptTable level = NumbersOf(element, {"Level", "PlayerLevel"});
  AddPairs(*level, element, "BreakConsume");
  AddChildren(*level, element, "Star", "StarID", ReadArtifactStar);
  return level;
}

ScriptTable ReadArtifact(const TbXmlNode& element) {
  ScriptTable artifact = NumbersOf(element, {"ID", "UnLockPlayerLevel"});
  artifact->Set(std::string("Skill"), element.GetLongValue("Skill"));
  for (std::string name : {"Name", "Pic", "BackGround"}) artifact->Set(name, element.GetStringValue(name));
  // The kind only picks the class of the pairs. AddPairs copies just ID and Level, so the
  // resulting tables look the same for either kind.
  AddPairs(*artifact, element, "UnLockShenqiLevel", "Unlock");
  std::vector<int> targets;
  // An empty text means no targets and must not reach ParseText, for which it is no number.
  if (std::string text = element.GetStringValue("LockTarget"); !text.empty())
    for (const auto& target : Split(text, ';')) targets.push_back(ParseText<int>(target));
  artifact->Set(std::string("LockTarget"), SequenceOf(targets));
  AddChildren(*artifact, element, "Level", "Level", ReadArtifactLevel);
  return artifact;
}

}  // namespace

void AritfactData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"artifact", {this, &AritfactData::LoadShenqiDataComplete}, Versions::Channel},
      {"artifact_pack", {this, &AritfactData::LoadShenqiPackDataComplete}, Versions::Channel},
  });
}

void AritfactData::LoadShenqiDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile file(o);
  // Leaving here, before mTable is assigned, keeps the table of an earlier load.
  if (!file) return;
  ScriptTable artifacts = NewScriptTable();
  mTable = ToValue(artifacts);
  file.Each("Artifacts/Artifact", [&](const TbXmlNode& element) {
    const ScriptTable artifact = ReadArtifact(element);
    artifacts->Set(artifact->Get<int>(std::string("ID")), artifact);
  });
}

void AritfactData::LoadShenqiPackDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
}

// The cast to unsigned makes a negative number print its bits instead of a minus sign, and the
// padding to 64 digits makes MySplit yield exactly eight pieces, top byte first. With index 1 and
// the bytes 3, 5, 0, 0, 0, 0, 0, 0, layer 1 gets 3, layer 2 gets 5 and layers 3 to 8 get 0. Index
// 9 would fill layers 9 to 16 of the same artifact.
void AritfactData::LayerPointLv(int64_t SeverData, int index, int AritfactDataid) {
  PATCHABLE(SeverData, index, AritfactDataid);
  constexpr int kBitsOfLayer = 8;
  int64_t layer = index;
  for (const std::string& bits : MySplit(fmt::format("{:064b}", uint64_t(SeverData)), kBitsOfLayer))
    AllData[AritfactDataid][int(layer++)] = TwoToTen(bits);
}

Value AritfactData::GetDataByLua(int ID) {
  PATCHABLE(ID);
  ScriptTable levels = NewScriptTable();
  // An unknown artifact gives an empty table and leaves AllData as it is. The test also keeps the
  // [ID] below from inserting an empty entry.
  if (!AllData.contains(ID)) return ToValue(levels);
  for (auto [layer, level] : AllData[ID]) levels->Set(layer, level);
  AllData.clear();
  return ToValue(levels);
}

std::vector<int> AritfactData::GetStar(const std::string& str) {
  PATCHABLE(str);
  std::vector<int> stars;
  for (const auto& piece : Split(str, ','))
    if (!piece.empty()) stars.push_back(ParseText<int>(piece));
  return stars;
}

std::vector<Own<artData>> AritfactData::MySplitforInt(const std::string& str, const std::string& kind) {
  PATCHABLE(str, kind);
  std::vector<Own<artData>> pairs;
  for (const auto& piece : Split(str, ';')) {
    auto parts = Split(piece, ',');
    // Stops instead of skipping: "5,2;;7,1" gives only the pair 5, 2. A closing ';' therefore does
    // no harm. Parts after the second are ignored.
    if (parts.size() < 2) break;
    Own<artData> pair = Make<artData>();
    if (kind == "Unlock") pair = Make<Unlock>();
    if (kind == "CostData") pair = Make<CostData>();
    pair->ID = ParseText<int64_t>(parts[0]);
    pair->Level = ParseText<int>(parts[1]);
    pairs.push_back(pair);
  }
  return pairs;
}

std::vector<std::string> AritfactData::MySplit(const std::string& str, int count) {
  PATCHABLE(str, count);
  std::vector<std::string> pieces;
  std::u16string text = ToUtf16(str);
  // Pieces are counted in UTF-16 units. A count below 1 gives no pieces; without that test, 0
  // would loop forever.
  for (size_t at = 0; count >= 1 && at + size_t(count) <= text.size(); at += size_t(count))
    pieces.push_back(ToUtf8(text.substr(at, size_t(count))));
  return pieces;
}

int AritfactData::TwoToTen(const std::string& Two) {
  PATCHABLE(Two);
  uint32_t bits = 0;
  auto [end, fault] = std::from_chars(Two.data(), Two.data() + Two.size(), bits, 2);
  // Reading must consume the whole text: "00000101" gives 5, while "", "102" and a value beyond 32
  // bits end in the Error. With 32 ones the result is -1, as the bits are reinterpreted as an int.
  if (fault != std::errc() || end != Two.data() + Two.size())
    throw Error("'{}' is no binary number of up to 32 digits", Two);
  return int(bits);
}

}  // namespace game
