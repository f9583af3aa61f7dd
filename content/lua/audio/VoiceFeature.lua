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

local function route(source, notices, manager, afterwards)
  for notice, operation in pairs(notices) do
    source[notice] = function(...)
      manager[operation](manager, ...)
      if afterwards then afterwards() end
    end
  end
end

-- Who leaves the team, or the game, is heard there no longer, nor who is left alone in it, as he has no button to close the
-- microphone. Outside a room his microphone and speaker are off, so that others hear him only when he has tapped its button.
local function follow_team()
  local voice, settings = VoiceManager.Instance, PlayerPrefsManager.Instance
  if GlobalData.VoiceEnterRoomState or GlobalData.VoiceExitRoomState then return end  -- whose end calls this again
  if RolePropQueryMgr.TeamID ~= 0 and TeamDataProvider.GetTeamNum() == 0 then return end  -- its members come later
  local in_room = voice:IsRoomEntered()
  if not in_room and settings.MacState + settings.SpeakerState > 0 then settings.MacState, settings.SpeakerState = 0, 0 end
  local panel = GUIManager.Instance:GetView('MainLeftPanel')
  if panel then panel:CtrlTeamNum(nil) end  -- draws the buttons, and shows them only beside another player
  local has_buttons = not panel or panel.mImgBtn_mac.SceneObject.IsSelfActive
  if in_room and not (has_buttons and voice.mCurrentRoomId == tostring(RolePropQueryMgr.TeamID)) then voice:ExitRoom() end
end

-- Not with the role's start, as he has no team yet when he comes back after a lost connection.
for _, event in ipairs { 'TeamPeopleChangeEvent', 'SceneLoaded' } do
  ClientEventManager.Instance:AddEventListener(event, follow_team)
end

-- The next role's service would never tell the chat that the last one's line has ended.
local function end_line()
  if not ChatDataprovider.isVoicing then return end
  VoiceManager.Instance:StopPlayFile()
  VoiceManager.Instance:OnPlayFileComplete(0, '')
end

require('Ui').between_roles(function()
  follow_team()
  end_line()
end)

Patch.Set(VoiceManager, 'Init', function(self, app_id, app_key, open_id)
  if self.context and self.openId == open_id then return end  -- the role comes anew with each scene
  self:OnExitRoomComplete()  -- a former role's room ends with its service
  GlobalData.VoiceEnterRoomState = false

  local service = VoiceService(app_id, open_id)
  self.appId, self.appKey, self.openId = app_id, app_key, open_id
  self.context, self._audio, self._ptt = service, service.live, service.messages
  self.MessagePath = AppPaths.PersistentText .. '/voice/'
  route(service, NOTICES_OF_ROOMS, self, follow_team)
  route(service.messages, NOTICES_OF_MESSAGES, self)
end)
