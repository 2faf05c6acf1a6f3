#include <gmock/gmock.h>

#include <fstream>
#include <set>

#include "SourceRoot.h"
#include "src/app/InitViews.h"
#include "src/display/View.h"

TEST(Registry, everyViewThatIsOpenedAnywhereCanBeMade) {
    initViews();
    for (const ViewFactory* factory : ViewFactory::all()) EXPECT_TRUE(factory->make) << factory->name;
}

TEST(Registry, everyDeclaredViewIsRegistered) {
    initViews();
    std::set<std::string> declared;
    std::ifstream header(SIXFOLD_ROOT "/src/display/Views.h");
    for (std::string line; std::getline(header, line);) {
        if (line.starts_with("class ")) declared.insert(line.substr(6, line.find(';') - 6));
    }
    ASSERT_TRUE(declared.contains("ShopView"));
    for (const ViewFactory* factory : ViewFactory::all()) {
        if (factory->make) declared.erase(std::string(factory->name));
    }
    EXPECT_THAT(declared, testing::IsEmpty());
}
