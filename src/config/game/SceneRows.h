#pragma once

#include "app/defines/GameDefine.h"
#include "config/Column.h"
#include "engine/core/Nullable.h"

namespace game {

// A row of the scene tables.
struct GameDefine::SceneInfo : Object {
  int mId = Column("ID");
  Nullable<std::string> mName = Column("Name");
  int maxPlayer = Column("MaxPlayer");
  Nullable<std::string> mResource;  // stays empty; the asset is in SceneNameInfo
  Nullable<std::string> mMiniMap = Column("MiniMap");
  Nullable<std::string> mMapPath = Column("MapPath");  // the scene's colliders
  int mBgm = Column("Sound");
  bool mIsFightScene = Column("IsFightScene").Or(1).Is(1);
  bool isShowName = Column("IsShowName").Is(1);
  Nullable<std::string> sceneName = Column("SceneName");
  Nullable<std::string> bgName = Column("BGName");
  Nullable<std::string> COLUMN(LoadingType);
  bool isAutoFight = Column("IsAutoFight").Is(0);
  int COLUMN(TabVisType);
  float COLUMN(AutoFightDistance);
  int dayOrNight = Column("DayOrNight");
  uint8_t COLUMN(Delivery);
  bool mAutoRender = Column("AutoRender").Is(1);  // forces the light rendering
  bool mEffectLow = Column("EffectLow").Is(1);    // other players' effects play at low quality
  float COLUMN(FindEnemyDistance);
  int COLUMN(SceneType);
  int COLUMN(Type);
  int mMainID = Column("MainId");  // the scene whose content this one shares
  bool isUseSocialAction = Column("UseSocialAction").Is(1);
  bool isUsePartnerChange = Column("UsePartnerChange").Is(1);
  bool COLUMN(ShowBeHurtEffect).Is(1);
  int COLUMN(EffectMax).Or(INT32_MAX);
  float COLUMN(NameDistance).Or(10);
  float COLUMN(NpcNameDistance).Or(10);
  float COLUMN(FunIconDistance).Or(20);
  int64_t COLUMN(PartnerScene);
  uint8_t COLUMN(CloseTime);
  uint8_t COLUMN(ClearType);
  int64_t COLUMN(FCSuppress);
  int COLUMN(HideForceChange);
  int COLUMN(Opentype);
  int IsReviveScene = Column("InstRelive");
};

// When a scene shows partners.
struct GameDefine::PartnerSceneInfo : Object {
  int COLUMN(ID);
  uint8_t COLUMN(DisplayType);  // a PartnerDisplayType
};

}  // namespace game
