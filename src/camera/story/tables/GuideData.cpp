/*
 * Loads the guide table into a map shared by all callers, and looks guides up by their ID or by a
 * skill.
 */
#include "camera/story/tables/GuideData.h"

namespace game {

void GuideData::Init() {
  PATCHABLE(this);
  LoadConfig("function_guide_config", LoadGuideComplete);
}

void GuideData::Clear() {
  PATCHABLE(this);
  ClearWith(mGuideDic);
}

void GuideData::LoadGuideComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mGuideDic, "Object/Property", &GuideItemData::guideId);
}

GuideItemData* GuideData::GetGuideItemDataByGuideId(int guideId) {
  PATCHABLE(guideId);
  return mGuideDic.Find(guideId);
}

GuideItemData* GuideData::GetGuideItemDataBySkillId(int64_t skillid) {
  PATCHABLE(skillid);
  // Searches by value, not by key. The guide's type is not compared, so the first row with this
  // number in keyValue is the answer.
  return FirstWhere(mGuideDic, &GuideItemData::keyValue, skillid);
}

}  // namespace game
