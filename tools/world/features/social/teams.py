"""The role's team. Whoever is invited comes, unless he has a client, which asks him. Matching always finds Mika's team."""
import collections
import itertools

import records
from feature import answer, command, on
from features.main_screen import mark, unmark
from features.places import duels
from features.social import chat, questions
from features.social.questions import client_of
from features.units import add_player as add_unit
from session import TRAVELLED

TEAM, ANSWER, MEMBER_HEALTH = 400, 501, 109
CREATE, LEAVE, INVITE, MATCH, STOP_MATCH, GATHER, FOLLOW, UNFOLLOW, FOLLOW_AGAIN, HEALTH = 1, 3, 4, 9, 10, 23, 24, 25, 28, 30
SET_TARGET, RECRUIT, STOP_RECRUIT, WANTS_TO_JOIN, CALL_TO_GATHER, JOIN = 6, 7, 8, 32, 34, 35
MEMBERS, REQUESTS = "team_rec", "BeRequestRecord"
SECONDS_WITHOUT_LEADER = 10
MIKA, MIKAS_SCENE, MIKAS_PLACE = chat.MIKA["RGuid"], 1001, [2, 0, 24]
TEAM_MEMBER = 1  # a kind of mark
FULL = 3  # members
UNTIL_SOMEBODY_COMES = 3  # seconds
MIKAS_TEAM = 2  # of which each player has one for himself
new_teams = itertools.count(MIKAS_TEAM + 1)
applicants = itertools.cycle(chat.OTHERS[1:])  # in whose turn leaders hear of them
followed = {}  # after whom the roles have set out last, by their rguids
absences = collections.Counter()  # of each player, by the rguid

MEMBER = {"rguid": ("qword", 0), "name": ("string", ""), "sex": ("dword", 1), "level": ("dword", 20), "power": ("dword", 4000),
          "line": ("dword", 1), "scene": ("dword", 0), "job": ("dword", 1), "vip": ("dword", 0), "main_scene": ("dword", 0),
          "offline": ("qword", 0), "follows": ("qword", 0), "genre": ("dword", 0), "fashion": ("string", ""),
          "group": ("dword", 0), "enchant": ("string", ""), "real_sex": ("dword", 1), "quest": ("dword", 0),
          "partners": ("string", "0,0,0"), "frame": ("qword", 0), "partner_fashion": ("dword", 0)}

PROPERTIES = {"TeamID": "dword", "LeaderID": "qword", "TeamFollowRGUID": "qword", "TeamTarget": "qword", "TeamAutoMatch": "dword"}
RECORDS = {MEMBERS: [kind for kind, _ in MEMBER.values()],
           REQUESTS: ["qword", "string", "dword", "dword", "dword", "dword", "dword", "qword", "string"]}


@command("teammate")
def add_member(session, **fields):
    """A row for the role's team; the fields are those of MEMBER."""
    fields = {"scene": session.world.scene["ID"], "main_scene": session.world.scene["ID"], **fields}
    row = [fields.get(name, usual) for name, (_, usual) in MEMBER.items()]
    records.append(session, MEMBERS, row)


def add_player(session, player):
    add_member(session, rguid=player["RGuid"], name=player["Name"], level=player["Level"], job=player["Job"], sex=player["Sex"],
               frame=player.get("HeadFrame", 0), partners=partners_of(session, player))


def partners_of(session, player):
    """The one whose shape he has, and the two that fight beside him."""
    first, second, *_ = [*chat.partners_of(session, player), 0, 0]
    return f"{player.get('CurrTransPartner', 0)},{first},{second}"


def take_in(session, player):
    """Tells the whole team of the role."""
    for one in [session, *mates(session)]:
        add_player(one, player)
        one.inform("Team_Joined", player["Name"])


def mates(session):
    """The sessions of the others in its team."""
    team = session.role["properties"].get("TeamID", 0)
    return [one for one in chat.playing(session)
            if one is not session and team > MIKAS_TEAM and one.role["properties"].get("TeamID") == team]


@answer(TEAM, CREATE)
def create(session, target):
    role = session.role["properties"]
    leave(session)
    add_player(session, role)
    session.change_for_all(session.role["id"], LeaderID=role["RGuid"], TeamTarget=target, TeamID=next(new_teams))


