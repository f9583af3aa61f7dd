/*
 * Keeps the server's message list in one macro table, from which the enum and the names are
 * generated. SERVER_MESSAGES takes three macros and applies one of them to each row, according to
 * what becomes of the message. Code that doesn't care about the kind passes the same macro three
 * times, as the enum and NameOf do; code that does can pass three different ones. The third
 * argument is an operation for READ and the inflated message for COMPRESSED, so 201 is read as
 * SERVER_ADD_OBJECT, 106. A row added or renumbered changes the enum and the names together.
 */
#pragma once

#include <cstdint>
#include <string>

namespace game {

// Every message of the game server: the id that is its first byte, its name, and what becomes of it: an
// operation of RecvPacket reads it, it is inflated and read as another message, or nothing reads it.
#define SERVER_MESSAGES(READ, COMPRESSED, UNREAD)                    \
  UNREAD(100, SERVER_MSG_BEGIN)                                      \
  READ(101, SERVER_LOGIN_SUCCEED, recvLoginSuccess)                  \
  READ(102, SERVER_PROPERTY_TABLE, recvPropertyTable)                \
  READ(103, SERVER_RECORD_TABLE, recvRecordTable)                    \
  READ(104, SERVER_ENTRY_SCENE, recvEntryScene)                      \
  READ(105, SERVER_EXIT_SCENE, recvExitScene)                        \
  READ(106, SERVER_ADD_OBJECT, recvAddObj)                           \
  READ(107, SERVER_REMOVE_OBJECT, recvRemoveObj)                     \
  READ(108, SERVER_SCENE_PROPERTY, recvSceneProperty)                \
  READ(109, SERVER_OBJECT_PROPERTY, recvObjectProperty)              \
  READ(110, SERVER_CREATE_VIEW, recvCreateView)                      \
  READ(111, SERVER_DELETE_VIEW, recvDeleteView)                      \
  READ(112, SERVER_VIEW_PROPERTY, recvViewProperty)                  \
  READ(113, SERVER_VIEW_ADD, recvViewAdd)                            \
  READ(114, SERVER_VIEW_REMOVE, recvViewRemove)                      \
  READ(115, SERVER_VIEW_CHANGE, recvViewChange)                      \
  READ(116, SERVER_RECORD_ADDROW, recvRecordAddRow)                  \
  READ(117, SERVER_RECORD_DELROW, recvRecordDelRow)                  \
  READ(118, SERVER_RECORD_GRID, recvRecordGrid)                      \
  READ(119, SERVER_RECORD_CLEAR, recvRecordClear)                    \
  READ(120, SERVER_SPEECH, recvSpeech)                               \
  READ(121, SERVER_SYSTEM_INFO, recvSystemInfo)                      \
  READ(122, SERVER_MENU, recvMenu)                                   \
  READ(123, SERVER_CLEAR_MENU, recvClearMenu)                        \
  READ(124, SERVER_CUSTOM, recvCustom)                               \
  READ(125, SERVER_LOCATION, recvOnLocation)                         \
  READ(126, SERVER_MOVING, recvOnMoving)                             \
  READ(127, SERVER_ALL_DEST, recvAllDest)                            \
  READ(128, SERVER_WARNING, recvWarning)                             \
  READ(129, SERVER_FROM_GMCC, recvFromGmcc)                          \
  READ(130, SERVER_ALL_PROP, recvAllProp)                            \
  READ(131, SERVER_ADD_MORE_OBJECT, recvAddMoreObject)               \
  READ(132, SERVER_REMOVE_MORE_OBJECT, recvRemoveMoreObject)         \
  UNREAD(133, SERVER_SERVER_INFO)                                    \
  READ(134, SERVER_SET_VERIFY, recvSetVerify)                        \
  READ(135, SERVER_SET_ENCODE, setEncode)                            \
  READ(136, SERVER_ERROR_CODE, recvErrorCode)                        \
  READ(137, SERVER_WORLD_INFO, recvWorldInfo)                        \
  READ(138, SERVER_IDLE, recvIdle)                                   \
  READ(139, SERVER_QUEUE, recvQueue)                                 \
  READ(140, SERVER_TERMINATE, recvTerminate)                         \
  READ(141, SERVER_LINK_TO, recvLinkTo)                              \
  READ(142, SERVER_UNLINK, recvUnLink)                               \
  READ(143, SERVER_LINK_MOVE, recvLinkMove)                          \
  UNREAD(144, SERVER_CREATE_BLKING)                                  \
  READ(145, SERVER_ROLE_TRANSFERED, recvServerFightReConnect)        \
  READ(146, SERVER_LOGIN_STRING, recvLoginString)                    \
  READ(147, SERVER_SET_QR, recvSetQR)                                \
  UNREAD(199, SERVER_MSG_END)                                        \
  UNREAD(200, SERVER_CP_MSG_BEGIN)                                   \
  COMPRESSED(201, SERVER_CP_ADD_OBJECT, SERVER_ADD_OBJECT)           \
  COMPRESSED(202, SERVER_CP_RECORD_ADDROW, SERVER_RECORD_ADDROW)     \
  COMPRESSED(203, SERVER_CP_VIEW_ADD, SERVER_VIEW_ADD)               \
  COMPRESSED(204, SERVER_CP_CUSTOM, SERVER_CUSTOM)                   \
  COMPRESSED(205, SERVER_CP_ALL_DEST, SERVER_ALL_DEST)               \
  COMPRESSED(206, SERVER_CP_ALL_PROP, SERVER_ALL_PROP)               \
  COMPRESSED(207, SERVER_CP_ADD_MORE_OBJECT, SERVER_ADD_MORE_OBJECT) \
  UNREAD(299, SERVER_CP_MSG_END)

// The type is wider than the byte that carries an id because the closing marker, 299, is beyond
// 255. As the underlying type is fixed, a number without a row, such as 150, can be cast to the
// enum and keeps its value; a switch over it has to expect that.
enum class GlobalServerMsg : int32_t {
// The dots take up the third argument, which UNREAD rows lack: READ(101, SERVER_LOGIN_SUCCEED,
// recvLoginSuccess) becomes "SERVER_LOGIN_SUCCEED = 101,". The operation's name vanishes, so it
// needn't be declared here.
#define NAME_MESSAGE(id, name, ...) name = id,
  // Each row brings its own comma, and an enum allows the one after the last. A name used twice
  // fails to compile here; an id used twice passes here but fails in NameOf, whose switch would
  // have two equal cases. The helper macro is undefined right after, so that a file including this
  // one can define its own under the same name.
  SERVER_MESSAGES(NAME_MESSAGE, NAME_MESSAGE, NAME_MESSAGE)
#undef NAME_MESSAGE
};

// The message's name, or its number when it has none.
std::string NameOf(GlobalServerMsg id);

}  // namespace game
