-- A spoken line on its way: recorded, uploaded, put into words, and sent.

local Chat, Ui = require 'Chat', require 'Ui'

local TIME_OUT = 60000  -- milliseconds

local VoiceLine = {}
local listening = Ui.subscriptions()  -- to the steps of the newest line
Ui.between_roles(listening.clear)  -- or the next role would say what the last one had recorded

local function deliver(channel, file)
  local voice = VoiceManager.Instance
  listening.event(ClientEventDefine.RecordFileComplete, function() voice:UploadRecordingFile(file, TIME_OUT) end)
  listening.event(ClientEventDefine.UploadFileComplete, function(result) voice:SpeechToText(result:match('[^;]*$'), '') end)
  listening.event(ClientEventDefine.SpeechToTextComplete, function(result)
    local id, path, words = result:match('^.-;(.-);(.-);(.*)$')
    if path:sub(-#file) ~= file then return end
    local seconds = math.max(voice:GetVoiceFileDuration(path) // 1000, 1)
    local line = string.format('%s%s&%s,%d,%s', ChatEnum.ChatVoice, id, file, seconds, Chat.plain(words):gsub(',', ' '))
    Chat.at_its_price(channel, function() Chat.send(channel, line) end)
  end)
  voice:StopRecording()
end

-- Begins to record, and returns the functions `send` and `cancel`; nil while the microphone isn't allowed.
function VoiceLine.record(channel)
  local voice = VoiceManager.Instance
  if not voice:CheckPermissionGranted() then return Ui.tip('Chat_Microphone') end
  local file = string.format('%d_%.0f.voice', ChatDataprovider.myRguid, GameTools.GetTotalMilliseconds())
  listening.clear()
  voice:StartRecording(file)
  return { send = function() deliver(channel, file) end, cancel = function() voice:StopRecording() end }
end

return VoiceLine
