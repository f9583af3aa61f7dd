#pragma once

#include "EngineTest.h"
#include "engine/assets/TextAsset.h"
#include "resources/IResManager.h"

// The binary form of a table that is given as XML. A column is stored as numbers when it looks like one.
std::string PackTable(const std::string& xml);

// A test of configuration tables: they load from the files that it puts up, and from no others.
class TableTest : public EngineTest {
 protected:
  TableTest();

  // The file "item" or "lan/en/uistring", as XML.
  void PutTable(const std::string& name, const std::string& xml) { PutFile(name, PackTable(xml)); }
  void PutFile(const std::string& name, std::string bytes);

  // What a reader is handed for such a file.
  static engine::Own<engine::Object> Loaded(const std::string& xml) {
    return engine::Make<engine::TextAsset>(PackTable(xml));
  }

  std::vector<std::string> mRequests;  // the paths that were asked for

 private:
  struct Files;
  engine::Ref<Files> mFiles;
};