def enter(session, host):
    """The role joins another player's team."""
    if not records.rows(host, MEMBERS):
        create(host, 0)
    if len(records.rows(host, MEMBERS)) == FULL:
        return session.inform("Team_Full")
    leave(session)
    take_in(host, session.role["properties"])
    for row in records.rows(host, MEMBERS):
        records.append(session, MEMBERS, list(row))
    team = host.role["properties"]
    session.change_for_all(session.role["id"], TeamID=team["TeamID"], TeamTarget=team["TeamTarget"], LeaderID=team["LeaderID"])
    for mate in mates(session):
        duels.reconcile(session, mate)


@answer(TEAM, MATCH)
def meet(session, target):
    match(session, target)
    show_leader(session)


@on("ready")
def show_leader(session):
    """Mika waits for her team, and is seen on the map."""
    if session.world.scene_id != MIKAS_SCENE or session.role["properties"].get("LeaderID") != MIKA:
        return
    if all(one["properties"].get("RGuid") != MIKA for one in session.world.objects.values()):
        add_unit(session, [MIKA, 1], MIKAS_PLACE, chat.MIKA)
    show_mika(session, MIKAS_TEAM, MIKA)
    mark(session, MIKA, MIKAS_PLACE, TEAM_MEMBER, "Mika")


def show_mika(session, team, leader):
    """What is seen of her where she waits: she leads her own team, unless she was invited to another."""
    if mika := session.server.world.scenes[MIKAS_SCENE]["objects"].get((MIKA, 1)):
        session.server.change(mika, TeamID=team, LeaderID=leader)


@command("join team")
def match(session, target=0):
    """The role joins the team that Mika leads."""
    leave(session)
    add_player(session, chat.MIKA)
    add_player(session, session.role["properties"])
    add_member(session, rguid=5, name="Team_Mercenary", job=2)
    session.change_role(TeamID=MIKAS_TEAM, TeamTarget=target, LeaderID=MIKA)  # the team first: it decides the leader's crown


@answer(TEAM, LEAVE)
def leave(session):
    if records.has(session, MEMBERS, MIKA) and not mates(session):
        show_mika(session, MIKAS_TEAM, MIKA)
    records.clear(session, MEMBERS)
    records.clear(session, REQUESTS)
    followed.pop(session.rguid, None)
    if session.role["properties"].get("TeamID"):
        go_on_without(session)
        unmark(session, TEAM_MEMBER)
        session.change_for_all(session.role["id"], TeamID=0, LeaderID=0, TeamTarget=0, TeamAutoMatch=0, TeamFollowRGUID=0)


@on("deleted")
def go_on_without(session):
    """Somebody else leads those who stay."""
    role, others = session.role["properties"], mates(session)
    for one in others:
        records.remove(one, MEMBERS, role["RGuid"])
        one.inform("Team_Left", role["Name"])
    if others and role["LeaderID"] == role["RGuid"]:
        make_leader(others[0], others)


def make_leader(session, team):
    """Who has followed the last one stops."""
    for one in team:
        one.change_for_all(one.role["id"], LeaderID=session.rguid, TeamFollowRGUID=0)
        update_member(one, follows=0)


@answer(TEAM, SET_TARGET)
def set_target(session, target):
    for one in [session, *mates(session)]:
        one.change_role(TeamTarget=target)


@answer(TEAM, RECRUIT)
def recruit(session):
    role = session.role["properties"]
    session.change_role(TeamAutoMatch=1)
    call = chat.line(chat.RECRUITING, role, f"{chat.TEXT}Who comes along? {{0}}", [chat.to_join(role["RGuid"])])
    for one in chat.playing(session):
        one.send(call)
    session.later(UNTIL_SOMEBODY_COMES, bring_somebody)


def ask(session, player, what):
    """Whoever asks again before the answer has asked once."""
    values = [player[value] for value in ("RGuid", "Name", "Job", "Level", "Sex")]
    records.keep(session, REQUESTS, [*values, 0, what, 0, ""])


def bring_somebody(session):
    """He waits for the leader's word."""
    members = [row[0] for row in records.rows(session, MEMBERS)]
    if session.role["properties"].get("TeamAutoMatch") and len(members) < FULL and not records.rows(session, REQUESTS):
        ask(session, next(one for one in applicants if one["RGuid"] not in members), WANTS_TO_JOIN)


@answer(ANSWER, WANTS_TO_JOIN)
def answer_request(session, rguid, accepted):
    records.remove(session, REQUESTS, rguid)
    if accepted:
        invite(session, rguid, "")
    if len(records.rows(session, MEMBERS)) == FULL:
        return stop_search(session)
    session.later(UNTIL_SOMEBODY_COMES, bring_somebody)


