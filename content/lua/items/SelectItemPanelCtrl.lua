-- Lets the player choose one of several items. Its UI data are the choices, each with its item's id, a text, and take().

local Items, Ui = require 'Items', require 'Ui'

function onshow()
  Ui.rows(self, 'Window/Choice', self.ViewData, function(path, choice)
    Items.show(self:GetChildObject(path .. '/Item'), choice.id)
    Ui.text(self, path .. '/Name', choice.text)
    Ui.click(self, path .. '/Do', function()
      Ui.close(self.ViewName)
      choice.take()
    end)
  end)
end
