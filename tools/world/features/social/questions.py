"""What a player asks another who has a client, which asks him there. Who goes and doesn't come back has declined."""
import records
from feature import answer, on
from features import clock
from features.social import chat
from session import CHOSEN

QUESTION = 9001  # to QuestionFeature.lua, which answers with it
SECONDS_TO_COME_BACK = 30  # after a lost connection: a little longer than his client tries to, which goes on asking him

waiting = {}  # what is to be called if he agrees, by the rguids of who is asked and who asks, and the question


def client_of(session, rguid):
    """The session of a player who has one."""
    return next((one for one in chat.playing(session) if one.rguid == rguid), None)


def ask(session, client, title, question, agreed, *values):
    """Calls agreed(client, session, *values), with the sessions that the two have by then, if he does. Both texts are keys.

    Whoever has blocked the role isn't asked, and has declined."""
    if records.has(client, chat.BLOCKED, session.rguid):
        return session.inform("Team_Declined", client.role["properties"]["Name"])
    waiting[client.rguid, session.rguid, question] = agreed, values
    client.send_custom(QUESTION, title, question, ("int64", session.rguid), session.role["properties"]["Name"])
    session.inform("Team_Asked", client.role["properties"]["Name"])


def withdraw(client, session, question):
    """The answer counts no more."""
    waiting.pop((client.rguid, session.rguid, question), None)


@answer(QUESTION)
def hear_answer(session, rguid, question, has_agreed):
    if not has_agreed:
        return decline(session, session.role["properties"], rguid, question)
    agreed, values = waiting.pop((session.rguid, rguid, question), (None, ()))
    host = client_of(session, rguid)
    if agreed and host:
        agreed(session, host, *values)
    else:
        session.inform("Question_Over")


def decline(session, player, rguid, question):
    """Tells who has asked, if he is still there. The session may be anybody's."""
    host = client_of(session, rguid)
    if waiting.pop((player["RGuid"], rguid, question), None) and host:
        host.inform("Team_Declined", player["Name"])


def decline_all(session, player):
    for who, rguid, question in list(waiting):
        if who == player["RGuid"]:
            decline(session, player, rguid, question)


@on("entering")
def begin_anew(session):
    """A client that was started again has no questions left."""
    if session.arrival == CHOSEN:
        decline_all(session, session.role["properties"])


@on("leaving")
def await_return(session):
    if not session.entered:  # it doesn't just go to another scene
        clock.after(SECONDS_TO_COME_BACK, give_up, session, session.role["properties"])


def give_up(session, player):
    if not client_of(session, player["RGuid"]):
        decline_all(session, player)
