-- What a chapter's three chests hold. Its UI data is the chapter's OneKindItem.

local Ui = require 'Ui'

function onshow()
  local chapter = self.ViewData.conf
  for chest = 1, 3 do
    Ui.text(self, 'Window/Row' .. chest .. '/Text', Ui.say('UI_Copy_Stars', chapter['Star' .. chest]))
    Ui.items(self, 'Window/Row' .. chest .. '/Item', RewardData.GetItem(tonumber(chapter['DropItem' .. chest])).Items)
  end
end
