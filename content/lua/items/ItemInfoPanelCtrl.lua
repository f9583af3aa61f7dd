-- Tells of an item. Its UI data is the item's id, as a number or a text, or else one of the role's ViewItems.

local Gear, Items, Ui, Ways = require 'Gear', require 'Items', require 'Ui', require 'Ways'

local SOUL = 500005
local MARKET = '6' -- a tab of the store
local SELL, SMELT, COMBINE, COMPOSE = 4, 8, 12, 13 -- "Params" of buttons
local REPEATED = { [SELL] = true, [COMBINE] = true, [COMPOSE] = true } -- the window stays, for another one
local PRECIOUS = 4 -- a colour level, from which on the player is asked before equipment goes for good

-- Not all items of a kind have all of its buttons.
local function allows(item, row, button)
  if RolePropQueryMgr.Level < button.level then return false end
  if button.auction then return row.CanSellInAuction == 1 and not item.bindStatus end
  if button.param[1] == SELL then return row.IsSell == 1 end
  return button.param[1] ~= COMPOSE or #row.Compose > 0
end

local function buttons_of(item, row)
  local sort = item and ItemButtonData.GetItemSort(item.viewid == Items.WORN and 'Worn' or item.script)
  local buttons = {}
  for _, id in ipairs(sort and sort.buttonList or {}) do
    local button = ItemButtonData.GetItemButton(id)
    if button and allows(item, row, button) then table.insert(buttons, button) end
  end
  return buttons
end

-- What equipment and gems add to the role.
local function brings(id)
  local gear, gem = ItemData.GetEquip(id), MagatamaData.GetMagatamaData(id)
  return gear and Items.bonus(StaticDataType.STATIC_DATA_EQUIPMENT_BASE, gear.PackId) or
    gem and Items.bonus(StaticDataType.STATIC_DATA_MAGATAMA_STR, gem.PropId)
end

-- The level from which the role can use it.
local function level_for(id, row)
  local gem = MagatamaData.GetMagatamaData(id)
  return math.max(row.LimitLevel, gem and gem.EquipLimitLevel or 1, 1)
end

-- What else the catalogue says of an item, and of equipment.
local function facts(id, lines)
  local item, gear = ItemData.GetItem(id), ItemData.GetEquip(id)
  local parts = (item or gear or {}).Compose or {}
  if #parts > 0 then table.insert(lines, Ui.say('Item_MadeOf', Items.price_of(parts))) end
  if gear and gear.EquipFightPower > 0 then table.insert(lines, Ui.say('Item_Power', gear.EquipFightPower)) end
  if gear and gear.isMaterial then table.insert(lines, Ui.say('Item_Material')) end
  if gear and gear.JobLimit > 0 and gear.JobLimit ~= RolePropQueryMgr.Job then table.insert(lines, Ui.say('Refused_Job')) end
  local row = item or gear
  if row and row.IsSell == 1 then table.insert(lines, Ui.say('Item_Sells', Ui.copper(row.SellPrice))) end
  if not item then return end
  if item.AimItem > 0 then table.insert(lines, Ui.say('Craft_Teaches', Items.name(item.AimItem))) end
  if item.chipid > 0 and item.Script == 'Chip' then table.insert(lines, Ui.say('Item_Chips', item.chipcount, Items.name(item.chipid))) end
  if item.InitMagatamaId > 0 then table.insert(lines, Ui.say('Item_Cut', item.UseNum, Items.name(item.InitMagatamaId))) end
  if item.LimitMaxLevel > 0 then table.insert(lines, Ui.say('Item_Until', item.LimitMaxLevel)) end
  if item.DayLimitCount > 0 then table.insert(lines, Ui.say('Item_Today', item.DayLimitCount)) end
  if item.SellLevel > RolePropQueryMgr.Level then table.insert(lines, Ui.say('Item_SoldFrom', item.SellLevel)) end
end

-- Where it is found, and where it is used.
local function links(row)
  local found = {}
  for _, id in ipairs(row and row.Way or {}) do table.insert(found, { key = 'Item_From', link = LinkData.GetItem(id) }) end
  local used = row and row.JumpRelation or 0
  if used > 0 then table.insert(found, { key = 'Item_For', link = LinkData.GetItem(used) }) end
  return found
