#pragma once

#include "engine/core/Nullable.h"
#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "update/UpdateCallbacks.h"

namespace game {

// Brings many resources up to date with one download, an archive that the server publishes under a version
// number. The version is recorded only once all its files are written; until then each start goes on with it.
class ZipUpdater : public Component {
 public:
  static inline const std::string RVL = "ZipVersion.xml";

  ConnectResServerDelegate OnConnectResServerErrorEvent;  // no root has told its version
  CheckUpdateDelegate CheckUpdateEvent;                   // true: a download waits for StartUpdate
  UpdateStateDelegate EndUpdateEvent;
  UpdateErrorDelegate UpdateErrorEvent;  // of the download; CheckUpdater tries again
  WriteErrorDelegate WriteErrorEvent;
  UpdateStateDelegate OnUpdatingEvent;

  // In bytes, of what was still to be downloaded.
  READABLE int UpdatedSize() const;
  READABLE int UpdateTotalSize() const;
  READABLE int LoadState() const;             // 1 while it unpacks
  READABLE float UnCompressProgress() const;  // from 0 to 1

  void OnCreated() override;

  void PrepareResource();
  void SetResServerUrl(const std::vector<std::string>& url);
  void CheckUpdater();
  void StartUpdate();

  static void SaveXML(const std::string& path, const std::string& xmlName, const std::string& xmlStr);

 private:
  OPEN_TO_SCRIPTS;

  Routine StartPrepare();
  Routine ParserLocalRVL();
  void ParserLocalZipVersion(const std::string& xml);
  Routine OnUpdateVersionRes();
  bool TakeServerVersion(const std::string& xml);
  void TakeNextRoot();
  void ZipResProgressCallback(int loadSize);
  void ZipResCompleteCallback();
  void ZipResErrorCallback(int code);
  void ZipWriteErrorCallback(int code);
  Routine ReleaseFiles();
  void DeleteArchive();
  Routine EndUpdate();
  bool WriteLocalRVL();
  void RemoveUpdater();

  std::string m_StreamResRootPath;
  std::string m_LocalResRootPath;
  Nullable<std::string> m_ServerResRootPath;
  int m_CurrentUpdateSize = 0;
  int m_UpdatedSize = 0;
  int m_LocalVersion = 0;
  int m_ServerVersion = 0;
  int m_ServerSize = 0;
  int m_LoadState = 0;
  float m_UnCompressProgress = 0;
  int m_ServerResRootPathIndex = -1;
  std::vector<std::string> m_ServerResRootPathArr;
};

}  // namespace game
