#pragma once

#include "input/drag_drop/DraggedIcon.h"
#include "session/hubs/IRecord.h"

namespace game {

// A skill's icon: dragged onto a slot it is equipped, dragged out of one it is taken off. Where a script has
// registered it for a record, the server's answer is announced as "EquipSkill" or "UnEquipSkill".
class MyDrageSkill : public DraggedIcon, public IRecord {
 public:
  int misOnDrop = 0;
  std::string callBackType;

  READABLE int IsOnDrop() const;
  void SetIsOnDrop(int value);
  void OnBeginDrag(PointerEvent& eventData) override;
  void OnDrag(PointerEvent& eventData) override;
  void OnEndDrag(PointerEvent& eventData) override;
  void SendEquipSkillMsg(int64_t skillId, int index);
  void SendUnEquipSkillMsg(int64_t skillId, int index);
  void SendToPanel();

  void on_record_table(int nRecordCount) override;
  void on_record_add_row(const std::string& strRecordName, int nRow, int nRows) override;
  void on_record_remove_row(const std::string& strRecordName, int nRow) override;
  void on_record_remove_row_before(const std::string& strRecordName, int nRow) override;
  void on_record_grid(const std::string& strRecordName, int nCount) override;
  void on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) override;
  void on_record_clear(const std::string& strRecordName) override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN bool mCarried = false;
};

}  // namespace game
