// The mirror's notices, passed on to the panel's script.

#include "ui/panels/IView.h"

namespace game {

// Like the handlers below, this calls its delegate without asking whether the script has such a
// function, so an unbound delegate has to do nothing.
void IView::on_create_view(const std::string& view_id, int capacity) {
  PATCHABLE(this, view_id, capacity);
  mOnCreateView(view_id, capacity);
}

void IView::on_delete_view(const std::string& view_id) {
  PATCHABLE(this, view_id);
  mOnDeleteView(view_id);
}

void IView::on_view_property(const std::string& view_id, int count) {
  PATCHABLE(this, view_id, count);
  mOnViewProperty(view_id, count);
}

void IView::on_view_add(const std::string& view_id, const std::string& obj_index) {
  PATCHABLE(this, view_id, obj_index);
  mOnViewAdd(view_id, obj_index);
}

void IView::on_view_remove(const std::string& view_id, const std::string& obj_index) {
  PATCHABLE(this, view_id, obj_index);
  mOnViewRemove(view_id, obj_index);
}

// Tells only how many properties of the object are concerned; the next handler carries the name of
// a single one.
void IView::on_view_object_property(const std::string& view_id, const std::string& obj_index, int count) {
  PATCHABLE(this, view_id, obj_index, count);
  mOnViewObjectProperty(view_id, obj_index, count);
}

void IView::on_view_object_property_change(const std::string& view_id, const std::string& obj_index,
                                           const std::string& name) {
  PATCHABLE(this, view_id, obj_index, name);
  mOnViewObjectPropertyChange(view_id, obj_index, name);
}

// The delegates for records are protected, unlike those for views and tables. A panel's class can
// therefore put its own function into one, and this handler then calls that instead of the
// script's.
void IView::on_record_table(int nRecordCount) {
  PATCHABLE(this, nRecordCount);
  mOnRecordTable(nRecordCount);
}

void IView::on_record_add_row(const std::string& strRecordName, int nRow, int nRows) {
  PATCHABLE(this, strRecordName, nRow, nRows);
  mOnRecordAddRow(strRecordName, nRow, nRows);
}

void IView::on_record_remove_row(const std::string& strRecordName, int nRow) {
  PATCHABLE(this, strRecordName, nRow);
  mOnRecordRemoveRow(strRecordName, nRow);
}

// Has a delegate of its own, so a script can tell this notice from on_record_remove_row, whose
// arguments are the same.
void IView::on_record_remove_row_before(const std::string& strRecordName, int nRow) {
  PATCHABLE(this, strRecordName, nRow);
  mOnRecordBeforeRemoveRow(strRecordName, nRow);
}

void IView::on_record_grid(const std::string& strRecordName, int nCount) {
  PATCHABLE(this, strRecordName, nCount);
  mOnRecordGrid(strRecordName, nCount);
}

// Names one cell by row and column, where on_record_grid gives only a count.
void IView::on_record_single_grid(const std::string& strRecordName, int nRow, int nCol) {
  PATCHABLE(this, strRecordName, nRow, nCol);
  mOnRecordSingleGrid(strRecordName, nRow, nCol);
}

void IView::on_record_clear(const std::string& strRecordName) {
  PATCHABLE(this, strRecordName);
  mOnRecordClear(strRecordName);
}

// The numbers here are all plain ints, so the compiler wouldn't notice two that were swapped.
// Their order has to match OnTableAddRow in IView.h.
void IView::on_table_add(const std::string& tableName, const VarList& args, int iRows, int Cols,
                         int startIndex) {
  PATCHABLE(this, tableName, args, iRows, Cols, startIndex);
  mOnTableAddRow(tableName, args, iRows, Cols, startIndex);
}

// The longest list: the changed cell's row and column come first, then the table's two sizes, then
// the start index.
void IView::on_table_change_single(const std::string& tableName, const VarList& args, int iRow, int Col,
                                   int Rows, int Cols, int startIndex) {
  PATCHABLE(this, tableName, args, iRow, Col, Rows, Cols, startIndex);
  mOnTableSingleChange(tableName, args, iRow, Col, Rows, Cols, startIndex);
}

// Concerns a whole row, so it has no column between iRow and Rows, unlike the handler for a single
// cell.
void IView::on_table_change(const std::string& tableName, const VarList& args, int iRow, int Rows, int Cols,
                            int startIndex) {
  PATCHABLE(this, tableName, args, iRow, Rows, Cols, startIndex);
  mOnTableChange(tableName, args, iRow, Rows, Cols, startIndex);
}

// OnTableDeleteRow is only another name for OnTableChange's type. Calling the wrong one of the two
// delegates would compile and report a deletion as a change.
void IView::on_table_delete(const std::string& tableName, const VarList& args, int iRow, int Rows, int Cols,
                            int startIndex) {
  PATCHABLE(this, tableName, args, iRow, Rows, Cols, startIndex);
  mOnTableDeleteRow(tableName, args, iRow, Rows, Cols, startIndex);
}

// Carries no row and no sizes, so a script that needs them must have kept them from earlier
// notices.
void IView::on_table_clear(const std::string& tableName, const VarList& args, int startIndex) {
  PATCHABLE(this, tableName, args, startIndex);
  mOnTableClear(tableName, args, startIndex);
}

}  // namespace game
