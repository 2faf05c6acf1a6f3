/*
 * Checks how pictures are found, cached and dropped, and how image files are decoded into pixels.
 * The first half writes files and sheets into a scratch folder and looks them up by name through
 * the global files and the picture cache, which the fixture resets around each test. The second
 * half passes bytes made in memory straight to decodeImage. Decoded colours come out multiplied by
 * their alpha, which many of the expected numbers depend on.
 */
#include "engine/render/Pictures.h"

#include <gtest/gtest.h>
#include <turbojpeg.h>
#include <zlib.h>

#include <ctime>
#include <filesystem>
#include <string>
#include <vector>

#include "engine/data/Files.h"
#include "engine/data/Log.h"
#include "engine/render/ImageFile.h"
#include "engine/render/SavePng.h"
#include "engine/render/Sheet.h"
#include "tests/support/ScratchFolder.h"

namespace {

// A picture whose every pixel tells its own place.
Image chart(int width, int height) {
    Image image{width, height, {}};
    for (int y = 0; y < height; ++y)
        for (int x = 0; x < width; ++x)
            image.pixels.insert(image.pixels.end(), {std::uint8_t(x), std::uint8_t(y), 7, 255});
    return image;
}

// Writes the lowest byte first, or the highest if big is set: 1 as 16 bits becomes 01 00, or 00
// 01. The callers name T, since it decides how many bytes are written.
template <class T>
void append(std::string& bytes, T value, bool big = false) {
    for (std::size_t i = 0; i < sizeof(T); ++i) bytes += char(value >> (8 * (big ? sizeof(T) - 1 - i : i)));
}

std::string packed(const std::string& bytes) {
    // The bound is the worst case; compress replaces it with the true length, to which the result
    // is cut.
    uLongf length = compressBound(bytes.size());
    std::string result(length, '\0');
    compress(reinterpret_cast<Bytef*>(result.data()), &length, reinterpret_cast<const Bytef*>(bytes.data()),
             bytes.size());
    return result.substr(0, length);
}

// A texture file as sheet packers write it.
std::string pvrCcz(std::uint64_t kind, int width, int height, const std::string& pixels,
                   bool multiplied = false) {
    std::string pvr;
    append<std::uint32_t>(pvr, 0x03525650);
    append<std::uint32_t>(pvr, multiplied ? 2 : 0);
    append<std::uint64_t>(pvr, kind);
    // Height comes before width. The last field, the length of the metadata, is 0, so the pixels
    // follow at once.
    for (int field : {0, 0, height, width, 1, 1, 1, 1, 0}) append<std::uint32_t>(pvr, field);
    pvr += pixels;
    std::string file = "CCZ!";
    // The fields of the outer header have their highest byte first, unlike those of the PVR
    // inside. The last one is the unpacked length.
    append<std::uint16_t>(file, 0, true);
    append<std::uint16_t>(file, 1, true);
    append<std::uint32_t>(file, 0, true);
    append<std::uint32_t>(file, pvr.size(), true);
    return file + packed(pvr);
}

// From the lowest byte up, the letters r, g, b, a and then the bits of each channel.
constexpr std::uint64_t rgba8888 = 0x0808080861626772;

// The list of folders and the picture cache are global, so each test begins with a fresh list and
// ends with an empty cache. Names are looked up in the scratch folder and in its "ui".
class PicturesTest : public testing::Test {
protected:
    PicturesTest() {
        std::filesystem::create_directory(folder / "ui");
        files = {};
        files.addFirst(folder.path());
        files.addLast("ui");
    }
    // Runs before the members are destroyed, so folder and log still exist while the pictures go.
    ~PicturesTest() override { dropAllPictures(); }

    void savePicture(const std::string& name, const Image& image) { savePng(image, folder / name); }

