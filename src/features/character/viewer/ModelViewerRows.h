#pragma once

#include "config/Column.h"

namespace game {

// Reads "x,y,z" by ModelViewerData::GetRelativePos, which may be a script's. Zero in a row that a script
// makes.
Vector3 RelativePos(std::string text);

// For one model.
class ModelViewerDataItem : public Object {
 public:
  float scale = Column("Scale").Or(0.9f);
  Vector3 rotation = RelativePos(Column("Rotation").Or("0,180,0"));
  Vector3 retativepos = RelativePos(Column("RetativePos"));
  Vector3 modelpos = RelativePos(Column("ModelPos"));
  Vector3 planepos = RelativePos(Column("PlanePos"));
  float fieldofView = Column("FieldofView").Or(30);
  Nullable<std::string> layerName = Column("LayerName").Or("ModelView");
  Vector3 celrotation = Column::Element() && Column("CelShading").As<std::string>().empty()
                            ? Vector3(0, 35, 0)
                            : RelativePos(Column("CelShading"));
  bool COLUMN(IsHighRes).Is<uint8_t>(1);
};

// A fixed set-up, with its background. Its places are read by the table, in the order of the columns.
class ModelStaticDataItem : public Object {
 public:
  Nullable<std::string> name = Column("Name");
  Nullable<std::string> bgName = Column("Bg");
  Vector3 cameraScale;
  Vector3 cameraRot;
  Vector3 cameraPos;
  Vector3 bgScale;
  Vector3 bgRot;
  Vector3 bgPos;
  float fieldofView = Column("FieldofView");
  Nullable<std::string> layerName = Column("LayerName");
  bool COLUMN(IsHighRes).Is<uint8_t>(1);
};

}  // namespace game
