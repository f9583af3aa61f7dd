"""The time by which the world goes: the real one, or the seconds that a test has played."""
import asyncio
import heapq
import itertools
import time

played = None  # by the test's clock, once it has told it
ahead = 0  # how far that is behind the date, in seconds
waiting, numbers = [], itertools.count()  # what is due, for a test; those due at once keep their order


def now():
    return time.time() if played is None else played + ahead


def after(seconds, function, *arguments):
    """Calls function(*arguments) after so many seconds."""
    if played is None:
        asyncio.get_running_loop().call_later(seconds, function, *arguments)
    else:
        heapq.heappush(waiting, (played + seconds, next(numbers), function, arguments))


def play_on(until):
    """A test has played until then by its clock, and what has come due happens. From the first call on, only this lets time pass."""
    global played, ahead
    if played is None:
        ahead = time.time() - until
    played = until
    while waiting and waiting[0][0] <= played:
        *_, function, arguments = heapq.heappop(waiting)
        asyncio.get_running_loop().call_soon(function, *arguments)
