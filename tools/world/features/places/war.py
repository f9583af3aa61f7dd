"""The world war's corner of the fairground: a giant to seal once it is beaten, a cannon to charge, and flags to hold. The
role belongs to the healers' squad, near the giant to the one that seals, and near the cannon to the scouts."""
import collections
import math

from feature import answer, on
from features import clock, movement, skills, store
from features.dungeons import WAR, award_of_week, complete, players_in
from features.events import SECONDS_OF_LOADING
from features.places.fairground import FAIRGROUND, NOBODY, WORLD, own
from features.social import teams
from session import BACK
from tables import table

SEAL, CHARGE, GIVE_UP = 6, 9, 10  # of WORLD
OURS, THEIRS = 1, 2
SCOUTS, HEALERS, SEALERS = 1, 2, 3
SQUADS = {"WorldWarBattleNpc": SEALERS, "WorldWarCannon": SCOUTS}  # near these things
FIELD_CURE, CURED = 20010143, 200  # the healers' skill, and what it gives
CAMPS = {"WorldWarBattleNpc": THEIRS, "WorldWarCannon": OURS}
WORKS = {SEAL: "Seal", CHARGE: "Charge"}  # how its properties, its record and its column are named
WORK_SECONDS, RISES_AFTER = 2, 10
POSE = 6  # of socialaction.xml
IN_REACH, HELD, STEP = 4, 1000, 100  # of a flag
SQUAD_RANGE = 8

PROPERTIES = {"WorldWarCamp": "byte"}
RECORDS = {}
for name in WORKS.values():
    PROPERTIES |= {f"WorldWar{name}Target": "object", f"WorldWar{name}Points": "dword", f"WorldWar{name}Status": "byte"}
    RECORDS[f"WorldWar{name}MemberRec"] = ["object"]

begun = collections.Counter()  # works, by role and kind: the end of one that the role has left mustn't end the next


def things(session, *scripts):
    return [(id, one) for id, one in session.world.objects.items() if one["properties"].get("Script") in scripts]


@on("entering")
def take_sides(session):
    """Before the others see the role: a client that is told a camp later takes its label for a friend's or a foe's, whatever the battle."""
    at_war = session.world.scene_id == FAIRGROUND
    session.role["properties"].update(WorldWarCamp=OURS * at_war, WorldWarSquadType=HEALERS * at_war,
                                      WorldWarSealTarget=NOBODY, WorldWarChargeTarget=NOBODY)
    if players_in(session, FAIRGROUND) == [session] and session.arrival != BACK:
        begin_anew(session)


def begin_anew(session):
    for _, one in things(session, *CAMPS):
        one["properties"].update(WorldWarCamp=CAMPS[one["properties"]["Script"]], **unworked(one))
    for _, flag in things(session, "WorldWarFlag"):
        flag["properties"]["CampValue"] = -HELD  # a value below 0 is theirs


def unworked(one):
    """Its properties when nobody has sealed, charged or beaten it yet."""
    return {"Dead": 0, "Hp": one["properties"]["MaxHp"], "HpRatio": 100,
            **{f"WorldWar{name}{part}": 0 for name in WORKS.values() for part in ("Points", "Status")}}


@on("moved")
def join_squad(session):
    if session.world.scene_id != FAIRGROUND:
        return
    near = [SQUADS[thing["properties"]["Script"]] for _, thing in things(session, *SQUADS)
            if math.dist(thing["position"], session.role["position"]) < SQUAD_RANGE]
    squad = near[0] if near else HEALERS
    if session.role["properties"]["WorldWarSquadType"] != squad:
        session.change_for_all(session.role["id"], WorldWarSquadType=squad)


@on("cast")
def cure(session, skill):
    if skill == FIELD_CURE:
        skills.restore(session, "Hp", CURED)


@on("ready")
def watch_flags(session):
    if session.world.scene_id == FAIRGROUND:
        session.repeat(1, hold_flags)


@on("ready")
def show_fallen(session):
    """To who hasn't seen a giant fall it would seem to stand. A client that comes from elsewhere still loads its model."""
    session.later(0 if session.arrival == BACK else SECONDS_OF_LOADING, lay_down)


def lay_down(session):
    for id, giant in things(session, "WorldWarBattleNpc"):
        if giant["properties"].get("Dead"):
            session.send(skills.death(id, 0, id))


def hold_flags(session):
    """One that the role stands at turns to its side."""
    for id, flag in things(session, "WorldWarFlag"):
        value = flag["properties"]["CampValue"]
        if value < HELD and math.dist(flag["position"], session.role["position"]) < IN_REACH:
            session.change_for_all(id, CampValue=value + STEP)


@answer(WORLD, SEAL)
def seal(session, thing):
    work(session, thing, SEAL)


@answer(WORLD, CHARGE)
def charge(session, thing):
    work(session, thing, CHARGE)


def work(session, thing, kind):
    """A third of it at a time."""
    target, members = f"WorldWar{WORKS[kind]}Target", f"WorldWar{WORKS[kind]}MemberRec"
    if tuple(thing) in session.world.objects and own(session, target) == NOBODY and movement.may_begin(session):
        session.change_for_all(session.role["id"], **{target: thing}, ActionState=POSE)
        session.send_to_all(session.world.add_rows(thing, members, [[session.role["id"]]]))
        begun[session.rguid, kind] += 1
        session.later(WORK_SECONDS, end_work, thing, kind, begun[session.rguid, kind])


@on("leaving")
@on("beaten")
@on("stepped")
@on("cast")
@answer(WORLD, GIVE_UP)
def leave_work(session, *_what):
    for name in WORKS.values():
        if (thing := own(session, f"WorldWar{name}Target")) in session.world.objects:
            stop_work(session, thing, name)


def stop_work(session, thing, name):
    record = f"WorldWar{name}MemberRec"
    row = [tuple(member) for member, in session.world.rows_of(thing, record)].index(session.world.role_id)
    session.change_for_all(session.role["id"], **{f"WorldWar{name}Target": NOBODY}, ActionState=0)
    session.send_to_all(session.world.remove_row(thing, record, row))


def end_work(session, thing, kind, number):
    name = WORKS[kind]
    if own(session, f"WorldWar{name}Target") != tuple(thing) or number != begun[session.rguid, kind]:
        return  # the role has left
    properties = session.world.objects[tuple(thing)]["properties"]
    most = int(table("npc")[properties["ConfigID"]].get(f"War{name}MaxNum"))
    points = min(properties[f"WorldWar{name}Points"] + most // 3, most)
    stop_work(session, thing, name)
    session.change_for_all(thing, **{f"WorldWar{name}Points": points, f"WorldWar{name}Status": int(points == most)})
    if kind == SEAL and points == most:
        win(session)
        clock.after(RISES_AFTER, rise, session.server, session.world.objects[tuple(thing)])


def win(session):
    """The border war, for the team's members who are there."""
    for one in {session, *teams.mates(session)} & set(players_in(session, FAIRGROUND)):
        if complete(one, WAR):
            store.present(one, ";".join(f"{item},1,1" for item in award_of_week(WAR).split(",")))


def rise(server, giant):
    server.change(giant, **unworked(giant))
