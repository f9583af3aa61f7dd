"""The play server's web side: the web configuration, the published resources, and the features' services.

  /APP_VERSION/0/NAME   the documents in documents/, where $web stands for this server's address
  /res/PATH             the files of the published folder, also by ranges
  others                what the features offer with @service

A test's commands:

  {"do": "publish", "folder": "/tmp/packaged"}
  {"do": "web fault", "path": "/res/", ...}   for requests whose path has this in it, for all or "times": N of them:
       "status": 404      "body": "<html>"    "stall": true, no answer      "cut": 100, the body ends after so many bytes
       "wrong": true, the body's last byte is another                       "whole": true, a range is ignored
  {"do": "web mend"}                          ends the faults
  {"do": "web log"}                           tells the requests since the last time, as the event "web log"
"""
import asyncio
import hashlib
import json
import pathlib
import string
import urllib.parse

import feature

DOCUMENTS = pathlib.Path(__file__).with_name("documents")


class Refused(Exception):
    """Ends a request with a status."""


class Request:
    def __init__(self, server, target, headers, body):
        path, _, query = target.partition("?")
        self.server, self.path, self.headers = server, urllib.parse.unquote(path), headers
        self.body = body
        self.values = dict(urllib.parse.parse_qsl(f"{query}&{body.decode()}", keep_blank_values=True))

    def signed(self, *keys, text=None):
        """The values of these keys. They must be signed: all of them joined, or else the text."""
        values = [self.values.get(key, "") for key in keys]
        proof = ("".join(values) if text is None else text) + self.values.get("quorelrand", "")
        if hashlib.md5((proof + self.server.keys["http_signing"]).encode()).hexdigest() != self.values.get("quorelverf"):
            self.server.tell("fault", text=f"{self.path}: the signature is wrong")
            raise Refused(403)
        return values


class Web:
    def __init__(self, server, folder):
        self.server, self.folder = server, folder
        self.faults, self.log = [], []
        self.commands = {"publish": self.publish, "web fault": lambda **fault: self.faults.append(fault),
                         "web mend": self.faults.clear, "web log": self.tell_log}

    def publish(self, folder):
        self.folder = pathlib.Path(folder)

    def tell_log(self):
        self.server.tell("web log", requests=self.log)
        self.log = []

    async def listen(self, host):
        listener = await asyncio.start_server(self.client, host, 0)
        self.address = f"http://{host}:{listener.sockets[0].getsockname()[1]}"

    async def client(self, reader, writer):
        try:
            while True:
                first, *lines = (await reader.readuntil(b"\r\n\r\n")).decode().strip().split("\r\n")
                headers = {name.lower(): value for name, _, value in (line.partition(": ") for line in lines)}
                body = await reader.readexactly(int(headers.get("content-length", 0)))
                request = Request(self.server, first.split()[1], headers, body)
                self.log.append({"path": request.path, "range": headers.get("range", ""), "values": request.values})
                fault = self.fault_of(request.path)
                if fault.get("stall"):
                    await reader.read()
                    return
                writer.write(self.reply(request, fault))
                await writer.drain()
                if "cut" in fault:
                    return
        except (asyncio.IncompleteReadError, ConnectionError, asyncio.CancelledError):
            pass
        finally:
            writer.close()

    def fault_of(self, path):
        for fault in self.faults:
            if fault["path"] in path and fault.get("times") != 0:
                fault["times"] = fault.get("times", -1) - 1
                return fault
        return {}

    def reply(self, request, fault):
        status, more = fault.get("status", 200), ""
        try:
            body = fault.get("body", "").encode() if fault.keys() & {"status", "body"} else self.content(request)
        except Refused as refusal:
            status, body = refusal.args[0], b""
        if status == 200 and "range" in request.headers and not fault.get("whole"):
            start = int(request.headers["range"].removeprefix("bytes=").rstrip("-"))
            status, more = 206 if start < len(body) else 416, f"Content-Range: bytes {start}-{len(body) - 1}/{len(body)}\r\n"
            body = body[start:]
        if fault.get("wrong") and body:
            body = body[:-1] + bytes([body[-1] ^ 1])
        return f"HTTP/1.1 {status} -\r\nContent-Length: {len(body)}\r\n{more}\r\n".encode() + body[:fault.get("cut")]

    def content(self, request):
        path = request.path
        if ".." in path.split("/"):
            raise Refused(403)
        if path.startswith("/res/"):
            return self.file(self.folder / path.removeprefix("/res/").lstrip("/"))
        for known in (path, *map(str, pathlib.PurePosixPath(path).parents)):
            if known in feature.services:
                answer = feature.services[known](request)
                if isinstance(answer, bytes):
                    return answer
                return (answer if isinstance(answer, str) else json.dumps(answer)).encode()
        document = self.file(DOCUMENTS / path.rpartition("/")[2])
        return string.Template(document.decode()).substitute(web=self.address).encode()

    @staticmethod
    def file(path):
        if not path.is_file():
            raise Refused(404)
        return path.read_bytes()
