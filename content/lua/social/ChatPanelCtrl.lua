-- The main screen's box of chat: its cells, its two buttons, and one that ends an embrace, in which nobody can be steered.

local Chat, Ui = require 'Chat', require 'Ui'

local BOX, CELLS = 'content/CB/ChatContent', 6

local listening = Ui.subscriptions()

local function mark_whispers() Ui.show(self, BOX .. '/Whisper', #Chat.unread() > 0) end

local function offer_answer(line)
  local open = GUIManager.Instance:GetView('PrivateChatPanel')
  if line.SendRguid == ChatDataprovider.myRguid or open and open.ViewData.rguid == line.rGuid then return end
  Chat.set_unread(line.rGuid, line.name)
  Ui.tip('Chat_Whispered', Chat.plain(line.name))
end

local function answer()
  local whispers = Chat.unread()
  local last = whispers[#whispers]
  Chat.whisper(last.rGuid, last.sender)
end

function start()
  if self.mCustomgrid.Count == 0 then
    for _ = 1, CELLS do self.mCustomgrid:AddGridItem(CustomGridData()) end
    self.mCustomgrid:GenerateGridView()
  end
  for _, path in ipairs { '/Open', '/ChatContainer/ScrollView' } do
    Ui.click(self, BOX .. path, function() Ui.open('ChatMainPanel') end)
  end
  Ui.click(self, BOX .. '/Whisper', answer)
  Ui.click(self, BOX .. '/Stop', function()
    SocialActionDataProvider.SendBreakAction(Ui.role():QueryPropInt('SnsActivity'))
  end)
  listening.clear()
  listening.event('PrivateInfoTip', offer_answer)
  listening.event('UnreadWhispers', mark_whispers)
  listening.event('NoticeChatPanelShowStopBtn', function(embraced) Ui.show(self, BOX .. '/Stop', embraced) end)
  mark_whispers()
end

ondestroy = listening.clear
