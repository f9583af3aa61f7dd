#pragma once

#include "config/IConfigData.h"
#include "config/RowMap.h"
#include "config/loading/ConfigTier.h"
#include "features/character/viewer/ModelViewerRows.h"

namespace game {

// Where the views of models in panels put camera, model and light.
class ModelViewerData : public IConfigData {
 public:
  IN_TIER(ModelViewerData, Base, 3);

  static inline RowMap<std::string, ModelViewerDataItem> mModelViewerDic;
  static inline RowMap<std::string, ModelStaticDataItem> mModelStaticDic;

  void Init() override;
  void Clear() override;
  static void LoadModelViewerComplete(const Own<Object>& o, const Value& obj);
  static void LoadModelStaticComplete(const Own<Object>& o, const Value& obj);

  static ModelViewerDataItem* GetModelViewer(const std::string& id);
  static ModelStaticDataItem* GetModelStatic(const std::string& id);
  // "x,y,z". Zero when the text has fewer parts; a part that is no number is an Error.
  static Vector3 GetRelativePos(const std::string& text);
};

}  // namespace game