    ScratchFolder folder;
    CapturedLog log;
};

// The colour at a point of the picture, read from the texture's pixels.
Color colorAt(const Picture& picture, const Image& texture, Vec2 point) {
    Vec2 place = picture.inTexture(point);
    // The place is a fraction of the texture's sides. In one of 16 by 8, the middle of pixel 10,1
    // is cut back to 1 * 16 + 10 = 26, and at 4 bytes a pixel starts at 104.
    std::size_t at =
        (std::size_t(place.y * texture.height) * texture.width + std::size_t(place.x * texture.width)) * 4;
    return {texture.pixels.at(at), texture.pixels.at(at + 1), texture.pixels.at(at + 2),
            texture.pixels.at(at + 3)};
}

TEST_F(PicturesTest, findsFilesByAnyOfTheirNames) {
    savePicture("ui/lock.png", chart(5, 3));
    Picture lock = findPicture("lock.png");
    ASSERT_TRUE(lock);
    EXPECT_EQ(lock.size, (Size{5, 3}));
    // The ending, the folder and a leading "res/" may be given or left out, and a doubled slash
    // does no harm. The same texture must come back, not a second copy of it.
    for (const char* name : {"lock", "ui/lock", "res//ui/lock.png"})
        EXPECT_EQ(findPicture(name).texture, lock.texture) << name;
    // With true a sheet's frame is preferred, but the file is still found when there is none.
    EXPECT_EQ(findPicture("lock", true).texture, lock.texture);
    EXPECT_FALSE(findFrame("lock"));
    EXPECT_TRUE(log.lines().empty());
}

TEST_F(PicturesTest, missingAndBrokenPicturesLeaveOneLineEach) {
    // The signature is right, so the file is taken for a PNG and fails only in decoding.
    folder.write("broken.png", "\x89PNG\r\n\x1a\n and nothing more");
    for (int i = 0; i < 3; ++i) {
        EXPECT_FALSE(findPicture("nowhere"));
        EXPECT_FALSE(findPicture("broken"));
        EXPECT_FALSE(findPicture("../secret"));
    }
    // Nine lookups, three lines: a failure is remembered and not reported again.
    EXPECT_EQ(log.lines().size(), 3u);
}

TEST_F(PicturesTest, expectedPicturesAreLikeOthers) {
    savePicture("lock.png", chart(5, 3));
    savePicture("key.png", chart(5, 3));
    folder.write("broken.png", "\x89PNG\r\n\x1a\n and nothing more");
    expectPictures({"lock", "broken", "nowhere"});
    // Failures while loading ahead stay silent until somebody asks for the picture, as the next
    // lines do for "broken".
    EXPECT_TRUE(log.lines().empty());
    EXPECT_EQ(findPicture("lock").size, (Size{5, 3}));
    EXPECT_FALSE(findPicture("broken"));
    EXPECT_EQ(log.lines().size(), 1u);

    // Nobody shows this picture, so it is dropped although it was expected. The new size of 7 by 7
    // proves that the file was read again.
    expectPictures({"key"});
    dropUnusedPictures();
    savePicture("key.png", chart(7, 7));
    EXPECT_EQ(findPicture("key").size, (Size{7, 7}));
}

TEST_F(PicturesTest, sheetFramesShowThePictureAsItWasPacked) {
    // One picture of 8 by 6, of which the packer kept the 4 by 2 pixels that begin 1 from
    // the left and 3 from the top. In the texture it stands upright at 10,1, and turned
    // clockwise at 2,3.
    Image whole = chart(8, 6);
    Image texture = chart(16, 8);
    for (int x = 0; x < 4; ++x) {
        for (int y = 0; y < 2; ++y) {
            // The place in the whole picture of pixel x,y of the piece, which begins at 1,3.
            const std::uint8_t* from = &whole.pixels[((y + 3) * 8 + x + 1) * 4];
            std::copy_n(from, 4, &texture.pixels[((1 + y) * 16 + 10 + x) * 4]);
            // Turned clockwise, the upper row of the piece becomes the right column: its pixel 0,0
            // goes to column 3, row 3, and its pixel 0,1 to column 2, row 3.
            std::copy_n(from, 4, &texture.pixels[((3 + x) * 16 + 2 + 1 - y) * 4]);
        }
    }
    std::string pixels(texture.pixels.begin(), texture.pixels.end());
    folder.write("ui/sheet.pvr.ccz", pvrCcz(rgba8888, 16, 8, pixels));
    folder.write("ui/sheet.plist", R"(<?xml version="1.0" encoding="UTF-8"?>
<!DOCTYPE plist PUBLIC "-//Apple Computer//DTD PLIST 1.0//EN" "http://www.apple.com/DTDs/PropertyList-1.0.dtd">
<plist version="1.0"><dict>
  <key>frames</key><dict>
    <key>upright.png</key><dict>
      <key>frame</key><string>{{10,1},{4,2}}</string>
      <key>offset</key><string>{-1,-1}</string>
      <key>rotated</key><false/>
      <key>sourceColorRect</key><string>{{1,3},{4,2}}</string>
      <key>sourceSize</key><string>{8,6}</string>
    </dict>
    <key>turned.png</key><dict>
      <key>aliases</key><array><string>other.png</string></array>
      <key>spriteOffset</key><string>{-1,-1}</string>
      <key>spriteSize</key><string>{4,2}</string>
      <key>spriteSourceSize</key><string>{8,6}</string>
      <key>textureRect</key><string>{{2,3},{4,2}}</string>
      <key>textureRotated</key><true/>
    </dict>
    <key>outside.png</key><dict><key>frame</key><string>{{14,1},{4,2}}</string></dict>
  </dict>
  <key>metadata</key><dict><key>format</key><integer>2</integer></dict>
</dict></plist>)");
    ASSERT_TRUE(loadSheet("res/ui/sheet"));
    // The list describes the two frames with different sets of keys, and "other" is an alias of
    // the turned one. All three must look the same. The turned frame gives its size as 4 by 2,
    // though it covers 2 by 4 in the texture.
    for (const char* name : {"upright", "turned.png", "other"}) {
        Picture frame = findFrame(name);
        ASSERT_TRUE(frame) << name;
        EXPECT_EQ(frame.size, (Size{8, 6}));
        // Measured from below: of 6 rows, 3 above and the 2 kept ones leave 1 beneath. The offset
        // agrees, as the middle of the piece at 3,2 is 1 left of and 1 below the picture's middle
        // at 4,3.
        EXPECT_EQ(frame.visible, (Rect{1, 1, 4, 2}));
        // Points go through the middles of pixels and count upwards, so row 3 from the top lies at
        // 5.5 - 3 = 2.5.
        for (int x = 1; x < 5; ++x)
            for (int y = 3; y < 5; ++y)
                EXPECT_EQ(colorAt(frame, texture, {x + 0.5f, 5.5f - y}),
                          (Color{std::uint8_t(x), std::uint8_t(y), 7}));
    }
    // It would reach from 14 to 18 in a texture 16 wide.
    EXPECT_FALSE(findFrame("outside"));

    // Loading again changes nothing; what is not shown can be dropped and loaded anew.
    Picture shown = findPicture("upright", true);
    ASSERT_TRUE(loadSheet("res/ui/sheet"));
    dropUnusedPictures();
    EXPECT_EQ(findFrame("turned").texture, shown.texture);
    // Takes away this one frame; the texture is still held by shown, so loading the sheet again
    // must find the same one.
    dropFrame("turned");
    EXPECT_FALSE(findFrame("turned"));
    ASSERT_TRUE(loadSheet("res/ui/sheet"));
    EXPECT_EQ(findFrame("turned").texture, shown.texture);
    // Empties shown and keeps a weak pointer, which tells whether the texture lives without
    // keeping it alive.
    const std::weak_ptr<Texture> sheet = std::exchange(shown, {}).texture;
    dropUnusedSheets();
    EXPECT_FALSE(findFrame("upright"));
    // Dropping the sheet forgets its frames, but the picture cache still holds the texture, and
    // the next loading picks it up from there.
    EXPECT_TRUE(sheet.lock());
    EXPECT_EQ(loadSheet("res/ui/sheet"), sheet.lock());
    // Now nobody shows the sheet, so the texture goes and the frames go with it.
    dropUnusedPictures();
    EXPECT_TRUE(sheet.expired());
    EXPECT_FALSE(findFrame("upright"));
    ASSERT_TRUE(loadSheet("res/ui/sheet"));
    EXPECT_TRUE(findFrame("upright"));
}

TEST_F(PicturesTest, picturesThatNobodyShowsGoWhenThereAreTooMany) {
    // 16 MB each, of which three fit.
    savePicture("0.png", {2048, 2048, std::vector<std::uint8_t>(2048 * 2048 * 4, 255)});
    std::vector<std::weak_ptr<Texture>> textures;
    // Held throughout, so it stays and takes no room from the others. Of the four that follow
    // three remain, and "1", used longest ago, goes.
    const Picture shown = findPicture("0");
    for (const char* name : {"1.png", "2.png", "3.png", "4.png"}) {
        folder.write(name, *files.read("0.png"));
        // The picture itself ends with this line, so nothing but the cache keeps the texture.
        textures.push_back(findPicture(name).texture);
        trimPictures();
    }
    EXPECT_TRUE(textures[0].expired());
    EXPECT_FALSE(textures[1].expired());
    EXPECT_EQ(findPicture("0").texture, shown.texture);
    EXPECT_EQ(findPicture("1").size, shown.size);
}

TEST_F(PicturesTest, eachSourceIsTriedWhenTheOtherHasNothing) {
    folder.write("s.plist", R"(<plist><dict><key>frames</key><dict>
        <key>both.png</key><dict><key>frame</key><string>{{0,0},{2,2}}</string></dict>
        <key>frame.png</key><dict><key>frame</key><string>{{0,0},{2,2}}</string></dict></dict></dict></plist>)");
    savePicture("s.png", chart(4, 4));
    savePicture("both.png", chart(9, 9));
    ASSERT_TRUE(loadSheet("s"));
    // "both" is a frame of 2 by 2 and a file of 9 by 9, so the width tells which one was taken.
    // "frame" exists only in the sheet and is found even when files come first.
    EXPECT_EQ(findPicture("both", true).size.width, 2);
    EXPECT_EQ(findPicture("both").size.width, 9);
    EXPECT_EQ(findPicture("frame").size.width, 2);
    EXPECT_FALSE(loadSheet("nosheet"));
}

TEST(ImageFile, readsEachPixelKind) {
    struct Case {
        std::uint64_t kind;
        std::string pixel;
        std::vector<std::uint8_t> expected;
    };
    using std::string_literals::operator""s;
    // Pixels of 16 bits have their low byte first: 8f f0 is 0xf08f, so red 15, green 0, blue 8,
    // alpha 15, and times 17 blue becomes 136. c1 07 is 0x07c1, five set bits of green and one of
    // alpha; without that last bit the pixel is wholly clear. In the first case alpha 128 halves
    // the colours, 255 to 128 and 128 to 64.
    const Case cases[] = {
        {rgba8888, "\xff\x80\x00\x80"s, {128, 64, 0, 128}},
        {0x0808080861726762, "\x00\x80\xff\xff"s, {255, 128, 0, 255}},
        {0x0404040461626772, "\x8f\xf0"s, {255, 0, 136, 255}},
        {0x0105050561626772, "\xc1\x07"s, {0, 255, 0, 255}},
        {0x0105050561626772, "\xc0\x07"s, {0, 0, 0, 0}},
        {0x0005060500626772, "\x1f\xf8"s, {255, 0, 255, 255}},
        {0x0008080800626772, "\xff\x80\x01"s, {255, 128, 1, 255}},
    };
    for (const Case& each : cases) {
        std::string problem;
        EXPECT_EQ(decodeImage(pvrCcz(each.kind, 1, 1, each.pixel), &problem).pixels, each.expected)
            << std::hex << each.kind << " " << problem;
    }
    // The file says that its colours are multiplied already, so 64 must not shrink to 16.
    EXPECT_EQ(decodeImage(pvrCcz(rgba8888, 1, 1, "\x40\x40\x40\x40", true)).pixels,
              (std::vector<std::uint8_t>{64, 64, 64, 64}));
}

// A red picture, of light or of inks.
std::string jpeg(int width, int height, bool inks = false, int flags = 0) {
    std::vector<std::uint8_t> red;
    for (int i = 0; i < width * height; ++i) {
        red.insert(red.end(), {255, 0, 0});
        // For inks 255 means none, so these four are no cyan, full magenta, full yellow and no
        // black, which is red again.
        if (inks) red.push_back(255);
    }
    // Starting from null lets the library allocate the buffer, which therefore goes back through
    // tjFree once it is copied.
    unsigned char* bytes = nullptr;
    unsigned long size = 0;
    tjhandle packer = tjInitCompress();
    tjCompress2(packer, red.data(), width, 0, height, inks ? TJPF_CMYK : TJPF_RGB, &bytes, &size, TJSAMP_444,
                95, flags);
    std::string file(reinterpret_cast<char*>(bytes), size);
    tjFree(bytes);
    tjDestroy(packer);
    return file;
}

TEST(ImageFile, readsJpeg) {
    for (bool inks : {false, true}) {
        Image image = decodeImage(jpeg(3, 2, inks));
        // 3 by 2 pixels of 4 bytes, also for the picture of four inks. JPEG loses a little, so the
        // colours are compared loosely.
        ASSERT_EQ(image.pixels.size(), 24) << inks;
        EXPECT_GT(image.pixels[0], 250) << inks;
        EXPECT_LT(image.pixels[1], 5) << inks;
        EXPECT_EQ(image.pixels[3], 255) << inks;
    }
}

TEST(ImageFile, forgivesAJpegItsStrayBytesButNotAMissingEnd) {
    std::string file = jpeg(40, 40);
    // The last ten bytes are the end mark of two and eight of the picture's data. Losing data
    // refuses the file, losing only the mark does not.
    EXPECT_TRUE(decodeImage(file.substr(0, file.size() - 10)).empty());
    EXPECT_FALSE(decodeImage(file.substr(0, file.size() - 2)).empty()) << "but for the mark alone";
    // ff da begins the scan, so the stray bytes lie between two segments, where a decoder can skip
    // them with a warning.
    file.insert(file.find("\xff\xda"), "stray");
    Image image = decodeImage(file);
    ASSERT_FALSE(image.empty());
    EXPECT_GT(image.pixels[0], 250);
}

TEST(ImageFile, whatFollowsAJpegsEndDoesNotCount) {
    // The notes contain a scan's mark after the real end, which must not be taken for one more
    // scan that breaks off.
    EXPECT_FALSE(decodeImage(jpeg(40, 40) + "a camera's notes \xff\xda").empty());
}

TEST(ImageFile, aWarningHidesNoErrorOfAJpeg) {
    std::string file = jpeg(40, 40);
    file.insert(file.find("\xff\xda"), "stray");
    // Four bytes in, past the mark and the length. The stray bytes cause their warning as well,
    // and the error must be told in spite of it.
    file[file.find("\xff\xdb") + 4] = 3;  // the number of the first table, which is then missing
    std::string error;
    EXPECT_TRUE(decodeImage(file, &error).empty());
    EXPECT_NE(error, "");
}

// A PNG file of 16 bits a channel with alpha, interlaced, around the rows of its passes.
std::string interlacedPng(int width, int height, const std::string& rows) {
    std::string file = "\x89PNG\r\n\x1a\n";
    auto chunk = [&file](const std::string& content) {
        // The content starts with the four letters of its kind, which the length leaves out but
        // the checksum includes.
        append<std::uint32_t>(file, content.size() - 4, true);
        file += content;
        append<std::uint32_t>(file, crc32(0, reinterpret_cast<const Bytef*>(content.data()), content.size()),
                              true);
    };
    std::string header = "IHDR";
    for (int side : {width, height}) append<std::uint32_t>(header, side, true);
    // 16 bits a channel, colour with alpha (6), the usual packing and filtering, and 1 for
    // interlaced.
    chunk(header + std::string{16, 6, 0, 0, 1});
    chunk("IDAT" + packed(rows));
    chunk("IEND");
    return file;
}

TEST(ImageFile, readsInterlacedPngOf16Bits) {
    // Of 2 by 2 pixels the first pass holds one, the sixth the next, the seventh the lower row.
    auto grey = [](char level) { return std::string(6, level) + "\xff\xff"; };
    // Each row of a pass starts with a 0, meaning that it is not filtered.
    std::string file = interlacedPng(2, 2, '\0' + grey(10) + '\0' + grey(20) + '\0' + grey(30) + grey(40));
    EXPECT_EQ(decodeImage(file).pixels, (std::vector<std::uint8_t>{10, 10, 10, 255, 20, 20, 20, 255, 30, 30,
                                                                   30, 255, 40, 40, 40, 255}));
    // These 24 bytes are the end chunk of 12, the checksum of the data and the last 8 bytes of the
    // data itself.
    EXPECT_TRUE(decodeImage(file.substr(0, file.size() - 24)).empty());
}

TEST(ImageFile, tellsMultipliedColoursByThePixels) {
    auto glass = [](char level, Alpha alpha) {
        // Alpha 51 is a fifth of 255. A level of 50 does not exceed it, so with nothing known it
        // may be multiplied already and stays. 100 cannot be, so it becomes 20. When the colours
        // are said to be straight, 50 becomes 10.
        std::string file = interlacedPng(1, 1, '\0' + std::string(6, level) + std::string(2, 51));
        return decodeImage(file, nullptr, alpha).pixels.at(0);
    };
    EXPECT_EQ(glass(50, Alpha::Unknown), 50);
    EXPECT_EQ(glass(100, Alpha::Unknown), 20);
    EXPECT_EQ(glass(50, Alpha::Straight), 10);
}

TEST(ImageFile, goesByWhatASheetsListSaysOfItsColours) {
    auto list = [](const std::string& entry) {
        return "<plist><dict><key>metadata</key><dict>" + entry + "</dict></dict></plist>";
    };
    const std::string key = "<key>premultiplyAlpha</key>";
    EXPECT_EQ(sheetAlpha(list(key + "<true/>")), Alpha::Multiplied);
    EXPECT_EQ(sheetAlpha(list(key + "<false/>")), Alpha::Straight);
    EXPECT_EQ(sheetAlpha(list("")), Alpha::Unknown);
    // 0x40 lies below the alpha of 0x80, so the pixels alone suggest multiplied colours. The word
    // of the list overrules them and halves the value to 0x20.
    const std::string glow = pvrCcz(rgba8888, 1, 1, "\x40\x40\x40\x80");
    EXPECT_EQ(decodeImage(glow, nullptr, Alpha::Unknown).pixels.at(0), 0x40);
    EXPECT_EQ(decodeImage(glow, nullptr, Alpha::Straight).pixels.at(0), 0x20);
}

// The room for it would take seconds to wipe.
TEST(ImageFile, makesNoRoomForATextThatIsNotThere) {
    // One filter byte and the eight bytes of a single pixel.
    std::string file = interlacedPng(1, 1, std::string(9, '\0'));
    std::string text;
    append<std::uint32_t>(text, 0x7fffffff, true);
    // 33 is just behind the header: 8 bytes of signature and a chunk of 25. The new chunk claims
    // 0x7fffffff bytes and brings none of them.
    file.insert(33, text + "tEXt");
    // Counts processor time, of which a tenth of a second is allowed.
    std::clock_t start = std::clock();
    EXPECT_TRUE(decodeImage(file).empty());
    EXPECT_LT(std::clock() - start, CLOCKS_PER_SEC / 10);
}

// Each goes through the whole picture.
TEST(ImageFile, refusesAJpegOfThousandsOfScans) {
    const std::string file = jpeg(8, 8, false, TJFLAG_PROGRESSIVE);
    const std::size_t scan = file.rfind("\xff\xda");
    std::string scans;
    // Copies the last scan without the end mark of two bytes, which is put back once behind all
    // the copies. The file stays small while the work grows with every scan.
    for (int i = 0; i < 5000; ++i) scans += file.substr(scan, file.size() - 2 - scan);
    std::string problem;
    EXPECT_TRUE(decodeImage(file.substr(0, scan) + scans + "\xff\xd9", &problem).empty());
    EXPECT_NE(problem.find("scans"), problem.npos) << problem;
}

TEST(ImageFile, refusesHugePictures) {
    ScratchFolder folder;
    std::string path = folder / "huge.png";
    savePng({maxPictureSide + 1, 1, std::vector<std::uint8_t>(4 * (maxPictureSide + 1))}, path);
    // The first two are one pixel too wide or too high. The third brings no pixels at all, so its
    // size must be refused from the header, before anything is said about missing data; at 4 bytes
    // a pixel it would need 14.4 billion bytes, more than 32 bits can count.
    for (const std::string& file :
         {readFile(path).value_or(""), jpeg(1, maxPictureSide + 1), pvrCcz(rgba8888, 60000, 60000, "")}) {
        std::string problem;
        EXPECT_TRUE(decodeImage(file, &problem).empty());
        EXPECT_EQ(problem, "too large");
    }
}

}  // namespace
