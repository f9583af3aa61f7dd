"""What the main screen shows besides the role and its team: marks on the map, the damage list, jump points and reviving."""
from feature import answer, command, on, request
from features.movement import REQUEST_MOVE, end_climb, may_begin, moving

POSITIONS, DAMAGE, NEW_YEAR_BOSS, REVIVE = 110, 132, 141, 670
SYNC, CANCEL, CANCEL_KIND = 1, 2, 3
SELECT, UNSELECT, SNATCH = 9, 204, 13312
JUMP_POINTS = {1: [-35, 3, 37]}  # as in the client's player_snatch.xml

PROPERTIES = {"MaxMpAdd": "qword", "RC_FirstDamagePlayer": "qword", "VelishaTrialGroupID": "dword", "WillRecoverTime": "dword"}
ROLE = {"properties": {"Mp": 400, "MaxMp": 400}}


@command("mark")
def mark(session, guid, position, kind=2, name="", radius=0):
    """Marks something on the map; kind 1 is a member of the team, 5 a boss with a ring."""
    session.send_custom(POSITIONS, SYNC, kind, ("int64", guid), name, *map(float, [*position, radius]))


@command("unmark")
def unmark(session, kind, guid=None):
    """Takes a mark off the map, or all of its kind."""
    session.send_custom(POSITIONS, CANCEL_KIND if guid is None else CANCEL, kind, ("int64", guid or 0))


@command("damage list")
def damage_list(session, rows):
    """Each row is a player's identity, name, damage and seconds of fighting."""
    values = [value for guid, name, damage, seconds in rows for value in (("int64", guid), name, ("int64", damage), 1, seconds)]
    session.send_custom(DAMAGE, 0, len(rows), *values)


@command("new year boss")
def new_year_boss(session, count=3):
    """Opens the event."""
    session.send_custom(NEW_YEAR_BOSS, 1, count)


@answer(REQUEST_MOVE, SNATCH)
def throw_to_point(session, index, *_):
    point = JUMP_POINTS.get(index)
    if not point or session.role["position"] == point:  # by a second tap before he has heard of the first
        return
    end_climb(session, session.role["id"])
    if may_begin(session):
        session.send_to_all(moving(session.world, session.role["id"], point, SNATCH, 20, 0))


@request(SELECT)
def select(session, body):
    target = body.take("II")
    session.tell("select", number=target[0])
    aim_at(session, target)


@answer(UNSELECT)
def aim_at(session, target):
    """Other clients must know it, too: arrows follow it."""
    session.change_for_all(session.role["id"], LastObject=target)


@answer(REVIVE, 0)
def revive(session):
    health = session.role["properties"]["MaxHp"]
    session.change_for_all(session.role["id"], Hp=health, HpRatio=100, Dead=0)


@on("leaving")
def get_up(session):
    """Whoever has fallen is well when he comes to a dungeon or a battle, as not all revive him, and when he leaves it."""
    own = session.role["properties"]
    if session.entered and session.world.way_back and own.get("Dead"):
        own.update(Hp=own["MaxHp"], HpRatio=100, Dead=0)
