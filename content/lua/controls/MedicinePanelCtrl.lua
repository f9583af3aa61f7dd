-- Lets the player choose the potion of a button of the fight panel. Its UI data is the potions' kind.

local Potions = require 'Potions'
local Ui = require 'Ui'

function onshow()
  local kind = self.ViewData
  Ui.rows(self, 'Window/Potion', Potions.all(kind), function(row, id)
    self:GetChildObject(row .. '/Icon'):Get(UGUIImageLoader):SetImagePath(ItemData.GetPhoto(id))
    Ui.text(self, row .. '/Name', Ui.say('Controls_PotionCount', TextData.GetCharacterText(tostring(id)), Potions.count(id)))
    Ui.click(self, row .. '/Choose', function()
      Potions.choose(kind, id)
      Ui.close(self.ViewName)
    end)
  end)
end
