-- What the player takes out of a gift. Its UI data is the gift, one of the role's ViewItems.

local Items, Ui = require 'Items', require 'Ui'

function onshow()
  local gift = self.ViewData
  Ui.rows(self, 'Window/Choice', ItemData.GetItem(gift.itemId).SelectItemList, function(path, choice, number)
    Items.show(self:GetChildObject(path .. '/Item'), choice.ID)
    Ui.text(self, path .. '/Name', Ui.say('Gem_Owned', Items.name(choice.ID), choice.Count))
    Ui.click(self, path .. '/Do', function()
      Ui.close(self.ViewName)
      Items.request(Items.OPEN, gift, number)
    end)
  end)
end
