-- Leads the player to another panel, out of whatever he has open.

local Guild, Ui = require 'Guild', require 'Ui'

local Ways = {}

-- Closes what Escape would close, as it would cover the panel of this name. A question to the player stays. The last shown goes
-- first: some bring back the panel from which they were opened.
function Ways.clear(name)
  local covering = {}
  for _, view in ipairs(GUIManager.Instance.mShowingView) do
    if view.EscClose and view.ViewDepth ~= GUILayerDepth.GLD_TOP and view.ViewName ~= name then table.insert(covering, view.ViewName) end
  end
  for place = #covering, 1, -1 do Ui.close(covering[place]) end
end

local function turn_store_to(store, tab)
  if store.mCurrentTab_bigtype == tab then return store:onClickTypeToogleHandler(tab) end  -- an auction is over it
  ClientEventManager.Instance:DispatchEvent('ChangeStoreDataEvent', tab)
end

-- The place is a tab of the panel, and may be missing.
function Ways.lead(name, place)
  if name == 'GuildMainPanel' then name = Guild.home() end
  Ways.clear(name)
  local store = name == 'StorePanel' and GUIManager.Instance:GetView(name)
  if not store then return Ui.open(name, place and tostring(place)) end
  if place then turn_store_to(store, place) end
end

function Ways.follow(link)
  if RolePropQueryMgr.Level < link.OpenLevel then return Ui.tip('Refused_Level', link.OpenLevel) end
  Ways.lead(link.UIPanel, link.Params[1])
end

return Ways
