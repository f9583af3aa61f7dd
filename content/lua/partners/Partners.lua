-- What the panels about partners share. A partner is a PartnerInfo, of the server's container VIEW.

local Items, Server, Ui = require 'Items', require 'Server', require 'Ui'

local Partners = { VIEW = '6' }

local REQUEST, STEPS_OF_A_STAR = 510, 11

function Partners.send(...) Server.ask(REQUEST, ...) end
function Partners.choose(...) GameCommand.SendCustom(REQUEST, { ... }) end  -- the last choice counts, before an answer too

Partners.name = Items.name

function Partners.names(ids)
  local names = {}
  for _, id in ipairs(ids) do table.insert(names, Partners.name(id)) end
  return table.concat(names, ', ')
end

function Partners.owned() return ViewPortManager.Instance:GetViewAllDataByLuaTable(Partners.VIEW) or {} end

function Partners.value(partner, property)
  local query = property == 'MaxHp' and 'QueryPropInt64' or 'QueryPropInt' -- each has its type
  return partner.viewObj[query](partner.viewObj, property)
end

-- "Health +200, Attack +15" in the format "%s +%d", of what `value` gives for each property.
function Partners.attributes(format, value)
  local parts = {}
  for _, name in ipairs { 'MaxHp', 'Atk', 'Def', 'Crit' } do
    local amount = math.floor(value(name))
    if amount > 0 then table.insert(parts, format:format(Items.property(name), amount)) end
  end
  return table.concat(parts, ', ')
end

-- The partner's level in one of its skills or keepsakes.
function Partners.level_in(partner, property, key)
  for one, level in partner.viewObj:QueryPropString(property):gmatch('(%d+):(%d+)') do
    if tonumber(one) == key then return tonumber(level) end
  end
  return 1
end

-- A price in the partner's tokens. Others may stand in for them.
function Partners.tokens(row, count)
  local others = Items.count(row.replace_chip_id)
  local price = Items.price(row.chip_id .. ':' .. count)
  return others > 0 and Ui.say('Partner_Tokens', price, Items.name(row.replace_chip_id), others) or price
end

-- How many steps of the next big star it has.
function Partners.steps(partner) return partner.starLevel % STEPS_OF_A_STAR, STEPS_OF_A_STAR end

-- What a line still asks for; nothing when the value is reached.
function Partners.needs(key, value, has) return has < value and Ui.say(key, value) .. '. ' or '' end

return Partners
