#pragma once

#include "config/ParsedColumns.h"
#include "engine/core/Nullable.h"

namespace game {

// Columns that StringParseUntil reads. Empty in a row that a script makes.
std::vector<std::vector<int>> FashionNumberGroups(const Column& column);  // "1,2;3"
std::vector<engine::Color> JumpColorColumns();

// A role's outfit in one colour. "Part" numbers a region of the body, a sub-part is a node of the model.
class FashionItem : public Object {
 public:
  int ID = Column("UnicID");
  int COLUMN(Fashion);  // the outfit, whatever its colour
  int COLUMN(Color);
  int COLUMN(Job);
  Nullable<std::string> COLUMN(ColorItem);
  Nullable<std::string> COLUMN(ColorMoney);
  Nullable<std::string> COLUMN(ResetItem);
  int64_t COLUMN(ItemID);
  Nullable<std::string> COLUMN(ModelID);
  std::vector<int> colorParts = NumbersIn(Column("ColorPart"));  // those that take the material
  std::vector<int> parts = NumbersIn(Column("Part"));
  // The highlight while a colour is applied: its bounds, and the step of its pulse.
  float COLUMN(FrontV);
  float COLUMN(RimPower);
  float COLUMN(RimIntensity);
  float COLUMN(flash);
  float COLUMN(FrontVMin);
  std::vector<std::vector<int>> subParts = FashionNumberGroups(Column("subId"));  // of each of the parts
  std::vector<engine::Color> JumpColors = JumpColorColumns();  // three or four, for the jump effect
  Nullable<std::string> COLUMN(ColorPath);                     // a material
  uint8_t COLUMN(IsWay);
};

// A partner's outfit.
class FashionPartnerInfo : public Object {
 public:
  int Id = Column("ID");
  Nullable<std::vector<std::string>> COLUMN(PropPack).EvenEmpty();  // ids of FashionPartnerPacks
  Nullable<std::string> Model = Column("model");
  Nullable<std::string> COLUMN(PHBmodel);
  Nullable<std::string> COLUMN(Name);
  Nullable<std::string> Des = Column("Desc1");
  Nullable<std::string> COLUMN(PartnerPic);
  Nullable<std::string> COLUMN(HeadPic);
  bool IsInit = Column("isIni").Is(1);
  bool COLUMN(IsHighRes).Is(1);
  int64_t Itemid = Column("GetWayItem");
  int COLUMN(SuitIndex);  // of the folder with the model
  int COLUMN(ColorLevel);
};

// What a partner's outfit adds to a property.
class FashionPartnerPack : public Object {
 public:
  int COLUMN(ID);
  Nullable<std::string> COLUMN(PropName);
  float value = Column("PropValue");
  bool COLUMN(PropCalType).Is(1);
};

// A sub-part of the body, and the box by which it is picked.
class FashionPartItem : public Object {
 public:
  int COLUMN(subId).As<uint8_t>();
  uint8_t COLUMN(job);
  uint8_t COLUMN(part);
  Nullable<std::string> COLUMN(path);  // of its node in the model
  uint8_t child = Column("children");  // the next sub-part of its chain; 0 ends it
  Vector3 colliderOff;
  Vector3 colliderSize;
  Vector3 colliderRot;
};

class FashionJewelrysItem : public Object {
 public:
  int ID = Column("Jewelry");
  std::vector<int> Jobs = NumbersIn(Column("Job"));
  int64_t COLUMN(ItemID);
  int COLUMN(Part);
  Nullable<std::string> COLUMN(ModelID);
  uint8_t COLUMN(IsWay);
  // How it sits, for each job from the first on.
  std::vector<Vector3> localPos;
  std::vector<Vector3> localRot;
};

// Where a job's model carries jewellery.
class FashionJewelryPartItem : public Object {
 public:
  int COLUMN(ID);
  uint8_t COLUMN(job);
  uint8_t COLUMN(part);
  Nullable<std::string> COLUMN(path);
};

// The look of a weapon: models and the bones that carry them.
class FashionWeaponItem : public Object {
 public:
  int ID = Column("Weapon");
  std::vector<int64_t> ItemID = IdsIn(Column("ItemID"), ',');
  uint8_t COLUMN(Job);
  Nullable<std::string> COLUMN(ModelID);  // names separated by ","
  int64_t COLUMN(Package);
  int COLUMN(Weapon);
  Nullable<std::string> COLUMN(path);  // a bone for each of them
  Nullable<std::string> COLUMN(EnchantModelID);

  // The parts of the two texts, split when they are first wanted; null when the text is empty.
  const std::vector<std::string>* GetModelIDs();
  const std::vector<std::string>* GetPaths();
  HIDDEN void KeepParsed(const FashionWeaponItem& earlier);  // a channel's row changes the texts alone

 private:
  OPEN_TO_SCRIPTS;

  Nullable<std::vector<std::string>> mModels, mPaths;
  bool bModelIDParse = false, bPathParse = false;
};

}  // namespace game
