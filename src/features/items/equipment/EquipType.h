#pragma once

namespace game {

// Where a piece of equipment is worn.
enum EquipType : int {
  Equip_Type_None,
  Equip_Type_Helmet,
  Equip_Type_Cloth,
  Equip_Type_Pants,
  Equip_Type_Hand,
  Equip_Type_Shoes,
  Equip_Type_Necklace,
  Equip_Type_Earrings,
  Equip_Type_Ring,
  Equip_Type_OffHand,
  Equip_Type_Weapon,
  Equip_Type_Max,
};

}  // namespace game
