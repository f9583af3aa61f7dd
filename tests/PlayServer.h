#pragma once

#include <fcntl.h>
#include <poll.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <cstdio>
#include <list>
#include <nlohmann/json.hpp>
#include <optional>

// The play server (tools/world/serve.py) as a test uses it: ordered about, and asked what it has seen.
class PlayServer {
 public:
  explicit PlayServer(const std::string& role = "", const std::string& accounts = "") {
    int in[2], out[2];
    if (pipe2(in, O_CLOEXEC) != 0 || pipe2(out, O_CLOEXEC) != 0) throw std::runtime_error("no pipe");
    posix_spawn_file_actions_t files;
    posix_spawn_file_actions_init(&files);
    posix_spawn_file_actions_adddup2(&files, in[0], 0);
    posix_spawn_file_actions_adddup2(&files, out[1], 1);
    std::vector<const char*> command{"python3", "tools/world/serve.py"};
    if (!role.empty()) command.insert(command.end(), {"--role", role.c_str()});
    if (!accounts.empty()) command.insert(command.end(), {"--accounts", accounts.c_str()});
    command.push_back(nullptr);
    posix_spawnp(&mProcess, command[0], &files, nullptr, const_cast<char**>(command.data()), environ);
    posix_spawn_file_actions_destroy(&files);
    close(in[0]);
    close(out[1]);
    mCommands = fdopen(in[1], "w");
    mOutput = out[0];
    nlohmann::json started = Next("started");
    textPort = started.value("text_port", 0);
    gamePort = started.value("game_port", 0);
    web = started.value("web", "");
  }
  ~PlayServer();

  void Do(const nlohmann::json& command) {
    fputs((command.dump() + "\n").c_str(), mCommands);
    fflush(mCommands);
  }

  // The oldest event of this name that hasn't been taken yet; null when there is none.
  nlohmann::json Take(const std::string& event) {
    while (Read(0)) {
    }
    auto found = std::ranges::find(mEvents, event, [](const auto& seen) { return seen.value("event", ""); });
    if (found == mEvents.end()) return nullptr;
    nlohmann::json taken = std::move(*found);
    mEvents.erase(found);
    return taken;
  }
  // The same, but waits for it; null when the server ends or says nothing for a minute.
  nlohmann::json Await(const std::string& event);

  // What the client has sent to their sockets arrives and is answered. Once they are told the time by the
  // test's clock, no other passes for them, and the client sends and receives only in here and in Await.
  static void Settle(const std::vector<PlayServer*>& servers, std::optional<double> now = {});

  int textPort = 0, gamePort = 0;
  std::string web;  // the address of its web side

 private:
  nlohmann::json Next(const std::string& event);  // as Await, with the client's side at rest
  // Takes in what the server has said; false when it says nothing.
  bool Read(int milliseconds) {
    pollfd wanted{mOutput, POLLIN, 0};
    char bytes[65536];
    ssize_t count = poll(&wanted, 1, milliseconds) == 1 ? read(mOutput, bytes, sizeof(bytes)) : 0;
    if (count <= 0) return false;
    mText.append(bytes, count);
    size_t start = 0;
    for (size_t end; (end = mText.find('\n', start)) != mText.npos; start = end + 1)
      mEvents.push_back(nlohmann::json::parse(mText.substr(start, end - start)));
    mText.erase(0, start);
    return true;
  }

  // Beside many other processes it takes seconds to start.
  static constexpr int kPatience = 60'000;  // milliseconds

  pid_t mProcess = 0;
  FILE* mCommands = nullptr;
  int mOutput = -1;
  std::string mText;
  std::list<nlohmann::json> mEvents;
};
