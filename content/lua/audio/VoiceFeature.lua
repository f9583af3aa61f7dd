-- Sets the voice service up. The client leaves that to a script, so that a hot update can change the service.
-- The service's room then follows the role's team.

local NOTICES_OF_ROOMS = {
  onRoomEntered = 'OnEnterRoomComplete',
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

local ENTERING_TIME = 30000  -- milliseconds

-- Who leaves the team, or the game, is heard by it no longer. Who comes into a team with his microphone or speaker on, which
-- the buttons there show, enters its room.
local function follow_team()
  local voice, settings, team = VoiceManager.Instance, PlayerPrefsManager.Instance, RolePropQueryMgr.TeamID
  if voice:IsRoomEntered() then
    if voice.mCurrentRoomId ~= tostring(team) then voice:ExitRoom() end  -- whose end calls this again
  elseif team ~= 0 and settings.MacState + settings.SpeakerState > 0 and not GameSoundManager.Instance.MuteVoice then
    voice:EnterRoom(tostring(team), ENTERING_TIME)
  end
end

for _, event in ipairs { 'TeamPeopleChangeEvent', 'FunctionSwitchEvent' } do
  ClientEventManager.Instance:AddEventListener(event, follow_team)
end
ClientEventManager.Instance:AddEventListener('Show_Panel', function(name)
  if name == 'LoginPanel' or name == 'LoginRolePanel' then follow_team() end
end)

Patch.Set(VoiceManager, 'Init', function(self, app_id, app_key, open_id)
  if self.context and self.openId == open_id then return end  -- the role comes anew with each scene
  self:OnExitRoomComplete()  -- a former role's room ends with its service
  GlobalData.VoiceEnterRoomState = false

  local service = VoiceService(app_id, open_id)
  self.appId, self.appKey, self.openId = app_id, app_key, open_id
  self.context, self._audio, self._ptt = service, service.live, service.messages
  self.MessagePath = AppPaths.PersistentText .. '/voice/'
  route(service, NOTICES_OF_ROOMS, self)
  service.onRoomLeft = function()
    self:OnExitRoomComplete()
    follow_team()
  end
  route(service.messages, NOTICES_OF_MESSAGES, self)
end)

return { start = follow_team }
