/*
 * Looks up the paths of sound files in two constant tables, one for general keys and one for
 * battle landscapes. Both lookups go through textOf, which compares names exactly and scans from
 * the top, so the first of two rows with one name would win. The paths are literals of the
 * program, so callers may keep the returned views.
 */
#include "src/earlier/tables/AudioConfig.h"

#include "src/earlier/tables/NamedText.h"

namespace earlier {
namespace {

// Keys count as spelt, odd ones such as "PUIRFY_SOUND" and "SELEC_SERV_SOUND" included: changing
// one here leaves callers of the old spelling with an empty path. Two keys may share a file, as
// "ENTER_GAME_SOUND" and "BTN_SOUND" do.
constexpr NamedText sounds[] = {
    {"NOTICE_SOUND", "audio/ui/yunyinggonggao.mp3"},
    {"ENTER_GAME_SOUND", "audio/ui/jinruyouxi.mp3"},
    {"SELEC_SERV_SOUND", "audio/ui/xuanzefuwuqi.mp3"},
    {"CHANGE_ACC_SOUND", "audio/ui/qiehuanzhanghao.mp3"},
    {"BTN_SOUND", "audio/ui/jinruyouxi.mp3"},
    {"BTN_BATTLE_SOUND", "audio/ui/fubenanniuyinxiao.mp3"},
    {"BTN_RISK_SOUND", "audio/ui/zhengzhananniuyinxiao.mp3"},
    {"BATTLE_TIP_OPEN_SOUND", "audio/ui/fubenzhongzhandoujiemiandakai.mp3"},
    {"OPEN_SOUND", "audio/ui/jiemiandakai.mp3"},
    {"CLOSE_SOUND", "audio/ui/jiemianguanbi.mp3"},
    {"GET_REW_SOUND", "audio/ui/lingqujiangli.mp3"},
    {"OPEN_MAP_SOUND", "audio/ui/kaiqifubenzhangjie.mp3"},
    {"NOT_ENOUGH_SOUND", "audio/ui/douzhixingtishiyinxiao.mp3"},
    {"CONSTELLATION_AUDUIO", "audio/ui/shierxingzuodianliang.mp3"},
    {"ROLL_NUM_SOUND", "audio/ui/shuzitishengyinxiao.mp3"},
    {"CALL_SUC_SOUND", "audio/ui/zhaomuchonggongyinxiao.mp3"},
    {"CALL_SUC_HIGH_SOUND", "audio/ui/zhaomuhuodezijiangyinxiao.mp3"},
    {"WAR_WIN_SOUND", "audio/ui/zhandoushengli.mp3"},
    {"WAR_FAIL_SOUND", "audio/ui/zhandoushibai.mp3"},
    {"WAR_REW_SOUND", "audio/ui/zhandoushenglihuodejiangliyinxiao.mp3"},
    {"WAR_STAR_SOUND", "audio/ui/xingxing.mp3"},
    {"CHAPTER_PASS_SOUND", "audio/ui/zhangjietongguanyinxiao.mp3"},
    {"PUIRFY_SOUND", "audio/ui/jinglianchenggong.mp3"},
    {"STRONG_SOUND", "audio/ui/qianghuachenggong.mp3"},
    {"DRESS_SOUND", "audio/ui/zhuangbeichuandai.mp3"},
    {"SLIDE_SOUND", "audio/ui/zuoyouhuadongyinxiao.mp3"},
    {"GRADE_SOUND", "audio/ui/jinjiechenggong.mp3"},
    {"LV_UP_SOUND", "audio/ui/jinglingshengji.mp3"},
    {"TRAIN_SOUND", "audio/ui/peiyangchenggong.mp3"},
    {"FATE_SOUND", "audio/ui/qiannengtisheng.mp3"},
    {"TOP_UP_SOUND", "audio/ui/tupochenggong.mp3"},
    {"TEAM_UP_SOUND", "audio/ui/zhanduishengji.mp3"},
    {"EXPLODE_SOUND", "audio/ui/fenjiejiemiandakai.mp3"},
    {"EXPLODE_ITEM_SOUND", "audio/ui/fenjie.mp3"},
    {"SCENE_LOGIN_MUSIC", "audio/scene/dengluyinyue.mp3"},
    {"SCENE_CITY_MUSIC", "audio/scene/dengluyinyue.mp3"},
    {"SCENE_ARENA_MUSIC", "audio/scene/jinjichang.mp3"},
};

// Each file is named after its landscape, yet the path is not built from the key, so a new
// landscape needs a row.
constexpr NamedText battleMusic[] = {
    {"haiyang", "audio/scene/haiyang.mp3"},       {"shenji", "audio/scene/shenji.mp3"},
    {"zuzoulindi", "audio/scene/zuzoulindi.mp3"}, {"caoyuan", "audio/scene/caoyuan.mp3"},
    {"huoshan", "audio/scene/huoshan.mp3"},       {"jixie", "audio/scene/jixie.mp3"},
    {"sandi", "audio/scene/sandi.mp3"},           {"xueyuan", "audio/scene/xueyuan.mp3"},
    {"senlin", "audio/scene/senlin.mp3"},
};

}  // namespace

// Searches the general table alone: path("senlin") is empty, though SCENE_BATTLE_MUSIC("senlin")
// gives "audio/scene/senlin.mp3".
std::string_view AudioConfig::path(std::string_view key) {
    return textOf(sounds, key);
}

std::string_view AudioConfig::SCENE_BATTLE_MUSIC(std::string_view landscape) {
    return textOf(battleMusic, landscape);
}

}  // namespace earlier
