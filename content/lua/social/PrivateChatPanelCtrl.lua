-- The conversation with one player. Its UI data has that player's rguid and name.

local Chat, Ui = require 'Chat', require 'Ui'

local LIST, GAP, VIEW_HEIGHT = 'Window/List/Viewport/Content', 12, 432

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  local partner, input = self.ViewData, self:GetChildObject('Window/Input'):Get(InputField)
  local function refresh()
    local list, height = self:GetChildRectTransform(LIST), 0
    Ui.list(self, LIST, 'Line', 0, Chat.conversation(partner.rguid), function(row, message)
      Ui.text(self, row, Chat.plain(message.sender .. ': ' .. (message.result or message.content or '')))
      self:GetChildRectTransform(row).AnchoredPosition = Vector2(0, -height)
      height = height + self:GetChildObject(row):Get(Text).PreferredHeight + GAP
    end)
    list.SizeDelta = Vector2(list.SizeDelta.x, height)
    list.AnchoredPosition = Vector2(0, math.max(height - VIEW_HEIGHT, 0))
  end

  Ui.text(self, 'Window/Partner', Chat.plain(partner.name))
  Ui.click(self, 'Window/Send', function() Chat.send_typed(input, Chat.PRIVATE, partner.rguid) end)
  listening.event('PrivateChatKept', function(line)
    if line.SendRguid == ChatDataprovider.myRguid then input.Content = '' end
    refresh()
  end)
  refresh()
end)
