-- The player's own order of the fight panel's main slots, which the server keeps.

local Ui = require 'Ui'

local SkillBar = { RECORD = 'SkillColumnRecord', LEARNT = 'skill_category_level_rec', SLOTS = 4,
                   READY = 1, OPEN = 2 }  -- states of a slot: a tap opens one that is ready

-- The skill of each slot, 0 for none; nil when the player hasn't ordered the genre, which is usually the present one.
function SkillBar.skills(genre)
  local role = Ui.role()
  if not role then return end
  genre = genre or role:QueryPropInt('SkillGenre') * 10 + role:QueryPropInt('Tricks')
  local _, row = Ui.record_row(SkillBar.RECORD, genre)
  if not row then return end
  local skills = {}
  for slot = 1, SkillBar.SLOTS do skills[slot] = role:QueryRecordInt64(SkillBar.RECORD, row, slot) end
  return skills
end

-- The genre, the ID and the level of each skill that the role has learnt.
local function learnt()
  local role, row = Ui.role(), -1
  return function()
    row = row + 1
    if row == role:GetRecordRows(SkillBar.LEARNT) then return end
    return role:QueryRecordInt64(SkillBar.LEARNT, row, 0), role:QueryRecordInt(SkillBar.LEARNT, row, 1), role:QueryRecordInt(SkillBar.LEARNT, row, 2)
  end
end

function SkillBar.learnt(genre)
  local skills = {}
  for of, skill in learnt() do
    if of == genre then table.insert(skills, skill) end
  end
  return skills
end

function SkillBar.level(skill)
  for _, known, level in learnt() do
    if known == skill then return level end
  end
end

return SkillBar
