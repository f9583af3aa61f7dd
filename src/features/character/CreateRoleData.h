#pragma once

namespace game {

class CreateRoleItem;

// What a new role can be.
class CreateRoleData {
 public:
  static void Init();
  static bool DataLoaded();
  static CreateRoleItem* GetItemByID(int id);
  static std::string GetPlayerHeadIcon(int job, int sex);

 private:
  static inline bool mDataLoaded = false;
};

}  // namespace game
