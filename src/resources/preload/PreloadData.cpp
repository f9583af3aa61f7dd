/*
 * Fills class-wide containers from two configs: a list of paths without repeats, and rows grouped
 * by their Id. Init ties each config to its handler, and the getters read what the handlers have
 * stored.
 */
#include "resources/preload/PreloadData.h"

#include "engine/core/Lists.h"

namespace game {

void PreloadData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"preload_res", {this, &PreloadData::LoadDataComplete}},
      {"preload_job", {this, &PreloadData::LoadJobDataComplete}},
  });
}

void PreloadData::Clear() {
  PATCHABLE(this);
  // mDontDestroyList is left as it is, since no handler here would fill it again.
  ClearWith(mPreloadList, mJobResDic);
}

void PreloadData::LoadDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Empty(mPreloadList).Each("preload_ress/preload_res", [](const TbXmlNode& row) {
    std::string path = row.GetStringValue("Res");
    AddOnce(mPreloadList, path);
  });
}

void PreloadData::LoadJobDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(this, o, obj);
  ConfigFile(o).Reload(mJobResDic, "preload_jobs/preload_job", &PreloadJobInfo::Id);
}

std::vector<std::string> PreloadData::GetPreloadList() {
  PATCHABLE();
  return mPreloadList;
}

const std::vector<Own<PreloadJobInfo>>* PreloadData::GetJobRes(int64_t id) {
  PATCHABLE(id);
  return Lookup(mJobResDic, id);
}

bool PreloadData::InDontDestroy(const std::string& res) {
  PATCHABLE(res);
  // A part may match anywhere in the path, so an empty part in the list would match any path.
  return std::ranges::any_of(mDontDestroyList,
                             [&](const std::string& part) { return res.find(part) != res.npos; });
}

}  // namespace game
