/*
 * Declares the operations by which a single handler is told what the server's messages bring, with
 * the decoded values as parameters. RecvPacket holds the handler, and its Announce either calls an
 * operation or, without a handler, raises the socket event with the same values. Parameters must
 * therefore keep the order of the event's values. All operations are pure virtual, so an
 * implementation defines even those it has no use for.
 */
#pragma once

#include <vector>

#include "engine/core/Object.h"
#include "net/values/ObjID.h"

namespace game {

class VarList;

// Takes what the server's messages say in place of the socket events, see GameReceiver::SetGameMsgHander.
// Scripts may implement it. The results aren't used, and operations that no message leads to are never
// called.
class IGameMsgHander : public Object {
 public:
  using Text = std::string;

  virtual int OnSetVerify(int width, int height, const Text& code, const std::vector<uint8_t>& image) = 0;
  virtual int OnSetEncode() = 0;
  virtual int OnErrorCode(int error_code) = 0;
  virtual int OnLoginSucceed(int is_free, int points, int year, int month, int day, int hour, int minute,
                             int second, int roles) = 0;
  virtual int OnWorldInfo(int info_type, const Text& info) = 0;
  virtual int OnTerminate(int reason) = 0;
  virtual int OnPropertyTable(int property_num) = 0;
  virtual int OnRecordTable(int record_num) = 0;
  // recvSpeech passes references to fields of a local message, so a handler copies what it wants
  // to keep. A message that ends within its fields leads to no call.
  virtual int OnSpeech(const ObjID& ident, const Text& content) = 0;
  // recvSystemInfo reads `type` as a signed 16-bit number, so it can be negative.
  virtual int OnSystemInfo(int type, const Text& info) = 0;
  // Comes after the receiver's old menu was cleared and the new entries were added under 0 to
  // count - 1, so a count of 3 means entries 0, 1 and 2. If an entry can't be read or added, this
  // isn't called, though the old menu is already gone.
  virtual int OnMenu(const ObjID& ident, int count) = 0;
  // The receiver's menu is cleared before this call, so its entries can't be looked up here any
  // more.
  virtual int OnClearMenu() = 0;
  // Called only while no ICustomHandler is set. The list starts with the number of arguments sent,
  // and the values follow. An argument of unknown type is skipped: if the second of three is, the
  // list holds 3, the first and the third. The list is given back after the call and mustn't be
  // kept.
  virtual int OnCustom(VarList& args) = 0;
  virtual int OnIdle() = 0;
  virtual int OnWarning(int type, const Text& info) = 0;
  virtual int OnFromGmcc(int gm_id, const Text& gm_name, const Text& info) = 0;
  virtual int OnServerInfo() = 0;
  virtual int OnQueue(int queue, int position, int prior_count) = 0;

  virtual int OnEntryScene(const ObjID& player_ident, int scene_property_num) = 0;
  virtual int OnEntrySceneEx(const ObjID& player_ident, int scene_property_num) = 0;
  virtual int OnEntryLine(const ObjID& player_ident) = 0;
  virtual int OnEntryLineFinish(const ObjID& player_ident) = 0;
  virtual int OnSetQR(const Text& qrstring) = 0;
  virtual int OnExitScene() = 0;
  virtual int OnResetScene() = 0;
  virtual int OnAddObject(const ObjID& ident, int property_num) = 0;
  virtual int OnBeforeRemoveObject(const ObjID& ident) = 0;
  virtual int OnRemoveObject(const ObjID& ident) = 0;
  virtual int OnSceneProperty(int property_num) = 0;
  virtual int OnObjectProperty(const ObjID& ident, int property_num) = 0;
  // GameReceiver::RecvProperty doesn't come here: it raises its socket event for each changed
  // property even while a handler is set.
  virtual int OnObjectPropertyChange(const ObjID& ident, const Text& property_name) = 0;
  virtual int OnViewObjProperty(const Text& view_ident, const Text& item_ident, int property_num) = 0;

  virtual int OnCreateView(const Text& view_ident, int capacity, int view_property_num) = 0;
  virtual int OnDeleteView(const Text& view_ident) = 0;
  virtual int OnViewProperty(const Text& view_ident, int property_num) = 0;
  virtual int OnViewAdd(const Text& view_ident, const Text& item_ident, int property_num) = 0;
  virtual int OnViewRemove(const Text& view_ident, const Text& item_ident) = 0;
  virtual int OnViewChange(const Text& view_ident, const Text& old_item_ident,
                           const Text& new_item_ident) = 0;

