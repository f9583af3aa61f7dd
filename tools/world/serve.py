#!/usr/bin/env python3
"""A small play server: the text server that names it, login, a scene with objects, containers and messages.
What the world holds and what the server answers comes from the modules in features/; feature.py tells how to write one.

Its web side, with the commands for that, is web.py.

With --run CLIENT... it starts a client, which finds the web side's address in WEB_ROOTS, and ends with it.

Otherwise it prints one JSON line per event, first {"event": "started", "text_port": N, "game_port": N, "web": URL},
reads commands, one JSON object a line, from its standard input, and ends with that:

  {"do": "add", "object": {"id": [9, 1], "position": [1, 0, 2], "properties": {"Name": "Fox"}}}
  {"do": "remove", "id": [9, 1]}       {"do": "change", "id": [9, 1], "properties": {"Hp": 5}}
  {"do": "move", "id": [9, 1], "position": [3, 0, 4]}
  {"do": "burst", "count": 2000}       adds as many objects with 40 properties each, all at once
  {"do": "rows", "id": [1, 1], "record": "capital_rec", "rows": [[4, 4, 7, 7]], "start": 0}
  {"do": "remove row", "id": [1, 1], "record": "capital_rec", "row": 0}
  {"do": "cell", "id": [1, 1], "record": "capital_rec", "row": 0, "column": 2, "value": 8}
  {"do": "item", "view": 2, "place": 7, "properties": {"ConfigID": 500003}}  {"do": "remove item", "view": 2, "place": 7}
  {"do": "custom", "id": 457, "arguments": [0, "127.0.0.1", 2001, "text", 3]}
  {"do": "transfer", "arguments": ["account", "string", "string there", "127.0.0.1", 2001, 3]}  to another server
  {"do": "settle"}                     tells when all that had arrived is answered, as the event "settled"
  {"do": "settle", "now": 12.5}        the same, and from now on time passes only by these seconds of the test's clock
  {"do": "facts"}                      tells what the world has now, as the event "facts"
  {"do": "role", "name": "R"}          the account has one more role
  {"do": "client", "program": "P"}     where the client is that a feature may start
  {"do": "admit", "account": "A", "string": "S", "role": "R"}  lets a client in that another server sends here

Faults:

  {"do": "error", "code": 20116}       an error code; 20116 kicks the player out
  {"do": "queue", "position": 5}       the server is full: who logs in waits for a place; 0: he gets it
  {"do": "drop"}                       closes the connection
  {"do": "cut", "message": 104}        closes it in the middle of the next message of this number
  {"do": "silent", "on": true}         takes everything, answers nothing
  {"do": "delay", "seconds": 2}        answers late
  {"do": "message", "hex": "7c0000"}   a message as it is          {"do": "raw", "hex": "ff"}  bytes outside any frame
  {"do": "refuse", "on": true}         takes no connections
  {"do": "text", "line": "version_error"}  what the text server answers from now on; null: nothing
"""
import argparse
import asyncio
import inspect
import itertools
import json
import os
import pathlib
import signal
import socket
import sys

import feature
import worldtime
from keeping import Keeping
from session import Session, described
from web import Web
from wire import Writer
from world import World, arguments_of, custom, is_taken

HOST = "127.0.0.1"
TURNS_TO_SETTLE = 20  # of the event loop, in which a connection is taken and its first message answered

# The commands that send a message: what changes the world, and what only says something.
CHANGES = {"add": World.add_object, "remove": World.remove_object, "change": World.change_object, "move": World.move_object,
           "rows": World.add_rows, "remove row": World.remove_row, "cell": World.set_cell, "item": World.add_item,
           "remove item": World.remove_item}
MESSAGES = {"custom": lambda id, arguments: custom(id, arguments),
            "transfer": lambda arguments: arguments_of(Writer([145]), arguments),
            "error": lambda code: Writer([136]).put("i", code),
            "message": lambda hex: bytes.fromhex(hex)}


