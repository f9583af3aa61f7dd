#pragma once

#include "config/Column.h"

namespace game {

// "x,y,z". Zero when the text has fewer parts; a part that is no number is an Error.
inline Vector3 StrictPosition(std::string text) {
  DelimitedText position{text, ",", true};
  return position.Parts().size() < 3 ? Vector3(0) : DelimitedForm<Vector3>::Read(position);
}

// For one model.
class ModelViewerDataItem : public Object {
 public:
  float scale = Column("Scale").Or(0.9f);
  Vector3 rotation = StrictPosition(Column("Rotation").Or("0,180,0"));
  Vector3 retativepos = StrictPosition(Column("RetativePos"));
  Vector3 modelpos = StrictPosition(Column("ModelPos"));
  Vector3 planepos = StrictPosition(Column("PlanePos"));
  float fieldofView = Column("FieldofView").Or(30);
  std::string layerName = Column("LayerName").Or("ModelView");
  Vector3 celrotation = Column("CelShading").As<std::string>().empty() ? Vector3(0, 35, 0)
                                                                       : StrictPosition(Column("CelShading"));
  bool COLUMN(IsHighRes).Is(1);
};

// A fixed set-up, with its background.
class ModelStaticDataItem : public Object {
 public:
  std::string name = Column("Name");
  std::string bgName = Column("Bg");
  Vector3 cameraScale = StrictPosition(Column("CameraScale"));
  Vector3 cameraRot = StrictPosition(Column("CameraRot"));
  Vector3 cameraPos = StrictPosition(Column("CameraPos"));
  Vector3 bgScale = StrictPosition(Column("BgScale"));
  Vector3 bgRot = StrictPosition(Column("BgRot"));
  Vector3 bgPos = StrictPosition(Column("BgPos"));
  float fieldofView = Column("FieldofView");
  std::string layerName = Column("LayerName");
  bool COLUMN(IsHighRes).Is(1);
};

}  // namespace game
