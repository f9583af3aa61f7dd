-- Keeps the texts of the event "TipsPanel_ShowTip" for a moment each, and opens the panel that shows them.

local Ui = require 'Ui'

Tips = { ROWS = 3, shown = {}, changed = false }  -- the newest first
local SECONDS = 2.5
local SAME_TAP = 0.5  -- seconds, as a press and its release may both be refused
local SYSTEM_INFO, SYSTEM_TEXTS = 1, 1  -- a message, and a "findTextType"

-- The panel calls it too, but doesn't outlive a scene.
function Tips.forget_ended()
  while Tips.shown[1] and GameTools.GetRealTimeSceneStartup() > Tips.shown[#Tips.shown].ends do
    table.remove(Tips.shown)
    Tips.changed = true
  end
end

ClientEventManager.Instance:AddEventListener('TipsPanel_ShowTip', function(text)
  Tips.forget_ended()
  local ends, newest = GameTools.GetRealTimeSceneStartup() + SECONDS, Tips.shown[1]
  if newest and newest.text == tostring(text) and ends - newest.ends < SAME_TAP then return end
  table.insert(Tips.shown, 1, { text = tostring(text), ends = ends })
  Tips.shown[Tips.ROWS + 1] = nil
  Tips.changed = true
  -- A panel that is switched off answers with a tip.
  if UnLockData.GetFunctionSwitch('TipsPanel') then Ui.open('TipsPanel') end
end)

-- What the server has to say: the calls of a row of func_message.xml, or just a text. Its values are for the texts' places.
local CALLS = {
  ShowTip = function(find_text, values, key)
    ClientEventManager.Instance:DispatchEvent('TipsPanel_ShowTip', TextData.FormatText(find_text(key), values))
  end,
  PlaySound = function(_, _, sound) Ui.sound(math.tointeger(tonumber(sound))) end,
}
local function on_system_info(args)
  local message, values = args:GetString(2), {}
  for place = 3, args:GetCount() - 1 do table.insert(values, args:GetString(place)) end
  local calls, type = FuncMessageData.GetFuncItems(message, 0)
  local find_text = type == SYSTEM_TEXTS and TextData.GetSystemText or TextData.GetText
  if not calls then return CALLS.ShowTip(find_text, values, message) end
  for _, call in ipairs(calls) do CALLS[call.FuncName](find_text, values, table.unpack(call.Params)) end
end

-- What it says to everybody is a whole text, which the chat keeps, as a tip is soon gone.
local SYSTEM_CHANNEL = 22
local function announce(text, speaker)
  local line = ChatBaseItemInfo()
  line.type, line.channel, line.name, line.text = ChatEnum.ChatSystem, SYSTEM_CHANNEL, speaker, text
  ChatDataprovider.OnCustomChatMsg(line)
  ClientEventManager.Instance:DispatchEvent('TipsPanel_ShowTip', text)
end
local function on_announcement(args) announce(args:GetString(1), Ui.say 'system') end
local function on_game_master(args) announce(args:GetString(2), args:GetString(1)) end

local function register()
  local receiver = NetManager.Instance.GameRecv
  MutualSystem.RegistSystemInfoCallback(on_announcement)
  MutualSystem.RegistSpeechCallback(on_announcement)
  receiver:RegisterCallBack(SocketEvent.E_ON_WARNING, on_announcement)
  receiver:RegisterCallBack(SocketEvent.E_ON_FROM_GMCC, on_game_master)
end

return { messages = { [SYSTEM_INFO] = on_system_info }, register = register }
