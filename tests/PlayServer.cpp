#include "PlayServer.h"

#include <asio/io_context.hpp>
#include <asio/post.hpp>
#include <future>

#include "net/socket/IoThread.h"

void PlayServer::Settle(const std::vector<PlayServer*>& servers, std::optional<double> now) {
  auto finishTransfers = [] {
    for (int round = 0; round < 3; ++round) {  // what is found between two handlers is read by a later one
      std::promise<void> done;
      asio::post(game::IoThread::Context(), [&] { done.set_value(); });
      done.get_future().wait();
    }
  };
  finishTransfers();
  nlohmann::json settle{{"do", "settle"}};
  if (now) settle["now"] = *now;
  for (PlayServer* server : servers) {
    server->Do(settle);
    server->Await("settled");
  }
  finishTransfers();
}
