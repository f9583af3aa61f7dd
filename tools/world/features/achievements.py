"""The achievements of the client's table, counted from what the role does and has reached."""
from collections import Counter

import records
from feature import answer, on
from features import dungeons, quests
from tables import table

ACHIEVEMENTS, CLAIM, LISTS, RED_MARKS = 888, 0, 1, 2
CLAIMED_IDS = "achievement_rec"
IN_PROGRESS, CLAIMABLE, CLAIMED = range(3)
FINISHED_QUESTS, KILLS, PASSED_LEVELS, DAILY_TASKS, LEVEL, GESTURES, FOX_KINGS = "1", "2", "4", "5", "6", "7", "8"  # "SubType"

RECORDS = {CLAIMED_IDS: ["qword"]}

deeds = Counter()  # by the role's id and the SubType


def entries(session, kind=None):
    """The row, the progress and the state of each achievement."""
    own = session.role["properties"]
    reached = {FINISHED_QUESTS: len(records.rows(session, quests.FINISHED)),
               PASSED_LEVELS: len(records.rows(session, dungeons.PASSES)), LEVEL: own["Level"]}
    for id, row in table("achievement").items():
        chain, needed = row.get("SubType"), int(row.get("Count"))
        progress = reached.get(chain, deeds[session.rguid, chain])
        claimed = records.has(session, CLAIMED_IDS, id)
        if kind in (None, int(row.get("Type"))):
            yield row, min(progress, needed), CLAIMED if claimed else CLAIMABLE if progress >= needed else IN_PROGRESS


@on("ready")
def send_red_marks(session):
    kinds = sorted({int(row.get("Type")) for row, _, state in entries(session) if state == CLAIMABLE})
    session.send_custom(ACHIEVEMENTS, RED_MARKS, len(kinds), *(value for kind in kinds for value in (kind, 1)))


quests.when_finished.append(send_red_marks)


def count(session, chain):
    deeds[session.rguid, chain] += 1
    send_red_marks(session)


@on("killed")
def count_kill(session, id):
    count(session, KILLS)
    if session.world.objects[id]["properties"].get("ConfigID") == dungeons.FOX_KING:
        count(session, FOX_KINGS)


on("daily task")(lambda session: count(session, DAILY_TASKS))
on("gesture")(lambda session: count(session, GESTURES))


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
