#include "resources/preload/PreloadData.h"

namespace game {

void PreloadData::Init() {
  PATCHABLE(this);
  LoadConfig("preload_res", LoadDataComplete);
  LoadConfig("preload_job", LoadJobDataComplete);
}

void PreloadData::Clear() {
  PATCHABLE(this);
  IConfigData::Clear();
  mPreloadList.clear();
  mJobResDic.clear();
}

void PreloadData::LoadDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile file(o);
  if (!file) return;
  mPreloadList.clear();
  for (const TbXmlNode* row : file.ElementsAt("preload_ress/preload_res")) {
    std::string path = row->GetStringValue("Res");
    if (std::ranges::count(mPreloadList, path) == 0) mPreloadList.push_back(std::move(path));
  }
}

void PreloadData::LoadJobDataComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile file(o);
  if (!file) return;
  mJobResDic.clear();
  for (Own<PreloadJobInfo> row : file.RowsAt<PreloadJobInfo>("preload_jobs/preload_job"))
    mJobResDic[row->Id].push_back(std::move(row));
}

std::vector<std::string> PreloadData::GetPreloadList() {
  PATCHABLE();
  return mPreloadList;
}

const std::vector<Own<PreloadJobInfo>>* PreloadData::GetJobRes(int64_t id) {
  PATCHABLE(id);
  auto found = mJobResDic.find(id);
  return found == mJobResDic.end() ? nullptr : &found->second;
}

bool PreloadData::InDontDestroy(const std::string& res) {
  PATCHABLE(res);
  return std::ranges::any_of(mDontDestroyList,
                             [&](const std::string& part) { return res.find(part) != res.npos; });
}

}  // namespace game
