-- A line that is only a text: in the main screen's box, and in the chat window's channels of the system.

local Chat = require 'Chat'

function onsetdata(data)
  local item, text = data.AppendData, self:GetChild(InlineText, 'Text')
  if not item then return end
  local rect = text.SceneObject:Get(RectTransform)
  rect.SizeDelta = Vector2(rect.SizeDelta.x, item:GetItemRealHight())
  Chat.show(text, item, item:GetTextContentValue())
end
