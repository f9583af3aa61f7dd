-- Lets the player choose the potion of a button of the fight panel, and sort those that it takes when there is none of
-- that left. Its UI data is the potions' kind.

local Items = require 'Items'
local Potions = require 'Potions'
local Ui = require 'Ui'

local sorted = {}

local function place(number) return self:GetChildTransform('Window/Potion' .. number .. '/Icon') end

local function refresh()
  local kind = self.ViewData
  sorted = Potions.all(kind)
  Ui.rows(self, 'Window/Potion', sorted, function(row, id, number)
    local picture = place(number):Child(0).SceneObject
    picture.Name = tostring(id)
    picture:Get(UGUIImageLoader):SetImagePath(ItemData.GetPhoto(id))
    Ui.text(self, row .. '/Name', Potions.label(id))
    Ui.click(self, row .. '/Choose', function()
      Potions.choose(kind, id)
      if Items.count(id) == 0 then Ui.tip('Controls_NoPotion') end
      Ui.close(self.ViewName)
    end)
  end)
end

onshow = refresh

-- Dragged pictures change places and tell nobody.
function update()
  local order = {}
  for number = 1, #sorted do
    if place(number).ChildCount ~= 1 then return end  -- one is on its way
    order[number] = tonumber(place(number):Child(0).SceneObject.Name)
  end
  if table.concat(order, ' ') == table.concat(sorted, ' ') then return end
  Potions.sort(self.ViewData, order)
  refresh()
end
