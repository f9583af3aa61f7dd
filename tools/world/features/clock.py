"""The heartbeat and the server's time."""
import time

from feature import answer, command

CLIENT_HEART_BEAT, CLIENT_GET_TIME = 4, 521
SERVER_HEART_BEAT, SERVER_TIME = 11, 355
OPENED = int(time.time()) - 1800  # when this server opened

skipped = 0  # seconds


def now():
    return time.time() + skipped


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
    session.announce("skipped")