  // The new rows are start_row to start_row + row_num - 1, so 5 and 2 mean rows 5 and 6. The
  // variants differ in how they name the record's holder: an object by its ObjID, a view by one
  // text, a view's item by two, the scene by nothing.
  virtual int OnRecordAddRow(const ObjID& ident, const Text& record_name, int start_row, int row_num) = 0;
  virtual int OnViewRecordAddRow(const Text& view_ident, const Text& record_name, int start_row,
                                 int row_num) = 0;
  // An item is named by its view's ident and its own, the same pair that GameReceiver::GetViewObj
  // takes.
  virtual int OnViewObjRecordAddRow(const Text& view_ident, const Text& item_ident, const Text& record_name,
                                    int start_row, int row_num) = 0;
  virtual int OnSceneRecordAddRow(const Text& record_name, int start_row, int row_num) = 0;
  virtual int OnRecordBeforeRemoveRow(const ObjID& ident, const Text& record_name, int row) = 0;
  virtual int OnRecordRemoveRow(const ObjID& ident, const Text& record_name, int row) = 0;
  virtual int OnViewRecordBeforeRemoveRow(const Text& view_ident, const Text& record_name, int row) = 0;
  virtual int OnViewRecordRemoveRow(const Text& view_ident, const Text& record_name, int row) = 0;
  virtual int OnViewObjRecordBeforeRemoveRow(const Text& view_ident, const Text& item_ident,
                                             const Text& record_name, int row) = 0;
  virtual int OnViewObjRecordRemoveRow(const Text& view_ident, const Text& item_ident,
                                       const Text& record_name, int row) = 0;
  virtual int OnSceneRecordBeforeRemoveRow(const Text& record_name, int row) = 0;
  virtual int OnSceneRecordRemoveRow(const Text& record_name, int row) = 0;
  virtual int OnRecordGrid(const ObjID& ident, const Text& record_name, int grid_num) = 0;
  virtual int OnViewRecordGrid(const Text& view_ident, const Text& record_name, int grid_num) = 0;
  virtual int OnViewObjRecordGrid(const Text& view_ident, const Text& item_ident, const Text& record_name,
                                  int grid_num) = 0;
  virtual int OnSceneRecordGrid(const Text& record_name, int grid_num) = 0;
  virtual int OnRecordClear(const ObjID& ident, const Text& record_name) = 0;
  virtual int OnViewRecordClear(const Text& view_ident, const Text& record_name) = 0;
  virtual int OnViewObjRecordClear(const Text& view_ident, const Text& item_ident,
                                   const Text& record_name) = 0;
  virtual int OnSceneRecordClear(const Text& record_name) = 0;
  // GameReceiver::RaiseCellChange doesn't call this or its variants: it raises socket events for
  // single cells, whether or not a handler is set.
  virtual int OnRecordSingleGrid(const ObjID& ident, const Text& record_name, int row, int col) = 0;
  virtual int OnViewRecordSingleGrid(const Text& view_ident, const Text& record_name, int row, int col) = 0;
  virtual int OnViewObjRecordSingleGrid(const Text& view_ident, const Text& item_ident,
                                        const Text& record_name, int row, int col) = 0;
  virtual int OnSceneRecordSingleGrid(const Text& record_name, int row, int col) = 0;

  virtual int OnLocation(const ObjID& ident) = 0;
  virtual int OnMoving(const ObjID& ident) = 0;
  virtual int OnAllDestination(int object_num) = 0;
  // Shares its parameter list with OnLinkMove, as RecvPacket::SetLink takes either through one
  // type of member pointer. A change to one has to be made to both.
  virtual int OnLinkTo(const ObjID& ident, const ObjID& link_ident, float x, float y, float z,
                       float orient) = 0;
  virtual int OnLinkMove(const ObjID& ident, const ObjID& link_ident, float x, float y, float z,
                         float orient) = 0;
  virtual int OnUnlink(const ObjID& ident) = 0;
  virtual int OnAllProperty(int object_num) = 0;
  virtual int OnAddMoreObject(int object_num) = 0;
  virtual int OnRemoveMoreObject(int object_num) = 0;
  virtual int OnSetLoginString(const Text& valid_string, const Text& login_account) = 0;
  virtual int OnServerMeasureDelay() = 0;
  virtual int OnServerFrameMovingDiff() = 0;
  virtual int OnServerFrameUpdate() = 0;
  virtual int OnLocationGrid(const ObjID& ident) = 0;
  virtual int OnMovingGrid(const ObjID& ident) = 0;
  virtual int OnAllDestinationGrid(int object_num) = 0;
};

}  // namespace game
