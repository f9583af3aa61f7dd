-- Around the bag's grid and the role's model: the tabs, what the role wears, and taps on items.

local Items, Ui = require 'Items', require 'Ui'

local BAG, ROLE = 'content/RC/Frame/Tween/Package/', 'content/LC/Frame/'
local GRID = BAG .. 'ScrollView/Viewport/Content'
local TABS, GEAR = 5, 1
local OPEN_ROWS = 14
local COOLDOWNS = 'cool_down_rec'
local WORN_SLOTS = { Weapon = 10, Cloak = 3 }

local listening = Ui.subscriptions()

local function stage() return self:GetChildUI3DScene('content/CC') end

local function show_tabs()
  for tab = 1, TABS do Ui.mark(self, BAG .. 'Tab' .. tab, tab == RolePackageData.packageTab) end
end

local function choose_tab(tab)
  RolePackageData.packageTab = tab
  RolePackageData.InitPackageData() -- sorts in what has come since
  self:GetChildObject(GRID):Get(SmartGridEx):ScrollTo(1)
  show_tabs()
end

local function show_used()
  Ui.text(self, BAG .. 'Used', Ui.say('Bag_Used', RolePackageData.GetViewItemCount(), RolePropQueryMgr.BagGridCap))
end

local function show_locks()
  show_used()
  self:GetChildObject(GRID):Get(SmartGridEx):ForceUpdateData()
end

local function show_role()
  Ui.fit(self, ROLE .. 'Role', Ui.say('Bag_Role', RolePropQueryMgr.Name, RolePropQueryMgr.Level), 370, 30, 18)
end

local function show_worn()
  for name, slot in pairs(WORN_SLOTS) do
    local item = ViewPortManager.Instance:GetViewItemData(Items.WORN, slot)
    Items.show(self:GetChildObject(ROLE .. name), item and item.itemId)
    Ui.click(self, ROLE .. name, function()
      if item then Items.inspect(item) else choose_tab(GEAR) end
    end)
  end
end

-- What was used a moment ago is dark, the less the sooner it can be used again.
local function show_cooldowns()
  local cells = self:GetChildObject(GRID).Transform
  for place = 0, cells.ChildCount - 1 do
    local cell = cells:Child(place).SceneObject:Get(PackageItemRender)
    local item = cell.mData and ItemData.GetItem(cell.mData.itemId)
    local role, row
    if item and item.CoolDownType > 0 then role, row = Ui.record_row(COOLDOWNS, item.CoolDownType) end
    local left = role and role:QueryRecordInt64(COOLDOWNS, row, 2) - TimeSyncManager.Instance:ServerNowTicks() or 0
    cell.mCDImg.SceneObject:SetActive(left > 0)
    if left > 0 then cell.mCDImg:SetCD(item.CoolDownTime - left, item.CoolDownTime, false, nil, false) end
  end
end

-- The next slots that can be opened, for a price.
local function enlarge()
  local role = Ui.role()
  local following = (ItemData.GetPackageBoxUnlockTable() or {})[role:QueryPropInt('BagRows') + 1]
  if not following then return Ui.tip('Bag_Full') end
  if RolePropQueryMgr.Level < following.Limit then return Ui.tip('Refused_Level', following.Limit) end
  Ui.ask('Bag_More', 'Bag_Open', function() Items.send(OPEN_ROWS) end, Items.price(following.Item), Items.price('', following.Capital))
end

function start()
  Ui.click(self, BAG .. 'More', enlarge)
  for tab = 1, TABS do Ui.click(self, BAG .. 'Tab' .. tab, function() choose_tab(tab) end) end
  Ui.click(self, ROLE .. 'Wardrobe', function()
    Ui.close(self.ViewName)
    require('Wardrobe').open()
  end)
  for name, panel in pairs { Artifact = 'AritfactPanel', Craft = 'EquipmentMakePanel', Power = 'RolePowerPanel' } do
    Ui.click(self, ROLE .. name, function() Ui.open(panel) end)
  end
  self:GetChildObject(GRID):Get(CustomGrid).onClickItem = function(cell)
    if cell.Data.AppendData then return Items.inspect(cell.Data.AppendData) end
    if cell.Data.Index > RolePropQueryMgr.BagGridCap then enlarge() end
  end
end

-- The stage shows from the moment that it is built.
local function show_stage(shown)
  local root = stage().CloneObject
  if not root or root.IsSelfActive == shown then return end
  if shown then stage():ShowModels() else stage():HideModels() end
end

function onshow()
  listening.clear()
  listening.view(Items.BAG, show_used)
  listening.view(Items.WORN, show_worn)
  listening.property('BagGridCap', show_locks)
  listening.property('Level', show_role)
  listening.every(0.1, 'BagCooldowns', show_cooldowns)
  show_role()
  show_tabs()
  show_used()
  show_worn()
  show_stage(true)
end

function onhide()
  listening.clear()
  show_stage(false)
end

function posshow() show_stage(true) end
function poshide() show_stage(false) end

ondestroy = listening.clear
