#pragma once

#include <functional>
#include <string>
#include <unordered_map>

#include "engine/core/Markers.h"
#include "session/hubs/Followers.h"

namespace game {

class ARecord;
class GameReceiver;
class IRecord;
class RoleObject;
class VarList;

// Tells of the server's changes to records: first those who follow that record of that object, view, view
// item or of the scene, in the order of their registration, then the typed wrapper of the record's name,
// whatever object it was.
class UNPATCHABLE RecordSystem {
 public:
  // Stands for the player's role, also before it exists.
  static inline const std::string SELF_FLAG = "self_flag";
  static inline bool mRecord = true;  // false holds back the records of objects

  static void RegistCallback(GameReceiver& iGameRecv, bool bClear);
  static void UnregistCallback(GameReceiver& iGameRecv);
  static void Clear();  // of everybody but the wrappers
  static void Init();
  static void UnInit();  // ends the wrappers

  // `strIdent` is the object's identity as text, or SELF_FLAG.
  static void RegistRecordCallback(const std::string& strRecordName, IRecord* record,
                                   const std::string& strIdent);
  static void UnRegistRecordCallback(const std::string& strRecordName, IRecord* record,
                                     const std::string& strIdent);
  static void RegistSceneRecordCallback(const std::string& strRecordName, IRecord* record);
  static void UnRegistSceneRecordCallback(const std::string& strRecordName, IRecord* record);
  static void RegistViewRecordCallback(const std::string& strViewID, const std::string& strRecordName,
                                       IRecord* record);
  static void UnRegistViewRecordCallback(const std::string& strViewID, const std::string& strRecordName,
                                         IRecord* record);
  static void RegistViewObjRecordCallback(const std::string& strViewID, const std::string& strItemIndex,
                                          const std::string& strRecordName, IRecord* record);
  static void UnRegistViewObjRecordCallback(const std::string& strViewID, const std::string& strItemIndex,
                                            const std::string& strRecordName, IRecord* record);
  static void RegistRecordDataCallBack(const std::string& strRecordName, ARecord* record);
  static void UnRegistRecordDataCallBack(const std::string& strRecordName);
  // Gives the role what was registered before it existed, unless something is registered for it already.
  static void ReplaceSelfFlagIdent(const RoleObject& roleObj);

  // The socket events (RecordSystemEvents.cpp)
  static void on_record_table(VarList& args);
  static void on_record_add_row(VarList& args);
  static void on_record_remove_row(VarList& args);
  static void on_record_remove_before_row(VarList& args);
  static void on_record_grid(VarList& args);
  static void on_record_single_grid(VarList& args);
  static void on_record_clear(VarList& args);
  static void on_view_record_add_row(VarList& args);
  static void on_view_record_remove_row(VarList& args);
  static void on_view_record_grid(VarList& args);
  static void on_view_record_single_grid(VarList& args);
  static void on_view_record_clear(VarList& args);
  static void on_viewobj_record_add_row(VarList& args);
  static void on_viewobj_record_remove_row(VarList& args);
  static void on_viewobj_record_grid(VarList& args);
  static void on_viewobj_record_single_grid(VarList& args);
  static void on_viewobj_record_clear(VarList& args);
  static void on_scene_record_add_row(VarList& args);
  static void on_scene_record_remove_row(VarList& args);
  static void on_scene_record_grid(VarList& args);
  static void on_scene_record_single_grid(VarList& args);
  static void on_scene_record_clear(VarList& args);

 private:
  OPEN_TO_SCRIPTS;

  using ByRecord = std::unordered_map<std::string, Followers<IRecord>>;

  enum class Change { AddRow, RemoveRow, RemoveRowBefore, Cells, Cell, AllRows };
  enum class Holder { Object, View, ViewItem, Scene };

  static std::string RoleIdent(const std::string& ident);

  static void Tell(Holder holder, Change change, const VarList& args);

  static inline std::unordered_map<std::string, ByRecord> mRecords;
  static inline std::unordered_map<std::string, ByRecord> mViewRecords;
  static inline std::unordered_map<std::string, std::unordered_map<std::string, ByRecord>> mViewObjRecords;
  static inline ByRecord mSceneRecords;
  static inline std::unordered_map<std::string, Ref<ARecord>> mDataRecords;
};

}  // namespace game
