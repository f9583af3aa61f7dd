#pragma once

#include "app/helpers/StringParseUntil.h"
#include "config/IConfigData.h"
#include "config/RowMap.h"

namespace game {

class OmbriskInfo : public Object {
 public:
  int COLUMN(ID);
  std::string COLUMN(PicName);
  Vector2 TargetPos = Column::Element() ? StringParseUntil::ParseStr2Vec2(Column("TargetPos")) : Vector2(0);
};

// The steps of the ombrisk quick-time event: a picture, and the point to hit.
class OmbriskData : public IConfigData {
 public:
  ON_DEMAND(OmbriskData);

  static inline RowMap<int, OmbriskInfo> mOmbriskInfoDic;

  void Init() override;
  void Clear() override;
  void LoadQteStepInfoComplete(const Own<Object>& o, const Value& obj);

  static OmbriskInfo* GetOmbriskInfo(int id);
};

}  // namespace game
