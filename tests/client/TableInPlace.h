#pragma once

#include "src/common/JsonManager.h"

// Gives the client a table of the test's own for as long as it lives.
class TableInPlace {
public:
    TableInPlace(std::string name, Table rows) : name_(std::move(name)), usual_(JsonManager::getJson(name_)) {
        JsonManager::setTable(name_, std::move(rows));
    }
    TableInPlace(std::string name, std::string_view rows)
        : TableInPlace(std::move(name), Table::parse(rows)) {}
    ~TableInPlace() { JsonManager::setTable(name_, usual_); }

private:
    std::string name_;
    Table usual_;
};
