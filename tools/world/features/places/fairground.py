"""The Old Fairground, where one of every kind of NPC stands, and what a role can do with the things among them."""
import collections
import itertools
import math

from feature import answer, on
from features import clock, items, movement, skills, store, units
from features.movement import NOBODY
from session import BACK, CHOSEN
from tables import table

WORLD, CARRIER, TRAPPED = 467, 483, 525  # from the client
JUGGLE = 9003  # to FairgroundFeature.lua
PICK_UP, BREAK_OFF, SIT_DOWN, STAND_UP, OPERATE, TAKE, THROWN = 1, 2, 3, 4, 5, 7, 12
BOARD, GET_OFF = 0, 1
HOLDS = ["CarryObject", "SitDownObject"]
OPEN, CLOSED = 1, 0
SPIKES = 20010121  # a skill, for the client to show a hit
BITE, STOMP, KNIFE, BLADE, CONFUSION = 21000101, 21000102, 20019008, 20019016, 30000003
TRICKS = {BITE: skills.FEAR, KNIFE: skills.SILENCE, STOMP: skills.STUN, BLADE: CONFUSION}  # and what they do to who watches
BY_SCRIPT = {KNIFE, BLADE}  # no cast starts these for an NPC
IN_SIGHT, STEP = 8, 1.5
TRICK_SECONDS = 15  # whoever is caught by one has time to walk on before the next

FAIRGROUND, FOREST = 1003, 1002
WAYS = {FOREST: [-24, 0, -24], FAIRGROUND: [0, 0, 28]}  # where an entrance to the other one stands
ENTRANCE_SECONDS = 24 * 60 * 60
WALLS = 29  # as far as a thing can stand from the middle
LIFTED = {id for id, row in table("world_npc").items() if row.get("CarryType") == "1"}  # over the head, and thrown off from there
ARMS, BEND_SECONDS = 0.9, 0.2  # where anything else stands when it is out of the hands, and when that is
ROOM_OF_A_THING, TURNS = 1.1, [math.radians(degrees) for degrees in (45, -45, 90, -90, 135, -135, 180)]
GATE_SECONDS, RETURN_SECONDS = 8, 10
LADY, CIRCLE_RADIUS, SHAPE_SECONDS = 10020009, 1.5, 20
BEGAN = 3  # a column of the buffs

STALLS = range(2601, 2700)
SPECIAL = {  # by "Script"
    "ControllerNpc": {"NeedControlNum": 1}, "TrapNpc": {"TriggerRange": 1.5, "NpcType": 0}, "Mounts": {"Force": units.PLAYERS},
    "WorldWarMounts": {"Force": units.PLAYERS}, "WorldWarCannon": {"Force": units.PLAYERS},
    "OcclusionNpc": {"sx": 2, "sy": 1, "sz": 0.5}, "StatueNpc": {"NpcName": "Kaito", "GuildName": "Maple Grove", "StatueId": 1},
    "NinjaArenaNpc": {"NpcName": "Rival"}, "TowerRobotNpc": {"NpcName": "2616", "Will": 100, "MaxWill": 100},
    "LeiTaiFlagNpc": {"OwnerName": "Ren", "ContinuousWinCount": 3},
}
MEDICINE, GIFT_BOX = 500001, 500003
GIFTS = {"FoodNpc": MEDICINE, "GroupPKGatherNpc": MEDICINE, "NewyearCjNpc": GIFT_BOX}
PEACEFUL = {"FunctionNpc", "GatherNpc", "PatrolNpc", "MapNpc", "CondottiereNpc", "GuideNpc", "ConvoyNpc", "LeiTaiFlagNpc"}
STROLLERS = {"TrajactoryNpc", "PatrolNpc", "ConvoyNpc"}

units.NPCS.update({id: {"Force": units.VILLAGERS if row.get("Script") in PEACEFUL else units.MONSTERS,
                        **SPECIAL.get(row.get("Script"), {})}
                   for id, row in table("npc", "func_npc").items() if id in STALLS})


