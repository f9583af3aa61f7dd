#!/usr/bin/python3 -S
"""Does for a code generator what the compiler cache does for the compiler.

cached.py --depfile FILE --outputs FILE... --inputs FILE... -- COMMAND...

The command writes its outputs and names what else it has read in the depfile. It isn't run when some checkout has run
it on files with the same contents. Outputs that stay the same keep their time.
"""
import argparse
import hashlib
import marshal
import os
import pathlib
import subprocess
import sys

CACHE = pathlib.Path(os.environ.get("XDG_CACHE_HOME") or pathlib.Path.home() / ".cache", "client-build")
KEPT = 24  # results of one command, for as many states of the files that it reads

digests = {}


def digest(name):
    if name not in digests:
        digests[name] = hashlib.sha1(pathlib.Path(name).read_bytes()).digest() if os.path.exists(name) else None
    return digests[name]


def restore(entry):
    """Puts the entry's outputs in place when what it was made of is unchanged."""
    try:
        read, outputs = marshal.loads(entry.read_bytes())
    except (OSError, EOFError, ValueError):  # another checkout has just dropped it
        return False
    if any(digest(name) != was for name, was in read.items()):
        return False
    for name, content in outputs.items():
        if digest(name) != hashlib.sha1(content).digest():
            pathlib.Path(name).write_bytes(content)
    return True


def store(folder, depfile, outputs):
    read = {name: digest(name) for name in pathlib.Path(depfile).read_text().partition(":")[2].split()}
    content = marshal.dumps((read, {name: pathlib.Path(name).read_bytes() for name in outputs + [depfile]}))
    folder.mkdir(parents=True, exist_ok=True)
    unfinished = folder / f"{os.getpid()}.new"
    unfinished.write_bytes(content)
    unfinished.rename(folder / f"{unfinished.stat().st_mtime_ns}.result")
    for old in results(folder)[KEPT:]:
        old.unlink(missing_ok=True)


def results(folder):
    return sorted(folder.glob("*.result"), reverse=True)  # the newest first


def main():
    split = sys.argv.index("--")
    parser = argparse.ArgumentParser()
    parser.add_argument("--depfile", required=True)
    parser.add_argument("--outputs", nargs="+", required=True)
    parser.add_argument("--inputs", nargs="+", required=True)
    options, command = parser.parse_args(sys.argv[1:split]), sys.argv[split + 1:]

    folder = CACHE / hashlib.sha1(repr((command, [digest(name) for name in options.inputs])).encode()).hexdigest()
    if any(restore(entry) for entry in results(folder)):
        return 0
    code = subprocess.call(command)
    if code == 0:
        digests.clear()
        store(folder, options.depfile, options.outputs)
    return code


sys.exit(main())
