-- The main screen's box of chat: its cells, and its two buttons.

local Chat, Ui = require 'Chat', require 'Ui'

local BOX, CELLS = 'content/CB/ChatContent', 6

local listening = Ui.subscriptions()

local function offer_answer(line)
  if line.SendRguid == ChatDataprovider.myRguid or GUIManager.Instance:HasView('PrivateChatPanel') then return end
  Ui.tip('Chat_Whispered', Chat.plain(line.name))
  Ui.show(self, BOX .. '/Whisper', true)
  Ui.click(self, BOX .. '/Whisper', function()
    Ui.show(self, BOX .. '/Whisper', false)
    Chat.whisper(line.rGuid, line.name)
  end)
end

function start()
  if self.mCustomgrid.Count == 0 then
    for _ = 1, CELLS do self.mCustomgrid:AddGridItem(CustomGridData()) end
    self.mCustomgrid:GenerateGridView()
  end
  for _, path in ipairs { '/Open', '/ChatContainer/ScrollView' } do
    Ui.click(self, BOX .. path, function() Ui.open('ChatMainPanel') end)
  end
  listening.clear()
  listening.event('PrivateInfoTip', offer_answer)
end

ondestroy = listening.clear
