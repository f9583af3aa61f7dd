-- The tower's floors with the rewards of their first pass, within the kinds of copies.

local Ui = require 'Ui'

function onshow()
  Ui.rows(self, 'List/Floor', HighTowerData.m_HighTowerFloors, function(path, floor, number)
    Ui.text(self, path .. '/Text', Ui.say('UI_Tower_Floor', number))
    Ui.items(self, path .. '/Item', HighTowerData.GetRewards(number, true))
    Ui.click(self, path .. '/Enter', function() Dungeons.enter(Dungeons.TOWER + number, floor.LimitLevel) end)
  end)
end
