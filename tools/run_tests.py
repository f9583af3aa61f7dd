#!/usr/bin/env python3
"""Runs the test program on all cores and adds up what it says: run_tests.py PROGRAM [NAME]."""
import os
import re
import subprocess
import sys

program, names = sys.argv[1], sys.argv[2:]
shards = min(os.cpu_count() or 1, 8)
runs = [
    subprocess.Popen(
        [program, "--gtest_brief=1", *names],
        env={**os.environ, "GTEST_TOTAL_SHARDS": str(shards), "GTEST_SHARD_INDEX": str(index)},
        stdout=subprocess.PIPE, stderr=subprocess.STDOUT, text=True, errors="replace")
    for index in range(shards)
]
passed = failed = 0
for index, run in enumerate(runs):
    output, _ = run.communicate()
    passed += sum(map(int, re.findall(r"^\[  PASSED  \] (\d+) test", output, re.M)))
    failures = sum(map(int, re.findall(r"^\[  FAILED  \] (\d+) test", output, re.M)))
    if run.returncode != 0:
        print(output)
        if not failures:
            print(f"test process {index} ended with {run.returncode}")
        failed += max(failures, 1)
print(f"{passed} passed, {failed} failed")
sys.exit(1 if failed or not passed else 0)
