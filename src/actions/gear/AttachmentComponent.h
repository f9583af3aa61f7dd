/*
 * Declares the component that turns a unit's attachment record into attachments and hears of the
 * record's changes through IRecord.
 */
#pragma once

#include "actions/gear/IAttachment.h"
#include "app/events/Subscriptions.h"
#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"
#include "session/hubs/IRecord.h"

namespace game {

// A unit's attachments, one for each row of its record "attach_rec".
class AttachmentComponent : public Component, public IRecord {
 public:
  // Must be set before Init; Clear empties it, so it has to be set again before the next Init.
  Ref<IUnitObject> UnitObject;
  Nullable<std::vector<Own<IAttachment>>> mAttachments;  // from Init to Clear

  void Init();
  void OnUpdate();  // does nothing
  void Clear();
  void CreateAttach(int nRow);
  // An unknown uid is logged as an error.
  void RemoveAttach(int64_t uid);
  // Reaches each attachment whose AttachType equals attachType.
  void PlayAttachmentAction(int attachType, const std::string& actionName);
  void SetAttachmentActive(int attachType, bool active);
  void SetAllAttachmentActive(bool active);

  void on_record_table(int nRecordCount) override;
  void on_record_add_row(const std::string& strRecordName, int nRow, int nRows) override;
  void on_record_remove_row(const std::string& strRecordName, int nRow) override;
  // The callback that removes a single attachment; the row can still be read here.
  void on_record_remove_row_before(const std::string& strRecordName, int nRow) override;
  void on_record_grid(const std::string& strRecordName, int nCount) override;
  void on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) override;
  void on_record_clear(const std::string& strRecordName) override;

 private:
  OPEN_TO_SCRIPTS;

  HIDDEN void RemoveAll();

  HIDDEN Subscriptions mSubscriptions;
};

}  // namespace game