def stalls():
    """In rows of seven, behind the things that are for use."""
    yield from (units.npc(config, place) for config, place in
                [(2101, [-6, 0, -17]), (2102, [6, 0, -17]), (2103, [-12, 0, -17])])
    for number, config in enumerate(id for id in units.NPCS if id in STALLS):
        stall = units.npc(config, [number % 7 * 8 - 24, 0, number // 7 * 6 - 12])
        yield {**stall, "holds": GIFTS.get(stall["properties"]["Script"])}


PROPERTIES = {**dict.fromkeys(HOLDS, "object"), "ControlNumNow": "byte", "NeedControlNum": "byte", "TriggerObjID": "dword",
              "GuildName": "string", "OwnerName": "string", "ContinuousWinCount": "byte"}
SCENES = {FAIRGROUND: {"properties": {"SceneType": 1, "Name": "Old Fairground", "Resource": "10620001"}, "arrival": [0, 0, -20]}}
OBJECTS = {FAIRGROUND: list(stalls())}

in_circle = set()  # roles
lent_shapes = collections.Counter()  # by role: the last of them ends its change


def own(session, name):
    return tuple(session.role["properties"].get(name, NOBODY))


@on("leaving")
@on("getting up")
def leave_seat(session):
    if own(session, "SitDownObject") in session.world.objects:
        stand_up(session)


@on("beaten")
def drop(session, _by):
    """Who falls has his hands free when he revives, and lies beside what he drove."""
    for one in movement.links_of(session, session.role["id"]):
        if one["properties"].get("Script") in movement.CARRIERS:
            get_off(session, one["id"])
    if (thing := own(session, "CarryObject")) != NOBODY:
        put_down(session, thing)
    leave_seat(session)


@on("entered")
def let_go(session):
    """Of whatever the role held or sat on in the scene before."""
    for name in HOLDS:
        if own(session, name) != NOBODY and not (name == "CarryObject" and session.arrival == BACK):
            session.change_role(**{name: NOBODY})


@on("ready")
def lift_again(session):
    """Who comes back after a lost connection."""
    thing = own(session, "CarryObject")
    if session.arrival != BACK or thing == NOBODY:
        return
    if thing in session.world.objects and not movement.linked_to(session, thing):
        movement.link(session, thing, session.role["id"])
    else:  # somebody else has it now
        session.change_for_all(session.role["id"], CarryObject=NOBODY)


@on("entered")
def mark_the_way(session):
    """The client sets up the entrance when the role comes near it."""
    here = session.world.scene_id
    if here in WAYS:
        place = ",".join(map(str, WAYS[here]))
        session.change_role(WorldTeamScene=f"{int(clock.now()) + ENTRANCE_SECONDS},0,{here},{place}")


@on("moved")
def change_shape(session):
    """Whoever steps into the magic circle has another shape for a while."""
    role = tuple(session.role["id"])
    if not any(math.dist(one["position"], session.role["position"]) < CIRCLE_RADIUS
               for one in session.world.objects.values() if one["properties"].get("Script") == "CircleNpc"):
        in_circle.discard(role)
    elif role not in in_circle and not movement.has_hold(session, session.role["id"]):
        in_circle.add(role)
        if session.role["properties"].get("TransfigurationModel") != LADY:
            session.role["shaped"] = skills.now()
            take_shape(session, LADY)
        lent_shapes[role] += 1
        session.later(SHAPE_SECONDS, return_shape)


def return_shape(session):
    if movement.has_hold(session, session.role["id"]):
        return session.later(1, return_shape)
    role = session.world.role_id
    lent_shapes[role] -= 1
    if not lent_shapes[role]:
        take_shape(session, session.role["properties"].get("CurrTransPartner", 0))


@on("ready")
def come_shaped(session):
    if session.arrival == CHOSEN and session.role["properties"].get("TransfigurationModel") == LADY:
        session.later(1, give_again)  # once the buttons are there


def give_again(session):
    """A buff may lend a skill in place of the shape's attack if it came later, which a client can't know after a login."""
    role, world = session.role, session.world
    buffs = world.rows_of(role["id"], "buff_rec")
    for row in [row for row in buffs if row[BEGAN] > role.get("shaped", 0)]:
        session.send_to_all(world.remove_row(role["id"], "buff_rec", buffs.index(row)))
        session.send_to_all(world.add_rows(role["id"], "buff_rec", [row], len(buffs)))


def take_shape(session, model):
    """A client that loads a model puts the role to where the server has last told it to be."""
    role = session.role
    session.send(movement.moving(session.world, role["id"], role["position"], movement.STOP, 0, role.get("orient", 0)))
    session.change_for_all(role["id"], TransfigurationModel=model)


@on("ready")
def set_off(session):
    if session.world.scene_id == FAIRGROUND:
        session.repeat(4, stroll)
        session.repeat(TRICK_SECONDS, show_skill, itertools.cycle(TRICKS))


def stroll(session):
    """To and fro, however many players watch."""
    for id, one in list(session.world.objects.items()):
        if one["properties"].get("Script") in STROLLERS:
            x, y, z = one["position"]
            way = one["way"] = -one.get("way", -3)
            session.send_to_all(movement.moving(session.world, id, [x, y, z + way], movement.WALK, 2, 0))


def show_skill(session, turns):
    """The juggler performs for whoever comes near, and harms nobody."""
    near = [one for one in session.world.objects.values() if one["properties"].get("Script") == "SkillNpc"
            and not one["properties"].get("Dead") and math.dist(one["position"], session.role["position"]) <= IN_SIGHT]
    if not near:
        return
    [juggler] = near
    skill = next(turns)
    if skill in BY_SCRIPT:
        session.send_custom(JUGGLE, ("object", juggler["id"]), ("int64", skill))
    else:
        skills.cast(session, juggler["id"], skill, target=session.role["id"])
    session.later(2, finish_skill, juggler["id"], skill)


def finish_skill(session, juggler, skill):
    if tuple(juggler) not in session.world.objects:
        return  # the role has left
    if skill not in BY_SCRIPT:
        skills.release(session, juggler, skill, session.role["id"])
    skills.add_buff(session, session.role["id"], TRICKS[skill], 4)


@answer(WORLD, PICK_UP)
def pick_up(session, thing):
    is_there = tuple(thing) in session.world.objects and not movement.linked_to(session, thing)
    if is_there and own(session, "CarryObject") == NOBODY and movement.may_begin(session):
        movement.link(session, thing, session.role["id"])
        session.change_for_all(session.role["id"], CarryObject=thing)


@answer(WORLD, BREAK_OFF)
def put_down(session, thing):
    if own(session, "CarryObject") == tuple(thing):
        session.change_for_all(session.role["id"], CarryObject=NOBODY)
        is_lifted = session.world.objects[tuple(thing)]["properties"].get("ConfigID") in LIFTED
        step, seconds = (STEP, 0) if is_lifted else (ARMS, BEND_SECONDS)
        session.later(seconds, set_down, thing, free_place(session, thing, step))


def free_place(session, thing, step):
    """Before the role, or as near to that as there is neither a wall nor something else."""
    start, way = session.role["position"], session.role.get("orient", 0)
    others = [one["position"] for id, one in session.world.objects.items() if id != tuple(thing) and "RGuid" not in one["properties"]]
    places = [beside(start, way, step), *(beside(start, way + turn) for turn in TURNS), inwards(start)]
    return next((place for place in places if max(map(abs, place)) < WALLS
                 and all(math.dist(place, other) > ROOM_OF_A_THING for other in others)), inwards(start))


def beside(place, way, step=STEP):
    x, y, z = place
    return [x + math.sin(way) * step, y, z + math.cos(way) * step]


def inwards(place):
    """A step to the scene's middle, as a wall may be on the other side."""
    return beside(place, math.atan2(-place[0], -place[2]))


@on("entering")
def step_aside(session):
    """Who left on a cart, on a cannon or with a crate comes back beside it, not within. A lost connection keeps the crate."""
    place, kept = session.role["position"], own(session, "CarryObject") if session.arrival == BACK else NOBODY
    if any(one is not session.role and one["position"] == place and id != kept for id, one in session.world.objects.items()):
        session.role["position"] = inwards(place)


def set_down(session, thing, place):
    """A client leaves it where the hands were, and takes what was lifted out of sight."""
    if movement.linked_to(session, thing) == session.world.role_id:  # or the role has gone elsewhere, and left it
        movement.unlink(session, thing)
        movement.locate(session, thing, place)


@answer(WORLD, THROWN)
def throw(session, thing, _facing):
    """It breaks, and another one comes to its place."""
    if own(session, "CarryObject") == tuple(thing):
        session.change_for_all(session.role["id"], CarryObject=NOBODY)
        movement.unlink(session, thing)
        take(session, thing)


@answer(WORLD, TAKE)
def take(session, thing):
    """Whoever takes the last one may come back for more. A thing that "holds" an item gives it."""
    scene, taken = session.world.scene_id, session.world.objects.get(tuple(thing))
    if not taken:
        return
    if item := taken.get("holds"):
        if not items.has_room(session, item):
            return session.inform("Refused_Room")
        store.present(session, f"{item},1,0")
    session.send_to_all(session.world.remove_object(thing))
    clock.after(taken.get("returns after", RETURN_SECONDS), bring_back, session.server, scene, taken)


def bring_back(server, scene, thing):
    """Whoever took it may have gone."""
    server.world.scenes[scene]["objects"][tuple(thing["id"])] = thing
    for one in server.sessions:
        if one.sees_scene and one.world.scene_id == scene:
            one.send(one.world.add_object(thing))


@answer(WORLD, SIT_DOWN)
def sit_down(session, bench, seat):
    taken = session.world.rows_of(bench, "sit_down_rec")
    if own(session, "SitDownObject") == NOBODY and seat not in (row[0] for row in taken) and movement.may_begin(session):
        session.change_for_all(session.role["id"], SitDownObject=bench)
        session.send_to_all(session.world.add_rows(bench, "sit_down_rec", [[seat, session.role["id"]]], len(taken)))


@answer(WORLD, STAND_UP)
def stand_up(session):
    bench, role = own(session, "SitDownObject"), tuple(session.role["id"])
    sitting = [tuple(row[1]) for row in session.world.rows_of(bench, "sit_down_rec")] if bench in session.world.objects else []
    if role in sitting:  # the bench may have been taken away and come back since
        session.send_to_all(session.world.remove_row(bench, "sit_down_rec", sitting.index(role)))
    session.change_for_all(session.role["id"], SitDownObject=NOBODY)


@answer(WORLD, OPERATE)
def operate(session, mechanism):
    """It opens the gates for a while."""
    works = [one for one in session.world.objects.values() if one["properties"].get("Script") in ("ControllerNpc", "ObstructNpc")]
    operated = session.world.objects.get(tuple(mechanism))
    if operated in works:
        set_works(session.server, works, operated, OPEN)
        clock.after(GATE_SECONDS, set_works, session.server, works, operated, CLOSED)


def set_works(server, works, operated, state):
    for one in works:
        server.change(one, ControllerState=state)
    server.change(operated, ControlNumNow=state)


@answer(CARRIER, BOARD)
def board(session, carrier):
    if not movement.linked_to(session, carrier) and movement.may_begin(session):
        movement.link(session, carrier, session.role["id"])
        session.role["position"] = session.world.objects[tuple(carrier)]["position"]


@answer(CARRIER, GET_OFF)
def get_off(session, carrier):
    if movement.linked_to(session, carrier) == session.world.role_id:
        session.world.objects[tuple(carrier)]["position"] = place = session.role["position"]
        movement.unlink(session, carrier)
        movement.locate(session, session.role["id"], inwards(place), session.role.get("orient", 0))


@answer(TRAPPED)
def trapped(session, trap):
    if session.role["properties"]["Hp"] > skills.DAMAGE:  # nobody dies of it
        skills.hurt(session, session.role["id"], trap, SPIKES)
