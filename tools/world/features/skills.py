"""Casts, hits, cooldowns and buffs. The server knows a skill from the client's tables, and asks no more of a victim
than that it is a foe within the skill's reach."""
import itertools
import math
from collections import Counter

from feature import answer, command
from features import attributes, clock, movement
from features.places.duels import can_fight, provoke
from features.units import NPC
from tables import table
from world import custom

USE_SKILL, BREAK_OFF, HIT_MOMENT, NEXT_STAGE, AIM, CLIENT_FIGHT = 200, 201, 202, 203, 205, 219  # from the client
HATE, EFFECT, STAGE, SUCCESS, BROKEN_OFF, ANOTHERS_AIM = 226, 301, 701, 702, 706, 707
BEGIN, HAS_EFFECT, STRIKES = 1, 4, 10  # stages
AT_NOTHING, AT_TARGET, AT_POINT, AT_POINTS, AT_TARGETS = range(5)
HURT, STAGGERS, FLIES, ABSORBED, DEATH, REAPPEARS, MOVED_ON, JUMPS_OVER = 1, 3, 8, 21, 22, 23, 24, 29  # what a stage does to a unit
HURTS_MORE, HOW_MUCH_MORE = 18, 1.5  # a critical blow
AT_PLACES = {"Skill_MutiPositionAOE", "Skill_MutiPositionFlyAOE"}  # steps
AT_EACH, IN_DIRECTIONS = "Skill_MutiTargetAOE1", "Skill_MutiDirection"
AT_UNITS = {"Skill_TargetAOE1", "Skill_Remote2", "Skill_Remote3", "Skill_Remote4"}
ROLLS = {"Skill_Roll", "Skill_RollBack"}  # steps that wait for a charge, not for their cooldown
SHOTS = {"Skill_Remote1", "Skill_Remote2"}  # steps that report each frame of a flight
ARROWS = {"Skill_Remote4", "Skill_Remote5"}  # steps that report where an arrow is, which strikes all there
SPIRITS = {"Kelvaro_Mobrelith", "Kelvaro_DYMobrelith", "Kelvaro_SAvatar"}  # steps that turn whom they strike to the caster
ROUND_THE_CASTER, FAN, BAND = {"1", "3", "6", "9", "10"}, "3", "10"  # shapes
RESTORED = {"Hp": 13, "Mp": 15}
OTHERWISE, BY_A_SKILL = 1, 2  # kinds of change; the second counts for the combo
NOBODY, DAMAGE = (0, 0), 20
IRON_SKIN = 30000001  # a buff, whose value is defence
SELF_BUFFS = {20010124: IRON_SKIN, 20010131: 30000020}
ENERGY = "3"  # a "ConsumeType"
FEAR, STUN, SILENCE = 30000010, 30000013, 30000019
THROW_UP = {20010123}  # skills
VICTIM_BUFFS = {20019003: STUN, 20019018: STUN, 20019015: 30000002}
FORBIDS = {FEAR: ["CantMove", "CantUseSkill"], STUN: ["CantMove", "CantRotate", "CantUseSkill"], SILENCE: ["CantUseSkill"]}
VANISHED = 0.4  # seconds of a stunt
FLIGHT, FLIGHT_SPEED, DRIVEN = 1.25, 4, 8448  # seconds for which who is afraid runs one way, and a move against its will

PROPERTIES = {**dict.fromkeys(["ClientFightMode", "Will", "CantMove", "CantRotate", "CantUseSkill"], "dword"),
              "RunSpeed": "float", "RunSpeedAdd": "float"}
RECORDS = {
    "cool_down_rec": ["qword"] * 4,  # type, beginning, end, length
    "buff_rec": ["qword", "qword", "object", "qword", "qword", "dword", "byte", "float"],  # see add_buff
    "damage_absorb_rec": ["qword", "dword"],
}

numbers = itertools.count(1)  # of casts and buffs
casts = {}  # the last one of each caster and skill: its number, and the point aimed at
chances = Counter()  # by attacker; at 100 a blow is critical
last_shots = {}  # by caster and skill too, the cast whose shot has struck


def column(skill, name, default=""):
    row = table("skill_main", "skill_other").get(skill)
    return default if row is None else row.get(name, default)


def now():
    return int(clock.now() * 1000)


