"""The wages for work: what the guild's log says that the role has done, each up to the number that is paid."""
from features import store
from features.social.guilds import GUILD, TAKE_DUE, WORK, member_request
from tables import rows

EVENTS = {1: "CheckedIn", 2: "Donated", 3: "Helped", 4: "Ordered", 5: "Feasted"}  # by the "Type" of the work
WAGES = {int(wage.get("Type")): wage for group in rows("guild_big_wage") for wage in group}

paid = {}  # how often, by the role's id and the type


def done(session, guild, kind):
    name = session.role["properties"]["Name"]
    times = sum(event == EVENTS[kind] and who == name for _, event, who, *_ in guild.log)
    return min(times, int(WAGES[kind].get("MaxCount")))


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
