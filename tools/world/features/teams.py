"""The role's team. Whoever is invited comes, and matching always finds Mika's team."""
from feature import answer, command

TEAM, ANSWER, MEMBER_HEALTH = 400, 501, 109
CREATE, LEAVE, INVITE, MATCH, STOP_MATCH, GATHER, FOLLOW, UNFOLLOW, FOLLOW_AGAIN, HEALTH = 1, 3, 4, 9, 10, 23, 24, 25, 28, 30
SET_TARGET, RECRUIT, STOP_RECRUIT, CALL_TO_GATHER = 6, 7, 8, 34
MIKA = 7101

MEMBER = {"rguid": ("qword", 0), "name": ("string", ""), "sex": ("dword", 1), "level": ("dword", 20), "power": ("dword", 4000),
          "line": ("dword", 1), "scene": ("dword", 0), "job": ("dword", 1), "vip": ("dword", 0), "main_scene": ("dword", 0),
          "offline": ("qword", 0), "follows": ("qword", 0), "genre": ("dword", 0), "fashion": ("string", ""),
          "group": ("dword", 0), "enchant": ("string", ""), "real_sex": ("dword", 1), "quest": ("dword", 0),
          "partners": ("string", "0,0,0"), "frame": ("qword", 0), "partner_fashion": ("dword", 0)}

PROPERTIES = {"TeamID": "dword", "LeaderID": "qword", "TeamFollowRGUID": "qword", "TeamTarget": "qword", "TeamAutoMatch": "dword"}
RECORDS = {"team_rec": [kind for kind, _ in MEMBER.values()],
           "BeRequestRecord": ["qword", "string", "dword", "dword", "dword", "dword", "dword", "qword", "string"]}


def rows(session, record="team_rec"):
    return session.world.rows_of(session.role["id"], record)


def change(session, **properties):
    session.send(session.world.change_object(session.role["id"], properties))


@command("teammate")
def add_member(session, **fields):
    """A row for the role's team; the fields are those of MEMBER."""
    fields = {"scene": session.world.scene_id, "main_scene": session.world.scene_id, **fields}
    row = [fields.get(name, usual) for name, (_, usual) in MEMBER.items()]
    session.send(session.world.add_rows(session.role["id"], "team_rec", [row], len(rows(session))))


def add_player(session, player):
    add_member(session, rguid=player["RGuid"], name=player["Name"], level=player["Level"], job=player["Job"], sex=player["Sex"])


def clear(session, record):
    while rows(session, record):
        session.send(session.world.remove_row(session.role["id"], record, 0))


@answer(TEAM, CREATE)
def create(session, target):
    role = session.role["properties"]
    clear(session, "team_rec")
    add_player(session, role)
    change(session, LeaderID=role["RGuid"], TeamTarget=target, TeamID=1)


@answer(TEAM, MATCH)
@command("join team")
def match(session, target=0):
    """The role joins the team that Mika leads."""
    clear(session, "team_rec")
    add_member(session, rguid=MIKA, name="Mika", sex=2, level=24)
    add_player(session, session.role["properties"])
    add_member(session, rguid=5, name="Team_Mercenary", job=2)
    change(session, TeamID=2, TeamTarget=target, LeaderID=MIKA)  # the team first: it decides the leader's crown


@answer(TEAM, LEAVE)
def leave(session):
    clear(session, "team_rec")
    change(session, LeaderID=0, TeamTarget=0, TeamAutoMatch=0, TeamFollowRGUID=0, TeamID=0)


@answer(TEAM, SET_TARGET)
def set_target(session, target):
    change(session, TeamTarget=target)


@answer(TEAM, RECRUIT)
def recruit(session):
    change(session, TeamAutoMatch=1)


@answer(TEAM, STOP_RECRUIT)
@answer(TEAM, STOP_MATCH)
def stop_search(session, *_):
    change(session, TeamAutoMatch=0)


@answer(TEAM, INVITE)
def invite(session, rguid, name):
    if not rows(session):
        create(session, 0)
    if all(row[0] != rguid for row in rows(session)):
        add_member(session, rguid=rguid, name=name)


@answer(TEAM, GATHER)
def gather(session):
    leader = session.role["properties"]["RGuid"]
    for number, row in enumerate(rows(session)):
        if row[0] != leader:
            session.send(session.world.set_cell(session.role["id"], "team_rec", number, list(MEMBER).index("follows"), leader))


@answer(TEAM, FOLLOW)
@answer(TEAM, FOLLOW_AGAIN)
def follow(session):
    change(session, TeamFollowRGUID=session.role["properties"].get("LeaderID", 0))


@answer(TEAM, UNFOLLOW)
def unfollow(session):
    change(session, TeamFollowRGUID=0)


@answer(TEAM, HEALTH)
def health(session):
    for number, row in enumerate(rows(session)):
        session.send_custom(MEMBER_HEALTH, 0, *(("int64", value) for value in (row[0], 1000 - 150 * number, 1000, 300, 400)))


@command("call to gather")
def call_to_gather(session):
    """Mika calls her team together."""
    session.send(session.world.add_rows(session.role["id"], "BeRequestRecord", [[MIKA, "Mika", 1, 24, 2, 0, CALL_TO_GATHER, 0, ""]]))


@answer(ANSWER, CALL_TO_GATHER)
def answer_call(session, _leader, agreed):
    clear(session, "BeRequestRecord")
    if agreed:
        follow(session)
