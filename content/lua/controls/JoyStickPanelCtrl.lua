-- Keeps the fight panel's two potion buttons supplied; the panel's class does nearly everything else.

local Items, Potions, SkillBar, Ui = require 'Items', require 'Potions', require 'SkillBar', require 'Ui'

local BUTTONS = {
  { path = 'RB/RB2/Skill9/', icon = 'mask9/Icon', field = 'mRedItemData', cooldown = 9999998 },
  { path = 'RB/RB2/Skill10/', icon = 'mask10/Icon', field = 'mBlueItemData', cooldown = 9999999 },
}

local listening = Ui.subscriptions()

local function refresh()
  for kind, button in ipairs(BUTTONS) do
    local stack = Potions.stack(kind)
    self[button.field] = stack
    local cooldown = self.mCDDic[button.cooldown]
    if cooldown then cooldown:StopCD() end  -- it stands still while no role is there, as on the way between two servers
    Ui.show(self, button.path .. 'Add', not stack)
    Ui.show(self, button.path .. 'CountDi', stack)
    Ui.show(self, button.path .. button.icon, stack)
    if stack then
      Ui.text(self, button.path .. 'CountDi/Count', Items.count(stack.itemId))
      Ui.picture(self, button.path .. button.icon, ItemData.GetPhoto(stack.itemId))
      self:SetMedicineCD(kind == 1, stack.itemId)
    end
  end
end

-- The panel's class knows one width for the full bar of experience.
local function fit_experience()
  local wide = self:GetChildRectTransform('CB/Panel/Bg').Size.x
  self:GetChildRectTransform('CB/Panel/Bg/Progress').LocalScale = Vector3(wide / 1334, 1, 1)
end

-- Tells of the skill buttons that open, by a tap or as a skill is dropped there.
local was_ready = {}
local function tell_of_opened_slots()
  for slot = 1, SkillBar.SLOTS do
    local state = self:GetLockState(slot)
    if was_ready[slot] and state == SkillBar.OPEN then Ui.tip('Skill_SlotOpened', SkillInfoData.GetSkillEquipData(slot).UnLocalLevel) end
    was_ready[slot] = state == SkillBar.READY
  end
end

-- What an archer reports who walks backwards while shooting.
local function set_backward_speed()
  local role = Ui.role()
  if not role then return end
  RoleControlManager.Instance.mBackMoveSpeed = role:QueryPropFloat('WalkSpeed') + role:QueryPropFloat('WalkSpeedAdd')
end

function onshow()
  Ui.open('JoyStickOtherPanel')  -- if a boss's warning were the first to open it, it would miss that one
  fit_experience()
  listening.clear()
  listening.view(Items.BAG, refresh)
  listening.record('cool_down_rec', refresh)
  listening.record(Potions.RECORD, refresh)
  for _, event in ipairs { 'SetRedMedicine', 'SetBlueMedicine' } do listening.event(event, refresh) end
  -- A skill with a release range asks for a second press by this ring, and nothing in the class hides it again.
  listening.event('Role_SkillCD', function() Ui.show(self, 'RB/RB/SkillJoyStick', false) end)
  listening.property('WalkSpeed', set_backward_speed)
  listening.record('skill_bar_unlock_rec', tell_of_opened_slots)
  set_backward_speed()
  tell_of_opened_slots()
  refresh()
end

ondestroy = listening.clear
