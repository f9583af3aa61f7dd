/*
 * Exercises a connection that speaks in lines ended by CR LF. Two tests use a real loopback server
 * and call ProcessMessage until the flags or counts that the callbacks set have the wanted value.
 * The last one feeds bytes straight into RecieveData, without a connection, to check how lines are
 * cut from the buffer.
 */
#include "net/socket/TextSock.h"

#include "net/socket/TestServer.h"
#include "net/values/VarList.h"

namespace game {
namespace {

std::span<const uint8_t> BytesOf(const std::string& text) {
  return {reinterpret_cast<const uint8_t*>(text.data()), text.size()};
}

TEST(TextSock, AsksAndHearsTheAnswer) {
  TestServer server;
  bool asked = false, failed = false, answered = false;
  std::string address;
  int32_t port = 0;
  Own<TextSock> sock =
      Make<TextSock>([&](TextSock& up) { asked = up.Send("svrlist"); }, [&](TextSock&) { failed = true; },
                     [&](TextSock& from, VarList& args) {
                       address = args.GetString(1);
                       port = args.GetInt(2);
                       // The sock is closed from inside its own callback. The server then reads
                       // the end of the stream, and no failure is reported because an answer has
                       // come.
                       from.Close();
                       answered = true;
                     });
  EXPECT_FALSE(sock->Send("svrlist"));
  ASSERT_TRUE(sock->Connect("127.0.0.1", server.Port()));
  ASSERT_TRUE(server.Accept());
  ASSERT_TRUE(Eventually([&] { return sock->ProcessMessage(), asked; }));
  std::vector<uint8_t> request = server.Read(9);
  EXPECT_EQ(std::string(request.begin(), request.end()), "svrlist\r\n");
  // The line end is written in two halves, so the CR can arrive without its LF and the line must
  // wait for the rest.
  server.Write(BytesOf("svrlist $10.0.0.7 2001\r"));
  server.Write(BytesOf("\n"));
  ASSERT_TRUE(Eventually([&] { return sock->ProcessMessage(), answered; }));
  EXPECT_EQ(address, "10.0.0.7");
  EXPECT_EQ(port, 2001);
  EXPECT_TRUE(server.Read(1).empty());
  EXPECT_FALSE(failed);
}

TEST(TextSock, CountsAnEndWithoutAnAnswerAsFailed) {
  TestServer server;
  int failures = 0;
  Own<TextSock> sock = Make<TextSock>(
      nullptr, [&](TextSock&) { ++failures; }, nullptr);
  ASSERT_TRUE(sock->Connect("127.0.0.1", server.Port()));
  ASSERT_TRUE(server.Accept());
  server.Close();
  EXPECT_TRUE(Eventually([&] { return sock->ProcessMessage(), failures == 1; }));
  server.Refuse();
  // The same sock connects again after its failure, and the refused port counts as a second one.
  ASSERT_TRUE(sock->Connect("127.0.0.1", server.Port()));
  EXPECT_TRUE(Eventually([&] { return sock->ProcessMessage(), failures == 2; }));
}

TEST(TextSock, PutsLinesTogether) {
  std::vector<std::string> lines;
  TextSock sock(nullptr, nullptr, [&](TextSock&, VarList& args) { lines.push_back(args.GetString(0)); });
  EXPECT_FALSE(sock.RecieveData(BytesOf("one\r")));
  EXPECT_TRUE(sock.RecieveData(BytesOf("\ntwo\r\n")));  // the second line goes with the buffer
  // A bare % can't be decoded, so this line reaches no callback, though it is complete and the
  // result is true.
  EXPECT_TRUE(sock.RecieveData(BytesOf("th%ree\r\n")));
  EXPECT_FALSE(sock.RecieveData(BytesOf(std::string(65536, 'x'))));
  EXPECT_FALSE(sock.RecieveData(BytesOf("\r\n")));  // no room
  EXPECT_EQ(lines, std::vector<std::string>{"one"});
}

}  // namespace
}  // namespace game
