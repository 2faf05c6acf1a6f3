#include "SheetWriter.h"

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <fstream>
#include <memory>
#include <stdexcept>

namespace {

struct Frame {
    const Picture* picture;
    std::unique_ptr<Brush> brush;
    int left = 0, top = 0, width = 1, height = 1;  // what is left after trimming
    int x = 0, y = 0;                              // where it lies in the texture
};

void trim(Frame& frame) {
    cairo_surface_t* surface = frame.brush->surface();
    cairo_surface_flush(surface);
    const std::uint8_t* pixels = cairo_image_surface_get_data(surface);
    int stride = cairo_image_surface_get_stride(surface);
    int w = frame.brush->width(), h = frame.brush->height();
    int left = w, right = -1, top = h, bottom = -1;
    for (int y = 0; y < h; ++y)
        for (int x = 0; x < w; ++x)
            if (pixels[y * stride + x * 4 + 3] != 0) {
                left = std::min(left, x), right = std::max(right, x);
                top = std::min(top, y), bottom = std::max(bottom, y);
            }
    if (right < 0) return;
    frame.left = left, frame.top = top, frame.width = right - left + 1, frame.height = bottom - top + 1;
}

// Rows of frames, the highest first. Gives the height used.
int pack(std::vector<Frame*>& frames, int width) {
    constexpr int GAP = 2;  // so that no frame bleeds into its neighbour when scaled
    int x = GAP, y = GAP, row = 0;
    for (Frame* frame : frames) {
        if (x + frame->width + GAP > width) x = GAP, y += row + GAP, row = 0;
        frame->x = x, frame->y = y;
        x += frame->width + GAP;
        row = std::max(row, frame->height);
    }
    return y + row + GAP;
}

}  // namespace

void writeSheet(const Sheet& sheet, const std::string& file) {
    std::vector<Frame> frames;
    double area = 0;
    int widest = 0;
    for (const Picture& picture : sheet.frames) {
        Frame frame{&picture, std::make_unique<Brush>(picture.width, picture.height)};
        paint(*frame.brush, picture.recipe);
        trim(frame);
        area += (frame.width + 2.0) * (frame.height + 2.0);
        widest = std::max(widest, frame.width + 4);
        frames.push_back(std::move(frame));
    }
    std::vector<Frame*> order;
    for (Frame& frame : frames) order.push_back(&frame);
    std::stable_sort(order.begin(), order.end(),
                     [](const Frame* a, const Frame* b) { return a->height > b->height; });
    int width = std::max(widest, static_cast<int>(std::sqrt(area) * 1.08));
    width = (width + 3) / 4 * 4;
    int height = (pack(order, width) + 3) / 4 * 4;
    if (height > 4096) throw std::runtime_error("the sheet " + sheet.path + " grows too large");

    Brush texture(width, height);
    for (const Frame& frame : frames) {
        cairo_t* c = texture.context();
        cairo_set_source_surface(c, frame.brush->surface(), frame.x - frame.left, frame.y - frame.top);
        cairo_rectangle(c, frame.x, frame.y, frame.width, frame.height);
        cairo_fill(c);
    }
    texture.save(file + ".png");

    std::ofstream list(file + ".plist");
    auto number = [](double value) {
        return value == std::floor(value) ? std::to_string(static_cast<int>(value))
                                          : std::to_string(static_cast<int>(std::floor(value))) + ".5";
    };
    std::string name = file.substr(file.rfind('/') + 1);
    list << "<?xml version=\"1.0\" encoding=\"UTF-8\"?>\n<plist "
            "version=\"1.0\">\n<dict>\n<key>frames</key>\n<dict>\n";
    for (const Frame& frame : frames) {
        double offsetX = frame.left + frame.width / 2.0 - frame.picture->width / 2.0;
        double offsetY = frame.picture->height / 2.0 - (frame.top + frame.height / 2.0);
        list << "<key>" << frame.picture->path << "</key><dict>"
             << "<key>frame</key><string>{{" << frame.x << ',' << frame.y << "},{" << frame.width << ','
             << frame.height << "}}</string>"
             << "<key>offset</key><string>{" << number(offsetX) << ',' << number(offsetY) << "}</string>"
             << "<key>rotated</key><false/>"
             << "<key>sourceColorRect</key><string>{{" << frame.left << ',' << frame.top << "},{"
             << frame.width << ',' << frame.height << "}}</string>"
             << "<key>sourceSize</key><string>{" << frame.picture->width << ',' << frame.picture->height
             << "}</string></dict>\n";
    }
    list
        << "</dict>\n<key>metadata</key>\n<dict><key>format</key><integer>2</integer><key>size</key><string>{"
        << width << ',' << height << "}</string><key>textureFileName</key><string>" << name
        << ".png</string></dict>\n</dict>\n</plist>\n";
    if (!list.flush()) throw std::runtime_error("cannot write " + file + ".plist");
}
