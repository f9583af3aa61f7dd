#pragma once

#include "config/Column.h"

namespace game {

// Reads "x,y,z" by ModelViewerData::GetRelativePos, which may be a script's. Zero in a row that a script
// makes.
Vector3 RelativePos(std::string text);
Vector3 CelRotation(std::string text);  // a slight turn when the text is empty

// For one model.
class ModelViewerDataItem : public Object {
 public:
  float scale = Column("Scale").Or(0.9f);
  Vector3 rotation = RelativePos(Column("Rotation").Or("0,180,0"));
  Vector3 retativepos = RelativePos(Column("RetativePos").Or("0,0,0"));
  Vector3 modelpos = RelativePos(Column("ModelPos"));
  Vector3 planepos = RelativePos(Column("PlanePos"));
  float fieldofView = Column("FieldofView").Or(30);
  Nullable<std::string> layerName = Column("LayerName").Or("ModelView");
  bool COLUMN(IsHighRes).Is<uint8_t>(1);
  Vector3 celrotation = CelRotation(Column("CelShading"));
};

// A fixed set-up, with its background.
class ModelStaticDataItem : public Object {
 public:
  Nullable<std::string> name = Column("Name");
  Nullable<std::string> bgName = Column("Bg");
  Vector3 cameraScale = RelativePos(Column("CameraScale"));
  Vector3 cameraPos = RelativePos(Column("CameraPos"));
  Vector3 cameraRot = RelativePos(Column("CameraRot"));
  Vector3 bgScale = RelativePos(Column("BgScale"));
  Vector3 bgPos = RelativePos(Column("BgPos"));
  Vector3 bgRot = RelativePos(Column("BgRot"));
  float fieldofView = Column("FieldofView");
  Nullable<std::string> layerName = Column("LayerName");
  bool COLUMN(IsHighRes).Is<uint8_t>(1);
};

}  // namespace game
