#include "engine/scene/Label.h"

#include <gtest/gtest.h>

#include "engine/data/Files.h"
#include "engine/render/Canvas.h"
#include "tests/harness/Harness.h"

struct Box : Node {
    Box(float w, float h, Color c) { setSize(w, h); setColor(c); }
    void draw(Canvas& c) override { c.picture(nullptr, {0, 0, size().width, size().height}); }
};

TEST(Label, gallery) {
    Harness game;
    Scene* scene = game.show<Scene>();
    scene->add<Box>(320, 1136, Color{180, 150, 110});
    scene->add<Box>(320, 1136, Color{40, 60, 110})->setPosition(320, 0);
    auto at = [&](Label* label, float x, float y) { label->setPosition(x, y); label->setAnchor(0, 1); return label; };
    const char* mixed = "恭喜您获得了“青龙偃月刀”×3，请前往背包查看！Level 12 reached, 3,000 gold.";
    float y = 1130;
    for (float size : {14.f, 16.f, 18.f, 20.f, 24.f, 30.f}) {
        Label* l = at(scene->add<Label>("战斗力 Power 12345 败", size), 10, y);
        l->setOutline({13, 11, 11});
        Label* p = at(scene->add<Label>("战斗力 Power 12345", size), 350, y);
        p->setColor({242, 242, 242});
        y -= l->size().height + 2;
    }
    for (Align align : {Align::Left, Align::Center, Align::Right}) {
        Label* l = at(scene->add<Label>(mixed, 20), 10 + 210 * int(align), y);
        l->setBox(200);
        l->setAlign(align);
        l->setOutline({13, 11, 11});
        l->setColor({255, 213, 65});
    }
    y -= 130;
    for (VerticalAlign align : {VerticalAlign::Top, VerticalAlign::Center, VerticalAlign::Bottom}) {
        Box* box = scene->add<Box>(180, 80, Color{90, 90, 90});
        box->setPosition(10 + 210 * int(align), y - 80);
        Label* l = box->add<Label>("青龙\n偃月刀", 19);
        l->setAnchor(0, 0);
        l->setBox(180, 80);
        l->setAlign(Align::Center, align);
    }
    y -= 90;
    for (int opacity : {255, 192, 128, 64}) {
        Label* l = at(scene->add<Label>("渐隐 Fading text with rim", 24), 10, y);
        l->setOutline({13, 11, 11}, 2);
        l->setColor({255, 246, 226});
        l->setOpacity(opacity);
        Label* r = at(scene->add<Label>("渐隐 Fading rim", 24), 340, y);
        r->setOutline({255, 80, 0}, 2);
        r->setColor({80, 255, 226});
        r->setOpacity(opacity);
        y -= 34;
    }
    Label* s = at(scene->add<Label>("字间距 spaced", 24), 10, y);
    s->setLetterSpacing(5);
    s->setShadow({0, 0, 0, 160}, {2, -2});
    s = at(scene->add<Label>("字间距 tight", 24), 340, y);
    s->setLetterSpacing(-2);
    s = at(scene->add<Label>("大字 Big", 120), 10, y - 40);
    s->setOutline({13, 11, 11}, 4);
    s = at(scene->add<Label>("\xf0\x9f\x98\x80 ไทย العربية 한국어 \xff bad", 24), 10, y - 220);
    s = at(scene->add<Label>("Tilted 斜", 30), 400, y - 220);
    s->setRotation(-45);
    s->setOutline({13, 11, 11});
    game.screenshot("labels");
    std::cout << game.app().drawCalls() << " calls\n";
}
