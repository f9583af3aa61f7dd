-- The page on which a partner is fed, gets stars, is trained and given equipment.

local Items, Partners, Ui = require 'Items', require 'Partners', require 'Ui'

local FEED, ADD_STAR, TRAIN, ADVANCE = 51, 52, 53, 54
local APTITUDES = { { 'Str', 'str' }, { 'Vit', 'vit' }, { 'Dex', 'dex' }, { 'Int', 'int' } } -- the property, and the name in the table

PartnerUpStageData():Init() -- nobody else loads it

local function food(partner, lines)
  for place = 1, PartnerData.GetPartnerItemExpCount() do
    local id, experience = PartnerData.GetPartnerItemExpByIndex(place, 0, 0)
    table.insert(lines, {
      icon = ItemData.GetPhoto(id), name = Items.name(id), caption = partner.upExp > 0 and 'Partner_Feed',
      note = Ui.say('Partner_Food', Items.count(id), experience),
      act = function() Partners.send(FEED, partner.itemId, id) end,
    })
  end
end

local function next_star(partner, row)
  local done, steps = Partners.steps(partner)
  local price = Partners.tokens(row, row.upstar_chip[partner.star])
  if done == steps - 1 then price = Items.price(('%d:%d'):format(PartnerData.GetUpBigStarCost(row.id, partner.star, 0, 0))) end
  local complete = partner.starLevel >= row.maxStar
  return {
    icon = 'Textures/HUD/Star', name = Ui.say('Partner_Stars', partner.star), caption = not complete and 'Forge_Raise',
    note = complete and Ui.say('Forge_Highest') or Ui.say('Partner_StarStep', done, steps, price),
    act = function() Partners.send(ADD_STAR, row.id) end,
  }
end

local function aptitudes(partner, row)
  local ranges, parts, complete = PartnerData.GetPartnerAptitude(row.id), {}, true
  for _, aptitude in ipairs(APTITUDES) do
    local least, most = ranges['min_' .. aptitude[2] .. '_quality'], ranges['max_' .. aptitude[2] .. '_quality']
    local growth, value = ranges[aptitude[2] .. '_grow_list'][partner.star] or 0, Partners.value(partner, aptitude[1])
    if value == 0 then value = row['init_' .. aptitude[2]] end
    complete = complete and value >= most
    if most > 0 then
      table.insert(parts, Ui.say('Partner_' .. aptitude[1], value, least, most, math.floor(value * growth)))
    end
  end
  return {
    name = Ui.say('Partner_Aptitudes'), caption = not complete and 'Partner_Train',
    note = table.concat(parts, '\n') .. '\n' .. (complete and Ui.say('Forge_Highest') or Items.price_of(row.train_cost)),
    act = function() Partners.send(TRAIN, row.id) end,
  }
end

local function next_stage(partner, row)
  local stage, parts = Partners.value(partner, 'Stage'), {}
  local equipment = PartnerUpStageData.GetPartnerStageEquip(row.id, stage + 1)
  for _, id in ipairs(equipment or {}) do
    if id > 0 then table.insert(parts, id .. ':1') end
  end
  return {
    name = Ui.say('Partner_Stage', stage), caption = equipment and 'Partner_Equip',
    note = equipment and Items.price(table.concat(parts, ',')) or Ui.say('Forge_Highest'),
    act = function() Partners.send(ADVANCE, row.id) end,
  }
end

-- Each big star has a dungeon of its own, which is won once. The first that isn't won yet comes next.
local function trial(partner)
  local battles = PartnerData.GetPartnerAllBattle(partner.itemId)
  local next_one, is_won
  for star = 1, partner.star do
    local battle = battles[star]
    if battle and battle.is_open then
      next_one, is_won = battle, Ui.record_row(CopyDataProvider.Copy_Table_Pass, battle.battle_id)
      if not is_won then break end
    end
  end
  local dungeon = next_one and ChapterData.GetCopyDataByID(next_one.battle_id)
  return dungeon and {
    name = Ui.say('Partner_Trial', next_one.star), caption = not is_won and 'Partner_Fight',
    note = Ui.say(dungeon.Name) .. '\n' .. (is_won and Ui.say('Partner_TrialWon') or Items.list(dungeon.DropIcons)),
    act = function()
      for _, panel in ipairs { 'PartnerGrowPanel', 'PartnerBattlePanel' } do Ui.close(panel) end
      Dungeons.enter(dungeon.Id, dungeon.LevelLimit)
    end,
  }
end

return function(partner)
  local row, lines = PartnerData.GetPartner(partner.itemId), {}
  food(partner, lines)
  table.insert(lines, next_star(partner, row))
  table.insert(lines, aptitudes(partner, row))
  table.insert(lines, next_stage(partner, row))
  table.insert(lines, trial(partner))
  local attributes = Partners.attributes('%s %d', function(name) return Partners.value(partner, name) end)
  if partner.upExp == 0 then return lines, Ui.say('Partner_Grown', partner.level, attributes) end
  return lines, Ui.say('Partner_Growth', partner.level, partner.exp, partner.upExp,
                       Items.bonus(StaticDataType.STATIC_DATA_PARTNER_LEVEL, row.level_pack), attributes)
end
