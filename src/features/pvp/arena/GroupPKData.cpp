/*
 * Loads the reward previews of group battles into a static table by id. Init requests the file,
 * LoadTableComplete hands its content to ParseSkillXML, and that merges the rows.
 */
#include "features/pvp/arena/GroupPKData.h"

#include "config/ConfigFile.h"
#include "config/Repeated.h"
#include "config/binary/TbXmlNode.h"

namespace game {

void GroupPKData::Init() {
  PATCHABLE(this);
  LoadConfig("group_pk_config", {this, &GroupPKData::LoadTableComplete});
}

void GroupPKData::Clear() {
  PATCHABLE(this);
  ClearWith(mGroupPKDataDic);
}

void GroupPKData::LoadTableComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Parse(ParseSkillXML, "group_pk_configs/group_pk_config").Mark(mLoaded);
}

void GroupPKData::ParseSkillXML(const TbXmlNode& doc, const std::string& head) {
  PATCHABLE(doc, head);
  // Merges into the table without emptying it here; a repeated id is logged under this prefix.
  ConfigFile(doc).Merge(mGroupPKDataDic, head, &GroupPKData::mId, Repeated::Logged("GroupPKData repeat:"));
}

RowMap<int, GroupPKData>& GroupPKData::GroupPKDataDic() {
  PATCHABLE();
  return mGroupPKDataDic;
}

}  // namespace game
