/*
 * Fills two maps from config files, keyed by "ID", and looks rows up in them. Init names the files
 * and the callbacks that fill the maps, so lookups have rows only once those have run. The vectors
 * in the rows are parsed through GetRelativePos.
 */
#include "features/character/viewer/ModelViewerData.h"

#include "config/ConfigFile.h"

namespace game {

Vector3 RelativePos(std::string text) {
  return Column::Element() ? ModelViewerData::GetRelativePos(text) : Vector3(0);
}

// Only an empty text gets the turn of 35 about y; "0,0,0" stays zero, and so does a text with too
// few parts, such as "1,2".
Vector3 CelRotation(std::string text) {
  return Column::Element() && text.empty() ? Vector3(0, 35, 0) : RelativePos(text);
}

void ModelViewerData::Init() {
  PATCHABLE(this);
  LoadConfigs({
      {"modelviewer", LoadModelViewerComplete},
      {"modelstatic", LoadModelStaticComplete},
  });
}

void ModelViewerData::Clear() {
  PATCHABLE(this);
  ClearWith(mModelViewerDic, mModelStaticDic);
}

void ModelViewerData::LoadModelViewerComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mModelViewerDic, "ModelViewerSet/ModelViewer", "ID");
}

void ModelViewerData::LoadModelStaticComplete(const Own<Object>& o, const Value& obj) {
  PATCHABLE(o, obj);
  ConfigFile(o).Reload(mModelStaticDic, "ModelStatics/ModelStatic", "ID");
}

ModelViewerDataItem* ModelViewerData::GetModelViewer(const std::string& id) {
  PATCHABLE(id);
  return mModelViewerDic.Find(id);
}

ModelStaticDataItem* ModelViewerData::GetModelStatic(const std::string& id) {
  PATCHABLE(id);
  return mModelStaticDic.Find(id);
}

Vector3 ModelViewerData::GetRelativePos(const std::string& text) {
  PATCHABLE(text);
  DelimitedText position{text, ",", true};
  return position.Parts().size() < 3 ? Vector3(0) : DelimitedForm<Vector3>::Read(position);
}

}  // namespace game
