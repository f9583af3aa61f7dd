"""The heartbeat and the server's time."""
import time

from feature import answer

CLIENT_HEART_BEAT, CLIENT_GET_TIME = 4, 521
SERVER_HEART_BEAT, SERVER_TIME = 11, 355


@answer(CLIENT_HEART_BEAT)
def beat(session, *_):
    session.send_custom(SERVER_HEART_BEAT)


@answer(CLIENT_GET_TIME)
def tell_time(session, *_):
    now, zone = time.time(), time.localtime().tm_gmtoff // 3600
    session.send_custom(SERVER_TIME, ("int64", int(now)), ("int64", int(now * 1000)), zone, 0)
