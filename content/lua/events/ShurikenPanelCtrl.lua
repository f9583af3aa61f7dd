-- The game with shurikens. The server knows what a target is worth.

local Ui = require 'Ui'

local THROW = 661
local board, placed, scores

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  board, placed, scores = self:GetChildObject('Window/Board'):Get(BalloonMain), false, {}
  board:SetSortIndex(self.SortOrder)
  listening.event('ShurikenIndexSelected', function(target) GameCommand.SendCustom(THROW, { target }) end)
  listening.message(THROW, function(values)
    local target, total = values:GetInt(2), 0
    scores[target] = values:GetInt(3)
    board.m_BalloonContainer[target + 1].score = scores[target]  -- its look stays
    board:SetBalloonStatusByIndex(target, true)
    for _, score in pairs(scores) do total = total + score end
    Ui.text(self, 'Window/Info', Ui.say('UI_Shurikens_Total', total))
  end)
end)

-- The board's targets are there once their template has loaded.
function update()
  if placed or not board.m_Inited then return end
  placed = true
  board:RandomIndex()
  for target = 0, ActivityScarecrowData.scarecrowNum - 1 do board:RandomPosition(target, 0, false) end
end
