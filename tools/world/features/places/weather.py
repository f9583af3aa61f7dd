"""The time of day and the weather, which all scenes share. The time of day is what ends a client's loading screen."""
from feature import answer, command, on

DAY_NIGHT, WEATHER, ASK_FOR_DAY_NIGHT, ASK_FOR_WEATHER = 365, 366, 363, 482
TIMES, KINDS = {"day": 1, "night": 2}, {"clear": 0, "rain": 1, "snow": 2}
now = {"time": "day", "kind": "clear"}


@answer(ASK_FOR_DAY_NIGHT)
def tell_time(session, *_, gradual=False):
    session.send_custom(DAY_NIGHT, 2, TIMES[now["time"]], int(gradual))


@answer(ASK_FOR_WEATHER)
def tell_weather(session, *_, gradual=False):
    for_beginners = KINDS["clear"]
    session.send_custom(WEATHER, 0, KINDS[now["kind"]], 0, 0, for_beginners, int(gradual))


@on("ready")
def greet(session):
    tell_time(session)
    tell_weather(session)


@command("time")
def change_time(session, to, gradual=False):
    """Makes it "day" or "night"."""
    now["time"] = to
    tell_time(session, gradual=gradual)


@command("weather")
def change_weather(session, to, gradual=False):
    """Makes it "clear", "rain" or "snow"."""
    now["kind"] = to
    tell_weather(session, gradual=gradual)


@command("weather effect")
def show_effect(session, name, at=None):
    """Shows a common effect at [x, y, z, yaw], or takes it away."""
    session.send_custom(WEATHER, 1, int(at is not None), name, ",".join(map(str, at or [])))
