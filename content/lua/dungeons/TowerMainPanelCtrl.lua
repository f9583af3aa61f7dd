-- The tower's floors within the kinds of copies. The first pass of each has a reward of its own.

local Ui = require 'Ui'

function onshow()
  Ui.rows(self, 'List/Floor', HighTowerData.m_HighTowerFloors, function(path, floor, number)
    Ui.text(self, path .. '/Text', Ui.say('UI_Tower_Floor', number))
    local is_passed = Ui.record_row(CopyDataProvider.Copy_Table_Pass, Dungeons.TOWER + number)
    Ui.items(self, path .. '/Item', HighTowerData.GetRewards(number, not is_passed))
    Ui.click(self, path .. '/Enter', function() Dungeons.enter(Dungeons.TOWER + number, floor.LimitLevel) end)
  end)
end
