-- The jigsaw puzzle.

local Ui = require 'Ui'

local SOLVED, NEAR_ENOUGH = 662, 30

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  local board = self:GetChildObject('Window/Board'):Get(PicturePuzzleMain)
  board.m_ThresholdValue = NEAR_ENOUGH
  board:RandomPosition()
  board:UnLockCells()
  listening.event('PingtuGameComplete', function()
    board:GameOver()
    Ui.text(self, 'Window/Info', Ui.say('UI_Puzzle_Solved'))
    GameCommand.SendCustom(SOLVED, {})
  end)
end)
