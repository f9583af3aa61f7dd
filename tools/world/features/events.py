"""The bell battle and the two small games."""
import records
from feature import answer, on
from features import clock
from features.controls import SKILLS
from features.dungeons import complete
from features.units import ALIVE, NPC, VILLAGERS

THROW, PUZZLE_SOLVED, BELLS, BELLS_READY = 661, 662, 487, 488
SIGN_UP, LEAVE, AT_BELL = 0, 1, 2  # what the client says of BELLS
MEMBERS, SCORE, TIMES, MATCHING = 0, 1, 3, 6  # and what the server does
BELL_BATTLE, PUZZLE, SHURIKENS = 4, 8, 9  # activities
FIELD, BELL = 2501, 2501
SECONDS_TO_GET_READY, SECONDS_OF_BATTLE, RINS_SCORE = 20, 300, 1
BELL_SKILLS, USES = "small_fight_skill_rec", 2  # the first row is the big button's

SCENES = {FIELD: {"properties": {"SceneType": 25, "Name": "Field of Bells", "Resource": "10620001"}, "arrival": [0, 0, 0]}}

battle = {"score": 0, "ready at": 0, "ends at": 0}


@answer(THROW)
def throw(session, target):
    session.send_custom(THROW, target, target + 1)
    complete(session, SHURIKENS)


@answer(PUZZLE_SOLVED)
def solve(session):
    complete(session, PUZZLE)


@answer(BELLS, SIGN_UP)
def sign_up(session):
    now = int(clock.now())
    properties = {**ALIVE, "Type": NPC, "ConfigID": BELL, "Name": "Bell", "Script": "EventNpc", "Resource": "20020001",
                  "NpcType": 18, "Force": VILLAGERS}
    bells = [{"position": [x, 0, z], "properties": dict(properties)} for x, z in ((0, 8), (-22, -4), (22, -4))]
    session.world.scenes[FIELD]["objects"] = {session.world.identify(bell): bell for bell in bells}
    records.clear(session, BELL_SKILLS)
    for _ in range(1 + len(bells)):
        records.append(session, BELL_SKILLS, [0, 0])
    battle.update({"score": 0, "ready at": now + SECONDS_TO_GET_READY, "ends at": now + SECONDS_OF_BATTLE})
    session.send_custom(BELLS, MATCHING, ("int64", now), 1)
    session.visit_scene(FIELD)


@on("ready")
def show_battle(session):
    if session.world.scene_id != FIELD:
        return
    own = session.role["properties"]
    members = [(own["RGuid"], own["Name"], battle["score"], 1), (1, "Rin", RINS_SCORE, 2)]
    values = [value for guid, name, score, camp in members for value in (("int64", guid), name, score, camp, 1, 1, own["Level"], 0, 0, 0)]
    session.send_custom(BELLS, MEMBERS, len(members), *values)
    session.send_custom(BELLS, TIMES, ("int64", battle["ends at"]), ("int64", battle["ready at"]))


@answer(BELLS_READY)
def get_ready(_session, _flag):
    battle["ready at"] = 0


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
    if tuple(bell) in session.world.objects:  # the client says so for as long as the role stands there
        battle["score"] += 1
        hand_out(session, battle["score"], SKILLS[battle["score"] - 1], USES)
        session.send(session.world.remove_object(bell))
        session.send_custom(BELLS, SCORE, ("int64", session.rguid), battle["score"])


@answer(BELLS, LEAVE)
def leave(session):
    complete(session, BELL_BATTLE)
    session.end_visit()


@on("tick")
def end_battle(session):
    if session.world.scene_id == FIELD and clock.now() > battle["ends at"]:
        session.inform("Bell_Over", battle["score"], RINS_SCORE)
        leave(session)
