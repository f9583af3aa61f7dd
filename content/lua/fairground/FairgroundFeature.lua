-- The client looks for things nearby all the time, but for carriers and supplies only in battles.

local Things = require 'Things'

local units, events = UnitObjectManager.Instance, ClientEventManager.Instance

events:AddEventListener('FindEventNpcEvent', function(ident)
  Things.npc, Things.gift = not ident:IsNull() and ident or nil, nil
  units:FindGatherNpcEvent()
  units:FindVantorBattleCarrier()
  Things.refresh()
end)
events:AddEventListener('Find15PVPGatherNpc', function(ident) Things.gift = ident end)
events:AddEventListener('NewYearBigWorld', function(ident) Things.gift = ident or Things.gift end)
events:AddEventListener('VantorCarrierEvent', function(carrier) Things.carrier = carrier end)
