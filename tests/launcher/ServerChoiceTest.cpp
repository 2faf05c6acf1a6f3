#include <gtest/gtest.h>

#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "src/common/JsonManager.h"
#include "src/display/Display.h"
#include "src/managers/NativeBridge.h"
#include "tests/client/ClientHarness.h"

namespace {

struct ServerChoice : testing::Test, ClientHarness {
    ~ServerChoice() override {
        // The login has left the open servers alone.
        JsonManager::setTable("serverList", Table::parse(files.read("res/DBConfig/serverList.json").value()));
    }

    // The servers that the list shows.
    std::string shown() {
        std::string all;
        for (const char* name :
             {"S1 烬港", "S2 低沼码头", "S3 听潮滩", "S4 风隼崖", "S5 九桥城", "S6 磐石坞"}) {
            if (findText(name)) all += std::string(name, 2) + " ";
        }
        return all;
    }

    CapturedLog log;
};

}  // namespace

TEST_F(ServerChoice, ShowsWhatIsOpenAndWhereTheAccountHasARole) {
    server.tell("openServer 5");
    start();
    waitForScene("LoginScene");
    EXPECT_TRUE(findText("S5 九桥城"));
    tap("点击换区");
    EXPECT_EQ(shown(), "S1 S2 S3 S4 S5 ");
    tap("我的服务器");
    EXPECT_EQ(shown(), "S1 S2 S3 S4 S5 ") << "nobody is signed in";
    tap("S3 听潮滩");
    EXPECT_FALSE(findText("我的服务器"));
    EXPECT_EQ(shown(), "S3 ");

    tap("进入游戏");
    typeInto("ann");
    press("注册");
    press("signIn");
    EXPECT_EQ(shown(), "S3 ");
    press("进入游戏");
    skipToResult();
    typeInto("Ann");
    press("create");
    waitForScene("MainTownScene");

    // Back to the login without a logout: the account goes on where it has played, and what is under
    // way opens nothing there.
    traffic.holdNext("getMysteryInfos");
    openFeature(ClintEnum::moudleMysteryShop);
    nativeBridge.callBack("switchOut");
    waitForScene("LoginScene");
    traffic.release();
    step();
    EXPECT_EQ(display.viewCount(), 0u);
    EXPECT_EQ(shown(), "S3 ");
    tap("点击换区");
    tap("我的服务器");
    EXPECT_EQ(shown(), "S3 ");
    tap("S3 听潮滩");
    press("进入游戏");
    waitForScene("MainTownScene");

    // Another day: the newest server is offered until the account is known.
    nativeBridge.callBack("loginOut");
    waitForScene("LoginScene");
    EXPECT_EQ(shown(), "S5 ");
    tap("点击登录");
    press("signIn");
    EXPECT_EQ(shown(), "S3 ");
    tap("点击换区");
    tap("我的服务器");
    EXPECT_EQ(shown(), "S3 ");
}
