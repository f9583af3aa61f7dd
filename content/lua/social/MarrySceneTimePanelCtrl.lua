-- Stands over the garden during a wedding, and leads out of it.

local Bonds, Ui = require 'Bonds', require 'Ui'

function onshow()
  local _, spouse = Bonds.spouse()
  Ui.text(self, 'Bar/Couple', Ui.say('Bond_Wedding', RolePropQueryMgr.Name, spouse or ''))
  Ui.click(self, 'Bar/Leave', Bonds.leave_wedding)
end
