"""The duelling flag of the fairground: whoever wins a duel keeps it, and anybody can challenge him there."""
from feature import answer, on
from features.places.fairground import FAIRGROUND
from features.social import questions
from session import Session

CHALLENGE = 9004  # from ArenaChallengePanelCtrl.lua
NORMAL, IN_DUEL = 0, 1  # "ForceState" and "PKModel"
NOBODY = 0

PROPERTIES = {**dict.fromkeys(["OwnerUid", "PKPlayerA", "PKPlayerB"], "qword"), "PKContinuousWinCount": "dword"}


def opponent_of(session):
    return session.role["properties"].get("PKOpponent", NOBODY)


def is_free(session):
    role = session.role["properties"]
    return session.sees_scene and session.world.scene_id == FAIRGROUND and not role.get("ForceState") and role["Hp"] > 0


def flag_in(session):
    return next(one for one in session.world.objects.values() if one["properties"].get("Script") == "LeiTaiFlagNpc")


@answer(CHALLENGE)
def challenge(session):
    """The flag of who isn't there can be taken."""
    if session.world.scene_id != FAIRGROUND:
        return  # he has left meanwhile
    flag = flag_in(session)["properties"]
    owner = questions.client_of(session, flag.get("OwnerUid"))
    if not owner or owner.world.scene_id != FAIRGROUND:
        session.inform("DuellingFlag_Taken", flag["OwnerName"])
        give_flag(session, 0)
    elif owner is not session:
        questions.ask(session, owner, "DuellingFlag_Title", "DuellingFlag_Ask", begin)


def begin(owner, challenger):
    if not (is_free(owner) and is_free(challenger)):
        return owner.inform("Question_Over")
    for one, other in ((owner, challenger), (challenger, owner)):
        one.change_for_all(one.role["id"], ForceState=IN_DUEL, PKOpponent=other.rguid, PKModel=IN_DUEL)
        one.inform("DuellingFlag_Begin", other.role["properties"]["Name"])
    plant(owner, PKPlayerA=owner.rguid, PKPlayerB=challenger.rguid)  # who see a mark at it


@on("entering")
def show_wins(session):
    """Somebody may have taken the flag while the role was away."""
    if session.world.scene_id == FAIRGROUND:
        flag = flag_in(session)["properties"]
        session.role["properties"]["PKContinuousWinCount"] = flag["ContinuousWinCount"] * (flag.get("OwnerUid") == session.rguid)


@on("leaving")
@on("beaten")
def lose(session, _by=None):
    """Also who goes away."""
    if not opponent_of(session):
        return
    winner = questions.client_of(session, opponent_of(session))
    for one in filter(None, (session, winner)):
        one.change_for_all(one.role["id"], ForceState=NORMAL, PKOpponent=NOBODY, PKModel=NORMAL)
    session.change_for_all(session.role["id"], PKContinuousWinCount=0)
    if winner:
        for one in (session, winner):
            one.later(0, Session.inform, "DuellingFlag_Won", winner.role["properties"]["Name"])  # who has lost the connection, too
        give_flag(winner, winner.role["properties"].get("PKContinuousWinCount", 0) + 1)


def give_flag(session, wins):
    session.change_for_all(session.role["id"], PKContinuousWinCount=wins)
    plant(session, OwnerUid=session.rguid, OwnerName=session.role["properties"]["Name"], ContinuousWinCount=wins,
          PKPlayerA=NOBODY, PKPlayerB=NOBODY)


def plant(session, **changes):
    """A client reads what a flag says only when it appears."""
    flag = flag_in(session)
    session.send_to_all(session.world.remove_object(flag["id"]))
    flag["properties"].update(changes)
    session.send_to_all(session.world.add_object(flag))
