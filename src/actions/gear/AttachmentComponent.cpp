/*
 * Keeps a unit's attachments in step with the rows of its record. Init builds them from the rows
 * already there, and the record callbacks add or remove them afterwards, both by way of
 * CreateAttach and RemoveAll or RemoveAttach. Weapons and unknown items yield no attachment, so a
 * row's number is no index into the list and attachments are found by their unique id. The unit
 * needs its data object before Init, which otherwise subscribes to nothing.
 */
#include "actions/gear/AttachmentComponent.h"

#include "app/log/LogManager.h"
#include "session/mirror/GameSceneObj.h"
#include "units/base/IUnitObject.h"

namespace game {

namespace {

const std::string kAttachRecord = "attach_rec";
// The order gives the column numbers in the record, 0 and 1.
enum AttachColumn { kEquipmentColumn, kUniqueIdColumn };

}  // namespace

void AttachmentComponent::Init() {
  PATCHABLE(this);
  RemoveAll();
  mSubscriptions.Clear();
  mAttachments.clear();
  Ref<GameSceneObj> data = UnitObject ? UnitObject->DataObject() : nullptr;
  if (!data) return;
  // Subscribed before the record is looked for, so that rows added to it later can still arrive.
  mSubscriptions.Record(UnitObject->Ident(), kAttachRecord, this);
  if (!data->FindRecord(kAttachRecord)) return;
  for (int row = 0; row < data->GetRecordRows(kAttachRecord); ++row) CreateAttach(row);
}

void AttachmentComponent::OnUpdate() {
  PATCHABLE(this);
}

void AttachmentComponent::Clear() {
  PATCHABLE(this);
  // Stops the callbacks first, so that none adds an attachment while the old ones are destroyed.
  mSubscriptions.Clear();
  RemoveAll();
  UnitObject = nullptr;
}

void AttachmentComponent::RemoveAll() {
  // The list is taken out before the first OnDestroy, so whatever that calls no longer finds the
  // attachments here.
  for (const Own<IAttachment>& attachment : std::exchange(mAttachments, {}))
    if (attachment) attachment->OnDestroy();
}

void AttachmentComponent::CreateAttach(int nRow) {
  PATCHABLE(this, nRow);
  if (!UnitObject || !UnitObject->DataObject()) return;
  const GameSceneObj& data = *UnitObject->DataObject();
  Own<IAttachment> attachment = IAttachment::CreateAttachment(
      data.QueryRecordInt64(kAttachRecord, nRow, kUniqueIdColumn),
      data.QueryRecordInt64(kAttachRecord, nRow, kEquipmentColumn), UnitObject.Get());
  if (attachment) mAttachments.push_back(attachment);
}

void AttachmentComponent::RemoveAttach(int64_t uid) {
  PATCHABLE(this, uid);
  if (mAttachments.empty()) return;
  // Nulls must go first, as the search calls UID on the entries.
  if (std::erase(mAttachments, nullptr) > 0) LogManager::LogError("RemoveAttach error:", uid);
  // The copy keeps `found` valid and the attachment alive after it has left the list, as OnDestroy
  // is still to be called on it.
  const std::vector attachments(mAttachments);
  auto found = std::ranges::find(attachments, uid, &IAttachment::UID);
  if (found == attachments.end()) return LogManager::LogError("RemoveAttach inddex error:", uid);
  std::erase(mAttachments, *found);
  (*found)->OnDestroy();
}

void AttachmentComponent::PlayAttachmentAction(int attachType, const std::string& actionName) {
  PATCHABLE(this, attachType, actionName);
  for (const Own<IAttachment>& attachment : std::vector(mAttachments))
    if (attachment->AttachType == attachType) attachment->PlayAction(actionName);
}

void AttachmentComponent::SetAttachmentActive(int attachType, bool active) {
  PATCHABLE(this, attachType, active);
  for (const Own<IAttachment>& attachment : std::vector(mAttachments))
    if (attachment->AttachType == attachType) attachment->SetActive(active);
}

void AttachmentComponent::SetAllAttachmentActive(bool active) {
  PATCHABLE(this, active);
  for (const Own<IAttachment>& attachment : std::vector(mAttachments)) attachment->SetActive(active);
}

void AttachmentComponent::on_record_add_row(const std::string& strRecordName, int nRow, int nRows) {
  PATCHABLE(this, strRecordName, nRow, nRows);
  if (strRecordName != kAttachRecord || !UnitObject || !UnitObject->DataObject() || nRow < 0) return;
  int rows = UnitObject->DataObject()->GetRecordRows(kAttachRecord);
  // Counts from nRow and stops at the record's end: nRow 2 with nRows 3 in a record of 4 rows
  // creates rows 2 and 3.
  for (int row = nRow; row < rows && row - nRow < nRows; ++row) CreateAttach(row);
}

// Acts before the removal because the unique id can only be read while the row is there. The count
// keeps rows without an attachment from being logged as errors by RemoveAttach.
void AttachmentComponent::on_record_remove_row_before(const std::string& strRecordName, int nRow) {
  PATCHABLE(this, strRecordName, nRow);
  if (strRecordName != kAttachRecord || !UnitObject || !UnitObject->DataObject()) return;
  int64_t uid = UnitObject->DataObject()->QueryRecordInt64(kAttachRecord, nRow, kUniqueIdColumn);
  // A weapon's row has none.
  if (std::ranges::count(mAttachments, uid, &IAttachment::UID) > 0) RemoveAttach(uid);
}

void AttachmentComponent::on_record_clear(const std::string& strRecordName) {
  PATCHABLE(this, strRecordName);
  if (strRecordName != kAttachRecord) return;
  RemoveAll();
  mAttachments.clear();
}

void AttachmentComponent::on_record_table(int nRecordCount) {
  PATCHABLE(this, nRecordCount);
}
void AttachmentComponent::on_record_remove_row(const std::string& strRecordName, int nRow) {
  PATCHABLE(this, strRecordName, nRow);
}
void AttachmentComponent::on_record_grid(const std::string& strRecordName, int nCount) {
  PATCHABLE(this, strRecordName, nCount);
}
void AttachmentComponent::on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) {
  PATCHABLE(this, strRecordName, nRow, nCol);
}

}  // namespace game
