"""The bell battle, in which those who sign up meet as two camps, and the two small games."""
import records
from feature import answer, on
from features import clock, store
from features.controls import SKILLS, VANISH
from features.dungeons import complete, players_in
from features.places.fairground import take
from features.units import NPCS, npc
from session import BACK, Session
from tables import rows, table

THROW, PUZZLE_SOLVED, BELLS, BELLS_READY = 661, 662, 487, 488
SIGN_UP, LEAVE, AT_BELL = 0, 1, 2  # what the client says of BELLS
MEMBERS, SCORE, TIMES, MATCHING = 0, 1, 3, 6  # and what the server does
BELL_BATTLE, PUZZLE, SHURIKENS = 4, 8, 9  # activities
FIELD, BELL = 2501, 2501
PLACES = [(0, 8), (-22, -4), (22, -4)]  # of the bells
STARTS = {1: -3, 2: 3}  # of the camps
SECONDS_TO_GET_READY, SECONDS_OF_BATTLE, SECONDS_WITHOUT_A_BELL = 20, 300, 30
RIN = 1
BY_CAMPS = 8  # a "ForceState"
SECONDS_OF_LOADING = 2  # that a client's loading screen still takes when it is ready
BELL_SKILLS, USES = "small_fight_skill_rec", 2  # the first row is the big button's

SCENES = {FIELD: {"properties": {"SceneType": 25, "Name": "Field of Bells", "Resource": "10620001"}, "arrival": [0, 0, 0]}}
NPCS[BELL] = {"Name": "Bell", "NpcType": 18}


def bell(x, z):
    return {**npc(BELL, [x, 0, z]), "returns after": SECONDS_WITHOUT_A_BELL}


OBJECTS = {FIELD: [bell(*place) for place in PLACES]}
# These join them after so many seconds. The client's map announces them.
LATE_BELLS = [(int(row.get("timeStep")), bell(float(row.get("x")), float(row.get("z"))))
              for row in rows("BellBornEvents") if row.tag == "BellBornEvent"]

battle = {"members": {}, "ready at": 0, "ends at": 0, "late bells": []}


@answer(THROW)
def throw(session, target):
    session.send_custom(THROW, target, target + 1)
    complete(session, SHURIKENS)


@answer(PUZZLE_SOLVED)
def solve(session):
    complete(session, PUZZLE)


@answer(BELLS, SIGN_UP)
def sign_up(session):
    """Who comes to a battle that goes on joins in."""
    now = int(clock.now())
    if not players_in(session, FIELD):
        battle.update({"members": {RIN: {"name": "Rin", "level": 12, "score": 1, "camp": 2}},
                       "ready at": now + SECONDS_TO_GET_READY, "ends at": now + SECONDS_OF_BATTLE, "late bells": list(LATE_BELLS)})
        for _, late in LATE_BELLS:
            session.world.scenes[FIELD]["objects"].pop(session.world.identify(late), None)
    session.send_custom(BELLS, MATCHING, ("int64", now), 1)
    session.visit_scene(FIELD)


def camp_of(session):
    """Whoever follows the leader joins his, any other newcomer the smaller one. Rin only stands in for an opponent."""
    members, own = battle["members"], session.role["properties"]
    leader = members.get(own.get("TeamFollowRGUID"))
    if session.rguid not in members:
        if len(members) > 1 and not leader:
            members.pop(RIN, None)
        camps = [one["camp"] for one in members.values()]
        members[session.rguid] = {"name": own["Name"], "level": own["Level"], "score": 0, "camp": min(1, 2, key=camps.count)}
    if leader and session.arrival != BACK:
        members[session.rguid]["camp"] = leader["camp"]
    return members[session.rguid]["camp"]


