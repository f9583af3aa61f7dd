"""What the fight panel asks for: slots to unlock and to fill, potions, the charges of the roll, and anger. The role's hits start a
fight and fill its anger."""
import math

import records
from feature import answer, on
from features import items, skills, store
from tables import find, rows, table

UNLOCK_SLOT, SKILL_BAR, ORDERS, ITEM = 513, 514, 883, 516  # from the client
RAISE, EQUIP, TAKE_OFF, NEXT_GENRE, FILL = 1, 2, 3, 4, 6
DRINK = 0
FOLLOW_UP, RECHARGE = 704, 708
READY, OPEN = 1, 2
GENRE, WHIRLWIND, FIRE_FAN, RISING_GUST, ANGER_SKILL = 1, 20010121, 20010122, 20010123, 20010131
GENRES = {int(row.get("ChangeTarget")): [int(row.get(f"Skill0{slot}")) for slot in range(1, 5)]
          for row in rows("change_role") if int(row.get("ChangeTarget")) < 100}
SKILLS = GENRES[GENRE]
VANISH, UNSTOPPABLE = 20010114, 22000003  # the second is a passive skill: in a bell battle its owner vanishes in spite of a stun
LEARNT = [(genre, skill) for genre, slots in GENRES.items() for skill in slots if skill]
STRENGTH = 30000001  # a buff
CHARGED_SKILLS = (20010111, 20010112, VANISH)  # the rolls and the stunt
FULL, ANGER_OF_A_HIT, CHARGES, ALL_STARS = 100, 10, 3, 3
FIGHT_SECONDS, RECHARGE_SECONDS = 10, 6
IN_THE_SAME_BREATH = 100  # milliseconds
FULL_GAUGES = {"Hp": "Medicine_NoRed", "Mp": "Medicine_NoBlue"}

PROPERTIES = {"CurSkillCategory": "qword", "PlayerExp": "qword", "CarryObject": "object", "WorldWarSquadType": "byte",
              **dict.fromkeys(["Charge", "Ang", "MaxAng", "SkillStar", "PartnerFormation", "BeAttackState", "Tricks", "PlayerTemp"], "dword")}
RECORDS = {
    "skill_bar_unlock_rec": ["byte"],
    "skill_category_level_rec": ["qword", "dword", "dword"],  # genre, skill, level
    "skill_genre_record": ["qword", "dword", "dword", "dword", "qword"],  # passive skill, genre, level, trick, these three in one
    "SkillColumnRecord": ["dword", *["qword"] * 4],  # ten times the genre and the trick, the slots' skills
    "potion_button_rec": ["qword"],  # what the health and the energy button drink first
    "PartnerFormationRec": ["byte", "qword", "qword", "qword"],  # its number, the role's own partner, the two places
    "small_fight_skill_rec": ["qword", "dword"],  # skill, uses
}
ROLE = {
    "properties": {"CurSkillCategory": GENRE, "Charge": CHARGES, "MaxAng": FULL, "Stamina": 100, "PartnerFormation": 1, "Tricks": 1},
    "records": {"skill_bar_unlock_rec": [[OPEN], [OPEN], [OPEN], [READY], [OPEN]],  # the last is the anger skill's
                "skill_category_level_rec": [[genre, skill, 1] for genre, skill in LEARNT],
                "skill_genre_record": [[UNSTOPPABLE, 0, 1, trick, UNSTOPPABLE * 100 + trick] for trick in GENRES],
                "SkillColumnRecord": [[genre, *slots] for genre, slots in GENRES.items()], "potion_button_rec": [[0], [0]],
                "PartnerFormationRec": [[1, 0, 20010002, 20010003], [2, 0, 20010003, 0]]},
}

# The skills that the role has learnt, and its anger skills.
VIEWS = {
    40: {"capacity": 20, "items": {place: {"ConfigID": skill, "Level": 1} for place, (_, skill) in enumerate(LEARNT, 1)}},
    43: {"capacity": 5, "items": {1: {"ConfigID": ANGER_SKILL, "Level": 1}}},
}

last_blows = {}  # when each role that fights has hit, or has cast what costs energy
refused = {}  # by the roles' ids, the potion that was last dropped on the other kind's button, and when


def own(session, name):
    return session.role["properties"].get(name, 0)


@answer(UNLOCK_SLOT)
def unlock_slot(session, number):
    if records.rows(session, "skill_bar_unlock_rec")[number - 1] == [READY]:
        records.set_cell(session, "skill_bar_unlock_rec", number - 1, 0, OPEN)


