"""What the role says comes back to it and goes to the other clients. Mika, who has none, answers a whisper."""
import itertools
from types import SimpleNamespace

import records
from feature import answer, command, on, request
from features import clock, items, store
from features.character import BODIES
from features.growth import companions
from features.units import PLAYER
from session import CHOSEN
from tables import table
from wire import Writer
from world import custom

CLIENT_SPEECH, SERVER_SPEECH = 10, 120
CHAT, PLAYER_INFO = 150, 885
PIECE, HIS_PARTNERS, BLOCK = 1, 4, 6  # what is asked for
# What players without a client have.
PARTNERS = [20010002, 20010003]
POWER_OF_A_LEVEL = 115  # a partner's
PIECES = {1: [600001, 600002], 2: [items.BOW, 600002]}  # by job
NEARBY, PRIVATE, TEAM, GUILD, FIGHTS, WORLD, SYSTEM, RECRUITING = 2, 3, 4, 6, 10, 11, 22, 25
TEXT = "001"

PROPERTIES = {"HeadFrame": "qword"}
SAID, BLOCKED = "ChatTimesRec", "BlackListRecord"
RECORDS = {BLOCKED: ["qword"], SAID: ["dword", "dword"]}  # channel, how many lines there today

# Players who are elsewhere; they also fill the rank lists.
NAMES_TAKEN = ["Mika", "Ren", "Sora", "Haru", "Yuna", "Daichi", "Aoi", "Riku", "Hana", "Taro", "Nori", "Emi"]
KINDS = [(1, 2, "Fox Lantern"), (2, 1, "White Crane"), (1, 1, "")]  # job, sex and guild
HEALTH = {"Hp": 850, "MaxHp": 1000, "Mp": 300, "MaxMp": 400}
OTHERS = [{"RGuid": 7101 + n, "Name": name, "Level": 24 - n, "Job": job, "Sex": sex, "Resource": BODIES[job, sex], "GuildName": guild,
           **HEALTH, "HpRatio": 85}
          for n, (name, (job, sex, guild)) in enumerate(zip(NAMES_TAKEN, itertools.cycle(KINDS)))]
MIKA, REN, TARO = (OTHERS[NAMES_TAKEN.index(name)] for name in ("Mika", "Ren", "Taro"))


@request(CLIENT_SPEECH)
def speak(session, body):
    text = body.text()
    session.tell("speech", text=text)
    session.send(Writer([SERVER_SPEECH]).identity(session.role["id"]).text0(text))


def playing(session):
    return [other for other in session.server.sessions if other.entered]


def with_clients(session):
    """The players who have a client, playing or not."""
    return [world.role["properties"] for world in session.server.worlds.values() if world.role]


def find_player(session, key, value):
    in_sight = [one["properties"] for one in session.world.objects.values() if "RGuid" in one["properties"]]
    return next((player for player in with_clients(session) + in_sight + OTHERS if player[key] == value), None)


def is_away(session, player):
    """Whether he isn't playing, or has been deleted, which the role is told."""
    if not player:
        session.inform("Player_Gone")
        return True
    away = any(player is one for one in with_clients(session)) and all(player is not other.role["properties"] for other in playing(session))
    if away:
        session.inform("Player_Away", player["Name"])
    return away


def line(channel, sender, content, parameters=(), receiver=None):
    head = [channel, sender["Name"], f"{sender['Job']},{sender['Sex']},{sender['RGuid']},"
            f"{sender.get('HeadFrame', 0)},{sender.get('ChatFrame', 0)},{sender.get('CurrTransPartner', 0)}", content]
    now = ("int64", int(clock.now() * 1000))
    if channel == PRIVATE:
        return custom(CHAT, [*head, now, receiver["Name"], ("int64", receiver["RGuid"]), 0, len(parameters), *parameters])
    return custom(CHAT, [*head, len(parameters), *parameters, now, "", 0])


def pay_for(session, channel):
    """Some channels cost something after a day's few free lines. False when the role can't afford one."""
    limit = table("chatlimitparam")[channel]
    if not limit.get("Param1"):
        return True
    if store.bought(session, channel, SAID) >= int(limit.get("FreeLimitTimes")) and not store.charge(session, money=limit.get("Param1")):
        return False
    store.count_purchase(session, channel, 1, SAID)
    return True


@on("new day")
def forget_lines(session, _is_new_week):
    records.clear(session, SAID)


