#include "engine/render/ImageFile.h"

#include <SDL_image.h>
#include <zlib.h>

#include <array>
#include <cstdint>
#include <cstring>
#include <memory>
#include <stdexcept>

namespace {

using Byte = std::uint8_t;

// Bytes of a file, read with a check of every access.
class Reader {
public:
    explicit Reader(std::string_view bytes) : bytes_(bytes) {}

    template <class T>
    T little(std::size_t at) const {
        return read<T>(at, [](std::size_t i) { return i; });
    }
    template <class T>
    T big(std::size_t at) const {
        return read<T>(at, [](std::size_t i) { return sizeof(T) - 1 - i; });
    }

private:
    template <class T, class Place>
    T read(std::size_t at, Place place) const {
        if (at > bytes_.size() || bytes_.size() - at < sizeof(T)) throw std::runtime_error("cut off");
        T value = 0;
        for (std::size_t i = 0; i < sizeof(T); ++i)
            value |= static_cast<T>(static_cast<T>(static_cast<Byte>(bytes_[at + i])) << (8 * place(i)));
        return value;
    }

    std::string_view bytes_;
};

Image blank(std::uint64_t width, std::uint64_t height) {
    if (width == 0 || height == 0) throw std::runtime_error("no pixels");
    if (width > maxPictureSide || height > maxPictureSide) throw std::runtime_error("too large");
    Image image{static_cast<int>(width), static_cast<int>(height), {}};
    image.pixels.resize(width * height * 4);
    return image;
}

void multiplyByAlpha(Image& image) {
    for (std::size_t i = 0; i < image.pixels.size(); i += 4) {
        Byte* pixel = &image.pixels[i];
        unsigned alpha = pixel[3];
        if (alpha == 255) continue;
        for (int c = 0; c < 3; ++c) pixel[c] = static_cast<Byte>((pixel[c] * alpha + 127) / 255);
    }
}

// The size that a JPEG announces, found without decoding it: a few bytes may claim
// billions of pixels.
void checkJpegSize(const Reader& file) {
    for (std::size_t at = 2;;) {
        if (file.big<Byte>(at) != 0xff) throw std::runtime_error("broken JPEG");
        Byte marker = file.big<Byte>(at + 1);
        if (marker == 0xff) {
            ++at;
            continue;
        }
        bool frame = marker >= 0xc0 && marker <= 0xcf && marker != 0xc4 && marker != 0xc8 && marker != 0xcc;
        if (frame) {
            if (file.big<std::uint16_t>(at + 5) > maxPictureSide ||
                file.big<std::uint16_t>(at + 7) > maxPictureSide)
                throw std::runtime_error("too large");
            return;
        }
        at += 2;
        if (marker != 0x01 && (marker < 0xd0 || marker > 0xd8)) at += file.big<std::uint16_t>(at);
    }
}

Image decodeWithSdl(std::string_view bytes, SDL_Surface* (*load)(SDL_RWops*)) {
    using Surface = std::unique_ptr<SDL_Surface, decltype(&SDL_FreeSurface)>;
    std::unique_ptr<SDL_RWops, decltype(&SDL_FreeRW)> stream(
        SDL_RWFromConstMem(bytes.data(), static_cast<int>(bytes.size())), SDL_FreeRW);
    Surface read(load(stream.get()), SDL_FreeSurface);
    if (!read) throw std::runtime_error(SDL_GetError());
    Image image = blank(read->w, read->h);
    Surface plain(SDL_ConvertSurfaceFormat(read.get(), SDL_PIXELFORMAT_RGBA32, 0), SDL_FreeSurface);
    if (!plain) throw std::runtime_error(SDL_GetError());
    std::size_t row = std::size_t(image.width) * 4;
    for (int y = 0; y < image.height; ++y)
        std::memcpy(&image.pixels[y * row], static_cast<Byte*>(plain->pixels) + std::size_t(y) * plain->pitch,
                    row);
    multiplyByAlpha(image);
    return image;
}

// How a pixel of a ".pvr" texture holds its four channels: where each starts in the
// pixel's number, and how many bits it has.
struct PixelKind {
    Byte oldId;           // in the header's second version
    std::uint64_t newId;  // in its third
    unsigned bytes;
    std::array<unsigned, 4> shift;
    std::array<unsigned, 4> bits;
};

constexpr PixelKind pixelKinds[] = {
    {0x12, 0x0808080861626772, 4, {0, 8, 16, 24}, {8, 8, 8, 8}},  // RGBA 8888
    {0x1a, 0x0808080861726762, 4, {16, 8, 0, 24}, {8, 8, 8, 8}},  // BGRA 8888
    {0x10, 0x0404040461626772, 2, {12, 8, 4, 0}, {4, 4, 4, 4}},   // RGBA 4444
    {0x11, 0x0105050561626772, 2, {11, 6, 1, 0}, {5, 5, 5, 1}},   // RGBA 5551
    {0x13, 0x0005060500626772, 2, {11, 5, 0, 0}, {5, 6, 5, 0}},   // RGB 565
};

void unpack(const PixelKind& kind, const char* source, Image& image) {
    std::array<std::array<Byte, 256>, 4> levels;
    for (int c = 0; c < 4; ++c) {
        unsigned top = (1u << kind.bits[c]) - 1;
        for (unsigned v = 0; v <= top; ++v)
            levels[c][v] = top == 0 ? 255 : static_cast<Byte>((v * 255 + top / 2) / top);
    }
    for (std::size_t i = 0; i < image.pixels.size(); i += 4, source += kind.bytes) {
        std::uint32_t pixel = 0;
        for (unsigned b = 0; b < kind.bytes; ++b)
            pixel |= std::uint32_t(static_cast<Byte>(source[b])) << (8 * b);
        for (int c = 0; c < 4; ++c)
            image.pixels[i + c] = levels[c][(pixel >> kind.shift[c]) & ((1u << kind.bits[c]) - 1)];
    }
}

Image decodePvr(std::string_view bytes) {
    Reader file(bytes);
    constexpr std::uint32_t version3 = 0x03525650;
    constexpr std::size_t headerSize = 52;
    std::uint64_t width, height, id;
    std::size_t start = headerSize;
    bool multiplied = false;
    bool isNew = file.little<std::uint32_t>(0) == version3;
    if (isNew) {
        multiplied = file.little<std::uint32_t>(4) & 2;
        id = file.little<std::uint64_t>(8);
        height = file.little<std::uint32_t>(24);
        width = file.little<std::uint32_t>(28);
        start += file.little<std::uint32_t>(48);
    } else {
        if (file.little<std::uint32_t>(44) != 0x21525650) throw std::runtime_error("no PVR texture");
        height = file.little<std::uint32_t>(4);
        width = file.little<std::uint32_t>(8);
        id = file.little<std::uint32_t>(16) & 0xff;
    }
    for (const PixelKind& kind : pixelKinds) {
        if (id != (isNew ? kind.newId : kind.oldId)) continue;
        Image image = blank(width, height);
        if (start > bytes.size() || bytes.size() - start < width * height * kind.bytes)
            throw std::runtime_error("cut off");
        unpack(kind, bytes.data() + start, image);
        if (!multiplied) multiplyByAlpha(image);
        return image;
    }
    throw std::runtime_error("unknown pixel kind");
}

// A zlib stream behind a header of 16 bytes that tells the size of its content.
Image decodeCcz(std::string_view bytes) {
    Reader file(bytes);
    std::uint32_t size = file.big<std::uint32_t>(12);
    if (file.big<std::uint16_t>(4) != 0) throw std::runtime_error("unknown compression");
    if (size > maxPictureSide * maxPictureSide * 4u + 65536) throw std::runtime_error("too large");
    std::string content(size, '\0');
    uLongf length = size;
    int result = uncompress(reinterpret_cast<Bytef*>(content.data()), &length,
                            reinterpret_cast<const Bytef*>(bytes.data() + 16), bytes.size() - 16);
    if (result != Z_OK) throw std::runtime_error("broken compression");
    content.resize(length);
    return decodePvr(content);
}

}  // namespace

Image decodeImage(std::string_view bytes, std::string* error) {
    try {
        if (bytes.starts_with("\x89PNG")) {
            Reader file(bytes);
            if (file.big<std::uint32_t>(16) > maxPictureSide || file.big<std::uint32_t>(20) > maxPictureSide)
                throw std::runtime_error("too large");
            return decodeWithSdl(bytes, IMG_LoadPNG_RW);
        }
        if (bytes.starts_with("\xff\xd8")) {
            checkJpegSize(Reader(bytes));
            return decodeWithSdl(bytes, IMG_LoadJPG_RW);
        }
        if (bytes.starts_with("CCZ!")) return decodeCcz(bytes);
        throw std::runtime_error("unknown kind of picture");
    } catch (const std::exception& problem) {
        if (error) *error = problem.what();
        return {};
    }
}
