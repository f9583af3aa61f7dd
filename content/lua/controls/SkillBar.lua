-- The player's own order of the fight panel's main slots, which the server keeps.

local Ui = require 'Ui'

local SkillBar = { RECORD = 'SkillColumnRecord' }

-- The skill of each slot, 0 for none; nil when the player hasn't ordered the genre, which is usually the present one.
function SkillBar.skills(genre)
  local role = Ui.role()
  if not role then return end
  genre = genre or role:QueryPropInt('SkillGenre') * 10 + role:QueryPropInt('Tricks')
  local _, row = Ui.record_row(SkillBar.RECORD, genre)
  if not row then return end
  local skills = {}
  for slot = 1, 4 do skills[slot] = role:QueryRecordInt64(SkillBar.RECORD, row, slot) end
  return skills
end

return SkillBar
