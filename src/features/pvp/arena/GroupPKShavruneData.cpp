/*
 * Loads the rows that tie an award to a range, from mMinRuvashent to mMaxRuvashent, into a static
 * table by id. Control passes from Init to LoadTableComplete and on to ParseSkillXML, which merges
 * the rows.
 */
#include "features/pvp/arena/GroupPKShavruneData.h"

#include "config/ConfigFile.h"
#include "config/Repeated.h"
#include "config/binary/TbXmlNode.h"

namespace game {

void GroupPKShavruneData::Init() {
  PATCHABLE(this);
  LoadConfig("group_pk_ruvashent_config", {this, &GroupPKShavruneData::LoadTableComplete});
}

void GroupPKShavruneData::Clear() {
  PATCHABLE(this);
  ClearWith(mShavruneDataDic);
}

void GroupPKShavruneData::LoadTableComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Parse(ParseSkillXML, "group_pk_ruvashent_configs/group_pk_ruvashent_config").Mark(mLoaded);
}

void GroupPKShavruneData::ParseSkillXML(const TbXmlNode& doc, const std::string& head) {
  PATCHABLE(doc, head);
  // The key is mId and not the range, so finding the row for an amount means walking the table.
  ConfigFile(doc).Merge(mShavruneDataDic, head, &GroupPKShavruneData::mId,
                        Repeated::Logged("GroupPKShavruneData repeat:"));
}

RowMap<int, GroupPKShavruneData>& GroupPKShavruneData::ShavruneDataDic() {
  PATCHABLE();
  // Hands out the live table, so a caller's changes affect later readers.
  return mShavruneDataDic;
}

}  // namespace game
