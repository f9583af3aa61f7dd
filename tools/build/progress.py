#!/usr/bin/python3 -S
"""Passes on what ninja prints: now and then how far it is, and what goes wrong. A short build stays quiet."""
import re
import signal
import sys
import time

signal.signal(signal.SIGINT, signal.SIG_IGN)  # ninja has a last word to say

QUIET_SECONDS = 20
MOST_LINES = 150  # later errors mostly follow from the first

told, lines, is_command = time.monotonic(), 0, False
for line in sys.stdin.buffer:
    line = line.decode(errors="replace")
    if step := re.match(r"\[(\d+)/(\d+)\] ", line):
        if time.monotonic() - told > QUIET_SECONDS:
            told = time.monotonic()
            print(f"Building: step {step[1]} of {step[2]}", flush=True)
    elif is_command:  # the failed command, a screenful of flags
        is_command = False
    elif not re.match(r"ninja: (no work|Entering)|-- |\s+[+-]/?\S+$|The following files were", line):
        is_command = line.startswith("FAILED: ")
        lines += 1
        if lines <= MOST_LINES:
            print(line.replace("../../", ""), end="", flush=True)
