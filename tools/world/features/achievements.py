"""The achievements of the client's table, counted from the role's quests and kills."""
import records
from feature import answer, on
from features import quests
from tables import table

ACHIEVEMENTS, CLAIM, LISTS, RED_MARKS = 888, 0, 1, 2
CLAIMED_IDS = "achievement_rec"
IN_PROGRESS, CLAIMABLE, CLAIMED = range(3)
FINISHED_QUESTS, KILLS = "1", "2"  # "SubType"

RECORDS = {CLAIMED_IDS: ["qword"]}

kills = {}  # by the role's name


def entries(session, kind=None):
    """The row, the progress and the state of each achievement."""
    counts = {FINISHED_QUESTS: len(records.rows(session, quests.FINISHED)), KILLS: kills.get(session.role["properties"]["Name"], 0)}
    for id, row in table("achievement").items():
        progress, needed = counts.get(row.get("SubType"), 0), int(row.get("Count"))
        claimed = records.has(session, CLAIMED_IDS, id)
        if kind in (None, int(row.get("Type"))):
            yield row, min(progress, needed), CLAIMED if claimed else CLAIMABLE if progress >= needed else IN_PROGRESS


@on("ready")
def send_red_marks(session):
    kinds = sorted({int(row.get("Type")) for row, _, state in entries(session) if state == CLAIMABLE})
    session.send_custom(ACHIEVEMENTS, RED_MARKS, len(kinds), *(value for kind in kinds for value in (kind, 1)))


quests.when_finished.append(send_red_marks)


@on("killed")
def count_kill(session, _id):
    name = session.role["properties"]["Name"]
    kills[name] = kills.get(name, 0) + 1
    send_red_marks(session)


@answer(ACHIEVEMENTS, LISTS)
def send_list(session, kind):
    listed = list(entries(session, kind))
    values = [value for row, progress, state in listed for value in (
        ("int64", int(row.get("ID"))), kind, int(row.get("SubType")), progress, int(row.get("Count")), state, 1, ("int64", 0))]
    session.send_custom(ACHIEVEMENTS, LISTS, 1, kind, sum(state != IN_PROGRESS for *_, state in listed), len(listed), len(listed), *values)


@answer(ACHIEVEMENTS, CLAIM)
def claim(session, id):
    for row, _, state in list(entries(session)):
        if int(row.get("ID")) == id and state == CLAIMABLE:
            records.append(session, CLAIMED_IDS, [id])
            quests.give_reward(session, int(row.get("AwardId")))
            send_list(session, int(row.get("Type")))
            send_red_marks(session)
