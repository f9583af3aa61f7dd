-- A spoken line on its way: recorded, uploaded, put into words, and sent.

local Chat, Ui = require 'Chat', require 'Ui'

local TIME_OUT = 60000  -- milliseconds

local VoiceLine = {}
local channels = {}  -- by the files of the lines on their way: a new one may begin before the last has been sent
Ui.between_roles(function() channels = {} end)  -- or the next role would say what the last one had recorded

local function name_of(path) return path:match('[^/\\]*$') end

-- Takes a line to its next step. The events of these steps tell neither of a failure nor always of the file.
local function after(step, go_on)
  local complete = Patch.Original(VoiceManager, step)
  Patch.Set(VoiceManager, step, function(voice, code, path, ...)
    complete(voice, code, path, ...)
    local file = name_of(path)
    if not channels[file] then return end
    if code == 0 then return go_on(voice, file, ...) end
    channels[file] = nil
    Ui.tip('Chat_VoiceFailed')
  end)
end
after('OnRecordFileComplete', function(voice, file) voice:UploadRecordingFile(file, TIME_OUT) end)
after('OnUploadFileComplete', function(voice, _, id) voice:SpeechToText(id, '') end)

ClientEventManager.Instance:AddEventListener(ClientEventDefine.SpeechToTextComplete, function(result)
  local id, path, words = result:match('^.-;(.-);(.-);(.*)$')
  local file = name_of(path)
  local channel = channels[file]
  if not channel then return end
  channels[file] = nil
  local seconds = math.max(VoiceManager.Instance:GetVoiceFileDuration(path) // 1000, 1)
  local line = string.format('%s%s&%s,%d,%s', ChatEnum.ChatVoice, id, file, seconds, Chat.plain(words):gsub(',', ' '))
  Chat.at_its_price(channel, function() Chat.send(channel, line) end)
end)

-- Begins to record, and returns the functions `send` and `cancel`; nil while the microphone isn't allowed.
function VoiceLine.record(channel)
  local voice = VoiceManager.Instance
  if not voice:CheckPermissionGranted() then return Ui.tip('Chat_Microphone') end
  local file = string.format('%d_%.0f.voice', ChatDataprovider.myRguid, GameTools.GetTotalMilliseconds())
  voice:StartRecording(file)
  local function send()
    channels[file] = channel
    voice:StopRecording()
  end
  return { send = send, cancel = function() voice:StopRecording() end }
end

return VoiceLine