class Server:
    def __init__(self, keys, roles, features, published, client, kept):
        self.keys, self.client = keys, client
        self.web = Web(self, published)
        self.world = World(features)
        self.kept = kept  # the accounts and their roles
        self.roles = roles  # that every account has from the beginning
        self.names_taken = {name for feature in features for name in getattr(feature, "NAMES_TAKEN", [])}
        self.login_strings, self.playing = {}, {}  # by account
        self.session = None  # the one that commands are for
        self.sessions = []  # all that are connected
        self.worlds = {}  # by account and role
        self.cut = None  # the message in which the connection is cut
        self.unanswered = set()  # the custom messages of which it has said so
        self.position = 0  # in the queue, of who logs in while the server is full
        self.game = None

    def tell(self, event, **facts):
        print(json.dumps({"event": event, **facts}), flush=True)

    async def text_client(self, reader, writer):
        try:
            request = (await reader.readuntil(b"\r\n")).decode("ascii", "replace").strip()
            self.tell("text", request=request)
            if self.text_line is not None:
                writer.write((self.text_line + "\r\n").encode())
            await reader.read()
        except (asyncio.IncompleteReadError, ConnectionError, asyncio.CancelledError):
            pass
        finally:
            writer.close()

    async def game_client(self, reader, writer):
        self.session = session = Session(self, reader, writer)
        self.sessions.append(session)
        await session.run()
        self.sessions.remove(session)

    def roles_of(self, account):
        if account not in self.kept.roles:
            self.kept.roles[account] = {}
            for name in self.roles:
                self.kept.add_role(account, name)
        return self.kept.roles[account]

    def has_role(self, name):
        return is_taken(name, itertools.chain(self.names_taken, *self.kept.roles.values()))

    def world_for(self, session, role):
        """Each role has a world of its own. Commands are for the account that played first, if it is there."""
        if (session.account, role) not in self.worlds:
            self.worlds[session.account, role] = self.world.for_another_role() if self.world.role else self.world
        first, _ = next(iter(self.worlds))
        hosts = [other for other in self.sessions if other.entered and other.account == first]
        self.session = hosts[-1] if hosts else session
        return self.worlds[session.account, role]

    def reach(self, world, function, *arguments):
        """Calls function(session, *arguments) with the connection that plays the role of this world, or the next that does."""
        for session in self.sessions:
            if session.entered and session.world is world and not session.writer.is_closing():
                return function(session, *arguments)
        world.overdue.append((function, arguments))

    def seeing(self, one):
        """A connection whose client is shown this object, first its own for a player's role. None when nobody is there."""
        own = [session for session in self.sessions if session.entered and session.role is one]
        near = [session for session in self.sessions if session.sees_scene and session.world.objects.get(tuple(one["id"])) is one]
        return next(iter(own + near), None)

    def change(self, one, **properties):
        """For what goes on in a scene, whoever began it and whoever is there by now."""
        if session := self.seeing(one):
            session.change_for_all(one["id"], **properties)
        else:
            one["properties"].update(properties)

    def remove(self, objects, id):
        """From the scene that has these objects, whoever is there by now."""
        if id in objects:
            session = next((one for one in self.sessions if one.entered and one.world.objects is objects), None)
            session.send_to_all(session.world.remove_object(id)) if session else objects.pop(id)

    async def listen(self, port):
        self.game = await asyncio.start_server(self.game_client, HOST, port, reuse_port=True)
        self.game_port = self.game.sockets[0].getsockname()[1]

    async def refuse(self, on):
        if on:
            # Bound without listening, it keeps the port, which another test's server could take meanwhile.
            self.placeholder = socket.socket()
            self.placeholder.setsockopt(socket.SOL_SOCKET, socket.SO_REUSEPORT, 1)
            self.placeholder.bind((HOST, self.game_port))
            self.game.close()
        else:
            await self.listen(self.game_port)
            self.placeholder.close()

    def burst(self, count):
        world, types = self.world, self.world.property_types
        objects, first = [], 1000 + len(world.objects)
        for number in range(first, first + count):
            values = {"string": f"object {number}", "object": [number, 1]}
            properties = {name: values.get(kind, number % 100) for name, kind in list(types.items())[:40]}
            objects.append({"id": [number, 1], "properties": properties})
            world.objects[number, 1] = objects[-1]
        messages = [world.show_objects(objects[start:start + 100])[0] for start in range(0, count, 100)]
        self.session.send_raw(b"".join(map(self.session.frame, messages)))

    def queue(self, position):
        self.position = position
        for session in self.sessions:
            if session.waiting:
                session.login(session.waiting)

    async def obey(self, do, **given):
        session = self.session
        if do in CHANGES:
            send = session.send_to_all if do in ("add", "remove", "change", "move") else session.send
            send(CHANGES[do](self.world, **given))
        elif do in MESSAGES:
            session.send(MESSAGES[do](**given))
        elif do in feature.commands:
            feature.commands[do](session, **given)
        elif do in self.web.commands:
            self.web.commands[do](**given)
        elif do == "burst":
            self.burst(**given)
        elif do == "queue":
            self.queue(**given)
        elif do == "settle":
            if "now" in given:
                worldtime.play_on(given["now"])
            for _ in range(TURNS_TO_SETTLE):
                await asyncio.sleep(0)
            self.tell("settled")
        elif do == "facts":
            self.tell("facts", **self.world.facts())
        elif do == "role":
            self.roles.append(given["name"])
            for account in self.kept.roles:
                self.kept.add_role(account, given["name"])
        elif do == "admit":
            self.login_strings[given["account"]] = given["string"]
            self.playing[given["account"]] = given["role"]
        elif do == "client":
            self.client = given["program"]
        elif do == "raw":
            session.send_raw(bytes.fromhex(given["hex"]))
        elif do == "cut":
            self.cut = given["message"]
        elif do == "drop":
            session.writer.close()
        elif do == "silent":
            session.silent = given["on"]
        elif do == "delay":
            session.delay = given["seconds"]
        elif do == "refuse":
            await self.refuse(**given)
        elif do == "text":
            self.text_line = given["line"]
        else:
            raise ValueError(f"unknown command {do}")

    async def start(self):
        text = await asyncio.start_server(self.text_client, HOST, 0)
        await self.listen(0)
        self.text_line = f"svrlist ${HOST} {self.game_port}"
        self.text_port = text.sockets[0].getsockname()[1]
        await self.web.listen(HOST)

    async def run_client(self, command):
        # The log is the client's, but for what goes wrong here.
        self.tell = lambda event, **facts: event in ("fault", "unanswered") and print("play server:", facts["text"], file=sys.stderr)
        await self.start()
        client = await self.start_client(*command)
        asyncio.get_running_loop().add_signal_handler(signal.SIGTERM, client.terminate)
        return await client.wait()

    def start_client(self, *command, **options):
        environment = {**os.environ, "WEB_ROOTS": f"{self.web.address}/"}
        return asyncio.create_subprocess_exec(*command, env=environment, **options)

    async def take_commands(self):
        await self.start()
        self.tell("started", text_port=self.text_port, game_port=self.game_port, web=self.web.address)
        commands = asyncio.StreamReader()
        await asyncio.get_running_loop().connect_read_pipe(lambda: asyncio.StreamReaderProtocol(commands), sys.stdin)
        while line := await commands.readline():
            try:
                await self.obey(**json.loads(line))
            except Exception as error:  # a faulty command is the tester's to see; the server goes on
                self.tell("fault", text=f"{line.decode().strip()}: {described(error)}")