def stage(kind, skill, caster, *values):
    number, _ = casts.get((tuple(caster), skill), (0, None))
    word = (kind ^ 8) - 8 << 28 | skill  # its highest bit is the sign
    return custom(STAGE, [word, ("int64", number), ("object", caster), *values])


def begin(world, caster, skill, target=None, point=None, targets=None, points=None):
    """The message that a cast begins."""
    def centimetres(place):
        return [("word", round(metres * 100)) for metres in place]

    if point and column(skill, "SkillStepType") in AT_PLACES:
        points = [point]
    if targets:
        aim, values = AT_TARGETS, [("byte", len(targets)), *(("object", one) for one in targets)]
    elif points:
        aim, values = AT_POINTS, [("byte", len(points)), *(word for one in points for word in centimetres(one))]
    elif target:
        aim, values = AT_TARGET, [("object", target)]
        point = point or world.objects[tuple(target)]["position"]
    else:
        aim, values = (AT_POINT, centimetres(point)) if point else (AT_NOTHING, [])
    number = next(numbers)
    casts[tuple(caster), skill] = number, point or world.objects[tuple(caster)]["position"]
    facing = round(world.objects[tuple(caster)].get("orient", 0) % math.tau * 100)
    return stage(BEGIN, skill, caster, facing << 16 | aim << 8 | number & 0xFF, *values)


def victims(world, caster, skill):
    shape = table("skill_shape_main", "skill_shape_other").get(int(column(skill, "TargetShapeId").split(",")[0] or 0))
    if shape is None or not shape.get("HitShapeParam2"):
        return []
    own = world.objects[tuple(caster)]
    _, aimed = casts.get((tuple(caster), skill), (0, own["position"]))
    centre = own["position"] if shape.get("HitShape", "1") in ROUND_THE_CASTER else aimed
    turns = column(skill, "SubParam").split(",") if column(skill, "SkillStepType") == IN_DIRECTIONS else [0]
    foes = {1: 2, 2: 1}.get(own["properties"].get("Force"))
    struck = [id for id, one in world.objects.items()
              if (foes and one["properties"].get("Force") == foes or can_fight(world, own, one)) and not one["properties"].get("Dead")
              and math.dist(one["position"], centre) <= float(shape.get("HitShapeParam2")) + girth(one)
              and any(is_before(own, one["position"], shape, math.radians(float(turn))) for turn in turns)]
    struck.sort(key=lambda id: math.dist(world.objects[id]["position"], centre))
    return struck[:int(shape.get("HitCount"))]


def girth(one):
    """Half of a large beast's. What strikes its body strikes it."""
    return float(table("npc").get(one["properties"].get("ConfigID"), {}).get("CollideRadius", 0))


def is_before(own, place, shape, turn):
    """Within the shape's angle or width, where it has one, so far from where the caster looks."""
    x, _, z = (there - here for there, here in zip(place, own["position"]))
    way = own.get("orient", 0) + turn
    ahead, aside = x * math.sin(way) + z * math.cos(way), abs(x * math.cos(way) - z * math.sin(way))
    if shape.get("HitShape") == FAN:
        return math.degrees(math.atan2(aside, ahead)) <= float(shape.get("HitShapeParam3")) / 2
    return shape.get("HitShape") != BAND or ahead >= 0 and aside <= float(shape.get("HitShapeParam3")) / 2


def absorb(session, id, by, skill, damage):
    """A shield takes all of a hit, even of one that breaks it."""
    world, shields = session.world, "damage_absorb_rec"
    [[_, strength], *_] = world.rows_of(id, shields)
    session.send_to_all(stage(HAS_EFFECT, skill, by, ("object", id), ("byte", ABSORBED), ("object", by)),
                        world.set_cell(id, shields, 0, 1, strength - damage) if strength > damage else world.remove_row(id, shields, 0))


def face(one, other):
    """Turns an object to another, and returns the way."""
    x, _, z = (there - here for there, here in zip(other["position"], one["position"]))
    one["orient"] = math.atan2(x, z)
    return one["orient"]


def death(id, skill, by):
    return stage(HAS_EFFECT, skill, by, ("object", id), ("byte", DEATH))