@on("entering")
def take_sides(session):
    own = session.role["properties"]
    if session.world.scene_id == FIELD:
        own.update(SFCamp=camp_of(session), ForceState=BY_CAMPS)
        if session.arrival != BACK:
            session.role["position"] = session.world.free_place(FIELD, [STARTS[own["SFCamp"]], 0, 0])
            session.role["records"][BELL_SKILLS] = [[VANISH, USES], *([0, 0] for _ in PLACES)]
    elif own.get("SFCamp"):
        own.update(SFCamp=0, ForceState=0)
        session.role["records"][BELL_SKILLS] = []  # the client would put them in the place of the role's own
        settle(session)


@on("ready")
def show_battle(session):
    if session.world.scene_id != FIELD:
        return
    members = battle["members"].items()
    values = [value for guid, one in members
              for value in (("int64", guid), one["name"], one["score"], one["camp"], 1, 1, one["level"], 0, 0, 0)]
    for one in players_in(session, FIELD):
        one.send_custom(BELLS, MEMBERS, len(members), *values)
    tell_times(session)


def tell_times(session):
    session.send_custom(BELLS, TIMES, ("int64", battle["ends at"]), ("int64", battle["ready at"]))


def has_begun():
    return clock.now() >= battle["ready at"]


@answer(BELLS_READY)
def get_ready(session, _flag):
    if session.world.scene_id == FIELD:
        battle["members"][session.rguid]["ready"] = True
        begin_battle(session)


@on("tick")
def begin_battle(session):
    """As soon as all are ready, and in the end without those who never say so."""
    players = players_in(session, FIELD)
    if session in players and not has_begun() and all(battle["members"][one.rguid].get("ready") for one in players):
        battle["ready at"] = int(clock.now()) - 1  # also for a client whose clock is a little behind
        for one in players:
            tell_times(one)


@on("tick")
def bring_late_bells(session):
    coming = battle["late bells"]
    while session.world.scene_id == FIELD and session.sees_scene and coming and clock.now() >= battle["ready at"] + coming[0][0]:
        session.send_to_all(session.world.add_object(coming.pop(0)[1]))


def hand_out(session, row, skill, uses):
    records.set_cell(session, BELL_SKILLS, row, 1, uses)
    records.set_cell(session, BELL_SKILLS, row, 0, skill if uses else 0)


@on("cast")
def use_up(session, skill):
    row = records.row_of(session, BELL_SKILLS, skill)
    if session.world.scene_id == FIELD and row is not None:
        hand_out(session, row, skill, records.rows(session, BELL_SKILLS)[row][1] - 1)


@answer(BELLS, AT_BELL)
def ring(session, bell):
    if has_begun() and tuple(bell) in session.world.objects:  # the client says so for as long as the role stands there
        own = battle["members"][session.rguid]
        own.update(score=own["score"] + 1, rang=True)
        hand_out(session, 1 + (own["score"] - 1) % len(PLACES), SKILLS[(own["score"] - 1) % len(PLACES)], USES)
        take(session, bell)
        for one in players_in(session, FIELD):
            one.send_custom(BELLS, SCORE, ("int64", session.rguid), own["score"])


@answer(BELLS, LEAVE)
def leave(session):
    if session.world.scene_id == FIELD:
        session.end_visit()


def settle(session):
    """Whoever has rung a bell since he came is paid for it, and all read how it stands."""
    members, own = battle["members"].values(), battle["members"][session.rguid]
    ours, theirs = (sum(one["score"] for one in members if (one["camp"] == own["camp"]) == on_our_side) for on_our_side in (True, False))
    session.world.overdue.append((tell_result, (ours, theirs, own.pop("rang", False))))


def tell_result(session, ours, theirs, is_paid):
    session.later(SECONDS_OF_LOADING, Session.inform, "Bell_Over", ours, theirs)
    if is_paid and complete(session, BELL_BATTLE):
        session.later(SECONDS_OF_LOADING, store.present, f"{table('ninja_delega')[BELL_BATTLE].get('Award')},1,1")


@on("tick")
def end_battle(session):
    if session.world.scene_id == FIELD and clock.now() > battle["ends at"]:
        leave(session)
