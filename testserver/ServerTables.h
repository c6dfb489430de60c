#pragma once

#include <map>
#include <memory>
#include <string>

#include "client/tables/StaticData.h"
#include "client/tables/TableReader.h"

namespace testserver {

// The tables that the server alone has, each read when it is first asked. A row says where it
// stands, and names a column that is never empty there:
//
//   struct GoodRow {
//     static constexpr const char *file = "server_data/goods.json", *column = "id";
//     int id = 0;
//     ...
//   };
//   const GoodRow* row = serverTable<GoodRow>().find(ask.good);
class ServerTables {
 public:
  explicit ServerTables(const engine::Files& files) : files_(files) {}

  template <class Row>
  client::Table<Row>& of() {
    std::shared_ptr<void>& table = byFile_[Row::file];
    if (!table) table = std::make_shared<client::Table<Row>>(files_, Row::file, Row::column);
    return *static_cast<client::Table<Row>*>(table.get());
  }

 private:
  const engine::Files& files_;
  std::map<std::string, std::shared_ptr<void>> byFile_;
};

template <class Row>
client::Table<Row>& serverTable() {
  return client::StaticDataManager::tables().more<ServerTables>().of<Row>();
}

}  // namespace testserver