@answer(SKILL_BAR, RAISE)
def raise_skill(session, skill):
    known = records.rows(session, "skill_category_level_rec")
    row = next(row for row, (_, learnt, _) in enumerate(known) if learnt == skill)
    level = known[row][2] + 1
    step = find("skill_up_consume", SkillId=skill, Level=level)
    if step is None or own(session, "Level") < int(step.get("LevelUpNRL")):
        return
    if store.charge(session, money=f"{step.get('MoneyType')}:{step.get('MoneyNum')}"):
        records.set_cell(session, "skill_category_level_rec", row, 2, level)


@answer(SKILL_BAR, EQUIP)
def equip(session, skill, slot):
    """A skill that has a slot already changes places with the other one. A slot that is ready opens for it."""
    unlock_slot(session, slot)
    genre = own(session, "CurSkillCategory")
    bar = records.cells_of(session, "SkillColumnRecord", genre)
    if skill not in GENRES[genre] or records.rows(session, "skill_bar_unlock_rec")[slot - 1] != [OPEN]:
        return
    if skill in bar:
        records.change(session, "SkillColumnRecord", genre, bar.index(skill), bar[slot])
    records.change(session, "SkillColumnRecord", genre, slot, skill)


@answer(SKILL_BAR, TAKE_OFF)
def take_off(session, _skill, slot):
    records.change(session, "SkillColumnRecord", own(session, "CurSkillCategory"), slot, 0)


@answer(SKILL_BAR, NEXT_GENRE)
def take_next_genre(session):
    genres = list(GENRES)
    genre = genres[(genres.index(own(session, "CurSkillCategory")) + 1) % len(genres)]
    session.change_role(Tricks=genre, CurSkillCategory=genre)


@answer(ORDERS, FILL)
def choose_potion(session, item, button):
    """None for 0. A potion of the other kind changes nothing, but the client has moved its picture and is told again. It
    goes on to empty the button that the potion came from, which must not lose it then."""
    [chosen] = records.rows(session, "potion_button_rec")[button - 1]
    former = refused.pop(session.rguid, (0, 0))
    if item:
        fits = int(table("medicine_item")[item].get("Type")) == button
    else:
        fits = former[0] != chosen or skills.now() > former[1] + IN_THE_SAME_BREATH
    if not fits:
        refused[session.rguid] = item, skills.now()
    records.set_cell(session, "potion_button_rec", button - 1, 0, item if fits else chosen)


@answer(ITEM, DRINK)
def drink(session, _view, item, unique, amount):
    row = items.CATALOGUE[item]
    cooldown, gauge = int(row.get("CoolDownType")), row.get("EffectID").capitalize()
    if own(session, "Dead"):
        return session.inform("UI_Revive_Title")
    if skills.cools(session, cooldown):
        return session.inform("Item_Cools")
    if own(session, gauge) >= own(session, "Max" + gauge):
        return session.inform(FULL_GAUGES[gauge])
    if items.take(session, item, amount, UniqueID=unique):
        skills.restore(session, gauge, int(row.get("EffectValue1")))
        skills.cool_down(session, cooldown, int(row.get("CoolDownTime")))


@on("cast")
def pay(session, skill):
    if skills.energy_for(skill):
        last_blows[tuple(session.role["id"])] = skills.now()
    if skill == ANGER_SKILL:
        session.change_role(Ang=0)
    elif skill == WHIRLWIND:
        if own(session, "SkillStar") == ALL_STARS:
            skills.add_buff(session, session.role["id"], STRENGTH, value=25)
        session.change_role(SkillStar=0)
    elif skill in CHARGED_SKILLS and own(session, "Charge"):
        session.change_role(Charge=own(session, "Charge") - 1)
        session.send_custom(RECHARGE, 0, ("int64", RECHARGE_SECONDS * 1000))
        session.later(RECHARGE_SECONDS, lambda session: session.change_role(Charge=min(own(session, "Charge") + 1, CHARGES)))


@on("hit")
def get_angry(session, _victim, _skill):
    last_blows[tuple(session.role["id"])] = skills.now()
    session.change_role(LogicState=1, Ang=min(own(session, "Ang") + ANGER_OF_A_HIT, FULL),
                        SkillStar=min(own(session, "SkillStar") + 1, ALL_STARS))


@on("tick")
def calm_down(session):
    """Who rests from a fight has his energy back."""
    role = tuple(session.role["id"])
    if skills.now() > last_blows.get(role, math.inf) + FIGHT_SECONDS * 1000:
        del last_blows[role]
        session.change_role(LogicState=0)
        session.change_for_all(session.role["id"], Mp=own(session, "MaxMp"))


@on("hit")
def offer_follow_up(session, victim, skill):
    """Whom the gust has thrown up, the fan can strike at once."""
    if skill == RISING_GUST:
        session.send_custom(FOLLOW_UP, ("int64", RISING_GUST), ("int64", FIRE_FAN), ("object", victim))
