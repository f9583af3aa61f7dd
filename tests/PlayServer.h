#pragma once

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <nlohmann/json.hpp>

// The play server (tools/world/serve.py) as a test uses it: ordered about, and asked what it has seen.
class PlayServer {
 public:
  PlayServer() {
    int in[2], out[2];
    if (pipe2(in, O_CLOEXEC) != 0 || pipe2(out, O_CLOEXEC) != 0) throw std::runtime_error("no pipe");
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_adddup2(&files, in[0], 0);
    posix_spawn_file_actions_adddup2(&files, out[1], 1);
    const char* command[] = {"python3", "tools/world/serve.py", nullptr};
    posix_spawnp(&mProcess, command[0], &files, nullptr, const_cast<char**>(command), environ);
    posix_spawn_file_actions_destroy(&files);
    close(in[0]);
    close(out[1]);
    mCommands = fdopen(in[1], "w");
    mEvents = fdopen(out[0], "r");
    nlohmann::json ready = Await("ready");
    textPort = ready.value("text_port", 0);
    gamePort = ready.value("game_port", 0);
  }
  ~PlayServer() {
    fclose(mCommands);  // which ends it
    waitpid(mProcess, nullptr, 0);
    fclose(mEvents);
  }

  void Do(const nlohmann::json& command) {
    fputs((command.dump() + "\n").c_str(), mCommands);
    fflush(mCommands);
  }
  // The next event of this name; null when the server ends first.
  nlohmann::json Await(const std::string& event) {
    char line[65536];
    while (fgets(line, sizeof(line), mEvents))
      if (nlohmann::json seen = nlohmann::json::parse(line, nullptr, false); seen.value("event", "") == event)
        return seen;
    return nullptr;
  }

  int textPort = 0, gamePort = 0;

 private:
  pid_t mProcess = 0;
  FILE* mCommands = nullptr;
  FILE* mEvents = nullptr;
};
