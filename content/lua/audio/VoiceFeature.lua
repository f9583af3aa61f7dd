-- Sets the voice service up. The client leaves that to a script, so that a hot update can change the service.

local NOTICES_OF_ROOMS = {
  onRoomEntered = 'OnEnterRoomComplete',
  onRoomLeft = 'OnExitRoomComplete',
  onRoomTypeChanged = 'OnRoomTypeChangeComplete',
}
local NOTICES_OF_MESSAGES = {
  onRecorded = 'OnRecordFileComplete',
  onUploaded = 'OnUploadFileComplete',
  onDownloaded = 'OnDownloadFileComplete',
  onPlayed = 'OnPlayFileComplete',
  onTranscribed = 'OnSpeechToTextComplete',
}

local function route(source, notices, manager)
  for notice, operation in pairs(notices) do
    source[notice] = function(...) manager[operation](manager, ...) end
  end
end

Patch.Set(VoiceManager, 'Init', function(self, app_id, app_key, open_id)
  if self.context and self.openId == open_id then return end  -- the role comes anew with each scene
  self:OnExitRoomComplete()  -- a former role's room ends with its service
  GlobalData.VoiceEnterRoomState = false

  local service = VoiceService(app_id, open_id)
  self.appId, self.appKey, self.openId = app_id, app_key, open_id
  self.context, self._audio, self._ptt = service, service.live, service.messages
  self.MessagePath = AppPaths.PersistentText .. '/voice/'
  route(service, NOTICES_OF_ROOMS, self)
  route(service.messages, NOTICES_OF_MESSAGES, self)
end)
