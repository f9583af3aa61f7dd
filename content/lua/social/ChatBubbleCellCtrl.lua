-- A player's line in the chat window: head, name and bubble. A recording has a button above its words.

local Chat, Ui = require 'Chat', require 'Ui'

local TEXT_AT, WORDS_AT, NOTICE = Vector2(20, -14), Vector2(20, -56), Vector2(315, 56)

function onsetdata(data)
  local item, cell = data.AppendData, Ui.within(self.SceneObject)
  if not item then return end
  local line, bubble, text = item.textitem, self:GetChild(RectTransform, 'Bubble'), self:GetChild(RectTransform, 'Bubble/Text')
  local spoken, notice, infos = line.type == ChatEnum.ChatVoice, item.isGuildManger, line.infos or {}
  local job, sex = math.tointeger(tonumber(infos[1])), math.tointeger(tonumber(infos[2]))

  Ui.show(cell, 'Head', job and sex)
  if job and sex then self:GetChild(UGUIImageLoader, 'Head'):SetImagePath(GameTools.GetPlayerHeadIcon(job, sex)) end
  Ui.frame(cell, 'Head', job and sex and line.HeadFrame or 0)
  Ui.click(cell, 'Head', function()
    if not item.isMine then item:onClickLink(ChatHrefEnum.ChatName_Type2, line.name, tostring(line.rGuid)) end
  end)
  Ui.text(cell, 'Name', notice and '' or Chat.plain(line.name))

  bubble.AnchoredPosition = Vector2(bubble.AnchoredPosition.x, notice and 0 or -36)
  bubble.SizeDelta = notice and NOTICE or Vector2(item.textbgwidth, item.textbgheight)
  self:GetChild(Image, 'Bubble').Color = item.isMine and Color(0.25, 0.4, 0.3, 1) or Color(0.22, 0.27, 0.36, 1)
  text.AnchoredPosition = spoken and WORDS_AT or TEXT_AT
  text.SizeDelta = Vector2(item.ChatTextMaxWidth, notice and NOTICE.y or item.textheight)
  Chat.show(self:GetChild(InlineText, 'Bubble/Text'), item, spoken and line.result or item:GetTextContentValue())
  Ui.show(cell, 'Bubble/Play', spoken)
  Ui.click(cell, 'Bubble/Play', function() item:onPlayVoice() end)
end
