-- What the day's activity value earns.

local Ui = require 'Ui'

local TAKEN = 2

function onshow()
  local taken = {}
  for _, award in ipairs(NinjaDelegaDataProvider.GetNinjaDelegaAwardAll({})) do taken[award.actValue] = award.state == TAKEN end
  Ui.rows(self, 'Window/Row', Ui.values(NinjaDelegaData.mAwardItemDic), function(path, award)
    Ui.text(self, path .. '/Text', Ui.say(taken[award.ActivityValue] and 'UI_Daily_Taken' or 'UI_Daily_Points', award.ActivityValue))
    Ui.items(self, path .. '/Item', award.ItemList)
  end)
end
