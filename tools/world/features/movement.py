"""The role goes wherever its client says, and the other clients see it. Commands move, place and link any object."""
import math

from feature import answer, command, on, request
from tables import rows
from wire import Writer

CLIENT_MOVE, REQUEST_MOVE, FAST_RUN = 8, 301, 303
LOCATION, MOVING, LINK_TO, UNLINK = 125, 126, 141, 142

STOP, WALK, JUMP, TURN, ATTACK_STOP, CARRY_STOP = 0, 1, 2, 12800, 11008, 11520  # modes
ON_HANDS, STOP_ON_HANDS = 15104, 15360
ROLL, SLIDE = 15616, 7168  # as the roller reports it, and as the others see it
STOPS = STOP, TURN, ATTACK_STOP, CARRY_STOP, STOP_ON_HANDS
HALT = 12544  # at once, also far from where another player was running to
CLIMB, CLIMB_OFF = 13568, 13824
SHOOTS_ON_THE_RUN = range(8960, 11008, 256)  # straight ahead, and clockwise from there
NOBODY = (0, 0)
HOLDS = "CarryObject", "SitDownObject", "SnsActObj", "WorldWarSealTarget", "WorldWarChargeTarget"
CARRIERS = {"Mounts", "WorldWarMounts", "WorldWarCannon"}  # by "Script"

PROPERTIES = dict.fromkeys(["MoveSpeed", "WalkSpeed", "JumpSpeed", "JumpStep1Speed", "JumpStep2Speed"], "float") | {"MoveType": "dword"}
ROLE = {"properties": {"MoveSpeed": 5.5, "WalkSpeed": 3.5, "JumpSpeed": 5.5, "JumpStep1Speed": 10, "JumpStep2Speed": 9}}
FAST_SPEED = 7  # by which the client knows a fast run

usual_speeds = {}  # of the roles that run fast
grants_fast_runs = True


def moving(world, id, position, mode, speed, orient, turning=0):
    world.objects[tuple(id)].update(position=position, orient=orient)
    return Writer([MOVING]).identity(id).destination(position, orient, speed, mode, turning)


@request(CLIENT_MOVE)
def move(session, body):
    mode, count = body.take("B"), body.take("h")
    values = [body.take("f") for _ in range(count)]
    session.tell("move", mode=mode, values=values)
    if count >= 3:
        session.send_to_all(session.world.move_object(session.role["id"], values[:3]))


@answer(REQUEST_MOVE)
def follow_role(session, mode, *values):
    """A stop names a place and a facing, a move its start, its goal and its speed, and a flight or climb a number and a place."""
    if not session.sees_scene:
        return  # a step in the scene that it has left, or from before its connection was lost
    if session.role["properties"].get("Dead"):
        return  # late steps, which would get it up again for the others
    if session.role["properties"].get("CantMove") and not (mode in STOPS and session.role["properties"].get("CantRotate")):
        return  # these, too: who can still turn runs away, as the server has told everybody
    orient, turning = session.role.get("orient", 0), 0
    stood_on_hands = session.role["properties"].get("MoveType") == ON_HANDS
    if (mode == CLIMB or mode == ON_HANDS and not stood_on_hands) and not may_begin(session):
        return
    if mode in (CLIMB, CLIMB_OFF):
        facing = way_at_top(session.world.scene_id, values[0]) if mode == CLIMB else orient
        return climb(session, session.role["id"], mode, list(values[1:4]), facing)
    if mode in STOPS:
        position, speed, orient = values[:3], 0, (*values, orient)[3]
    elif len(values) >= 7:
        position, speed = values[3:6], values[6]
        if mode == WALK:
            turning = sum(values[7:8])  # a driver's
        if mode in SHOOTS_ON_THE_RUN:
            orient = facing_of_shooter(SHOOTS_ON_THE_RUN.index(mode), values, orient)
    else:
        position, speed = values[1:4], session.role["properties"]["MoveSpeed"]
    if mode == JUMP:  # the others need to know which of the two it is
        session.change_for_all(session.role["id"], JumpStep=values[-1])
    turns_over = stood_on_hands != (mode in (ON_HANDS, STOP_ON_HANDS))
    if turns_over:
        session.change_for_all(session.role["id"], MoveType=STOP if stood_on_hands else ON_HANDS)
    # The others know by now on what it walks.
    shown = {ON_HANDS: WALK, STOP_ON_HANDS: STOP, ROLL: SLIDE}.get(mode, mode)
    motion = moving(session.world, session.role["id"], list(position), shown, speed, orient, turning)
    if not turns_over or mode not in STOPS and position != values[:3]:  # a move would cut the turn short
        session.send_to_others(motion)
    session.announce("moved")
    if mode not in STOPS:
        session.announce("stepped")
    if mode == STOP and (usual := usual_speeds.pop(tuple(session.role["id"]), None)):
        set_speed(session, usual)


