#pragma once

#include <string>
#include <vector>

#include "tools/artwork/Recipe.h"

class Looks;

// One picture to draw: a file of its own, or a frame of a sheet.
struct Picture {
    std::string path;  // relative to the output folder, with its ending
    int width = 0, height = 0;
    Recipe recipe;
};

// Several pictures in one texture, with the list of where each lies.
struct Sheet {
    std::string path;  // without ending
    std::vector<Picture> frames;
};

// The list of all pictures with their recipes, read from the *.txt files of res/art.
//
//     folder res/common/uiBotton          what follows lies there
//     btn_normalBlue 160x60 button blue   a name, a size, a recipe
//         | words "确定/確定/OK"           an indented line goes on with the one above
//     sheet res/commonNo/uiPublic/publicFrame
//     zr_frame{1..10} 96x96 grade {n}     ten frames; {n} is the number
//     font res/common/font/damageNumber 0123456789 size=46    a font made of pictures
//     let dusk = sky night dusk coral     @dusk stands for this in any recipe
//
// A path with {lang} is drawn once per language, with that language's part of each text
// "简体/繁體/English".
struct Catalogue {
    std::vector<Picture> pictures;
    std::vector<Sheet> sheets;
    std::vector<std::pair<std::string, std::string>> fonts;  // path without ending, words

    void read(const std::vector<std::string>& files);
    // Turns every step "figure NAME" of its recipes into that figure.
    void putInFigures(const Looks& looks);
};
