/*
 * Sends table messages, which are custom messages with the ids 60 (add), 6 (change), 7 (delete), 5
 * (one cell) and 61 (clear), and checks the numbers that followers get. A change or deletion
 * doesn't say how many rows it holds: TableSystem divides the number of values by the table's
 * columns, known from CreateTables or from an earlier 60. TableFollower notes each call and can
 * fail or empty the message to disturb those behind it.
 */
#include "session/hubs/TableSystem.h"

#include "session/hubs/HubTest.h"
#include "session/hubs/ITable.h"
#include "session/hubs/TableDefine.h"

namespace game {
namespace {

class TableFollower : public Object, public ITable {
 public:
  explicit TableFollower(std::vector<std::string>& heard) : mHeard(heard) {}

  void on_table_add(const std::string& table, const VarList& args, int rows, int columns,
                    int start) override {
    Note("add", table, args, start, {rows, columns});
  }
  void on_table_change_single(const std::string& table, const VarList& args, int row, int column, int rows,
                              int columns, int start) override {
    Note("cell", table, args, start, {row, column, rows, columns});
  }
  void on_table_change(const std::string& table, const VarList& args, int row, int rows, int columns,
                       int start) override {
    Note("change", table, args, start, {row, rows, columns});
  }
  void on_table_delete(const std::string& table, const VarList& args, int row, int rows, int columns,
                       int start) override {
    Note("delete", table, args, start, {row, rows, columns});
  }
  void on_table_clear(const std::string& table, const VarList& args, int start) override {
    Note("clear", table, args, start, {});
  }

 private:
  void Note(const char* change, const std::string& table, const VarList& args, int start,
            std::vector<int> numbers) {
    // The values start at index start, so the last number is how many of them the message holds.
    mHeard.push_back(
        fmt::format("{} {} {}: {}", change, table, fmt::join(numbers, " "), args.GetCount() - start));
    if (table == "Broken") throw Error("broken");
    if (table.starts_with("Emptied")) const_cast<VarList&>(args).Clear();  // as a script can
  }

  std::vector<std::string>& mHeard;
};

class TableSystemTest : public HubTest {
 protected:
  // A message about a table: numbers, then so many values.
  static ServerMessage Table(int id, const std::string& name, std::vector<int> numbers, int values) {
    ServerMessage message(124);
    // The count covers the id and the name, hence the 2, as well as the numbers and the values.
    message.I16(2 + int(numbers.size()) + values).U8(3).I16(id).U8(8).Text(name);
    for (int number : numbers) message.U8(4).I32(number);
    while (values-- > 0) message.U8(4).I32(0);
    return message;
  }

  Own<TableFollower> mFollower = Make<TableFollower>(heard);
};

TEST_F(TableSystemTest, TellsHowManyRowsAMessageHolds) {
  const std::string guilds = TableDefine::GUILDLIST;
  TableSystem::RegistCallback(false);  // once more, as a new connection does
  TableSystem::RegistTableCallback(guilds, mFollower.Get());
  // The same follower again; each message below is still heard once.
  TableSystem::RegistTableCallback(guilds, mFollower.Get());
  EXPECT_EQ(Hear(Table(6, guilds, {0}, 26)), "");  // how many columns isn't known yet
  TableSystem::CreateTables();

  struct {
    int id;
    // The cases build on each other, as an add changes the known columns. With 13 of them, 26
    // values make 2 rows, and so do 30, where the 4 left over are ignored. After the add with 3
    // columns, 6 values make 2 rows; after the one with 0 columns the result is 0 rows, with no
    // division by zero.
    std::vector<int> numbers;
    int values;
    const char* heard;
  } cases[] = {
      {6, {4}, 26, "change Game.GuildRec 4 2 13: 26"}, {6, {4}, 30, "change Game.GuildRec 4 2 13: 30"},
      {7, {1}, 13, "delete Game.GuildRec 1 1 13: 13"}, {5, {3, 2}, 1, "cell Game.GuildRec 3 2 0 13: 1"},
      {61, {}, 0, "clear Game.GuildRec : 0"},          {60, {2, 3}, 6, "add Game.GuildRec 2 3: 6"},
      {6, {0}, 6, "change Game.GuildRec 0 2 3: 6"},    {60, {2, 0}, 0, "add Game.GuildRec 2 0: 0"},
      {6, {0}, 6, "change Game.GuildRec 0 0 0: 6"}};
  for (const auto& [id, numbers, values, expected] : cases)
    EXPECT_EQ(Hear(Table(id, guilds, numbers, values)), expected);

  // Takes the hook away. The follower is registered once more, so the silence comes from the hook
  // and not from a lack of followers.
  TableSystem::RegistCallback(true);
  TableSystem::RegistTableCallback(guilds, mFollower.Get());
  EXPECT_EQ(Hear(Table(6, guilds, {0}, 26)), "");
}

TEST_F(TableSystemTest, LearnsColumnsWithoutFollowersAndOutlivesTheirFailures) {
  // Nobody hears this, but it teaches that the table has 2 columns, so the 4 values below are 2
  // rows.
  EXPECT_EQ(Hear(Table(60, "Broken", {1, 2}, 2)), "");
  Own<TableFollower> second = Make<TableFollower>(heard);
  TableSystem::RegistTableCallback("Broken", mFollower.Get());
  TableSystem::RegistTableCallback("Broken", second.Get());
  EXPECT_EQ(Hear(Table(6, "Broken", {0}, 4)), "change Broken 0 2 2: 4\nchange Broken 0 2 2: 4");
  EXPECT_TRUE(Logged("broken"));
  TableSystem::UnRegistTableCallback("Broken", mFollower.Get());
  // Destroyed while still registered: the next message must pass it over.
  second = nullptr;
  EXPECT_EQ(Hear(Table(6, "Broken", {0}, 4)), "");
}

TEST_F(TableSystemTest, TellsTheNextFollowerTheSameWhenOneHasEmptiedTheMessage) {
  // A std::string of this length keeps its text on the heap, so a name that merely refers to the
  // message would be gone once the first follower empties it.
  const std::string name = "Emptied, and too long to be kept in place";
  Own<TableFollower> second = Make<TableFollower>(heard);
  TableSystem::RegistTableCallback(name, mFollower.Get());
  TableSystem::RegistTableCallback(name, second.Get());
  // The second follower finds no values, but the same name, numbers and start. Start is 5 here,
  // behind a leading value, the id, the name and two numbers, so it notes 0 - 5; with one number
  // it is 4.
  EXPECT_EQ(Hear(Table(60, name, {1, 2}, 2)), fmt::format("add {0} 1 2: 2\nadd {0} 1 2: -5", name));
  EXPECT_EQ(Hear(Table(6, name, {3}, 4)), fmt::format("change {0} 3 2 2: 4\nchange {0} 3 2 2: -4", name));
}

}  // namespace
}  // namespace game