@answer(TEAM, JOIN)
def join(session, leader):
    """Of those who have no client, only Mika takes somebody along."""
    if leader == session.rguid:
        return session.inform("Team_Own" if session.role["properties"].get("TeamID") else "Team_Over")
    if chat.is_away(session, chat.find_player(session, "RGuid", leader)):
        return
    host = client_of(session, leader)
    enter(session, host) if host else meet(session, 0)


@answer(TEAM, STOP_RECRUIT)
@answer(TEAM, STOP_MATCH)
def stop_search(session, *_):
    session.change_role(TeamAutoMatch=0)


def accept_invitation(session, host):
    """Somebody else may lead his team by now, or it may be no more; or another of it has invited the role too."""
    if not records.has(host, MEMBERS, session.rguid):
        join(session, host.role["properties"].get("LeaderID") or host.rguid)


@answer(TEAM, INVITE)
def invite(session, rguid, name):
    player = chat.find_player(session, "RGuid", rguid)
    if chat.is_away(session, player):
        return
    if rguid == session.role["properties"].get("ChaseTargetRGuid"):  # whom the role hunts
        return session.inform("Team_Declined", player["Name"])
    if not records.rows(session, MEMBERS):
        create(session, 0)
    if records.has(session, MEMBERS, rguid):
        return session.inform("Team_Already", name)
    if len(records.rows(session, MEMBERS)) == FULL:
        return session.inform("Team_Full")
    if client := client_of(session, rguid):
        return questions.ask(session, client, "Team_Title", "Team_AskToCome", accept_invitation)
    take_in(session, player)
    if rguid == MIKA:
        show_mika(session, *map(session.role["properties"].get, ("TeamID", "LeaderID")))


@answer(TEAM, GATHER)
def gather(session):
    """Who has a client is asked there, unless he follows already."""
    leader, others = session.role["properties"], mates(session)
    for one in others:
        if one.role["properties"].get("TeamFollowRGUID") != leader["RGuid"]:
            call_to_gather(one, leader)
    for number, row in enumerate(records.rows(session, MEMBERS)):
        if row[0] not in [leader["RGuid"], *(one.rguid for one in others)]:
            records.set_cell(session, MEMBERS, number, list(MEMBER).index("follows"), leader["RGuid"])


def leaders_scene(session):
    """None while he has lost his connection."""
    leader = session.role["properties"].get("LeaderID")
    client = client_of(session, leader)
    return client.world.scene_id if client else MIKAS_SCENE if leader == MIKA else None


def go_to_leader(session):
    """Whoever comes into a dungeon so can leave it again. Where the client fights, the leader is alone."""
    leader = client_of(session, session.role["properties"]["LeaderID"])
    if leader and leader.role["properties"]["ClientFightMode"]:
        return
    from_level = leader.world.scenes[leader.world.scene_id].get("from_level", 0) if leader else 0
    if session.role["properties"]["Level"] < from_level:  # he follows again when the leader is back
        return session.inform("Refused_Level", from_level)
    go = session.visit_scene if leader and leader.world.way_back else session.change_scene
    go(leaders_scene(session))


@answer(TEAM, FOLLOW)
def follow(session):
    """Who asks from another scene is brought to the leader's."""
    if session.role["properties"].get("LeaderID") == session.rguid:
        return  # he has asked before he heard that he leads now
    if session.role["properties"].get("Dead"):
        return session.inform("Team_FollowDead")
    set_followed(session, session.role["properties"].get("LeaderID", 0))
    if leaders_scene(session) not in (None, session.world.scene_id):
        go_to_leader(session)


def show_member(session, players, **fields):
    """Changes the role's row in these players' records of the team; who is just leaving has none."""
    for one in players:
        if records.has(one, MEMBERS, session.rguid):
            for name, value in fields.items():
                records.change(one, MEMBERS, session.rguid, list(MEMBER).index(name), value)


def update_member(session, **fields):
    """What only matters to who isn't alone with players that have no client."""
    if others := mates(session):
        show_member(session, [session, *others], **fields)


def set_followed(session, leader):
    """The others see a mark at who follows."""
    if leader:
        followed[session.rguid] = leader
    session.change_role(TeamFollowRGUID=leader)
    update_member(session, follows=leader)


@on("risen")
def show_level(session):
    show_member(session, [session, *mates(session)], level=session.role["properties"]["Level"])


@on("regrouped")
def show_partners(session):
    show_member(session, [session, *mates(session)], partners=partners_of(session, session.role["properties"]))


