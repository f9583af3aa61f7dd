/*
 * Hands downloads and writes to jobs on threads of their own and turns their reports into calls in
 * the frame. Load, LoadZip and Write mark their kind as busy and start a job; OnFrame polls both
 * jobs. At an end the job is freed, the outcome and the status are set, and the completion is
 * called last, so that its handler can ask for the next job. Close takes the same path without
 * waiting for the frame.
 */
#include "update/threads/MutiThreadManager.h"

#include "engine/core/Log.h"
#include "resources/ResourceFolder.h"
#include "update/threads/ThreadJobs.h"

namespace game {

namespace {

void ReplaceJob(std::unique_ptr<ThreadJob>& job, std::unique_ptr<ThreadJob> next) {
  // Stop joins the thread, which must happen before the job is destroyed: destroying a joinable
  // std::thread terminates the program.
  if (job) job->Stop();
  job = std::move(next);
  if (job) job->Start();
}

// Empty for a name that leads elsewhere, which makes the job fail. An entry without a folder begins with "/".
std::filesystem::path DownloadPlace(const std::string& folder, const std::string& fileName) {
  // The bool is the offset, 0 or 1: "/a.zip" becomes "a.zip", and "a.zip" stays.
  return ResourceFolder::Place(folder, fileName.substr(fileName.starts_with('/'))).value_or("");
}

}  // namespace

MutiThreadManager::MutiThreadManager() = default;

MutiThreadManager::~MutiThreadManager() {
  // The jobs are stopped here without their reports being taken, so no completion is called.
  ReplaceJob(mLoadJob, nullptr);
  ReplaceJob(mWriteJob, nullptr);
}

void MutiThreadManager::OnCreated() {
  PATCHABLE(this);
  Instance = this;
}

void MutiThreadManager::OnFrame() {
  PATCHABLE(this);
  TakeLoadReports();
  TakeWriteReports();
}

void MutiThreadManager::OnQuit() {
  PATCHABLE(this);
  Close();
}

bool MutiThreadManager::BeginLoad(const std::string& serverUrl, const std::string& fileName,
                                  const std::string& localUrl) {
  PATCHABLE(this, serverUrl, fileName, localUrl);
  // The exchange marks the load as busy and tells whether it already was. A dropped request leaves
  // Url and the running job untouched, and gets no completion of its own.
  if (std::exchange(LoadStatus, TreadStatus::EXCUTE) == TreadStatus::EXCUTE) return false;
  Url = serverUrl + "/" + fileName;
  LoadSaveFile = localUrl + "/" + fileName;
  return true;
}

void MutiThreadManager::Load(const std::string& serverUrl, const std::string& fileName,
                             const std::string& localUrl, const std::string& md5) {
  PATCHABLE(this, serverUrl, fileName, localUrl, md5);
  if (BeginLoad(serverUrl, fileName, localUrl))
    ReplaceJob(mLoadJob, std::make_unique<ThreadDownload>(Url, DownloadPlace(localUrl, fileName), md5));
}

void MutiThreadManager::LoadZip(const std::string& serverUrl, const std::string& fileName,
                                const std::string& localUrl, const std::string& md5) {
  PATCHABLE(this, serverUrl, fileName, localUrl, md5);
  if (!BeginLoad(serverUrl, fileName, localUrl)) return;
  WriteRootDir = localUrl;
  ReplaceJob(mLoadJob,
             std::make_unique<ThreadDownloadZip>(Url, DownloadPlace(localUrl, fileName), md5, localUrl));
}

void MutiThreadManager::Write(const std::string& fileName, const std::string& bytes) {
  PATCHABLE(this, fileName, bytes);
  if (std::exchange(WriteStatus, TreadStatus::EXCUTE) == TreadStatus::EXCUTE) return;
  WriteSaveFile = fileName;
  ReplaceJob(mWriteJob, std::make_unique<ThreadWrite>(fileName, bytes));
}

// A download that had just ended begins a write, so that comes second.
void MutiThreadManager::Close() {
  PATCHABLE(this);
  if (mLoadJob) mLoadJob->Stop();
  LoadStatus = TreadStatus::DONE;
  // Stop has waited for the thread, so its last report is there, and the completion handler runs
  // inside Close.
  TakeLoadReports();
  // ThreadWrite doesn't look for a stop, so a write that has begun is finished, not cut short.
  if (mWriteJob) mWriteJob->Stop();
  WriteStatus = TreadStatus::DONE;
  TakeWriteReports();
}

void MutiThreadManager::TakeLoadReports() {
  PATCHABLE(this);
  if (!mLoadJob) return;
  ThreadJob::Reports reports = mLoadJob->TakeReports();
  // Freed before the calls below, since a handler may start a new load, which would then be the
  // one to be stopped. The reports are a copy and outlive the job.
  if (reports.ended) ReplaceJob(mLoadJob, nullptr);
  for (int kilobytes : reports.progress) LoadProgress(kilobytes);
  if (!reports.ended) return;
  // Handlers read this in the completion, so it is set first.
  LoadSucceeded = reports.failure.empty();
  if (!LoadSucceeded) {
    HttpResponseError();
    Log::Error(reports.failure);
  }
  // Still busy, the status would make a Load from within the handler be dropped.
  LoadStatus = TreadStatus::DONE;
  LoadComplete();
}

void MutiThreadManager::TakeWriteReports() {
  PATCHABLE(this);
  // Without a job the empty reports have not ended, and nothing follows. The order below is that
  // of the load, for the same reasons.
  ThreadJob::Reports reports = mWriteJob ? mWriteJob->TakeReports() : ThreadJob::Reports();
  if (!reports.ended) return;
  ReplaceJob(mWriteJob, nullptr);
  WriteSucceeded = reports.failure.empty();
  if (!WriteSucceeded) {
    ThreadWriteError(WriteSaveFile);
    Log::Error(reports.failure);
  }
  WriteStatus = TreadStatus::DONE;
  WriteComplete();
}

void MutiThreadManager::LoadComplete() {
  PATCHABLE(this);
  OnLoadComplete();
}

void MutiThreadManager::WriteComplete() {
  PATCHABLE(this);
  OnWriteComplete();
}

void MutiThreadManager::LoadProgress(int p) {
  PATCHABLE(this, p);
  OnLoadProgress(p);
}

void MutiThreadManager::HttpResponseError() {
  PATCHABLE(this);
  Log::Error("HttpResponseError:" + Url);
}

void MutiThreadManager::ThreadWriteError(const std::string& filename) {
  PATCHABLE(this, filename);
  Log::Error("ThreadWriteError:" + filename);
}

}  // namespace game
