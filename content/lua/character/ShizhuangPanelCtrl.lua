-- The wardrobe: tries colours, cuts and jewellery on a model, and asks the server for the look.

local Items, Ui, Wardrobe = require 'Items', require 'Ui', require 'Wardrobe'

local WEAR_LOOK, FEATHER = 10, '1'
local view, outfit, cuts, jewelry

local function outfit_in(color)
  for _, row in ipairs(FashionData.mFashionList) do
    if row.ModelID == RolePropQueryMgr.Resource and row.Color == color then return row.ID end
  end
  return 0
end

local function tailor() return table.concat(cuts, ',') end

local function mark_color()
  for color = 1, 3 do Ui.mark(self, 'Window/Color' .. color, outfit == outfit_in(color)) end
end

-- Whether a cut of the worn look is missing from this one.
local function mends()
  local kept = {}
  for _, id in ipairs(cuts) do kept[tostring(id)] = true end
  for id in RolePropQueryMgr.Tailor:gmatch('%d+') do
    if not kept[id] then return true end
  end
  return false
end

-- Of what the look changes, as the server takes it. Jewellery stays in the bag, but must be there.
local function show_price()
  local row, parts, money = FashionData.GetFashionItem(outfit), {}, ''
  if row and outfit ~= RolePropQueryMgr.Clothing then
    table.insert(parts, row.ColorItem)
    money = row.ColorMoney
  end
  if row and mends() then table.insert(parts, row.ResetItem) end
  local feather = FashionJewelrysData.GetJewelryItemByID(tonumber(FEATHER)).ItemID
  if jewelry == FEATHER and Items.count(feather) == 0 then table.insert(parts, feather .. ':1') end
  local price = Items.price(table.concat(parts, ','), money)
  Ui.text(self, 'Window/Price', price == '' and Ui.say('Wardrobe_NoPrice') or Ui.say('Wardrobe_Price', price))
end

local function put_on()
  view:LoadFashion(RolePropQueryMgr.Resource, outfit, tailor(), jewelry, RolePropQueryMgr.Job)
  view:PutOnSingleWeapon(RolePropQueryMgr.WeaponClothing)
end

local function change_jewelry(to)
  jewelry = to
  show_price()
  if not view.CloneObject then return put_on() end
  view:UpdateJewelry(jewelry)
end

local function cut(name)
  local _, part = view:GetFashionPart(name or '')
  if not part then return end
  view:CutFashionPart(name)
  table.insert(cuts, part.subId)
  show_price()
end

local function is_worn()
  return RolePropQueryMgr.Clothing == outfit and RolePropQueryMgr.Tailor == tailor() and RolePropQueryMgr.Jewelry == jewelry
end

local function close_when_worn()
  if is_worn() then Ui.close(self.ViewName) end
end

-- What the server refuses can still be changed.
local function save()
  if is_worn() then return Ui.close(self.ViewName) end
  local values = VarList()
  values:AddInt(WEAR_LOOK)
  values:AddInt(outfit)
  values:AddString(tailor())
  values:AddString(jewelry)
  Items.send(values)
end

-- The sun may stand behind the model. Without it, the light comes from where the player looks.
local function let_sun_shine(shines)
  local sun = SceneObject.Find 'MainLight'
  if sun then sun:Get(Light).Enabled = shines end
end

function start()
  let_sun_shine(false)
  view = self:GetChildObject('View'):Get(ModelViewOperator)
  view:Initialize(0, 0, true)
  outfit = RolePropQueryMgr.Clothing > 0 and RolePropQueryMgr.Clothing or outfit_in(1)
  cuts, jewelry = {}, RolePropQueryMgr.Jewelry
  for id in RolePropQueryMgr.Tailor:gmatch('%d+') do table.insert(cuts, id) end
  put_on()
  mark_color()

  for color = 1, 3 do
    Ui.click(self, 'Window/Color' .. color, function()
      local before = outfit
      outfit = before ~= outfit_in(color) and outfit_in(color) or 0  -- a second tap takes it off
      mark_color()
      show_price()
      if before == 0 or outfit == 0 or not view.CloneObject then return put_on() end  -- the model may still be on its way
      view:UpdateFashionColor(outfit, tailor(), RolePropQueryMgr.Resource)
    end)
  end
  Ui.click(self, 'Window/Jewelry', function() change_jewelry(jewelry == '' and FEATHER or '') end)
  Ui.click(self, 'Window/Mend', function()
    cuts = {}
    show_price()
    put_on()
  end)
  Ui.click(self, 'Window/Frames', function() Ui.open('FramePanel') end)
  Ui.click(self, 'Window/Save', save)
end

local stop_listening
onshow, onhide, stop_listening = Ui.while_shown(function(listening)
  listening.event('OnClickCutPart', cut)
  listening.view(Items.BAG, show_price)
  for _, name in ipairs { 'clothing', 'tailor' } do listening.property(name, close_when_worn) end
  listening.property('jewelry', function()
    if RolePropQueryMgr.Jewelry == jewelry then return close_when_worn() end
    change_jewelry(RolePropQueryMgr.Jewelry)  -- the worn one may have paid for a frame
  end)
  show_price()
end)

function ondestroy()
  stop_listening()
  let_sun_shine(true)
  Wardrobe.leave()
end
