#include "engine/render/ImageFile.h"

#include <png.h>
#include <turbojpeg.h>
#include <zlib.h>

#include <algorithm>
#include <array>
#include <cstdint>
#include <memory>
#include <stdexcept>
#include <vector>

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

bool looksMultiplied(const Image& image) {
    for (std::size_t i = 0; i < image.pixels.size(); i += 4) {
        const Byte* pixel = &image.pixels[i];
        if (std::max({pixel[0], pixel[1], pixel[2]}) > pixel[3]) return false;
    }
    return true;
}

void finish(Image& image, Alpha alpha) {
    if (alpha == Alpha::Straight || (alpha == Alpha::Unknown && !looksMultiplied(image)))
        multiplyByAlpha(image);
}

// A PNG file while it is read. The library's one-call reader would be shorter, but garbles
// interlaced pictures of 16 bits.
class PngFile {
public:
    explicit PngFile(std::string_view bytes) : rest_(bytes) {
        if (!info_) throw std::bad_alloc();
        png_set_read_fn(png_, this, take);
        // Passes over texts and the like: the library makes room for one of 2 GB, and wipes it, before
        // it looks whether it is there.
        png_set_keep_unknown_chunks(png_, PNG_HANDLE_CHUNK_NEVER, nullptr, -1);
    }
    ~PngFile() { png_destroy_read_struct(&png_, &info_, nullptr); }

    Image read() {
        attempt([this] {
            png_read_info(png_, info_);
            png_set_expand(png_);
            png_set_scale_16(png_);
            png_set_gray_to_rgb(png_);
            png_set_add_alpha(png_, 255, PNG_FILLER_AFTER);
            png_set_interlace_handling(png_);
        });
        Image image = blank(png_get_image_width(png_, info_), png_get_image_height(png_, info_));
        std::vector<Byte*> rows;
        for (std::size_t at = 0; at < image.pixels.size(); at += std::size_t(image.width) * 4)
            rows.push_back(&image.pixels[at]);
        attempt([&] {
            png_read_update_info(png_, info_);
            png_read_image(png_, rows.data());
        });
        return image;
    }

private:
    // The library leaves by a long jump when it fails, so a step must hold nothing that needs ending.
    template <class Step>
    void attempt(const Step& step) {
        if (setjmp(png_jmpbuf(png_))) throw std::runtime_error(problem_);
        step();
    }

    static void take(png_structp png, png_bytep to, std::size_t count) {
        std::string_view& rest = static_cast<PngFile*>(png_get_io_ptr(png))->rest_;
        if (rest.size() < count) png_error(png, "cut off");
        rest.remove_prefix(rest.copy(reinterpret_cast<char*>(to), count));
    }

    static void fail(png_structp png, const char* problem) {
        static_cast<PngFile*>(png_get_error_ptr(png))->problem_ = problem;
        png_longjmp(png, 1);
    }

    std::string_view rest_;
    std::string problem_;
    png_structp png_ =
        png_create_read_struct(PNG_LIBPNG_VER_STRING, this, fail, [](png_structp, const char*) {});
    png_infop info_ = png_create_info_struct(png_);
};

Image decodePng(std::string_view bytes, Alpha alpha) {
    Image image = PngFile(bytes).read();
    finish(image, alpha);
    return image;
}

// From four inks to light. Files of the usual drawing programs, which carry a mark, say how much
// light each ink lets through, others how much ink there is.
void mixInks(Image& image, bool marked) {
    for (std::size_t i = 0; i < image.pixels.size(); i += 4) {
        Byte* pixel = &image.pixels[i];
        auto light = [marked](Byte ink) { return marked ? ink : 255u - ink; };
        for (int c = 0; c < 3; ++c)
            pixel[c] = static_cast<Byte>((light(pixel[c]) * light(pixel[3]) + 127) / 255);
        pixel[3] = 255;
    }
}

Image decodeJpeg(std::string_view bytes) {
    std::unique_ptr<void, decltype(&tjDestroy)> jpeg(tjInitDecompress(), tjDestroy);
    auto data = [](std::string_view file) { return reinterpret_cast<const Byte*>(file.data()); };
    int width = 0, height = 0, sampling = 0, colors = 0;
    auto complaint = [&] { return std::runtime_error(tjGetErrorStr2(jpeg.get())); };
    if (tjDecompressHeader3(jpeg.get(), data(bytes), bytes.size(), &width, &height, &sampling, &colors) !=
            0 &&
        width <= 0)
        throw complaint();
    Image image = blank(static_cast<unsigned>(width), static_cast<unsigned>(height));
    bool inks = colors == TJCS_CMYK || colors == TJCS_YCCK;
    auto decode = [&](std::string_view file) {
        return tjDecompress2(jpeg.get(), data(file), file.size(), image.pixels.data(), width, 0, height,
                             inks ? TJPF_CMYK : TJPF_RGBA, TJFLAG_LIMITSCANS) == 0;
    };
    bool clean = decode(bytes);
    std::size_t end = bytes.rfind("\xff\xd9");
    if (!clean && (end == bytes.npos || end < bytes.rfind("\xff\xda"))) {
        // Where only the mark of the end is missing, the picture is whole with it.
        clean = decode(std::string(bytes) + "\xff\xd9");
        if (!clean) throw std::runtime_error("cut off");
    }
    // Stray bytes and the like are mere warnings. The library calls an error after a warning a
    // warning too, so the last pixel must tell whether it got through.
    if (!clean && (inks || image.pixels.back() != 255)) throw complaint();
    if (inks) mixInks(image, bytes.substr(0, bytes.find("\xff\xda")).find("Adobe") != bytes.npos);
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
    {0x15, 0x0008080800626772, 3, {0, 8, 16, 0}, {8, 8, 8, 0}},   // RGB 888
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

Image decodePvr(std::string_view bytes, Alpha alpha) {
    Reader file(bytes);
    constexpr std::uint32_t version3 = 0x03525650;
    constexpr std::size_t headerSize = 52;
    std::uint64_t width, height, id;
    std::size_t start = headerSize;
    bool isNew = file.little<std::uint32_t>(0) == version3;
    if (isNew) {
        if (file.little<std::uint32_t>(4) & 2) alpha = Alpha::Multiplied;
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
        finish(image, alpha);
        return image;
    }
    throw std::runtime_error("unknown pixel kind");
}

// A zlib stream behind a header of 16 bytes that tells the size of its content.
Image decodeCcz(std::string_view bytes, Alpha alpha) {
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
    return decodePvr(content, alpha);
}

}  // namespace

Image decodeImage(std::string_view bytes, std::string* error, Alpha alpha) {
    try {
        if (bytes.starts_with("\x89PNG")) return decodePng(bytes, alpha);
        if (bytes.starts_with("\xff\xd8")) return decodeJpeg(bytes);
        if (bytes.starts_with("CCZ!")) return decodeCcz(bytes, alpha);
        throw std::runtime_error("unknown kind of picture");
    } catch (const std::exception& problem) {
        if (error) *error = problem.what();
        return {};
    }
}
