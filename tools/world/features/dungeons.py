"""The chapters of the story with their star chests, and the daily activities with their awards."""
from feature import answer, command

CHAPTER, DAILY = 512, 518
PASSES, CHESTS = "clone_player_pass_history_record", "clone_player_recv_star_record"
ACTIVITIES, AWARDS = "ninja_delega_activity_rec", "ninja_activity_award_rec"
CLAIMABLE, TAKEN, CLOSED = 1, 2, 2

PROPERTIES = {"DailyActivityValue": "dword", "VelishaTrialPassLevel": "dword"}
RECORDS = {PASSES: ["qword", "qword", "byte"], CHESTS: ["qword", "byte", "byte", "byte"],
           ACTIVITIES: ["dword", "dword", "dword", "byte", "dword", "dword", "string", "dword"], AWARDS: ["dword", "dword"]}


def activity(id, done=0, allowed=0, state=0, opens="", day=0):
    return [id, done, allowed, state, 0, 0, opens, day]


ROLE = {"properties": {"DailyActivityValue": 45, "VelishaTrialPassLevel": 2},
        "records": {PASSES: [[70101001, 80, 111]], CHESTS: [[70101000, 0, 0, 0], [70102000, 0, 0, 0]],
                    ACTIVITIES: [activity(73), activity(74), activity(12, 2, 3), activity(43), activity(4, 1, 4),
                                 activity(5, state=CLOSED, opens="20:00", day=3), activity(7), activity(101, 0, 1)],
                    AWARDS: [[20, TAKEN], [40, CLAIMABLE], [60, 0]]}}


def change(session, record, key, column, before, after):
    rows = session.world.rows_of(session.role["id"], record)
    row = [cells[0] for cells in rows].index(key)
    if rows[row][column] != before:
        raise ValueError(f"{record} has {rows[row]}: that can't be claimed")
    session.send(session.world.set_cell(session.role["id"], record, row, column, after))


@answer(CHAPTER, 3)
def take_chest(session, chapter, chest):
    change(session, CHESTS, chapter, chest, 0, 1)


@answer(DAILY, 1)
def claim_award(session, value):
    change(session, AWARDS, value, 1, CLAIMABLE, TAKEN)


@command("pass")
def pass_copy(session, level, stars=100):
    """The role has passed a level; `stars` has a digit for each condition."""
    passed = len(session.world.rows_of(session.role["id"], PASSES))
    session.send(session.world.add_rows(session.role["id"], PASSES, [[level, 60, stars]], passed))
