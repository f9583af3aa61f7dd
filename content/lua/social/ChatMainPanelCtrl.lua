-- The chat window's channels, and what the player types or speaks there.

local Chat, Ui, VoiceLine = require 'Chat', require 'Ui', require 'VoiceLine'

local LEFT = 'content/LC/ChatMainLeftPanel'

local FIGHTS = 10  -- a channel that is always in the main screen's box

local recorder
local listening = Ui.subscriptions()

-- The setting that keeps a channel out of the main screen's box.
local function outside(channel) return string.format('%d_%d', ChatDataprovider.myRguid, channel) end

local function mark_in_box(channel)
  Ui.show(self, LEFT .. '/InBox', channel ~= FIGHTS)
  Ui.mark(self, LEFT .. '/InBox', PlayerPrefsManager.Instance:GetChatSettingType(outside(channel)) == 0)
end

local function input() return self:GetChildObject(LEFT .. '/Say/Input'):Get(InputField) end

local function show_channel(channel)
  ChatDataprovider.currentChannel = channel
  ChatDataprovider.mScrollHight = self:GetChildRectTransform(LEFT .. '/ChatMainContainer').Size.y
  for number, list in pairs(self.smartGrids) do list.SceneObject:SetActive(number == channel) end
  mark_in_box(channel)
  Ui.show(self, LEFT .. '/Say', ChatLimitData.GetChatLimitItem(tostring(channel)) ~= nil)
  Chat.type_on(input(), channel)
  ClientEventManager.Instance:DispatchEvent('ChatMainPanelChannelCha', channel)
end

local function show_recording(recording) Ui.text(self, LEFT .. '/Say/Voice/Text', Ui.say(recording and 'Chat_Stop' or 'Chat_Speak')) end

function start()
  for channel, toggle in pairs(self.channelTogs) do
    toggle.onValueChanged = function(on) if on then show_channel(channel) end end
  end
  Ui.click(self, LEFT .. '/Say/Send', function() Chat.send_typed(input(), ChatDataprovider.currentChannel) end)
  Ui.click(self, LEFT .. '/Say/Faces', function() Ui.open('ChatFunctionPanel', input()) end)
  Ui.click(self, LEFT .. '/ChatMainContainer/ChatMainViewport/ChatInfoHint', function()
    self:onCustomGradPanel(ChatDataprovider.currentChannel, true)
  end)

  Ui.click(self, LEFT .. '/InBox', function()
    local channel, settings = ChatDataprovider.currentChannel, PlayerPrefsManager.Instance
    settings:SetChatSettingType(outside(channel), 1 - settings:GetChatSettingType(outside(channel)))
    mark_in_box(channel)
  end)

  -- One tap begins a recording, the next sends it.
  Ui.click(self, LEFT .. '/Say/Voice', function()
    if recorder then
      recorder.send()
      recorder = nil
    else
      recorder = VoiceLine.record(ChatDataprovider.currentChannel)
    end
    show_recording(recorder ~= nil)
  end)
  show_recording(false)
end

function onshow()
  listening.clear()
  -- It would lie over a panel that fills the screen.
  listening.event('ClearScreenPanel', function() Ui.close(self.ViewName) end)
  -- While it was hidden it heard nothing.
  if self.isShowPanel then self:OnInitGridPanel(ChatDataprovider.currentChannel) end
end

function ondestroy()
  listening.clear()
  Ui.close('ChatFunctionPanel')
  if recorder then recorder.cancel() end
  recorder = nil
end
