#!/usr/bin/env python3
"""A small play server: the text server that names it, login, a scene with objects, containers and messages.

Prints one JSON line per event, first {"event": "ready", "text_port": N, "game_port": N}. Reads commands, one JSON
object a line, from its standard input, and ends with it:

  {"do": "add", "object": {"id": [9, 1], "position": [1, 0, 2], "properties": {"Name": "Fox"}}}
  {"do": "remove", "id": [9, 1]}       {"do": "change", "id": [9, 1], "properties": {"HP": 5}}
  {"do": "move", "id": [9, 1], "position": [3, 0, 4]}
  {"do": "rows", "id": [1, 1], "record": "capital_rec", "rows": [[4, "yu", 7]], "start": 0}
  {"do": "custom", "id": 457, "arguments": [0, "127.0.0.1", 2001, "text", 3]}
  {"do": "error", "code": 20116}       an error code; 20116 kicks the player out
  {"do": "message", "hex": "7c0000"}   a message as it is          {"do": "raw", "hex": "ff"}  bytes outside any frame
  {"do": "drop"}                       closes the connection       {"do": "cut", "hex": "..."} sends bytes, then closes
  {"do": "silent", "on": true}         takes everything, answers nothing
  {"do": "delay", "seconds": 2}        answers late
  {"do": "refuse", "on": true}         closes new connections at once
  {"do": "text", "line": "version_error"}  what the text server answers from now on
"""
import argparse
import asyncio
import json
import pathlib
import sys

from session import Session
from wire import Writer
from world import World, custom


class Server:
    def __init__(self, keys, roles):
        self.keys = keys
        self.world = World()
        self.roles = {name: "" for name in roles}
        self.login_strings, self.playing = {}, {}
        self.session = None
        self.refusing = False
        self.text_line = None

    def tell(self, event, **facts):
        print(json.dumps({"event": event, **facts}), flush=True)

    async def text_client(self, reader, writer):
        try:
            request = (await reader.readuntil(b"\r\n")).decode("ascii", "replace").strip()
            self.tell("text", request=request)
            writer.write(((self.text_line or f"svrlist $127.0.0.1 {self.game_port}") + "\r\n").encode())
            await reader.read()
        except (asyncio.IncompleteReadError, ConnectionError):
            pass
        finally:
            writer.close()

    async def game_client(self, reader, writer):
        if self.refusing:
            writer.close()
            return
        self.session = Session(self, reader, writer)
        await self.session.run()

    def obey(self, command):
        session, world, do = self.session, self.world, command["do"]
        if do == "add":
            session.send(world.add_object(command["object"]))
        elif do == "remove":
            session.send(world.remove_object(command["id"]))
        elif do == "change":
            session.send(world.change_object(command["id"], command["properties"]))
        elif do == "move":
            session.send(world.move_object(command["id"], command["position"]))
        elif do == "rows":
            session.send(world.add_rows(command["id"], command["record"], command["rows"], command.get("start", 0)))
        elif do == "custom":
            session.send(custom(command["id"], command["arguments"]))
        elif do == "error":
            session.send(Writer([136]).put("i", command["code"]))
        elif do == "message":
            session.send(bytes.fromhex(command["hex"]))
        elif do == "raw":
            session.send_raw(bytes.fromhex(command["hex"]))
        elif do == "cut":
            session.send_raw(bytes.fromhex(command["hex"]))
            session.writer.close()
        elif do == "drop":
            session.writer.close()
        elif do == "silent":
            session.silent = command["on"]
        elif do == "delay":
            session.delay = command["seconds"]
        elif do == "refuse":
            self.refusing = command["on"]
        elif do == "text":
            self.text_line = command["line"]
        else:
            raise ValueError(f"unknown command {do}")

    async def run(self, text_port, game_port):
        text = await asyncio.start_server(self.text_client, "127.0.0.1", text_port)
        game = await asyncio.start_server(self.game_client, "127.0.0.1", game_port)
        self.game_port = game.sockets[0].getsockname()[1]
        self.tell("ready", text_port=text.sockets[0].getsockname()[1], game_port=self.game_port)
        commands = asyncio.StreamReader()
        await asyncio.get_running_loop().connect_read_pipe(lambda: asyncio.StreamReaderProtocol(commands), sys.stdin)
        while line := await commands.readline():
            try:
                self.obey(json.loads(line))
            except Exception as error:  # a faulty command is the tester's to see; the server goes on
                self.tell("fault", text=f"{type(error).__name__}: {error}")


def main():
    cli = argparse.ArgumentParser(description=__doc__, formatter_class=argparse.RawDescriptionHelpFormatter)
    cli.add_argument("--text-port", type=int, default=0)
    cli.add_argument("--game-port", type=int, default=0)
    cli.add_argument("--keys", default=pathlib.Path(__file__).with_name("keys.json"), help="the secrets shared with the client")
    cli.add_argument("--role", action="append", default=[], help="a role that the account has already")
    args = cli.parse_args()
    keys = json.loads(pathlib.Path(args.keys).read_text())
    asyncio.run(Server(keys, args.role).run(args.text_port, args.game_port))


if __name__ == "__main__":
    main()
