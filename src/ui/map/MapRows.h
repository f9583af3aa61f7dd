#pragma once

#include "config/ParsedColumns.h"
#include "config/RowMap.h"
#include "engine/core/math/Math.h"

namespace game {

// How a scene's picture lies in the world. It is 1024 by 576 metres times its size.
class MapPrperty : public Object {
 public:
  std::string MapId = Column("mapId");
  std::string MapName = Column("name");
  float MinScale = Needed(Column("minScale"));
  float MaxScale = Needed(Column("maxScale"));
  float OriScale = Needed(Column("oriScale"));
  float MapOffsetX = Needed(Column("offsetX"));  // the world's x and z at its pivot
  float MapOffsetY = Needed(Column("offsetY"));
  float MapViewSize = Needed(Column("viewSize"));
  float AncherX = Needed(Column("ancherX"));  // its pivot
  float AncherY = Needed(Column("ancherY"));

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static float Needed(Column column);
};

// A fixed point on a scene's map.
class SceneSimpleNpcData : public Object {
 public:
  float COLUMN(PosX);  // from the picture's pivot
  float COLUMN(PosY);
  float COLUMN(PosZ);
  float TargetX = Column("TargetPosX");  // in the world
  float TargetY = Column("TargetPosY");
  float TargetZ = Column("TargetPosZ");
  float BgSize = Column("BgWith");
  std::string COLUMN(Type);  // "3" stands at its target; "5" is a name plate, any other an icon
  std::string COLUMN(Sprite);
  int TextSize = Column("Size");
  Color TextColor = HexColor(Column("TextColor"));
  std::string COLUMN(ShowName);
  std::string COLUMN(NpcName);
  int SpecialID = Column("LiveType");
  int COLUMN(RoleLevel);
  bool COLUMN(OutOfControl).Is<uint8_t>(0);
  std::string COLUMN(Textures);
  float COLUMN(IocnSize).Or(1);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static Color HexColor(Column column);
};

// A scene as the maps show it.
class SceneIdComparision : public Object {
 public:
  std::string COLUMN(ID);
  std::string SceneName = Column("Name");  // a key of the character texts
  std::string COLUMN(RegionId);
  std::string COLUMN(ShowWorldBtn);
  int COLUMN(ShowMapBtn);  // 1: a tap on the mini-map opens the large one
  int COLUMN(ShowNpcList);
  int COLUMN(CanFindPath);
  std::vector<std::string> COLUMN(GroupId).Split(",").EvenEmpty();  // further scenes with this row
  std::vector<std::string> COLUMN(DisplayTypes).Split(",").EvenEmpty();
  std::vector<Own<SceneSimpleNpcData>> NpcList = ChildRows("SpecialPoint");
};

// A place on the map of the world; for scripts, as all that follows.
class MapBigItemData : public Object {
 public:
  int COLUMN(TerritoryID);
  float COLUMN(ItemPosX);
  float COLUMN(ItemPosY);
  int COLUMN(MainMap);
  float COLUMN(RotationZ);
  int COLUMN(Index);
  float COLUMN(PosX);
  float COLUMN(PosY);
  std::string COLUMN(Type);
  std::string COLUMN(IsLock);
  std::string COLUMN(Desc);
  std::string COLUMN(Hint);
  int COLUMN(SceneId);
  std::string COLUMN(Photo);
  int COLUMN(ScenePos);
  Vector3 SetPos = WholePoint(Column("PosId"));
  Vector3 MapContentPos = PlaceIn(Column("MapContentPos"));
  int COLUMN(BaseType);

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN static Vector3 WholePoint(Column column);  // three numbers, or none
};

class MapBigData : public Object {
 public:
  std::string COLUMN(ID);
  std::vector<Own<MapBigItemData>> MapItemList = ChildRows("SpecialPoint");
};

class MapNpcData : public Object {
 public:
  int64_t COLUMN(Index);
  float COLUMN(PosX);
  float COLUMN(PosY);
  float COLUMN(PosZ);
  int COLUMN(Type);
  int64_t COLUMN(NpcId);
  std::string COLUMN(Sprit);
  std::string COLUMN(TextColor);
  std::string COLUMN(NpcName);
  std::string COLUMN(FunName);
  int SpecialID = Column("LiveType");
  int COLUMN(RoleLevel);
};

class MapSceneNpcListData : public Object {
 public:
  int64_t COLUMN(ID);
  std::vector<std::string> COLUMN(GroupId).Split(",").EvenEmpty();
  RowMap<int64_t, MapNpcData> MapNpcDataList = ChildRows("MapNpc", &MapNpcData::Index);

  std::vector<MapNpcData*> GetNpcListByType(int type) const;
  std::vector<int> GetNpcListTypes() const;  // each once, as they first occur
};

}  // namespace game
