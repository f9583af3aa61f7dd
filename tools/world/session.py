"""One client's connection: what it sends, and what the server answers by itself."""
import asyncio
import struct
import time

import wire
from wire import Reader, Writer
from world import custom

LOGIN, CREATE_ROLE, DELETE_ROLE, CHOOSE_ROLE, READY, CUSTOM, MOVE, SPEECH, RET_ENCODE, BEAT = 1, 2, 3, 4, 6, 7, 8, 10, 12, 25

SERVER_HEART_BEAT, SERVER_READY, SERVER_TIME = 11, 212, 355
CLIENT_HEART_BEAT, CLIENT_GET_TIME = 4, 521


class Session:
    def __init__(self, server, reader, writer):
        self.server, self.reader, self.writer = server, reader, writer
        self.silent = False  # reads and answers nothing
        self.delay = 0
        self.serial = 1
        self.player = (1, 1)

    async def run(self):
        self.server.tell("connected")
        try:
            if self.server.keys["cipher"]:
                await self.read_token()
            while True:
                message = await self.read_message()
                if self.silent:
                    continue
                if self.delay:
                    await asyncio.sleep(self.delay)
                self.handle(message)
        except (asyncio.IncompleteReadError, ConnectionError):
            self.server.tell("closed")
        finally:
            self.writer.close()

    async def read_token(self):
        """The first frame of an enciphered connection names the key that the client uses."""
        size = struct.unpack("<i", await self.reader.readexactly(4))[0]
        frame = await self.reader.readexactly(size)
        mask = self.server.keys["token_mask"].to_bytes(4, "little")
        token = bytes(byte ^ mask[i % 4] for i, byte in enumerate(frame[:-2])).decode("ascii", "replace")
        if frame[-2:] != b"\xdd\xdd" or token != self.server.keys["token"]:
            self.server.tell("bad token")
            raise ConnectionError
        self.server.tell("token")

    async def read_message(self):
        keys = self.server.keys
        payload = await self.reader.readexactly(struct.unpack("<i", await self.reader.readexactly(4))[0])
        if keys["cipher"]:
            payload = wire.cipher(bytes.fromhex(keys["key"]), payload[:4], payload[4:])
        return payload[4:] if keys["check"] else payload

    def send(self, message):
        payload = bytes(message.bytes if isinstance(message, Writer) else message)
        self.serial = (self.serial * 1103515245 + 12345) & 0xFFFFFFFF
        self.send_raw(wire.server_frame(bytes.fromhex(self.server.keys["key"]), self.serial, payload))

    def send_raw(self, data):
        if not self.writer.is_closing():
            self.writer.write(data)

    def handle(self, message):
        kind, body = message[0], Reader(message[1:])
        answer = {
            LOGIN: self.login, CREATE_ROLE: self.create_role, DELETE_ROLE: self.delete_role,
            CHOOSE_ROLE: self.choose_role, CUSTOM: self.custom, MOVE: self.move, SPEECH: self.speech,
        }.get(kind)
        if answer:
            answer(body)
        else:
            self.server.tell("message", id=kind)

    def login(self, body):
        body.take("i")
        account, second, third = body.text(), body.text(), body.text()
        coming_back = second == "password"  # a client that was here before shows the string it was given
        self.server.tell("login", account=account, again=coming_back)
        if coming_back and third != self.server.login_strings.get(account):
            self.send(Writer([136]).put("i", 20130))
            return
        self.server.login_strings.setdefault(account, f"pass-{account}-{len(self.server.login_strings)}")
        self.account = account
        self.send(Writer([146]).text(self.server.login_strings[account]).text(account))
        self.send_roles()
        if coming_back and account in self.server.playing:
            self.enter(self.server.playing[account])

    def send_roles(self):
        now = time.localtime()
        roles = self.server.roles
        message = Writer([101]).put("9i", 1, 0, now.tm_year, now.tm_mon, now.tm_mday, now.tm_hour, now.tm_min, now.tm_sec, len(roles))
        for index, (name, parameter) in enumerate(roles.items()):
            message.put("ii", index, 0).text(name).text(parameter).put("idq", 0, 0.0, 0)
        self.send(message)

    def create_role(self, body):
        _, temporary, name = body.take("i"), body.take("B"), body.text()
        self.server.tell("create role", name=name, temporary=temporary)
        self.server.roles[name or "Guide"] = f"PlayerTemp,{temporary}" if temporary else ""
        self.send_roles()

    def delete_role(self, body):
        name = body.text()
        self.server.tell("delete role", name=name)
        self.server.roles.pop(name, None)
        self.send_roles()

    def choose_role(self, body):
        name = body.text()
        self.server.tell("choose role", name=name)
        self.server.playing[self.account] = name
        self.enter(name)

    def enter(self, name):
        """Puts the role into the scene and shows it everything around it."""
        world = self.server.world
        player = {**world.data["player"], "id": self.player}
        player["properties"] = {"Name": name, **player["properties"]}
        self.send(world.property_table())
        self.send(world.record_table())
        self.send(world.entry_scene(self.player))
        self.send(world.add_object(player))
        for record, rows in player["records"].items():
            self.send(world.add_rows(self.player, record, rows))
        self.send(world.add_objects([one for identity, one in world.objects.items() if identity != self.player]))
        for view in world.data["views"]:
            self.send(world.create_view(view["number"], view["capacity"]))
            for place, values in view["items"].items():
                self.send(world.add_item(view["number"], int(place), values))
        self.send(custom(SERVER_READY, []))

    def custom(self, body):
        count = body.take("h")
        number, *arguments = [body.argument() for _ in range(count)]
        if number == CLIENT_HEART_BEAT:
            self.send(custom(SERVER_HEART_BEAT, []))
        elif number == CLIENT_GET_TIME:
            now = time.time()
            zone = time.localtime().tm_gmtoff // 3600
            self.send(custom(SERVER_TIME, [("int64", int(now)), ("int64", int(now * 1000)), zone, 0]))
        self.server.tell("custom", id=number, arguments=arguments)

    def move(self, body):
        mode, count = body.take("B"), body.take("h")
        values = [body.take("f") for _ in range(count)]
        self.server.tell("move", mode=mode, values=values)
        if count >= 3:
            self.send(self.server.world.move_object(self.player, values[:3]))

    def speech(self, body):
        text = body.text()
        self.server.tell("speech", text=text)
        self.send(Writer([120]).identity(self.player).text0(text))