def facing_of_shooter(eighth, way, last):
    """He looks at his foe, and reports only in which of eight directions from there he runs."""
    width = math.tau / 8
    middle = math.atan2(way[3] - way[0], way[5] - way[2]) - eighth * width
    off = (last - middle + math.pi) % math.tau - math.pi
    return middle + max(-width / 2, min(off, width / 2))


def way_at_top(scene, point):
    """Where who hangs from a climbing point looks."""
    for group in rows("player_climbing_tree"):
        if str(scene) in group.get("Group").split(",") and (step := group.find(f"Step[@Index='{int(point)}']")) is not None:
            return math.radians(float(step.get("AY")))
    return 0


def climb(session, id, mode, position, orient):
    session.change_for_all(id, MoveType=mode)
    locate(session, id, position, orient)


def end_climb(session, id):
    """Whoever hangs from a climbing point comes down."""
    one = session.world.objects[tuple(id)]
    if one["properties"].get("MoveType") == CLIMB:
        climb(session, id, CLIMB_OFF, one["position"], one.get("orient", 0))


@on("beaten")
def end_handstand(session, _by):
    if session.role["properties"].get("MoveType") == ON_HANDS:
        session.change_for_all(session.role["id"], MoveType=STOP)


@on("entering")
def forget_climb(session):
    """Who comes back from a lost connection, or goes to another scene, hangs there or stands on his hands no longer."""
    session.role["properties"].pop("MoveType", None)


@answer(FAST_RUN)
def run_fast(session):
    """Until the next stop."""
    if grants_fast_runs:
        usual_speeds.setdefault(tuple(session.role["id"]), session.role["properties"]["MoveSpeed"])
        set_speed(session, FAST_SPEED)


@command("refuse fast runs")
def refuse_fast_runs(_session):
    """Long walks keep their speed from now on."""
    global grants_fast_runs
    grants_fast_runs = False


def set_speed(session, speed):
    session.change_for_all(session.role["id"], MoveSpeed=speed)


@command("motion")
def motion(session, id, position, mode=WALK, speed=5, orient=0):
    """Moves an object in one of the client's motion modes."""
    session.send_to_all(moving(session.world, id, position, mode, speed, orient))


@command("locate")
def locate(session, id, position, orient=0):
    """Puts an object somewhere at once."""
    session.world.objects[tuple(id)].update(position=position, orient=orient)
    session.send_to_all(Writer([LOCATION]).identity(id).place(position, orient))


@command("link")
def link(session, id, to, offset=(0, 0, 0), orient=0):
    """Has an object follow another."""
    session.world.objects[tuple(id)]["link"] = tuple(to), offset, orient
    session.send_to_all(linked(id, to, offset, orient))
    name_holder(session, id, to)


def name_holder(session, thing, holder):
    """Nobody is offered what somebody has."""
    if "RGuid" not in session.world.objects[tuple(thing)]["properties"]:
        session.change_for_all(thing, CarryObject=holder)


def linked(id, to, offset, orient):
    return Writer([LINK_TO]).identity(id).identity(to).place(offset, orient)


def linked_to(session, id):
    """Whom the object follows, or None."""
    return session.world.objects.get(tuple(id), {}).get("link", [None])[0]


def may_begin(session):
    """Whether the role is free for something that takes its hands or feet. Else the player is told: his client may have
    asked before it heard that the last thing had begun."""
    if is_busy(session, session.role["id"]):
        session.inform("Thing_HandsFull")
        return False
    return True


def is_busy(session, id):
    """Whether it lies dead, hangs, stands on its hands, sits, embraces, rides, carries or works on something, or is in
    a lesson."""
    properties = session.world.objects[tuple(id)]["properties"]
    return (properties.get("MoveType") in (CLIMB, ON_HANDS)
            or any(properties.get(name) for name in ("Dead", "ChuangongStatus"))
            or any(tuple(properties.get(name, NOBODY)) != NOBODY for name in HOLDS)
            or any(one["properties"].get("Script") in CARRIERS for one in links_of(session, id)))


def links_of(session, id):
    """What follows it."""
    return [one for other, one in session.world.objects.items() if linked_to(session, other) == tuple(id)]


def has_hold(session, id):
    """Whether it is busy, or still puts something down. Its client loses hold of that with a change of shape."""
    return is_busy(session, id) or bool(links_of(session, id))


@command("unlink")
def unlink(session, id):
    """Ends that."""
    session.world.objects[tuple(id)].pop("link", None)
    session.send_to_all(Writer([UNLINK]).identity(id))
    name_holder(session, id, NOBODY)


@on("ready")
def show_links(session):
    """What others carry or ride."""
    for id, one in session.world.objects.items():
        if "link" in one:
            session.send(linked(id, *one["link"]))


@on("moved")
def take_links_along(session):
    """Whoever comes into sight later finds a driver where his cart is."""
    for one in links_of(session, session.role["id"]):
        one.update(position=session.role["position"], orient=session.role.get("orient", 0))


@on("leaving")
def leave_links(session):
    """What followed the role stays where it leaves."""
    for id in session.world.objects:
        if linked_to(session, id) == session.world.role_id:
            unlink(session, id)
            locate(session, id, session.role["position"])
