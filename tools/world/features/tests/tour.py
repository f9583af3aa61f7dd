"""What the client's tour can't bring about by taps."""
import asyncio
import subprocess
import tempfile

from feature import answer

TOUR = 9000

companions = set()


@answer(TOUR, "drop")
def drop(session):
    session.writer.close()


@answer(TOUR, "invite")
def invite(session, script):
    """A second client comes, played by that script."""
    companion = asyncio.create_task(play(session.server, script))
    companions.add(companion)
    companion.add_done_callback(companions.discard)


async def play(server, script):
    with tempfile.TemporaryDirectory() as data:
        client = await server.start_client(server.client, "--play", script, "--data", data, stdout=subprocess.DEVNULL)
        try:
            await client.wait()
        finally:  # this server may end first
            if client.returncode is None:
                client.kill()
                await client.wait()