end

-- What is left of equipment in the bag when it is smelted.
local function smelts(item)
  local gear = item.script == 'Equipment' and item.viewid == Items.BAG and ItemData.GetEquip(item.itemId)
  local row = gear and EquipmentData.GetEquipmentSmeltInfo(gear.Level, item.equipStar)
  return row and Ui.say('Item_Smelts', row.mValue, Items.name(SOUL), row.mRate) or nil
end

local QUESTIONS = { [SELL] = 'Item_AskSell', [SMELT] = 'Item_AskSmelt' }

local function act(item, button)
  local action = button.param[1]
  local function request() Items.request(action, item) end
  local gear = ItemData.GetEquip(item.itemId)
  if not QUESTIONS[action] or not gear or gear.ColorLevel < PRECIOUS then return request() end
  Ui.ask(button.desc, QUESTIONS[action], request, Items.name(item.itemId), Ui.copper(gear.SellPrice))
end

-- The player takes one of several things out of a gift.
local function open_gift(gift, contents)
  local choices = {}
  for number, content in ipairs(contents) do
    table.insert(choices, {
      id = content.ID, text = Ui.say('Gem_Owned', Items.name(content.ID), content.Count),
      take = function() Items.request(Items.OPEN, gift, number) end,
    })
  end
  Ui.open('SelectItemPanel', choices)
end

local function close() Ui.close(self.ViewName) end

local function draw(owned, id, bound)
  local row = ItemData.GetItem(id) or ItemData.GetEquip(id)
  local lines, key = {}, id .. '_des'
  if TextData.GetPropText(key) ~= key then table.insert(lines, TextData.GetPropText(key)) end
  table.insert(lines, brings(id))
  if owned and ItemData.GetEquip(id) then table.move(Gear.growth(owned), 1, 3, #lines + 1, lines) end
  table.insert(lines, owned and smelts(owned))
  facts(id, lines)

  Items.show(self:GetChildObject('Window/Item'), id)
  Ui.text(self, 'Window/Name', Items.name(id))
  Ui.text(self, 'Window/Text', table.concat(lines, '\n'))
  local goes_in_bag = ItemData.GetEquip(id) or row and row.Script ~= 'CapitalItem'
  Ui.text(self, 'Window/Facts', goes_in_bag and Ui.say('Item_Facts', level_for(id, row), Items.count(id)) or '')
  Ui.show(self, 'Window/Bound', bound)
  Ui.rows(self, 'Window/Link', links(row), function(path, one)
    Ui.text(self, path .. '/Text', Ui.say(one.key, Ui.say(one.link.Des1)))
    Ui.click(self, path, function() Ways.follow(one.link) end)
  end)
  Ui.rows(self, 'Window/Button', buttons_of(owned, row), function(path, button)
    Ui.text(self, path .. '/Text', Ui.say(button.desc))
    Ui.click(self, path, function()
      if not REPEATED[button.param[1]] then close() end
      if button.auction then
        IView.SetUIData('AuctionPanel', true) -- he wants to sell there
        return Ui.open(button.uiname, MARKET)
      end
      if button.param[1] == Items.OPEN and #row.SelectItemList > 1 then return open_gift(owned, row.SelectItemList) end
      if button.uiname ~= '' then Ui.open(button.uiname, owned) else act(owned, button) end
    end)
  end)
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  local data = self.ViewData
  local owned = type(data) == 'userdata' and data or nil
  local id = owned and owned.itemId or tonumber(data) or 0
  local unique, bound = owned and owned.uniqueId, owned and owned.bindStatus or IView.GetUIData('ItemInfoIsBind') == 1
  IView.ClearUIData('ItemInfoIsBind')

  local function refresh()
    if owned then owned = ViewPortManager.Instance:GetItemByUniqueId(owned.viewid, unique) end
    if unique and not owned then return close() end  -- it is gone
    draw(owned, id, bound)
  end
  listening.view(Items.BAG, refresh)
  listening.view(Items.WORN, refresh)
  draw(owned, id, bound)
end)
