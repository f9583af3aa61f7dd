-- The conversation with one player. Its UI data has that player's rguid and name.

local Chat, Ui = require 'Chat', require 'Ui'

local LIST, GAP, VIEW_HEIGHT = 'Window/List/Viewport/Content', 12, 432

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  local partner, input = self.ViewData, self:GetChildObject('Window/Input'):Get(InputField)
  local total = 0
  local function refresh(to_end)
    local list, height, last = self:GetChildRectTransform(LIST), 0, 0
    local read = list.AnchoredPosition.y
    to_end = to_end or read >= total - VIEW_HEIGHT - GAP
    Ui.list(self, LIST, 'Line', 0, Chat.conversation(partner.rguid), function(row, message)
      Ui.text(self, row, Chat.plain(message.sender .. ': ' .. (message.result or message.content or '')))
      self:GetChildRectTransform(row).AnchoredPosition = Vector2(0, -height)
      last = self:GetChildObject(row):Get(Text).PreferredHeight + GAP
      height = height + last
    end)
    list.SizeDelta = Vector2(list.SizeDelta.x, height)
    local dropped = total + last - height  -- of the oldest line, which a new one may push out
    if to_end then
      list.AnchoredPosition = Vector2(0, math.max(height - VIEW_HEIGHT, 0))
    else
      self:GetChildObject('Window/List'):Get(ScrollRect):ShiftContent(Vector2(0, -math.min(dropped, math.max(read, 0))))
    end
    total = height
  end

  Ui.text(self, 'Window/Partner', Chat.plain(partner.name))
  Chat.type_on(input, Chat.PRIVATE, partner.rguid)
  Ui.click(self, 'Window/Send', function() Chat.send_typed(input, Chat.PRIVATE, partner.rguid) end)
  listening.event('PrivateChatKept', function(line)
    if line.rGuid ~= partner.rguid then return end
    local is_own = line.SendRguid == ChatDataprovider.myRguid
    if is_own then input.Content = '' end
    refresh(is_own)
  end)
  refresh(true)
end)
