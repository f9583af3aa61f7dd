-- The conversation with one player. Its UI data has that player's rguid and name.

local Chat, Ui = require 'Chat', require 'Ui'

local LIST, LINE_HEIGHT, VIEW_HEIGHT = 'Window/List/Viewport/Content', 54, 432

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  local partner, input = self.ViewData, self:GetChildObject('Window/Input'):Get(InputField)
  local function refresh()
    local messages = Chat.conversation(partner.rguid)
    Ui.list(self, LIST, 'Line', LINE_HEIGHT, messages, function(row, message)
      Ui.text(self, row, Chat.plain(message.sender .. ': ' .. (message.result or message.content or '')))
    end)
    self:GetChildRectTransform(LIST).AnchoredPosition = Vector2(0, math.max(#messages * LINE_HEIGHT - VIEW_HEIGHT, 0))
  end

  Ui.text(self, 'Window/Partner', Chat.plain(partner.name))
  Ui.click(self, 'Window/Send', function() Chat.send_typed(input, Chat.PRIVATE, partner.rguid) end)
  listening.event('PrivateChatKept', refresh)
  refresh()
end)