@on("leaving")
def show_absence(session):
    if not session.entered:  # it doesn't just go to another scene
        update_member(session, line=0)
        absences[session.rguid] += 1
        for one in mates(session):  # of whom another may leave meanwhile
            wait_for_leader(one, session.rguid)


def wait_for_leader(session, leader):
    session.later(SECONDS_WITHOUT_LEADER, take_the_lead, leader, absences[leader])


def take_the_lead(session, absent, absence):
    """The client of a follower looks for an absent leader without end, and goes nowhere else."""
    others = mates(session)
    if absences[absent] != absence:  # he has been there meanwhile
        return
    if session.role["properties"].get("LeaderID") == absent and all(one.rguid != absent for one in others):
        make_leader(session, [session, *others])


@on("entering")
def part(session):
    """Who travels away from the leader follows him no longer, unless he only comes back first from where both were."""
    role = session.role["properties"]
    if not role.get("TeamFollowRGUID") or session.arrival != TRAVELLED:
        return
    leader = client_of(session, role["LeaderID"])
    comes_back_to = leader.world.way_back[0] if leader and leader.world.way_back else None
    if session.world.scene_id not in (leaders_scene(session), comes_back_to):
        role["TeamFollowRGUID"] = 0


@on("entering")
def catch_up(session):
    """What has become of the team while the role was away."""
    role = session.role["properties"]
    leader = role.get("LeaderID")
    for one in mates(session)[:1]:
        session.role["records"][MEMBERS] = [list(row) for row in records.rows(one, MEMBERS)]
        role.update({name: one.role["properties"].get(name, 0) for name in ("LeaderID", "TeamTarget")})
    if role.get("TeamID"):
        gone = [player["RGuid"] for player in chat.with_clients(session) if player.get("TeamID") != role["TeamID"]]
        session.role["records"][MEMBERS] = [row for row in records.rows(session, MEMBERS) if row[0] not in gone]
        if role.get("LeaderID") in gone:
            role["LeaderID"] = role["RGuid"]
    if role.get("LeaderID") != leader:
        role["TeamFollowRGUID"] = 0
    if role.get("LeaderID") != session.rguid:  # it may have led, and looked for members
        role["TeamAutoMatch"] = 0
        session.role["records"][REQUESTS] = [row for row in records.rows(session, REQUESTS) if row[6] != WANTS_TO_JOIN]


@on("ready")
def find_leader(session):
    """Somebody else may lead since the role was here last, or nobody who is there."""
    role = session.role["properties"]
    if session.arrival == TRAVELLED or role.get("TeamID", 0) <= MIKAS_TEAM:
        return
    if not client_of(session, role["LeaderID"]):
        wait_for_leader(session, role["LeaderID"])
    elif role.get("TeamFollowRGUID"):
        session.later(0, follow)  # perhaps into another scene


@on("ready")
def take_along(session):
    """Who follows the role comes to its scene too."""
    leader, scene = session.rguid, session.world.scene_id
    update_member(session, scene=session.world.scene["ID"], line=1,
                  follows=session.role["properties"].get("TeamFollowRGUID", 0))
    for one in mates(session):
        if one.role["properties"].get("TeamFollowRGUID") == leader and one.world.scene_id != scene:
            go_to_leader(one)


@answer(TEAM, FOLLOW_AGAIN)
def follow_again(session):
    """The client asks by itself, whoever leads by now."""
    same_leader = followed.get(session.rguid) == session.role["properties"].get("LeaderID")
    if same_leader and session.world.scene_id == leaders_scene(session):
        follow(session)


@answer(TEAM, UNFOLLOW)
def unfollow(session):
    set_followed(session, 0)


@answer(TEAM, HEALTH)
def health(session):
    for row in records.rows(session, MEMBERS):
        member = {**chat.HEALTH, **(chat.find_player(session, "RGuid", row[0]) or {})}
        session.send_custom(MEMBER_HEALTH, 0, *(("int64", value) for value in (row[0], *map(member.get, chat.HEALTH))))


@on("tick")
def follow_health(session):
    """That of those who have no client never changes."""
    if mates(session):
        health(session)


@command("call to gather")
def call_to_gather(session, leader=chat.MIKA):
    """The leader calls the team together."""
    ask(session, leader, CALL_TO_GATHER)


@answer(ANSWER, CALL_TO_GATHER)
def answer_call(session, leader, agreed):
    records.remove(session, REQUESTS, CALL_TO_GATHER, column=6)
    if agreed and leader == session.role["properties"].get("LeaderID"):  # who may have gone since
        follow(session)