def hears(other, session, channel, receiver):
    """Whether the other one is told what the role says in this channel."""
    listener, sender = other.role["properties"], session.role["properties"]
    if channel == PRIVATE:
        return listener in (sender, receiver)
    if channel == NEARBY:
        return other.world.scene_id == session.world.scene_id
    if channel == TEAM:
        return records.has(session, "team_rec", listener["RGuid"])
    return channel != GUILD or sender["GuildGuid"] == listener["GuildGuid"] != 0


@answer(CHAT)
def say(session, channel, receiver_id, content, *parameters):
    sender, receiver = session.role["properties"], find_player(session, "RGuid", receiver_id)
    if channel == PRIVATE and is_away(session, receiver):
        return
    if not pay_for(session, channel):
        return
    for other in playing(session):
        if hears(other, session, channel, receiver):
            other.send(line(channel, sender, content, parameters, receiver))
    if receiver and receiver["RGuid"] == MIKA["RGuid"]:
        mika_says(session, "Meet me at the gate!", PRIVATE)


@command("chat")
def mika_says(session, text, channel=WORLD, times=1, parameters=()):
    """Mika says something; "#" in it counts the times."""
    for number in range(1, times + 1):
        content = TEXT + (text.replace("#", str(number)) if times > 1 else text)
        session.send(line(channel, MIKA, content, parameters, session.role["properties"]))


def to_join(leader):
    """A link in a line of chat."""
    return f"[-1#Join_ChatTeamJoin_{leader}]"


@on("ready")
def welcome(session):
    if session.arrival == CHOSEN:
        session.send_custom(CHAT, SYSTEM, SYSTEM, "system", "", "Chat_Welcome")
        mika_says(session, "Anyone up for a dungeon? {0}", parameters=[to_join(MIKA["RGuid"])])


# Each line about fights is also on the main screen, so there are none about the many beaten monsters.

def tell_of_fight(session, outcome, other):
    session.send_custom(CHAT, SYSTEM, FIGHTS, "system", "", outcome, session.world.objects[other]["properties"]["Name"])


@on("killed")
def tell_of_victory(session, id):
    if session.world.objects[id]["properties"].get("Type") == PLAYER:
        tell_of_fight(session, "Chat_Victory", id)


@on("beaten")
def tell_of_defeat(session, by):
    """A trap has no name."""
    if by in session.world.objects and "Name" in session.world.objects[by]["properties"]:
        tell_of_fight(session, "Chat_Defeat", by)


def belongings(session, player):
    """What other features read in place of his session, also while he is away. None for whoever has no client."""
    world = next((world for world in session.server.worlds.values() if world.role and world.role["properties"] is player), None)
    return world and SimpleNamespace(world=world, role=world.role)


def power_of(player):
    return player.get("FightingCapacity", player["Level"] * 175)


def pieces_of(session, player):
    """What he wears, by kind."""
    own = belongings(session, player)
    worn = items.worn(own) if own else [
        {**items.stack(piece), "StrengthenLevel": (player["Level"] - 8) // 2} for piece in PIECES[player["Job"]]]
    return {int(items.CATALOGUE[one["ConfigID"]].get("EquipType")): one for one in worn}


def partners_of(session, player):
    """Those that fight beside him, with their power."""
    if own := belongings(session, player):
        return {partner: companions.own(own, partner)[1]["FightingPower"] for partner in companions.in_formation(own)}
    return dict.fromkeys(PARTNERS[:2 - player["Level"] % 2], player["Level"] * POWER_OF_A_LEVEL)


@answer(PLAYER_INFO)
def describe(session, what, who, slot=0, *_):
    """A player, by id or by name: one of his pieces, or else his page, which may tell of his partners."""
    player = find_player(session, "Name" if isinstance(who, str) else "RGuid", who)
    if not player:
        session.inform("Player_Gone")
    elif what == PIECE:
        if piece := pieces_of(session, player).get(slot):
            session.send_custom(PLAYER_INFO, PIECE, ("int64", piece["ConfigID"]))
    else:
        partners = partners_of(session, player) if what == HIS_PARTNERS else []
        session.send_custom(PLAYER_INFO, what, ("int64", player["RGuid"]), player["Name"], player["Level"], player["Job"], player["Sex"],
                            player.get("GuildName", ""), *(("int64", partner) for partner in partners))


@answer(PLAYER_INFO, BLOCK)
def block(session, rguid):
    """The client hears nothing of who is on the list. The next time takes him off it."""
    player = find_player(session, "RGuid", rguid)
    if not player:
        return session.inform("Player_Gone")
    name = player["Name"]
    if not records.has(session, BLOCKED, rguid):
        records.append(session, BLOCKED, [rguid])
        session.inform("Player_Blocked", name)
    else:
        records.remove(session, BLOCKED, rguid)
        session.inform("Player_Unblocked", name)
