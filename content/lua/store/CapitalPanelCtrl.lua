-- Shows how much the role has of the currencies that the uppermost panel deals in, as uicapital.xml has them. A panel
-- that changes its tab says so with GameTools.SendTabCapital.

local Ui = require 'Ui'

local listening = Ui.subscriptions()
local panel, tab
local panels_changed = true

local function draw()
  local currencies = {}
  local listed = panel and UICapitalData.GetUICapitalType(UICapitalData.GetCapitalID(panel, tab))
  for currency in (listed or ''):gmatch('%d+') do table.insert(currencies, 1, tonumber(currency)) end  -- from the right
  Ui.rows(self, 'Bar/Currency', currencies, function(path, currency)
    self:GetChildObject(path .. '/Coin'):Get(UGUISpriteName).SpriteName = StoreDataProvider.GetCapitalSpriteNameByCostType(currency)
    Ui.text(self, path .. '/Coin/num', CapitalDataProvider.GetMoneyValueByType(currency))
  end)
end

local function uppermost()
  local showing = GUIManager.Instance.mShowingView
  for place = #showing, 1, -1 do
    local view = showing[place]
    local row = view and view.InShow and UICapitalData.GetUICapital(view.ViewName)
    if row and row.open then return view.ViewName end
  end
end

function onshow()
  listening.clear()
  listening.record('capital_rec', draw)
  for _, event in ipairs { 'Show_Panel', 'Hide_Panel', 'DestroyPanel' } do
    listening.event(event, function() panels_changed = true end)
  end
  listening.event('ChangeUICapitalByTabs', function(change)
    panel, tab, panels_changed = change.panel_name, change.tab_id, true
    draw()
  end)
end

function update()
  if not panels_changed then return end
  panels_changed = false
  local now = uppermost()
  if now == panel then return end
  panel, tab = now, now and UICapitalData.GetDefaultTab(now)
  draw()
end

onhide, ondestroy = listening.clear, listening.clear
