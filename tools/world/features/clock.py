"""The heartbeat, the server's time and its days."""
import datetime
import time
from collections import Counter

import worldtime
from feature import answer, command, on
from worldtime import after  # for clock.after

CLIENT_HEART_BEAT, CLIENT_GET_TIME = 4, 521
SERVER_HEART_BEAT, SERVER_TIME = 11, 355
OPENED = int(time.time()) - 1800  # when this server opened

skipped = 0  # seconds


def now():
    return worldtime.now() + skipped


def today():
    return datetime.date.fromtimestamp(now())


def week():
    """Its number, which grows by one each Monday."""
    return (today().toordinal() - 1) // 7


def end_of_week():
    monday = today() + datetime.timedelta(days=7 - today().weekday())
    return int(datetime.datetime.combine(monday, datetime.time()).timestamp())


class Daily(Counter):
    """Counts, by any key, what is allowed so often a day. Each day begins with 0."""
    period = staticmethod(today)

    def __getitem__(self, key):
        return super().__getitem__((self.period(), key))

    def __setitem__(self, key, count):
        super().__setitem__((self.period(), key), count)


class Weekly(Daily):
    period = staticmethod(lambda: today().isocalendar()[:2])


days = {}  # on which the roles were here last


@on("ready")
def go_on(session):
    session.repeat(1, tick)


def tick(session):
    role = session.rguid
    before, days[role] = days.get(role, today()), today()
    if before != today():
        session.announce("new day", before.isocalendar()[:2] != today().isocalendar()[:2])
    session.announce("tick")


@answer(CLIENT_HEART_BEAT)
def beat(session, *_):
    session.send_custom(SERVER_HEART_BEAT)


@answer(CLIENT_GET_TIME)
def tell_time(session, *_):
    at, zone = now(), time.localtime().tm_gmtoff // 3600
    session.send_custom(SERVER_TIME, ("int64", int(at)), ("int64", int(at * 1000)), zone, 0)


@command("skip time")
def skip_time(session, seconds):
    """The server's clock jumps ahead."""
    global skipped
    skipped += seconds
    tell_time(session)
    tick(session)
