#include "PlayServer.h"

#include <asio/io_context.hpp>
#include <asio/post.hpp>
#include <future>

#include "net/socket/IoThread.h"

namespace {

// The client's end of all sockets. Once held it moves only when it is told to, so in which frame something is
// sent or arrives never depends on how fast either side is.
class Network {
 public:
  static Network& The() {
    game::IoThread::Context();  // which must outlive it, to be let go at the program's end
    static Network network;
    return network;
  }

  void Hold() {
    if (!mHeld) mHeld.emplace();
  }
  void Release() {
    if (mHeld) mHeld->set_value();
    mHeld.reset();
  }
  // Sends and receives all that there is by now.
  void Move() {
    std::shared_future<void> end;
    if (mHeld) {
      mHeld->set_value();
      end = mHeld.emplace().get_future().share();
    }
    std::promise<void> done;
    asio::post(game::IoThread::Context(), [&done, end] {
      while (game::IoThread::Context().poll() > 0) continue;
      done.set_value();
      if (end.valid()) end.wait();
    });
    done.get_future().wait();
  }

 private:
  std::optional<std::promise<void>> mHeld;  // until it is kept
};

}  // namespace

PlayServer::~PlayServer() {
  Network::The().Release();
  fclose(mCommands);                 // which ends it
  while (Read(kPatience)) continue;  // a full pipe would hold it up
  waitpid(mProcess, nullptr, 0);
  close(mOutput);
}

nlohmann::json PlayServer::Await(const std::string& event) {
  Network::The().Move();
  return Next(event);
}

nlohmann::json PlayServer::Next(const std::string& event) {
  while (true) {
    nlohmann::json seen = Take(event);
    if (!seen.is_null() || !Read(kPatience)) return seen;
  }
}

void PlayServer::Settle(const std::vector<PlayServer*>& servers, std::optional<double> now) {
  auto settle = [&](const nlohmann::json& command) {
    for (PlayServer* server : servers) server->Do(command);
    for (PlayServer* server : servers) server->Next("settled");
  };
  if (now) {
    Network::The().Hold();
    settle({{"do", "settle"}, {"now", *now}});  // first, as what the client has sent arrives now
  }
  Network::The().Move();
  settle({{"do", "settle"}});
  Network::The().Move();
}
