#!/usr/bin/env python3
"""Runs the test program on all cores and adds up what it says: run_tests.py PROGRAM [NAME].

Each test suite has a process of its own, so that what one leaves behind never decides how another ends.
"""
import concurrent.futures
import os
import re
import signal
import subprocess
import sys

signal.signal(signal.SIGINT, signal.SIG_DFL)  # without a traceback


def run(*command):
    done = subprocess.run(command, stdout=subprocess.PIPE, stderr=subprocess.STDOUT, text=True, errors="replace")
    ending = f"{command[-1]} ended by signal {-done.returncode}" if done.returncode < 0 else ""
    return done.returncode, done.stdout + ending


def suites(listing):
    """The filter for each suite's listed tests."""
    tests = {}
    for line in listing.splitlines():
        if re.match(r"\S+\.(\s|$)", line):
            suite = line.split()[0]
            tests[suite] = []
        elif line.startswith("  "):
            tests[suite].append(suite + line.split()[0])
    return [":".join(names) for names in tests.values()]


program, wanted = sys.argv[1], sys.argv[2:]
code, listing = run(program, "--gtest_list_tests", *wanted)
if code != 0:  # it doesn't even start
    sys.exit(listing)
passed = failed = 0
with concurrent.futures.ThreadPoolExecutor(os.cpu_count()) as pool:
    for code, output in pool.map(lambda tests: run(program, "--gtest_brief=1", f"--gtest_filter={tests}"), suites(listing)):
        passed += sum(map(int, re.findall(r"^\[  PASSED  \] (\d+) test", output, re.M)))
        if code != 0:
            print(output)
            failures = sum(map(int, re.findall(r"^\[  FAILED  \] (\d+) test", output, re.M)))
            failed += max(failures, 1)  # at least the one in which the process ended
print(f"{passed} passed, {failed} failed")
sys.exit(1 if failed or not passed else 0)