def health(values, left):
    return {"Hp": left, "HpRatio": left * 100 // values["MaxHp"]}


@command("hurt")
def hurt(session, id, by, skill, damage=DAMAGE, how=HURT):
    """A skill takes health from an object, which may die of it."""
    movement.end_climb(session, id)
    if session.world.rows_of(id, "damage_absorb_rec"):
        return absorb(session, id, by, skill, damage)
    values = session.world.objects[tuple(id)]["properties"]
    left = max(values["Hp"] - damage, 0)
    if not left:
        turn_to_striker(session, id, by)
    session.send_to_all(stage(HAS_EFFECT, skill, by, ("object", id), ("byte", how), ("object", by), BY_A_SKILL, damage),
                        session.world.change_object(id, health(values, left)))
    if not left:
        loser, winner, is_companion = player_of(session, id), player_of(session, by), "MasterID" in values
        if loser and not is_companion:
            loser.announce("beaten", tuple(by))
        session.send_to_all(session.world.change_object(id, {"Dead": 1}), death(id, skill, by))
        for _, uid, *_ in list(session.world.rows_of(id, "buff_rec")):  # whoever revives at once must be able to move
            remove_buff(session, id, uid)
        if loser and is_companion:
            loser.announce("fallen", tuple(id))
        if winner and winner is not loser and not is_companion:
            winner.announce("killed", tuple(id))


def turn_to_striker(session, id, by):
    """An NPC that a player beats, or strikes with a spirit. Only his own client does it by itself."""
    struck, striker = (session.world.objects.get(tuple(one), {"properties": {}}) for one in (id, by))
    if struck["properties"].get("Type") == NPC and "RGuid" in striker["properties"]:
        session.send_to_all(movement.moving(session.world, id, struck["position"], movement.TURN, 0, face(struck, striker)))


def attribute(world, id, name):
    return world.objects[tuple(id)]["properties"].get(name, attributes.USUAL[name])


def defence(world, id):
    return attribute(world, id, "Def") + sum(int(value) for buff, *_, value in world.rows_of(id, "buff_rec") if buff == IRON_SKIN)


def wound(session, id, by, skill, power=DAMAGE, attack=None):
    """Takes just the power between two new roles, more with a better attack and less from a better defence."""
    strength = (attack or attribute(session.world, by, "Atk")) / attributes.USUAL["Atk"]
    toughness = max(defence(session.world, id), 1) / attributes.USUAL["Def"]
    chances[tuple(by)] += attribute(session.world, by, "Crit")
    if is_critical := chances[tuple(by)] >= 100:
        chances[tuple(by)] = 0
    damage = power * strength / toughness * (HOW_MUCH_MORE if is_critical else 1)
    hurt(session, id, by, skill, max(round(damage), 1), HURTS_MORE if is_critical else HURT)


def player_of(session, id):
    """The connection of the player whose role or companion this is."""
    one = session.world.objects.get(tuple(id), {"properties": {}})
    role = tuple(one["properties"].get("MasterID", id))
    return next((own for own in session.server.sessions if own.sees_scene and own.world.role_id == role), None)


def foe_near(server, one, reach):
    """The connection of a player whom this object can still fight, if he is so near."""
    session = server.seeing(one)
    if session and is_alive(session.world, one["id"]) and is_alive(session.world, session.role["id"]):
        return session if math.dist(one["position"], session.role["position"]) <= reach + girth(one) else None


def restore(session, gauge, amount):
    """The role gets health or energy back, and is shown how much."""
    own, id = session.role["properties"], session.role["id"]
    gained = min(amount, own["Max" + gauge] - own[gauge])
    filled = own[gauge] + gained
    session.change_for_all(id, **(health(own, filled) if gauge == "Hp" else {gauge: filled}))
    session.send(stage(HAS_EFFECT, 0, id, ("object", id), ("byte", RESTORED[gauge]), ("object", id), OTHERWISE, gained))


@command("cooldown")
def cool_down(session, type, milliseconds):
    """Starts one of the role's cooldowns."""
    world, role = session.world, session.role["id"]
    types = [row[0] for row in world.rows_of(role, "cool_down_rec")]
    if type in types:
        session.send(world.remove_row(role, "cool_down_rec", types.index(type)))
    session.send(world.add_rows(role, "cool_down_rec", [[type, now(), now() + milliseconds, milliseconds]]))


def cooldown_of(skill):
    return int(column(skill, "CoolDownType", skill))


def cools(session, type):
    return any(known == type and end > now() for known, _, end, _ in session.world.rows_of(session.role["id"], "cool_down_rec"))


def power(session, skill):
    """Of a hit of the role, or what its buff gives."""
    row = table("skill_level").get(skill)
    levels = {known: level for _, known, level in session.world.rows_of(session.role["id"], "skill_category_level_rec")}
    return int(row.get("Parameter1")) + int(row.get("ParameterLevel1")) * (levels.get(skill, 1) - 1) if row is not None else DAMAGE


def end_stunt(session, caster, skill):
    """Who has vanished in a stunt waits to be called back."""
    if column(skill, "SkillStepType") == "Kelvaro_Stunt":
        session.later(VANISHED, call_back, caster, skill)


def call_back(session, caster, skill):
    session.send_to_all(stage(HAS_EFFECT, skill, caster, ("object", caster), ("byte", REAPPEARS)))


def energy_for(skill):
    return int(column(skill, "ConsumeValue")) if column(skill, "ConsumeType") == ENERGY else 0


def pay_for(session, skill):
    session.announce("cast", skill)
    if energy := energy_for(skill):
        session.change_for_all(session.role["id"], Mp=max(0, session.role["properties"]["Mp"] - energy))
    if milliseconds := int(column(skill, "CoolDownValue", 5000)):
        cool_down(session, cooldown_of(skill), milliseconds)
    end_loans(session, skill)
    if skill in SELF_BUFFS:
        add_buff(session, session.role["id"], SELF_BUFFS[skill], value=power(session, skill))


def end_loans(session, skill):
    """A buff that lends a skill for one use is over with it."""
    role = session.role["id"]
    for buff, uid, *_ in list(session.world.rows_of(role, "buff_rec")):
        row = table("buff").get(buff, {})
        if row.get("SpecialSkillId") == str(skill) and not int(row.get("SpecialSkillType", 0)):
            remove_buff(session, role, uid)


@answer(USE_SKILL)
def use_skill(session, skill, x, y, z, facing, *aim):
    world, role = session.world, session.role["id"]
    if session.role["properties"]["Mp"] < energy_for(skill):
        return session.inform("Skill_NoEnergy")
    kind = column(skill, "SkillStepType")
    if kind not in ROLLS and cools(session, cooldown_of(skill)):
        return  # a late client asks again before it knows that it has cast
    session.role.update(position=[x, y, z], orient=facing)
    point, target = list(aim[:3]), tuple(aim[3])
    if kind == AT_EACH:
        message = begin(world, role, skill, targets=victims(world, role, skill) or [target])
    elif kind in AT_UNITS and target in world.objects:
        message = begin(world, role, skill, target=target)
    else:
        message = begin(world, role, skill, point=point)
    session.send_to_all(message)
    end_stunt(session, role, skill)
    pay_for(session, skill)


def is_beast(one):
    """No post."""
    row = table("npc").get(one["properties"].get("ConfigID"), {})
    return row.get("Script") == "NormalNpc" and not row.get("Fixed")


def is_ordinary(one):
    """Neither a boss nor a post."""
    return is_beast(one) and one["properties"].get("NpcType") == 1


def reel(session, id, by, skill):
    """Small beasts do. A boss goes on with what it does, and a post stands fast, though a spirit turns it."""
    values = session.world.objects[tuple(id)]["properties"]
    if is_ordinary(session.world.objects[tuple(id)]) and not values.get("Dead"):
        how, action = (FLIES, "GetAir") if skill in THROW_UP else (STAGGERS, "GetHitForward")
        session.send_to_all(stage(HAS_EFFECT, skill, by, ("object", id), ("byte", how), action, ("object", by)))
        face(session.world.objects[tuple(id)], session.world.objects[tuple(by)])  # as the clients do; a newcomer's must know
    elif column(skill, "SkillStepType") in SPIRITS and values.get("NpcType") == 1:
        turn_to_striker(session, id, by)


def is_alive(world, id):
    """A late client also reports hits on those who are dead or gone by now, and nobody dies twice."""
    return tuple(id) in world.objects and not world.objects[tuple(id)]["properties"].get("Dead")


def follow_hit(session, victim, skill):
    session.announce("hit", tuple(victim), skill)
    buff, its_buffs = VICTIM_BUFFS.get(skill), [row[0] for row in session.world.rows_of(victim, "buff_rec")]
    if buff and buff not in its_buffs and is_alive(session.world, victim):
        add_buff(session, victim, buff, 5)


@answer(HIT_MOMENT)
def strike(session, skill, target, _index, _facing, *place):
    role = session.role["id"]
    if session.role["properties"].get("ClientFightMode"):
        return  # the client says whom it strikes
    if not is_alive(session.world, role):
        return  # a client goes on with the skill in which its role has fallen
    if column(skill, "SkillStepType") in SHOTS:
        shot = tuple(role), skill
        if last_shots.get(shot) is casts.get(shot):
            return
        last_shots[shot] = casts.get(shot)
    struck = [tuple(target)] if tuple(target) in session.world.objects else []
    is_arrow = column(skill, "SkillStepType") in ARROWS
    if is_arrow:
        number, _ = casts.get((tuple(role), skill), (0, None))
        casts[tuple(role), skill] = number, list(place)
    if is_arrow or not struck:  # only the client knows where somebody is who runs, so it is believed whom an arrow has met
        struck = dict.fromkeys([*struck, *victims(session.world, role, skill)])
    if struck:  # the client locks one of them
        session.send(stage(STRIKES, skill, role, ("byte", len(struck)), *(("object", one) for one in struck)))
    for victim in struck:
        if is_alive(session.world, victim):
            provoke(session, victim)
            wound(session, victim, role, skill, power(session, skill))
            reel(session, victim, role, skill)
            follow_hit(session, victim, skill)


@answer(NEXT_STAGE)
def move_on(session, skill, _index):
    role = session.role["id"]
    session.send_to_others(stage(HAS_EFFECT, skill, role, ("object", role), ("byte", MOVED_ON)))


@answer(BREAK_OFF)
def role_breaks_off(session, _index):
    session.send_to_others(custom(BROKEN_OFF, [("object", session.role["id"])]))


@answer(AIM)
def aim(session, height, facing):
    """An archer's, which bends his back."""
    session.send_to_others(custom(ANOTHERS_AIM, [("object", session.role["id"]), height, facing]))


# In client PvE the client says whom it has struck, and where that has put them.
@answer(CLIENT_FIGHT, 0)
def client_begins(session, skill, _index, target, x, y, z, *_):
    role, kind = session.role["id"], column(skill, "SkillStepType")
    if kind == AT_EACH:  # of such skills and those at places the client leaves the aims to the server
        session.send_to_all(begin(session.world, role, skill, targets=victims(session.world, role, skill) or [target]))
    elif kind == "Skill_MutiPositionAOE":
        session.send_to_all(begin(session.world, role, skill, point=[x, y, z]))
    else:
        session.send_to_others(begin(session.world, role, skill, point=[x, y, z]))
    if kind in SHOTS:  # of which the client reports no hits
        client_strikes(session, skill, 0, target)
    end_stunt(session, role, skill)
    pay_for(session, skill)


@answer(CLIENT_FIGHT, 1)
def client_strikes(session, skill, _index, *struck):
    role = session.role["id"]
    if not is_alive(session.world, role):
        return
    for victim in struck:
        if is_alive(session.world, victim):
            wound(session, victim, role, skill, power(session, skill))
            follow_hit(session, victim, skill)


@answer(CLIENT_FIGHT, 2)
def client_moves(session, _skill, _effect, id, x, y, z, facing):
    if tuple(id) in session.world.objects:
        session.world.objects[tuple(id)].update(position=[x, y, z], orient=facing)


@command("cast")
def cast(session, id, skill, target=None, point=None, targets=None, points=None):
    """Another player's skill begins, or an NPC's warning of its skill."""
    session.send_to_all(begin(session.world, id, skill, target, point, targets, points))
    end_stunt(session, id, skill)


@command("release")
def release(session, id, skill, target=None, point=None, targets=None, points=None, hurts=False, power=DAMAGE):
    """An NPC's skill, with or without its damage."""
    if targets:
        aim = [AT_TARGETS, len(targets), *(("object", one) for one in targets)]
    elif points:
        aim = [AT_POINTS, len(points), *(float(metres) for one in points for metres in one)]
    elif target:
        aim = [AT_TARGET, ("object", target)]
    else:
        aim = [AT_POINT, *map(float, point or session.world.objects[tuple(id)]["position"])]
    number, _ = casts.get((tuple(id), skill)) or (next(numbers), None)
    casts[tuple(id), skill] = number, point or session.world.objects[tuple(target or id)]["position"]
    session.send_to_all(custom(SUCCESS, [("int64", number), ("int64", skill), ("object", id), *aim]))
    for victim in victims(session.world, id, skill) if hurts else []:
        wound(session, victim, id, skill, power)


@command("next stage")
def next_stage(session, id, skill):
    """Moves another unit's cast on."""
    session.send_to_all(stage(HAS_EFFECT, skill, id, ("object", id), ("byte", MOVED_ON)))


@command("jump over")
def jump_over(session, id, skill, to, effect):
    """A unit's skill flies from it to the next victim."""
    session.send_to_all(stage(HAS_EFFECT, skill, id, ("object", id), ("byte", JUMPS_OVER), ("int64", effect),
                              ("object", id), ("object", to)))


@command("break")
def break_off(session, id):
    """Breaks a unit's skill off."""
    session.send_to_all(custom(BROKEN_OFF, [("object", id)]))


@command("line")
def line(session, id, to, kind="LINE_EFFECT1", effect=65385022):
    """Draws a line to each of the objects `to`; the kind "DESTORY_LINE_EFFECT" takes them away."""
    session.send_to_all(custom(EFFECT, [("object", id), kind, len(to), *(("object", one) for one in to), ("int64", effect)]))


@command("buff")
def add_buff(session, id, buff, seconds=10, stacks=1, value=0, uid=None):
    """Gives an object a buff, for some seconds. `uid` tells it from all others."""
    uid = uid or next(numbers) + 1000
    row = [buff, uid, NOBODY, now(), now() + int(seconds * 1000), 0, stacks, value]
    session.send_to_all(session.world.add_rows(id, "buff_rec", [row], len(session.world.rows_of(id, "buff_rec"))))
    restrict(session, id)
    if buff == FEAR:
        run_away(session.server, session.world.find(id), uid)
    clock.after(seconds, end_buff, session.server, session.world.find(id), uid)


def end_buff(server, one, uid):
    """Whoever gave it may have left by now, and whoever has it be elsewhere."""
    if session := server.seeing(one):
        remove_buff(session, one["id"], uid)
    else:
        one["records"]["buff_rec"] = [row for row in one["records"]["buff_rec"] if row[1] != uid]
        one["properties"].update(restrictions(one))


def restrictions(one):
    """What changes, so that an object may do what none of its buffs forbids."""
    forbidden = [name for buff, *_ in one["records"]["buff_rec"] for name in FORBIDS.get(buff, [])]
    return {name: forbidden.count(name) for name in FORBIDS[STUN] if one["properties"].get(name, 0) != forbidden.count(name)}


def restrict(session, id):
    if changes := restrictions(session.world.objects[tuple(id)]):
        session.change_for_all(id, **changes)


def run_away(server, one, uid):
    """This way and that, until the last fear has gone."""
    session = server.seeing(one)
    fears = [(uid, (ends - now()) / 1000) for buff, uid, _, _, ends, *_ in one["records"]["buff_rec"] if buff == FEAR]
    if not session or one["properties"].get("Dead") or not fears or fears[-1][0] != uid or fears[-1][1] <= 0:
        return
    _, left = fears[-1]
    seconds = FLIGHT if left > 2 * FLIGHT else left
    x, y, z = one["position"]
    way, metres = next(numbers) * 2.4, seconds * FLIGHT_SPEED  # anywhere
    goal = [x + math.sin(way) * metres, y, z + math.cos(way) * metres]
    session.send_to_all(movement.moving(session.world, one["id"], goal, DRIVEN, FLIGHT_SPEED, way % math.tau))
    clock.after(seconds, run_away, server, one, uid)


@command("unbuff")
def remove_buff(session, id, uid):
    """Takes it away early."""
    uids = [row[1] for row in session.world.rows_of(id, "buff_rec")] if tuple(id) in session.world.objects else []
    if uid in uids:
        session.send_to_all(session.world.remove_row(id, "buff_rec", uids.index(uid)))
        restrict(session, id)


@command("hate")
def hate(session, boss, entries):
    """A boss's hate list: [player, aggro, priority] for each entry."""
    values = [value for player, aggro, priority in entries for value in (("object", player), ("int64", aggro), priority)]
    session.send_custom(HATE, ("object", boss), len(entries), *values)
