"""The bounty among the quests: the client asks where its target is, and may be led there. After a while he gets away."""
import records
from feature import answer, on
from features import clock, quests, units

BOUNTY, FOLLOW, ASK = 571, 7, 8
QUEST, CRITERION, TARGET, FOREST, POWER = 501, 50101, 2304, 1002, 1400
SECONDS = 1800  # as the client's "AcceptHiredQuestTime"
FAILED = 3

taken = {}  # when, by the roles' ids


def is_out(session):
    return [QUEST, quests.UNDER_WAY] in (cells[:2] for cells in records.rows(session, quests.HELD))


def seconds_out(session):
    return int(clock.now() - taken.setdefault(session.rguid, clock.now()))


@on("ready")
@answer(BOUNTY, ASK)
def tell_target(session):
    if is_out(session):
        session.send_custom(BOUNTY, ASK, ("int64", TARGET), units.NPCS[TARGET]["Name"], POWER, FOREST,
                            int(session.world.scene_id != FOREST), seconds_out(session))


@answer(BOUNTY, FOLLOW)
def follow(session):
    if is_out(session) and session.world.scene_id != FOREST:
        session.change_scene(FOREST)


@on("tick")
def get_away(session):
    if is_out(session) and seconds_out(session) > SECONDS:
        records.change(session, quests.HELD, QUEST, quests.STATE, FAILED)
        records.change(session, quests.CRITERIA, CRITERION, quests.STATE, FAILED)
    if not is_out(session):
        taken.pop(session.rguid, None)
