"""What a guild gives its members: wages by position and for work, red packets, and the chests of its tasks.

Work is what the guild's log says that the role has done."""
from features import clock, quests, store
from features.social.guilds import GUILD, RED_POINT, TAKE_RED_PACKET, TAKE_WAGE, guild_of, member_request, when_told
from features.social.guild_offices import may
from tables import rows, table

WORK, TAKE_DUE, TAKE_CHEST, GIVE_PACKET = 213, 214, 220, 221
EVENTS = {1: "CheckedIn", 2: "Donated", 3: "Helped", 4: "Ordered", 5: "Feasted"}  # by the "Type" of the work
WAGES = {int(wage.get("Type")): wage for group in rows("guild_big_wage") for wage in group}
RULES = table("guild_setting")[1]

# By the roles' ids.
wages_taken, chests_taken = set(), {}
paid = {}  # how often; also by the type of the work
packets_taken, packets_given = set(), {}  # the first with the packets' ids


@member_request(TAKE_WAGE)
def take_wage(session, _guild):
    role = session.role["properties"]
    if role["RGuid"] in wages_taken:
        return session.inform("Guild_WageTaken")
    wages_taken.add(role["RGuid"])
    position = next(row for row in rows("guild_position") if row.get("Position") == str(role["GuildPosition"]))
    part = int(RULES.get("ManageWagesBase")) * int(position.get("ManageWagesRotate")) // 100
    store.pay(session, store.COPPER, -int(table("guild_wage")[1].get("Money")) - part)


# Wages for work, each up to the number that is paid.

def done(session, guild, kind):
    return min(guild.times(session.role["properties"]["Name"], EVENTS[kind]), int(WAGES[kind].get("MaxCount")))


@member_request(WORK)
def tell_work(session, guild):
    role = session.role["properties"]["RGuid"]
    session.send_custom(GUILD, WORK, *(value for kind in WAGES for value in (kind, done(session, guild, kind), paid.get((role, kind), 0))))


@member_request(TAKE_DUE)
def pay(session, guild):
    role, due = session.role["properties"]["RGuid"], 0
    for kind, wage in WAGES.items():
        times = done(session, guild, kind)
        due += (times - paid.get((role, kind), 0)) * int(wage.get("Money"))
        paid[role, kind] = times
    if not due:
        return session.inform("Guild_NothingDue")
    store.pay(session, store.COPPER, -due)
    tell_work(session, guild)


@member_request(TAKE_CHEST)
def take_chest(session, guild):
    """The chest of the role's next step."""
    role = session.role["properties"]
    step = chests_taken.get(role["RGuid"], 0) + 1
    chest = next((row for row in rows("guild_task_base") if row.get("step") == str(step)), None)
    if chest is None:
        return session.inform("Guild_NoChest")
    missing = int(chest.get("stepnum")) - guild.times(role["Name"], "Helped")
    if missing > 0:
        return session.inform("Guild_ChestClosed", missing)
    chests_taken[role["RGuid"]] = step
    quests.give_reward(session, int(chest.get("extradrop")))


# Red packets: the guild's own of the day, and then those of its members. Each member takes a share of each.

def waiting_for(role, guild):
    """The packets that the role has no share of yet, as ids and kinds."""
    today, now = divmod(clock.now(), store.DAY)
    own = [row for _, row in sorted(table("guild_active_redpack").items())
           if guild.activity >= int(row.get("Active")) and int(row.get("TimeMin")) <= now <= int(row.get("TimeMax"))]
    fresh = [(given, kind) for given, kind in guild.packets if given + int(RULES.get("RedPackActiveTime")) > clock.now()]
    return [one for one in [(today, int(row.get("ConfigId"))) for row in own[-1:]] + fresh if (role, one[0]) not in packets_taken]


@member_request(TAKE_RED_PACKET)
def take_packet(session, guild):
    role = session.role["properties"]["RGuid"]
    waiting = waiting_for(role, guild)
    if not waiting:
        return session.inform("Guild_RedPacketTaken")
    id, kind = waiting[0]
    packets_taken.add((role, id))
    packet = table("guild_redpack")[kind]
    share = int(packet.get("Money")) // int(packet.get("Amount"))
    store.pay(session, store.COPPER, -share)
    session.inform("Guild_ShareTaken", share)
    tell_packets(session)


@member_request(GIVE_PACKET)
def give_packet(session, guild, kind):
    role, packet = session.role["properties"], table("guild_redpack")[kind]
    if not may(session, "RedPacke"):
        return
    if packets_given.get(role["RGuid"], 0) >= int(RULES.get("RedPackCountLimit")):
        return session.inform("Guild_PacketsGiven")
    if not store.pay(session, store.COPPER, int(packet.get("Money"))):
        return session.inform("Refused_Money")
    packets_given[role["RGuid"]] = packets_given.get(role["RGuid"], 0) + 1
    guild.packets.append((clock.now(), kind))
    guild.note("Gave", role["Name"], int(packet.get("Money")))
    session.inform("Guild_PacketGiven")
    tell_packets(session)


def tell_packets(session):
    if guild := guild_of(session):
        waiting = waiting_for(session.role["properties"]["RGuid"], guild)
        session.send_custom(GUILD, RED_POINT, ("int64", int(bool(waiting))))


when_told.append(tell_packets)
