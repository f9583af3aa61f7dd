-- The page on which a partner joins a formation or becomes the captain.

local Items, Partners, Ui = require 'Items', require 'Partners', require 'Ui'

local PLACE, LEAD = 59, 60
local FORMATIONS = 'PartnerFormationRec'

local function place(partner, formation, position)
  local there = Ui.role():QueryRecordInt64(FORMATIONS, formation - 1, position + 1)
  return {
    icon = there > 0 and PartnerData.GetPartnerRoundIconPath(there), name = Ui.say('Partner_Formation', formation, position),
    note = Partners.needs('Gem_Opens', PartnerData.GetPartnerFormationUnLockLv(formation, position), RolePropQueryMgr.Level) ..
      (there > 0 and Partners.name(there) or Ui.say('Gem_Empty')),
    caption = there ~= partner.itemId and 'Partner_Join', act = function() Partners.choose(PLACE, partner.itemId, formation, position) end,
  }
end

local function captain(partner)
  local row, parts = PartnerData.GetPartnerCaptain(partner.itemId), {}
  local leads = RolePropQueryMgr.CurrCaptainPartner == partner.itemId
  local gives = PartnerData.GetPartnerAttr(tonumber(PartnerData.GetPartner(partner.itemId).attrPack))
  for place = 0, PartnerData.GetPartnerAddPropCount() - 1 do
    local name = PartnerData.GetPartnerAddPropIndex(place)
    if gives[name] > 0 then table.insert(parts, Items.property(name) .. ' +' .. gives[name]) end
  end
  return {
    name = row and Ui.say(row.SkillInfo) or Ui.say('Partner_Captain'), caption = leads and 'Partner_StepDown' or 'Partner_Lead',
    note = (row and Ui.say(row[1]) .. '\n' or '') .. table.concat(parts, ', '), act = function() Partners.send(LEAD, partner.itemId) end,
  }
end

return function(partner)
  local lines = { captain(partner) }
  for formation, positions in pairs(PartnerData.mPartnertacticalDic) do
    for position in pairs(positions) do table.insert(lines, place(partner, formation, position)) end
  end
  local leader = RolePropQueryMgr.CurrCaptainPartner
  return lines, leader > 0 and Ui.say('Partner_Leads', Partners.name(leader)) or Ui.say('Partner_NoCaptain')
end