def describe_commands():
    lines = [f"  {name}({', '.join(list(inspect.signature(function).parameters)[1:])})  {function.__doc__ or ''}"
             for name, function in feature.commands.items()]
    return "\n".join(["The features' commands:", "", *lines])


def file_of_accounts(client):
    """In the data folder of a client that a person plays. A script, as without a display, begins without accounts."""
    has_display = os.environ.get("DISPLAY") or os.environ.get("WAYLAND_DISPLAY")
    if not client or not has_display or {"--play", "--picture"} & set(client):
        return None
    folder = client[client.index("--data") + 1] if "--data" in client[:-1] else pathlib.Path(client[0]).with_name("data")
    return pathlib.Path(folder) / "accounts.json"


def main():
    features = feature.load_all()
    cli = argparse.ArgumentParser(description=__doc__, epilog=describe_commands(),
                                  formatter_class=argparse.RawDescriptionHelpFormatter)
    cli.add_argument("--keys", default=pathlib.Path(__file__).with_name("keys.json"), help="the secrets shared with the client")
    cli.add_argument("--role", action="append", default=[], help="a role that the account has already")
    cli.add_argument("--accounts", help="the file that keeps them; without it they end with the server, unless a person plays")
    cli.add_argument("--publish", type=pathlib.Path, default="build/plain/packaged", help="the folder of the resources")
    cli.add_argument("--run", nargs=argparse.REMAINDER, metavar="CLIENT")
    args = cli.parse_args()
    keys = json.loads(pathlib.Path(args.keys).read_text())
    kept = Keeping(args.accounts or file_of_accounts(args.run))
    server = Server(keys, args.role, features, args.publish, args.run and args.run[0], kept)
    try:
        sys.exit(asyncio.run(server.run_client(args.run) if args.run else server.take_commands()))
    except KeyboardInterrupt:
        sys.exit(130)
    finally:
        kept.finish()


if __name__ == "__main__":
    main()
