"""The skill bar: three slots are open, and the fourth opens when it is tapped."""
from feature import answer

UNLOCK_SLOT = 513
READY, OPEN = 1, 2
GENRE = 1

PROPERTIES = {"CurSkillCategory": "qword", "Charge": "dword"}
RECORDS = {"skill_bar_unlock_rec": ["byte"], "skill_category_level_rec": ["qword", "dword", "dword"]}  # genre, skill, level
ROLE = {"properties": {"CurSkillCategory": GENRE, "Charge": 3},
        "records": {"skill_bar_unlock_rec": [[OPEN], [OPEN], [OPEN], [READY]],
                    "skill_category_level_rec": [[GENRE, skill, 1] for skill in range(20010121, 20010125)]}}


@answer(UNLOCK_SLOT)
def unlock_slot(session, number):
    role = session.role["id"]
    if session.world.rows_of(role, "skill_bar_unlock_rec")[number - 1] == [READY]:
        session.send(session.world.set_cell(role, "skill_bar_unlock_rec", number - 1, 0, OPEN))
