-- Skills and potions, which the player drags onto the buttons of the fight panel.

local Potions, Server, SkillBar, Ui = require 'Potions', require 'Server', require 'SkillBar', require 'Ui'

local POTIONS = 3
local SKILL_BAR, NEXT_GENRE = 514, 4
local SEEN, PALE = Color(1, 1, 1, 1), Color(1, 1, 1, 0.4)
local skills, potions, orders = {}, {}, {}  -- the dragged objects, whose names tell the server what they are
local learnt_icons, equipped_icons = {}, {}  -- a finger may have carried them away

local function picture(object, path) object:Get(UGUIImageLoader):SetImagePath(path) end

local function info(skill) return SkillInfoData.GetSkillInfo(skill) or error('skill_info.xml has no skill ' .. skill) end

local function show_skills()
  local panel = GUIManager.Instance:GetView('JoyStickPanel')
  for slot, skill in ipairs(SkillBar.skills() or {}) do
    local path = 'Window/EquipSkill/' .. slot
    local state = panel and panel:GetLockState(slot)
    local is_ready = state == SkillBar.READY  -- a skill that is dropped there opens it too
    Ui.show(self, path .. '/Mask', state == SkillBar.OPEN or is_ready)
    Ui.show(self, path .. '/Lock', state ~= SkillBar.OPEN)
    Ui.click(self, path .. '/Mask', is_ready and function() panel:CheckSendUnLock(slot) end or nil)
    equipped_icons[slot]:SetActive(state == SkillBar.OPEN and skill > 0)
    if skill > 0 then picture(equipped_icons[slot], info(skill).IconPath) end
  end
end

-- A button without a choice drinks what there is, which is shown pale.
local function show_potions()
  for kind, order in ipairs(orders) do
    local chosen, stack = Potions.chosen(kind), Potions.stack(kind)
    local id = chosen > 0 and chosen or stack and stack.itemId
    order.Name = tostring(chosen)
    order:SetActive(id ~= nil)
    order:Get(Image).Color = chosen > 0 and SEEN or PALE  -- a drop has made it transparent
    if id then picture(order, ItemData.GetPhoto(id)) end
  end
end

local function show_genre()
  Ui.text(self, 'Window/Genre/Text', Ui.say(SkillInfoData.GetSkillGenreInfo(1, RolePropQueryMgr.CurSkillCategory).GenreName))
  Ui.rows(self, 'Window/Learnt', SkillBar.learnt(RolePropQueryMgr.CurSkillCategory), function(path, id, number)
    local skill = info(id)
    skills[number].Name = tostring(id)
    picture(learnt_icons[number], skill.IconPath)
    Ui.text(self, path .. '/Name', Ui.say(skill.Name))
    Ui.click(self, path, function() Ui.open('SkillInfoPanel', id) end)
  end)
  show_skills()
end

function start()
  for number = 1, SkillBar.SLOTS do
    skills[number] = self:GetChildObject('Window/Learnt' .. number .. '/Id')
    learnt_icons[number] = self:GetChildObject('Window/Learnt' .. number .. '/Id/Holder/Skill')
    equipped_icons[number] = self:GetChildObject('Window/EquipSkill/' .. number .. '/Mask/Skill')
  end
  for number = 1, POTIONS do
    potions[number] = self:GetChildObject('Window/Potion' .. number .. '/Id')
    potions[number]:Get(Drag2).canv = self.SelfCanvas
  end
  for kind = 1, 2 do
    orders[kind] = self:GetChildObject('Window/Order' .. kind .. '/Holder/Id')
  end
end

onshow, onhide, ondestroy = Ui.while_shown(function(listening)
  Ui.click(self, 'Window/Genre', function() Server.ask(SKILL_BAR, NEXT_GENRE) end)
  local both_kinds = Potions.all(1)
  table.move(Potions.all(2), 1, #Potions.all(2), #both_kinds + 1, both_kinds)
  Ui.rows(self, 'Window/Potion', both_kinds, function(path, id, number)
    potions[number].Name = tostring(id)
    picture(potions[number], ItemData.GetPhoto(id))
    Ui.text(self, path .. '/Name', Potions.label(id))
  end)
  listening.record(SkillBar.RECORD, show_skills)
  listening.record('skill_bar_unlock_rec', show_skills)
  listening.record(Potions.RECORD, show_potions)
  listening.property('CurSkillCategory', show_genre)
  show_genre()
  show_potions()
end)
