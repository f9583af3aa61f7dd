-- Who opens the rankings may name the list that they begin with, and a panel to come back to.

local Ui = require 'Ui'

function start()
  local wish = IView.GetUIData(self.ViewName)
  if wish then self.tabRecordName, self.panelName = wish.list, wish.opener end
end

-- The panel keeps each list that it has shown, and the role's own place is in most of them.
onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  listening.property('FightingCapacity', function()
    self.myPower = RolePropQueryMgr.FightingCapacity
    for _, list in ipairs(Ui.values(self.allRanKDataTable)) do RankDataProvider.SendRankTypeInfo(list.MaskRecord_name) end
  end)
end)
