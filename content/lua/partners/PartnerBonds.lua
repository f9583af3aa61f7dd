-- The page with a partner's bonds and its keepsakes.

local Items, Partners, Ui = require 'Items', require 'Partners', require 'Ui'

local RAISE_KEEPSAKE, BIND, OPEN_BOND = 56, 57, 58
local BONDS = 'partner_fetter_rec'

local function bond(id)
  local row = PartnerData.GetPartnerJiban(id)
  local bonus = Items.bonus(StaticDataType.STATIC_DATA_ROLE_PARTNER_GAIN_PACK, row.pack_id)
  return {
    name = Ui.say(row.jiban_name), caption = not Ui.record_row(BONDS, id) and 'Partner_Bind',
    note = Ui.say('Partner_Bond', Partners.names(row.partners_id), Ui.say(row.desc), bonus, row.fight_power),
    act = function() Partners.send(BIND, id) end,
  }
end

local function materials(keepsake, level)
  local parts = {}
  for id, count in pairs(PartnerKeepsakeData.GetPartnerKeesakeAdvancedMaterias(keepsake, level) or {}) do
    table.insert(parts, id .. ':' .. count)
  end
  return Items.price(table.concat(parts, ','))
end

local function keepsake(partner, id)
  local item, level = PartnerKeepsakeData.GetKeepsakeItemID(id), Partners.level_in(partner, 'Keepsakes', id)
  local complete = level >= PartnerKeepsakeData.GetPartnerKeepsakeMaxLv(id)
  local package, ratio = PartnerKeepsakeData.GetKeepsakePropPackage(id), PartnerKeepsakeData.GetKeepsakePropRatio(id, level)
  local gives = Partners.attributes('%s +%d', function(name) return PartnerKeepsakeData.mKeepsakePackage[package][name] * ratio end)
  local power = math.floor(PartnerKeepsakeData.GetKeepsakePower(package) * ratio)
  return {
    icon = ItemData.GetPhoto(item), name = Items.name(item), caption = not complete and 'Forge_Raise',
    note = Ui.say('Partner_Keepsake', level, power, gives) .. '\n' .. (complete and Ui.say('Forge_Highest') or
      Partners.needs('Partner_NeedsLevel', PartnerKeepsakeData.GetKeepsakeUpLv(id, level + 1), partner.level) ..
      Partners.needs('Partner_NeedsStars', PartnerKeepsakeData.GetKeepsakeUpStar(id, level + 1), partner.star) ..
      materials(id, level + 1)),
    act = function() Partners.send(RAISE_KEEPSAKE, partner.itemId, id) end,
  }
end

-- The places for bonds that are open, and the price of the next one.
local function places()
  local open, bought = 0, Ui.role():QueryPropInt('BondsOpened')
  for step = 1, PartnerFetterUnlockData.GetUnLockCount() do
    if RolePropQueryMgr.Level >= PartnerFetterUnlockData.GetUnLockLevel(step) then open = open + 1 end
  end
  return math.min(open + bought, PartnerFetterUnlockData.GetMaxValue()), PartnerFetterUnlockData.GetNextCapitalUnLockMaterial(bought + 1)
end

return function(partner)
  local lines, open, following = {}, places()
  for _, id in ipairs(PartnerData.GetPartner(partner.itemId).jiban_id) do table.insert(lines, bond(id)) end
  for place = 1, PartnerKeepsakeData.GetPartnerKeepsakeCount(partner.itemId) do
    table.insert(lines, keepsake(partner, (PartnerKeepsakeData.GetPartnerKeepsakeByIndex(partner.itemId, place, 0, 0, 0))))
  end
  if following then
    table.insert(lines, {
      name = Ui.say('Partner_Place'), note = Ui.money(following.CapitalType, following.CapitalValue), caption = 'Partner_Open',
      act = function() Partners.send(OPEN_BOND) end,
    })
  end
  return lines, Ui.say('Partner_Places', Ui.role():GetRecordRows(BONDS), open)
end
